#pragma once
#include <array>

#include "base/unbuilt.hpp"
#include "battle/actor/act_id.hpp"
#include "battle/attribute_status_manager.hpp"
#include "ui/ui_flick.hpp"

namespace ActorPartial {

// A character's ailments and what they make of its actions.
class StatusAilment {
 public:
  BattleUtility::AttributeStatusManager m_AttributeStatus{BattleUtility::AttributeStatusManager::eOwnerType::ePlayer};
  bool IsBlindDisableRun = false;  // cannot run to its target

  void ReInit() UNBUILT
  void ResetAbnormalStatus() UNBUILT
  void ResetAbnormalStatusBattleEnd() UNBUILT
  void ResetAttributeStatus() UNBUILT
  bool IsFrozen() const { return m_AttributeStatus.GetState() == BattleUtility::eAttributeState::eFreeze; }
  bool IsStunned() const { return m_AttributeStatus.IsActiveObstructionState(); }
  // In panic the directions are mixed up.
  ActID GetAvoidActID(UIFlick::FlickDirectID, bool /*isPanic*/) const UNBUILT_RETURN(ActID::AvoidB);

 private:
  [[maybe_unused]] std::array<ActID, 4> panicAvoidDirection_{ActID::AvoidB, ActID::AvoidR, ActID::AvoidL,
                                                             ActID::AvoidF};
};

}  // namespace ActorPartial
