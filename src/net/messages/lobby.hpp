#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/leisure.hpp"
#include "net/messages/pop.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/messages/ranking_title.hpp"
#include "net/messages/response.hpp"
#include "net/messages/scratch_ticket.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::MenuStatus {

enum class MenuType : int32_t {
  ItemCode = 1,
  Invite,
  CharacterInfo,
  Friend,
  VessaCard,
  LookBack,
  DataDownload,
  SNSSync,
  PhoneChange,
  OfficialSite,
  Option,
  Help,
  NoahOffer,
  Leisure,
  VidedoDuda,
  Mail,
  DailyOrder,
  DeleteAccount
};

}  // namespace Tarvex::Common::O::MenuStatus

namespace Tarvex::Common::O::Response {

struct Category {
  std::string category;  // name of a tutorial flag
  FIELDS(Category, NoBase, category)
};

struct StoryEventFlag {
  std::vector<int64_t> seasonStoryEventFlag;  // story n is bit n % 64 of word n / 64
  FIELDS(StoryEventFlag, NoBase, seasonStoryEventFlag)
};

struct UrlInfo {
  uint8_t type = 0;  // 1: recommended equipment
  std::string url;
  FIELDS(UrlInfo, NoBase, type, url)
};

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O::BoostCampaigns {

struct BoostCampaignInfo {
  float expBoostValue = 0;
  uint8_t frameType = 0;  // 0 none, 1 limited, 2 beginner, 3 comeback
  DateTime endDate;
  FIELDS(BoostCampaignInfo, NoBase, expBoostValue, frameType, endDate)
};

}  // namespace Tarvex::Common::O::BoostCampaigns

namespace Tarvex::Common::O::Response {

struct GetLobbyInfoResponse : Response {
  std::string information;  // message of the lobby guide
  std::vector<Bunner> bunners;
  std::vector<Bunner> linkageBanners;
  uint32_t fun = 0;
  uint32_t ac = 0;         // premium currency
  uint32_t photongem = 0;  // Plumkin coins
  uint8_t ispremium = 0;
  int32_t premiumTime = 0;  // end of premium status, Unix seconds; 0 never
  int32_t myroomTime = 0;
  int32_t myshopTime = 0;
  uint32_t newMailNum = 0;  // includes mails already read on this device
  uint32_t newFriendRequestNum = 0;
  uint32_t requiredToMaxDrive = 0;       // seconds until the drive is full
  uint32_t requiredToMaxExtraDrive = 0;  // seconds until the extra drive is full
  std::vector<Pop::PopInfo> pops;
  int32_t userLoginDays = 0;
  int32_t charaLoginDaysOld = 0;
  int32_t charaLoginDays = 0;
  int32_t loginFunPoint = 0;
  int32_t loginPhotonGem = 0;
  uint64_t loginCorran = 0;
  uint8_t urgentEventStatus = 0;  // 2: the result is being counted
  bool urgentOSRankFlag = false;
  bool encountUrgentQuest = false;
  bool encountReliefUrgentQuest = false;
  std::vector<UrgentQuestLobbyInfo> urgentQuestLobbyInfo;
  int32_t raidAreaBonusPlumkinMedal = 0;
  uint8_t urgentQuestAcceptBox = 0;
  std::vector<Category> tutorialStatus;  // flags to set, by name
  uint8_t nonAllQuestClear = 0;
  int32_t veltraneLevelCap = 0;
  int32_t supportNum = 0;       // added to the total kept on the device
  int32_t receiveFunTotal = 0;  // fun points for support, added to their total on the device
  std::string lastSupportedCharaName;
  int32_t newChipCount = 0;
  uint32_t oprationRecoveryPoint = 0;
  uint32_t actionRecoveryPoint = 0;
  uint32_t rizazOzevPoint = 0;
  std::vector<Character::BuffParameter> updateBuff;
  bool isEventEnable = false;
  uint32_t OP1ptRecoveryPoint = 0;
  uint32_t chipDiscoverNum = 0;
  uint32_t myshopTicket = 0;
  bool passedNewTutorial = false;
  int32_t latestClearedQuestNo = 0;  // in the story
  bool isGearmaidNewStory = false;
  std::vector<Chip::ChipDiscoverParam> chipDiscovers;
  uint32_t acceptBoxNum = 0;                                        // new entries in the accept box
  std::vector<int64_t> commonEventFlag;                             // flag n is bit n % 64 of word n / 64
  std::optional<std::vector<int32_t>> releaseSideStoryGearmaidIDs;  // absent: the known list stays
  int64_t menuEnableBit = 0;                                        // bit n enables menu n
  uint8_t isOpenedPlumkinQuest = 0;                                 // non-zero: open
  int32_t storyReleaseChapterNo = 0;
  int32_t urgentQuestReliefNum = 0;
  std::string bgFileName;
  std::string soundFileName;
  std::vector<StoryEventFlag> storyEventFlags;  // one per story kind
  std::vector<UrlInfo> urlInfos;
  std::vector<Quest::QuestClearRewardInfo> questClearRewardInfos;
  std::vector<Bunner> CostumeScrachBanner;
  Ref<Leisure::LeisureInfo> leisureInfo;
  bool isTowerEventEnable = false;
  int32_t towerId = 0;
  int32_t uraTowerId = 0;
  TowerEventStatus towerEventStatus{};
  DateTime towerRankingBonusStartDate;
  DateTime towerRankingBonusEndDate;
  Ref<QuickMenu::QuickMenuInfo> quickMenuInfo;
  bool encountDPSQuest = false;
  uint8_t dpsEventStatus = 0;  // 1 open, 2 the result is being counted
  bool dpsOSRankFlag = false;
  int32_t gachaPoint = 0;
  bool isLoginBonusable = false;
  std::vector<BoostCampaigns::BoostCampaignInfo> boostCampaignInfos;
  std::vector<ConfirmScratchTicketParam> confirmScratchTicketList;
  std::vector<Character::CharaParameter> charaParameter;  // indexed by class number
  std::vector<ChipDropSourceData> chipDropSouceDataList;
  uint8_t sBattleEventStatus = 0;  // 1 open, 2 to 5 over
  Ref<NewRankingTitleData> settingRankingTitle;
  int32_t rankingTitleJoinRank = 0;                      // lowest rank that earns a title banner
  std::vector<NewRankingTitleData> newRankingTitleList;  // taken only with settingRankingTitle
  uint32_t psac = 0;                                     // one kind of premium currency
  uint32_t commonac = 0;                                 // one kind of premium currency
  DateTime survivalRankingBonusStartDate;
  DateTime survivalRankingBonusEndDate;
  uint8_t puchaseLockFlg = 0;
  uint32_t xsac = 0;               // one kind of premium currency
  int32_t rankingRewardCount = 0;  // above 0: announce a ranking reward
  FIELDS(GetLobbyInfoResponse, Response, information, bunners, linkageBanners, fun, ac, photongem, ispremium,
         premiumTime, myroomTime, myshopTime, newMailNum, newFriendRequestNum, requiredToMaxDrive,
         requiredToMaxExtraDrive, pops, userLoginDays, charaLoginDaysOld, charaLoginDays, loginFunPoint, loginPhotonGem,
         loginCorran, urgentEventStatus, urgentOSRankFlag, encountUrgentQuest, encountReliefUrgentQuest,
         urgentQuestLobbyInfo, raidAreaBonusPlumkinMedal, urgentQuestAcceptBox, tutorialStatus, nonAllQuestClear,
         veltraneLevelCap, supportNum, receiveFunTotal, lastSupportedCharaName, newChipCount, oprationRecoveryPoint,
         actionRecoveryPoint, rizazOzevPoint, updateBuff, isEventEnable, OP1ptRecoveryPoint, chipDiscoverNum,
         myshopTicket, passedNewTutorial, latestClearedQuestNo, isGearmaidNewStory, chipDiscovers, acceptBoxNum,
         commonEventFlag, releaseSideStoryGearmaidIDs, menuEnableBit, isOpenedPlumkinQuest, storyReleaseChapterNo,
         urgentQuestReliefNum, bgFileName, soundFileName, storyEventFlags, urlInfos, questClearRewardInfos,
         CostumeScrachBanner, leisureInfo, isTowerEventEnable, towerId, uraTowerId, towerEventStatus,
         towerRankingBonusStartDate, towerRankingBonusEndDate, quickMenuInfo, encountDPSQuest, dpsEventStatus,
         dpsOSRankFlag, gachaPoint, isLoginBonusable, boostCampaignInfos, confirmScratchTicketList, charaParameter,
         chipDropSouceDataList, sBattleEventStatus, settingRankingTitle, rankingTitleJoinRank, newRankingTitleList,
         psac, commonac, survivalRankingBonusStartDate, survivalRankingBonusEndDate, puchaseLockFlg, xsac,
         rankingRewardCount)
};

// What the lobby refreshes while it is open.
struct GetPopInfoResponse : Response {
  std::vector<Pop::PopInfo> popList;
  std::vector<Bunner> bunners;
  std::vector<Bunner> linkageBanners;
  uint32_t newMailNum = 0;
  uint32_t newFriendRequestNum = 0;
  uint32_t fun = 0;
  uint32_t plumkinMedal = 0;  // the account's Plumkin coins
  bool encountUrgentQuest = false;
  bool encountReliefUrgentQuest = false;
  std::vector<UrgentQuestLobbyInfo> urgentQuestLobbyInfo;
  int32_t raidAreaBonusPlumkinMedal = 0;
  uint8_t urgentQuestAcceptBox = 0;
  bool isEventEnable = false;
  uint8_t urgentEventStatus = 0;  // 2: the result is being counted
  bool urgentOSRankFlag = false;
  bool isGearmaidNewStory = false;
  uint32_t acceptBoxNum = 0;         // new entries in the accept box
  uint8_t isOpenedPlumkinQuest = 0;  // non-zero: open
  int32_t storyReleaseChapterNo = 0;
  int32_t urgentQuestReliefNum = 0;
  std::string bgFileName;
  std::string soundFileName;
  bool isTowerEventEnable = false;
  int32_t towerId = 0;
  int32_t uraTowerId = 0;
  TowerEventStatus towerEventStatus{};
  DateTime towerRankingBonusStartDate;
  DateTime towerRankingBonusEndDate;
  Ref<QuickMenu::QuickMenuInfo> quickMenuInfo;
  bool encountDPSQuest = false;
  uint8_t dpsEventStatus = 0;  // 1 open, 2 the result is being counted
  bool dpsOSRankFlag = false;
  bool isLoginBonusable = false;
  std::vector<BoostCampaigns::BoostCampaignInfo> boostCampaignInfos;
  uint8_t sBattleEventStatus = 0;  // 1 open, 2 to 5 over
  std::vector<ChipDropSourceData> chipDropSouceDataList;
  FIELDS(GetPopInfoResponse, Response, popList, bunners, linkageBanners, newMailNum, newFriendRequestNum, fun,
         plumkinMedal, encountUrgentQuest, encountReliefUrgentQuest, urgentQuestLobbyInfo, raidAreaBonusPlumkinMedal,
         urgentQuestAcceptBox, isEventEnable, urgentEventStatus, urgentOSRankFlag, isGearmaidNewStory, acceptBoxNum,
         isOpenedPlumkinQuest, storyReleaseChapterNo, urgentQuestReliefNum, bgFileName, soundFileName,
         isTowerEventEnable, towerId, uraTowerId, towerEventStatus, towerRankingBonusStartDate,
         towerRankingBonusEndDate, quickMenuInfo, encountDPSQuest, dpsEventStatus, dpsOSRankFlag, isLoginBonusable,
         boostCampaignInfos, sBattleEventStatus, chipDropSouceDataList)
};

struct SPStorySet {
  int32_t num = 0;  // chapter
  bool isStart = false;
  FIELDS(SPStorySet, NoBase, num, isStart)
};

struct GetLobbyLookBackResponse : Response {
  std::vector<SPStorySet> SPStorySetList;
  FIELDS(GetLobbyLookBackResponse, Response, SPStorySetList)
};

}  // namespace Tarvex::Common::O::Response
