/*
 * Plays the two sample scenes through the driver and checks what it shows, touches and reports.
 * The tests begin with direct calls such as Press and Expect, go on to the same actions as text
 * commands, and then to whole scripts with their failures, interrupts and timing. Each starts on
 * SampleTitle with no name typed, so EnterButton stays locked until a test types one.
 */
#include "terminal/driver.hpp"

#include <chrono>
#include <gmock/gmock.h>
#include <thread>

#include "base/file.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/caption.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "support/temporary_folder.hpp"
#include "terminal/sample_scenes.hpp"
#include "terminal/screen.hpp"
#include "terminal/terminal.hpp"

using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {
struct DriverTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  Driver driver;

  DriverTest() {
    RegisterSampleScenes();
    Scenes::Load(0);
    // One frame runs after the load, so a test begins with the title scene on the screen.
    driver.Frame();
    driver.patience = 5;
  }
};
}  // namespace

TEST_F(DriverTest, ShowsWhatAPersonWouldSee) {
  EXPECT_EQ(TextScreen::Text(),
            "── SampleTitle: Start ──\n"
            "  Sample title\n"
            "  0 s\n"
            "  [NameField] your name\n"
            "  Enter\n");
}

TEST_F(DriverTest, KnowsControlsByWhatTheirPicturesSay) {
  static constexpr PictureCaption captions[]{{"EnterButton", "Come in"}};
  SetPictureCaptions(captions);
  driver.Type("NameField", "Ada");
  // Without its label the button has no text of its own, so the caption is what it can be found
  // by. The name is typed first because the button would otherwise be locked.
  Scenes::Find("EnterButton")->GetBelow<TextMesh>()->text.clear();
  driver.Expect("[EnterButton] Come in");
  // Written in small letters although the caption is "Come in": case doesn't matter here.
  driver.Press("come in");
  driver.Expect("Welcome, Ada");
  // The captions are set globally, so they are taken back for the tests that follow.
  SetPictureCaptions({});
}

