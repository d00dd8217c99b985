/*
 * Runs fades frame by frame and reads the opacity of the covering sprite, then checks how the
 * covers follow the size of the screen. The callback counts the fades that came to their end.
 */
#include "framework/scene/fade_manager.hpp"

#include <gtest/gtest.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "ui/sprite.hpp"

TEST(FadeManagerTest, CoversAndUncoversTheScreen) {
  Engine engine;
  auto* fades = SceneObject::New("Fade")->Add<FadeManager>();
  int ended = 0;
  auto fade = [&](auto method, double seconds, double wait) {
    (fades->*method)(
        1, {0, 0, 0, 0.6f}, seconds, wait, [&] { ++ended; }, nullptr);
  };
  auto opacityAfter = [&](int frames) {
    while (frames-- > 0) engine.Frame(0.1f);
    return fades->object->GetAllBelow<Sprite>(true)[1]->color.a;
  };

  fade(&FadeManager::Fadeout, 0, 0.2);  // for the default time
  EXPECT_EQ(opacityAfter(1), 0);
  // After 0.3 seconds, 0.2 of them spent waiting, two thirds of 0.6 are reached.
  EXPECT_NEAR(opacityAfter(2), 0.4f, 0.01f);
  EXPECT_FALSE(fades->IsFadeEnded(1));
  EXPECT_FLOAT_EQ(opacityAfter(2), 0.6f);
  EXPECT_TRUE(fades->IsMaskActived(1));
  EXPECT_EQ(ended, 1);

  fade(&FadeManager::Fadein, 1, 0);
  EXPECT_NEAR(opacityAfter(5), 0.3f, 0.01f);
  fade(&FadeManager::Fadein, 0.1, 0);  // in its place, and without its end
  opacityAfter(2);
  EXPECT_FALSE(fades->IsMaskActived(1));
  // One end for the fade-out and one for the second fade-in; the fade-in that was replaced never
  // reports.
  EXPECT_EQ(ended, 2);
}

TEST(FadeManagerTest, FollowsTheSizeOfTheScreen) {
  Engine engine;
  Screen::Size(1920, 1080);
  auto* fades = SceneObject::New("Fade")->Add<FadeManager>();
  auto scale = [&](int order) { return fades->object->GetAllBelow<FadeObject>(true)[order]->object->localScale; };
  // The height is 640, so the width is 640 * 1920 / 1080.
  EXPECT_NEAR(scale(0).x, 1137.78f, 0.01f);
  EXPECT_FLOAT_EQ(scale(0).y, 640);
  fades->SetScale(1, {10, 20, 1});
  Screen::Size(960, 960);
  engine.Frame(0.1f);
  EXPECT_FLOAT_EQ(scale(0).y, 960);
  // A scale set by hand outlasts the change of the screen.
  EXPECT_FLOAT_EQ(scale(1).y, 20);
}
