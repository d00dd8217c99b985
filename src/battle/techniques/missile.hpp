#pragma once
#include "battle/techniques/flight.hpp"

// A technique that flies out of the caster's hands, with what it shows on its way.
struct Missile : Attack, Flight::Rider {
  struct Looks {
    std::string_view start, bullet, ripple;  // effects; the last one goes out from the caster
    std::string_view sound;                  // see LaunchSound
  };
  Missile(const Course& course, const Looks& looks) : Rider(course), looks_(looks) {}

  void OnLaunch(SceneObject* projectile) override {
    OneShot(looks_.start, place, turn);
    sound_ = Play(LaunchSound(looks_.sound));
    bullet_ = Loop(looks_.bullet, projectile);
    OneShot(looks_.ripple, Source());
  }

 private:
  Looks looks_;
  Running sound_, bullet_;
};
