/*
 * Mixes notes into a buffer of samples and gives sound an echo. Add picks a source, a table
 * oscillator or a noise generator, and Play drives it sample by sample with glide, vibrato and a
 * loudness curve, adding to what is there. Room stands apart: it takes one sample per call and
 * returns its echoes for two ears.
 */
#include "engine/synth.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {
constexpr float Pi = std::numbers::pi_v<float>;
constexpr int TableSize = 1024;
using Table = std::array<float, TableSize + 1>;  // one turn of a wave; the last value is the first

// How loud the harmonics of a wave are.
float Harmonic(Note::Wave wave, int number) {
  const auto n = static_cast<float>(number);
  const auto sung = [n](float first, float second) {  // what a mouth lets through, for a voice around 220 Hz
    // 1 at the formant and half at 120 Hz beside it: harmonic 4 lies at 880, 80 above 800, and
    // gives 1 / (1 + 0.44) = 0.69.
    const auto near = [n](float formant) { return 1 / (1 + std::pow((n * 220 - formant) / 120, 2.0f)); };
    return (near(first) + 0.5f * near(second) + 0.02f) / std::sqrt(n);
  };
  switch (wave) {
    case Note::Soft: return number <= 5 ? std::pow(n, -2.2f) : 0;
    case Note::Bar: return number == 1 ? 1 : number == 4 ? 0.22f : number == 10 ? 0.05f : 0;
    case Note::Hollow: return number % 2 == 1 && number <= 9 ? std::pow(n, -1.3f) : 0;
    case Note::Reed: return number <= 10 ? 1 / n : 0;
    case Note::Ah: return sung(800, 1200);
    case Note::Oh: return sung(450, 800);
    case Note::Ee: return sung(330, 2200);
    default: return number == 1;
  }
}

// High notes do without the harmonics that lie above the highest frequency that there is: they would come back as wrong
// notes.
const Table& TableOf(Note::Wave wave, float frequency) {
  // The steps hold harmonics up to number 15, 8, 4, 2 and 1. As 16 >> 5 is 0, the loop over them
  // ends within the array; change both numbers together.
  constexpr int most = 16, steps = 5;
  static const auto tables = [] {
    std::array<std::array<Table, steps>, Note::Noise> made{};
    for (int wave = 0; wave < Note::Noise; ++wave)
      for (int number = 1; number < most; ++number)
        if (const float loud = Harmonic(static_cast<Note::Wave>(wave), number); loud > 0)
          for (int step = 0; number <= most >> step; ++step)
            for (int i = 0; i <= TableSize; ++i)
              made[wave][step][i] += loud * std::sin(2 * Pi * static_cast<float>(i * number % TableSize) / TableSize);
    return made;
  }();
  // With a Rate of 48000, a note at 4000 leaves out steps 0 and 1, as 8 * 4000 is above 24000, and
  // takes step 2 with 4 harmonics.
  int step = 0;
  while (step < steps - 1 && static_cast<float>(most >> step) * frequency > Synth::Rate / 2.0f) ++step;
  return tables[wave][step];
}

struct Oscillator {
  const Table& table;
  float overtones;
  float place = 0, dull = 0;

  float Next(float frequency, float loudness) {
    constexpr float step = 1.0f * TableSize / Synth::Rate, turn = 2 * Pi / Synth::Rate;
    place += frequency * step;
    while (place >= TableSize) place -= TableSize;
    const int i = static_cast<int>(place);
    const float bright = table[i] + (table[i + 1] - table[i]) * (place - static_cast<float>(i));
    // A low-pass that opens with loudness: with overtones at 4, its limit sinks from about five
    // times the pitch to the pitch itself as the note fades. A factor above 1 would overshoot.
    dull += std::min(frequency * turn * (1 + overtones * loudness), 1.0f) * (bright - dull);
    return dull;
  }
};

struct Hiss {
  Note::Wave kind;
  uint32_t seed;
  float middle = 0, low = 0, held = 0, until = 0;

