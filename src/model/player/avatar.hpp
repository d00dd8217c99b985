/*
 * Holds the look of one character as plain values: race and class, what it wears, its colours and
 * its figure. SetupParameterAvatar fills it from a character record, with colours and shapes
 * already converted to the ranges that the game draws with.
 */
#pragma once
#include <cstdint>

#include "definitions/character.hpp"
#include "definitions/color_indexer.hpp"
#include "net/messages/character.hpp"

namespace Parameter::Player {
// How a character looks. The numbers are those of items.
struct Avatar {
  Definition::Gender Gender{};
  Definition::Race Race{};
  Definition::VessaClass VessaClass{};
  // The default 0 has to be replaced; whoever fills in an avatar sets 1.
  float HeightScale = 0;
  int32_t FaceAssign = 0, FacepaintAssign = 0, HairAssign = 0;
  bool IsAccessory = false;
  int32_t AccessoryAssign = 0;
  int32_t AccessoryOffsetX = 0, AccessoryOffsetY = 0, AccessoryOffsetZ = 0;
  ColorIndexer ShellColor, MainColor, CosColor, SubColor1, SubColor2, SubColor3, EyeColor, HairColor, EyebrowColor,
      EyelashColor, SkinColor, SkinColor2, CosColor2, ShellColor2, InnerColor, InnerColor2, EyeColor2, HairColor2;
  // Shapes, not colours: the three channels carry x, y and z, which may be negative.
  ColorIndexer FigureBody, FigureArm, FigureLeg, FigureBreasts, FigureFace, FigureFaceparts, FigureEye, FigureNose1,
      FigureNose2, FigureLip, FigureEar, FigureCastBody, FigureCastArm, FigureCastLeg, FigureCastBreasts;
  int32_t BasewearAssign = 0, InnerwearAssign = 0;
  int32_t PriorityInner = 0;
  Tarvex::Common::O::Character::ColorChangeType ColorChangeType{};
  int8_t EyebrowRate = 0;
  uint8_t RefColorType = 0;
  int32_t MainPartsAssign = 0;  // costume, or the body part of a cast
};
}  // namespace Parameter::Player
