/*
 * Puts enemies into a simulated battle and checks what stuns, ailments, shots, sounds, parts,
 * chips and deaths do to them over time. The fixture hands AddEquipment to Battlefield, so the
 * ailment ids have rows with round numbers, and enemy 1534 has its chip and its machine. Most
 * tests place an enemy with Add or Bring, let time pass with Wait and then read its clip, HP or
 * position. Where an enemy's own choices would disturb, Puppet stands in and attacks when a test
 * calls Go. The waits are tuned to the durations in the tables, so both have to change together.
 */
#include <gmock/gmock.h>

#include "battle/battle_cam.hpp"
#include "battle/ground.hpp"
#include "content/records/regulation_equipment.hpp"
#include "definitions/system_error.hpp"
#include "enemies/checkers.hpp"
#include "enemies/enemy_act_parts.hpp"
#include "enemies/enemy_data.hpp"
#include "enemies/enemy_script.hpp"
#include "enemies/trajectory.hpp"
#include "engine/audio.hpp"
#include "engine/camera.hpp"
#include "support/battlefield.hpp"

namespace {
constexpr int Stun = 1, Shock = 2;  // for 3 seconds, and every second for a minute
constexpr int Mirage = 3;           // every other attack misses
constexpr int ShortFreeze = 4;      // for a second
constexpr int Burn = 5;             // takes everything each second

// Enemy 1534 carries a chip that works for 12 seconds and a machine on its head.
void AddEquipment(Battlefield::Content& content) {
  using namespace Contents::Regulation;
  EGearmaid_ChipBaseData::Format chips;
  auto& chip = chips.Information.emplace_back();
  chip.EnemyServerID = 1534;
  chip.EffectTime = 12;
  chip.CoolTime = 20;
  chip.SpecialEnduranceValue = 10;
  chip.AbilityID1 = 1;
  chip.AbilityID2 = 2;
  EGearmaid_ChipAbilityData::Format abilities;
  auto add = [&](int id, int function, int type, float value) {
    auto& row = abilities.Information.emplace_back();
    row.AbilityID = id;
    row.Function = function;
    row.FunctionParamType1 = type;
    row.FunctionParam1 = value;
  };
  // The 30 is a percentage on top of the usual speed: AnEnemyUsesItsChip expects a MoveSpeedRatio
  // of 1 + 30 / 100 = 1.3 while the chip works.
  add(1, 2, 6, 30);
  add(2, 7, 0, 0);  // faster, and four bits
  EnemyAttachmentSetting::Format machines;
  auto& machine = machines.Information.emplace_back();
  machine.EnemyServerID = 1534;
  machine.ModelID = 2;
  machine.NodeName = "head";
  machine.ModelScaleRatio = 3;
  machine.Ty = 0.5f;
  Element_AbnormalVeltraneCustom::Format ailments;
  // Each row has an ActivePercentage of 100, so no test hangs on whether an ailment takes hold.
  // What is left to chance is the 50 percent of Mirage, and its tests therefore count over 40
  // rounds.
  ailments.Information = {
      {.ID = Stun, .ActivePercentage = 100, .Duration = 3, .ElType = 7},
      {.ID = Shock, .ActivePercentage = 100, .Duration = 60, .SubDuration = 1, .PercentageArg0 = 100, .ElType = 3},
      {.ID = Mirage, .ActivePercentage = 100, .PercentageArg0 = 50, .ElType = 4},
      {.ID = ShortFreeze, .ActivePercentage = 100, .Duration = 1, .ElType = 2},
      {.ID = Burn, .ActivePercentage = 100, .Duration = 60, .SubDuration = 1, .PercentageArg0 = 100, .ElType = 1}};
  using ID = Contents::RegulationID;
  content.Add(ID::Element_AbnormalVeltraneCustom, ailments);
  content.Add(ID::EGearmaid_ChipBaseData, chips).Add(ID::EGearmaid_ChipAbilityData, abilities);
  content.Add(ID::EnemyAttachmentSetting, machines);
}
struct ToolkitTest : testing::Test, Battlefield {
  ToolkitTest() : Battlefield(AddEquipment) {}
};

// Does only what it is told.
struct Puppet : EnemyScript {
  struct Stone : Shell {
    using Shell::Shell;
    float height = 0;
    // Runs anew for each shot and starts from where the enemy stands at that moment, so a test has
    // to set height before it calls Go.
    void OnFired() override { object->Position(owner->object->Position() + Up * height); }
  } stone{this, 0}, more[4]{{this, 0}, {this, 0}, {this, 0}, {this, 0}};
  Flow toss{.steps = {{.clip = "atk_near", .hits = {{0}}, .fires = {&stone}}}, .kind = ActionKind::Firm};
  int decisions = 0;

