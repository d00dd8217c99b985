/*
 * Defines the replies to requests about characters, their equipment and progress, the player card
 * and linkage experience. Each reply derives from Response and repeats its own members in FIELDS,
 * naming Response as the base. Replies without members of their own carry just what Response
 * holds. The larger data, such as CharaDetailInfo and Palette, comes from the other message
 * headers, so a change there alters several replies at once.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/character.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/item.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::LinkageExp {

// ToVeltrane: into this game's classes; ToMAIN: into those of the sibling game.
enum class LinkageExpType : uint8_t { All, ToVeltrane, ToMAIN };

// One class's part in sharing out linkage experience.
struct LinkageExpSetting {
  // A plain byte, not a ClassType, so comparing it with ClassType::ItemGauge needs a cast.
  uint8_t classType = 0;  // class number, 99 for the item gauge
  int32_t classLevel = 0;
  int32_t levelCap = 0;
  int32_t addExp = 0;  // linkage experience held for the class
  int32_t expCap = 0;
  int32_t percentage = 0;  // this class's share of the linkage experience
  int32_t levelLimit = 0;  // -1: none
  FIELDS(LinkageExpSetting, NoBase, classType, classLevel, levelCap, addExp, expCap, percentage, levelLimit)
};

}  // namespace Tarvex::Common::O::LinkageExp

namespace Tarvex::Common::O::Response {

// Normal is 0, so a UserProfile whose balloon was never set has Normal. The member there has the
// same name as this type, which is why its declaration spells out the full path.
enum class BalloonType : uint8_t { Normal, Fluffy, Emphasis };

// The texts of the player card.
struct UserProfile {
  std::string Comment;
  std::string BalloonComment;  // spoken when this character fights as a friend
  ::Tarvex::Common::O::Response::BalloonType BalloonType{};
  FIELDS(UserProfile, NoBase, Comment, BalloonComment, BalloonType)
};

struct GetCharaInfoResponse : Response {
  Ref<Character::CharaDetailInfo> charaDetailInfo;
  FIELDS(GetCharaInfoResponse, Response, charaDetailInfo)
};

// Has the same member as GetCharaInfoResponse but is a separate type, so a field added to one does
// not appear in the other.
struct GetMobileCharaInfoResponse : Response {
  Ref<Character::CharaDetailInfo> charaDetailInfo;
  FIELDS(GetMobileCharaInfoResponse, Response, charaDetailInfo)
};

struct GetCharaInfoLoginResponse : Response {
  Ref<Character::CharaDetailInfo> charaDetailInfo;
  // The same type is called charaBaseInfo here and charaBasicInfo in GetVeltraneCharaInfoResponse,
  // where it also comes first. Code that handles both replies has to use each name as it stands.
  Ref<Character::CharaBasicInfo> charaBaseInfo;
  FIELDS(GetCharaInfoLoginResponse, Response, charaDetailInfo, charaBaseInfo)
};

struct GetVeltraneCharaInfoResponse : Response {
  Ref<Character::CharaBasicInfo> charaBasicInfo;
  Ref<Character::CharaDetailInfo> charaDetailInfo;
  FIELDS(GetVeltraneCharaInfoResponse, Response, charaBasicInfo, charaDetailInfo)
};

struct GetCharaListResponse : Response {
  std::vector<Character::CharaBasicInfo> CharaList;
  FIELDS(GetCharaListResponse, Response, CharaList)
};

struct GetCharaListLoginResponse : Response {
  // Shares its name with the list in GetCharaListResponse, but the elements are the short form,
  // without colours, figures or chosen parts.
  std::vector<Character::CharaSimpleInfo> CharaList;
  FIELDS(GetCharaListLoginResponse, Response, CharaList)
};

struct AddVeltraneCharaResponse : Response {
  // Signed here, while charano in CharaBasicInfo and CharaSimpleInfo is unsigned, so convert
  // before comparing the two.
  int32_t charano = 0;
  FIELDS(AddVeltraneCharaResponse, Response, charano)
};

struct AddMobileCharaResponse : Response {
  int32_t charano = 0;
  FIELDS(AddMobileCharaResponse, Response, charano)
};

struct MainCharaInitSetResponse : Response {
  FIELDS(MainCharaInitSetResponse, Response)
};

struct ChangeCharaJobResponse : Response {
  // The same element type as the palettes in CharaDetailInfo, whose slots hold item numbers with 0
  // for empty.
  std::vector<Character::Palette> palettes;
  bool isReleaseEquip = false;
  bool isLostEquip = false;
  bool isReleaseChip = false;
  FIELDS(ChangeCharaJobResponse, Response, palettes, isReleaseEquip, isLostEquip, isReleaseChip)
};

struct ChangeEquipResponse : Response {
  FIELDS(ChangeEquipResponse, Response)
};

struct ChangeMobilePaletteResponse : Response {
  FIELDS(ChangeMobilePaletteResponse, Response)
};

struct ChangeTutorialStatusResponse : Response {
  FIELDS(ChangeTutorialStatusResponse, Response)
};

struct ChangeEventFlagResponse : Response {
  // The words are signed, so shifting one with its top bit set to the right brings in ones; mask
  // the result when testing a flag.
  std::vector<int64_t> flags;  // the changed group's flag words
  std::vector<GearmaidQuestResult> gearmaidQuestResultList;
  FIELDS(ChangeEventFlagResponse, Response, flags, gearmaidQuestResultList)
};

struct ChangeCharaAttentionInfoResponse : Response {
  FIELDS(ChangeCharaAttentionInfoResponse, Response)
};

struct SetGearmaidEventFlagResponse : Response {
  FIELDS(SetGearmaidEventFlagResponse, Response)
};

struct GetTutorialPaletteResponse : Response {
  // Stored by value, so each element is exactly a CharaItemCommon, and a derived item copied in
  // would lose its extra members. The weapon is held through Poly instead.
  std::vector<Item::CharaItemCommon> chipList;
  Poly<Item::CharaItemCommon> weapon;
  FIELDS(GetTutorialPaletteResponse, Response, chipList, weapon)
};

struct GetUserProfileResponse : Response {
  Ref<UserProfile> userProfile;
  FIELDS(GetUserProfileResponse, Response, userProfile)
};

struct EditUserProfileResponse : Response {
  FIELDS(EditUserProfileResponse, Response)
};

struct LinkageExpResponse : Response {
  bool mainExpImported = false;
  bool levelupByMainExpImported = false;
  // The position is the class number, so Hero is at index 11. Check the size first, and never
  // index with ItemGauge, whose number is 99.
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  uint32_t requiredToMaxDrive = 0;                        // seconds until the drive is full
  uint8_t isLinkageExpFirstLogin = 0;                     // 1: the linkage still has to be set up
  uint32_t getLinkageExpItemCnt = 0;                      // items received through the linkage
  FIELDS(LinkageExpResponse, Response, mainExpImported, levelupByMainExpImported, charaParameter, requiredToMaxDrive,
         isLinkageExpFirstLogin, getLinkageExpItemCnt)
};

struct GetLinkageExpSettingsResponse : Response {
  // Each direction has its own list. The rows name their class in classType, so find a class by
  // that field and not by its position, unlike charaParameter in LinkageExpResponse.
  std::vector<LinkageExp::LinkageExpSetting> fromMainToVeltrane;
  std::vector<LinkageExp::LinkageExpSetting> fromVeltraneToMain;
  // Kept per direction, so one direction can be at the defaults while the other has been changed.
  bool defaultMainToVeltrane = false;  // still at the server's defaults
  bool defaultVeltraneToMain = false;  // still at the server's defaults
  FIELDS(GetLinkageExpSettingsResponse, Response, fromMainToVeltrane, fromVeltraneToMain, defaultMainToVeltrane,
         defaultVeltraneToMain)
};

struct SaveLinkageExpSettingsResponse : Response {
  FIELDS(SaveLinkageExpSettingsResponse, Response)
};

}  // namespace Tarvex::Common::O::Response
