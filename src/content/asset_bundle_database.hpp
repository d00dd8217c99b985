/*
 * Offers the look-ups of the asset bundle tables, most of them generated by macros. ROOT_PATH
 * makes a function for the folder, INFORMATION one that passes its keys on to FirstBy or LastBy,
 * and BUNDLES both. Tables that need a computed key, a nested list or a path of several parts have
 * plain functions instead, defined in the source file. The macros are undefined at the end, so
 * that other headers can use their names.
 */
#pragma once
#include "base/for_each.hpp"
#include "content/lookup.hpp"
#include "content/records/asset_bundle.hpp"

// Looks up in which folder the bundles of a sort lie (GetRootPath_*) and the row of one of them (GetInformation_*).
// What is not there is none or empty.
namespace Contents::AssetBundle::Database {
using namespace Lookup;

// The table is read through the base class that holds RootPath, so its own class does not matter
// here. A missing table gives an empty path.
#define ROOT_PATH(Name, Table)                            \
  inline std::string GetRootPath_##Name() {               \
    auto table = Get<Base::Format>(AssetBundleID::Table); \
    return table ? table->RootPath : "";                  \
  }
// Name forms the name of the function, while Table names both the identifier and the namespace of
// the records. The keys follow the order of the columns, and their count has to match. Since the
// function is a template, its index is registered, and so built at deployment, only if some code
// calls it.
#define INFORMATION(Name, Table, Find, ...)                                 \
  template <class... Keys>                                                  \
  auto GetInformation_##Name(const Keys&... keys) {                         \
    return Find<Table::Format, __VA_ARGS__>(AssetBundleID::Table, keys...); \
  }
// Of two rows with the same key the first counts, or the last.
#define BUNDLES(Name, Table, Find, ...) \
  ROOT_PATH(Name, Table)                \
  INFORMATION(Name, Table, Find, __VA_ARGS__)

// Enemies and maps. A form of an enemy has a number of its own.
inline uint32_t CreateMatchingEnemyID(uint32_t enemyID, uint32_t formID) { return enemyID * 100 + formID; }
// Only the path comes from a macro: the key of a row is computed from enemy and form, which
// INFORMATION cannot do.
ROOT_PATH(Enemy, Enemy)
Ref<const Enemy::Information> GetInformation_Enemy(uint32_t enemyID, uint32_t formID);
// GetInformation_Map(7, type) becomes FirstBy<Map::Format, &Row::Number,
// &Map::Information::Type>(AssetBundleID::Map, 7, type). Both columns have to match.
BUNDLES(Map, Map, FirstBy, &Row::Number, &Map::Information::Type)
BUNDLES(EnemyAttachment, EnemyAttachment, FirstBy, &Row::Number)
BUNDLES(Obstacle, Obstacle, FirstBy, &Row::Number)
BUNDLES(BattleUI_EnemyNameplate, BattleUI_EnemyNameplate, FirstBy, &Row::Filename)

