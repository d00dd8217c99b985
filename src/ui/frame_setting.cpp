/*
 * Lays bars around the 2D UI and decides which of them show. OnFrame compares the screen's size
 * with the last one and has everything placed again after a change. ShowFrames then combines three
 * things: the shape of the screen, what the scene's name asks for, and a wish from elsewhere. The
 * setters only store their part and call ShowFrames, so it is the one place that switches frames.
 */
#include "ui/frame_setting.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "engine/scenes.hpp"

namespace {
// Any scene that isn't listed here gets both kinds of frame, as far as the screen's shape calls
// for them.
constexpr std::array<std::string_view, 6> UnframedScenes{"BootScene",          "QuestPreview",        "FieldScene",
                                                         "TutorialFieldScene", "TutorialBattleScene", "BattleScene"};

// In units of the UI.
Vec2 ScreenSize() {
  return Vec2{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())} *
         Typedefine::Macro::Ratio2D(Global::W, Global::H);
}

void PlaceBar(Sprite& bar, Vec3 position, Vec2 size) {
  bar.object->localPosition = position;
  bar.object->localScale = {size.x, size.y, 1};
}

// Both sides show the outer end of one picture, a pixel for a unit; the right one is its mirror image.
void PlaceSides(Sprite& left, Sprite& right, Vec3 rightPosition, Vec2 size) {
  PlaceBar(left, {-rightPosition.x, rightPosition.y, rightPosition.z}, size);
  PlaceBar(right, rightPosition, {-size.x, size.y});
  // A bar 99.2 units wide rounds up to 100 and shows the columns 924 to 1024. Beyond 1024 units
  // the picture is stretched.
  for (Sprite* bar : {&left, &right}) bar->SetUV(1024 - std::clamp(std::ceil(size.x), 0.0f, 1024.0f), 192, 1024, 832);
}
}  // namespace

void LetterBox::LayOut() {
  constexpr float Depth = -2001;
  auto [width, height] = ScreenSize();
  // With a UI 960 wide on a screen of 1280 units, side is 160 and the right bar's centre lies at
  // 560, so it covers 480 to 640.
  float side = (width - Global::W) / 2, band = (height - Global::H) / 2;
  PlaceSides(*L, *R, {(width - side) / 2, 0, Depth}, {side, height});
  // The negative height turns the upper bar upside down, as a mirror image of the lower one.
  PlaceBar(*U, {0, (height - band) / 2, Depth}, {width, -band});
  PlaceBar(*D, {0, (band - height) / 2, Depth}, {width, band});
}

void FrameSetting::OnFrame() {
  if (Screen::Width() != screenWidth_ || Screen::Height() != screenHeight_) LayOut();
}

void FrameSetting::LayOut() {
  // Stored first, because the pixel ratio below and ShowFrames work with these members.
  screenWidth_ = Screen::Width();
  screenHeight_ = Screen::Height();
  Typedefine::Macro::WORLD_2D_MAT(object, Global::W, Global::H);
  letterBox_.LayOut();
  for (auto& bar : {letterBox_.U, letterBox_.D}) {
    bar->pixelRatio = static_cast<float>(screenHeight_) / static_cast<float>(screenWidth_);
    bar->SetUV(0, 0, 1024, 64);
  }
  auto [width, height] = ScreenSize();
  float side = (width - Global::SCREEN_W) / 2;
  // The margin widens the bar but doesn't move its centre, so of 26 units 13 reach inwards and 13
  // go off the screen.
  PlaceSides(*safeLeft_, *safeRight_, {(width - side) / 2, 0, -2000}, {side + safeAreaMargin_, height});
  ShowFrames();
}

void FrameSetting::ShowFrames() {
  // Only for what lies above and below: at the sides the background of a scene goes on.
  bool isTall = std::abs(letterBox_.L->object->localScale.x) < 1;
  // A wish wins over scene and shape, even when it is false.
  letterBox_.Root()->SetActive(isFrameWanted_.value_or(isFramedScene_ && isTall));
  safeArea_->SetActive(isSafeAreaWanted_ && screenWidth_ >= 2 * screenHeight_);
}

void FrameSetting::EnableFrameIfNeeded(bool isEnable) {
  // False withdraws the wish instead of hiding the frame.
  isFrameWanted_ = isEnable ? std::optional(true) : std::nullopt;
  ShowFrames();
}

void FrameSetting::UpdateFmraeByCurrentSceneName() {
  const std::string& name = Scenes::ActiveName();
  if (name == lastSceneName_) return;
  lastSceneName_ = name;
  isFramedScene_ = isSafeAreaWanted_ = std::ranges::find(UnframedScenes, name) == UnframedScenes.end();
  // A wish lasts no longer than the scene in which it was made.
  isFrameWanted_.reset();
  ShowFrames();
}

void FrameSetting::ForceUpdateFrameByCurrentSceneName() {
  // Forgetting the name gets past the comparison, so the scene's defaults return and wishes are
  // dropped.
  lastSceneName_.clear();
  UpdateFmraeByCurrentSceneName();
}
