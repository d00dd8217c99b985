/*
 * Defines what a downloadable file is and declares how to look one up. ASSET_KINDS is the single
 * list behind it: it is expanded once into the enumerators of AssetKind, once into the function
 * declarations in Assets and, in asset.cpp, once into the texts of the kinds. An entry added there
 * thus gets its enumerator, text and declaration by itself, and only the definition of its look-up
 * has to be written. A look-up returns an Asset by value, whose IsKnown() has to be asked first,
 * because a miss comes back as an Asset too, with a substitute name and an error text.
 */
#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "definitions/character.hpp"
#include "definitions/resource_database.hpp"
#include "definitions/system_error_code.hpp"
#include "definitions/weapon_type.hpp"

namespace Contents::General {
// A declaration is enough here, since the list only mentions the type in references. Code that
// reads its members has to include content/player_textures.hpp, as asset.cpp does.
struct PlayerTextureInformation;
}

// Every kind of file that is downloaded, and what a file is asked for by.
#define ASSET_KINDS(KIND)                                                                                            \
  /* Received as objects */                                                                                          \
  KIND(Enemy, uint32_t enemyAssignID, int form)                                                                      \
  KIND(Map, uint32_t mapAssignID, ::ResourceDatabase::MapType)                                                       \
  KIND(EnemyAttachment, uint32_t assignID)                                                                           \
  KIND(Obstacle, uint32_t assignID)                                                                                  \
  KIND(EffectBattle, int effectID)                                                                                   \
  KIND(EffectStoryEvent, const std::string& name)                                                                    \
  KIND(SEWeapon, ::Definition::WeaponType, int id)                                                                   \
  KIND(VoiceGearmaid, uint32_t voicePrefabID)                                                                        \
  KIND(VoiceEnemyGearmaid, int gearmaidID)                                                                           \
  KIND(PlayerModelCostume, ::Definition::Gender, int id)                                                             \
  KIND(PlayerModelBasewear, ::Definition::Gender, int id)                                                            \
  KIND(PlayerModelOuterwear, ::Definition::Gender, int id)                                                           \
  KIND(PlayerModelBody, ::Definition::Gender, int id)                                                                \
  KIND(PlayerModelArm, ::Definition::Gender, int id)                                                                 \
  KIND(PlayerModelLeg, ::Definition::Gender, int id)                                                                 \
  KIND(PlayerModelSkeleton, ::ResourceDatabase::PlayerMotionSkeleton, ::Definition::Gender)                          \
  KIND(PlayerModelFace, ::Definition::Race, ::Definition::Gender, int id)                                            \
  KIND(PlayerModelHair, int id)                                                                                      \
  KIND(PlayerModelAccessory, int id)                                                                                 \
  KIND(PlayerModelWeapon, ::Definition::WeaponType, int id)                                                          \
  KIND(PlayerModelWeaponBase, ::Definition::WeaponType)                                                              \
  KIND(PlayerActionDefault, ::ResourceDatabase::PlayerMotionWearer, ::ResourceDatabase::PlayerMotionSkeleton,        \
       ::Definition::Gender, ::ResourceDatabase::PlayerMotionRole)                                                   \
  KIND(PlayerActionVessaClass, ::ResourceDatabase::PlayerMotionWearer, ::ResourceDatabase::PlayerMotionSkeleton,     \
       ::Definition::Gender, ::ResourceDatabase::PlayerMotionRole, ::Definition::VessaClass)                         \
  KIND(PlayerActionWeapon, ::ResourceDatabase::PlayerMotionWearer, ::ResourceDatabase::PlayerMotionSkeleton,         \
       ::Definition::Gender, ::ResourceDatabase::PlayerMotionRole, ::Definition::WeaponType)                         \
  /* Clips */                                                                                                        \
  KIND(PlayerAnimationCustom, ::ResourceDatabase::PlayerMotionSkeleton, ::Definition::Gender,                        \
       ::ResourceDatabase::PlayerMotionRole, int id)                                                                 \
  /* Sounds */                                                                                                       \
  KIND(BGMField, const std::string& filename)                                                                        \
  KIND(BGMBattle, const std::string& filename)                                                                       \
  KIND(BGMBoss, const std::string& filename)                                                                         \
  KIND(BGMUI, const std::string& filename)                                                                           \
  KIND(BGMEternalTower, const std::string& filename)                                                                 \
  KIND(BGMSurvival, const std::string& filename)                                                                     \
  KIND(BGMStoryEvent, const std::string& name)                                                                       \
  KIND(BGSStoryEvent, const std::string& name)                                                                       \
  KIND(SEStoryEvent, const std::string& name)                                                                        \
  KIND(SEUI, const std::string& name)                                                                                \
  KIND(VoiceStoryEvent, const std::string& name)                                                                     \
  KIND(VoiceSystem, const std::string& name)                                                                         \
  /* Pictures */                                                                                                     \
  KIND(BattleUI_EnemyNameplate, const std::string& filename)                                                         \
  KIND(PlayerTextureCommon, const std::string& rootPath, const ::Contents::General::PlayerTextureInformation&)       \
  KIND(PlayerTextureLayeringWear, const std::string& rootPath, const ::Contents::General::PlayerTextureInformation&) \
  KIND(PlayerTextureLayeringFace, const std::string& rootPath, const ::Contents::General::PlayerTextureInformation&) \
  KIND(ChipLarge, uint32_t iconID)                                                                                   \
  KIND(ChipSmall, uint32_t iconID)                                                                                   \
  KIND(IconEnemy, uint32_t iconID)                                                                                   \
  KIND(IconMag, uint32_t iconID)                                                                                     \
  KIND(IconPet, uint32_t iconID)                                                                                     \
  KIND(IconWeapon, uint32_t iconID)                                                                                  \
  KIND(IconWeaponCamouflage, uint32_t iconID)                                                                        \
  KIND(IconAddon, uint32_t iconID)                                                                                   \
  KIND(IconCostume, uint32_t iconID)                                                                                 \
  KIND(IconParts, uint32_t iconID)                                                                                   \
  KIND(IconDisk, uint32_t iconID)                                                                                    \
  KIND(IconStack, uint32_t iconID)                                                                                   \
  KIND(IconOther, uint32_t iconID)                                                                                   \
  KIND(IconDarkerBlast, uint32_t iconID)                                                                             \
  KIND(IconDropLarge, uint32_t iconID)                                                                               \
  KIND(IconDropMiddle, uint32_t iconID)                                                                              \
  KIND(IconDropSmall, uint32_t iconID)                                                                               \
  KIND(IconCommon, uint32_t iconID)                                                                                  \
  KIND(IconSurvival, uint32_t iconID)                                                                                \
  KIND(IllustTutorial, const std::string& name)                                                                      \
  KIND(IllustCharaMakeCharaImage, int charaImageID)                                                                  \
  KIND(IllustStoryEventBG, const std::string& name)                                                                  \
  KIND(IllustStoryEventCharacter, const std::string& name)                                                           \
  KIND(IllustStoryEventUI, const std::string& name)                                                                  \
  KIND(IllustLobbyGearmaid, const std::string& name)                                                                 \
  KIND(IllustCutinGearmaid, int gearmaidID)                                                                          \
  KIND(IllustCutinEnemyGearmaid, int gearmaidID, int cutInID)

