#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "net/messages/scratch_ticket.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

enum class eGachaType : int32_t {
  GACHA_TYPE_FUN,
  GACHA_TYPE_MAIN_AC,
  GACHA_TYPE_MAIN_AC11,
  GACHA_TYPE_TUTORIAL_HUNTER,
  GACHA_TYPE_TUTORIAL_RANGER,
  GACHA_TYPE_TUTORIAL_FORCE,
  GACHA_TYPE_TUTORIAL_BRAVER,
  GACHA_TYPE_MIX,
  GACHA_TYPE_MIX11,
  GACHA_TYPE_PLUMKINMEDAL,
  GACHA_TYPE_TUTORIAL_BOUNCER,
  GACHA_TYPE_PLUMKINMEDAL11,
  GACHA_TYPE_NORMAL,
  GACHA_TYPE_SPECIAL,
  GACHA_TYPE_COLLABORATION,
  GACHA_TYPE_COSTUME,
  GACHA_TYPE_COSTUME11,
  GACHA_TYPE_NORMAL11,
  GACHA_TYPE_SPECIAL11,
  GACHA_TYPE_COLLABORATION11,
  GACHA_TYPE_PICKUPFIX,
  GACHA_TYPE_TICKET,
  GACHA_TYPE_TICKET11,
  GACHA_TYPE_GACHA_POINT,
  GACHA_TYPE_CONFIRM_SCRATCH,
  GACHA_TYPE_MAX
};

enum class eGachaFlag : int32_t {
  GACHA_FLAG_VELTRANE,
  GACHA_FLAG_MAIN,
  GACHA_FLAG_SP,
  GACHA_FLAG_GP,
  GACHA_FLAG_CR,
  GACHA_FLAG_PREREBOOT,
  GACHA_FLAG_MAX
};

enum class eTicketType : int32_t {
  TICKET_TYPE_NORMAL,
  TICKET_TYPE_GOLD,
  TICKET_TYPE_PLATINUM,
  TICKET_TYPE_PLUMKINMEDAL,
  TICKET_TYPE_GACHAID,
  TICKET_TYPE_SPGACHA,
  TICKET_TYPE_VELTRANETICKET,
  TICKET_TYPE_GPGACHA,
  TICKET_TYPE_CFGACHA,
  TICKET_TYPE_MAX,
  TICKET_TYPE_NONE = 255
};

enum class ePointGachaGrade : int32_t { GradeHide, GradeSP, Grade14, Grade13, Grade12, Grade11 };

struct MainGachaBonusParam {
  int32_t gachaCount = 0;  // draws at which it is given
  int32_t loopCount = 0;   // then every so many draws, 0 never again
  Poly<Item::CharaItemCommon> itemParam;
  int32_t stage = 0;  // from 1
  FIELDS(MainGachaBonusParam, NoBase, gachaCount, loopCount, itemParam, stage)
};

struct SPGachaParam {
  int32_t gachaCount = 0;  // draws at which it is given
  int32_t loopCount = 0;   // then every so many draws, 0 never again
  Poly<Item::CharaItemCommon> itemParam;
  FIELDS(SPGachaParam, NoBase, gachaCount, loopCount, itemParam)
};

