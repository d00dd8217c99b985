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

// All clips of the class that uses the weapon and of the weapon itself, without their figure.
using Clips = std::span<const std::string_view>;
Clips ClassClips(WeaponType weapon);
Clips WeaponClips(WeaponType weapon);

// The places of a class's clips. Classes with long guns roll where others step aside.
enum class StepClassAnimationID {
  Idle,
  JumpFall,
  JumpLanding,
  Move,
  Damage,
  Skill,
  StepFront,
  StepBack,
  StepLeft,
  StepRight,
  Idle_veltrane
};
enum class RollClassAnimationID {
  Idle,
  JumpFall,
  JumpLanding,
  Move,
  DiverollFront,
  DiverollBack,
  DiverollLeft,
  DiverollRight,
  Damage,
  BulletChange,
  Idle_veltrane
};

std::string GetDefaultAnimationName(Skeleton skeleton, Gender gender, std::string_view clip);
std::string GetAnimationName(Skeleton skeleton, Gender gender, std::string_view clip);  // of a class or weapon
// What the catalogue of downloads calls a move besides those; empty when it has none. Nothing plays it yet.
enum class CustomAnimationID { FinishMove };
std::string GetCustomAnimationName(Skeleton skeleton, Gender gender, CustomAnimationID id);

// The clip that moves the figure's place while the named one moves its limbs.
std::string ConvertDifferentialAnimationName(std::string_view name);
bool IsDrawWeapon(std::string_view name);  // those of a class or weapon have it in the hands
}  // namespace PlayerAnimationNaming
