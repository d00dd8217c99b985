/*
 * Declares the replies to service calls such as help pages, the version check and linked social
 * accounts. The replies derive from Response and name it as base in FIELDS, so they share its
 * Header, while HelpInfoParam and Ship are bare list entries without one. Only SnsResponse
 * computes anything: it works out the link state and the day of the last post from its raw
 * numbers.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct HelpInfoParam {
  std::string kind;  // text key of the button's title
  std::string url;
  FIELDS(HelpInfoParam, NoBase, kind, url)
};

struct GetHelpInfoResponse : Response {
  std::vector<HelpInfoParam> helpInfoList;
  FIELDS(GetHelpInfoResponse, Response, helpInfoList)
};

struct GetWebPageURLResponse : Response {
  std::string url;
  FIELDS(GetWebPageURLResponse, Response, url)
};

struct GetSnsStateResponse : Response {
  bool twitterEnabled = false;
  FIELDS(GetSnsStateResponse, Response, twitterEnabled)
};

// The state of the linked social services, and what posting earned.
struct SnsResponse : Response {
  // Only 3 counts as authorised, see IsTwAuthorized; the starting 0 does not.
  int32_t twState = 0;
  std::string twName;
  // GetTwLastPostDateTime hands this unchanged to DateTime, and TwAlreadyPosted then looks at the
  // day alone.
  int64_t twLastPostTicks = 0;
  int32_t fbState = 0;  // a second service, not in use
  std::string fbName;
  int64_t fbLastPostTicks = 0;
  std::string url;  // page on which the player authorises the link
  int32_t questionId = 0;
  std::string question;
  int32_t addFunPoint = 0;
  int32_t addPlumkinMedalPoint = 0;

  bool IsTwAuthorized() const { return twState == 3; }
  DateTime GetTwLastPostDateTime() const { return {twLastPostTicks}; }
  bool TwAlreadyPosted() const;  // today, by the device's clock

  FIELDS(SnsResponse, Response, twState, twName, twLastPostTicks, fbState, fbName, fbLastPostTicks, url, questionId,
         question, addFunPoint, addPlumkinMedalPoint)
};

// Adds no members, so the outcome can be read only from the inherited Header.
struct AddCostumeDownloadLogResponse : Response {
  FIELDS(AddCostumeDownloadLogResponse, Response)
};

struct GetClientErrorResponse : Response {
  FIELDS(GetClientErrorResponse, Response)
};

struct CheckVersionResponse : Response {
  std::string url;
  std::string assetUrl;
  FIELDS(CheckVersionResponse, Response, url, assetUrl)
};

struct GetUUIDResponse : Response {
  std::string uuid;
  FIELDS(GetUUIDResponse, Response, uuid)
};

struct FreeCommandResponse : Response {
  std::vector<int64_t> values;
  // Nothing here ties the length of this list to that of values, so don't index one by the other.
  std::vector<Item::CharaItemCommon> charaItemCommons;
  FIELDS(FreeCommandResponse, Response, values, charaItemCommons)
};

struct MSPipeCommandResponse : Response {
  FIELDS(MSPipeCommandResponse, Response)
};

struct Ship {
  int32_t shipNo = 0;
  bool isSelected = false;
  FIELDS(Ship, NoBase, shipNo, isSelected)
};

struct GetShipListResponse : Response {
  std::vector<Ship> ships;
  FIELDS(GetShipListResponse, Response, ships)
};

}  // namespace Tarvex::Common::O::Response
