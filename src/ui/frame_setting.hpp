#pragma once
#include <string>

#include "engine/declared.hpp"
#include "ui/stretch_sprite.hpp"

// Bars over what the 960 x 640 units of the 2D UI leave of the screen. The owner says what of its picture the upper and
// the lower one show.
struct LetterBox : Group {
  using Group::Group;
  Child<Sprite> L{this, "L"}, R{this, "R"};
  Child<StretchSprite> U{this, "U"}, D{this, "D"};

  void LayOut();
};

// Covers what lies outside of the 2D UI. On screens of another shape than its 960 x 640 units that is the letterbox
// frame. Screens at least twice as wide as high have 1280 units for the UI and the safe-area frame at both sides.
class FrameSetting : public Component {
 public:
  void EnableFrame(bool isEnable) { letterBox_.Root()->SetActive(isEnable); }
  void EnableFrameIfNeeded(bool isEnable) { EnableFrame(isEnable || isFramedScene_); }  // false: as the scene has it
  void EnableSafeAreaFrameIfNeeded(bool isEnable) { safeArea_->SetActive(isEnable && isWideScreen_); }

  // Story events need the safe-area frame a little wider.
  void StoryResizeFrame() { LayOutSafeArea(26); }
  void ResetSizeFrame() { LayOutSafeArea(0); }

  // The frames that the scene should have, once for each scene or again.
  void UpdateFmraeByCurrentSceneName();
  void ForceUpdateFrameByCurrentSceneName();

  void OnWake() override;

 private:
  void LayOutSafeArea(float more);

  LetterBox letterBox_{this, "LetterBox"};
  Child<SceneObject> safeArea_{this, "SafeArea", Hidden};
  Child<Sprite> safeLeft_{safeArea_, "L"}, safeRight_{safeArea_, "R"};
  bool isWideScreen_ = false;
  std::string lastSceneName_;
  bool isFramedScene_ = false;
};
