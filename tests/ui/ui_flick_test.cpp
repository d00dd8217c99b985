/*
 * Checks how touch areas turn the movement of fingers into taps, flicks and two-finger taps, and
 * how the touch effect follows a finger. The first test moves the area's position by hand and
 * calls its touch methods; the others feed fingers into the input and let frames pass. A scene
 * sorts the messages into directions, ways and stays for the tests to compare.
 */
#include "ui/ui_flick.hpp"

#include <gmock/gmock.h>

#include "definitions/system_measure.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "support/allocations.hpp"
#include "support/game_engine.hpp"
#include "ui/touch_effect.hpp"
#include "ui/ui_battle_flick.hpp"
#include "ui/ui_button.hpp"

using testing::ElementsAre;
using Direct = UIFlick::FlickDirectID;

namespace {
struct FlickScene : Scene {
  std::vector<Direct> reports;
  std::vector<float> ways;
  int stays = 0;
  // The names fit an object called "Area"; messages of any other object land among the directions.
  // A parameter of the wrong type shows up as -1 or Max, which no test expects.
  void CallMessage(const std::string& message, const Any& parameter) override {
    if (message == "Area_Hold")
      ways.push_back(parameter.ValueOr(-1.0f));
    else if (message == "Area_DelayTrg")
      ++stays;
    else
      reports.push_back(parameter.ValueOr(Direct::Max));
  }
};
}  // namespace

TEST(UIFlickTest, TellsTapsFromFlicks) {
  GameEngine engine;
  auto* scene = SceneObject::New("Scene")->Add<FlickScene>();
  auto* area = SceneObject::New("Area", scene->world2D)->Add<UIFlick>();
  // A way of 49 is still a tap and 50 is a flick. A flick may lean: (-87, 50) is about 30 degrees
  // off the axis and still goes left, but at 45 degrees (70, 70) is neither direction nor tap.
  // Ending outside turns Release into Cancel and keeps the direction, while a touch that began
  // outside gives no more than its release.
  struct {
    Vec3 way;
    bool beginsInside = true, endsInside = true;
    std::vector<Direct> reports;
  } cases[] = {
      {{49, 0, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Tap}},
      {{50, 0, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Right}},
      {{-87, 50, 0}, true, false, {Direct::Trg, Direct::Cancel, Direct::Left}},
      {{0, 99, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Front}},
      {{-20, -99, 0}, true, true, {Direct::Trg, Direct::Release, Direct::Back}},
      {{70, 70, 0}, true, true, {Direct::Trg, Direct::Release}},
      {{99, 0, 0}, false, true, {Direct::Release}},
  };
  for (auto& [way, beginsInside, endsInside, reports] : cases) {
    scene->reports.clear();
    area->position = {100, 100, 0};
    area->OnTrg(beginsInside);
    area->OnHold(beginsInside);
    area->position += way;
    area->OnHold(endsInside);
    area->OnRelease(endsInside);
    engine.Frame(0.1f);
    EXPECT_THAT(scene->reports, testing::ElementsAreArray(reports)) << way;
  }
  // Two holds for each row, before and after the move, each with the distance from the start.
  EXPECT_THAT(std::vector(scene->ways.begin(), scene->ways.begin() + 4), ElementsAre(0, 49, 0, 50));
}

