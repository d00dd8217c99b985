/*
 * Checks how the server's survival and tower quests become the client's quest data and then
 * battles. Each test fills a response by hand, runs it through SetupParameter and looks at the
 * result; two of them go on to pass that result to Encount::Deserialize, which makes the enemies.
 * The inputs mix ordinary entries with repeated, unknown, short or negative ones, to show which
 * are dropped, which are kept under a neutral value and which are merged.
 */
#include <gmock/gmock.h>

#include "model/quest/encount.hpp"
#include "model/quest/tower.hpp"
#include "model/survival.hpp"
#include "net/messages/survival.hpp"

using testing::ElementsAre;

TEST(SurvivalQuest, LoadsEachEnemyOnce) {
  using namespace Tarvex::Common::O;
  Response::SBattleQuestOrderResponse order;
  order.phaseList.resize(3);
  // An enemy label is the pair of ID and name. Red 1001 comes twice and shares label 0, Blue 1001
  // is label 1 and Red 1002 is label 2, hence the pops 0, 1, 0, 2. The repeat has cost 9, which is
  // ignored in favour of the first cost.
  order.phaseList[0].enemyList = {{1001, "Red", 5, 1}, {1001, "Blue", 6, 2}};
  order.phaseList[1].enemyList = {{1001, "Red", 7, 9}, {1002, "Red", 8, 3}};
  order.phaseList[0].ratioHP = 150;
  order.phaseList[0].ratioAttack = 150;
  order.phaseList[0].ratioSpeed = 5;
  SBattle::SBattleQuest quest;
  quest.rule = New<SBattle::SBattleRule>();
  quest.rule->storeInitPoint = 100;
  quest.rule->initLevel = 30;
  auto survival = SBattleSerializer::SBattle::SetupParameter(3, quest, {}, order);

  EXPECT_EQ(survival->battleRule.storeInitPoint, 700);
  // Models are loaded by ID alone, so three labels need just two entries. enemyLoadIndex points
  // into this list: label 2 is enemy 1002, found at index 1.
  EXPECT_THAT(survival->EnemyIDOriginList, ElementsAre(1001, 1002));
  ASSERT_EQ(survival->enemyLabels.size(), 3);
  EXPECT_EQ(survival->enemyLabels[0].cost, 1) << "the first one's";
  EXPECT_EQ(survival->enemyLabels[2].enemyLoadIndex, 1);
  std::vector<int> labels;
  for (auto& pop : survival->enemyPops) labels.push_back(pop.labelID);
  EXPECT_THAT(labels, ElementsAre(0, 1, 0, 2));

  auto& phase = survival->phaseList[0];
  // The HP ratio stays in percent while the attack ratio becomes a factor. Treating both alike
  // would be wrong by a hundred.
  EXPECT_EQ(phase.ratioHP, 150);
  EXPECT_EQ(phase.ratioAttack, 1.5f);
  EXPECT_EQ(phase.ratioSpeed, 5 * 0.01f) << "a product: 5 / 100.0f is more";

  auto encount = EnemySerializer::Encount::Deserialize(*survival);
  EXPECT_TRUE(encount->IsBossBattle);
  // The level comes from initLevel of the rule.
  EXPECT_EQ(encount->InformationList[1].Level, 30);
}

TEST(SurvivalQuest, TheLastPhaseGoesOn) {
  using Parameter::Quest::Survival;
  EXPECT_EQ(Survival::PhaseIndex(0, 5), 0);
  // Past the end the last phase repeats: 9 of 5 gives 4. Without any phase there is no index to
  // give, so the result is -1 and has to be checked before use.
  EXPECT_EQ(Survival::PhaseIndex(9, 5), 4);
  EXPECT_EQ(Survival::PhaseIndex(1, 0), -1);
}

