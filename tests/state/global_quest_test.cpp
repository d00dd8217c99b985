/*
 * Drives the global quest object through whole runs: starts and ends, server results, raids,
 * automatic rematches, and the tower with its blocks, floors, keys and times. The answers depend
 * on the selected area and quest, or on the lobby flags for tower and survival, so tests switch
 * these between expectations. EnterTower brings the object into a running tower in the order it
 * needs. Results also flow on into the shared player and account, and rematch settings into a save
 * file, which the fixture keeps in a temporary folder.
 */
#include "state/global_quest.hpp"

#include "content/records/regulation_quest.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/platform.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "net/messages/friend.hpp"
#include "save/filer.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "support/state_test.hpp"
#include "support/temporary_folder.hpp"

namespace {
using namespace Tarvex::Common::O::Response;
using testing::ElementsAre;
using Type = GlobalQuest::QuestStartType;
using Definition::AreaCategory;
using Definition::UrgentType;
using Parameter::TowerQuest::BlockStatus;

struct QuestStateTest : StateTest {
  QuestStateTest() : quest(*Global::quest) {
    SaveData::Filer::applicationPersistentDataPath = folder.path;
    auto& save = Global::system->UserData;
    save.Setup(1, 2);
    save.storage.charaNo = {2};
    save.storage.charaData.resize(1);
  }

  Parameter::Quest::Area& Area() { return *quest.AreaList[0]; }
  Parameter::Quest::Summary& Quest() { return *Area().QuestList[0]; }

  // A tower of as many blocks of five floors, the first of which is under way.
  void EnterTower(int blocks = 1, bool isUraTower = false) {
    GetTowerQuestInfoResponse info;
    info.maxFloor = blocks * 5;
    info.minFloorByRank = {1, 30, 60, 90};
    info.minBlockByRank = {11, 21, 31};
    for (int i = 0; i < blocks; ++i) {
      auto& block = info.blockList.emplace_back();
      block.blockId = 100 + i;
      block.maxFloor = static_cast<uint32_t>(i + 1) * 5;
      block.blockStatus = BlockStatus::New;
    }
    // The reply is stored for its side first, then that side is made current. The lobby flag must
    // be set before CalcQuestStartType, since a start of another kind drops the tower objects that
    // the last two lines write to.
    quest.UpdateTowerQuestInfo(isUraTower, info);
    quest.UpdateCurrentTowerQuestInfo(isUraTower);
    quest.IsNeedsLobbyTowerQuest = true;
    quest.QuestStart(UrgentType::None, false, quest.CalcQuestStartType());
    quest.TowerQuestInformation->Summary = quest.TowerQuestArea->BlockList[0];
    quest.TowerQuestInformation->FloorList.resize(5);
  }

  // Declared before the engine, whose settings take its path. Members are destroyed in reverse
  // order, so the folder also outlives the engine.
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  GlobalQuest& quest;
};
}  // namespace

TEST_F(QuestStateTest, EveryStartIsANewRun) {
  quest.BattleCount = 3;
  quest.KeepMedal = 4;
  quest.ExpGetNum = 5;
  quest.IsQuestClear = true;
  quest.SelectAreaIdx = 2;
  Global::system->UserData.Chara().IsEnableBattleAutoAttack = true;
  // QuestEnd clears gains such as ExpGetNum but leaves what the result still needs; those fields
  // are reset by the next QuestStart. The selected area survives both.
  quest.QuestEnd();
  EXPECT_TRUE(quest.IsQuestClear && quest.BattleCount == 3 && quest.KeepMedal == 4) << "the result reads them";
  EXPECT_EQ(quest.ExpGetNum, 0);

  quest.QuestStart(UrgentType::DPS, true, Type::Urgency);
  EXPECT_TRUE(quest.IsRaidBossBattle && quest.IsEventBattleQuest && quest.IsFirstQuest);
  EXPECT_TRUE(quest.BattleCount == 0 && quest.KeepMedal == 0 && !quest.IsQuestClear);
  EXPECT_TRUE(quest.IsEnableBattleAutoAttack && quest.IsEnableBattleAutoMove) << "as saved";
  EXPECT_EQ(quest.SelectAreaIdx, 2);

  EnterTower();
  EXPECT_TRUE(quest.TowerQuestArea && quest.TowerQuestInformation);
  quest.QuestStart(UrgentType::None, false, Type::Default);
  EXPECT_FALSE(quest.TowerQuestArea || quest.TowerQuestInformation || quest.IsRaidBossBattle);
}

