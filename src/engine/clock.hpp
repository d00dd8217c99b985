#pragma once
#include <cstdint>

// Game time, in seconds.
namespace Clock {
inline constexpr float FixedStep = 0.02f;

float Delta();        // of this frame, times the scale
float SmoothDelta();  // Delta, evened out over some frames
double Now();         // game time since the start
double RealNow();     // real time since the start
uint64_t FrameCount();
float Scale();  // 0 stops game time
void Scale(float scale);
}  // namespace Clock
