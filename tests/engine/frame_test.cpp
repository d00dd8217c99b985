#include <gmock/gmock.h>

#include "base/log.hpp"
#include "engine/clock.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {
std::vector<std::string> trace;

struct Tracer : Component {
  Handle<SceneObject> victim;
  void Say(const std::string& what) { trace.push_back(object->name + " " + what); }
  void OnWake() override { Say("wake"); }
  void OnFirstFrame() override {
    Say("first");
    Run(CoLoop());
  }
  void OnFrame() override { Say("frame"); }
  void OnAnimationFrame() override { Say("animation"); }
  void OnLateFrame() override {
    Say("late");
    if (victim) Say("still sees it");
  }
  void OnRemoved() override { Say("removed"); }
  Task CoLoop() {
    while (true) {
      co_await NextFrame();
      Say("resumed");
      if (victim) victim->Destroy();
      co_await EndOfFrame();
      Say("end");
    }
  }
};

struct FrameTest : testing::Test {
  FrameTest() { trace.clear(); }
  Engine engine;
};
}  // namespace

TEST_F(FrameTest, RunsItsStepsInOrder) {
  SceneObject* a = SceneObject::New("a");
  SceneObject* b = SceneObject::New("b", a);
  a->Add<Tracer>();
  b->Add<Tracer>();
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("a wake", "b wake", "a first", "b first", "a frame", "b frame", "a animation",
                                 "b animation", "a late", "b late"));
  trace.clear();
  a->Get<Tracer>()->victim = b;
  engine.Frame(0.1f);
  EXPECT_THAT(trace, ElementsAre("a frame", "b frame", "a resumed", "b resumed", "a animation", "b animation", "a late",
                                 "a still sees it", "b late", "a end", "b end", "b removed"));
  EXPECT_FALSE(a->Get<Tracer>()->victim);
}
