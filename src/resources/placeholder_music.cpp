/*
 * Composes looping stereo music from tables of chords, melodies and rhythms. MakeMusic picks a
 * song by the words in a name and has a Composer play four settings of eight bars each. Accompany,
 * Walk, Sing and Drum share At for the time; they reach Synth::Add through Strike or Beat, which
 * add to the buffers middle and side. Only when all notes are in does MakeMusic add the room, turn
 * the two buffers into left and right and set the loudness. All chances come from one random
 * generator, so the order of the calls shapes the result.
 */
#include "resources/placeholder_music.hpp"

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <random>
#include <vector>

#include "base/text.hpp"
#include "engine/synth.hpp"

// All pieces begin with the same call: a fourth up, two steps, and from the fifth down to the second. Their keys share
// the notes C, D, E, G and A, to which the sounds of the interface keep.
namespace {
using enum Note::Wave;

struct Instrument {
  Note::Wave wave;
  float level, octave;       // 2: an octave higher than written
  float attack, hold, ring;  // ring: seconds that it lasts beyond its time
  float vibrato, overtones;
  float width;  // how much it spreads between the ears
};
constexpr Instrument Flute{Soft, 0.27f, 1, 0.035f, 0.6f, 0.12f, 0.005f, 9, 0},
    Clarinet{Hollow, 0.25f, 1, 0.025f, 0.6f, 0.1f, 0.003f, 9, 0}, Piano{Soft, 0.36f, 1, 0.004f, 0, 1.2f, 0, 14, 0.3f},
    Marimba{Bar, 0.34f, 1, 0.003f, 0, 0.5f, 0, 14, 0.4f}, Bells{Bar, 0.18f, 2, 0.003f, 0, 1.4f, 0, 14, 0.5f},
    Harp{Reed, 0.24f, 1, 0.003f, 0, 0.7f, 0, 16, 0.5f}, Brass{Reed, 0.2f, 1, 0.03f, 0.65f, 0.1f, 0.004f, 10, 0.2f},
    Horn{Reed, 0.22f, 0.5f, 0.05f, 0.65f, 0.1f, 0.003f, 12, 0.2f},
    Strings{Reed, 0.18f, 1, 0.14f, 0.7f, 0.3f, 0.004f, 9, 0.6f}, Choir{Oh, 0.2f, 1, 0.25f, 0.7f, 0.5f, 0.004f, 9, 0.6f},
    Bass{Reed, 0.42f, 1, 0.008f, 0.3f, 0.05f, 0, 5, 0};

// Eight bars. A chord for each half bar, in capitals with a major third. Eight notes a bar, those in capitals an octave
// higher; "-" holds the last, "." is silent.
struct Part {
  // A "-" among the chords may stand only in the second half of a bar, as ChordAt looks just one
  // place back. In the melody a space parts the bars, and a "-" at the start of a bar holds
  // nothing, since Sing reads each bar by itself.
  std::string_view chords, melody;
};
struct Song {
  std::string_view words;
  struct {
    float tempo, swing;  // beats a minute; by how much the second half of a beat comes later
    int sharps;          // F is sharp, or with -1 B flat
  } pace;
  struct {
    const Instrument &melody, &answer, &pad, &run;  // the first two change places by the name
  } band;
  struct {
    // Digits count from the root of the chord, with 8 an octave above 1. In the bass "-" holds a
    // note and "." ends it; runs know no "-", as only "." is skipped there.
    std::string_view runs, bass;     // notes of the chord, for sixteenths and eighths; "n" leads to the next chord
    std::string_view drums, lively;  // of the quiet and the full parts
  } rhythm;
  Part parts[3];
};
// MakeMusic takes the first row with a word that occurs in the name, then counts on from it to
// choose among rows with the same words. Such rows have to stand next to each other, and those
// that match more names belong further down. Some row must match whatever name is left, since the
// search isn't checked for failure.
constexpr Song Songs[]{
    {"boss raid",
     {126, 0, 1},
     {Horn, Brass, Choir, Harp},
     {"1.3.5.3.1.3.5.8.", "1.11.115", "K...h...s...h...", "K.h.K.h.S.h.hkh."},
     {{"e-B-c-B-e-a-cBe-", "b-E-F-G- B-----F- G-F-E-G- F---D--- b-E-F-G- A---E-C- G-E-F-D- E-----.."},
      {"c-d-e-e-a-c-a-B-", "E-E-E-G- F-F-F-A- G-G-G-B- B-----G- A---E--- G---E--- C-D-E-C- D---F---"},
      {"a-e-B-e-c-g-a-B-", "C---E--- B-----G- F---D--- E---g--- E-F-G-E- D---B--- A---E-C- b---D---"}}},
    {"boss raid",
     {132, 0, 0},
     {Horn, Brass, Choir, Harp},
     {"1.8.5.3.1.8.5.3.", "11.1.115", "K.....h.s...h.k.", "K.hkh.h.S.h.h.kh"},
     {{"a-E-f-E-a-d-fEa-", "e-a-b-C- E-----b- F-E-C-a- b---g--- e-a-b-C- F---D-E- C-a-b-g- a-----.."},
      {"d-a-E-a-f-g-a-E-", "D-DDD-F- C-CCC-E- b-bbb-g- a-----.. F-FFF-A- G-GGG-B- A---E--- b---g---"},
      {"f-g-e-a-d-f-d-E-", "C---F--- D---G--- E-----b- C---a--- D-E-F-D- F---C--- A---F--- E---b---"}}},
    {"battle survival",
     {142, 0, -1},
     {Brass, Strings, Strings, Harp},
     {"1358531585313583", "11811815", "K.h.s.h.K.h.s.h.", "K.hkS.h.hkK.S.hh"},
     {{"d-a-b-A-d-c-bcd-", "a-DEF--- A---E--- F-E-D-F- E-----.. a-DEF--- G---E-C- D-F-E-G- A-F-D-.."},
      {"g-d-g-A-b-c-d-A-", "D-D-C-b- a---F--- G-G-F-D- E---C--- F-F-E-D- G-G-F-E- A-A-G-F- E-----.."},
      {"b-c-d-d-b-c-f-A-", "F---D--- G---E--- A-----F- D-----.. D-F-D-b- E-G-E-C- F-A-F-C- E---C---"}}},
    {"battle survival",
     {150, 0, 0},
     {Clarinet, Brass, Strings, Harp},
     {"1.35.31.5.83.53.", "1.811.81", "K.h.s.h.K.h.s.h.", "K.h.S.hkh.K.S.h."},
     {{"a-e-f-g-a-f-dEa-", "eeabC--- E---b--- C-a-C-D- D---b--- eeabC--- F---E-C- D-F-E-b- a-----.."},
      {"f-g-e-a-f-g-c-E-", "A--GF-C- B--AG-D- B--AG-E- A-----E- A-A-G-F- G-G-F-D- E-E-D-C- b---G---"},
      {"d-a-E-a-d-f-g-E-", "F---D--- E---C--- b---g--- a-----.. D-E-F-D- F-G-A-F- G-A-B-G- B---G---"}}},
    {"battle survival",
     {146, 0, 0},
     {Strings, Brass, Choir, Harp},
     {"1.5.8.5.3.5.8.5.", "1.18.115", "K.h.s.k.K.h.s.h.", "K.hhS.hkK.hkS.hh"},
     {{"d-a-g-c-d-f-gcd-", "a--DE-F- A-----E- D-DEG-D- E---C--- a--DE-F- A---C--- b-D-C-E- D-----.."},
      {"f-c-g-d-f-c-g-A-", "A-AGF-C- G-GFE-C- D-DEG-B- A-----.. C-FGA-F- G-E-C-E- B-G-D-G- A---E---"},
      {"g-a-g-d-f-g-a-A-", "G---B--- A---E--- G---D--- F-----D- F-G-A-F- G-A-B-G- A-G-E-C- E---C---"}}},
    {"field",
     {108, 0, 1},
     {Flute, Clarinet, Strings, Harp},
     {"1...5...3...5.8.", "1---5-1n", "k...h...g...h...", "K...h.h.s...h.k."},
     {{"d-a-g-c-d-g-c-d-", "a-DEF--- A---E--- D-E-D-b- C-D-E--- a-DEF--- B---A-G- G-E-D-C- D-----.."},
      {"g-d-e-c-g-d-a-c-", "B--AG--- A--GF--- G--FE--- E-D-C--- D-E-G-B- A---F-D- E-C-D-E- G---E---"},
      {"c-g-d-a-c-g-e-c-", "E-----G- D-----b- A---F-D- E-----.. G-E-C-E- D-b-g-b- E-F-G-B- G---E---"}}},
    {"field",
     {100, 0.2f, 1},
     {Clarinet, Flute, Strings, Marimba},
     {"1..5..3.5..3..5.", "1-.15-1n", "k..g..g.k.g...h.", "K..g..h.k.h.s.h."},
     {{"a-e-d-g-a-d-cga-", "e-abC--- E---b--- A-F-D-F- G---D--- e-abC--- F---D-E- E-C-D-b- a-----.."},
      {"c-d-e-a-c-d-g-e-", "G-G-E-G- A-A-F-A- B---G--- E-----.. G-E-C-E- F-D-a-D- b-C-D-b- E-----.."},
      {"a-g-c-d-a-e-d-e-", "C---E--- D---b--- E---G--- F-----.. E-D-C-a- b---E--- D-E-F-A- G---E---"}}},
    {"field",
     {92, 0, 1},
     {Piano, Flute, Choir, Bells},
     {"1...3...5...8...", "1--51--n", "k.....g.g.....h.", "k...h.g.s...h.g."},
     {{"g-d-c-d-g-e-cdg-", "d-g-a-b- D-----a- G---E-C- D---a--- d-g-a-b- E---G-F- E-G-F-D- G-----.."},
      {"e-b-c-g-a-e-c-d-", "B---G--- F---D--- E-F-G-E- D-----.. C---E--- B-A-G-E- C-D-E-G- F---D---"},
      {"c-d-e-e-a-g-c-d-", "E-----G- F-----A- G---B--- B-----.. A-G-E-C- D-b-g-b- C-E-G-E- D---a---"}}},
    {"tower",
     {98, 0, 0},
     {Clarinet, Flute, Choir, Bells},
     {"1.....5...3.....", "1---5--n", "k.......g.....h.", "k...h...g..kh.h."},
     {{"d-a-d-g-d-c-a-d-", "a-D-E-F- A-----E- F-E-D--- D---b--- a-D-E-F- G---E--- E-C-a-C- D-----.."},
      {"f-c-d-a-f-c-g-A-", "A---F-G- G---E--- F---D-E- E---C--- A---F-G- E-F-G-E- D---b--- E---C---"},
      {"a-c-g-d-a-f-g-A-", "C---E--- G-----E- D---G--- F-----D- E-D-C-E- F---C--- b---D--- E---C---"}}},
    {"clear result",
     {118, 0, 1},
     {Brass, Flute, Strings, Bells},
     {"1.3.5.8.5.3.5.3.", "1-1-5-1n", "K...S...K.h.S.h.", "K.h.S.ggK.k.S.gg"},
     {{"g-d-c-d-g-e-cdg-", "ddgab--- D---a--- C-b-C-E- D-----.. ddgab--- E---D-b- C-E-D-F- G-----.."},
      {"c-g-c-d-e-c-a-d-", "E-E-D-C- D-D-C-b- C-D-E-G- F---D--- E-E-F-G- G---E--- C-D-E-C- D---a-.."},
      {"e-d-c-g-a-c-d-d-", "G---E--- F---D--- E---C--- D-----b- C-D-E-C- E-F-G-E- F-G-A-F- D-----.."}}},
    {"leisure scratch ui/event",
     {116, 0.3f, -1},
     {Marimba, Clarinet, Piano, Bells},
     {"..3...5...3...8.", "1..15.1n", "k...g...k...g.h.", "K.h.g.hkK.h.g.h."},
     {{"g-c-g-c-g-c-f-g-", "d-gab--- C-b-g-.. d-gab-D- E---C-.. D-DCb--- C-Cbg--- a-C-a-f- g-----.."},
      {"b-f-g-d-b-f-c-D-", "F--DF--- C--aC--- D--bD--- a---f--- F--DF-G- A---F--- G-E-C-E- D---F---"},
      {"f-c-b-f-g-c-f-D-", "C.CCa--- G.GGE--- F-D-F-.. a-C-a-.. b-D-b-g- C-E-C-g- a-C-F-C- a---f---"}}},
    {"counter orders menu",
     {104, 0.2f, -1},
     {Marimba, Clarinet, Strings, Piano},
     {"..1...3...5...3.", "1..1-.5n", "k..g..h.k..g..h.", "K..g..h.k.hgs.h."},
     {{"c-g-f-c-c-b-fgc-", "g-CDE--- G---D--- C-a-C-F- E---C--- g-CDE--- F---D-F- A-F-G-D- C-----.."},
      {"b-f-g-c-b-f-d-c-", "D-D-F-D- C-C-F-C- b-b-D-b- C---E--- D-D-F-D- C-F-A-F- A-G-F-D- G---E---"},
      {"f-c-b-f-g-b-f-c-", "A---F--- G---E--- F---D--- C-----.. D-C-b-D- F-D-b-D- C-F-a-C- E---g---"}}},
    {"title",
     {76, 0, -1},
     {Strings, Flute, Choir, Harp},
     {"1.3.5.8.5.3.5.3.", "1-----5n", "................", "k.......g......."},
     {{"f-c-d-bcf-d-bcf-", "c-f-g-a- C-----g- a---f--- b-a-g--- c-f-g-a- D---C-a- D-b-a-g- f-----.."},
      {"b-c-a-d-b-f-g-c-", "D---F--- E---C--- C-D-E--- F---D-.. D---b-C- C---F-E- D---b--- C---g---"},
      {"d-a-b-f-g-d-b-c-", "A---F--- E---C--- D---F--- C-----.. b-C-D-b- F---D--- D-C-b-D- C-----g-"}}},
    {"story companions dictionary",
     {70, 0, 0},
     {Piano, Flute, Strings, Piano},
     {"1...5...3...5...", "1-------", "................", "................"},
     {{"a-e-f-c-f-c-dEa-", "e-a-b-C- E-----b- C---a-b- C---g--- a-b-C-D- E---C--- D-a-b-g- a-----.."},
      {"c-g-a-f-c-g-f-E-", "G---E--- D-----b- C---E--- A-----F- G---E--- D---B-A- A---F--- E---b-.."},
      {"f-c-d-a-f-g-c-E-", "C---A--- G-----E- F---D-E- C-----.. a-C-F-C- b-D-G-D- C-E-G-E- b---g---"}}},
    {"",
     {86, 0.15f, 0},
     {Piano, Flute, Strings, Bells},
     {"1...5...3...5...", "1---5-1n", "k.......g.....h.", "k...h...g..kh..."},
     {{"c-g-afg-c-f-cgc-", "g-C-D-E- G---D--- C-D-C-a- b---D-.. g-C-D-E- A---G-F- E---D--- C-----.."},
      {"a-g-f-c-a-e-f-g-", "A--GE--- G--FD--- F--EC--- E-D-C-g- A--GE--- G--AB--- A-G-F-E- D-------"},
      {"f-g-e-a-d-g-f-g-", "a---C--- b---D--- G-----E- E---C-.. F-E-D-a- D---b--- a-b-C-a- b---D---"}}},
};

// A melody has 8 bars of 8 letters and 7 spaces between them, hence 71. Composer indexes these
// strings without checks of its own. Only the lengths are tested here: a wrong letter or a
// misplaced "-" goes unnoticed.
static_assert(std::ranges::all_of(Songs, [](const Song& song) {  // nobody loses count
  const auto& [runs, bass, drums, lively] = song.rhythm;
  return runs.size() == 16 && bass.size() == 8 && drums.size() == 16 && lively.size() == 16 &&
         std::ranges::all_of(song.parts,
                             [](auto& part) { return part.chords.size() == 16 && part.melody.size() == 71; });
}));

// What a letter of a rhythm strikes. A row is heard with each of its letters.
struct Stroke {
  std::string_view letters;
  Note note;
  // Beat scales the level by this for the side buffer, which is added on the left and subtracted
  // on the right: 0.1 gives 1.1 to 0.9, and a negative value leans to the right.
  float side = 0;  // 1: on the left only
};
constexpr Stroke Strokes[]{{"kK", {Sine, 135, 46, 0.2f, 0.75f}},
                           {"kK", {Noise, 2200, 900, 0.015f, 0.25f}},
                           {"sS", {Noise, 3200, 1800, 0.16f, 0.5f, 0, 0.002f}, 0.1f},
                           {"sS", {Soft, 215, 165, 0.1f, 0.3f}},
                           {"g", {Noise, 3800, 2600, 0.07f, 0.25f, 0, 0.006f}, -0.3f},
                           {"KSh", {Noise, 8500, 8500, 0.05f, 0.25f, 0, 0.002f}, -0.4f},
                           {"t", {Sine, 210, 120, 0.25f, 0.5f}, 0.4f},
                           {"u", {Sine, 150, 80, 0.3f, 0.6f}, -0.4f},
                           {"c", {Noise, 7000, 5000, 1.8f, 0.4f, 0, 0.003f}, 0.3f}};
// Chosen by the place of the eight bars in the recording, not by their part, so each of the
// Settings needs one. A fill replaces as many steps as it has letters: "t.tu" covers the steps 12
// to 15 of the last bar.
constexpr std::string_view Fills[]{"s.g.", "s.sst.u.", "t.tu", "S.ssttuu"};  // before the next part

// Eight bars as they are played.
struct Setting {
  int part;
  bool isAnswer;  // the second voice has the melody
  bool isLively;  // with livelier drums, and the second voice goes along with the first
  float drums, runs, pad;
};
// With both flags set the second voice plays alone, as Sing adds the lower notes only without
// isAnswer. MakeMusic goes round this list from varying places, so the first row also has to
// follow well after the last.
constexpr std::array<Setting, 4> Settings{{{0, false, false, 0.8f, 0.7f, 0.8f},
                                           {1, true, true, 0.9f, 0.9f, 1},
                                           {0, false, true, 1, 1, 1},
                                           {2, false, false, 0.7f, 1.2f, 1.2f}}};
constexpr int Bars = 8, Steps = 16;

class Composer {
 public:
  // The bit of value 8 in the seed decides which of the two instruments leads, and the remainder
  // by 7 sets the tempo from 0.97 to 1.03 of that written: 100 beats with a remainder of 5 become
  // 102. The song is kept by reference and must outlive the composer.
  Composer(const Song& song, uint32_t seed)
      : song_(song),
        lead_(seed & 8 ? song.band.melody : song.band.answer),
        second_(seed & 8 ? song.band.answer : song.band.melody),
        random_(seed),
        beat_(60 / (song.pace.tempo * (0.97f + 0.01f * static_cast<float>(seed % 7)))) {
    // The buffers are declared before beat_ and so are built before it has a value; only here can
    // their size be known. 4 settings of 8 bars with 4 beats are 128 beats, or 64 seconds at 120
    // beats a minute.
    for (auto* sound : {&middle, &side})
      sound->resize(static_cast<std::size_t>(Settings.size() * Bars * 4 * beat_ * Synth::Rate));
  }
  std::vector<float> middle, side;  // what both ears hear, and by what they differ

