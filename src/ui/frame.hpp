#pragma once
#include "engine/clock.hpp"

// Battles and older motions count time in frames of a 50th of a second.
namespace Frame {
inline constexpr int SettingFPS = 50;

inline float deltaSecond() { return Clock::Delta(); }
inline float deltaFrame() { return Clock::Delta() * SettingFPS; }
inline float FPS() { return 1 / Clock::Delta(); }
constexpr float SecondToFrame(float second) { return second * SettingFPS; }
constexpr float FrameToSecond(float frame) { return frame / SettingFPS; }
constexpr float TrueFrameToSecond(float frame) { return frame / 60; }          // of the game's clock
constexpr float AnimationKeyFrameToSecond(float frame) { return frame / 30; }  // of the designers' clips
}  // namespace Frame
