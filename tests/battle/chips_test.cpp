/*
 * Checks what ability chips do in battle: how they start, what they cost, how long they last and
 * what they change. A test puts chips into slots with Equip, calls StartChips, then sets an
 * ability off by a tap, by a direct ChipFunction call or by something that happens in battle.
 * Results are read from the player's points, the fighter's battle parameters or ChipFunction's own
 * queries. Ref handles let a test alter a chip afterwards, usually followed by another StartChips.
 * Times are given to chips in seconds and to Frames in frames, at sixty to the second.
 */
#include "battle/actor/battle_actor_ai.hpp"
#include "battle/fighter.hpp"
#include "state/global_quest.hpp"

using Definition::EndTimingID;
using Definition::PutTimingID;
using Type = Definition::FunctionParamTypeID;
using LinkSkill = Definition::LinkSkillFunctionID;

namespace {
// Shared by the tests below, which add to FighterTest short names for the player's figures and a
// way to attach child chips.
struct ChipsTest : FighterTest {
  // Bound when the fixture is built, after FighterTest, so the global player must exist by then.
  // Both members are references: fire shows the present value at each reading, not the one from
  // the start of the test.
  GlobalQuestPlayer& points = *Global::questPlayer;
  const float& fire = points.Attribute.Fire;

  // A child chip with a link skill, of the chip in slot 2.
  Ref<Chip> AddChild(Chip& parent, LinkSkill skill, std::array<float, 3> values,
                     Definition::LinkSkillPutTimingID timing = {}, Type type = {}) {
    auto child = MakeChip({});
    // Copied at this moment, so a test that cares about the element has to set it on the parent
    // before it calls AddChild.
    child->Spec.Element = parent.Spec.Element;
    // Link skills that grow by level count this one level: {5, 5} for a shield makes 5 + 5 × 1 =
    // 10 percent.
    child->Dynamic.AbilityLevel = 1;
    child->ChildSkillEffect = {.SkillID = static_cast<int>(skill),
                               .PutTiming = timing,
                               .FunctionParamType1 = type,
                               .FunctionParam1 = values[0],
                               .FunctionParam2 = values[1],
                               .FunctionParam3 = values[2]};
    // The palette entry is what ties the child to its parent, by item number and parent slot. The
    // parent therefore has to sit in Slot2, and the entry stays in the palette until something
    // else takes it out.
    Parameter::Item::ChildrenChip place;
    place.Enable = true;
    place.ItemNO = child->ItemNO;
    place.ParentSlotNo = static_cast<int>(ChipSlot::Slot2);
    Global::player->Equipment->Palette[0].ChildrenChip.push_back(place);
    return child;
  }
};
}  // namespace

// Twice: the second time finds everything as the first did.
TEST_F(ChipsTest, WorksForAWhileWhenThePlayerStartsIt) {
  Target({0, 0, 3});
  Equip(ChipSlot::Slot2, {.CostCP = 10,
                          .CoolTime = 2,
                          .EndTiming = EndTimingID::TimeProgress,
                          .CoolTimeSupportType = 5,
                          .Terget = Definition::TergetID::Player,
                          .Function = FunctionID::ParamUp,
                          .FunctionParamType1 = Type::Fire,
                          .FunctionParam1 = 50});
  StartChips();
  ActorControlPanel::AutoRecoverCP = true;
  for (int use = 0; use < 2; ++use) {
    // Gives 20 CP anew in each round, so that the price of 10 leaves 10 both times.
    points.SetCPLimit(20);
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::Chip);
    EXPECT_EQ(points.GetCurrentCP(), 10);
    EXPECT_EQ(fire, 50);
    ASSERT_TRUE(Reaches(ActID::Idle));
    EXPECT_EQ(points.GetCurrentCP(), 10) << "they take their time to come back";
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "it is running";
    // The ability lasts 5 seconds, or 300 frames, counted from the tap. About 60 of them have gone
    // by in the chip action before the fighter is idle again, and the margin of 30 allows for its
    // exact length.
    EXPECT_NEAR(Until([&] { return fire == 0; }), 300 - 60, 30);
    EXPECT_TRUE(ChipFunction::IsAbilityCoolTime(ChipSlot::Slot2));
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID(), ActID::Idle) << "it rests";
    // One frame more than the CoolTime of 2 seconds, so the next round finds the chip ready.
    Frames(121);
  }
}