  // bar is the place of these eight bars in the recording and has to be a multiple of 8, as Drum
  // divides it to find a fill; i is the bar within the part. Another order of the four calls would
  // give each note other chances.
  void Play(const Setting& setting, int bar) {
    const Part& part = song_.parts[setting.part];
    for (int i = 0; i < Bars; ++i) {
      Accompany(setting, part, bar, i);
      Walk(part, bar, i);
      Sing(setting, part, bar, i);
      Drum(setting, bar, i);
    }
  }

 private:
  const Song& song_;
  const Instrument &lead_, &second_;
  std::minstd_rand random_;
  const float beat_;

  float Chance() { return static_cast<float>(random_() % 1000) / 1000; }
  // Gives the seconds from the start of the recording. Swing moves the middle of a beat by half
  // its value and the sixteenths beside it by a quarter: with 0.2 the steps of a beat begin at 0,
  // 0.3, 0.6 and 0.8 of it.
  float At(int bar, int step) const {
    const float place = static_cast<float>(step % 4) / 4, late = song_.pace.swing * (0.5f - std::abs(place - 0.5f));
    return beat_ * (static_cast<float>(4 * bar + step / 4) + place + late);
  }
  // Of a white key, counted from the C below the middle one; over a chord in capitals its third is major.
  float Pitch(int key, char chord) const {
    // Seven keys make an octave: key 8, a D, gives 12 + 2 = 14 half tones. A negative key would
    // index before this table.
    constexpr int halfTones[]{0, 2, 4, 5, 7, 9, 11};
    const auto tone = [this](int key) {
      const int letter = key % 7, isAltered = letter == (song_.pace.sharps > 0 ? 3 : 6);
      return 12 * (key / 7) + halfTones[letter] + isAltered * song_.pace.sharps;
    };
    // A major third is four half tones above the root, whatever the sharps say. Without a B flat,
    // the third of the chord B is key 8, and tone(6) + 4 = 15 makes it D sharp, where tone(8)
    // would give 14. As this reads two keys lower, such a third needs a key of at least 2.
    const bool isThird = chord < 'a' && key % 7 == (Letter(chord) + 2) % 7;
    return 130.81f * std::exp2(static_cast<float>(isThird ? tone(key - 2) + 4 : tone(key)) / 12);
  }
  static int Letter(char note) { return (note + 5 - (note < 'a' ? 'A' : 'a')) % 7; }
  // Walk also asks for the half bar after the last: 16 becomes 0, so the bass leads back to the
  // first chord of the same part, whichever part follows.
  static char ChordAt(const Part& part, int half) {
    half %= 2 * Bars;
    return part.chords[part.chords[half] == '-' ? half - 1 : half];
  }

