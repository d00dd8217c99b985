/*
 * Answers the look-ups whose tables nest their rows by gender or weapon type, whose path is put
 * together from several parts, or whose key has to be computed first. Each public function asks
 * for its table again through Get, Rows, FirstBy or LastBy and keeps nothing between calls. A
 * missing table gives an empty path, a null row or the index -1. Rows are not copied: the pointer
 * handed out shares ownership of the whole table.
 */
#include "content/asset_bundle_database.hpp"

#include "base/for_each.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/crypto.hpp"

namespace Contents::AssetBundle::Database {
namespace {

// The first row with the number in the list of a gender or weapon type.
template <class Format, class List>
auto FindIn(const Ref<const Format>& table, const std::vector<List>& lists, NumberKey place, uint32_t number) {
  using Row = RowOf<List>;
  // A negative place or one past the end has no list and ends at the empty result below, like a
  // number that no row has.
  if (auto* list = ElementAt(lists, place))
    for (const Row& row : list->Information)
      if (row.Number == number) return Ref<const Row>(table, &row);
  return Ref<const Row>();
}

// Only a missing table gives an empty path. PathAt yields nothing for a place outside its list, so
// with the root "a/" and the genders "m/" and "f/", gender 1 gives "a/f/" and gender 5 just "a/".
template <class Format>
std::string PathOfGender(AssetBundleID id, NumberKey gender) {
  auto table = Get<Format>(id);
  return table ? table->RootPath + PathAt(table->GenderPath, gender) : "";
}
template <class Format>
std::string PathOfWeapon(AssetBundleID id, NumberKey weaponType) {
  auto table = Get<Format>(id);
  return table ? table->RootPath + PathAt(table->WeaponPath, weaponType) : "";
}

// The path runs skeleton, gender, category, wearer, role, although the category comes first among
// the arguments. PathAt also accepts a single string in place of a list and then ignores the
// number, so one template serves tables that divide their folders differently.
template <class Format>
std::string PathOfAction(AssetBundleID id, NumberKey category, NumberKey skeleton, NumberKey gender, NumberKey wearer,
                         NumberKey role) {
  auto table = Get<Format>(id);
  if (!table) return "";
  return table->RootPath + PathAt(table->SkeletonPath, skeleton) + PathAt(table->GenderPath, gender) +
         PathAt(table->CategoryPath, category) + PathAt(table->WearerPath, wearer) + PathAt(table->RolePath, role);
}

// The voices of the first seasons are numbered by their name; later ones by a hash of the path that they once had.
uint32_t NumberOfVoice(const std::string& clipName) {
  // What is left of "veltrane_mst_31201" is "31201".
  const std::string digits = Replace(Replace(clipName, "veltrane_mst_", ""), "_", "");
  // This compares text, so the first character decides: "1234567" is below "3" and is taken as a
  // number, "31201" is not. An empty rest also comes here. What cannot be parsed becomes 0.
  if (digits < "3") return static_cast<uint32_t>(TryParse<int64_t>(digits).value_or(0));
  // The path needs one character for the season and two for the chapter.
  if (digits.size() < 3) return 0;
  // "veltrane_mst_31201" is hashed as "Seasson3/Chapter12/veltrane_mst_31201", with the full clip
  // name at the end. Each letter counts, the spelling of the first word too: any change gives
  // other numbers, which no longer match the rows. Of the 16 bytes of the hash the last four are
  // kept.
  const std::string hash =
      Md5("Seasson" + digits.substr(0, 1) + "/Chapter" + digits.substr(1, 2) + "/" + clipName).substr(12);
  uint32_t number = 0;
  // The four bytes are read with the lowest first, and the mask then clears the top four bits: 01
  // 02 03 f4 becomes 0xf4030201 and then 0x04030201. The cast keeps a negative char from spreading
  // its sign over the higher bits.
  for (int i = 3; i >= 0; --i) number = number << 8 | static_cast<uint8_t>(hash[static_cast<std::size_t>(i)]);
  return number & 0x0fffffff;
}

}  // namespace

// Enemy 12 in form 3 is the row numbered 1203. Forms have to stay below 100, since form 100 of
// enemy 12 would get the number of form 0 of enemy 13.
Ref<const Enemy::Information> GetInformation_Enemy(uint32_t enemyID, uint32_t formID) {
  return FirstBy<Enemy::Format, &Row::Number>(AssetBundleID::Enemy, CreateMatchingEnemyID(enemyID, formID));
}

// Here the path is a column of the row and not the root of the table. It comes from the first row
// of that name.
std::string GetRootPath_EffectStoryEvent(const std::string& name) {
  auto row = FirstBy<Effect_StoryEvent::Format, &Row::Filename>(AssetBundleID::Effect_StoryEvent, name);
  return row ? row->FilePaths : "";
}

// Number and category form the key together: a row with the same number in another category is
// passed over.
Ref<const Voice_Gearmaid::Information> GetInformation_GearmaidVoice(uint32_t voiceID) {
  constexpr int gearmaid = 90001;
  return FirstBy<Voice_Gearmaid::Format, &Row::Number, &Voice_Gearmaid::Information::VoiceCategory>(
      AssetBundleID::Voice_Gearmaid, voiceID, gearmaid);
}
Ref<const Voice_StoryEvent::Information> GetInformation_StoryEventVoice(const std::string& clipName) {
  return FirstBy<Voice_StoryEvent::Format, &Row::Number>(AssetBundleID::Voice_StoryEvent, NumberOfVoice(clipName));
}

std::string GetRootPath_SEWeapon(NumberKey weaponType) {
  return PathOfWeapon<SE_Weapon::Format>(AssetBundleID::SE_Weapon, weaponType);
}
// The fallback to number 0 stays within the same weapon type. A type without a list, or a list
// without either number, gives null.
Ref<const SE_Weapon::Information> GetInformation_SEWeapon(NumberKey weaponType, uint32_t number) {
  auto table = Get<SE_Weapon::Format>(AssetBundleID::SE_Weapon);
  if (!table) return nullptr;
  auto row = FindIn(table, table->Weapons, weaponType, number);
  return row ? row : FindIn(table, table->Weapons, weaponType, 0);
}

// Of several rows with the same name the last counts, but the overload for numbers takes the
// first.
Ref<const Illust_LobbyGearmaid::Information> GetInformation_IllustLobbyGearmaid(const std::string& name) {
  return LastBy<Illust_LobbyGearmaid::Format, &Row::Filename>(AssetBundleID::Illust_LobbyGearmaid, name);
}
Ref<const Illust_LobbyGearmaid::Information> GetInformation_IllustLobbyGearmaid(uint32_t number) {
  return FirstBy<Illust_LobbyGearmaid::Format, &Row::Number>(AssetBundleID::Illust_LobbyGearmaid, number);
}

// Defines what the macro of the same name in the header declares. The rows of these tables lie in
// one list for each gender, so they are searched one after the other without an index.
#define MODELS(Part)                                                                                               \
  std::string GetRootPath_PlayerModel##Part(NumberKey gender) {                                                    \
    return PathOfGender<PlayerModel_##Part::Format>(AssetBundleID::PlayerModel_##Part, gender);                    \
  }                                                                                                                \
  Ref<const PlayerModel_##Part::Information> GetInformation_PlayerModel##Part(NumberKey gender, uint32_t assign) { \
    auto table = Get<PlayerModel_##Part::Format>(AssetBundleID::PlayerModel_##Part);                               \
    return table ? FindIn(table, table->Genders, gender, assign) : nullptr;                                        \
  }
