#pragma once
#include <string>
#include <string_view>

#include "ui/ui_button.hpp"

// A press that lasts sends the name of the object with "_@Long" while the finger is still down; its release is no
// click.
class UILongPressButton : public UIButton {
 public:
  float HOLD_TIMER = 0.3f;  // seconds

  static bool IsLongTap(std::string_view message, std::string_view targetName) {
    return message == std::string(targetName) + "_@Long";
  }

  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnClick() override;

 protected:
  virtual std::string_view HoldSuffix() const { return "_@Long"; }
  bool bSendHold = false;  // this press has lasted

 private:
  double trgTime_ = 0;
};

// Sends "_@Hold" instead, and "_@Release" when the finger leaves after that.
class UILongPressHoldButton : public UILongPressButton {
 public:
  void OnRelease(bool bHit) override;

 protected:
  std::string_view HoldSuffix() const override { return "_@Hold"; }
};