  // Nobody plays every note alike, or quite in time.
  void Strike(const Instrument& by, float pitch, float seconds, float level, float start) {
    level *= by.level * (0.88f + 0.24f * Chance());
    start += 0.008f * Chance();
    pitch *= by.octave;
    Note note{by.wave, pitch, pitch, seconds + by.ring, level, start, by.attack, by.hold, by.vibrato, by.overtones};
    Synth::Add(middle, note);
    if (by.width == 0) return;
    // The copy is 0.2 percent higher and so drifts against the first note. Added on one side and
    // subtracted on the other, it makes the two ears hear different things.
    note.from = note.to = 1.002f * pitch;  // as if two played
    note.level *= by.width;
    Synth::Add(side, note);
  }

  // For the chord G, near gives the keys 11, 13 and 8 for its 1, 3 and 5, so that every chord
  // stays within the keys 7 to 13.
  void Accompany(const Setting& setting, const Part& part, int begin, int bar) {
    for (int half = 2 * bar; half < 2 * bar + 2; ++half) {
      const char chord = ChordAt(part, half);
      const int first = half % 2 * 8;
      // Folded into one octave, the notes of a chord lie close to those of the last.
      const auto near = [&](int place) { return 7 + (Letter(chord) + place - 1) % 7; };
      // A held chord isn't struck again, as the pad of the first half already lasts four beats.
      // The run goes on regardless.
      if (part.chords[half] != '-') {
        const bool isWhole = half % 2 == 0 && part.chords[half + 1] == '-';
        for (int place : {1, 3, 5})
          Strike(song_.band.pad, Pitch(near(place), chord), (isWhole ? 4 : 2) * beat_, 0.4f * setting.pad,
                 At(begin + bar, first));
      }
      // An "8" is raised by seven keys, since near would fold it back onto the root. Each note
      // lasts half a beat though the next step comes after a quarter, so neighbours overlap.
      for (int step = first; step < first + 8; ++step)
        if (const char run = song_.rhythm.runs[step]; run != '.')
          Strike(song_.band.run, Pitch(run == '8' ? near(1) + 7 : near(run - '0'), chord), 0.5f * beat_,
                 0.4f * setting.runs * (step % 4 == 0 ? 1 : 0.75f), At(begin + bar, step));
    }
  }

