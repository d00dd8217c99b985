#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <random>
#include <vector>

#include "base/file.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "engine/audio_file.hpp"
#include "engine/bundle.hpp"
#include "engine/synth.hpp"
#include "resources/placeholders.hpp"

// Everything keeps to the white keys, so that what sounds together fits together.
namespace {
using enum Note::Wave;
constexpr float C4 = 261.6f, E4 = 329.6f, G4 = 392, A4 = 440, C5 = 523.3f, D5 = 587.3f, E5 = 659.3f, G5 = 784, A5 = 880,
                C6 = 1046.5f, D6 = 1174.7f, E6 = 1318.5f, G6 = 1568;

struct Effect {
  std::string_view words;     // parts of a sound's name, in small letters; the first row with one that occurs counts
  float loudness;             // 1: as loud as a hit
  std::array<Note, 5> notes;  // wave, from, to, seconds, level, start, attack
};
constexpr Effect Effects[]{
    {"sestoryevent", 0.5f, {{{Noise, 600, 2200, 0.3f, 1, 0, 0.15f}, {Soft, A4, A4, 0.6f, 0.4f, 0.2f}}}},
    // Enemies
    {"_se_roar _se_shout _se_angry",
     1,
     {{{Reed, 130, 85, 0.5f, 1, 0, 0.08f},
       {Oh, 210, 115, 0.5f, 0.8f, 0, 0.1f},
       {Rumble, 900, 350, 0.5f, 1.5f, 0, 0.1f}}}},
    {"_se_dead _se_death se_darker se_native",
     0.8f,
     {{{Oh, 240, 70, 0.48f, 1, 0, 0.03f}, {Rumble, 900, 150, 0.45f, 1}}}},
    {"_se_voice _se_chirp _se_menace _se_stay _se_wait",
     0.5f,
     {{{Ah, 210, 300, 0.14f, 1, 0, 0.03f}, {Oh, 260, 170, 0.25f, 1, 0.12f, 0.03f}}}},
    {"_se_step _se_walk _se_land _se_move _se_jump",
     0.35f,
     {{{Rumble, 420, 130, 0.1f, 2}, {Noise, 1400, 700, 0.05f, 0.25f, 0.01f}}}},
    {"_se_dam _se_dmg _se_down", 0.7f, {{{Ah, 330, 190, 0.2f, 1, 0, 0.01f}, {Rumble, 900, 250, 0.15f, 1}}}},
    {"_se_", 0.7f, {{{Noise, 500, 1900, 0.2f, 1, 0, 0.1f}, {Oh, 180, 110, 0.3f, 0.4f, 0, 0.05f}}}},
    // The interface
    {"target chipon click draw", 0.35f, {{{Bar, C6, C6, 0.09f}, {Noise, 3000, 1500, 0.02f, 0.5f}}}},
    {"countdown dice roulette", 0.4f, {{{Bar, A5, A5, 0.12f}, {Bar, E5, E5, 0.12f, 0.6f, 0.1f}}}},
    {"warning perception encoun dragonroar",
     0.6f,
     {{{Hollow, A4, A5, 0.3f, 1, 0, 0.05f},
       {Hollow, A4, A5, 0.3f, 1, 0.33f, 0.05f},
       {Hollow, A4, A5, 0.3f, 1, 0.66f, 0.05f},
       {Rumble, 150, 100, 0.9f, 1}}}},
    {"error fail miss leisurelose timeup interfacedeath",
     0.45f,
     {{{Soft, E4, E4, 0.2f}, {Soft, C4, C4 * 0.98f, 0.45f, 1, 0.14f}}}},
    {"cancel windowclear", 0.35f, {{{Bar, A5, A5, 0.1f}, {Bar, D5, D5, 0.2f, 0.8f, 0.06f}}}},
    {"slide popup tutorialin next",
     0.25f,
     {{{Noise, 700, 2400, 0.16f, 1, 0, 0.06f}, {Noise, 1800, 900, 0.08f, 0.7f, 0.14f}}}},
    {"decision accept start success", 0.45f, {{{Bar, G5, G5, 0.16f, 0.7f}, {Bar, D6, D6, 0.4f, 0.7f, 0.07f}}}},
    {"levelup lvup clear perfect rank evolve complete result finishbattle kizuna wepmax leisurewin full",
     0.6f,
     {{{Bar, C5, C5, 0.5f},
       {Bar, E5, E5, 0.5f, 1, 0.1f},
       {Bar, G5, G5, 0.5f, 1, 0.2f},
       {Bar, C6, C6, 0.65f, 1, 0.3f},
       {Soft, C5, C5, 0.9f, 0.4f, 0.05f, 0.2f}}}},
    {"drop get bonus medal compens register shop",
     0.45f,
     {{{Bar, C6, C6, 0.12f}, {Bar, G6, G6, 0.3f, 0.8f, 0.06f}, {Bar, E6, E6, 0.25f, 0.5f, 0.13f}}}},
    {"equip", 0.5f, {{{Noise, 3500, 1800, 0.05f}, {Bar, G5, G5, 0.25f, 0.5f, 0.03f}, {Sine, 160, 90, 0.1f}}}},
    // Elements
    {"foie fire flame burn", 0.8f, {{{Rumble, 1600, 250, 0.48f, 2, 0, 0.06f}, {Crackle, 2500, 600, 0.4f, 0.15f}}}},
    {"barta _ice",
     0.6f,
     {{{Bar, E6, E6, 0.3f}, {Bar, 2490, 2490, 0.4f, 0.7f, 0.05f}, {Noise, 5000, 3000, 0.25f, 0.6f}}}},
    {"zonde thunder electric", 0.7f, {{{Crackle, 6000, 900, 0.35f}, {Reed, 110, 65, 0.3f, 0.5f}}}},
    {"zan wind sonic", 0.7f, {{{Noise, 700, 2600, 0.22f, 1, 0, 0.1f}, {Noise, 2600, 500, 0.28f, 1, 0.18f, 0.06f}}}},
    {"gran light heal recover resta reviv shifta deband",
     0.6f,
     {{{Soft, A5, A5, 0.45f, 0.6f, 0, 0.1f},
       {Soft, E6, E6, 0.4f, 0.5f, 0.08f, 0.1f},
       {Bar, A5 * 2, A5 * 2, 0.3f, 0.3f, 0.12f}}}},
    {"megid judgment", 0.8f, {{{Reed, 98, 49, 0.48f, 0.7f, 0, 0.1f}, {Rumble, 300, 90, 0.48f, 2, 0, 0.1f}}}},
    // Hits
    {"counter justattack",
     0.9f,
     {{{Noise, 3200, 900, 0.12f, 1.5f}, {Bar, D6, D6, 0.4f, 0.6f}, {Sine, 150, 60, 0.15f}}}},
    {"guard barrier damagecut",
     0.7f,
     {{{Noise, 2500, 1500, 0.05f}, {Bar, G4, G4, 0.3f}, {Bar, 1130, 1110, 0.35f, 0.6f}}}},
    {"dmg_slash dmg_thrust", 1, {{{Noise, 3600, 800, 0.16f, 1.5f}, {Sine, 190, 70, 0.12f}}}},
    {"dmg_gun", 0.9f, {{{Noise, 2200, 700, 0.09f, 1.5f}, {Sine, 240, 90, 0.08f}}}},
    {"pc_dmg down dead",
     1,
     {{{Noise, 1400, 450, 0.16f, 2.5f}, {Rumble, 900, 250, 0.2f, 2}, {Sine, 150, 60, 0.2f, 0.5f}}}},
    {"dmg damage damege hit clash", 1, {{{Rumble, 2400, 300, 0.16f, 1.5f}, {Sine, 170, 60, 0.16f}}}},
    {"burst blast bomb explo break shock impact",
     1,
     {{{Rumble, 1500, 120, 0.5f, 2.5f}, {Sine, 110, 35, 0.4f}, {Crackle, 3000, 500, 0.2f, 0.3f}}}},
    {"charge gauge force", 0.5f, {{{Soft, C5, C6, 0.4f, 1, 0, 0.2f}, {Noise, 1000, 4000, 0.4f, 0.3f, 0, 0.2f}}}},
    // Weapons
    {"launc", 1, {{{Rumble, 1300, 150, 0.35f, 2}, {Sine, 120, 40, 0.25f}}}},
    {"bow", 0.6f, {{{Noise, 1500, 3600, 0.18f, 0.6f, 0.02f, 0.05f}, {Soft, 330, 215, 0.25f}}}},
    {"rifle tsmg shot", 0.8f, {{{Noise, 3200, 500, 0.12f, 1.5f}, {Sine, 260, 60, 0.1f}}}},
    {"katana dagger dualblade",
     0.6f,
     {{{Noise, 1200, 3400, 0.14f, 1, 0, 0.05f}, {Bar, 1568, 1560, 0.3f, 0.06f, 0.05f}}}},
    {"knuckle kick jetboots step",
     0.7f,
     {{{Noise, 1500, 500, 0.16f, 1.5f, 0, 0.04f}, {Sine, 150, 70, 0.12f, 0.4f, 0.06f}}}},
    {"rod wand thalys", 0.5f, {{{Noise, 1500, 3200, 0.2f, 0.5f, 0, 0.08f}, {Soft, E5, A5, 0.25f, 0.5f, 0, 0.05f}}}},
    {"05_item avoid", 0.7f, {{{Noise, 600, 1900, 0.16f, 1, 0, 0.08f}, {Noise, 1900, 500, 0.2f, 1, 0.12f, 0.04f}}}},
    // The rest of the interface
    {"expup chipexp compose paramup classchanged",
     0.35f,
     {{{Bar, C5, C5, 0.15f}, {Bar, E5, E5, 0.15f, 1, 0.05f}, {Bar, G5, G5, 0.3f, 1, 0.1f}}}},
    {"rocket", 0.7f, {{{Noise, 400, 3200, 0.7f, 1, 0, 0.3f}, {Reed, 70, 190, 0.7f, 0.3f, 0, 0.3f}}}},
    {"barrel ground open",
     0.7f,
     {{{Rumble, 1400, 250, 0.2f, 2.5f}, {Sine, 140, 60, 0.2f, 0.5f}, {Bar, C4, C4, 0.2f, 0.3f}}}},
    {"loop", 0.25f, {{{Soft, C4, E4, 0.5f, 1, 0, 0.2f}, {Soft, E4, C4, 0.5f, 1, 0.45f, 0.2f}}}},
    {"playerchip appear unlock ghost apprais story reach",
     0.45f,
     {{{Soft, A5, A5, 0.4f, 0.6f, 0, 0.08f},
       {Bar, E6, E6, 0.4f, 0.7f, 0.08f},
       {Bar, A5 * 2, A5 * 2, 0.3f, 0.4f, 0.16f}}}},
    {"", 0.4f, {{{Bar, E5, E5, 0.2f}, {Bar, A5, A5, 0.25f, 0.6f, 0.06f}}}},
};

// Of a white key; 0 is the C below the middle one.
float Pitch(int key) {
  constexpr int halfTones[]{0, 2, 4, 5, 7, 9, 11};
  return C4 / 2 * std::exp2(static_cast<float>(key / 7) + static_cast<float>(halfTones[key % 7]) / 12);
}

struct Song {
  std::string_view words;             // as above
  float tempo;                        // beats a minute
  std::array<int, 8> chords, others;  // a bar each: the white key that they stand on, counted from C
  Note::Wave melody;
  float drums, runs;  // how loud: the beat, and the notes of the chord one after the other
};
constexpr Song Pieces[]{
    {"boss raid", 144, {5, 5, 3, 4, 5, 5, 1, 2}, {3, 3, 4, 4, 1, 1, 2, 2}, Hollow, 1, 0.5f},
    {"battle survival", 126, {5, 3, 0, 4, 5, 3, 1, 2}, {1, 5, 3, 0, 1, 5, 2, 2}, Hollow, 0.7f, 0.4f},
    {"field tower quest", 96, {1, 4, 0, 5, 1, 4, 3, 4}, {3, 4, 2, 5, 3, 4, 0, 0}, Soft, 0.25f, 0.4f},
    {"clear result", 104, {0, 3, 0, 4, 5, 3, 4, 0}, {3, 0, 3, 0, 1, 5, 1, 4}, Bar, 0.2f, 0.6f},
    {"leisure scratch", 112, {0, 4, 5, 3, 0, 4, 3, 4}, {3, 3, 0, 0, 1, 1, 4, 4}, Bar, 0.2f, 0.5f},
    {"title", 66, {3, 4, 2, 5, 3, 4, 0, 0}, {5, 2, 3, 0, 5, 2, 3, 4}, Soft, 0, 0.35f},
    {"", 80, {0, 5, 3, 4, 0, 2, 3, 4}, {5, 2, 3, 0, 1, 5, 4, 4}, Bar, 0, 0.3f},
};

// Eight bars of a piece.
struct Part {
  std::string_view thoughts;  // of the melody, a letter for each bar; it rests where there is none
  bool isElsewhere;           // over the other chords, lower and with another voice
  bool isDoubled;             // a second voice goes along
  float drums, runs, bass;    // shares of what the piece has
};
constexpr std::array<Part, 7> Parts{{{"ABACABAD", false, false, 1, 0.7f, 1},
                                     {"ABACEBAD", false, true, 1, 1, 1},
                                     {"FGFHFGFD", true, false, 0.7f, 0.8f, 1},
                                     {"A   C   ", false, false, 0.2f, 0.5f, 0.5f},
                                     {"ABACABAD", false, true, 1, 1, 1},
                                     {"FGFHEGFD", true, true, 1, 0.6f, 1},
                                     {"        ", false, false, 0.5f, 1.2f, 0.7f}}};

const auto& FindRow(const auto& rows, std::string_view name) {
  return *std::ranges::find_if(rows, [name](auto& row) {
    return std::ranges::any_of(Split(row.words, " "), [name](auto& word) { return Contains(name, word); });
  });
}

float Loudness(std::span<const float> sound) {
  double sum = 0;
  for (float value : sound) sum += value * value;
  return static_cast<float>(std::sqrt(sum / static_cast<double>(sound.size())));
}

Ref<const Recording> Record(int channels, std::size_t length, auto sample, float variety = 0) {
  auto recording = New<Recording>(Recording{channels, Synth::Rate, {}, variety});
  recording->samples.reserve(length * static_cast<std::size_t>(channels));
  for (std::size_t i = 0; i < length; ++i)
    for (int channel = 0; channel < channels; ++channel)
      recording->samples.push_back(static_cast<int16_t>(std::clamp(sample(i, channel), -1.0f, 1.0f) * 32767));
  return recording;
}

Ref<const Recording> MakeEffect(std::span<const Note> notes, float loudness, float pitch, uint32_t seed,
                                float variety = 0) {
  float seconds = 0;
  for (auto& note : notes) seconds = std::max(seconds, note.start + note.seconds);
  std::vector<float> sound(static_cast<std::size_t>(seconds * Synth::Rate) + 2);
  for (Note note : notes) {
    if (note.seconds == 0) continue;
    note.from *= pitch, note.to *= pitch;
    Synth::Add(sound, note, seed);
  }
  // The loudest twentieth of a second counts, but no peak may be cut off.
  constexpr std::size_t window = Synth::Rate / 20;
  float loudest = 0, peak = 0;
  for (std::size_t i = 0; i < sound.size(); i += window / 2)
    loudest = std::max(loudest, Loudness(std::span(sound).subspan(i, std::min(window, sound.size() - i))));
  for (float value : sound) peak = std::max(peak, std::abs(value));
  const float factor = loudness * std::min(0.2f / loudest, 0.7f / peak);
  return Record(
      1, sound.size(), [&](std::size_t i, int) { return factor * sound[i]; }, variety);
}

// Soft syllables, which rise and fall like speech.
Ref<const Recording> MakeVoice(uint32_t seed, float seconds) {
  std::minstd_rand random(seed);
  std::vector<Note> syllables;
  const float pitch = 200 + static_cast<float>(random() % 60);
  for (float start = 0; start + 0.2f < seconds;) {
    const float rise = 0.9f + static_cast<float>(random() % 30) / 100,
                length = 0.16f + static_cast<float>(random() % 10) / 100;
    syllables.push_back(
        {std::array{Ah, Oh, Ee}[random() % 3], pitch * rise, pitch * rise * 0.92f, length, 1, start, 0.04f});
    start += length * (random() % 5 == 0 ? 1.6f : 0.8f);
  }
  return MakeEffect(syllables, 0.6f, 1, 1);
}

struct Composer {
  const Song& piece;
  uint32_t seed;
  const float beat = 60 / piece.tempo, bar = 4 * beat;
  std::vector<float> sound{std::vector<float>(Parts.size() * 8 * static_cast<std::size_t>(bar * Synth::Rate))};

