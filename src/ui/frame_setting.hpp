#pragma once
#include <optional>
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
  void EnableFrame(bool isEnable) {
    isFrameWanted_ = isEnable;
    ShowFrames();
  }
  void EnableFrameIfNeeded(bool isEnable);  // false: as the scene has it
  void EnableSafeAreaFrameIfNeeded(bool isEnable) {
    isSafeAreaWanted_ = isEnable;
    ShowFrames();
  }

  // Story events need the safe-area frame a little wider.
  void StoryResizeFrame() {
    safeAreaMargin_ = 26;
    LayOut();
  }
  void ResetSizeFrame() {
    safeAreaMargin_ = 0;
    LayOut();
  }

  // The frames that the scene should have, once for each scene or again.
  void UpdateFmraeByCurrentSceneName();
  void ForceUpdateFrameByCurrentSceneName();

  void OnWake() override { LayOut(); }
  void OnFrame() override;

 private:
  void LayOut();
  void ShowFrames();

  LetterBox letterBox_{this, "LetterBox"};
  Child<SceneObject> safeArea_{this, "SafeArea", Hidden};
  Child<Sprite> safeLeft_{safeArea_, "L"}, safeRight_{safeArea_, "R"};
  int screenWidth_ = 0, screenHeight_ = 0;
  float safeAreaMargin_ = 0;
  std::string lastSceneName_;
  bool isFramedScene_ = false, isSafeAreaWanted_ = false;
  std::optional<bool> isFrameWanted_;  // by somebody else than the scene
};
