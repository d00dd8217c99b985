#include "scenes/title/character_create/color_and_height.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "framework/scene/scene.hpp"

TEST(ColorFieldTest, AFingerChoosesAColourAlsoWhereTheFieldIsLarger) {
  using Place = ColorPicker::ColorIndexer;
  Engine engine;
  auto* scene = SceneObject::New("Scene")->Add<Scene>();
  Scene::uiManager = nullptr;  // so that fingers have their places in the world
  auto* field = SceneObject::New("Field")->Add<ColorCursorController>();
  const auto drag = [&](float x, float y) {
    field->position = {x, y, 0};
    field->OnTrg(true);
    field->OnHold(true);
    field->OnHold(false);  // it has slid off
    field->OnRelease(false);
    return field->GetColorIndexer();
  };
  const auto cursor = [&] { return field->CursorTrans->object->localPosition; };
  EXPECT_EQ(drag(1000, 60), (Place{60000, 12500, 10000}));
  EXPECT_EQ(scene->messages.size(), 1u);
  field->ScaleUp();  // the right half of the upper one
  EXPECT_EQ(cursor(), (Vec3{158, 0, 0}));
  EXPECT_EQ(drag(-158, -120), (Place{30000, 25000, 10000}));
  field->ScaleDown();
  EXPECT_EQ(cursor(), Vec3());
}
