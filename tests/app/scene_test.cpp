/*
 * Steps a real engine by hand to see when scene messages, scene changes and system errors take
 * effect. The fixture registers the screens, loads Screen1 and runs one frame, so each test begins
 * with that screen active. Messages and changes are merely noted when requested and are carried
 * out in a later Frame(). The current scene, its request and the error state are static, so they
 * outlive a single call.
 */
#include "framework/scene/scene.hpp"

#include <gmock/gmock.h>

#include "app/application_tables.hpp"
#include "definitions/system_error.hpp"
#include "definitions/timer.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "support/temporary_folder.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
struct Screen1 : Scene {
  std::vector<std::string> received;
  int updates = 0;
  void CallUpdate() override { ++updates; }
  void CallMessage(const std::string& message, const Any&) override {
    received.push_back(message);
    // This answer is sent during delivery and still arrives in the same frame, after the messages
    // already waiting.
    if (message == "first") Message("answer");
  }
};
struct Screen2 : Scene {};

struct SceneTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};

  SceneTest() {
    SystemError::Clear();
    Scenes::Register(Shape<Screen1>("Screen1"));
    Scenes::Register(Shape<Screen2>("Screen2"));
    // A second name for the same type lets the tests tell by ActiveName() which change won.
    Scenes::Register(Shape<Screen2>("Screen3"));
    RegisterScenesAndTemplates();
    Scenes::Load("Screen1");
    engine.Frame(0);
  }
  ~SceneTest() override { SystemError::Clear(); }
  // The cast throws std::bad_cast once another scene is current, so call this only while Screen1
  // is active.
  Screen1& Current() { return dynamic_cast<Screen1&>(*Scene::scene); }
};
}  // namespace

// Five sends shrink to three: a repeat with the same name and the same object is dropped, while a
// different object makes a new entry.
TEST_F(SceneTest, AMessageWaitsOnceForEachParameterObject) {
  auto one = New<Object>(), two = New<Object>();
  Scene::Message("first");
  Scene::Message("first");
  Scene::Message("item", one);
  Scene::Message("item", two);
  Scene::Message("item", one);
  EXPECT_THAT(Current().received, IsEmpty());
  engine.Frame(0.016f);
  EXPECT_THAT(Current().received, ElementsAre("first", "item", "item", "answer"));
}

TEST_F(SceneTest, OnlyImportantMessagesSurviveAFlush) {
  Scene::Message("a");
  Scene::Message("b", {}, true);
  Scene::RemoveMessage();
  engine.Frame(0.016f);
  EXPECT_THAT(Current().received, ElementsAre("b"));
}

TEST_F(SceneTest, TheFirstChangeWins) {
  Current().ChangeScene("Screen2", {.request = Scene::Request::OrderVessa});
  Current().ChangeScene("Screen3", {.request = Scene::Request::ReturnToTop});
  engine.Frame(0.016f);
  engine.Frame(0.016f);
  EXPECT_EQ(Scenes::ActiveName(), "Screen2");
  EXPECT_EQ(Scene::request, Scene::Request::OrderVessa);
  EXPECT_EQ(Scene::previouseScene, "Screen1");
  EXPECT_FALSE(Scene::isSceneLock);
}

TEST_F(SceneTest, AChangeMayWait) {
  Current().ChangeScene("Screen2", {.wait = 1});
  // Nine frames make 0.9 seconds, short of the wait of 1; four more make 1.3.
  for (int i = 0; i < 9; ++i) engine.Frame(0.1f);
  EXPECT_TRUE(Scene::isSceneLock);
  EXPECT_EQ(Scenes::ActiveName(), "Screen1");
  for (int i = 0; i < 4; ++i) engine.Frame(0.1f);
  EXPECT_EQ(Scenes::ActiveName(), "Screen2");
}

TEST_F(SceneTest, ASystemErrorStopsTheScreen) {
  engine.Frame(0.016f);
  int updates = Current().updates;
  EXPECT_TRUE(SystemError::IsCheck(false, SystemErrorCode::CODE_0129));
  EXPECT_TRUE(SystemError::IsCheck(false, SystemErrorCode::CODE_0600));
  // The first error stays; the second one does not replace it.
  EXPECT_EQ(SystemError::ErrorCode(), SystemErrorCode::CODE_0129);
  engine.Frame(0.016f);
  EXPECT_EQ(Current().updates, updates);
  Current().ChangeScene("Screen2");
  engine.Frame(0.016f);
  EXPECT_EQ(Scenes::ActiveName(), "Screen1");
}

// The rest is carried over: 2.5 gives 2 and keeps 0.5, 3.5 then makes 4, 0.5 gives 0, and 1.4 with
// the kept 0.5 gives 1.
TEST_F(SceneTest, GameLogicAdvancesByWhole60ths) {
  for (auto [frames, steps] : {std::pair{2.5f, 2}, {3.5f, 4}, {0.5f, 0}, {1.4f, 1}}) {
    engine.Frame(frames / 60);
    EXPECT_FLOAT_EQ(Typedefine::timerFix::deltaTime, steps / 60.0f) << frames;
  }
}