// A scratch on offer. Members with 11 in their name belong to drawing many at once.
struct GachaCategory {
  int32_t gachaNo = 0;  // number sent to draw, as for all numbers here
  int32_t gacha11No = 0;
  int32_t acNo = 0;
  int32_t ac11No = 0;
  int32_t plumkinNo = 0;
  int32_t plumkin11No = 0;
  int32_t veltraneTicketNo = 0;
  int32_t veltraneTicket11No = 0;
  int32_t gachaType = 0;   // an eGachaType value
  int32_t gachaPrice = 0;  // currency depends on the type
  int32_t gacha11Price = 0;
  bool isInitGacha = false;  // an initial offer
  bool isInitGacha11 = false;
  int32_t ticketType = 0;  // an eTicketType value
  int32_t needMainTicketNum = 0;
  int32_t needMainTicket11Num = 0;
  int32_t needPlumkinMedalNum = 0;
  int32_t needPlumkinMedal11Num = 0;
  int32_t needVeltraneTicketNum = 0;
  int32_t needVeltraneTicket11Num = 0;
  std::string gachaName;
  std::string assignName;  // not used
  uint8_t gachaFlag = 0;   // an eGachaFlag value
  uint8_t campaignFlag = 0;
  int32_t campaignNum = 0;  // Plumkin medals given along
  uint8_t campaign11Flag = 0;
  int32_t campaign11Num = 0;  // Plumkin medals given along
  uint8_t debugFlag = 0;      // not used
  std::string lineUpUrl;
  std::string bannerUrl;
  std::string backGroundUrl;
  uint8_t newFlag = 0;
  std::vector<MainGachaBonusParam> bonusParam;  // given at certain numbers of draws
  int32_t gachaCount = 0;                       // draws made so far
  std::vector<SPGachaParam> spGachaParam;       // pickup bonuses
  int32_t haveSpTicketNum = 0;
  int32_t haveVeltraneTicketNum = 0;
  int32_t linkGachaNo = 0;  // scratches that share one balance
  DateTime endDate;
  bool isEndMaintenance = false;   // ends with a maintenance, not at a time
  bool isRandomJudge = false;      // newer presentation with the older effects
  bool isRebootDirection = false;  // drawn in the newer presentation
  FIELDS(GachaCategory, NoBase, gachaNo, gacha11No, acNo, ac11No, plumkinNo, plumkin11No, veltraneTicketNo,
         veltraneTicket11No, gachaType, gachaPrice, gacha11Price, isInitGacha, isInitGacha11, ticketType,
         needMainTicketNum, needMainTicket11Num, needPlumkinMedalNum, needPlumkinMedal11Num, needVeltraneTicketNum,
         needVeltraneTicket11Num, gachaName, assignName, gachaFlag, campaignFlag, campaignNum, campaign11Flag,
         campaign11Num, debugFlag, lineUpUrl, bannerUrl, backGroundUrl, newFlag, bonusParam, gachaCount, spGachaParam,
         haveSpTicketNum, haveVeltraneTicketNum, linkGachaNo, endDate, isEndMaintenance, isRandomJudge,
         isRebootDirection)
};

struct GetGachaCategoryResponse : Response {
  std::vector<GachaCategory> gachaCategory;
  std::vector<Bunner> bunners;
  uint8_t gpGachaPopup = 0;  // point scratch now affordable, 0 for none
  std::vector<ConfirmScratchTicketParam> confirmScratchTicketList;
  FIELDS(GetGachaCategoryResponse, Response, gachaCategory, bunners, gpGachaPopup, confirmScratchTicketList)
};

struct GachaItemRateInfo {
  std::string itemName;
  float rate = 0;
  FIELDS(GachaItemRateInfo, NoBase, itemName, rate)
};

struct GetGachaItemRateResponse : Response {
  std::vector<GachaItemRateInfo> gachaItemInfoList;
  FIELDS(GetGachaItemRateResponse, Response, gachaItemInfoList)
};

struct GachaItemInfo {
  Poly<Item::CharaItemCommon> gachaItem;
  bool isPopular = false;
  bool isHighlight = false;  // shown with the rare effect
  FIELDS(GachaItemInfo, NoBase, gachaItem, isPopular, isHighlight)
};

// A balance is new when the flag before it is 1.
struct DoGachaResponse : Response {
  int32_t gachaBonus = 0;
  std::vector<GachaItemInfo> gachaItemList;
  std::vector<GachaItemInfo> gachaItemOverStackList;  // went to the accept box
  uint8_t acceptBox = 0;                              // 1: items went to the accept box
  uint8_t UpdateEnableACPoint = 0;
  int32_t UpdateACPoint = 0;
  uint8_t UpdateEnableFUNPoint = 0;
  int32_t UpdateFUNPoint = 0;
  uint8_t UpdateEnablePhotonGem = 0;
  int32_t UpdatePhotonGem = 0;  // Plumkin medals
  uint8_t UpdateEnableNormalTicket = 0;
  int32_t UpdateNormalTicket = 0;
  uint8_t UpdateEnableGoldTicket = 0;
  int32_t UpdateGoldTicket = 0;
  uint8_t UpdateEnableVeltraneTicket = 0;
  int32_t UpdateVeltraneTicket = 0;
  bool IsInitGacha = false;
  int32_t linkGachaNo = 0;
  std::vector<Item::CharaItemCommon> bonusItem;  // for the number of draws
  int32_t gachaCount = 0;
  bool isGearmaidNewStory = false;
  int32_t sendBonusItemAcceptBoxNum = 0;
  std::vector<Item::CharaItemCommon> spBonusItem;  // pickup bonuses
  int32_t spGachaTicket = 0;
  bool UpdateSpGachaTicket = false;  // spGachaTicket is the new balance
  int32_t gachaPoint = 0;
  int32_t gachaPointBonus = 0;
  bool UpdateGachaPoint = false;  // gachaPoint is the new balance
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  uint8_t UpdateEnableCommonACPoint = 0;
  int32_t UpdateCommonACPoint = 0;
  FIELDS(DoGachaResponse, Response, gachaBonus, gachaItemList, gachaItemOverStackList, acceptBox, UpdateEnableACPoint,
         UpdateACPoint, UpdateEnableFUNPoint, UpdateFUNPoint, UpdateEnablePhotonGem, UpdatePhotonGem,
         UpdateEnableNormalTicket, UpdateNormalTicket, UpdateEnableGoldTicket, UpdateGoldTicket,
         UpdateEnableVeltraneTicket, UpdateVeltraneTicket, IsInitGacha, linkGachaNo, bonusItem, gachaCount,
         isGearmaidNewStory, sendBonusItemAcceptBoxNum, spBonusItem, spGachaTicket, UpdateSpGachaTicket, gachaPoint,
         gachaPointBonus, UpdateGachaPoint, dailyOrderState, UpdateEnableCommonACPoint, UpdateCommonACPoint)
};

