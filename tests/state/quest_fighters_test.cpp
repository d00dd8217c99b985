/*
 * Follows the fighters of a quest from the player's stored values to the parameters that battles
 * calculate with. StartSetting takes over status, equipment and buffs; after that the tests change
 * HP, CP, attributes or boosts and read the limits and the attacker and receiver parameters. The
 * ghost gets its values from the quest player by CloneQuestPlayer, and the friend gets its own
 * from its equipment by Setting. Regulation rows have to be added and deployed before the calls
 * that use them.
 */
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_quest.hpp"
#include "model/item/addon.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "status/equipment.hpp"
#include "support/state_test.hpp"

using Panel = Definition::BonusPanelTypeID;

namespace {

struct QuestFightersTest : StateTest {
  QuestFightersTest() {
    Global::player->PointMaximum = {.HP = 1000, .CP = 100};
    // Far below the maximum, to show that a quest doesn't start with what was left.
    Global::player->PointCurrent.HP = 5;
    quest.StartSetting(false, false);
  }
  // StateTest has made the object before this is bound, and it is bound before the constructor
  // above calls StartSetting.
  GlobalQuestPlayer& quest = *Global::questPlayer;
};

}  // namespace

TEST_F(QuestFightersTest, AQuestStartsWithFullHP) {
  EXPECT_EQ(quest.GetCurrentHP(), 1000);
  EXPECT_EQ(quest.GetCurrentCP(), 0) << "nothing worn gives CP to start with";
  quest.AddChipBonusMaximumHPLimit(200);
  // The limit is 1000 + 200, so 1500 ends at 1200. The shield below stops at the same value.
  quest.SetHPLimit(1500);
  EXPECT_EQ(quest.GetCurrentHP(), 1200);
  quest.SetShieldHPLimit(1500);
  EXPECT_EQ(quest.GetCurrentShieldHP(), 1200);
  quest.AddHPLimit(-100);
  // Starts from the bare maximum: the 200 that were added and the shield are gone, and so is the
  // loss of 100.
  quest.ContinueSetting();
  EXPECT_EQ(quest.GetCurrentHP(), 1000) << "what chips have added ends with the battle";
  EXPECT_EQ(quest.GetCurrentShieldHP(), 0);
}

TEST_F(QuestFightersTest, WhatIsWornAndBoughtCountsInAQuest) {
  Contents::Regulation::SpecialEquipment_LimitBreakUnit::Format units;
  // The row applies to the unit below because type and index agree; Own gives index 7 unless told
  // otherwise.
  units.Information = {{.Kind = 5,
                        .Type = 2,
                        .Index = 7,
                        .CPLimitBreak = 10,
                        .ResistAbnormalType = 2,
                        .AbnormalResistValue = 30,
                        .DamageCut = 15}};
  rules.Add(Contents::RegulationID::SpecialEquipment_LimitBreakUnit, units);
  Deploy();
  auto unit = Own<Parameter::Item::Addon::BaseData>(KindID::Addon, static_cast<TypeID>(2));
  unit->Spec.Reflexes = 20;
  Palette().Unit[1] = Slot(unit);
  auto sword = Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword);
  sword->Spec.StrikeMax = 90;
  Palette().Weapon = Slot(sword);
  auto chip = OwnChip();
  chip->Dynamic.HpAdd = 105;
  chip->Dynamic.CpAdd = 30;
  auto& companion = chip->WPCAbiReleaseEffect.emplace();
  companion.Function = Definition::WPCAbilityReleaseFunctionID::MaximumParamUp;
  companion.FunctionParamType1 = Definition::FunctionParamTypeID::CP;
  companion.FunctionParam1 = 15;
  companion.isRelease = true;
  Palette().Chip[0] = Slot(chip);
  auto& player = *Global::player;
  player.Status = {.Strike = 300, .Defense = 5, .Reflexes = 10, .Mental = 40};
  // Three different factors, so that a buff that ends up in the wrong parameter is noticed.
  for (const auto& [buff, factor] : {std::pair{Definition::BuffID::PowerUP, 1.5f},
                                     {Definition::BuffID::DefenseUP, 1.25f},
                                     {Definition::BuffID::FriendPowerUP, 1.75f}})
    player.BuffList.push_back({.masterno = 0x10000000d003c, .buffId = buff, .buffParam = factor});

  // The fixture has already called this with nothing worn; the second call takes in the items and
  // buffs.
  quest.StartSetting(false, false);
  EXPECT_EQ(quest.GetCurrentHP(), 1105);
  EXPECT_EQ(quest.GetCurrentCP(), 30);
  // 100 + 10 from the limit break + 15 from the companion. The 30 of the chip are CP to start with
  // and don't raise the maximum.
  EXPECT_EQ(quest.GetMaximumCP(), 125);
  const auto attacker = quest.MakeAttackerParam();
  EXPECT_EQ(attacker.m_Base[0], 300);
  EXPECT_EQ(attacker.m_WepMax[0], 90);
  EXPECT_EQ(attacker.m_OPRecoveryBonusAttackRatio, 1.5f);
  const auto receiver = quest.MakeRecieverParam();
  // The 20 reflexes of the unit are added to the player's 10.
  EXPECT_EQ(receiver.m_Base, (std::array{5.0f, 30.0f, 40.0f}));
  // Rules give percentages and the calculation takes fractions: 30 becomes 0.3, and the damage cut
  // of 15 below becomes 0.15.
  EXPECT_EQ(receiver.m_AddonResistAttr[1], 0.3f);
  EXPECT_EQ(receiver.m_OPRecoveryBonusDamageRatio, 1.25f);
  EXPECT_EQ(GameCalc::CalcDamageCut(), (std::array{0.0f, 0.15f, 0.0f}));
  EXPECT_EQ(Global::questFriend->MakeAttackerParam().m_OPRecoveryBonusFriendRatio, 1.75f);
}

