/*
 * Keeps a quest setting and the buttons that change it in step. MessageControl turns presses into
 * the setting, and OnFrame derives from it which buttons can be seen, so a change made elsewhere
 * shows too.
 */
#include "scenes/quest/field/auto_run.hpp"

#include "definitions/global.hpp"
#include "state/global_quest.hpp"

void AutoRun::Switch(bool QuestPlaySettings::*setting, const char* startButton, const char* stopButton) {
  setting_ = setting;
  start_->object->name = startButton;
  stop_->object->name = stopButton;
}

// A repeated quest runs by itself even with the setting off.
bool AutoRun::IsAuto() const { return (*Global::quest).*setting_ || Global::quest->IsReOrderQuest; }

bool AutoRun::MessageControl(const std::string& message) {
  if (start_->Sent(message) || stop_->Sent(message)) {
    (*Global::quest).*setting_ = start_->Sent(message);
  } else if (rematch_->Sent(message)) {
    // Only noted here; TakeQuestion hands it on once.
    isAsked_ = true;
  } else {
    return false;
  }
  return true;
}

void AutoRun::Show(bool isVisible, bool hasSwitches) {
  isVisible_ = isVisible;
  hasSwitches_ = isVisible && hasSwitches;
  // Applied at once instead of in the next frame.
  OnFrame();
}

void AutoRun::OnFrame() {
  const bool isRepeated = Global::quest->IsReOrderQuest, isWalking = (*Global::quest).*setting_;
  pauseButton->object->SetActive(isVisible_ && !IsAuto());
  start_->object->SetActive(hasSwitches_ && !isRepeated && !isWalking);
  stop_->object->SetActive(hasSwitches_ && !isRepeated && isWalking);
  rematch_->object->SetActive(hasSwitches_ && isRepeated);
}
