/*
 * Runs the lobby's guide text and its player model on a bare Engine, without a scene. The guide is
 * driven by frames and judged by the x position of its text, the model by touch calls and its yaw.
 */
#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "state/global_player.hpp"
#include "ui/ui_header.hpp"
#include "ui/ui_lobby_player.hpp"

TEST(LobbyGuideTest, OnlyLongTextsPassBy) {
  Engine engine;
  auto* guide = SceneObject::New("Guide")->Add<LobbyGuide>();
  float& x = guide->GuideText->object->localPosition.x;
  int loops = 0;
  guide->LoopCallback([&] { ++loops; });
  auto wait = [&](float seconds) {
    for (float time = 0; time < seconds; time += 0.1f) engine.Frame(0.1f);
  };
  // The 40 letters just fit. The tags add 22 characters that must not count, or the text would
  // start to move.
  guide->SetGuideMessageDirect("<color=yellow>" + std::string(40, 'x') + "</color>");
  wait(12);
  EXPECT_EQ(x, -465);
  // One letter more than fits: it rests at -465 for over 9.5 seconds, runs out to the left, comes
  // back from the right at a positive x and counts one loop.
  guide->SetGuideMessageDirect(std::string(41, 'x'));
  wait(9.5f);
  EXPECT_EQ(x, -465);
  wait(0.9f);
  EXPECT_LT(x, -480);
  EXPECT_EQ(loops, 0);
  wait(1);
  EXPECT_GT(x, 0);
  EXPECT_EQ(loops, 1);
  wait(10);
  EXPECT_NEAR(x, -465, 16);  // rests again
  EXPECT_EQ(loops, 1);

  // The callback empties its own slot while it runs, so the guide has to keep the function alive
  // until the call returns. With the slot empty, the later loops in these 60 seconds add nothing,
  // and the count goes from 1 to just 2.
  guide->LoopCallback([&, seen = std::string("once")] {
    guide->LoopCallback(nullptr);
    EXPECT_EQ(seen, "once") << "it lives until it returns";
    ++loops;
  });
  guide->SetGuideMessageDirect(std::string(41, 'x'));
  wait(60);
  EXPECT_EQ(loops, 2);
}

TEST(LobbyPlayerTest, TurnsWithTheFinger) {
  Engine engine;
  SceneObject* player = SceneObject::New("Player");
  auto* area = SceneObject::New("Area")->Add<UILobbyPlayer>();
  auto yaw = [&] { return player->localRotation.ToEuler().y; };
  area->position.x = 100;
  area->OnHold(true);
  area->OnTrg(true);
  area->position.x = 70;
  // Moving from 100 to 70 turns the model by 30 degrees, one for each unit to the left.
  area->OnHold(true);
  EXPECT_NEAR(yaw(), 30, 0.01f);
  area->OnRelease(true);
  area->position.x = 10;
  area->OnHold(true);  // of another touch
  EXPECT_NEAR(yaw(), 30, 0.01f);
  area->Reset();
  EXPECT_NEAR(yaw(), 0, 0.01f);
}
