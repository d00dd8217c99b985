/*
 * Numbers the buttons of the quick menu page by page. Each page starts again at 0, so a number
 * identifies a button only along with its enum: 0 is the story button in Quest and the recycle
 * button in Shop. Where a page has a Max, it is the count of its buttons and has to stay behind
 * them.
 */
#pragma once

namespace Definition::QuickMenu {
// Open is 0, so a zero-initialized state means an open menu.
enum class MenuState { Open, Close };

// The designers' numbers for the buttons of each page, for tools: the game knows them by their names.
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

enum class GotoScene { UIReturnToLobbyButton };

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

enum class Shop {
  UIGotoRecycleButton,
  UIGotoACShopButton,
  UISaleButton,
  UIGotoACChargeButton,
  UIGotoPremiumTicketButton,
  Max
};

// Has nine buttons where LinkageVeltraneID has two, so the numbers and Max of one don't fit the
// other.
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

enum class LinkageVeltraneID { UIGotoLinkage, UIGotoLinkageHelp, Max };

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

enum class Sale { UIGotoSaleChipButton, UIGotoSaleItemButton, UIGotoAutoSaleSettingButton, Max };

enum class Awake { UIGotoChipAwakeLimitUp, UIGotoChipAwakeSkillUp };

enum class System {
  UIGotoSiteButton,
  UIGotoItemCodeButton,
  UIGotoDownloadButton,
  UIGotoTakeOverButton,
  UIGoToDeleteAccount,
  Max
};

enum class Community { UIGotoFriendButton, UIGotoMailButton, UIGotoVessaCardButton, UIGotoTwitterButton, Max };

// TitleOnly shares the value 1 with UIGotoSelectShipButton. Read as a count, like Max, it covers
// just the first button; being placed after Max, it leaves that at 3.
enum class Title { UIGotoSelectTitleButton, UIGotoSelectShipButton, UIGotoSelectCharacterButton, Max, TitleOnly = 1 };

// Has no Max, so a loop over these members needs another end.
enum class Unknown {
  UIGotoLobbyRaidEventButton,
  UIGotoLobbyRaidScratchButton,
  UIGotoLobbyRaidDPSScene,
  AcceptButton,
  MissionButton,
  UIGotoDebugMenuButton,
  UIGotoDebugInfoButton
};
}  // namespace Definition::QuickMenu
