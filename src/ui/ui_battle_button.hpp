#pragma once
#include "ui/ui_button.hpp"

// Announces every touch too, even while it is disabled.
class UIBattleButton : public UIButton {
 public:
  static constexpr const char* TrgMessage = "UIBattleButton_Trg";

  void OnTrg(bool bHit) override;

 protected:
  void SoundPressed() const override {}  // the battle answers
};
