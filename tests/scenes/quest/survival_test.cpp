/*
 * Checks the two calculations behind a survival quest: which enemies come in which phase, and how
 * a player's actions become support points. EnemyWaves is built from the quest's tables and a test
 * of which places can be made. It hands out one label at a time, with Next to look and Take to go
 * on. SupportPoints collects counts through its Notify methods and turns them into points when
 * Convert is called, so the order of calls matters in both.
 */
#include <climits>
#include <gtest/gtest.h>

#include "scenes/quest/survival/enemy_waves.hpp"
#include "scenes/quest/survival/support_points.hpp"

using Parameter::Quest::Survival;

namespace {
// Three phases: four small enemies, then a small and a large one, then two large ones.
Survival MakeQuest() {
  Survival quest;
  quest.battleRule = {.initLevel = 5, .maxLevel = 8, .levelUpKillCount = 2, .levelUpValue = 2, .totalEnemyCost = 3};
  quest.phaseList.resize(3);
  quest.enemyLabels = {{10, 0, "", 1}, {20, 1, "Giant", 3}, {30, 2, "", 4}, {40, 9, "", 1}};
  // Pops count phases from 0, while EnemyWaves counts them from 1. Label 30 costs 4 where the
  // field takes 3, label 40 has place 9, which CanBeMade refuses, and 50 has no label at all.
  quest.enemyPops = {{0, 10, 4}, {1, 10, 1}, {1, 20, 1}, {2, 20, 2}, {0, 30, 5}, {1, 40, 5}, {1, 50, 5}};
  return quest;
}
constexpr auto CanBeMade = [](int place) { return place < 9; };
}  // namespace

// Enemies that never come - too costly, unknown, without a label - are not waited for.
TEST(EnemyWavesTest, DealsAllThatCanComeAndGoesOnWithTheLastPhase) {
  EnemyWaves waves(MakeQuest(), CanBeMade);
  ASSERT_TRUE(waves.First());
  EXPECT_EQ(waves.First()->labelID, 10);
  EXPECT_EQ(waves.FirstCount(), 3);  // as many as the field takes
  EXPECT_EQ(waves.Kills(0), 0);
  // The last phase repeats, so phases 4 and 5 add 2 kills each: 8 after the third phase, 12 after
  // the fifth.
  EXPECT_EQ(waves.Kills(3), 4 + 2 + 2);
  EXPECT_EQ(waves.Kills(5), 4 + 2 + 2 + 2 + 2);
  const auto deal = [&](int phase) {
    int cost = 0;
    for (; const auto* label = waves.Next(phase); waves.Take()) {
      EXPECT_EQ(waves.Next(phase), label);  // until it is taken
      cost += label->cost;
    }
    return cost;
  };
  // Three of the four enemies of phase 1 are already out as the first ones, so one is left to
  // deal.
  EXPECT_EQ(deal(1), 1);
  EXPECT_EQ(deal(2), 1 + 3);
  EXPECT_EQ(deal(3), 6);
  EXPECT_EQ(deal(4), 6);
}

TEST(EnemyWavesTest, GoesOnInALaterPhase) {
  Survival quest = MakeQuest();
  quest.beginPhase = 3;
  EnemyWaves waves(quest, CanBeMade);
  EXPECT_EQ(waves.First()->labelID, 20);
  // One giant costs 3 and fills the field, which leaves the second one for Next.
  EXPECT_EQ(waves.FirstCount(), 1);
  ASSERT_TRUE(waves.Next(3));
  waves.Take();
  EXPECT_FALSE(waves.Next(3));
}

TEST(EnemyWavesTest, BeginsWithAnyNumberOfEnemies) {
  Survival quest = MakeQuest();
  quest.enemyPops[0].popCount = 0;
  EnemyWaves waves(quest, CanBeMade);
  EXPECT_EQ(waves.FirstPhase(), 2) << "nobody comes in the first one";
  EXPECT_GT(waves.FirstCount(), 0);
  // Two such counts in one phase exceed an int, so their sum must not wrap round to a negative
  // number.
  for (auto& pop : quest.enemyPops) pop.popCount = INT_MAX;
  EXPECT_GT(EnemyWaves(quest, CanBeMade).Kills(1), 100);
}

TEST(EnemyWavesTest, EnemiesGrowWithEveryKillUpToALimit) {
  Survival quest = MakeQuest();
  quest.phaseList[1] = {.ratioHP = 2, .ratioAttack = 3};
  const EnemyWaves waves(quest, CanBeMade);
  const auto harder = waves.Correct(*waves.First(), 2, 0);
  EXPECT_EQ(harder.HPRatio, 2);
  EXPECT_EQ(harder.Attack, 3);
  // The level is 5 + kills / 2 * 2, at most 8: four kills would give 9 and stay at 8.
  for (auto [kills, level] : {std::pair{0, 5}, {1, 5}, {2, 7}, {4, 8}, {1000, 8}})
    EXPECT_EQ(waves.Correct(*waves.First(), 1, kills).Level, level) << kills;
  EXPECT_FALSE(EnemyWaves(Survival(), CanBeMade).First());
}

TEST(SupportPointsTest, BecomePointsOncePerBorderAndKeepTheRest) {
  SupportPoints points;
  points.Begin({.storeInitPoint = 200, .scores = {{{}, 3, 10}, {{}, 10, 5}, {{}, 0, 100}}});  // their places count
  for (int i = 0; i < 4; ++i) points.Notify_NormalAttack(false);
  points.Notify_NormalAttack(true);  // counts twice
  points.Notify_MovingDistance(9.6f, false);
  points.Notify_Avoid(false);  // worth nothing without a border
  // Six counted attacks pass the border of 3 twice, for 2 * 10 points. The distance of 9.6 is
  // still below its border of 10.
  EXPECT_EQ(points.PointsWithStock(), 220);
  EXPECT_EQ(points.Points(), 200);
  EXPECT_EQ(points.Convert().at(0).times, 2);
  points.Notify_MovingDistance(0.4f, false);
  // The attacks are used up, but this call also turns the full distance of 10 into 5 points, which
  // the next lines rely on.
  EXPECT_EQ(points.Convert().at(0).times, 0);
  EXPECT_EQ(points.Points(), 225);
  EXPECT_EQ(points.Total(), 25);

  SupportPoints later;
  later.Begin({.storeInitPoint = 200, .scores = {{{}, 3, 10}}});
  later.Load(SupportPoints::Most + 1, points.Counts());
  EXPECT_EQ(later.Points(), SupportPoints::Most);
  // The loaded counts are valued anew: six attacks give 20, and the distance has no score here.
  EXPECT_EQ(later.Total(), 20);
}