TEST_F(ChipsTest, MayLastUntilThePlayerAvoidsOrIsHit) {
  Target({0, 0, 3});
  // Sixty seconds is far longer than the test waits, so when the effect is gone after two frames
  // it was the event that ended it and not the clock.
  auto chip = Equip(ChipSlot::Slot2, {.CoolTimeSupportType = 60,
                                      .Function = FunctionID::ParamUp,
                                      .FunctionParamType1 = Type::Fire,
                                      .FunctionParam1 = 50});
  for (const auto end : {EndTimingID::Slide, EndTimingID::Damage}) {
    // The chip is changed in place through its handle, and StartChips then begins anew with the
    // other ending.
    chip->Static.EndTiming = end;
    StartChips();
    TapChip(ChipSlot::Slot2);
    ASSERT_TRUE(Reaches(ActID::Idle));
    EXPECT_EQ(fire, 50);
    auto blow = Blow(1);
    if (end == EndTimingID::Slide)
      input.RequestFlick(Inputter::Player, Direct::Left);
    else
      fighter.Damage(blow, {}, 0);
    Frames(2);
    EXPECT_EQ(fire, 0);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
}

TEST_F(ChipsTest, AreCutShortUnlessTheyLastForTheWholeBattle) {
  // Both rounds are alike but for the ending: one chip is bound to the battle, the other to its 60
  // seconds.
  for (const auto end : {EndTimingID::EndOfBattle, EndTimingID::TimeProgress}) {
    Equip(ChipSlot::Slot2, {.EndTiming = end, .CoolTimeSupportType = 60, .Function = FunctionID::ParamUp});
    StartChips();
    ChipFunction::StartAbilityFunction(ChipSlot::Slot2);
    Frames(2);
    // Leaves the chip one second. The 70 frames that follow outlast it, so a timed ability is over
    // by then, while one for the whole battle ignores the cut.
    ChipFunction::ActiveChipRemainTime(ChipSlot::Slot2, 1);
    Frames(70);
    EXPECT_EQ(ChipFunction::IsChipActivated(ChipSlot::Slot2), end == EndTimingID::EndOfBattle);
  }
}

// Also those of other groups that do the same.
TEST_F(ChipsTest, KeepOthersOfTheirKindFromStarting) {
  constexpr int shifta = 812, deband = 827;
  const Parameter::Item::Chip::Static rules{.EndTiming = EndTimingID::EndOfBattle, .Function = FunctionID::ParamUp};
  Equip(ChipSlot::Slot2, rules)->Dynamic.AbilityGroupID = shifta;
  auto other = Equip(ChipSlot::Slot3, rules);
  StartChips();
  ChipFunction::StartAbilityFunction(ChipSlot::Slot2);
  // Only the chip in Slot2 runs; the other is merely asked about. Its group is changed after
  // StartChips, so IsExclusion has to read the group at the time of the call. Group 814 is shut
  // out by 812 although the numbers differ, 827 is not.
  for (const auto& [group, isExcluded] : {std::pair{shifta, true}, {shifta + 2, true}, {deband, false}}) {
    other->Dynamic.AbilityGroupID = group;
    EXPECT_EQ(ChipFunction::IsExclusion(ChipSlot::Slot3), isExcluded) << group;
  }
}

TEST_F(ChipsTest, HealsOnlyWhoNeedsIt) {
  Target({0, 0, 3});
  Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::Instancy, .Function = FunctionID::RecoverHP, .FunctionParam1 = 20});
  StartChips();
  // HP is still full here, so the tap must not even begin the chip action.
  TapChip(ChipSlot::Slot3);
  EXPECT_EQ(fighter.GetActID(), ActID::Idle);
  points.SetHPLimit(500);
  TapChip(ChipSlot::Slot3);
  // The 20 is a percentage of the maximum of 1000, not of what is left: 500 + 200 = 700. From the
  // 500 it would be only 600.
  EXPECT_EQ(points.GetCurrentHP(), 700);
  Frames(1);
  EXPECT_FALSE(ChipFunction::IsChipActivated(ChipSlot::Slot3));
}

TEST_F(ChipsTest, SupportsByItself) {
  struct Case {
    PutTimingID timing;
    void (*happens)();
  };
  BattleUtility::AttackerParam justAttack;
  justAttack.m_bJustAttack = true;
  auto support = Equip(ChipSlot::Slot4, {.CostProbability = 100,
                                         .PutTiming = PutTimingID::Hit_JustAttack,
                                         .EndTiming = EndTimingID::TimeProgress,
                                         .CoolTimeSupportType = 1,
                                         .Function = FunctionID::CriticalUp,
                                         .FunctionParam1 = 25});
  support->Dynamic.AbilityType = 2;
  StartChips();
  // Reports one hit and then reads the critical bonus, so a result shows whether that hit has set
  // the chip off. The same attacker is reused, with only the just attack flag changed.
  const auto hit = [&](bool isJust) {
    justAttack.m_bJustAttack = isJust;
    ChipFunction::SearchAbilityFunctionHit(Definition::AttackType::Attack, justAttack);
    return ChipFunction::GetCriticalAdditiveRatio(false);
  };
  EXPECT_EQ(hit(false), 0);
  EXPECT_EQ(hit(true), 0.25f);
  // Two frames more than the one second that the ability lasts.
  Frames(62);
  EXPECT_EQ(ChipFunction::GetCriticalAdditiveRatio(false), 0);

  // The chance is in percent: 0 rules the start out and 100 makes it certain, which keeps luck out
  // of these tests.
  support->Static.CostProbability = 0;
  StartChips();
  EXPECT_EQ(hit(true), 0) << "no luck";
  support->Static.CostProbability = 100;
  support->Static.PutTiming = PutTimingID::BattleStart;
  // With this timing StartChips itself sets the ability off, and no hit is needed.
  StartChips();
  EXPECT_EQ(ChipFunction::GetCriticalAdditiveRatio(false), 0.25f);
  // Holds back abilities that start with the battle. The StartChips after it also ends the one
  // that was running, which is why the bonus falls from 0.25 to 0.
  ChipFunction::DisableStartEffect();
  StartChips();
  EXPECT_EQ(ChipFunction::GetCriticalAdditiveRatio(false), 0) << "a battle that goes on";
  // Undoes the switch above, so that it does not stay off beyond this test.
  ChipFunction::EnableStartEffect();
}

TEST_F(ChipsTest, LetsTheStrongestRivalStart) {
  // All three react to damage. The 50 in Slot3 beats the 30 before it, and the equal 50 in Slot4
  // does not replace it, so a tie goes to the earlier slot.
  for (auto [slot, percent] : {std::pair(ChipSlot::Slot2, 30.0f), {ChipSlot::Slot3, 50.0f}, {ChipSlot::Slot4, 50.0f}})
    Equip(slot, {.CostProbability = 100,
                 .PutTiming = PutTimingID::Damage,
                 .EndTiming = EndTimingID::EndOfBattle,
                 .Function = FunctionID::DamageCut,
                 .FunctionParam1 = percent})
        ->Dynamic.AbilityType = 2;
  StartChips();
  ChipFunction::SearchAbilityFunctionDamageBefore();
  EXPECT_FALSE(ChipFunction::IsChipActivated(ChipSlot::Slot2));
  EXPECT_TRUE(ChipFunction::IsChipActivated(ChipSlot::Slot3));
  EXPECT_FALSE(ChipFunction::IsChipActivated(ChipSlot::Slot4)) << "no stronger than the one before it";
  // An odd number shows the rounding: half of 101 is 50.5 and the fraction is dropped. It also
  // shows that one cut alone counts, since the 30 percent on top would leave about 35.
  int64_t damage = 101;
  ChipFunction::CalcDamageCutRate(damage, {});
  EXPECT_EQ(damage, 50);
}

