#pragma once
#include "engine/clock.hpp"
#include "engine/task.hpp"

// Waits until something is the case, for so many seconds at most. False: it still isn't, and the game goes on without.
//   if (!co_await Within(10, [this] { return picture->IsLoaded(); })) ShowPlaceholder();
// Time in which the operation stands still doesn't count.
template <class Condition>
TaskOf<bool> Within(float seconds, Condition isMet) {
  while (!isMet()) {
    if (seconds <= 0) co_return false;
    co_await NextFrame();
    seconds -= Clock::Delta();
  }
  co_return true;
}
