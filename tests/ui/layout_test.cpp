/*
 * Places a ScreenAnchor on screens of several shapes and compares its local position in layout
 * units. The layout is 960 by 640 and is scaled to fit, so a screen of another shape gains units
 * along one axis.
 */
#include <gtest/gtest.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "ui/screen_anchor.hpp"

TEST(ScreenAnchorTest, StaysAtItsPointOfTheScreen) {
  using enum ScreenAnchor::ANCHOR_POINT;
  Engine engine;
  auto* anchor = SceneObject::New("anchor")->Add<ScreenAnchor>();
  struct {
    int width, height;
    ScreenAnchor::ANCHOR_POINT point;
    bool isFixed;
    float x, y;
  } cases[] = {
      {960, 640, BOTTOM_RIGHT, false, 480, -320},
      {1280, 720, TOP_LEFT, false, -568.889f, 320},  // wider than the layout
      {800, 800, TOP_RIGHT, false, 480, 480},        // taller
      {800, 800, TOP_RIGHT, true, 480, 320},
      {2400, 1080, TOP_LEFT, false, -711.111f, 320},
      {2400, 1080, CENTER_LEFT, true, -640, 0},  // very wide
      {1000, 400, BOTTOM_LEFT, true, -640, -320},
  };
  for (auto& [width, height, point, isFixed, x, y] : cases) {
    anchor->anchorPoint = point;
    anchor->isFixedVertical = isFixed;
    Screen::Size(width, height);
    anchor->ForceUpdate();
    EXPECT_NEAR(anchor->object->localPosition.x, x, 0.01f) << width;
    EXPECT_NEAR(anchor->object->localPosition.y, y, 0.01f) << width;
  }
  // Moved away by hand, it stays there while the screen keeps its size; the next change of size
  // puts it back.
  anchor->object->localPosition = {};
  engine.Frame(0.1f);
  EXPECT_EQ(anchor->object->localPosition, Vec3());
  Screen::Size(960, 640);
  engine.Frame(0.1f);
  EXPECT_EQ(anchor->object->localPosition, (Vec3{-480, -320, 0}));
}
