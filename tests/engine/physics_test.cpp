/*
 * Puts an upright pillar with rounded ends and a scaled ball into a scene, then asks which bodies
 * a sphere touches and where a flying sphere first meets the pillar. Touched walks through the
 * bodies and joins the names of those that are hit.
 */
#include "engine/physics.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/scenes.hpp"

namespace {
struct PhysicsTest : testing::Test {
  PhysicsTest() {
    auto* pillar = SceneObject::New("Pillar")->Add<CharacterController>();
    pillar->object->localPosition = {0, 0, 5};
    pillar->center = {0, 1, 0};
    pillar->radius = 0.5f;
    pillar->height = 2;
    auto* ball = SceneObject::New("Ball")->Add<SphereCollider>();
    ball->object->localPosition = {4, 0, 0};
    ball->object->localScale = {2, 2, 2};
    engine.Frame(0.02f);
  }
  Engine engine;
};

std::string Touched(Vec3 center, float radius) {
  std::string names;
  Body::Each([&](Body& body) {
    if (body.Touches(center, radius)) names += body.object->name;
  });
  return names;
}
}  // namespace

TEST_F(PhysicsTest, FindsWhatASphereTouches) {
  EXPECT_EQ(Touched({0, 1.5f, 4}, 0.5f), "Pillar");
  // The upper end is rounded about (0, 1.5, 5), which is 1.03 away, more than 0.5 + 0.3.
  EXPECT_EQ(Touched({0, 2.4f, 4.5f}, 0.3f), "") << "above the pillar's rounded end";
  EXPECT_EQ(Touched({2, 0, 0}, 1), "Ball") << "a sphere grows with its object";
  Scenes::FindComponent<SphereCollider>()->Enabled(false);
  EXPECT_EQ(Touched({2, 0, 0}, 1), "");
}

TEST_F(PhysicsTest, MeetsTheBodyOnTheWay) {
  auto* pillar = Scenes::FindComponent<CharacterController>();
  // A met of -1 stands for no contact. Head-on, the centres start 5 apart and the two radii take
  // 1, which leaves 4. From above it is 10 - 2 - 0.5 = 7.5. A sphere that already touches meets
  // nothing.
  struct {
    const char* text;
    Vec3 from, way;
    float distance, met;
  } cases[]{
      {"head-on", {0, 1, 0}, Forward, 10, 4},
      {"exactly as far as it flies", {0, 1, 0}, Forward, 4, 4},
      {"too short", {0, 1, 0}, Forward, 3.99f, -1},
      {"past it", {1.1f, 1, 0}, Forward, 10, -1},
      {"away from it", {0, 1, 0}, -Forward, 10, -1},
      {"from above", {0, 10, 5}, -Up, 20, 7.5f},
      {"touching from the start", {0, 1, 4.2f}, Forward, 10, -1},
  };
  for (auto& [text, from, way, distance, met] : cases) {
    auto contact = pillar->Meet(from, 0.5f, way, distance);
    EXPECT_NEAR(contact ? contact->distance : -1, met, 1e-4f) << text;
  }
  // The point lies on the pillar's surface, at 5 - 0.5, and not at the sphere's centre.
  EXPECT_NEAR(pillar->Meet({0, 1, 0}, 0.5f, Forward, 10)->point.z, 4.5f, 1e-4f);
}
