/*
 * Puts chips with abilities into a running fight and measures what they change: damage dealt and
 * suffered, HP, CP, elements and their limits. A test fills slots with Equip() or Use(),
 * StartChips() makes them ready, and the ability starts directly, by a tap or by itself. Frames
 * then pass until its effect shows in the player's points, the enemy's HP or the results of
 * ChipFunction. Several effects follow a frame or more after their cause, so the number of frames
 * between steps matters.
 */
#include "battle/battle_utility.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/fighter.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "status/deck_evaluation/composite_function.hpp"

using Definition::EndTimingID;
using Type = Definition::FunctionParamTypeID;
using BattleUtility::eAttributeState;

namespace {
struct AbilitiesTest : FighterTest {
  GlobalQuestPlayer& points = *Global::questPlayer;
  EnemyAct& enemy = Target({0, 0, 3});

  // Despite its name, SetHPLimit() sets the current HP, as the tests that count up from 500 show.
  // Starting below the maximum leaves room to heal as well as HP to pay with.
  AbilitiesTest() { points.SetHPLimit(500); }

  // Fills slot 2, readies the chips and starts the ability at once, without a tap or a gesture.
  // Other slots must be equipped before this call if they are to be readied with it. Calling it
  // again puts the next ability into the same slot.
  Ref<Chip> Use(FunctionID function, std::array<Type, 2> types, std::array<float, 3> values) {
    auto chip = Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::TimeProgress,
                                        .CoolTimeSupportType = 4,
                                        .Function = function,
                                        .FunctionParamType1 = types[0],
                                        .FunctionParamType2 = types[1],
                                        .FunctionParam1 = values[0],
                                        .FunctionParam2 = values[1],
                                        .FunctionParam3 = values[2]});
    // Fire differs from the ice that Deal() strikes with, so a test can tell the chip's element
    // from the attack's.
    chip->Spec.Element = Definition::MagicAttribute::Fire;
    StartChips();
    ChipFunction::StartAbilityFunction(ChipSlot::Slot2);
    return chip;
  }
  // A long frame: it runs out within a few of them.
  void Pass() {
    engine.Frame(0.5f);
    ChipFunction::UpdateAbilityFunction();
  }
  // What 1000 of damage become.
  int64_t Deal(const Definition::AttackInfo& attack = {}) {
    BattleUtility::AttackerParam attacker;
    attacker.m_AttackInfo = attack;
    attacker.m_AttackAttr = Definition::MagicAttribute::Ice;
    int64_t damage = 1000;
    ChipFunction::SetAttackEnemyRace(enemy.RaceName);
    ChipFunction::CalcDamageRatio(attacker, damage, enemy, enemy.m_RcvParam, false);
    return damage + ChipFunction::CalcAddDamageRate(damage, attacker, false);
  }

  // A snapshot of what abilities can touch, in a fixed order, so that two of them can be compared
  // as a whole. Functions that change an argument get a round starting value, 1000 or 100. An
  // ability that affects something new needs its figure added here, or a leftover would go unseen.
  std::vector<float> Figures() {
    const auto& attacker = fighter.battleParameter.m_AtkParam;
    int64_t taken = 1000;
    ChipFunction::CalcDamageCutRate(taken, {});
    float chance = 100, interval = 100;
    ChipFunction::GetAbnormalInvalidProbability(eAttributeState::eBurn, chance);
    ChipFunction::GetRecoveryIntervalCP(interval);
    std::vector<float> figures{static_cast<float>(Deal()),
                               static_cast<float>(taken),
                               static_cast<float>(points.GetMaximumHP()),
                               static_cast<float>(points.GetMaximumCP()),
                               static_cast<float>(ChipFunction::GetShieldHP()),
                               ChipFunction::GetStrengtheningRatio(ChipSlot::Slot2),
                               ChipFunction::GetConsumeCP(ChipSlot::Slot2),
                               ChipFunction::GetNcreaseCP(ChipSlot::Slot2),
                               ChipFunction::GetBasePowerRatio(),
                               ChipFunction::GetMotionSpeedRatio(false),
                               ChipFunction::GetCriticalAdditiveRatio(false),
                               ChipFunction::GetAvoidanceRatio(),
                               static_cast<float>(ChipFunction::IsAlwaysJA() + ChipFunction::IsDownInvalidity()),
                               chance,
                               interval};
    // Both the value and its upper limit, for each of the six elements.
    for (int i = 0; i < 6; ++i) {
      const auto element = static_cast<Definition::MagicAttribute>(i);
      figures.push_back(points.Attribute[element]);
      figures.push_back(static_cast<float>(points.GetAttributeMaxValue(element)));
    }
    for (const auto& values : {attacker.AdditiveAttack, fighter.battleParameter.m_RcvParam.m_AdditiveRcv})
      figures.insert(figures.end(), values.begin(), values.end());
    return figures;
  }
};
}  // namespace

