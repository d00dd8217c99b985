/*
 * Checks how the fighter answers taps, flicks, chips and blows, and how the auto battle steers it.
 * A test places an enemy, makes a request, lets frames pass and then reads the fighter's act, its
 * place or the points in Global::questPlayer. Between two steps it usually waits for Idle, because
 * an act still under way can refuse the next request. Fixtures that need ailments or boosts hand a
 * function to FighterTest, which adds their tables to the content.
 */
#include "battle/fighter.hpp"

#include <set>

#include "battle/actor/battle_actor_ai.hpp"
#include "battle/ground.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_quest.hpp"
#include "definitions/actor_ai_script.hpp"
#include "definitions/system_error.hpp"
#include "state/global_quest.hpp"

using Node = ActorPartial::SkeletonNode;
using A = ActorAnimation::AnimationID;

TEST_F(FighterTest, StandsReadyAndLooksAtTheNearestEnemy) {
  for (auto& bone : fighter.entityAdapter.nodes.Nodes) EXPECT_TRUE(bone);
  EXPECT_EQ(fighter.entityAdapter.GetEquippedWeaponType(), Definition::WeaponType::Sword);
  Target({0, 0, -10});
  EXPECT_EQ(fighter.selector.GetFocus().TargetEnemyIndex, 0);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  EXPECT_TRUE(fighter.IsPreparedForResult());
  // Half a turn in 1.25 seconds is 144 degrees a second, and 1.25 seconds are 75 frames. Less than
  // one degree may be left afterwards.
  Frames(76);
  EXPECT_LT(std::abs(Ground::Turn(fighter.entityAdapter.Forward(), {0, 0, -1})), 1) << "half around in 1.25 seconds";
}

TEST_F(FighterTest, TakesOneInputInAFrame) {
  EnemyAct& enemy = Target({0, 0, 2});
  Tap();
  // Asked for in the same frame as the tap, it is dropped and not kept for later: the avoidance
  // below needs a flick of its own.
  input.RequestFlick(Inputter::Player, Direct::Left);
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1);

  input.RequestFlick(Inputter::Player, Direct::Left);
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::AvoidL);
  const Vec3 before = player->Position();
  EXPECT_TRUE(Reaches(ActID::Idle));
  EXPECT_GT(Distance(before, player->Position()), 1);

  // The lock holds back requests of Inputter::Player only; those of Inputter::AI still get
  // through.
  input.LockPlayer();
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  input.RequestTap(Inputter::AI);
  Frames(1);
  EXPECT_NE(fighter.GetActID(), ActID::Idle) << "the auto battle still may";

  // Without an enemy a tap has no target, so the fighter stays idle although the lock is gone.
  enemy.Kill();
  ASSERT_TRUE(Reaches(ActID::Idle));
  input.UnlockPlayer();
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "nobody to strike";
}

TEST_F(FighterTest, RunsToItsTargetAndStrikesItOnce) {
  EnemyAct& enemy = Target({0, 0, 10});
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Move);
  ASSERT_TRUE(Reaches(ActID::Attack1));
  // The run ends at the enemy's damage radius plus 3.7, so a larger enemy is struck from farther
  // away. The tolerance leaves room for the length of a frame's step.
  const float range = enemy.GetDamageRadius() + 3 + 0.7f;
  EXPECT_NEAR(Ground::Distance(player->Position(), enemy.object->Position()), range, 0.3f);
  EXPECT_EQ(enemy.HP().Current, 1000);

  // Lowered so that the gain can be seen: one hit gives 5, which makes 15. A second hit in the
  // same window would give more.
  Global::questPlayer->SetCPLimit(10);
  ASSERT_GE(Until([&] { return fighter.actionParameter.m_bInAttackFrame; }), 0);
  Frames(2);
  const int64_t left = enemy.HP().Current;
  EXPECT_LT(left, 1000);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 15);
  ASSERT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(enemy.HP().Current, left) << "one hit for each window";
}

TEST_F(FighterTest, StaysWhereItIsWhenThePlayerWalksAlone) {
  // Without the assist the tap strikes on the spot, though the target is 10 away.
  fighter.IsEnableNormalAttackMoveAssist = false;
  Target({0, 0, 10});
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1);
}

