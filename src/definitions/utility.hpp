#pragma once

// Conversions from one identifier to another. What has no counterpart gives the target's None or Invalid.
namespace Definition {
enum class MagicAttribute;
enum class PhotonArtsIndexNo;
enum class SpAttackID;
enum class TechniqueIndexNo;
enum class WeaponType;
namespace Item {
enum class TypeID;
}

namespace Utility {
Item::TypeID ConvertToTypeID(WeaponType weaponType);
WeaponType ConvertToWeaponType(Item::TypeID typeID);
MagicAttribute GetTechniqueAttribute(SpAttackID id);
PhotonArtsIndexNo GetPhotonArtsIndexNo(SpAttackID id);
TechniqueIndexNo GetTechniqueIndexNo(SpAttackID id);
int GetPetPotentialLevel(int petLevel);  // 1 to 5
}  // namespace Utility
}  // namespace Definition
