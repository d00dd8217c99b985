#pragma once
#include <span>
#include <string_view>

#include "battle/actor/animation_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "definitions/weapon_type.hpp"

// Which clips the animations of characters consist of, and what may follow them.
namespace ActorAnimation {
constexpr bool IsPhotonArts(AnimationID id) {
  return id >= AnimationID::PhotonArts1 && id <= AnimationID::PhotonArts11;
}

// One after another, by their names without the figure. Empty when the weapon has none of its own; weapon None: those
// of everybody.
std::span<const std::string_view> FindClips(Definition::WeaponType weapon, AnimationID animation, bool isGun = false);
// Whether `next` may interrupt `current`. Otherwise it waits.
bool MayFollow(AnimationID current, AnimationID next);
AnimationID GetPhotonArtsAnimation(Definition::SpAttackID id);  // Invalid for what is none
}  // namespace ActorAnimation
