#include "character/entity_shadow.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/render.hpp"

TEST(EntityShadow, StaysOnTheGroundAndShrinksUnderAJump) {
  Engine engine;
  SceneObject& owner = *SceneObject::New("Owner");
  owner.Add<MeshRenderer>()->mesh = Mesh::Capsule(0.5f, 2);
  EntityShadow& shadow = *EntityShadow::Make(owner, owner);
  const auto width = [&](Vec3 place) {
    owner.Position(place);
    owner.Rotation(Quat::Euler({40, 0, 0}));
    engine.Frame(0.02f);
    const Vec3 here = shadow.object->Position();
    EXPECT_NEAR(here.x, place.x, 0.001f);
    EXPECT_NEAR(here.y, 0.01f, 0.001f);
    EXPECT_NEAR((shadow.object->Rotation() * Up).y, 1, 0.001f);
    return shadow.object->localScale.x;
  };
  EXPECT_NEAR(width({3, 0, 1}), 1, 0.01f);
  EXPECT_NEAR(width({3, 0.75f, 1}), 0.625f, 0.01f);
  EXPECT_NEAR(width({3, 9, 1}), 0.25f, 0.01f);

  shadow.Show(EntityShadow::On(Definition::MapStageType::SubSpace));
  const float ring = width({});
  EXPECT_GT(width({}), ring);
  shadow.Show(EntityShadow::On(Definition::MapStageType::RedWaterSurface));
  width({});
  EXPECT_TRUE(shadow.object->Get<MeshRenderer>()->mesh.vertices.empty());
}
