#pragma once
#include <cstdint>
#include <span>

// Makes sounds by formulas. All of them, from a click to a piece of music, are notes that begin, glide and die away.
struct Note {
  // Bar is struck wood or metal, Reed buzzes, Ah to Ee are sung. Noise passes a filter around the frequency, Rumble one
  // below it; Crackle changes as often as the frequency says.
  enum Wave { Sine, Soft, Bar, Hollow, Reed, Ah, Oh, Ee, Noise, Rumble, Crackle };

  Wave wave;
  float from, to;  // Hz
  float seconds;
  float level = 1;
  float start = 0;  // seconds
  float attack = 0.004f;
};

namespace Synth {
constexpr int Rate = 22050;  // samples a second

// Adds a note. What lasts longer than the sound goes on at its beginning, so that a loop has no seam.
void Add(std::span<float> sound, const Note& note, uint32_t seed = 1);
}  // namespace Synth
