#pragma once
#include "content/records/regulation.hpp"

// Weapons, units, rings and discs. Kind, Type, Sub and Index name an item: the four parts of its master number.
namespace Contents::Regulation {

// An item's element code names one of the kinds below and the ID in its table.
namespace Element_Booster {
struct Information : Row {
  int32_t ID = 0;
  uint8_t Type = 0, Level = 0, Rarity = 0;
  int16_t Strike = 0, FireArm = 0, Technic = 0, Skill = 0, Defense = 0, Reflexes = 0, Mental = 0, HP = 0, PP = 0;
  FIELDS(Information, Row, ID, Type, Level, Rarity, Strike, FireArm, Technic, Skill, Defense, Reflexes, Mental, HP, PP)
};
using Format = Table<Information>;
}  // namespace Element_Booster

namespace Element_Abnormal {
struct Information : Row {
  int32_t ID = 0;
  uint8_t Type = 0, Level = 0, Rarity = 0, ElType = 0, ElLevel = 0;
  FIELDS(Information, Row, ID, Type, Level, Rarity, ElType, ElLevel)
};
using Format = Table<Information>;
}  // namespace Element_Abnormal

// How an ailment works in battle; the durations are in seconds.
namespace Element_AbnormalVeltraneCustom {
struct Information : Row {
  int32_t ID = 0;
  uint8_t ActivePercentage = 0;
  int32_t Duration = 0, SubDuration = 0;
  float PercentageArg0 = 0, PercentageArg1 = 0;
  int32_t ElType = 0;
  FIELDS(Information, Row, ID, ActivePercentage, Duration, SubDuration, PercentageArg0, PercentageArg1, ElType)
};
using Format = Table<Information>;
}  // namespace Element_AbnormalVeltraneCustom

namespace Element_Resist {
struct Information : Row {
  int32_t ID = 0;
  uint8_t Type = 0, Level = 0, Rarity = 0, ElType = 0;
  int32_t ElValue = 0;
  FIELDS(Information, Row, ID, Type, Level, Rarity, ElType, ElValue)
};
using Format = Table<Information>;
}  // namespace Element_Resist

namespace Element_Special {
struct Information : Row {
  int32_t ID = 0;
  uint8_t Type = 0, Level = 0, Rarity = 0;
  int32_t EffectType = 0, LineageType = 0, Value1 = 0, Value2 = 0;
  FIELDS(Information, Row, ID, Type, Level, Rarity, EffectType, LineageType, Value1, Value2)
};
using Format = Table<Information>;
}  // namespace Element_Special

namespace Element_UserSkill {
struct Information : Row {
  int32_t ID = 0;
  uint8_t Type = 0, Level = 0, Rarity = 0;
  int32_t EffectType = 0, LineageType = 0;
  FIELDS(Information, Row, ID, Type, Level, Rarity, EffectType, LineageType)
};
using Format = Table<Information>;
}  // namespace Element_UserSkill

// The magnification at a grind level is the sum of the first values.
namespace Grind_Magnification {
struct Information : Row {
  std::string Assign;
  Bytes Val;  // one value per byte
  FIELDS(Information, Row, Assign, Val)
};
using Format = Table<Information>;
}  // namespace Grind_Magnification

namespace Mastery_Level {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  std::string Comment;
  float AttenuationRate = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, Comment, AttenuationRate)
};
using Format = Table<Information>;
}  // namespace Mastery_Level

// For items that Mastery_Level does not list.
namespace Mastery_ClassLevel {
struct Information : Row {
  float DefaultAttenuationRate = 0, AppropriateClassBonus = 0;
  FIELDS(Information, Row, DefaultAttenuationRate, AppropriateClassBonus)
};
using Format = SingleRow<Information>;
}  // namespace Mastery_ClassLevel

namespace SpecialEquipment_AttributeResonance {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  std::string Comment;
  float AttributeResonanceRate = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, Comment, AttributeResonanceRate)
};
using Format = Table<Information>;
}  // namespace SpecialEquipment_AttributeResonance

namespace SpecialEquipment_AllAttributeResonance {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  std::string Comment;
  float AllAttributeResonanceRate = 0, AllAttributeResonanceLimitRate = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, Comment, AllAttributeResonanceRate, AllAttributeResonanceLimitRate)
};
using Format = Table<Information>;
}  // namespace SpecialEquipment_AllAttributeResonance

namespace SpecialEquipment_LimitBreakUnit {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  uint8_t Attribute = 0;
  int32_t AttributeValue = 0, CPLimitBreak = 0, ResistAbnormalType = 0, AbnormalResistValue = 0, DamageCut = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, Attribute, AttributeValue, CPLimitBreak, ResistAbnormalType,
         AbnormalResistValue, DamageCut)
};
using Format = Table<Information>;
}  // namespace SpecialEquipment_LimitBreakUnit

// The tag of a rarity finds the rows of the other tables of these weapons.
namespace GWeapon_GrindRarityTable {
struct Information : Row {
  std::string Tag;
  uint8_t MinRarity = 0, MaxRarity = 0;
  FIELDS(Information, Row, Tag, MinRarity, MaxRarity)
};
using Format = Table<Information>;
}  // namespace GWeapon_GrindRarityTable

// Experience that reaches each level.
namespace GWeapon_GrindTable {
struct Information : Row {
  std::string Tag;
  std::vector<uint32_t> Table;
  FIELDS(Information, Row, Tag, Table)
};
using Format = Table<Information>;
}  // namespace GWeapon_GrindTable

// Grind rate of each level; the first zero after other values ends the levels.
namespace GWeapon_MagnificationTable {
struct Information : Row {
  std::string Tag;
  std::vector<float> Table;
  FIELDS(Information, Row, Tag, Table)
};
using Format = Table<Information>;
}  // namespace GWeapon_MagnificationTable