  Puppet() : EnemyScript(101) {
    // Lets the enemy decide often enough for AnEnemyRestsAfterItsAttack, which wants more than 5
    // decisions within 0.4 seconds.
    thinkFrames = 1;
    stone.life = 30;
    knockBack = "dmg_f";
    stun = down = {"dmg_down_f_st", "dmg_down_f_lp", "dmg_down_f_ed"};
    At("atk_near", 1, [] {});  // something that comes as the attack ends
  }
  // Choosing no flow keeps the enemy from attacking by itself, while the count still shows that it
  // was asked. Think adds to the same number, so decisions does not tell the two apart.
  Flow* ChooseAttack(int) override {
    ++decisions;
    return nullptr;
  }
  void Think(Guideline) override { ++decisions; }
  using EnemyScript::At, EnemyScript::Strike;
  using EnemyScript::Go, EnemyScript::SetForceIdleAction, EnemyScript::isImmovable, EnemyScript::restsAfterAttack;
};
}  // namespace

// Quests may be harder than the tables know.
TEST_F(ToolkitTest, BeyondTheTablesTheirLastLevelCounts) {
  // Clears what an earlier test may have left, since the last check is that an unknown enemy gives
  // no parameters without raising an error.
  SystemError::Clear();
  const auto known = EnemyData::MakeLevelParameter(101, 1), beyond = EnemyData::MakeLevelParameter(101, 99);
  ASSERT_TRUE(known && beyond);
  EXPECT_EQ(beyond->HP, known->HP);
  EXPECT_FALSE(EnemyData::MakeLevelParameter(9999, 1));
  EXPECT_FALSE(SystemError::IsSystemError());
}

// Burn would take all 1000 HP at its first tick, yet 1 is left after three seconds. The cure of 2
// is no number of points, as 1 + 2 would be 3; it fills the HP and stops at 1000.
TEST_F(ToolkitTest, NoFireTakesTheLastHPAndNoCureBringsTooMany) {
  EnemyAct& enemy = Add(101, {0, 0, 10});
  enemy.m_StatusManager.CalculationStatus(Burn, 0);
  Wait(3);
  EXPECT_EQ(enemy.HP().Current, 1);
  enemy.HealHP(2);
  EXPECT_EQ(enemy.HP().Current, 1000);
}

TEST_F(ToolkitTest, EachRoundOfAClipHasItsMomentsButMovesShareOneThatRepeats) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  int heard = 0;
  enemy.At("atk_near", 0.5f, [&] { ++heard; });
  Wait(2);
  // Both steps end at 0.5, exactly where the moment lies. It must still be heard once in each
  // step, neither lost at the cut nor skipped because the second step plays the same clip: 2 in
  // all.
  Flow twice{{{.clip = "atk_near", .until = 0.5f}, {.clip = "atk_near", .until = 0.5f}}};  // the frame ends both
  enemy.Go(twice);
  Wait(3);
  EXPECT_EQ(heard, 2);

  // Two moves with the same clip share one run of it. If creep started the clip afresh, 0.04
  // seconds later its time would be behind what walk had reached after 0.3 seconds.
  const Move walk{"mov_f"}, creep{"mov_f", {}, true, false, 0.5f};
  enemy.Go(walk);
  Wait(0.3f);
  const float before = enemy.m_AnimBase.GetNormalizedTime();
  ASSERT_TRUE(enemy.Go(creep));
  Wait(0.04f);
  EXPECT_GT(enemy.m_AnimBase.GetNormalizedTime(), before);
}

TEST_F(ToolkitTest, AStunnedEnemyGetsUpAgain) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(2);
  enemy.object->Position({0, 3, 10});  // as it leaps
  enemy.m_StatusManager.CalculationObstructionState(Stun, 0);
  // The waits add up to 0.1, 2.9 and 3.1 seconds, which lie just after the start, just before the
  // end and just after the end of a stun of 3 seconds. The height is 0 from the first look on, so
  // the stun also brings a leaping enemy to the ground.
  for (auto [seconds, clip] : {std::pair{0.1f, "dmg_down_f_st"}, {2.8f, "dmg_down_f_lp"}, {0.2f, "dmg_down_f_ed"}}) {
    Wait(seconds);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), clip);
    EXPECT_EQ(enemy.object->Position().y, 0);
  }
  Wait(2);
  EXPECT_EQ(enemy.m_AnimBase.GetClip(), "idle");
}

