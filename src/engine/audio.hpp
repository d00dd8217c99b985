#pragma once
#include <cstdint>
#include <string>

#include "engine/handle.hpp"
#include "engine/scene_object.hpp"

// A sound. Nothing can be heard yet: what is known of a sound is how long it lasts.
class AudioClip : public EngineObject {
 public:
  static constexpr int SamplesPerSecond = 44100;

  explicit AudioClip(std::string name = "", float seconds = 1)
      : name(std::move(name)), samples(static_cast<int>(seconds * SamplesPerSecond)) {}

  std::string name;
  int samples, channels = 2, frequency = SamplesPerSecond;
  float Length() const { return static_cast<float>(samples) / static_cast<float>(frequency); }  // seconds
};

// Plays one clip, and others once over it, by the clock of the game.
class AudioSource : public Component {
 public:
  Handle<AudioClip> clip;
  float volume = 1;
  bool isMuted = false;
  float minDistance = 1, maxDistance = 500;

  void Play(uint64_t delayInSamples = 0);  // from the start
  void PlayOnce(const AudioClip& other);   // on top of what plays, as often as it is called
  void Stop();                             // everything
  void Pause();
  void UnPause();
  bool IsPlaying() const;
  bool IsLooping() const { return isLooping_; }
  void Loop(bool isLooping);  // switched off, the clip plays to its end
  float Time() const;         // seconds from the clip's start
  void Time(float seconds);

  void OnDeactivated() override { Stop(); }
  void CopyFrom(const Component& other) override;

 private:
  double Now() const;
  double Position() const { return Now() - start_; }  // below 0 until a delay is over; repeats count on
  bool HasEnded() const { return !clip || (!isLooping_ && Position() >= clip->Length()); }

  bool isStarted_ = false, isPaused_ = false, isLooping_ = false;
  double start_ = 0, onceUntil_ = 0, pausedAt_ = 0;  // in game time
};
