/*
 * Moves the character creation camera between the whole figure and the head, and checks that the
 * way back ends exactly where it began.
 */
#include "scenes/title/character_create/character_create_camera.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"

TEST(CharacterCreateCameraTest, GoesToTheHeadAndBack) {
  Engine engine;
  auto* camera = SceneObject::New("Camera")->Add<CharacterCreateCamera>();
  // Taken before height and foot offset are set, so that the comparisons below show that neither
  // shifts the far view.
  const Vec3 far = camera->object->localPosition;
  EXPECT_EQ(far, (Vec3{0, 1.05f, 4}));
  camera->UpdateHeight(0);
  camera->UpdateFootOffset(0.1f);
  engine.Frame(0.1f);
  EXPECT_EQ(camera->object->localPosition, far) << "the whole figure is seen whatever its height";
  camera->ToNear();
  // Two frames of 0.1 seconds have to be enough for the whole move.
  for (int i = 0; i < 2; ++i) engine.Frame(0.1f);
  const Vec3 near = camera->object->localPosition;
  EXPECT_NEAR(near.y, 1.62f, 0.07f);  // from a little beside the height of the eyes
  EXPECT_NEAR(near.z, 0.75f, 0.01f);
  camera->ToFar();
  for (int i = 0; i < 2; ++i) engine.Frame(0.1f);
  EXPECT_EQ(camera->object->localPosition, far);
}
