#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "model/attribute.hpp"
#include "model/player/status_values.hpp"

namespace GameCalc {
// What the link skills of child chips do.
class LinkSkillEffect {
 public:
  struct ParentChipBoost {
    int32_t AddMaxHP = 0, AddBaseCP = 0;
    Parameter::Player::Attribute AddAttribute;
  };
  struct GhostAttackBoost {
    int32_t SpAttackDamageUpRatio = 0;  // percent
  };
  Parameter::Player::Status PlayerStatus;
  Parameter::Player::Point PlayerPoint;
  Parameter::Player::Attribute Attribute, MaxAttribute;
  // By chip slot.
  std::array<ParentChipBoost, 6> ParentChipBoostParams;
  std::array<GhostAttackBoost, 6> GhostAttackBoostParams;

  void CalcAllSlotPlayer(bool /*addsFriendChip*/) UNBUILT
  void CalcAllSlotGhost() UNBUILT
};
}  // namespace GameCalc
