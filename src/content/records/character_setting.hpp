#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// What the parts that characters wear ask of the figure. Each list is searched by Assign, the number of a part.

struct CostumeFlag {
  int32_t Assign = 0;
  int32_t Face = 0, Hair = 0, Accessory = 0;  // 0: hidden
  float RootScale = 0;
  int32_t FixHair = 0;  // hair that the costume brings, negative for none
  int32_t MainColorRefer = 0;
  int32_t CastStructure = 0;   // 1: built like a cast
  int32_t IgnoreBodyType = 0;  // 1: body sliders have no effect
  int32_t FixInnerwear = 0;    // layering entry that colours the inner wear
  int32_t OffsetNode = 0;      // above 0: offset entry that applies
  FIELDS(CostumeFlag, NoBase, Assign, Face, Hair, Accessory, RootScale, FixHair, MainColorRefer, CastStructure,
         IgnoreBodyType, FixInnerwear, OffsetNode)
};

struct AccessoryFlag {
  int32_t Assign = 0;
  std::string Node;
  int32_t InheritScale = 0;
  int32_t Type = 0;          // not used
  int32_t ColorType = 0;     // 1 sub-skin, 2 hair, 3 body, 5 base wear, else none
  std::string SecondNode;    // of the accessory's second piece
  std::string SecondTarget;  // where on the face model it sits
  std::string ThirdNode, ThirdTarget, FourthNode, FourthTarget;
  int32_t EarX = 0, EarY = 0, EarZ = 0;                      // non-zero: replaces the ear slider, in ten-thousandths
  float Offset1 = 0, Offset2 = 0, Offset3 = 0, Offset4 = 0;  // length of one offset step
  int32_t OfsMirror1X = 0, OfsMirror1Y = 0, OfsMirror1Z = 0, OfsMirror2X = 0, OfsMirror2Y = 0, OfsMirror2Z = 0;
  int32_t OfsMirror3X = 0, OfsMirror3Y = 0, OfsMirror3Z = 0, OfsMirror4X = 0, OfsMirror4Y = 0, OfsMirror4Z = 0;
  FIELDS(AccessoryFlag, NoBase, Assign, Node, InheritScale, Type, ColorType, SecondNode, SecondTarget, ThirdNode,
         ThirdTarget, FourthNode, FourthTarget, EarX, EarY, EarZ, Offset1, Offset2, Offset3, Offset4, OfsMirror1X,
         OfsMirror1Y, OfsMirror1Z, OfsMirror2X, OfsMirror2Y, OfsMirror2Z, OfsMirror3X, OfsMirror3Y, OfsMirror3Z,
         OfsMirror4X, OfsMirror4Y, OfsMirror4Z)
};

struct HairFlag {
  int32_t Assign = 0, MaskType = 0;
  int32_t EarX = 0, EarY = 0, EarZ = 0;        // non-zero: replaces the ear slider, in ten-thousandths
  int32_t ColorX = 0, ColorY = 0, ColorZ = 0;  // non-zero: replaces the chosen colour
  int32_t ColorType = 0;
  FIELDS(HairFlag, NoBase, Assign, MaskType, EarX, EarY, EarZ, ColorX, ColorY, ColorZ, ColorType)
};

struct CastLooksFlag {
  int32_t Assign = 0;
  std::vector<int32_t> SubColor1, SubColor2, SubColor3;  // X, Y, Z on the colour picker
  FIELDS(CastLooksFlag, NoBase, Assign, SubColor1, SubColor2, SubColor3)
};

struct OuterwearFlag {
  int32_t Assign = 0;
  // 0 hides the meshes of that number under this wear.
  int32_t Mesh1 = 0, Mesh2 = 0, Mesh3 = 0, Mesh4 = 0, Mesh5 = 0, Mesh6 = 0, Mesh7 = 0, Mesh8 = 0;
  int32_t SyncB = 0, MidLmapG = 0;
  FIELDS(OuterwearFlag, NoBase, Assign, Mesh1, Mesh2, Mesh3, Mesh4, Mesh5, Mesh6, Mesh7, Mesh8, SyncB, MidLmapG)
};

struct LayeringFlag {
  int32_t Assign = 0;
  std::vector<int32_t> BaseColor, BaseColor2nd, InnerColor, OuterColor2nd;  // X, Y, Z on the colour picker
  FIELDS(LayeringFlag, NoBase, Assign, BaseColor, BaseColor2nd, InnerColor, OuterColor2nd)
};

struct FaceFlag {
  int32_t Assign = 0;
  bool isBeast = false;
  FIELDS(FaceFlag, NoBase, Assign, isBeast)
};

struct OffsetNodeFlag {
  int32_t Assign = 0;
  std::string Node;  // not used, nor the offsets
  float OffsetX = 0, OffsetY = 0, OffsetZ = 0;
  float Scale = 0;  // of the hip
  FIELDS(OffsetNodeFlag, NoBase, Assign, Node, OffsetX, OffsetY, OffsetZ, Scale)
};

struct CharacterSettingRoot {
  std::vector<CostumeFlag> CostumeFlagList;
  std::vector<AccessoryFlag> AccessoryFlagList;
  std::vector<HairFlag> HairFlagList;
  std::vector<CastLooksFlag> CastLooksFlagList;
  std::vector<OuterwearFlag> OuterwearFlagList;
  std::vector<LayeringFlag> LayeringFlagList;
  std::vector<FaceFlag> FaceFlagList;
  std::vector<OffsetNodeFlag> OffsetNodeFlagList;
  FIELDS(CharacterSettingRoot, NoBase, CostumeFlagList, AccessoryFlagList, HairFlagList, CastLooksFlagList,
         OuterwearFlagList, LayeringFlagList, FaceFlagList, OffsetNodeFlagList)
};