  void Walk(const Part& part, int begin, int bar) {
    // C counts as 7 and not as 0: D gives (1 + 6) % 7 + 1 = 1, the lowest root.
    const auto root = [&](int half) { return (Letter(ChordAt(part, half)) + 6) % 7 + 1; };  // from D to C
    const std::string_view notes = song_.rhythm.bass;
    for (std::size_t i = 0; i < 8; ++i) {
      if (notes[i] == '-' || notes[i] == '.') continue;
      // If only "-" follows, the search returns npos, which min turns into 8. In "1---5-1n" the
      // first note has its end at 4 and lasts four eighths.
      const std::size_t end = std::min(notes.find_first_not_of('-', i + 1), notes.size());
      const int half = 2 * bar + static_cast<int>(i) / 4, here = root(half), next = root(half + 1);
      // An "n" lies one key beside the next root, on the side from which the bass comes: from C
      // (7) to D (1) it is key 2, an E, and from G (4) to C (7) key 6, a B. If the root stays, it
      // comes from below.
      const int key = notes[i] == 'n' ? next + (here > next ? 1 : -1) : here + notes[i] - '1';
      Strike(Bass, Pitch(key, ChordAt(part, half)) / 2, 0.5f * beat_ * static_cast<float>(end - i), 0.75f,
             At(begin + bar, 2 * static_cast<int>(i)));
    }
  }