TEST_F(ChipsTest, StartsADamageCutThatIsStrongerThanThoseBeforeIt) {
  // The two chips swap slots between the rounds. The cut of 20 is weaker than the 30 that already
  // works, yet it starts when it sits in the earlier slot, because only the slots before it are
  // compared. Behind the 30 it stays off.
  for (auto [slot, other] : {std::pair(ChipSlot::Slot2, ChipSlot::Slot3), {ChipSlot::Slot3, ChipSlot::Slot2}}) {
    const auto equip = [](auto chip) { chip->Dynamic.AbilityType = 2; };
    equip(Equip(slot, {.CostProbability = 100,
                       .PutTiming = PutTimingID::Damage,
                       .EndTiming = EndTimingID::EndOfBattle,
                       .Function = FunctionID::DamageCut,
                       .FunctionParam1 = 20}));
    equip(Equip(other, {.CostProbability = 100,
                        .PutTiming = PutTimingID::BattleStart,
                        .EndTiming = EndTimingID::EndOfBattle,
                        .Function = FunctionID::AtkPowerUp_DamageCut,
                        .FunctionParam2 = 30}));
    StartChips();
    ChipFunction::SearchAbilityFunctionDamageBefore();
    EXPECT_EQ(ChipFunction::IsChipActivated(slot), slot < other);
  }
}

TEST_F(ChipsTest, KeepsThePlayerAliveOnce) {
  Target({0, 0, 3});
  Equip(ChipSlot::Slot2, {.CostProbability = 100,
                          .PutTiming = PutTimingID::Die_HP,
                          .EndTiming = EndTimingID::Instancy,
                          .CoolTimeSupportType = 1,
                          .Function = FunctionID::AvoidDeath,
                          .FunctionParam1 = 50})
      ->Dynamic.AbilityType = 2;
  StartChips();
  // Strong enough to kill from full HP, so the 1 HP that remains is the chip's doing.
  auto blow = Blow(1, 100000);
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(points.GetCurrentHP(), 1);
  EXPECT_NE(fighter.GetActID(), ActID::Down);
  Frames(120);
  // The chip asks for a share of HP, 50 here, before it helps. With 1 HP left from the first blow
  // that is not met, even after two seconds.
  blow = Blow(2, 100000);
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(points.GetCurrentHP(), 0) << "too little was left";
}

TEST_F(ChipsTest, KeepThePlayerAliveOnceEach) {
  Target({0, 0, 3});
  // FunctionParam1 is left out, unlike in the test above, so the 1 HP that a rescue leaves is
  // enough for the next one.
  const auto equip = [&](ChipSlot slot, FunctionID function, PutTimingID timing) {
    Equip(slot,
          {.CostProbability = 100, .PutTiming = timing, .EndTiming = EndTimingID::EndOfBattle, .Function = function})
        ->Dynamic.AbilityType = 2;
  };
  equip(ChipSlot::Slot2, FunctionID::RecoverHPAtkPowerUp_AvoidDeath, PutTimingID::BattleStart);
  equip(ChipSlot::Slot3, FunctionID::AvoidDeath, PutTimingID::Die_HP);
  StartChips();
  // Two chips make two rescues: the first and second blow leave 1 HP each, and the third finds
  // neither chip ready. One of them runs from the start of the battle, the other answers to the
  // deadly blow.
  for (uint32_t number : {1, 2, 3}) {
    auto blow = Blow(number, 100000);
    fighter.Damage(blow, {}, 0);
    EXPECT_EQ(points.GetCurrentHP(), number == 3 ? 0 : 1) << number;
    Frames(120);
  }
}

// By whom it meets: one of a race, or one with a weak point, whatever the element of the technique.
TEST_F(ChipsTest, StrengthenHits) {
  EnemyAct& enemy = Target({0, 0, 3});
  // A resistance of 0 marks a weak point. The first entry belongs to fire, so this enemy is weak
  // against fire alone.
  enemy.m_RcvParam.m_BaseResistAttr = {0, 1, 1, 1, 1, 1};
  fighter.battleParameter.attackParameter.m_BeforeEffectiveAttribute = Definition::MagicAttribute::Fire;
  BattleUtility::AttackerParam attacker;
  attacker.m_AttackAttr = Definition::MagicAttribute::Light;
  // Sends 1000 damage through the chips and returns what becomes of it, so 1200 means 20 percent
  // more.
  const auto hit = [&] {
    int64_t damage = 1000;
    ChipFunction::CalcDamageRatio(attacker, damage, enemy, enemy.m_RcvParam, false);
    return damage;
  };
  auto chip = Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::EndOfBattle,
                                      .FunctionParamType1 = Type::Darker,
                                      .FunctionParam1 = 30,
                                      .FunctionParam2 = 40});
  // The race bonus takes the 30 of FunctionParam1 and the weak point bonus the 40 of
  // FunctionParam2. The first is 1300 on paper, but 1.3 is slightly less as a float, and the
  // fraction is cut off. The attack is of light, which the enemy is not weak against, and the 40
  // percent count all the same.
  for (auto [function, expected] : {std::pair(FunctionID::EffectiveRace, 1299),  // in single precision
                                    {FunctionID::WeakPointAttrPowerUp_ReduceCP, 1400}}) {
    chip->Static.Function = function;
    StartChips();
    TapChip(ChipSlot::Slot2);
    // Tells the chips whom the attack meets. The race bonus depends on it, as the chip names
    // Darker as its race.
    ChipFunction::SetAttackEnemyRace(enemy.RaceName);
    EXPECT_EQ(hit(), expected);
    ASSERT_TRUE(Reaches(ActID::Idle));
  }
  AddChild(*chip, LinkSkill::WeakPointAttrDamageUp1, {20}, {}, Type::Fire);
  // Ends the parent's own bonus, and no tap follows. What is left is the child's 20 percent, which
  // unlike the parent's does depend on the element of the attack: 1200 for fire and 1000 for
  // light.
  StartChips();
  for (const auto& [element, expected] :
       {std::pair{Definition::MagicAttribute::Fire, 1200}, {Definition::MagicAttribute::Light, 1000}}) {
    attacker.m_AttackAttr = element;
    EXPECT_EQ(hit(), expected);
  }
}

