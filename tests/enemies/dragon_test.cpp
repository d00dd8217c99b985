/*
 * Puts single dragons and beasts through chosen attacks and checks what remains when these end,
 * are cut off or meet a great loss of health. Summon prepares one with a long list of attacks; a
 * test then starts a row, often again and again until the wanted clip plays, and steps the battle.
 * Clip names tell what the enemy is doing, while height, health and flags tell whether an act has
 * left anything behind.
 */
#include <gmock/gmock.h>
#include <set>

#include "battle/fighter.hpp"
#include "battle/ground.hpp"
#include "content/records/regulation_equipment.hpp"
#include "enemies/enemy_script.hpp"

namespace {
constexpr int Impaled = 64, Freeze = 65;

// With as many attacks as its content has. One of them may impale the player.
EnemyScript& Summon(Battlefield& battle, uint32_t number, int form, Vec3 place, int impales = -1) {
  auto& dragon = dynamic_cast<EnemyScript&>(*battle.Create(number, form));
  auto attacks = dragon.m_AIBase.attackParameter;
  attacks.resize(21, attacks.back());
  // A negative index means that no attack impales. The list is handed over before Prepare, so the
  // enemy is set up with it.
  if (impales >= 0) attacks[static_cast<std::size_t>(impales)].Abnormal = Impaled;
  dragon.m_AIBase.InitAttackParameter(attacks);
  dragon.Prepare();
  dragon.SetStop(false);
  dragon.InitializePosition(place, {0, 180, 0});
  battle.Wait(2);
  return dragon;
}

struct DragonTest : FighterTest {
  DragonTest()
      : FighterTest([](Content& content) {
          // Both ailments have to be in the content before the battle uses it, so the table is
          // filled in the function handed to FighterTest.
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format table;
          auto& row = table.Information.emplace_back();
          row.ID = Impaled;
          row.ElType = 16;
          row.Duration = -1;
          row.SubDuration = 1;
          row.PercentageArg0 = 0.1f;
          row.PercentageArg1 = 40;
          row.ActivePercentage = 100;
          auto& ice = table.Information.emplace_back();
          ice.ID = Freeze;
          ice.ElType = 2;
          ice.Duration = 1;
          ice.ActivePercentage = 100;
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, table);
        }) {}
  EnemyScript& Summon(uint32_t number, int form, int impales = -1) {
    // The leading colons are needed: the member of the same name hides the free function.
    return ::Summon(*this, number, form, {0, 0, 12}, impales);
  }
};
}  // namespace

// Each form has attacks for every distance, and comes down again after those that lead into the air.
TEST(DragonFormTest, UseTheirAttacks) {
  struct {
    uint32_t number;
    int form;
    std::vector<int> rows;
    std::vector<std::string> clips;
  } cases[]{{1518, 0, {10, 11, 12}, {"stump_ed", "atk_dash_ed", "atk_ground_breath"}},
            {1518, 2, {0, 11, 13, 14}, {"atk_ground_breath", "atk_aim_breathwalk_ed", "magma_pillar"}},
            {1518, 3, {0, 15}, {"atk_aim_breathwalk_ed", "magma_pillar_next", "magmafesta", "throw_ed"}},
            {1519, 6, {0, 16, 19}, {"ikaku", "atk_ground_breath", "atk_head_l", "atk_head_r", "stump_ed"}},
            {1520, 0, {6, 12}, {"atk_backflip_stick_ed", "atk_backflip_ed", "atk_darts_stop"}},
            {1521, 4, {0, 7, 13}, {"ikaku", "atk_laser", "atk_drats_turn", "atk_backflip_stick_stop"}},
            {1531, 3, {0, 7, 12}, {"shotgun", "atk_throw", "atk_thousands_ed", "atk_ogg_ed"}},
            {1531, 8, {0, 9, 13}, {"atk_handstamp", "atk_roar", "roar", "atk_thousands_ed"}},
            {1541, 2, {0, 8, 10}, {"atk_charge_hit", "atk_swd_horizon_d_pre", "atk_shot_ed", "atk_f_somer_act"}},
            {1541, 4, {0, 8, 10}, {"atk_charge_st_b_pre_lp", "atk_charge_hit", "atk_shot_ed"}}};
  for (auto& [number, form, rows, clips] : cases) {
    Battlefield battle;
    EnemyScript& dragon = Summon(battle, number, form, {5, 0, 5});
    std::set<std::string, std::less<>> played;
    // Which clip a row plays can vary, so the rows are started in turn until the wanted clips have
    // been seen, at most 300 times. With rows 10, 11 and 12 the fifth start, i = 4, is row 11.
    for (int i = 0; i < 300 && !testing::Value(clips, testing::IsSubsetOf(played)); ++i) {
      dragon.StartAttack(rows[static_cast<std::size_t>(i) % rows.size()]);
      // The old idle clip may still play at first, so idle ends the wait only after five frames;
      // 500 frames of 0.02 are the limit.
      for (int frame = 0; frame < 500 && (frame < 5 || dragon.m_AnimBase.GetClip() != "idle"); ++frame) {
        battle.Wait(0.02f);
        played.emplace(dragon.m_AnimBase.GetClip());
        // Checked in every frame, as a leap or dash could leave the field in the middle of an
        // attack and be back by its end.
        ASSERT_LT(Ground::Distance({}, dragon.object->Position()), 22.1f) << number;
      }
      EXPECT_EQ(dragon.object->Position().y, 0) << number << " hangs in the air after " << *played.rbegin();
    }
    EXPECT_THAT(clips, testing::IsSubsetOf(played)) << number << " " << form;
    EXPECT_THAT(played, testing::Not(testing::Contains(""))) << number << " plays a clip that its model lacks";
  }
}

