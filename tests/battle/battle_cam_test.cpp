/*
 * Checks where the battle camera comes to rest behind the player, what it hides or cuts away to
 * keep him in view, and when it shakes or stands still. Most tests let it settle with Rest and
 * then compare its place before and after a change. Rest gives that place in the player's own
 * frame, so moving or turning him should leave it the same.
 */
#include "battle/battle_cam.hpp"

#include "engine/camera.hpp"
#include "support/battlefield.hpp"

using View = Definition::BattleCameraView;

namespace {
struct BattleCamTest : testing::Test, Battlefield {
  BattleCam& camera = *SceneObject::New("Camera")->Add<BattleCam>();

  // Where it comes to rest, seen from the player.
  Vec3 Rest() {
    // 200 frames are a little over three seconds, enough for the camera to settle and for a shake
    // to die down.
    for (int i = 0; i < 200; ++i) engine.Frame(1 / 60.0f);
    return player->Rotation().Inverse() * (camera.object->Position() - player->Position());
  }
};
}  // namespace

TEST_F(BattleCamTest, FollowsThePlayerAtTheDistanceThatHeLikes) {
  camera.SetBattleCameraViewSetting(View::Near);
  const Vec3 near = Rest();
  EXPECT_NEAR(near.x, 0.3f, 0.01f);
  EXPECT_LT(near.z, -1);
  player->Position({5, 0, 3});
  player->Rotation(Quat::Euler({0, 90, 0}));
  const Vec3 there = Rest();
  EXPECT_NEAR(there.x, near.x, 0.01f);
  EXPECT_NEAR(there.z, near.z, 0.01f);
  float last = near.z;
  for (View view : {View::LittleNear, View::LittleFar, View::Far}) {
    player->Position({});
    camera.SetBattleCameraViewSetting(view);
    const float distance = Rest().z;
    EXPECT_LT(distance, last);
    last = distance;
  }
  // Beyond the edge of the map it comes nearer, step by step.
  const auto at = [this](float x) {
    player->Position({x, 0, 0});
    return Rest().z;
  };
  EXPECT_GT(at(-19), last + 5);
  // Moving the player 0.3 further out brings the camera 0.3 nearer, so it stays where it is in the
  // world.
  EXPECT_NEAR(at(-9.4f) - at(-9.1f), 0.3f, 0.01f);
}

TEST_F(BattleCamTest, LooksPastWhateverHidesThePlayer) {
  Rest();
  // A reference follows the near plane from frame to frame; the copy below keeps its normal value.
  const float& from = camera.Get<Camera>()->nearPlane;
  const float usual = from;
  // At 0.7 of the way from the player to the camera, the enemy stands in between. It is stopped so
  // that it stays there.
  EnemyAct& enemy = Add(101, player->Position() + (camera.object->Position() - player->Position()) * 0.7f);
  enemy.SetStop(true);
  engine.Frame(1 / 60.0f);
  EXPECT_GT(from, usual);
  enemy.object->Position({0, 0, 5});
  engine.Frame(1 / 60.0f);
  EXPECT_EQ(from, usual) << "whoever stands behind the player shows as a whole";
  auto& ghost = *SceneObject::New("Ghost")->Add<EntityPlayer>();
  Global::playerManager->ghostPlayerCharacter = &ghost;
  ghost.object->Position(player->Position() + (camera.object->Position() - player->Position()) * 0.7f);
  engine.Frame(1 / 60.0f);
  EXPECT_GT(from, usual);
  ghost.SetActive_Actor(false);
  engine.Frame(1 / 60.0f);
  EXPECT_EQ(from, usual) << "it waits there, unseen";
  SceneObject& pillar = *SceneObject::New("Pillar");
  camera.obstacles = {{&pillar, 1}};
  // Hidden at the camera and at the player, the pillar has to come back once it is out of the way,
  // at x = 9.
  for (const Vec3 place : {camera.object->Position(), player->Position(), Vec3{9, 0, 0}}) {
    pillar.Position(place);
    engine.Frame(1 / 60.0f);
    EXPECT_EQ(pillar.IsActive(), place.x == 9);
  }
}

TEST_F(BattleCamTest, ShakesUnlessEnemiesDoItTogether) {
  const Vec3 still = Rest();
  const auto moves = [&] {
    for (int i = 0; i < 3; ++i) engine.Frame(1 / 60.0f);
    return Distance(player->Rotation().Inverse() * (camera.object->Position() - player->Position()), still) > 0.001f;
  };
  EXPECT_FALSE(moves());
  camera.Shake({0, 0, 20}, 1, 10);
  EXPECT_TRUE(moves());
  Rest();
  Add(101, {0, 0, 15}).individualAbility.CameraShake = true;
  Add(101, {5, 0, 15}).individualAbility.CameraShake = true;
  // Enemies that shake the camera do not move it by being there. With two of them, only the shake
  // with the last argument set is dropped.
  EXPECT_NEAR(Distance(Rest(), still), 0, 0.01f);
  camera.Shake({0, 0, 20}, 1, 10, true);
  EXPECT_FALSE(moves());
  camera.Shake({0, 0, 20}, 1, 10);
  EXPECT_TRUE(moves());
}

TEST_F(BattleCamTest, StandsStillWithTheWorldUnlessItIsSet) {
  Rest();
  GameSystem::PauseOn(GameSystem::Pause::World, *player);
  player->Position({8, 0, 0});
  const Vec3 before = camera.object->Position();
  // Frames go on during the pause, so the exact match shows that the camera ignores them.
  Rest();
  EXPECT_EQ(camera.object->Position(), before);
  camera.SetSetting(true);
  Rest();
  EXPECT_NE(camera.object->Position(), before);
}