// The sums are the server's, down to their last digit.
TEST_F(ChipsTest, AddUpInOrder) {
  EnemyAct& enemy = Target({0, 0, 3});
  struct Case {
    FunctionID function;
    float first, second, bonus;
    int64_t more;
  };
  // In the first case 3 percent of 1000 gives 30, and the 0.5 of the second chip, worth 5 by
  // itself, does not show. In the second the bonus of 20 goes to both chips: (30 + 20) + (15 + 20)
  // = 85 percent. That is 850 on paper and 849 as expected here, so tidying the arithmetic or its
  // order can break this test.
  for (const auto& [function, first, second, bonus, more] :
       {Case{FunctionID::AtkPowerUp_AddDamageUp, 3, 0.5f, 0, 30}, {FunctionID::AddDamage, 30, 15, 20, 849}}) {
    const auto equip = [&](ChipSlot slot, FunctionID function, float P1, float P2) {
      Equip(slot,
            {.EndTiming = EndTimingID::EndOfBattle, .Function = function, .FunctionParam1 = P1, .FunctionParam2 = P2});
    };
    equip(ChipSlot::Slot2, function, first, 0);
    equip(ChipSlot::Slot3, function, second, 0);
    equip(ChipSlot::Slot4, FunctionID::AtkPowerUp_AddDamageUp, 0, bonus);
    StartChips();
    for (const auto slot : {ChipSlot::Slot2, ChipSlot::Slot3, ChipSlot::Slot4})
      ChipFunction::StartAbilityFunction(slot);
    BattleUtility::AttackerParam attacker;
    int64_t damage = 1000;
    ChipFunction::CalcDamageRatio(attacker, damage, enemy, enemy.m_RcvParam, false);
    // Adds up both ways in which the chips raise damage: the growth of the hit itself and the
    // extra damage that is worked out apart from it.
    EXPECT_EQ(damage - 1000 + ChipFunction::CalcAddDamageRate(1000, attacker, false), more);
  }
}

TEST_F(ChipsTest, ChangeThePriceOfOthers) {
  struct Case {
    int price;
    float less, more;
    Type dearer;
    int expected;
  };
  // Discount and surcharge are multiplied, not added: 25 × 0.75 × 1.6 = 30, where 35 percent more
  // would be 33.75. The surcharge applies only if it names the kind of the chip in Slot1, so PATE
  // leaves 18.75, which becomes 19 and not 18. A discount of 200 percent still leaves a price of
  // 1.
  for (const auto& [price, less, more, dearer, expected] : {Case{50, 40, 0, {}, 30},
                                                            {25, 40, 0, {}, 15},
                                                            {25, 25, 60, Type::Technic, 30},
                                                            {25, 25, 60, Type::PATE, 19},
                                                            {25, 200, 0, {}, 1}}) {
    Equip(ChipSlot::Slot1, {.CostCP = price, .Function = FunctionID::Technic});
    Equip(ChipSlot::Slot2,
          {.EndTiming = EndTimingID::EndOfBattle, .Function = FunctionID::ReduceCP, .FunctionParam1 = less});
    Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::EndOfBattle,
                            .Function = FunctionID::AtkPowerUp_ReduceCPPowerUp,
                            .FunctionParamType1 = dearer,
                            .FunctionParam2 = more});
    StartChips();
    for (const auto slot : {ChipSlot::Slot2, ChipSlot::Slot3}) ChipFunction::StartAbilityFunction(slot);
    EXPECT_EQ(fighter.GetConsumeSpAtkCP(ChipSlot::Slot1), expected) << price << " less " << less << " more " << more;
  }
}

// What a companion names counts against stuns only, with any ability that names such a resistance.
TEST_F(ChipsTest, ResistStunsByTheirCompanions) {
  using enum FunctionID;
  auto chip = Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::EndOfBattle});
  // The reference points into the chip itself, so the loop below can change the companion without
  // fetching it again.
  auto& companion = chip->WPCAbiReleaseEffect.emplace();
  companion.Function = Definition::WPCAbilityReleaseFunctionID::FunctionParamBothExtend;
  companion.isRelease = true;
  chip->Spec.GearmaidID = 1;
  // The flag tells which of the companion's two parameters names the resistance. The other one
  // holds Dummy, so each row proves that its position is read for that ability. One ability is
  // listed with both.
  for (const auto& [function, isFirst] : {std::pair{SacrificeStrengthen, false},
                                          {StrengthenAdversity, true},
                                          {SpPowerUp3_BossCoeffUp_Disable, false},
                                          {PTStrengthen_TimeExtension_Disable, false},
                                          {OverTimePowerUp_Disable, true},
                                          {ClassBonusPowerUp_Shield_Disable, false},
                                          {OverTimePowerUp2_Disable_MaxAttrUp, true},
                                          {OverTimePowerUp2_Disable_MaxAttrUp, false},
                                          {AttrPowerUp_OverTimeAttrMaxUp_MyTimeExtension_Disable, false},
                                          {ParamDec_CPowerUp_AbsorbHP_Disable, true}}) {
    chip->Static.Function = function;
    companion.FunctionParamType1 = isFirst ? Type::ResistAbnormal : Type::Dummy;
    companion.FunctionParamType2 = isFirst ? Type::Dummy : Type::ResistAbnormal;
    StartChips();
    ChipFunction::StartAbilityFunction(ChipSlot::Slot2);
    // Both chances start at 50. The overload without a state is the one for stuns and has to drop
    // to 0, while burning keeps its 50.
    float stun = 50, burn = 50;
    ChipFunction::GetAbnormalInvalidProbability(stun);
    ChipFunction::GetAbnormalInvalidProbability(BattleUtility::eAttributeState::eBurn, burn);
    EXPECT_EQ(stun, 0) << static_cast<int>(function);
    EXPECT_EQ(burn, 50) << static_cast<int>(function);
  }
}

