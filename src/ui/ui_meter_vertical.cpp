/*
 * Works through queued steps, timing the front one in elapsed_, and cuts the meter from the top
 * down so that it fills upward.
 */
#include "ui/ui_meter_vertical.hpp"

#include "engine/clock.hpp"

void UIMeterVertical::ForceEndAnimetion() {
  // With no seconds left, the loop in UpdateMeter ends them all in one call, notifications
  // included.
  for (Animetion& step : steps_) step.seconds = 0;
}

void UIMeterVertical::UpdateMeter() {
  while (IsStarted() && !steps_.empty()) {
    Animetion& step = steps_.front();
    elapsed_ += Clock::Delta();
    bool isOver = elapsed_ >= step.seconds;
    if (step.to)
      SetMeterCurrent(isOver ? *step.to : std::min(Lerp(step.from, *step.to, elapsed_ / step.seconds), *step.to));
    if (!isOver) break;
    // Taken out before the call, so that notify may queue new steps.
    auto notify = std::move(step.notify);
    steps_.pop_front();
    elapsed_ = 0;
    if (notify) notify();
  }
  UIMeter::UpdateMeter();
}

void UIMeterVertical::Cut(SpriteCorners& shown, const SpriteCorners& full, float filled) const {
  shown.texTopV = Lerp(full.texBottomV, full.texTopV, filled);
  shown.VertsLeftTop.y = Lerp(full.VertsLeftBottom.y, full.VertsLeftTop.y, filled);
  shown.VertsRightTop.y = Lerp(full.VertsRightBottom.y, full.VertsRightTop.y, filled);
}
