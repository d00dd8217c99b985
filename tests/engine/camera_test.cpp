/*
 * Converts points between screen and world for both kinds of camera and checks the order of
 * Camera::All. The screen is 960 by 640, a ratio of 1.5, and the expected numbers follow from it.
 */
#include "engine/camera.hpp"

#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"

namespace {
struct CameraTest : testing::Test {
  CameraTest() { Screen::Size(960, 640); }
  Engine engine;
  Camera* camera = SceneObject::New("camera")->Add<Camera>();
};

void ExpectPlace(Vec3 actual, Vec3 expected) {
  EXPECT_NEAR(actual.x, expected.x, 0.001f);
  EXPECT_NEAR(actual.y, expected.y, 0.001f);
  EXPECT_NEAR(actual.z, expected.z, 0.001f);
}
}  // namespace

TEST_F(CameraTest, AnOrthographicCameraSeesTwoUnitsFromTopToBottom) {
  camera->isOrthographic = true;
  // The scale must not count: the top right corner is still at 1.5 and 1.
  camera->object->localScale = {0.003f, 0.003f, 0.003f};  // as the root of a 2D layout
  ExpectPlace(camera->ScreenToWorld({960, 640, 0}), {1.5f, 1, 0});
  ExpectPlace(camera->WorldToScreen({-1.5f, 0, 7}), {0, 320, 7});
  // The right half is 480 by 640, a ratio of 0.75, so its left edge at pixel 480 lies at -0.75.
  camera->viewport = {0.5f, 0, 0.5f, 1};
  ExpectPlace(camera->ScreenToWorld({480, 0, 0}), {-0.75f, -1, 0});
}

TEST_F(CameraTest, APerspectiveCameraTurnedRightLooksAlongX) {
  camera->object->localPosition = {1, 2, 3};
  camera->object->localRotation = Quat::Euler({0, 90, 0});
  // The point is 10 ahead along x, so it falls on the centre of the screen with a depth of 10.
  ExpectPlace(camera->WorldToScreen({11, 2, 3}), {480, 320, 10});
  Vec3 corner = camera->ScreenToWorld({960, 640, 10});
  EXPECT_LT(corner.z, 3);  // right of the view is -z
  ExpectPlace(camera->WorldToScreen(corner), {960, 640, 10});
  // The matrices say the same as the two conversions.
  Vec3 clip = (camera->Projection() * camera->WorldToCamera()).Point(corner);
  EXPECT_NEAR(clip.x, 1, 0.001f);
  EXPECT_NEAR(clip.y, 1, 0.001f);
}

TEST_F(CameraTest, RunningCamerasAreListedByDepth) {
  auto* second = SceneObject::New("second")->Add<Camera>();
  EXPECT_THAT(Camera::All(), testing::ElementsAre(camera, second));
  second->Enabled(false);
  // The depth changes while the camera is off, and switching it on sorts it in anew.
  second->depth = -1;
  second->Enabled(true);
  EXPECT_THAT(Camera::All(), testing::ElementsAre(second, camera));
  camera->object->DestroyNow();
  EXPECT_THAT(Camera::All(), testing::ElementsAre(second));
}
