/*
 * Plays the prepared motions of the game on a scene object and compares its position, scale, turn
 * and alpha after a given number of frames. A Possession gets its list of ghosts first; its calls
 * then choose one by its index in that list. Time comes from the engine's frames together with a
 * global frame time, both set to a sixtieth of a second, so that expected values can be given in
 * whole frames.
 */
#include "ui/motion/possession.hpp"

#include <gmock/gmock.h>

#include "definitions/timer.hpp"
#include "engine/engine.hpp"
#include "ui/sprite.hpp"

using namespace CMotion;

namespace {
// Stands for code that waits for a motion: isDone turns true only once CoPlay() has come back.
struct Waiter : Component {
  bool isDone = false;
  Task CoWait(Possession* player, int index) {
    co_await player->CoPlay(index);
    isDone = true;
  }
};

// The frame time is global, so it is set for each test and put back to 0 afterwards, or it would
// leak into other tests.
struct PossessionTest : testing::Test {
  PossessionTest() { Typedefine::timerFix::deltaTime = 1 / 60.0f; }
  ~PossessionTest() override { Typedefine::timerFix::deltaTime = 0; }

  // The sprite and the ghosts are in place before the object becomes active, so the player finds
  // them when it starts. By default index 0 opens a window and index 1 closes it.
  Possession* New(std::vector<Possession::RegistGhost> ghosts = {{GhostID::WindowOpen}, {GhostID::WindowClose}}) {
    SceneObject* object = SceneObject::New("object");
    object->SetActive(false);
    object->Add<Sprite>();
    auto* player = object->Add<Possession>();
    Ghosts(std::move(ghosts))(*player);
    object->SetActive(true);
    return player;
  }
  void Frames(int count) {
    while (count-- > 0) engine.Frame(1 / 60.0f);
  }

  Engine engine;
};

MATCHER_P(Near, expected, "") { return Distance(arg, expected) < 0.01f; }
}  // namespace

TEST_F(PossessionTest, AWindowOpensAndCloses) {
  Possession* window = New();
  auto* waiter = SceneObject::New("waiter")->Add<Waiter>();
  window->object->localScale = {5, 5, 5};  // the size that counts is that from before
  waiter->Run(waiter->CoWait(window, 0));
  // No frame has passed yet: starting the wait already puts the window at the start of its motion.
  EXPECT_EQ(window->object->localScale, (Vec3{0, 0, 1}));
  // The motion takes nine frames, so the waiter must still hang after the eighth.
  Frames(8);
  EXPECT_FALSE(waiter->isDone);
  Frames(1);
  EXPECT_TRUE(waiter->isDone);
  EXPECT_EQ(window->object->localScale, (Vec3{1, 1, 1}));
  window->SelectPlay(1);
  Frames(4);
  window->SelectPlay(0);  // in the middle of the other
  // Applies the chosen motion without a frame. Opening begins at 0 again and doesn't go on from
  // the size the closing had reached.
  window->Flush();
  EXPECT_EQ(window->object->localScale, (Vec3{0, 0, 1}));
  // There are only the indices 0 and 1; one outside the list never counts as finished.
  EXPECT_FALSE(window->CheckFinished(2));
}

TEST_F(PossessionTest, NobodyWaitsInVain) {
  // Two ways to lose the window after 3 of its 9 frames. In both the waiting coroutine has to go
  // on, or its caller would hang for good.
  for (auto end : std::vector<void (*)(SceneObject&)>{
           [](SceneObject& window) { window.Destroy(); },
           [](SceneObject& window) { window.SetActive(false); },
       }) {
    Possession* window = New();
    auto* waiter = SceneObject::New("waiter")->Add<Waiter>();
    waiter->Run(waiter->CoWait(window, 0));
    Frames(3);
    end(*window->object);
    Frames(2);
    EXPECT_TRUE(waiter->isDone);
  }
  auto* waiter = SceneObject::New("waiter")->Add<Waiter>();
  // Index 7 doesn't exist, so the wait is over at once, without a single frame.
  waiter->Run(waiter->CoWait(New(), 7));
  EXPECT_TRUE(waiter->isDone);
}

