#include "battle/actor/actor_config.hpp"

namespace ActorPartial {

void Config::Initialize(RoleSequence role) {
  const bool isPlayer = role == RoleSequence::Playable, isFriend = role == RoleSequence::FriendAssist;
  const bool isGhost = role == RoleSequence::GhostAssist;
  roleSequence = role;

  IsRestoration = IsRecoverCPAtHit = IsConsumeCP = SelfRecovery = isPlayer;
  GenerateTornado = Lottery_Knuckle_PA10 = EnableGuardMagnification = IsEnableHoldAbility = isPlayer;
  AvailableBulletBowCharge = AvailableBootGhostAssist = AvailableLinkSkill = JustAttackAbility = isPlayer;
  WiredLance_PA06_MaxTrap = isPlayer ? 2 : 1;

  IsChipCompanion = FixedFriendSlot = FriendParameter = DamageInvalidation = isFriend;
  CostCPZero = FriendPSEBoost = AlwaysJustAttack = EnableFriendAttackMaxHitCount = isFriend;
  ReferenceChildChip = GhostParameter = ModeShiftBladeStart = isGhost;

  EnableShadow = EnableExtendShiftaEffect = AvailableSearchEnemy = !isGhost;
  EnableSkillMagnification = !isFriend;
  EnableFriendCPMax = !isPlayer;
}

}  // namespace ActorPartial
