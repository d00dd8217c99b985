/*
 * Finds or makes the sound for a name. MakeSound prefers a WAV file from a folder; otherwise the
 * words of the name decide between music, a voice, wind and the tables of effects, whose rows hold
 * the notes to play. MakeEffect shifts and tunes such notes, lets Synth::Add mix them and sets the
 * loudness; voices take the same path. The seed comes from the name in small letters, so that an
 * effect is built from the same notes at each call.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <random>
#include <span>
#include <utility>
#include <vector>

#include "base/file.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "engine/audio_file.hpp"
#include "engine/bundle.hpp"
#include "engine/synth.hpp"
#include "resources/placeholder_music.hpp"
#include "resources/placeholders.hpp"

// Sounds with a clear pitch keep to the notes C, D, E, G and A, which all keys of the music share.
namespace {
using enum Note::Wave;
constexpr float C4 = 261.6f, E4 = 329.6f, G4 = 392, A4 = 440, C5 = 523.3f, D5 = 587.3f, E5 = 659.3f, G5 = 784, A5 = 880,
                C6 = 1046.5f, D6 = 1174.7f, E6 = 1318.5f, G6 = 1568;

// The order of the rows is part of their meaning: "dmg_gun" stands above "dmg" and "gun", and
// "roulettehit" above "roulette", so that the narrower word wins. A new row belongs above those
// whose words occur in its own.
struct Effect {
  std::string_view words;     // parts of a sound's name, in small letters; the first row with one that occurs counts
  float loudness;             // 1: as loud as a hit
  // Places left empty have a length of 0, by which MakeEffect skips them. The first note decides
  // for the whole effect whether it rings in a room and whether it may vary.
  std::array<Note, 5> notes;  // wave, from, to, seconds, level, start, attack
};
// What enemies do with their bodies: "en_0101_se_roar".
constexpr Effect Enemies[]{
    {"_roar _shout _angry _howl",
     1,
     {{{Reed, 130, 85, 0.5f, 1, 0, 0.08f},
       {Oh, 210, 115, 0.5f, 0.8f, 0, 0.1f},
       {Rumble, 900, 350, 0.5f, 1.5f, 0, 0.1f}}}},
    {"_dead _death _darker _native", 0.8f, {{{Oh, 240, 70, 0.48f, 1, 0, 0.03f}, {Rumble, 900, 150, 0.45f, 1}}}},
    {"_voice _chirp _menace _stay _wait _cry _piyori",
     0.5f,
     {{{Ah, 210, 300, 0.14f, 1, 0, 0.03f}, {Oh, 260, 170, 0.25f, 1, 0.12f, 0.03f}}}},
    {"_step _walk _land _move _jump _run",
     0.35f,
     {{{Rumble, 420, 130, 0.1f, 2}, {Noise, 1400, 700, 0.05f, 0.25f, 0.01f}}}},
    {"_dam _dmg _down", 0.7f, {{{Ah, 330, 190, 0.2f, 1, 0, 0.01f}, {Rumble, 900, 250, 0.15f, 1}}}},
};
// And what no other word tells.
constexpr Effect Rush{"", 0.7f, {{{Noise, 500, 1900, 0.2f, 1, 0, 0.1f}, {Oh, 180, 110, 0.3f, 0.4f, 0, 0.05f}}}};
constexpr Effect Fights[]{
    // and stories
    {"sestoryevent", 0.5f, {{{Noise, 600, 2200, 0.3f, 1, 0, 0.15f}, {Soft, A4, A4, 0.6f, 0.4f, 0.2f}}}},
    {"grant granz light shifta deband",
     0.6f,
     {{{Soft, A5, A5, 0.45f, 0.6f, 0, 0.1f},
       {Soft, E6, E6, 0.4f, 0.5f, 0.08f, 0.1f},
       {Bar, A5 * 2, A5 * 2, 0.3f, 0.3f, 0.12f}}}},
    {"heal recover resta reviv anti",
     0.6f,
     {{{Soft, C5, C5, 0.5f, 0.7f, 0, 0.08f},
       {Soft, G5, G5, 0.5f, 0.6f, 0.1f, 0.08f},
       {Soft, E6, E6, 0.6f, 0.4f, 0.2f, 0.08f},
       {Noise, 3000, 6000, 0.5f, 0.1f, 0.1f, 0.25f}}}},
    {"dmg_slash dmg_thrust", 1, {{{Noise, 3600, 800, 0.16f, 1.5f}, {Sine, 190, 70, 0.12f}}}},
    {"dmg_gun", 0.9f, {{{Noise, 2200, 700, 0.09f, 1.5f}, {Sine, 240, 90, 0.08f}}}},
    {"guard barrier damagecut",
     0.7f,
     {{{Noise, 2500, 1500, 0.05f}, {Bar, G4, G4, 0.3f}, {Bar, 1130, 1110, 0.35f, 0.6f}}}},
    {"pc_dmg", 1, {{{Noise, 1400, 450, 0.16f, 2.5f}, {Rumble, 900, 250, 0.2f, 2}, {Sine, 150, 60, 0.2f, 0.5f}}}},
    {"reload launcer_set pa5_rock",  // it clicks twice
     0.5f,
     {{{Noise, 2600, 1400, 0.05f},
       {Sine, 180, 110, 0.08f},
       {Noise, 3800, 2000, 0.05f, 1, 0.14f},
       {Sine, 240, 150, 0.07f, 0.8f, 0.14f}}}},
    {"_counter chipcounter justattack",
     0.9f,
     {{{Noise, 3200, 900, 0.12f, 1.5f}, {Bar, D6, D6, 0.4f, 0.6f}, {Sine, 150, 60, 0.15f}}}},
    {"foie flame burn atk_fire", 0.8f, {{{Rumble, 1600, 250, 0.48f, 2, 0, 0.06f}, {Crackle, 2500, 600, 0.4f, 0.15f}}}},
    {"barta _ice",
     0.6f,
     {{{Bar, E6, E6, 0.3f}, {Bar, 2490, 2490, 0.4f, 0.7f, 0.05f}, {Noise, 5000, 3000, 0.25f, 0.6f}}}},
    {"zonde thunder elec", 0.7f, {{{Crackle, 6000, 900, 0.35f}, {Reed, 110, 65, 0.3f, 0.5f}}}},
    {"zan sonic", 0.7f, {{{Noise, 700, 2600, 0.22f, 1, 0, 0.1f}, {Noise, 2600, 500, 0.28f, 1, 0.18f, 0.06f}}}},
    {"megid judgment", 0.8f, {{{Reed, 98, 49, 0.48f, 0.7f, 0, 0.1f}, {Rumble, 900, 150, 0.48f, 2, 0, 0.1f}}}},
    {"dmg damage hit clash", 1, {{{Rumble, 2400, 300, 0.16f, 1.5f}, {Sine, 170, 60, 0.16f}}}},
    {"blast bomb explo _exp break shock impact pa4_burst pseburst crosssburst gs_pa6_ed",
     1,
     {{{Rumble, 1500, 120, 0.5f, 2.5f}, {Sine, 110, 35, 0.4f}, {Crackle, 3000, 500, 0.2f, 0.3f}}}},
    {"charge gauge force", 0.5f, {{{Soft, C5, C6, 0.4f, 1, 0, 0.2f}, {Noise, 1000, 4000, 0.4f, 0.3f, 0, 0.2f}}}},
    {"launc missile cannon rocket_", 1, {{{Rumble, 1300, 150, 0.35f, 2}, {Sine, 120, 40, 0.25f}}}},
    {"_bow", 0.6f, {{{Noise, 1500, 3600, 0.18f, 0.6f, 0.02f, 0.05f}, {Soft, 330, 215, 0.25f}}}},
    {"rod wand thalys", 0.5f, {{{Noise, 1500, 3200, 0.2f, 0.5f, 0, 0.08f}, {Soft, E5, A5, 0.25f, 0.5f, 0, 0.05f}}}},
    {"rifle tsmg gun shot", 0.8f, {{{Noise, 3200, 500, 0.12f, 1.5f}, {Sine, 260, 60, 0.1f}}}},
    {"katana dagger dualblade",
     0.6f,
     {{{Noise, 1200, 3400, 0.14f, 1, 0, 0.05f}, {Bar, 1568, 1560, 0.3f, 0.06f, 0.05f}}}},
    {"knuckle kick jetboots step",
     0.7f,
     {{{Noise, 1500, 500, 0.16f, 1.5f, 0, 0.04f}, {Sine, 150, 70, 0.12f, 0.4f, 0.06f}}}},
    {"05_item avoid", 0.7f, {{{Noise, 600, 1900, 0.16f, 1, 0, 0.08f}, {Noise, 1900, 500, 0.2f, 1, 0.12f, 0.04f}}}},
};
constexpr Effect Interface[]{
    {"ironwill",  // it saves a life
     0.6f,
     {{{Bar, G4, G4, 0.5f},
       {Hollow, C5, G5, 0.5f, 0.6f, 0.05f, 0.05f},
       {Soft, C6, C6, 0.8f, 0.6f, 0.25f, 0.1f},
       {Noise, 1200, 5000, 0.5f, 0.2f, 0.05f, 0.2f}}}},
    {"enemydown hatedown", 0.45f, {{{Soft, A5, E5, 0.4f, 0.8f, 0, 0.05f}, {Soft, E5, A4, 0.5f, 0.6f, 0.15f, 0.05f}}}},
    {"target chipon click draw", 0.35f, {{{Bar, C6, C6, 0.09f}, {Noise, 3000, 1500, 0.02f, 0.5f}}}},
    {"error fail miss leisurelose timeup interfacedeath",
     0.45f,
     {{{Hollow, E4, E4, 0.2f, 1, 0, 0.01f}, {Hollow, C4, C4 * 0.98f, 0.4f, 1, 0.14f, 0.01f}}}},
    {"decision accept start success roulettehit",
     0.45f,
     {{{Bar, G5, G5, 0.16f, 0.7f}, {Bar, D6, D6, 0.4f, 0.7f, 0.07f}}}},
    {"countdown dice roulette", 0.4f, {{{Bar, A5, A5, 0.12f}, {Bar, E5, E5, 0.12f, 0.6f, 0.1f}}}},
    {"warning perception encoun dragonroar",
     0.6f,
     {{{Hollow, A4, A5, 0.3f, 1, 0, 0.05f},
       {Hollow, A4, A5, 0.3f, 1, 0.33f, 0.05f},
       {Hollow, A4, A5, 0.3f, 1, 0.66f, 0.05f},
       {Rumble, 150, 100, 0.9f, 1}}}},
    {"cancel windowclear", 0.35f, {{{Bar, A5, A5, 0.1f}, {Bar, D5, D5, 0.2f, 0.8f, 0.06f}}}},
    {"slide popup tutorialin next",
     0.55f,
     {{{Noise, 700, 2400, 0.16f, 1, 0, 0.06f}, {Noise, 1800, 900, 0.08f, 0.7f, 0.14f}}}},
    {"rare srssr",  // the call with which all music begins
     0.6f,
     {{{Bar, G5, G5, 0.2f, 0.7f},
       {Bar, C6, C6, 0.2f, 0.8f, 0.08f},
       {Bar, D6, D6, 0.2f, 0.8f, 0.16f},
       {Bar, E6, E6, 0.4f, 1, 0.24f},
       {Bar, G6, G6, 0.8f, 0.8f, 0.4f}}}},
    {"clear perfect finishbattle leisurewin",  // the same, as a fanfare
     0.65f,
     {{{Hollow, G4, G4, 0.25f, 1, 0, 0.01f},
       {Hollow, C5, C5, 0.25f, 1, 0.13f, 0.01f},
       {Hollow, D5, D5, 0.25f, 1, 0.26f, 0.01f},
       {Hollow, E5, E5, 0.5f, 1, 0.39f, 0.01f},
       {Hollow, G5, G5, 0.9f, 1, 0.65f, 0.01f, 0.3f, 0.004f}}}},
    {"levelup lvup rank evolve complete result kizuna wepmax full",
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
};
// The last resort. EffectOf uses what it finds here without a test for null, so the last row has
// to match whatever the others leave, and new rows belong above it.
constexpr Effect Others[]{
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

// Gives null if no row fits. The pointer leads into the table itself, so the table has to outlive
// it.
const Effect* Find(std::span<const Effect> rows, std::string_view name) {
  const auto found = std::ranges::find_if(rows, [&](const Effect& effect) {
    return std::ranges::any_of(Split(effect.words, " "), [&](auto& word) { return Contains(name, word); });
  });
  return found == rows.end() ? nullptr : &*found;
}
const Effect& EffectOf(std::string_view name) {
  if (const std::size_t mark = name.find("_se_"); mark != name.npos) {
    // The underscore before the word stays, since the words of Enemies begin with one:
    // "en_0101_se_roar" leaves "_roar".
    const std::string_view own = name.substr(mark + 3);
    const Effect* found = Find(Enemies, own);
    if (!found && !Contains(own, "_lp")) found = Find(Fights, own);  // a blast can't go on and on
    // Interface and Others are never asked for such a name: what fits no row, or has "_lp" and
    // fits none of Enemies, gets Rush.
    return found ? *found : Rush;
  }
  // Sounds of fights are called like "dmg_hit", those of the interface like "InterfaceWindowSlideIn": each would find
  // words of the other's.
  std::span<const Effect> first = Interface, second = Fights;
  if (Contains(name, "_")) std::swap(first, second);
  if (const Effect* found = Find(first, name)) return *found;
  if (const Effect* found = Find(second, name)) return *found;
  return *Find(Others, name);
}

// Moves a frequency to the nearest of the five shared notes. E6 raised by 9/8 lies 30.04 half
// tones above C4; without its two octaves that is 6.04, nearest to 7, so it becomes G6.
float InTune(float frequency) {
  const float tones = 12 * std::log2(frequency / C4), octave = 12 * std::floor(tones / 12);
  // The 12 is the C of the next octave. Without it a B, at 11, would fall to the A at 9.
  constexpr float shared[]{0, 2, 4, 7, 9, 12};
  const float nearest = std::ranges::min(shared, {}, [&](float tone) { return std::abs(octave + tone - tones); });
  return C4 * std::exp2((octave + nearest) / 12);
}

// The root of the mean square. It divides by the number of samples, so the span must not be empty.
float Loudness(std::span<const float> sound) {
  double sum = 0;
  for (float value : sound) sum += value * value;
  return static_cast<float>(std::sqrt(sum / static_cast<double>(sound.size())));
}

// Asks sample for each channel of one moment before the next, which is the interleaved order. The
// clamp comes before the conversion, as a larger value wouldn't fit 16 bits.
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
  // This relies on the order of Note::Wave, in which the waves before Reed are taken to have a
  // clear pitch, and on there being at least one note. MakeSound has the same test for variety, so
  // both have to change together.
  const bool isRinging = notes[0].wave < Note::Reed;
  if (isRinging) seconds += 0.4f;  // in a room
  std::vector<float> sound(static_cast<std::size_t>(seconds * Synth::Rate) + 2);
  for (Note note : notes) {
    if (note.seconds == 0) continue;
    // Only a note that keeps its pitch is tuned. A glide, such as 150 to 60, is just multiplied,
    // since tuning its ends one by one would change how far it falls.
    const bool isSteady = note.wave < Note::Noise && note.from == note.to;
    note.from *= pitch;
    note.to *= pitch;
    if (isSteady) note.from = note.to = InTune(note.from);
    Synth::Add(sound, note, seed);
  }
  if (isRinging) {
    Synth::Room room;
    for (float& sample : sound) sample += 0.1f * room.Next(sample)[0];
  }
  // The loudest twentieth of a second counts, but no peak may be cut off.
  constexpr std::size_t window = Synth::Rate / 20;
  // The windows overlap by half, so that a hit shorter than half a window lies whole within one of
  // them.
  float loudest = 0, peak = 0;
  for (std::size_t i = 0; i < sound.size(); i += window / 2)
    loudest = std::max(loudest, Loudness(std::span(sound).subspan(i, std::min(window, sound.size() - i))));
  for (float value : sound) peak = std::max(peak, std::abs(value));
  // The smaller factor wins. If the loudest window is 0.1 and the peak 0.5, they allow 2 and 1.4,
  // so at loudness 1 the peak ends at 0.7 and the window at 0.14 instead of 0.2.
  const float factor = loudness * std::min(0.2f / loudest, 0.7f / peak);
  return Record(
      1, sound.size(), [&](std::size_t i, int) { return factor * sound[i]; }, variety);
}

// Soft syllables, which rise and fall like speech.
Ref<const Recording> MakeVoice(uint32_t seed, float seconds) {
  // seconds only tells when to stop, so a longer voice from the same seed begins with the same
  // syllables.
  std::minstd_rand random(seed);
  std::vector<Note> syllables;
  const float pitch = 200 + static_cast<float>(random() % 60);
  float start = 0;
  // Even 0 seconds give one syllable. Another begins only while more than 0.2 seconds are left,
  // and as none lasts longer than 0.25, it ends less than 0.05 seconds late.
  do {
    const float rise = 0.9f + static_cast<float>(random() % 30) / 100,
                length = 0.16f + static_cast<float>(random() % 10) / 100;
    // Each syllable falls by 8 percent, so MakeEffect takes it for a glide and doesn't tune it to
    // the notes of the music.
    syllables.push_back(
        {std::array{Ah, Oh, Ee}[random() % 3], pitch * rise, pitch * rise * 0.92f, length, 1, start, 0.04f});
    // At 0.8 of its length the next syllable begins before this one has ended; about one time in
    // five 1.6 leaves a pause, as between words.
    start += length * (random() % 5 == 0 ? 1.6f : 0.8f);
  } while (start + 0.2f < seconds);
  return MakeEffect(syllables, 0.6f, 1, 1);
}

// Wind that comes and goes but never ends.
Ref<const Recording> MakeAmbience(uint32_t seed) {
  std::minstd_rand random(seed);
  std::vector<float> sound(std::size_t{20} * Synth::Rate);
  const auto pitch = [&random] { return 220 + static_cast<float>(random() % 400); };
  // Ten gusts begin two seconds apart and last nine, four of them to swell, so that several
  // overlap. The last four reach beyond the 20 seconds of the buffer.
  for (float start = 0; start < 20; start += 2) Synth::Add(sound, {Rumble, pitch(), pitch(), 9, 1, start, 4}, random());
  const float factor = 0.02f / Loudness(sound);
  return Record(1, sound.size(), [&](std::size_t i, int) { return factor * sound[i]; });
}

// Gives null if there is no file or if it can't be read, and MakeSound then computes the sound;
// only the second is logged. The name keeps its capitals, and "a/b" is looked for as "a_b.wav".
Ref<const Recording> FindRecording(std::string name) {
  std::ranges::replace(name, '/', '_');  // it may come from a server
  const auto file = Placeholders::Recordings() / (name + ".wav");
  std::error_code error;  // as for a name that is too long for a file
  // An empty folder means that none is set; without that test the file would be looked for in the
  // current directory. With an error code, exists returns false instead of throwing.
  if (Placeholders::Recordings().empty() || !std::filesystem::exists(file, error)) return nullptr;
  const auto bytes = ReadFile(file);
  auto recording = bytes ? AudioFile::Read(*bytes) : nullptr;
  if (!recording) LogError("no WAV file with samples of 16 bits: " + file.string());
  return recording;
}
}  // namespace

// The folder is set through this reference. No lock guards it, so it has to be set before other
// threads make sounds.
std::filesystem::path& Placeholders::Recordings() {
  static auto* folder = new std::filesystem::path;  // sounds are still being made while the client ends
  return *folder;
}

// Recordings come first, whatever the name says. seconds counts only for voices, as the other
// makers settle their own length.
Ref<const Recording> Placeholders::MakeSound(const std::string& name, float seconds) {
  if (auto recording = FindRecording(name)) return recording;
  const std::string words = Lower(name);
  const uint32_t seed = BundleCrc(words);
  if (Contains(words, "bgm")) return MakeMusic(words, seed);
  if (words.starts_with("voice") || words.starts_with("system_voice")) return MakeVoice(seed, seconds);
  if (Contains(words, "bgs")) return MakeAmbience(seed);
  const Effect& effect = EffectOf(words);
  // Names of one row differ in pitch, so that they can be told from each other. An enemy keeps its own.
  const uint32_t owner = words.starts_with("en_") ? BundleCrc(words.substr(0, 7)) : seed;
  // Unchanged, a whole tone up, a fourth down or a whole tone down. For an enemy the first seven
  // characters choose, such as "en_0101", so its roar and its steps shift alike. MakeEffect may
  // then move steady notes a little further to a shared one.
  constexpr float Intervals[]{1, 9 / 8.0f, 3 / 4.0f, 8 / 9.0f};
  // Only what has no clear pitch may differ each time.
  const float variety = effect.notes[0].wave < Note::Reed ? 0 : 0.06f;
  return MakeEffect(effect.notes, effect.loudness, Intervals[owner % 4], seed, variety);
}
