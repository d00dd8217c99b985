/*
 * Checks the order of steps within a frame and how coroutines, callbacks and scene changes behave
 * when objects vanish in the middle of one. Components write what happens to them into one shared
 * trace, and the tests advance the engine and compare that trace. Actor offers operations to run,
 * Leaver reacts to being hidden, removed or paused, and Tracer reports every step. The trace must
 * be cleared before a test, since it outlives each engine; errors from components are caught
 * through the log.
 */
#include <future>
#include <gmock/gmock.h>
#include <thread>

#include "base/log.hpp"
#include "engine/clock.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "engine/worker.hpp"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
// Lives outside the fixture because components still write to it while an engine is being
// destroyed.
std::vector<std::string> trace;

struct Tracer : Component {
  Handle<SceneObject> victim;
  void Say(const std::string& what) { trace.push_back(object->name + " " + what); }
  void OnWake() override { Say("wake"); }
  void OnFirstFrame() override {
    Say("first");
    // The operation starts at once and runs to its first wait, so "resumed" first appears one
    // frame later.
    Run(CoLoop());
  }
  void OnFrame() override { Say("frame"); }
  void OnAnimationFrame() override { Say("animation"); }
  void OnLateFrame() override {
    Say("late");
    // Destroy takes effect at the end of the frame. The handle stays valid in this step and is
    // empty only afterwards.
    if (victim) Say("still sees it");
  }
  void OnRemoved() override { Say("removed"); }
  Task CoLoop() {
    while (true) {
      co_await NextFrame();
      Say("resumed");
      if (victim) victim->Destroy();
      // Splits the loop over the frame: the part above runs between the frame and animation steps,
      // the part below after the late step.
      co_await EndOfFrame();
      Say("end");
    }
  }
};

// Runs what a test gives it.
struct Actor : Component {
  std::function<void()> onFrame;
  void OnFrame() override {
    if (onFrame) onFrame();
  }
  // The mark is taken by value, so the coroutine keeps its own copy. A reference could point to a
  // temporary that is gone when the wait ends.
  Task CoWait(float seconds, std::string mark) {
    co_await Seconds(seconds);
    trace.push_back(mark);
  }
  Task CoNested() {
    co_await CoWait(0, "inner");
    // Nobody catches this exception inside the operation, so it leaves the outermost one and has
    // to end up in the log.
    co_await CoThrow();
  }
  Task CoThrow() {
    co_await NextFrame();
    throw std::runtime_error("broken");
  }
  Task CoCatch() {
    try {
      co_await CoThrow();
    } catch (const std::exception& error) {
      trace.push_back(std::string("caught ") + error.what());
    }
  }
  Task CoMany() {
    // Each inner operation ends without waiting. If every return to the loop went one call deeper,
    // 100,000 rounds would use up the stack.
    for (int i = 0; i < 100'000; ++i) co_await CoNothing();
    trace.push_back("done");
  }
  Task CoNothing() { co_return; }
  TaskOf<std::string> CoAnswer(std::string text) {
    co_await NextFrame();
    // Thrown after the wait, so the exception has to travel to an awaiting operation that was
    // itself suspended.
    if (text.empty()) throw std::runtime_error("no text");
    co_return text;
  }
  Task CoConversation() {
    trace.push_back(co_await CoAnswer("hello"));
    try {
      trace.push_back(co_await CoAnswer(""));
    } catch (const std::exception& error) {
      trace.push_back(error.what());
    }
  }
  Task CoStep(std::function<void()> step) {
    // The step may stop this very operation. It still runs on to the wait below, and must not come
    // back from there.
    step();
    co_await NextFrame();
    trace.push_back("must not come");
  }
};

// Does what a test gives it when it is hidden, removed or paused.
struct Leaver : Component {
  std::function<void(Leaver&)> onDeactivated, onRemoved, onPause;
  void OnDeactivated() override {
    trace.push_back(object->name + " hidden");
    // Called after the trace entry, so the entry is there even if the function destroys the
    // object.
    if (onDeactivated) onDeactivated(*this);
  }
  void OnRemoved() override {
    trace.push_back(object->name + " removed");
    if (onRemoved) onRemoved(*this);
  }
  void OnApplicationPause(bool) override {
    if (onPause) onPause(*this);
  }
};

struct FrameTest : testing::Test {
  FrameTest() {
    // Entries from the test before would otherwise still be there.
    trace.clear();
    LogErrorsTo([this](std::string_view text) { errors.emplace_back(text); });
  }
  ~FrameTest() override { LogErrorsTo(nullptr); }
  Actor* NewActor() { return SceneObject::New("actor")->Add<Actor>(); }

