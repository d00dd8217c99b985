/*
 * Checks where scenery grows, that the same map and seed give the same picture, and that the drawn
 * ground hides by depth. The first test reads the mesh corners straight from Grow; the others draw
 * with DrawFar from an eye that looks down from a height of 5.
 */
#include "drawing/scenery.hpp"

#include <cmath>
#include <gtest/gtest.h>

#include "support/game_engine.hpp"

namespace {
constexpr int Maps[]{210, 310, 320, 410, 420, 510, 610};

// Above the ground, half as high as it is wide.
Eye LookDown() {
  // The last two rows of the matrix give a near plane at 0.3, where (0.3 - 0.6) / 0.3 is -1, and
  // no far one.
  return {{0, 0, 40, 20},
          {0, 5, 0},
          Quat::Euler({90, 0, 0}),
          {{{0.5f, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, -1, -0.6f}, {0, 0, -1, 0}}}};
}
}  // namespace

TEST(SceneryTest, NothingStandsInTheWayOfTheFightOrOfTheWalk) {
  for (const int map : Maps)
    for (const bool isRoad : {false, true}) {
      const Things things = Grow(Landscape::LookOf(map), static_cast<unsigned>(map), isRoad);
      EXPECT_GT(things.shadows.size(), 20u) << map;
      for (auto& group : things.groups)
        for (const Vec3 corner : group.mesh.vertices) {
          // Low corners don't count. A road needs a free strip of 4 to each side of x = 0, a
          // battlefield a free circle of radius 22.
          if (corner.y < 0.5f) continue;
          if (isRoad)
            EXPECT_GT(std::abs(corner.x), 4) << map;
          else
            EXPECT_GT(std::hypot(corner.x, corner.z), 22) << map;
        }
    }
}

TEST(SceneryTest, AMapLooksTheSameAtEveryVisit) {
  const auto draw = [](int map) {
    Canvas canvas(40, 20);
    Scenery(Landscape::LookOf(map), static_cast<unsigned>(map), false).DrawFar(canvas, LookDown(), Air::Daylight({}));
    return canvas.Picture().pixels;
  };
  EXPECT_EQ(draw(310), draw(310));
  EXPECT_NE(draw(310), draw(610));
}

TEST(SceneryTest, TheGroundHidesWhatIsBelowItOnly) {
  Canvas canvas(40, 20);
  const Eye eye = LookDown();
  const Air air = Air::Daylight({});
  Scenery(Landscape::LookOf(310), 1, false).DrawFar(canvas, eye, air);
  SolidPainter painter(canvas, eye, air);
  Material blue;
  blue.color = {0, 0, 1};
  const auto middle = [&] { return canvas.Picture().pixels[10 * 40 + 20]; };
  const auto at = [](float height) { return Mat4::Place({0, height, 0}, Quat::Euler({90, 0, 0}), {4, 4, 4}); };
  // The lower one comes first, as the higher one would leave the pixel blue.
  painter.Draw(Mesh::Quad(), blue, at(-0.2f));
  EXPECT_NE(middle(), Color32::From(blue.color));
  painter.Draw(Mesh::Quad(), blue, at(0.01f));  // a shadow
  EXPECT_EQ(middle(), Color32::From(blue.color));
}
