/*
 * Puts enemies on a simulated battlefield, lets time run and then reads their clip, health,
 * position and place in the registry. A typical test takes an enemy from Add or Create, acts on it
 * through Damage, Kill, StartAttack or a flow, and calls Wait so that the battle advances before
 * the next check. Checks made right after an action, without a Wait, demand that the effect comes
 * at once. The registry behind Global::enemyManager is shared by the enemies of a test, so the
 * order in which they are added decides their indices. An enemy that comes from Create has to be
 * prepared and released before it moves.
 */
#include <gmock/gmock.h>
#include <map>
#include <set>

#include "base/format.hpp"
#include "battle/ground.hpp"
#include "enemies/enemy_assets.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/event_boss.hpp"
#include "enemies/follower.hpp"
#include "support/allocations.hpp"
#include "support/battlefield.hpp"

namespace {
using testing::ElementsAre;
using testing::IsSubsetOf;

// Battlefield is a base class, so tests can call Add, Create, Wait, manager and player directly.
// googletest builds a new fixture for every test, which is why index 0 below means the first enemy
// of that test.
struct EnemyTest : testing::Test, Battlefield {
  TargetCollection& Registry() { return Global::enemyManager->enemyCollection; }
};
}  // namespace

TEST_F(EnemyTest, IsCountedFromZeroAndHasTheFiguresOfItsRow) {
  EnemyAct& enemy = Add(1534, {0, 0, 10});
  EXPECT_EQ(enemy.ManagedIndex, 0);
  // The shift drops the lower 24 bits, so the check covers the top byte and leaves the rest of the
  // ID open.
  EXPECT_EQ(enemy.GetAtkID() >> 24, 10u);
  EXPECT_EQ(enemy.HP().Current, 1000);
  EXPECT_EQ(enemy.HP().SlipDamageValue, 1000);
  EXPECT_EQ(enemy.superArmor.Current, 100);
  EXPECT_EQ(enemy.RaceName, "Darker");
  EXPECT_EQ(enemy.m_RcvParam.GetBaseResistAttr(Definition::MagicAttribute::Light), 0.01f) << "as it is of the dark";
  // The second enemy gets the next index although it is of another kind. GetLiving has to list
  // both in the order in which they came.
  EXPECT_EQ(Add(101, {}).ManagedIndex, 1);
  EXPECT_THAT(Registry().GetLiving(), ElementsAre(0, 1));
}

TEST_F(EnemyTest, IsAsLargeAndStrongAsTheQuestWantsIt) {
  const Parameter::Enemy::Information info{.EnemyIDOrigin = 1534, .EnemyID = 1534};
  auto setting = EnemyFactory::MakeIndividualSetting({}, 0, Global::resourceDB->Order_Enemy(1534, 0), info);
  const EnemyUtility::CorrectionParameter correction{.HPRatio = 3, .Attack = 4, .Scale = 2};
  EnemyFactory::CommonSetting quest{.IsSurvival = true};
  quest.enemyQuestParameter.EnemyHpCoefficient = 1.5f;
  EnemyAct& enemy = *EnemyFactory::Create(quest, setting, *manager, &correction);
  EXPECT_EQ(enemy.m_fBaseScale, 2);
  EXPECT_EQ(enemy.m_AIBase.GetAttack(0)->CollisionRange, 6);
  EXPECT_EQ(enemy.HP().Current, 4500);
  EXPECT_EQ(enemy.m_AtkParam.m_Base[0], 40);
  // A health set by the quest replaces the calculated one. With the coefficient alone the result
  // would be 1500, so 77 shows that neither the row nor the factor has a say.
  quest.TowerQuestBossBattleHP = 77;
  EXPECT_EQ(EnemyFactory::Create(quest, setting, *manager)->HP().Current, 77);
}

// A creation that fails returns something that tests as false, and it must not leave a body in the
// registry, where it would take part in the counts.
TEST_F(EnemyTest, IsNotMadeWithoutScriptOrFigures) {
  EXPECT_FALSE(Create(4711));
  EXPECT_EQ(Registry().countOfBody(), 0);
}

// Needs no battlefield, since the effect names are worked out from the number and form alone. The
// cases show that the names can come from kin too: 1329 gets the death effects of 1328, and 111
// gets one of 0110.
TEST(EnemyMakerTest, BringsTheEffectsOfItsModelAndItsForm) {
  using testing::AllOf, testing::Contains, testing::IsEmpty, testing::Not;
  EXPECT_THAT(EnemyMaker::GetEffects(101, 0, false, false), IsEmpty());
  EXPECT_THAT(EnemyMaker::GetEffects(1339, 0, true, true), IsEmpty()) << "nobody knows this enemy";
  EXPECT_THAT(EnemyMaker::GetEffects(314, 0, false, false),
              AllOf(Contains("EN0314_Flick"), Contains("EN9125_Hit_Darker")));
  const auto variant = EnemyMaker::GetEffects(111, 2, true, true);
  // Times(1) also fails on duplicates, so a name that more than one source asks for still has to
  // be listed once.
  for (auto name : {"EN0110_Appear_Hit", "EN0111_02_Mist_Leg", "Enemy_Darker_Death_Boss", "Enemy_EWChip_Guard",
                    "Enemy_Generic_Attachment_02"})
    EXPECT_THAT(variant, Contains(name).Times(1));
  EXPECT_THAT(variant, Not(Contains("EN0111_03_Sign_Leg")));
  // Form 4 takes effects of 03 as well as of 04, but not those of 02. The forms therefore can't be
  // told apart by comparing their number with the one in the name.
  EXPECT_THAT(EnemyMaker::GetEffects(1531, 4, false, false),
              AllOf(Contains("EN1531_03_Slash_L"), Contains("EN1531_04_Sign"), Not(Contains("EN1531_02_Mist_Arm"))));
  EXPECT_THAT(EnemyMaker::GetEffects(1329, 2, false, false),
              AllOf(Contains("Enemy_Machine_Death_1328_Death01"), Contains("Enemy_Machine_Death_1328_Death02")));
}

// A number from a clip is looked up in two steps: SoundNumbers turns it into a place, and Sounds
// holds the sound at that place. A place equal to or beyond the size would read past the end of
// the list.
TEST(EnemyAssetsTest, ClipsAskForSoundsByNumbers) {
  for (auto& row : EnemyAssets::SoundNumberRows) {
    const auto sounds = EnemyAssets::Sounds(row.enemy);
    for (auto [number, place] : EnemyAssets::SoundNumbers(row.enemy))
      EXPECT_LT(place, static_cast<int>(sounds.size())) << row.enemy << " " << number;
  }
  EXPECT_EQ(EnemyAssets::Sounds("1931")[EnemyAssets::SoundNumbers("1931")[17]].object, "en_1931_se_shot_02");
}

