/*
 * Works out what grinding does to the level, odds and three figures of a weapon or unit. OddsOf
 * picks an item's odds from the server's list; they feed Now, for the item as it stands, and Next,
 * for the step with the chosen options. Both end in SetLevel, which turns a level into a
 * percentage and scales the figures by it. Nothing is kept between calls, and the item itself
 * stays as it was.
 */
#include "scenes/lobby/item_lab/grinding.hpp"

#include <algorithm>
#include <cmath>

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"

using namespace Contents::Regulation::Database;
using ForgeGrinding::Step;
using Unit = Parameter::Item::Addon::BaseData;
using Weapon = Parameter::Item::Weapon::BaseData;

namespace {
const Weapon* AsWeapon(const ForgeItems::Item& item) { return dynamic_cast<const Weapon*>(&item); }
// Throws std::bad_cast for what is not a unit, so callers try AsWeapon first.
const Unit& AsUnit(const ForgeItems::Item& item) { return dynamic_cast<const Unit&>(item); }

void SetLevel(Step& step, const ForgeItems::Item& item, int level) {
  const Weapon* weapon = AsWeapon(item);
  const auto type = weapon ? GrindMagnificationType::Weapon : GrindMagnificationType::AddOn;
  step.level = level;
  step.compensation =
      100 + GetValue_GrindMagnification(type, static_cast<uint32_t>(item.Rarity), static_cast<uint32_t>(level));
  if (weapon) {
    step.figures = {weapon->Spec.StrikeMax, weapon->Spec.FireArmMax, weapon->Spec.TechnicMax};
  } else {
    const auto& spec = AsUnit(item).Spec;
    step.figures = {spec.Defense, spec.Reflexes, spec.Mental};
  }
  // Rounded down: a table value of 25 makes 125 percent, which turns a figure of 50 into 62.5 and
  // then 62.
  for (int& figure : step.figures)
    figure = To<int>(std::floor(static_cast<float>(step.compensation) / 100 * static_cast<float>(figure)));
}
}  // namespace

// The list entry keeps ownership of the odds, so the pointer must not outlive it.
ForgeGrinding::Odds* ForgeGrinding::OddsOf(const OddsList& list, int64_t itemNO) {
  const auto found = std::ranges::find(list.grindProbabilityItems, itemNO, [](auto& odds) { return odds.itemNo; });
  return found == list.grindProbabilityItems.end() ? nullptr : found->grindProbability.get();
}

int ForgeGrinding::LevelOf(const Item& item) {
  const Weapon* weapon = AsWeapon(item);
  return weapon ? weapon->Dynamic.Grind : AsUnit(item).Dynamic.Grind;
}

bool ForgeGrinding::IsToBeRegistered(const Item& item) {
  const Weapon* weapon = AsWeapon(item);
  return item.Rarity >= UltraRarity && !(weapon ? weapon->Dynamic.IsOwnerShip : AsUnit(item).Dynamic.IsOwnerShip);
}

bool ForgeGrinding::HasBeenRegistered(const Item& before, const Item& after) {
  return IsToBeRegistered(before) && !IsToBeRegistered(after);
}

Step ForgeGrinding::Now(const Item& item, const Odds& odds) {
  Step step{.successProbability = odds.successProbability, .maxRisk = odds.maxRisk};
  SetLevel(step, item, LevelOf(item));
  return step;
}

Step ForgeGrinding::Next(const Item& item, const Odds& odds, const Option& success, const Option& risk) {
  Step step{.successProbability = odds.successProbability, .maxRisk = odds.maxRisk};
  const bool isJump = success.effect < 0;  // straight to a level, without any risk
  if (isJump) {
    step.successProbability = 100;
    step.maxRisk = 0;
  } else {
    constexpr int allRisk = -1;
    step.successProbability = std::min(step.successProbability + success.effect, 100);
    // The -1 has to be caught first, since subtracting it would raise the risk. Otherwise a risk
    // of 3 and an effect of 1 leave 2, and the result stops at 0.
    step.maxRisk = risk.effect == allRisk ? 0 : std::max(step.maxRisk - risk.effect, 0);
  }
  // A jump carries its target as a negative effect: -30 leads to level 30.
  SetLevel(step, item, isJump ? -success.effect : odds.nextGrindValue);
  return step;
}
