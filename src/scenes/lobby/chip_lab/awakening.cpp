/*
 * Works out what can be done with a chip's awakening slots from the server's sets and the player's
 * possession. SetOf finds the set for a chip, StepOf turns one of its slots into the next step,
 * and ObstacleTo says what stands in the way. A Step points into the set and the chip, so it is
 * good only while both exist and stay unchanged.
 */
#include "scenes/lobby/chip_lab/awakening.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "model/item/master_no.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

using ItemSerializer::MasterNO::LongToMasterNO;

const Awakening::ChipAwakeningSet* Awakening::SetOf(const ChipAwakeningSetResponse& sets, const Chip& chip) {
  const auto found = std::ranges::find_if(sets.chipAwakeningSetList, [&](auto& set) {
    return LongToMasterNO(set.masterno) == static_cast<const Parameter::Item::MasterNO&>(chip);
  });
  return found == sets.chipAwakeningSetList.end() ? nullptr : &*found;
}

Awakening::Step Awakening::StepOf(const Chip& chip, const ChipAwakeningSet& set, std::size_t slot) {
  const auto& skills = chip.Awakening.Skills;
  Step step{&set.chipAwakeningInfoList.at(slot)};
  // Skills holds the acquired ones from slot 0 on, so a slot past its end is still to be awakened.
  if (slot >= skills.size()) {
    step.isAwake = true;
    step.cost = &step.slot->releaseCost;
    if (slot < chip.Awakening.AllSkills.size()) step.skill = &chip.Awakening.AllSkills[slot];
    return step;
  }
  step.skill = &skills[slot];
  const std::size_t level = step.skill->Level;
  // The first cost leads from level 1 to 2, so level 3 takes index 2. Outside the list the cost
  // stays null, which ObstacleTo reports as Highest.
  if (!step.skill->IsMaxLevel() && level >= 1 && level <= step.slot->skillCostList.size())
    step.cost = &step.slot->skillCostList[level - 1];
  return step;
}

bool Awakening::HasMaterial(const ChipAwakeningCost& cost) {
  return std::ranges::all_of(cost.chipAwakeningMaterialList, [](auto& need) {
    return Global::item->GetMaterialChipItemCount(LongToMasterNO(need.masterno).Index) >= need.num;
  });
}

// Names the first obstacle in this order, so material is reported before level, and corran last.
Awakening::Obstacle Awakening::ObstacleTo(const Step& step, const Chip& chip) {
  using enum Obstacle;
  if (!step.cost) return Highest;
  if (step.isAwake && chip.Spec.EvolutionID != 0) return Release;
  if (!HasMaterial(*step.cost)) return Material;
  if (step.isAwake && chip.Dynamic.Level < step.slot->skillPreview.FromMaxLevel) return Level;
  return step.cost->price <= Global::player->Amass.Corran ? None : Corran;
}

std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod> Awakening::Decide(const ChipAwakeningSetResponse& sets) {
  std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod> decisions;
  for (auto& set : sets.chipAwakeningSetList) {
    auto& decision = decisions.emplace_back();
    decision.masterID = LongToMasterNO(set.masterno);
    for (auto& slot : set.chipAwakeningInfoList) {
      decision.skillAwake.push_back(HasMaterial(slot.releaseCost));
      auto& skillUp = decision.skillUp.emplace_back();
      for (auto& cost : slot.skillCostList) skillUp.push_back(HasMaterial(cost));
    }
  }
  return decisions;
}

std::pair<int, int> Awakening::HighestLevels(const Step& step, const Chip& chip, std::size_t slot) {
  if (chip.Spec.EvolutionID == 0) return {step.slot->skillPreview.FromMaxLevel, step.slot->skillPreview.ToMaxLevel};
  // Rarity 11 at slot 1 gives 70 + 10 = 80 before and 90 after. Rarities not listed count from 0.
  const int first = chip.Rarity == 10 ? 60 : chip.Rarity == 11 || chip.Rarity == 12 ? 70 : chip.Rarity == 13 ? 90 : 0;
  const int before = first + 10 * static_cast<int>(slot);
  return {before, before + 10};
}

Ref<Awakening::Chip> Awakening::AwakenedUpTo(const Chip& chip, std::size_t slot) {
  auto after = New<Chip>(chip);
  const auto& all = chip.Awakening.AllSkills;
  auto& skills = after->Awakening.Skills;
  // Adds just the skills still missing, and to the copy; for a slot already awake the loop does
  // nothing.
  for (std::size_t next = skills.size(); next <= slot && next < all.size(); ++next)
    skills.push_back(all[next].MakeAwakeningSkillPreview());
  return after;
}
