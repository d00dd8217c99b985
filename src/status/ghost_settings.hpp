#pragma once
#include "base/unbuilt.hpp"

namespace Definition {
class AttackInfo;
}

namespace Contents::Ghost {

// What makes the ghost appear once its gauge is full.
enum class GhostMaterializeTriggerID { None = -1, AfterJustAttack = 1, ActivateSpAttackChip };

namespace BaseSettingAccessor {
inline float GetGhostGaugePointStartPoint() UNBUILT_RETURN(0) inline float GetGhostGaugeAddPoint_StartUpSupportChip()
    UNBUILT_RETURN(0) inline float GetGhostGaugeAddPoint_StartUpActiveChip()
        UNBUILT_RETURN(0) inline float GetGhostGaugeAddPoint_UseResurrectionItem()
            UNBUILT_RETURN(0) inline GhostMaterializeTriggerID GetGhostMaterializeTriggerID()
                UNBUILT_RETURN(GhostMaterializeTriggerID::None) inline float GetGhostAttackDamageCorrectionRatio()
                    UNBUILT_RETURN(0)
}  // namespace BaseSettingAccessor

namespace GaugeAccumulateCoeffAccessor {
inline float GetGhostGaugeAccumulateCoefficient(const Definition::AttackInfo& /*info*/) UNBUILT_RETURN(0)
}

}  // namespace Contents::Ghost