// A part added here has to be added to the list in the header as well.
FOR_EACH(MODELS, Costume, Basewear, Outerwear, Body, Arm, Leg)

std::string GetRootPath_PlayerModelSkeleton(NumberKey skeleton, NumberKey gender) {
  auto table = Get<PlayerModel_Skeleton::Format>(AssetBundleID::PlayerModel_Skeleton);
  if (!table) return "";
  return table->RootPath + PathAt(table->SkeletonPath, skeleton) + PathAt(table->GenderPath, gender);
}

// Only the first race of the first gender is searched, which is why both lists are checked before
// they are indexed. The key is FaceNumber, not the Number that FindIn compares.
Ref<const PlayerModel_Face::Information> GetInformation_PlayerModelFace(uint32_t assign) {
  auto table = Get<PlayerModel_Face::Format>(AssetBundleID::PlayerModel_Face);
  if (!table || table->Genders.empty() || table->Genders[0].Races.empty()) return nullptr;
  for (auto& row : table->Genders[0].Races[0].Information)
    if (row.FaceNumber == assign) return {table, &row};
  return nullptr;
}

std::string GetRootPath_PlayerModelWeapon(NumberKey weaponType) {
  return PathOfWeapon<PlayerModel_Weapon::Format>(AssetBundleID::PlayerModel_Weapon, weaponType);
}
Ref<const PlayerModel_Weapon::Information> GetInformation_PlayerModelWeapon(NumberKey weaponType, uint32_t assign) {
  auto table = Get<PlayerModel_Weapon::Format>(AssetBundleID::PlayerModel_Weapon);
  return table ? FindIn(table, table->Weapons, weaponType, assign) : nullptr;
}
std::string GetRootPath_PlayerModelWeaponBase(NumberKey weaponType) {
  return PathOfWeapon<PlayerModel_WeaponBase::Format>(AssetBundleID::PlayerModel_WeaponBase, weaponType);
}
// A weapon type has one base model here, the first row of its list. Null stands for a missing
// table, a type outside the list and an empty list alike.
Ref<const PlayerModel_WeaponBase::Information> GetInformation_PlayerModelWeaponBase(NumberKey weaponType) {
  auto table = Get<PlayerModel_WeaponBase::Format>(AssetBundleID::PlayerModel_WeaponBase);
  auto* list = table ? ElementAt(table->Weapons, weaponType) : nullptr;
  if (!list || list->Information.empty()) return nullptr;
  return {table, &list->Information[0]};
}

