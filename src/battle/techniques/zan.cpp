#include "battle/techniques/flight.hpp"

namespace {

// A blade of wind that comes back. Its hits are named the other way round than everybody's.
struct Zan : Attack, Flight::Rider {
  Zan() : Rider({.speed = 0.2f, .radius = 0.7f, .turn = 30, .way = Course::Way::Returning}) {}

  void OnLaunch(SceneObject* projectile) override {
    OneShot("Zan_Start", place, turn);
    sound = Play(isCharged ? "Lunch_Chg_Zan" : "Lunch_Zan");
    bullet = Loop("Zan_bullet", projectile);
    OneShot("Zan_Hamon", Caster());
  }
  ID Kind(int) const override { return isCharged ? ID::Zan1A : ID::Zan2AA; }
  ID Strength(int) const override { return isCharged ? ID::Zan2AA : ID::Zan1A; }

  Running sound, bullet;
};

}  // namespace

TECHNIQUE(TEC_Zan, Zan)
