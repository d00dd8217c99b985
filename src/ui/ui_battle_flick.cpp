/*
 * Adds two gestures to the flick area: a finger that stays, and a tap with two. OnTrg, OnHold and
 * OnRelease deal with one finger, OnMulti with several. isHeld_ stays set until the end of a touch
 * is dealt with, so that OnIdle can send Cancel when neither OnRelease nor a finished tap with two
 * has done so.
 */
#include "ui/ui_battle_flick.hpp"

#include <algorithm>
#include <utility>

#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_button.hpp"

namespace {
constexpr double TIME_DELAY_TRIGGER = 0.8;
}

void UIBattleFlick::ResetIgnoreUI() const {
  for (UIButton* button : IgnoreUI)
    if (button) button->Reset();
}

void UIBattleFlick::OnTrg(bool bHit) {
  UIFlick::OnTrg(bHit);
  if (bHit) delayTriggerStart_ = Clock::Now();
  isHeld_ = bHit;
}

void UIBattleFlick::OnRelease(bool bHit) {
  isHeld_ = false;
  UIFlick::OnRelease(bHit);
}

void UIBattleFlick::OnHold(bool bHit) {
  float way = Distance(position, oldHoldPosition);
  UIFlick::OnHold(bHit);
  if (!bClick) return;
  SendHold(way);  // the way counts twice for a finger that has never left
  if (!delayTriggerStart_ || Clock::Now() - *delayTriggerStart_ < TIME_DELAY_TRIGGER) return;
  // Makes the message come once per touch; OnTrg starts the time again.
  delayTriggerStart_.reset();
  Scene::Message(object->name + "_DelayTrg", object);
}

void UIBattleFlick::OnTap() {
  if (bClick) UIFlick::OnTap();
}

void UIBattleFlick::OnFlick(float flickDir) {
  UIFlick::OnFlick(flickDir);
  ResetIgnoreUI();
}

void UIBattleFlick::OnMulti(const std::vector<InputInfo>& infoArray, bool isAllHit) {
  // Begins only with exactly two fingers, when the first could still be a click or both came in
  // the same frame.
  if (keepTwoTouchID_ == InputInfo::None && infoArray.size() == 2) {
    bTwoTouch_ = bClick || (infoArray[0].trg && infoArray[1].trg);
    if (bTwoTouch_) {  // and no longer the flick of one finger
      keepTwoTouchID_ = std::max(infoArray[0].id, infoArray[1].id);
      bClick = false;
      ResetFlick();
    }
  }
  // A third finger or a miss spoils the tap. keepTwoTouchID_ stays set if it had begun, so it
  // can't begin again before OnIdle.
  if (infoArray.size() > 2 || !isAllHit) bTwoTouch_ = false;
  if (!bTwoTouch_) return;
  bool isOver = std::any_of(infoArray.begin(), infoArray.end(),
                            [&](auto& info) { return info.id == keepTwoTouchID_ && info.release; });
  if (!isOver) return;
  Send(FlickDirectID::TwoTouch);
  // Must precede OnIdle, which would otherwise send Cancel after TwoTouch.
  isHeld_ = false;
  ResetIgnoreUI();
  OnIdle();
}

void UIBattleFlick::OnIdle() {
  keepTwoTouchID_ = InputInfo::None;
  bTwoTouch_ = false;
  if (std::exchange(isHeld_, false)) Send(FlickDirectID::Cancel);  // it left among several
}
