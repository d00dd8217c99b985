#include "engine/audio.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clock.hpp"

double AudioSource::Now() const { return isPaused_ ? pausedAt_ : Clock::Now(); }

void AudioSource::Play(uint64_t delayInSamples) {
  UnPause();
  isStarted_ = true;
  start_ = Now() + static_cast<double>(delayInSamples) / AudioClip::SamplesPerSecond;
}

void AudioSource::PlayOnce(const AudioClip& other) { onceUntil_ = std::max(onceUntil_, Now() + other.Length()); }

void AudioSource::Stop() {
  isStarted_ = isPaused_ = false;
  onceUntil_ = 0;
}

void AudioSource::Pause() {
  pausedAt_ = Now();
  isPaused_ = true;
}

void AudioSource::UnPause() {
  double pause = Clock::Now() - Now();
  isPaused_ = false;
  start_ += pause;
  onceUntil_ += pause;
}

bool AudioSource::IsPlaying() const { return !isPaused_ && (Now() < onceUntil_ || (isStarted_ && !HasEnded())); }

void AudioSource::Loop(bool isLooping) {
  isStarted_ = isStarted_ && !HasEnded();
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
  isMuted = source.isMuted;
  minDistance = source.minDistance;
  maxDistance = source.maxDistance;
  isLooping_ = source.isLooping_;
}