TEST_F(QuestFightersTest, ChipsAddAReserveOfCP) {
  quest.SetChipBonusMaximumCPLimit(30);
  // CP up to 100 go to the normal points and up to 30 more to the reserve: 150 becomes 100 + 30,
  // and the last 20 are lost. Less than 0 counts as 0.
  for (auto [set, normal, all] : {std::tuple(120, 100, 120), {150, 100, 130}, {90, 90, 90}, {-1, 0, 0}}) {
    quest.SetCPLimit(set);
    EXPECT_EQ(quest.PointCurrent.CP, normal) << set;
    EXPECT_EQ(quest.GetCurrentCP(), all) << set;
  }
  quest.SetCPLimit(120);
  quest.AddCPLimit(-25);
  EXPECT_EQ(quest.GetCurrentCP(), 95);
  // The sum never exceeds 200, even if the maximum alone is already 210.
  for (int maximum : {120, 210}) {
    quest.PointMaximum.CP = maximum;
    quest.SetChipBonusMaximumCPLimit(500);
    EXPECT_EQ(quest.GetMaximumCP(), 200) << maximum;
  }
}

TEST_F(QuestFightersTest, ElementsCountUpToTheirLimits) {
  Contents::Regulation::SpecialEquipment_AttributeResonance::Format resonances;
  auto& resonance = resonances.Information.emplace_back();
  resonance.Kind = 1;
  resonance.Type = 1;
  resonance.Index = 7;
  resonance.AttributeResonanceRate = 20;
  rules.Add(Contents::RegulationID::SpecialEquipment_AttributeResonance, resonances);
  Deploy();
  const auto sword = Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword);
  sword->Dynamic.Attribute = MagicAttribute::Fire;
  sword->Spec.StrikeMax = 100;
  // The numbers follow 100 strike * 20% * fire / 100. Fire counts up to 250 plus the added limit,
  // so 300 gives 50 without an addition and 60 with one of 50.
  for (auto [fire, limit, expected] : {std::tuple(250.0f, 0.0f, 50.0f), {300, 0, 50}, {300, 50, 60}}) {
    BattleUtility::AttackerParam attacker;
    quest.Attribute.Fire = fire;
    quest.SetAttributeMaxValueAdd(MagicAttribute::Fire, limit);
    quest.UpdateResonance(attacker, sword);
    EXPECT_EQ(attacker.AttributeResonanceneMax[0], expected) << fire << ", " << limit;
    // The limit applies to the calculation and leaves the attribute itself as it was.
    EXPECT_EQ(quest.Attribute.Fire, fire);
  }
}

TEST_F(QuestFightersTest, PanelsOfTowersStrengthen) {
  quest.AttributeSum = {.Fire = 100, .Ice = 240};
  quest.StartSetting(false, true);
  quest.Attribute = {.Fire = 100, .Ice = 240};
  for (Panel panel : {Panel::HPMaxUp, Panel::HPMaxUp, Panel::HPMaxUp, Panel::AllAttributeUp, Panel::AllAttributeUp,
                      Panel::AttackUp, Panel::AllPanelOpen})
    quest.BonusPanelEffect.AddOccurredBonusEffect(panel);
  // Three panels add 45% to the 1000 HP.
  EXPECT_EQ(quest.GetMaximumHP(), 1450) << "with double precision it would be 1449";
  // The panel that opens all others is not counted as an effect itself.
  EXPECT_EQ(quest.BonusPanelEffect.GetOccurredBonusEffectCount(Panel::AllPanelOpen), 0);
  EXPECT_EQ(quest.BonusPanelEffect.DefenseBonusRatio(), 0);
  auto attacker = quest.MakeAttackerParam();
  EXPECT_EQ(attacker.m_BonusPanelEffectAttackUpRatio, 1.25f);
  // Two panels raise Fire from 100 to 130, while Ice stops at the limit of 250.
  EXPECT_EQ(quest.Attribute, (Parameter::Player::Attribute{130, 250, 0, 0, 0, 0}));
  // The attack takes 250 and not the sum of both elements, 380.
  EXPECT_EQ(attacker.m_Attribute, 250);
  // The fixture doesn't build this flag anew, so a value left here would reach the tests that
  // follow.
  BattleUtility::m_bIsEnableTowerQuest = false;
}

