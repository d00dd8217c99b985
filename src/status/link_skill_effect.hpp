#pragma once
#include <array>

#include "model/attribute.hpp"
#include "model/item/chip.hpp"
#include "model/player/status_values.hpp"

namespace GameCalc {
// What the link skills of child chips add as long as they are equipped. Others work when something happens in a battle.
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
  Parameter::Player::Attribute DeckEvaluationAttribute;     // only for the assessment of the palette
  Parameter::Player::Attribute WeakAttributeDamageUpRatio;  // percent
  // By chip slot.
  std::array<ParentChipBoost, 6> ParentChipBoostParams;
  std::array<GhostAttackBoost, 6> GhostAttackBoostParams;

  void CalcAllSlotPlayer(bool addsFriendChip);
  void CalcAllSlotGhost();

 private:
  void Add(Definition::Item::ChipSlot slot, const Parameter::Item::Chip::BaseData& parent,
           const Parameter::Item::Chip::BaseData& child);
};
}  // namespace GameCalc
