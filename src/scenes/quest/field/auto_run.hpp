#pragma once
#include "state/quest_run.hpp"
#include "ui/ui_blink_button.hpp"
#include "ui/ui_common_button.hpp"

// Lets the field walk by itself: when the player wants it, and always while the quest repeats itself.
class AutoRun : public Component {
 public:
  AutoRun() { rematch_->Write("Rematches"); }

  Child<UICommonButton> pauseButton{this, "UIPauseButton"};

  // What the buttons change, and what they are called, where there is nothing to walk.
  void Switch(bool QuestPlaySettings::*setting, const char* startButton, const char* stopButton);

  bool IsAuto() const;
  bool MessageControl(const std::string& message);  // false: it is for somebody else
  // The player has touched the sign of the repetition, and is to be asked whether it should end.
  bool TakeQuestion() { return std::exchange(isAsked_, false); }
  void Show(bool isVisible, bool hasSwitches = true);  // hidden during battles and menus

  void OnFrame() override;

 private:
  Child<UICommonButton> start_{this, "UIAutoRunStartButton"}, stop_{this, "UIAutoRunStopButton"};
  Child<UIBlinkButton> rematch_{this, "UIAutoRematchButtonOnBlink"};
  bool QuestPlaySettings::*setting_ = &QuestPlaySettings::IsEnableFieldAutoMove;
  bool isVisible_ = false, hasSwitches_ = false, isAsked_ = false;
};