// Spells out the steps from creation to release. Until SetStop(false) the enemy may not drift at
// all, hence the exact comparison after five seconds; after it, the same time has to be enough for
// it to leave its place.
TEST_F(EnemyTest, StandsStillUntilItIsReleased) {
  EnemyAct& enemy = *Create(101);
  enemy.Prepare();
  enemy.InitializePosition({0, 0, 10}, {0, 180, 0});
  Wait(5);
  EXPECT_EQ(enemy.object->Position(), (Vec3{0, 0, 10}));
  enemy.SetStop(false);
  Wait(5);
  EXPECT_NE(enemy.object->Position(), (Vec3{0, 0, 10}));
}

TEST_F(EnemyTest, TurnsToThePlayerAndComesNear) {
  EnemyAct& enemy = Add(1318, {10, 0, 10});
  // It looks along the x axis while the origin lies behind it, about 135 degrees to the side and
  // 14.1 away. It has to turn round first, so merely walking forwards can't pass the test.
  enemy.object->Rotation(Quat::Euler({0, 90, 0}));
  Wait(8);
  EXPECT_LT(Magnitude(enemy.object->Position()), 5);
  EXPECT_LT(std::abs(Ground::Turn(enemy.object->Rotation() * Forward, -enemy.object->Position())), 60);
}

TEST_F(EnemyTest, GoesWhereItsClipSays) {
  const std::tuple<uint32_t, std::string_view, Vec3> cases[]{
      {311, "mov_l", {-1, 0, 0}}, {510, "step_r_a_veltrane", {1, 0, 0}}, {1309, "mov_b", {0, 0, -1}}};
  for (auto& [number, clip, way] : cases) {
    EnemyAct& enemy = Add(number, {0, 0, 8});
    // Holds the AI in this condition, so that the clip played by hand below decides where the
    // enemy goes.
    enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
    Wait(4);
    const Vec3 before = enemy.object->Position();
    enemy.m_AnimBase.Play(clip, true);
    Wait(0.5f);
    // Turns the distance covered from world axes into the enemy's own, so that "left" stays {-1,
    // 0, 0} whichever way it happens to face. A dot product above 0.9 allows about 25 degrees of
    // deviation.
    const Vec3 gone = enemy.object->Rotation().Inverse() * (enemy.object->Position() - before);
    EXPECT_GT(Dot(Normalize(gone), way), 0.9f) << number;
    // The next enemy is put on the same spot, so this one has to be out of the way first.
    enemy.Kill();
    Wait(3);
  }
}

TEST_F(EnemyTest, GivesWayToThePlayer) {
  EnemyAct& enemy = Add(1318, {0, 0, 0.5f});
  Wait(0.5f);
  // The tolerance works both ways: the enemy may neither stay inside the player nor be pushed far
  // off.
  EXPECT_NEAR(enemy.GetPlayerDistance(0.3f), 0, 0.05f);
}

// Death has two stages. Kill changes the registry at once, while the body stays until its clip and
// the time after it are over; during that time IsNotDead still answers true.
TEST_F(EnemyTest, DiesOnceAndIsGoneAfterItsClipAndThirtyFrames) {
  EnemyAct& enemy = Add(1534, {0, 0, 10});
  Wait(2);
  enemy.Kill();
  EXPECT_EQ(Registry().countOfDeath(), 1);
  EXPECT_TRUE(Registry().GetLiving().empty());
  // Taking the enemy off the living leaves its index valid, so a lookup by index still finds the
  // fallen one.
  EXPECT_EQ(Registry().GetEnemy(0), &enemy);
  Wait(0.04f);
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "dead_air_ed");
  // The checks enclose the moment of disappearance: 0.04 + 1.5 = 1.54 seconds after the kill the
  // body is still there, and 0.7 seconds later, at 2.24, it has gone.
  Wait(1.5f);
  EXPECT_TRUE(enemy.object->IsActive());
  EXPECT_TRUE(enemy.IsNotDead());
  Wait(0.7f);
  EXPECT_FALSE(enemy.object->IsActive());
  EXPECT_FALSE(enemy.IsNotDead());
  // The disappearance must not count as another death.
  EXPECT_EQ(Registry().countOfDeath(), 1);

  // The same object is used again. Health, scale and its place among the living have to be
  // restored, and the second death has to count anew.
  enemy.Respawn({5, 0, 5}, {});
  Wait(0.1f);
  EXPECT_EQ(enemy.HP().Current, 1000);
  EXPECT_THAT(Registry().GetLiving(), ElementsAre(0));
  EXPECT_EQ(enemy.object->localScale.y, 1);
  enemy.Kill();
  Wait(3);
  EXPECT_EQ(Registry().countOfDeath(), 2) << "it can die again";
  EXPECT_FALSE(enemy.object->IsActive());
}

TEST_F(EnemyTest, ABeastThatIsKilledAsItLeapsLandsBeforeItDies) {
  Arm();
  auto& beast = dynamic_cast<EnemyScript&>(Add(1103, {0, 0, 5}));
  Wait(2);
  // Ends whatever the beast was doing, so that the leap starts from a known state.
  beast.SetForceIdleAction();
  beast.StartAttack(1);
  Wait(0.1f);
  beast.Kill();
  std::vector<std::string> clips;
  // Notes a clip when it differs from the last one noted, so the list shows the order of clips and
  // not their length. The limit of 500 steps of 0.02 seconds stops the loop after ten seconds if
  // the beast doesn't die.
  for (int i = 0; i < 500 && beast.IsNotDead(); ++i, Wait(0.02f))
    if (clips.empty() || clips.back() != beast.m_AnimBase.GetClip()) clips.emplace_back(beast.m_AnimBase.GetClip());
  EXPECT_THAT(clips, ElementsAre("atk_jump_st", "atk_jump_top", "atk_jump_ed", "death"));
  // Tells a real death from a loop that merely reached its limit.
  EXPECT_FALSE(beast.IsNotDead());
  EXPECT_FALSE(beast.IsAttack) << "the dead hurt nobody";
}

