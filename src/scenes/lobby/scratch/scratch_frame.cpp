/*
 * Lays out four bars around the screen whenever its size differs from the last one seen, and
 * switches the common safe-area frame off on activation and on again on deactivation.
 */
#include "scenes/lobby/scratch/scratch_frame.hpp"

#include "definitions/global.hpp"
#include "engine/application.hpp"

void ScratchFrame::Paint(Color color) {
  for (Sprite* bar : {&*bars_.L, &*bars_.R, static_cast<Sprite*>(&*bars_.U), static_cast<Sprite*>(&*bars_.D)})
    bar->color = color;
}

void ScratchFrame::OnActivated() {
  if (Global::frameSetting) Global::frameSetting->EnableSafeAreaFrameIfNeeded(false);
}
void ScratchFrame::OnDeactivated() {
  if (Global::frameSetting) Global::frameSetting->EnableSafeAreaFrameIfNeeded(true);
}

void ScratchFrame::OnFrame() {
  const Vec2 screen{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
  if (screen == screen_) return;
  screen_ = screen;
  bars_.LayOut();
  // The depth is written after every layout, so it also holds once the screen has been resized.
  for (SceneObject* bar : {bars_.L->object, bars_.R->object, bars_.U->object, bars_.D->object})
    bar->localPosition.z = 0;  // buttons lie before it
}
