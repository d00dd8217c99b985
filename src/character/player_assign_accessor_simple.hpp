#pragma once
#include "content/model_assign_database.hpp"
#include "definitions/character.hpp"
#include "definitions/weapon_type.hpp"

// What there is to wear, by its place in the content's lists: for tools that dress a figure without a character. None
// beyond the end of a list.
namespace PlayerAssignAccessorSimple {
using Wear = Ref<const Contents::ModelAssign::Costume::Information>;
using Definition::Gender;

Wear GetCommonAssign(int place, Contents::ModelAssignID list);
Wear GetCostumeAssign(Gender gender, int place);
Wear GetArmAssign(Gender gender, int place);
Wear GetLegAssign(Gender gender, int place);
Wear GetBasewearAssign(Gender gender, int place);
Wear GetOuterwearAssign(Gender gender, int place);
Wear GetInnerwearAssign(Gender gender, int place);
Ref<const Contents::ModelAssign::Face::Information> GetFaceAssign(int place);
Wear GetHairAssign(int place);
Wear GetAccessoryAssign(int place);
Wear GetWeaponAssign(Definition::WeaponType type, int place);  // begins again after the last one
}  // namespace PlayerAssignAccessorSimple
