#pragma once
#include <optional>

#include "battle/battle_audio_speaker.hpp"
#include "battle/chips/battle_chip.hpp"
#include "definitions/function_id.hpp"

// What the player sees and hears when a chip starts.
enum class ChipShow { ByType, Attack, Defence, Heal, Other, Nothing };  // by what T1 raises

// What the chips of one ability do. Whatever `start` and `each` bring about is taken back when the chip ends.
struct ChipScript {
  void (*start)(BattleChip&) = nullptr;
  ChipShow show = ChipShow::Attack;
  std::optional<BattleAudioSpeaker::Cue> cue{};   // none: by what T1 raises
  void (*each)(BattleChip&) = nullptr;            // in every frame while it runs
  bool (*mayStart)(const BattleChip&) = nullptr;  // besides its cool time and its cost
  void (*end)(BattleChip&) = nullptr;

  // Of the rivals that could start at the same moment only the strongest does.
  enum class Rivalry { None, DamageCut, MaximumCP, Shield };
  Rivalry rivalry = Rivalry::None;
  float (*strength)(const BattleChip&) = nullptr;
};

const ChipScript* FindChipScript(Definition::FunctionID function);
