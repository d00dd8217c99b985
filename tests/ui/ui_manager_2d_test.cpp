/*
 * Feeds fingers into the input and checks which events the 2D manager hands to its controls, in
 * which order, and whether they count as inside. Pads write each event into a shared trace, with
 * "outside" behind it when the finger missed them. Each control hears of a touch, even one far
 * away from it, so a trace names the missed pads too. Tap plays a whole touch in place; tests of
 * longer gestures move the fingers frame by frame.
 */
#include "ui/ui_manager_2d.hpp"

#include <gmock/gmock.h>

#include "base/log.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "ui/collision_2d.hpp"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
std::vector<std::string> trace;

struct Pad : UIClick2D {
  bool isMulti = false, isBroken = false;
  void Say(const std::string& event, bool bHit) {
    trace.push_back(object->name + " " + event + (bHit ? "" : " outside"));
    // Thrown after the event is noted, so the trace still shows how far a broken pad came.
    if (isBroken) throw std::runtime_error("broken pad");
  }
  bool IsSingle() const override { return !isMulti; }
  void OnTrg(bool bHit) override {
    UIClick2D::OnTrg(bHit);
    Say("down", bHit);
  }
  void OnRelease(bool bHit) override {
    // The base class goes first and makes the click out of the release, which is why "click"
    // stands before "up" in the traces.
    UIClick2D::OnRelease(bHit);
    Say("up", bHit);
  }
  void OnClick() override { Say("click", true); }
  void OnIdle() override { Say("idle", true); }
  void OnMulti(const std::vector<InputInfo>& infos, bool isAllHit) override {
    Say(std::to_string(infos.size()) + " fingers", isAllHit);
  }
};

// The screen is 960 x 640 pixels and shows as many units, with the origin in its middle.
struct UIManagerTest : testing::Test {
  UIManagerTest() {
    trace.clear();
    LogErrorsTo([this](std::string_view text) { errors.emplace_back(text); });
    Scene::uiManager = manager;
    Screen::Size(960, 640);
    camera->isOrthographic = true;
    // Half the height of the view: 640 units on 640 pixels make one unit a pixel, so Pixel just
    // moves the origin to the middle.
    camera->orthographicSize = 320;
  }
  // The sink writes into a member of this fixture, so it has to go before the fixture does.
  ~UIManagerTest() override { LogErrorsTo(nullptr); }

  Pad* NewPad(const std::string& name, Vec3 place, Vec3 size) {
    SceneObject* object = SceneObject::New(name, world);
    object->localPosition = place;
    object->localScale = size;
    return object->Add<Pad>();
  }
  static Vec2 Pixel(float x, float y) { return {480 + x, 320 + y}; }
  void Frame() { engine.Frame(1 / 60.0f); }
  std::vector<std::string> Take() { return std::exchange(trace, {}); }

  // What a tap at the place makes of the controls, without the idle event.
  std::vector<std::string> Tap(float x, float y, SceneObject* aim = nullptr) {
    Take();
    InputFeed::FingerDown(0, Pixel(x, y), aim);
    Frame();
    InputFeed::FingerUp(0);
    Frame();
    auto seen = Take();
    // The frame after the release brings the idle event, which is thrown away here so that it does
    // not show up in the next tap.
    Frame();
    Take();
    return seen;
  }

  std::vector<std::string> errors;
  Engine engine;
  SceneObject* world = SceneObject::New("World2D");
  UIManager2D* manager = world->Add<UIManager2D>();
  Camera* camera = world->Add<Camera>();
};
}  // namespace

TEST_F(UIManagerTest, AClickNeverLeavesTheControl) {
  NewPad("a", {}, {100, 100, 1});
  NewPad("b", {20, 0, 0}, {100, 100, 1});
  EXPECT_THAT(Tap(0, 0), ElementsAre("a down", "b down", "a click", "a up", "b click", "b up"));
  EXPECT_THAT(Tap(-45, 0), ElementsAre("a down", "b down outside", "a click", "a up", "b up outside"));

  InputFeed::FingerDown(0, Pixel(-45, 0));
  Frame();
  InputFeed::FingerMove(0, Pixel(-200, 0));
  Frame();
  InputFeed::FingerMove(0, Pixel(-45, 0));
  Frame();
  InputFeed::FingerUp(0);
  Frame();
  // Back on the pad the release counts as inside, but having left it once costs the click.
  EXPECT_THAT(Take(), ElementsAre("a down", "b down outside", "a up", "b up outside"));
  Frame();
  Frame();
  EXPECT_THAT(Take(), ElementsAre("a idle", "b idle"));
}

