/*
 * Tests the helpers that place a design on screens of other shapes and draw controls anew in each
 * update. The first test checks the arithmetic alone. The second runs a small scene whose fields
 * keep what the controls return.
 */
#include "framework/scene/imgui_utility.hpp"

#include <gtest/gtest.h>

#include "engine/application.hpp"
#include "engine/scenes.hpp"
#include "support/game_engine.hpp"
#include "terminal/driver.hpp"

using namespace IMGUIUtility;

namespace {
struct Preview : EnemyPreview {
  int enemy = 0;
  bool isAngry = false;
  std::string name = "Drifter";

  void CallUpdate() override {
    // Written before the button is asked, so a raised number shows here from the next update on,
    // while the box below already sees it.
    Label({10, 10, 200, 40}, Anchor::Up, "Enemy " + std::to_string(enemy) + " " + name);
    if (Button({10, 60, 100, 50}, Anchor::Up, "Next")) ++enemy;
    isAngry = Toggle({10, 120, 100, 50}, Anchor::Center, isAngry, "Angry");
    name = TextField({10, 500, 100, 50}, Anchor::Down, name);
    if (enemy > 0) Box({400, 100, 200, 200}, Anchor::Center, "the last one");
  }
};
}  // namespace

TEST(IMGUIUtility, PlacesADesignOnTheScreen) {
  Engine engine;
  Screen::Size(1920, 1280);
  // The design is 960 by 640, so this screen doubles each length.
  EXPECT_EQ(AGRect({10, 20, 100, 50}, Anchor::Up), (Rect{20, 40, 200, 100}));
  EXPECT_EQ(FontSize(), 26);
  Screen::Size(1280, 1280);
  const Rect center = AGRect({30, 20, 100, 50}, Anchor::Center);
  // The scale is now 1280 / 960 = 1.333 and the design 853.33 high. Of the 426.67 left over,
  // Center puts half above: 213.33.
  EXPECT_NEAR(center.y - AGRect({30, 20, 100, 50}, Anchor::Up).y, 213.33f, 0.01f);
  EXPECT_NEAR(S2A({center.x, center.y}).x, 30, 0.001f);
  EXPECT_NEAR(S2A({center.x, center.y}).y, 20, 0.001f);
}

TEST(IMGUIUtility, DrawsAndAsksInEveryFrame) {
  GameEngine engine;
  Scenes::Register(Shape<Preview>("EnemyPreview"));
  Scenes::Load("EnemyPreview");
  Driver driver;
  driver.Expect("Enemy 0 Drifter");
  driver.Press("Next");
  driver.Expect("Enemy 1 Drifter");
  driver.Expect("the last one");
  driver.Press("[ ] Angry");
  driver.Expect("[x] Angry");
  driver.Type("TextField3", "Brute");
  driver.Expect("Enemy 1 Brute");
}
