#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/item.hpp"
#include "net/messages/quest_rank.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

enum class Event : uint8_t {
  None,
  ItemDrop,
  Gimmick,
  Enemy,
  Social,
  Boss,
  BothBossSides,
  IncidentBoss,
  IncidentItemDrop,
  KingPlumkin,
  InpossibleToSelect = 255
};

// Bonus of a cell.
enum class PSE : uint8_t { None, AttackBoost, DiffenceBoost, CPHealSpeedUp, FriendAttakBoost };
enum class DropType : uint8_t { Normal, Rare };
enum class IncidentGen : uint8_t { None, Generated };

struct Enemy {
  uint32_t enemyId = 0;  // the server's numbering
  uint32_t enemyNum = 0;
  FIELDS(Enemy, NoBase, enemyId, enemyNum)
};

struct FieldDropItem {
  uint64_t masterNo = 0;
  DropType dropType{};
  int64_t param0 = 0;  // amount when the item is Corran
  int64_t param1 = 0, param2 = 0, param3 = 0, param4 = 0;
  uint8_t rarity = 0;
  int32_t enemyId = 0;  // enemy that drops it, the server's numbering
  FIELDS(FieldDropItem, NoBase, masterNo, dropType, param0, param1, param2, param3, param4, rarity, enemyId)
};

struct SocialEncountUser {
  uint32_t userNo = 0;
  std::string playerIdName;
  std::string charaName;
  Character::RaceType race{};
  Character::SexType sex{};
  Character::ClassType classType{};
  uint32_t level = 0;
  Poly<Item::CharaItemCommon> chip;  // chip that the player shows
  std::string comment;
  int32_t friendCount = 0;
  int32_t friendReceivedFriendRequestCount = 0;
  int32_t friendSentFriendRequestCount = 0;
  Response::RankingTitleType rankingTitleType{};
  int64_t rankingTitleRank = 0;
  FIELDS(SocialEncountUser, NoBase, userNo, playerIdName, charaName, race, sex, classType, level, chip, comment,
         friendCount, friendReceivedFriendRequestCount, friendSentFriendRequestCount, rankingTitleType,
         rankingTitleRank)
};

// A row of the route: three cells, of which the player enters one.
struct FieldRow {
  Event leftEvent{};  // 9 and above cannot be chosen
  Event centerEvent{};
  Event rigthEvent{};
  PSE leftPSE{};
  PSE centerPSE{};
  PSE rightPSE{};
  std::vector<Enemy> enemys;           // the first five groups fight
  int32_t expByLow = 0;                // gained for passing the row
  int64_t corranByLow = 0;             // gained for passing the row
  Ref<FieldDropItem> dropItem;         // in the container, or dropped in the row's battle
  Ref<SocialEncountUser> encountUser;  // player met on a social cell
  uint8_t hpRecoverRate = 0;           // percent of the maximum
  uint8_t battleDropItemNum = 0;
  FIELDS(FieldRow, NoBase, leftEvent, centerEvent, rigthEvent, leftPSE, centerPSE, rightPSE, enemys, expByLow,
         corranByLow, dropItem, encountUser, hpRecoverRate, battleDropItemNum)
};

struct ReceivedQuest {
  IncidentGen bossIncidentGen{};
  uint8_t bossIncidentRow = 0;  // place of the extra boss row
  std::vector<Enemy> bossIncidentEnemys;
  uint32_t bossIncidentExp = 0;
  uint64_t bossIncidentCorran = 0;
  IncidentGen dropItemIncidentGen{};
  uint8_t dropItemIncidentRow = 0;  // row where the item drop plays
  std::vector<FieldRow> fieldRows;
  std::vector<Character::BuffParameter> buff;  // timed buffs now in force
  int32_t startMovieId = 0;                    // enemy whose encounter plays a movie, -1 for none
  int32_t endMovieId = 0;                      // enemy whose defeat plays a movie, -1 for none
  int32_t movieEnemyId = 0;                    // enemy of an event battle, -1 for none
  DateTime questStartDate;                     // start of this run
  DateTime questEndDate;                       // end of the quest's period, not of the run
  FIELDS(ReceivedQuest, NoBase, bossIncidentGen, bossIncidentRow, bossIncidentEnemys, bossIncidentExp,
         bossIncidentCorran, dropItemIncidentGen, dropItemIncidentRow, fieldRows, buff, startMovieId, endMovieId,
         movieEnemyId, questStartDate, questEndDate)
};

struct RaidBoss {
  int32_t questNo = 0;
  DateTime encountDateTime;  // time of discovery
  int32_t encountCharaNo = 0;
  std::string encountCharaName;  // discoverer
  int64_t maxHp = 0;
  int64_t currentHp = 0;          // -1: untouched
  uint32_t buttleTimeLimit = 0;   // seconds
  int64_t repulseThreathold = 0;  // damage in one battle that counts as repelling
  uint32_t reliefRequestMax = 0;  // most helpers one request may name
  float rankSExpMagnification = 0;
  float rankAExpMagnification = 0;
  float rankBExpMagnification = 0;
  float outOfRankExpMagnification = 0;
  int32_t enemyId = 0;
  int32_t enemyLevel = 0;       // 0 or less: the quest's own level
  int32_t enemyTriggerNum = 0;  // triggers spent on it, sent back with the order
  FIELDS(RaidBoss, NoBase, questNo, encountDateTime, encountCharaNo, encountCharaName, maxHp, currentHp,
         buttleTimeLimit, repulseThreathold, reliefRequestMax, rankSExpMagnification, rankAExpMagnification,
         rankBExpMagnification, outOfRankExpMagnification, enemyId, enemyLevel, enemyTriggerNum)
};

struct RaidBossAttackLog {
  std::string charaname;
  DateTime time;
  ResultRank resultRank{};
  int64_t damageToRaidBoss = 0;
  FIELDS(RaidBossAttackLog, NoBase, charaname, time, resultRank, damageToRaidBoss)
};

struct RaidBossInflationInfo {
  int32_t triggerNum = 1;
  int32_t hpMultiple = 100;     // percent
  int32_t pointMultiple = 100;  // percent
  int32_t addOPConsumption = 0;
  int32_t dropMultiple = 100;  // percent
  uint8_t isInflationDrop = 0;
  FIELDS(RaidBossInflationInfo, NoBase, triggerNum, hpMultiple, pointMultiple, addOPConsumption, dropMultiple,
         isInflationDrop)
};

struct ReceivedUrgentQuest {
  std::vector<FieldRow> fieldRows;
  Ref<RaidBoss> raidBoss;
  std::vector<RaidBossAttackLog> raidBossAttackLog;
  std::vector<Character::BuffParameter> buff;  // timed buffs now in force
  RaidBossInflationInfo raidBossInflationInfo;
  DateTime questStartDate;  // start of this run
  DateTime questEndDate;    // end of the quest's period, not of the run
  FIELDS(ReceivedUrgentQuest, NoBase, fieldRows, raidBoss, raidBossAttackLog, buff, raidBossInflationInfo,
         questStartDate, questEndDate)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct ReceiveQuestOrderResponse : Response {
  Ref<Quest::ReceivedQuest> receivedQuest;
  FIELDS(ReceiveQuestOrderResponse, Response, receivedQuest)
};

struct ReceiveUrgentQuestOrderResponse : Response {
  Ref<Quest::ReceivedUrgentQuest> receivedUrgentQuest;
  FIELDS(ReceiveUrgentQuestOrderResponse, Response, receivedUrgentQuest)
};

}  // namespace Tarvex::Common::O::Response
