#pragma once
#include <cstdint>
#include <set>
#include <vector>

#include "base/unbuilt.hpp"
#include "battle/actor/act_id.hpp"
#include "battle/battle_utility.hpp"
#include "definitions/actor_ai_script.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/function_id.hpp"
#include "definitions/item.hpp"

// A character that fights on its own: it observes, a script chooses an action, and the action presses what the player
// would press.
namespace ActorAI {

struct ActiveChip {
  Definition::Item::ChipSlot Slot = Definition::Item::ChipSlot::None;
  int CP = 1;
  bool PossibleBoot = false;  // now
  bool IsNonCT = false;
};

// On which side of the enemy the character stands.
enum class Azimuth { FrontL, FrontR, LeftF, LeftB, RightF, RightB, BackL, BackR, Max };

// What the script and its actions know, new for every thought.
struct Situation {
  bool IsUseBossBattleMap = false, IsRaidBossBattle = false, IsTowerQuestBattle = false;
  int BattleRemainTime = 0;  // seconds

  int CurrentCP = 0;
  int RemainHPRate = 0, RemainCPRate = 0;  // percent, rounded up
  std::vector<ActiveChip> ActiveChips;
  ActiveChip SpAttackChip, NextActiveChip, NextActiveChip_NonCt, NextActiveChip_Ct;
  int InactiveSupport = 0, InactiveActive_NonCt = 0, InactiveActive_Ct = 0;
  std::set<Definition::PutTimingID> SupportChipPutTimings;
  std::set<Definition::FunctionID> Functions;

  ActorPartial::ActID CurrentActID = ActorPartial::ActID::Idle;
  bool CanCancelByAttack = false, CanCancelByAvoid = false, CanCancelByChip = false;
  bool IsCanCancelAvoid = false;
  bool IsJustAttackTiming = false;
  bool IsInvincible = false, IsStun = false;
  BattleUtility::eAttributeState AttributeState = BattleUtility::eAttributeState::eInvalid;
  float DrawingTime = 0;  // of a bow, in seconds
  uint32_t AttackComboCount = 0;
  bool ChangedWeaponMode = false;

  Azimuth ActorDirection = Azimuth::Max;
  float TargetEnemyDistance = 0;
  bool IsInNormalAttackRange = false, IsSnapIntoTargetEnemy = false;
  BattleUtility::eAttributeState TargetAttributeState = BattleUtility::eAttributeState::eInvalid;
};

struct ConditionField {
  Data::ActorAIScript::ConditionID ConditionID{};
  int Param = 0;
  Data::ActorAIScript::InequalitySign InequalitySign{};
};

struct ScriptRecord {
  Data::ActorAIScript::ActionID ActionID{};
  int Param = 0;
  std::vector<ConditionField> Conditions;  // all of them; none: always
};

inline bool Judge(const ConditionField&, const Situation&) UNBUILT_RETURN(false);

// Goes through the records in a circle and stops at the first one that applies.
class ScriptSequencer {
 public:
  std::vector<ScriptRecord> scriptRecords;
  const ScriptRecord* Invoke(const Situation&) UNBUILT_RETURN(nullptr);
  void Clear() UNBUILT  // from the first record again
};

}  // namespace ActorAI
