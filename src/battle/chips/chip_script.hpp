#pragma once
#include <optional>

#include "battle/battle_audio_speaker.hpp"
#include "battle/chips/battle_chip.hpp"
#include "definitions/function_id.hpp"

// What the player sees and hears when a chip starts.
enum class ChipShow { ByType, Attack, Defence, DamageCut, Heal, Other, CutCP, Weapon, Nothing };  // by what T1 raises

// Something that running chips may answer.
struct ChipNews {
  enum class Of { Hit, Action, Chip, Defeat, Damage, Recovery };  // of the player; another chip that starts
  Of of;
  bool isFirst = false, isJustAttack = false, isNormalAttack = false;  // of a hit; the first one of its attack
  const BattleChip* chip = nullptr;
};

// What the chips of one ability do. Whatever they bring about is taken back when the chip ends.
struct ChipScript {
  void (*start)(BattleChip&) = nullptr;
  ChipShow show = ChipShow::Attack;
  void (*each)(BattleChip&) = nullptr;    // in every frame while it runs
  void (*follow)(BattleChip&) = nullptr;  // at the start and in every frame: what depends on HP, CP or the target
  void (*heeds)(BattleChip&, const ChipNews&) = nullptr;
  bool (*mayStart)(const BattleChip&) = nullptr;  // besides its cool time and its cost
  void (*end)(BattleChip&) = nullptr;

  // Of the rivals that could start at the same moment only the strongest does: with that percentage, or CP.
  enum class Rivalry { None, DamageCut, MaximumCP, Shield };
  Rivalry rivalry = Rivalry::None;
  float (*strength)(const BattleChip&) = nullptr;
  std::optional<BattleAudioSpeaker::Cue> cue{};  // instead of the one that goes with the show
};

const ChipScript* FindChipScript(Definition::FunctionID function);