  float White() {
    seed = seed * 1664525 + 1013904223;
    return static_cast<float>(static_cast<int32_t>(seed)) / 2147483648.0f;
  }
  float Next(float frequency, float) {
    if (kind == Note::Crackle) {
      until -= frequency / Synth::Rate;
      if (until <= 0) {
        until += 1;
        held = White();
      }
      return held;
    }
    // A state-variable filter in the form that stays stable at every frequency.
    constexpr float damping = 0.9f;
    // The tangent grows without limit towards half the rate, hence the cap.
    const float turn = std::tan(Pi * std::min(frequency / Synth::Rate, 0.45f));
    const float band = (middle + turn * (White() - low)) / (1 + turn * (turn + damping));
    const float below = low + turn * band;
    middle = 2 * band - middle;
    low = 2 * below - low;
    return kind == Note::Noise ? band : below;
  }
};

// Once a note has lasted a while, its pitch sways.
float Sway(const Note& note, float seconds) {
  // No sway up to 0.25 s, full sway from 0.5 s, at 33 / (2 * Pi), about 5 swings a second.
  return 1 + note.vibrato * std::clamp(4 * seconds - 1, 0.0f, 1.0f) * std::sin(33 * seconds);
}

void Play(std::span<float> sound, const Note& note, auto source) {
  const float length = std::max(note.seconds * Synth::Rate, 1.0f), glide = std::pow(note.to / note.from, 1 / length);
  // hold is the share before the fall: at 0.5 and a length of 1000, rest is 1 until 500 and 0.5 at
  // 750, squared 0.25. A hold of 1 makes fall infinite, which min turns into 1: no fall.
  const float rise = 1 / std::max(note.attack * Synth::Rate, 1.0f), fall = 1 / (length * (1 - note.hold));
  // The buffer must not be empty. A note that runs past its end goes on at its beginning, as in a
  // loop.
  std::size_t place = static_cast<std::size_t>(note.start * Synth::Rate) % sound.size();
  float frequency = note.from, sway = 1;
  for (int i = 0; static_cast<float>(i) < length; ++i, frequency *= glide) {
    const auto time = static_cast<float>(i);
    if (note.vibrato > 0 && i % 64 == 0) sway = Sway(note, time / Synth::Rate);
    const float rest = std::min((length - time) * fall, 1.0f), loudness = std::min(time * rise, 1.0f) * rest * rest;
    sound[place] += note.level * loudness * source.Next(frequency * sway, loudness);
    if (++place == sound.size()) place = 0;
  }
}
}  // namespace

void Synth::Add(std::span<float> sound, const Note& note, uint32_t seed) {
  if (note.wave < Note::Noise)
    Play(sound, note, Oscillator{TableOf(note.wave, std::max(note.from, note.to)), note.overtones});
  else
    Play(sound, note, Hiss{note.wave, seed});
}

Synth::Room::Room() {
  constexpr std::size_t corners[]{113, 277}, walls[]{743, 821, 907, 983};  // samples
  for (std::size_t i = 0; i < corners_.size(); ++i) corners_[i].echo.resize(corners[i]);
  for (std::size_t i = 0; i < walls_.size(); ++i) walls_[i].echo.resize(walls[i]);
}

std::array<float, 2> Synth::Room::Next(float sound) {
  for (auto& [echo, place, dull] : corners_) {  // they let all pitches pass, but at different times
    const float before = echo[place];
    // A single 1 leaves as -0.5 at once and, one echo length later, as 1 - 0.5 * 0.5 = 0.75.
    echo[place] = sound + 0.5f * before;
    sound = before - 0.5f * echo[place];
    if (++place == echo.size()) place = 0;
  }
  std::array<float, 2> ears{};
  for (std::size_t i = 0; i < walls_.size(); ++i) {
    auto& [echo, place, dull] = walls_[i];
    dull += 0.5f * (echo[place] - dull);
    ears[i % 2] += dull;
    // Each round keeps 0.78 of the lowest tones and less of the high ones, which dull has
    // weakened; from 1 on, the echo would not die away.
    echo[place] = sound + 0.78f * dull;
    if (++place == echo.size()) place = 0;
  }
  return ears;
}