TEST_F(PossessionTest, MotionsAddUpAndLeaveTheRestAlone) {
  Possession* player = New({{GhostID::Rotate}, {GhostID::RotateR, 1}, {GhostID::LobbyBGFade}});
  SceneObject& object = *player->object;
  // Both motions run side by side, as Play() adds one without ending the other.
  player->Play(0);
  player->Play(2);
  // Set while the motions run. Neither the turn nor the fade may write to position or scale, so
  // both values have to survive.
  object.localPosition = {7, 8, 9};
  object.localScale = {3, 3, 3};
  // A quarter of a turn in 15 frames, while the fade is halfway.
  Frames(15);
  EXPECT_THAT(object.localRotation.ToEuler(), Near(Vec3{0, 0, 90}));
  EXPECT_FLOAT_EQ(object.Get<Sprite>()->color.a, 0.5f);
  EXPECT_EQ(object.localPosition, (Vec3{7, 8, 9}));
  EXPECT_EQ(object.localScale, (Vec3{3, 3, 3}));
  player->Play(1);
  Frames(30);
  EXPECT_THAT(object.localRotation.ToEuler(), Near(Vec3{0, 0, 180}));  // 270 and half of one turn back
  // Both turns are still going on, yet they don't keep the player from being finished; only
  // Pause() stops them.
  EXPECT_TRUE(player->CheckFinished());
  player->Pause();
  Frames(5);
  EXPECT_THAT(object.localRotation.ToEuler(), Near(Vec3{0, 0, 180}));
}

TEST_F(PossessionTest, AMotionThatHasEndedStaysAtItsEndAndAfterAResetAtItsStart) {
  Possession* player = New({{GhostID::WindowSlideIn}});
  SceneObject& object = *player->object;
  player->Play();
  Frames(10);
  EXPECT_EQ(object.localPosition.x, 1000);
  // A motion that is over no longer writes to the object, so a position set from outside stays.
  object.localPosition.x = 5;
  Frames(1);
  EXPECT_EQ(object.localPosition.x, 5);
  player->Reset();
  // After Reset() the motion is back at its start and doesn't run by itself.
  Frames(2);
  EXPECT_EQ(object.localPosition.x, 0);
}

