/*
 * Lets enemies fight in a simulated battle and checks that their attacks reach the player, can be
 * cut off and end as they should. The plain tests build their own Battlefield and step it with
 * Wait; KeysTest keeps one battle per test and uses Face to bring an enemy into a chosen clip.
 * From there a test waits with Until, which gives a negative number if its condition doesn't come
 * true, may answer the key prompt or strike the enemy, and looks at health, clips and flags.
 */
#include <gmock/gmock.h>
#include <map>
#include <set>

#include "battle/fighter.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_script.hpp"
#include "status/data_measurement.hpp"

namespace {
// In parts, which can run beside each other.
constexpr int BlowParts = 4;
struct EnemyBlowTest : testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Enemies, EnemyBlowTest, testing::Range(0, BlowParts));
}  // namespace

// Every enemy in every form hurts a player ahead, beside and behind, can be hurt when it is cut off, and dies. To spare
// time, only the first forms are tried from all sides.
TEST_P(EnemyBlowTest, AnEnemyFightsAndFalls) {
  // These are excused from having to attack, but not from being open to damage and dying.
  const std::set<uint32_t> singers{2101, 2102, 2103, 2104, 2105, 2106, 2107, 2109,
                                   9101, 9102, 9103, 9104, 9105, 9106, 9107};
  // How far away these start, instead of 2.5 from the player. The range of their attacks is set to
  // twice that, so 9126 starts at 22 with a range of 44.
  const std::map<uint32_t, float> fromAfar{{106, 10}, {1107, 5}, {1514, 6.5f}, {9126, 22}};
  const auto fight = [&](uint32_t number, int form, float degrees) {
    SCOPED_TRACE(testing::Message() << number << " form " << form << ", turned by " << degrees);
    Battlefield battle;
    battle.Arm();
    const auto far = fromAfar.find(number);
    EnemyAct& enemy = battle.Add(number, {0, 0, far == fromAfar.end() ? 2.5f : far->second}, form);
    if (far != fromAfar.end())
      for (auto& attack : enemy.m_AIBase.attackParameter) attack.Range = 2 * far->second;
    // At 180 the enemy faces the player at the origin; 90 more puts him beside it and 180 more
    // behind it.
    enemy.object->Rotation(Quat::Euler({0, 180 + degrees, 0}));
    for (int i = 0; i < 200 && !enemy.IsAttack; ++i) battle.Wait(0.1f);
    EXPECT_TRUE(enemy.IsAttack || singers.contains(number)) << "it hurts nobody";
    battle.Wait(0.2f);
    EXPECT_TRUE(enemy.m_SEBase.Count() > 0 || enemy.m_SEBase.Name(0).empty()) << "nobody hears it";
    // Cuts off the act in progress, which must also take back any immunity that the act gave.
    enemy.SetForceIdleAction();
    EXPECT_FALSE(enemy.m_bDisableDamage) << "nothing hurts it any more";
    if (degrees > 0) return;
    enemy.DisableRespawn();
    enemy.Kill();
    for (int i = 0; i < 200 && enemy.IsNotDead(); ++i) battle.Wait(0.1f);
    EXPECT_FALSE(enemy.IsNotDead()) << "it doesn't fall";
  };
  int count = 0;
  for (auto& row : EnemyMaker::Rows)
    for (auto& script : row.scripts) {
      // count runs over the scripts of all rows and goes up even for those that are skipped, so
      // each script belongs to one part: the sixth has count 5 and runs in part 1.
      if (count++ % BlowParts != GetParam() || script.form == EnemyMaker::InTutorial) continue;
      const int form = std::max(script.form, 0);
      // Form 0 is tried from three sides, a later one from the side that the raised count picks:
      // at the sixth script count is 6 by now, which gives side 0.
      for (int side = 0; side < 3; ++side)
        if (form == 0 || side == count % 3) fight(row.enemyID, form, 90 * static_cast<float>(side));
    }
}

