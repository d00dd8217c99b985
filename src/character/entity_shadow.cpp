#include "character/entity_shadow.hpp"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>

#include "battle/game_system.hpp"
#include "engine/render.hpp"

EntityShadow::ShadowType EntityShadow::On(Definition::MapStageType ground) {
  using enum Definition::MapStageType;
  return ground == SubSpace ? ShadowType::Ripple : ground == RedWaterSurface ? ShadowType::NoShadow : ShadowType::Blob;
}

EntityShadow* EntityShadow::Make(SceneObject& owner, const SceneObject& model, float scale) {
  Bounds bounds;
  for (const MeshRenderer* renderer : model.GetAllBelow<MeshRenderer>(true))
    bounds.Include(renderer->mesh.LocalBounds());
  auto* shadow = SceneObject::New("Shadow", &owner)->Add<EntityShadow>();
  shadow->footprintSize = shadow->width_ = 2 * std::max(bounds.extents.x, bounds.extents.z) * scale;
  shadow->Show(ShadowType::Blob);
  return shadow;
}

void EntityShadow::Show(ShadowType type) {
  constexpr Color dark{0, 0, 0, 0.6f}, clear{0, 0, 0, 0}, light{0.8f, 0.9f, 1, 0.7f}, faint{0.8f, 0.9f, 1, 0};
  type_ = type;
  auto* renderer = object->GetOrAdd<MeshRenderer>();
  renderer->mesh = type == ShadowType::Blob     ? Mesh::Ring(0, 0.5f, dark, clear)
                   : type == ShadowType::Ripple ? Mesh::Ring(0.35f, 0.5f, faint, light)
                                                : Mesh();
  if (type != ShadowType::NoShadow && !footprints_[0].mark) return;
  for (std::size_t i = 0; i < footprints_.size(); ++i) {
    auto* mark = object->Demand<MeshRenderer>("Footprint" + std::to_string(i));
    if (!footprints_[i].mark) mark->mesh = Mesh::Ring(0.1f, 0.5f, light, faint);
    footprints_[i].mark = mark->object;
    mark->object->SetActive(false);
  }
}

void EntityShadow::OnFrame() {
  constexpr float PerSecond = 0.4f;
  if (!GameSystem::IsWorldPaused()) ripple_ = std::fmod(ripple_ + GameSystem::GetGameDeltaSecond() * PerSecond, 1.0f);
}

// After a landing at once, otherwise now and then.
void EntityShadow::Tread() {
  constexpr float Pause = 0.25f, Apart = 0.15f, Moving = 0.01f, InAir = 0.1f, Lasts = 1.5f;
  const float passed = GameSystem::IsWorldPaused() ? 0 : GameSystem::GetGameDeltaSecond();
  const Vec3 owner = object->Parent()->Position(), place{owner.x, 0, owner.z};
  object->localScale = {1, 1, 1};
  const bool hasLanded = std::exchange(isInAir_, owner.y > InAir) && !isInAir_;
  if (!isInAir_) {
    sinceFootprint_ += passed;
    const bool isWalking = Distance(std::exchange(before_, place), place) >= Moving;
    if (hasLanded ||
        (isWalking && sinceFootprint_ >= Pause && Distance(lastFootprint_, place) >= Apart * footprintSize))
      LeaveFootprint(place);
  }
  for (auto& [mark, where, age] : footprints_) {
    if (!mark || !mark->IsActiveSelf()) continue;
    mark->Position(where);
    mark->Rotation({});
    mark->Get<MeshRenderer>()->material.color.a = 1 - age / Lasts;
    age += passed;
    if (age >= Lasts) mark->SetActive(false);
  }
}

void EntityShadow::LeaveFootprint(Vec3 place) {
  constexpr float Above = 0.01f;
  auto& footprint = footprints_[nextFootprint_++ % footprints_.size()];
  lastFootprint_ = place;
  sinceFootprint_ = 0;
  if (!footprint.mark) return;
  footprint.place = {place.x, Above, place.z};
  footprint.age = 0;
  footprint.mark->localScale = Vec3{1, 1, 1} * footprintSize;
  footprint.mark->SetActive(true);
}

// It stays on the ground, shrinks and fades while its owner rises, and is gone by half at 1.5 times its width.
void EntityShadow::OnLateFrame() {
  constexpr float Above = 0.01f;  // the ground, with which it would flicker
  if (type_ == ShadowType::NoShadow) return Tread();
  const Vec3 owner = object->Parent()->Position();
  object->Position({owner.x, type_ == ShadowType::Ripple ? rippleHeight : Above, owner.z});
  object->Rotation({});
  const float near = width_ > 0 ? 1 - std::clamp(owner.y / (width_ * 1.5f), 0.0f, 1.0f) : 0;
  const bool isRipple = type_ == ShadowType::Ripple;
  const float size = width_ * (isRipple ? 0.5f + ripple_ : 0.25f + 0.75f * near);
  object->localScale = Vec3{1, 1, 1} * size;
  object->Get<MeshRenderer>()->material.color.a = isRipple ? 1 - ripple_ : 0.5f + 0.5f * near;
}