// What does something in a fight is worth something in a palette, too: each ability has a row in both tables.
TEST(Abilities, StandInBothTables) {
  // Whatever a lookup without an ability returns serves as the mark for "no row", so this does not
  // depend on that being null.
  const ChipScript* none = FindChipScript(FunctionID::Dummy);
  for (int id = 1; id < static_cast<int>(FunctionID::SpecialAction); ++id)
    EXPECT_EQ(FindChipScript(static_cast<FunctionID>(id)) != none,
              DeckEvaluation::CompositeFunction::Rates(static_cast<FunctionID>(id)))
        << id;
}

// Whatever happens meanwhile.
TEST_F(AbilitiesTest, AllTakeBackWhatTheyBring) {
  // Values above zero leave something to take for abilities that lower them.
  points.Attribute.Fire = 100;
  fighter.battleParameter.m_AtkParam.AdditiveAttack = fighter.battleParameter.m_RcvParam.m_AdditiveRcv = {50, 50, 50};
  const auto before = Figures();
  // The parameter types decide what an ability does, so each function is tried with every pair.
  const std::array<Type, 2> types[]{{Type::Fire, Type::Ice},
                                    {Type::Attack, Type::Defence},
                                    {Type::WeakPointElement, Type::HP},
                                    {Type::AtkPowerUpCoeff, Type::CPPlus},
                                    {Type::Abnormal, Type::ResistAbnormal},
                                    {Type::AllElement, Type::AllMap},
                                    {Type::Weapon, Type::AllQuest}};
  int working = 0;
  for (int id = 1; id < 300; ++id) {
    for (const auto& [T1, T2] : types) {
      SCOPED_TRACE(testing::Message() << id << " with " << static_cast<int>(T1));
      points.SetHPLimit(500);
      points.SetCPLimit(50);
      Use(static_cast<FunctionID>(id), {T1, T2}, {10.5f, 20.5f, 30.5f});
      const bool works = ChipFunction::IsChipActivated(ChipSlot::Slot2);
      // The comparison of addresses holds for the first pair alone, so a function is counted once
      // and not seven times.
      working += works && &T1 == &types[0][0];
      // Taps, counters, damage and defeats may each add to a running ability, and these additions
      // must be taken back, too.
      for (int i = 0; i < 7; ++i) {
        ChipFunction::TapAttackParamUp({}, false, true);
        ChipFunction::ActionCounterParamUp();
        ChipFunction::RecoveryAfterDamage();
        ChipFunction::DefeatRecover();
        Pass();
      }
      // None of these events may end the ability early or start one that was idle.
      EXPECT_EQ(ChipFunction::IsChipActivated(ChipSlot::Slot2), works);
      // The bound makes an ability that never ends fail below instead of hanging the test.
      for (int i = 0; i < 40 && ChipFunction::IsChipActivated(ChipSlot::Slot2); ++i) Pass();
      EXPECT_FALSE(ChipFunction::IsChipActivated(ChipSlot::Slot2));
      // Stops at the first difference, because a leftover would spoil every later comparison.
      ASSERT_EQ(Figures(), before);
    }
  }
  // Without this the test would also pass if nothing ever started. Of 299 functions more than 260
  // must work.
  EXPECT_GT(working, 260);
}

