/*
 * Shows pages one at a time and fits the window to each, starting from the size and position that
 * OnWake stored.
 */
#include "ui/ui_tutorial_message.hpp"

#include <algorithm>

#include "base/text.hpp"

void UITutorialMessage::OnWake() {
  defaultScaleY_ = windowSprite->object->localScale.y;
  defaultPositionY_ = windowSprite->object->localPosition.y;
}

void UITutorialMessage::Setup(std::vector<std::string> pages) {
  pages_ = std::move(pages);
  pageCount_ = 0;
  NextText();
}

void UITutorialMessage::NextText() {
  if (!IsExist()) return;
  messageText->text = pages_[pageCount_++];
  constexpr int UsualLines = 2;
  constexpr float LineHeight = 20;
  // Five lines are three too many: the scale grows by 60 and the window moves by 30.
  float growth = LineHeight * static_cast<float>(std::max(LineCount(messageText->text) - UsualLines, 0));
  windowSprite->object->localScale.y = defaultScaleY_ + growth;
  windowSprite->object->localPosition.y = defaultPositionY_ - growth / 2;
  windowSprite->ResetUV();
}
