#include "framework/scene/scratch_frame.hpp"

#include <cmath>

#include "definitions/global.hpp"

void ScratchFrame::OnFirstFrame() {
  NormalFrame.LayOut();
  for (auto& bar : {NormalFrame.U, NormalFrame.D})
    bar->SetUV(32, 0, 992, std::floor(std::abs(bar->object->localScale.y)));  // a pixel for a unit, as at the sides
}

void ScratchFrame::FrameControl(bool set) {
  Global::frameSetting->EnableSafeAreaFrameIfNeeded(!set);
  NormalFrame.Root()->SetActive(set);
}