TEST_F(DragonTest, DevoursWhomItHasImpaled) {
  using BattleUtility::eSpecialState;
  manager->Run(BattleManager::Mode::Battle);
  EnemyScript& dragon = Summon(1531, 6, 5);
  // One roar can miss, so up to 60 are tried; each ends when he is impaled or the dragon is idle
  // again. The ASSERT at the end leaves only this lambda, not the test.
  const auto impale = [&] {
    for (int i = 0; i < 60 && !fighter.statusAilment.Is(eSpecialState::eImpaledPrey); ++i) {
      dragon.SetForceIdleAction();
      while (dragon.m_AnimBase.GetClip() != "roar") dragon.StartAttack(0);
      Until([&] {
        return fighter.statusAilment.Is(eSpecialState::eImpaledPrey) || dragon.m_AnimBase.GetClip() == "idle";
      });
    }
    ASSERT_TRUE(Reaches(ActID::Hold));
  };
  impale();
  ASSERT_GE(Until([&] { return dragon.m_AnimBase.GetClip() == "eat_atk"; }), 0);
  EXPECT_LT(dragon.GetPlayerDistance(0), 8.5f);
  // The 100 is still whole as the bite begins, and it is gone once he is idle again.
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 100);
  ASSERT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 0);
  EXPECT_FALSE(fighter.statusAilment.Is(eSpecialState::eImpaledPrey));

  impale();
  // Impaled anew, so that it is the kill and not the meal that frees him.
  dragon.Kill();
  Frames(5);
  EXPECT_NE(fighter.GetActID(), ActID::Hold) << "its death frees him";
  EXPECT_FALSE(fighter.statusAilment.Is(eSpecialState::eImpaledPrey));
}

TEST_F(DragonTest, FreesWhomItHasImpaledAndThrownAtOnceToFightOn) {
  EnemyAct& dragon = Target({0, 0, 2});
  auto blow = Blow(7, 1);
  // One blow both throws and impales, so two reasons to be out of control overlap. Lifting the
  // ailment must not leave the other one behind, which the tap proves by hurting the enemy.
  blow.m_Type = BattleUtility::eDamageType::eBlowBack;
  blow.m_vImpulse = {0, 0.3f, 0};
  blow.m_AttackStatusID = Impaled;
  fighter.Damage(blow, {}, dragon.ManagedIndex);
  ASSERT_TRUE(Reaches(ActID::Hold));
  fighter.statusAilment.ResetAbnormalStatus();
  ASSERT_TRUE(Reaches(ActID::Idle));
  Tap();
  EXPECT_GE(Until([&] { return dragon.HP().Current < 1000; }), 0);
}