TEST_F(PossessionTest, KnowsTheMotionsOfTheGame) {
  struct {
    Possession::RegistGhost ghost;
    int frame;
    // The defaults are those of an untouched object, so a row names only what its motion changes.
    // The turn is in degrees around z.
    Vec3 position, scale{1, 1, 1};
    float alpha = 1, turn = 0;
  } cases[] = {
      {{GhostID::Rotate, 3}, 60, {}, {1, 1, 1}, 1, 90},
      {{GhostID::RotateR, 9}, 75, {}, {1, 1, 1}, 1, 270},
      {{GhostID::Layout, GhostLayout::HeaderOut}, 0, {}},
      {{GhostID::Layout, GhostLayout::HeaderOut}, 12, {0, 74, 0}},
      {{GhostID::LobbyTop, GhostLobbyTop::TitleIn}, 6, {-405, 0, 0}},
      {{GhostID::LobbyTop, 8}, 0, {}},
      {{GhostID::LobbyGuide, 5}, 0, {0, 16, 0}, {1, 0, 1}},
      {{GhostID::LobbyGuide, GhostLobbyGuide::GuideOut}, 12, {0, 16, 0}, {1, 0, 1}},
      {{GhostID::Blink}, 37, {}, {1, 1, 1}, 1},
      {{GhostID::RarityStar, 1}, 108, {}, {1, 1, 1}, 0},
      {{GhostID::QuestClear, GhostQuestClear::Ring3In}, 0, {}, {0.2f, 0.2f, 1}, 0.4f},
      {{GhostID::QuestClear, GhostQuestClear::Triangle3hIn}, 45, {}, {1, 1, 1}, 0.5f},
      {{GhostID::QuestClear, GhostQuestClear::Triangle5In}, 200, {}, {1, 1, 1}, 1},
      {{GhostID::QuestStart, GhostQuestClear::Triangle5In}, 120, {}, {1, 1, 1}, 0.5f},
      {{GhostID::QuestStart, GhostQuestClear::LightLineIn}, 110, {-12, -18, -10}, {1, 1, 1}, 0.5f},
      {{GhostID::TitleLogo, GhostTitleLogo::TitleLogoOut}, 15, {}, {1, 1, 1}, 0.5f},
      {{GhostID::TitleLogo, GhostTitleLogo::TitleLogoOut}, 60, {}, {1, 1, 1}, 0},
      {{GhostID::TitleLogo, GhostTitleLogo::Photon1 + 1}, 0, {-79, 136.832f, 0}},
      {{GhostID::TitleLogo, GhostTitleLogo::Photon1}, 130, {-152.616f, -40.893f, 0}},  // at 195 degrees, going back
      {{GhostID::ThumbnailAppear, GhostThumbnailAppear::DummyBase}, 9, {10000, 0, 0}},
      {{GhostID::ThumbnailAppear, GhostThumbnailAppear::Effect56In0}, 15, {-50, 0, 0}, {1, 1, 1}, 0.375f, 270},
      {{GhostID::IncidentBossWarning, GhostIncidentBossWarning::UpFirstIn}, 180, {960, 0, 0}},
      {{GhostID::IncidentBossWarning, GhostIncidentBossWarning::UpFirstIn}, 361 + 180, {-960, 0, 0}},
      {{GhostID::GridDoorOpen, GhostGridDoorOpen::LeftDoor}, 99, {-30, 0, 0}, {1, 1, 1}, 0},
      {{GhostID::BattleItemDrop, GhostBattleItemDrop::b_0023}, 70, {340, 0, 0}, {0.5f, 1, 1}, 0.6f},
  };
  for (auto& [ghost, frame, position, scale, alpha, turn] : cases) {
    Possession* player = New({ghost});
    player->SelectPlay(0);
    // Puts the object at the start of the motion, which lets rows with frame 0 be checked without
    // any frame.
    player->Flush();
    Frames(frame);
    SceneObject& object = *player->object;
    SCOPED_TRACE(testing::Message() << "ghost " << static_cast<int>(ghost.ghostID) << ", index " << ghost.motionIndex);
    EXPECT_THAT(object.localPosition, Near(position));
    EXPECT_THAT(object.localScale, Near(scale));
    EXPECT_THAT(object.localRotation.ToEuler(), Near(Vec3{0, 0, turn}));
    EXPECT_NEAR(object.Get<Sprite>()->color.a, alpha, 0.01f);
    object.DestroyNow();
  }
}

TEST_F(PossessionTest, AMotionLastsAsLongAsItsLongestPart) {
  struct {
    Possession::RegistGhost ghost;
    // Zero means that CheckFinished() is true right after Play(), as for Blink.
    int frames;
  } cases[] = {
      {{GhostID::QuestClear, GhostQuestClear::CenterIn}, 40},
      {{GhostID::QuestClear, GhostQuestClear::Ring3In}, 60},
      {{GhostID::QuestStart, GhostQuestClear::Triangle1In}, 130},
      {{GhostID::BossEncount, GhostBossEncount::b_0053_txt_e2}, 120},
      {{GhostID::BossEncount, GhostBossEncount::b_0053_txt_b2}, 90},
      {{GhostID::TouchEffect, GhostTouchEffect::CircleOut}, 30},
      {{GhostID::TitleLogo, GhostTitleLogo::TitleLogoIn}, 120},
      {{GhostID::Blink}, 0},
      {{GhostID::BattleItemDrop, GhostBattleItemDrop::b_0026}, 0},
      {{GhostID::DropSymbol, 2}, 0},
  };
  for (auto& [ghost, frames] : cases) {
    Possession* player = New({ghost});
    player->Play();
    int frame = 0;
    // The limit keeps a motion that never finishes from hanging the test; the count of 999 then
    // fails the comparison.
    for (; !player->CheckFinished() && frame < 999; ++frame) Frames(1);
    EXPECT_EQ(frame, frames) << static_cast<int>(ghost.ghostID) << " " << ghost.motionIndex;
  }
}