TEST_F(QuestStateTest, TheKindFollowsFromTheChoice) {
  const std::pair<int, Type> cases[]{{0, Type::Story}, {3, Type::Special}, {7, Type::Tutorial}, {255, Type::Default}};
  for (auto [category, type] : cases) {
    Area().Category = static_cast<AreaCategory>(category);
    EXPECT_EQ(quest.CalcQuestStartType(), type) << category;
  }
  // The lobby flag outranks the area, whose category is still 255 here and would give Default.
  quest.IsNeedsLobbySurvivalQuest = true;
  EXPECT_EQ(quest.CalcQuestStartType(), Type::Survival);
  quest.SelectAreaIdx = 9;
  quest.IsNeedsLobbySurvivalQuest = false;
  EXPECT_EQ(quest.CalcQuestStartType(), Type::Default) << "no such area";
  EXPECT_EQ(quest.GetCurrentQuestNo(), 0);
}

TEST_F(QuestStateTest, AppliesResults) {
  QuestResultResponse response;
  response.questResultInfo = New<Tarvex::Common::O::Quest::QuestResultInfo>();
  response.questResultInfo->areaMedalTotal = 40;
  response.questResultInfo->resultRank = Tarvex::Common::O::Quest::ResultRank::RankB;
  Area().BonusItems.resize(3);
  // A bonus is acquired once the area total of 40 reaches its medal number, so 40 is met and 41 is
  // not. The third entry keeps its default number and stays unacquired.
  Area().BonusItems[0].BonusItemMedalNum = 40;
  Area().BonusItems[1].BonusItemMedalNum = 41;
  // The quest keeps its best values: 5 medals and rank B do not lower the 30 medals and rank S it
  // already had.
  quest.KeepMedal = 5;
  quest.UpdateQuestFromCommunicationResult(false, response);
  EXPECT_TRUE(quest.isFirstClear);
  EXPECT_EQ(Area().Status, Definition::AreaStatus::NotClear);
  EXPECT_TRUE(Area().BonusItems[0].IsAcquired && !Area().BonusItems[1].IsAcquired && !Area().BonusItems[2].IsAcquired);
  EXPECT_EQ(Quest().MedalTotal, 30) << "it was more before";
  EXPECT_EQ(Quest().HighestResultRank, Definition::HighestResultRank::RankS);
  quest.UpdateQuestFromCommunicationResult(true, {});
  EXPECT_FALSE(quest.isFirstClear);
  EXPECT_EQ(Area().MedalTotal, 40);
  EXPECT_EQ(Area().Status, Definition::AreaStatus::Cleared);
}

