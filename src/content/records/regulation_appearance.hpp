#pragma once
#include "content/records/regulation.hpp"

// How hair and accessories go together.
namespace Contents::Regulation {

// Accessories that change the hair of those who wear them.
namespace HairConversion_TargetAccessory {
struct Information : Row {
  int32_t Number = 0;
  FIELDS(Information, Row, Number)
};
using Format = Table<Information>;
}  // namespace HairConversion_TargetAccessory

// Target 1 and 2 name the two replacements, everything else keeps the hair.
namespace HairConversion_TargetHair {
struct Information : Row {
  int32_t Number = 0;
  uint8_t Target = 0;
  FIELDS(Information, Row, Number, Target)
};
using Format = Table<Information>;
}  // namespace HairConversion_TargetHair

// Pairs with a replacement of their own, which goes first.
namespace HairConversion_ExceptionHair {
struct Information : Row {
  int32_t AccessoryNumber = 0, HairNumber = 0, ChangeHairNumber = 0;
  FIELDS(Information, Row, AccessoryNumber, HairNumber, ChangeHairNumber)
};
using Format = Table<Information>;
}  // namespace HairConversion_ExceptionHair

namespace BuildParameter_Accessory {
enum class TypeID : int32_t { Billboard };

struct BillboardInformation : Base::TypeInformation {
  float PositionX = 0, PositionY = 0, PositionZ = 0;
  float RotateX = 0, RotateY = 0, RotateZ = 0;
  float ScaleX = 0, ScaleY = 0, ScaleZ = 0;
  FIELDS(BillboardInformation, Base::TypeInformation, PositionX, PositionY, PositionZ, RotateX, RotateY, RotateZ,
         ScaleX, ScaleY, ScaleZ)
};
struct Information : Row {
  int32_t AssignID = 0, TypeID = 0;
  Poly<Base::TypeInformation> TypeInformation;  // always a billboard
  FIELDS(Information, Row, AssignID, TypeID, TypeInformation)
};
using Format = Table<Information>;
}  // namespace BuildParameter_Accessory

}  // namespace Contents::Regulation
