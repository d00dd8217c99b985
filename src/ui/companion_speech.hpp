#pragma once
#include <functional>
#include <string>

#include "engine/task.hpp"

// A companion fills a menu screen and says something, until the player touches it.
struct CompanionSpeech {
  int gearmaidID = 0;
  std::string occasion;  // what there is to celebrate
  std::string text;
  std::function<void()> sound, voice;
  bool comesInDark = false;                      // the screen fades to black and back before she is seen
  bool endsInLight = false;                      // as shows do
  std::function<TaskOf<bool>()> skip = nullptr;  // whether nobody else shall speak; none: nobody else is there
};
TaskOf<bool> CoLetSpeak(CompanionSpeech speech);  // false: the player wants to hear no others

namespace CompanionSpeeches {
CompanionSpeech Opening(int gearmaidID, bool hasStory);       // a companion or her story is new
CompanionSpeech CloserFriendship(int gearmaidID, int level);  // from 2 to 5
CompanionSpeech Strongest(int gearmaidID);                    // her chip is as strong as it gets
}  // namespace CompanionSpeeches