TEST_F(EnemyTest, DissolvesIntoOneSplash) {
  for (uint32_t number : {1701, 1705, 1713}) {
    EnemyAct& enemy = Add(number, {0, 0, 10});
    Wait(2);
    enemy.Kill();
    std::size_t splashes = 0;
    for (int i = 0; i < 100; ++i) {
      Wait(0.02f);
      // Keeps the highest count of the two seconds, because the splash may be over when they end.
      // A value of 0 would mean that none came, and 2 that it was shown twice.
      splashes = std::max(splashes, CountEffects());
    }
    EXPECT_EQ(splashes, 1u) << number;
  }
}

TEST_F(EnemyTest, AHitInterruptsItWhenItsArmourBreaks) {
  EnemyAct& enemy = Add(1701, {0, 0, 10});
  Wait(2);
  BattleUtility::AttackerParam attacker;
  attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {60, 60, 60};
  auto strike = [&](BattleUtility::eDamageType type = BattleUtility::eDamageType::eNormal) {
    // Gives the strike a different ID from the one before, so the two can be told apart as
    // separate blows.
    ++attacker.m_AtkID;
    attacker.m_Type = type;
    enemy.Damage(attacker, {}, Definition::AttackType::Attack, 1);
  };
  const int64_t before = enemy.HP().Current;
  // The first blow costs health but is still absorbed by the armour, so no reaction clip may
  // start.
  strike();
  EXPECT_LT(enemy.HP().Current, before);
  EXPECT_NE(enemy.m_AnimBase.GetClip(), "dmg_front");
  // Strikes until the reaction shows, at most 20 times, without waiting in between. The clip
  // therefore has to change inside the call to Damage.
  for (int i = 0; i < 20 && enemy.m_AnimBase.GetClip() != "dmg_front"; ++i) strike();
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "dmg_front");
  Wait(1);
  EXPECT_NE(enemy.m_AnimBase.GetClip(), "dmg_front");

  // The hold is set within the call, whereas its looping clip is checked a second later.
  // Cancelling has no such delay: the flag and the clip are back at once.
  strike(BattleUtility::eDamageType::eHold);
  EXPECT_TRUE(enemy.m_bHold);
  Wait(1);
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "dmg_hold_lp");
  strike(BattleUtility::eDamageType::eHoldCancel);
  EXPECT_FALSE(enemy.m_bHold);
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "idle");

  // Breaks the armour by hand so that it can't absorb the blow. The impulse points straight up,
  // and after the fall the height has to be exactly 0, not just close to it.
  enemy.superArmor.SetBreak();
  attacker.m_vImpulse = {0, 0.2f, 0};
  strike(BattleUtility::eDamageType::eBlowUp);
  Wait(0.2f);
  EXPECT_GT(enemy.object->Position().y, 0);
  Wait(3);
  EXPECT_EQ(enemy.object->Position().y, 0);
}

// Whether an attack can be interrupted isn't decided by the name of its clip: 102 and 311 both
// play "atk_near", but only the latter goes on.
TEST_F(EnemyTest, NothingInterruptsSomeAttacks) {
  struct {
    uint32_t number;
    int row;
    std::string_view clip;
    bool isFirm;
  } cases[]{{102, 0, "atk_near", false}, {311, 1, "atk_near", true}, {1306, 0, "atk_slash1", true}};
  for (auto& [number, row, clip, isFirm] : cases) {
    EnemyAct& enemy = Add(number, {0, 0, 2});
    Wait(3);
    dynamic_cast<EnemyScript&>(enemy).StartAttack(row);
    Wait(0.1f);
    // If the attack hadn't begun, the comparison below would prove nothing, so the test stops
    // here.
    ASSERT_EQ(enemy.m_AnimBase.GetClip(), clip);
    // Without this the armour could absorb the blow, and the attack of 102 would look firm too.
    enemy.superArmor.SetBreak();
    BattleUtility::AttackerParam blow;
    blow.m_AtkID = 77;
    blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
    enemy.Damage(blow, {}, Definition::AttackType::Attack, 1);
    // Both outcomes are demanded: a firm attack keeps its clip, while the other has to have lost
    // it.
    EXPECT_EQ(enemy.m_AnimBase.GetClip() == clip, isFirm) << number;
    enemy.Kill();
  }
}

TEST_F(EnemyTest, AngerLastsHalfAMinuteAtLeast) {
  float seconds = 0;
  // Not every enemy need get angry, so up to 30 are tried until one is still angry after ten
  // seconds. If none is, seconds stays 0 and the first check below fails.
  for (int i = 0; i < 30 && seconds == 0; ++i) {
    EnemyAct& enemy = Add(110, {0, 0, 10});
    Wait(1);
    enemy.Damage_Fixed(900);
    BattleUtility::AttackerParam blow;
    blow.m_AtkID = 77;
    blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
    for (int hit = 0; hit < 3; ++hit, ++blow.m_AtkID) enemy.Damage(blow, {}, Definition::AttackType::Attack, 1);
    Wait(10);
    // Ten seconds have passed before counting starts. A count above 20 therefore means more than
    // 30 seconds of anger, and the upper limit of 61 means about 71 in all.
    for (; enemy.tint.isAngry; seconds += 0.1f) Wait(0.1f);
    enemy.Kill();
    Wait(5);
  }
  EXPECT_GT(seconds, 20);
  EXPECT_LT(seconds, 61);
}

