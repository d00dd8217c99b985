#pragma once

namespace Definition {
class AttackInfo;
}

namespace Contents::Ghost {

// What makes the ghost appear once its gauge is full.
enum class GhostMaterializeTriggerID { None = -1, AfterJustAttack = 1, ActivateSpAttackChip };

// 0 for what the rules do not tell.
namespace BaseSettingAccessor {
float GetGhostGaugePointStartPoint();
float GetGhostGaugeAddPoint_StartUpSupportChip();
float GetGhostGaugeAddPoint_StartUpActiveChip();
float GetGhostGaugeAddPoint_UseResurrectionItem();
GhostMaterializeTriggerID GetGhostMaterializeTriggerID();
float GetGhostMaterializePositionOffset();
float GetGhostAttackDamageCorrectionRatio();
}  // namespace BaseSettingAccessor

// How much a hit of the player fills the gauge.
namespace GaugeAccumulateCoeffAccessor {
float GetGhostGaugeAccumulateCoefficient(const Definition::AttackInfo& info);
}

}  // namespace Contents::Ghost

// How much a hit of the player takes from the barrier of an enemy's companion.
namespace Contents::EGearmaid::BarrierAtkCoeffAccessor {
float GetEGearmaidBarrierAtkCoefficient(const Definition::AttackInfo& info);
}
