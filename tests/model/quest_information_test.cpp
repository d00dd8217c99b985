/*
 * Checks how a received quest becomes the route the player walks, including the boss put between
 * its rows, the raid boss and a character lent for an event battle, and how the enemies of a row
 * become a battle. Tests start from a small quest such as FourRows(), change a few fields and
 * convert it again after each change. The limits matter most here: rows outside the route, counts
 * too large to build, and values the client does not know.
 */
#include "model/quest/encount.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "model/quest/information.hpp"
#include "net/messages/event_battle.hpp"
#include "support/item_test.hpp"

namespace {
using namespace Tarvex::Common::O::Quest;
using Definition::GridEvent;
using QuestSerializer::Information::SetupParameter;
using testing::ElementsAre;

// Every row gets a plain enemy in the middle, so a boss event found in the result can only come
// from the incident.
ReceivedQuest FourRows() {
  ReceivedQuest quest;
  quest.fieldRows.resize(4);
  for (auto& row : quest.fieldRows) row.centerEvent = Event::Enemy;
  return quest;
}

// gtest does not allow TEST and TEST_F in one suite, so the test that needs items has a suite name
// of its own.
struct QuestInformationTest : ItemTest {};
}  // namespace

TEST(QuestInformation, PutsTheBossIntoTheRoute) {
  ReceivedQuest quest = FourRows();
  quest.bossIncidentGen = IncidentGen::Generated;
  // Seven groups are given, but a row takes no more than five.
  quest.bossIncidentEnemys.assign(7, {1013, 2});
  const struct {
    uint8_t row;
    std::size_t rows;
  } cases[]{{0, 4}, {2, 5}, {4, 5}, {5, 4}};
  // The boss is inserted at the index given by row and the rest moves back. Row 2 puts it at
  // GridList[2], and row 4 puts it behind the four rows. Row 0 means no boss, and row 5 would
  // leave a gap, so the route keeps its four rows.
  for (auto& [row, rows] : cases) {
    quest.bossIncidentRow = row;
    auto information = SetupParameter(quest);
    // As uint8_t the row would be printed as a character, hence int.
    ASSERT_EQ(information->GridList.size(), rows) << int{row};
    if (rows == 4) continue;
    auto& boss = information->GridList[row];
    EXPECT_EQ(boss.CenterEvent, GridEvent::IncidentBoss);
    EXPECT_EQ(boss.Enemies.size(), 5);
    EXPECT_TRUE(EnemySerializer::Encount::Deserialize(*information, boss)->IsBossBattle);
  }
}

TEST(QuestInformation, TakesRowsOver) {
  ReceivedQuest quest = FourRows();
  auto& row = quest.fieldRows[0];
  // This event and the one on the right have no counterpart for the player and become None.
  row.leftEvent = Event::KingPlumkin;
  row.centerEvent = Event::IncidentItemDrop;
  row.rigthEvent = Event::InpossibleToSelect;
  row.hpRecoverRate = 5;
  row.dropItem = New<FieldDropItem>();
  row.dropItem->masterNo = 254;
  row.dropItem->param0 = 300;
  row.encountUser = New<SocialEncountUser>();
  row.encountUser->userNo = 9;
  // Copies the row, because the information it belongs to is a temporary that may be gone after
  // this statement. A reference could dangle.
  auto grid = SetupParameter(quest)->GridList[0];
  EXPECT_THAT((std::array{grid.LeftEvent, grid.CenterEvent, grid.RightEvent}),
              ElementsAre(GridEvent::None, GridEvent::IncidentItemDrop, GridEvent::None));
  EXPECT_EQ(grid.HPRecoverRate, 0.05f) << "a division: 5 * 0.01f is less";
  EXPECT_EQ(grid.DropItem.param0, 300);
  EXPECT_EQ(grid.EncountUser.UserNO, 9);
  // A row without a user still has an EncountUser, recognisable by the race None.
  EXPECT_EQ(SetupParameter(quest)->GridList[1].EncountUser.CharaRace, Definition::Race::None);
}

TEST(QuestInformation, KnowsTheRaidBoss) {
  ReceivedUrgentQuest quest;
  // A quest without a raid boss gives an empty result.
  EXPECT_FALSE(QuestSerializer::Information::SetupRaidBossParameter(quest));
  quest.raidBoss = New<RaidBoss>();
  quest.raidBoss->maxHp = 5'000'000;
  // -1 stands for a boss nobody has hit yet, so the current HP becomes the maximum.
  quest.raidBoss->currentHp = -1;
  // Comes out as 1: the hundreds count and the remaining 99 is cut off, not rounded up to 2.
  quest.raidBossInflationInfo.hpMultiple = 199;
  // Rank 3 is kept, while 4 and -1 are outside the known ranks and become 0.
  for (int rank : {0, 3, 4, -1}) quest.raidBossAttackLog.emplace_back().resultRank = static_cast<ResultRank>(rank);
  auto boss = QuestSerializer::Information::SetupRaidBossParameter(quest);
  EXPECT_EQ(boss->CurrentHp, 5'000'000) << "untouched";
  EXPECT_EQ(boss->HPMultiple, 1);
  std::vector<int> ranks;
  for (auto& attack : boss->RaidBossAttackLog) ranks.push_back(static_cast<int>(attack.ResultRank));
  EXPECT_THAT(ranks, ElementsAre(0, 3, 0, 0));
}

