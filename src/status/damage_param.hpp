#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <string>

#include "definitions/attack_info.hpp"
#include "definitions/magic_attribute.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "engine/math.hpp"
#include "status/attribute_max_value.hpp"

// What the damage of a hit is calculated from.
namespace BattleUtility {

inline bool m_bIsEnableTowerQuest = false;  // the ratios of bonus panels replace those of the field

// Index of the arrays of three.
enum eAttackType { eStrike, eFireArm, eTech, eMax };
// What a hit does to its target.
enum class eDamageType { eNormal, eDown, eBlowUp, eBlowBack, eHold, eHoldOnly, eHoldAdd, eHoldCancel };
enum class eDamageResultType { eNoDamage, eNormal, eGuard, eRepeled };
// The mark that a hit leaves. From eDamageBomTarget on: special kinds of attacks.
enum class eHitmarkType {
  eSlash,
  eStrike,
  eBullet,
  eFoie,
  eBarta,
  eZonde,
  eZan,
  eGranz,
  eMegido,
  eExplodion,
  eDamageBomTarget,
  eDamageBomAll,
  eJudgment,
  eCounter,
  ePseudo,
  eMax,
  eNone = -1
};
enum class eAttributeState { eBurn, eFreeze, eShock, eMirage, ePoison, ePanic, eMax, eAll, eInvalid = -1 };
enum class ePcAtkChrIdType { eAtk, eAreaAtk, eFlyingAtk, eNUM };
// The attacker's part of an attack ID.
enum class eAtkChrID {
  ePC_Atk,
  ePC_AreaAtk,
  ePC_FlyingAtk,
  eGhost_St,
  eGhost_Ed = 6,
  eNpc_St,
  eNpc_Ed = 10,
  eEnemy_St = 10,
  eEnemy_Ed = 25,
  eMag,
  eInvalid = -1
};

struct RecieverParam {
  std::array<float, 3> m_Base{};
  std::array<float, 3> m_AdditiveRcv{}, m_StoreAdditiveRcv{};
  // Resistances are fractions: 0.2 takes a fifth off. An element without base resistance is a weak point.
  std::array<float, 3> m_BaseResist{}, m_AddonResist{};
  float m_AddonResistRatio = 1;
  std::array<float, 6> m_BaseResistAttr{}, m_AddonResistAttr{};  // by element
  float m_Skill = 0;
  float m_SupportRatio = 1;
  float m_ChipSupportRatio = 0, m_GhostAssistSupportRatio = 0, m_PATELinkSkillBaseParamUpRatio = 0;
  float m_PSEDamageRatio = 1;
  float m_DamageGuardRatio = 1;  // below 1 while a guard is up
  float m_OPRecoveryBonusDamageRatio = 1;
  float m_BonusPanelEffectDefenseUpRatio = 0;

  // 0 for no element.
  float GetBaseResistAttr(Definition::MagicAttribute element) const {
    return element == Definition::MagicAttribute::None ? 0 : m_BaseResistAttr[static_cast<int>(element)];
  }
  bool IsEnableDamageGuard() const { return m_DamageGuardRatio < 1; }
};

// Chips of the enemies' companions.
struct EnemyGearmaidParam {
  float BarrierAtkCoeff = 0;   // what a hit takes from a barrier
  float CurrentBarrierHP = 0;  // of the enemy's own
  float SupportRatio = 0;
  float AddDmageRatio = 0;
  int abnormalStatusID = -1;
  Definition::PlayerAttackSpecificID AttackSpecificID = Definition::PlayerAttackSpecificID::eInvalid;

  float ChangeBarrierHP(float by) { return CurrentBarrierHP = std::max(CurrentBarrierHP - by, 0.0f); }
};

struct AttackerParam {
  static constexpr int AbnormalStatusIdInvalid = -1;

