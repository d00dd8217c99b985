#pragma once
#include <array>

#include "battle/actor/act_id.hpp"
#include "battle/attribute_status_manager.hpp"
#include "ui/ui_flick.hpp"

namespace ActorPartial {

// A character's ailments and what they make of its actions.
class StatusAilment {
 public:
  BattleUtility::AttributeStatusManager m_AttributeStatus{BattleUtility::AttributeStatusManager::eOwnerType::ePlayer};

  void ReInit();
  void ResetAbnormalStatus();
  void ResetAttributeStatus();
  bool IsFrozen() const { return m_AttributeStatus.GetState() == BattleUtility::eAttributeState::eFreeze; }
  bool IsStunned() const { return m_AttributeStatus.IsActiveObstructionState(); }
  bool Is(BattleUtility::eSpecialState state) const { return m_AttributeStatus.GetSpecialState() == state; }

  // In panic the directions are mixed up, again and again.
  ActID GetAvoidActID(UIFlick::FlickDirectID direction, bool isPanic) const;
  void ResetDirections() { panicAvoidDirection_ = Directions; }
  void SwapDirections();

 private:
  static constexpr std::array Directions{ActID::AvoidB, ActID::AvoidR, ActID::AvoidL, ActID::AvoidF};
  std::array<ActID, 4> panicAvoidDirection_ = Directions;
};

}  // namespace ActorPartial