TEST_F(ToolkitTest, SomeWalkOnAfterAFreezeButNobodyStrikesOn) {
  for (auto [number, walk, walksOn] : {std::tuple{1101u, "mov_f", true}, {1318u, "mov_f", false}}) {
    auto& enemy = dynamic_cast<EnemyScript&>(Add(number, {0, 0, 15}));
    // The enemy decides for itself when to walk, so this looks every 0.02 seconds and gives up
    // after 1000 tries, or 20 seconds.
    for (int i = 0; i < 1000 && enemy.m_AnimBase.GetClip() != walk; ++i) Wait(0.02f);
    ASSERT_EQ(enemy.m_AnimBase.GetClip(), walk) << number;
    enemy.SetAbnormalStatus(ShortFreeze, 0);
    Wait(0.1f);
    EXPECT_EQ(enemy.m_AnimBase.GetClip() == walk, walksOn) << number;
    // Together with the 0.1 seconds before, this outlasts the freeze of one second, so the attack
    // below starts from an enemy that is free again.
    Wait(1.5f);
    enemy.StartAttack(0);
    ASSERT_TRUE(enemy.m_AnimBase.GetClip().starts_with("atk")) << number;
    enemy.SetAbnormalStatus(ShortFreeze, 0);
    Wait(0.1f);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), "idle") << number;
    enemy.Kill();
    Wait(5);
  }
}

TEST_F(ToolkitTest, WhoDiesLyingStaysDown) {
  // The two blows differ in their type alone. After the normal one the enemy dies with the usual
  // clip; after eDown it is lying already and must not stand up to die. Each round adds a new
  // enemy, so the attack id can stay the same.
  for (auto [type, clip] : {std::pair{BattleUtility::eDamageType::eNormal, "dead_a"},
                            {BattleUtility::eDamageType::eDown, "dmg_down_f_dead"}}) {
    EnemyAct& enemy = Add(101, {0, 0, 10});
    Wait(2);
    BattleUtility::AttackerParam blow;
    blow.m_AtkID = 77;
    blow.m_Type = type;
    blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
    enemy.superArmor.SetBreak();
    enemy.Damage(blow, {}, Definition::AttackType::Attack, 0);
    Wait(0.1f);
    enemy.Kill();
    Wait(0.04f);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), clip);
    Wait(5);
    EXPECT_FALSE(enemy.IsNotDead());
  }
}

TEST_F(ToolkitTest, AnotherStunBeginsAnew) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(2);
  // The rounds are 1.1 seconds apart, so the second and third stun arrive while the one before
  // still has 1.9 of its 3 seconds to go. Each must play the falling clip again rather than just
  // prolong the lying one.
  for (int time = 0; time < 3; ++time) {
    enemy.SetAbnormalStatus(Stun, 0);
    Wait(0.1f);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), "dmg_down_f_st") << time;
    Wait(1);
    EXPECT_EQ(enemy.m_AnimBase.GetClip(), "dmg_down_f_lp") << time;
  }
}

// The stone has a life of 30 seconds, longer than the whole test, so whatever ends it here comes
// from its owner. A stun leaves it flying, SetForceIdleAction ends it at once, and after a death
// it flies on for a while.
TEST_F(ToolkitTest, WhatAnEnemyHasFiredOutlivesIt) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(2);
  enemy.Go(enemy.toss);
  Wait(0.1f);
  ASSERT_TRUE(enemy.stone.IsFlying());
  enemy.SetAbnormalStatus(Stun, 0);
  Wait(0.1f);
  EXPECT_TRUE(enemy.stone.IsFlying()) << "a stun takes nothing back";
  enemy.SetForceIdleAction();
  EXPECT_FALSE(enemy.stone.IsFlying()) << "what cuts the enemy off ends it";
  enemy.Go(enemy.toss);
  Wait(0.1f);
  enemy.Kill();
  Wait(0.5f);
  EXPECT_TRUE(enemy.stone.IsFlying());
  Wait(5);
  EXPECT_FALSE(enemy.stone.IsFlying()) << "but only as long as its body can be seen";
}

