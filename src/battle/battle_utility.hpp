#pragma once
#include <cstdint>
#include <string>

#include "status/damage_param.hpp"

namespace BattleUtility {

inline constexpr float HITWAIT_ANIMATION_SPEED = 0.1f;  // the game's speed while a hit makes it pause
inline constexpr float BATTLE_GRAVITY = -0.010888889f;
inline constexpr float BATTLE_GRAVITY_PLAYER = -20;
inline constexpr float BATTLE_FLICTION_COEFF = 0.75f;
inline constexpr float BATTLE_NOMOVE_THRESHOLD = 0.0001f;

// What a chip strikes with by itself, by AttackerParam::m_SpecialAttackType.
constexpr bool IsOfChip(eHitmarkType special) {
  return special >= eHitmarkType::eDamageBomTarget && special <= eHitmarkType::eCounter;
}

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

// At least 1 unless the hit only holds. Draws twice: the critical hit, then the weapon. Says in the result whether it
// was critical.
int64_t CalcDamage(const AttackerParam&, const RecieverParam*, DamageResult&);
// Rounds the factor to two places and the damage down. A float is rounded in single precision, which may take a point
// off the damage.
template <class Real>
void Multiply(int64_t& damage, Real factor);
// Each changes a calculated damage: what the player's side deals,
void CalcDamagePSEAttackRatio(const AttackerParam&, int64_t& damage);
void CalcDamagePSEFriendRatio(const AttackerParam&, int64_t& damage);
void CalcDamageOPRecoveryBonusAttackRatio(const AttackerParam&, int64_t& damage);
void CalcDamageOPRecoveryBonusFriendRatio(const AttackerParam&, int64_t& damage);
void CalcStoreSkillAttackUp(const AttackerParam&, int64_t& damage);
// and what the player takes.
void CalcDamagePSEDamageRatio(const RecieverParam&, int64_t& damage);
void CalcDamageOPRecoveryBonusDamageRatio(const RecieverParam&, int64_t& damage);
void CalcGuardDamageCutRatio(const RecieverParam&, int64_t& damage);

// The upper 8 bits name the attacker, the rest counts.
constexpr uint32_t InitialAtkID(eAtkChrID attacker) { return static_cast<uint32_t>(attacker) << 24; }
constexpr uint32_t IncrementAtkID(uint32_t id) { return (id & 0xff000000) | ((id + 1) & 0xffffff); }

void RequestHitmark(eHitmarkType, float size, Vec3 position);  // below 0: the effect's own size

}  // namespace BattleUtility
