#pragma once
#include <span>

// What the active sources play, from where the last call ended: 44,100 pairs of samples a second, left and right.
void MixSound(std::span<float> stereo);