TEST_F(DriverTest, PlaysFromSceneToScene) {
  driver.Type("NameField", "Ada");
  driver.Press("EnterButton");
  driver.Expect("SampleTitle: Loading");
  driver.Expect("Welcome, Ada");
  driver.Press("BuyButton");
  driver.Expect("Bought Potion A");
  // "#2" picks the second control of that name, which is the one of Potion B.
  driver.Press("BuyButton#2");
  driver.Expect("Bought Potion B");
  // Rows count from 0, so Row_2 is the third one, with Potion C. Holding for 1 second is longer
  // than the 0.3 seconds after which the button takes a long press.
  driver.Press("Row_2/BuyButton", 1);
  driver.Expect("Potion C heals");
  driver.Flick("List", {0, 100});
  driver.Expect("page 2");
  driver.Back();
  driver.Expect("SampleTitle");
  EXPECT_FALSE(Application::IsQuitting());
  driver.Back();
  EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(DriverTest, TouchesAControlWhereItIs) {
  auto* camera = SceneObject::New("Camera")->Add<Camera>();
  camera->isOrthographic = true;
  camera->orthographicSize = 320;
  SceneObject* field = Scenes::Find("NameField");
  field->localPosition = {-160, 80, 10};
  driver.Hold("NameField");
  ASSERT_EQ(Input::Touches().size(), 1u);
  EXPECT_EQ(Input::Touches()[0].aim.Get(), field);
  // The size 320 is half the height, so a unit is 720 / 640 = 1.125 pixels. From the middle at
  // (640, 360), the field lies at 640 - 160 * 1.125 = 460 and 360 + 80 * 1.125 = 450.
  EXPECT_EQ(Input::Touches()[0].position, (Vec2{460, 450}));  // 1280 x 720 pixels for 640 units from top to bottom
}

TEST_F(DriverTest, TouchesWithOneFingerOrTwo) {
  const auto touches = [] { return Input::Touches().size(); };
  // One finger comes again after two, to show that the second doesn't linger.
  for (bool isWithTwo : {false, true, false}) {
    driver.Hold("NameField", isWithTwo);
    EXPECT_EQ(touches(), isWithTwo ? 2u : 1u);
    driver.Release();
    EXPECT_EQ(touches(), 0u);
  }
}

TEST_F(DriverTest, TakesTheCommandsOfTheTerminal) {
  // The lines build on each other. With the keyboard open, "type" takes the whole rest as text;
  // the name then unlocks EnterButton, which has no long press and so counts the hold as a click.
  for (auto* line :
       {"press NameField", "expect (keyboard)", "type Ada Lovelace", "gone (keyboard)", "expect Ada Lovelace",
        "device Battery 1,85", "expect Battery 1,85", "hold EnterButton", "wait 0.5", "release", "expect Welcome",
        "repeat flick List up until page 2", "long-press BuyButton", "expect heals"})
    driver.Run(line);
  EXPECT_THAT(driver.Run("tree Row_1"), HasSubstr("\n  Item  TextMesh"));
  EXPECT_EQ(driver.Run("?"), driver.Run("help"));
  driver.Run("exit");
  EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(DriverTest, SaysWhyAStepFailed) {
  struct {
    // None of these steps gets past the title scene, so they can share one driver. "type Ada"
    // names a control here, as no keyboard is open.
    std::string line, reason;
  } cases[] = {{"press Nobody", "there is no control Nobody on the screen"},
               {"press EnterButton", "EnterButton does not react to touch now"},
               {"press", "press CONTROL"},
               {"flick NameField sideways", "left, right, up and down"},
               {"type Ada", "no control Ada"},
               {"expect Lobby", "\"Lobby\" is not on the screen:\n── SampleTitle"},
               {"gone Sample", "\"Sample\" is still on the screen"},
               {"repeat show until Lobby", "\"Lobby\" is not on the screen"},
               {"repeat show", "a text to wait for"},
               {"wait nan", "no number of seconds"},
               {"device Bell", "the device knows canMakePayments"},
               {"dance", "there is no command dance"}};
  for (auto& step : cases)
    EXPECT_THAT([&] { driver.Run(step.line); }, ThrowsMessage<StepFailed>(HasSubstr(step.reason)));
  driver.Hold("NameField");
  // A finger is already down from Hold, and a press can't start until it is released.
  EXPECT_THROW(driver.Press("NameField"), StepFailed);
}

TEST_F(DriverTest, AScriptStopsAtTheFirstStepThatFails) {
  const std::string good = "# a name\ntype NameField Ada\n\nexpect Ada", bad = good + "\nexpect Eve\nquit";
  testing::internal::CaptureStdout();
  EXPECT_EQ(RunTerminal(driver, &good), 0);
  EXPECT_EQ(RunTerminal(driver, &bad), 1);
  EXPECT_THAT(testing::internal::GetCapturedStdout(), HasSubstr("line 5: \"Eve\" is not on the screen"));
  EXPECT_FALSE(Application::IsQuitting());
}

TEST_F(DriverTest, AScriptRunsOthers) {
  const std::string inner = folder.path / "inner", outer = folder.path / "outer", endless = folder.path / "endless";
  WriteFile(inner, "# a name\ntype NameField Ada\nshow\nexpect Eve");
  WriteFile(outer, "expect Sample\nrun " + inner);
  WriteFile(endless, "run " + endless);
  EXPECT_THAT([&] { driver.Run("run " + outer); },
              ThrowsMessage<StepFailed>(HasSubstr("outer, line 2: " + inner + ", line 4: \"Eve\" is not")));
  // A script that runs itself has to fail with a message instead of recursing without end.
  EXPECT_THAT([&] { driver.Run("run " + endless); }, ThrowsMessage<StepFailed>(HasSubstr("runs itself")));
  EXPECT_THAT([&] { driver.Run("run nowhere"); }, ThrowsMessage<StepFailed>(HasSubstr("cannot be read: nowhere")));
}

TEST_F(DriverTest, AnInterruptEndsTheCommandThatRuns) {
  EXPECT_TRUE(Driver::Interrupt());
  // The first interrupt is still waiting, so a second one is refused. The next command uses it up,
  // and the one after runs normally.
  EXPECT_FALSE(Driver::Interrupt());
  EXPECT_THAT([&] { driver.Run("wait 1000"); }, ThrowsMessage<StepFailed>("interrupted"));
  driver.Run("wait 0.1");
}

TEST_F(DriverTest, SlowPicturesDoNotSlowTheGameButASlowMachineShowsThemToo) {
  constexpr int frames = 20;
  for (const bool isMachineSlow : {false, true}) {
    int pictures = 0;
    // Counts the frames that aren't late as pictures. In the first round just these take 150 ms,
    // so fewer than 10 of 20 may be shown; in the second every frame takes 20 ms, late or not, and
    // at least 10 must be.
    driver.onFrame = [&](bool isLate) {
      pictures += !isLate;
      if (!isLate || isMachineSlow) std::this_thread::sleep_for(std::chrono::milliseconds(isMachineSlow ? 20 : 150));
    };
    for (int i = 0; i < frames; ++i) driver.RealFrame();
    EXPECT_EQ(pictures >= frames / 2, isMachineSlow) << pictures;
  }
}
