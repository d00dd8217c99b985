#pragma once
#include <optional>
#include <vector>

#include "ui/ui_flick.hpp"

class UIButton;

// The area that covers the battle screen. In addition it tells of a finger that stays, by the name of its object with
// "_DelayTrg", and of a tap with two fingers, as TwoTouch.
class UIBattleFlick : public UIFlick {
 public:
  std::vector<Handle<UIButton>> IgnoreUI;  // lie over the area; a flick that begins on them is no click

  void ResetIgnoreUI() const;

  bool IsSingle() const override { return false; }
  void OnTrg(bool bHit) override;
  void OnHold(bool bHit) override;
  void OnRelease(bool bHit) override;
  void OnMulti(const std::vector<InputInfo>& infoArray, bool isAllHit) override;
  void OnIdle() override;
  void OnTap() override;
  void OnFlick(float flickDir) override;

 private:
  std::optional<double> delayTriggerStart_;  // while a finger may still stay long enough
  int keepTwoTouchID_ = InputInfo::None;     // the finger whose end ends the tap with two
  bool bTwoTouch_ = false;
  bool isHeld_ = false;  // nobody has heard yet that the finger has left
};
