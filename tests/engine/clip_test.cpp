/*
 * Plays animation clips by advancing an Engine frame by frame, and checks which events are heard,
 * where a track puts the object, and how states end or follow each other. A Receiver sits on the
 * same object as the player or animator and writes down each event as text. Clip content is
 * registered by name before states are added, then Play starts a state and engine.Frame moves its
 * time. Frame takes seconds, while event times and NormalizedTime count clip lengths.
 */
#include <gmock/gmock.h>

#include "base/log.hpp"
#include "engine/engine.hpp"
#include "engine/state_animator.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Receiver : Component, ClipEventReceiver {
  std::vector<std::string> heard;
  // Runs after the event is noted, so a test can throw, remove clips or destroy the object from
  // inside the call and still see what was heard.
  std::function<void()> onEvent;
  void OnClipEvent(const ClipEvent& event, const ClipState& state) override {
    heard.push_back(state.name + " " + event.operation + " " + std::to_string(event.number));
    if (onEvent) onEvent();
  }
  // Hands over the events and empties the list, so each check sees only what came since the one
  // before.
  std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

constexpr auto MoveX = [](SceneObject& object, float x) { object.localPosition.x = x; };

struct ClipTest : testing::Test {
  Engine engine;
  SceneObject* object = SceneObject::New("model");
  Receiver* receiver = object->Add<Receiver>();

  ClipTest() {
    // The star matches any name that begins with "walk". With a length of 2, the event at 0.5
    // falls at one second.
    Clips::Register("walk*", {.length = 2, .events = {{0, "Lift", 1}, {0.5f, "Step", 2}, {1, "End", 3}}});
    // An exact name wins over the pattern: walk_slide has length 1 and no events, though "walk*"
    // matches it too.
    Clips::Register("walk_slide", {.length = 1, .tracks = {{MoveX, 10, 20}}});
  }
};

// The base constructor has run before these members are initialised, so the clips are registered
// by the time the states are added.
struct ClipPlayerTest : ClipTest {
  ClipPlayer* player = object->Add<ClipPlayer>();
  ClipState* walk = player->Add("walk_1");
  ClipState* stand = player->Add("stand");
};

struct StateAnimatorTest : ClipTest {
  StateAnimator* animator = object->Add<StateAnimator>();
};
}  // namespace

TEST_F(ClipTest, ContentFollowsFromTheName) {
  EXPECT_EQ(Clips::Find("walk_slide").length, 1);
  EXPECT_EQ(Clips::Find("walk_slide_2").length, 2);
  // No registration matches "run", and it still gets a length of 1 and an empty list of events.
  EXPECT_EQ(Clips::Find("run").length, 1);
  EXPECT_THAT(Clips::Find("run").events, IsEmpty());
}

TEST_F(ClipPlayerTest, AnEventOnTheEdgeOfAFrameComesOnce) {
  player->Play("walk_1");
  // One second brings the time to exactly 0.5, where Step lies. An event on the far edge of a
  // frame is left to the next frame, otherwise it would come twice or not at all.
  engine.Frame(1);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 Lift 1"));
  engine.Frame(0.5f);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 Step 2"));
  // The time reaches 1 and the clip ends there, so End comes now, as no later frame of this clip
  // could bring it.
  engine.Frame(0.5f);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 End 3"));
  EXPECT_FALSE(walk->isEnabled);
  engine.Frame(1);
  EXPECT_THAT(receiver->Heard(), IsEmpty());
}

TEST_F(ClipPlayerTest, AClipThatHasEndedStartsAnew) {
  for (int times = 0; times < 2; ++times) {
    player->Play("walk_1");
    engine.Frame(1);
    EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 Lift 1"));
    // Two more seconds pass the end, which disables the state. The next Play must begin at 0 again
    // and bring Lift a second time.
    engine.Frame(2);
    receiver->Heard();
  }
}

TEST_F(ClipPlayerTest, AFrameMayTakeInTheEndOfALoopAndItsStart) {
  player->wrapMode = WrapMode::Loop;
  player->Play("walk_1")->NormalizedTime(0.75f);
  // Two seconds are one full length, so the time goes from 0.75 to 1.75. On the way lie End and
  // Lift, both at 1, and Step at 1.5.
  engine.Frame(2);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 End 3", "walk_1 Lift 1", "walk_1 Step 2"));
  EXPECT_FLOAT_EQ(walk->NormalizedTime(), 1.75f);
  engine.Frame(0.5f);
  engine.Frame(0.5f);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 End 3", "walk_1 Lift 1"));
}

TEST_F(ClipPlayerTest, AClipMayHoldItsEnd) {
  ClipState* slide = player->Add("walk_slide");
  slide->wrapMode = WrapMode::ClampForever;
  player->Play("walk_slide");
  engine.Frame(0.5f);
  EXPECT_FLOAT_EQ(object->localPosition.x, 15);
  // The time runs on to 2.5 while the track stays at its last value, 20. The state remains
  // enabled, unlike one that simply ends.
  engine.Frame(2);
  EXPECT_FLOAT_EQ(object->localPosition.x, 20);
  EXPECT_FLOAT_EQ(slide->NormalizedTime(), 2.5f);
  EXPECT_TRUE(slide->isEnabled);
  slide->speed = 0;
  engine.Frame(1);
  EXPECT_FLOAT_EQ(slide->NormalizedTime(), 2.5f);
}

