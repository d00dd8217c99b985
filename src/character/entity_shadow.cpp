/*
 * Draws the mark of a character on the ground: a dark blob, spreading ripples or a trail of
 * footprints, as the ground asks for. Make sizes it by the model and Show prepares the meshes.
 * OnFrame moves the ripple on, and OnLateFrame puts the shadow beneath its owner or, where there
 * is none, leaves the work to Tread, which lays footprints from a small set used in turn.
 */
#include "character/entity_shadow.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "battle/game_system.hpp"
#include "engine/render.hpp"

namespace {
// Fades evenly, to half after 0.75 seconds, then switches itself off until LeaveFootprint uses it
// again. Its age stands still while the world is paused.
struct Footprint : Component {
  float age = 0;

  void OnFrame() override {
    constexpr float lasts = 1.5f;
    if (!GameSystem::IsWorldPaused()) age += GameSystem::GetGameDeltaSecond();
    Get<MeshRenderer>()->material.color.a = std::max(1 - age / lasts, 0.0f);
    if (age >= lasts) object->SetActive(false);
  }
};
}  // namespace

EntityShadow::ShadowType EntityShadow::On(Definition::MapStageType ground) {
  using enum Definition::MapStageType;
  return ground == SubSpace ? ShadowType::Ripple : ground == RedWaterSurface ? ShadowType::NoShadow : ShadowType::Blob;
}

EntityShadow* EntityShadow::Make(SceneObject& owner, const SceneObject& model, float scale) {
  Bounds bounds;
  for (const MeshRenderer* renderer : model.GetAllBelow<MeshRenderer>(true))
    bounds.Include(renderer->mesh.LocalBounds());
  auto* shadow = SceneObject::New("Shadow", &owner)->Add<EntityShadow>();
  // The extents are halves, so the larger of the two is doubled: 0.3 by 0.4 at scale 1 makes a
  // width of 0.8.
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
  for (auto& mark : footprints_) {
    if (mark) mark->SetActive(false);
    if (mark || type != ShadowType::NoShadow) continue;
    // Placed beside the owner and not below it, so that prints stay behind when it walks on. They
    // would not go with the shadow either, hence the destructor. Once made they are kept and just
    // hidden.
    mark = SceneObject::New("Footprint", object->Parent()->Parent());
    mark->layer = object->layer;
    mark->Add<MeshRenderer>()->mesh = Mesh::Ring(0.35f, 0.5f, faint, light);
    mark->Add<Footprint>();
    mark->SetActive(false);
  }
}
EntityShadow::~EntityShadow() {
  for (auto& mark : footprints_)
    if (mark) mark->Destroy();
}

void EntityShadow::OnFrame() {
  constexpr float PerSecond = 0.4f;
  // Wraps at 1, so a ripple takes 2.5 seconds.
  if (!GameSystem::IsWorldPaused()) ripple_ = std::fmod(ripple_ + GameSystem::GetGameDeltaSecond() * PerSecond, 1.0f);
}

// After a landing at once, otherwise now and then.
void EntityShadow::Tread() {
  constexpr float Pause = 0.25f, Apart = 0.15f, Moving = 0.01f, InAir = 0.1f;
  const float passed = GameSystem::IsWorldPaused() ? 0 : GameSystem::GetGameDeltaSecond();
  const Vec3 owner = object->Parent()->Position(), place{owner.x, 0, owner.z};
  object->localScale = {1, 1, 1};
  // The exchange hands back the old state and stores the new one, so this is true in the one frame
  // in which the owner comes down.
  const bool hasLanded = std::exchange(isInAir_, owner.y > InAir) && !isInAir_;
  if (!isInAir_) {
    sinceFootprint_ += passed;
    const bool isWalking = Distance(std::exchange(before_, place), place) >= Moving;
    if (hasLanded ||
        (isWalking && sinceFootprint_ >= Pause && Distance(lastFootprint_, place) >= Apart * footprintSize))
      LeaveFootprint(place);
  }
}

void EntityShadow::LeaveFootprint(Vec3 place) {
  constexpr float Above = 0.01f;
  // The counter runs round the array, so the oldest print is the next to be moved.
  SceneObject* mark = footprints_[nextFootprint_++ % footprints_.size()];
  lastFootprint_ = place;
  sinceFootprint_ = 0;
  if (!mark) return;
  mark->Position({place.x, Above, place.z});
  mark->localScale = Vec3{1, 1, 1} * footprintSize;
  mark->Get<Footprint>()->age = 0;
  mark->SetActive(true);
}

// It stays on the ground, shrinks and fades while its owner rises, and is gone by half at 1.5 times its width.
void EntityShadow::OnLateFrame() {
  constexpr float Above = 0.01f;  // the ground, with which it would flicker
  if (type_ == ShadowType::NoShadow) return Tread();
  const Vec3 owner = object->Parent()->Position();
  object->Position({owner.x, type_ == ShadowType::Ripple ? rippleHeight : Above, owner.z});
  object->Rotation({});
  // For a width of 0.8 the shadow is smallest from a height of 1.2. At 0.6 near is 0.5, which
  // makes the size 0.5 and the alpha 0.75.
  const float near = width_ > 0 ? 1 - std::clamp(owner.y / (width_ * 1.5f), 0.0f, 1.0f) : 0;
  const bool isRipple = type_ == ShadowType::Ripple;
  // A ripple grows from half the width to one and a half and has faded out by then, so its jump
  // back to the start is not seen.
  const float size = width_ * (isRipple ? 0.5f + ripple_ : 0.25f + 0.75f * near);
  object->localScale = Vec3{1, 1, 1} * size;
  object->Get<MeshRenderer>()->material.color.a = isRipple ? 1 - ripple_ : 0.5f + 0.5f * near;
}
