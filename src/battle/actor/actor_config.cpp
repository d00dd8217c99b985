/*
 * Sets the switches of a character by its role. Each one is written whatever the role is, so a
 * second call with another role leaves none of them as it was for the first.
 */
#include "battle/actor/actor_config.hpp"

namespace ActorPartial {

void Config::Initialize(Actor::ID role) {
  const bool isPlayer = role == Actor::ID::Player, isFriend = role == Actor::ID::Friend;
  const bool isGhost = role == Actor::ID::Ghost;

  IsRestoration = IsRecoverCPAtHit = IsConsumeCP = isPlayer;
  GenerateTornado = Lottery_Knuckle_PA10 = EnableGuardMagnification = IsEnableHoldAbility = isPlayer;
  AvailableBulletBowCharge = AvailableBootGhostAssist = AvailableLinkSkill = JustAttackAbility = isPlayer;
  WiredLance_PA06_MaxTrap = isPlayer ? 2 : 1;

  IsChipCompanion = FixedFriendSlot = DamageInvalidation = isFriend;
  CostCPZero = AlwaysJustAttack = EnableFriendAttackMaxHitCount = isFriend;
  ReferenceChildChip = GhostParameter = ModeShiftBladeStart = isGhost;

  // These go by what the role is not: one besides Player, Friend and Ghost gets them all.
  EnableShadow = AvailableSearchEnemy = !isGhost;
  EnableSkillMagnification = !isFriend;
  EnableFriendCPMax = !isPlayer;
}

}  // namespace ActorPartial