TEST(UIBattleFlickTest, TellsOfAFingerThatStaysAndOfTapsWithTwo) {
  GameEngine engine;
  auto* scene = SceneObject::New("Scene")->Add<FlickScene>();
  auto* area = SceneObject::New("Area", scene->world2D)->Add<UIBattleFlick>();
  auto frames = [&](int count) {
    while (count-- > 0) engine.Frame(1 / 60.0f);
  };
  auto touch = [&](int finger) { InputFeed::FingerDown(finger, {}, area->object); };
  touch(0);
  frames(47);
  // 47 frames are 0.78 seconds and too short; a full second is enough, and the stay is told once.
  EXPECT_EQ(scene->stays, 0);
  frames(13);
  EXPECT_EQ(scene->stays, 1);
  EXPECT_EQ(scene->ways.size(), 120u);
  touch(1);  // the second finger makes it a tap with two
  frames(1);
  InputFeed::FingerUp(0);
  frames(2);
  EXPECT_THAT(scene->reports, ElementsAre(Direct::Trg));
  // The lift of the second finger decides: nothing came when the first one went, and further down
  // it is enough while the first still rests.
  InputFeed::FingerUp(1);
  frames(2);
  EXPECT_THAT(std::exchange(scene->reports, {}), ElementsAre(Direct::Trg, Direct::TwoTouch));

  UIButton* button = SceneObject::New("Button", scene->world2D)->Add<UIButton>();
  area->IgnoreUI = {button};
  touch(0);
  touch(1);
  frames(1);
  // Stands for a click that the same fingers have made on a listed button. The tap with two takes
  // it back, so the touch does not count twice.
  button->bClick = true;
  InputFeed::FingerUp(1);
  frames(1);
  EXPECT_FALSE(button->bClick);
  EXPECT_THAT(std::exchange(scene->reports, {}), ElementsAre(Direct::TwoTouch));
  InputFeed::FingerUp(0);
  frames(2);
  scene->reports.clear();

  // A third finger spoils the tap with two, and the touch ends as canceled.
  for (int finger : {0, 1, 2}) {
    touch(finger);
    frames(1);
  }
  for (int finger : {0, 1, 2}) {
    InputFeed::FingerUp(finger);
    frames(1);
  }
  frames(2);
  EXPECT_THAT(scene->reports, ElementsAre(Direct::Trg, Direct::Cancel));
}

TEST(UIBattleFlickTest, NeedsNoMemoryForAFingerThatStays) {
  GameEngine engine;
  auto* scene = SceneObject::New("Scene")->Add<FlickScene>();
  auto* area = SceneObject::New("FlickTargetRect", scene->world2D)->Add<UIBattleFlick>();
  InputFeed::FingerDown(0, {}, area->object);
  for (int i = 0; i < 100; ++i) engine.Frame(1 / 60.0f);
  // This area is not called "Area", so its hold messages go into the reports. Room is made before
  // the counting starts, or the growth of the vector would count as well. The 100 frames before
  // have already passed the report of the stay.
  scene->reports.reserve(1000);
  Allocations allocations;
  for (int i = 0; i < 100; ++i) engine.Frame(1 / 60.0f);
  EXPECT_EQ(allocations.Stop(), 0);
}

TEST(TouchEffectTest, FollowsTheFirstFingerAndEndsAfterIt) {
  GameEngine engine;
  Screen::Size(960, 640);
  SceneObject::New("Scene")->Add<FlickScene>();
  auto* effect = SceneObject::New("TouchEffect")->Add<TouchEffect>();
  auto frames = [&](int count) {
    while (count-- > 0) engine.Frame(1 / 60.0f);
  };
  InputFeed::FingerDown(0, {480, 640});
  frames(1);
  EXPECT_TRUE(effect->Offset->IsActive());
  // The finger is at the upper edge, pixel 640 of 640, which comes out as 1. The second finger at
  // the bottom must not move it.
  EXPECT_FLOAT_EQ(effect->Offset->Position().y, 1);
  InputFeed::FingerDown(1, {0, 0});
  frames(2);
  EXPECT_FLOAT_EQ(effect->Offset->Position().y, 1);
  // Taken before the lift and compared by difference, as the counter is shared. Two fingers add
  // one, for the first alone.
  int64_t touches = SystemMeasure::QuestOrder;
  InputFeed::FingerUp(0);
  InputFeed::FingerUp(1);
  frames(30);
  EXPECT_EQ(SystemMeasure::QuestOrder, touches + 1);
  EXPECT_GT(effect->light->color.a, 0);  // it has grown first
  frames(30);
  EXPECT_EQ(effect->light->color.a, 0);
  EXPECT_EQ(effect->circle->color.a, 0);
}
