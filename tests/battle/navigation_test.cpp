/*
 * Holds circles against the map edge, the player and the enemies, looks for a free place for a
 * friend, and asks which way enemies step aside or are pushed. The fixture joins a test with a
 * Battlefield, so each test begins on a field of its own and adds the enemies it needs.
 */
#include "battle/navigation.hpp"

#include "battle/ground.hpp"
#include "support/battlefield.hpp"

using namespace Battle::Navigation;

namespace {
struct NavigationTest : testing::Test, Battlefield {};
}  // namespace

TEST_F(NavigationTest, TheEdgeOfTheMapAndBodiesAreInTheWay) {
  EnemyAct& enemy = Add(101, {0, 0, 10});
  const float edge = MapRadius(), radius = enemy.GetDamageRadius();
  EXPECT_FALSE(IsCollideEntity({5, 0, 0}, 1));
  // A circle of radius 1 at edge - 1 just reaches the edge, and touching already counts as
  // outside.
  EXPECT_TRUE(IsOutMapRadius({{edge - 1, 0}, 1}));
  EXPECT_FALSE(IsOutMapRadius({{edge - 1.01f, 0}, 1}));
  EXPECT_TRUE(IsCollideActor({{0, 1}, 1}));
  // The centre is radius + 0.99 away from the enemy, less than both radii together; at radius +
  // 1.01 a gap of 0.01 is left.
  EXPECT_TRUE(IsCollideEnemy({{0, 10 - radius - 0.99f}, 1}));
  EXPECT_FALSE(IsCollideEnemy({{0, 10 - radius - 1.01f}, 1}));
  EXPECT_NEAR(GetEnemyDistance(*player, enemy, 0.3f), 10 - radius - 0.3f, 0.001f);
}

TEST_F(NavigationTest, FriendsAppearWhereThereIsRoomAndFaceTheEnemy) {
  EnemyAct& enemy = Add(101, {0, 0, 10});
  const Layout first = FriendAssistLayout_NearPlayer(*player, &enemy, 0.3f);
  EXPECT_GT(first.position.x, 0);
  EXPECT_GT(first.position.z, 0);
  EXPECT_LT(std::abs(Ground::Turn(Quat::Euler(first.eulerAngles) * Forward, enemy.object->Position() - first.position)),
            1);
  Add(101, first.position);
  EXPECT_LT(FriendAssistLayout_NearPlayer(*player, &enemy, 0.3f).position.x, 0) << "the first place is taken";
  for (float x : {-1.0f, 1.0f})
    for (float z : {-1.0f, 1.0f}) Add(101, Vec3{x, 0, z} * 3.7f);
  EXPECT_EQ(FriendAssistLayout_NearPlayer(*player, &enemy, 0.3f).position, Vec3()) << "the middle of the arena";
}

TEST_F(NavigationTest, EnemiesAvoidAndPushEachOther) {
  EnemyAct& one = Add(101, {0, 0, 10});
  EXPECT_EQ(GetAvoidDirection_CollideEnemy(one, 2), eAvoidDirection::None);
  EnemyAct& other = Add(101, {1, 0, 10});  // on its left, since it looks at the player
  EXPECT_EQ(GetAvoidDirection_CollideEnemy(one, 2), eAvoidDirection::Right);
  EXPECT_EQ(GetAvoidDirection_CollideEnemy(other, 2), eAvoidDirection::Left);
  other.individualAbility.Repulsion = true;
  // The flag of the neighbour counts, not that of the one asked about. The other stands at x = 1,
  // so the push goes to negative x.
  EXPECT_EQ(CalcRepulsiveForce(one, 2), (Vec3{-2, 0, 0}));
  other.individualAbility.Repulsion = false;
  EXPECT_EQ(CalcRepulsiveForce(one, 2), Vec3());
}
