/*
 * Checks how a path of points turns a share of its length into a place and a direction.
 */
#include <gtest/gtest.h>

#include "battle/actor/player_act_field.hpp"

TEST(PointPathTest, TellsPlacesAsPartsOfItsLength) {
  // The legs are 3 and 1 long: 0.5 lies 2 along the first, 0.75 is the corner, 0.9 is on the
  // second leg, and 2 is held at the end.
  const PointPath path({{0, 0, 0}, {0, 0, 3}, {1, 0, 3}});
  EXPECT_EQ(path.Length(), 4);
  EXPECT_EQ(path.Straight(0.5f), (Vec3{0, 0, 2}));
  EXPECT_EQ(path.Straight(0.75f), (Vec3{0, 0, 3}));
  EXPECT_EQ(path.Straight(2), (Vec3{1, 0, 3}));
  EXPECT_EQ(path.Curved(0.75f), (Vec3{0, 0, 3}));  // a curve too goes through all points
  EXPECT_EQ(path.Direction(0.9f), (Vec3{1, 0, 0}));
}

TEST(PointPathTest, NeedsNoLength) {
  EXPECT_EQ(PointPath().Straight(0.5f), Vec3());
  EXPECT_EQ(PointPath({{1, 2, 3}}).Curved(0.5f), (Vec3{1, 2, 3}));
  EXPECT_EQ(PointPath({{1, 2, 3}, {1, 2, 3}}).Straight(0.5f), (Vec3{1, 2, 3}));
  EXPECT_EQ(PointPath({{1, 2, 3}, {1, 2, 3}}).Direction(0.5f), Vec3());
}
