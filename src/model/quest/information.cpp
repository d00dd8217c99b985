/*
 * Converts received quests into the client's own records: the route with its rows, the incidents,
 * the movies and the raid boss. Ordinary and urgent quests share SetupGrids for the route, but
 * only ordinary ones carry incidents, and a generated boss is then put into the finished route as
 * a row of its own. The quest's summary is not part of what is received and stays null in both
 * SetupParameter overloads. The raid boss of an urgent quest is converted by a separate call.
 */
#include "model/quest/information.hpp"

#include <algorithm>

#include "model/quest/up_to.hpp"

using namespace Parameter::Quest;
namespace Wire = Tarvex::Common::O::Quest;

namespace {

// What the client does not know is no event, and the cell cannot be entered.
Definition::GridEvent EventOf(Wire::Event event) {
  return UpTo(Definition::GridEvent::IncidentItemDrop, event, Definition::GridEvent::None);
}

std::vector<Enemy> FirstGroups(const std::vector<Enemy>& enemies) {
  // Of seven groups the first five remain; fewer are kept as they are. The signed size matches the
  // type that iterator arithmetic takes.
  return {enemies.begin(), enemies.begin() + std::min<std::ptrdiff_t>(std::ssize(enemies), 5)};
}

RequestFriend SetupEncountUser(const Wire::SocialEncountUser& user) {
  // The chip is the one part that may be missing, and it then stays null.
  return {.UserNO = user.userNo,
          .PlayerIDName = user.playerIdName,
          .CharaName = user.charaName,
          .CharaRace = static_cast<Definition::Race>(user.race),
          .CharaClass = static_cast<Definition::VessaClass>(user.classType),
          .CharaClassLevel = user.level,
          .Chip = user.chip ? ItemSerializer::Chip::BaseData::SetupParameter(*user.chip) : nullptr,
          .UserComment = user.comment,
          .FriendCount = user.friendCount,
          .ReceivedFriendRequestCount = user.friendReceivedFriendRequestCount,
          .SentFriendRequestCount = user.friendSentFriendRequestCount,
          .rankingTitleQuestType = static_cast<int>(user.rankingTitleType),
          .rankingTitleNumber = user.rankingTitleRank};
}

std::vector<Grid> SetupGrids(const std::vector<Wire::FieldRow>& rows) {
  std::vector<Grid> grids;
  // Rows keep their order, so a place in the list is a place on the route. A missing drop or
  // player becomes a default record rather than a null, and a UserNO of 0 then tells that nobody
  // is met. The recovery rate turns from percent into a share, 25 into 0.25, for which the divisor
  // has to be a float.
  for (auto& row : rows)
    grids.push_back({.LeftEvent = EventOf(row.leftEvent),
                     .CenterEvent = EventOf(row.centerEvent),
                     .RightEvent = EventOf(row.rigthEvent),
                     .LeftPSE = static_cast<Definition::GridPSE>(row.leftPSE),
                     .CenterPSE = static_cast<Definition::GridPSE>(row.centerPSE),
                     .RightPSE = static_cast<Definition::GridPSE>(row.rightPSE),
                     .Enemies = FirstGroups(row.enemys),
                     .DropItem = row.dropItem ? *row.dropItem : FieldDropItem(),
                     .EncountUser = row.encountUser ? SetupEncountUser(*row.encountUser) : RequestFriend(),
                     .HPRecoverRate = row.hpRecoverRate / 100.0f,
                     .BattleDropItemNum = row.battleDropItemNum,
                     .ExpByLow = row.expByLow,
                     .CorranByLow = row.corranByLow});
  return grids;
}

// The boss waits after the rows that precede it, if there are so many.
void InsertIncidentBossLine(Information& information) {
  auto& incident = information.BossIncident;
  auto& grids = information.GridList;
  // A GenerateRow equal to the number of rows is still valid and puts the boss at the very end.
  // Anything outside 1 to that number leaves the route as it was.
  if (!incident.IsGenerate || incident.GenerateRow < 1 || incident.GenerateRow > std::ssize(grids)) return;
  // With GenerateRow 3 the boss gets index 3, the fourth row, and the rows behind it move up by
  // one. The new row has no experience or money of its own; those amounts stay in BossIncident.
  grids.insert(grids.begin() + incident.GenerateRow,
               {.CenterEvent = Definition::GridEvent::IncidentBoss, .Enemies = incident.Enemies});
}

}  // namespace