TEST_F(UIManagerTest, ShapesFollowTheirObjects) {
  using Mode = UICollision::Mode;
  // The pad covers x from -80 to 120 and y from 0 to 80. The halved rectangle has its middle at 20
  // + 2 * 10 = 40 and reaches 50 to each side, up to 90 with its edge included. The circle has a
  // radius of 50 around (20, 40) and leaves its edge at 70 out; (60, 80) is about 57 away.
  struct {
    UICollision shape;
    float x, y;
    bool isHit;
  } cases[] = {
      {{}, 120, 80, true},  // 100 x 40 units, moved and doubled by the parent: its upper right corner
      {{}, 121, 80, false},
      {{}, 120, 81, false},
      {{Mode::Rect, {10, 0}, {0.5f, 1}}, 90, 40, true},
      {{Mode::Rect, {10, 0}, {0.5f, 1}}, 91, 40, false},
      {{Mode::Circle, {}, {}, 0.5f}, 69, 40, true},
      {{Mode::Circle, {}, {}, 0.5f}, 70, 40, false},
      {{Mode::Circle, {}, {}, 0.5f}, 60, 80, false},
  };
  world = SceneObject::New("Window", world);
  world->localPosition = {20, 40, 0};
  world->localScale = {2, 2, 1};
  Pad* pad = NewPad("pad", {}, {100, 40, 1});
  for (auto& [shape, x, y, isHit] : cases) {
    pad->collisionArray[0]->collision = shape;
    EXPECT_EQ(Tap(x, y).front(), isHit ? "pad down" : "pad down outside") << x << " " << y;
  }
}

TEST_F(UIManagerTest, WhatBlocksAFingerBlocksAnAimedTouch) {
  Pad* pad = NewPad("pad", {}, {100, 100, 1});
  NewPad("under the finger", {}, {100, 100, 1});
  pad->attribute = {UIAttribute::Tag::Lobby_Tutorial};
  // A layer of its own, so that the masks below block this pad and leave the other one alone.
  pad->object->layer = Layers::Number("Content2D");
  LayerMask content = Layers::Mask({"Content2D"});
  struct {
    std::function<void(bool)> block;
    bool isAccepted = false;
  } cases[] = {
      {[&](bool on) { manager->enableLayer = on ? ~content : Layers::All; }},
      {[&](bool on) { manager->systemLock = on; }},
      {[&](bool on) {
         manager->systemLock = on;
         // The lock spares the layers named here, so this is the one case in which the pad still
         // takes touches.
         manager->systemLayer = on ? content : Layers::None;
       },
       true},
      {[&](bool on) { camera->cullingMask = on ? ~content : Layers::All; }},
      {[&](bool on) { camera->Enabled(!on); }},
      {[&](bool on) {
        on ? manager->LockTag(UIAttribute::Tag::Lobby_Tutorial) : manager->UnlockTag(UIAttribute::Tag::Lobby_Tutorial);
      }},
  };
  for (auto& [block, isAccepted] : cases) {
    block(true);
    EXPECT_EQ(pad->AcceptsTouch(), isAccepted) << &block - &cases[0].block;
    EXPECT_EQ(Tap(0, 0).front(), isAccepted ? "pad down" : "pad down outside");
    // Aimed at the pad though the finger is far from it: the aim replaces the test of the place,
    // but not the blocks.
    EXPECT_EQ(Tap(400, 0, pad->object).front(), isAccepted ? "pad down" : "pad down outside");
    block(false);
    EXPECT_TRUE(pad->AcceptsTouch());
    EXPECT_THAT(Tap(0, 0, pad->object), ElementsAre("pad down", "under the finger down outside", "pad click", "pad up",
                                                    "under the finger up outside"));
  }
}

