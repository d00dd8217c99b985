#pragma once
#include <algorithm>
#include <cstdint>

#include "definitions/magic_attribute.hpp"
#include "engine/math.hpp"

// Numbers that show what a hit or a recovery was worth.
namespace BattleDamage {

enum class DamageTargetActor { Player, Enemy, Max };  // who gets it
enum class DamageType { PlayerAttack, PlayerDamage, PlayerDamage_DoT, GhostAttack, CureHP, CureCP };

struct DamageDisplayRequestParameter {
  static constexpr int64_t MaxValue = 9999999999;

  Vec3 hitPosition{};
  int64_t damageValue = 0;
  DamageTargetActor damageTargetActor = DamageTargetActor::Player;
  bool isJustAttack = false;
  Definition::MagicAttribute attackAttribute = Definition::MagicAttribute::None;
  Color attackAttributeColor{};
  bool isEnemyWeakPointHit = false;
  DamageType damageType = DamageType::PlayerAttack;
  float displayWaitSecond = 0;  // a delayed one belongs to an additional hit

  bool IsCureDamage() const { return damageType == DamageType::CureHP || damageType == DamageType::CureCP; }
  int64_t GetDisplayDamageValue() const { return std::min(damageValue, MaxValue); }
};

}  // namespace BattleDamage
