#pragma once
#include "engine/declared.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_button.hpp"

// Moves while it is touched: with motion 0 when it is pressed, with motion 1 when the finger leaves.
class UILobbyMenuButton : public UIButton {
 public:
  UILobbyMenuButton() { isRefusedAtOnce = true; }

  Child<CMotion::Possession> motions{
      this, "", CMotion::Ghosts({{CMotion::GhostID::LobbyMenuButtonDown}, {CMotion::GhostID::LobbyMenuButtonUp}})};

  void Reset() override;
  void OnTrg(bool bHit) override;
  void OnRelease(bool bHit) override;

 private:
  void Move(bool isDown);
  bool isDown_ = false;
};
