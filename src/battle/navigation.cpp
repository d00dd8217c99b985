/*
 * Answers where a circle may stand in the arena and which way an enemy should give way, all on the
 * flat ground plane. The collision tests build on each other: IsCollideEntity joins the arena's
 * edge, the player and the living enemies, and FindRoom uses it to try spots until one is free.
 * The layouts put a companion beside the player or an enemy and turn it toward the enemy. Nothing
 * is stored here; each call reads the current player and enemies.
 */
#include "battle/navigation.hpp"

#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/ground.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"

namespace Battle::Navigation {
namespace {
using CollisionDetection::Circle;
constexpr float FromBody = 5;  // of a companion to the one beside whom it appears

Vec2 OnGround(Vec3 place) { return {place.x, place.z}; }

// The first living enemy that is like that.
template <class Test>
EnemyAct* Find(Test test) {
  EnemyAct* found = nullptr;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    // The walk over the living goes on after a match, so later enemies are skipped to keep the
    // first one.
    auto* act = found ? nullptr : dynamic_cast<EnemyAct*>(&enemy);
    if (act && test(*act)) found = act;
  });
  return found;
}

// The place lies radius + FromBody from the middle of one, so a radius of 1 gives 6, in its
// forward direction turned by degrees. The result faces the enemy, or the same way as one when
// there is none.
Layout Beside(const SceneObject& one, float radius, const EnemyActBase* enemy, float degrees) {
  const Vec3 ahead = Normalize(Ground::Flat(one.Rotation() * Forward));
  const Vec3 place = Ground::Flat(one.Position()) + Ground::Turned(ahead, degrees) * (radius + FromBody);
  const Vec3 way = enemy ? Ground::Way(place, enemy->object->Position()) : ahead;
  return {place, Quat::Look(way).ToEuler()};
}

// The directions in turn; where all are taken, the middle of the arena. They may lie beyond its edge or inside an
// enemy.
template <class Place>
Layout FindRoom(std::array<float, 4> directions, float radius, Place place) {
  for (float degrees : directions)
    if (const Layout layout = place(degrees); !IsCollideEntity(layout.position, radius)) return layout;
  return {};
}
}  // namespace

// The arena's middle is the origin. Touching the edge counts as out: with a map radius of 50, a
// circle of radius 2 is out from 48 on.
bool IsOutMapRadius(const Circle& circle) { return Magnitude(circle.center) >= MapRadius() - circle.radius; }

bool IsCollideActor(const Circle& circle) {
  const EntityPlayer* player = Global::playerManager ? Global::playerManager->playerCharacter.Get() : nullptr;
  return player &&
         IsCollide(circle, Circle{OnGround(player->object->Position()), player->ActBattle.entityAdapter.GetRadius()});
}

bool IsCollideEnemy(const Circle& circle) { return GetCollideEnemyAct(circle, -1); }

// With butNot an enemy leaves itself out when it looks for others.
EnemyAct* GetCollideEnemyAct(const Circle& circle, int butNot) {
  return Find([&](EnemyAct& enemy) {
    return enemy.ManagedIndex != butNot && IsCollide(circle, enemy.collider.GetCircles(enemy.object->Rotation()));
  });
}

bool IsCollideEntity(Vec3 position, float radius) {
  const Circle circle{OnGround(position), radius};
  return IsOutMapRadius(circle) || IsCollideActor(circle) || IsCollideEnemy(circle);
}

eAvoidDirection GetAvoidDirection_CollideEnemy(const EnemyAct& enemy, float radius) {
  const EnemyAct* other = GetCollideEnemyAct({OnGround(enemy.object->Position()), radius}, enemy.ManagedIndex);
  if (!other) return eAvoidDirection::None;
  const Vec3 right = enemy.object->Rotation() * Vec3{1, 0, 0};
  // Negative when the other one stands to the left, so the way out is to the right.
  const float side = Dot(Ground::Flat(right), Ground::Way(enemy.object->Position(), other->object->Position()));
  if (side != 0) return side < 0 ? eAvoidDirection::Right : eAvoidDirection::Left;
  // Exactly ahead or behind, neither side is better: chance picks right, left or back, about a
  // third each.
  const float chance = Calc::GetFRandom();
  if (chance <= 0.33f) return eAvoidDirection::Right;
  return chance <= 0.66f ? eAvoidDirection::Left : eAvoidDirection::Back;
}

Layout CalcLayout_NearPlayer(const SceneObject& player, const EnemyActBase* enemy, float degrees) {
  return Beside(player, ActorPartial::EntityAdapter::GetRadius(), enemy, degrees);
}
Layout CalcLayout_NearEnemy(const SceneObject& player, const EnemyActBase* enemy, float degrees) {
  if (!enemy) return CalcLayout_NearPlayer(player, enemy, degrees);
  return Beside(*enemy->object, enemy->GetDamageRadius(), enemy, degrees);
}

Layout FriendAssistLayout_NearPlayer(const SceneObject& player, const EnemyActBase* enemy, float radius) {
  return FindRoom({45, -45, 135, -135}, radius,
                  [&](float degrees) { return CalcLayout_NearPlayer(player, enemy, degrees); });
}
Layout FriendAssistLayout_NearEnemy(const SceneObject& player, const EnemyActBase* enemy, float radius) {
  return FindRoom({-45, 45, -135, 135}, radius,
                  [&](float degrees) { return CalcLayout_NearEnemy(player, enemy, degrees); });
}

// The gap between both rims, negative once they overlap.
float GetEnemyDistance(const SceneObject& actor, const EnemyActBase& enemy, float radius) {
  return Ground::Distance(actor.Position(), enemy.GetCollisionCenter()) - enemy.GetDamageRadius() - radius;
}

// Each overlapping enemy with Repulsion adds a push of length magnification, so pushes from
// opposite sides cancel. Only the first circle of either one counts.
Vec3 CalcRepulsiveForce(EnemyAct& enemy, float magnification) {
  Vec3 force;
  auto& circles = enemy.collider.GetCircles(enemy.object->Rotation());
  if (circles.empty()) return force;
  const Circle own = circles[0];
  TargetCollection::Current().EachLiving([&](EnemyActBase& one) {
    auto* other = dynamic_cast<EnemyAct*>(&one);
    if (!other || other == &enemy || !other->individualAbility.Repulsion) return;
    auto& others = other->collider.GetCircles(other->object->Rotation());
    if (others.empty() || !IsCollide(own, others[0])) return;
    const Vec2 away = Normalize(own.center - others[0].center) * magnification;
    force += Vec3{away.x, 0, away.y};
  });
  return force;
}

}  // namespace Battle::Navigation
