/*
 * Checks the bars that cover the edges of screens of different shapes: where they lie, how large
 * they are and whether the current scene shows them. Make sets the screen size and creates the
 * frame, and the helpers then read its bars by their paths. Where the scene matters, it is loaded
 * and has run a frame before the frame is asked to decide.
 */
#include "ui/frame_setting.hpp"

#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"

namespace {
struct FrameSettingTest : testing::Test {
  FrameSetting* Make(int width, int height) {
    // The size is set first, so that the component finds it when it is added.
    Screen::Size(width, height);
    auto* frame = SceneObject::New("Frame")->Add<FrameSetting>();
    frame->object->KeepAcrossScenes();
    return frame;
  }
  // Position and size of a bar.
  static std::pair<float, Vec3> Bar(const FrameSetting& frame, std::string_view path) {
    const SceneObject& bar = *frame.object->Find(path);
    // A bar is moved along one axis, so the sum is its place on that axis: x for L and R, y for U
    // and D.
    return {bar.localPosition.x + bar.localPosition.y, bar.localScale};
  }
  static bool IsShown(const FrameSetting& frame, std::string_view path) { return frame.object->Find(path)->IsActive(); }

  Engine engine;
};

// The expected values are rounded to three decimals, hence the tolerance.
MATCHER_P2(Near, place, size, "") { return std::abs(arg.first - place) < 0.01f && Distance(arg.second, size) < 0.01f; }
}  // namespace

TEST_F(FrameSettingTest, CoversWhatIsLeftOfTheScreen) {
  // The bars surround an area of 960 by 640. A screen of 1280 by 720 is 1137.778 wide at a height
  // of 640, which leaves (1137.778 - 960) / 2 = 88.889 at each side, and the middle of the right
  // bar lies at 568.889 - 44.444 = 524.444.
  struct {
    int width, height;
    const char* bar;
    float place;
    Vec3 size;
    float pictureLeft;
  } cases[] = {
      {1280, 720, "LetterBox/R", 524.444f, {-88.889f, 640, 1}, 935},
      {1280, 720, "LetterBox/U", 320, {1137.778f, 0, 1}, 0},
      {1024, 768, "LetterBox/L", -480, {0, 720, 1}, 1024},
      {1024, 768, "LetterBox/D", -340, {960, 40, 1}, 0},
      {2400, 1080, "SafeArea/L", -675.556f, {71.111f, 640, 1}, 952},
  };
  for (auto& [width, height, bar, place, size, pictureLeft] : cases) {
    FrameSetting* frame = Make(width, height);
    EXPECT_THAT(Bar(*frame, bar), Near(place, size)) << width << " " << bar;
    EXPECT_EQ(frame->object->Find(bar)->Get<Sprite>()->texLeft, pictureLeft);
  }
}

TEST_F(FrameSettingTest, StoryEventsWidenTheSafeAreaFrame) {
  FrameSetting* frame = Make(2400, 1080);
  // The bar gets 26 wider, from 71.111 to 97.111, and keeps its place.
  frame->StoryResizeFrame();
  EXPECT_THAT(Bar(*frame, "SafeArea/R"), Near(675.556f, Vec3{-97.111f, 640, 1}));
  frame->ResetSizeFrame();
  EXPECT_THAT(Bar(*frame, "SafeArea/R"), Near(675.556f, Vec3{-71.111f, 640, 1}));
}

TEST_F(FrameSettingTest, LeavesAScreenThatGetsWider) {
  Scenes::Register({"LobbyScene", [](SceneObject&) {}});
  Scenes::Load("LobbyScene");
  engine.Frame(0);
  FrameSetting* frame = Make(1024, 768);
  frame->UpdateFmraeByCurrentSceneName();
  EXPECT_TRUE(IsShown(*frame, "LetterBox"));
  Screen::Size(1280, 720);
  // The frame has to notice the new size by itself, without another call to update it.
  engine.Frame(0);
  EXPECT_FALSE(IsShown(*frame, "LetterBox"));
}

TEST_F(FrameSettingTest, TheSceneDecidesWhatIsShown) {
  for (auto name : {"LobbyScene", "BattleScene"}) Scenes::Register({name, [](SceneObject&) {}});
  struct {
    int width, height;
    std::string_view scene;
    bool isLetterBox, isSafeArea;
  } cases[] = {
      {1280, 720, "LobbyScene", false, false},   {1024, 768, "LobbyScene", true, false},
      {1024, 768, "BattleScene", false, false},  {2400, 1080, "LobbyScene", false, true},
      {2400, 1080, "BattleScene", false, false},
  };
  for (auto& [width, height, scene, isLetterBox, isSafeArea] : cases) {
    Scenes::Load(scene);
    engine.Frame(0);
    FrameSetting* frame = Make(width, height);
    frame->UpdateFmraeByCurrentSceneName();
    EXPECT_EQ(IsShown(*frame, "LetterBox"), isLetterBox) << width << scene;
    EXPECT_EQ(IsShown(*frame, "SafeArea"), isSafeArea) << width << scene;
    // Others may ask for the frame, but a decision stands until it is made again.
    frame->EnableFrameIfNeeded(true);
    frame->UpdateFmraeByCurrentSceneName();
    EXPECT_TRUE(IsShown(*frame, "LetterBox"));
    frame->EnableFrameIfNeeded(false);
    EXPECT_EQ(IsShown(*frame, "LetterBox"), isLetterBox);
    // Sets the opposite of what the scene wants, so that the forced update has something to undo.
    frame->EnableFrame(!isLetterBox);
    frame->ForceUpdateFrameByCurrentSceneName();
    EXPECT_EQ(IsShown(*frame, "LetterBox"), isLetterBox);
  }
}
