#include "engine/mixer.hpp"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <future>
#include <map>
#include <random>

#include "engine/audio.hpp"
#include "engine/clock.hpp"

namespace {
constexpr std::size_t Block = 512;  // pairs of samples, in which a volume changes evenly

// One turn of a source. It outlives its source and its clip by the moment that it takes to fade.
struct Voice {
  const AudioSource* source;
  double start;  // tells turns of one source apart, together with the recording
  Ref<const Recording> recording;
  double place;  // in the recording; below 0 until it begins
  double speed;
  float volume, goal = 0;
  bool isLooping = false, isWanted = true;

  void AddTo(std::span<float> stereo) {
    const auto length = static_cast<double>(recording->Length());
    const double step = speed * recording->frequency / AudioClip::SamplesPerSecond;
    const float before = std::exchange(volume, NextVolume());
    const float change = (volume - before) / static_cast<float>(stereo.size() / 2);
    float now = before;
    for (std::size_t i = 0; i < stereo.size(); i += 2, place += step, now += change) {
      if (isLooping && place >= length) place -= length;
      if (place < 0) continue;
      if (place >= length) return;
      stereo[i] += now * Sample(0);
      stereo[i + 1] += now * Sample(recording->channels - 1);
    }
  }
  // A turn that goes on keeps a voice that has ended, or it would be heard again.
  bool IsOver() const { return !isWanted && (volume == 0 || place >= static_cast<double>(recording->Length())); }

 private:
  // Music dies away, everything else is gone at once.
  float NextVolume() const {
    constexpr float silence = 0.001f, rest = 0.9f;
    const bool isMusic = isLooping && recording->Length() > std::size_t{8} * recording->frequency;
    return isMusic && goal == 0 && volume > silence ? rest * volume : goal;
  }
  float Sample(int channel) const {
    const auto at = [&](std::size_t frame) {
      if (frame == recording->Length()) frame = 0;
      return static_cast<float>(recording->samples[frame * recording->channels + channel]) / 32768;
    };
    const auto frame = static_cast<std::size_t>(place);
    const float here = at(frame);
    return here + (at(frame + 1) - here) * static_cast<float>(place - static_cast<double>(frame));
  }
};
std::vector<Voice> voices;

// Between -1 and 1. What is heard must not change the game's own draws.
float Chance() {
  static std::minstd_rand random;
  return static_cast<float>(random() % 2001) / 1000 - 1;
}

// Made on another thread, once for all clips of a name.
struct Placeholder {
  std::weak_ptr<const Recording> made;  // as long as a clip has it
  std::future<Ref<const Recording>> making;
};
std::map<std::string, Placeholder> placeholders;

void Complete(AudioClip& clip, bool isLive) {
  if (clip.recording || !AudioClip::makePlaceholder) return;
  auto& [made, making] = placeholders[clip.name];
  if ((clip.recording = made.lock())) return;
  if (!making.valid()) making = std::async(std::launch::async, AudioClip::makePlaceholder, clip.name, clip.Length());
  if (isLive && making.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
  made = clip.recording = making.get();
}

// The voice of a turn is sought by its start; a new one begins where the turn is by now.
void Hear(const AudioSource& source, const AudioSource::Turn& turn, bool isLooping, bool isLive) {
  if (!turn.clip) return;
  Complete(*turn.clip, isLive);
  const auto& recording = turn.clip->recording;
  if (!recording || recording->samples.empty()) return;
  auto voice = std::ranges::find_if(voices, [&](const Voice& voice) {
    return voice.source == &source && voice.start == turn.start && voice.recording == recording;
  });
  if (voice == voices.end()) {
    constexpr double late = 0.2;  // so much later it is still heard from its first sample
    double place = Clock::Now() - turn.start;
    if (place > 0 && place < late) place = 0;
    const double speed = recording->Speed(turn.pitch, Chance());
    place *= speed * recording->frequency;
    const auto length = static_cast<double>(recording->Length());
    if (isLooping && place > 0) place = std::fmod(place, length);
    if (place >= length) return;
    voices.push_back({&source, turn.start, recording, place, speed, place > 0 ? 0 : source.volume});
    voice = voices.end() - 1;
  }
  voice->goal = source.volume;
  voice->isLooping = isLooping;
  voice->isWanted = true;
}
}  // namespace

// Whatever changes is led to its new volume within a block: fades, and what has been stopped, replaced or destroyed.
void MixSound(std::span<float> stereo, bool isLive) {
  std::ranges::fill(stereo, 0.0f);
  for (auto& voice : voices) {
    voice.goal = 0;
    voice.isWanted = false;
  }
  for (const AudioSource* source : AudioSource::All())
    source->EachTurn([&](const AudioSource::Turn& turn, bool isLooping) { Hear(*source, turn, isLooping, isLive); });
  for (std::size_t done = 0; done < stereo.size(); done += 2 * Block)
    for (auto& voice : voices) voice.AddTo(stereo.subspan(done, std::min(2 * Block, stereo.size() - done)));
  std::erase_if(voices, [](const Voice& voice) { return voice.IsOver(); });
  for (float& sample : stereo) sample = std::tanh(sample);  // many at once don't crackle
}