TEST_F(ClipPlayerTest, AFadingClipStillCalls) {
  ClipState* blink = player->Add("walk_blink");
  // On a layer of its own, walk_blink is not stopped by the Play calls for the other layer.
  blink->layer = 1;
  player->Play("walk_blink");
  player->Play("walk_1");
  // Stand fades in over half a second. Walk stays enabled for that time and still sends its
  // events, then it is disabled at 0.5 seconds.
  player->Play("stand", 0.5f);
  engine.Frame(0.25f);
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk_1 Lift 1", "walk_blink Lift 1"));
  EXPECT_TRUE(walk->isEnabled);
  engine.Frame(0.25f);
  EXPECT_FALSE(walk->isEnabled);
  EXPECT_TRUE(stand->isEnabled && blink->isEnabled);
  // The player knows only the states added to it, so "run" gives null although Clips::Find has
  // content for it.
  EXPECT_EQ(player->Play("run"), nullptr);
}

TEST_F(ClipPlayerTest, ClipsCanBeSampledByHand) {
  player->Enabled(false);
  ClipState* slide = player->Add("walk_slide");
  player->Play("walk_slide");
  player->Play("stand");
  // Playing stand stopped the slide, so it is switched on again by hand. Sample then applies 10 +
  // 0.25 * 10 = 12.5 without a frame, even though the player is disabled.
  slide->isEnabled = true;
  slide->NormalizedTime(0.25f);
  player->Sample();
  EXPECT_FLOAT_EQ(object->localPosition.x, 12.5f);
}

TEST_F(ClipPlayerTest, ReceiversMayChangeEverything) {
  std::vector<std::string> errors;
  LogErrorsTo([&](std::string_view text) { errors.emplace_back(text); });
  auto* other = object->Add<Receiver>();
  // The exception goes to the log and the second receiver still hears the same event.
  receiver->onEvent = [&] { throw std::runtime_error("broken"); };
  // The state is removed during its first event, so Step and End must not follow, though a frame
  // of three seconds covers both.
  other->onEvent = [&] { player->Remove("walk_1"); };
  Handle<ClipState> state = player->Play("walk_1");
  engine.Frame(3);
  EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("broken")));
  EXPECT_THAT(other->heard, ElementsAre("walk_1 Lift 1"));
  EXPECT_FALSE(state);

  // Here the whole object goes, with its player and both receivers, while the player is still
  // sending events.
  other->onEvent = [&] { object->DestroyNow(); };
  player->Add("walk_2");
  player->Play("walk_2");
  engine.Frame(3);
  // The log function refers to the local list of errors and must not outlive it.
  LogErrorsTo(nullptr);
}

TEST_F(ClipPlayerTest, ACopyKnowsTheSameClips) {
  walk->layer = 2;
  auto* copy = object->Clone()->Get<ClipPlayer>();
  EXPECT_EQ(copy->States().size(), 2u);
  EXPECT_EQ(copy->Find("walk_1")->layer, 2);
}

TEST_F(StateAnimatorTest, AnyStateEnds) {
  animator->Play("SlideIn");
  EXPECT_EQ(animator->State(), "SlideIn");
  engine.Frame(0.75f);
  EXPECT_FLOAT_EQ(animator->NormalizedTime(), 0.75f);
  engine.Frame(0.75f);
  EXPECT_GE(animator->NormalizedTime(), 1);
  animator->Enabled(false);
  engine.Frame(1);
  // The frame spent disabled adds nothing: 0.75 + 0.75 stays at 1.5.
  EXPECT_FLOAT_EQ(animator->NormalizedTime(), 1.5f);
  animator->Enabled(true);
  EXPECT_EQ(animator->State(), "SlideIn");
}

TEST_F(StateAnimatorTest, StatesFollowEachOther) {
  animator->firstState = "Appear";
  // A change without a condition is taken when its state ends. One with a name waits for that
  // trigger or parameter, and an empty first name means any state.
  animator->changes = {{"Appear", "Wait"}, {"Wait", "walk", "touched"}, {"", "Gone", "flow", 2}};
  animator->Play("Appear");
  animator->Trigger("touched");  // waits for its change
  std::vector<std::string> states;
  for (int i = 0; i < 4; ++i) {
    engine.Frame(1);
    states.push_back(animator->State());
  }
  // Appear lasts one second, then the stored trigger leads from Wait to walk in the second frame.
  // A new state starts at 0 in the frame that enters it, so two frames later walk is at 1 and End
  // has not come yet.
  EXPECT_THAT(states, ElementsAre("Wait", "walk", "walk", "walk"));
  EXPECT_THAT(receiver->Heard(), ElementsAre("walk Lift 1", "walk Step 2"));
  animator->Parameter("flow", 1);
  engine.Frame(1);
  EXPECT_EQ(animator->State(), "walk");
  // The change needs 2, so the value 1 had no effect. The first frame enters Gone and the second
  // plays its one second.
  animator->Parameter("flow", 2);
  engine.Frame(1);
  engine.Frame(1);
  EXPECT_EQ(animator->State(), "Gone");
  EXPECT_FLOAT_EQ(animator->NormalizedTime(), 1);

  object->SetActive(false);
  // Activating the object again starts from firstState, not from the state it was in.
  object->SetActive(true);
  EXPECT_EQ(animator->State(), "Appear");
}
