/*
 * Moves a ball step by step under gravity: each step is swept as a straight line against the other
 * bodies, and a contact cuts it short.
 */
#include "engine/rigid_body.hpp"

#include "engine/clock.hpp"

namespace {
constexpr Vec3 Gravity{0, -9.81f, 0};
}

void RigidBody::Push(Vec3 impulse) { velocity_ = velocity_.value_or(Vec3()) + impulse / mass; }
void RigidBody::Stop() { velocity_.reset(); }
void RigidBody::OnFixedStep() { Step(Clock::FixedStep); }

void RigidBody::Step(float seconds) {
  if (!velocity_) return;
  // Half the step's gravity gives its mean velocity: from zero over 0.1 s, the y of way is -9.81 *
  // 0.05 * 0.1 = -0.049.
  const Vec3 from = object->Position(), way = (*velocity_ + Gravity * (seconds / 2)) * seconds;
  *velocity_ += Gravity * seconds;
  float distance = Magnitude(way);
  Body* met = nullptr;
  Each([&](Body& other) {
    const auto contact = &other == this ? std::nullopt : other.Meet(from, radius, way, distance);
    if (!contact) return;
    met = &other;
    distance = contact->distance;
  });
  object->Position(from + Normalize(way) * distance);
  // Comes last, so that the callback finds the ball at the contact.
  if (met && onCollision) onCollision(*met);
}

Body::Core RigidBody::Measure() const { return {object->Position(), object->Position(), radius}; }
