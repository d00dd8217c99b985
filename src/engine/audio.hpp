#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "base/object.hpp"
#include "engine/handle.hpp"
#include "engine/scene_object.hpp"

// What can be heard of a sound.
struct Recording {
  int channels = 1, frequency = 0;  // samples a second, for each channel
  std::vector<int16_t> samples;     // of all channels in turn
  // By which share its pitch differs each time, so that what is heard often doesn't tire. None: it is always played as
  // it was recorded.
  float variety = 0;

  static bool IsPlayable(int channels, int frequency) {
    return (channels == 1 || channels == 2) && frequency >= 8000 && frequency <= 96000;
  }
  std::size_t Length() const { return samples.size() / static_cast<std::size_t>(channels); }
  // How fast it goes at a pitch; chance lies between -1 and 1.
  double Speed(float pitch, float chance) const { return variety > 0 ? pitch * (1 + variety * chance) : 1; }
  double Seconds(float pitch = 1) const {  // at most
    return static_cast<double>(Length()) / frequency / Speed(pitch, -1);
  }
};

// A sound. How long the game waits for it does not depend on what is recorded.
class AudioClip : public EngineObject {
 public:
  static constexpr int SamplesPerSecond = 44100;
  // Makes what is heard of a clip without a recording. Asked when somebody listens, on another thread; none leaves it
  // silent.
  static inline Ref<const Recording> (*makePlaceholder)(const std::string& name, float seconds) = nullptr;

  explicit AudioClip(std::string name = "", float seconds = 1)
      : name(std::move(name)), samples(static_cast<int>(seconds * SamplesPerSecond)) {}

  std::string name;
  int samples, channels = 2, frequency = SamplesPerSecond;
  Ref<const Recording> recording;
  float Length() const { return static_cast<float>(samples) / static_cast<float>(frequency); }  // seconds
};

// Plays one clip, and others once over it, by the clock of the game.
class AudioSource : public Component {
 public:
  // What has begun and not been stopped; it may have ended.
  struct Turn {
    Handle<AudioClip> clip;
    double start = 0;  // in game time
    float pitch = 1;

    // Its recording may be longer than the game waits for it.
    double HeardFor() const { return clip && clip->recording ? clip->recording->Seconds(pitch) : 0; }
  };
  static const std::vector<AudioSource*>& All();  // the active ones

  Handle<AudioClip> clip;
  float volume = 1;
  float pitch = 1;  // of sounds with variety, such as the calls of large and small animals

  void Play(uint64_t delayInSamples = 0);  // from the start
  void PlayOnce(AudioClip& other);         // on top of what plays, as often as it is called
  void Stop();                             // everything
  void Pause();
  void UnPause();
  bool IsPlaying() const;
  bool IsLooping() const { return isLooping_; }
  void Loop(bool isLooping);  // switched off, the clip plays to its end
  float Time() const;         // seconds from the clip's start
  void Time(float seconds);

  template <class Action>
  void EachTurn(Action action) const {  // action(turn, isLooping); none while it pauses
    if (isPaused_) return;
    if (isStarted_) action(Turn{clip, start_, pitch}, isLooping_);
    for (auto& turn : once_) action(turn, false);
  }

  void OnActivated() override;
  void OnDeactivated() override;
  void CopyFrom(const Component& other) override;

 private:
  double Now() const;
  double Position() const { return Now() - start_; }  // below 0 until a delay is over; repeats count on
  bool HasEnded() const { return !clip || (!isLooping_ && Position() >= clip->Length()); }
  bool HasEnded(const Turn& turn) const { return !turn.clip || Now() - turn.start >= turn.clip->Length(); }

  bool isStarted_ = false, isPaused_ = false, isLooping_ = false;
  double start_ = 0, pausedAt_ = 0;  // in game time
  std::vector<Turn> once_;
};
