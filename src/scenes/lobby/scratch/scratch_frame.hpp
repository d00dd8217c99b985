#pragma once
#include "ui/floating.hpp"
#include "ui/frame_setting.hpp"

// The frame around the show of a draw. As long as it is there it takes the place of the one that all screens have.
class ScratchFrame : public Floating {
 public:
  void Paint(Color color);

  void OnActivated() override;
  void OnDeactivated() override;
  void OnFrame() override;

 private:
  LetterBox bars_{this, "NormalFrame"};
  Vec2 screen_;
};