  void Play(Note::Wave wave, float from, float to, float seconds, float level, float start, float attack = 0.005f) {
    if (level > 0) Synth::Add(sound, {wave, from, to, seconds, level, start, attack}, seed);
  }
  const auto& ChordsOf(const Part& part) const { return part.isElsewhere ? piece.others : piece.chords; }

  void Accompany(const Part& part, float begin, std::size_t order) {
    std::minstd_rand random(seed);
    const float drums = piece.drums * part.drums, runs = piece.runs * part.runs;
    const bool isDriving = piece.drums > 0.5f && part.drums > 0.5f;
    for (std::size_t number = 0; number < 8; ++number) {
      const float start = begin + static_cast<float>(number) * bar;
      const int root = ChordsOf(part)[number];
      const bool isOdd = number % 2 == 1, isLast = number == 7;
      // Folded into one octave, the notes of a chord lie close to those of the last.
      const auto chord = [root](int place) { return Pitch(7 + (root + 2 * place) % 7); };
      for (int i = 0; i < 3; ++i) Play(Soft, chord(i), chord(i), 1.5f * bar, 0.16f, start, 0.6f * bar);
      for (int i = 0; i < 8; ++i) {
        const float time = start + static_cast<float>(i) * beat / 2;
        const float touch = 0.8f + static_cast<float>(random() % 40) / 100;  // nobody plays every note alike
        const float bass = Pitch(isOdd && i >= 6 ? root + 4 : root) / (root < 3 ? 1 : 2);
        if (isDriving || i % 4 == 0 || (isOdd && i == 6))
          Play(Soft, bass, bass, isDriving ? beat / 2 : 2 * beat, 0.2f * part.bass, time);
        constexpr int orders[][4]{{0, 1, 2, 1}, {2, 1, 0, 1}, {0, 2, 1, 2}};
        const float run = 2 * chord(orders[order % 3][i % 4]);
        if (number % 4 < 3 || i < 5) Play(Bar, run, run, beat, 0.14f * runs * touch, time);
        if (i % 2 == 1) Play(Noise, 7000, 7000, 0.05f, 0.12f * drums * touch, time);
        if (i % 4 == 0 || (isOdd && i == 5)) Play(Sine, 130, 45, 0.18f, 0.6f * drums, time);
        if (i % 4 == 2 || (isLast && i > 4)) Play(Noise, 2500, 1500, 0.12f, 0.35f * drums * touch, time);
      }
    }
  }