namespace {
// Every enemy with the clips that it has to show in its attacks; a form stands before the number. What only follows a
// hit needn't come.
using Fight = std::pair<uint32_t, std::vector<std::string>>;
// The number is form x 10000 + enemy: 21720 is enemy 1720 in form 2, and 9101 is enemy 9101 in
// form 0. An empty list asks for no clips, but the enemy still goes through the tests below.
const std::vector<Fight> Fights{
    {101, {"atk_near_st", "atk_near"}},
    {102, {"atk_near"}},
    {103, {"atk_blast", "atk_smash", "atk_jump_ed"}},
    {105, {"atk_needle", "atk_hikkaki_r", "atk_dash_miss_ed"}},
    {106, {"atk_beam_ed"}},
    {107, {"atk_command", "atk_egg_rapid"}},
    {108, {"atk_direct"}},
    {110, {"atk_near", "atk_sonic", "atk_eleki"}},
    {112, {"atk_horizon", "atk_warp_st"}},
    {113, {"idle"}},
    {301, {"atk_koma_ed"}},
    {304, {"atk_rush1_turn", "atk_rush1_ed"}},
    {305, {"atk_rush1_turn", "atk_rush1_ed"}},
    {306, {"atk_push", "atk_right_ed", "atk_dash_ed"}},
    {307, {"atk_push", "atk_left_ed", "atk_dash_ed"}},
    {309, {"atk_punch", "atk_tuppari_ed", "atk_zutuki_ed"}},
    {311, {"atk_near", "atk_slash_act", "atk_slash_rush"}},
    {314, {"atk_dekopin", "atk_kawarawari_atk", "atk_stump"}},
    {316, {"atk_slash", "atk_roket", "atk_spin_line", "shell_peep_ed"}},
    {501, {"atk_beak"}},
    {506, {"atk_f_scythe1", "atk_f_shot_ed", "atk_r_tec_ed"}},
    {507, {"atk_dash_ed", "atk_beam_double"}},
    {508, {}},
    {509, {"atk_collar_ed"}},
    {510, {"atk_a___assault_atk", "atk_a_headcrash"}},
    {513, {"atk_cut_stai3", "atk_ball_ed"}},
    {520, {"atk_sabata_ed", "atk_thalys", "atk_nazan_ed"}},
    {1101, {"atk_claw", "atk_kick"}},
    {1102, {"atk_bop", "atk_throw_stone"}},
    {1103, {"atk_bite", "atk_jump_ed"}},
    {1104, {"atk_bite", "atk_jump_ed"}},
    {1107, {"atk_swoop_ed", "atk_spit"}},
    {1109, {"atk_near", "atk_throw_f"}},
    {1110, {"atk_punch_hit", "atk_near_ed", "atk_throw_f"}},
    {1111, {"atk_punch", "bodypress_atk"}},
    {1113, {"atk_press", "atk_throw", "atk_tossin_ed"}},
    {1114, {"atk_slash_l", "atk_throw", "atk_tossin_ed"}},
    {1116, {"atk_hikkaki_l_fst", "atk_tossin_atk"}},
    {1117, {"atk_hikkaki_l_fst", "atk_tossin_atk"}},
    {1120, {"atk_hikkaki_l_fst", "atk_tossin_atk"}},
    {1124, {"atk_kuti_ed", "step_b"}},
    {1303, {"atk_near"}},
    {1304, {"atk_bomb", "atk_shot"}},
    {1306, {"atk_slash1", "throw_bomb", "atk_dash_ed"}},
    {1309, {"jump_ed", "atk_beam_large_ed"}},
    {1311, {"atk_finish_a", "atk_rush_a"}},
    {1318, {"atk_abise", "atk_jetkick_kick"}},
    {1321, {"atk_gun_ed"}},
    {1328, {"atk_bomb", "atk_twincannon", "atk_jet_up"}},
    {1329, {}},
    {1331, {"atk_slash1", "throw_bomb", "atk_dash_ed"}},
    {1334, {"atk_bite", "atk_gun_ed", "atk_jet_miss"}},
    {1336, {"tripleslash", "twinbuster", "std_wlk_kme_f_lp"}},
    {1338, {"atk_stamp_ed", "atk_spin"}},
    {1340, {"atk_slides_ed", "atk_tobikakari_ed", "atk_screw_ed"}},
    {1341, {"atk_cannon_ed", "atk_missile_ed"}},
    {1343, {}},
    {1503, {"atk_right_A", "atk_shield_ed", "atk_sword_ed"}},
    {1504, {"atk_right_BC", "atk_gun_ed"}},
    {1505, {"atk_right_BC"}},
    {1510, {"atk_zigu_ed", "atk_tobi_top"}},
    {1511, {"atk_zigu_ed", "atk_tobi_top"}},
    {1514, {"atk_swoop_ed", "atk_s_breath_ed"}},
    {1515, {"atk_dive_out"}},
    {1518, {"atk_head_l", "atk_aim_breath_ed"}},
    {1520, {"atk_punch_combo_l", "atk_darts_ed"}},
    {1530, {"atk_hand_r", "atk_roar", "romp_arm"}},
    {1534, {"atk_shell"}},
    {1536, {"atk_dash_ed", "atk_upper"}},
    {1537, {"atk_shot_h", "atk_shot_all_ed"}},
    {1540, {"atk_swd_horizon", "atk_swd_round"}},
    {1541, {}},
    {1701, {"atk_spin", "atk_water_ed"}},
    {1705, {"atk_swing", "atk_beam"}},
    {1707, {"atk_hand_l", "sledgehammmer_ed", "dive_ed"}},
    {1713, {"atk_jump_miss_st", "atk_water_ed"}},
    {1719, {"atk_sweep_l", "atk_shock_cutter_st", "atk_drill_crash_ed"}},
    {1923, {"atk_head_arm", "atk_wlariat"}},
    {1924, {"atk_fire", "atk_fire_splash_s"}},
    {1925, {"atk_punch", "atk_killer_ed", "atk_shadow"}},
    {1927, {"atk_slash", "atk_stamp", "atk_charge_ed"}},
    {1928, {"atk_slash", "atk_eruption"}},
    {1929, {"atk_stamp", "atk_shoot_ed"}},
    {1931, {"atk_slash_l", "atk_shot_l", "atk_stick", "atk_cross_ed", "atk_death_ed"}},
    {1932, {}},
    {2101, {"idle_sing"}},
    {2302, {"atk_punch_l", "atk_tuki_r", "atk_beam_ed", "atk_spin", "atk_light_lance", "atk_dark_missil_ed"}},
    {9101, {"idle_sing"}},
    {9121, {"coreopen"}},
    {9122, {"a_swd_atk_n3", "a_swd_atk_dash_ed", "atk_grenade_l", "atk_photon_ed"}},
    {9123, {"atk_spin", "find", "atk_sonic_boom_ed", "atk_spin_2"}},
    {9125, {"tec_shoot_l", "tec_shoot_r", "blow_second", "tec_gifoie", "tec_mix"}},
    {9126, {"atk_shot_l", "atk_judgement_veltrane", "atk_cruel"}},
    {21720, {"atk_sweep_l", "atk_shock_seed"}},
    {31708, {"atk_throw", "atk_thousands_lp", "run_f"}},
    {61720, {"atk_dance1", "atk_shock_seed"}},
    {71720, {"atk_shock_seed"}}};
}  // namespace

