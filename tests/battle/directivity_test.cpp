/*
 * Checks the vectors that push a body out of an enemy and back into a round map. Each is a
 * correction to add to the place, and zero where nothing overlaps.
 */
#include "battle/directivity.hpp"

#include <gtest/gtest.h>

#include "battle/ground.hpp"
#include "support/battlefield.hpp"

using namespace BattleUtility;

TEST(DirectivityTest, ABodyStaysOutsideOfEnemiesAndInsideTheMap) {
  Battlefield battle;
  EnemyAct& enemy = battle.Add(101, {0, 0, 10});
  const float room = enemy.GetDamageRadius() + 1;
  const Vec3 middle = Ground::Flat(enemy.GetCollisionCenter());
  const auto press = [&](Vec3 place) { return GetPressTargetVector(place, 1, 100, &enemy, Forward, 1); };
  EXPECT_EQ(press(middle + Right * room), Vec3());
  EXPECT_NEAR(press(middle + Right * (room / 2)).x, room / 2, 0.001f);
  EXPECT_NEAR(press(middle).z, -room, 0.001f) << "back where it came from";

  const Vec3 before = middle - Forward * 2, behind = middle + Forward * 0.5f;
  // The step has already passed the middle, yet the body returns to the side it started from.
  EXPECT_NEAR((behind + GetPressTargetVector_Block(before, behind, &enemy, 1)).z, middle.z - room, 0.001f);

  EXPECT_EQ(GetPressMapVector({0, 0, 19}, Forward, 1, 1, 20), Vec3());
  // From 21 back to 19, which is 20 less the body's 1; the height of 5 does not count.
  EXPECT_NEAR(GetPressMapVector({0, 5, 21}, Forward, 1, 1, 20).z, -2, 0.001f);
}
