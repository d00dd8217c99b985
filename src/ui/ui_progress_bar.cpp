/*
 * Puts progress into a gauge and two lines of text, and tells the scene when the bar is at an end.
 */
#include "ui/ui_progress_bar.hpp"

#include <utility>

#include "base/format.hpp"
#include "base/text.hpp"
#include "definitions/calc.hpp"
#include "definitions/macro.hpp"
#include "framework/scene/scene.hpp"

void UIProgressBar::SetText(const std::string& text) {
  constexpr float CharacterWidth = 21, IconDistance = 8, TextPlace = 32;
  progressText->text = text;
  progressText->object->localPosition.x = TextPlace;
  // Half the estimated text width plus the gap: 10 characters put the picture at -(10 * 21 / 2 +
  // 8) = -113.
  progressAnimation->localPosition.x = -(static_cast<float>(Length(text)) * CharacterWidth / 2 + IconDistance);
}

void UIProgressBar::SetPos(int newPos, int max) {
  // The old position keeps a repeated 0 from sending the empty message again.
  int old = std::exchange(currentPosition_, Typedefine::Macro::MINMAX(newPos, 0, max));
  gauge->StartMeter(1, Calc::Ratio(static_cast<float>(currentPosition_), static_cast<float>(max)));
  if (currentPosition_ == 0 && old != 0)
    Scene::Message("UIDialogGaugeEmpty");
  else if (currentPosition_ >= max)
    Scene::Message("UIDialogGaugeFull");
}

void UIProgressBar::SetPos2(int newPos, int max) { progressText2->text = Format("{0:00000} / {1:00000}", newPos, max); }

void UIProgressBar::SetProgressCountText(int newPos, int max) {
  progressText2->text = Format("{0} / {1}", newPos, max);
}
