/*
 * Checks the damage formula against figures worked out by hand, then the single steps that scale a
 * damage already found, and last the numbering of attacks. The fixture holds one attacker, one
 * receiver and an engine with a fixed seed; a test changes their fields and calculates again. Such
 * changes last until the end of the test, so later expectations build on earlier ones unless the
 * old values are put back.
 */
#include <gtest/gtest.h>

#include "battle/battle_utility.hpp"
#include "engine/engine.hpp"
#include "engine/random.hpp"

namespace {
using namespace BattleUtility;

struct DamageTest : testing::Test {
  DamageTest() {
    attacker.m_Base = {300, 300, 300};
    attacker.m_WepMin = {200, 200, 200};
    attacker.m_WepMax = {300, 300, 300};
    receiver.m_Base = {100, 100, 100};
  }
  int64_t Damage() { return CalcDamage(attacker, &receiver, result); }
  // The ends of many draws without critical hits, and the critical one.
  struct Spread {
    int64_t least = INT64_MAX, most = 0, critical = 0;
  };
  // Without a critical hit among the 500 draws, critical stays 0; without a normal one, least
  // stays INT64_MAX.
  Spread Draw() {
    Spread spread;
    for (int i = 0; i < 500; ++i) {
      int64_t damage = Damage();
      // The next call overwrites result, so it has to be read before another draw.
      if (result.m_bCritical)
        spread.critical = damage;
      else {
        spread.least = std::min(spread.least, damage);
        spread.most = std::max(spread.most, damage);
      }
    }
    return spread;
  }
  template <class Param>
  static int64_t After(void (*step)(const Param&, int64_t&), const Param& param, int64_t damage) {
    // The step changes the number in place; damage is a copy, so the caller's value is untouched.
    step(param, damage);
    return damage;
  }
  Engine engine{{.randomSeed = 7}};
  AttackerParam attacker;
  RecieverParam receiver;
  DamageResult result;
};
}  // namespace

TEST_F(DamageTest, AddsWhatCounts) {
  auto [least, most, critical] = Draw();
  // A fifth of attack less defence plus weapon: (300 - 100 + 200) / 5 = 80. The weapon's 300 would
  // give 100, which the normal draws stay below.
  EXPECT_EQ(least, 80);
  EXPECT_EQ(most, 99);
  EXPECT_EQ(critical, 100) << "the weapon's best";

  attacker.m_bJustAttack = true;
  EXPECT_EQ(Draw().critical, 130);
  attacker.m_bJustAttack = false;

  attacker.m_AttackAttr = Definition::MagicAttribute::Fire;
  attacker.m_Attribute = 100;
  EXPECT_EQ(Draw().critical, 220) << "the element doubles the weapon's part";
  receiver.m_BaseResistAttr[0] = 1;
  // A resistance of 1 removes the element's 120 and leaves the 100 of the attack.
  EXPECT_EQ(Draw().critical, 100);
  receiver.m_BaseResist[eStrike] = 2;
  EXPECT_EQ(Damage(), 1) << "at least 1, whatever resists";

  attacker.m_Type = eDamageType::eHoldOnly;
  EXPECT_EQ(Damage(), 0);
}

