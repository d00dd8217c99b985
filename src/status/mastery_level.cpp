/*
 * Works out the figures that a weapon or unit really has for a character of a given level. The
 * constructors choose a minimum and a rate, and CalcMasteryLevel derives from them the level at
 * which the full figures are reached. It is then called once for each figure, weakens it by the
 * rate for each level that is lacking, and multiplies by the grind last.
 */
#include "status/mastery_level.hpp"

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"

using Definition::Item::TypeID;
using namespace Contents::Regulation::Database;

namespace GameCalc {

namespace {

// What is not above the minimum of its kind is never weakened: the weapon types, then the types of units.
constexpr std::array<float, 21> minimumValues{94, 81, 76, 59, 63, 89, 72, 83, 91, 86, 92,
                                              78, 85, 79, 79, 79, 84, 23, 23, 23, 15};

class CalcMasteryLevel {
 public:
  // Finds the lowest level, from 1, at which the weakened maximum would fall below the minimum.
  // With minimum 80, maximum 100 and rate 0.9, the steps 90 and 81 pass and 72.9 doesn't, so the
  // level is 3.
  CalcMasteryLevel(float minimum, float maximum, float rate) : minimum_(minimum), rate_(rate) {
    // A rate of 1 or more could keep the loop below from ending. The negated test also catches
    // NaN.
    if (!(rate < 1)) return;  // loses nothing
    while (std::pow(rate, static_cast<float>(level_)) * maximum >= minimum) ++level_;
  }
  int Level() const { return level_; }
  // Continuing that example, a figure of 100 with grind 1.1 at level 1 lacks two levels: 100 *
  // 0.81 * 1.1 is 89.1 and gives 89. Figures at or below the minimum get only the grind.
  int operator()(int level, float value, float grind) const {
    const bool isWeakened = level < level_ && value > minimum_ && rate_ < 1;
    return To<int>(
        std::floor((isWeakened ? value * std::pow(rate_, static_cast<float>(level_ - level)) : value) * grind));
  }

 private:
  float minimum_, rate_;
  int level_ = 1;
};

template <class Item>
float OwnRate(const Item& item) {
  return GetAttenuationRate_MasteryLevel(item.Kind, item.Type, item.Sub, item.Index)
      .value_or(GetInformation_MasteryClassLevel().DefaultAttenuationRate);
}

// The bonus is taken off the weapon's own rate: 0.9 with a bonus of 0.05 gives 0.85. A smaller
// rate ends the search sooner, so the full figures come at a lower level. Outside the appropriate
// class the weapon's own rate is ignored.
float RateOf(const Parameter::Item::Weapon::BaseData& weapon) {
  const auto rules = GetInformation_MasteryClassLevel();
  return Global::item->CheckAppropriateClassWeapon(weapon.EquipInformation)
             ? (OwnRate(weapon) * 100 - rules.AppropriateClassBonus * 100) / 100
             : rules.DefaultAttenuationRate;
}

}  // namespace

WeaponFigures::WeaponFigures(const Parameter::Item::Weapon::Spec& spec)
    : Min{static_cast<float>(spec.StrikeMin), static_cast<float>(spec.FireArmMin), static_cast<float>(spec.TechnicMin)},
      Max{static_cast<float>(spec.StrikeMax), static_cast<float>(spec.FireArmMax), static_cast<float>(spec.TechnicMax)},
      GrindMin{spec.GrindStrikeMin, spec.GrindFireArmMin, spec.GrindTechnicMin},
      GrindMax{spec.GrindStrikeMax, spec.GrindFireArmMax, spec.GrindTechnicMax} {}

MasteryLevelWeapon::MasteryLevelWeapon(const Parameter::Item::Weapon::BaseData& weapon, int level, bool hasFullFigures)
    : MasteryLevel(level) {
  const WeaponFigures figures(weapon.Spec);
  const auto type = static_cast<std::size_t>(weapon.Static.WeaponType);
  // A weapon type beyond the table gets the largest float as its minimum, so none of its figures
  // is weakened and its level stays 1.
  const CalcMasteryLevel mastery(type < minimumValues.size() ? minimumValues[type] : std::numeric_limits<float>::max(),
                                 *std::max_element(figures.Max.begin(), figures.Max.end()),
                                 hasFullFigures ? 1 : RateOf(weapon));
  // With full figures MasteryLevel remains the character's own level from the initializer.
  if (!hasFullFigures) MasteryLevel = mastery.Level();
  for (std::size_t i = 0; i < Min.size(); ++i) {
    Min[i] = mastery(level, figures.Min[i], figures.GrindMin[i]);
    Max[i] = mastery(level, figures.Max[i], figures.GrindMax[i]);
  }
}

MasteryLevelAddon::MasteryLevelAddon(const Parameter::Item::Addon::BaseData& unit, int level) {
  // Protects the index below: a unit type of value 1 reads entry 17, the first 23. Other types
  // leave with zero figures and MasteryLevel 0.
  if (unit.Type < TypeID::AddonRear || unit.Type > TypeID::AddonSub) return;
  const auto& spec = unit.Spec;
  const CalcMasteryLevel mastery(minimumValues[static_cast<std::size_t>(unit.Type) + 16],
                                 static_cast<float>(std::max({spec.Defense, spec.Reflexes, spec.Mental})),
                                 OwnRate(unit));
  MasteryLevel = mastery.Level();
  Defense = mastery(level, static_cast<float>(spec.Defense), spec.GrindDefense);
  Reflexes = mastery(level, static_cast<float>(spec.Reflexes), spec.GrindReflexes);
  Mental = mastery(level, static_cast<float>(spec.Mental), spec.GrindMental);
}

}  // namespace GameCalc