TEST_F(ToolkitTest, WhatABossHasFiredWaitsAsLongAsItIsStunned) {
  struct Boss : Puppet {
    Boss() { stun = {}; }  // it just stands still
  };
  Boss& boss = Bring<Boss>(101, {0, 0, 10}, *manager);
  // The life of 1 second would be over during the first wait of 2 seconds if the stun did not stop
  // its clock. The stun ends after 3 seconds, the stone then has about 0.9 left, and 5 seconds
  // after the stun began it is gone.
  boss.stone.life = 1;
  Wait(2);
  boss.Go(boss.toss);
  Wait(0.1f);
  boss.SetAbnormalStatus(Stun, 0);
  Wait(2);
  EXPECT_TRUE(boss.stone.IsFlying());
  Wait(3);
  EXPECT_FALSE(boss.stone.IsFlying());
}

TEST_F(ToolkitTest, SomeShellsHitOnlyNearTheGround) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 1.5f}, *manager);
  // The second number of the area limits the height. The stone that starts at 2.5 is above it and
  // misses, the one at 0.5 hits, though both are equally near along the ground.
  enemy.stone.shape = Shell::Area{2, 1};
  enemy.stone.burstsAtTouch = true;
  Wait(1);
  for (float height : {2.5f, 0.5f}) {
    enemy.stone.height = height;
    enemy.Go(enemy.toss);
    Wait(0.1f);
    EXPECT_EQ(enemy.stone.HasHit(), height < 1);
  }
}

TEST_F(ToolkitTest, WhatHitsTogetherMissesTogether) {
  Arm();
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 1.5f}, *manager);
  enemy.stone.shape = Shell::Area{3};
  for (auto& stone : enemy.more) {
    stone.shape = enemy.stone.shape;
    // Ties the four extra stones to the draw of the first. With a draw for each of the five, a
    // round would pass without a hit in 1 of 32 cases, and about 39 of 40 rounds would hurt. With
    // one draw in common it is about 20, well inside the limits below.
    stone.with = &enemy.stone;
    enemy.toss.steps[0].fires.push_back(&stone);
  }
  Wait(1);
  enemy.m_StatusManager.Init({.mirage = 1});
  enemy.m_StatusManager.CalculationStatus(Mirage, 0);
  int hits = 0;
  for (int i = 0; i < 40; ++i) {
    // Refilled before each shot, so that any HP below 1000 afterwards means a hit in this very
    // round.
    Global::questPlayer->PointCurrent.HP = 1000;
    enemy.Go(enemy.toss);
    Wait(0.1f);
    hits += Global::questPlayer->GetCurrentHP() < 1000;
  }
  EXPECT_GT(hits, 10);
  EXPECT_LT(hits, 30);
}

TEST_F(ToolkitTest, WhoHasAvoidedASpinningTopIsSafeUntilItStops) {
  PlayerActBattle& fighter = Arm();
  auto& top = dynamic_cast<EnemyScript&>(Add(301, {}));
  top.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  top.m_StatusManager.Init({.mirage = 1});
  int hits = 0;
  // The top can touch the player many times in one attack. If each touch were drawn by itself,
  // nearly every round would end in a hit; with one draw for the whole attack about half of the 40
  // do.
  for (int i = 0; i < 40; ++i) {
    top.m_StatusManager.CalculationStatus(Mirage, 0);
    // Everything the last round changed is put back: the attack is cut off, both stand in their
    // places again, and the player is neither invincible nor hurt.
    top.SetForceIdleAction();
    top.InitializePosition({0, 0, 4}, {0, 180, 0});
    player->Position({});
    fighter.battleParameter.invincible.Reset();
    Global::questPlayer->PointCurrent.HP = 1000;
    top.StartAttack(0);
    Wait(4);
    hits += Global::questPlayer->GetCurrentHP() < 1000;
  }
  EXPECT_GT(hits, 10);
  EXPECT_LT(hits, 30);
}

TEST_F(ToolkitTest, AnAilingEnemyComesUpAgain) {
  // The leader goes into hiding while its follower lives and has to come out once the follower is
  // dead. The shock lasts 60 seconds and so is still ticking at the end, while the stun is over
  // after 3 of the 4 seconds waited.
  EnemyAct &follower = Add(113, {}), &leader = Add(108, {0, 0, 12});
  leader.m_StatusManager.CalculationStatus(Shock, 0);
  for (int i = 0; i < 500 && !leader.IsStealth(); ++i) Wait(0.02f);
  ASSERT_TRUE(leader.IsStealth());
  leader.m_StatusManager.CalculationObstructionState(Stun, 0);  // the last blow before it dived
  Wait(4);
  follower.Kill();
  Wait(4);
  EXPECT_FALSE(leader.IsStealth());
}

