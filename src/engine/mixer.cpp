#include "engine/mixer.hpp"

#include <algorithm>
#include <cmath>

#include "engine/audio.hpp"
#include "engine/clock.hpp"

namespace {
// One turn of a source, as long as it is heard. It outlives its source and its clip by the moment that it takes to
// fade.
struct Voice {
  const AudioSource* source;
  double start;  // tells turns of one source apart, together with the recording
  Ref<const Recording> recording;
  double place;  // in the recording; below 0 until it begins
  float volume, goal = 0;
  bool isLooping = false;

  void AddTo(std::span<float> stereo) {
    const auto length = static_cast<double>(recording->Length());
    const double step = static_cast<double>(recording->frequency) / AudioClip::SamplesPerSecond;
    const float change = (goal - volume) / static_cast<float>(stereo.size() / 2);
    for (std::size_t i = 0; i < stereo.size(); i += 2, place += step, volume += change) {
      if (isLooping && place >= length) place -= length;
      if (place < 0) continue;
      if (place >= length) return;
      stereo[i] += volume * Sample(0);
      stereo[i + 1] += volume * Sample(recording->channels - 1);
    }
    volume = goal;
  }
  bool IsOver() const {
    return (volume == 0 && goal == 0) || (!isLooping && place >= static_cast<double>(recording->Length()));
  }

 private:
  float Sample(int channel) const {
    const auto at = [&](std::size_t frame) {
      if (frame == recording->Length()) frame = 0;
      return static_cast<float>(recording->samples[frame * recording->channels + channel]) / 32768;
    };
    const auto frame = static_cast<std::size_t>(place);
    return std::lerp(at(frame), at(frame + 1), static_cast<float>(place - static_cast<double>(frame)));
  }
};
std::vector<Voice> voices;

const Ref<const Recording>& RecordingOf(AudioClip& clip) {
  if (!clip.recording && AudioClip::standIn) clip.recording = AudioClip::standIn(clip);
  return clip.recording;
}

// The voice of a turn is sought by its start; a new one begins where the turn is by now.
void Hear(const AudioSource& source, const AudioSource::Turn& turn, bool isLooping) {
  if (!turn.clip) return;
  const auto& recording = RecordingOf(*turn.clip);
  if (!recording || recording->samples.empty()) return;
  auto voice = std::ranges::find_if(voices, [&](const Voice& voice) {
    return voice.source == &source && voice.start == turn.start && voice.recording == recording;
  });
  if (voice == voices.end()) {
    constexpr double late = 0.1;  // so much later it is still heard from its first sample
    double place = Clock::Now() - turn.start;
    if (place > 0 && place < late) place = 0;
    place *= recording->frequency;
    const auto length = static_cast<double>(recording->Length());
    if (isLooping && place > 0) place = std::fmod(place, length);
    if (place >= length) return;
    voices.push_back({&source, turn.start, recording, place, place > 0 ? 0 : source.volume});
    voice = voices.end() - 1;
  }
  voice->goal = source.volume;
  voice->isLooping = isLooping;
}
}  // namespace

// Whatever changes is led to its new volume within a block: fades, and what has been stopped, replaced or destroyed.
void MixSound(std::span<float> stereo) {
  std::ranges::fill(stereo, 0.0f);
  for (auto& voice : voices) voice.goal = 0;
  for (const AudioSource* source : AudioSource::All())
    source->EachTurn([&](const AudioSource::Turn& turn, bool isLooping) { Hear(*source, turn, isLooping); });
  constexpr std::size_t block = 2 * 512;
  for (std::size_t done = 0; done < stereo.size(); done += block)
    for (auto& voice : voices) voice.AddTo(stereo.subspan(done, std::min(block, stereo.size() - done)));
  std::erase_if(voices, [](const Voice& voice) { return voice.IsOver(); });
  for (float& sample : stereo) sample = std::tanh(sample);  // many at once don't crackle
}