TEST_F(ChipsTest, LeaveHitsOfNoArtAsTheyAre) {
  StartChips();
  // No chip is equipped. With the switch off the coefficient keeps its 5, and with it on the hit
  // is set back to 1, the neutral factor.
  for (bool isStrengthened : {false, true}) {
    BattleUtility::AttackerParam attacker{.m_PATEPowerACoeff = 5};
    ChipFunction::SetSkillMagnification(isStrengthened);
    ChipFunction::SearchAbilityFunctionHit(Definition::AttackType::Technique, attacker);
    EXPECT_EQ(attacker.m_PATEPowerACoeff, isStrengthened ? 1 : 5);
  }
}

TEST_F(ChipsTest, StrengthenTheArtThatTheGhostUses) {
  const auto ofArt = [](SpAttackID art) {
    return Parameter::Item::Chip::Static{.Function = FunctionID::PhotonArts, .FunctionParam1 = static_cast<float>(art)};
  };
  auto parent = Equip(ChipSlot::Slot2, ofArt(SpAttackID::PA_Sword3));
  auto child = AddChild(*parent, LinkSkill::Dummy, {});
  Equip(ChipSlot::Slot3, {.EndTiming = EndTimingID::EndOfBattle,
                          .Function = FunctionID::PTStrengthen_MotionUp,
                          .FunctionParamType1 = Type::Sword_PA03,
                          .FunctionParam1 = 50});
  // The strengthened art changes places between parent and child, and the chip in Slot3 names only
  // that art. The 50 percent, a ratio of 1.5, must follow the art to whoever uses it: the player
  // has the parent's, the ghost the child's.
  for (const auto& [own, its] : {std::pair(parent, child), std::pair(child, parent)}) {
    own->Static = ofArt(SpAttackID::PA_Sword3);
    its->Static = ofArt(SpAttackID::PA_Katana);
    StartChips();
    ChipFunction::StartAbilityFunction(ChipSlot::Slot3);
    const bool isGhosts = own == child;
    EXPECT_EQ(ChipFunction::GetStrengtheningRatio(ChipSlot::Slot2, isGhosts), 1.5f);
    EXPECT_EQ(ChipFunction::GetStrengtheningRatio(ChipSlot::Slot2, !isGhosts), 1);
  }
}

// With every just attack, up to a limit for each element.
TEST_F(ChipsTest, RaiseTheWeakPointsOfTheTarget) {
  // Weak against the first two elements, fire and ice. The loop checks that both rise together and
  // that light, with a resistance of 1, stays at 0.
  Target({0, 0, 3}).m_RcvParam.m_BaseResistAttr = {0, 0, 1, 1, 1, 1};
  Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::EndOfBattle,
                          .Function = FunctionID::JAStrengthen_JAParamUp,
                          .FunctionParamType2 = Type::WeakPointElement,
                          .FunctionParam2 = 20,
                          .FunctionParam3 = 50});
  StartChips();
  TapChip(ChipSlot::Slot2);
  // Each call adds the 20 of FunctionParam2 until the 50 of FunctionParam3 is reached, so the
  // third step is 10 and the fourth nothing.
  for (float expected : {20.0f, 40.0f, 50.0f, 50.0f}) {
    ChipFunction::TapAttackParamUp({}, false, true);
    EXPECT_EQ(fire, expected);
    EXPECT_EQ(points.Attribute.Ice, expected);
    EXPECT_EQ(points.Attribute.Light, 0);
  }
}

TEST_F(ChipsTest, ShieldsThePlayer) {
  Target({0, 0, 3});
  auto chip = Equip(ChipSlot::Slot2, {.CostProbability = 100,
                                      .PutTiming = PutTimingID::BattleStart,
                                      .EndTiming = EndTimingID::EndOfBattle,
                                      .Function = FunctionID::AtkPowerUp_Shield_MotionUp,
                                      .FunctionParam2 = 30});
  AddChild(*chip, LinkSkill::AbilityLvShield, {5, 5});  // another 10 percent
  StartChips();
  uint32_t number = 0;
  // The chip's 30 percent and the child's 10 make a shield of 400 out of 1000 HP. The powers add
  // up to far more than the 500 that shield and player lose together, so a power is not the HP it
  // costs. The losses are totals since the start of the battle.
  for (const auto& [power, lost] : {std::pair{250, 0}, {625, 0}, {375, 100}}) {  // the last one uses them up
    auto blow = Blow(++number, power);
    fighter.Damage(blow, {}, 0);
    EXPECT_EQ(1000 - points.GetCurrentHP(), lost);
    // The quest's count of damage leaves out what the shield has taken.
    EXPECT_EQ(Global::quest->BattleDamage, lost);
  }
}