// A row counts as an enemy of its own when its first script begins with its number, padded to four
// digits: 101 is compared as "0101". The remainder by 10000 removes the form, so a line for 21720
// also covers 1720.
TEST(EnemyScripts, AllFight) {
  for (auto& row : EnemyMaker::Rows)
    if (row.scripts.front().name.substr(0, 4) ==
        Format("{0:D4}", row.enemyID))  // the others are kin, and fight like them
      EXPECT_TRUE(std::ranges::any_of(Fights, [&](auto& fight) { return fight.first % 10000 == row.enemyID; }))
          << "Enemy " << row.enemyID << " needs a line in Fights.";
}

// Whatever they do, they come back to their decisions, use every attack and stay on the map.
struct EnemyScriptTest : testing::TestWithParam<Fight> {};
// The number becomes the name of the test, so a failure shows which enemy it was. googletest
// requires these names to differ, hence a number may stand in Fights once.
INSTANTIATE_TEST_SUITE_P(Enemies, EnemyScriptTest, testing::ValuesIn(Fights),
                         [](auto& fight) { return std::to_string(fight.param.first); });
TEST_P(EnemyScriptTest, NeverGetsStuck) {
  const auto& [number, clips] = GetParam();
  Battlefield battle;
  EnemyAct& enemy = battle.Add(number % 10000, {5, 0, 5}, static_cast<int>(number / 10000));
  std::set<std::string, std::less<>> played;
  // Advances the battle frame by frame and collects the clips, so that even short ones are
  // noticed. The ASSERT inside leaves just this lambda: the test goes on after a failure, without
  // the remaining frames of that call.
  const auto play = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      battle.Wait(0.02f);
      played.emplace(enemy.m_AnimBase.GetClip());
      if (!enemy.IsApproachMapArea || enemy.m_AnimBase.GetClip().starts_with("atk_charge")) continue;  // it may run out
      ASSERT_LT(Ground::Distance({}, enemy.object->Position()), 22.1f) << enemy.EnemyId;
    }
  };
  using enum BattleUtility::eDamageType;
  const auto strike = [&](BattleUtility::eDamageType type, float power = 1) {
    BattleUtility::AttackerParam attacker;
    attacker.m_Type = type;
    // Type and power both enter the ID, so a normal blow of 1 and one of 60 get different ones.
    attacker.m_AtkID = 77 + static_cast<uint32_t>(type) + static_cast<uint32_t>(power);
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {power, power, power};
    attacker.m_vImpulse = {0, 0.2f, 0};
    enemy.Damage(attacker, {}, Definition::AttackType::Attack, 1);
  };
  // They draw what they do: some take longer until they have shown it all.
  const auto isMissing = [&](auto& clip) { return !played.contains(clip); };
  // Runs twelve rounds in any case and then goes on, up to 200, while a wanted clip is missing.
  // The wounding in round 12 thus happens just to those that haven't shown everything by then.
  for (int attack = 0; attack < 12 || (attack < 200 && std::any_of(clips.begin(), clips.end(), isMissing)); ++attack) {
    if (attack == 12) {  // some fight otherwise when they are wounded
      enemy.Damage_Fixed(700);
      strike(eNormal, 60);
    }
    play(500);
    // The player stands to its left, then to its right. Straight ahead, rounding would decide.
    enemy.object->Rotation(Quat::AngleAxis(attack % 2 == 0 ? 2 : -2, Up) * enemy.object->Rotation());
    // The attack begun here is played in the next round. As 13 is odd and the sides alternate, a
    // row meets both sides in time: row 0 comes in round 0 with 2 degrees and in round 13 with -2.
    dynamic_cast<EnemyScript&>(enemy).StartAttack(attack % 13);
  }
  EXPECT_THAT(clips, IsSubsetOf(played)) << number;

  // Armour is broken anew before each type so that the blow gets through. The hold gets only 20
  // frames, so that the cancelling blow right after it finds the enemy still held.
  for (auto type : {eNormal, eDown, eBlowUp, eBlowBack, eHold, eHoldCancel}) {
    enemy.SetForceIdleAction();
    enemy.superArmor.SetBreak();
    strike(type);
    play(type == eHold ? 20 : 200);
  }
  enemy.Kill();
  play(20);
  EXPECT_THAT(played, testing::Not(testing::Contains(""))) << number << " plays a clip that its model lacks";
  for (auto& effect : Global::particleEffectManager->object->Children())
    EXPECT_NE(effect->name, "") << number << " shows something that has no name";
}

// Each attack of an enemy hurts the player, from close by or from afar. These clips only lead to attacks, call others,
// sing and provoke, or need a battle that allows them to ask for keys.
TEST_P(EnemyScriptTest, ReachesThePlayerWithEveryAttack) {
  const std::set<std::string, std::less<>> harmless{
      "mov_f", "step_f", "step_b",    "atk_dash_st", "atk_command",        "idle_sing",
      "ikaku", "find",   "atk_press", "atk_dive_st", "atk_lightning_chute"};
  const auto& [number, clips] = GetParam();
  Battlefield battle;
  PlayerActBattle& player = battle.Arm();
  auto& enemy = dynamic_cast<EnemyScript&>(*battle.Create(number % 10000, static_cast<int>(number / 10000)));
  // Works on a copy and hands it back through InitAttackParameter. Filling it up to 21 entries
  // with the last one gives the rows 0 to 19, which are asked for below, an entry in any case.
  auto attacks = enemy.m_AIBase.attackParameter;
  attacks.resize(21, attacks.back());
  for (auto& attack : attacks) attack.CollisionRange = 6;
  enemy.m_AIBase.InitAttackParameter(attacks);
  enemy.Prepare();
  enemy.SetStop(false);
  // Holds the AI, so that the attacks measured are those started by hand and not its own choice.
  enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  battle.Wait(2);
  enemy.SetForceIdleAction();
  // The resting clip differs between enemies, so it is read here and later used to recognise an
  // attack that is over or didn't begin.
  const std::string idle(enemy.m_AnimBase.GetClip());

  std::map<std::string, bool, std::less<>> reaches;  // by the clips with which they begin
  // A clip passes if it hits from one of the four distances. The tries are counted anew for each
  // distance, so an attack made for long range isn't used up close by.
  for (const float distance : {2.5f, 5.0f, 9.0f, 14.0f}) {
    std::map<std::string, int, std::less<>> tries;
    // Each of the 20 rows is asked 20 times, because one row may lead to different attacks.
    for (int row = 0; row < 400; ++row) {
      enemy.SetForceIdleAction();
      enemy.InitializePosition({0, 0, distance}, {0, 180, 0});
      battle.player->Position({});
      enemy.StartAttack(row % 20);
      const std::string clip(enemy.m_AnimBase.GetClip());
      // The order matters. Looking up reaches[clip] enters the clip as false, so an attack that
      // never hits is still reported at the end, and a try is counted only when none of the
      // earlier reasons applies. A third try at one distance is skipped.
      if (clip == idle || harmless.contains(clip) || reaches[clip] || ++tries[clip] > 2) continue;
      // Restores the player's health, so that the blows of earlier tries don't add up to a defeat.
      Global::questPlayer->PointCurrent.HP = 1000;
      enemy.IsAttack = false;
      // Waits at most 600 frames, or 12 seconds, for a hit. Once the enemy idles, rest counts down
      // from 150, which leaves a shot about three more seconds. The first six frames don't count
      // as idling.
      for (int i = 0, rest = 150; i < 600 && rest > 0 && !enemy.IsAttack; ++i) {  // what it has fired may need longer
        battle.Wait(0.02f);
        if (i > 5 && enemy.m_AnimBase.GetClip() == idle) --rest;
      }
      reaches[clip] = enemy.IsAttack;
      // Lets the player recover for up to six seconds, so that a reaction to this blow doesn't
      // affect the next try.
      for (int i = 0; i < 300 && player.GetActID() != ActorPartial::ActID::Idle; ++i) battle.Wait(0.02f);
    }
  }
  for (auto& [clip, isHit] : reaches) EXPECT_TRUE(isHit) << number << " hurts nobody with " << clip;
}

