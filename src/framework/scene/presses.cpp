/*
 * Joins messages and waiting code: Take stores a press or an order to leave, and CoNext polls once
 * per frame until there is one.
 */
#include "framework/scene/presses.hpp"

#include <utility>

#include "definitions/global.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_button.hpp"

TaskOf<Press> Presses::CoNext() {
  // Listening again after being told to leave refuses the order.
  if (std::exchange(isLeaveTold_, false)) Global::quickMenu->CancellOrder();
  next_.reset();
  isListening_ = true;
  while (!next_ && !isLeaveOrdered_) co_await NextFrame();
  isListening_ = false;
  if (!std::exchange(isLeaveOrdered_, false)) co_return std::move(*next_);
  isLeaveTold_ = true;
  co_return Press{"UIReturnToLobbyButton", {}};
}

void Presses::Take(const std::string& message, const Any& parameter) {
  if (QuickMenu::IsSceneChangeMessage(message) && parameter.IsEmpty()) {
    isLeaveOrdered_ = true;
  } else {
    UIButton::ButtonReset(parameter);
    // The first press wins; later ones before the next frame are dropped.
    if (isListening_ && !next_) next_ = Press{message, parameter};
  }
}
