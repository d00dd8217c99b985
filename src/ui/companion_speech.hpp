#pragma once
#include <functional>
#include <string>

#include "engine/task.hpp"

// A companion fills a menu screen and says something: that her chip is as strong as it gets, that a story of hers has
// come. Ends when the player touches it.
struct CompanionSpeech {
  int gearmaidID = 0;
  std::string text;
  std::function<void()> onShown = nullptr;  // sounds and her voice
};
Task CoLetSpeak(CompanionSpeech speech);