  std::vector<std::string> errors;
  Engine engine;
};
}  // namespace

// What survives scenes serves the work as well, so that it may go only when that is over.
TEST(EngineTest, EndsWorkOnOtherThreadsBeforeWhatSurvivesScenes) {
  trace.clear();
  // Held by pointer so that the test can end the engine and look at the trace afterwards.
  auto engine = std::make_unique<Engine>();
  SceneObject* service = SceneObject::New("service");
  service->KeepAcrossScenes();
  service->Add<Leaver>();
  Actor* actor = SceneObject::New("actor")->Add<Actor>();
  std::promise<void> end;
  // The work ends only when the screen is removed. An engine that waited for its workers before
  // removing the screen would never finish.
  SceneObject::New("screen")->Add<Leaver>()->onRemoved = [&](Leaver&) { end.set_value(); };
  // The future is a parameter, not a capture: the lambda is a temporary that is gone after this
  // statement, while parameters live on in the coroutine.
  actor->Run([](auto isEnding) -> Task {
    const auto work = [&] {
      isEnding.wait();
      // Leaves time for the service to be removed too early, which would then show in the trace.
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
      trace.push_back("worked");
      return true;
    };
    co_await CoOnWorker(work);
  }(end.get_future().share()));
  // Expected order: ordinary objects go, then the worker is waited for, and the service goes last.
  engine = nullptr;
  EXPECT_THAT(trace, ElementsAre("screen hidden", "screen removed", "worked", "service hidden", "service removed"));
}

TEST_F(FrameTest, RunsItsStepsInOrder) {
  SceneObject* a = SceneObject::New("a");
  SceneObject* b = SceneObject::New("b", a);
  a->Add<Tracer>();
  b->Add<Tracer>();
  engine.Frame(0.1f);
  // No "resumed" yet, since both operations began in this frame and wait for the next. Each step
  // visits all objects before the following step begins.
  EXPECT_THAT(trace, ElementsAre("a wake", "b wake", "a first", "b first", "a frame", "b frame", "a animation",
                                 "b animation", "a late", "b late"));
  trace.clear();
  a->Get<Tracer>()->victim = b;
  engine.Frame(0.1f);
  // b is marked for destruction at "a resumed" but still takes part up to "b end". Its removal is
  // the last thing in the frame.
  EXPECT_THAT(trace, ElementsAre("a frame", "b frame", "a resumed", "b resumed", "a animation", "b animation", "a late",
                                 "a still sees it", "b late", "a end", "b end", "b removed"));
  EXPECT_FALSE(a->Get<Tracer>()->victim);
}

TEST_F(FrameTest, WaitsOfNoTimeEndOneFrameLater) {
  Actor* actor = NewActor();
  actor->Run(actor->CoWait(0, "zero"));
  actor->Run(actor->CoWait(0.25f, "quarter"));
  // Even a wait of zero seconds does not end during Run.
  EXPECT_THAT(trace, IsEmpty());
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("zero"));
  engine.Frame(0.1f);
  // Waits use scaled time, so ten seconds at scale 0 add nothing. The sum goes 0.1, 0.2, 0.2, 0.3
  // and passes 0.25 only in the last frame.
  Clock::Scale(0);
  engine.Frame(10);
  EXPECT_THAT(trace, ElementsAre("zero"));
  Clock::Scale(1);
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("zero", "quarter"));
}