namespace QuestSerializer {

Ref<Parameter::Quest::Information> Information::InitializeParameter() {
  auto information = New<Parameter::Quest::Information>();
  // Takes the first quest of the first area, so the initial area list must hold at least one of
  // each.
  information->Summary = AreaList::InitializeParameter()[0]->QuestList[0];
  // A single boss row with one enemy, enough for code that expects a route to have a row.
  information->GridList = {{.LeftEvent = Definition::GridEvent::BossSide,
                            .CenterEvent = Definition::GridEvent::Boss,
                            .RightEvent = Definition::GridEvent::BossSide,
                            .Enemies = {{.enemyNum = 1}},
                            .ExpByLow = 5,
                            .CorranByLow = 3}};
  return information;
}

Ref<Parameter::Quest::Information> Information::SetupParameter(const ReceivedQuest& quest) {
  auto information = New<Parameter::Quest::Information>();
  const bool hasBoss = quest.bossIncidentGen != Wire::IncidentGen::None;
  // Enemies are taken over for any state but None, while IsGenerate is set for Generated alone. A
  // list of enemies therefore does not mean that the boss appears; ask IsGenerate. The values are
  // assigned by position and must follow the order of the struct's members.
  information->BossIncident = {quest.bossIncidentGen == Wire::IncidentGen::Generated, quest.bossIncidentRow,
                               FirstGroups(hasBoss ? quest.bossIncidentEnemys : std::vector<Enemy>()),
                               quest.bossIncidentExp, quest.bossIncidentCorran};
  information->DropItemIncident = {quest.dropItemIncidentGen == Wire::IncidentGen::Generated,
                                   quest.dropItemIncidentRow};
  // By position again: the start movie goes with the encounter, the end movie with the enemy's
  // death.
  information->MovieInformation = {quest.startMovieId, quest.endMovieId, quest.movieEnemyId};
  information->GridList = SetupGrids(quest.fieldRows);
  information->Sortie = {quest.questStartDate};
  // Has to come last, since it reads BossIncident and inserts into GridList, and both must be
  // filled by then.
  InsertIncidentBossLine(*information);
  return information;
}

Ref<Parameter::Quest::Information> Information::SetupParameter(const ReceivedUrgentQuest& quest) {
  // The incidents keep their defaults, so none is generated, and the movie targets stay at -1.
  auto information = New<Parameter::Quest::Information>();
  information->GridList = SetupGrids(quest.fieldRows);
  information->Sortie = {quest.questStartDate};
  return information;
}

Ref<RaidBoss> Information::SetupRaidBossParameter(const ReceivedUrgentQuest& quest) {
  if (!quest.raidBoss) return nullptr;
  const Wire::RaidBoss& received = *quest.raidBoss;
  auto boss = New<RaidBoss>();
  boss->QuestNo = received.questNo;
  boss->EncountDateTime = received.encountDateTime;
  boss->EncountCharaNo = received.encountCharaNo;
  boss->EncountCharaName = received.encountCharaName;
  boss->EnemyLevel = received.enemyLevel;
  boss->EnemyTriggerNum = received.enemyTriggerNum;
  boss->MaxHp = received.maxHp;
  // Only -1 stands for full health; a received 0 remains 0.
  boss->CurrentHp = received.currentHp == -1 ? received.maxHp : received.currentHp;  // -1: untouched
  boss->BattleTimeLimit = received.buttleTimeLimit;
  boss->RepulseThreshold = received.repulseThreathold;
  boss->ReliefRequestMax = received.reliefRequestMax;
  boss->RankSExpMagnification = received.rankSExpMagnification;
  boss->RankAExpMagnification = received.rankAExpMagnification;
  boss->RankBExpMagnification = received.rankBExpMagnification;
  boss->OutOfRankExpMagnification = received.outOfRankExpMagnification;
  // Whole multiples only: 250 becomes 2.
  boss->HPMultiple = quest.raidBossInflationInfo.hpMultiple / 100;
  for (auto& attack : quest.raidBossAttackLog)
    boss->RaidBossAttackLog.push_back({attack.charaname, attack.time,
                                       UpTo(Definition::HighestResultRank::RankS, attack.resultRank),
                                       attack.damageToRaidBoss});
  return boss;
}

}  // namespace QuestSerializer
