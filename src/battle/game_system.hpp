/*
 * Hands battle code the engine clock's delta as its time step.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "engine/clock.hpp"

class GameSystem {
 public:
  static void Create() UNBUILT
  static void LateUpdate() UNBUILT
  static float GetGameDeltaSecond() UNBUILT_RETURN(Clock::Delta())
};
