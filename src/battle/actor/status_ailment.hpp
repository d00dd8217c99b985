/*
 * Gives a character one AttributeStatusManager of the player type and turns its states into simple
 * questions, such as whether the character is frozen or stunned.
 */
#pragma once
#include "battle/attribute_status_manager.hpp"

namespace ActorPartial {

// A character's ailments.
class StatusAilment {
 public:
  BattleUtility::AttributeStatusManager m_AttributeStatus{BattleUtility::AttributeStatusManager::eOwnerType::ePlayer};

  // The factors are multiplied with the chance of an ailment, so 1 leaves it as it is: 30 percent
  // stays 30.
  void ReInit() { m_AttributeStatus.Init({.burn = 1, .freeze = 1, .shock = 1, .mirage = 1, .panic = 1, .poison = 1}); }
  void ResetAbnormalStatus() { m_AttributeStatus.ResetAllState(); }
  void ResetAttributeStatus() { m_AttributeStatus.ResetState(); }
  bool IsFrozen() const { return m_AttributeStatus.GetState() == BattleUtility::eAttributeState::eFreeze; }
  bool IsStunned() const { return m_AttributeStatus.IsActiveObstructionState(); }
  bool Is(BattleUtility::eSpecialState state) const { return m_AttributeStatus.GetSpecialState() == state; }
};

}  // namespace ActorPartial
