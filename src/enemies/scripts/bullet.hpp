#pragma once
#include "enemies/enemy_script.hpp"

// Flies level and straight out of a muzzle, and on through the player.
struct Bullet : Shell {
  struct Kind {
    std::string_view muzzle;
    Vec3 axis = Forward;  // of the muzzle: where it points
    float length = 30;
    std::string_view flash, bullet, hit;
    Vec3 degrees{};  // of the effects of bullet and flash
    float turn = 0;  // to the right
    std::string_view sound = {};
  };

  Bullet(EnemyScript* owner, float firedAt, const Kind& kind) : Shell(owner, firedAt), kind(kind) {
    shape = Cylinder{0.5f, 0.5f};
  }

 private:
  Kind kind;
  Vec3 from, to;

  void OnFired() override {
    const SceneObject* muzzle = owner->GetNode(kind.muzzle);
    const Vec3 way = Ground::Flat(muzzle ? muzzle->Rotation() * kind.axis : Vec3{});
    from = muzzle ? muzzle->Position() : owner->object->Position() + Up;
    const Vec3 ahead = Ground::Flat(owner->object->Rotation() * Forward);
    to = from + Ground::Turned(Normalize(Magnitude(way) > 0.01f ? way : ahead), kind.turn) * kind.length;
    object->Rotation(Quat::Look(to - from));
    OnMove();
    Loop(kind.bullet, {}, kind.degrees);
    owner->ShowAt(object->Position(), object->Rotation(), {.name = kind.flash, .degrees = kind.degrees});
  }
  void OnMove() override { object->Position(Lerp(from, to, Part())); }
  void OnBurst() override {
    if (!kind.sound.empty()) Play(kind.sound);
    OneShot(kind.hit);
  }
};
