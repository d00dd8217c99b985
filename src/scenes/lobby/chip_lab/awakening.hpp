#pragma once
#include "model/item/chip.hpp"
#include "model/item/chip_sort_filter.hpp"
#include "net/messages/chip_lab.hpp"

// What awakening a chip takes. Each of its slots has a skill, which is first acquired and then raised.
namespace Awakening {
using Chip = Parameter::Item::Chip::BaseData;
using Skill = Parameter::Item::Chip::ChipAwakening::Skill;
using namespace Tarvex::Common::O::Item;
using Tarvex::Common::O::Response::ChipAwakeningSetResponse;

const ChipAwakeningSet* SetOf(const ChipAwakeningSetResponse& sets, const Chip& chip);

// The next thing that can be done with a slot.
struct Step {
  const ChipAwakeningInfo* slot = nullptr;
  const Skill* skill = nullptr;
  bool isAwake = false;                     // it acquires its skill
  const ChipAwakeningCost* cost = nullptr;  // none: the skill is as high as it gets
};
Step StepOf(const Chip& chip, const ChipAwakeningSet& set, std::size_t slot);

bool HasMaterial(const ChipAwakeningCost& cost);

enum class Obstacle { None, Highest, Release, Material, Level, Corran };
Obstacle ObstacleTo(const Step& step, const Chip& chip);

// For the marks in the list: what the player's material is enough for.
std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod> Decide(const ChipAwakeningSetResponse& sets);

// The highest levels of the chip before and after a slot is awakened. Before its last form they are those that it will
// have then.
std::pair<int, int> HighestLevels(const Step& step, const Chip& chip, std::size_t slot);

// The chip as it will be when the slot and those before it are awake.
Ref<Chip> AwakenedUpTo(const Chip& chip, std::size_t slot);
}  // namespace Awakening
