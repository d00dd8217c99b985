#pragma once
#include "ui/frame_setting.hpp"

// The frame around the show of a scratch, which takes the place of the common one.
class ScratchFrame : public Component {
 public:
  LetterBox NormalFrame{this, "NormalFrame"};

  void FrameControl(bool set);  // this frame, or the common one

  void OnFirstFrame() override;
};
