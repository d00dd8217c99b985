/*
 * Throws a ball with the slider's strength and previews its flight. OnFrame redraws the line when
 * the slider has moved, and reads the keys; ShowTrajectory uses the same Throw and TakeBack as a
 * real throw, so both start alike.
 */
#include "framework/scene/push.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "engine/clock.hpp"
#include "engine/input.hpp"

void Push::OnWake() {
  power->currentKnobPosition = 50;  // where it lies
  ball->mass = 10;
  ball->onCollision = [this](const Body& other) {
    if (!other.object->name.starts_with("Goal")) return;
    ball->Stop();
    // In a preview isThrown_ is still false, so the ball stops at the goal without being attached
    // to it.
    if (!isThrown_) return;
    const Vec3 place = ball->object->Position();
    ball->object->Parent(other.object);
    // The new parent would shift the ball; this restores its place in the world.
    ball->object->Position(place);
  };
}

void Push::OnFrame() {
  if (ChangeTo(shownPower_, power->currentKnobPosition)) ShowTrajectory();
  if (Input::IsPressed(Key::Shift)) {
    TakeBack();
  } else if (Input::TypedText().find(' ') != std::string::npos && Once(isThrown_)) {
    Throw();
    power->object->SetActive(false);
  }
}

void Push::Throw() {
  const auto strength = static_cast<float>(power->currentKnobPosition);
  ball->Push({0, strength, strength});
}

void Push::TakeBack() {
  isThrown_ = false;
  ball->Stop();
  ball->object->Parent(object);
  ball->object->localPosition = {};
  power->object->SetActive(true);
}

// The ball flies ahead of time and is back at once.
void Push::ShowTrajectory() {
  constexpr float thickness = 0.05f, seconds = 3;
  // A frame of 0.02 seconds gives steps of 0.2, about 15 pieces of line. The lower bound keeps the
  // loop from running forever when the delta is 0.
  const float step = 10 * std::max(Clock::Delta(), 0.001f);  // time may stand still
  Mesh line;
  Throw();
  for (float time = 0; time < seconds; time += step) {
    const Vec3 from = ball->object->localPosition;
    ball->Step(step);
    const Vec3 way = ball->object->localPosition - from;
    line.Add(Mesh::Round({thickness, thickness, Magnitude(way)}, 0), from + way / 2, Color(), Quat::Look(way));
  }
  TakeBack();
  trajectory->ShowSolid(std::move(line), Color());
}
