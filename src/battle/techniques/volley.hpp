#pragma once
#include <array>
#include <vector>

#include "battle/techniques/attack.hpp"

// How a bullet flies. Metres, seconds and degrees.
struct Shot {
  float speed = 10, radius = 0.3f;
  float life = 1, range = 0;          // whatever ends first; no range: only its life
  float turn = 0, turnGrowth = 0;     // in a second, toward its target; and how much more in each second
  float homesFrom = 0, homesTo = 60;  // of its life
  float spread = 0;                   // aside, for each metre ahead
  int hits = 1;                       // that hurt, after which it is gone
  float hitsEvery = 0;                // until it hits the same enemies again; 0: never
  // How far away the next enemy may be, to which it flies on; 0: it does not. When there is none it begins anew with
  // those that it has hit, as soon as it may.
  float chains = 0;
};

// Bullets that one attack sends out, each after its own target. The attack steps them; they end with it.
class Volley {
 public:
  explicit Volley(Attack& attack) : attack_(attack) {}
  ~Volley();
  Volley(const Volley&) = delete;
  Volley& operator=(const Volley&) = delete;

  struct Bullet {
    Shot shot;
    Handle<SceneObject> object;
    std::array<Running, 2> shown{};  // effects that go with it
    Handle<EnemyActBase> target;
    uint32_t number = 0;
    float age = 0, flown = 0, turn = 0, sinceHit = 0;
    bool isThere = false;           // it has reached its target, and flies straight on
    Handle<EnemyActBase> missed{};  // it has gone through that one
    std::vector<int> chained{};
    Handle<EnemyActBase> whole{};  // of a large enemy at which it was aimed: it comes back to that one alone
  };
  Bullet& Fire(const Shot& shot, Vec3 from, Quat turn, EnemyActBase* target);  // to dress it
  void Step(float seconds);
  bool IsOver() const { return bullets_.empty(); }

 private:
  void Turn(Bullet& bullet, float seconds) const;
  void HitBetween(Bullet& bullet, Vec3 from, Vec3 to);
  void GoOn(Bullet& bullet) const;

  Attack& attack_;
  std::vector<Bullet> bullets_;
};
