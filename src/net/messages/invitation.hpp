/*
 * Describes invitation campaigns: the rewards of a period, how far the player has come towards
 * each, and the answers about them. InvRewardItem groups the rewards of one term, and the
 * responses refer to it as tabReward for inviting others or codeReward for entering a code. When
 * rewards are handed out, the items come in getItems and the balances in pointCommon.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

struct RewardItemCommon {
  int64_t rewardId = 0;
  int64_t targetValue = 0;   // goal
  int64_t currentValue = 0;  // progress
  // Held through Poly, so a type derived from CharaItemCommon keeps its own fields; the getItems
  // vectors below hold plain CharaItemCommon values instead.
  Poly<CharaItemCommon> itemCommon;
  uint32_t itemNum = 0;
  bool isComplete = false;
  bool hasReceived = false;
  FIELDS(RewardItemCommon, NoBase, rewardId, targetValue, currentValue, itemCommon, itemNum, isComplete, hasReceived)
};

// The rewards of one period.
struct InvRewardItem {
  int64_t termId = 0;
  DateTime startDate;
  DateTime endDate;
  std::vector<RewardItemCommon> rewardItem;
  FIELDS(InvRewardItem, NoBase, termId, startDate, endDate, rewardItem)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

struct GetInvInfoResponse : Response {
  std::string invCode;
  Ref<Item::InvRewardItem> tabReward;   // for inviting others
  Ref<Item::InvRewardItem> codeReward;  // for entering a code
  // The numbers differ from those in CheckInvInfoResponse: here 0 is the open state, and there 1
  // is the success.
  uint8_t codeStatus = 0;               // 0: a code may be entered
  int32_t num = 0;
  FIELDS(GetInvInfoResponse, Response, invCode, tabReward, codeReward, codeStatus, num)
};

struct CheckInvInfoResponse : Response {
  uint8_t codeStatus = 0;               // 1 accepted, 2 and 3 refused
  Ref<Item::InvRewardItem> codeReward;  // for entering a code
  std::vector<Item::CharaItemCommon> getItems;
  Ref<InputItemCodeResParamsModel> pointCommon;
  FIELDS(CheckInvInfoResponse, Response, codeStatus, codeReward, getItems, pointCommon)
};

struct GetInvRewardInfoResponse : Response {
  Ref<Item::InvRewardItem> tabReward;  // for inviting others
  std::vector<Item::CharaItemCommon> getItems;
  Ref<InputItemCodeResParamsModel> pointCommon;
  bool isAnyFailure = false;
  int32_t num = 0;
  FIELDS(GetInvRewardInfoResponse, Response, tabReward, getItems, pointCommon, isAnyFailure, num)
};

}  // namespace Tarvex::Common::O::Response
