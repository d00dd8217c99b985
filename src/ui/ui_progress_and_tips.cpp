/*
 * Shows the pages of richGuideMessage in turn, by timer or by TurnPage; turning_ holds the running
 * change and blocks another until it is done.
 */
#include "ui/ui_progress_and_tips.hpp"

#include "engine/clock.hpp"

void UIProgressAndTips::OnFirstFrame() {
  uiBalloon->object->SetActive(!richGuideMessage.empty());
  if (!richGuideMessage.empty()) turning_ = Run(CoShowPage());
}

void UIProgressAndTips::OnFrame() {
  localTimer_ += Clock::Delta();
  if (tipsChangeTimerSpan > 0 && localTimer_ >= tipsChangeTimerSpan) TurnPage();
}

void UIProgressAndTips::TurnPage() {
  if (richGuideMessage.empty() || turning_.IsRunning()) return;
  localTimer_ = 0;
  turning_ = Run(CoTurnPage());
}

Task UIProgressAndTips::CoTurnPage() {
  co_await allPurposeBalloon->CoPlay(1);
  // With 3 pages, 2 is followed by 0. Counted once the balloon has played motion 1, so the old
  // text stays until then.
  pageNO_ = (pageNO_ + 1) % richGuideMessage.size();
  co_await CoShowPage();
}

Task UIProgressAndTips::CoShowPage() {
  uiBalloon->SetBalloon(richGuideMessage[pageNO_]);
  co_await allPurposeBalloon->CoPlay(0);
}
