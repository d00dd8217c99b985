#pragma once
#include "model/attribute.hpp"
#include "status/mastery_level.hpp"

namespace GameCalc {

// What chips add to the figures of a weapon during a battle.
struct WeaponAddition {
  std::array<float, 3> Min{}, Max{};
};

// What some weapons gain from their own element. In a battle the elements count within their limits. Answers whether
// the weapon is one of these.
class AttributeResonance : public WeaponRange {
 public:
  int attributeResonanceRate = 0;  // percent

  bool CalcAttributeResonance(const Parameter::Item::Weapon::BaseData& weapon,
                              const Parameter::Player::Attribute& values, const WeaponAddition& addition = {});
};

// The same for those that gain from all elements together.
class AllAttributeResonance : public WeaponRange {
 public:
  bool CalcAllAttributeResonance(const Parameter::Item::Weapon::BaseData& weapon,
                                 const Parameter::Player::Attribute& values, const WeaponAddition& addition = {});
};

}  // namespace GameCalc
