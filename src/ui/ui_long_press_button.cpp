#include "ui/ui_long_press_button.hpp"

#include <utility>

#include "definitions/global.hpp"
#include "definitions/quick_menu.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/quick_menu.hpp"

void UILongPressButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  trgTime_ = Clock::Now();
  bSendHold = false;
}

void UILongPressButton::OnHold(bool bHit) {
  UIButton::OnHold(bHit);
  if (!bEnable || !bTrg || bSendHold || Clock::Now() - trgTime_ <= HOLD_TIMER) return;
  bSendHold = true;
  Send(HoldSuffix());
}

void UILongPressButton::OnClick() {
  if (bSendHold)
    SetColor(initColor);
  else
    UIButton::OnClick();
}

void UILongPressHoldButton::OnRelease(bool bHit) {
  if (!bEnable) return;
  UILongPressButton::OnRelease(bHit);
  if (std::exchange(bSendHold, false)) Send("_@Release");
}

bool IsQuickMenuOpened() {
  return Global::quickMenu && Global::quickMenu->menuState == Definition::QuickMenu::MenuState::Open;
}

bool IsSystemDialogShown() { return Scene::dialogManager && Scene::dialogManager->isSystemDialog; }
