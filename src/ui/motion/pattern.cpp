/*
 * Finds a pattern's value at a frame and blends it with what other patterns have made of the
 * object so far. Positions and rotations add up, scales and alphas multiply, each starting from a
 * neutral value if it is still missing.
 */
#include "ui/motion/pattern.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace CMotion {
Vec3 Pattern::At(float frame) const {
  frame = std::max(frame - delay, 0.0f);
  frame = isEndless ? std::fmod(frame, length) : std::min(frame, length);
  if (isSwing) return Lerp(keys[0].value, keys[1].value, std::sin(2 * std::numbers::pi_v<float> * frame / length));
  auto next = std::find_if(keys.begin(), keys.end(), [&](auto& key) { return key.frame >= frame; });
  if (next == keys.end()) return keys.back().value;
  // Nothing comes before the first key, so its value is taken as it is.
  if (next == keys.begin()) return next->value;
  auto before = std::prev(next);
  return Lerp(before->value, next->value, (frame - before->frame) / (next->frame - before->frame));
}

void Pattern::Blend(MotionValue& value, float frame) const {
  Vec3 now = At(frame);
  switch (channel) {
    // Turns the radius along x by the angle in z, and the result then adds up like any other
    // position.
    case Channel::Orbit: now = Quat::AngleAxis(now.z, Forward) * Vec3{now.x, 0, 0}; [[fallthrough]];
    case Channel::Position: value.position = value.position.value_or(Vec3()) + now; break;
    case Channel::Rotation: value.rotation = value.rotation.value_or(Vec3()) + now; break;
    case Channel::Scale: {
      Vec3 scale = value.scale.value_or(Vec3{1, 1, 1});
      value.scale = {scale.x * now.x, scale.y * now.y, scale.z * now.z};
      break;
    }
    case Channel::Alpha: value.alpha = value.alpha.value_or(1) * now.x; break;
  }
}
}  // namespace CMotion