// What a chip has been given since it was found.
TEST_F(ChipsTest, GrowsWithItsAwakeningAndItsCompanion) {
  using Awakening = Definition::ChipAwakeningID;
  using Release = Definition::WPCAbilityReleaseFunctionID;
  Target({0, 0, 3});
  auto chip = Equip(ChipSlot::Slot2, {.CostCP = 40,
                                      .EndTiming = EndTimingID::TimeProgress,
                                      .CoolTimeSupportType = 1,
                                      .Function = FunctionID::ParamUp,
                                      .FunctionParamType1 = Type::Fire,
                                      .FunctionParam1 = 50});
  // Adds one awakening at level 2. The first value is a base and the second, if there is one, is
  // added for each level.
  const auto awake = [&](Awakening skill, std::array<int, 3> values) {
    auto& one = chip->Awakening.Skills.emplace_back();
    one.SkillId = skill;
    one.Level = 2;
    one.Values = values;
  };
  awake(Awakening::CostCPMitigationAmount, {4, 3});  // and 3 more a level
  awake(Awakening::FunctionParamUp, {10});           // a level
  // 1 + 2 × 1 = 3 seconds more, which turns the one second of the chip into 4, or 240 frames.
  awake(Awakening::TimeExtension, {1, 1});
  // A companion's effect needs both the release flag and the GearmaidID on the chip, so the two
  // are set together.
  const auto release = [](Chip& chip, Release function, float value) {
    auto& effect = chip.WPCAbiReleaseEffect.emplace();
    effect.Function = function;
    effect.FunctionParam1 = value;
    effect.isRelease = true;
    chip.Spec.GearmaidID = 1;
  };
  release(*chip, Release::ConsumeCPDown, 5);
  chip->LimitedEffects.emplace().functionParams = {
      {.effectID = static_cast<int>(Definition::LimitedEffectID::AttackParamUp), .effectValue = 60}};
  // CostProbability is left out and so 0. The chance of 100 comes from the companion alone.
  auto support = Equip(ChipSlot::Slot3, {.PutTiming = PutTimingID::BattleStart,
                                         .EndTiming = EndTimingID::EndOfBattle,
                                         .Function = FunctionID::CriticalUp,
                                         .FunctionParam1 = 25});
  support->Dynamic.AbilityType = 2;
  release(*support, Release::InvocationProbabilityUp, 100);
  StartChips();
  EXPECT_EQ(ChipFunction::GetCriticalAdditiveRatio(false), 0.25f) << "it has no luck without";
  EXPECT_EQ(fighter.battleParameter.m_AtkParam.m_LimitedEffectBase[0], 60);
  // 40 less 4 + 2 × 3 = 10 for the awakening and 5 for the companion.
  EXPECT_EQ(fighter.GetConsumeSpAtkCP(ChipSlot::Slot2), 25);
  TapChip(ChipSlot::Slot2);
  // The base of 50 and 10 for each of the two levels.
  EXPECT_EQ(fire, 70);
  EXPECT_NEAR(Until([&] { return fire == 0; }), 240, 5);
}

// What the children of a chip change about it and do besides.
TEST_F(ChipsTest, IsHelpedByItsChildren) {
  using Timing = Definition::LinkSkillPutTimingID;
  // This chip is not tapped in the test: its children work as soon as StartChips has run.
  auto parent = Equip(ChipSlot::Slot2, {.CostCP = 20, .Function = FunctionID::ParamUp});
  AddChild(*parent, LinkSkill::ReduceActivationCP, {25});
  AddChild(*parent, LinkSkill::AbilityLvShield, {5, 5});
  AddChild(*parent, LinkSkill::AbilityLvGuts, {40, 10});
  AddChild(*parent, LinkSkill::RecoverHP, {100, 10}, Timing::Down);
  AddChild(*parent, LinkSkill::RecoverHP, {0, 10}, Timing::Down);  // without any luck
  AddChild(*parent, LinkSkill::AbilityLvAutoRecoverHP, {10, 0, 100});
  StartChips();
  // 25 percent off the price of 20.
  EXPECT_EQ(fighter.GetConsumeSpAtkCP(ChipSlot::Slot2), 15);
  EXPECT_EQ(ChipFunction::GetShieldHP(), 100);
  points.SetHPLimit(500);
  ChipFunction::SearchAbilityFunctionDown();
  // Of the two children that heal on a fall only the one with a chance of 100 does so, by 10
  // percent of 1000. Had both worked, it would be 700.
  EXPECT_EQ(points.GetCurrentHP(), 600);
  Frames(121);
  EXPECT_EQ(points.GetCurrentHP(), 700) << "every two seconds";
  // Plays a deadly hit step by step: the chips see the HP from before it, then HP drops to 0, then
  // NotDie may bring the player back. The order matters, since the readiness is decided by the HP
  // at the search.
  const auto survives = [&](int hp) {
    points.SetHPLimit(hp);
    ChipFunction::SearchAbilityFunctionDieHP();
    points.SetHPLimit(0);
    ChipFunction::NotDie();
    return points.GetCurrentHP() > 0;
  };
  // Fits a limit of 40 − 10 × 1 = 30 percent, or 300 HP: 290 falls short of it, and the 300 set
  // next is just enough.
  EXPECT_FALSE(survives(290));
  points.SetHPLimit(300);
  ChipFunction::SearchAbilityFunctionDieHP();  // a lighter hit
  // 100 HP would be too little by itself. The search at 300 has already made the rescue ready, and
  // it stays so until it is used, after which even 1000 HP does not help.
  EXPECT_TRUE(survives(100)) << "ready since then";
  EXPECT_FALSE(survives(1000)) << "once";
}

TEST_F(ChipsTest, HasMoreLuckWithAChildOfItsElement) {
  // The round without a child has to come first, as nothing in the loop removes a child from the
  // palette.
  for (bool hasChild : {false, true}) {
    auto chip = Equip(ChipSlot::Slot2, {.PutTiming = PutTimingID::BattleStart,
                                        .EndTiming = EndTimingID::EndOfBattle,
                                        .Function = FunctionID::WPAttrPowerUp_BossPowerUp_SpParamUp,
                                        .FunctionParam3 = 100});
    chip->Dynamic.AbilityType = 2;
    // Set before AddChild, which copies it. The shared element is what lets the chip start, since
    // its CostProbability is left at 0.
    chip->Spec.Element = Definition::MagicAttribute::Fire;
    if (hasChild) AddChild(*chip, LinkSkill::ReduceActivationCP, {25});
    StartChips();
    EXPECT_EQ(ChipFunction::IsChipActivated(ChipSlot::Slot2), hasChild);
  }
}

