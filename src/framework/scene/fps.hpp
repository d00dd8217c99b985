#pragma once
#include "engine/declared.hpp"
#include "ui/sprite.hpp"

// A developer's meter: a bar that shrinks and turns from blue to red as the frame rate falls.
class FPS : public Component {
 public:
  Child<Sprite> fpsBase{this, "Base"};
  Child<Sprite> fpsCurrent{this, "Current"};

  static Color ColorOf(float frameRate);

  void OnFirstFrame() override;
  void OnFrame() override { ++frame_; }

 private:
  Task CoShow();

  int frame_ = 0;  // since the last measurement
};

// Marks a text that only developers should see.
class DebugText : public Component {};
