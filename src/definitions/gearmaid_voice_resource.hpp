/*
 * Names a companion's voice lines and the scenes they play in, and builds a template's number from
 * companion and scene. That number is a plain decimal packing, so its parts must keep within their
 * digits.
 */
#pragma once
#include <cstdint>

#include "base/enum_text.hpp"

// The voices of the companions.
namespace GearmaidVoiceResource {
// The factor itself, not a count of digits: it leaves two decimal digits for the scene.
inline constexpr int VOICE_PREFAB_ID_BASE_DIGIT = 100;

enum class VoiceID {
  FirstGreeting,
  TouchReaction1,
  TouchReaction2,
  TouchReaction3,
  TouchReaction4,
  TouchReaction5,
  TouchReaction6,
  TouchReaction7,
  EquipedReaction1,
  EquipedReaction2,
  QuestDeparture,
  QuestClear,
  ActivateChip1,
  ActivateChip2,
  MemorialLevelUp1,
  MemorialLevelUp2,
  MemorialLevelUp3,
  MemorialLevelUp4,
  EvolutionAndLvMax,
  GetPresent,
  Shout,
  Laughter,
  Surprised,
  Interest,
  None = -1
};

// None is left out of this list.
ENUM_TEXT(VoiceID, FirstGreeting, TouchReaction1, TouchReaction2, TouchReaction3, TouchReaction4, TouchReaction5,
          TouchReaction6, TouchReaction7, EquipedReaction1, EquipedReaction2, QuestDeparture, QuestClear, ActivateChip1,
          ActivateChip2, MemorialLevelUp1, MemorialLevelUp2, MemorialLevelUp3, MemorialLevelUp4, EvolutionAndLvMax,
          GetPresent, Shout, Laughter, Surprised, Interest)

enum class PlaySceneID {
  // Starts at 1 so that each value matches the number in its name.
  PlayScene01 = 1,
  PlayScene02,
  PlayScene03,
  PlayScene04,
  PlayScene05,
  PlayScene06,
  PlayScene07,
  PlayScene08,
  PlayScene09,
  PlayScene10,
  PlayScene11,
  None = -1
};

// The template that holds a companion's voices for one occasion.
constexpr uint32_t MakeVoicePrefabID(int gearmaidID, int sceneID) {
  // Companion 12 in scene 3 gives 1203. The scene must be 0 to 99: 103 would give 1303, which is
  // companion 13's scene 3, and None would give 1199.
  return static_cast<uint32_t>(gearmaidID * VOICE_PREFAB_ID_BASE_DIGIT + sceneID);
}
}  // namespace GearmaidVoiceResource
