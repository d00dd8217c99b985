/*
 * Checks the small helpers on which the UI leans: fading between clips of a ClipPlayer, finding a
 * renderer by its material's name, and measuring angles of vectors and rotations. The clip test
 * steps the engine by hand, as fades move on with the frames.
 */
#include "ui/helper.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "ui/math_func.hpp"

TEST(Helper, FadesToAClipWhichHoldsItsEnd) {
  Engine engine;
  auto* player = SceneObject::New("Model")->Add<ClipPlayer>();
  player->Add("idle");
  player->Add("wave");
  // A clip that was not added gives null, and IsAnimationPlaying takes null as not playing, so the
  // two calls can be chained.
  EXPECT_EQ(Helper::InterpolateAnimation(*player, "dance", 5, WrapMode::Loop), nullptr);
  EXPECT_FALSE(Helper::IsAnimationPlaying(nullptr));
  ClipState* idle = Helper::InterpolateAnimation(*player, "idle", 0, WrapMode::Loop);
  ClipState* wave = Helper::InterpolateAnimation(*player, "wave", 25, WrapMode::Once);
  engine.Frame(0.4f);
  EXPECT_TRUE(idle->isEnabled) << "half a second";
  EXPECT_TRUE(Helper::IsAnimationPlaying(wave));
  // Now 1.2 seconds have passed: the fade is over and idle is switched off, while wave has ended
  // but stays enabled to hold its pose.
  for (int i = 0; i < 2; ++i) engine.Frame(0.4f);
  EXPECT_FALSE(idle->isEnabled);
  EXPECT_TRUE(wave->isEnabled) << "at its last pose";
  EXPECT_FALSE(Helper::IsAnimationPlaying(wave));
}

TEST(Helper, FindsARenderersCopyOfAMaterial) {
  Engine engine;
  auto *skin = SceneObject::New("Skin")->Add<MeshRenderer>(), *body = SceneObject::New("Body")->Add<MeshRenderer>();
  body->material.name = "Body (Instance)";
  EXPECT_EQ(Helper::SearchMaterial({skin, body}, "Body"), body);
  // The suffix " (Instance)" is ignored, yet the rest must match in full, so comparing beginnings
  // is not enough.
  EXPECT_EQ(Helper::SearchMaterial({skin, body}, "Bod"), nullptr);
}

TEST(MathFunc, MeasuresDirections) {
  EXPECT_FLOAT_EQ(MathFunc::AngleDeg(Vec2{1, 0}, Vec2{0, 3}), 90);
  // A vector without length has no direction; the answer is 0 and not NaN.
  EXPECT_EQ(MathFunc::Angle(Vec3{1, 0, 0}, Vec3{}), 0);
  EXPECT_FLOAT_EQ(MathFunc::AngleY(Right) * RadiansToDegrees, 90);
  const Quat turn = Quat::Euler({20, 130, 0});
  // Compares by the angle between the rotations, since a quaternion and its negative are the same
  // turn.
  EXPECT_LT(Angle(MathFunc::QuaternionFromMatrix(Mat4::Place({1, 2, 3}, turn, {1, 1, 1})), turn), 0.1f);
}
