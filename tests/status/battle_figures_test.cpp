/*
 * Checks figures that battles use, from the coefficients of single hits to buff totals and shop
 * skills. Where a figure rests on content, the test builds the rows, deploys them and then asks
 * the accessor; elsewhere it sets the fields of an object and calls it directly. A missing row,
 * purchase or quest yields a neutral figure, 0 for a coefficient and 1 for a ratio.
 */
#include "content/records/regulation_battle.hpp"
#include "content/records/regulation_enemy.hpp"
#include "definitions/attack_info.hpp"
#include "state/global_quest.hpp"
#include "status/attribute_resonance.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/chip_utility.hpp"
#include "status/data_measurement.hpp"
#include "status/ghost_settings.hpp"
#include "support/state_test.hpp"

using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::PlayerAttackSpecificID;
using Definition::StoreSkillID;
using testing::ElementsAre;

TEST_F(StateTest, HitsFillTheGaugeOfTheGhostAndBreakBarriers) {
  auto fill = [&](RegulationID table, const char* hit, float value) {
    Ghost_GaugeAccumulateCoeff::Format rows;
    auto& row = rows.Information.emplace_back();
    row.AttackSpecificID = hit;
    row.AccumulateCoeff = value;
    rules.Add(table, rows);
  };
  fill(RegulationID::Ghost_GaugeAccumulateCoeff_DSaber, "DSaber_Tornado3A", 2);
  fill(RegulationID::Ghost_GaugeAccumulateCoeff_TE_Fire, "Shifta", 3);
  EGearmaid_BarrierAtkCoeff::Format barriers;
  auto& row = barriers.Information.emplace_back();
  row.AttackSpecificID = "Chip_Judgement";
  row.AttackCoefficient = 4;
  rules.Add(RegulationID::EGearmaid_BarrierAtkCoeff_Chip, barriers);
  Deploy();
  using enum PlayerAttackSpecificID;
  // A hit without a row in a table gets 0 from it, so the two figures stay independent: Shifta
  // fills the gauge by 3 but does nothing to barriers.
  for (auto [hit, gauge, barrier] : {std::tuple(DSaber_Tornado3A, 2, 0),
                                     {DSaber_Tornado1A, 0, 0},
                                     {Shifta, 3, 0},
                                     {Chip_Judgement, 0, 4},
                                     {eInvalid, 0, 0}}) {
    Definition::AttackInfo info;
    info.SpecificID = hit;
    EXPECT_EQ(Contents::Ghost::GaugeAccumulateCoeffAccessor::GetGhostGaugeAccumulateCoefficient(info), gauge);
    EXPECT_EQ(Contents::EGearmaid::BarrierAtkCoeffAccessor::GetEGearmaidBarrierAtkCoefficient(info), barrier);
  }
}

TEST_F(StateTest, OnlyTwoThingsMakeTheGhostAppear) {
  using enum Contents::Ghost::GhostMaterializeTriggerID;
  for (auto [value, trigger] : {std::pair(3.0f, None), {2.0f, ActivateSpAttackChip}}) {
    Ghost_BaseSetting::Format settings;
    auto& row = settings.Information.emplace_back();
    row.ParameterID = "GhostMaterializeTriggerID";
    row.ParameterValue = value;
    // A fresh file for each round keeps the row of the round before out of the table.
    ContentFile<RegulationID>().Add(RegulationID::Ghost_BaseSetting, settings).Deploy();
    EXPECT_EQ(Contents::Ghost::BaseSettingAccessor::GetGhostMaterializeTriggerID(), trigger);
  }
}

