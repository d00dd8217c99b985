#pragma once
#include <span>

// What the active sources play, from where the last call ended: 44,100 pairs of samples a second, left and right.
// Whoever plays it live doesn't wait for a placeholder that is still being made.
void MixSound(std::span<float> stereo, bool isLive = false);
