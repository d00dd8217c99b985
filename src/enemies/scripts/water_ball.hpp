#pragma once
#include <optional>

#include "enemies/enemy_script.hpp"

// In a high arc, four steps far.
struct WaterBall : Shell {
  struct Looks {
    std::string_view bullet, hit;
  };
  std::optional<float> degrees;  // from its enemy's front, to the left; without: at the player
  Looks looks;

  WaterBall(EnemyScript* owner, float firedAt, std::optional<float> degrees, Looks looks)
      : Shell(owner, firedAt), degrees(degrees), looks(looks) {
    life = 2;
  }

 private:
  Vec3 from, to;

  void OnFired() override {
    from = Ground::Flat(owner->object->Position());
    const Vec3 ahead = Normalize(Ground::Flat(owner->object->Rotation() * Forward));
    to = from + (degrees ? Ground::Turned(ahead, -*degrees) : Ground::Way(from, Target())) * 4;
    OnMove();
    Loop(looks.bullet);
  }
  void OnMove() override { object->Position(Arc(from, to, 8, Part())); }
  void OnBurst() override { OneShot(looks.hit); }
};
