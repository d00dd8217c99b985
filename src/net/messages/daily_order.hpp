/*
 * Describes daily orders in two forms: the full listing in GetDailyOrderListResponse, and
 * DailyOrderState, a short account of progress that other replies carry along. In the listing,
 * tabs, orders and rewards are separate flat lists linked by numbers. A tab's OrderID selects the
 * orders with that OrderId, and an order's RewardID points to its reward record.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::DailyOrder {

// Not a dense range: the values run from 0 to 4 and then jump to 10.
enum class eSPID : int32_t { Daily, Weekly, Achieve, Seasonal, Sync, SpecifyTop = 10 };

// Numbers come in blocks that count up from an explicit value: UseRecycleShopItem is 22,
// GiveFoodDarkerBlast 103 and QuestExp 301. Inserting an enumerator inside a block renumbers those
// after it up to the next explicit value.
enum class eOrderKind : int32_t {
  OrderCount,
  DrawScratchF,
  DrawScratchR,
  DrawScratchA,
  DrawScratchB,
  PlayQuestAny,
  PlayQuestDaily,
  PlayQuestStory,
  PlayQuestSpecial,
  PlayQuestSide,
  PlayQuestSeries,
  PlayQuestTutorial,
  PlayQuestDPS,
  PlayQuestEmergency,
  PlayQuestEternal,
  PlayLeisureDice,
  GrowChipExp,
  GrowChipAbility,
  GrowWeapon,
  CallFriendPartner,
  GainLoginBonus,
  UseRecycleShopShop,
  UseRecycleShopItem,
  PlayQuickTreasure = 100,
  PlayQuickCollect,
  GiveFoodCharaPet,
  GiveFoodDarkerBlast,
  EncountKingPlumkin = 200,
  EncountQeenPlumkin,
  SyncMissionClear = 300,
  QuestExp,
  CallFriendRescue = 1000,
  OrderMissionClear = 2001
};

struct DailyOrderTab {
  int32_t TabID = 0;
  int32_t OrderID = 0;  // group of orders shown
  int32_t Pickup = 0;
  std::string Title;
  DateTime endDateTime;
  FIELDS(DailyOrderTab, NoBase, TabID, OrderID, Pickup, Title, endDateTime)
};

struct DailyOrderInfo {
  enum class CtrlFlagType : uint32_t { Repeat, MainteExpire };

  std::string Note;
  int32_t OrderId = 0;  // group
  int32_t OrderIndex = 0;
  // Stored as a plain integer, so comparing it with the scoped enum takes a cast.
  int32_t OrderKind = 0;  // an eOrderKind value
  int32_t SPID = 0;       // an eSPID value
  int32_t CtrlFlag = 0;   // bits numbered by CtrlFlagType
  int32_t Score = 0;      // progress
  int32_t NeedScore = 0;
  int32_t RewardID = 0;

  // Shifts the wanted bit down to bit 0 and masks off the rest; >> binds tighter than &. With
  // CtrlFlag 2, Repeat gives 2 >> 0 & 1 = 0 and MainteExpire gives 2 >> 1 & 1 = 1.
  bool chkCtrlFlag(CtrlFlagType type) const { return CtrlFlag >> static_cast<int>(type) & 1; }
  bool isRepeat() const { return chkCtrlFlag(CtrlFlagType::Repeat); }
  bool isMainteExpire() const { return chkCtrlFlag(CtrlFlagType::MainteExpire); }

  FIELDS(DailyOrderInfo, NoBase, Note, OrderId, OrderIndex, OrderKind, SPID, CtrlFlag, Score, NeedScore, RewardID)
};

struct DailyOrderReward {
  int32_t RewardID = 0;
  std::vector<Item::CharaItemCommon> ItemCommonList;
  FIELDS(DailyOrderReward, NoBase, RewardID, ItemCommonList)
};

struct DailyOrderAnnounce {
  static constexpr int32_t MAX_NUM = 5;

  int32_t totalCount = 0;
  std::vector<std::string> announceList;
  FIELDS(DailyOrderAnnounce, NoBase, totalCount, announceList)
};

// Compare has three results, so std::sort needs it wrapped as Compare(a, b) < 0; passed directly,
// -1 and 1 would both convert to true.
struct DailyOrderProgress {
  bool isClear = false;
  int32_t orderID = 0;  // group
  int32_t orderIndex = 0;
  std::string message;

  // Orders that are done come first, then those of lower numbers: -1 when the first of the two does, 1 when the other.
  static int Compare(const DailyOrderProgress& param1, const DailyOrderProgress& param2);

  FIELDS(DailyOrderProgress, NoBase, isClear, orderID, orderIndex, message)
};

// How an action moved the daily orders on.
struct DailyOrderState {
  int32_t getCount = 0;  // new entries in the accept box
  std::vector<DailyOrderProgress> dailyOrderProgressList;
  FIELDS(DailyOrderState, NoBase, getCount, dailyOrderProgressList)
};

}  // namespace Tarvex::Common::O::DailyOrder

namespace Tarvex::Common::O::Response {

struct GetDailyOrderListResponse : Response {
  std::vector<DailyOrder::DailyOrderTab> TabList;
  std::vector<DailyOrder::DailyOrderInfo> InfoList;
  std::vector<DailyOrder::DailyOrderReward> RewardList;
  Ref<DailyOrder::DailyOrderAnnounce> Announce;
  FIELDS(GetDailyOrderListResponse, Response, TabList, InfoList, RewardList, Announce)
};

}  // namespace Tarvex::Common::O::Response
