#include "scenes/story/story_sound.hpp"

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "state/global_system.hpp"

void StorySound::OnWake() {
  const auto& volumes = Global::system->SystemData.storage;
  music_->volume = volumes.BGMVolume;
  noise_->volume = ambience_->volume = volumes.SEVolume;
  voice_->volume = volumes.VoiceVolume;
}

void StorySound::Play(AudioSource& source, const std::string& name, bool isLoop, float delay) {
  source.Stop();
  source.clip = Global::storyResourcesManager->GetAudioClip(name);
  source.Loop(isLoop);
  if (source.clip) source.Play(static_cast<uint64_t>(delay * AudioClip::SamplesPerSecond));
}

void StorySound::PlayMusic(const Step& step) {
  const bool isOwn = step.BGMName.starts_with("11_bgm_");
  if (isOwn || step.BGMName == "stop") {
    Global::mainAudio->BGM_StopLobby();
    isOwn ? Play(*music_, step.BGMName, true) : music_->Stop();
  }
  if (step.BGSName.starts_with("bgs_")) Play(*ambience_, step.BGSName, true);
  if (step.BGSName == "stop") ambience_->Stop();
}

void StorySound::Speak(const Step& step) {
  Silence();
  const bool hasNoise = step.SEName.starts_with("se_"), hasVoice = step.VoiceName.starts_with("veltrane_mst_");
  if (hasNoise) Play(*noise_, step.SEName, false, step.Action == "effect_story_kin_apper" ? 2 : 0);
  if (hasVoice) Play(*voice_, step.VoiceName, false);
  if (!hasNoise && !hasVoice) return;
  isSoundEnd = false;
  watch_ = Run(hasVoice ? CoWatch(voice_, "UIStoryAutoPlayCheckVoice") : CoWatch(noise_, "UIStoryAutoPlayCheckSE"));
}

// What could not be loaded ends at once.
Task StorySound::CoWatch(Handle<AudioSource> source, std::string report) {
  do {
    co_await NextFrame();
  } while (isPaused_ || source->IsPlaying());
  isSoundEnd = true;
  Scene::Message(report);
}

void StorySound::Silence() {
  watch_.Stop();
  noise_->Stop();
  voice_->Stop();
  isSoundEnd = true;
}

void StorySound::Pause() {
  isPaused_ = true;
  voice_->Pause();
}
void StorySound::UnPause() {
  isPaused_ = false;
  voice_->UnPause();
}
