/*
 * Feeds fingers, keys, clipboard requests and web addresses into a simulated device and reads back
 * what a program would see. Input is queued by InputFeed and shows only after engine.Frame, and
 * answers from the platform reach listeners in the same way. The last two tests run one engine
 * after another on the same temporary folder to see what is kept between runs.
 */
#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/platform.hpp"
#include "engine/scene_object.hpp"
#include "engine/web_view.hpp"
#include "support/temporary_folder.hpp"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {
struct Listener : Component, PlatformListener {
  std::vector<std::pair<PlatformMessage, std::string>> heard;
  void OnPlatformMessage(PlatformMessage message, const std::string& text) override {
    heard.push_back({message, text});
  }
};

struct DeviceTest : testing::Test {
  TemporaryFolder folder;
  // The folder is declared first, so it is there before the engine starts and is deleted only
  // after the engine has ended.
  Engine engine{{.dataFolder = folder.path}};

  std::vector<TouchPhase> PhasesOfNextFrame() {
    // The frame takes in what was fed before, so the phases read below belong to that frame.
    engine.Frame(0.01f);
    std::vector<TouchPhase> phases;
    for (auto& touch : Input::Touches()) phases.push_back(touch.phase);
    return phases;
  }
};
}  // namespace

TEST_F(DeviceTest, AFingerGoesThroughItsPhases) {
  InputFeed::FingerDown(3, {10, 20});
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Began));
  // A finger that is down without moving is still reported, as Stationary.
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Stationary));
  InputFeed::FingerMove(3, {11, 20});
  InputFeed::FingerDown(4, {0, 0});
  // Both changes fall into one frame, but a finger shows one phase per frame. Began comes now and
  // Ended is kept for the next frame, so a quick tap is not lost.
  InputFeed::FingerUp(4);  // a tap shorter than a frame
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Moved, TouchPhase::Began));
  EXPECT_EQ(Input::Touches()[0].position, (Vec2{11, 20}));
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Stationary, TouchPhase::Ended));
  InputFeed::FingerUp(3);
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Ended));
  // An ended finger is shown for one frame and then leaves the list.
  EXPECT_THAT(PhasesOfNextFrame(), IsEmpty());
}

TEST_F(DeviceTest, AClickIsWhereTheFingerWas) {
  InputFeed::FingerDown(1, {10, 20});
  InputFeed::FingerMove(1, {30, 20});
  InputFeed::FingerUp(1);
  // The finger is already up, so this move must not count: the touch ends at 30, not at 500.
  InputFeed::FingerMove(1, {500, 20});  // all in one frame
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Began));
  // The move waits together with the end, so the first frame still shows where the finger came
  // down.
  EXPECT_EQ(Input::Touches()[0].position, (Vec2{10, 20}));
  EXPECT_THAT(PhasesOfNextFrame(), ElementsAre(TouchPhase::Ended));
  EXPECT_EQ(Input::Touches()[0].position, (Vec2{30, 20}));
}

TEST_F(DeviceTest, AKeyIsPressedForOneFrame) {
  InputFeed::Press(Key::Back);
  // The key is only queued so far, and it counts as pressed during the next frame and no longer.
  EXPECT_FALSE(Input::IsPressed(Key::Back));
  engine.Frame(0.01f);
  EXPECT_TRUE(Input::IsPressed(Key::Back));
  engine.Frame(0.01f);
  EXPECT_FALSE(Input::IsPressed(Key::Back));
}

TEST_F(DeviceTest, TheDeviceAnswersRunningListenersWithTheNextFrame) {
  auto* near = SceneObject::New("near")->Add<Listener>();
  auto* hidden = SceneObject::New("hidden")->Add<Listener>();
  // An inactive object keeps its component but gets no messages.
  hidden->object->SetActive(false);
  PlatformPlugin::CopyClipboard("4711");
  PlatformPlugin::GetClipboard();
  EXPECT_THAT(near->heard, IsEmpty());
  engine.Frame(0.01f);
  // A second frame shows that the answer comes once and is not repeated.
  engine.Frame(0.01f);
  EXPECT_THAT(near->heard, ElementsAre(Pair(PlatformMessage::GetClipboard, "4711")));
  EXPECT_THAT(hidden->heard, IsEmpty());
}

TEST_F(DeviceTest, AWebPageKeepsItsHistory) {
  WebView view(false);
  EXPECT_EQ(WebView::Current(), &view);
  // A javascript address runs on the page that is shown and makes no entry in the history, so "b"
  // stays current and going back leads to "a".
  for (auto* address : {"a", "b", "javascript:x()"}) view.LoadURL(address);
  EXPECT_EQ(view.Shown().address, "b");
  EXPECT_THAT(view.Shown().scripts, ElementsAre("x()"));
  view.GoBack();
  EXPECT_EQ(view.Shown().address, "a");
  EXPECT_FALSE(view.CanGoBack());
  EXPECT_TRUE(view.CanGoForward());
  // Loading a page after going back drops the pages ahead, here "b".
  view.LoadURL("c");
  EXPECT_FALSE(view.CanGoForward());
}

TEST(PlatformTest, TheDeviceKeepsItsIdentifier) {
  TemporaryFolder folder;
  // Each call starts and ends an engine of its own on the same folder, like two runs of the
  // program.
  auto identifier = [&] {
    Engine engine({.dataFolder = folder.path});
    return PlatformPlugin::GetAndroidId();
  };
  std::string first = identifier();
  EXPECT_EQ(first.size(), 16u);
  EXPECT_EQ(identifier(), first);
}

TEST(PreferencesTest, OutliveTheProgram) {
  TemporaryFolder folder;
  // The length is given because of the zero byte inside. Comma, line break and zero byte must all
  // survive being stored.
  const std::string text("1,a\n@2\0b", 8);
  {
    Engine engine({.dataFolder = folder.path});
    EXPECT_EQ(Preferences::Text("recipt"), "");
    Preferences::Text("recipt", text);
    // The name may not lead out of the data folder, so one with a path in it throws.
    EXPECT_THROW(Preferences::Text("../recipt", text), std::invalid_argument);
  }
  // The block above has ended the first engine, so this text can come only from the folder.
  Engine engine({.dataFolder = folder.path});
  EXPECT_EQ(Preferences::Text("recipt"), text);
  Preferences::Remove("recipt");
  EXPECT_EQ(Preferences::Text("recipt"), "");
}
