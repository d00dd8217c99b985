#pragma once
#include "battle/ground.hpp"
#include "engine/scene_object.hpp"

// How shells fly that need more than a line or an Arc. A shell keeps one, begins it when it is fired and steps it by
// the frame's seconds; true says that the flight is over: call Lose.
namespace Trajectory {

constexpr float MapLimit = 50;  // from the middle of the map

// Straight on until it meets the ground.
struct Straight {
  float speed = 10;
  Vec3 way;

  void Begin(SceneObject& shell, Vec3 from, Vec3 to);
  bool Step(SceneObject& shell, float seconds) const;
};

// After the target, for a while. It looks where the target is now and then, and turns there evenly.
struct Homing {
  float speed = 10;
  float seconds = 1;  // of following
  float looksPerSecond = 5;
  float turnPerFrame = 180;   // degrees, at most
  float height = 0;           // above the target's feet
  bool thenStraight = false;  // or it still turns to where it has looked last
  bool passesGround = false;

  void Begin(SceneObject& shell, Vec3 from, Vec3 way);
  void Stop() { age_ = seconds; }
  bool Step(SceneObject& shell, Vec3 target, float seconds);

 private:
  Vec3 aim_, lastAim_, way_;
  float age_ = 0, sinceLook_ = 0;
};

// Up out of the muzzle, then down to the ground ahead of it.
struct Drop {
  float topTime = 0.2f, endTime = 1.333f;
  float beginHeight = 5, upperHeight = 0.5f, distance = 3, degrees = 0;

  void Begin(SceneObject& shell, Vec3 muzzle, Vec3 forward);
  void Place(SceneObject& shell, float age) const;

 private:
  Vec3 from_, to_;
};

// A jump or a throw, in steps of frames: how far each of them leads.
struct Parabola {
  Vec3 velocity;
  float gravity = 0.01f;
  float rise = velocity.y;

  Vec3 Step(float frames) {
    const Vec3 before = velocity;
    velocity.y -= gravity * frames;
    return (before + velocity) * (frames / 2);
  }
  bool IsFalling() const { return velocity.y < 0; }
  bool HasFallenBack() const { return velocity.y < -rise; }  // as far as it had risen
};

// Where a ray from a muzzle meets the ground.
Vec3 GroundPoint(Vec3 muzzle, Vec3 way);

}  // namespace Trajectory
