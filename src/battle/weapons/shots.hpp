#pragma once
#include <string_view>

#include "battle/techniques/flight.hpp"
#include "battle/techniques/volley.hpp"
#include "battle/weapons/weapon_param.hpp"

// What weapons send out, to launch from a photon art or a normal attack.

// Most hits from afar leave the mark of a bullet.
constexpr BattleUtility::HitForce Bullets(float knockBack = 1,
                                          BattleUtility::eHitmarkType mark = BattleUtility::eHitmarkType::eBullet) {
  return {.kind = BattleUtility::eFireArm, .mark = mark, .knockBack = knockBack, .wait = 0};
}

// Strikes at a place, wave by wave.
struct Burst : Attack {
  struct Form {
    ID kind;
    Waves waves;
    float radius, height = 0;
    BattleUtility::HitForce force = Bullets();
    std::string_view effect{}, sound{};  // the effect stays until it is over
  };
  explicit Burst(const Form& form) : Attack(form.waves), form(form) {
    radius = form.radius;
    height = form.height;
    force = form.force;
  }
  void Begin() override;
  ID Kind(int) const override { return form.kind; }

  Form form;
  Running shown;
};

// The blast of a rocket or a grenade.
struct Explosion : Burst {
  Explosion(ID kind, std::string_view sound, const BattleUtility::HitForce& force = Bullets())
      : Burst({kind, {.life = 10}, 5, 0, force, {}, sound}) {
    from.directivity = BattleUtility::eDirectivity::eExplosion;
    isBall = seeksMark = true;
  }
  void Begin() override;
};

// Flies, and may burst where it ends, without those whom it has struck itself.
struct Projectile : Attack, Flight::Rider {
  Projectile(ID kind, const Course& course, const BattleUtility::HitForce& hits, std::string_view bullet = {})
      : Rider(course), kind(kind), bullet(bullet) {
    force = hits;
    falloff = &weakening;
  }
  void OnLaunch(SceneObject* projectile) override;
  void OnHit(EnemyActBase& enemy, Vec3) override;
  void OnEnd(Vec3 place, bool hasHit) override;
  ID Kind(int) const override { return kind; }

  ID kind;
  std::string_view bullet;  // an effect; none: a rocket
  Falloff weakening;        // if it has any
  Ref<Attack> burst;
  bool hasSkilledBurst = false;  // a just attack counts for it, too
  Handle<EnemyActBase> struck;
  Running shown;
};

// A beam out of the muzzle. It keeps its way, but goes up or down to the target.
struct Ray {
  void Show(const PlayerActBattle& by, std::string_view effect);
  void Aim(const PlayerActBattle& by, Vec3 way) const;  // in every frame
  void Hide() { held = nullptr; }

  Handle<EntityEffect> shown;
  Running held;
};

// Bullets that seek the enemies. Whoever derives from it fires them in Begin.
struct Salvo : Attack {
  Salvo(ID kind, const BattleUtility::HitForce& hits) : Attack({.count = 0, .life = Endless}), kind(kind) {
    force = hits;
  }
  void Fire(const Shot& shot, Vec3 from, Quat turned, EnemyActBase* target, std::string_view effect);
  void Step(float frames) override;
  ID Kind(int) const override { return kind; }

  ID kind;
  Volley volley{*this};
};