// Music, sounds, voices and effects.
#define MUSIC(Sort) BUNDLES(BGM##Sort, BGM_##Sort, FirstBy, &Row::Filename)
FOR_EACH(MUSIC, Field, Battle, Boss, UI, EternalTower, Survival)
#undef MUSIC
BUNDLES(BGMStoryEvent, BGM_StoryEvent, LastBy, &Row::Filename)
BUNDLES(SEStoryEvent, SE_StoryEvent, LastBy, &Row::Filename)
BUNDLES(SEUI, SE_UI, LastBy, &Row::Filename)
BUNDLES(BGSStoryEvent, BGS_StoryEvent, FirstBy, &Row::Filename)
BUNDLES(EffectBattle, Effect_Battle, FirstBy, &Row::Number)
INFORMATION(EffectStoryEvent, Effect_StoryEvent, LastBy, &Row::Filename)
std::string GetRootPath_EffectStoryEvent(const std::string& name);
// Mind the order of the words: the path is GetRootPath_VoiceGearmaid, the row
// GetInformation_GearmaidVoice. The other voices are named in the same way. The row has a function
// of its own because it adds a fixed category to the key.
ROOT_PATH(VoiceGearmaid, Voice_Gearmaid)
Ref<const Voice_Gearmaid::Information> GetInformation_GearmaidVoice(uint32_t voiceID);
// The row is asked for by clip name but found by a number computed from it, so a name that yields
// no number is looked up as 0.
ROOT_PATH(VoiceStoryEvent, Voice_StoryEvent)
Ref<const Voice_StoryEvent::Information> GetInformation_StoryEventVoice(const std::string& clipName);
ROOT_PATH(VoiceEnemyGearmaid, Voice_EnemyGearmaid)
INFORMATION(EnemyGearmaidVoice, Voice_EnemyGearmaid, FirstBy, &Row::Number)
ROOT_PATH(VoiceSystem, Voice_System)
INFORMATION(SystemVoice, Voice_System, FirstBy, &Row::Filename)
std::string GetRootPath_SEWeapon(NumberKey weaponType);
Ref<const SE_Weapon::Information> GetInformation_SEWeapon(NumberKey weaponType, uint32_t number);  // or number 0

// Icons and illustrations.
#define ICONS(Sort) BUNDLES(Icon##Sort, Icon_##Sort, LastBy, &Row::Number)
// Mag, for example, gives GetRootPath_IconMag and GetInformation_IconMag for the table Icon_Mag.
// With LastBy a later row replaces an earlier one of the same number.
FOR_EACH(ICONS, ChipLarge, ChipSmall, Enemy, Mag, Weapon, WeaponCamouflage, Addon, Costume, Parts, Disk, Stack, Other,
         Pet, DropLarge, DropMiddle, DropSmall, Common, DarkerBlast, Survival)
#undef ICONS
BUNDLES(IllustTutorial, Illust_Tutorial, LastBy, &Row::Filename)
BUNDLES(IllustCharaMakeCharaImage, Illust_CharaMakeCharaImage, FirstBy, &Row::Number)
BUNDLES(IllustStoryEventBG, Illust_StoryEventBG, LastBy, &Row::Filename)
BUNDLES(IllustStoryEventCharacter, Illust_StoryEventCharacter, LastBy, &Row::Filename)
BUNDLES(IllustStoryEventUI, Illust_StoryEventUI, LastBy, &Row::Filename)
ROOT_PATH(IllustLobbyGearmaid, Illust_LobbyGearmaid)
Ref<const Illust_LobbyGearmaid::Information> GetInformation_IllustLobbyGearmaid(const std::string& name);
// Takes the first row with the number, while the overload for names takes the last one with the
// name.
Ref<const Illust_LobbyGearmaid::Information> GetInformation_IllustLobbyGearmaid(uint32_t number);
// A number is enough for these, but the cut-ins of enemies below need an index beside it.
BUNDLES(IllustCutinGearmaid, Illust_CutinGearmaid, FirstBy, &Row::Number)
BUNDLES(IllustCutinEnemyGearmaid, Illust_CutinEnemyGearmaid, FirstBy, &Row::Number,
        &Illust_CutinEnemyGearmaid::Information::Index)

// Models of characters.
#define MODELS(Part)                                           \
  std::string GetRootPath_PlayerModel##Part(NumberKey gender); \
  Ref<const PlayerModel_##Part::Information> GetInformation_PlayerModel##Part(NumberKey gender, uint32_t assign);
FOR_EACH(MODELS, Costume, Basewear, Outerwear, Body, Arm, Leg)
#undef MODELS
std::string GetRootPath_PlayerModelSkeleton(NumberKey skeleton, NumberKey gender);
// The row is found by skeleton and SubID, whereas the path above is made from skeleton and gender.
INFORMATION(PlayerModelSkeleton, PlayerModel_Skeleton, FirstBy, &PlayerModel_Skeleton::Information::SkeletonID,
            &PlayerModel_Skeleton::Information::SubID)