TEST_F(QuestStateTest, TheRaidCostsMoreOnlyTheFirstTime) {
  auto raid = New<Parameter::Quest::RaidBossSummary>();
  // The surcharge is looked up by the exact number of uses: 3 finds 30 and gives 5 + 30 = 35,
  // while 2 has no entry and costs the plain 5.
  raid->addOPConsumptions = {{1, 10}, {3, 30}};
  Quest().ConsumeDriveValue = 5;
  EXPECT_EQ(GlobalQuest::GetConsumeDrive(Quest(), 3), 5);
  Quest().RaidQeustSummary = raid;
  EXPECT_EQ(GlobalQuest::GetConsumeDrive(Quest(), 3), 35);
  EXPECT_EQ(GlobalQuest::GetConsumeDrive(Quest(), 2), 5);
  Quest().QuestNO = 3000005;
  quest.AbsoluteTriggerUsedNum = 3;
  EXPECT_EQ(quest.GetCurrentConsumeDriveValue(), 35);
  raid->EncountCharaNo = 77;
  EXPECT_EQ(quest.GetCurrentConsumeDriveValue(), 5) << "a friend has found it";
  raid->ReceivedCount = 1;
  EXPECT_EQ(GlobalQuest::GetConsumeDrive(Quest(), 3), 5);

  raid->ClearTimeThresholdS = 300;
  raid->ClearTimeThresholdA = 600;
  raid->ClearTimeThresholdB = 900;
  raid->ElapsedTime = 240;
  // The time since the list arrived is added in whole seconds: 240 + 10 = 250 leaves 50 to the
  // threshold of 300. With 940 the total is 950, past the last threshold of 900, so the answer is
  // index 2 and -50.
  Global::quest->GetRaidQuestListTicks = DateTime::Now().AddSeconds(-10.9);
  EXPECT_EQ(GlobalQuest::GetRaidRank(*raid).ClearTimeThresholdDiff, 50);
  raid->ElapsedTime = 940;
  EXPECT_EQ(GlobalQuest::GetRaidRank(*raid).ClearTimeThreshold, 2);
  EXPECT_EQ(GlobalQuest::GetRaidRank(*raid).ClearTimeThresholdDiff, -50);
}

TEST_F(QuestStateTest, TheTowerTimeStopsAtItsLimit) {
  EnterTower();
  engine.Frame(0.05f);
  quest.UpdateTowerQuestLapsedTime();
  EXPECT_EQ(quest.TowerQuestLapsedTime, 0) << "before the first panel";
  quest.IsTimeAttackAlreadyStart = true;
  quest.TowerQuestLapsedTime = 5000;
  quest.UpdateTowerQuestLapsedTime();
  EXPECT_EQ(quest.TowerQuestLapsedTime, 5000.05f) << "in single precision";
  // Adding 0.05 would pass the limit, so the time is set to 5999.99 and the stop flag raised; the
  // second call must leave it there.
  quest.TowerQuestLapsedTime = 5999.98f;
  for (int i = 0; i < 2; ++i) quest.UpdateTowerQuestLapsedTime();
  EXPECT_EQ(quest.TowerQuestLapsedTime, 5999.99f);
  EXPECT_TRUE(quest.IsTowerQuestLapsedTimeCounterStop);
}

TEST_F(QuestStateTest, BossesHaveALevelOfTheirOwnIfTheServerTellsOne) {
  quest.Information = New<Parameter::Quest::Information>();
  auto& summary = *(quest.Information->Summary = New<Parameter::Quest::Summary>());
  summary.EnemyLevel = 3;
  EXPECT_EQ(quest.GetEnemyLevel(true), 3);
  // Until this is set, a boss falls back to EnemyLevel.
  summary.BossLevel = 5;
  EXPECT_EQ(quest.GetEnemyLevel(true), 5);
  EXPECT_EQ(quest.GetEnemyLevel(false), 3);
}

TEST_F(QuestStateTest, KeysOpenTheWayUp) {
  EnterTower();
  // Index 4 is the fifth and last floor. One key of two leaves 1 to find; with four keys the rest
  // is held at 0 rather than -2. UpdateCurrentFloorIndex then moves to index 5, past the list.
  quest.currentFloorIndex = 4;
  quest.GetCurrentFloorInformation()->ClearNecessaryKeyCount = 2;
  quest.UpdatePossessionKeyCount();
  EXPECT_EQ(quest.GetCurrentNecessaryKeyCount(), 1);
  EXPECT_FALSE(quest.IsPossibleBlockClear());
  for (int i = 0; i < 3; ++i) quest.UpdatePossessionKeyCount();
  EXPECT_EQ(quest.GetCurrentNecessaryKeyCount(), 0);
  EXPECT_TRUE(quest.IsPossibleBlockClear());
  quest.UpdateCurrentFloorIndex();
  EXPECT_FALSE(quest.IsPossibleFloorClear()) << "no such floor";
}

