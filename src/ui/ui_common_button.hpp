#pragma once
#include "ui/ui_button.hpp"

// A button in the colours that most buttons of the menus share.
class UICommonButton : public UIButton {
 public:
  static constexpr Color UsualColor{0.09803922f, 0.6862745f, 0.88235295f}, ChosenColor{0.9529412f, 0.59607846f, 0};

  UICommonButton() {
    initColor = UsualColor;
    targetColor = ChosenColor;
    activeColor = {0.21568628f, 0.8627451f, 1};
  }
  void SetSelectColor() { Paint(activeColor); }
  void SetCancelColor() { Paint(UsualColor); }
  void ShowChosen(bool isChosen) { Paint(isChosen ? ChosenColor : UsualColor); }  // among several
  void Offer(bool isPossible = true) {                                            // on a page that shares it
    object->SetActive(true);
    Enable(isPossible);
  }

  void OnWake() override;
};