ROOT_PATH(PlayerModelFace, PlayerModel_Face)
Ref<const PlayerModel_Face::Information> GetInformation_PlayerModelFace(uint32_t assign);  // for every gender and race
// Hair and accessories are not divided by gender: one root and one flat list serve all, so the
// macros are enough.
BUNDLES(PlayerModelHair, PlayerModel_Hair, FirstBy, &Row::Number)
BUNDLES(PlayerModelAccessory, PlayerModel_Accessory, FirstBy, &Row::Number)
std::string GetRootPath_PlayerModelWeapon(NumberKey weaponType);
// The number is searched only in the list of the weapon type, so the same number may stand for
// another model under another type.
Ref<const PlayerModel_Weapon::Information> GetInformation_PlayerModelWeapon(NumberKey weaponType, uint32_t assign);
// The base model of a weapon type needs no number: its row is the first in the list of the type.
std::string GetRootPath_PlayerModelWeaponBase(NumberKey weaponType);
Ref<const PlayerModel_WeaponBase::Information> GetInformation_PlayerModelWeaponBase(NumberKey weaponType);

// Motions of characters, found by skeleton, gender, wearer and role.
std::string GetRootPath_PlayerActionDefault(NumberKey skeleton, NumberKey gender, NumberKey wearer, NumberKey role);
// All these keys turn into NumberKey, so the compiler does not notice two that are swapped. The
// order is skeleton, SubID, wearer, role; in the path function the gender stands in second place.
INFORMATION(PlayerActionDefault, PlayerAction_Default, FirstBy, &PlayerAction_Default::Information::SkeletonID,
            &PlayerAction_Default::Information::SubID, &PlayerAction_Default::Information::WearerID,
            &PlayerAction_Default::Information::RoleID)
std::string GetRootPath_PlayerActionVessaClass(NumberKey vessaClass, NumberKey skeleton, NumberKey gender,
                                               NumberKey wearer, NumberKey role);
// As for the default actions, with the class in front as a fifth key.
INFORMATION(PlayerActionVessaClass, PlayerAction_VessaClass, FirstBy, &PlayerAction_VessaClass::Information::ClassID,
            &PlayerAction_VessaClass::Information::SkeletonID, &PlayerAction_VessaClass::Information::SubID,
            &PlayerAction_VessaClass::Information::WearerID, &PlayerAction_VessaClass::Information::RoleID)
std::string GetRootPath_PlayerActionWeapon(NumberKey weaponType, NumberKey skeleton, NumberKey gender, NumberKey wearer,
                                           NumberKey role);
// As above, with the weapon in front. All five columns have to match, and there is no fallback to
// a more general row.
INFORMATION(PlayerActionWeapon, PlayerAction_Weapon, FirstBy, &PlayerAction_Weapon::Information::WeaponID,
            &PlayerAction_Weapon::Information::SkeletonID, &PlayerAction_Weapon::Information::SubID,
            &PlayerAction_Weapon::Information::WearerID, &PlayerAction_Weapon::Information::RoleID)
std::string GetRootPath_PlayerAnimationCustom(NumberKey role);
// Several entries may lead to the same row, since the result is the index that the matching entry
// names.
int GetIndex_PlayerAnimationCustom(NumberKey skeleton, NumberKey gender, NumberKey role, int id);  // -1 for a miss
// Null for an index outside the table, negative ones included.
Ref<const PlayerAnimation_Custom::Information> GetInformation_PlayerAnimationCustom(int index);
Ref<const PlayerAnimation_Custom::Information> GetInformation_PlayerAnimationCustom(NumberKey skeleton,
                                                                                    NumberKey gender, NumberKey role,
                                                                                    int id);

#undef ROOT_PATH
#undef INFORMATION
#undef BUNDLES

}  // namespace Contents::AssetBundle::Database
