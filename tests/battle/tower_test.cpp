/*
 * Checks how the rules of a tower block change damage, HP, attributes, chips, ailments and bombs.
 * The fixture makes the current quest an eternal tower and hands it one block summary, which the
 * tests then rewrite in place. Some tests call the TowerQuest functions directly with a number to
 * be changed, others run the fighter for some frames and read the player's points. Effects that
 * are applied at the start of a battle or of the chips need that start repeated after the block
 * has changed.
 */
#include "model/quest/tower.hpp"

#include "battle/actor/tower_quest.hpp"
#include "battle/fighter.hpp"
#include "content/records/regulation_equipment.hpp"
#include "state/global_quest.hpp"

using Definition::AttackType;
using enum Definition::BlockSpecialEfefectID;
using Block = Parameter::TowerQuest::BlockSummary;

namespace {
struct TowerTest : FighterTest {
  // The quest holds this same object, so tests assign through the pointer; a new block put here
  // would not reach the quest.
  Ref<Block> block = New<Block>();

  TowerTest()
      : FighterTest([](Content& content) {
          // Records have to be in the content before the fighter is built, hence the function
          // given to the base constructor. The ailment test needs this one.
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format ailments;
          ailments.Information = {{.ID = 1, .ElType = 1}};  // burn
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, ailments);
        }) {
    Global::quest->QuestType = QuestRun::QuestStartType::EternalTower;
    Global::quest->TowerQuestInformation = New<Parameter::TowerQuest::Information>();
    Global::quest->TowerQuestInformation->Summary = block;
  }
  // Clears the whole block first, so an effect from an earlier call can't add to this one.
  void Set(Definition::BlockSpecialEfefectID effect, int P1, int P2 = 0) {
    *block = {};
    block->BlockSpecialEffectList = {{effect, P1, P2}};
  }
};
}  // namespace

TEST_F(TowerTest, ChangesTheDamageThatThePlayerDeals) {
  EnemyAct& enemy = Target({0, 0, 3});
  struct {
    const char* what;
    void (*setUp)(Block&);
    AttackType type;
    int64_t damage, left;
  } cases[]{
      {"nothing", [](Block&) {}, AttackType::Attack, 1000, 1000},
      {"normal attacks are resisted",
       [](Block& b) {
         b.BlockSpecialEffectList = {{ResistNormalAttack, 50}};
       },
       AttackType::Attack, 1000, 500},
      {"others are not",
       [](Block& b) {
         b.BlockSpecialEffectList = {{ResistNormalAttack, 50}};
       },
       AttackType::PhotonArts, 1000, 1000},
      {"small hits",
       [](Block& b) {
         // The limit itself still counts as small: 100 becomes 0, while 101 passes whole and not
         // as 1.
         b.BlockSpecialEffectList = {{EnemyDmageDisableBelowCertainValue, 100, 0}};
       },
       AttackType::Attack, 100, 0},
      {"a little more",
       [](Block& b) {
         b.BlockSpecialEffectList = {{EnemyDmageDisableBelowCertainValue, 100, 0}};
       },
       AttackType::Attack, 101, 101},
      {"the most",
       [](Block& b) {
         b.BlockSpecialEffectList = {{EnemyMaxDamageRestriction, 600}};
       },
       AttackType::Attack, 1000, 600},
      {"the right weapon",
       [](Block& b) {
         b.WeakWeaponTypeList = {Definition::WeaponType::Sword};
         // 30 is a percentage on top, 1000 * 1.3 = 1300. It relies on the fighter of the fixture
         // carrying a sword.
         b.WeakWeaponDamageUpRatio = 30;
       },
       AttackType::Attack, 1000, 1300},
      {"for what it is not meant",
       [](Block& b) {
         b.WeakWeaponTypeList = {Definition::WeaponType::Sword};
         b.WeakWeaponDamageUpRatio = 30;
       },
       AttackType::Technique, 1000, 1000},
      {"no weapon is the right one", [](Block& b) { b.WeakWeaponDamageUpRatio = 30; }, AttackType::Attack, 1000, 1000},
      {"the smaller of two resistances",
       [](Block& b) {
         // The attacker below strikes with fire, so both ratios apply. Only the 50 is used: 1000
         // becomes 500, not 200 by the larger one nor 100 by both.
         b.ResistAttribute.Fire = 1;
         b.ResistAttribute.ResistRatio = 50;
         b.ResistAttackType.Strike = 1;
         b.ResistAttackType.ResistRatio = 80;
       },
       AttackType::Attack, 1000, 500},
  };
  BattleUtility::AttackerParam attacker;
  attacker.m_AttackAttr = Definition::MagicAttribute::Fire;
  for (auto& [what, setUp, type, damage, left] : cases) {
    *block = {};
    setUp(*block);
    // A copy, as the call overwrites the number it is given.
    int64_t now = damage;
    TowerQuest::CalcTowerQuestBlockSummary(attacker, type, now, enemy, false);
    EXPECT_EQ(now, left) << what;
  }
}

