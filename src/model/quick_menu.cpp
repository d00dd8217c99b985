/*
 * Turns the data received for the quick menu into the marks, counts and banner links that the menu
 * shows. The constructor reads the received info once and holds no reference to it, so newer data
 * needs a new object, which operator== can compare with the old one. The footer marks in the
 * header are worked out from these fields at each call.
 */
#include "model/quick_menu.hpp"

namespace Parameter::QuickMenu {

// isEmergency and isEmergencyPopup start out equal, but isQuest() looks only at the popup flag, so
// clearing that one leaves isEmergency as it was.
UIParameter::UIParameter(const Tarvex::Common::O::QuickMenu::QuickMenuInfo& info)
    : isAcceptBox(info.isAttentionAcceptBox()),
      isLeisure(info.isAttentionLeisure()),
      isDailyOrder(info.isAttentionDailyOrder()),
      isWeeklyOrder(info.isWeerklyOrderExists()),
      isLimitedOrder(info.isLimitedOrderExists()),
      isUrgentQuestOrderExists(info.isUrgentQuestOrderExists()),
      isSurvivalQuest(info.isAttentionSBattleNow()),
      isSurvivalQuestOrderExists(info.isSBattleQuestOrderExists()),
      isSurvivalRankingExists(info.isSBattleRankingExists()),
      isSide(info.isAttentionGearmaidQuest()),
      isEtarnal(info.isAttentionTowerQuestNow()),
      isDPS(info.isAttentionDPSQuestNow()),
      isEmergency(info.isAttentionUrgentQuest()),
      isEmergencyPopup(info.isAttentionUrgentQuest()),
      emergencyReliefNum(info.urgentQuestReliefNum),
      isNotClearSide(info.isNotClearGearmaidQuest()),
      isSurvival(info.isNotClearSBattleQuest()),
      isAssistChip(info.isAssistChip()),
      isLimitedACCharge(info.isACShopLimited()),
      isAllSaleSettingEmpty(info.isAutoSellSettingEmpty()),
      isGachaTicket(info.isAttentionGachaTicket()),
      isLinkageExp(info.isLinkageExpCap()),
      isVessaExpedition(info.isFreeVessaExpedition()),
      isCollectSearch(info.isFreeCollectSearch()),
      isChipLaboratory(info.isAttentionChipLabo()),
      mailCount(info.newMailNum),
      friendCount(info.newFriendNum) {
  // Two banners at most are taken. With a single one, the second pair of strings stays empty.
  const auto& banners = info.acShopQuickMenuBanner;
  if (banners.size() > 0) {
    bannerImageUrl0 = banners[0].imageUrl;
    bannerToUrl0 = banners[0].toUrl;
  }
  if (banners.size() > 1) {
    bannerImageUrl1 = banners[1].imageUrl;
    bannerToUrl1 = banners[1].toUrl;
  }
}

}  // namespace Parameter::QuickMenu
