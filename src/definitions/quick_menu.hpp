#pragma once
#include "base/enum_text.hpp"

// The buttons of the quick menu. A button bears the name of its member, which is also the message that it sends.
namespace Definition::QuickMenu {
enum class ButtonName {
  UIGotoToLobbyButton,
  UIGotoQuestButton,
  UIGotoFormationButton,
  UIGotoShopButton,
  UIGotoGachanButton,
  UIGotoLinkageButton,
  UIGotoOtherButton,
  Max,
  None = -1
};
ENUM_TEXT(ButtonName, UIGotoToLobbyButton, UIGotoQuestButton, UIGotoFormationButton, UIGotoShopButton,
          UIGotoGachanButton, UIGotoLinkageButton, UIGotoOtherButton, Max, None)

enum class GotoScene { UIReturnToLobbyButton };
ENUM_TEXT(GotoScene, UIReturnToLobbyButton)

enum class Quest {
  UIGotoStoryButton,
  UIGotoSpecialButton,
  UIGotoSideButton,
  UIGotoSeriesButton,
  UIGotoTutorialButton,
  UIGotoDPSButton,
  UIGotoEmergencyButton,
  UIGotoEternalButton,
  UIGoToSurvivalButton,
  Max
};
ENUM_TEXT(Quest, UIGotoStoryButton, UIGotoSpecialButton, UIGotoSideButton, UIGotoSeriesButton, UIGotoTutorialButton,
          UIGotoDPSButton, UIGotoEmergencyButton, UIGotoEternalButton, UIGoToSurvivalButton, Max)

enum class Formation {
  UIGotoEquipmentButton,
  UIGotoCosutumeButton,
  UIGotoChipGrindButton,
  UIGotoItemGrindButton,
  UIGotoChipReleaseButton,
  UIGotoChipAwakeButton,
  UIGotoChangeClassButton,
  UIGotoChipDepotButton,
  UIGoToAssistChipButton,
  Max
};
ENUM_TEXT(Formation, UIGotoEquipmentButton, UIGotoCosutumeButton, UIGotoChipGrindButton, UIGotoItemGrindButton,
          UIGotoChipReleaseButton, UIGotoChipAwakeButton, UIGotoChangeClassButton, UIGotoChipDepotButton,
          UIGoToAssistChipButton, Max)

enum class Shop {
  UIGotoRecycleButton,
  UIGotoACShopButton,
  UISaleButton,
  UIGotoACChargeButton,
  UIGotoPremiumTicketButton,
  Max
};
ENUM_TEXT(Shop, UIGotoRecycleButton, UIGotoACShopButton, UISaleButton, UIGotoACChargeButton, UIGotoPremiumTicketButton,
          Max)

enum class LinkageKestromID {
  UIGotoLinkDepotButton,
  UIGotoQuickSearchButton,
  UIGotoCollectButton,
  UIGotoDarkerBlastButton,
  UIGotoPetButton,
  UIGotoMagButton,
  UIGotoMyShopButton,
  UIGotoCounterButton,
  UIGotoLinkageExp,
  Max
};
ENUM_TEXT(LinkageKestromID, UIGotoLinkDepotButton, UIGotoQuickSearchButton, UIGotoCollectButton,
          UIGotoDarkerBlastButton, UIGotoPetButton, UIGotoMagButton, UIGotoMyShopButton, UIGotoCounterButton,
          UIGotoLinkageExp, Max)

enum class LinkageVeltraneID { UIGotoLinkage, UIGotoLinkageHelp, Max };
ENUM_TEXT(LinkageVeltraneID, UIGotoLinkage, UIGotoLinkageHelp, Max)

enum class Other {
  UIGotoSystemButton,
  UIGotoHelpButton,
  UIGotoCommunityButton,
  UIGotoCharacterButton,
  UIGotoLookBackButton,
  UIGotoChipLaboratoryButton,
  UIGotoRankingButton,
  UIGotoOptionButton,
  UIGotoTitleButton,
  Max
};
ENUM_TEXT(Other, UIGotoSystemButton, UIGotoHelpButton, UIGotoCommunityButton, UIGotoCharacterButton,
          UIGotoLookBackButton, UIGotoChipLaboratoryButton, UIGotoRankingButton, UIGotoOptionButton, UIGotoTitleButton,
          Max)

enum class Sale { UIGotoSaleChipButton, UIGotoSaleItemButton, UIGotoAutoSaleSettingButton, Max };
ENUM_TEXT(Sale, UIGotoSaleChipButton, UIGotoSaleItemButton, UIGotoAutoSaleSettingButton, Max)

enum class Awake { UIGotoChipAwakeLimitUp, UIGotoChipAwakeSkillUp };
ENUM_TEXT(Awake, UIGotoChipAwakeLimitUp, UIGotoChipAwakeSkillUp)

enum class System {
  UIGotoSiteButton,
  UIGotoItemCodeButton,
  UIGotoDownloadButton,
  UIGotoTakeOverButton,
  UIGoToDeleteAccount,
  Max
};
ENUM_TEXT(System, UIGotoSiteButton, UIGotoItemCodeButton, UIGotoDownloadButton, UIGotoTakeOverButton,
          UIGoToDeleteAccount, Max)

enum class Community { UIGotoFriendButton, UIGotoMailButton, UIGotoVessaCardButton, UIGotoTwitterButton, Max };
ENUM_TEXT(Community, UIGotoFriendButton, UIGotoMailButton, UIGotoVessaCardButton, UIGotoTwitterButton, Max)

enum class Title { UIGotoSelectTitleButton, UIGotoSelectShipButton, UIGotoSelectCharacterButton, Max, TitleOnly = 1 };
ENUM_TEXT(Title, UIGotoSelectTitleButton, UIGotoSelectShipButton, UIGotoSelectCharacterButton, Max, TitleOnly)

enum class Unknown {
  UIGotoLobbyRaidEventButton,
  UIGotoLobbyRaidScratchButton,
  UIGotoLobbyRaidDPSScene,
  AcceptButton,
  MissionButton,
  UIGotoDebugMenuButton,
  UIGotoDebugInfoButton
};
ENUM_TEXT(Unknown, UIGotoLobbyRaidEventButton, UIGotoLobbyRaidScratchButton, UIGotoLobbyRaidDPSScene, AcceptButton,
          MissionButton, UIGotoDebugMenuButton, UIGotoDebugInfoButton)

enum class MenuState { Open, Close };
}  // namespace Definition::QuickMenu
