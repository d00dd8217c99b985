#pragma once
#include "engine/declared.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"

// A button of a menu. It gives way to the finger: motion 0 when it is pressed, motion 1 when the finger leaves.
class UILobbyMenuButton : public UICommonButton {
 public:
  UILobbyMenuButton() { isRefusedAtOnce = true; }

  Child<CMotion::Possession> motions{
      this, "", CMotion::Ghosts({{CMotion::GhostID::LobbyMenuButtonDown}, {CMotion::GhostID::LobbyMenuButtonUp}})};

  void OnTrg(bool bHit) override;
  void OnRelease(bool bHit) override;

 private:
  void Move(bool isDown);
  bool isDown_ = false;
};
