#pragma once
#include "status/equipment.hpp"

namespace GameCalc {

// What some weapons gain from their element,
class AttributeResonance : public WeaponRange {
 public:
  void CalcAttributeResonance(const Parameter::Player::Equipment& /*equipment*/, int /*palette*/,
                              const Parameter::Player::Attribute& /*values*/, bool /*isFriend*/) UNBUILT
};

// and others from all elements together.
class AllAttributeResonance : public WeaponRange {
 public:
  void CalcAllAttributeResonance(const Parameter::Player::Equipment& /*equipment*/, int /*palette*/,
                                 const Parameter::Player::Attribute& /*values*/, bool /*isFriend*/) UNBUILT
};

}  // namespace GameCalc