  void Sing(const Setting& setting, const Part& part, int begin, int bar) {
    const Instrument& voice = setting.isAnswer ? second_ : lead_;
    const std::string_view notes = part.melody.substr(9 * bar, 8);
    for (std::size_t i = 0; i < 8; ++i) {
      if (notes[i] == '-' || notes[i] == '.') continue;
      const std::size_t end = std::min(notes.find_first_not_of('-', i + 1), notes.size());
      const char chord = ChordAt(part, 2 * bar + static_cast<int>(i) / 4);
      // Key 7 is middle C, an octave above where Pitch begins to count. So "a" is 5 + 7 = 12,
      // which sounds at 440 Hz, and "C" is 14.
      const int key = Letter(notes[i]) + (notes[i] < 'a' ? 14 : 7);
      // A phrase of four bars swells and dies away.
      const float phrase = (static_cast<float>(bar % 4) + static_cast<float>(i) / 8) / 4;
      // phrase * (1 - phrase) is 0 at the start of four bars and 0.25 in their middle, so the
      // level swells from 1.1 to 1.35. Notes on the first and third beat are stressed.
      const float level = (i % 4 == 0 ? 1 : 0.85f) * (1.1f + phrase * (1 - phrase)),
                  length = 0.5f * beat_ * static_cast<float>(end - i);
      const float start = At(begin + bar, 2 * static_cast<int>(i));
      Strike(voice, Pitch(key, chord), length, level, start);
      if (setting.isAnswer || !setting.isLively || i % 4 != 0) continue;
      // The distance from the root must become 0, 2 or 4 letters. Under a "D" (15) over the chord
      // a, key 13 has the distance 1, so the loop goes on to 12, the root.
      int below = key - 2;  // the next note of the chord
      while ((below + 7 - Letter(chord)) % 7 % 2 != 0 || (below + 7 - Letter(chord)) % 7 > 4) --below;
      // Strike multiplies by the octave of second_, so that is taken out here and the one of the
      // melody put in. Under a Horn (0.5), Brass (1) would otherwise sound above the melody.
      Strike(second_, Pitch(below, chord) * voice.octave / second_.octave, length, 0.45f * level, start);
    }
  }