TEST_F(FighterTest, ChainsItsAttacks) {
  // Enough HP to outlast the whole chain; a dead target would end it.
  Target({0, 0, 2}).InitHP(1000000, 1000000);
  Tap();
  Frames(1);
  // After the third attack the chain starts again with the first.
  for (ActID next : {ActID::Attack2, ActID::Attack3, ActID::Attack1}) {
    Frames(2);
    // A tap before the window opens is lost, not stored. Once cancel.ByAttack is set, a new tap is
    // needed.
    Tap();
    Frames(1);
    EXPECT_NE(fighter.GetActID(), next) << "too early";
    ASSERT_GE(Until([&] { return fighter.actionParameter.cancel.ByAttack; }), 0);
    Tap();
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), next);
  }
}

TEST_F(FighterTest, StrikesHarderAtTheRightMoment) {
  Target({0, 0, 2}).InitHP(1000000, 1000000);
  // Starts an attack and gives the second tap at the first frame in which the window is open and
  // the timing is as wanted. It then waits for Idle, so that the next call begins with Attack1
  // again.
  const auto strike = [&](bool isJust) {
    Tap();
    Frames(1);
    EXPECT_GE(Until([&] { return fighter.actionParameter.cancel.ByAttack && fighter.IsJustAttackTiming() == isJust; }),
              0);
    Tap();
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), ActID::Attack2);
    EXPECT_EQ(fighter.battleParameter.attackParameter.m_bJustAttack, isJust);
    EXPECT_TRUE(Reaches(ActID::Idle));
  };
  strike(true);
  fighter.config.JustAttackEnableMode = false;
  strike(false);
}

TEST_F(FighterTest, SuffersFromAHitOnce) {
  Target({0, 0, 5});
  auto& points = *Global::questPlayer;
  auto blow = Blow(1);
  // The points start at 1000, so the damage reported must equal what is missing from them.
  const auto result = fighter.Damage(blow, {}, 0);
  EXPECT_EQ(result.m_Damage, 1000 - points.GetCurrentHP());
  EXPECT_GT(result.m_Damage, 0);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "its armour holds";
  EXPECT_EQ(fighter.Damage(blow, {}, 0).m_Damage, 0) << "the same blow";
  // Strong enough to break through the armour, unlike the 50 of the first blow. It has a new
  // number, or it would be ignored as a repetition.
  blow = Blow(3, 1200);
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(fighter.GetActID(), ActID::Damage);
  EXPECT_TRUE(Reaches(ActID::Idle));

  input.RequestFlick(Inputter::Player, Direct::Back);
  Frames(2);
  blow = Blow(2);
  EXPECT_EQ(fighter.Damage(blow, {}, 0).m_Damage, 0) << "it avoids";
  EXPECT_EQ(fighter.GetActID(), ActID::AvoidB);
  // The avoidance no longer protects after 40 more frames. The same blow 2 hurts now: having been
  // avoided, it does not count as one that has hit.
  Frames(40);
  EXPECT_GT(fighter.Damage(blow, {}, 0).m_Damage, 0) << "no longer";
}

TEST_F(FighterTest, SuffersHalfFromWhatItIsProtectedAgainst) {
  Target({0, 0, 5});
  uint32_t number = 0;
  // A fresh number for each call keeps a blow from being ignored as a repetition.
  const auto suffer = [&] {
    auto blow = Blow(++number, 500);
    return fighter.Damage(blow, {}, 0).m_Damage;
  };
  const int64_t whole = suffer();
  auto& receiver = fighter.battleParameter.m_RcvParam;
  // The guard ratio is a factor, so 0.5 halves the damage. The other two count as a reduction
  // above 1: 1.5 takes off 0.5 and leaves half as well.
  for (const auto& [ratio, half] : {std::pair{&receiver.m_DamageGuardRatio, 0.5f},
                                    {&receiver.m_PSEDamageRatio, 1.5f},
                                    {&receiver.m_OPRecoveryBonusDamageRatio, 1.5f}}) {
    // The old value is put back after the blow, so each ratio is measured alone. Two at once would
    // leave a quarter.
    const float before = std::exchange(*ratio, half);
    EXPECT_EQ(suffer(), whole / 2);
    *ratio = before;
  }
  // One whole blow and three halves make five halves. With integers this is exact only if `whole`
  // is even.
  EXPECT_EQ(Global::quest->BattleDamage, whole * 5 / 2) << "which costs medals";
}