TEST_F(ChipsTest, GetsWhatIsBoughtInTheSurvivalShop) {
  EnemyAct& enemy = Target({0, 0, 3});
  Global::quest->SurvivalInformation = New<Parameter::Quest::Survival>();
  // Puts a single article on the shelf and buys it at once. Replacing the list does not take back
  // earlier purchases, which is why the same skill can be bought twice below and add up.
  const auto buy = [&](Definition::StoreSkillID skill, float P1, float P2 = 0, Type type = {}) {
    Global::quest->SurvivalInformation->storeSkillList = {{.commodityID = 7,
                                                           .skillID = static_cast<int>(skill),
                                                           .functionParamType = static_cast<int>(type),
                                                           .functionParam1 = P1,
                                                           .functionParam2 = P2}};
    ChipFunction::BuyStoreSkill(7);
  };
  StartChips();
  using enum Definition::StoreSkillID;
  buy(AddDamage, 25);
  BattleUtility::AttackerParam attacker;
  EXPECT_EQ(ChipFunction::CalcAddDamageRate(100, attacker, false), 25);
  buy(Invincible, 1, 2);
  // Each question uses up one of the two protections bought, so both calls are needed here and the
  // third one fails.
  EXPECT_TRUE(ChipFunction::IsStoreSkillPreventDamage() && ChipFunction::IsStoreSkillPreventDamage());
  EXPECT_FALSE(ChipFunction::IsStoreSkillPreventDamage());
  buy(MaximumHPUp, 100);
  EXPECT_EQ(points.GetMaximumHP(), 1100);
  EXPECT_EQ(points.GetCurrentHP(), 1100);

  auto& attack = fighter.battleParameter.m_AtkParam;
  auto& defence = fighter.battleParameter.m_RcvParam;
  // Bases of 100 make a raise by 50 percent readable as 50.
  attack.m_WepMax = defence.m_Base = {100, 100, 100};
  // A second purchase adds to the first instead of multiplying: the attack ratio goes 1.5, then 2,
  // not 2.25.
  for (int count : {1, 2}) {
    SCOPED_TRACE(count);
    const auto all = static_cast<float>(count);
    buy(AttackUp, 50);
    EXPECT_EQ(attack.m_StoreSkillAttackRatio, 1 + 0.5f * all);
    buy(DefenceUp, 50, 0, Type::DefenceStrike);
    EXPECT_EQ(defence.m_StoreAdditiveRcv, (std::array{50 * all, 0.0f, 0.0f}));
    buy(ElementUp, 20);
    // The element is worked out in the course of a frame, unlike attack and defence, which are
    // checked right after the purchase.
    Frames(1);
    EXPECT_EQ(fire, 20 * all) << "the target is weak against it";
  }
  buy(WeaponAttackUp, 50, 0, Type::Attack);
  EXPECT_EQ(attack.AdditiveWepMax[2], 50);
  buy(RecoverCPBoost, 100);
  float pause = 6;
  ChipFunction::GetRecoveryIntervalCP(pause);
  // Recovery that is 100 percent faster halves the pause: 6 / (1 + 1) = 3.
  EXPECT_EQ(pause, 3);
  buy(ReduceCP, 1, 5);
  buy(ScoreBoost, 1);
  // Both purchases last one second. Until then the price is 5 whatever it was before, and after 62
  // frames the 30 stands again.
  for (const bool isOver : {false, true}) {
    float cost = 30;
    ChipFunction::GetStoreSkillReduceCP(cost);
    EXPECT_EQ(cost, isOver ? 30 : 5);
    EXPECT_EQ(ChipFunction::IsStoreSkillScoreBoost(), !isOver);
    Frames(62);
  }

  // For one second the enemy is held at 10 HP, which is an amount and not a share of its 1000.
  // Afterwards it has its former HP back.
  buy(CurseHP, 1, 10);
  Frames(2);
  EXPECT_EQ(enemy.HP().Current, 10);
  Frames(62);
  EXPECT_EQ(enemy.HP().Current, 1000) << "it has survived the curse";
}

// Until an attack finds the player unprotected.
TEST_F(ChipsTest, SoftensTheBlastsOfASurvivalBattleForWhoAvoids) {
  Target({0, 0, 5});
  Equip(ChipSlot::Slot2, {.PutTiming = PutTimingID::BattleStart,
                          .EndTiming = EndTimingID::EndOfBattle,
                          .Function = FunctionID::SpPowerUp2_SBDamageCut_HPMaximumParamUp_LinkSlotRaceEffects2,
                          .FunctionParam2 = 50});
  StartChips();
  Global::quest->QuestType = GlobalQuest::QuestStartType::Survival;
  // Measures a single blast as a difference, so the HP lost earlier, also to the blow below, does
  // not matter.
  const auto loss = [&] {
    const int before = points.GetCurrentHP();
    fighter.HPConstantDamage(100);
    return before - points.GetCurrentHP();
  };
  EXPECT_EQ(loss(), 100);
  input.RequestFlick(Inputter::Player, Direct::Left);
  // Waits for the avoidance to begin before it waits for idle, since the fighter is still idle
  // when the flick is requested.
  ASSERT_TRUE(Reaches(ActID::AvoidL) && Reaches(ActID::Idle));
  EXPECT_EQ(loss(), 50);
  auto blow = Blow(1);
  fighter.Damage(blow, {}, 0);
  EXPECT_EQ(loss(), 100);
}

TEST_F(ChipsTest, StartOnlyWithAWeaponThatFits) {
  Target({0, 0, 3});
  auto chip = Equip(ChipSlot::Slot2, {.Function = FunctionID::ParamUp, .FunctionParamType1 = Type::Fire});
  StartChips();
  for (bool fits : {false, true}) {
    // Changed after StartChips, so the limit has to be looked up at the tap.
    chip->Dynamic.LimitWeapon[static_cast<std::size_t>(Definition::WeaponType::Sword)] = fits;
    TapChip(ChipSlot::Slot2);
    EXPECT_EQ(fighter.GetActID() == ActID::Chip, fits);
  }
}