TEST_F(QuestStateTest, FriendsGiveAPanelWhereOneIsFree) {
  using Definition::PanelID;
  EnterTower();
  auto& panels = quest.TowerQuestInformation->FloorList[0].PanelList;
  // Enemies take the IDs 0 to 8, which includes Panel06, the place the bonus gets on the empty
  // floor at the end.
  for (int id = 0; id < 9; ++id) {
    auto& panel = panels.emplace_back();
    panel.PanelID = static_cast<PanelID>(id);
    panel.PanelEventTypeID = Definition::PanelEventTypeID::EncountEnemyPanel;
  }
  quest.CreateFriendBonusPanelInformation(false);
  EXPECT_EQ(panels.size(), 9) << "there is no bonus";
  quest.TowerQuestInformation->FriendBonusPanelTypeID = Definition::BonusPanelTypeID::HPMaxUp;
  for (const bool isPlaceFixed : {false, true}) {
    // Takes away the bonus panel of the round before, which would otherwise occupy the tenth
    // place.
    panels.resize(9);
    quest.CreateFriendBonusPanelInformation(isPlaceFixed);
    EXPECT_EQ(quest.GetFriendBonusPanelID(), PanelID::Panel10) << isPlaceFixed << ": an enemy has the usual place";
  }
  quest.CreateFriendBonusPanelInformation(true);
  EXPECT_EQ(panels.size(), 10) << "no panel is free";
  panels.clear();
  quest.CreateFriendBonusPanelInformation(true);
  EXPECT_EQ(quest.GetFriendBonusPanelID(), PanelID::Panel06);
}

TEST_F(QuestStateTest, GradesBlocks) {
  EnterTower(2);
  // The last floor is start + count - 1, so here it equals the count. The grade is the number of
  // limits in {1, 30, 60, 90} it reaches: 0 reaches none, 20 one, 59 two, 60 three, and 200 four,
  // which is capped at VeryHard.
  const std::pair<int, AreaGrade> floors[]{{0, AreaGrade::Easy},
                                           {20, AreaGrade::Normal},
                                           {59, AreaGrade::Hard},
                                           {60, AreaGrade::VeryHard},
                                           {200, AreaGrade::VeryHard}};
  for (auto [lastFloor, grade] : floors) {
    Parameter::TowerQuest::BlockSummary block;
    block.StartFloorNo = 1;
    block.BlockFloorCount = lastFloor;
    EXPECT_EQ(quest.GetTowerQuestAreaGradeByBlockSummary(block), grade) << lastFloor;
  }
  // Blocks count from 0 here but from 1 in minBlockByRank {11, 21, 31}: index 9 is the tenth block
  // and below 11, index 10 reaches the first limit and index 30 the third.
  for (auto [block, rank] : {std::pair(9, 0), {10, 1}, {30, 3}}) EXPECT_EQ(quest.GetTowerBlockRank(block), rank);

  // The index picks the block that a result clears. Summary is the block being played, and both
  // have to be the top one for a first complete clear.
  quest.SelectQuestIdx = 1;
  quest.UpdateQuestFromCommunicationResult(false, {});
  EXPECT_FALSE(quest.IsTowerQuestFirstAllClear()) << "it is not the top";
  quest.TowerQuestInformation->Summary = quest.TowerQuestArea->BlockList[1];
  EXPECT_TRUE(quest.IsTowerQuestFirstAllClear());
  quest.UpdateQuestFromCommunicationResult(false, {});
  EXPECT_FALSE(quest.IsTowerQuestFirstAllClear()) << "the second time";
  EXPECT_EQ(quest.GetTowerQuestMyMaxFloor(), 10);
  EXPECT_EQ(quest.GetTowerQuestMyMaxBlock(), 1);
}

