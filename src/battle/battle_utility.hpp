#pragma once
#include <cstdint>
#include <string>

#include "base/unbuilt.hpp"
#include "status/damage_param.hpp"

namespace BattleUtility {

inline constexpr float HITWAIT_ANIMATION_SPEED = 0.1f;  // the game's speed while a hit makes it pause
inline constexpr float BATTLE_GRAVITY = -0.010888889f;
inline constexpr float BATTLE_GRAVITY_PLAYER = -20;
inline constexpr float BATTLE_FLICTION_COEFF = 0.75f;
inline constexpr float BATTLE_NOMOVE_THRESHOLD = 0.0001f;

// What an attack of the player's side does to an enemy, apart from its damage.
struct HitForce {
  eDamageType type = eDamageType::eNormal;
  eAttackType kind = eStrike;
  eHitmarkType mark = eHitmarkType::eNone;
  Vec3 impulse{};
  float knockBack = 1;
  float wait = -1;  // frames for which everything slows down
};

struct DamageResult {
  eDamageResultType m_DmgResultType = eDamageResultType::eNoDamage;
  int64_t m_Damage = 0;
  bool m_bHold = false;
  bool m_bCritical = false;
};

// What a hit tells the player's chips about the enemy.
struct AtkEnemyInfo {
  std::string m_RaceName;
  eAttributeState m_AttributeState = eAttributeState::eInvalid;
};

// At least 1. Draws twice: the critical hit, then the weapon. Says in the result whether it was critical.
inline int64_t CalcDamage(const AttackerParam&, const RecieverParam*, DamageResult&) UNBUILT_RETURN(1);
// Each changes a calculated damage.
inline void CalcDamagePSEAttackRatio(const AttackerParam&, int64_t& /*damage*/) UNBUILT
inline void CalcDamagePSEFriendRatio(const AttackerParam&, int64_t& /*damage*/) UNBUILT
inline void CalcDamageOPRecoveryBonusAttackRatio(const AttackerParam&, int64_t& /*damage*/) UNBUILT
inline void CalcDamageOPRecoveryBonusFriendRatio(const AttackerParam&, int64_t& /*damage*/) UNBUILT
inline void CalcStoreSkillAttackUp(const AttackerParam&, int64_t& /*damage*/) UNBUILT
inline void CalcDamagePSEDamageRatio(const RecieverParam&, int64_t& /*damage*/) UNBUILT
inline void CalcDamageOPRecoveryBonusDamageRatio(const RecieverParam&, int64_t& /*damage*/) UNBUILT
inline void CalcGuardDamageCutRatio(const RecieverParam&, int64_t& /*damage*/) UNBUILT

// The upper 8 bits name the attacker, the rest counts.
constexpr uint32_t InitialAtkID(eAtkChrID attacker) { return static_cast<uint32_t>(attacker) << 24; }
constexpr uint32_t IncrementAtkID(uint32_t id) { return (id & 0xff000000) | ((id + 1) & 0xffffff); }
constexpr uint32_t DecrementAtkID(uint32_t id) { return (id & 0xff000000) | ((id - 1) & 0xffffff); }
constexpr eAtkChrID GetAtkChrIdByAtkID(uint32_t id) { return static_cast<eAtkChrID>(id >> 24); }
inline ePcAtkChrIdType GetAtkChrIdTypeByAtkID(uint32_t, ePcAtkChrIdType other) UNBUILT_RETURN(other);

inline void RequestHitmark(eHitmarkType, float /*size*/, Vec3 /*position*/) UNBUILT

}  // namespace BattleUtility
