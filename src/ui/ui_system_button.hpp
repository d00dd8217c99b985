#pragma once
#include "ui/ui_common_button.hpp"

// A button of the system's own dialogs. They answer at once, while the messages of other buttons wait.
class UISystemButton : public UICommonButton {
 public:
  bool useDefaultColor = false;  // otherwise it has the colours of a plain button

  void OnWake() override;
  void OnClick() override;
};