TEST_F(DragonTest, ThrowsItsBombAtWhoDoesNotAnswerInTime) {
  using Result = BattleManager::QTEParameter::QTEResult;
  manager->Run(BattleManager::Mode::Battle);
  EnemyScript& dragon = Summon(1518, 3);
  // The second failure comes after a success, so an answer kept from the round before would be
  // noticed.
  for (auto answer : {Result::Failure, Result::Success, Result::Failure}) {
    Global::questPlayer->PointCurrent.HP = 1000;
    dragon.SetForceIdleAction();
    while (dragon.m_AnimBase.GetClip() != "throw_st") dragon.StartAttack(15);
    ASSERT_GE(Until([&] { return manager->GetQTEInput(); }), 0);
    Frames(5);
    EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 1000);
    manager->SetQTEResult(answer);
    ASSERT_GE(Until([&] { return dragon.m_AnimBase.GetClip() == "throw_ed"; }), 0);
    EXPECT_EQ(Global::questPlayer->GetCurrentHP() == 1000, answer == Result::Success);
    EXPECT_FALSE(dragon.m_bDisableDamage);
  }
}

TEST_F(DragonTest, CanBeHurtAfterAFreezeHasCutOffItsLeap) {
  EnemyScript& dragon = Summon(1518, 0);
  dragon.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  dragon.SetForceIdleAction();
  dragon.StartAttack(10);
  Frames(5);
  ASSERT_EQ(dragon.m_AnimBase.GetClip(), "stump_st");
  // The freeze strikes within the leap, before the leap's own end can make the dragon vulnerable
  // again. The blow must take something off the 1000 all the same.
  dragon.m_StatusManager.CalculationStatus(Freeze, 0);
  Frames(90);
  auto blow = Blow(7, 1);
  dragon.Damage(blow, {}, Definition::AttackType::Attack, 0);
  EXPECT_LT(dragon.HP().Current, 1000);
}

TEST_F(DragonTest, LandsWhenTheEndOfTheBattleCutsOffItsLeap) {
  EnemyScript& dragon = Summon(1518, 0);
  dragon.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  dragon.SetForceIdleAction();
  dragon.StartAttack(10);
  ASSERT_GE(Until([&] { return dragon.object->Position().y > 2; }), 0);
  dragon.SetForceIdleAction();
  // No frame has passed, so SetForceIdleAction itself has to put it on the ground.
  EXPECT_EQ(dragon.object->Position().y, 0);
}

TEST_F(DragonTest, StaysInTheAirWhenNothingInterruptsIt) {
  EnemyScript& dragon = Summon(1520, 0);
  dragon.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  // A start may not lead into the air, so two rows are tried by turns, up to six times.
  for (int row : {6, 12, 6, 12, 6, 12}) {
    dragon.SetForceIdleAction();
    dragon.StartAttack(row);
    // Until also ends on idle, which is why the height is asked again before the loop is left.
    if (Until([&] { return dragon.object->Position().y > 5 || dragon.m_AnimBase.GetClip() == "idle"; }) >= 0 &&
        dragon.object->Position().y > 5)
      break;
  }
  ASSERT_GT(dragon.object->Position().y, 5);
  dragon.superArmor.SetBreak();
  auto blow = Blow(7, 1);
  dragon.Damage(blow, {}, Definition::AttackType::Attack, 0);
  EXPECT_GT(dragon.object->Position().y, 5);
}

TEST_F(DragonTest, GoesDownWhenItHasLostAQuarterAndGetsViolentAtHalf) {
  EnemyScript& dragon = Summon(1540, 0);
  // 250 of 1000 is the quarter, but the loss alone doesn't bring the dragon down; the first hit
  // after it does.
  dragon.Damage_Fixed(250);
  Frames(2);
  EXPECT_NE(dragon.m_AnimBase.GetClip(), "dmg_head_down") << "it takes a hit";
  auto first = Blow(7, 1), second = Blow(8, 1);
  dragon.Damage(first, {}, Definition::AttackType::Attack, 0);
  EXPECT_EQ(dragon.m_AnimBase.GetClip(), "dmg_head_down");
  EXPECT_FALSE(dragon.tint.isAngry);
  // 250 and 249 make 499, one short of half, so the missing part has to come from the blows.
  dragon.Damage_Fixed(249);
  dragon.Damage(second, {}, Definition::AttackType::Attack, 0);
  EXPECT_GE(Until([&] { return dragon.tint.isAngry; }), 0);
  EXPECT_EQ(dragon.m_AnimBase.GetClip(), "provocation");
}