  // It consists of a few thoughts, which come back over other chords.
  void Sing(const Part& part, float begin) {
    const Note::Wave voice = !part.isElsewhere ? piece.melody : piece.melody == Soft ? Bar : Soft;
    const float level = voice == Hollow ? 0.16f : 0.3f;
    for (std::size_t number = 0; number < 8; ++number) {
      if (part.thoughts[number] == ' ') continue;
      std::minstd_rand random(seed + static_cast<uint32_t>(part.thoughts[number]));
      const int root = ChordsOf(part)[number];
      for (int i = 0, key = 16; i < 8; ++i) {
        key = std::clamp(key + static_cast<int>(random() % 5) - 2, 14, 21);
        const bool isOnBeat = i % 2 == 0, isEnd = number % 4 == 3;
        const bool isRest = random() % 8 > (isOnBeat ? 4u : 1u);
        if ((isRest && i > 0) || (isEnd && i > 2)) continue;
        // On a beat it takes a note of the chord. Elsewhere it leaves out F and B, which lead away, and C where the
        // chord has a B.
        const auto fits = [&](int key) {
          const int above = (key - root) % 7, note = key % 7;
          const bool grates = note == 0 && (root == 2 || root == 4);
          return isOnBeat ? above == 0 || above == 2 || above == 4 : note != 3 && note != 6 && !grates;
        };
        int near = key;
        while (!fits(near)) ++near;
        if (part.isElsewhere) near -= 7;
        const float time = begin + static_cast<float>(number) * bar + static_cast<float>(i) * beat / 2;
        const float length = isEnd && i == 2 ? 3 * beat : 1.8f * beat;
        Play(voice, Pitch(near), Pitch(near), length, level, time, 0.02f);
        const float below = Pitch(near - ((near - root) % 7 == 0 ? 3 : 2));  // the next note of the chord
        if (part.isDoubled && isOnBeat) Play(Soft, below, below, length, 0.4f * level, time, 0.04f);
      }
    }
  }
};

// It begins again without a seam, and with another part each time that it is made: who comes back to the lobby doesn't
// hear the same bars again.
Ref<const Recording> MakeMusic(const Song& piece, uint32_t seed) {
  static std::atomic<std::size_t> count;
  constexpr std::size_t beginnings[]{0, 4, 2};
  const std::size_t first = beginnings[count++ % std::size(beginnings)];
  Composer composer{piece, seed};
  for (std::size_t i = 0; i < Parts.size(); ++i) {
    const std::size_t order = (first + i) % Parts.size();
    const float begin = static_cast<float>(8 * i) * composer.bar;
    composer.Accompany(Parts[order], begin, order);
    composer.Sing(Parts[order], begin);
  }
  // Each ear has echoes of its own. They begin with the end of the last part.
  const auto& sound = composer.sound;
  const float factor = 0.055f / Loudness(sound);
  return Record(2, sound.size(), [&](std::size_t i, int ear) {
    const auto delay = static_cast<std::size_t>(Synth::Rate * (ear == 0 ? 43 : 49) / piece.tempo);
    const auto before = [&](std::size_t samples) {
      return sound[i >= samples ? i - samples : i + sound.size() - samples];
    };
    return factor * (before(0) + 0.42f * before(delay) + 0.2f * before(2 * delay));
  });
}

// Wind that comes and goes but never ends.
Ref<const Recording> MakeAmbience(uint32_t seed) {
  std::minstd_rand random(seed);
  std::vector<float> sound(std::size_t{20} * Synth::Rate);
  const auto pitch = [&random] { return 220 + static_cast<float>(random() % 400); };
  for (float start = 0; start < 20; start += 2) Synth::Add(sound, {Rumble, pitch(), pitch(), 9, 1, start, 4}, random());
  const float factor = 0.02f / Loudness(sound);
  return Record(1, sound.size(), [&](std::size_t i, int) { return factor * sound[i]; });
}

Ref<const Recording> FindRecording(std::string name) {
  std::ranges::replace(name, '/', '_');  // it may come from a server
  const auto file = Placeholders::Recordings() / (name + ".wav");
  if (Placeholders::Recordings().empty() || !std::filesystem::exists(file)) return nullptr;
  const auto bytes = ReadFile(file);
  auto recording = bytes ? AudioFile::Read(*bytes) : nullptr;
  if (!recording) LogError("no WAV file with samples of 16 bits: " + file.string());
  return recording;
}
}  // namespace

