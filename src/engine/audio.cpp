/*
 * Keeps the time of sounds rather than sounding them: a source notes the game time at which a clip
 * began, and works out its position and end from the clock when asked. A pause holds that clock
 * still for the source, and resuming moves the starts by the time that was missed. Active sources
 * stand in a shared list from activation to deactivation, which also stops them.
 */
#include "engine/audio.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clock.hpp"

namespace {
std::vector<AudioSource*>& Active() {
  static auto* sources = new std::vector<AudioSource*>;
  return *sources;
}
}  // namespace

const std::vector<AudioSource*>& AudioSource::All() { return Active(); }
void AudioSource::OnActivated() { Active().push_back(this); }
void AudioSource::OnDeactivated() {
  Stop();
  std::erase(Active(), this);
}

double AudioSource::Now() const { return isPaused_ ? pausedAt_ : Clock::Now(); }

void AudioSource::Play(uint64_t delayInSamples) {
  // Must come first: while paused, Now() stands still and the start would lie in the past. A delay
  // of 22050 samples puts the start half a second ahead.
  UnPause();
  isStarted_ = true;
  start_ = Now() + static_cast<double>(delayInSamples) / AudioClip::SamplesPerSecond;
}

void AudioSource::PlayOnce(AudioClip& other) {
  // A turn stays until both its clip's length and its recording are over, as the recording may be
  // the longer one.
  std::erase_if(once_, [this](auto& turn) { return HasEnded(turn) && Now() - turn.start >= turn.HeardFor(); });
  once_.push_back({&other, Now(), pitch});
}

void AudioSource::Stop() {
  isStarted_ = isPaused_ = false;
  once_.clear();
}

void AudioSource::Pause() {
  pausedAt_ = Now();
  isPaused_ = true;
}

void AudioSource::UnPause() {
  // Taken before the flag is cleared, while Now() still gives the moment of the pause. Paused at
  // 10 and resumed at 14, a start of 8 becomes 12, so the position is still 2.
  double pause = Clock::Now() - Now();
  isPaused_ = false;
  start_ += pause;
  for (auto& turn : once_) turn.start += pause;
}

bool AudioSource::IsPlaying() const {
  return !isPaused_ &&
         ((isStarted_ && !HasEnded()) || std::ranges::any_of(once_, [this](auto& turn) { return !HasEnded(turn); }));
}

void AudioSource::Loop(bool isLooping) {
  // Judged by the old setting, so that a clip that has ended doesn't start again when looping is
  // switched on.
  isStarted_ = isStarted_ && !HasEnded();
  // Drops the finished repeats: at 7 seconds of a 3 second clip the position becomes 1, and 2
  // seconds are left to play. Otherwise the clip would end at once. A delay that still runs is
  // kept.
  if (Position() > 0) Time(Time());
  isLooping_ = isLooping;
}

float AudioSource::Time() const {
  return isStarted_ && !HasEnded() ? static_cast<float>(std::fmod(std::max(Position(), 0.0), clip->Length())) : 0;
}

void AudioSource::Time(float seconds) { start_ = Now() - seconds; }

void AudioSource::CopyFrom(const Component& other) {
  auto& source = static_cast<const AudioSource&>(other);
  clip = source.clip;
  volume = source.volume;
  pitch = source.pitch;
  isLooping_ = source.isLooping_;
}