// Leaps, charges and lunges take an enemy to a player whom it couldn't reach from where it stands.
TEST(EnemyChargeTest, ReachesWhoStandsFarther) {
  struct {
    uint32_t number;
    int row;
  } cases[]{{1103, 1}, {1109, 0}, {1110, 1}, {1113, 5}, {1116, 6},
            {1117, 0}, {1124, 0}, {1303, 0}, {1306, 0}, {1311, 5}};
  for (auto& [number, row] : cases) {
    Battlefield battle;
    battle.Arm();
    EnemyAct& enemy = battle.Add(number, {0, 0, 5});
    auto attacks = enemy.m_AIBase.attackParameter;
    // Repeats the last attack up to 16 entries, so that an attack with a high index finds one.
    attacks.resize(16, attacks.back());
    enemy.m_AIBase.InitAttackParameter(attacks);
    // Holds the AI, so that it doesn't pick an attack of its own over the one started below.
    enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
    battle.Wait(1);
    enemy.SetForceIdleAction();
    dynamic_cast<EnemyScript&>(enemy).StartAttack(row);
    for (int i = 0; i < 40 && !enemy.IsAttack; ++i) battle.Wait(0.1f);
    EXPECT_TRUE(enemy.IsAttack) << number;
  }
}

TEST(EnemyChargeTest, ALargerOneScratchesFromFartherAway) {
  Battlefield battle;
  battle.Arm();
  auto& enemy = dynamic_cast<EnemyScript&>(battle.Add(105, {0, 0, 5}));
  battle.Wait(1);
  enemy.SetForceIdleAction();
  enemy.m_fBaseScale = 2;
  enemy.StartAttack(0);
  // Looked at without a wait, so StartAttack itself has to find the player within reach at the
  // doubled scale.
  EXPECT_TRUE(enemy.m_AnimBase.GetClip().starts_with("atk_")) << enemy.m_AnimBase.GetClip();
}

TEST(EnemyChargeTest, TwoThatComeToThePlayerAtOnceBothFight) {
  Battlefield battle;
  battle.Arm();
  EnemyAct* pair[]{&battle.Add(506, {-3, 0, 15}), &battle.Add(506, {3, 0, 15})};
  for (int i = 0; i < 60; ++i) battle.Wait(0.1f);
  // Attacks made on the way don't count. From here both flags have to be set together within 300
  // steps of 0.1.
  for (EnemyAct* enemy : pair) enemy->IsAttack = false;
  for (int i = 0; i < 300 && !(pair[0]->IsAttack && pair[1]->IsAttack); ++i) battle.Wait(0.1f);
  EXPECT_TRUE(pair[0]->IsAttack && pair[1]->IsAttack);
}

TEST(EnemyPostureTest, OneSeesABlowComingAndWhoIsDead) {
  for (uint32_t number : {102, 1101, 1318, 1923}) {
    Battlefield battle;
    battle.Arm();
    EnemyAct& enemy = battle.Add(number, {0, 0, 2});
    // The model's up direction as seen from the enemy: z below 0 means that it leans back, and y
    // near 1 that it stands upright.
    const auto up = [&] { return enemy.object->Rotation().Inverse() * (enemy.GetMeshRoot()->Rotation() * Up); };
    float leant = 0;
    for (int i = 0; i < 1000 && !enemy.IsAttack; ++i) {
      battle.Wait(0.02f);
      // Adds up the time spent leaning back, so about ten steps of 0.02 are needed for the 0.2
      // below.
      if (up().z < -0.1f) leant += 0.02f;
    }
    EXPECT_GE(leant, 0.2f) << number;
    enemy.Kill();
    battle.Wait(1);
    EXPECT_LT(up().y, 0.3f) << number;
  }
}

TEST(EnemyPostureTest, WhoLeansIntoABlowStaysOnTheGround) {
  Battlefield battle;
  battle.Arm();
  auto& bird = dynamic_cast<EnemyScript&>(battle.Add(1107, {0, 0, 10}));
  battle.Wait(1);
  bird.StartAttack(0);
  battle.Wait(2.5f);
  EXPECT_LT(bird.object->Position().z, 8);
  EXPECT_EQ(bird.object->Position().y, 0);
}

namespace {
using Answer = BattleManager::QTEParameter::QTEResult;
struct KeysTest : FighterTest {
  KeysTest() { manager->Run(BattleManager::Mode::Battle); }
  // Before the player, with that clip of the row's attacks.
  EnemyScript& Face(uint32_t number, int row, std::string_view clip, float distance = 2.5f) {
    auto& enemy = dynamic_cast<EnemyScript&>(*Create(number));
    auto attacks = enemy.m_AIBase.attackParameter;
    attacks.resize(13, attacks.back());
    enemy.m_AIBase.InitAttackParameter(attacks);
    enemy.Prepare();
    enemy.SetStop(false);
    enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
    enemy.InitializePosition({0, 0, distance}, {0, 180, 0});
    Frames(120);
    // A row can hold several attacks, so it is started over until the wanted clip plays. No frame
    // passes in between. After 2000 tries the enemy is returned anyway, and the caller's own
    // checks have to notice.
    for (int i = 0; i < 2000 && enemy.m_AnimBase.GetClip() != clip; ++i) {
      enemy.SetForceIdleAction();
      enemy.StartAttack(row);
    }
    // Undoes whatever the enemy did during the 120 frames, so callers can compare with 1000.
    Global::questPlayer->PointCurrent.HP = 1000;
    return enemy;
  }
};
}  // namespace

