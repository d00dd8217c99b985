/*
 * Keeps one audio source per channel number and makes it when a call first needs it. Calls that
 * act on a channel go through At, while the const queries only look it up and so create nothing.
 * Clips are made once for each pair of set and sound and kept in clips_, so the sources can hold
 * plain pointers to them. Rows of timed sounds run as coroutines, whose tickets stay in rows_
 * under the row's name until Unpackaging.
 */
#include "resources/audio_speaker_2d.hpp"

AudioSpeaker2D::Source& AudioSpeaker2D::At(Number channel) {
  Source& found = channels_[channel.value];
  if (!found.source) found.source = object->Demand<AudioSource>("Channel" + std::to_string(channel.value));
  return found;
}

// Nobody has recorded the sounds yet: each lasts a second.
AudioClip& AudioSpeaker2D::Clip(Number resource, Number idx) {
  auto& clip = clips_[{resource.value, idx.value}];
  if (!clip) clip = std::make_unique<AudioClip>(NameOfClip(resource, idx));
  return *clip;
}
std::string AudioSpeaker2D::NameOfClip(Number resource, Number idx) const {
  return object->name + " " + std::to_string(resource.value) + "/" + std::to_string(idx.value);
}

void AudioSpeaker2D::Play(Number channel, AudioClip& clip, bool isLooping) {
  AudioSource& source = *At(channel).source;
  // Only a pointer is kept, so the clip must live until another takes its place or Clear is
  // called.
  source.clip = &clip;
  source.Loop(isLooping);
  source.Play();
}
void AudioSpeaker2D::Play(Number channel, Number resource, Number idx, bool isLooping) {
  Play(channel, Clip(resource, idx), isLooping);
}
void AudioSpeaker2D::Play(Number channel) {
  if (AudioSource& source = *At(channel).source; source.clip) source.Play();
}
void AudioSpeaker2D::Oneshot(Number channel, Number resource, Number idx) {
  At(channel).source->PlayOnce(Clip(resource, idx));
}
void AudioSpeaker2D::Stop(Number channel) { At(channel).source->Stop(); }
void AudioSpeaker2D::Clear(Number channel) {
  Stop(channel);
  At(channel).source->clip = nullptr;
}
void AudioSpeaker2D::Pause(Number channel) { At(channel).source->Pause(); }
void AudioSpeaker2D::UnPause(Number channel) { At(channel).source->UnPause(); }

bool AudioSpeaker2D::IsPlaying(Number channel) const {
  auto found = channels_.find(channel.value);
  return found != channels_.end() && found->second.source && found->second.source->IsPlaying();
}

void AudioSpeaker2D::Volume(Number channel, float volume) {
  Source& found = At(channel);
  found.volume = volume;
  // The factors are stored apart, so that changing one keeps the other: volume 0.5 and velocity
  // 0.4 give 0.2.
  found.source->volume = found.velocity * found.volume;
}
void AudioSpeaker2D::Velocity(Number channel, float velocity) {
  Source& found = At(channel);
  found.velocity = velocity;
  found.source->volume = found.velocity * found.volume;
}
float AudioSpeaker2D::GetVelocity(Number channel) const {
  auto found = channels_.find(channel.value);
  // 1 is also what a new Source starts with.
  return found == channels_.end() ? 1 : found->second.velocity;
}

void AudioSpeaker2D::Packaging(const std::string& packageName, std::vector<Package> packages) {
  Unpackaging(packageName);
  rows_[packageName] = Run(CoPlayInRow(std::move(packages)));
}

void AudioSpeaker2D::Unpackaging(const std::string& packageName) {
  auto found = rows_.find(packageName);
  if (found == rows_.end()) return;
  found->second.Stop();
  rows_.erase(found);
}

// The waits add up: 1 and 2 seconds play at about 1 and 3. Taken by value, the packages live as
// long as the coroutine.
Task AudioSpeaker2D::CoPlayInRow(std::vector<Package> packages) {
  for (auto& package : packages) {
    co_await Seconds(package.wait);
    package.play();
  }
}
