/*
 * Checks what a won battle adds to the quest: medals for speed and health, experience on the
 * result's gauge, and dropped items and money. No battle scene is loaded; the fixture's
 * battlefield supplies enemies and frames, and the objects under test are made one by one. They
 * read and write the shared quest, so values from one case stay for the next unless it sets them
 * anew.
 */
#include "definitions/timer.hpp"
#include "framework/scene/scene.hpp"
#include "resources/item_icon_manager.hpp"
#include "scenes/quest/battle/battle_result_ui.hpp"
#include "scenes/quest/battle/item_drop.hpp"
#include "scenes/quest/result/result_summary.hpp"
#include "state/global_quest.hpp"
#include "support/battlefield.hpp"
#include "ui/ui_meter.hpp"

using Definition::Item::KindID;

namespace {
// What a battle brings to the quest.
struct BattleGainsTest : testing::Test, Battlefield {
  GlobalQuest& quest = *Global::quest;
  Parameter::Quest::Grid& row = (quest.Information = New<Parameter::Quest::Information>())->GridList.emplace_back();
};
}  // namespace

TEST_F(BattleGainsTest, MedalsForSpeedAndHealth) {
  Add(101, {0, 0, 5}).m_nKillSec = 10;
  // The time is measured against the enemy's m_nKillSec of 10. The cases lie on both sides of the
  // limits: at 15.5 seconds a share of 0.51 still brings 2 medals and 0.5 brings 1, and the worst
  // battle brings 1 as well.
  constexpr struct {
    float time, unhurt;
    int medals;
  } cases[]{{10, 1, 3},        {11.9f, 0.81f, 3}, {12.5f, 0.8f, 2}, {10, 0.5f, 2},
            {15.5f, 0.51f, 2}, {15.5f, 0.5f, 1},  {90, 0, 1}};
  for (auto& [time, unhurt, medals] : cases) {
    SCOPED_TRACE(time);
    quest.KeepMedal = 4;
    quest.BattleLapsedTime = time;
    quest.BattleDamegeEvaluation = unhurt;
    SceneObject::New("Result")->Add<BattleResultUI>()->InitBattleResult();
    EXPECT_EQ(quest.AcquireMedal, medals);
    EXPECT_EQ(quest.KeepMedal, 4 + medals);
  }
  // The quest still holds the last case, 90 seconds and no health left, which brought 1 medal.
  SceneObject::New("Result")->Add<BattleResultUI>()->InitBattleResult(true);
  EXPECT_EQ(quest.AcquireMedal, 3) << "the tutorial is kind";
}

TEST_F(BattleGainsTest, TheResultGoesOnByItselfOrByTouch) {
  auto* result = SceneObject::New("Result")->Add<BattleResultUI>();
  result->InitBattleResult();
  Wait(3);
  EXPECT_FALSE(result->IsUISequenceEnd());
  Wait(2);
  EXPECT_TRUE(result->IsUISequenceEnd());
  result = SceneObject::New("Result")->Add<BattleResultUI>();
  result->InitBattleResult();
  // Ten touches within 0.2 seconds end what lasted more than three seconds above.
  for (int i = 0; i < 10; ++i) {
    result->OnTap();
    engine.Frame(0.02f);
  }
  EXPECT_TRUE(result->IsUISequenceEnd());
}

TEST_F(BattleGainsTest, ANewLevelBeginsWithAnEmptyGauge) {
  Typedefine::timerFix::deltaTime = 0.02f;
  QuestResultUiParameter report;
  report.before.amass = {.EXP = 36, .Level = 1, .RequiredExp = 64};
  // 100 points reach level 2 exactly where it starts, so 100 - 100 = 0 of 200 are shown.
  report.after.amass = {.EXP = 100, .Level = 2, .RequiredExp = 200, .StartExp = 100};
  auto* summary = SceneObject::New("Summary")->Add<QuestResultUI>();
  ScreenTouch touch;
  [[maybe_unused]] const Ticket shown = summary->Run(summary->CoShow(report, touch));
  Wait(8);
  EXPECT_EQ(summary->object->Find("LevelGauge")->Get<UIMeter>()->ShownText(), "0/200");
  Typedefine::timerFix::deltaTime = 0;
}

TEST_F(BattleGainsTest, AnEnemyDropsItsItemOnce) {
  Scene::itemIconManager = SceneObject::New("Icons")->Add<ItemIconManager>();
  quest.Encount = New<Parameter::Enemy::Encount>();
  quest.Encount->InformationList = {{.EnemyIDOrigin = 101}, {.EnemyIDOrigin = 1534}};
  row.BattleDropItemNum = 2;
  row.DropItem.enemyId = 1534;
  const auto begin = [&](KindID kind, bool endsWithBattle) -> ItemDrop& {
    row.DropItem.masterNo = static_cast<uint64_t>(kind);
    row.DropItem.param0 = 70;
    auto* drop = SceneObject::New("Drop")->Add<ItemDrop>();
    drop->Begin(endsWithBattle);
    return *drop;
  };
  EnemyAct &other = Add(101, {0, 0, 5}), &carrier = Add(1534, {3, 0, 5});
  ItemDrop& drop = begin(KindID::Chip, false);
  other.Kill();
  drop.Update();
  EXPECT_EQ(quest.DropItemGetNum, 0);
  carrier.Kill();
  // Three rounds of Update and Win count the drop a single time: the 2 of BattleDropItemNum.
  for (int i = 0; i < 3; ++i) {
    drop.Update();
    drop.Win();
  }
  EXPECT_EQ(quest.DropItemGetNum, 2);
  EXPECT_EQ(quest.DropItemGetPlusNum, 2);

  ItemDrop& money = begin(KindID::Corran, true);
  money.Update();
  EXPECT_EQ(quest.CorranGetPlusNum, 0);
  money.Win();
  EXPECT_EQ(quest.CorranGetPlusNum, 70);
  GameSystem::PauseOn(GameSystem::Pause::World, money);
  Wait(5);
  EXPECT_TRUE(money.object->FindBelow("DropItem")) << "it waits while the menu is open";
  GameSystem::PauseOff();
  Wait(3);
  EXPECT_FALSE(money.object->FindBelow("DropItem"));

  begin(KindID{}, true).Win();
  // The route has a single row, so position 5 lies beyond it and has no drop.
  quest.CurrentGridPosition = 5;
  begin(KindID::Chip, true).Win();
  EXPECT_EQ(quest.DropItemGetNum, 2) << "neither without an item nor beyond the route";
}
