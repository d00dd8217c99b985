#pragma once
#include <optional>
#include <vector>

#include "engine/math.hpp"

// Motions of the 2D UI. Their times are frames of 1/60 second.
namespace CMotion {
// What motions make of an object: they move and turn it, and are factors of its size and of its colour's alpha. What
// none of them touches is missing.
struct MotionValue {
  std::optional<Vec3> position, rotation, scale;  // rotation in degrees
  std::optional<float> alpha;
};

// What a motion does to one property: values at certain frames and an even change between them. The first value also
// holds before its frame, the last one after it.
struct Pattern {
  enum class Channel {
    Position,
    Orbit,  // a position on a circle: radius, 0 and angle
    Rotation,
    Scale,
    Alpha,  // in x
  };
  struct Key {
    float frame;
    Vec3 value;
  };

  Channel channel;
  std::vector<Key> keys;
  float length = keys.back().frame;
  float delay = 0;
  bool isEndless = false;
  bool isSwing = false;  // a sine around the first value that reaches the second

  void Blend(MotionValue& value, float frame) const;  // frames since the motion began

 private:
  Vec3 At(float frame) const;
};

// Patterns that run side by side.
using Motion = std::vector<Pattern>;
}  // namespace CMotion