TEST(TowerQuest, StacksItsBlocks) {
  using namespace Tarvex::Common::O;
  using enum Definition::MagicAttribute;
  Response::GetTowerQuestInfoResponse info;
  info.blockList.resize(2);
  auto& first = info.blockList[0];
  // maxFloor is the last floor counted from the bottom of the tower, not the height of a block.
  // With 5 and 12 the second block runs from 6 to 12.
  first.maxFloor = 5;
  info.blockList[1].maxFloor = 12;
  // The first threshold is the one for gold. It is cut to whole seconds, so 90'999 gives 90, not
  // 91.
  first.clearTimeThreshold = {90'999, 120'000};
  // Just above 2^24, where a float can hold only even numbers: it becomes 16'777'220. Dividing
  // first in double precision would give a different float, which the two checks below tell apart.
  first.clearMilliSeconds = 16'777'219;
  first.weaknessAttribute = {0, 0, 1, 0, 0, 1};
  first.attributeResistance = {1};  // too short
  // The fifth place is Dark here, whereas in weaknessAttribute Dark is the sixth. The two lists
  // need separate mappings.
  first.abnormalStateResistance = {0, 0, 0, 0, 1, 0};
  first.weaknessWeapon.assign(17, 0);
  // The first and last of 17 flags, so a mapping shifted by one place shows at either end.
  first.weaknessWeapon[0] = first.weaknessWeapon[16] = 1;
  info.blockList[1].weaknessWeapon.assign(16, 1);
  // The empty condition is left out. The unknown 14 stays in the list as Invalid, so two effects
  // remain.
  first.blockConditions = {
      {}, {Quest::AddCondition::DamageLimit, 500, 0}, {static_cast<Quest::AddCondition>(14), 1, 2}};

  auto blocks = TowerQuestSerializer::Area::SetupParameter(info)->BlockList;
  EXPECT_EQ(blocks[0]->LastFloorNo(), 5);
  EXPECT_EQ(blocks[1]->StartFloorNo, 6);
  EXPECT_EQ(blocks[1]->LastFloorNo(), 12);
  EXPECT_EQ(blocks[0]->GoldRankClearThresholdTime, 90);
  EXPECT_EQ(blocks[0]->ClearMilliSeconds, 16'777'219.0f / 1000) << "single precision before the division";
  EXPECT_NE(blocks[0]->ClearMilliSeconds, static_cast<float>(16'777'219 / 1000.0));
  EXPECT_THAT(blocks[0]->WeakAttributeList, ElementsAre(Wind, Dark));
  EXPECT_EQ(blocks[0]->ResistAttribute.Fire, 1);
  EXPECT_TRUE(blocks[0]->ResistAbnormalStatus.Dark == 1 && blocks[0]->ResistAbnormalStatus.Light == 0);
  EXPECT_THAT(blocks[0]->WeakWeaponTypeList,
              ElementsAre(Definition::WeaponType::Sword, Definition::WeaponType::DualBlade));
  EXPECT_THAT(blocks[1]->WeakWeaponTypeList, ElementsAre()) << "not one flag for each type";
  auto& effects = blocks[0]->BlockSpecialEffectList;
  ASSERT_EQ(effects.size(), 2);
  EXPECT_EQ(effects[0].EffectID, Definition::BlockSpecialEfefectID::EnemyMaxDamageRestriction);
  EXPECT_EQ(effects[0].FunctionParam1, 500);
  EXPECT_EQ(effects[1].EffectID, Definition::BlockSpecialEfefectID::Invalid);
}

TEST(TowerQuest, SetsUpFloors) {
  using namespace Tarvex::Common::O::Quest;
  using Event = Definition::PanelEventTypeID;
  Tarvex::Common::O::Response::ReceivePanelOrderResponse order;
  order.friendBonusPanelTypeID = BonusPanelTypeID::HPFullRecover;
  auto& floor = order.floorList.emplace_back();
  floor.enemyLevel = 50;
  // Five panels go in and four come out, as the one with PanelID::Max is dropped. All carry party
  // 4, but only the encounter panel keeps it; the others get -1. The unknown event 9 becomes
  // NoEvent, and the teleport starts out locked.
  floor.floorPanel = {{PanelID::Panel02, PanelEventTypeID::TeleportPanel, {}, 4},
                      {PanelID::Max, PanelEventTypeID::BonusPanel, {}, 4},
                      {PanelID::Panel03, PanelEventTypeID::BonusPanel, BonusPanelTypeID::None, 4},
                      {PanelID::Panel04, PanelEventTypeID::EncountEnemyPanel, {}, 4},
                      {PanelID::Panel05, static_cast<PanelEventTypeID>(9), {}, 4}};
  floor.enemyPartySummarys = {{4, 2, 1, -5}, {4, 1, 0, 7}};
  floor.enemyPartys = {{4, {{1013, 2}}}, {5, {{1013, 0}}}};
  auto information = TowerQuestSerializer::Information::SetupParameter(order);
  // A friend's bonus of full recovery is not passed on.
  EXPECT_EQ(information->FriendBonusPanelTypeID, Definition::BonusPanelTypeID::None);

  auto& set = information->FloorList[0];
  std::vector<Event> events;
  std::vector<int> parties;
  for (auto& panel : set.PanelList) {
    events.push_back(panel.PanelEventTypeID);
    parties.push_back(panel.EncountEnemyPartyID);
  }
  EXPECT_THAT(events,
              ElementsAre(Event::LockedTeleportPanel, Event::BonusPanel, Event::EncountEnemyPanel, Event::NoEvent));
  EXPECT_THAT(parties, ElementsAre(-1, -1, 4, -1));
  // A bonus panel without a stated bonus falls back to AttackUp. Index 1 is Panel03, since the
  // panel before it was dropped.
  EXPECT_EQ(set.PanelList[1].BonusPanelTypeID, Definition::BonusPanelTypeID::AttackUp);
  // The negative HP of -5 is raised to 0.
  EXPECT_EQ(set.EnemyPartySummaryList[0].EnemyMaxHp, 0);
  EXPECT_FALSE(set.EnemyPartySummaryList[0].IsBossBattle);

  auto encounts = EnemySerializer::Encount::Deserialize(set);
  ASSERT_EQ(encounts.size(), 2);
  // Both summaries are for party 4, and the first says it is no boss.
  EXPECT_TRUE(encounts[0]->IsBossBattle) << "the last summary counts";
  EXPECT_EQ(encounts[0]->InformationList.at(1).Level, 50);
  // A party whose count is 0 still gets its encounter, with no enemies in it, so the encounters
  // stay in step with the parties.
  EXPECT_TRUE(encounts[1]->InformationList.empty());
}