TEST(Encount, ReadsTheDigitsOfEnemies) {
  using namespace EnemySerializer::Encount;
  const struct {
    uint32_t server;
    int category, variation, form;
    uint32_t id;
  } cases[]{{9120101, 9, 1, 2, 101}, {1013, 0, 0, 0, 1013}, {0, 0, 0, 0, 0}, {12345678, 1, 2, 3, 45678}};
  for (auto& [server, category, variation, form, id] : cases) {
    EXPECT_EQ(AnotherTypeCategory(server), category);
    EXPECT_EQ(ParameterVariation(server), variation);
    EXPECT_EQ(Form(server), form);
    EXPECT_EQ(ServerEnemyIDToEnemyID(server), id);
    EXPECT_EQ(IsBoost(server), category == 9);
  }
}

TEST(Encount, MakesAnEnemyForEachOfAGroup) {
  Parameter::Quest::Information information;
  information.Summary = New<Parameter::Quest::Summary>();
  information.Summary->EnemyLevel = 40;
  Parameter::Quest::Grid grid;
  // BossSide in all three places does not make it a boss battle.
  grid.LeftEvent = grid.CenterEvent = grid.RightEvent = GridEvent::BossSide;
  // The first group gives three enemies and the second none, so index 2 is the last and still
  // belongs to 9120101.
  grid.Enemies = {{9120101, 3}, {1013, 0}};
  auto encount = EnemySerializer::Encount::Deserialize(information, grid);
  EXPECT_FALSE(encount->IsBossBattle);
  ASSERT_EQ(encount->InformationList.size(), 3);
  EXPECT_EQ(encount->InformationList[2].EnemyID, 101);
  EXPECT_EQ(encount->InformationList[2].Level, 40);

  // Each count fits into 32 bits, but their sum of 8'000'000'000 does not. The limit of 100 holds
  // for all groups together and has to apply before anything is allocated.
  grid.Enemies = {{1013, 4'000'000'000}, {1014, 4'000'000'000}};
  EXPECT_EQ(EnemySerializer::Encount::Deserialize(information, grid)->InformationList.size(), 100)
      << "no memory for it";
}

TEST_F(QuestInformationTest, LendsACharacterForAnEventBattle) {
  Tarvex::Common::O::EventBattle::EventBattleCharaDetail detail;
  // Takes the record by value. The calls below pass elements of the same vector, and a reference
  // into it could become invalid when push_back makes it grow.
  auto pack = [&](Record record, int64_t itemno) {
    record.itemno = itemno;
    detail.itemsInPack.push_back(record);
  };
  pack(Make(KindID::Weapon, TypeID::WeaponSword, Tarvex::Common::O::Item::WeaponExParams()), 1);
  pack(Make(KindID::Parts, static_cast<TypeID>(1), Tarvex::Common::O::Item::PartsExParams()), 2);
  pack(detail.itemsInPack[1], 3);
  pack(detail.itemsInPack[0], 1);  // a number that occurs twice
  Deploy();
  // Text that is no number must not stop the conversion.
  detail.icon = "no number";
  // Reads detail anew on each call, so the changes made between the calls take effect.
  auto lend = [&] { return QuestSerializer::EventBattleSystem::SetupEventBattleCharaInfo(detail); };
  EXPECT_FALSE(lend()->weapon) << "without a palette";

  auto& palette = detail.palettes.emplace_back();
  palette.weapon = 1;
  palette.chipslot1 = 1;
  palette.Unit_ARM = 99;
  // Item 2 is of kind Parts, so it fills partsBody and leaves costume empty. The kind of the item
  // decides, not the name of the slot.
  detail.equip.equip_part3 = 2;
  detail.equip.equip_part4 = 3;
  auto character = lend();
  EXPECT_EQ(character->weapon->ItemNO, 1);
  EXPECT_THAT(character->chips, testing::Each(nullptr)) << "the slot names a weapon";
  EXPECT_FALSE(character->arm);
  EXPECT_TRUE(character->partsBody && !character->costume);
  EXPECT_FALSE(character->partsArm) << "only a cast has them";
  detail.chara->racetype = Tarvex::Common::O::Character::RaceType::Cast;
  EXPECT_TRUE(lend()->partsArm);
}
