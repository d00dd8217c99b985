/*
 * Passes the row types of enemies, and of the companion chips that enemies carry, to RECORDS in
 * the order of the header.
 */
#include "content/records/regulation_enemy.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// Each type is called Information, so only the namespace in front keeps one entry from being taken
// for another.
RECORDS(Enemy_BaseParameter::Information, Enemy_IndividualParameter::Information, Enemy_ActionParameter::Information,
        Enemy_AttackParameter::Information, Enemy_MotionParameter::Information, Enemy_BattlePositionSetup::Information,
        Enemy_AnotherTypeCategory::Information, Enemy_RaidNameTextureAssign::Information,
        Enemy_ExtraRaidNameTextureAssign::Information, Enemy_SurvivalCost::Information,
        EGearmaid_EnemyLvEnduranceValue::Information, EGearmaid_ChipBaseData::Information,
        EGearmaid_ChipAbilityData::Information, EGearmaid_BarrierAtkCoeff::Information,
        EnemyAttachmentSetting::Information)
