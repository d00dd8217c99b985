/*
 * Update adopts the requested state before calling its handler, so asking for the running state
 * again doesn't count as a first frame.
 */
#include "framework/state/simple_state.hpp"

#include <utility>

namespace Typedefine {
void SimpleState::Update() {
  StateIndex previous = std::exchange(current_, next_);
  if (current_ != -1) states_.at(current_).update(previous != current_);
}

void SimpleState::MessageControl(const std::string& message, const Any& parameter) {
  if (current_ != -1) states_.at(current_).messageControl(message, parameter);
}
}  // namespace Typedefine
