#pragma once
#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "battle/techniques/attack.hpp"

class FlyingWeaponHandler;

// Metres and frames of 1/50 second.
struct Course {
  enum class Way { Straight, Homing, Falling, Returning };  // one that returns turns back after 10 metres

  float speed = 0, radius = 0;  // it touches nothing with a radius of 0
  float turn = 0;               // of one that homes
  float range = 30;
  bool pierces = false;  // flies on through what it hits
  Way way = Way::Homing;
};

// A projectile. It holds its attack until the flight is over: landed, out of range or cancelled with its character.
class Flight {
 public:
  // What an attack is besides, when it flies. Its character launches it.
  struct Rider {
    explicit Rider(const Course& course) : course(course) {}
    virtual ~Rider() = default;

    Course course;

    virtual void OnLaunch(SceneObject* /*projectile*/) {}
    virtual bool MayHit(const EnemyActBase&) { return true; }
    virtual void OnHit(EnemyActBase&, Vec3 /*place*/) {}
    virtual void OnEnd(Vec3 /*place*/, bool /*hasHit*/) {}  // of its own accord
  };

  // The attack has to be a rider. A weapon that flies has a course of its own.
  void Launch(const Ref<Attack>&, EnemyActBase* /*target*/, FlyingWeaponHandler* = nullptr) UNBUILT
  void Step(float /*frames*/) UNBUILT
  void Cancel() { attack_ = nullptr; }
  bool IsFlying() const { return attack_ != nullptr; }

 private:
  Ref<Attack> attack_;
};
