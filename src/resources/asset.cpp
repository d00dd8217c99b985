/*
 * Turns a request for a game file, made by ID, name or enumerations, into an Asset that says where
 * the file lies and which checksums it has. The look-ups that query the database fetch a row and a
 * root folder and pass both to Found, which fills the Asset or, for a miss, leaves its folder
 * empty and writes a substitute name and a message. Macros generate the look-ups of one shape, and
 * those with rules of their own are written out below them. BGM and PlayerModelWear only choose
 * another look-up, while the texture functions copy a row that the caller already holds. No state
 * is kept between calls.
 */
#include "resources/asset.hpp"

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/player_textures.hpp"

using namespace Contents::AssetBundle::Database;
using ::Contents::General::PlayerTextureInformation;
using ::Definition::Gender, ::Definition::WeaponType;
using ::ResourceDatabase::BGMType, ::ResourceDatabase::PlayerMotionRole, ::ResourceDatabase::PlayerMotionSkeleton,
    ::ResourceDatabase::PlayerMotionWearer;

namespace {
// A std::string fits both overloads equally well, and C++ then prefers the one that isn't a
// template, so text never gets to std::to_string. The result refers to the argument and is valid
// only as long as that is.
const std::string& WordOf(const std::string& name) { return name; }
template <class Number>
std::string WordOf(Number number) {
  // The branch that isn't taken is discarded at compile time, so plain numbers need no ToText, and
  // a scoped enumeration, which std::to_string wouldn't accept, compiles too.
  if constexpr (std::is_enum_v<Number>)
    return ToText(number);
  else
    return std::to_string(number);
}

// Text has no number, so it leaves a 0 in Asset::keys. Two files of one kind that were asked for
// by name can't be told apart by their keys.
int KeyOf(const std::string&) { return 0; }
template <class Number>
int KeyOf(Number number) {
  // Enumerations give their underlying value. A uint32_t above 2147483647 turns negative:
  // 4294967295 becomes -1.
  return static_cast<int>(number);
}

#define ASSET_KIND_TEXT(Kind, ...) #Kind,
// Expands the same list as AssetKind, in the same order, so the value of a kind is the index of
// its text here.
constexpr const char* KindNames[] = {ASSET_KINDS(ASSET_KIND_TEXT)};
#undef ASSET_KIND_TEXT

// The text tells developers what was asked for when there is no such row.
template <class Row, class... Keys>
Asset Found(AssetKind kind, const Ref<const Row>& row, std::string folder, int errorCode, std::string_view text,
            const Keys&... keys) {
  // The keys keep the order in which the look-up passed them, and slots left over stay 0. More
  // than five don't compile, as Asset::keys has no room for them.
  Asset asset{.kind = kind, .keys = {KeyOf(keys)...}};
  if (row) {
    asset.name = row->Filename;
    asset.folder = std::move(folder);
    asset.crc = row->CRC;
    asset.hashcode = row->HashCode;
  }
  // Tests the result instead of the row, so a row with an empty Filename or an empty folder counts
  // as missing too.
  if (!asset.IsKnown()) {
    // The name is about to get a substitute, so only an empty folder can keep IsKnown() false.
    // Without this, a row that has a folder but no filename would pass for a real file.
    asset.folder.clear();
    // Enemy(12, 3) without a row becomes "Enemy_12_3". The kind in front keeps misses of different
    // kinds apart even when their keys are equal.
    asset.name = Join({KindNames[static_cast<int>(kind)], WordOf(keys)...}, "_");
    asset.errorCode = static_cast<SystemErrorCode::UID>(errorCode);
    // Placeholders count the keys as they were passed, not as they stand in the text: {1} is the
    // second key even where a text shows it first.
    asset.error = Format(text, WordOf(keys)...);
  }
  return asset;
}
}  // namespace

// Builds the path anew on each call, in lower case and with the extension added. It works for an
// unknown asset as well: with no folder, "Enemy_12_3" gives "enemy_12_3.andab", so a path that
// isn't empty doesn't prove that the file exists. Ask IsKnown() for that.
std::string Asset::Path() const {
  std::string path;
  // Drops slashes at the start and repeated ones, so look-ups may join folders without caring who
  // supplies the separator: "/Voice//System/" and "Hello" give "voice/system/hello.andab". A slash
  // that is missing between two parts is not added.
  for (char letter : Lower(folder + name + ".andab"))
    if (letter != '/' || (!path.empty() && path.back() != '/')) path += letter;
  return path;
}