TEST_F(StateTest, AwakeningSkillsChangeTheAbility) {
  using enum Definition::ChipAwakeningID;
  ChipData chip;
  auto add = [&](Definition::ChipAwakeningID id, int first, int second) {
    auto& skill = chip.Awakening.Skills.emplace_back();
    skill.SkillId = id;
    skill.Level = 4;
    skill.Values = {first, second, 0};
    return &skill;
  };
  // The cost is base plus step times level, 1 + 2 x 4 = 9, whereas FunctionParamUp multiplies each
  // value by the level: 5 x 4 = 20 and 1 x 4 = 4.
  add(CostCPMitigationAmount, 1, 2);
  add(FunctionParamUp, 5, 1);
  add(ChangePutTiming, 0, 0)->PutTiming = Definition::PutTimingID::Hit;
  // Of two skills that set the timing, the later one wins.
  add(ChangePutTiming, 0, 0)->PutTiming = Definition::PutTimingID::Down;
  const auto output = GameCalc::ChipAwakeningEffect::CalcSingleChip(chip);
  EXPECT_EQ(output.CostCPMitigationAmount, 9);
  EXPECT_THAT(output.FunctionParamUp, ElementsAre(20, 4, 0));
  EXPECT_EQ(output.ChangePutTiming, Definition::PutTimingID::Down);
}

TEST_F(StateTest, BuffsMultiply) {
  DataMeasurement::BuffDataMeasurement buffs;
  EXPECT_EQ(buffs.GetAttackUpBuffTotalValue(1), 0) << "no battle yet";
  for (auto [pse, recovery, panels, shop, total] :
       {std::tuple(1.2f, 1.0f, 1.5f, 1.0f, 80), {0.8f, 1.1f, 0.0f, 1.0f, 10}, {1.0f, 1.0f, 0.0f, 1.3f, 30}}) {
    buffs.PseAttackUpRatio = pse;
    buffs.OPRecoveryBonusAttackUpRatio = recovery;
    buffs.BonusPanelEffectAttackUpRatio = panels;
    // The result is the gain in percent: 1.2 x 1.5 = 1.8 gives 80. Factors below 1 count as 1, so
    // 0.8 takes nothing from 1.1, which gives 10.
    EXPECT_EQ(buffs.GetAttackUpBuffTotalValue(shop), total);
  }
  buffs.BonusPanelEffectAttributeUpValue = {.Fire = 10.9f, .Ice = 5.5f};
  // Each element loses its fraction before the sum: 10 + 5 = 15, not 16 from 16.4.
  EXPECT_EQ(buffs.GetAttributeUpBuffTotalValue(), 15);
}

TEST_F(StateTest, TheSurvivalShopSellsStrength) {
  DataMeasurement::SurvivalDataMeasurement shop;
  EXPECT_EQ(shop.CalcStoreAttackUpSkillRatio(), 1);
  shop.storeSkillPurchaseCountData[StoreSkillID::AttackUp] = 3;
  EXPECT_EQ(shop.CalcStoreAttackUpSkillRatio(), 1) << "not in this quest";
  Global::quest->SurvivalInformation = New<Parameter::Quest::Survival>();
  auto& skill = Global::quest->SurvivalInformation->storeSkillList.emplace_back();
  skill.skillID = 1;
  skill.functionParam1 = 10;
  // Three purchases at 10 percent each: 1 + 3 x 10 / 100 = 1.3.
  EXPECT_FLOAT_EQ(shop.CalcStoreAttackUpSkillRatio(), 1.3f);
  shop.storeSkillPurchaseCountData[StoreSkillID::RecoverHP] = 1;
  // Two kinds of skills are bought by now, but the copy holds one entry.
  EXPECT_EQ(shop.Copy().size(), 1u);
}

TEST(ChipUtilityTest, ASlotTurnsTheElement) {
  using enum Definition::MagicAttribute;
  using Slot = Definition::Item::ChipSlot;
  // The slot's number is the count of steps through a ring of six elements: from Dark, 5 steps
  // pass the end and reach Light. The friend's slot turns Dark into Fire, and no slot yields no
  // element.
  for (auto [element, slot, other] : {std::tuple(Fire, Slot::Slot1, Ice),
                                      {Dark, Slot::Slot5, Light},
                                      {Dark, Slot::SlotFriend, Fire},
                                      {Fire, Slot::None, None}})
    EXPECT_EQ(ChipUtility::Converter::ToEquipSlotAttribute(element, slot), other);
}
