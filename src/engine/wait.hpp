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

// Calls it in every frame with the part of the time that has passed, from 0 on, and with 1 at the end.
//   co_await Gradually(0.5f, [this](float part) { picture->color.a = part; });
template <class Show>
Task Gradually(float seconds, Show show) {
  for (float time = 0; time < seconds; time += Clock::Delta()) {
    show(time / seconds);
    co_await NextFrame();
  }
  show(1.0f);
}