TEST_F(AbilitiesTest, MakeAttacksStrongerThatFit) {
  enemy.RaceName = "Darker";
  enemy.m_RcvParam.m_BaseResistAttr = {0.1f, 0, 0.1f, 0.1f, 0.1f, 0.1f};  // weak against ice
  Definition::AttackInfo art;
  art.SetPhotonArtsID(SpAttackID::PA_Sword3);
  // A bonus of 50 that fits turns 1000 into 1500; one that does not fit leaves 1000. The enemy is
  // a Darker weak against ice and the attack is ice, so rows naming Dragon, Native or Fire bring
  // nothing. The exception row names the very race it leaves out. The last column repeats the
  // attack as a photon art.
  const struct {
    FunctionID function;
    Type T1, T2;
    int64_t plain, ofArt;
  } cases[]{{FunctionID::AbilityLevelPowerUp, {}, {}, 1500, 1500},
            {FunctionID::EffectiveRace, Type::Darker, {}, 1500, 1500},
            {FunctionID::EffectiveRace, Type::Dragon, {}, 1000, 1000},
            {FunctionID::EffectiveRace, Type::AllRaces, {}, 1500, 1500},
            {FunctionID::ExceptionEffectiveRace, Type::Darker, {}, 1000, 1000},
            {FunctionID::EffectiveAbnormal, Type::Abnormal, {}, 1000, 1000},
            {FunctionID::WeakPointAttrPowerUp_AddDamage, Type::Ice, {}, 1500, 1500},
            {FunctionID::WeakPointAttrPowerUp_AddDamage, Type::Fire, {}, 1000, 1000},
            {FunctionID::SpPowerUp2_AbsorbHP, Type::AtkPowerUpCoeff, {}, 1500, 1500},
            {FunctionID::SpPowerUp2_AbsorbHP, Type::AttrDamageCoeff, Type::Fire, 1000, 1000},
            {FunctionID::AddDamage, Type::Darker, {}, 1500, 1500},
            {FunctionID::AddDamage, Type::Native, {}, 1000, 1000},
            {FunctionID::StrengthenAdversity, {}, {}, 1500, 1500}};
  for (const auto& [function, T1, T2, plain, ofArt] : cases) {
    SCOPED_TRACE(testing::Message() << static_cast<int>(function) << " " << static_cast<int>(T1));
    Use(function, {T1, T2}, {50, 0, 0});
    EXPECT_EQ(Deal(), plain);
    EXPECT_EQ(Deal(art), ofArt);
  }
}

TEST_F(AbilitiesTest, FollowTheWeakPointsOfTheTarget) {
  // The resistances start with fire, then ice. The lowest marks the weak point, here ice.
  enemy.m_RcvParam.m_BaseResistAttr = {0.1f, 0, 0.1f, 0.1f, 0.1f, 0.1f};
  Use(FunctionID::AttrDPowerUp_Shield_AbnormalCounter, {Type::WeakPointElement}, {0, 50, 0});
  EXPECT_EQ(Deal(), 1000) << "a fire chip against ice";
  enemy.m_RcvParam.m_BaseResistAttr[0] = 0;
  // The weak points are looked at again in a frame, so a change does not count before one has
  // passed.
  Frames(1);
  EXPECT_EQ(Deal(), 1500);
}

TEST_F(AbilitiesTest, WaitUntilTheyBringSomething) {
  // Asks whether the chip could start but never starts it. The HP are set last, right before the
  // question: at 999 there is something to heal, at 1000 there is not, while a damage cut does not
  // care.
  const auto mayStart = [&](FunctionID function, int hp) {
    Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::EndOfBattle, .Function = function, .FunctionParam1 = 20});
    StartChips();
    points.SetHPLimit(hp);
    return ChipFunction::IsAbilityFunctionState(ChipSlot::Slot3);
  };
  EXPECT_TRUE(mayStart(FunctionID::RecoverAbnormal, 999));
  EXPECT_FALSE(mayStart(FunctionID::RecoverAbnormal, 1000));
  EXPECT_TRUE(mayStart(FunctionID::DamageCut, 1000));
  Use(FunctionID::DamageCut, {}, {50, 0, 0});
  EXPECT_FALSE(ChipFunction::IsAbilityFunctionState(ChipSlot::Slot3)) << "one at a time";
}

