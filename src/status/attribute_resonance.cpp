/*
 * Works out how much a weapon's minimum and maximum figures gain from the player's elements,
 * either from the weapon's own element or from the sum of all six. Both calculations look up a
 * rate by the weapon's kind, type, sub and index, turn it into a coefficient and let Scale write
 * the WeaponRange part of the object. False means that there is no rate for the weapon; true can
 * still come with no gain.
 */
#include "status/attribute_resonance.hpp"

#include "base/number.hpp"
#include "content/regulation_database.hpp"

using Definition::MagicAttribute;
using WeaponData = Parameter::Item::Weapon::BaseData;
using namespace Contents::Regulation::Database;

namespace GameCalc {

namespace {

WeaponRange Scale(const WeaponData& weapon, const WeaponAddition& addition, float coefficient) {
  const WeaponFigures figures(weapon.Spec);
  WeaponRange range;
  for (std::size_t i = 0; i < range.Min.size(); ++i) {
    // Additions from chips are multiplied by the grind factor too, because they join the weapon's
    // figure first.
    range.Min[i] = To<int>((addition.Min[i] + figures.Min[i]) * figures.GrindMin[i] * coefficient);
    range.Max[i] = To<int>((addition.Max[i] + figures.Max[i]) * figures.GrindMax[i] * coefficient);
  }
  return range;
}

}  // namespace

bool AttributeResonance::CalcAttributeResonance(const WeaponData& weapon, const Parameter::Player::Attribute& values,
                                                const WeaponAddition& addition) {
  auto rate = GetRate_SpecialEquipmentAttributeResonance(weapon.Kind, weapon.Type, weapon.Sub, weapon.Index);
  if (!rate) return false;
  const MagicAttribute element = weapon.Dynamic.Attribute;
  // Without an element the answer stays true, but the figures and the rate keep what they held
  // before.
  if (element == MagicAttribute::None) return true;
  attributeResonanceRate = To<int>(*rate);
  // Rate and element are both percentages: a rate of 50 with an element of 80 gives 0.4 of the
  // weapon's figures. A negative element counts as 0.
  static_cast<WeaponRange&>(*this) = Scale(weapon, addition, *rate / 100 * std::max(values[element], 0.0f) / 100);
  return true;
}

bool AllAttributeResonance::CalcAllAttributeResonance(const WeaponData& weapon,
                                                      const Parameter::Player::Attribute& values,
                                                      const WeaponAddition& addition) {
  auto row = GetRate_SpecialEquipmentAllAttributeResonance(weapon.Kind, weapon.Type, weapon.Sub, weapon.Index);
  if (!row) return false;
  if (weapon.Dynamic.Attribute == MagicAttribute::None) return true;
  const float sum = values.Fire + values.Ice + values.Thunder + values.Wind + values.Light + values.Dark;
  const float limit = std::max(row->AllAttributeResonanceLimitRate, 0.0f);
  // A rate of 20 with a sum of 300 gives 60, which a limit of 50 cuts to a coefficient of 0.5. The
  // limit is kept from falling below 0 because std::clamp needs an upper bound that isn't under
  // the lower one.
  static_cast<WeaponRange&>(*this) =
      Scale(weapon, addition, std::clamp(row->AllAttributeResonanceRate / 100 * sum, 0.0f, limit) / 100);
  return true;
}

}  // namespace GameCalc
