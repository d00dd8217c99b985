#pragma once
#include <algorithm>
#include <cmath>
#include <optional>
#include <string_view>
#include <variant>
#include <vector>

#include "battle/effects/entity_effect.hpp"
#include "battle/effects/running.hpp"
#include "battle/ground.hpp"
#include "enemies/flow.hpp"
#include "engine/scene_object.hpp"

class EnemyScript;
class SndPlayer;

// Part of the way from one point to another, over a height in the middle.
inline Vec3 Arc(Vec3 from, Vec3 to, float height, float part) {
  return Lerp(from, to, part) + Up * (height * std::max(std::sin(part * 180 * DegreesToRadians), 0.0f));
}

struct ShellShapes {
  // Around it, or ahead of it on the ground. Heights go up and down from its middle.
  struct Cylinder {
    float radius = 1, height = 1;
  };
  struct Ellipse {
    float ahead = 1, aside = 1, height = 1;
  };
  struct Sector {
    float near = 0, far = 1, angle = 0;  // to each side
    float turn = 0;                      // of its middle, to the right
  };
  struct Rectangle {
    float length = 1, width = 1;
  };
  // Only where the player stands counts, once it has come down that low.
  struct Area {
    float radius = 1, height = Never;
  };
};

// Something that an enemy fires: a bullet, a beam, a pillar out of the ground. It belongs to its enemy for good, and
// flies whenever a step fires it. A class for each kind says how it moves and what it looks like.
class Shell : public ShellShapes {
 public:
  // `firedAt` is a moment of the clip that fires it.
  Shell(EnemyScript* owner, float firedAt);
  virtual ~Shell();
  Shell(const Shell&) = delete;
  Shell& operator=(const Shell&) = delete;

  // What it is in all its flights.
  float firedAt;
  float life = 1;                // seconds
  float hitFrom = 0, hitTo = 1;  // parts of its life
  std::variant<Cylinder, Ellipse, Sector, Rectangle, Area> shape;
  bool endsAtHit = false;
  bool burstsAtTouch = false;                             // although the player may take no harm; for enemies to come
  bool isThrown = false;                                  // flies on when its enemy flinches
  bool endsWithOwner = false;                             // when that dies; others fly on, but do no harm
  bool missesAlone = false;                               // it may miss although others of its step hit; see `with`
  enum Clock { OfGame, OfEnemy, OfClip } clock = OfGame;  // a hastened enemy's may run faster, and with a faster clip
  int row = Chosen;                                       // of the enemy's attacks
  DamageReaction reaction = DamageReaction::Default;
  int strikes = 1;              // see HitAgain
  EffectOption looks;           // of the effects that go with it
  const Shell* with = nullptr;  // fired just before it: both together hit once, and miss as that one does

  Handle<SceneObject> object;
  EnemyScript* const owner;

  bool IsFlying() const { return isFlying_; }
  bool IsCarried() const { return isCarried_; }
  bool HasHit() const { return hasHit_; }

 protected:
  virtual void OnTaken() {}  // some are carried before they are fired, see EnemyScript::Take
  virtual void OnCarried() {}
  virtual void OnFired() {}  // places it
  virtual void OnMove() {}
  virtual void OnBurst() {}  // at a hit, and when its life is over
  virtual void OnHit() { OnBurst(); }
  virtual void OnLost() { OnBurst(); }

  float Age() const { return age_; }  // seconds
  float Part() const;                 // of its life
  Vec3 Target() const;                // where the player stands
  float Reach() const;                // of its attack
  void Lose();                        // before its life is over
  void HitAgain();                    // from now on, if it has a strike left

  // Goes with it, or with that part of it.
  EntityEffect* Make(std::string_view effect, Vec3 offset = {}, Vec3 degrees = {}, SceneObject* part = nullptr) const;
  Running Hold(std::string_view effect, Vec3 offset = {}, Vec3 degrees = {}, SceneObject* part = nullptr) const {
    return KillAtEnd(Make(effect, offset, degrees, part));
  }
  EntityEffect* MakeAt(std::string_view effect, Vec3 place, Quat rotation = {}) const;  // stays there
  Running Span(std::string_view effect, SceneObject* from, SceneObject* to) const;      // between them
  bool Covers(Vec3 player) const;                                                       // whether it may hurt or not
  float Pace() const;                                                                   // of its clock
  // Until the flight ends, however that comes.
  void Loop(std::string_view effect, Vec3 offset = {}, Vec3 degrees = {}) { Loop(Hold(effect, offset, degrees)); }
  void Loop(Running effect, Running other = nullptr) {
    effect_ = std::move(effect);
    other_ = std::move(other);
  }
  void LoopToo(Running other) { other_ = std::move(other); }
  void Hum(std::string_view sound);  // it goes with it
  void EndLoop();
  void EndOther() { other_ = nullptr; }
  void OneShot(std::string_view effect, Vec3 offset = {}, float loopSeconds = -1) const;  // stays where it is now
  void Play(std::string_view sound) const;                                                // where it is now
  void PlayAlong(std::string_view sound) const;                                           // goes with it
  // Where it has hit him: its own place may be far away.
  void OnPlayer(std::string_view effect, float height = 1, float loopSeconds = -1) const;

 private:
  friend class EnemyScript;
  void Load();  // it can be fired again
  void Take();
  void Fire();
  void Step(float seconds);
  void Hit();
  void End();
  bool Touches(Vec3 player) const;

  bool isFired_ = false, isCarried_ = false, isFlying_ = false, hasHit_ = false;
  std::optional<bool> misses_;  // without: as its step
  float age_ = 0;
  int strikesLeft_ = 0;
  uint32_t attackID_ = 0;
  Running effect_, other_;
  std::vector<Handle<SndPlayer>> hums_;
};

// What a step fires.
template <class Shells>
std::vector<Shell*> All(Shells& shells, std::size_t from = 0, std::size_t count = std::string_view::npos) {
  std::vector<Shell*> all;
  for (auto& shell : shells) all.push_back(&shell);
  all.erase(all.begin(), all.begin() + static_cast<std::ptrdiff_t>(std::min(from, all.size())));
  all.resize(std::min(count, all.size()));
  return all;
}