namespace {
// Reports what its flow does.
struct Talker : EnemyScript {
  std::string said;
  // Read by the first step through each: while it is false the step goes on, and once it is true
  // the step ends.
  bool isOver = false;
  // Three steps that end in different ways: the first when each returns true, the second is
  // skipped unless a hit came before, and the third ends after four rounds of its clip. The
  // lambdas hold this, so a Talker must stay where it was made; a copy would write into the old
  // one.
  Flow flow{{{.clip = "atk_a",
              .hits = {{0}, {2, DamageReaction::BlowRise, 0.4f}, {1, DamageReaction::Default, 0.45f}},
              .begin = [this] { said += "begin "; },
              .each = [this] { return isOver; },
              .end = [this] { said += "end "; }},
             {.clip = "atk_follow", .isFollowUp = true},
             {.clip = "idle", .speed = 2, .until = 4}}};

  Talker() : EnemyScript(1534) { knockBack = "dmg_f"; }
  // Without a choice and without thoughts, it does nothing but what the tests hand to Go.
  Flow* ChooseAttack(int) override { return nullptr; }
  void Think(Guideline) override {}
  using EnemyScript::Go, EnemyScript::SetForceIdleAction;
};
}  // namespace

TEST_F(EnemyTest, StepsOfAFlowLeadIntoEachOther) {
  Talker& enemy = Bring<Talker>(1534, {}, *manager);
  Wait(2);

  // Go runs none of the callbacks itself; begin is first called in the next frame.
  enemy.Go(enemy.flow);
  EXPECT_EQ(enemy.said, "");
  enemy.isOver = true;
  Wait(0.02f);
  EXPECT_EQ(enemy.said, "begin end ") << "it may begin and end in one frame";
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "idle") << "without a hit there is no follow-up";
  // At double speed 1.9 seconds make 3.8 rounds, just short of the 4 at which the step ends. The
  // tolerance of 0.06 is one and a half frames, as a frame adds 0.02 x 2 = 0.04.
  Wait(1.9f);
  EXPECT_NEAR(enemy.m_AnimBase.GetNormalizedTime(), 3.8f, 0.06f);

  enemy.said = "";
  enemy.isOver = false;
  enemy.Go(enemy.flow);
  Wait(0.02f);
  // The first entry of hits names attack 0, and it is already in force after one frame.
  EXPECT_EQ(enemy.m_AIBase.CurrentAttackIndex, 0);
  // Cutting a flow off still has to call end, so that a step can rely on it to undo what begin has
  // set up.
  enemy.SetForceIdleAction();
  EXPECT_EQ(enemy.said, "begin end ") << "also when it is cut off";
}

TEST_F(EnemyTest, GetsAngryOnceAndTakesNothingIntoItsNextLife) {
  struct Hothead : Talker {
    Hothead() {
      // Anger uses the flow of the Talker, so the words in said reveal whether and how often it
      // ran.
      anger.flow = &flow;
      anger.checker = EnemyUtility::RatioChecker({{0.9f, 1}, {0.8f, 1}, {0.7f, 1}});
    }
  };
  Hothead& enemy = Bring<Hothead>(1534, {}, *manager);
  enemy.isOver = true;
  BattleUtility::AttackerParam attacker;
  // Sets the health to one more than wanted and lets a blow of 1 take the rest: strike(500) goes
  // from 501 to 500, and strike(0) kills.
  const auto strike = [&](int64_t rest) {
    enemy.HP().Current = rest + 1;
    ++attacker.m_AtkID;
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {1, 1, 1};
    enemy.Damage(attacker, {}, Definition::AttackType::Attack, 0);
  };
  // The deadly blow falls below all three ratios at once. The anger it might have caused must not
  // wait for the next life, so nothing is said after the respawn.
  strike(0);
  Wait(3);
  enemy.Respawn({}, {});
  Wait(3);
  EXPECT_EQ(enemy.said, "");
  // Half the health is below 0.9, 0.8 and 0.7, and a second blow follows, yet the flow may run
  // just once.
  strike(500);
  strike(500);
  Wait(3);
  EXPECT_EQ(enemy.said, "begin end ");
}

TEST_F(EnemyTest, FollowersWaitUntilTheirLeaderCalls) {
  EnemyAct& present = Add(9121, {0, 0, 10});
  EnemyAct& coming = *Create(9121);
  // Taking the lead has to work for one that is already on the field as well as for one that isn't
  // prepared yet. Both are hidden, and preparing the latter afterwards must not bring it out.
  auto followers = Follower::Lead(9121, 0);
  ASSERT_EQ(followers.size(), 2u);
  coming.Prepare();
  for (EnemyAct* one : {&present, &coming}) {
    EXPECT_FALSE(one->object->IsActive());
    EXPECT_FALSE(one->IsNotDead()) << "nobody has to beat it";
  }
  EXPECT_TRUE(Registry().GetLiving().empty());

  // The second round shows that a follower can be called again. Between Dismiss and its
  // disappearance it isn't free, so the wait of four seconds has to come before the next call.
  for (int time = 0; time < 2; ++time) {
    EXPECT_TRUE(followers[1]->IsFree());
    followers[1]->Call({5, 0, 5}, {});
    Wait(1);
    EXPECT_TRUE(coming.object->IsActive());
    EXPECT_EQ(coming.object->Position(), (Vec3{5, 0, 5}));
    EXPECT_THAT(Registry().GetLiving(), ElementsAre(1));
    followers[1]->Dismiss();
    Wait(0.1f);
    EXPECT_FALSE(followers[1]->IsFree()) << "it can still be seen";
    Wait(4);
  }
}

