#pragma once
#include <vector>

#include "definitions/chip_ability.hpp"
#include "definitions/function_param_type_id.hpp"
#include "net/messages/item.hpp"

struct StandInContent;

// Who lives in the chips of this world.
struct StandInCompanion {
  int number;
  const char* name;
  const char *opening, *thanks, *greeting, *effect;
  Definition::FunctionParamTypeID raised;  // by her chip, when she and the player are best friends
  int by;
  std::vector<const char*> stories;  // before and after each quest; none: a friend without one
  Definition::WPCAbilityReleaseFunctionID bond = Definition::WPCAbilityReleaseFunctionID::ParamUpValueAdding;
};
const std::vector<StandInCompanion>& StandInCompanions();

int ChipOf(int companion);                                      // the index of its first form
constexpr int BestFriends = 5;                                  // the closest friendship
void TellBond(Tarvex::Common::O::Item::CharaItemCommon& chip);  // what it does, which goes by the friendship

void AddCompanions(StandInContent& content);

// For all medals of a story.
Tarvex::Common::O::Item::CharaItemCommon MakeStoryReward(int companion, int story);