TEST_F(QuestStateTest, TellsHowTheTotalTimeHasChangedOnce) {
  EnterTower(2);
  auto& blocks = quest.TowerQuestArea->BlockList;
  const auto clear = [&](float time) {
    for (auto& block : blocks) {
      block->BlockStatus = BlockStatus::Cleared;
      block->ClearMilliSeconds = time / 2;
    }
  };
  const auto tell = [&] { return quest.towerQuestTotalTimeStatus.TryCalcStatusTextsAndClearLastTime(); };
  for (auto& block : blocks) {
    block->GoldRankClearThresholdTime = 60;
    block->SilverRankClearThresholdTime = 120;
  }
  // Captured while the blocks are still uncleared, so there is no last total to compare with.
  quest.CaptureTowerQuestLastTotalTime();
  clear(100);
  EXPECT_FALSE(tell()) << "it was the first time";
  const std::string time = "towerquest_time_format", minutes = "towerquest_top_target_time",
                    done = "towerquest_top_record_goal_comment";
  // Each block has half the time, and thresholds add up to gold 120 and silver 240. A total of 130
  // is 10 over gold and 299 is 59 over silver, less than a minute, so the time format is used; 200
  // and 300 are 80 and 60 over and get the other text. 120 meets gold. Without an improvement the
  // change text repeats the target.
  struct {
    float before, after;
    std::string change, target;
  } cases[]{{200, 130, "-" + time, time},
            {200, 200, minutes, minutes},
            {299, 300, minutes, minutes},
            {400, 299, "-" + time, time},
            {200, 120, done, done}};
  for (auto& [before, after, change, target] : cases) {
    clear(before);
    quest.CaptureTowerQuestLastTotalTime();
    clear(after);
    EXPECT_THAT(tell().value(), ElementsAre(change, target)) << before << " " << after;
    // Asking clears the captured total, so each row has to capture again.
    EXPECT_FALSE(tell());
  }
}

TEST_F(QuestStateTest, KeepsBothSidesOfTheTower) {
  EnterTower(1, true);
  const auto ura = quest.TowerQuestArea;
  // An update of the other side leaves the current tower alone until UpdateCurrentTowerQuestInfo
  // picks that side. The empty reply has no blocks, hence the empty title.
  quest.UpdateTowerQuestInfo(false, {});
  EXPECT_EQ(quest.TowerQuestArea, ura) << "still on show";
  quest.UpdateCurrentTowerQuestInfo(false);
  EXPECT_NE(quest.TowerQuestArea, ura);
  EXPECT_EQ(quest.GetTowerQuestBlockTitle(AreaGrade::Easy, false), "") << "there is no block";
}

TEST_F(QuestStateTest, RemembersAutomaticRematches) {
  auto& saved = Global::system->UserData.Chara().optionReOrderParameter;
  quest.KeepAutoRematchCount = 4;
  quest.SaveAutoRematch(true, 2, 7);
  EXPECT_TRUE(saved.isReOrder && !saved.isTowerReOrder && saved.reOrderType == 2 && saved.reOrderCount == 7);
  EXPECT_EQ(quest.KeepAutoRematchCount, 0);
  EnterTower();
  quest.SaveAutoRematch_Quest(true);
  quest.SaveAutoRematch_Quest(false);
  EXPECT_TRUE(saved.isReOrder && !saved.isTowerReOrder) << "towers have their own switch";
  // The lobby flag decides which switch applies, even while the tower objects are still there.
  quest.IsNeedsLobbyTowerQuest = false;
  quest.SaveAutoRematch_Quest(false);
  EXPECT_FALSE(saved.isReOrder) << "the player has left the tower";
  quest.IsNeedsLobbyTowerQuest = true;
  // A second UserData with the same numbers reads the settings back from disk, which shows that
  // they were written and not just kept in memory.
  SaveData::UserData file;
  file.Setup(1, 2);
  file.Load();
  EXPECT_EQ(file.Chara().optionReOrderParameter.reOrderCount, 7);

  EXPECT_TRUE(quest.IsCanAutoRematch());
  EXPECT_FALSE(quest.IsPossibleAutoRematch()) << "the block is new";
  quest.TowerQuestArea->BlockList[0]->BlockStatus = BlockStatus::Cleared;
  EXPECT_TRUE(quest.IsPossibleAutoRematch());
  quest.QuestStart(UrgentType::None, false, Type::Survival);
  quest.IsNeedsLobbyTowerQuest = false;
  Area().Category = AreaCategory::Daily;
  Quest().Status = Definition::SummaryStatus::Cleared;
  EXPECT_TRUE(quest.IsPossibleAutoRematch()) << "whatever the quest before was";
}