TEST_F(TowerTest, ChangesWhatThePlayerCanDo) {
  GlobalQuestPlayer& points = *Global::questPlayer;
  Target({0, 0, 3});
  Set(PlayerHPDot, 10);
  // The clock moves before each frame, and 301 steps of 0.02 bring it just past 6.
  for (int i = 0; i < 301; ++i, Frames(1)) Global::quest->TowerQuestLapsedTime += 0.02f;
  EXPECT_EQ(points.GetCurrentHP(), 900);
  Frames(301);
  EXPECT_EQ(points.GetCurrentHP(), 900) << "not while the clock stands";

  // The loss of 30 is subtracted and stops at zero: fire 50 becomes 20, ice 20 becomes 0 and not
  // -10. It takes hold in ReInitBattle, so the block is set before.
  points.Attribute = {.Fire = 50, .Ice = 20};
  Set(PlayerAttributeParameterDown, 30);
  fighter.ReInitBattle();
  EXPECT_EQ(points.Attribute, (Parameter::Player::Attribute{.Fire = 20}));

  Equip(ChipSlot::Slot2, {.CostCP = 30, .Function = FunctionID::RecoverHP, .FunctionParam1 = 10});
  // Starts the chips again under the new block, so that no answer depends on the effect tried
  // before.
  const auto mayUse = [&](Definition::BlockSpecialEfefectID effect, int value = 0) {
    Set(effect, value);
    StartChips();
    return fighter.IsBootChipAbility(ChipSlot::Slot2);
  };
  EXPECT_TRUE(mayUse(DisablePlayerSupportChip));
  EXPECT_FALSE(mayUse(DisablePlayerActiveChip));
  // Lifting seals leaves the ban in force, because it comes from the block.
  ChipFunction::ResetChipSealedAll();
  EXPECT_FALSE(fighter.IsBootChipAbility(ChipSlot::Slot2)) << "a cure does not help";
  EXPECT_FALSE(mayUse(DisableRecoverPlayerHP));
  // The value is the new cost and not a discount: 30 becomes 5, not 25.
  EXPECT_TRUE(mayUse(PlayerReduceCP, 5));
  EXPECT_EQ(fighter.GetConsumeSpAtkCP(ChipSlot::Slot2), 5);
}

TEST_F(TowerTest, ChangesWhatAilmentsAndBombsDo) {
  using State = BattleUtility::eAttributeState;
  const auto chance = [](State state) {
    float percentage = 40;
    TowerQuest::CalcTowerQuestResistAbnormalPercentage(state, percentage);
    return percentage;
  };
  // This flag covers poison, whose chance drops from 40 to 0, but not panic.
  block->ResistAbnormalStatus.Dark = 1;
  EXPECT_EQ(chance(State::ePoison), 0);
  EXPECT_EQ(chance(State::ePanic), 40);

  EnemyAct& enemy = Target({0, 0, 3});
  Set(EnemyEffectiveAbnormal, 50);
  // The ailment comes on only at the end of a pass. The first blow meets a healthy enemy, the
  // second gets 50 percent more.
  for (const int64_t expected : {1000, 1500}) {
    int64_t damage = 1000;
    TowerQuest::CalcTowerQuestBlockSummary({}, AttackType::Attack, damage, enemy, false);
    EXPECT_EQ(damage, expected);
    enemy.m_StatusManager.CalculationStatus(1, 1000);
    enemy.m_StatusManager.Update(1);
  }

  // The two flags choose between the two values: 10 percent of 1000 is 100, 5 percent is 50.
  Set(DamageBombEnhancement, 10, 5);
  EXPECT_EQ(TowerQuest::CalcTowerQuestDamageBombLargeDamage(1000, true, false), 100);
  EXPECT_EQ(TowerQuest::CalcTowerQuestDamageBombLargeDamage(1000, false, true), 50);
}

TEST_F(TowerTest, AChipSoftensHits) {
  Target({0, 0, 5});
  const auto chip = Equip(ChipSlot::Slot2, {.Function = FunctionID::RecoverHP});
  const auto suffer = [this](uint32_t number) {
    auto blow = Blow(number, 500);
    return fighter.Damage(blow, {}, 0).m_Damage;
  };
  const int64_t whole = suffer(1);
  // Added to the chip already equipped, it takes 40 percent off the next blow. The expected value
  // is rounded down as integers are.
  chip->LimitedEffects.emplace().functionParams = {{.effectID = 9, .effectValue = 40}};
  EXPECT_EQ(suffer(2), whole * 60 / 100);
  // The chip keeps its effect here, so the full damage of the third blow is due to the quest type
  // alone.
  Global::quest->QuestType = QuestRun::QuestStartType::Default;
  EXPECT_EQ(suffer(3), whole) << "in towers only";
}