// Every ability, whatever happens while it works.
TEST_F(ChipsTest, TakeBackWhatTheyHaveGiven) {
  EnemyAct& enemy = Target({0, 0, 3});
  // Enough HP to outlive the whole loop, as the same enemy serves every round.
  enemy.InitHP(1000000, 1000000);
  auto chip = Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::TimeProgress,
                                      .CoolTimeSupportType = 1,
                                      .FunctionParamType1 = Type::Fire,
                                      .FunctionParamType2 = Type::WeakPointElement,
                                      .FunctionParam1 = 10,
                                      .FunctionParam2 = 7,
                                      .FunctionParam3 = 5});
  // Takes a copy of what abilities can raise, including sample hits dealt and suffered. The tuple
  // holds values and not references, or the later comparison would compare the figures with
  // themselves. Present HP and CP are left out, since blows and prices change them for good.
  const auto figures = [&] {
    const auto& attack = fighter.battleParameter.m_AtkParam;
    int64_t damage = 10000, suffered = 10000;
    BattleUtility::AttackerParam attacker;
    ChipFunction::CalcDamageRatio(attacker, damage, enemy, enemy.m_RcvParam, false);
    ChipFunction::CalcDamageCutRate(suffered, {});
    return std::tuple(fire, points.Attribute.Ice, attack.m_Base[0], points.GetMaximumHP(), points.GetMaximumCP(),
                      ChipFunction::GetShieldHP(), ChipFunction::GetCriticalAdditiveRatio(false),
                      ChipFunction::GetJustAttackUpRatio(false), damage, suffered);
  };
  constexpr int last = static_cast<int>(FunctionID::AtkPowerUp_TriProbabilityUp_DefeatEffect_HitNumPowerUp);
  int started = 0;
  for (int function = 1; function <= last; ++function) {
    chip->Static.Function = static_cast<FunctionID>(function);
    StartChips();
    // Below the maximum, so that abilities which heal or give back CP have something to do.
    points.SetHPLimit(700);
    points.SetCPLimit(70);
    // Lets effects that are worked out frame by frame settle before the figures are taken, as is
    // done again before they are compared.
    Frames(1);
    const auto before = figures();
    TapChip(ChipSlot::Slot2);
    started += ChipFunction::IsChipActivated(ChipSlot::Slot2);
    BattleUtility::AttackerParam attacker;
    // While the ability runs, a hit, a just attack, a counter and a blow give it occasion to add
    // more, all of which must be gone at the end too.
    ChipFunction::SearchAbilityFunctionHit(Definition::AttackType::Attack, attacker);
    ChipFunction::TapAttackParamUp({}, false, true);
    ChipFunction::ActionCounterParamUp();
    auto blow = Blow(static_cast<uint32_t>(function), 20);
    fighter.Damage(blow, {}, 0);
    ASSERT_GE(Until([&] { return !ChipFunction::IsChipActivated(ChipSlot::Slot2); }), 0) << function;
    Frames(1);
    EXPECT_EQ(figures(), before) << function;
  }
  // Guards against passing for nothing: an ability that does not start also leaves the figures
  // unchanged.
  EXPECT_GT(started, 250);
}

TEST_F(ChipsTest, GiveTheSameAtTheSameDistanceAgain) {
  EnemyAct& enemy = Target({0, 0, 3});
  Equip(ChipSlot::Slot2, {.EndTiming = EndTimingID::EndOfBattle,
                          .Function = FunctionID::DistanceParamUp,
                          .FunctionParamType1 = Type::Attack,
                          .FunctionParam1 = 150,
                          .FunctionParam2 = 100,
                          .FunctionParam3 = 90});
  StartChips();
  TapChip(ChipSlot::Slot2);
  // Only attack is a reference, as the ampersand belongs to the first name alone. The other is a
  // copy of the value at distance 3, taken after the tap.
  const float &attack = fighter.battleParameter.m_AtkParam.AdditiveAttack[0], before = attack;
  EXPECT_GT(before, 0);
  // Comes back to 3 twice, from farther away each time. The comparison is exact, so the bonus has
  // to be worked out anew from the distance; adding and subtracting would leave a remainder.
  for (float distance : {9.0f, 3.0f, 5.0f, 7.0f, 3.0f}) {
    enemy.object->Position({0, 0, distance});
    Frames(1);
    EXPECT_EQ(attack == before, distance == 3);
  }
}

TEST_F(ChipsTest, AreStartedByTheAutoBattle) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  // Lasts 60 seconds, so the effect still shows when the chip in Slot4 gets its turn. That is how
  // one wait proves that both were used.
  Equip(ChipSlot::Slot2, {.CoolTime = 30,
                          .EndTiming = EndTimingID::TimeProgress,
                          .CoolTimeSupportType = 60,
                          .Function = FunctionID::ParamUp,
                          .FunctionParamType1 = Type::Fire,
                          .FunctionParam1 = 50});
  Equip(ChipSlot::Slot1, {.Function = FunctionID::SpecialAction});  // left to the player
  constexpr auto healing = static_cast<float>(Definition::SpAttackID::TEC_Resta);
  Equip(ChipSlot::Slot3, {.Function = FunctionID::Technic, .FunctionParam1 = healing});  // nobody needs it
  Equip(ChipSlot::Slot4, {.CostCP = 10, .Function = FunctionID::PhotonArts, .FunctionParam1 = 1001});
  StartChips();
  // Keeps the enemy alive however long the auto battle attacks before it picks the chip.
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  ai->Activate();
  EXPECT_GE(Until([&] { return fighter.GetActID() == ActID::ChipPhotonArts; }), 0);
  EXPECT_EQ(fire, 50);
}

// Two touches in one frame: the character hears of the first one only.
TEST_F(ChipsTest, AreStartedByTheAutoBattleThoughABowIsDrawn) {
  auto* ai = SceneObject::New("AutoBattle")->Add<Battle::BattleActorAI>();
  ai->Initialize(input, fighter.stateNotifier);
  ai->ScriptRecordLoad();
  Wear(Definition::WeaponType::BulletBow);
  Equip(ChipSlot::Slot2, {.Function = FunctionID::ParamUp, .FunctionParamType1 = Type::Fire, .FunctionParam1 = 50});
  StartChips();
  Target({0, 0, 3}).InitHP(1000000, 1000000);
  // A held touch draws the bow, and the assertion after 60 frames makes sure of it, as the rest
  // would prove nothing otherwise.
  input.RequestTrg(Inputter::Player);
  Frames(60);
  ASSERT_TRUE(fighter.actionParameter.bow.IsDrawing);
  // No frame passes between this request and the activation, so the player's touch and the auto
  // battle's fall together. The chip must start nevertheless, if need be in a later frame.
  input.RequestTapTgtChangeIcon(Inputter::Player, Direct::Left);
  ai->Activate();
  EXPECT_TRUE(Reaches(ActID::Chip));
}
