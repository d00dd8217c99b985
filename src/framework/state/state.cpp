/*
 * Runs the handlers of one state at a time and swaps states only at the top of Update, so a Next
 * from start, update or a message waits for the following Update.
 */
#include "framework/state/state.hpp"

namespace Typedefine {
void State::Update() {
  if (current_ != next_) {
    if (current_ != -1) states_.at(current_).end();
    current_ = next_;  // the end handler may have chosen another one
    if (current_ != -1) states_.at(current_).start();
  }
  if (current_ != -1) states_.at(current_).update();
}

void State::LateUpdate() {
  if (current_ != -1) states_.at(current_).lateUpdate();
}

void State::MessageControl(const std::string& message, const Any& parameter) {
  if (current_ != -1) states_.at(current_).messageControl(message, parameter);
}
}  // namespace Typedefine
