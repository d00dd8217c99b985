#pragma once
#include "definitions/timer.hpp"
#include "framework/state/state_index.hpp"

namespace Typedefine {
// The steps of something that its owner writes as a switch. Each frame the owner does the work of the step Current and
// then calls Update.
class Sequence {
 public:
  explicit Sequence(StateIndex current) : Current(current) {}

  StateIndex Current;
  timer Timer;          // seconds in this step
  bool IsStart = true;  // the step's first frame

  void Next(StateIndex next) { next_ = next; }
  void Update() {
    IsStart = next_ != -1;
    if (IsStart) {
      Current = next_;
      next_ = -1;
      Timer.Zero();
    } else {
      ++Timer;
    }
  }

 private:
  StateIndex next_ = -1;
};
}  // namespace Typedefine
