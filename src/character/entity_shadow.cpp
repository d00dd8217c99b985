#include "character/entity_shadow.hpp"

#include <algorithm>
#include <cmath>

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
  shadow->width_ = 2 * std::max(bounds.extents.x, bounds.extents.z) * scale;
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
}

void EntityShadow::OnFrame() {
  constexpr float PerSecond = 0.4f;
  if (!GameSystem::IsWorldPaused()) ripple_ = std::fmod(ripple_ + GameSystem::GetGameDeltaSecond() * PerSecond, 1.0f);
}

// It stays on the ground, shrinks and fades while its owner rises, and is gone by half at 1.5 times its width.
void EntityShadow::OnLateFrame() {
  constexpr float Above = 0.01f;  // the ground, with which it would flicker
  const Vec3 owner = object->Parent()->Position();
  object->Position({owner.x, Above, owner.z});
  object->Rotation({});
  const float near = width_ > 0 ? 1 - std::clamp(owner.y / (width_ * 1.5f), 0.0f, 1.0f) : 0;
  const bool isRipple = type_ == ShadowType::Ripple;
  const float size = width_ * (isRipple ? 0.5f + ripple_ : 0.25f + 0.75f * near);
  object->localScale = Vec3{1, 1, 1} * size;
  object->Get<MeshRenderer>()->material.color.a = isRipple ? 1 - ripple_ : 0.5f + 0.5f * near;
}
