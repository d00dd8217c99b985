#pragma once
#include "model/item/chip.hpp"
#include "model/quest/area.hpp"
#include "net/messages/quest_field.hpp"

// A quest that the player has ordered.
namespace Parameter::Quest {
using Tarvex::Common::O::Quest::Enemy;
using Tarvex::Common::O::Quest::FieldDropItem;

// A player met on the way, who may become a friend.
struct RequestFriend {
  uint32_t UserNO = 0;  // 0 for nobody
  std::string PlayerIDName, CharaName;
  Definition::Race CharaRace = Definition::Race::None;
  Definition::VessaClass CharaClass = Definition::VessaClass::None;
  uint32_t CharaClassLevel = 0;
  Ref<Item::Chip::BaseData> Chip;
  std::string UserComment;
  int32_t FriendCount = 0, ReceivedFriendRequestCount = 0, SentFriendRequestCount = 0;
  int32_t rankingTitleQuestType = 0;
  int64_t rankingTitleNumber = 0;
};

// A row of the route: three cells, of which the player enters one.
struct Grid {
  Definition::GridEvent LeftEvent{}, CenterEvent{}, RightEvent{};
  Definition::GridPSE LeftPSE{}, CenterPSE{}, RightPSE{};
  std::vector<Enemy> Enemies;  // up to five groups
  FieldDropItem DropItem{};    // without a number: none
  RequestFriend EncountUser{};
  float HPRecoverRate = 0;  // share of the maximum
  int32_t BattleDropItemNum = 0;
  int32_t ExpByLow = 0;
  int64_t CorranByLow = 0;
};

// An extra row with a boss.
struct BossIncident {
  bool IsGenerate = false;
  int32_t GenerateRow = 0;  // the rows before it
  std::vector<Enemy> Enemies;
  uint32_t Exp = 0;
  uint64_t Corran = 0;
};

struct DropItemIncident {
  bool IsGenerate = false;
  int32_t GenerateRow = 0;
};

// Enemies that have a movie; -1 for none.
struct MovieInformation {
  int32_t EncountMovieTargetEnemyID = -1, DeadMovieTargetEnemyID = -1;
  int32_t EventBattleEnemyID = -1;  // the server's numbering
};

struct Sortie {
  DateTime questStartDate;
};

struct Information {
  Ref<::Parameter::Quest::Summary> Summary;  // whoever has ordered the quest fills it in
  ::Parameter::Quest::BossIncident BossIncident;
  ::Parameter::Quest::DropItemIncident DropItemIncident;
  std::vector<Grid> GridList;
  ::Parameter::Quest::MovieInformation MovieInformation;
  ::Parameter::Quest::Sortie Sortie;
};

struct RaidBossAttackLog {
  std::string Charaname;
  DateTime EncountTime;
  Definition::HighestResultRank ResultRank{};
  int64_t damageToRaidBoss = 0;
};

struct RaidBoss {
  int32_t QuestNo = 0;
  DateTime EncountDateTime;
  int32_t EncountCharaNo = 0;
  std::string EncountCharaName;  // who met it
  int32_t EnemyLevel = 0;        // 0 or less: the quest's own level
  int32_t EnemyTriggerNum = 0;   // triggers spent on it
  int64_t MaxHp = 0, CurrentHp = 0;
  uint32_t BattleTimeLimit = 0;  // seconds
  int64_t RepulseThreshold = 0;  // damage in one battle that counts as repelling
  uint32_t ReliefRequestMax = 0;
  float RankSExpMagnification = 0, RankAExpMagnification = 0, RankBExpMagnification = 0, OutOfRankExpMagnification = 0;
  std::vector<::Parameter::Quest::RaidBossAttackLog> RaidBossAttackLog;
  int32_t HPMultiple = 0;
};
}  // namespace Parameter::Quest

namespace QuestSerializer::Information {
using Tarvex::Common::O::Quest::ReceivedQuest;
using Tarvex::Common::O::Quest::ReceivedUrgentQuest;

// A quest of one row, for the time before any was ordered.
Ref<Parameter::Quest::Information> InitializeParameter();

Ref<Parameter::Quest::Information> SetupParameter(const ReceivedQuest& quest);
Ref<Parameter::Quest::Information> SetupParameter(const ReceivedUrgentQuest& quest);
Ref<Parameter::Quest::RaidBoss> SetupRaidBossParameter(const ReceivedUrgentQuest& quest);  // none without a boss
}  // namespace QuestSerializer::Information
