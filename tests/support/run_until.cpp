/*
 * Runs engine frames in a loop that tests the condition first, so one that already holds costs no
 * frame.
 */
#include "support/run_until.hpp"

#include <chrono>

#include "engine/engine.hpp"

bool RunUntil(Engine& engine, const std::function<bool()>& condition, float frameSeconds) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (!condition()) {
    if (std::chrono::steady_clock::now() > end) return false;
    engine.Frame(frameSeconds);
  }
  return true;
}
