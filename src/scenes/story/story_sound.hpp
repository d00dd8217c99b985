#pragma once
#include "content/records/story.hpp"
#include "engine/audio.hpp"
#include "engine/declared.hpp"

// Music, noises and voices of a story.
class StorySound : public Component {
 public:
  using Step = Contents::Story::Text::Parameter;

  bool isSoundEnd = true;  // of what the step says, or of its noise when nobody speaks

  void PlayMusic(const Step& step);
  void Speak(const Step& step);
  void Silence();  // but for the music
  void Pause();    // the voice
  void UnPause();

  void OnWake() override;

 private:
  void Play(AudioSource& source, const std::string& name, bool isLoop, float delay = 0);
  Task CoWatch(Handle<AudioSource> source, std::string report);

  Child<AudioSource> music_{this, "BGM"}, noise_{this, "SE"}, voice_{this, "Voice"}, ambience_{this, "BGS"};
  bool isPaused_ = false;
  Ticket watch_;
};
