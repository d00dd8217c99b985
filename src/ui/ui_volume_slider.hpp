#pragma once
#include <functional>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "resources/audio_speaker_2d.hpp"
#include "ui/ui_slider.hpp"

// Sets a volume while it is dragged. It stores nothing.
class UIVolumeSlider : public UISlider {
 public:
  enum class TargetResourceType : int { None, BGM, SE, Voice };

  TargetResourceType targetResourceType = TargetResourceType::None;
  Child<TextMesh> refCurrentVolumeValueText{this, "Value"};
  std::function<void(float)> onChangedVolumeCallback;
  Handle<AudioSpeaker2D> refAudioSpeaker;  // of a field or a battle; it hears of the volume too

  float GetVolumeValue() const { return static_cast<float>(currentKnobPosition) / 100; }  // 0 to 1
  void Show(float volume);                                                                // without a change of sound
  void SetDefault();

 protected:
  void OnChangedKnobPositionCallback(int knobPosition) override;
  void OnReleaseKnobCallback(bool) override {}
};