std::filesystem::path& Placeholders::Recordings() {
  static auto* folder = new std::filesystem::path;  // sounds are still being made while the client ends
  return *folder;
}

Ref<const Recording> Placeholders::MakeSound(const std::string& name, float seconds) {
  if (auto recording = FindRecording(name)) return recording;
  const std::string words = Lower(name);
  const uint32_t seed = BundleCrc(words);
  if (Contains(words, "bgm")) {
    // Besides their melody, pieces of one row differ in their pace and in the half that they begin with.
    Song piece = FindRow(Pieces, words);
    piece.tempo *= 0.94f + 0.02f * static_cast<float>(seed % 7);
    if (seed & 8)
      for (auto* chords : {&piece.chords, &piece.others})
        std::rotate(chords->begin(), chords->begin() + 4, chords->end());
    return MakeMusic(piece, seed);
  }
  if (words.starts_with("voice") || words.starts_with("system_voice")) return MakeVoice(seed, seconds);
  if (Contains(words, "bgs")) return MakeAmbience(seed);
  const Effect& effect = FindRow(Effects, words);
  // Names of one row lie a fourth or a fifth apart, so that they can be told from each other. An enemy keeps its pitch.
  const uint32_t owner = words.starts_with("en_") ? BundleCrc(words.substr(0, 7)) : seed;
  constexpr float Intervals[]{1, 4 / 3.0f, 3 / 4.0f, 2 / 3.0f};
  // Only what has no clear pitch may differ each time.
  const float variety = effect.notes[0].wave < Note::Reed ? 0 : 0.06f;
  return MakeEffect(effect.notes, effect.loudness, Intervals[owner % 4], seed, variety);
}