TEST_F(FighterTest, GetsUpAfterABlow) {
  Target({0, 0, 5});
  auto blow = Blow(1);
  blow.m_Type = BattleUtility::eDamageType::eBlowBack;
  // Up and away from the enemy: the fighter has to leave the ground, come down to exactly 0 and
  // land more than 1 farther back.
  blow.m_vImpulse = {0, 0.3f, -0.3f};
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(fighter.GetActID(), ActID::BlowBack);
  Frames(5);
  EXPECT_GT(player->Position().y, 0);
  EXPECT_TRUE(Reaches(ActID::Idle));
  EXPECT_EQ(player->Position().y, 0);
  EXPECT_LT(player->Position().z, -1);
}

TEST_F(FighterTest, LiesWhenItIsDeadUntilItIsRevived) {
  Target({0, 0, 5});
  // Far more than the 1000 HP, which stop at 0 and do not become negative.
  auto blow = Blow(1, 100000);
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 0);
  EXPECT_EQ(fighter.GetActID(), ActID::Down);
  // The act changes within Damage, but the animation follows in the next frame.
  Frames(1);
  EXPECT_EQ(character.Anime.GetCurrentAnimID(), A::Down_St);
  // Long enough for the clip of the fall to end and pass into the one that repeats while it lies
  // there.
  Frames(200);
  EXPECT_EQ(character.Anime.GetCurrentAnimID(), A::Down_Lp);
  EXPECT_TRUE(fighter.IsDeadMotion());
  fighter.Revive();
  EXPECT_TRUE(Reaches(ActID::Idle));
  // A new number, so the 0 comes from the protection after the revival and not from a repeated ID.
  blow = Blow(2);
  EXPECT_EQ(fighter.Damage(blow, {}, 0).m_Damage, 0) << "safe for a while";
}

// Every art strikes, ends with its clips and costs CP once.
TEST_F(FighterTest, UsesThePhotonArtsOfItsChips) {
  auto chip = Equip(ChipSlot::Slot2, {.CostCP = 20, .Function = FunctionID::PhotonArts});
  for (auto art : {SpAttackID::PA_Sword1, SpAttackID::PA_Sword2, SpAttackID::PA_Sword3, SpAttackID::PA_Sword4,
                   SpAttackID::PA_Sword5}) {
    SCOPED_TRACE(static_cast<int>(art));
    // The art travels as a float in the chip's first parameter. StartChips is called again below,
    // after each change, so that the chip starts with the new art.
    chip->Static.FunctionParam1 = static_cast<float>(art);
    EnemyAct& enemy = Target({0, 0, 3});
    enemy.InitHP(1000000, 1000000);
    StartChips();
    Global::questPlayer->SetCPLimit(50);
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::ChipPhotonArts);
    // 50 less the cost of 20. It is read right after the tap, before any hit could change the CP.
    EXPECT_EQ(Global::questPlayer->GetCurrentCP(), 30);
    ASSERT_TRUE(Reaches(ActID::Idle));
    EXPECT_LT(enemy.HP().Current, 1000000);
    EXPECT_EQ(player->Position().y, 0);
    enemy.Kill();
    // An art can carry the fighter along. Fighter, place and heading go back to the start so that
    // the next target again stands 3 in front of it.
    fighter.ReInitBattle();
    player->Position({});
    player->Rotation({});
  }
}

// A chip may bear an art for which the weapon has no motion.
TEST_F(FighterTest, GoesOnWithoutAnArtOfAnotherWeapon) {
  // An art for knuckles, while the fixture's weapon is a sword. The tap must leave the act and the
  // CP as they were, and normal attacks must go on working.
  Equip(ChipSlot::Slot2, {.CostCP = 20,
                          .Function = FunctionID::PhotonArts,
                          .FunctionParam1 = static_cast<float>(SpAttackID::PA_Knuckle3)});
  Target({0, 0, 3});
  StartChips();
  const int points = Global::questPlayer->GetCurrentCP();
  TapChip(ChipSlot::Slot2);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  EXPECT_EQ(Global::questPlayer->GetCurrentCP(), points);
  EXPECT_FALSE(SystemError::IsSystemError());
  Tap();
  EXPECT_TRUE(Reaches(ActID::Attack1));
}

