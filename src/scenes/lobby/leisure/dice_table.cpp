/*
 * Plays a throw of dice as a fixed movement that ends on a value known beforehand, so nothing is
 * left to chance or physics here. The table makes one object for each throw and keeps it in a list
 * until it is cleared, and each die works out its place and turn from its age in every frame. All
 * dice share one mesh, built in code at the first throw. The table has its own camera, which is on
 * only while it has an area of the screen to fill.
 */
#include "scenes/lobby/leisure/dice_table.hpp"

#include <algorithm>
#include <cmath>

#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/layers.hpp"

namespace {
constexpr int Faces = 6;
// How a die lies that shows one, two and so on.
constexpr Vec3 Turns[Faces]{{-90, 0, 0}, {180, 0, 0}, {0, 0, -90}, {0, 0, 90}, {0, 0, 0}, {90, 0, 0}};

// The corners must go round a convex outline, since the triangles fan out from the first: four
// corners give 0 1 2 and 0 2 3.
void AddFlat(Mesh& mesh, const std::vector<Vec3>& corners, Quat turn, Color color) {
  const int first = static_cast<int>(mesh.vertices.size());
  for (const Vec3& corner : corners) {
    mesh.vertices.push_back(turn * corner);
    mesh.colors.push_back(color);
  }
  for (int i = 1; i + 1 < static_cast<int>(corners.size()); ++i)
    for (const int corner : {0, i, i + 1}) mesh.triangles.push_back(first + corner);
}

Mesh MakeDie() {
  constexpr float half = 0.5f, radius = 0.1f, apart = 0.25f;
  constexpr int sides = 10;
  constexpr Vec2 pips[]{{0, 0}, {-1, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, 0}, {1, 0}};  // odd faces have the first
  constexpr Color ivory{0.97f, 0.95f, 0.88f}, black{0.1f, 0.1f, 0.12f}, red{0.85f, 0.15f, 0.15f};
  Mesh mesh;
  for (int value = 1; value <= Faces; ++value) {
    // Each face is made on top and then turned away by the inverse, so that turning the die by
    // Turns[value - 1] brings it up again.
    const Quat up = Quat::Euler(Turns[value - 1]).Inverse();
    AddFlat(mesh, {{-half, half, -half}, {-half, half, half}, {half, half, half}, {half, half, -half}}, up, ivory);
    for (int i = 0; i < value; ++i) {
      // Odd values start at the middle pip and even ones skip it: 3 takes pips 0 to 2, 2 takes
      // pips 1 and 2.
      const Vec2 pip = pips[i + 1 - value % 2] * apart;
      std::vector<Vec3> disc;
      for (int side = 0; side < sides; ++side) {
        // The angle runs backwards so that the disc goes round the same way as the corners of the
        // face.
        const float angle = -360 * DegreesToRadians * static_cast<float>(side) / sides;
        disc.push_back({pip.x + radius * std::cos(angle), half + 0.01f, pip.y + radius * std::sin(angle)});
      }
      AddFlat(mesh, disc, up, value == 1 ? red : black);
    }
  }
  return mesh;
}

constexpr float RollTime = 0.9f;
}  // namespace

void DiceObject::Throw(int value, Vec3 place) {
  static const Mesh die = MakeDie();
  body_->ShowSolid(die, {});
  // The value lies in the body's turn alone, and the object around it is free to roll.
  body_->object->localRotation = Quat::Euler(Turns[std::clamp(value, 1, Faces) - 1]);
  place_ = place;
  age_ = 0;
  OnFrame();
}

void DiceObject::Rest() {
  age_ = RollTime;
  OnFrame();
}

void DiceObject::OnFrame() {
  constexpr float way = 3, turns = 720;
  // Squaring slows the die towards the end: after half the time left is 0.5 and fall 0.25, so 0.75
  // units on each axis and 180 degrees remain.
  const float left = 1 - std::min(age_ / RollTime, 1.0f), fall = left * left;
  const float height = fall * std::abs(std::cos(left * 9)) * 1.5f;
  object->localPosition = place_ + Vec3{-fall * way, height, -fall * way};
  // With fall at 0 the angle is 0 too, so the object stands straight and the body shows its value.
  object->localRotation = Quat::AngleAxis(fall * turns, Normalize(Vec3{1, 0.6f, -1}));
  age_ += Clock::Delta();
}

void DiceTable::OnBuilt() {
  object->localPosition = {0, -100, 0};  // away from whatever else is in the world
  camera_->cullingMask = Layers::Solid();
  camera_->depth = 1;
  camera_->fieldOfView = 30;
  camera_->object->localPosition = {0, 5, -3.6f};
  camera_->object->localRotation = Quat::Look(Vec3{0, -5, 3.6f});
  Show({});
}

void DiceTable::Throw(int value, int index, int count) {
  constexpr float apart = 1.7f;
  DiceObject* die = die_.Instantiate(object);
  if (!die) return;
  // Centres the row: three dice stand at -1.7, 0 and 1.7.
  die->Throw(value, {apart * (static_cast<float>(index) - static_cast<float>(count - 1) / 2), 0, 0});
  dice_.push_back(die);
}

void DiceTable::Rest() {
  for (auto& die : dice_) die->Rest();
}

void DiceTable::Clear() {
  for (auto& die : dice_) die->object->Destroy();
  dice_.clear();
}

void DiceTable::Show(Rect area) {
  const auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  camera_->object->SetActive(area.width > 0 && area.height > 0);
  camera_->viewport = {area.x / width, area.y / height, area.width / width, area.height / height};
}