// Only players are kept from wasting them.
TEST_F(AbilitiesTest, StartByThemselvesHoweverLittleHPAreLeft) {
  points.SetHPLimit(1);
  for (const auto function : {FunctionID::AtkPowerUp_ReductHp, FunctionID::ParamDec_CPowerUp_RecoverCPSpeedUp,
                              FunctionID::ParamDec_CPowerUp_AbsorbHP_Disable,
                              FunctionID::CompensationStrengthen_ClassConditionEffect_LinkSlotConditionRaceEffect}) {
    Equip(ChipSlot::Slot3, {.CostProbability = 100,
                            .PutTiming = Definition::PutTimingID::BattleStart,
                            .EndTiming = EndTimingID::EndOfBattle,
                            .Function = function,
                            .FunctionParamType1 = Type::HP,
                            .FunctionParam2 = 20,
                            .FunctionParam3 = 20})
        ->Dynamic.AbilityType = 2;
    // No tap follows: the timing BattleStart and a probability of 100 must be enough, even with 1
    // HP.
    StartChips();
    EXPECT_TRUE(ChipFunction::IsChipActivated(ChipSlot::Slot3)) << static_cast<int>(function);
  }
}

TEST_F(AbilitiesTest, HelpNearTheTargetAlsoWhenBothTouch) {
  Use(FunctionID::DistanceParamUp, {Type::Fire, Type::Dummy}, {50, 200, 0});
  // 1.5 is near, 9 is not, and 0 means both stand on the same spot, where no direction exists. The
  // far steps in between show that the bonus is also taken back.
  for (const auto& [distance, fire] : {std::pair{1.5f, 50.0f}, {9.0f, 0.0f}, {0.0f, 50.0f}, {9.0f, 0.0f}}) {
    enemy.object->localPosition = {0, 0, distance};
    Frames(2);
    EXPECT_EQ(points.Attribute.Fire, fire) << distance;
  }
}

// Otherwise hits would heal the target, or do nothing.
TEST_F(AbilitiesTest, CountAnElementThatOthersHaveLoweredTooFarAsNone) {
  // None of the figures used below, at most 30, makes up for -60 when added, so the element stays
  // negative while the damage is calculated.
  points.Attribute.Fire = points.Attribute.Ice = -60;
  for (const auto function : {FunctionID::AttrAtkPowerUp, FunctionID::AtkPowerUp_AttrAddDamage, FunctionID::AttrPowerUp,
                              FunctionID::AttrPowerUp_AutoRecoverHP}) {
    Use(function, {Type::Fire, Type::Ice}, {0, 20, 30});
    EXPECT_GE(Deal(), 1000) << static_cast<int>(function);
  }
  EXPECT_EQ(CalcEnemyWeakPoint::GetEffectiveAttributeValue(Definition::MagicAttribute::Ice, Actor::ID::Player), 0);
  Use(FunctionID::AttrConversion, {Type::Ice, Type::Dummy}, {});
  // The untouched elements stand at 0 and are stronger than -60, so ice is raised to 0.
  EXPECT_EQ(points.Attribute.Ice, 0) << "as strong as the strongest";
}

TEST_F(AbilitiesTest, LeaveTheirBearerSomeHP) {
  Use(FunctionID::MaximumHPDownPowerUp_MaximumCPUp_DamageCut_MotionUp, {}, {10, 100, 0});
  // However far the maximum falls, the ability must not kill whoever uses it.
  EXPECT_GT(points.GetCurrentHP(), 0);
}

