/*
 * Holds the state of the quick menu as one word of yes/no marks plus three counts and a banner
 * list. Setup packs the marks into attentionFlag, and the accessors take them out again through
 * isAttentionByKind, so both sides depend on the numbering of eAttentionKind.
 * GetQuickMenuInfoResponse carries the state as the answer to a call.
 */
#pragma once
#include <cstdint>
#include <initializer_list>
#include <utility>
#include <vector>

#include "net/messages/banner.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::QuickMenu {

// What the quick menu marks for attention.
struct QuickMenuInfo {
  // The position in this list is the bit number, from 0 for GearmaidQuest to 22 for AssistChip.
  // Add new kinds at the end: one put in the middle moves the bits of those after it, and a sender
  // and a receiver with different lists would then read each other's marks wrongly. Numbers must
  // stay below 32, the width of attentionFlag.
  enum class eAttentionKind : int32_t {
    GearmaidQuest,
    Leisure,
    ChipLabo,
    AcceptBox,
    TowerQuestNow,
    DailyOrderRefresh,
    UrgentQuest,
    GachaTicket,
    LinkageExpCap,
    DPSQuestNow,
    ACShopLimited,
    AutoSellSettingEmpty,
    FreeVessaExpedition,
    FreeCollectSearch,
    LimitedOrderExists,
    NotClearGearmaidQuest,
    WeeklyOrderExists,
    UrgentQuestOrderExists,
    SBattleNow,
    SBattleQuestOrderExists,
    NotClearSBattleQuest,
    SBattleRankingExists,
    AssistChip
  };

  uint32_t attentionFlag = 0;  // bit n belongs to attention kind n
  // The counts are independent of the marks: Setup stores them as given and sets no bit for them,
  // so a count above 0 does not imply a marked kind.
  int32_t urgentQuestReliefNum = 0;
  int32_t newMailNum = 0;
  int32_t newFriendNum = 0;
  std::vector<Response::Bunner> acShopQuickMenuBanner;

  // For servers: the state anew. Only the kinds that are named as true are marked.
  void Setup(std::initializer_list<std::pair<eAttentionKind, bool>> attentions, int32_t reliefNum, int32_t mailNum,
             int32_t friendNum, std::vector<Response::Bunner> banners);

  // The shift binds tighter than &, so the wanted bit moves to the lowest place before the rest is
  // masked off. With attentionFlag 72, kind 6 gives 72 >> 6 = 1 and is marked, while kind 5 gives
  // 2, whose lowest bit is 0.
  bool isAttentionByKind(eAttentionKind kind) const { return attentionFlag >> static_cast<int>(kind) & 1; }
  bool isAttentionGearmaidQuest() const { return isAttentionByKind(eAttentionKind::GearmaidQuest); }
  bool isAttentionLeisure() const { return isAttentionByKind(eAttentionKind::Leisure); }
  bool isAttentionChipLabo() const { return isAttentionByKind(eAttentionKind::ChipLabo); }
  bool isAttentionAcceptBox() const { return isAttentionByKind(eAttentionKind::AcceptBox); }
  bool isAttentionTowerQuestNow() const { return isAttentionByKind(eAttentionKind::TowerQuestNow); }
  // Reads DailyOrderRefresh, bit 5.
  bool isAttentionDailyOrder() const { return isAttentionByKind(eAttentionKind::DailyOrderRefresh); }
  bool isAttentionUrgentQuest() const { return isAttentionByKind(eAttentionKind::UrgentQuest); }
  bool isAttentionGachaTicket() const { return isAttentionByKind(eAttentionKind::GachaTicket); }
  bool isLinkageExpCap() const { return isAttentionByKind(eAttentionKind::LinkageExpCap); }
  bool isAttentionDPSQuestNow() const { return isAttentionByKind(eAttentionKind::DPSQuestNow); }
  bool isACShopLimited() const { return isAttentionByKind(eAttentionKind::ACShopLimited); }
  bool isAutoSellSettingEmpty() const { return isAttentionByKind(eAttentionKind::AutoSellSettingEmpty); }
  bool isFreeVessaExpedition() const { return isAttentionByKind(eAttentionKind::FreeVessaExpedition); }
  bool isFreeCollectSearch() const { return isAttentionByKind(eAttentionKind::FreeCollectSearch); }
  bool isLimitedOrderExists() const { return isAttentionByKind(eAttentionKind::LimitedOrderExists); }
  bool isNotClearGearmaidQuest() const { return isAttentionByKind(eAttentionKind::NotClearGearmaidQuest); }
  // Reads WeeklyOrderExists, bit 16.
  bool isWeerklyOrderExists() const { return isAttentionByKind(eAttentionKind::WeeklyOrderExists); }
  bool isUrgentQuestOrderExists() const { return isAttentionByKind(eAttentionKind::UrgentQuestOrderExists); }
  bool isAttentionSBattleNow() const { return isAttentionByKind(eAttentionKind::SBattleNow); }
  bool isSBattleQuestOrderExists() const { return isAttentionByKind(eAttentionKind::SBattleQuestOrderExists); }
  bool isNotClearSBattleQuest() const { return isAttentionByKind(eAttentionKind::NotClearSBattleQuest); }
  bool isSBattleRankingExists() const { return isAttentionByKind(eAttentionKind::SBattleRankingExists); }
  bool isAssistChip() const { return isAttentionByKind(eAttentionKind::AssistChip); }

  // The accessors have no entry because they are worked out from attentionFlag.
  FIELDS(QuickMenuInfo, NoBase, attentionFlag, urgentQuestReliefNum, newMailNum, newFriendNum, acShopQuickMenuBanner)
};

}  // namespace Tarvex::Common::O::QuickMenu

namespace Tarvex::Common::O::Response {

struct GetQuickMenuInfoResponse : Response {
  Ref<QuickMenu::QuickMenuInfo> quickMenuInfo;
  FIELDS(GetQuickMenuInfoResponse, Response, quickMenuInfo)
};

}  // namespace Tarvex::Common::O::Response
