#pragma once
#include <cstdint>
#include <vector>

#include "definitions/quest.hpp"
#include "definitions/system_measure.hpp"
#include "model/quest/encount.hpp"
#include "model/quest/tower.hpp"
#include "model/survival.hpp"

// What the player gathers on the way through the field.
struct QuestGains {
  int PSEAttackNum = 0, PSEDefenseNum = 0, PSECPNum = 0, PSEFriendNum = 0;
  bool IsPSEBurst = false, IsCrossBurst = false;
  // In all, and since the field has last shown them.
  int DropItemGetNum = 0, DropItemGetPlusNum = 0;
  int CorranGetNum = 0, CorranGetPlusNum = 0;
  int ExpGetNum = 0, ExpGetPlusNum = 0;
  int AcquireMedal = 0;  // from the last battle
};

// The quest under way. Every start begins with a new one; what the end leaves can still be read.
struct QuestRun : QuestGains {
  enum class QuestStartType {
    Default,
    Urgency,
    EternalTower,
    UraTower,
    Story,
    Gearmaid,
    Series,
    Special,
    Tutorial,
    Survival
  };
  enum class QuestEventType { None, DFE, Survival };  // DFE: an event battle
  enum class EternalTowerType { Omote, Ura, All };

  QuestStartType QuestType{};
  QuestEventType EventType{};
  Definition::UrgentType UrgentType = Definition::UrgentType::None;
  bool IsRaidBossBattle = false;
  bool IsEventBattleQuest = false;
  bool IsEnableTutorialQuest = false;

  bool IsQuest = false;      // from the start of its field until the server knows how it has ended
  bool IsFirstQuest = true;  // no step has been taken
  int64_t TouchesBefore = SystemMeasure::QuestOrder;
  int CurrentGridPosition = 0;
  int BattleCount = 0;
  bool IsBossBattle = false, UseBossBattleMap = false;  // the battle that is under way or next
  bool IsQuestLast = false;                             // the last battle of the route is reached
  bool IsQuestClear = false;
  bool IsTutorialStoryPlay = false;  // a story may follow
  bool isShowFriendRequest = false;  // its guest was asked in the run before
  float TotalBattleLapsedTime = 0;   // seconds
  int KeepMedal = 0;                 // medals from its battles

  bool IsSurvivalResume = false;  // goes on with an interrupted quest
  Ref<Parameter::Quest::Survival> SurvivalInformation;
  Ref<Parameter::Quest::SurvivalResult> SurvivalResult;  // none before the battle has ended

  bool IsEternalTower(EternalTowerType type = EternalTowerType::All) const {
    return (QuestType == QuestStartType::EternalTower && type != EternalTowerType::Ura) ||
           (QuestType == QuestStartType::UraTower && type != EternalTowerType::Omote);
  }
  bool IsSurvivalBattle() const { return QuestType == QuestStartType::Survival; }
  // Survival battles are kept in the save file, and the newcomer's quest begins again by itself.
  bool IsLostByLeaving() const { return IsQuest && !IsSurvivalBattle() && !IsEnableTutorialQuest; }
  bool IsEventBattle() const { return IsBossBattle && EventType != QuestEventType::None; }
};

// The chosen quest, of any kind. It stays chosen from one run to the next.
struct ChosenQuest {
  int SelectQuestIdx = 0;                                   // its place in the area, the tower or the survival event
  std::vector<Ref<Parameter::Enemy::Encount>> EncountList;  // from its order
  bool isFirstClear = false;                                // its last result was one
};

// The tower block under way.
struct TowerQuestRun {
  Ref<Parameter::TowerQuest::Information> TowerQuestInformation;
  int currentFloorIndex = 0;
  float TowerQuestLapsedTime = 0;                  // seconds
  bool IsTimeAttackAlreadyStart = false;           // from the first panel on
  bool IsTowerQuestLapsedTimeCounterStop = false;  // the time has reached its limit
  bool IsPossibleGetFloorKey = false;              // for winning the next battle
  bool IsObtainedTeleportKey = false;              // and it was not counted yet
};

// What the player leaves to the game. The field and the battle keep it in the save file.
struct QuestPlaySettings {
  bool IsEnableFieldAutoMove = false, IsEnableFieldAutoMoveKeepState = true;
  bool IsEnableBattleAutoMove = true, IsEnableBattleAutoAttack = false;
  bool isAutoPanel = false, isAutoPanelKeepState = true;
  bool isAutoSurvivalEffectState = false;
};