  void Drum(const Setting& setting, int begin, int bar) {
    const std::string_view rhythm = setting.isLively ? song_.rhythm.lively : song_.rhythm.drums;
    // Without this return, a song whose drums are all dots would still get the fills.
    if (rhythm.find_first_not_of('.') == std::string_view::npos) return;
    const std::string_view fill = bar == 7 ? Fills[begin / Bars] : bar == 3 ? "g." : "";
    for (int step = 0; step < Steps; ++step) {
      // Negative until the fill begins: with four letters step 11 gives -1 and step 12 gives 0.
      // With an empty fill even step 15 gives -1, and the rhythm goes on to the end.
      const int inFill = step - Steps + static_cast<int>(fill.size());
      Beat(inFill < 0 ? rhythm[step] : fill[inFill], setting, At(begin + bar, step));
    }
    if (bar == 0 && setting.isLively) Beat('c', setting, At(begin, 0));
  }
  void Beat(char letter, const Setting& setting, float start) {
    const float weight = song_.pace.tempo / 120;  // where nobody hurries, they stay in the background
    const float level = setting.drums * weight * weight * (0.85f + 0.3f * Chance());
    for (auto& stroke : Strokes) {
      if (!Contains(stroke.letters, {&letter, 1})) continue;
      Note note = stroke.note;
      note.start = start;
      // Both buffers get the same seed, so that noise drawn from it is alike in them and the side
      // only moves it between the ears.
      const uint32_t seed = random_();
      note.level *= level;
      Synth::Add(middle, note, seed);
      note.level *= stroke.side;
      if (stroke.side != 0) Synth::Add(side, note, seed);
    }
  }
};
}  // namespace