TEST_F(UIManagerTest, ASingleControlFollowsOneFinger) {
  NewPad("a", {}, {100, 100, 1});
  NewPad("b", {200, 0, 0}, {100, 100, 1});
  InputFeed::FingerDown(0, Pixel(0, 0));
  Frame();
  InputFeed::FingerDown(1, Pixel(200, 0));
  Frame();
  EXPECT_THAT(Take(), ElementsAre("a down", "b down outside"));
  InputFeed::FingerUp(0);
  Frame();
  EXPECT_THAT(Take(), ElementsAre("a click", "a up", "b up outside"));
  Frame();
  // This finger was already down when the first one left, so the controls take it up as a touch
  // from outside. Its release lies on b and still makes no click.
  InputFeed::FingerUp(1);
  Frame();
  EXPECT_THAT(Take(), ElementsAre("a down outside", "b down outside", "a up outside", "b up"));
}

TEST_F(UIManagerTest, AControlForAllFingersSeesThemTogether) {
  NewPad("pad", {}, {100, 100, 1})->isMulti = true;
  InputFeed::FingerDown(0, Pixel(0, 0));
  Frame();
  InputFeed::FingerDown(1, Pixel(10, 0));
  Frame();
  InputFeed::FingerMove(1, Pixel(200, 0));
  Frame();
  InputFeed::FingerUp(0);
  Frame();
  // A lifted finger still counts in the frame of its lift, so "2 fingers" comes once more before
  // it becomes one. That one is not treated as a single touch, since another had come before it.
  Frame();  // the newest finger came as the second
  InputFeed::FingerUp(1);
  Frame();
  Frame();
  EXPECT_THAT(Take(), ElementsAre("pad down", "pad 2 fingers", "pad 2 fingers outside", "pad 2 fingers outside",
                                  "pad 1 fingers outside", "pad 1 fingers outside", "pad idle"));
}

TEST_F(UIManagerTest, TheRightButtonOfTheMouseCountsWhenItCameFirst) {
  NewPad("pad", {}, {100, 100, 1})->isMulti = true;
  // The second finger number stands for the right button. Coming first, it starts an ordinary
  // touch.
  InputFeed::FingerDown(1, Pixel(0, 0));
  Frame();
  InputFeed::FingerDown(0, Pixel(10, 0));
  Frame();
  EXPECT_THAT(Take(), ElementsAre("pad down", "pad 2 fingers"));
}

TEST_F(UIManagerTest, AFingerThatWasThereFirstDoesNotClick) {
  Pad* hidden = NewPad("hidden", {}, {100, 100, 1});
  EXPECT_THAT(Tap(0, 0), ElementsAre("hidden down", "hidden click", "hidden up"));
  hidden->object->SetActive(false);
  InputFeed::FingerDown(0, Pixel(0, 0));
  Frame();
  hidden->object->SetActive(true);
  // Neither the pad shown again nor the new one saw the finger come down. Both hear of it as
  // outside, and though it is lifted above them they do not click.
  NewPad("new", {}, {100, 100, 1});
  Frame();
  InputFeed::FingerUp(0);
  Frame();
  EXPECT_THAT(Take(), ElementsAre("hidden down outside", "new down outside", "hidden up", "new up"));
}

TEST_F(UIManagerTest, ACanceledFingerDoesNotClick) {
  NewPad("pad", {}, {100, 100, 1});
  InputFeed::FingerDown(0, Pixel(0, 0));
  Frame();
  // The place is still on the pad, but a canceled finger is released as outside.
  InputFeed::FingerCancel(0);
  Frame();
  EXPECT_THAT(Take(), ElementsAre("pad down", "pad up outside"));
  Frame();
  EXPECT_THAT(Take(), ElementsAre("pad idle"));
}

TEST_F(UIManagerTest, ABrokenControlLeavesTheOthersAlone) {
  NewPad("broken", {}, {100, 100, 1})->isBroken = true;
  NewPad("sound", {}, {100, 100, 1});
  // The broken pad has no "up", as the exception of its click leaves the release before that is
  // noted. The other pad gets all its events, and the log names the path of the broken one.
  EXPECT_THAT(Tap(0, 0), ElementsAre("broken down", "sound down", "broken click", "sound click", "sound up"));
  EXPECT_THAT(errors, Contains(HasSubstr("World2D/broken, component")));
}