// 500 by the attack and 600 by the element, of which a fifth hurts.
TEST_F(DamageTest, EachFigureHasItsPlace) {
  using T = DamageTest;
  // With both ends at 300 the weapon no longer varies, so every case has one exact result.
  attacker.m_WepMin = {300, 300, 300};
  attacker.m_AttackAttr = Definition::MagicAttribute::Fire;
  attacker.m_Attribute = 100;
  const struct {
    const char* what;
    void (*change)(T&);
    int64_t damage;
  } cases[]{
      {"nothing else", [](T&) {}, 220},
      {"half resisted, after the defence", [](T& t) { t.receiver.m_BaseResist[eStrike] = 0.5f; }, 170},
      {"a quarter resisted by equipment",
       [](T& t) {
         // 0.125 * 2 is a quarter: (500 * 0.75 + 600) / 5 = 195.
         t.receiver.m_AddonResist[eStrike] = 0.125f;
         t.receiver.m_AddonResistRatio = 2;
       },
       195},
      {"half of the element resisted by equipment", [](T& t) { t.receiver.m_AddonResistAttr[0] = 0.5f; }, 160},
      {"a supported defence", [](T& t) { t.receiver.m_SupportRatio = 2; }, 200},
      {"as much skill", [](T& t) { t.attacker.m_Skill = t.receiver.m_Skill = 100; }, 220},
      {"an element up to its limit", [](T& t) { t.attacker.m_Attribute = 300; }, 310},
      {"and to that which a chip has raised",
       [](T& t) {
         // The element counts up to 250: 300 * (1 + 2.5) = 1050, and (500 + 1050) / 5 = 310.
         t.attacker.m_Attribute = 300;
         t.attacker.m_AttributeMaxValueAdd = 25;
       },
       325},
      {"a bomb with an element of its own",
       [](T& t) {
         // The bomb's 50 stands in for the 100: 300 * 1.5 = 450, and (500 + 450) / 5 = 190.
         t.attacker.m_HitmarkType = eHitmarkType::eDamageBomAll;
         t.attacker.m_DamageBomAttribute = 50;
       },
       190},
      {"a supported weapon", [](T& t) { t.attacker.m_WepSupportRatio = 2; }, 400},
      {"from far away", [](T& t) { t.attacker.m_DecrementRateByDistance = 0.5f; }, 110},
  };
  for (const auto& [what, change, damage] : cases) {
    // Copies of both sides, put back below, keep the cases independent of each other.
    const auto before = std::pair(attacker, receiver);
    change(*this);
    EXPECT_EQ(Damage(), damage) << what;
    std::tie(attacker, receiver) = before;
  }
}

TEST_F(DamageTest, SupportReplacesOneAndAddsToTheRest) {
  attacker.m_WepMin = attacker.m_WepMax = {};
  receiver.m_Base = {};
  attacker.m_GhostAssistSupportRatio = 1.5f;
  // Without weapon and defence 300 / 5 = 60 remain, times 1.5. The chip's 0.5 then doubles this to
  // three times 60.
  EXPECT_EQ(Damage(), 90);
  attacker.m_ChipSupportRatio = 0.5f;
  EXPECT_EQ(Damage(), 180);
}

TEST_F(DamageTest, RatiosRound) {
  attacker.m_PSEAttackRatio = 1.234f;
  // The ratio itself is cut to 1.23 before it multiplies.
  EXPECT_EQ(After(CalcDamagePSEAttackRatio, attacker, 1000), 1230);
  receiver.m_PSEDamageRatio = 1.2f;
  // A ratio of 1.2 leaves 0.8 of the damage: 800.8 becomes 801.
  EXPECT_EQ(After(CalcDamagePSEDamageRatio, receiver, 1001), 801);
  receiver.m_DamageGuardRatio = 0.5f;
  EXPECT_EQ(After(CalcGuardDamageCutRatio, receiver, 7), 4);
  receiver.m_DamageGuardRatio = 2;
  // A guard ratio above 1 does not raise the damage.
  EXPECT_EQ(After(CalcGuardDamageCutRatio, receiver, 7), 7);
  receiver.m_OPRecoveryBonusDamageRatio = 1.25f;
  EXPECT_EQ(After(CalcDamageOPRecoveryBonusDamageRatio, receiver, 1000), 750);
}

TEST_F(DamageTest, PanelsOfATowerTakeThePlaceOfTheBoosts) {
  attacker.m_PSEAttackRatio = receiver.m_PSEDamageRatio = 1.25f;
  attacker.m_BonusPanelEffectAttackUpRatio = receiver.m_BonusPanelEffectDefenseUpRatio = 1.5f;
  for (const auto& [isTower, dealt, suffered] : {std::tuple{true, 1500, 500}, {false, 1250, 750}}) {
    m_bIsEnableTowerQuest = isTower;
    EXPECT_EQ(After(CalcDamagePSEAttackRatio, attacker, 1000), dealt);
    EXPECT_EQ(After(CalcDamagePSEDamageRatio, receiver, 1000), suffered);
  }
}

TEST(AttackID, CountsBelowTheAttacker) {
  const uint32_t last = 5u << 24 | 0xffffff;
  // The lower 24 bits start again at 0 and carry nothing into the attacker's 5 above them.
  EXPECT_EQ(IncrementAtkID(last), 5u << 24);
}
