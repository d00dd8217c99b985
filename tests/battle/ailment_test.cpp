/*
 * Checks how an AttributeStatusManager of the enemy kind starts, repeats, ends and colours its
 * ailments. The fixture fills a table with one row for each ailment; the tests start a row by its
 * ID and let time pass with Wait, which steps both updates and turns what they report into a
 * string of letters. Burn and its like start through CalculationStatus, the stun through
 * CalculationObstructionState, and each of the two has its own update.
 */
#include <gtest/gtest.h>

#include "content/records/regulation_equipment.hpp"
#include "support/battlefield.hpp"

namespace {
using namespace BattleUtility;
using Result = eAttrStatusManagerResult;

struct AilmentTest : testing::Test, Battlefield {
  enum { Burn = 1, Freeze, Shock, Stun, Blind, Flash };

  AilmentTest()
      : Battlefield([](Content& content) {
          Contents::Regulation::Element_AbnormalVeltraneCustom::Format table;
          // ID and type are separate: Burn and Flash share type 1 but differ in duration and
          // repeat time.
          auto add = [&](int id, int type, int seconds, int again, float value) {
            auto& row = table.Information.emplace_back();
            row.ID = id;
            row.ElType = type;
            row.Duration = seconds;
            row.SubDuration = again;
            row.PercentageArg0 = value;
            row.ActivePercentage = 100;
          };
          add(Burn, 1, 10, 2, 5);
          add(Freeze, 2, 5, 0, 0);
          add(Shock, 3, 6, 2, 50);
          add(Stun, 7, 3, 0, 0);
          add(Blind, 13, 5, 0, 0);
          add(Flash, 1, 0, 0, 5);
          content.Add(Contents::RegulationID::Element_AbnormalVeltraneCustom, table);
        }) {
    enemy.Init({1, 1, 1, 1, 1, 1, -1});
  }
  // What the steps of that many seconds bring, without the empty ones.
  std::string Wait(float seconds) {
    std::string results;
    // Fifty steps make a second, and the added half keeps the cast from losing a step when the
    // product falls just short of a whole number. The result's value picks its letter, so eInvalid
    // has to be left out first.
    for (int i = 0; i < static_cast<int>(seconds * 50 + 0.5f); ++i)
      for (Result result : {enemy.Update(1), enemy.UpdateObstructionState(1)})
        if (result != Result::eInvalid) results += "SCEA"[static_cast<int>(result)];
    return results;
  }
  AttributeStatusManager enemy{AttributeStatusManager::eOwnerType::eEnemy};
};
}  // namespace

TEST_F(AilmentTest, WorksAgainAndAgainUntilItIsOver) {
  EXPECT_TRUE(enemy.CalculationStatus(Burn, 0));
  EXPECT_EQ(Wait(1), "S");
  EXPECT_FLOAT_EQ(enemy.GetDamageRatio(), 0.05f);
  // With a repeat every 2 seconds, seconds 1 to 9 hold those at 2, 4, 6 and 8. At 10 the end comes
  // instead of a fifth.
  EXPECT_EQ(Wait(8), "AAAA");
  EXPECT_EQ(Wait(2), "E");
  EXPECT_FALSE(enemy.IsActiveState());
  EXPECT_EQ(enemy.GetDamageRatio(), 0);

  EXPECT_TRUE(enemy.CalculationStatus(Flash, 0));
  EXPECT_EQ(Wait(60), "S") << "without a duration it stays";
}

TEST_F(AilmentTest, EveryHitBreaksTheIceButForChips) {
  enemy.CalculationStatus(Freeze, 0);
  EXPECT_EQ(Wait(1), "S");
  EXPECT_FALSE(enemy.NoDamageCalculationStatus(Freeze, 0));
  EXPECT_EQ(Wait(1), "");
  // The ID -1 starts nothing, yet it counts as a hit: the ice ends by second 3 instead of 5.
  EXPECT_FALSE(enemy.CalculationStatus(-1, 0));
  EXPECT_EQ(Wait(1), "E");
}

TEST_F(AilmentTest, AnEnemyGetsUsedToIt) {
  enemy.Init({1, 1, 1, 1, 1, 1, 0.1f});
  EXPECT_TRUE(enemy.CalculationStatus(Burn, 1000));
  int count = 0;
  for (int i = 0; i < 300; ++i) count += enemy.CalculationStatus(Burn, 0);
  EXPECT_LT(count, 20);
  EXPECT_GT(count, 0);
  enemy.Init({});
  EXPECT_FALSE(enemy.CalculationStatus(Burn, 0)) << "it is immune";
}

TEST_F(AilmentTest, AStunCanBeShakenOffAndAlwaysReportsItsEnd) {
  EXPECT_FALSE(enemy.CalculationObstructionState(Blind, 0));
  EXPECT_TRUE(enemy.CalculationObstructionState(Stun, 0));
  EXPECT_EQ(Wait(1), "S");
  enemy.EnableStunShortening();
  EXPECT_EQ(Wait(0.7f), "");
  // The stun ends between 1.7 and 1.9 seconds instead of after its full 3.
  EXPECT_EQ(Wait(0.2f), "E");

  enemy.CalculationObstructionState(Stun, 0);
  Wait(1);
  enemy.ResetAllState();
  EXPECT_FALSE(enemy.IsActiveObstructionState());
  // The state is off at once, but its end is still reported by a later update.
  EXPECT_EQ(Wait(1), "E");
}

TEST_F(AilmentTest, TintsTheEnemy) {
  EXPECT_EQ(enemy.CalcStatusColor(), Color());
  enemy.CalculationStatus(Burn, 0);
  Wait(1.2f);
  const Color burning = enemy.CalcStatusColor();
  EXPECT_FLOAT_EQ(burning.r, 1);
  EXPECT_LT(burning.b, 0.21f);
  EXPECT_GT(burning.b, 0.19f);
  enemy.CalculationStatus(Shock, 0);
  Wait(0.5f);
  EXPECT_GT(enemy.CalcStatusColor().b, burning.b) << "one fades into the other";
  Wait(0.7f);
  EXPECT_LT(enemy.CalcStatusColor().b, 0.02f);
  // Only 9.4 seconds have passed since Burn began, which would last 10, so Shock must have
  // replaced it.
  Wait(7);
  EXPECT_FALSE(enemy.IsActiveColor());
}
