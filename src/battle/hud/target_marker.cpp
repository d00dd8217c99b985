#include "battle/hud/target_marker.hpp"

#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "engine/clock.hpp"

namespace {
constexpr Color Neutral{0.25f, 1, 0.9f, 0.6f}, Attacking{1, 1, 1, 0.85f}, Invincible{0.7f, 0.7f, 0.7f, 0.6f};

// The way to the target belongs to it.
bool IsAttack(ActorPartial::ActID action) {
  using enum ActorPartial::ActID;
  return (action >= Attack1 && action <= ChipSpecialAction) || action == Move || action == SpecialAction ||
         action == MotionKeepTechnic;
}

// A ring with gaps, in the plane of the screen.
Mesh Dashes(float inner, float outer) {
  Mesh ring = Mesh::Ring(inner, outer, {}, {});
  for (Vec3& vertex : ring.vertices) vertex = {vertex.x, vertex.z, 0};
  std::vector<int> kept;
  const std::size_t dash = ring.triangles.size() / 8;
  for (std::size_t i = 0; i < ring.triangles.size(); ++i)
    if (i / dash % 2 == 0) kept.push_back(ring.triangles[i]);
  ring.triangles = std::move(kept);
  return ring;
}
}  // namespace

void TargetMarker::OnBuilt() {
  inner_->mesh = Dashes(26, 30);
  outer_->mesh = Mesh::Ring(36, 39, {}, {});
  for (Vec3& vertex : outer_->mesh.vertices) vertex = {vertex.x, vertex.z, 0};
}

void TargetMarker::OnLateFrame() {
  using BattleUtility::eSpecialState;
  const EnemyActBase* enemy = Hud::Target();
  const auto place =
      enemy && !enemy->IsDeadHP() ? Hud::OnScreen(enemy->GetTargetCursorTransform()->Position()) : std::nullopt;
  EntityPlayer* player = Global::playerManager->playerCharacter;
  const bool isBlind =
      player && player->ActBattle.statusAilment.m_AttributeStatus.GetSpecialState() == eSpecialState::eBlind;
  const bool isShown = place && !isBlind && !isAsking;
  inner_->Enabled(isShown);
  outer_->Enabled(isShown);
  if (!isShown) return;
  const bool isAttacking = IsAttack(player->ActBattle.GetActID());
  inner_->object->localPosition = outer_->object->localPosition = *place;
  inner_->material.color = outer_->material.color = enemy->m_bDisableDamage ? Invincible
                                                    : isAttacking           ? Attacking
                                                                            : Neutral;
  if (isAttacking)
    inner_->object->localRotation = inner_->object->localRotation * Quat::Euler({0, 0, 240 * Clock::Delta()});
}
