/*
 * Carries the appearance of one character as plain data, without methods or checks. Weapon, body,
 * arm, leg and accessory each pair an IsEquip flag with an item number. Both start out as false
 * and 0, so whoever fills the record has to set the two together.
 */
#pragma once
#include <cstdint>

#include "definitions/character.hpp"
#include "definitions/color_indexer.hpp"
#include "definitions/item_type_id.hpp"
#include "definitions/weapon_type.hpp"

namespace Tarvex::Common::O::Character {
// The fixed int32_t makes the type complete without its members, so it can be a field below. The
// full definition has to name the same underlying type.
enum class ColorChangeType : int32_t;
}

// How a character looks: what the figure builder makes its model from. The numbers are those of items.
struct PlayerConverterData {
  using ColorIndexer = Parameter::Player::ColorIndexer;

  Definition::CharacterType CharacterType{};
  Definition::Race Race{};
  Definition::Gender Gender{};
  Definition::WeaponType WeaponType{};
  Definition::Item::TypeID CostumeItemType{};
  bool IsEquipWeapon = false;
  int WeaponAssign = 0;
  bool IsEquipBody = false;
  int BodyAssign = 0;
  bool IsEquipArm = false;
  int ArmAssign = 0;
  bool IsEquipLeg = false;
  int LegAssign = 0;
  bool IsLayering = false;
  int BasewearAssign = 0, InnerwearAssign = 0, PriorityInner = 0, FaceAssign = 0, FacepaintAssign = 0;
  int HairAssign = 0;
  bool IsEquipAccessory = false;
  int AccessoryAssign = 0, AccessoryOffsetX = 0, AccessoryOffsetY = 0, AccessoryOffsetZ = 0;
  float HeightScale = 0;
  // The colours have no initializer, unlike the other fields, so their starting value is up to
  // ColorIndexer itself.
  ColorIndexer ShellColor, CosColor, MainColor, SubColor1, SubColor2, SubColor3, EyeColor, HairColor, EyebrowColor,
      EyelashColor, SkinColor, SkinColor2, CosColor2, ShellColor2, InnerColor, InnerColor2, EyeColor2, HairColor2;
  uint8_t RefColorType = 0;
  ColorIndexer FigureBody, FigureArm, FigureLeg, FigureBreasts, FigureFace, FigureFaceparts, FigureEye, FigureNose1,
      FigureNose2, FigureLip, FigureEar, FigureCastBody, FigureCastArm, FigureCastLeg, FigureCastBreasts;
  Tarvex::Common::O::Character::ColorChangeType ColorChangeType{};
  int8_t EyebrowRate = 0;
};
