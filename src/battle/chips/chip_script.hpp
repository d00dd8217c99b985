#pragma once
#include "battle/chips/battle_chip.hpp"
#include "definitions/function_id.hpp"

// What the player sees and hears when a chip starts. ByType: by what T1 raises.
enum class ChipShow { ByType, Attack, Defence, DamageCut, Heal, Cure, Other, CutCP, Weapon, Against, Nothing };

// Something that running chips may answer.
struct ChipNews {
  // Of the player; Count: of hits, more than once where chips wait for any. Chip: another one that starts.
  enum class Of { Hit, Count, Action, Chip, Defeat, Damage, Recovery };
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
  ChipShow (*shows)(const BattleChip&) = nullptr;  // in place of show, where it depends on the chip
  void (*sound)(const BattleChip&) = nullptr;      // instead of the one that goes with the show
};

const ChipScript* FindChipScript(Definition::FunctionID function);
