#pragma once
#include <span>
#include <string>
#include <string_view>

#include "definitions/character.hpp"
#include "definitions/resource_database.hpp"
#include "definitions/weapon_type.hpp"

// The names of the clips in the motions of the player's characters. They begin with the figure:
//   GetAnimationName(CastType, Female, "w001_atk_n1") is "pl_caf_w001_atk_n1"
namespace PlayerAnimationNaming {
using Skeleton = ResourceDatabase::PlayerMotionSkeleton;
using Definition::Gender, Definition::WeaponType;

// All clips of the class that uses the weapon, without their figure.
using Clips = std::span<const std::string_view>;
Clips ClassClips(WeaponType weapon);

std::string GetDefaultAnimationName(Skeleton skeleton, Gender gender, std::string_view clip);
std::string GetAnimationName(Skeleton skeleton, Gender gender, std::string_view clip);  // of a class or weapon

// The clip that moves the figure's place while the named one moves its limbs.
std::string ConvertDifferentialAnimationName(std::string_view name);
}  // namespace PlayerAnimationNaming