TEST_F(QuestFightersTest, ARevivalBoostsOnce) {
  BattleUtility::AttackerParam attacker;
  BattleUtility::RecieverParam reciever;
  Contents::Regulation::PSE_RatioParameter::Format ratios;
  auto& row = ratios.Information.emplace_back();
  row.Assign = "PSE_ATTACK_UP";
  row.Param4 = 2.5f;
  rules.Add(Contents::RegulationID::PSE_RatioParameter, ratios);
  Deploy();
  quest.StartSetting(false, false);
  quest.Pse = {1.5f, 1.6f, 1.7f};
  // Without a boost before it, this must change nothing: the ratio stays 1 and doesn't become the
  // 1.5 of Pse.
  quest.DeactivatePSEBoost(attacker, reciever);
  EXPECT_EQ(attacker.m_PSEAttackRatio, 1);
  quest.ActivatePSEBoost(attacker, reciever);
  EXPECT_EQ(attacker.m_PSEAttackRatio, 2.5f);
  EXPECT_EQ(quest.GetPSE().Cp, 1) << "no rule for it";
  // A value that no rule gives, to show that a second activation writes nothing.
  attacker.m_PSEAttackRatio = 9;
  quest.ActivatePSEBoost(attacker, reciever);
  EXPECT_EQ(attacker.m_PSEAttackRatio, 9);
  // Brings back the values of Pse from before the boost, not those that the parameters had.
  quest.DeactivatePSEBoost(attacker, reciever);
  EXPECT_EQ(attacker.m_PSEAttackRatio, 1.5f);
  EXPECT_EQ(reciever.m_PSEDamageRatio, 1.6f);
}

TEST_F(QuestFightersTest, TheGaugeOfTheGhostFillsWhileItMay) {
  quest.SetGhostMaterializeGaugePoint(99.5f);
  // Setting the gauge works at once, but adding is ignored until charging is enabled.
  quest.AddGhostMaterializeGaugePoint(1);
  EXPECT_FALSE(quest.IsGhostMaterializeGaugeFull());
  quest.IsEnableChargeGhostMaterializeGauge = true;
  // 99.5 + 1 would be 100.5; the gauge ends at 100.
  quest.AddGhostMaterializeGaugePoint(1);
  EXPECT_TRUE(quest.IsGhostMaterializeGaugeFull());
  EXPECT_EQ(quest.GetGhostMaterializeGaugePoint(), 100);
}

TEST_F(QuestFightersTest, TheGhostIsACopyOfThePlayer) {
  using enum Definition::MagicAttribute;
  auto& ghost = *Global::questGhost;
  quest.Status.Strike = 700;
  // Added as a whole number, so 250 becomes 270. Negative additions and those for no element are
  // ignored.
  quest.SetAttributeMaxValueAdd(Fire, 20.9f);
  quest.SetAttributeMaxValueAdd(Ice, -5);
  quest.SetAttributeMaxValueAdd(None, 7);
  EXPECT_EQ(quest.GetAttributeMaxValue(Fire), 270);
  EXPECT_EQ(quest.GetAttributeMaxValue(Ice), 250);
  EXPECT_EQ(quest.GetAttributeMaxValue(None), 250);
  ghost.CloneQuestPlayer(quest);
  // Changed after the copy was made, so the ghost must still have 700.
  quest.Status.Strike = 1;
  EXPECT_EQ(ghost.MakeAttackerParam().m_Total[0], 700);
  EXPECT_EQ(ghost.AttributeMaxValue.GetValue(Fire), 270);
  // The ghost has taken over the raised 270 as its own value, and the 20 are added to that once
  // more.
  EXPECT_EQ(ghost.GetAttributeMaxValue(Fire), 290);
  EXPECT_EQ(ghost.PointMaximum.HP, 100);
  EXPECT_EQ(ghost.GetGhostAttackDamageUpRatio(ChipSlot::None), 1);
}

TEST_F(QuestFightersTest, TheFriendAddsWhatItWears) {
  auto& support = *Global::questFriend;
  support.RequestFriendList = {5};
  // Not made with OwnChip, which would give it to the player. Slots hold just a number, so the
  // chip must be in the friend's own inventory.
  auto chip = New<ChipData>();
  chip->ItemNO = 1;
  chip->Spec.Element = MagicAttribute::Ice;
  chip->Dynamic.ElementAdd = 40;
  auto& equipment = *Global::friend_->Equipment;
  equipment.Inventory->Item.Set(chip);
  equipment.Palette[0].Chip[0] = Slot(chip);
  support.Setting();
  // Each call has to start anew, or the 40 of Ice would become 80.
  support.Setting();
  EXPECT_EQ(support.Status.Strike, 100) << "not added up twice";
  EXPECT_EQ(support.Attribute.Ice, 40);
  EXPECT_TRUE(support.RequestFriendList.empty());
  EXPECT_EQ(support.MakeAttackerParam().m_PSEFriendRatio, 1);
}
