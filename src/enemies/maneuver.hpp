#pragma once
#include <algorithm>

#include "battle/ground.hpp"
#include "definitions/accelerator_lerp.hpp"

// How enemies move in special attacks, where StartDash isn't enough. Each is begun once and then says how far a frame
// leads. Heights and ways on the ground are apart, so that both can be combined:
//   leap.Begin(object->Position(), there, 1.4f), rise.Begin(0, 8, 0.267f, VerticalMotion::Deaccelerate);
//   MoveBy(leap.Update(DeltaSecond) + rise.Update(DeltaSecond));
namespace Maneuver {

class HorizontalMotion {
 public:
  void Begin(Vec3 from, Vec3 to, float seconds) {
    way_ = Ground::Flat(to - from);
    seconds_ = left_ = seconds;
  }
  Vec3 Update(float seconds) {
    const float step = std::min(seconds, left_);
    left_ -= step;
    return seconds_ > 0 ? way_ * (step / seconds_) : Vec3();
  }
  bool IsEnd() const { return left_ <= 0; }

 private:
  Vec3 way_;
  float seconds_ = 0, left_ = 0;
};

class VerticalMotion {
 public:
  enum Type { Constant, Accelerate, Deaccelerate };
  void Begin(float from, float to, float seconds, Type type = Constant) {
    from_ = height_ = from;
    to_ = to;
    seconds_ = seconds;
    age_ = 0;
    type_ = type;
  }
  Vec3 Update(float seconds) {
    age_ += seconds;
    const double part = IsEnd() ? 1 : age_ / seconds_;
    using namespace Typedefine::AcceleratorLerp;
    const auto ease = type_ == Accelerate ? AccelerateLerp : DeaccelerateLerp;
    const float before = height_;
    height_ = static_cast<float>(type_ == Constant ? Calc::Transit(part, from_, to_) : ease(from_, to_, part, 1));
    return Up * (height_ - before);
  }
  bool IsEnd() const { return age_ >= seconds_; }

 private:
  float from_ = 0, to_ = 0, seconds_ = 0, age_ = 0, height_ = 0;
  Type type_ = Constant;
};

// A push that gets faster or, below 0, slower and goes back.
class Dropkick {
 public:
  void Begin(Vec3 way, float velocity, float acceleration) {
    way_ = way;
    velocity_ = velocity;
    acceleration_ = acceleration;
    age_ = 0;
  }
  Vec3 Update(float seconds) {
    const float before = Calc::AccelerationDistanceT(velocity_, acceleration_, age_);
    age_ += seconds;
    return way_ * (Calc::AccelerationDistanceT(velocity_, acceleration_, age_) - before);
  }

 private:
  Vec3 way_;
  float velocity_ = 0, acceleration_ = 0, age_ = 0;
};

// Once around in a circle. It begins at that angle, from the right of the way ahead to the left.
class Circular {
 public:
  void Begin(Vec3 ahead, float seconds, float radius, float beginDegree, bool isClockwise) {
    ahead_ = ahead;
    seconds_ = seconds;
    radius_ = radius;
    degree_ = beginDegree;
    age_ = 0;
    turn_ = isClockwise ? -360.0f : 360.0f;
  }
  Vec3 Update(float seconds) {
    const Vec3 before = At(age_);
    age_ += seconds;
    return At(age_) - before;
  }

 private:
  Vec3 At(float age) const {
    const float degree = degree_ + turn_ * Calc::RatioLimit(age, seconds_);
    return Ground::Turned(ahead_, 90 - degree) * radius_;
  }
  Vec3 ahead_;
  float seconds_ = 1, radius_ = 1, degree_ = 0, turn_ = -360, age_ = 0;
};

}  // namespace Maneuver