TEST_F(EnemyTest, ATowerThatFallsBeforeItHasRisenDisappears) {
  EnemyAct& tower = Add(9121, {0, 0, 10});
  Wait(0.1f);
  // The kill comes 0.1 seconds after its arrival, while it is still rising. The disappearance must
  // nevertheless run to its end and not wait for the rise.
  tower.Kill();
  Wait(15);
  EXPECT_TRUE(tower.disappearState.isCompleted);
}

TEST_F(EnemyTest, ALurkerGoesBackIntoTheGround) {
  EnemyAct& lurker = Add(113, {0, 0, 5});
  auto followers = Follower::Lead(113);
  Wait(2);
  BattleUtility::AttackerParam blow;
  blow.m_AtkID = 77;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
  lurker.Damage(blow, {}, Definition::AttackType::Attack, 1);
  Wait(0.2f);
  EXPECT_EQ(lurker.object->Position(), (Vec3{0, 0, 5})) << "no hit pushes it away";
  followers[0]->Dismiss();
  // Less than a second after the dismissal it has to be more than 3 below the ground. A later call
  // brings it back to exactly the height and place it is given.
  Wait(0.9f);
  EXPECT_LT(lurker.object->Position().y, -3);
  Wait(2);
  followers[0]->Call({0, 0, 5}, {});
  Wait(2);
  EXPECT_EQ(lurker.object->Position(), (Vec3{0, 0, 5}));
}

// Each leader has followers of a kind of its own.
struct EnemyLeaderTest : testing::TestWithParam<std::pair<uint32_t, uint32_t>>, Battlefield {};
// The follower stands first in each pair, its leader second.
INSTANTIATE_TEST_SUITE_P(Enemies, EnemyLeaderTest, testing::Values(std::pair{113, 108}, std::pair{114, 109}));
TEST_P(EnemyLeaderTest, IsDazedWhenItsFollowersAreBeaten) {
  EnemyAct &follower = Add(GetParam().first, {}), &leader = Add(GetParam().second, {0, 0, 12});
  // Returns the number of frames until the condition holds, or -1 after 2000 frames, which are 40
  // seconds. It tests before it waits, so 0 is a valid result and the checks ask for at least 0.
  const auto until = [&](auto test) {
    for (int i = 0; i < 2000; ++i, Wait(0.02f))
      if (test()) return i;
    return -1;
  };
  // The follower may fall only once the leader has gone into hiding; otherwise the test wouldn't
  // show that its death brings the leader back.
  ASSERT_GE(until([&] { return leader.IsStealth() && !follower.IsDeadHP(); }), 0);
  Wait(2);
  follower.Kill();
  ASSERT_GE(until([&] { return !leader.IsStealth() && !leader.m_bDisableDamage; }), 0);
  EXPECT_EQ(leader.object->Position().y, 0);
  const auto isDazed = [&] { return leader.m_AnimBase.GetClip() == "dmg_critical_lp"; };
  ASSERT_GE(until(isDazed), 0);
  // Here the frames are counted until the daze ends: 200 frames of 0.02 seconds are four seconds,
  // give or take three frames.
  EXPECT_NEAR(until([&] { return !isDazed(); }), 200, 3);
}

// Also when another hit makes it change again while it is still changing.
TEST_F(EnemyTest, AMachineChangesToAndFro) {
  struct Machine {
    EnemyAct& enemy;
    std::string changes = {};  // the letters of its forms
  };
  std::vector<Machine> machines;
  // Six machines run side by side, because a single one might not go through both changes in the
  // time given.
  for (float x : {-15, -9, -3, 3, 9, 15}) machines.push_back({Add(1311, {x, 0, 10})});
  BattleUtility::AttackerParam blow;
  blow.m_AtkID = 77;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
  for (auto& machine : machines) machine.enemy.Damage_Fixed(800);
  for (int i = 0; i < 200; ++i, Wait(0.1f), ++blow.m_AtkID)
    for (auto& [enemy, changes] : machines) {
      const std::string_view clip = enemy.m_AnimBase.GetClip();
      // The last letter of the clip names the form it leads to. Taking it just in the first tenth
      // of the clip keeps a change from being noted again with every later look.
      if (clip.starts_with("chenge") && enemy.m_AnimBase.GetNormalizedTime() < 0.1f) changes += clip.back();
      // Blows fall only in these two clips, so a machine in its other form is left to change back
      // by itself.
      if (clip == "idle_a" || clip == "cooling_lp_a") enemy.Damage(blow, {}, Definition::AttackType::Attack, 1);
    }
  std::set<std::string> courses;
  for (auto& machine : machines) courses.insert(machine.changes);
  EXPECT_THAT(courses, testing::Contains("ba"));
  // The letters have to alternate from b onwards. A course such as "bb" would mean that a change
  // began twice without a return between.
  EXPECT_THAT(courses, IsSubsetOf({"", "b", "ba", "bab"}));
}

TEST_F(EnemyTest, ABeastCallsTowersToItsSideWhenItIsHalfBeaten) {
  for (int i = 0; i < 2; ++i) Add(9121, {0, 0, 10});
  auto& beast = dynamic_cast<EnemyScript&>(Add(1708, {}, 3));
  // Repeats the attack until enough are alive, at most 40 times. It returns the actual number, so
  // the call before the wound can show that the towers stay away through all the tries.
  const auto fight = [&](std::size_t wanted) {
    for (int attack = 0; attack < 40 && Registry().GetLiving().size() < wanted; ++attack) {
      beast.StartAttack(0);
      Wait(3);
    }
    return Registry().GetLiving().size();
  };
  EXPECT_EQ(fight(2), 1u);
  beast.Damage_Fixed(500);
  BattleUtility::AttackerParam blow;
  blow.m_AtkID = 77;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
  beast.Damage(blow, {}, Definition::AttackType::Attack, 1);
  EXPECT_EQ(fight(2), 2u);
  // The towers were added elsewhere, so a distance of 6 to 14 shows that they come to the beast.
  EXPECT_NEAR(Ground::Distance(Registry().GetEnemy(0)->object->Position(), beast.object->Position()), 10, 4);
  beast.Kill();
  Wait(0.1f);
  EXPECT_TRUE(Registry().GetLiving().empty()) << "they fall with it";
}

