#include "window/loudspeaker.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/change.hpp"
#include "base/log.hpp"
#include "engine/audio.hpp"
#include "engine/audio_file.hpp"
#include "engine/clock.hpp"
#include "engine/mixer.hpp"

#if __has_include(<SDL.h>)
#include <SDL.h>
#endif

namespace {
constexpr int PerSecond = AudioClip::SamplesPerSecond;
constexpr uint32_t Header = 44;

// Players forgive a file whose length was never filled in, as after a crash.
void WriteHeader(std::ofstream& file, uint32_t bytes) { AudioFile::WriteHeader(file, 2, PerSecond, bytes); }
}  // namespace

Loudspeaker::~Loudspeaker() {
  Record("");
#if __has_include(<SDL.h>)
  if (device_ != 0) SDL_CloseAudioDevice(device_);
#endif
}

void Loudspeaker::Open() {
#if __has_include(<SDL.h>)
  SDL_AudioSpec wanted{};
  wanted.freq = PerSecond, wanted.format = AUDIO_F32SYS, wanted.channels = 2, wanted.samples = 512;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (device_ == 0) return LogError(std::string("no sound can be played: ") + SDL_GetError());
  SDL_PauseAudioDevice(device_, 0);
  opened_ = Clock::RealNow();
#endif
}

bool Loudspeaker::Record(const std::string& file) {
  if (file_.is_open()) {
    const auto bytes = static_cast<uint32_t>(file_.tellp()) - Header;
    file_.seekp(0);
    WriteHeader(file_, bytes);
    file_.close();
  }
  if (file.empty()) return true;
  file_.open(file, std::ios::binary);
  WriteHeader(file_, 0);
  heard_ = Clock::Now();
  return file_.good();
}

// A device gets enough for the time until the next frame, a file alone as much as the game's time has gone on. What is
// handed over early is heard late, so it is more only for a while after the device has run dry.
std::size_t Loudspeaker::Due() {
#if __has_include(<SDL.h>)
  // Headphones that are pulled out take their device along: what is left plays on. One that fails at once has to wait.
  if (device_ != 0 && SDL_GetAudioDeviceStatus(device_) == SDL_AUDIO_STOPPED && Clock::RealNow() > opened_ + 1) {
    SDL_CloseAudioDevice(std::exchange(device_, 0));
    Open();
  }
  if (device_ != 0) {
    constexpr double least = 0.05, most = 0.15;
    const std::size_t queued = SDL_GetQueuedAudioSize(device_) / (2 * sizeof(float));
    ahead_ = queued == 0 ? std::min(1.5 * ahead_, most) : std::max(0.999 * ahead_, least);
    const auto wanted = static_cast<std::size_t>(ahead_ * PerSecond);
    return wanted - std::min(wanted, queued);
  }
#endif
  if (!file_.is_open()) return 0;
  const auto due = static_cast<std::size_t>((Clock::Now() - heard_) * PerSecond);
  heard_ += static_cast<double>(due) / PerSecond;
  return due;
}

void Loudspeaker::Play() {
  sound_.resize(2 * Due());
  if (sound_.empty()) return;
  MixSound(sound_, device_ != 0);
  // It fades when time stands still, and comes back with it.
  const float before = std::exchange(loudness_, ChangeTo(frame_, Clock::FrameCount()) ? 1 : 0);
  if (before + loudness_ < 2)
    for (std::size_t i = 0; i < sound_.size(); ++i)
      sound_[i] *= std::lerp(before, loudness_, static_cast<float>(i) / static_cast<float>(sound_.size()));
#if __has_include(<SDL.h>)
  if (device_ != 0) SDL_QueueAudio(device_, sound_.data(), static_cast<uint32_t>(sound_.size() * sizeof(float)));
#endif
  if (!file_.is_open()) return;
  for (float sample : sound_) {
    const auto stored = static_cast<int16_t>(sample * 32767);
    file_.write(reinterpret_cast<const char*>(&stored), sizeof stored);
  }
}
