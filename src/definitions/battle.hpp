/*
 * Names for how a battle ends, who is fought, how a blow counts and how the camera stands.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
enum class BattleEndID {
  Victory,
  VictoryRaid,
  TimeupFightOff,
  TimeupEscape,
  Retire,
  Illegal,
  TowerQuestFailed,
  EndEvent,
  EndSurvival,
  // Written last with its own value, so that Victory still starts at 0.
  None = -1
};

// Min shares 0 with Darker and Max is 9, so a loop from Min to below Max meets each race once and
// leaves out None.
enum class EnemyRace {
  Min,
  Darker = 0,
  Native,
  Dragon,
  Mecha,
  Dimensions,
  SpecialVessa,
  Chimera,
  ReconMachine,
  TitanBlack,
  Max,
  None = -1
};

enum class EnemyAnotherTypeCategory { None, Small, Large, Brutality, Singular, TypeC, Unknown, Dominater, Limitbreak };

enum class AttackType { Attack, Technique, PhotonArts, Attack_PhotonArts };

enum class ResistAttackType { Min, Strike = 0, FireArm, Technic, ChipPhotonArts, ChipTechnic, Max };

// Default is no fifth view: it has the value of LittleNear.
enum class BattleCameraView { Near, LittleNear, LittleFar, Far, Max, Default = 1 };
ENUM_TEXT(BattleCameraView, Near, LittleNear, LittleFar, Far, Max, Default)

enum class PhotonArtsIndexNo {
  Invalid = -1,
  PA01,
  PA02,
  PA03,
  PA04,
  PA05,
  PA06,
  PA07,
  PA08,
  PA09,
  PA09C,
  PA10,
  PA11,
  Max
};

enum class TechniqueIndexNo { Invalid = -1, TE01, TE02, TE03, TE04, TE05, TE06, TE07, Max };
}  // namespace Definition

namespace Definition::Battle {
enum class BattleClearOptionType { None, TargetEnemyAllKill, EnemyRespawn, AllEnemyRespawn = 99 };
}  // namespace Definition::Battle