TEST_F(EnemyTest, AWoundedBeastTurnsToSteelAsSoonAsItIsBack) {
  EnemyAct& beast = *Create(1708, 2);
  // The wound comes before Prepare, so the beast enters already weakened and has to act on that
  // without having been hit.
  beast.Damage_Fixed(750);
  beast.Prepare();
  beast.SetStop(false);
  beast.InitializePosition({0, 0, 10}, {0, 180, 0});
  for (int i = 0; i < 300 && beast.m_AnimBase.GetClip() == "encounter2"; ++i) Wait(0.02f);
  ASSERT_EQ(beast.m_AnimBase.GetClip(), "atk_throw");
  BattleUtility::AttackerParam blow;  // just as it begins
  blow.m_AtkID = 77;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
  beast.Damage(blow, {}, Definition::AttackType::Attack, 1);
  // Waits for the end of the clip and a little longer. The blow at its beginning must not have
  // ordered the same attack a second time.
  for (int i = 0; i < 500 && beast.m_AnimBase.GetNormalizedTime() < 1; ++i) Wait(0.02f);
  Wait(0.1f);
  EXPECT_NE(beast.m_AnimBase.GetClip(), "atk_throw") << "once is enough";
}

TEST_F(EnemyTest, AColossusWithdrawsWhileItsArmsFight) {
  // The arms are added first and get the indices 0 to 3, which the loop further down relies on to
  // strike them and not the boss.
  for (int i = 0; i < 4; ++i) Add(314, {}, 1);
  EnemyAct& boss = Add(9126, {}, 2);
  // Takes away the boss, which is counted among the living bodies even while it is hidden.
  const auto arms = [&] { return Registry().countOfLivingBody() - 1; };
  Wait(1);
  EXPECT_EQ(arms(), 2);
  EXPECT_EQ(boss.object->Position(), (Vec3{0, 0, 40}));

  auto& phases = dynamic_cast<EventBoss&>(boss);
  phases.ChangePhase(2);
  Wait(3);
  EXPECT_TRUE(boss.IsStealth());
  EXPECT_EQ(boss.object->Position(), (Vec3{0, 0, 60}));
  EXPECT_EQ(arms(), 4);

  for (int i = 0; i < 4; ++i) Registry().GetEnemy(i)->Kill();
  EXPECT_EQ(phases.GetArmCount(), 0);
  // The new arms can't come until the fallen bodies have gone. That is why they are counted seven
  // seconds after the change, while the boss is back after three.
  phases.ChangePhase(3);
  Wait(3);
  EXPECT_FALSE(boss.IsStealth());
  EXPECT_EQ(boss.object->Position(), (Vec3{0, 0, 40}));
  Wait(4);
  EXPECT_EQ(arms(), 2) << "they come as soon as the fallen ones are gone";

  phases.ChangePhase(4);
  Wait(5);
  EXPECT_EQ(arms(), 0) << "it is alone at the end";
}

TEST_F(EnemyTest, AColossusShootsInAnyDirection) {
  auto& boss = dynamic_cast<EnemyScript&>(Add(9126, {}));
  // Widens the range of all its attacks, so that distance is no reason for it to hold back.
  for (auto& attack : boss.m_AIBase.attackParameter) attack.Range = 100;
  player->Position({19, 0, 0});
  boss.object->Rotation({});
  std::set<std::string, std::less<>> played;
  for (int i = 0; i < 1500; ++i) {
    Wait(0.02f);
    played.emplace(boss.m_AnimBase.GetClip());
  }
  EXPECT_THAT(played, testing::Contains(testing::StartsWith("atk_")));
}

TEST_F(EnemyTest, NobodyHoldsAMachineNorShakesItThereby) {
  for (uint32_t number : {1331, 1334, 1336}) {
    EnemyAct& enemy = Add(number, {0, 0, 10});
    Wait(2);
    // Starts from rest, so that the clip remembered here would change if the blow shook the
    // machine. Both checks follow without a Wait, as a hold takes effect within Damage.
    enemy.SetForceIdleAction();
    const std::string clip(enemy.m_AnimBase.GetClip());
    BattleUtility::AttackerParam attacker;
    attacker.m_AtkID = 1;
    attacker.m_Type = BattleUtility::eDamageType::eHold;
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {1, 1, 1};
    enemy.Damage(attacker, {}, Definition::AttackType::Attack, 1);
    EXPECT_FALSE(enemy.m_bHold);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), clip) << number;
  }
}

TEST_F(EnemyTest, APackIsStrongerOnceItsLeaderHasHowled) {
  EnemyAct &leader = Add(1104, {0, 0, 15}), &member = Add(1103, {5, 0, 15});
  leader.actionParameter.AIRandoM = 0.5f;
  EXPECT_EQ(member.m_AtkParam.m_SupportRatio, 1);
  // Gives the leader up to two minutes to howl and looks in each frame whether it attacks by
  // itself.
  for (int i = 0; i < 6000 && member.m_AtkParam.m_SupportRatio == 1; ++i) {
    Wait(0.02f);
    ASSERT_FALSE(leader.m_AnimBase.GetClip().starts_with("atk_")) << "it leaves the attack to its pack";
  }
  EXPECT_EQ(member.m_AtkParam.m_SupportRatio, 1.1f);
  // The bonus depends on a living leader: shortly after its death the ratio has to be exactly 1
  // again.
  leader.Kill();
  Wait(0.1f);
  EXPECT_EQ(member.m_AtkParam.m_SupportRatio, 1);
}

TEST_F(EnemyTest, ABattleUnderWayAllocatesNothing) {
  for (uint32_t number : {101, 1102, 1318, 1534, 1701}) Add(number, {0, 0, 15});
  // Arrival and first moves may still allocate, so the counter is created after them and covers
  // just the second that follows.
  Wait(3);
  Allocations allocations;
  Wait(1);
  EXPECT_EQ(allocations.Stop(), 0);
}
