#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/character.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/friend_item.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Friend {

// What every list of players shows.
struct FriendBase {
  int32_t userno = 0;
  std::string playeridname;
  uint32_t charano = 0;
  std::string charaname;
  Character::ClassType classType{};
  int16_t level = 0;
  Character::RaceType racetype{};
  Character::SexType sextype{};
  Ref<Item::FriendItemCommon> boostedChip;
  Ref<Item::FriendItemCommon> weapon;
  uint32_t difdateminute = 0;  // minutes since the last login
  std::string vessacomment;    // comment on the player card
  Response::RankingTitleType rankingTitleType{};
  int64_t rankingTitleRank = 0;
  FIELDS(FriendBase, NoBase, userno, playeridname, charano, charaname, classType, level, racetype, sextype, boostedChip,
         weapon, difdateminute, vessacomment, rankingTitleType, rankingTitleRank)
};

// A friend or guest who can come along on a quest.
struct FriendSummary : FriendBase {
  DateTime friendallowdate;
  uint8_t loginstate = 0;
  int32_t islocked = 0;
  uint8_t useable = 0;   // 0: cannot be chosen now
  int32_t waittime = 0;  // minutes
  int32_t getfun = 0;    // fun points for taking this companion along
  int32_t todayGoodJobReceivedCount = 0;
  std::vector<Item::FriendItemCommon> childrenChips;  // under the boosted chip
  FIELDS(FriendSummary, FriendBase, friendallowdate, loginstate, islocked, useable, waittime, getfun,
         todayGoodJobReceivedCount, childrenChips)
};

struct FriendRequestParam : FriendBase {
  DateTime requestDate;
  FIELDS(FriendRequestParam, FriendBase, requestDate)
};

struct SearchVessaListParam : FriendBase {
  int32_t friendflg = 0;  // not used
  int32_t mobilefriendflg = 0;
  int32_t responseFlg = 0;
  int32_t requestFlg = 0;  // 1: a request was already sent
  FIELDS(SearchVessaListParam, FriendBase, friendflg, mobilefriendflg, responseFlg, requestFlg)
};

struct FriendGuest {
  int32_t userno = 0;
  std::string playeridname;
  Ref<Character::CharaBasicInfo> chara;
  Ref<Character::CharaParameter> charaParameter;
  Poly<Item::CharaItemCommon> weapon;
  Poly<Item::CharaItemCommon> chip;
  uint32_t difdateminute = 0;  // minutes since the last login
  std::string vessacomment;    // comment on the player card
  DateTime friendAllowDate;
  std::string friendAttackComment;
  uint8_t friendAttackBallonType = 0;
  int32_t islocked = 0;
  uint8_t useable = 0;
  int32_t waittime = 0;
  bool isGuest = false;
  FIELDS(FriendGuest, NoBase, userno, playeridname, chara, charaParameter, weapon, chip, difdateminute, vessacomment,
         friendAllowDate, friendAttackComment, friendAttackBallonType, islocked, useable, waittime, isGuest)
};

}  // namespace Tarvex::Common::O::Friend

namespace Tarvex::Common::O::Response {

// The player chosen to come along.
struct SupportUser {
  Ref<Character::CharaBasicInfo> chara;
  Ref<Character::CharaParameter> charaParameter;
  bool isFriend = false;  // false: a guest
  int32_t friendCount = 0;
  int32_t friendReceivedFriendRequestCount = 0;
  int32_t sentFriendRequestCount = 0;
  FIELDS(SupportUser, NoBase, chara, charaParameter, isFriend, friendCount, friendReceivedFriendRequestCount,
         sentFriendRequestCount)
};

struct GetFriendSummaryListResponse : Response {
  uint32_t friendPageCount = 0;
  std::vector<Friend::FriendSummary> friends;
  std::vector<Friend::FriendSummary> guests;  // players who are no friends
  int32_t rankingTitleJoinRank = 0;           // lowest rank that earns a title banner
  FIELDS(GetFriendSummaryListResponse, Response, friendPageCount, friends, guests, rankingTitleJoinRank)
};

struct GetSupportUserInfoResponse : Response {
  Ref<SupportUser> supportUser;
  FIELDS(GetSupportUserInfoResponse, Response, supportUser)
};

struct GetFriendInfoResponse : Response {
  Ref<Friend::FriendGuest> friend_;
  FIELDS(GetFriendInfoResponse, Response, friend_)
};

struct GetFriendGuestListResponse : Response {
  std::vector<Friend::FriendGuest> friends;
  std::vector<Friend::FriendGuest> guests;
  FIELDS(GetFriendGuestListResponse, Response, friends, guests)
};

struct GetFriendRequestListForMeResponse : Response {
  std::vector<Friend::FriendRequestParam> friendRequestParams;
  FIELDS(GetFriendRequestListForMeResponse, Response, friendRequestParams)
};

struct GetFriendRequestListResponse : Response {
  std::vector<Friend::FriendRequestParam> friendRequestParams;
  FIELDS(GetFriendRequestListResponse, Response, friendRequestParams)
};

struct SearchVessaResponse : Response {
  std::vector<Friend::SearchVessaListParam> searchVessaListParams;
  int32_t rankingTitleJoinRank = 0;  // lowest rank that earns a title banner
  FIELDS(SearchVessaResponse, Response, searchVessaListParams, rankingTitleJoinRank)
};

struct GetFriendCharaBasicInfoListResponse : Response {
  std::vector<Character::CharaBasicInfo> friendCharaBasicInfos;
  FIELDS(GetFriendCharaBasicInfoListResponse, Response, friendCharaBasicInfos)
};

struct FriendRequestResponse : Response {
  FIELDS(FriendRequestResponse, Response)
};

struct FriendRequestReplyResponse : Response {
  FIELDS(FriendRequestReplyResponse, Response)
};

struct CancelFriendRequestResponse : Response {
  FIELDS(CancelFriendRequestResponse, Response)
};

struct ReleaseFriendResponse : Response {
  FIELDS(ReleaseFriendResponse, Response)
};

struct SendGoodJobResponse : Response {
  int32_t funPoint = 0;
  FIELDS(SendGoodJobResponse, Response, funPoint)
};

}  // namespace Tarvex::Common::O::Response
