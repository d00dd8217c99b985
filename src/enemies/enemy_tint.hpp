#pragma once
#include <optional>

#include "engine/math.hpp"

namespace EnemyUtility {

// The colour of an enemy. An ailment covers whatever else colours it.
struct EnemyTint {
  bool isBoosted = false, isAngry = false, isFading = false;
  bool reddens = true;  // when it is angry
  float left = 1;       // of one that disappears: black at 0
  std::optional<Color> ailment;

  void LightUp() { light_ = 1; }  // for a moment, as when a blow lands
  Color Step(float seconds);

 private:
  Color Lasting() const;

  float time_ = 0, fading_ = 0, light_ = 0;
};

// How a dead enemy goes away, once its clip is over.
struct DisappearState {
  enum class Type {
    Normal,     // gets flat and dark
    Dive,       // is just gone after a while
    Direction,  // stays for the scene to deal with
    Boss,       // dissolves into its effect
    NoUse = -1  // does it by itself
  };
  Type type = Type::Normal;
  float settingFrame = 30;
  bool isCompleted = false, hasBegun = false;
  float seconds = 0;

  bool AllowsReturn() const { return type != Type::Direction && type != Type::NoUse; }
  void Reset() {
    isCompleted = hasBegun = false;
    seconds = 0;
  }
};

}  // namespace EnemyUtility
