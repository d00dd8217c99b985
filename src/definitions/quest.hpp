/*
 * Numbers what quests are sorted, marked and rewarded by. Several enums share member names without
 * sharing numbers, so a cast between them is valid only where the values agree.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
enum class UrgentType { Normal, DPS, None = -1 };

enum class MapStageType { Normal, SubSpace, RedWaterSurface, None = -1 };
ENUM_TEXT(MapStageType, Normal, SubSpace, RedWaterSurface, None)

// The tabs of the quest counter.
enum class AreaSelectCategory {
  // StoryTypeRemind is a second name for 8. It stands after Max so that Max stays 9, the number of
  // tabs.
  None = -1,
  Vessa,
  Emergency,
  DPSEmergency,
  Special,
  NewStory,
  Season2,
  SeriesStory,
  Season3,
  TutorialQuest,
  Max,
  StoryTypeRemind = TutorialQuest
};

// Not interchangeable with AreaSelectCategory: Emergency is 2 here and 1 there.
enum class AreaCategory {
  Min,
  Vessa = 0,
  Maint,
  Emergency,
  Daily,
  ClassLimitation,
  NewStory,
  Gearmaid,
  TutorialQuest,
  Max,
  None = -1
};

enum class AreaStatus { Min, None = 0, New, NotClear, Cleared, Prologue, OneTimeClearedReset, Max };

// Agrees with AreaStatus up to Cleared, 3, but ends there: Prologue, 4, would equal Max.
enum class SummaryStatus { Min, None = 0, New, NotClear, Cleared, Max };

enum class AreaAttributeOpenPattern { NoOpen, OpenAlways, OpenByQuestPlayed };

enum class PeriodBonusType {
  None,
  ExpBoost,
  CorranBoost,
  DropBoost,
  IncidentBossBoost,
  IncidentDropBoost,
  DriveValueReduct
};

enum class HighestResultRank { Min, RankC = 0, RankB, RankA, RankS, Max, None = -1 };

enum class GridEvent {
  Min,
  NoEvent = 0,
  Container,
  HPRecover,
  Enemy,
  Social,
  Boss,
  BossSide,
  IncidentBoss,
  IncidentItemDrop,
  Max,
  None = -1
};

enum class GridPSE { Min, NoPSE = 0, PowerUP, DefenseUP, CPRecoveryUP, FriendPowerUP, Max, None = -1 };

enum class LimitedEffectID {
  Min,
  Dummy = 0,
  DropItemTallyUp,
  DropRateUp,
  BattleLimitTimeBonus,
  AttackParamUp,
  OpreationPointUp,
  QuestReleaseExpUp,
  EternalTowerBlockClearRewardNumUp,
  EternalTowerBlockRareDropRateUp,
  EternalTowerDamageCut,
  SBattleDropItemTallyUp,
  SBattleObjectDamageCut,
  SBattleDropRateUp,
  Max
};

// One less than GridPSE, which has NoPSE at 0: PowerUP, 1, belongs to PSE_ATTACK_UP, 0.
enum class PSERatioAssginID { PSE_ATTACK_UP, PSE_DEFENSE_UP, PSE_CP_REGENERATION_UP, PSE_FRIEND_ATTACK_UP, Max };
}  // namespace Definition

namespace Definition::Quest {
// Has the same numbers as HighestResultRank, C = 0 to S = 3, but no None.
enum class Rank { C, B, A, S };

enum class Grade { Ordinary, Good, Excellent, Perfect };
}  // namespace Definition::Quest
