/*
 * Describes the rows of the mag, companion, pet and friend tables as plain data without behaviour.
 * Each inner namespace pairs a row type with a Format, which is a Table of such rows or, for
 * settings that exist once, a SingleRow. A row type derives from Row, gives its members defaults
 * and names them again in FIELDS in the same order. A new member does not enter FIELDS by itself,
 * so a change to one list has to be made in the other too.
 */
#pragma once
#include "content/records/regulation.hpp"

// Mags, companions, pets and the help of friends.
namespace Contents::Regulation {

namespace Mag_Parameter {
struct Information : Row {
  int32_t Type = 0, Rarity = 0, Index = 0, Sort = 0;
  std::string Icon;
  int32_t ModelID = 0;
  uint8_t ProhibitDelivery = 0, NotChangeColor = 0;
  FIELDS(Information, Row, Type, Rarity, Index, Sort, Icon, ModelID, ProhibitDelivery, NotChangeColor)
};
using Format = Table<Information>;
}  // namespace Mag_Parameter

// Experience that an item fed to the mag adds.
namespace Mag_FoodSetting {
// The AddExp members share their order and their endings with the CorrectExp factors of
// Mag_FoodAdjustSetting, so AddExpStrike belongs with CorrectExpStrike.
struct Information : Row {
  int32_t Kind = 0, Type = 0, Rarity = 0, AddExpStrike = 0, AddExpFireArm = 0;
  int32_t AddExpTechnic = 0, AddExpDefense = 0, AddExpReflexes = 0, AddExpMental = 0, AddExpSkill = 0;
  FIELDS(Information, Row, Kind, Type, Rarity, AddExpStrike, AddExpFireArm, AddExpTechnic, AddExpDefense,
         AddExpReflexes, AddExpMental, AddExpSkill)
};
using Format = Table<Information>;
}  // namespace Mag_FoodSetting

// Factors on it for a mag; -1 as index stands for every mag of the type.
namespace Mag_FoodAdjustSetting {
// With AddExpStrike 20 and CorrectExpStrike 1.5 a feeding comes to 30. The factors default to 0
// and not to 1, so a factor left unset takes the experience away instead of leaving it as it is.
struct Information : Row {
  // The default Index 0 names a single mag; a row for the whole type needs -1 written out.
  int32_t Type = 0, Index = 0;
  float CorrectExpStrike = 0, CorrectExpFireArm = 0, CorrectExpTechnic = 0;
  float CorrectExpDefense = 0, CorrectExpReflexes = 0, CorrectExpMental = 0, CorrectExpSkill = 0;
  FIELDS(Information, Row, Type, Index, CorrectExpStrike, CorrectExpFireArm, CorrectExpTechnic, CorrectExpDefense,
         CorrectExpReflexes, CorrectExpMental, CorrectExpSkill)
};
using Format = Table<Information>;
}  // namespace Mag_FoodAdjustSetting

namespace Mag_FoodDeviceSetting {
// Keyed by one ID, where Mag_FoodSetting needs Kind, Type and Rarity; the seven experience members
// are the same.
struct Information : Row {
  int32_t ID = 0, AddExpStrike = 0, AddExpFireArm = 0;
  int32_t AddExpTechnic = 0, AddExpDefense = 0, AddExpReflexes = 0, AddExpMental = 0, AddExpSkill = 0;
  FIELDS(Information, Row, ID, AddExpStrike, AddExpFireArm, AddExpTechnic, AddExpDefense, AddExpReflexes, AddExpMental,
         AddExpSkill)
};
using Format = Table<Information>;
}  // namespace Mag_FoodDeviceSetting

namespace Mag_EnergyLevelSetting {
struct Information : Row {
  int32_t MaxEnergy = 0, IncEnergyByGiveFoodAtATime = 0, MagTotalLevelCap = 0;
  // The one list among single values; it is empty until filled, so its size has to be checked
  // before a level is used as an index.
  std::vector<int32_t> MagStatusLevelExp;
  FIELDS(Information, Row, MaxEnergy, IncEnergyByGiveFoodAtATime, MagTotalLevelCap, MagStatusLevelExp)
};
using Format = SingleRow<Information>;
}  // namespace Mag_EnergyLevelSetting

// Rarities that are not offered as food.
namespace Mag_FoodExcludeRaritySetting {
struct Information : Row {
  // An empty list names no rarity and so holds nothing back.
  std::vector<int32_t> RarityListCommon, RarityListEquip;
  FIELDS(Information, Row, RarityListCommon, RarityListEquip)
};
using Format = SingleRow<Information>;
}  // namespace Mag_FoodExcludeRaritySetting

namespace FriendAssist_ClassSkill {
// Four values for a class, then four Lv members in the same order, so HP goes with HPLv and Attack
// with AttackLv.
struct Information : Row {
  int32_t ClassID = 0, HP = 0, CP = 0, Attack = 0, Defense = 0, HPLv = 0, CPLv = 0, AttackLv = 0, DefenseLv = 0;
  FIELDS(Information, Row, ClassID, HP, CP, Attack, Defense, HPLv, CPLv, AttackLv, DefenseLv)
};
using Format = Table<Information>;
}  // namespace FriendAssist_ClassSkill

// What a chip and a weapon that belong together add.
namespace Gearmaid_Boost {
// The pair is named by eight numbers, four for the chip and four for the weapon. The same chip
// with another weapon is a different pair and needs its own row.
struct Information : Row {
  int32_t Chip_Kind = 0, Chip_Type = 0, Chip_Sub = 0, Chip_Index = 0;
  int32_t Weapon_Kind = 0, Weapon_Type = 0, Weapon_Sub = 0, Weapon_Index = 0, Strike = 0, FireArm = 0;
  int32_t Technic = 0, Skill = 0, Defense = 0, Reflexes = 0, Mental = 0, HP = 0, CP = 0, AttributeValue = 0;
  bool IsBaseChip = false;
  FIELDS(Information, Row, Chip_Kind, Chip_Type, Chip_Sub, Chip_Index, Weapon_Kind, Weapon_Type, Weapon_Sub,
         Weapon_Index, Strike, FireArm, Technic, Skill, Defense, Reflexes, Mental, HP, CP, AttributeValue, IsBaseChip)
};
using Format = Table<Information>;
}  // namespace Gearmaid_Boost

namespace Gearmaid_VoiceAssign {
struct Information : Row {
  int32_t VoiceID = 0, PlaySceneID = 0;
  std::string ObjectName;
  FIELDS(Information, Row, VoiceID, PlaySceneID, ObjectName)
};
using Format = Table<Information>;
}  // namespace Gearmaid_VoiceAssign

namespace Gearmaid_IllustSize {
// Holds two separate placements of one picture, a size with X, Y and Z for events and another for
// the lobby; a change to one leaves the other as it was.
struct Information : Row {
  int32_t GearmaidID = 0;
  float SizeForEvent = 0, PosXForEvent = 0, PosYForEvent = 0, PosZForEvent = 0;
  float SizeForLobby = 0, PosXForLobby = 0, PosYForLobby = 0, PosZForLobby = 0;
  FIELDS(Information, Row, GearmaidID, SizeForEvent, PosXForEvent, PosYForEvent, PosZForEvent, SizeForLobby,
         PosXForLobby, PosYForLobby, PosZForLobby)
};
using Format = Table<Information>;
}  // namespace Gearmaid_IllustSize

namespace Pet_AbilityList {
struct Information : Row {
  int32_t AbilityID = 0;
  std::string Assign;
  // Signed, so a 64-bit hash with its top bit set shows as a negative number; compare it with a
  // value of the same type.
  int64_t Hash = 0;
  FIELDS(Information, Row, AbilityID, Assign, Hash)
};
using Format = Table<Information>;
}  // namespace Pet_AbilityList

namespace Pet_FoodParameter {
// Reserved() stands in FIELDS between MaxHP and MinStrike without a member behind it. Keep it
// there when members are added, since it holds a place in the order.
struct Information : Row {
  int32_t ID = 0, MaxLevel = 0, MinHP = 0, MaxHP = 0;
  int32_t MinStrike = 0, MaxStrike = 0, MinFireArm = 0, MaxFireArm = 0, MinTechnic = 0, MaxTechnic = 0;
  int32_t MinSkill = 0, MaxSkill = 0, Element = 0, IsElementLock = 0, ElementValue = 0, IselementValue = 0;
  int32_t Personality = 0, PetID = 0, EvolutionBasedID = 0, IsHatching = 0, CriteriaLevel = 0;
  FIELDS(Information, Row, ID, MaxLevel, MinHP, MaxHP, Reserved(), MinStrike, MaxStrike, MinFireArm, MaxFireArm,
         MinTechnic, MaxTechnic, MinSkill, MaxSkill, Element, IsElementLock, ElementValue, IselementValue, Personality,
         PetID, EvolutionBasedID, IsHatching, CriteriaLevel)
};
using Format = Table<Information>;
}  // namespace Pet_FoodParameter

// Element counts from 1. StatusType: 0 HP, 1 strike, 2 firearm, 3 technique, 4 skill.
namespace Pet_SynthesisChipSetting {
struct Information : Row {
  // StatusType 3 with AddValue 5 means 5 more technique. A default Element of 0 lies below the
  // first element, while a default StatusType of 0 is already a real choice, HP.
  int32_t Rarety = 0, Element = 0, StatusType = 0, AddValue = 0, IsLimitBreak = 0;
  FIELDS(Information, Row, Rarety, Element, StatusType, AddValue, IsLimitBreak)
};
using Format = Table<Information>;
}  // namespace Pet_SynthesisChipSetting

namespace Pet_SynthesisExpParameter {
struct Information : Row {
  int32_t Kind = 0, Rarety = 0, AddExp = 0, IsLimitBreak = 0;
  FIELDS(Information, Row, Kind, Rarety, AddExp, IsLimitBreak)
};
using Format = Table<Information>;
}  // namespace Pet_SynthesisExpParameter

// Found by the row's position.
namespace Pet_BaseSetting {
// Level is not what finds a row, so inserting or removing one shifts the level of each row after
// it, whatever Level says.
struct Information : Row {
  int32_t Level = 0, ExpMax = 0;
  FIELDS(Information, Row, Level, ExpMax)
};
using Format = Table<Information>;
}  // namespace Pet_BaseSetting

namespace UniqueLobbyGearmaidIllust {
struct Information : Row {
  int32_t gearmaidID = 0, index = 0, number = 0;
  FIELDS(Information, Row, gearmaidID, index, number)
};
using Format = Table<Information>;
}  // namespace UniqueLobbyGearmaidIllust

// Companions without a voice.
namespace NotVoiceGearmaid {
// The row carries nothing but the ID: that it exists is the whole statement.
struct Information : Row {
  int32_t gearmaidID = 0;
  FIELDS(Information, Row, gearmaidID)
};
using Format = Table<Information>;
}  // namespace NotVoiceGearmaid

}  // namespace Contents::Regulation