TEST_F(FrameTest, AnOperationAnswersTheOneThatAwaitsIt) {
  Actor* actor = NewActor();
  Ticket conversation = actor->Run(actor->CoConversation());
  // The first answer arrives and the second question is asked in the same frame. That one then
  // waits for another frame.
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("hello"));
  conversation.Pause(true);
  engine.Frame(0.1f);
  // A paused operation still counts as running. Without the pause this frame would already have
  // brought "no text".
  EXPECT_TRUE(conversation.IsRunning());
  conversation.Pause(false);
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("hello", "no text"));
  EXPECT_FALSE(conversation.IsRunning());
}

TEST_F(FrameTest, ACallbackLapsesWithItsOwner) {
  Actor* actor = NewActor();
  std::function<void(int)> callback = While(actor, [](int number) { trace.push_back(std::to_string(number)); });
  callback(1);
  actor->object->Destroy();
  engine.Frame(0.1f);
  // The owner is gone, so the call does nothing. The caller need not know that.
  callback(2);
  EXPECT_THAT(trace, ElementsAre("1"));
}

TEST_F(FrameTest, AnOperationResumedDuringAnUpdateGoesOnInTheNextFrame) {
  Actor* actor = NewActor();
  actor->onFrame = [&] {
    // Started during the frame step, although operations are resumed later in the same frame. The
    // wait must still last until the next one.
    actor->Run(actor->CoWait(0, "resumed"));
    actor->onFrame = nullptr;
  };
  engine.Frame(0.1f);
  EXPECT_THAT(trace, IsEmpty());
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("resumed"));
}

// Four ways to end an operation, each tried from outside while it waits and from within while it
// runs. The last way destroys the object itself, so nothing of the actor may be needed afterwards.
TEST_F(FrameTest, OperationsEndWithTheirOwner) {
  for (auto end : std::vector<void (*)(Actor&)>{
           [](Actor& actor) { actor.StopAll(); },
           [](Actor& actor) { actor.Enabled(false); },
           [](Actor& actor) { actor.object->SetActive(false); },
           [](Actor& actor) { actor.object->DestroyNow(); },
       }) {
    Actor* fromOutside = NewActor();
    fromOutside->Run(fromOutside->CoWait(0, "must not come"));
    end(*fromOutside);
    Actor* fromWithin = NewActor();
    fromWithin->Run(fromWithin->CoStep([=] { end(*fromWithin); }));
    engine.Frame(0.1f);
    // The second frame would reveal an operation that was only delayed and not ended.
    engine.Frame(0.1f);
    EXPECT_THAT(trace, IsEmpty());
  }
}

TEST_F(FrameTest, ATicketStopsOneOperation) {
  Actor* actor = NewActor();
  Ticket first = actor->Run(actor->CoWait(0, "first"));
  Ticket second = actor->Run(actor->CoWait(0, "second"));
  // Only the operation of this ticket stops; the other one of the same actor goes on.
  first.Stop();
  EXPECT_FALSE(first.IsRunning());
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("second"));
  EXPECT_FALSE(second.IsRunning());
  // Stopping an operation that has already ended has no effect.
  second.Stop();
}

TEST_F(FrameTest, ExceptionsReachTheAwaitingOperationOrTheLog) {
  Actor* actor = NewActor();
  actor->Run(actor->CoCatch());
  actor->Run(actor->CoNested());
  // Both first entries come in frame one. The nested operation then waits once more and throws in
  // frame two.
  for (int i = 0; i < 3; ++i) engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("caught broken", "inner"));
  // The message names the object, and the caught exception is not logged at all, so there is just
  // one entry.
  EXPECT_THAT(errors, ElementsAre(HasSubstr("actor")));
  EXPECT_THAT(errors.at(0), HasSubstr("broken"));
}

TEST_F(FrameTest, LongChainsOfOperationsNeedNoStack) {
  Actor* actor = NewActor();
  actor->Run(actor->CoMany());
  // There was no call to Frame: an operation that never has to wait finishes inside Run.
  EXPECT_THAT(trace, ElementsAre("done"));
}

TEST_F(FrameTest, AThrowingComponentDoesNotStopTheFrame) {
  Actor *broken = NewActor(), *sound = NewActor();
  // Using an empty handle throws. The error is logged, and the component after it still gets its
  // frame.
  broken->onFrame = [] { Handle<Actor>()->Enabled(true); };
  sound->onFrame = [] { trace.push_back("sound"); };
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("sound"));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("a missing or destroyed")));
}

