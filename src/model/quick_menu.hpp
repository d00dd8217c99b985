#pragma once
#include <string>

#include "definitions/scene_request.hpp"
#include "net/messages/quick_menu.hpp"

namespace Definition::Scene {
enum class Name;
}

namespace Parameter::QuickMenu {
// Which screen the player has ordered from the quick menu, and where the game goes and is.
struct SceneParameter {
  using Request = Definition::Scene::Request;

  static constexpr Definition::Scene::Name NoScene{-1};  // Name::None, for who knows no other

  Definition::Scene::Name orderSceneName = NoScene;
  Request orderRequest = Request::None;
  std::string nextSceneName;
  Request nextRequest = Request::None;
  std::string nowSceneName;
  Request nowRequest = Request::None;
  bool isAsync = false;        // of the order
  bool isMessageLock = false;  // a dialog or a message holds the menu

  bool IsOrderSceneName() const { return orderSceneName != NoScene; }
  bool IsChange() const { return IsOrderSceneName() && !isMessageLock; }  // the screen has to leave now
};

// What the quick menu marks.
struct UIParameter {
  bool isAcceptBox = false;
  bool isLeisure = false;
  bool isDailyOrder = false, isWeeklyOrder = false, isLimitedOrder = false;
  bool isUrgentQuestOrderExists = false;
  bool isSurvivalQuest = false, isSurvivalQuestOrderExists = false, isSurvivalRankingExists = false;
  bool isSide = false;     // side stories
  bool isEtarnal = false;  // a tower is open
  bool isDPS = false;
  bool isEmergency = false;
  bool isEmergencyPopup = false;  // the same, until the menu has shown it
  int32_t emergencyReliefNum = 0;
  bool isNotClearSide = false;
  bool isSurvival = false;  // a survival quest is not cleared yet
  bool isAssistChip = false;
  bool isLimitedACCharge = false;
  std::string bannerImageUrl0, bannerToUrl0, bannerImageUrl1, bannerToUrl1;  // of the premium shop
  bool isAllSaleSettingEmpty = false;
  bool isGachaTicket = false;
  bool isLinkageExp = false;  // is full
  bool isVessaExpedition = false;
  bool isCollectSearch = false;
  bool isChipLaboratory = false;
  int32_t mailCount = 0, friendCount = 0;

  UIParameter() = default;
  explicit UIParameter(const Tarvex::Common::O::QuickMenu::QuickMenuInfo& info);
  bool operator==(const UIParameter&) const = default;

  // The marks of the buttons in the footer.
  bool isLobby() const { return isLeisure; }
  bool isQuest() const { return isSide || isEmergencyPopup || isNotClearSide || isSurvival || emergencyReliefNum > 0; }
  bool isFormationNew() const { return isAssistChip; }
  bool isGacha() const { return isGachaTicket; }
  bool isShopCampaign() const { return isLimitedACCharge; }
  bool isShopNew() const { return isAllSaleSettingEmpty; }
  bool isLinkage() const { return isLinkageExp || isVessaExpedition || isCollectSearch; }
  bool isCommunity() const { return mailCount != 0 || friendCount != 0; }
  bool isOther() const { return isCommunity() || isChipLaboratory; }
};
}  // namespace Parameter::QuickMenu
