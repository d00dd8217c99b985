/*
 * Plays motion 0 when a press begins and motion 1 when it is released.
 */
#include "ui/ui_lobby_menu_button.hpp"

void UILobbyMenuButton::Move(bool isDown) {
  isDown_ = isDown;
  motions->SelectPlay(isDown ? 0 : 1);
  motions->Flush();
}

void UILobbyMenuButton::OnTrg(bool bHit) {
  UICommonButton::OnTrg(bHit);
  if (bTrg) Move(true);
}

void UILobbyMenuButton::OnRelease(bool bHit) {
  UICommonButton::OnRelease(bHit);
  // Goes by isDown_, because sliding off has already cleared bTrg.
  if (isDown_) Move(false);
}
