#pragma once
#include <array>
#include <cstdint>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/actor/buff.hpp"
#include "battle/actor/status_ailment.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/weapon_type.hpp"

namespace ActorPartial {

// An attack before it hits. The attacker's values take it over.
struct BeforeDamageParameter {
  uint32_t atkID = 0;
  Vec3 attackerPos{};
  BattleUtility::eHitmarkType hitType = BattleUtility::eHitmarkType::eSlash;
  BattleUtility::eAttackType atkType = BattleUtility::eStrike;
  Definition::MagicAttribute atkAttr = Definition::MagicAttribute::None;
  bool bJustAtk = false;
  float basePowerCoeff = 0, SpAtkPowerCoeff = 0, decrementRateByDistance = 0;
  BattleUtility::eDamageType type = BattleUtility::eDamageType::eNormal;
  Vec3 vImpulse{};
  float hitWaitFrame = 0, CriticalAdditiveRatio = 0, JustAttackUpRatio = 0;

  void SetupTo(BattleUtility::AttackerParam&) const UNBUILT
};

struct BeforeDamageParameter_FlyingObject {
  BeforeDamageParameter parameter;
  float attrValue = 0;
  bool bIsChargeAttack = false;
  bool IsFirstHit_IlGrantz = false;
};

class AttackParameter {
 public:
  Definition::MagicAttribute m_BeforeEffectiveAttribute = Definition::MagicAttribute::None;
  bool m_bJustAttack = false;  // the action was started at the right moment
  bool Latest_DualBladeFirstHitPAAttack = false;

  // An attack hits an enemy once. A new number lets it hit again.
  uint32_t GetAtkID(BattleUtility::ePcAtkChrIdType type) const { return m_AtkID[static_cast<int>(type)]; }
  void IncrementAtkID() {
    for (auto& id : m_AtkID) id = BattleUtility::IncrementAtkID(id);
  }
  void IncrementAtkID(BattleUtility::ePcAtkChrIdType type) {
    auto& id = m_AtkID[static_cast<int>(type)];
    id = BattleUtility::IncrementAtkID(id);
  }
  void SetAtkID(BattleUtility::ePcAtkChrIdType type, uint32_t id) { m_AtkID[static_cast<int>(type)] = id; }

 private:
  std::array<uint32_t, 3> m_AtkID{};
};

class Invincible {
 public:
  bool IsInvincibleState = false;  // as long as it is set, besides the timer
  float InvincibleTimer = 0;       // frames

  bool IsInvincible() const { return IsInvincibleState || InvincibleTimer > 0; }
  void SetInvincibleTime(float frames) { InvincibleTimer = frames; }
  void SetAvoiidInvincibleTimer(Definition::WeaponType, float /*ratio*/, float /*extension*/) UNBUILT
  void SetReviveInvincibleTimer() UNBUILT
  void Update(float frames) { InvincibleTimer = std::max(InvincibleTimer - frames, 0.0f); }
};

// It takes the hits that would interrupt an action, until it breaks.
class SuperArmor {
 public:
  void SetSuperArmor(int /*maxHP*/, float /*ratio*/) UNBUILT
  bool SetDamageSuperArmor(int64_t /*damage*/) UNBUILT_RETURN(false);  // it holds
  void Update(float /*seconds*/, float /*ratio*/) UNBUILT
};

struct RecoveryCP {
  static constexpr float WAIT_FRAME_TO_RECOVER_PP = 150;
  float m_WaitFrameToRecoverPP = 0;  // frames until it begins
  float m_RecoveryIntervalCP = 6;    // frames until the next point
};

struct BattleParameter {
  BattleUtility::AttackerParam m_AtkParam;
  BattleUtility::RecieverParam m_RcvParam;
  StatusAilment statusAilment;
  bool m_bEquippedWeaponType = false;  // the character's class may use its weapon
  bool m_bIsPlayerWeapon_BareHands = false;
  std::vector<int> m_ItemWeaponAbnormalID;  // ailments that the weapon brings
  AttackParameter attackParameter;
  RecoveryCP recoveryCP;
  Invincible invincible;
  SuperArmor superArmor;
  bool m_IsTimeUp = false;               // its attacks do nothing any more
  bool m_bDisableDamageProcess = false;  // nor do those against it
  // Set by animation events for the action under way.
  bool m_IsEnableExtraSuperArmor = false, m_IsEnableHyperArmor = false;
  Buff::Container buffs;

  // Enemy attacks that have hit already.
  bool HasHit(uint32_t /*atkID*/) const UNBUILT_RETURN(false);
  void RecordHit(uint32_t /*atkID*/) UNBUILT
};

}  // namespace ActorPartial