TEST_F(DragonTest, TurnsBackToThePlayerWhomItHasPassed) {
  EnemyAct& dragon = Add(1515, {0, 0, 8});
  Frames(3600);
  EXPECT_LT(dragon.GetPlayerDistance(0), 15) << "it walks against the edge";
}

TEST_F(DragonTest, RestsWhenAHitTakesItsBreathAway) {
  EnemyScript& dragon = Summon(1514, 0);
  dragon.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  dragon.SetForceIdleAction();
  dragon.StartAttack(1);
  Frames(5);
  ASSERT_EQ(dragon.m_AnimBase.GetClip(), "atk_pre_breath_lp");
  EXPECT_FALSE(dragon.m_AIBase.IsResting());
  auto blow = Blow(7, 1);
  dragon.Damage(blow, {}, Definition::AttackType::Attack, 0);
  Frames(2);
  EXPECT_EQ(dragon.m_AnimBase.GetClip(), "atk_s_breath_interruption");
  ASSERT_GE(Until([&] { return dragon.m_AnimBase.GetClip() == "idle"; }), 0);
  EXPECT_TRUE(dragon.m_AIBase.IsResting());
}

TEST_F(DragonTest, SinksAndRisesAgainWhenOneAttackLastsFromTheFirstPhaseToTheLast) {
  EnemyScript& beast = Summon(1719, 0);
  beast.SetForceIdleAction();
  beast.StartAttack(0);
  uint32_t hits = 7;
  // 1000 falls to 550 and then to 300, apart from the blows themselves, with only two frames after
  // each, so both losses are there before the one attack is over.
  for (int64_t damage : {450, 250}) {
    beast.Damage_Fixed(damage);
    auto blow = Blow(hits++, 1);
    beast.Damage(blow, {}, Definition::AttackType::Attack, 0);
    Frames(2);
  }
  ASSERT_GE(Until([&] { return beast.m_AnimBase.GetClip() == "mode_under_st"; }), 0);
  // The clip right after the sinking has to be the rising, with nothing in between.
  ASSERT_GE(Until([&] { return beast.m_AnimBase.GetClip() != "mode_under_st"; }), 0);
  EXPECT_EQ(beast.m_AnimBase.GetClip(), "mode_under_ed");
}

TEST_F(DragonTest, SinksOnlyWhenItIsHitIfItHasComeWounded) {
  EnemyScript& beast = Summon(1719, 0);
  // It comes with 500 of 1000, so the loss that makes it sink is there from the start and only the
  // hit is lacking.
  beast.InitHP(1000, 500);
  const auto isSinking = [&] { return beast.m_AnimBase.GetClip() == "mode_under_st"; };
  beast.Damage_Fixed(1);
  EXPECT_LT(Until(isSinking), 0) << "poison isn't enough";
  beast.SetForceIdleAction();
  auto blow = Blow(7, 1);
  beast.Damage(blow, {}, Definition::AttackType::Attack, 0);
  EXPECT_GE(Until(isSinking), 0);
}

TEST_F(DragonTest, DiesInSightAlsoBelowTheWater) {
  EnemyScript& beast = Summon(1707, 0);
  beast.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  // The row can choose other attacks, so it is started over until the dive begins.
  while (beast.m_AnimBase.GetClip() != "dive_st") {
    beast.SetForceIdleAction();
    beast.StartAttack(0);
  }
  const SceneObject* shadow = beast.object->FindBelow("Shadow");
  ASSERT_TRUE(shadow);
  ASSERT_GE(Until([&] { return beast.m_AnimBase.GetClip().starts_with("atk_watergun"); }), 0);
  // Its shadow is switched off in the course of the dive and serves as the sign of whether the
  // beast is in sight.
  ASSERT_GE(Until([&] { return !shadow->IsActive(); }), 0);
  beast.Kill();
  Frames(2);
  EXPECT_TRUE(shadow->IsActive());
}
