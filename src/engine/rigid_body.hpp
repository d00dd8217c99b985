#pragma once
#include <functional>
#include <optional>

#include "engine/physics.hpp"

// A ball that rests until it is pushed. Then it flies and falls, through everything: whom it meets, onCollision hears.
class RigidBody : public Body {
 public:
  float mass = 1;
  std::function<void(Body& other)> onCollision;

  void Push(Vec3 impulse);
  void Stop();
  void Step(float seconds);  // also for looking ahead
  void OnFixedStep() override;

 private:
  Core Measure() const override;

  std::optional<Vec3> velocity_;  // none at rest
};
