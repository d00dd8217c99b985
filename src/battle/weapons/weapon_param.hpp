#pragma once
#include <array>
#include <limits>
#include <string_view>

#include "definitions/weapon_type.hpp"

namespace ActorPartial {
class EntityAdapter;
}

// How shots weaken on a long way: so many metres beyond a distance bring the next rate. The last one stays.
struct Falloff {
  float from = 0, step = 5;
  std::array<float, 7> rates{};

  float At(float distance) const;
};

// How a type of weapon strikes.
struct WeaponParam {
  static constexpr float Everywhere = std::numeric_limits<float>::max();

  // Metres beyond the bodies: of a normal attack, and how much earlier a run to the target ends.
  float AttackRange = 1.1f, AttackStartRange = 0.2f;
  float AvoidCancelFrame = 10;               // of the avoiding clip: from then on an attack may follow
  int AttackRecoverCP = 3;                   // for each hit
  std::array<std::string_view, 3> Swings{};  // the sounds of its normal attacks
  std::string_view Shot = {};
  Falloff Shots{};
  std::array<std::string_view, 3> FurtherSwings{};  // of the same attack, where they sound otherwise
};
const WeaponParam& GetWeaponParam(Definition::WeaponType type);  // None: bare hands

// The sound that a clip asks for by an event; empty for none.
std::string_view FindWeaponSound(std::string_view event);
std::string_view FindAvoidSound(Definition::WeaponType type);
// And how it sounds, unless it begins again whenever it is asked for, plays to its end and does so in a pause, too.
struct WeaponSound {
  bool goesOn = false;  // when it is heard already
  bool waits = false;   // while its player is paused
  float seconds = 0;    // of the game; 0: to its end
  int fade = 5;         // frames, once nobody holds it any more
};
WeaponSound GetWeaponSound(std::string_view sound);
bool WaitsInPause(std::string_view sound);  // any sound of a character
// And the effects.
void ShowWeaponEffects(const ActorPartial::EntityAdapter& body, std::string_view event, int number,
                       int label);  // of those that end with a photon art
// Slashes are the art's own, which counts them: whether an event calls for one, and the next one.
bool IsSlash(std::string_view event, int number);
void ShowSlash(const ActorPartial::EntityAdapter& body, std::string_view event, int count, int label);
