/*
 * Numbers the effects, events, bonuses and panels of tower floors from 0, with -1 for no valid
 * choice.
 */
#pragma once
#include "base/enum_text.hpp"

// The panels of a tower floor and their effects.
namespace Definition {
// None is a real entry at 0, unlike Invalid; effects proper run from 1 to 13, below Max.
enum class BlockSpecialEfefectID {
  Min,
  None = 0,
  PlayerHPDot,
  ResistNormalAttack,
  EnemyMaxDamageRestriction,
  EnemyDmageDisableBelowCertainValue,
  EnemyDamageOnlyDamageBombEffective,
  DisableRecoverPlayerHP,
  PlayerAttributeParameterDown,
  DisablePlayerActiveChip,
  DisablePlayerSupportChip,
  ForceAddPlyaerAbnormalStatus,
  EnemyEffectiveAbnormal,
  PlayerReduceCP,
  DamageBombEnhancement,
  Max,
  Invalid = -1
};

enum class PanelEventTypeID { BonusPanel, TeleportPanel, LockedTeleportPanel, EncountEnemyPanel, Max, NoEvent = -1 };

// Min restarts the count after Max, so it shares 0 with AttackUp.
enum class BonusPanelTypeID {
  AttackUp,
  DefenseUp,
  HPMaxUp,
  CPMaxUp,
  AllPanelOpen,
  HPHalfRecover,
  HPFullRecover,
  CPRecoveryUP,
  AllAttributeUp,
  Max,
  Min = 0,
  None = -1
};

// Values are one less than the names say: Panel01 is 0, Panel10 is 9.
enum class PanelID {
  Panel01,
  Panel02,
  Panel03,
  Panel04,
  Panel05,
  Panel06,
  Panel07,
  Panel08,
  Panel09,
  Panel10,
  Max,
  Min = 0,
  Invalid = -1
};
// Min and Max are bounds, not panels, and get no text.
ENUM_TEXT(PanelID, Panel01, Panel02, Panel03, Panel04, Panel05, Panel06, Panel07, Panel08, Panel09, Panel10, Invalid)

enum class BuffID { Min, None = 0, PowerUP, DefenseUP, CPRecoveryUP, FriendPowerUP, Max };
}  // namespace Definition