TEST_F(AbilitiesTest, BringMoreCPThanThePlayerCanHave) {
  points.SetCPLimit(50);
  Use(FunctionID::ParamUp, {Type::CPPlus}, {30, 0, 0});
  // Both rise by the same 30: the maximum from 100 to 130 and the current CP from 50 to 80.
  EXPECT_EQ(points.GetMaximumCP(), 130);
  EXPECT_EQ(points.GetCurrentCP(), 80);
}

TEST_F(AbilitiesTest, GiveBackWhatThePlayerDeals) {
  int hp = 500;
  // Ten percent of 100 damage heals 10 HP. The last row asks for a just attack, which the saved
  // one is not, so the expected HP go 510, 520, 520.
  for (auto [function, type] : {std::pair(FunctionID::AbsorbHP, Type::Dummy),
                                {FunctionID::AtkPowerUp_AbsorbHP, Type::Fire},  // which names no kind of attack
                                {FunctionID::AtkPowerUp_AbsorbHP, Type::JustAttack}}) {
    Use(function, {Type::Dummy, type}, {10, 1000, 0});
    ChipFunction::SaveAttackDamage(100, false, Definition::AttackType::Attack);
    Frames(1);
    EXPECT_EQ(points.GetCurrentHP(), hp += type == Type::JustAttack ? 0 : 10);
    // Saved damage is used up by one frame; a second must not heal again.
    Frames(1);
    EXPECT_EQ(points.GetCurrentHP(), hp);
  }
}

TEST_F(AbilitiesTest, BringMoreCPWithEachHit) {
  Use(FunctionID::AtkPowerUp_RecoverCPUp_WAttrPowerUp, {}, {0, 100, 0});
  // Enough HP to survive the hit, so the fight goes on.
  enemy.InitHP(1000000, 1000000);
  points.SetCPLimit(10);
  Tap();
  // The result of Until() is read as the number of frames it took, and one below 0 as a condition
  // that never came true.
  EXPECT_GE(Until([&] { return points.GetCurrentCP() > 10; }), 0);
  EXPECT_EQ(points.GetCurrentCP(), 20);
}

TEST_F(AbilitiesTest, GrowWithTheCP) {
  points.SetCPLimit(30);
  Use(FunctionID::RemainingCPParamUp, {Type::Fire}, {50, 0, 0});
  // 30 of 100 CP are left, so 30 percent of the 50 arrive.
  EXPECT_EQ(points.Attribute.Fire, 15);
}

TEST_F(AbilitiesTest, RaiseWithTheCPWhatTheTargetFears) {
  points.SetCPLimit(30);
  enemy.m_RcvParam.m_BaseResistAttr = {0.1f, 0, 0.1f, 0.1f, 0.1f, 0.1f};
  Use(FunctionID::RemainingCPParamUp, {Type::WeakPointElement}, {50, 0, 0});
  EXPECT_EQ(points.Attribute.Ice, 15);
  enemy.m_RcvParam.m_BaseResistAttr = {0, 0.1f, 0.1f, 0.1f, 0.1f, 0.1f};
  // The bonus moves with the weak point: ice loses its 15 and fire gets them.
  Frames(1);
  EXPECT_EQ(points.Attribute.Ice, 0) << "another target";
  EXPECT_EQ(points.Attribute.Fire, 15);
  Use(FunctionID::RemainingCPParamUp, {Type::CPPlus}, {50, 0, 0});
  // This ability raises the very maximum its share is taken from. Several frames show that it
  // settles at 100 + 15 and does not feed on itself.
  Frames(10);
  EXPECT_EQ(points.GetMaximumCP(), 115);
}

TEST_F(AbilitiesTest, GrowWithEachJustAttackAfterTheFirst) {
  Use(FunctionID::ConsecutivePowerUp_MotionUp, {}, {0, 50, 0});
  // The first just attack only begins the row; the second and third add 50 percent each.
  for (const int64_t damage : {1000, 1500, 2000}) {
    ChipFunction::TapAttackParamUp({}, false, true);
    EXPECT_EQ(Deal(), damage);
  }
}

