#pragma once
#include "ui/ui_button.hpp"

// A button in the colours that most buttons of the menus share.
class UICommonButton : public UIButton {
 public:
  static constexpr Color UsualColor{0.09803922f, 0.6862745f, 0.88235295f}, ChosenColor{0.9529412f, 0.59607846f, 0};
  Color defaultColor = UsualColor;

  void SetSelectColor() { SetColor(activeColor); }
  virtual void SetCancelColor() { SetColor(defaultColor); }
  void Paint(Color color) {  // for good
    defaultColor = initColor = color;
    SetColor(color);
  }
  void ShowChosen(bool isChosen) { Paint(isChosen ? ChosenColor : UsualColor); }  // among several
  void Enable(bool isEnabled) { isEnabled ? EnableButton(), SetCancelColor() : DisableButton(); }
  void Offer(bool isPossible = true) { object->SetActive(true), Enable(isPossible); }  // on a page that shares it

  void OnWake() override;
};
