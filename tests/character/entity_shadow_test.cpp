/*
 * Moves an owner object, runs engine frames and checks what its shadow shows afterwards. Both
 * tests go through a lambda that places the owner before it calls Frame. Show switches to the look
 * of another stage type, so later checks depend on the calls before them.
 */
#include "character/entity_shadow.hpp"

#include <algorithm>
#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/render.hpp"

TEST(EntityShadow, StaysOnTheGroundAndShrinksUnderAJump) {
  Engine engine;
  SceneObject& owner = *SceneObject::New("Owner");
  owner.Add<MeshRenderer>()->mesh = Mesh::Capsule(0.5f, 2);
  EntityShadow& shadow = *EntityShadow::Make(owner, owner);
  float above = 0.01f;  // the ground
  // Reads above by reference, so raising it to 0.02 later changes the height that following calls
  // expect. The tilt shows that the shadow doesn't turn with its owner.
  const auto width = [&](Vec3 place) {
    owner.Position(place);
    owner.Rotation(Quat::Euler({40, 0, 0}));
    engine.Frame(0.02f);
    const Vec3 here = shadow.object->Position();
    EXPECT_NEAR(here.x, place.x, 0.001f);
    EXPECT_NEAR(here.y, above, 0.001f);
    EXPECT_NEAR((shadow.object->Rotation() * Up).y, 1, 0.001f);
    return shadow.object->localScale.x;
  };
  EXPECT_NEAR(width({3, 0, 1}), 1, 0.01f);
  // The widths fit 1 - height / 2, here 1 - 0.375 = 0.625, with 0.25 as the floor.
  EXPECT_NEAR(width({3, 0.75f, 1}), 0.625f, 0.01f);
  EXPECT_NEAR(width({3, 9, 1}), 0.25f, 0.01f);

  shadow.Show(EntityShadow::On(Definition::MapStageType::SubSpace));
  above = 0.02f;
  const float ring = width({});
  EXPECT_GT(width({}), ring);
  shadow.Show(EntityShadow::On(Definition::MapStageType::RedWaterSurface));
  width({});
  EXPECT_TRUE(shadow.object->Get<MeshRenderer>()->mesh.vertices.empty());
}

TEST(EntityShadow, LeavesFootprintsOnRedWater) {
  Engine engine;
  SceneObject& world = *SceneObject::New("World");
  SceneObject& owner = *SceneObject::New("Owner", &world);
  EntityShadow& shadow = *EntityShadow::Make(owner, owner);
  shadow.footprintSize = 1.5f;
  shadow.Show(EntityShadow::On(Definition::MapStageType::RedWaterSurface));
  // Marks are counted beside the owner, under world, and inactive ones are left out. The extra
  // 0.01 in the lengths keeps float rounding from changing the number of frames: 1.01 gives 21,
  // 0.01 gives one.
  const auto count = [&](float seconds, Vec3 step, float height = 0) {
    for (float time = 0; time < seconds; time += 0.05f) {
      Vec3 place = owner.Position() + step;
      place.y = height;
      owner.Position(place);
      engine.Frame(0.05f);
    }
    return std::ranges::count_if(world.Children(),
                                 [](auto& mark) { return mark->name == "Footprint" && mark->IsActiveSelf(); });
  };
  EXPECT_EQ(count(1.01f, {}), 0) << "who stands leaves none";
  EXPECT_NEAR(count(1.01f, {0.2f, 0, 0}), 4, 1);
  const Vec3 place = world.Find("Footprint")->Position();
  EXPECT_LT(place.x, owner.Position().x - 2) << "they stay behind";
  EXPECT_EQ(count(2, {0.2f, 0, 0}, 1), 0) << "they fade, and the air takes none";
  EXPECT_EQ(count(0.01f, {}), 1) << "a landing leaves one at once";
  owner.SetActive(false);
  EXPECT_EQ(count(0.5f, {}), 1) << "it stays when its owner is gone";
  EXPECT_EQ(count(1.5f, {}), 0);
}