// words must not be empty, as its last character is read; MakeSound comes here only with a name
// that contains "bgm".
Ref<const Recording> MakeMusic(std::string_view words, uint32_t seed) {
  const auto* song = std::ranges::find_if(Songs, [words](const Song& song) {
    return std::ranges::any_of(Split(song.words, " "), [words](auto& word) { return Contains(words, word); });
  });
  // How many rows share these words. Among three, a name that ends in "1", which is character 49,
  // gets 49 % 3 = 1, the second.
  const auto others = std::ranges::count(Songs, song->words, &Song::words);
  // Who comes back to the lobby doesn't hear the same bars again.
  static std::atomic<std::size_t> count;
  // From 2 the settings follow as 2, 3, 0, 1; the fourth never comes first. The count is atomic,
  // so that calls on several threads each get a number of their own.
  const std::size_t first = count++ % 3;
  const auto chosen = static_cast<unsigned char>(words.back()) % others;  // places and waves have numbers at their end
  Composer composer{song[chosen], seed};
  for (std::size_t i = 0; i < Settings.size(); ++i)
    composer.Play(Settings[(first + i) % Settings.size()], static_cast<int>(i) * Bars);
  auto &middle = composer.middle, &side = composer.side;
  Synth::Room room;
  // The last second passes through the room with its output thrown away, so that the echo of the
  // end is already there when the piece begins again. This has to happen before the next loop,
  // which overwrites middle.
  for (std::size_t i = middle.size() - Synth::Rate; i < middle.size(); ++i)
    room.Next(middle[i]);  // the end still sounds
  double sum = 0;
  for (std::size_t i = 0; i < middle.size(); ++i) {
    const auto [left, right] = room.Next(middle[i]);
    // Kept aside, since the next lines overwrite both: from here on middle holds the left ear and
    // side the right.
    const float both = middle[i], apart = side[i];
    middle[i] = both + apart + 0.1f * left;
    side[i] = both - apart + 0.1f * right;
    sum += middle[i] * middle[i] + side[i] * side[i];
  }
  // Brings the mean level of both channels to 0.06, so that songs are about equally loud. Single
  // peaks may still pass 1, which the clamp below catches before they overflow 16 bits.
  const float factor = 0.06f / static_cast<float>(std::sqrt(sum / static_cast<double>(2 * middle.size())));
  auto recording = New<Recording>(Recording{2, Synth::Rate, {}, 0});
  recording->samples.reserve(2 * middle.size());
  for (std::size_t i = 0; i < middle.size(); ++i)
    for (const float sample : {middle[i], side[i]})
      recording->samples.push_back(static_cast<int16_t>(32767 * std::clamp(factor * sample, -1.0f, 1.0f)));
  return recording;
}
