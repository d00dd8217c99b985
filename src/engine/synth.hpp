#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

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
  float hold = 0;       // the share of its time before it begins to die away
  float vibrato = 0;    // by which share its pitch sways, once it has lasted a while
  float overtones = 9;  // so many are heard while it is loud; the fainter, the duller
};

namespace Synth {
constexpr int Rate = 22050;  // samples a second

// Adds a note. What lasts longer than the sound goes on at its beginning, so that a loop has no seam.
void Add(std::span<float> sound, const Note& note, uint32_t seed = 1);

// What the walls of a room send back: echoes of echoes, which grow duller and run into each other.
class Room {
 public:
  Room();
  std::array<float, 2> Next(float sound);  // for each ear

 private:
  struct Wall {
    std::vector<float> echo;
    std::size_t place = 0;
    float dull = 0;
  };
  std::array<Wall, 2> corners_;
  std::array<Wall, 4> walls_;
};
}  // namespace Synth