// But not with a bomb in the hand.
TEST_F(FighterTest, AvoidsInTheMidstOfAChip) {
  Target({0, 0, 5});
  auto chip = Equip(ChipSlot::Slot2, {});
  // The same flick is tried during two chips: ParamUp gives way to the avoidance, while DamageBom
  // keeps the fighter in its act.
  for (const auto& [function, after] :
       {std::pair{FunctionID::ParamUp, ActID::AvoidL}, {FunctionID::DamageBom, ActID::Chip}}) {
    chip->Static.Function = function;
    StartChips();
    TapChip(ChipSlot::Slot2);
    // Opened by hand, so that the chip's function alone decides and not the moment of the flick.
    fighter.actionParameter.cancel.ByAvoid = true;
    input.RequestFlick(Inputter::Player, Direct::Left);
    Frames(1);
    EXPECT_EQ(fighter.GetActID(), after);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

// In battles against crowds some run through them.
TEST_F(FighterTest, WalksAroundTheEnemiesInItsWay) {
  // Stands on the straight line from the fighter at 0 to the target at 12.
  EnemyAct& between = Target({0, 0, 4});
  EnemyAct& target = Target({0, 0, 12});
  for (bool isFree : {false, true}) {
    fighter.config.IgnoreZOC = isFree;
    // Set by hand, because the fighter would otherwise turn to the nearer enemy.
    fighter.selector.focus.TargetEnemyIndex = target.ManagedIndex;
    player->Position({});
    float nearest = 100;
    Tap();
    // The condition runs before each frame, so it also serves to record how close the fighter came
    // on its way.
    EXPECT_GE(Until([&] {
                nearest = std::min(nearest, Ground::Distance(player->Position(), between.object->Position()));
                return fighter.GetActID() == ActID::Attack1;
              }),
              0);
    // Outside the damage radius means it went around, inside means it ran through; IgnoreZOC
    // decides which.
    EXPECT_EQ(nearest > between.GetDamageRadius(), !isFree);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(FighterTest, FollowsTheRulesOfTheAutoBattle) {
  using namespace Data::ActorAIScript;
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  // Two rules in order: avoid if the condition holds, else attack. The second has no condition, so
  // the fighter does something in either case, and the act tells whether the first one applied.
  ai->scriptRecords.resize(2);
  ai->scriptRecords[0].ActionID = static_cast<int>(ActionID::ActorAction_AvoidBack);
  ai->scriptRecords[1].ActionID = static_cast<int>(ActionID::ActorAction_NormalAttack);
  for (auto& record : ai->scriptRecords) record.Param = 1;
  Target({0, 0, 2}).InitHP(1000000, 1000000);
  const struct {
    InequalitySign sign;
    int hp;
    bool applies;
  } cases[]{{InequalitySign::OrLess, 500, true},    {InequalitySign::OrLess, 510, false},
            {InequalitySign::OrMore, 500, true},    {InequalitySign::OrMore, 490, false},
            {InequalitySign::Equal, 500, true},     {InequalitySign::NotEqual, 500, false},
            {InequalitySign::LessThan, 500, false}, {InequalitySign::GreaterThan, 510, true}};
  // HP are out of 1000 and the condition compares with 50 percent. So 500 is exactly on the limit,
  // 510 is 51 percent and 490 is 49, which tells "or less" from "less than".
  for (const auto& [sign, hp, applies] : cases) {
    SCOPED_TRACE(testing::Message() << static_cast<int>(sign) << " " << hp);
    Contents::Regulation::ActorAI_ScriptRecord::Condition condition;
    condition.ConditionID = static_cast<int>(ConditionID::RemainRatio_CurrentHP);
    condition.InequalitySign = static_cast<int>(sign);
    condition.Param = 50;
    ai->scriptRecords[0].Conditions = {condition};
    Global::questPlayer->SetHPLimit(hp);
    ai->Activate();
    EXPECT_GE(Until([&] { return fighter.GetActID() != ActID::Idle; }), 0);
    EXPECT_EQ(fighter.GetActID() == ActID::AvoidB, applies);
    // Switched off before waiting for Idle, or the auto battle would start the next act in
    // between.
    ai->Deactivate();
    ASSERT_TRUE(Reaches(ActID::Idle));
    player->Position({});
  }
  fighter.IsEnableNormalAttackMoveAssist = false;
  player->Position({0, 0, -10});
  Tap();
  Frames(1);
  EXPECT_EQ(fighter.GetActID(), ActID::Attack1) << "it runs for the auto battle only";
}

TEST_F(FighterTest, WinsByItself) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  for (uint32_t number : {101, 1318, 1534, 1701}) {
    SCOPED_TRACE(number);
    fighter.ReInitBattle();
    auto& attacker = fighter.battleParameter.m_AtkParam;
    attacker.m_Base = attacker.m_WepMin = attacker.m_WepMax = {250, 250, 250};
    // Filled up for each enemy, so that the losses of one fight don't decide the next.
    Global::questPlayer->PointCurrent.HP = 1000;
    EnemyAct& enemy = Add(number, {0, 0, 8});
    ai->Activate();
    // At 60 frames a second this gives each fight a minute.
    for (int i = 0; i < 3600 && !enemy.IsDeadHP(); ++i) Frames(1);
    EXPECT_TRUE(enemy.IsDeadHP());
    EXPECT_TRUE(fighter.IsAlive());
    ai->Deactivate();
  }
}

struct BoostedFighterTest : FighterTest {
  BoostedFighterTest()
      : FighterTest([](Content& content) {
          // Param4 is the factor of both boosts: the attack ratio goes from 1 to 2, and the CP
          // regained in a second from about 6 to about 12.
          Contents::Regulation::PSE_RatioParameter::Format ratios;
          ratios.Information = {{.Assign = "PSE_ATTACK_UP", .Param4 = 2},
                                {.Assign = "PSE_CP_REGENERATION_UP", .Param4 = 2}};
          content.Add(Contents::RegulationID::PSE_RatioParameter, ratios);
        }) {}
};

// The boost comes with some ways to be revived, and lasts until the next fall.
TEST_F(BoostedFighterTest, IsStrongerUntilItFallsAgain) {
  Target({0, 0, 5});
  auto& points = *Global::questPlayer;
  points.StartSetting(false, false);
  points.PointMaximum = {.HP = 1000, .CP = 100};
  // A reference, so the checks below read the value of that moment, also after the fall.
  const float& attack = fighter.battleParameter.m_AtkParam.m_PSEAttackRatio;
  // Empties the CP and returns what comes back by itself within a second.
  const auto recover = [&] {
    points.SetCPLimit(0);
    Frames(60);
    return points.GetCurrentCP();
  };
  ActorControlPanel::AutoRecoverCP = true;
  // The plain revival comes first, since a boost would last into the next round.
  for (const bool isBoosted : {false, true}) {
    points.SetHPLimit(0);
    points.SetCPLimit(0);
    fighter.Revive(isBoosted);
    EXPECT_EQ(points.GetCurrentHP(), 1000);
    EXPECT_EQ(points.GetCurrentCP(), 100);
    EXPECT_EQ(attack, isBoosted ? 2 : 1);
    EXPECT_NEAR(recover(), isBoosted ? 12 : 6, 1);
  }
  // More than the 1000 HP, so the fighter falls and loses the boost.
  fighter.HPConstantDamage(5000);
  EXPECT_EQ(attack, 1);
}

struct AilingFighterTest : FighterTest {
  enum { Panic = 1, Wire, Poison, Seal };

  AilingFighterTest()
      : FighterTest([](Content& content) {
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format ailments;
          // All of them have a chance of 100 percent, so that without resistance they take hold
          // for certain and the tests don't depend on luck.
          ailments.Information = {{.ID = Panic, .ActivePercentage = 100, .SubDuration = 10, .ElType = 6},
                                  {.ID = Wire, .ActivePercentage = 100, .SubDuration = 6, .ElType = 14},
                                  {.ID = Poison, .ActivePercentage = 100, .PercentageArg1 = 50, .ElType = 5},
                                  {.ID = Seal, .ActivePercentage = 100, .Duration = 1, .ElType = 12}};
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, ailments);
        }) {}
};

TEST_F(AilingFighterTest, IsHealedLessWhenItIsPoisoned) {
  auto& points = *Global::questPlayer;
  auto& status = fighter.statusAilment.m_AttributeStatus;
  // A resistance of 100 cancels the full chance of the poison.
  points.Resist.Dark = 100;
  EXPECT_FALSE(status.CalculationStatus(Poison, 0)) << "it wears something against it";
  points.Resist = {};
  EXPECT_TRUE(status.CalculationStatus(Poison, 0));
  Frames(1);
  points.SetHPLimit(500);
  // A fifth of 1000 would be 200. The poison's 50 percent leaves 100 of it, so 500 becomes 600.
  fighter.ActivateRecoverHP(0.2f);
  EXPECT_EQ(points.GetCurrentHP(), 600);
}

TEST_F(AilingFighterTest, CanUseASealedChipLater) {
  Equip(ChipSlot::Slot1, {.Function = FunctionID::ParamUp});
  StartChips();
  Target({0, 0, 6});
  fighter.statusAilment.m_AttributeStatus.CalculationSpecialState(Seal, 0, 0);
  // The seal lasts one second: after 30 frames it still holds, after 90 it is gone.
  Frames(30);
  EXPECT_FALSE(fighter.IsBootChipAbility(ChipSlot::Slot1));
  Frames(60);
  EXPECT_TRUE(fighter.IsBootChipAbility(ChipSlot::Slot1));
}

TEST_F(AilingFighterTest, DodgesAnywhereInPanic) {
  Target({0, 0, 6});
  fighter.statusAilment.m_AttributeStatus.CalculationStatus(Panic, 0);
  Frames(1);
  std::set<ActID> ways;
  // The flick is the same each time, so more than two different acts in the set show that panic
  // picks the direction.
  for (int i = 0; i < 20; ++i) {
    input.RequestFlick(Inputter::Player, Direct::Back);
    Frames(1);
    ways.insert(fighter.GetActID());
    EXPECT_TRUE(Reaches(ActID::Idle));
  }
  EXPECT_GT(ways.size(), 2u);
}

TEST_F(AilingFighterTest, StrugglesFreeOfAWireByItself) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  Target({0, 0, 6});
  ai->Activate();
  auto& status = fighter.statusAilment.m_AttributeStatus;
  ASSERT_TRUE(status.CalculationSpecialState(Wire, 0, 0));
  Frames(2);
  EXPECT_TRUE(status.IsActiveSpecialState());
  // The test sends no input here, so the struggling has to come from the auto battle.
  Frames(600);
  EXPECT_FALSE(status.IsActiveSpecialState());
}

TEST_F(FighterTest, SuffersFromEachEnemy) {
  const int& hp = Global::questPlayer->PointCurrent.HP;
  for (uint32_t number : {101, 1318, 1534, 1701}) {
    EnemyAct& enemy = Add(number, {0, 0, 6});
    const int before = hp;
    int seconds = 0;
    // Looks once a second and stops at the first loss, or gives up after 60 seconds. `hp` is a
    // reference and follows the points.
    while (hp == before && seconds < 60) {
      Frames(60);
      ++seconds;
    }
    EXPECT_LT(hp, before) << number << " has not hit in a minute";
    enemy.Kill();
    Frames(300);
    fighter.ReInitBattle();
    player->Position({});
  }
}

// Its way has a curve. Whoever stands within would be circled for ever.
TEST_F(FighterTest, ReachesWhoeverStandsBesideItsWay) {
  Wear(Definition::WeaponType::DualBlade);
  EnemyAct& enemy = Target({3.5f, 0, 0});
  // Both places are at a right angle to the fighter's heading, one close and one farther off. The
  // same enemy is moved, and the fighter goes back to its start for each.
  for (float aside : {2.5f, 4.0f}) {
    SCOPED_TRACE(aside);
    enemy.object->Position({aside, 0, 0});
    player->Position({});
    player->Rotation({});
    Tap();
    EXPECT_TRUE(Reaches(ActID::Attack1));
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(FighterTest, WhoFallsWhileNobodySeesHimCanBeRevived) {
  Target({0, 0, 5});
  fighter.Enable(false);
  // It falls while it is disabled, so the fall may not have run its usual course when Revive is
  // called.
  fighter.HPConstantDamage(5000);
  fighter.Enable(true);
  Frames(10);
  fighter.Revive();
  EXPECT_TRUE(Reaches(ActID::Idle));
}
