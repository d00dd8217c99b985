#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/audio.hpp"

// Plays sounds that come from no place: a row of channels, each of which plays one clip and others once over it.
// Subclasses name the sounds of a scene:
//
//   void FieldAudioSpeaker::Warning() { Play(1, 1, 4); }  // channel, set of sounds, sound
class AudioSpeaker2D : public Component {
 public:
  // All of them are numbered. Subclasses may have enumerations of the numbers.
  struct Number {
    template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>) Number(T number) : value(static_cast<int>(number)) {}
    int value;
  };

  // Those of fields and battles follow the player's settings.
  virtual void SetVolumeBGM(float) {}
  virtual void SetVolumeSE(float) {}

  void Play(Number channel, AudioClip& clip, bool isLooping = false);  // in place of what the channel plays
  void Play(Number channel, Number resource, Number idx, bool isLooping = false);
  void Play(Number channel);  // the channel's clip from its start
  void Oneshot(Number channel, Number resource, Number idx);
  void Stop(Number channel);
  void Clear(Number channel);  // stops it and forgets its clip
  void Pause(Number channel);
  void UnPause(Number channel);
  bool IsPlaying(Number channel) const;
  // What is heard is the product of both: the setting and the state of a fade.
  void Volume(Number channel, float volume);
  void Velocity(Number channel, float velocity);
  float GetVelocity(Number channel) const;

  // Sounds in a row, each so many seconds after the one before. A new row takes the place of that with its name. For
  // scenes to come: none has one yet.
  struct Package {
    float wait;
    std::function<void()> play;
  };
  void Packaging(const std::string& packageName, std::vector<Package> packages);
  void Unpackaging(const std::string& packageName);

 protected:
  virtual std::string NameOfClip(Number resource, Number idx) const;

 private:
  struct Source {
    Handle<AudioSource> source;
    float volume = 1, velocity = 1;
  };
  Source& At(Number channel);
  AudioClip& Clip(Number resource, Number idx);

  static Task CoPlayInRow(std::vector<Package> packages);

  std::map<int, Source> channels_;
  std::map<std::string, Ticket> rows_;
  std::map<std::pair<int, int>, std::unique_ptr<AudioClip>> clips_;
};
