#pragma once
#include <array>
#include <optional>
#include <string>

#include "content/records/character_setting.hpp"
#include "definitions/character.hpp"
#include "definitions/color_indexer.hpp"
#include "definitions/resource_database.hpp"
#include "definitions/weapon_type.hpp"

namespace Tarvex::Common::O::Character {
enum class ColorChangeType : int32_t;
}

// What the model of a character is made from: which files, in which colours and shapes. PlayerInformationConverter
// fills it in.
struct FigureConfiguration {
  using ColorIndexer = Parameter::Player::ColorIndexer;  // red, green and blue, or a shape

  // A part that is worn. The number tells for which race and gender it was made, also when a dummy takes its place.
  struct AssignModel {
    bool IsExist = false;
    int AssignNo = 0, ID_Model = 0, ID_TextureCore = 0;
    bool operator==(const AssignModel&) const = default;
  };
  struct AssignFaceModel : AssignModel {
    int ID_FacePaint_Model = 0, ID_FacePaint_TextureCore = 0;
    bool IsFixedFace = false;  // the costume brings it
    bool operator==(const AssignFaceModel&) const = default;
  };

  Definition::CharacterType CharacterType{};
  ResourceDatabase::PlayerMotionSkeleton MotionSkeleton{};
  Definition::Gender Gender{}, RealGender{};  // suits are made for men only
  Definition::Race Race{};
  Definition::WeaponType WeaponType = Definition::WeaponType::Partizan;

  AssignModel BodyAssign, BasewearAssign, OuterwearAssign, InnerwearAssign;
  AssignModel ArmAssign;  // of a cast, or the outer wear
  AssignModel LegAssign;
  AssignFaceModel FaceAssign;
  AssignModel HairAssign, AccessoryAssign, WeaponAssign;
  int AssignIdBody = 0;          // the costume or, in layered wear, the base wear
  bool IsDefaultWanted = false;  // something isn't there, and dummies stand in for it

  enum ColorChannel {
    Costume,
    Main,
    Sub1,
    Sub2,
    Sub3,
    Eye,
    Hair,
    Eyebrow,
    Eyelash,
    Skin,
    Skin2,
    Costume2,
    Shell2,
    Inner,
    Inner2,
    Eye2,
    Hair2,
    Max
  };
  std::array<ColorIndexer, Max> CostumeColor;
  ColorIndexer ColorType_Shell;
  std::optional<std::array<ColorIndexer, 3>> CastLooksSubColors;
  enum Layer { Basewear, Basewear2, Innerwear, Outerwear, Outerwear2 };
  std::optional<std::array<std::optional<ColorIndexer>, 5>> LayeringColors;  // by Layer
  bool IsMainColor = false;                                                  // the costume has the main colour
  Tarvex::Common::O::Character::ColorChangeType ColorChangeType{};
  int8_t EyebrowRate = 0;  // in percent: more or less visible

  // Body, arm, leg, breasts; face, face parts, eye, nose, nose, lip, ear.
  static constexpr int FaceFigure = 4, EarFigure = 10;
  std::array<ColorIndexer, 11> Figure;
  float RootScale = 1;
  bool IsCastStructure = false;  // moves like a cast
  bool IgnoreBodyType = false;
  std::optional<::OffsetNodeFlag> OffsetNodeFlag;
  std::optional<OuterwearFlag> PartsHideFlag;

  bool isFace = true, isBeast = false;
  bool SuitFlag = false;      // one costume from head to foot
  bool CosplayFlag = false;   // the costume brings its hair
  bool HairMaskType = false;  // the hair covers the face
  int HairColorType = 0;
  ColorIndexer HairEarParam;  // in ten-thousandths, as the next

  struct AccessoryPlace {
    std::string AttachNodeName, NodeName;  // of the face, and of the accessory; the first piece is the accessory itself
    Vec3 Offset;
    bool operator==(const AccessoryPlace&) const = default;
  };
  std::array<AccessoryPlace, 4> AccessoryPlaces;
  ColorIndexer AccessoryEarParam;
  bool AccessoryInheritScale = false;
  enum AccessoryColorType {
    BlendColorType_None,
    BlendColorType_A,
    BlendColorType_B,
    BlendColorType_C,
    BlendColorType_D,
    BlendColorType_E,
    BlendColorType_F,
    BlendColorType_Main,
    BlendColorType_Sub1,
    BlendColorType_Sub2,
    BlendColorType_Sub3,
    BlendColorType_Skin1,
    BlendColorType_Skin2,
    BlendColorType_Eye1,
    BlendColorType_Eye2,
    BlendColorType_Eyebrow,
    BlendColorType_Eyelash,
    BlendColorType_Hair1,
    BlendColorType_Hair2,
    BlendColorType_Num,
    Old_eSubSkin = 100,
    Old_eHair,
    Old_eBody,
    Old_eBasewear,
    Old_eMax
  };
  AccessoryColorType AccessoryColorRef = Old_eBody;

  bool IsLayering() const { return IsLayered(AssignIdBody); }
  bool IsHuman() const { return MotionSkeleton == ResourceDatabase::PlayerMotionSkeleton::HumanType; }
  // For whom the costume and the face were made.
  Definition::Gender FakeGender() const;
  Definition::Gender FakeGenderFace() const;
  Definition::Race FakeRace() const;
  Definition::Race FakeRaceFace() const;
  bool IsFaceHidden() const;  // by the costume or the hair
  bool IsRobotFace() const;   // of a cast, without skin and eyes
  bool IsHiddenFace() const;  // a head without a face

  static bool IsLayered(int assign) { return assign >= 20000 && assign < 40000; }
};
