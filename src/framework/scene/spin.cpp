/*
 * Gives everything below the object a random scale once, compounding with depth, then turns the
 * object about Up at a speed that doesn't depend on the frame rate.
 */
#include "framework/scene/spin.hpp"

#include "engine/clock.hpp"
#include "engine/random.hpp"

namespace {
void ScaleBelow(const SceneObject& object) {
  for (auto& child : object.Children()) {
    float scale = 0.1f * static_cast<float>(Random::Range(1, 4));
    child->localScale = {scale, scale, scale};
    ScaleBelow(*child);
  }
}
}  // namespace

void Spin::OnFirstFrame() { ScaleBelow(*object); }

void Spin::OnFrame() { object->localRotation = Quat::AngleAxis(120 * Clock::Delta(), Up) * object->localRotation; }