TEST_F(ToolkitTest, AnEnemyRestsAfterItsAttack) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(2);
  const auto attack = [&] {
    enemy.Go(enemy.toss);
    Wait(0.02f);
    while (enemy.m_AnimBase.GetClip() != "idle") Wait(0.02f);
    // Set to 0 only once the idle clip is back, so that the result counts the decisions of the 0.4
    // seconds after the attack and none from before it.
    enemy.decisions = 0;
    Wait(0.4f);
    return enemy.decisions;
  };
  EXPECT_EQ(attack(), 0) << "also when nothing can interrupt the attack";
  enemy.restsAfterAttack = false;
  EXPECT_GT(attack(), 5);
}

TEST_F(ToolkitTest, AHitPushesAnEnemyBackUnlessNothingMovesIt) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(2);
  BattleUtility::AttackerParam blow;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {1, 1, 1};
  const auto strike = [&] {
    const Vec3 before = enemy.object->Position();
    // A new id for each strike, so that the second is not taken for the first one landing again.
    // Otherwise the distance of 0 below would prove nothing about isImmovable.
    ++blow.m_AtkID;
    enemy.Damage(blow, {}, Definition::AttackType::Attack, 1);
    Wait(0.2f);
    return Distance(before, enemy.object->Position());
  };
  EXPECT_GT(strike(), 0.1f);
  enemy.isImmovable = true;
  EXPECT_EQ(strike(), 0);
}

TEST_F(ToolkitTest, EachAttackHasItsPowerAndItsElement) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  PlayerActBattle& player = Arm();
  player.SearchEnemy(true);
  enemy.m_AtkParam.m_Base = enemy.m_AtkParam.m_WepMin = enemy.m_AtkParam.m_WepMax = {100, 100, 100};
  player.battleParameter.m_RcvParam.m_BaseResistAttr = {0.5f};  // fire
  // Three copies of the enemy's first attack, of which the second differs in its power and the
  // third in its element. Any difference between the strikes below thus comes from that one field.
  std::vector<EnemyData::AttackParameter> attacks(3, *enemy.m_AIBase.GetAttack(0));
  attacks[1].Power = 2;
  attacks[2].Attribute = 1;
  enemy.m_AIBase.InitAttackParameter(attacks);
  const auto strike = [&](int row) {
    // Without this, the invincibility left by one strike could swallow the next. The HP are not
    // refilled, so the damage is taken as a difference and the player must survive all three.
    player.battleParameter.invincible.Reset();
    const int before = Global::questPlayer->GetCurrentHP();
    enemy.Strike(enemy.SetAtkID(), row, DamageReaction::Default);
    return before - Global::questPlayer->GetCurrentHP();
  };
  const int usual = strike(0);
  EXPECT_GT(usual, 10);
  EXPECT_NEAR(strike(1), 2 * usual, 2);
  // The player halves fire damage, so the same attack with another element has to hurt more than
  // the usual one.
  EXPECT_GT(strike(2), usual);
}

TEST_F(ToolkitTest, NothingHurtsAnEnemyThatHoldsThePlayer) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  Wait(1);
  PlayerActBattle& held = player->Get<EntityPlayer>()->ActBattle;
  held.BeginHoldActor(enemy.ManagedIndex);
  Wait(0.02f);
  EXPECT_TRUE(enemy.m_bDisableDamage);
  held.EndHoldActor();
  Wait(0.02f);
  EXPECT_FALSE(enemy.m_bDisableDamage);

  // Once the fight has ended, letting go of the player must not make the enemy vulnerable again,
  // unlike the first time.
  enemy.EndFight();
  held.BeginHoldActor(enemy.ManagedIndex);
  Wait(0.02f);
  held.EndHoldActor();
  Wait(0.02f);
  EXPECT_TRUE(enemy.m_bDisableDamage) << "the fight is over";
}

TEST_F(ToolkitTest, WhatABodyHasNoPlaceForShowsOnceAtTheClosest) {
  Puppet& enemy = Bring<Puppet>(101, {0, 0, 10}, *manager);
  const std::size_t before = CountEffects();
  Running left = enemy.Loop({.name = "EN1720_03_Mist_Leg", .node = "lf_leg06_effl"});
  const Running head = enemy.Loop({.name = "EN1720_03_Mist_Leg", .node = "jaw"});
  Running right = enemy.Loop({.name = "EN1720_03_Mist_Leg", .node = "rf_leg06_effr"});
  // Three loops but two effects: this body lacks both leg nodes, and the two legs share one effect
  // at the closest place, while the jaw has its own.
  EXPECT_EQ(CountEffects(), before + 2);
  left = nullptr;
  EXPECT_EQ(CountEffects(), before + 2) << "the other leg still has it";
  // The shared effect ends with its last holder, which leaves the one at the jaw.
  right = nullptr;
  EXPECT_EQ(CountEffects(), before + 1);
}

