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
  Spread Draw() {
    Spread spread;
    for (int i = 0; i < 500; ++i) {
      int64_t damage = Damage();
      if (result.m_bCritical)
        spread.critical = damage;
      else {
        spread.least = std::min(spread.least, damage);
        spread.most = std::max(spread.most, damage);
      }
    }
    return spread;
  }
  Engine engine{{.randomSeed = 7}};
  AttackerParam attacker;
  RecieverParam receiver;
  DamageResult result;
};
}  // namespace

TEST_F(DamageTest, AddsWhatCounts) {
  auto [least, most, critical] = Draw();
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
  EXPECT_EQ(Draw().critical, 100);
  receiver.m_BaseResist[eStrike] = 2;
  EXPECT_EQ(Damage(), 1) << "at least 1, whatever resists";

  attacker.m_Type = eDamageType::eHoldOnly;
  EXPECT_EQ(Damage(), 0);
}

TEST_F(DamageTest, SupportReplacesOneAndAddsToTheRest) {
  attacker.m_WepMin = attacker.m_WepMax = {};
  receiver.m_Base = {};
  attacker.m_GhostAssistSupportRatio = 1.5f;
  EXPECT_EQ(Damage(), 90);
  attacker.m_ChipSupportRatio = 0.5f;
  EXPECT_EQ(Damage(), 180);
}

TEST_F(DamageTest, RatiosRound) {
  auto change = [](auto step, auto param, int64_t damage) {
    step(param, damage);
    return damage;
  };
  attacker.m_PSEAttackRatio = 1.234f;
  EXPECT_EQ(change(CalcDamagePSEAttackRatio, attacker, 1000), 1230);
  receiver.m_PSEDamageRatio = 1.2f;
  EXPECT_EQ(change(CalcDamagePSEDamageRatio, receiver, 1001), 801);
  receiver.m_DamageGuardRatio = 0.5f;
  EXPECT_EQ(change(CalcGuardDamageCutRatio, receiver, 7), 4);
  receiver.m_DamageGuardRatio = 2;
  EXPECT_EQ(change(CalcGuardDamageCutRatio, receiver, 7), 7);
}

TEST(AttackID, CountsBelowTheAttacker) {
  const uint32_t last = 5u << 24 | 0xffffff;
  EXPECT_EQ(IncrementAtkID(last), 5u << 24);
}