// This table is asked without a category of its own, so the shared template gets 0 for it.
std::string GetRootPath_PlayerActionDefault(NumberKey skeleton, NumberKey gender, NumberKey wearer, NumberKey role) {
  return PathOfAction<PlayerAction_Default::Format>(AssetBundleID::PlayerAction_Default, 0, skeleton, gender, wearer,
                                                    role);
}
std::string GetRootPath_PlayerActionVessaClass(NumberKey vessaClass, NumberKey skeleton, NumberKey gender,
                                               NumberKey wearer, NumberKey role) {
  return PathOfAction<PlayerAction_VessaClass::Format>(AssetBundleID::PlayerAction_VessaClass, vessaClass, skeleton,
                                                       gender, wearer, role);
}
std::string GetRootPath_PlayerActionWeapon(NumberKey weaponType, NumberKey skeleton, NumberKey gender, NumberKey wearer,
                                           NumberKey role) {
  return PathOfAction<PlayerAction_Weapon::Format>(AssetBundleID::PlayerAction_Weapon, weaponType, skeleton, gender,
                                                   wearer, role);
}

std::string GetRootPath_PlayerAnimationCustom(NumberKey role) {
  auto table = Get<PlayerAnimation_Custom::Format>(AssetBundleID::PlayerAnimation_Custom);
  return table ? table->RootPath + PathAt(table->RolePath, role) + table->CustomPath : "";
}
// Yields a place in the table's Information, not an ID; it is meant for the overload of
// GetInformation_PlayerAnimationCustom that takes an index.
int GetIndex_PlayerAnimationCustom(NumberKey skeleton, NumberKey gender, NumberKey role, int id) {
  constexpr int transformation = 1;
  auto table = Get<PlayerAnimation_Custom::Format>(AssetBundleID::PlayerAnimation_Custom);
  int index = -1;
  if (!table) return index;
  // The loop does not stop at a match, so the last one counts. Mv only tells role 1 from the rest:
  // roles 0 and 2 find the same entries.
  for (auto& search : table->Searchs)
    if (search.SkeletonType == skeleton.value && search.GenderType == gender.value &&
        search.Mv == (role.value == transformation) && search.ID == id)
      index = search.InformationIndex;
  return index;
}
// At checks the range, so the -1 of a failed search can be passed on as it is and gives null.
Ref<const PlayerAnimation_Custom::Information> GetInformation_PlayerAnimationCustom(int index) {
  return Rows<PlayerAnimation_Custom::Format>(AssetBundleID::PlayerAnimation_Custom).At(index);
}
Ref<const PlayerAnimation_Custom::Information> GetInformation_PlayerAnimationCustom(NumberKey skeleton,
                                                                                    NumberKey gender, NumberKey role,
                                                                                    int id) {
  return GetInformation_PlayerAnimationCustom(GetIndex_PlayerAnimationCustom(skeleton, gender, role, id));
}

}  // namespace Contents::AssetBundle::Database
