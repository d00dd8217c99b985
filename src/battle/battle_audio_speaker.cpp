/*
 * Sends each battle cue to the common bank or the chip bank, through Oneshot or the base class's
 * Play, and names a clip by the text of its cue.
 */
#include "battle/battle_audio_speaker.hpp"

void BattleAudioSpeaker::Play(Cue cue) {
  constexpr int Sounds = 1;
  switch (cue) {
    case Cue::EnemyBossWarning:
    case Cue::PlayerBattleResult:
    case Cue::FriendGaugeFull: return Oneshot(Common, Sounds, cue);
    case Cue::SBattleShop_PsePerception: return Oneshot(Chips, Sounds, cue);
    case Cue::PlayerChipOn:
    case Cue::ChangeTargetMarker:
    case Cue::EnemyDragonRoar: return AudioSpeaker2D::Play(Common, Sounds, cue);
    // A cue without its own case is looked for among the chips, so a new common one must be listed
    // above.
    default: return AudioSpeaker2D::Play(Chips, Sounds, cue);
  }
}

std::string BattleAudioSpeaker::NameOfClip(Number, Number idx) const { return ToText(static_cast<Cue>(idx.value)); }