// What a timely answer has won stays won.
TEST_F(KeysTest, WhoAnswersAnEnemyInTimeIsUnhurtAndMayStrikeBack) {
  struct {
    uint32_t number;
    int row;
    std::string_view clip;
  } cases[]{{1111, 1, "atk_hold"},  {309, 4, "atk_hold"},   {210, 4, "atk_hold"},
            {1114, 0, "atk_press"}, {1115, 0, "atk_press"}, {110, 4, "atk_lightning_chute"}};
  for (auto& [number, row, clip] : cases) {
    EnemyScript& enemy = Face(number, row, clip);
    ASSERT_GE(Until([&] { return manager->GetQTEInput(); }), 0) << number;
    const Vec3 way = Ground::Way(player->Position(), enemy.object->Position());
    EXPECT_GT(Dot(player->Rotation() * Forward, way), 0.5f) << number << ": he doesn't see who holds him";
    manager->SetQTEResult(Answer::Success);
    Frames(2);
    EXPECT_GE(Until([&] { return enemy.m_AnimBase.IsLooping(); }), 0) << number;
    EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 1000) << number;
    EXPECT_NE(fighter.GetActID(), ActID::Hold) << number;
    EXPECT_FALSE(enemy.m_bDisableDamage) << number;
    // Clears the field for the next case, as the battle goes on through all of them.
    enemy.Kill();
    ASSERT_GE(Until([&] { return !enemy.IsNotDead(); }), 0);
  }
}

TEST_F(KeysTest, WhoIsPinnedDownIsChewedToTheEnd) {
  EnemyScript& cat = Face(1116, 5, "atk_nyangoro_st");
  for (auto& attack : cat.m_AIBase.attackParameter) attack.CollisionRange = 6;
  fighter.battleParameter.superArmor = {};  // or he would stand most blows
  ASSERT_GE(Until([&] { return manager->GetQTEInput(); }), 0);
  manager->SetQTEResult(Answer::Failure);
  ASSERT_GE(Until([&] { return cat.m_AnimBase.GetClip() == "atk_nyangoro_ed"; }), 0);
  EXPECT_EQ(fighter.GetActID(), ActID::Hold);
}

TEST_F(KeysTest, WhoWasTooLateMayMoveWhenTheEnemyIsCutOff) {
  EnemyScript& enemy = Face(110, 4, "atk_lightning_chute");
  ASSERT_GE(Until([&] { return manager->GetQTEInput(); }), 0);
  manager->SetQTEResult(Answer::Failure);
  Frames(2);
  ASSERT_TRUE(fighter.actionParameter.IsQTEActive()) << "it waits for the blow";
  // The blow won't come any more, so the cut-off itself has to release him; no frame passes before
  // the check.
  enemy.SetForceIdleAction();
  EXPECT_FALSE(fighter.actionParameter.IsQTEActive());
}

TEST_F(KeysTest, WhoFailsBelowASalvoIsHitBySeveralMissiles) {
  EnemyScript& machine = Face(1311, 0, "atk_finish_a", 12);
  machine.Damage_Fixed(800);
  // Each blow gets a new m_AtkID, so that it counts as another attack and not as the same one
  // again.
  for (auto blow = Blow(1, 1); machine.m_AnimBase.GetClip() != "idle_b"; ++blow.m_AtkID, Frames(10))
    machine.Damage(blow, {}, Definition::AttackType::Attack, 0);
  const auto counts = New<DataMeasurement::ActorActionDataMeasurement>();
  PlayerActBattle::Provide_DataMeasurement(counts, nullptr);
  // Success comes first because the counter is not set back: it has to stay at 0, then rise to 12.
  for (auto [answer, hits] : {std::pair{Answer::Success, 0u}, {Answer::Failure, 12u}}) {
    while (machine.m_AnimBase.GetClip() != "atk_missile_b") {
      machine.SetForceIdleAction();
      machine.StartAttack(6);  // now and then with all its missiles
    }
    ASSERT_GE(Until([&] { return manager->GetQTEInput(); }), 0);
    manager->SetQTEResult(answer);
    ASSERT_GE(Until([&] { return machine.m_AnimBase.GetClip() == "idle_b"; }), 0);
    EXPECT_EQ(counts->PlayerActionData.NumOfTimesTakenDamaged, hits);
  }
}