// The parameters of an entry land in the variadic part and are dropped, so entries may have any
// number of them, and types containing commas do no harm.
#define ASSET_KIND_NAME(Kind, ...) Kind,
// The values count up from 0 in the order of the list. An entry put in the middle shifts the ones
// after it, so a value that is stored as a number means something only as long as the order stays
// the same.
enum class AssetKind { ASSET_KINDS(ASSET_KIND_NAME) };
#undef ASSET_KIND_NAME

// A file that can be downloaded, as the catalogue knows it.
struct Asset {
  // Value-initialised to 0, which is Enemy, the first in the list. There is no enumerator for
  // "none", so an Asset made by default looks like an enemy by its kind, and only IsKnown() shows
  // that it is empty.
  AssetKind kind{};
  // In the order of the parameters of the look-up, with enumerations as their values:
  // PlayerModelFace stores race, gender and id in slots 0 to 2 and leaves 3 and 4 at 0. A name
  // counts as 0 too, so a 0 may be a real number, a text or an unused slot, and the kind is needed
  // to read them.
  std::array<int, 5> keys{};  // the numbers that it was asked for by
  // Has no extension, which Path() adds. It may contain slashes, for instance in the substitute
  // for a missing BGMEternalTower, whose key has a subfolder in front.
  std::string name = {};      // of the file; of one that the catalogue doesn't have, what it was asked for by
  // Empty for a file that the catalogue doesn't have, which is how IsKnown() recognises it, as the
  // name is filled in either way. Code that builds an Asset by hand must give it a folder, or it
  // counts as unknown.
  std::string folder = {};    // on the asset server
  // Taken from the catalogue's row. A value of 0 means that there is nothing to compare with: the
  // bundle loader then accepts downloaded bytes without checking their sum.
  uint32_t crc = 0;
  // Comes from the same row as the checksum. The two belong together, because the cache is asked
  // with path, hashcode and crc at once, so replacing only one of them would describe a file that
  // the catalogue doesn't list.
  std::string hashcode = {};
  // Of one that the catalogue doesn't have, for developers.
  SystemErrorCode::UID errorCode{};
  // Complete text with the keys already put in, made when the look-up misses. It stays empty for a
  // file that was found and is not written by the texture look-ups, so use IsKnown(), not this, to
  // tell whether there is a file.
  std::string error = {};

  // Both parts are needed. A miss has a name but no folder, and an Asset made by default has
  // neither. It speaks for the catalogue only: whether the server really has the file shows when
  // it is downloaded.
  bool IsKnown() const { return !folder.empty() && !name.empty(); }
  // Not stored, but put together from folder and name on each call, so it follows changes to
  // either. Keep the result if it is needed repeatedly.
  std::string Path() const;  // on the asset server, below the folder of the bundles
};

// Looks a file up: Assets::Map(310, ResourceDatabase::MapType::Field). One that the catalogue doesn't have is no error:
// something else stands in for it when it is ordered.
namespace Assets {
// Pastes the parameters of an entry as they stand in the list. Some have no name, which a
// declaration allows. The types must match the definition, and the names are there only for the
// reader.
#define ASSET_LOOKUP(Kind, ...) Asset Kind(__VA_ARGS__);
// Declares one function per kind, with the name of the kind. An entry without a definition still
// compiles and fails only at linking, once something calls it. BGM and PlayerModelWear are
// declared separately below, because they have no kind of their own and return an asset of the
// kind that they choose.
ASSET_KINDS(ASSET_LOOKUP)
#undef ASSET_LOOKUP

Asset BGM(const std::string& filename, ::ResourceDatabase::BGMType type);
// The model of a costume, wear or body, by the number that the player's equipment has.
Asset PlayerModelWear(::ResourceDatabase::PlayerMotionSkeleton, ::Definition::Gender, int id, bool isOuter);
}  // namespace Assets
