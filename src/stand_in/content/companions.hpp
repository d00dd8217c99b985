#pragma once
#include <vector>

#include "net/messages/item.hpp"

struct StandInContent;

// Who lives in the chips of this world.
struct StandInCompanion {
  int number;
  const char* name;
  const char *opening, *thanks, *greeting, *effect;
  std::vector<const char*> stories;  // before and after each quest; none: a friend without one
};
const std::vector<StandInCompanion>& StandInCompanions();

int ChipOf(int companion);  // the index of its first form

void AddCompanions(StandInContent& content);

// For all medals of a story.
Tarvex::Common::O::Item::CharaItemCommon MakeStoryReward(int companion, int story);