TEST_F(KeysTest, AnAttackFromAfarComesToThePlayer) {
  struct {
    uint32_t number;
    int row;
    std::string_view clip;
    float distance;
  } cases[]{{1328, 0, "atk_twincannon", 8}, {1331, 0, "atk_dash_st", 3}, {1518, 10, "stump_st", 8}};
  for (auto& [number, row, clip, distance] : cases) {
    EnemyScript& enemy = Face(number, row, clip, distance);
    EXPECT_GE(Until([&] { return Global::questPlayer->GetCurrentHP() < 1000; }), 0) << number;
    enemy.Kill();
    ASSERT_GE(Until([&] { return !enemy.IsNotDead(); }), 0);
    // A hit may have moved or turned him, and Face measures its distance from the origin.
    player->Position({});
    player->Rotation({});
  }
}

TEST_F(KeysTest, WhatIsOnItsWayArrivesAlthoughItsSenderWasStruck) {
  const std::tuple<uint32_t, int, std::string_view, float, std::string_view> cases[]{
      {107, 1, "atk_egg_rapid", 0.65f, "dmg_front"}, {306, 2, "atk_right_st", 0.87f, "dmg_knockbak_f"}};
  for (auto& [number, row, clip, moment, flinch] : cases) {
    EnemyScript& enemy = Face(number, row, clip, 6);
    ASSERT_GE(Until([&, sent = moment] { return enemy.m_AnimBase.GetNormalizedTime() > sent; }), 0);
    enemy.superArmor.SetBreak();
    auto blow = Blow(1, 1);
    enemy.Damage(blow, {}, Definition::AttackType::Attack, 0);
    // The flinch proves that the attack was cut off, so a loss of health afterwards comes from
    // what was already under way.
    ASSERT_EQ(enemy.m_AnimBase.GetClip(), flinch);
    EXPECT_GE(Until([&] { return Global::questPlayer->GetCurrentHP() < 1000; }), 0) << number;
    enemy.Kill();
    ASSERT_GE(Until([&] { return !enemy.IsNotDead(); }), 0);
  }
}

TEST_F(KeysTest, ABeastThatIsStruckDropsTheIceThatItHasNotThrownYet) {
  // At 0.2 of the clip the ice is still held and must be lost; at 0.75 it is in flight and must
  // hit.
  for (auto [moment, arrives] : {std::pair{0.2f, false}, {0.75f, true}}) {
    EnemyScript& beast = Face(1113, 6, "atk_throw", 6);
    ASSERT_GE(Until([&, struck = moment] { return beast.m_AnimBase.GetNormalizedTime() > struck; }), 0);
    EXPECT_TRUE(arrives || beast.m_SEBase.IsPlaying("turara_lp"));  // as it begins
    beast.superArmor.SetBreak();
    auto blow = Blow(1, 1);
    beast.Damage(blow, {}, Definition::AttackType::Attack, 0);
    ASSERT_EQ(beast.m_AnimBase.GetClip(), "down_sp1");
    Frames(2);
    EXPECT_FALSE(beast.m_SEBase.IsPlaying("turara_lp"));
    EXPECT_EQ(Until([] { return Global::questPlayer->GetCurrentHP() < 1000; }) >= 0, arrives);
    beast.Kill();
    ASSERT_GE(Until([&] { return !beast.IsNotDead(); }), 0);
  }
}

TEST_F(KeysTest, AChargeHurtsOnce) {
  const auto counts = New<DataMeasurement::ActorActionDataMeasurement>();
  PlayerActBattle::Provide_DataMeasurement(counts, nullptr);
  EnemyScript& rider = Face(507, 5, "atk_dash_st", 3);
  // Counting at the closing clip covers the whole dash, so touching him in several frames must
  // still make one hit.
  ASSERT_GE(Until([&] { return rider.m_AnimBase.GetClip() == "atk_dash_ed"; }), 0);
  EXPECT_EQ(counts->PlayerActionData.NumOfTimesTakenDamaged, 1u);
}

TEST_F(KeysTest, ABeamHitsWhoStandsAside) {
  // Turned by 20 degrees from facing him, its middle line passes 8 * sin 20, about 2.7, beside
  // him.
  Face(1705, 0, "atk_beam", 8).object->Rotation(Quat::Euler({0, 200, 0}));
  EXPECT_GE(Until([&] { return Global::questPlayer->GetCurrentHP() < 1000; }), 0);
}
