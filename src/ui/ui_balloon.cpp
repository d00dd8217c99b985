/*
 * Lays out a speech balloon whose frame grows with its text. OnWake keeps the original layout, and
 * Show computes from that copy, so repeated calls don't add up. SetBalloonType shows one of the
 * three frames and, for the last, places the texts and the page mark by the corners of the frame
 * as Show has sized it.
 */
#include "ui/ui_balloon.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "ui/dialog/builtin_text.hpp"

Task PageNextIcon::CoTurn() {
  for (int picture = 0;; ++picture) {
    // Goes from l_0002_1 to l_0002_4 and starts again, one picture each quarter of a second; the
    // loop has no end of its own.
    SetIdentifier("l_0002_" + std::to_string(picture % 4 + 1));
    co_await Seconds(0.25f);
  }
}

void UIBalloon::OnWake() {
  layout_ = {baseSprite[0]->object->localScale, guideName->object->localPosition, explain->object->localPosition,
             pageNextIconSprite->object->localPosition, voicemarkSprite->object->localPosition};
  SetBalloonType(0);
}

void UIBalloon::Show(const std::string& speaker, const std::string& text) {
  guideName->text = speaker;
  explain->text = text;
  int lines = LineCount(text);
  // With usualLines 2 and charHeight 21, four lines add 42, while one or two add nothing.
  Vec3 growth{0, charHeight * static_cast<float>(std::max(lines - usualLines, 0)), 0};
  for (int i = 0; i < 3; ++i) {
    baseSprite[i]->object->localScale = layout_.size + growth + Vec3{0, i == 2 ? 30.0f : 0, 0};
    baseSprite[i]->ResetUV();
  }
  // The frame grows about its centre, so each edge moves by half the growth: the name and the
  // voice mark go up with the upper edge, the page mark goes down with the lower one.
  guideName->object->localPosition = layout_.name + growth / 2;
  explain->object->localPosition = layout_.text - Vec3{0, lines < usualLines ? 0 : charHeight / 2, 0};
  pageNextIconSprite->object->localPosition = layout_.pageNext - growth / 2;
  voicemarkSprite->object->localPosition = layout_.voice + growth / 2;
}

void UIBalloon::SetBalloonType(int type) {
  if (type < 0 || type > 2) return;
  for (int i = 0; i < 3; ++i) baseSprite[i]->object->SetActive(i == type);
  if (type != 2) return;
  const SceneObject& frame = *baseSprite[2]->object;
  Vec3 upperLeft = frame.localPosition + Vec3{-frame.localScale.x, frame.localScale.y, 0} / 2;
  // Mirrors upperLeft about the centre: a frame of 400 by 100 at 0, 0 has its corners at -200, 50
  // and 200, -50.
  Vec3 lowerRight = frame.localPosition * 2 - upperLeft;
  SceneObject& mark = *pageNextIconSprite->object;
  guideName->object->localPosition = {upperLeft.x + 30, upperLeft.y - 67, -10};
  explain->object->localPosition = {upperLeft.x + 25, 0, -10};
  mark.localPosition = {lowerRight.x - mark.localScale.x, lowerRight.y + 25, -10};
}

void UIRightSideBalloon::SetBalloon(const std::string& text) { Show(BuiltinText::GetTipsTextString("name"), text); }
