#include "ui/ui_lobby_menu_button.hpp"

void UILobbyMenuButton::Move(bool isDown) {
  isDown_ = isDown;
  motions->SelectPlay(isDown ? 0 : 1);
  motions->Flush();
}

void UILobbyMenuButton::Reset() {
  UIButton::Reset();
  isDown_ = false;
}

void UILobbyMenuButton::OnTrg(bool bHit) {
  UIButton::OnTrg(bHit);
  if (bTrg) Move(true);
}

void UILobbyMenuButton::OnRelease(bool bHit) {
  UIButton::OnRelease(bHit);
  if (isDown_) Move(false);
}