TEST_F(ToolkitTest, SoundsGoWithWhatHasBeenFired) {
  EnemyAct& enemy = Add(2302, {0, 0, 10});
  Wait(0.1f);
  SceneObject* ball = SceneObject::New("Ball");
  ball->Position({1, 2, 3});
  const SceneObject* humming = enemy.object->FindBelow("en_2302_se_atksp_d_ball_lp");
  const SceneObject* lance = enemy.object->FindBelow("en_2302_se_atk_lance_hit");
  ASSERT_TRUE(humming && lance);
  enemy.m_SEBase.Play("atksp_d_ball_lp", ball);
  enemy.m_SEBase.PlayOneShot("atk_lance_hit", ball);
  EXPECT_EQ(lance->Position(), ball->Position());
  // Tells the two ways of playing apart. The sound from Play keeps following the ball to its new
  // place, while the one from PlayOneShot stays at {1, 2, 3}, where the ball was when it started.
  ball->Position({4, 5, 6});
  Wait(0.04f);
  EXPECT_LT(Distance(humming->Position(), ball->Position()), 1e-3f);
  EXPECT_LT(Distance(lance->Position(), {1, 2, 3}), 1e-3f);
}

TEST_F(ToolkitTest, KinShareTheirSounds) {
  for (auto [number, sound] :
       {std::pair{1105, "en_1103_se_bite"}, {1118, "en_1116_se_voice"}, {1312, "en_1311_se_gun"}})
    EXPECT_TRUE(Add(static_cast<uint32_t>(number), {0, 0, 10}).object->FindBelow(sound)) << number;
}

// Also where only drawn clips would say when they sound.
TEST_F(ToolkitTest, NobodyComesOrDiesInSilence) {
  for (auto [number, call, cry] :
       {std::tuple{507, "appear", "dead"}, {1520, "roar", "dead"}, {1340, "shout", "death"}}) {
    EnemyAct& enemy = Add(static_cast<uint32_t>(number), {0, 0, 10});
    // Searches the turns of every source in the scene, not just those of this enemy. A cry left
    // over from the last round would count too, and two neighbouring rounds both look for "dead",
    // hence the long wait at the end of each.
    const auto hears = [&](std::string_view word) {
      bool isHeard = false;
      for (const AudioSource* source : AudioSource::All())
        source->EachTurn([&](const AudioSource::Turn& turn, bool) {
          isHeard |= turn.clip && turn.clip->name.find(word) != std::string::npos;
        });
      return isHeard;
    };
    Wait(0.2f);
    EXPECT_TRUE(hears(call)) << number;
    Wait(3);
    enemy.Kill();
    Wait(0.2f);
    EXPECT_TRUE(hears(cry)) << number;
    Wait(5);
  }
}

TEST_F(ToolkitTest, ABossSaysOneThingAtATime) {
  EnemySE& sounds = Add(9126, {0, 0, 10}).m_SEBase;
  Wait(0.1f);
  // The first round merely starts "003", as "004" has not played yet. The second is the real
  // check: "004" has to silence "003".
  for (auto [now, before] : {std::pair{"003", "004"}, {"004", "003"}}) {
    sounds.PlayOneShot(now);
    Wait(0.16f);
    EXPECT_TRUE(sounds.IsPlaying(now));
    EXPECT_FALSE(sounds.IsPlaying(before)) << before;
  }
}

TEST_F(ToolkitTest, WhoSkipsAnArrivalCanHurtTheBoss) {
  for (uint32_t number : {2302, 9125}) {
    EnemyAct& boss = Add(number, {0, 0, 10});
    Wait(0.5f);
    EXPECT_TRUE(boss.m_bDisableDamage);
    boss.SkipEventAction();
    Wait(0.1f);
    EXPECT_FALSE(boss.m_bDisableDamage) << number;
  }
}