// A scratch with a fixed stock of prizes.
struct BoxGachaCategory {
  int32_t boxGachaNo = 0;
  int64_t eventID = 0;  // 0: the box that is always open
  int32_t ticketType = 0;
  int32_t ticketNum = 0;  // points one draw costs
  std::string boxGachaName;
  std::string assignName;
  std::string lineUpUrl;
  std::string bannerUrl;
  std::string backGroundUrl;
  int32_t summarizeNum = 0;
  int32_t maxStageNum = 0;
  int32_t stepCount = 0;  // current stage
  int32_t stockNum = 0;   // prizes left in this stage
  std::string eventName;
  DateTime eventStartDate;
  DateTime eventEndDate;
  int64_t myTicketNum = 0;  // points the player holds
  int32_t fullStockNum = 0;
  FIELDS(BoxGachaCategory, NoBase, boxGachaNo, eventID, ticketType, ticketNum, boxGachaName, assignName, lineUpUrl,
         bannerUrl, backGroundUrl, summarizeNum, maxStageNum, stepCount, stockNum, eventName, eventStartDate,
         eventEndDate, myTicketNum, fullStockNum)
};

struct GetBoxGachaCategoryResponse : Response {
  std::vector<BoxGachaCategory> boxGachaCategory;
  std::vector<Bunner> bunners;
  std::string helpUrl;
  FIELDS(GetBoxGachaCategoryResponse, Response, boxGachaCategory, bunners, helpUrl)
};

// A balance is new when the flag before it is 1.
struct DoBoxGachaResponse : Response {
  std::vector<Item::CharaItemCommon> boxGachaItemList;
  std::vector<Item::CharaItemCommon> boxGachaItemOverStackList;  // went to the accept box
  uint8_t acceptBox = 0;                                         // 1: items went to the accept box
  uint8_t UpdateEnableBonusPoint = 0;
  int64_t UpdateBonusPoint = 0;  // points for this box
  uint8_t UpdateEnableKingPlumkinMedal = 0;
  int64_t UpdateKingPlumkinMedal = 0;
  bool IsStepUp = false;  // next stage of the box
  bool isGearmaidNewStory = false;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(DoBoxGachaResponse, Response, boxGachaItemList, boxGachaItemOverStackList, acceptBox, UpdateEnableBonusPoint,
         UpdateBonusPoint, UpdateEnableKingPlumkinMedal, UpdateKingPlumkinMedal, IsStepUp, isGearmaidNewStory,
         dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O::Item {

struct PointGachaItem {
  int64_t masterNo = 0;
  uint8_t rarity = 0;
  int32_t gearmaidID = 0;
  uint8_t choiceType = 0;
  FIELDS(PointGachaItem, NoBase, masterNo, rarity, gearmaidID, choiceType)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

struct GetPointGachaCandidateListResponse : Response {
  std::vector<Item::PointGachaItem> pointGachaItemList;
  std::vector<Item::CharaItemCommon> candidateList;  // matched to the entries by master number
  FIELDS(GetPointGachaCandidateListResponse, Response, pointGachaItemList, candidateList)
};

struct GetSPGachaCandidateListResponse : Response {
  int32_t selectFlag = 0;                            // 1: the player has chosen
  std::vector<int32_t> rareList;                     // rarity of each selection step
  std::vector<int32_t> rareSelectList;               // chips to choose in that step
  std::vector<Item::CharaItemCommon> candidateList;  // the chosen chips, or those to choose from
  std::vector<int32_t> getNumList;                   // obtained so far, by chosen chip
  FIELDS(GetSPGachaCandidateListResponse, Response, selectFlag, rareList, rareSelectList, candidateList, getNumList)
};

struct ResetSPGachaCandidateListResponse : Response {
  std::vector<int32_t> rareList;
  std::vector<int32_t> rareSelectList;
  std::vector<Item::CharaItemCommon> candidateList;
  FIELDS(ResetSPGachaCandidateListResponse, Response, rareList, rareSelectList, candidateList)
};

}  // namespace Tarvex::Common::O::Response
