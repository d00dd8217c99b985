/*
 * Ties a character to its model, its weapon and its place in the scene. TakeFigure looks up the
 * bones and the weapon, and the other methods fall back on the character's own place or on bare
 * hands where one is missing. UpdateNormalTransform turns the velocity and the clip's motion into
 * a new position, corrected for enemies, the target, the edge of the arena and the ground in that
 * order. UpdateAttach then lets the weapon follow the bones.
 */
#include "battle/actor/entity_adapter.hpp"

#include <algorithm>
#include <cmath>

#include "battle/actor/entity_player.hpp"
#include "battle/directivity.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "character/player_figure.hpp"
#include "enemies/target_collection.hpp"

namespace ActorPartial {
namespace {
// Nobody walks into an enemy; who stands in one gets no deeper. They are pushed a little to the side too, so that no
// one runs against an enemy for ever.
Vec3 KeepOut(Vec3 from, Vec3 to, float radius, float height) {
  // Enemies are taken one after another, and each sees the place as the ones before have corrected
  // it.
  TargetCollection::Current().EachLiving([&](const EnemyActBase& enemy) {
    if (!enemy.collider.IsExist() || enemy.IsStealth()) return;
    const Vec3 middle = enemy.GetCollisionCenter();
    const float top = enemy.object->Position().y + enemy.GetDamageHeight(), bottom = top - enemy.GetCollisionHeight();
    // Only bodies that overlap in height block each other, so a jump high enough passes over an
    // enemy.
    if (to.y >= top || to.y + height <= bottom) return;
    // With radii of 2 and 0.3 the limit is 2.3. Who already stands at 1.5 has the limit 1.5, so a
    // step to 1.2 is pushed back by 0.3 instead of being thrown out to 2.3.
    const float nearest = std::min(enemy.GetDamageRadius() + radius, Ground::Distance(middle, from));
    const float missing = nearest - Ground::Distance(middle, to);
    if (missing > 0) to += Ground::Turned(Ground::Way(middle, to), 1) * missing;
  });
  return to;
}
}  // namespace

SceneObject& EntityAdapter::Transform() const { return *entityPlayer->object; }
PlayerAnim& EntityAdapter::Anime() const { return entityPlayer->Anime; }

void EntityAdapter::TakeFigure(PlayerFigure& figure) {
  // The order must be that of SkeletonNode::ID, because the index of a name is the index of its
  // node.
  constexpr const char* names[]{"head",    "hip",       "spine",  "neck",   "L_weapon", "R_weapon",
                                "backadd", "L_forearm", "L_hand", "R_hand", "L_foot",   "R_foot"};
  SceneObject* skeleton = figure.Part(PlayerFigure::Base);
  for (std::size_t i = 0; i < nodes.Nodes.size(); ++i)
    nodes.Nodes[i] = skeleton ? skeleton->FindBelow(names[i]) : nullptr;
  SceneObject* model = figure.Part(PlayerFigure::Weapon);
  weapon = model ? model->GetOrAdd<WeaponInfo>() : nullptr;
  const auto look = figure.GetConfiguration();
  // Without a weapon model the handle stays empty, and the getters below answer for bare hands.
  if (!weapon) return;
  weapon->Wear(look->WeaponType, look->WeaponAssign.ID_Model);
  weapon->rig = figure.Part(PlayerFigure::WeaponBase);
  weapon->bootOffset = {figure.Nodes.JetBootsAttachOffsetY, 0, figure.Nodes.JetBootsAttachOffsetZ};
}

Vec3 EntityAdapter::Node(SkeletonNode::ID id) const {
  const SceneObject* node = nodes.Nodes[id];
  return node ? node->Position() : Transform().Position();
}

// Tries the weapon's muzzle, then the hand's weapon bone, then the character itself, so there is a
// node to return in every case.
SceneObject& EntityAdapter::MuzzleNode(bool isLeft) const {
  SceneObject* muzzle = weapon ? weapon->muzzles[isLeft].Get() : nullptr;
  if (!muzzle) muzzle = nodes.Nodes[isLeft ? SkeletonNode::LWeapon : SkeletonNode::RWeapon];
  return muzzle ? *muzzle : Transform();
}

void EntityAdapter::Jump(float speed) {
  // Replaces the whole velocity, so a sideways drift from before ends here. IsGrounded must be
  // cleared too, since a grounded character's vertical speed is ignored when it moves.
  movement.currentVelocity = {0, speed, 0};
  IsGrounded = false;
}

void EntityAdapter::Land() {
  IsGrounded = IsEnableGravity = true;
  Transform().Position(Ground::Flat(Transform().Position()));
}

void EntityAdapter::UpdateNormalTransform(const EnemyActBase* target, bool mayTurn) {
  const float seconds = GameSystem::GetGameDeltaSecond(), radius = GetRadius();
  Vec3& velocity = movement.currentVelocity;
  if (IsGrounded) {
    velocity.x *= BattleUtility::BATTLE_FLICTION_COEFF;
    velocity.z *= BattleUtility::BATTLE_FLICTION_COEFF;
  } else if (IsEnableGravity)
    velocity.y += BattleUtility::BATTLE_GRAVITY_PLAYER * seconds;
  // Friction alone only makes the speed smaller and smaller. Below the threshold it is cut to 0,
  // so that sliding comes to an end.
  for (float* way : {&velocity.x, &velocity.z})
    if (std::abs(*way) <= BattleUtility::BATTLE_NOMOVE_THRESHOLD) *way = 0;

  const Vec3 old = Transform().Position(), ahead = Forward();
  Vec3 way = velocity;
  if (IsGrounded) way = Ground::Flat(way);
  // This push is added to the velocity and so is scaled by the seconds below. The later ones are
  // added to the position as whole distances.
  if (IsGrounded && !movement.IsUnCollision)
    way += BattleUtility::GetPressTargetVector(old + way * seconds, 0.05f, 1.5f, target, ahead, radius);
  // currentMoveVector is already the distance of this frame, so only the velocity is multiplied by
  // time.
  Vec3 now = old + movement.currentMoveVector + way * seconds;
  if (!movement.passesEnemies) now = KeepOut(old, now, radius, GetDamageHeight());
  // A leap may end behind it.
  const bool isInTarget =
      target && Ground::Distance(now, target->GetCollisionCenter()) < target->GetDamageRadius() + radius;
  if (movement.IsPseudoTargetCollision && isInTarget)
    now += BattleUtility::GetPressTargetVector_Block(old, now, target, radius);
  if (movement.m_bForcePhysicsMove || movement.IsDisableSnapIntoEnemy) {
    // IsDisableSnapIntoEnemy takes precedence: with both flags set the ratio is 1, not 0.2.
    const float ratio = movement.IsDisableSnapIntoEnemy ? 1 : 0.2f;
    now += BattleUtility::GetPressTargetVector(now, ratio, 100.5f, target, ahead, radius);
  }
  // Comes after all pushes by enemies, so that one of them cannot leave the character outside the
  // arena.
  now += BattleUtility::GetPressMapVector(now, ahead, radius, 0.2f, Battle::Navigation::MapRadius());

  if (now.y <= 0) {
    IsGrounded = true;
    velocity.y = 0;
  }
  // Also restores gravity, so an action that switched it off in the air does not leave it off for
  // the next jump.
  if (IsGrounded) {
    IsEnableGravity = true;
    now.y = 0;
  }
  Transform().Position(now);
  // Turn reads the position from the transform, so the new one has to be written first.
  if (mayTurn) Turn(target);
}

// Toward the target: half around within 1.25 seconds, and the slower the less is left.
void EntityAdapter::Turn(const EnemyActBase* target) {
  if (!target) return;
  const float time = movement.IsSpeedUp ? 1.25f * 2 / 3 : 1.25f;
  const float angle = Ground::Turn(Forward(), target->GetCollisionCenter() - Transform().Position());
  // The root of the angle's share of 180 degrees is the share of the time still left. At 90
  // degrees and 1/30 second: 0.707 - 0.027 = 0.680, squared and times 180 about 83, so it turns by
  // nearly 7 degrees.
  const float left = std::sqrt(std::abs(angle) / 180) - GameSystem::GetGameDeltaSecond() / time;
  const float rest = left > 0 ? 180 * left * left : 0;
  // The rest gets the sign of the angle, so both directions work alike. Once no time is left the
  // rest is 0 and the turn ends exactly on the target, without overshooting.
  const Vec3 turn = movement.motionRotation + Up * (angle - std::copysign(rest, angle));
  Transform().Rotation(Quat::Euler(Transform().Rotation().ToEuler() + turn));
}

void EntityAdapter::UpdateAttach() const {
  if (!weapon) return;
  weapon->leavesTrails = entityPlayer->GetMode() == EntityPlayer::ActionMode::Battle;
  weapon->UpdateAttach(nodes, Anime().IsDraw());
  if (weapon->Type != Definition::WeaponType::WiredLance) return;
  const PlayerActBattle& actor = entityPlayer->ActBattle;
  const EnemyActBase* target = actor.GetSelfTargetEnemy();
  const bool isNear = target && actor.GetTargetEnemyDistance() <= GetAttackRange();
  // With no target in range the lances fly to a point straight ahead of the spine, as far as the
  // weapon reaches.
  const Vec3 aim = isNear ? target->GetTargetCursorTransform()->Position()
                          : Node(SkeletonNode::Spine) + Forward() * GetAttackRange();
  // A held weapon gets the reach 0, whatever the clip says.
  for (const bool isLeft : {false, true})
    weapon->Throw(nodes, isLeft, weapon->held ? 0 : Anime().GetLanceReach(isLeft), aim);
}

void EntityAdapter::SetGunMode(bool isGun) const {
  // The motion and the weapon's form are switched together, so that they cannot differ.
  Anime().SetGunMode(isGun);
  if (weapon) weapon->ShowForm(isGun);
}

Definition::WeaponType EntityAdapter::GetEquippedWeaponType() const {
  return weapon ? weapon->Type : Definition::WeaponType::Knuckle;
}
float EntityAdapter::GetAttackRange() const { return weapon ? weapon->m_AttackRange : WeaponParam().AttackRange; }
float EntityAdapter::GetAttackStartRange() const {
  return weapon ? weapon->GetAttackStartRange() : WeaponParam().AttackStartRange;
}
bool EntityAdapter::EnableAvoidAnimAtkCancel() const {
  return Anime().CanAvoidCancel(GetWeaponParam(GetEquippedWeaponType()).AvoidCancelFrame);
}

}  // namespace ActorPartial