TEST_F(FrameTest, AComponentMayDestroyItselfWhileItRuns) {
  Actor* actor = NewActor();
  Handle<Actor> handle = actor;
  actor->onFrame = [=] {
    actor->object->DestroyNow();
    // Handles are empty right after DestroyNow, even while the method of the destroyed component
    // is still running.
    trace.push_back(handle ? "there" : "gone");
    trace.push_back(actor->object->name);  // its memory outlives the call
  };
  engine.Frame(0.1f);
  // The trace stays at two entries, so the destroyed component got no further frame.
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("gone", "actor"));
}

TEST_F(FrameTest, CallbacksMayDestroyWhatIsBeingDestroyedOrHidden) {
  auto add = [](const char* name, SceneObject* parent) { return SceneObject::New(name, parent)->Add<Leaver>(); };
  Leaver* top = add("top", nullptr);
  Leaver* first = add("first", top->object);
  add("second", top->object);
  first->onDeactivated = [](Leaver& self) { self.object->DestroyNow(); };
  top->object->SetActive(false);
  // First destroys itself while its parent is hiding the children, and second must still get its
  // turn. First is already inactive by then and is not reported hidden twice.
  EXPECT_THAT(trace, ElementsAre("top hidden", "first hidden", "first removed", "second hidden"));

  trace.clear();
  top->onRemoved = [](Leaver& self) {
    // Child 0 is now second, as first is gone. The next line destroys an object already being
    // destroyed, and top must still be reported only once.
    self.object->Child(0)->DestroyNow();
    self.object->DestroyNow();
  };
  top->object->DestroyNow();
  // No "hidden" entries this time, since both objects were already inactive.
  EXPECT_THAT(trace, ElementsAre("top removed", "second removed"));
  engine.Frame(0.1f);
}

TEST_F(FrameTest, APausedComponentMayAddAndRemoveObjects) {
  Leaver* leaver = SceneObject::New("leaver")->Add<Leaver>();
  SceneObject::New("next")->Add<Leaver>()->onPause = [](auto&) { trace.push_back("next paused"); };
  leaver->onPause = [](Leaver& self) {
    // Ten new objects can make the engine's lists grow while it goes through them, and removing
    // one shrinks them. The next component must still be told.
    for (int i = 0; i < 10; ++i) SceneObject::New("notice");
    self.object->DestroyNow();
  };
  engine.ApplicationPause(true);
  EXPECT_THAT(trace, ElementsAre("leaver hidden", "leaver removed", "next paused"));
}

TEST_F(FrameTest, SwitchesTheSceneWithTheNextFrame) {
  Scenes::Register(Shape<Actor>("First"));
  Scenes::Register(Shape<Tracer>("Second"));
  // Scenes are numbered in the order of registration, so 0 is First.
  Scenes::Load(0);
  engine.Frame(0.1f);
  EXPECT_EQ(Scenes::ActiveName(), "First");
  SceneObject* survivor = SceneObject::New("survivor");
  survivor->KeepAcrossScenes();
  // The handle becomes empty with its scene, which later shows that the old objects were removed.
  Handle<SceneObject> old = Scenes::Find("First");
  old->Get<Actor>()->onFrame = [&] {
    EXPECT_TRUE(Scenes::Load("Second"));
    // An unknown name is refused and logged, and it does not cancel the change to Second requested
    // just before.
    EXPECT_FALSE(Scenes::Load("Nowhere"));
    trace.push_back("still in " + Scenes::ActiveName());
  };
  engine.Frame(0.1f);
  // The frame that asks for the change is still spent in the old scene.
  EXPECT_THAT(trace, ElementsAre("still in First"));
  EXPECT_THAT(errors, ElementsAre(HasSubstr("Nowhere")));
  engine.Frame(0.1f);
  // The new scene has its first step in the same frame that makes the switch.
  EXPECT_THAT(trace, testing::Contains("Second first")) << "nobody sees it before";
  EXPECT_FALSE(old);
  EXPECT_EQ(Scenes::Find("survivor"), survivor);
  EXPECT_TRUE(Scenes::FindComponent<Tracer>());
}
