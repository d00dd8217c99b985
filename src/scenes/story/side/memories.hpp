#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "model/side_story.hpp"

// Something that the player can see or hear again once a companion is close enough to him.
struct Memory {
  std::string name;  // of its button
  std::string caption;
  bool isOpen = false;
  std::string condition;                 // what it takes to open it
  std::function<TaskOf<bool>()> recall;  // false: there is nothing to see
  bool fillsScreen = true;
};

struct Memories {
  std::string title;
  std::vector<Memory> list = {};
};

// The scenes before and after a companion's quests, what she says, and when she filled the screen.
Memories StoriesOf(const Parameter::WPCSideStory::Gearmaid& companion);
Memories VoicesOf(const Parameter::WPCSideStory::Gearmaid& companion);
Memories DirectionsOf(const Parameter::WPCSideStory::Gearmaid& companion);
