#pragma once
#include "base/for_each.hpp"
#include "content/records/general.hpp"
#include "content/type_id.hpp"

// The catalogue of the asset bundles that can be downloaded: a table for each sort of them, a row for each file.
//
// Some tables keep their rows in lists by gender, race or weapon type, beside the folders of these. A folder's whole
// path is the RootPath with the path of each index appended to it.
namespace Contents::AssetBundle {

namespace Base {
struct Information : DependenceRoot::Information {
  int32_t Category = 0;
  uint32_t Number = 0;
  std::string Filename;
  // A cached file counts as long as both are the same.
  uint32_t CRC = 0;
  std::string HashCode;

  std::vector<std::string> AssetNames;
  FIELDS(Information, DependenceRoot::Information, Category, Number, Filename, CRC, HashCode, AssetNames)
};
struct Format : DependenceRoot::Format {
  int64_t FileCount = 0;
  std::string RootPath;
  FIELDS(Format, DependenceRoot::Format, FileCount, RootPath)
};
// Base of the lists within tables.
struct Array {
  FIELDS(Array, NoBase)
};
}  // namespace Base

using Row = Base::Information;

// A row without columns of its own.
template <TypeID kind>
struct PlainRow : Row {
  FIELDS(PlainRow, Row)
};
template <class R>
struct Table : Base::Format {
  std::vector<R> Information;
  FIELDS(Table, Base::Format, Information)
};

#define PLAIN_TABLE(Kind)                     \
  namespace Kind {                            \
  using Information = PlainRow<TypeID::Kind>; \
  using Format = Table<Information>;          \
  }
FOR_EACH(PLAIN_TABLE, BGM_Field, BGM_Battle, BGM_Boss, BGM_UI, BGM_StoryEvent, BGM_EternalTower, BGM_Survival,
         SE_StoryEvent, SE_UI, Voice_StoryEvent, Voice_EnemyGearmaid, BGS_StoryEvent, PlayerModel_Hair,
         PlayerModel_Accessory, Icon_ChipLarge, Icon_ChipSmall, Icon_Enemy, Icon_Mag, Icon_Weapon,
         Icon_WeaponCamouflage, Icon_Addon, Icon_Costume, Icon_Parts, Icon_Disk, Icon_Stack, Icon_Other, Icon_Pet,
         Icon_DropLarge, Icon_DropMiddle, Icon_DropSmall, Icon_Common, Icon_DarkerBlast, Icon_Survival, Illust_Tutorial,
         Illust_StoryEventBG, Illust_StoryEventCharacter, Illust_StoryEventUI, Illust_LobbyGearmaid,
         Illust_CutinGearmaid, EnemyAttachment, Obstacle)
#undef PLAIN_TABLE

namespace Enemy {
struct Information : Row {
  int32_t Index = 0;  // form of the enemy, which Number ends in, too
  FIELDS(Information, Row, Index)
};
using Format = Table<Information>;
}  // namespace Enemy

namespace Map {
struct Information : Row {
  int32_t Type = 0;  // 0 field, 1 battle, 2 boss battle
  FIELDS(Information, Row, Type)
};
using Format = Table<Information>;
}  // namespace Map

namespace Voice_Gearmaid {
struct Information : Row {
  std::string Path;
  uint32_t VoiceCategory = 0;
  FIELDS(Information, Row, Path, VoiceCategory)
};
using Format = Table<Information>;
}  // namespace Voice_Gearmaid

namespace Voice_System {
struct Information : Row {
  std::string Path;
  FIELDS(Information, Row, Path)
};
using Format = Table<Information>;
}  // namespace Voice_System

namespace Effect_Battle {
struct Information : Row {
  std::string Path;
  FIELDS(Information, Row, Path)
};
using Format = Table<Information>;
}  // namespace Effect_Battle

namespace Effect_StoryEvent {
struct Information : Row {
  std::string FilePaths;  // the whole folder, in place of the RootPath
  FIELDS(Information, Row, FilePaths)
};
using Format = Table<Information>;
}  // namespace Effect_StoryEvent

namespace Illust_CharaMakeCharaImage {
struct Information : Row {
  std::string Path;
  FIELDS(Information, Row, Path)
};
using Format = Table<Information>;
}  // namespace Illust_CharaMakeCharaImage

namespace Illust_CutinEnemyGearmaid {
struct Information : Row {
  int32_t Index = 0;
  FIELDS(Information, Row, Index)
};
using Format = Table<Information>;
}  // namespace Illust_CutinEnemyGearmaid

namespace BattleUI_EnemyNameplate {
struct Information : Row {
  int32_t Pattern = 0;  // not used
  FIELDS(Information, Row, Pattern)
};
using Format = Table<Information>;
}  // namespace BattleUI_EnemyNameplate

// The rows of one gender, race or weapon type.
template <class R>
struct RowList : Base::Array {
  std::vector<R> Information;
  FIELDS(RowList, Base::Array, Information)
};
template <class List>
struct GenderTable : Base::Format {
  std::vector<std::string> GenderPath;
  std::vector<List> Genders;
  FIELDS(GenderTable, Base::Format, GenderPath, Genders)
};
template <class List>
struct WeaponTable : Base::Format {
  std::vector<std::string> WeaponPath;
  std::vector<List> Weapons;
  FIELDS(WeaponTable, Base::Format, WeaponPath, Weapons)
};

#define MODELS_BY_GENDER(Kind)                \
  namespace Kind {                            \
  using Information = PlainRow<TypeID::Kind>; \
  using Gender = RowList<Information>;        \
  using Format = GenderTable<Gender>;         \
  }
FOR_EACH(MODELS_BY_GENDER, PlayerModel_Costume, PlayerModel_Basewear, PlayerModel_Outerwear, PlayerModel_Body,
         PlayerModel_Arm, PlayerModel_Leg)
#undef MODELS_BY_GENDER

#define MODELS_BY_WEAPON(Kind)                \
  namespace Kind {                            \
  using Information = PlainRow<TypeID::Kind>; \
  using Weapons = RowList<Information>;       \
  using Format = WeaponTable<Weapons>;        \
  }
FOR_EACH(MODELS_BY_WEAPON, PlayerModel_Weapon, PlayerModel_WeaponBase)
#undef MODELS_BY_WEAPON

namespace SE_Weapon {
using Information = PlainRow<TypeID::SE_Weapon>;
struct Weapons {
  std::vector<SE_Weapon::Information> Information;
  FIELDS(Weapons, NoBase, Information)
};
using Format = WeaponTable<Weapons>;
}  // namespace SE_Weapon

namespace PlayerModel_Skeleton {
struct Information : Row {
  uint8_t SkeletonID = 0;  // 0 human, 1 cast
  uint8_t SubID = 0;       // gender
  FIELDS(Information, Row, SkeletonID, SubID)
};
struct Format : Base::Format {
  std::vector<std::string> SkeletonPath, GenderPath;
  std::vector<PlayerModel_Skeleton::Information> Information;
  FIELDS(Format, Base::Format, SkeletonPath, GenderPath, Information)
};
}  // namespace PlayerModel_Skeleton

// The lists of the races of one gender.
template <class List>
struct RaceLists : Base::Array {
  std::vector<List> Races;
  FIELDS(RaceLists, Base::Array, Races)
};
template <class Lists>
struct RaceTable : Base::Format {
  std::vector<std::string> GenderPath, RacePath;
  std::vector<Lists> Genders;
  FIELDS(RaceTable, Base::Format, GenderPath, RacePath, Genders)
};

namespace PlayerModel_Face {
struct Information : Row {
  uint32_t FaceNumber = 0, PaintNumber = 0;
  FIELDS(Information, Row, FaceNumber, PaintNumber)
};
using Race = RowList<Information>;
using Gender = RaceLists<Race>;
using Format = RaceTable<Gender>;
}  // namespace PlayerModel_Face

// Motions. All that ends in ID finds a row; the same numbers find the folders of its table.
namespace PlayerAction_Default {
struct Information : Row {
  uint8_t SkeletonID = 0;  // 0 human, 1 cast
  uint8_t SubID = 0;       // gender
  uint8_t WearerID = 0;    // 0 common, 1 playable
  uint8_t RoleID = 0;      // 0 skinning, 1 transformation
  FIELDS(Information, Row, SkeletonID, SubID, WearerID, RoleID)
};
struct Format : Base::Format {
  std::vector<std::string> SkeletonPath, GenderPath;
  std::string CategoryPath;
  std::vector<std::string> WearerPath, RolePath;
  std::vector<PlayerAction_Default::Information> Information;
  FIELDS(Format, Base::Format, SkeletonPath, GenderPath, Reserved(), CategoryPath, WearerPath, RolePath, Information)
};
}  // namespace PlayerAction_Default

template <class R>
struct ActionTable : Base::Format {
  std::vector<std::string> SkeletonPath, GenderPath, CategoryPath, WearerPath, RolePath;
  std::vector<R> Information;
  FIELDS(ActionTable, Base::Format, SkeletonPath, GenderPath, Reserved(), CategoryPath, WearerPath, RolePath,
         Information)
};

namespace PlayerAction_VessaClass {
struct Information : Row {
  uint8_t SkeletonID = 0, SubID = 0, ClassID = 0, WearerID = 0, RoleID = 0;
  FIELDS(Information, Row, SkeletonID, SubID, ClassID, WearerID, RoleID)
};
using Format = ActionTable<Information>;
}  // namespace PlayerAction_VessaClass

namespace PlayerAction_Weapon {
struct Information : Row {
  uint8_t SkeletonID = 0, SubID = 0, WeaponID = 0, WearerID = 0, RoleID = 0;
  FIELDS(Information, Row, SkeletonID, SubID, WeaponID, WearerID, RoleID)
};
using Format = ActionTable<Information>;
}  // namespace PlayerAction_Weapon

namespace PlayerAnimation_Custom {
struct Information : Row {
  bool Mv = false;
  FIELDS(Information, Row, Mv)
};
struct Search : Base::Array {
  uint8_t SkeletonType = 0, GenderType = 0;
  bool Mv = false;  // true: transformation, false: skinning
  int32_t ID = 0;
  int32_t InformationIndex = 0;  // place of the row
  FIELDS(Search, Base::Array, SkeletonType, GenderType, Mv, ID, InformationIndex)
};
struct Format : Base::Format {
  std::vector<std::string> RolePath;
  std::string CustomPath;
  std::vector<Search> Searchs;
  std::vector<PlayerAnimation_Custom::Information> Information;
  FIELDS(Format, Base::Format, RolePath, CustomPath, Searchs, Information)
};
}  // namespace PlayerAnimation_Custom

// Textures of characters. A row names the file of one; a Texture is a set of them, with a main one in most tables.
template <TypeID kind>
struct TextureRow : Row {
  std::string SubDirectory;
  FIELDS(TextureRow, Row, SubDirectory)
};
template <class R>
struct AssignTexture : Base::Array {
  uint32_t Assign = 0;
  Ref<R> MainInformation;
  std::vector<R> SubInformation;
  FIELDS(AssignTexture, Base::Array, Assign, MainInformation, SubInformation)
};
template <class R>
struct FaceTexture : Base::Array {
  Ref<R> MainInformation;
  std::vector<R> SubInformation;
  uint32_t FaceNumber = 0, PaintNumber = 0;
  FIELDS(FaceTexture, Base::Array, MainInformation, SubInformation, FaceNumber, PaintNumber)
};
// The sets of one gender or race.
template <class T>
struct TextureList : Base::Array {
  std::vector<T> Textures;
  FIELDS(TextureList, Base::Array, Textures)
};

#define TEXTURES_BY_GENDER(Kind)                \
  namespace Kind {                              \
  using Information = TextureRow<TypeID::Kind>; \
  using Texture = AssignTexture<Information>;   \
  using Gender = TextureList<Texture>;          \
  using Format = GenderTable<Gender>;           \
  }
FOR_EACH(TEXTURES_BY_GENDER, PlayerTexture_Costume, PlayerTexture_Basewear, PlayerTexture_Outerwear,
         PlayerTexture_Innerwear, PlayerTexture_Body, PlayerTexture_Arm, PlayerTexture_Leg)
#undef TEXTURES_BY_GENDER

#define TEXTURES_BY_RACE(Kind)                  \
  namespace Kind {                              \
  using Information = TextureRow<TypeID::Kind>; \
  using Texture = FaceTexture<Information>;     \
  using Race = TextureList<Texture>;            \
  using Gender = RaceLists<Race>;               \
  using Format = RaceTable<Gender>;             \
  }
FOR_EACH(TEXTURES_BY_RACE, PlayerTexture_Face, PlayerTexture_Eye)
#undef TEXTURES_BY_RACE

// The sets of the tables from here on are encoded without their base.
namespace PlayerTexture_LayeringFace {
using Information = TextureRow<TypeID::PlayerTexture_LayeringFace>;
struct Texture {
  Ref<Information> MainInformation;
  std::vector<Information> SubInformation;
  uint32_t FaceNumber = 0, PaintNumber = 0;
  FIELDS(Texture, NoBase, MainInformation, SubInformation, FaceNumber, PaintNumber)
};
using Gender = TextureList<Texture>;
struct Format : Base::Format {
  std::vector<Gender> Genders;
  FIELDS(Format, Base::Format, Genders)
};
}  // namespace PlayerTexture_LayeringFace

template <class R>
struct BareTexture {
  uint32_t Assign = 0;
  Ref<R> MainInformation;
  std::vector<R> SubInformation;
  FIELDS(BareTexture, NoBase, Assign, MainInformation, SubInformation)
};
template <class T>
struct TextureTable : Base::Format {
  std::vector<T> Textures;
  FIELDS(TextureTable, Base::Format, Textures)
};

#define TEXTURES(Kind)                          \
  namespace Kind {                              \
  using Information = TextureRow<TypeID::Kind>; \
  using Texture = BareTexture<Information>;     \
  using Format = TextureTable<Texture>;         \
  }
FOR_EACH(TEXTURES, PlayerTexture_Hair, PlayerTexture_Accessory)
#undef TEXTURES

namespace PlayerTexture_Common {
struct Information : Row {
  std::string Directory;  // the whole folder, in place of the RootPath
  FIELDS(Information, Row, Directory)
};
struct Texture {
  uint32_t Assign = 0;
  int32_t PartsType = 0;
  Ref<Information> Diffuse, Multi, Control1, Control2;
  FIELDS(Texture, NoBase, Assign, PartsType, Diffuse, Multi, Control1, Control2)
};
struct Format : Base::Format {
  std::vector<Information> Muscle, Fat;  // body and wear, each male and female
  std::vector<Texture> Textures;
  FIELDS(Format, Base::Format, Muscle, Fat, Textures)
};
}  // namespace PlayerTexture_Common

}  // namespace Contents::AssetBundle