TEST_F(ToolkitTest, AnEnemyThatACatchHasKilledDies) {
  EnemyAct& enemy = Add(101, {0, 0, 10});
  Wait(1);
  // Leaves 1 of the 1000 HP, so that the catch itself kills. A dead enemy must not stay held, or
  // it would never come to its death.
  enemy.Damage_Fixed(999);
  BattleUtility::AttackerParam lance;
  lance.m_AtkID = 1;
  lance.m_Type = BattleUtility::eDamageType::eHold;
  lance.m_Base = lance.m_WepMin = lance.m_WepMax = {1, 1, 1};
  enemy.Damage(lance, {}, Definition::AttackType::PhotonArts, 0);
  EXPECT_FALSE(enemy.m_bHold);
  Wait(4);
  EXPECT_FALSE(enemy.IsNotDead());
}

TEST_F(ToolkitTest, AnEnemyUsesItsChip) {
  EnemyAct& enemy = Add(1534, {0, 0, 10});
  enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, true);
  Wait(2);
  EXPECT_FALSE(enemy.IsBarrierActive()) << "not before the fight";
  EXPECT_TRUE(enemy.m_bDisableDamage) << "nothing hurts it before";
  enemy.PoseAI(EnemyAct::AIPoseCondition::Sequence, false);
  Wait(2);
  EXPECT_FALSE(enemy.m_bDisableDamage);
  EXPECT_TRUE(enemy.IsBarrierActive());
  EXPECT_TRUE(enemy.IsBarrierProtected());
  BattleUtility::AttackerParam blow;
  blow.m_Base = blow.m_WepMin = blow.m_WepMax = {100, 100, 100};
  enemy.Damage(blow, {}, Definition::AttackType::Attack, 1);
  EXPECT_EQ(enemy.HP().Current, 1000);
  EXPECT_FLOAT_EQ(enemy.actionParameter.MoveSpeedRatio, 1.3f);
  // Counted from the moment the AI is let go, the following checks come at 7, 15, 31 and 39
  // seconds. The chip starts within the first 2 and works for 12, so it is off at 15. The 20
  // seconds of CoolTime run from its end, so it is still off at 31 and on again at 39.
  Wait(5);
  EXPECT_FALSE(enemy.IsBarrierProtected());
  Wait(8);
  EXPECT_FALSE(enemy.IsBarrierActive());
  EXPECT_EQ(enemy.actionParameter.MoveSpeedRatio, 1);
  Wait(16);
  EXPECT_FALSE(enemy.IsBarrierActive());
  Wait(8);
  EXPECT_TRUE(enemy.IsBarrierActive()) << "again";
  enemy.ChangeBarrierHP(0);
  Wait(0.1f);
  EXPECT_FALSE(enemy.IsBarrierActive());
  enemy.Kill();
  Wait(3);
  enemy.Respawn({}, {});
  EXPECT_FALSE(enemy.m_bDisableDamage) << "only when it appears first";
}

TEST_F(ToolkitTest, AnEnemyWearsItsMachine) {
  EnemyAct& enemy = Add(1534, {0, 0, 10});
  SceneObject* machine = enemy.GetNode(EnemyScript::AntennaNode);
  ASSERT_TRUE(machine);
  EXPECT_EQ(machine->Parent(), enemy.GetNode("head"));
  EXPECT_EQ(machine->localPosition, (Vec3{0, 0.5f, 0}));
  EXPECT_EQ(machine->localScale, (Vec3{3, 3, 3}));
}

TEST_F(ToolkitTest, APartSharesTheHPAndTheLifeOfItsEnemy) {
  EnemyAct& enemy = Add(101, {0, 0, 10});
  auto& head = *enemy.GetNode("head")->Add<EnemyActParts>();
  head.InitParts(enemy, 0.5f);
  auto& registry = Global::enemyManager->enemyCollection;
  EXPECT_THAT(registry.GetLiving(), testing::ElementsAre(0, 1));
  EXPECT_EQ(registry.countOfLivingBody(), 1);
  // The 0.5 given to InitParts does not touch fixed damage: all 400 come off the HP of the enemy,
  // which go from 1000 to 600. The other 600 then kill both, yet they count as one death.
  head.Damage_Fixed(400);
  EXPECT_EQ(enemy.HP().Current, 600);
  head.Damage_Fixed(600);
  EXPECT_TRUE(registry.GetLiving().empty());
  EXPECT_EQ(registry.countOfDeath(), 1);
  enemy.Respawn({}, {});
  EXPECT_THAT(registry.GetLiving(), testing::ElementsAre(0, 1));
  Global::enemyManager->Reduce(0);
  EXPECT_TRUE(registry.GetEnemies().empty());
}

