/*
 * The geometry that projectiles share. First in the header builds on Meet, and both Meet and
 * Nearest leave out enemies that MayBeHit rejects.
 */
#include "battle/techniques/sweep.hpp"

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "engine/physics.hpp"

namespace Sweep {

SceneObject* NewProjectile(std::string name) {
  PlayerManager* players = Global::playerManager;
  return SceneObject::New(std::move(name), players ? players->weaponRoot.Get() : nullptr);
}

bool MayBeHit(const EnemyActBase& enemy) { return !enemy.IsStealth() && !enemy.m_bDisableDamage; }

std::optional<float> Meet(const EnemyActBase& enemy, Vec3 from, Vec3 to, float radius) {
  const Body* body = enemy.object->Get<Body>();
  if (!body || !body->IsRunning() || !MayBeHit(enemy)) return {};
  // A sphere that touches already at the start counts as distance 0, so no other contact can come
  // before it in First.
  if (body->Touches(from, radius)) return 0.0f;
  const auto contact = body->Meet(from, radius, Normalize(to - from), Distance(from, to));
  return contact ? std::optional(contact->distance) : std::nullopt;
}

Quat TurnedToward(Quat turn, Vec3 way, float degrees) {
  const Quat goal = Quat::Look(way);
  const float angle = Angle(turn, goal);
  // With 90 degrees to go and 30 allowed it turns a third of the way. The first case also keeps an
  // angle of 0 out of the division.
  return angle <= degrees ? goal : Slerp(turn, goal, degrees / angle);
}

}  // namespace Sweep