TEST_F(QuestStateTest, AutomaticRematchesKeepTheScreenAwake) {
  int& timeout = Application::CurrentSettings().sleepTimeout;
  quest.OffSleep_AutoRematch(true);
  EXPECT_EQ(timeout, 0);
  EXPECT_EQ(PlatformFeed::Device().vibrations, 1);
  // OnSleep_AutoRematch stores the present timeout and sets -1. The second call must not store
  // that -1 over the 30, which OffSleep_AutoRematch has to put back.
  timeout = 30;
  for (int i = 0; i < 2; ++i) quest.OnSleep_AutoRematch();
  EXPECT_EQ(timeout, -1);
  quest.OffSleep_AutoRematch(false);
  EXPECT_EQ(timeout, 30);
}

TEST_F(QuestStateTest, ResultsTellWhatARematchNeeds) {
  QuestResultResponse result;
  result.rematchInfo = New<Tarvex::Common::O::Quest::RematchInfo>();
  result.rematchInfo->acceptBoxNum = 12;
  result.rematchInfo->requiredToMaxDrive = 60;
  quest.UpdateRematchInfoByResultResponse(result);
  quest.UpdateRematchInfoByResultResponse(QuestResultResponse());
  EXPECT_EQ(quest.rematchInfo.acceptBoxNum, 12) << "the later one tells nothing";
  EXPECT_EQ(Global::account->Account->requiredToMaxDrive, 60);

  // The tower must be running for towerConsumeExtraDrive to be the current price.
  EnterTower();
  TowerQuestResultResponse tower;
  tower.rematchInfo = New<Tarvex::Common::O::Quest::RematchInfo>();
  tower.rematchInfo->extraDrive = 8;
  tower.rematchInfo->requiredToMaxExtraDrive = 70;
  tower.rematchInfo->towerConsumeExtraDrive = 3;
  quest.UpdateRematchInfoByResultResponse(tower);
  EXPECT_EQ(Global::player->PointCurrent.EXDP, 8);
  EXPECT_EQ(Global::account->Account->requiredToMaxExtraDrive, 70);
  EXPECT_EQ(quest.GetCurrentConsumeDriveValue(), 3);
}

TEST_F(QuestStateTest, EncountersHaveMovies) {
  auto& movie = quest.Information->MovieInformation;
  auto boss = New<Parameter::Enemy::Encount>();
  boss->InformationList = {{.EnemyIDOrigin = 9120101, .EnemyID = 101}};
  quest.EncountList = {boss};
  quest.QuestType = Type::Story;
  movie = {101, 7, -1};
  // SetupEventMovieInformation works out the flags from the encounters and the movie entry, so it
  // has to run again after each change before they are read.
  auto effects = [&] {
    quest.SetupEventMovieInformation();
    return std::pair(quest.IsEncountMovie_StoryBoss(), quest.IsEnableStoryBossSubjugationEffect);
  };
  EXPECT_EQ(effects(), std::pair(false, false)) << "no boss battle";
  boss->IsBossBattle = true;
  EXPECT_EQ(effects(), std::pair(true, false));
  // The movie now names EnemyIDOrigin instead of EnemyID, so it no longer counts as the encounter
  // movie of the story boss.
  movie.EventBattleEnemyID = 9120101;
  EXPECT_EQ(effects(), std::pair(false, false));
  EXPECT_EQ(quest.EventType, GlobalQuest::QuestEventType::DFE);
}