namespace GWeapon_List {
struct Information : Row {
  std::vector<uint64_t> MasterNo;
  FIELDS(Information, Row, MasterNo)
};
using Format = Table<Information>;
}  // namespace GWeapon_List

namespace GWeapon_GrindInfo {
struct Information : Row {
  std::string Tag;
  uint32_t UseGrinder = 0, GetGrindPoint = 0, SameRarityBonus = 0, SameItemBonus = 0, GreatSuccessRate = 0;
  FIELDS(Information, Row, Tag, UseGrinder, GetGrindPoint, SameRarityBonus, SameItemBonus, GreatSuccessRate)
};
using Format = Table<Information>;
}  // namespace GWeapon_GrindInfo

namespace GWeapon_GrindItem {
struct Information : Row {
  std::string Tag;
  uint32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  FIELDS(Information, Row, Tag, Kind, Type, Sub, Index)
};
using Format = Table<Information>;
}  // namespace GWeapon_GrindItem

namespace GWeapon_GrindPayment {
struct Information : Row {
  uint32_t Rarity = 0, Payment = 0;
  FIELDS(Information, Row, Rarity, Payment)
};
using Format = Table<Information>;
}  // namespace GWeapon_GrindPayment

// Found by the row's position.
namespace Ring_LevelExpSetting {
struct Information : Row {
  int32_t RingLevel = 0;
  uint32_t AccumulationExp = 0;
  FIELDS(Information, Row, RingLevel, AccumulationExp)
};
using Format = Table<Information>;
}  // namespace Ring_LevelExpSetting

namespace Ring_MaxGrindSetting {
struct Information : Row {
  int32_t ID = 0;
  uint32_t Value = 0;
  FIELDS(Information, Row, ID, Value)
};
using Format = Table<Information>;
}  // namespace Ring_MaxGrindSetting

namespace WeaponSpecific {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0, AttackEff_Spin = 0;
  std::string VernierEff_Name;
  FIELDS(Information, Row, Kind, Type, Sub, Index, AttackEff_Spin, VernierEff_Name)
};
using Format = Table<Information>;
}  // namespace WeaponSpecific

// The models of a weapon that only lends its looks.
namespace WeaponAvatarModel {
struct Information : Row {
  int64_t MasterNO = 0;
  std::vector<int32_t> ModelID;
  FIELDS(Information, Row, MasterNO, ModelID)
};
using Format = Table<Information>;
}  // namespace WeaponAvatarModel

// Items with an icon of their own.
namespace UniqueIcon {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index)
};
using Format = Table<Information>;
}  // namespace UniqueIcon

// Items of the shop whose details can be opened.
namespace IndividualItemDetail_Setting {
struct Information : Row {
  int32_t Kind = 0, Type = 0, Sub = 0, Index = 0;
  std::string Explanation;
  uint8_t DetailFlag = 0;
  FIELDS(Information, Row, Kind, Type, Sub, Index, Explanation, DetailFlag)
};
using Format = Table<Information>;
}  // namespace IndividualItemDetail_Setting

namespace CustomizeDisc_Technic {
struct Information : Row {
  int16_t ItemSub = 0, ItemIndex = 0, RecipeType = 0, RecipeLank = 0, MeritID = 0;
  int16_t MeritMin = 0, MeritMax = 0, MeritSize = 0, DemeritID = 0, DemeritMin = 0, DemeritMax = 0, DemeritSize = 0;
  int16_t EffectID = 0, EffectMin = 0, EffectMax = 0, EffectSize = 0, SubType = 0, ChangeID = 0;
  FIELDS(Information, Row, ItemSub, ItemIndex, RecipeType, RecipeLank, MeritID, MeritMin, MeritMax, MeritSize,
         DemeritID, DemeritMin, DemeritMax, DemeritSize, EffectID, EffectMin, EffectMax, EffectSize, SubType, ChangeID)
};
using Format = Table<Information>;
}  // namespace CustomizeDisc_Technic

namespace CustomizeDisc_PA {
struct Information : Row {
  int16_t ItemSub = 0, ItemIndex = 0, RecipeType = 0, RecipeLank = 0, MeritID = 0;
  int16_t MeritMin = 0, MeritMax = 0, MeritSize = 0, DemeritID = 0, DemeritMin = 0, DemeritMax = 0, DemeritSize = 0;
  int16_t EffectID = 0, EffectMin = 0, EffectMax = 0, EffectSize = 0, ChangeID = 0;
  FIELDS(Information, Row, ItemSub, ItemIndex, RecipeType, RecipeLank, MeritID, MeritMin, MeritMax, MeritSize,
         DemeritID, DemeritMin, DemeritMax, DemeritSize, EffectID, EffectMin, EffectMax, EffectSize, ChangeID)
};
using Format = Table<Information>;
}  // namespace CustomizeDisc_PA

namespace WeaponAttachmentSetting {
struct Information : Row {
  int32_t WeaponType = 0;
  std::string WeaponName;
  int32_t NodeDrawL = 0, NodeDrawR = 0, LocateTidyL = 0, LocateTidyR = 0;  // -1: none
  bool DisableTidy = false;
  int32_t NodeParts = 0;  // -1: none
  std::string PartsName;
  bool EnableRender = false, DeactivateDraw = false;
  FIELDS(Information, Row, WeaponType, WeaponName, NodeDrawL, NodeDrawR, LocateTidyL, LocateTidyR, DisableTidy,
         NodeParts, PartsName, EnableRender, DeactivateDraw)
};
using Format = Table<Information>;
}  // namespace WeaponAttachmentSetting

}  // namespace Contents::Regulation