TEST_F(AbilitiesTest, StrikeBackAtTheTarget) {
  Use(FunctionID::AtkPowerUp_CounterAttack, {}, {0, 10, 300});
  const int64_t before = enemy.HP().Current;
  // Ten percent of the square: 50 * 50 gives 250, while 100 * 100 would give 1000 and stops at
  // 300.
  const struct { int64_t suffered, answer; } cases[]{{50, 250}, {100, 300}};  // the square of it, up to a limit
  int64_t lost = 0;
  for (const auto& [suffered, answer] : cases) {
    ChipFunction::SaveDamageInfo(50, enemy.ManagedIndex + 1);  // another one's hit changes nothing
    ChipFunction::SaveDamageInfo(suffered, enemy.ManagedIndex);
    // The blow falls between the fourth and the eighth frame, so the HP are compared once before
    // it and once after it.
    Frames(4);
    EXPECT_EQ(enemy.HP().Current, before - lost);
    Frames(4);
    EXPECT_EQ(enemy.HP().Current, before - (lost += answer));
  }
}

// Each unit that does so softens one.
TEST_F(AbilitiesTest, LeaveTheFirstHitsToTheUnits) {
  StartChips();
  // The entries are used up in order: half of 100 leaves 50, a quarter off leaves 75, and with the
  // list empty the full 100 come through.
  BattleChips::Current()->firstDamageCuts = {0.5f, 0.25f};
  for (const int64_t left : {50, 75, 100}) {
    int64_t damage = 100;
    ChipFunction::CalcDamageCutRate(damage, {});
    EXPECT_EQ(damage, left);
  }
}

// One also strikes whoever stands beside the target.
TEST_F(AbilitiesTest, ThrowBombsAtOneOrAll) {
  EnemyAct& other = Add(1534, {4, 0, 3});
  // Kept from moving, so that the distance set for each case holds.
  other.SetStop(true);
  using enum Definition::TergetID;
  for (const auto& [target, distance, suffers] :
       {std::tuple(Terget, 4.0f, false), {Terget, 0.5f, true}, {AllEnemy, 4.0f, true}}) {
    SCOPED_TRACE(distance);
    other.object->Position({distance, 0, 3});
    // Refilled for each case, so that a loss can only come from the bomb thrown in it.
    enemy.InitHP(100000, 100000);
    other.InitHP(100000, 100000);
    Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::Instancy,
                            .Terget = target,
                            .Function = FunctionID::DamageBom,
                            .FunctionParamType1 = Type::Attack,
                            .FunctionParam1 = 1000});
    StartChips();
    // The tap is made from idle, so an earlier gesture cannot interfere with it.
    ASSERT_TRUE(Reaches(ActID::Idle));
    TapChip(ChipSlot::Slot3);
    EXPECT_GE(Until([&] { return enemy.HP().Current < 100000; }), 0);
    // Read in the frame in which the target is hit, so the neighbour must have suffered by then.
    EXPECT_EQ(other.HP().Current < 100000, suffers);
  }
}

// Whoever pays for it with HP throws one that has its own strength only, and pays once, however many it strikes.
TEST_F(AbilitiesTest, ThrowBombsForHP) {
  EnemyAct& beside = Add(1534, {0.5f, 0, 3});
  beside.SetStop(true);
  // More parts mean more places to strike, which must not make the player pay more often.
  AddParts(enemy, 2);
  int64_t lost[2];
  // A high attack makes the two throws clearly different: the free one includes it, the paid one
  // does not.
  fighter.battleParameter.m_AtkParam.m_Base = {500, 500, 500};
  // The first round has a price of 0 and the second one of 10 percent of the maximum HP, which the
  // last check on the player subtracts from 500.
  for (int i = 0; i < 2; ++i) {
    enemy.InitHP(100000, 100000);
    points.SetHPLimit(500);
    Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::Instancy,
                            .Terget = Definition::TergetID::Terget,
                            .Function = FunctionID::AttrDamageBom_ReductHP,
                            .FunctionParamType1 = Type::AttackFireArm,
                            .FunctionParamType2 = Type::Fire,
                            .FunctionParam1 = 1000,
                            .FunctionParam3 = static_cast<float>(i * 10)});
    StartChips();
    ASSERT_TRUE(Reaches(ActID::Idle));
    TapChip(ChipSlot::Slot3);
    EXPECT_GE(Until([&] { return enemy.HP().Current < 100000; }), 0);
    lost[i] = 100000 - enemy.HP().Current;
  }
  EXPECT_LT(lost[1], lost[0]);
  EXPECT_EQ(points.GetCurrentHP(), 500 - points.GetMaximumHP() / 10);
  EXPECT_LT(beside.HP().Current, beside.HP().Max);
}

