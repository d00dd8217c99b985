/*
 * Plays the sounds of a field through one channel: short ones once, the warning in a loop until
 * StopWarning.
 */
#pragma once
#include "base/enum_text.hpp"
#include "resources/audio_speaker_2d.hpp"

// Both the enum and its texts are made from this list. A name here is also the name of a clip, so
// renaming one changes what is asked for.
#define FIELD_SOUNDS                                                                                                   \
  ItemDropNormal, ItemDropRainbow, ItemDropRed, MapHealingdeviceAppeal, MapHealingdeviceHealing, MapHealingdeviceStop, \
      Warning, PseBurst, PsePerception, AnnouncePseBurst, AnnounceCrosssBurst, ContainerBreak, BattleResult,           \
      PanelGateOpen, EncountEnemy, TeleportPanelUnlock

// The sounds of the fields.
class FieldAudioSpeaker : public AudioSpeaker2D {
 public:
  enum class Cue { FIELD_SOUNDS };

  void Play(Cue cue) { Oneshot(Effects, Effects, cue); }
  void StartWarning() { AudioSpeaker2D::Play(Effects, Effects, Cue::Warning, true); }  // until it is stopped
  void StopWarning() { Stop(Effects); }
  void SetVolumeSE(float volume) override { Volume(Effects, volume); }

 protected:
  std::string NameOfClip(Number resource, Number idx) const override;

 private:
  // Passed both as channel and as set of sounds, so volume and stopping concern the same channel.
  static constexpr int Effects = 1;  // the channel, and its set of sounds
};
ENUM_TEXT(FieldAudioSpeaker::Cue, FIELD_SOUNDS)