  // The hit under way.
  uint32_t m_AtkID = 0;  // the same for everything that one attack hits
  Vec3 m_AttackerPos;
  eHitmarkType m_HitmarkType = eHitmarkType::eSlash;
  float m_HitmarkSize = 1;  // below 0: the effect's own
  eAttackType m_AttackType = eStrike;
  Definition::MagicAttribute m_AttackAttr = Definition::MagicAttribute::None;
  bool m_bJustAttack = false;
  bool m_bPureDamageBom = false;
  float m_BasePowerCoeff = 1, m_SpAtkPowerCoeff = 1;
  float m_DecrementRateByDistance = 1;
  eDamageType m_Type = eDamageType::eNormal;
  Vec3 m_vImpulse;
  float m_HitWaitFrame = 0;  // frames of Frame::SettingFPS
  float m_MainCriticalAdditiveRatio = 0;
  float m_JustAttackUpRatio = 1;
  int m_AttackStatusID = AbnormalStatusIdInvalid;  // the ailment it may bring
  float m_AttackStatusPercentage = 0;
  eHitmarkType m_SpecialAttackType = eHitmarkType::eNone;
  bool m_IsDisableActivateRecoverCP = false;
  Definition::AttackInfo m_AttackInfo;

  std::array<float, 3> m_Base{}, m_Total{}, m_LimitedEffectBase{};
  std::array<float, 3> AdditiveAttack{}, AdditiveWeakPoint{};
  std::array<float, 3> m_WepMin{}, m_WepMax{};
  std::array<float, 3> AdditiveWepMin{}, AdditiveWepMax{};
  // What the weapon gains from its element, and from all of them.
  std::array<float, 3> AttributeResonanceneMin{}, AttributeResonanceneMax{};
  std::array<float, 3> AllAttributeResonanceneMin{}, AllAttributeResonanceneMax{};
  float m_SupportRatio = 1, m_ChipSupportRatio = 0, m_ExtendSupportRatio = 0;
  float m_GhostAssistSupportRatio = 0, m_GhostAssistExtendSupportRatio = 0, m_PATELinkSkillBaseParamUpRatio = 0;
  float m_WepSupportRatio = 1, m_ClassSkillWepSupportRatio = 1;
  float m_Skill = 0;
  float m_Attribute = 0, m_DamageBomAttribute = 0, m_AttributeRatio = 1;
  GameCalc::AttributeMaxValue m_AttributeMaxValue;
  int m_AttributeMaxValueAdd = 0;
  // Photon arts and techniques.
  float m_PATE_BasePowerCoeff = 1, m_PATE_Param2Power = 1, m_Chip_BasePower = 1, m_SkillPowerCoeff = 1;
  float m_PATEPowerCoeff = 1, m_PATEPowerACoeff = 1, m_PATEPowerBCoeff = 1, m_GhostOnlyPATEPowerCoeff = 1;
  float m_PSEAttackRatio = 1, m_PSEFriendRatio = 1;
  float m_OPRecoveryBonusAttackRatio = 1, m_OPRecoveryBonusFriendRatio = 1;
  float m_BonusPanelEffectAttackUpRatio = 0;
  float m_GhostAttackDamageCorrectionRatio = 0, m_GhostAttackDamageUpRatio = 1;
  float m_SuperAttackBuffRatio = 0, m_StoreSkillAttackRatio = 1;
  EnemyGearmaidParam m_EnemyGearmaidParam;  // of an enemy while its chip works, and what a hit does to such a barrier
  const RecieverParam* m_OwnerRecieverParam = nullptr;  // of the same fighter

  // For a projectile or an area that keeps hitting while its owner goes on.
  void Copy(const AttackerParam& other) {
    *this = other;
    m_IsDisableActivateRecoverCP = false;
    m_SpecialAttackType = eHitmarkType::eNone;
    m_EnemyGearmaidParam.CurrentBarrierHP = 0;
  }
  void RecalculationBasePowerCoeff() {
    m_BasePowerCoeff = m_PATE_BasePowerCoeff * (m_PATE_Param2Power * m_Chip_BasePower);
  }
  void RecalculationSpAtkPowerCoeff(float addition) {
    m_PATEPowerCoeff += addition;
    m_SpAtkPowerCoeff =
        m_PATEPowerCoeff * m_SkillPowerCoeff * m_PATEPowerACoeff * m_PATEPowerBCoeff * m_GhostOnlyPATEPowerCoeff;
  }
  float GetCriticalRetio() const { return m_MainCriticalAdditiveRatio + 0.05f; }
  void SetSpecialAttackType(eHitmarkType type) {  // only the special kinds
    const bool isSpecial = type >= eHitmarkType::eDamageBomTarget && type <= eHitmarkType::eCounter;
    m_SpecialAttackType = isSpecial ? type : eHitmarkType::eNone;
  }
};

}  // namespace BattleUtility
