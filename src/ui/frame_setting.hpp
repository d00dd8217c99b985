#pragma once
#include <string>

#include "engine/declared.hpp"
#include "ui/stretch_sprite.hpp"

// Covers what lies outside of the 2D UI. On screens of another shape than its 960 x 640 units that is the letterbox
// frame. Screens at least twice as wide as high have 1280 units for the UI and the safe-area frame at both sides.
class FrameSetting : public Component {
 public:
  void EnableFrame(bool isEnable) { letterBox_->SetActive(isEnable); }
  void EnableFrameIfNeeded(bool isEnable) { EnableFrame(isEnable || isFramedScene_); }  // false: as the scene has it
  void EnableSafeAreaFrameIfNeeded(bool isEnable) { safeArea_->SetActive(isEnable && isWideScreen_); }
  bool IsSafeAreaMasterFlagEnabled() const { return isWideScreen_; }

  // Story events need the safe-area frame a little wider.
  void StoryResizeFrame() { LayOutSafeArea(26); }
  void ResetSizeFrame() { LayOutSafeArea(0); }

  // The frames that the scene should have, once for each scene or again.
  void UpdateFmraeByCurrentSceneName();
  void ForceUpdateFrameByCurrentSceneName();

  void OnWake() override;

 private:
  void LayOutLetterBox();
  void LayOutSafeArea(float more);

  Child<SceneObject> letterBox_{this, "LetterBox"}, safeArea_{this, "SafeArea", Hidden};
  Child<Sprite> left_{letterBox_, "L"}, right_{letterBox_, "R"}, safeLeft_{safeArea_, "L"}, safeRight_{safeArea_, "R"};
  Child<StretchSprite> up_{letterBox_, "U"}, down_{letterBox_, "D"};
  bool isWideScreen_ = false;
  std::string lastSceneName_;
  bool isFramedScene_ = false;
};