TEST_F(ToolkitTest, ADeadEnemyComesBackBesideTheView) {
  SceneObject* camera = SceneObject::New("Camera");
  camera->Position({0, 2, -8});
  camera->Add<Camera>();
  GameSystem::battleCam = camera->Add<BattleCam>();
  EnemyAct& enemy = Add(101, {0, 0, 5});
  // Allows a single return. That is why the enemy still counts as alive one second after its first
  // death and stays dead after the second.
  enemy.EnableRespawn(1);
  Global::enemyManager->StartSpawner();
  enemy.Kill();
  Wait(1);
  EXPECT_TRUE(enemy.IsAlive()) << "it will come back";
  Wait(3);
  EXPECT_FALSE(enemy.IsDeadHP());
  // It died 5 from the origin and returns more than 10 away, so it did not simply rise where it
  // fell.
  EXPECT_GT(Ground::Distance(enemy.object->Position(), {}), 10);
  EXPECT_FALSE(enemy.IsPossibleRespawn());
  enemy.Kill();
  Wait(4);
  EXPECT_TRUE(enemy.IsDeadHP());
}

TEST_F(ToolkitTest, ShellsFlyTheirWays) {
  SceneObject& shell = *SceneObject::New("Shell");
  Trajectory::Straight straight;
  straight.Begin(shell, {0, 3, 0}, {0, 0, 4});
  // Starts at 1 because the step that arrives ends the loop without being counted. The way from
  // {0, 3, 0} to {0, 0, 4} is 5 long, so 25 frames of 0.02 seconds mean 10 units per second.
  int frames = 1;
  while (!straight.Step(shell, 0.02f)) ++frames;
  EXPECT_NEAR(frames, 25, 1);
  EXPECT_NEAR(Distance(shell.Position(), {0, 0, 4}), 0, 0.01f);

  Trajectory::Homing homing;
  homing.height = 1;
  homing.Begin(shell, {0, 1, 0}, Forward);
  for (int i = 0; i < 20; ++i) homing.Step(shell, {5, 0, 0}, 0.02f);
  // An x above 0.5 means that the shell has turned by at least 30 degrees from straight ahead
  // towards its target on the right.
  EXPECT_GT((shell.Rotation() * Forward).x, 0.5f);

  Trajectory::Drop drop;
  drop.Begin(shell, {}, Forward);
  drop.Place(shell, 0.2f);
  EXPECT_NEAR(shell.Position().y, 5.5f, 0.01f);
  drop.Place(shell, 2);
  EXPECT_NEAR(Distance(shell.Position(), {0, 0, 3}), 0, 0.01f);

  // The rise shrinks evenly from 0.1 to 0 in ten steps, 0.05 on average, which gives a height of
  // 0.5. Ten more steps bring it down again, and 20 steps of 0.2 carry it 4 forward.
  Trajectory::Parabola jump{{0, 0.1f, 0.2f}};
  Vec3 place;
  for (int i = 0; i < 10; ++i) {
    EXPECT_FALSE(jump.IsFalling());
    place += jump.Step(1);
  }
  EXPECT_NEAR(place.y, 0.5f, 0.001f);
  for (int i = 0; i < 10; ++i) place += jump.Step(1);
  EXPECT_NEAR(Distance(place, {0, 0, 4}), 0, 0.001f);
}

TEST_F(ToolkitTest, ABossGoesDownWhenItHasLostEnough) {
  EnemyUtility::SpecialDownChecker checker(0.25f, 0.5f, 1);
  checker.SetBeginHPRatio(1);
  EXPECT_FALSE(checker.CheckSpecialDownDamage(0.8f));
  checker.SetBeginHPRatio(0.7f);
  // The loss adds up over both beginnings: 1 - 0.8 = 0.2 and 0.7 - 0.64 = 0.06 make 0.26, just
  // over the limit of 0.25.
  EXPECT_TRUE(checker.CheckSpecialDownDamage(0.64f)) << "what it has lost before counts";
  EXPECT_FALSE(checker.CheckSpecialDownDamage(0.3f)) << "the next time it takes more";

  int count = 0;
  for (int i = 0; i < 400; ++i) {
    EnemyUtility::RatioChecker ratio;
    EXPECT_FALSE(ratio.OnCheck(0.8f));
    count += ratio.OnCheck(0.6f);
    EXPECT_FALSE(ratio.OnCheck(0.6f)) << "each step is drawn once";
  }
  // A quarter of 400 draws is 100, with a standard deviation of about 9, so 30 either way leaves
  // ample room for chance.
  EXPECT_NEAR(count, 100, 30);
}