// Kinds whose folder belongs to their table: the kind, its name in the catalogue's look-ups, the error when there is no
// such file.
#define BY_NAME(Kind, Lookup, code, text)                                                                   \
  Asset Assets::Kind(const std::string& name) {                                                             \
    return Found(AssetKind::Kind, GetInformation_##Lookup(name), GetRootPath_##Lookup(), code, text, name); \
  }
// The function is defined by its qualified name, so it must already be declared through
// ASSET_KINDS with the same parameters. A Number that differs from the type in that list doesn't
// compile.
#define BY_NUMBER(Kind, Lookup, Number, code, text)                                                             \
  Asset Assets::Kind(Number number) {                                                                           \
    return Found(AssetKind::Kind, GetInformation_##Lookup(number), GetRootPath_##Lookup(), code, text, number); \
  }
// Kind and Lookup are separate because the two can differ: ChipLarge looks its row up as
// IconChipLarge. The key is a uint32_t, as the list declares for these kinds.
#define ICON(Kind, Lookup, code, text) BY_NUMBER(Kind, Lookup, uint32_t, code, text)
// Their folders and rows depend on the gender or the type of weapon, too.
#define MODEL(Kind, Owner, code, text)                                                                                \
  Asset Assets::Kind(Owner owner, int id) {                                                                           \
    return Found(AssetKind::Kind, GetInformation_##Kind(owner, static_cast<uint32_t>(id)), GetRootPath_##Kind(owner), \
                 code, text, owner, id);                                                                              \
  }

// The codes don't identify a kind. EnemyAttachment, Obstacle and BattleUI_EnemyNameplate share
// 163, and the icons from IconWeapon to IconOther share both 185 and their text, so there only the
// kind and the substitute name tell which look-up missed.
BY_NUMBER(EnemyAttachment, EnemyAttachment, uint32_t, 163, "EnemyAttachment Not Found ID:{0}")
BY_NUMBER(Obstacle, Obstacle, uint32_t, 163, "Obstacle Not Found ID:{0}")
BY_NUMBER(PlayerModelHair, PlayerModelHair, int, 169, "Hair Not Found：{0}")
BY_NUMBER(PlayerModelAccessory, PlayerModelAccessory, int, 168, "Accessory Not Found：{0}")
BY_NUMBER(IllustCutinGearmaid, IllustCutinGearmaid, int, 627, "CutinTexture:Gearmaid Not Found：{0}")

BY_NAME(BattleUI_EnemyNameplate, BattleUI_EnemyNameplate, 163, "BattleUI_EnemyNameplate Not Found Filename:{0}")
BY_NAME(BGMField, BGMField, 164, "BGM Field Not Found：{0}")
BY_NAME(BGMBattle, BGMBattle, 164, "BGM Battle Not Found：{0}")
BY_NAME(BGMBoss, BGMBoss, 164, "BGM Boss Not Found：{0}")
BY_NAME(BGMUI, BGMUI, 164, "BGM UI Not Found：{0}")
BY_NAME(BGMStoryEvent, BGMStoryEvent, 639, "StoryEventBGM Not Found：{0}")
BY_NAME(BGSStoryEvent, BGSStoryEvent, 683, "StoryEventBGS Not Found：{0}")
BY_NAME(SEStoryEvent, SEStoryEvent, 640, "SE StoryEvent Not Found：{0}")
BY_NAME(SEUI, SEUI, 640, "SE UI Not Found：{0}")
BY_NAME(IllustTutorial, IllustTutorial, 586, "Illust Tutorial Not Found：{0}")
BY_NAME(IllustStoryEventBG, IllustStoryEventBG, 637, "StoryEventBG Not Found：{0}")
BY_NAME(IllustStoryEventCharacter, IllustStoryEventCharacter, 638, "StoryEventCharacter Not Found：{0}")
BY_NAME(IllustStoryEventUI, IllustStoryEventUI, 642, "StoryEventUI Not Found：{0}")
BY_NAME(IllustLobbyGearmaid, IllustLobbyGearmaid, 586, "LobbyIllust.Gearmaid Not Found：{0}")

ICON(ChipLarge, IconChipLarge, 181, "ChipLarge Icon Not Found：{0}")
ICON(ChipSmall, IconChipSmall, 182, "ChipSmall Icon Not Found：{0}")
ICON(IconEnemy, IconEnemy, 183, "Enemy Icon Not Found：{0}")
ICON(IconMag, IconMag, 184, "Mag Icon Not Found：{0}")
ICON(IconPet, IconPet, 184, "Pet Icon Not Found：{0}")
ICON(IconWeapon, IconWeapon, 185, "Item Icon Not Found：{0}")
ICON(IconWeaponCamouflage, IconWeaponCamouflage, 185, "Item Icon Not Found：{0}")
ICON(IconAddon, IconAddon, 185, "Item Icon Not Found：{0}")
ICON(IconCostume, IconCostume, 185, "Item Icon Not Found：{0}")
ICON(IconParts, IconParts, 185, "Item Icon Not Found：{0}")
ICON(IconDisk, IconDisk, 185, "Item Icon Not Found：{0}")
ICON(IconStack, IconStack, 185, "Item Icon Not Found：{0}")
ICON(IconOther, IconOther, 185, "Item Icon Not Found：{0}")
ICON(IconDarkerBlast, IconDarkerBlast, 689, "Darker Blast Icon Not Found：{0}")
ICON(IconDropLarge, IconDropLarge, 186, "Drop Icon Not Found：{0}")
ICON(IconDropMiddle, IconDropMiddle, 186, "Drop Icon Not Found：{0}")
ICON(IconDropSmall, IconDropSmall, 186, "Drop Icon Not Found：{0}")
ICON(IconCommon, IconCommon, 187, "Common Icon Not Found：{0}")
ICON(IconSurvival, IconSurvival, 187, "Survival Icon Not Found：{0}")

MODEL(PlayerModelCostume, Gender, 172, "Costume Not Found：{1} Gender：{0}")
MODEL(PlayerModelBasewear, Gender, 172, "Basewear Not Found：{1} Gender：{0}")
MODEL(PlayerModelOuterwear, Gender, 172, "Outerwear Not Found：{1} Gender：{0}")
MODEL(PlayerModelBody, Gender, 172, "Body Not Found：{1} Gender：{0}")
MODEL(PlayerModelArm, Gender, 172, "Arm Not Found：{1} Gender：{0}")
MODEL(PlayerModelLeg, Gender, 172, "Leg Not Found：{1} Gender：{0}")
MODEL(PlayerModelWeapon, WeaponType, 165, "Weapon Not Found：{0} ID：{1}")
MODEL(SEWeapon, WeaponType, 622, "SE Weapon Not Found：{0} ID：{1}")

// The others have rules of their own for their row or folder.
namespace Assets {
// The form is converted for the database alone, while the key and the message keep the int. A form
// of -1 is therefore looked up as 4294967295 but reported as -1.
Asset Enemy(uint32_t enemyAssignID, int form) {
  return Found(AssetKind::Enemy, GetInformation_Enemy(enemyAssignID, static_cast<uint32_t>(form)), GetRootPath_Enemy(),
               167, "Enemy Not Found：{0} Form：{1}", enemyAssignID, form);
}
Asset Map(uint32_t mapAssignID, ::ResourceDatabase::MapType mapType) {
  return Found(AssetKind::Map, GetInformation_Map(mapAssignID, mapType), GetRootPath_Map(), 163,
               "Map Not Found：{1} ID：{0}", mapAssignID, mapType);
}
// The folder takes a part from the row, so the row has to be checked before Path is read. A miss
// passes an empty folder, which Found wouldn't use anyway.
Asset EffectBattle(int effectID) {
  auto row = GetInformation_EffectBattle(effectID);
  return Found(AssetKind::EffectBattle, row, row ? GetRootPath_EffectBattle() + row->Path : "", 625,
               "ParticleEffect Not Found：{0}", effectID);
}
// Here the root folder depends on the name, too, and not just on the table.
Asset EffectStoryEvent(const std::string& name) {
  return Found(AssetKind::EffectStoryEvent, GetInformation_EffectStoryEvent(name), GetRootPath_EffectStoryEvent(name),
               643, "StoryEventEffect Not Found：{0}", name);
}

// The rows are looked up with the subfolder in front: "Floor" is searched as "EternalTower/Floor".
// Callers pass the bare filename, or the prefix would be there twice. The message of a miss shows
// the prefixed form.
Asset BGMEternalTower(const std::string& filename) {
  const std::string path = "EternalTower/" + filename;
  return Found(AssetKind::BGMEternalTower, GetInformation_BGMEternalTower(path), GetRootPath_BGMEternalTower(), 688,
               "BGM EternalTower Not Found：{0}", path);
}
Asset BGMSurvival(const std::string& filename) {
  const std::string path = "Survival/" + filename;
  return Found(AssetKind::BGMSurvival, GetInformation_BGMSurvival(path), GetRootPath_BGMSurvival(), 688,
               "BGM Survival Not Found：{0}", path);
}
// Chooses the look-up by type, and the asset gets the kind of that look-up. Types without a case
// of their own are searched among the UI music, so a new type needs a case here unless its files
// belong there.
Asset BGM(const std::string& filename, BGMType type) {
  switch (type) {
    case BGMType::Field: return BGMField(filename);
    case BGMType::Battle: return BGMBattle(filename);
    case BGMType::Boss: return BGMBoss(filename);
    case BGMType::EternalTower: return BGMEternalTower(filename);
    case BGMType::Survival: return BGMSurvival(filename);
    default: return BGMUI(filename);
  }
}

Asset VoiceGearmaid(uint32_t voicePrefabID) {
  auto row = GetInformation_GearmaidVoice(voicePrefabID);
  return Found(AssetKind::VoiceGearmaid, row, row ? GetRootPath_VoiceGearmaid() + row->Path : "", 628,
               "Voice Gearmaid Not Found：{0}", voicePrefabID);
}
// Unlike VoiceGearmaid, this one takes nothing from the row for its folder, so the row needs no
// check here.
Asset VoiceEnemyGearmaid(int gearmaidID) {
  return Found(AssetKind::VoiceEnemyGearmaid, GetInformation_EnemyGearmaidVoice(gearmaidID),
               GetRootPath_VoiceEnemyGearmaid(), 680, "Voice EnemyGearmaid Not Found：{0}", gearmaidID);
}
Asset VoiceStoryEvent(const std::string& name) {
  return Found(AssetKind::VoiceStoryEvent, GetInformation_StoryEventVoice(name), GetRootPath_VoiceStoryEvent(), 641,
               "Voice StoryEvent Not Found：{0}", name);
}
// Adds a slash between the root and the row's Path, which VoiceGearmaid doesn't. Should either
// part bring its own, Asset::Path() reduces them to one.
Asset VoiceSystem(const std::string& name) {
  auto row = GetInformation_SystemVoice(name);
  return Found(AssetKind::VoiceSystem, row, row ? GetRootPath_VoiceSystem() + "/" + row->Path : "", 687,
               "Voice System Not Found：{0}", name);
}

Asset IllustCharaMakeCharaImage(int charaImageID) {
  auto row = GetInformation_IllustCharaMakeCharaImage(charaImageID);
  return Found(AssetKind::IllustCharaMakeCharaImage, row,
               row ? GetRootPath_IllustCharaMakeCharaImage() + row->Path : "", 626,
               "CharacterCreate:CharaImage Not Found：{0}", charaImageID);
}
// Both numbers select the row and go into the keys and the substitute name, but the message shows
// only gearmaidID.
Asset IllustCutinEnemyGearmaid(int gearmaidID, int cutInID) {
  return Found(AssetKind::IllustCutinEnemyGearmaid, GetInformation_IllustCutinEnemyGearmaid(gearmaidID, cutInID),
               GetRootPath_IllustCutinEnemyGearmaid(), 679, "EnemyGearmaid CutinTexture:Gearmaid Not Found：{0}",
               gearmaidID, cutInID);
}

Asset PlayerModelSkeleton(PlayerMotionSkeleton skeleton, Gender gender) {
  return Found(AssetKind::PlayerModelSkeleton, GetInformation_PlayerModelSkeleton(skeleton, gender),
               GetRootPath_PlayerModelSkeleton(skeleton, gender), 171, "Skeleton Not Found：{0} Gender：{1}", skeleton,
               gender);
}
// The id alone selects the row. Race and gender serve the keys and the message, so the same id
// with another race gives the same file under different keys.
Asset PlayerModelFace(::Definition::Race race, Gender gender, int id) {
  return Found(AssetKind::PlayerModelFace, GetInformation_PlayerModelFace(static_cast<uint32_t>(id)),
               GetRootPath_PlayerModelFace(), 175, "Face Not Found：{2}_ Race：{0} Gender：{1}", race, gender, id);
}
Asset PlayerModelWeaponBase(WeaponType weaponType) {
  return Found(AssetKind::PlayerModelWeaponBase, GetInformation_PlayerModelWeaponBase(weaponType),
               GetRootPath_PlayerModelWeaponBase(weaponType), 166, "WeaponBase Not Found：{0}", weaponType);
}
// Sorts an equipment number into the table that has its model. Numbers from 20000 to 39999 are
// wear, whose tables count by the last four digits: 20015 and 30015 both become 15. Skeletons
// other than HumanType use the body table, with the shortened number if it was wear. For
// HumanType, 40000 is no wear and stays whole as a costume, and isOuter matters only for wear.
Asset PlayerModelWear(PlayerMotionSkeleton skeleton, Gender gender, int id, bool isOuter) {
  const bool isWear = id >= 20000 && id <= 39999;
  if (isWear) id %= 10000;
  if (skeleton != PlayerMotionSkeleton::HumanType) return PlayerModelBody(gender, id);
  if (!isWear) return PlayerModelCostume(gender, id);
  return isOuter ? PlayerModelOuterwear(gender, id) : PlayerModelBasewear(gender, id);
}

// The database takes the wearer third, while this function and its keys have it first. Keep the
// two orders apart when changing an argument, since the placeholders of the message follow the
// keys.
Asset PlayerActionDefault(PlayerMotionWearer wearer, PlayerMotionSkeleton skeleton, Gender gender,
                          PlayerMotionRole role) {
  return Found(AssetKind::PlayerActionDefault, GetInformation_PlayerActionDefault(skeleton, gender, wearer, role),
               GetRootPath_PlayerActionDefault(skeleton, gender, wearer, role), 178,
               "Default Animation Not Found：Wearer:{0} Skeleton:{1} Gender:{2} Role:{3}", wearer, skeleton, gender,
               role);
}
// Five keys fill Asset::keys completely. The message has placeholders for four of them, so the
// class shows only in the keys and at the end of the substitute name.
Asset PlayerActionVessaClass(PlayerMotionWearer wearer, PlayerMotionSkeleton skeleton, Gender gender,
                             PlayerMotionRole role, ::Definition::VessaClass vessaClass) {
  return Found(AssetKind::PlayerActionVessaClass,
               GetInformation_PlayerActionVessaClass(vessaClass, skeleton, gender, wearer, role),
               GetRootPath_PlayerActionVessaClass(vessaClass, skeleton, gender, wearer, role), 179,
               "VessaClass Animation Not Found：Wearer:{0} Skeleton:{1} Gender:{2} Role:{3}", wearer, skeleton, gender,
               role, vessaClass);
}
Asset PlayerActionWeapon(PlayerMotionWearer wearer, PlayerMotionSkeleton skeleton, Gender gender, PlayerMotionRole role,
                         WeaponType weaponType) {
  return Found(AssetKind::PlayerActionWeapon,
               GetInformation_PlayerActionWeapon(weaponType, skeleton, gender, wearer, role),
               GetRootPath_PlayerActionWeapon(weaponType, skeleton, gender, wearer, role), 180,
               "Weapon Animation Not Found：Wearer:{0} Skeleton:{1} Gender:{2} Role:{3}", wearer, skeleton, gender,
               role, weaponType);
}
// The row depends on all four arguments, but the folder only on the role.
Asset PlayerAnimationCustom(PlayerMotionSkeleton skeleton, Gender gender, PlayerMotionRole role, int id) {
  return Found(AssetKind::PlayerAnimationCustom, GetInformation_PlayerAnimationCustom(skeleton, gender, role, id),
               GetRootPath_PlayerAnimationCustom(role), 178,
               "Custom Animation Not Found：Skeleton:{0} Gender:{1} Role:{2} ID:{3}", skeleton, gender, role, id);
}

// The content database has their row already.
Asset PlayerTextureCommon(const std::string& rootPath, const PlayerTextureInformation& texture) {
  // Goes past Found, so keys, errorCode and error keep their defaults. If the texture lacks a
  // filename, IsKnown() is false without any message. The strings are copied, so the asset doesn't
  // depend on the texture afterwards.
  return {.kind = AssetKind::PlayerTextureCommon,
          .name = texture.Filename,
          .folder = rootPath + texture.SubDirectory,
          .crc = texture.CRC,
          .hashcode = texture.HashCode};
}
// Only the kind differs from PlayerTextureCommon. The same texture and root give the same Path()
// under either kind, so code that has to separate them must compare the kind.
Asset PlayerTextureLayeringWear(const std::string& rootPath, const PlayerTextureInformation& texture) {
  Asset asset = PlayerTextureCommon(rootPath, texture);
  asset.kind = AssetKind::PlayerTextureLayeringWear;
  return asset;
}
Asset PlayerTextureLayeringFace(const std::string& rootPath, const PlayerTextureInformation& texture) {
  Asset asset = PlayerTextureCommon(rootPath, texture);
  asset.kind = AssetKind::PlayerTextureLayeringFace;
  return asset;
}
}  // namespace Assets