TEST_F(QuestStateTest, TellsOfTheSelectedQuest) {
  Quest().QuestNO = 3050;
  Quest().IsEffectiveAttrIce = Quest().IsEffectiveAttrDark = true;
  EXPECT_THAT(quest.GetCurrentEffectiveAttributes(), ElementsAre(MagicAttribute::Ice, MagicAttribute::Dark));
  // Option type 2 with parameter 5 makes enemy 5 the target and lets another, such as 6, respawn.
  // With the unknown type 99 enemy 5 is no target.
  Quest().BattleClearOptionType = 2;
  Quest().BattleClearOptionParameter = 5;
  EXPECT_TRUE(quest.IsSubjugationTargetEnemy(5) && quest.IsRespawnTargetEnemy(6) && !quest.IsRespawnTargetEnemy(5));
  Quest().BattleClearOptionType = 99;
  EXPECT_FALSE(quest.IsSubjugationTargetEnemy(5));

  ChipData chip;
  EXPECT_FALSE(quest.IsLimitedEffects(chip));
  // The ranges are held against quest number 3050, so 3000 to 3099 works. 0 to 0 stands for no
  // limit, whereas 1 to 1 is a real range that misses.
  const std::tuple<int, int, bool> ranges[]{{0, 0, true}, {1, 1, false}, {3000, 3099, true}, {3100, 3199, false}};
  for (auto [start, end, works] : ranges) {
    chip.LimitedEffects.emplace();
    chip.LimitedEffects->startQuestNO = start;
    chip.LimitedEffects->endQuestNO = end;
    EXPECT_EQ(quest.IsLimitedEffects(chip), works) << start;
  }

  quest.SurvivalQuestArea = New<Parameter::SurvivalQuest::Area>();
  auto& survival = quest.SurvivalQuestArea->questList.emplace_back();
  survival.questId = 35001;
  survival.consumeOpValue = 4;
  survival.weaknessAttribute = {0, 2, 1};
  quest.IsNeedsLobbySurvivalQuest = true;
  EXPECT_EQ(quest.GetCurrentQuestNo(), 35001);
  EXPECT_EQ(quest.GetCurrentConsumeDriveValue(), 4);
  EXPECT_THAT(quest.GetCurrentEffectiveAttributes(), ElementsAre(MagicAttribute::Thunder));
  // An interrupted survival run goes before the list: its number and price replace 35001 and 4.
  auto& interrupted = Global::system->UserData.Chara().survivalReturnData;
  interrupted.questNo = 35002;
  interrupted.consumeEXDrive = 6;
  EXPECT_EQ(quest.GetCurrentQuestNo(), 35002);
  EXPECT_EQ(quest.GetCurrentConsumeDriveValue(), 6);
}

TEST_F(QuestStateTest, LendsCharactersInTurn) {
  // With no characters the index must stay at 0; had it moved to 1, the step of -1 below would
  // lead to 0 instead of 2.
  quest.ChangeEventChara(1);
  EXPECT_FALSE(quest.GetEventChara());
  for (int id = 0; id < 3; ++id)
    Quest().eventBattleCharaInfo.emplace_back(New<Parameter::Quest::EventBattleCharaInfo>())->eventCharaID = id;
  quest.ChangeEventChara(-1);
  EXPECT_EQ(quest.GetEventChara()->eventCharaID, 2);
  quest.ChangeEventChara(1);
  EXPECT_EQ(quest.GetEventChara()->eventCharaID, 0);
}

TEST_F(QuestStateTest, AsksTheContentForTheMap) {
  using namespace Contents::Regulation;
  Map_IndividualSetting::Format maps;
  auto& map = maps.Information.emplace_back();
  map.MapID = 310;
  map.StageTypeAssign = "SubSpace";
  map.FieldCameraAssign = "near,far";
  // The first entry is filled before this one is added, since a growing list may move its elements
  // and leave the reference to it dangling.
  auto& odd = maps.Information.emplace_back();
  odd.MapID = 311;
  odd.StageTypeAssign = "Moon";
  rules.Add(Contents::RegulationID::Map_IndividualSetting, maps);
  Deploy();
  EXPECT_EQ(quest.GetMapStageType(), Definition::MapStageType::SubSpace);
  EXPECT_THAT(quest.GetFixedFieldCameraAssignList(), ElementsAre("near", "far"));
  quest.MapID = 311;
  // An unknown stage name falls back to Normal, and without a camera text the list is empty rather
  // than holding one empty name.
  EXPECT_EQ(quest.GetMapStageType(), Definition::MapStageType::Normal);
  EXPECT_TRUE(quest.GetFixedFieldCameraAssignList().empty());
}
