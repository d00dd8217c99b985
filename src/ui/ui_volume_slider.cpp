/*
 * Turns a knob position of 0 to 100 into a volume of 0 to 1 and passes it to the audio that
 * targetResourceType selects.
 */
#include "ui/ui_volume_slider.hpp"

#include <cmath>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"

void UIVolumeSlider::Show(float volume) {
  // Rounds instead of cutting off: 0.567 becomes 57, not 56.
  currentKnobPosition = To<int>(std::nearbyint(volume * 100));
  PlaceKnob(static_cast<float>(currentKnobPosition));
  refCurrentVolumeValueText->text = std::to_string(currentKnobPosition);
}

void UIVolumeSlider::SetDefault() {
  Show(0.5f);
  // Show only moves the knob and the text, so the sound is changed here.
  OnChangedKnobPositionCallback(currentKnobPosition);
}

void UIVolumeSlider::OnChangedKnobPositionCallback(int knobPosition) {
  currentKnobPosition = knobPosition;
  refCurrentVolumeValueText->text = std::to_string(knobPosition);
  // Reads currentKnobPosition, which therefore has to be set first.
  float volume = GetVolumeValue();
  switch (targetResourceType) {
    case TargetResourceType::None: break;
    case TargetResourceType::BGM:
      if (refAudioSpeaker) refAudioSpeaker->SetVolumeBGM(volume);
      Global::mainAudio->SetVolumeBGM(volume);
      break;
    case TargetResourceType::SE:
      if (refAudioSpeaker) refAudioSpeaker->SetVolumeSE(volume);
      Global::mainAudio->SetVolumeSE(volume);
      break;
    case TargetResourceType::Voice:
      Global::gearmaidVoiceManager->ChangeVolume(volume);
      Global::mainAudio->SetVolumeVoice(volume);
      break;
  }
  // Called for None too, which changes no sound itself.
  if (onChangedVolumeCallback) onChangedVolumeCallback(volume);
}
