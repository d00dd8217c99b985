/*
 * A slow homing bullet and the burst that follows it. When the bullet hits, OnHit starts a
 * MegidoBurst as a second attack at that point and hands over the enemy struck, who is to be left
 * out of it.
 */
#include "battle/techniques/flight.hpp"

namespace {

// Spares the one that the bullet has struck.
struct MegidoBurst : Attack {
  MegidoBurst() : Attack({.gap = 15, .life = 15}) {}

  void Begin() override {
    OneShot("Megid_hit", place);
    // The light lies at height 0 below the burst, however high the bullet was.
    OneShot("Megid_hit_floor_light", {place.x, 0, place.z});
    sound = Play(isCharged ? "Exp_Chg_Megido" : "Exp_Megido");
  }
  bool Reaches(const EnemyActBase& enemy) const override { return IsWithin(place, isCharged ? 7.5f : 5, enemy); }
  ID Kind(int) const override { return isCharged ? ID::MegidoExp2AA : ID::MegidoExp1A; }

  Running sound;
};

// A dark bullet that bursts on the first enemy.
struct Megido : Attack, Flight::Rider {
  // 0.15 metres a frame are 7.5 metres a second. The way is left at its default, which is homing.
  Megido() : Rider({.speed = 0.15f, .radius = 0.7f, .turn = 30, .hitsAll = false}) {}

  void OnLaunch(SceneObject* projectile) override {
    OneShot("Megid_start", place, turn);
    sound = Play(isCharged ? "Lunch_Chg_Megido" : "Lunch_Megido");
    bullet = Loop("Megid_bullet", projectile);
    OneShot("Megid_Hamon", Caster());
  }
  void OnHit(EnemyActBase& enemy, Vec3 at) override { Follow<MegidoBurst>(at, &enemy); }
  ID Kind(int) const override { return isCharged ? ID::Megido2AA : ID::Megido1A; }

  Running sound, bullet;
};

}  // namespace

TECHNIQUE(TEC_Megido, Megido)
