#pragma once
#include "base/object.hpp"
#include "battle/techniques/attack.hpp"

// Metres and frames of 1/50 second.
struct Course {
  // One that slides falls to the ground and goes on there. One that returns turns back after 10 metres.
  enum class Way { Straight, Homing, Sliding, Returning };

  float speed = 0, radius = 0;  // it touches nothing with a radius of 0
  // One that homes turns by so many degrees in a second, or by that part of what is left in each frame.
  float turn = 0, bend = 0;
  float range = 30;
  bool pierces = false;  // flies on through what it hits
  bool hitsAll = true;   // whom it touches at the same time; otherwise the nearest
  bool isBomb = false;   // it goes no further when it touches somebody already
  Way way = Way::Homing;
  bool endsOnGround = false;  // otherwise it goes on along it
};

// A projectile. It holds its attack until the flight is over: at its end, out of range or cancelled with its character.
class Flight {
 public:
  // What an attack is besides, when it flies. Its character launches it.
  struct Rider {
    explicit Rider(const Course& course) : course(course) {}
    virtual ~Rider() = default;

    Course course;

    virtual void OnLaunch(SceneObject* /*projectile*/) {}
    virtual void OnMove(SceneObject& /*projectile*/, float /*flown*/) {}  // in metres
    virtual bool MayHit(const EnemyActBase&) { return true; }
    virtual void OnHit(EnemyActBase&, Vec3 /*place*/) {}    // of the projectile
    virtual void OnEnd(Vec3 /*place*/, bool /*hasHit*/) {}  // of its own accord
  };

  Flight() = default;
  ~Flight();
  Flight(const Flight&) = delete;
  Flight& operator=(const Flight&) = delete;

  void Launch(const Ref<Attack>& attack, EnemyActBase* target);  // the attack has to be a rider
  void Step(float frames);
  void Cancel() { attack_ = nullptr; }
  bool IsFlying() const { return attack_ != nullptr; }
  bool Carries(const Attack& attack) const { return attack_.get() == &attack; }

 private:
  void Turn(float frames);
  bool HitsBetween(Vec3 from, Vec3 to);

  Ref<Attack> attack_;
  Rider* rider_ = nullptr;  // the same
  Handle<SceneObject> projectile_;
  Handle<EnemyActBase> target_;
  float flown_ = 0, fall_ = 0;
};