// Its cannon strikes the target alone, and no harder than the chip says.
TEST_F(AbilitiesTest, CallTheMascot) {
  EnemyAct& beside = Add(1534, {0.5f, 0, 3});
  beside.SetStop(true);
  // The raised attack must not matter: the target loses exactly 10000 below.
  fighter.battleParameter.m_AtkParam.m_Base = {500, 500, 500};
  enemy.InitHP(100000, 100000);
  beside.InitHP(100000, 100000);
  Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::Instancy,
                          .Terget = Definition::TergetID::Terget,
                          .Function = FunctionID::DamageBom,
                          .FunctionParam2 = 1e6f,
                          .FunctionParam3 = 1,
                          .AbilityEffectId = Definition::AbilityEffectID::PlumkinCannon});
  StartChips();
  ASSERT_TRUE(Reaches(ActID::Idle));
  TapChip(ChipSlot::Slot3);
  EXPECT_GE(Until([&] { return enemy.HP().Current < 100000; }), 0);
  EXPECT_EQ(enemy.HP().Current, 90000);
  EXPECT_EQ(beside.HP().Current, 100000);
}

TEST_F(AbilitiesTest, ThrowTheBombsOfOtherChipsOneAfterAnother) {
  // Both strike all enemies and are never tapped themselves; the chip in slot 5 sets them off.
  for (const auto slot : {ChipSlot::Slot3, ChipSlot::Slot4})
    Equip(slot, {.EndTiming = EndTimingID::Instancy,
                 .Terget = Definition::TergetID::AllEnemy,
                 .Function = FunctionID::DamageBom,
                 .FunctionParamType1 = Type::Attack,
                 .FunctionParam1 = 1000});
  Equip(ChipSlot::Slot5, {.EndTiming = EndTimingID::TimeProgress,
                          .CoolTimeSupportType = 9,
                          .Function = FunctionID::ActiveChipUse_AtkPowerUp});
  StartChips();
  ASSERT_TRUE(Reaches(ActID::Idle));
  TapChip(ChipSlot::Slot5);
  // Remembers the HP at the time of the call, so a second call measures the time from the first
  // bomb to the next one.
  const auto falls = [&] {
    const int64_t before = enemy.HP().Current;
    return Until([&] { return enemy.HP().Current < before; });
  };
  EXPECT_GT(falls(), 10) << "not before the gesture";
  // The bombs fall about 12 frames apart, not together.
  EXPECT_NEAR(falls(), 12, 1);
}

TEST_F(AbilitiesTest, StartTheOtherChips) {
  Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::TimeProgress,
                          .CoolTimeSupportType = 5,
                          .Function = FunctionID::ParamUp,
                          .FunctionParamType1 = Type::Fire,
                          .FunctionParam1 = 50});
  Equip(ChipSlot::Slot4, {.Function = FunctionID::PhotonArts, .FunctionParam1 = 1001});
  // Called last, because it readies the chips of all slots before it starts its own. Its 50
  // strengthen attacks, so the 50 of fire checked below come from slot 3. The photon art in slot 4
  // is no ability to start and stays idle.
  Use(FunctionID::ActiveChipUse_AtkPowerUp, {}, {50, 0, 0});
  EXPECT_TRUE(ChipFunction::IsChipActivated(ChipSlot::Slot3));
  EXPECT_FALSE(ChipFunction::IsChipActivated(ChipSlot::Slot4));
  EXPECT_EQ(points.Attribute.Fire, 50);
}
