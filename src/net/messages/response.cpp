/*
 * Turns the raw reply to an API call into the response object that belongs to that call. One macro
 * list, RESPONSES, pairs the response classes with the names of their calls and is expanded twice:
 * for the family of Response and for the answers table. EachCall walks that table, AnswerTo builds
 * a lookup from it on first use, and both ReplyTo and ResponseFromObject find their class through
 * AnswerTo. A body has to pass a check of its first byte, the lookup of the call and the
 * MessagePack reader, in that order; a null response comes back with a ReplyFault and a text.
 */
#include "net/messages/response.hpp"

#include <unordered_map>

#include "base/text.hpp"
#include "net/messages/accept_box.hpp"
#include "net/messages/account.hpp"
#include "net/messages/achievement.hpp"
#include "net/messages/auto_sell.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip_dictionary.hpp"
#include "net/messages/chip_lab.hpp"
#include "net/messages/collect_file.hpp"
#include "net/messages/companion.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/darker_blast.hpp"
#include "net/messages/event_battle.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/expedition.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/gacha.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "net/messages/invitation.hpp"
#include "net/messages/item_code.hpp"
#include "net/messages/item_lab.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/leisure.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/mail.hpp"
#include "net/messages/player_shop.hpp"
#include "net/messages/purchase.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_field.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/messages/raid.hpp"
#include "net/messages/ranking_title.hpp"
#include "net/messages/service.hpp"
#include "net/messages/storage.hpp"
#include "net/messages/survival.hpp"
#include "net/messages/tower.hpp"
#include "records/codec.hpp"
#include "records/tables.hpp"

using Tarvex::Common::O::Result;
using namespace Tarvex::Common::O::Response;

// The macro is used at global scope with bare names, so the using lines above have to bring both
// types into view. Response classes are not named here: they go to RECORDS next to their own
// headers, as in quest_result.cpp, and to FAMILY below through the list.
RECORDS(ResponseHeader, Result)

// Every class of response with the API calls that it answers. Some answer none: servers and their tools know them.
#define RESPONSES(ROW)                                                                                        \
  ROW(Response,                                                                                               \
      "CheckMainUrgencyQuestMail DeleteCharaDeviceAttachAsync ResetRankingTitleNewFlg "                       \
      "_DebugAddAcceptBoxAsync _DebugAddDrivePoint _DebugAddExp _DebugAddExpAsync _DebugAddFriendShip "       \
      "_DebugAddItem _DebugAddItemAsync _DebugAddSPGachaTicket _DebugBuffReset "                              \
      "_DebugChangeBattleTutorialSkip _DebugChangeDateAcceptBoxAsync _DebugChangeGuest "                      \
      "_DebugChangePassedNewTutorialFlag _DebugChangeTutorialStatus _DebugChangeTutorialStatusAsync "         \
      "_DebugCharaEditLevel _DebugCharaVidedoDudaResultModify _DebugCollectFile _DebugDailyOrderScoreReset "  \
      "_DebugDeleteACPurchaseData _DebugDeleteAcceptBoxAsync _DebugDeleteCharaBoxGacha "                      \
      "_DebugDeleteSideStory _DebugDeleteVessaExpeditionTimes _DebugForceFriendRequest "                      \
      "_DebugOneTimeQuestClearDataReset _DebugQuestRelease _DebugReleaseGearmaidAbility "                     \
      "_DebugResetAutoSellSetting _DebugResetGuests _DebugResetMagEnergy _DebugResetUser "                    \
      "_DebugSBattleAggregateUpdateAsync _DebugSPGachaAllReset _DebugSetRaidAnotherType _DebugSpecialOrder "  \
      "_DebugUpdateBonusACSpecialFlag _DebugUpdateCharaAbsoluteTrigger _DebugUpdateCharaBonusPoint "          \
      "_DebugUpdateCharaHyperTrigger _DebugUpdateCharaLoginBonus _DebugUpdateCharaLoginResetDate "            \
      "_DebugUpdateCharaOperationScore _DebugUpdateCharaRankingTitle _DebugUpdateCharaScratchTicket "         \
      "_DebugUpdateCharaTrigger _DebugUpdateChargePoint _DebugUpdateChipPack _DebugUpdateGetChipDictionary "  \
      "_DebugUpdateGetChipHistoryState _DebugUpdateLimitedLoginBonus _DebugUpdateMagParam _DebugUpdatePoint " \
      "_DebugUpdatePointAsync _DebugUpdateRaidBossHP _DebugUpdateRefleshFriend _DebugUpdateSubjugationPoint " \
      "_DebugUpdateTowerQuestBlockState _DebugUpdateUrgentQuestResultRank _DebugUpdateUserLoginBonus "        \
      "_DebugUploadBinaryImage")                                                                              \
  ROW(AcceptBoxItemsResponse, "AcceptBoxItems")                                                               \
  ROW(AcceptBoxRecycleItemsResponse, "AcceptBoxRecycleItems")                                                 \
  ROW(AddACResponse, "AddAC AddACAsync _DebugAddAC _DebugAddACAsync")                                         \
  ROW(AddCharaMagResponse, "AddCharaMag")                                                                     \
  ROW(AddChipResponse, "_DebugAddChip")                                                                       \
  ROW(AddCostumeDownloadLogResponse, "AddCostumeDownloadErrorLogAsync")                                       \
  ROW(AddiACResponse, "AddiAC AddiACSync _DebugAddiAC _DebugAddiACAsync")                                     \
  ROW(AddItemResponse, "")                                                                                    \
  ROW(AddMobileCharaResponse, "AddMobileChara")                                                               \
  ROW(AddVeltraneCharaResponse, "AddVeltraneChara")                                                           \
  ROW(AssistChipResponse, "GetCharaAssistChipAsync UpdateCharaAssistChipAsync")                               \
  ROW(AuthenticateOneTimePassResponse, "AuthenticateOneTimePass")                                             \
  ROW(CancelFriendRequestResponse, "CancelFriendRequest")                                                     \
  ROW(CancelMyShopItemResponse, "CancelMyShopItem")                                                           \
  ROW(CancelQuestOrderResponse, "CancelQuestOrder")                                                           \
  ROW(CancelTowerQuestOrderResponse, "CancelTowerQuestOrder")                                                 \
  ROW(CancelUrgentQuestOrderResponse, "CancelUrgentQuestOrder")                                               \
  ROW(ChangeAcceptboxItemTradeSettingResponse, "ChangeAcceptBoxItemTradeSettingAsync")                        \
  ROW(ChangeAutoSellSettingResponse, "ChangeAutoSellSetting")                                                 \
  ROW(ChangeCharaAttentionInfoResponse, "ChangeCharaAttentionInfo")                                           \
  ROW(ChangeCharaJobResponse, "ChangeCharaJob")                                                               \
  ROW(ChangeChipViewStateResponse, "ChangeChipViewState")                                                     \
  ROW(ChangeDeviceResponse, "ChangeDevice")                                                                   \
  ROW(ChangeEquipResponse, "ChangeEquip ChangeEquipAsync")                                                    \
  ROW(ChangeEventFlagResponse, "ChangeEventFlag")                                                             \
  ROW(ChangeItemStateResponse, "ChangeItemState ChangeItemStateAsync")                                        \
  ROW(ChangeMagResponse, "ChangeMag ChangeMagAsync")                                                          \
  ROW(ChangeMobilePaletteResponse, "ChangeMobilePalette")                                                     \
  ROW(ChangeQuestClearRewardStatusResponse, "ChangeQuestClearRewardStatus")                                   \
  ROW(ChangeTutorialStatusResponse, "ChangeTutorialStatus")                                                   \
  ROW(CheckInvInfoResponse, "CheckInvInfo CheckInvInfoAsync")                                                 \
  ROW(CheckMainUrgencyQuestMailResponse, "")                                                                  \
  ROW(CheckNewChipInfoResponse, "CheckNewChipInfo")                                                           \
  ROW(CheckPurchasedACByMonthResponse, "CheckPurchasedACByMonth")                                             \
  ROW(CheckVersionResponse, "")                                                                               \
  ROW(ChipAwakeningReleaseResponse, "ChipAwakeningRelease ChipAwakeningReleaseAsync")                         \
  ROW(ChipAwakeningSetResponse, "ChipAwakeningSet")                                                           \
  ROW(ChipAwakeningSkillUpResponse, "ChipAwakeningSkillUp ChipAwakeningSkillUpAsync")                         \
  ROW(CollectFileListResponse, "CollectFileList")                                                             \
  ROW(CollectFileResultResponse, "CollectFileResult")                                                         \
  ROW(CollectionMyShopItemResponse, "CollectionMyShopItem")                                                   \
  ROW(CreateVeltraneIDResponse, "CreateVeltraneID")                                                           \
  ROW(DeleteMailResponse, "DeleteMail DeleteMailAsync")                                                       \
  ROW(DeviceDiscermentResponse, "DeviceDiscerment")                                                           \
  ROW(DisplayMyShopItemResponse, "DisplayMyShopItem")                                                         \
  ROW(DoBoxGachaResponse, "DoBoxGacha")                                                                       \
  ROW(DoGachaResponse, "DoGacha DoGachaAsync")                                                                \
  ROW(EditUserProfileResponse, "EditUserProfile")                                                             \
  ROW(EnterChipDictionaryResponse, "EnterChipDictionary")                                                     \
  ROW(EnterVidedoDudaResponse, "EnterVidedoDuda")                                                             \
  ROW(EvolutionChipInfoResponse, "GetEvolutionChipInfoAsync")                                                 \
  ROW(EvolutionChipResponse, "EvolutionChip EvolutionChipAsync")                                              \
  ROW(ExpeditionListResponse, "ExpeditionList")                                                               \
  ROW(ExpeditionResultResponse, "ExpeditionResult")                                                           \
  ROW(FinishVidedoDudaResponse, "FinishVidedoDuda")                                                           \
  ROW(ForwardCharaInfoResponse, "ForwardCharaInfo")                                                           \
  ROW(ForwardVeltraneDataResponse, "ForwardVeltraneData")                                                     \
  ROW(FreeCommandResponse, "_DebugFreeCommand")                                                               \
  ROW(FriendRequestReplyResponse, "FriendRequestReply")                                                       \
  ROW(FriendRequestResponse, "FriendRequest")                                                                 \
  ROW(GammaGrindItemResponse, "GammaGrindItem GammaGrindItemAsync")                                           \
  ROW(GammaPotentialAwakeResponse, "GammaPotentialAwake GammaPotentialAwakeAsync")                            \
  ROW(GammaPotentialInfoResponse, "GammaPotentialInfoAsync")                                                  \
  ROW(GetAbilityIDListResponse, "_DebugGetAbilityIDList")                                                     \
  ROW(GetAbsoluteAttributeQuestResponse, "_DebugSetRaidAbsoluteAttributeType")                                \
  ROW(GetAchievementRewardResponse, "GetAchievementReward GetAchievementRewardAsync")                         \
  ROW(GetACShopItemListResponse, "GetACShopItemList")                                                         \
  ROW(GetAggregateCategoryResponse, "_DebugAchievement")                                                      \
  ROW(GetAutoSellSettingResponse, "GetAutoSellSetting")                                                       \
  ROW(GetBoxGachaCategoryResponse, "GetBoxGachaCategory")                                                     \
  ROW(GetCharaInfoLoginResponse, "GetCharaInfoLogin")                                                         \
  ROW(GetCharaInfoResponse, "GetCharaInfo")                                                                   \
  ROW(GetCharaListLoginResponse, "GetCharaListLogin")                                                         \
  ROW(GetCharaListResponse, "GetCharaList")                                                                   \
  ROW(GetChargeContentListResponse, "GetChargeContentList")                                                   \
  ROW(GetChipDepotListResponse, "GetChipDepotList")                                                           \
  ROW(GetChipDictionaryPresentResponse, "GetChipDictionaryPresent")                                           \
  ROW(GetChipDictionaryResponse, "GetChipDictionary _DebugGetChipDictionary")                                 \
  ROW(GetClientErrorResponse, "GetClientError")                                                               \
  ROW(GetDailyOrderListResponse, "GetDailyOrderListAsync GetDailyOrderListSync")                              \
  ROW(GetDarkerBlastListResponse, "GetDarkerBlastList")                                                       \
  ROW(GetEventBattleCharaDetailListResponse, "GetEventBattleCharaDetailList")                                 \
  ROW(GetExtremePassResponse, "GetExtremePass")                                                               \
  ROW(GetFriendCharaBasicInfoListResponse, "GetFriendCharaBasicInfoList")                                     \
  ROW(GetFriendGuestListResponse, "")                                                                         \
  ROW(GetFriendInfoResponse, "GetFriendInfo")                                                                 \
  ROW(GetFriendRequestListForMeResponse, "GetFriendRequestListForMe")                                         \
  ROW(GetFriendRequestListResponse, "GetFriendRequestList")                                                   \
  ROW(GetFriendSummaryListResponse, "GetFriendSummaryList")                                                   \
  ROW(GetGachaCategoryResponse, "GetGachaCategorySync")                                                       \
  ROW(GetGachaItemRateResponse, "GetGachaItemRateSync")                                                       \
  ROW(GetGearmaidQuestListResponse, "GetGearmaidQuestList")                                                   \
  ROW(GetGrindPossibleItemListResponse, "GetGrindPossibleItemList")                                           \
  ROW(GetHelpInfoResponse, "GetHelpInfo")                                                                     \
  ROW(GetInvInfoResponse, "GetInvInfoAsync")                                                                  \
  ROW(GetInvRewardInfoResponse, "GetInvRewardInfo GetInvRewardInfoAsync")                                     \
  ROW(GetLeisureInfoResponse, "GetLeisureInfo")                                                               \
  ROW(GetLinkageExpSettingsResponse, "GetLinkageExpSettings")                                                 \
  ROW(GetLobbyInfoResponse, "GetLobbyInfo GetLobbyInfoAsync")                                                 \
  ROW(GetLobbyLookBackResponse, "GetLobbyLookBack")                                                           \
  ROW(GetLoginBonusResponse, "GetLoginBonus GetLoginBonusAsync")                                              \
  ROW(GetMailAttachItemAllResponse, "GetMailAttachItemAll GetMailAttachItemAllAsync")                         \
  ROW(GetMailAttachItemResponse, "GetMailAttachItem GetMailAttachItemAsync")                                  \
  ROW(GetMailBodyResponse, "GetMailBody GetMailBodyAsync")                                                    \
  ROW(GetMailListResponse, "GetMailList GetMailListAsync")                                                    \
  ROW(GetMainLoginBonusResponse, "GetMainLoginBonus")                                                         \
  ROW(GetMobileCharaInfoResponse, "GetMobileCharaInfo")                                                       \
  ROW(GetNewChipMasterNOsResponse, "")                                                                        \
  ROW(GetPassPhraseResponse, "GetPassPhrase")                                                                 \
  ROW(GetPetListResponse, "GetPetList")                                                                       \
  ROW(GetPointGachaCandidateListResponse, "GetPointGachaCandidateList")                                       \
  ROW(GetPopInfoResponse, "GetPopByUserNo GetPopByUserNoAsync")                                               \
  ROW(GetQuestListResponse, "GetQuestList GetSeriesQuestList")                                                \
  ROW(GetQuickMenuInfoResponse, "GetQuickMenuInfo")                                                           \
  ROW(GetRaidDPSInfoResponse, "GetRaidDPSInfo")                                                               \
  ROW(GetRaidEventInfoResponse, "GetRaidEventInfo")                                                           \
  ROW(GetRankingTitleResponse, "GetRankingTitle UpdateCharaRankingTitleBySettingRankingTitle")                \
  ROW(GetRecycleShopInfoResponse, "GetRecycleShopInfo _DebugGetRecycleShopInfo")                              \
  ROW(GetRecycleShopItemListResponse,                                                                         \
      "GetRecycleShopItemList RecycleShopItemSearchAsync _DebugGetRecycleShopItemList "                       \
      "_DebugRecycleShopItemSearchAsync")                                                                     \
  ROW(GetRecycleShopItemUrgentTriggerResponse, "GetRecycleShopItemUrgentTriggerAsync")                        \
  ROW(GetServiceStateResponse, "GetServiceState.php")                                                         \
  ROW(GetShipListResponse, "GetShipList")                                                                     \
  ROW(GetSnsStateResponse, "GetSnsState")                                                                     \
  ROW(GetSPGachaCandidateListResponse, "GetSPGachaCandidateList")                                             \
  ROW(GetSupportUserInfoResponse, "GetSupportUserInfo")                                                       \
  ROW(GetTowerQuestInfoResponse, "GetTowerQuestInfo")                                                         \
  ROW(GetTowerQuestRankingInfoResponse, "GetTowerQuestRankingInfo")                                           \
  ROW(GetTutorialPaletteResponse, "GetTutorialPalette")                                                       \
  ROW(GetUrgentQuestBonusResponse, "GetUrgentQuestBonus GetUrgentQuestBonusAsync")                            \
  ROW(GetUserProfileResponse, "GetUserProfile")                                                               \
  ROW(GetUserShopSalesLogResponse, "GetUserShopSalesLog")                                                     \
  ROW(GetUUIDResponse, "_DebugGetUUIDSync")                                                                   \
  ROW(GetVeltraneCharaInfoResponse, "GetVeltraneCharaInfo")                                                   \
  ROW(GetWarehouseResponse, "GetWarehouse")                                                                   \
  ROW(GetWebPageURLResponse, "GetWebPageURL")                                                                 \
  ROW(GiveFoodCharaMagResponse, "GiveFoodCharaMag GiveFoodCharaMagAsync")                                     \
  ROW(GiveFoodCharaPetResponse, "GiveFoodCharaPet")                                                           \
  ROW(GiveFoodDarkerBlastResponse, "GiveFoodDarkerBlast")                                                     \
  ROW(GiveMagDeviceResponse, "GiveMagDevice GiveMagDeviceAsync")                                              \
  ROW(GrindChipResponse, "GrindChip GrindChipAsync GrindChipLevelMax GrindChipLevelMaxAsync")                 \
  ROW(GrindItemAttrbuteResponse, "")                                                                          \
  ROW(GrindItemResponse, "GrindItem GrindItemAsync")                                                          \
  ROW(InputItemCodeResponse, "InputItemCode")                                                                 \
  ROW(LeaveChipDepotResponse, "LeaveChipDepot")                                                               \
  ROW(LeaveWarehouseResponse, "LeaveWarehouse")                                                               \
  ROW(LinkageExpResponse, "LinkageExp")                                                                       \
  ROW(LoginResponse, "Login LoginForVeltraneData")                                                            \
  ROW(LogoutResponse, "Logout")                                                                               \
  ROW(MainCharaInitSetResponse, "MainCharaInitSet")                                                           \
  ROW(MSPipeCommandResponse, "")                                                                              \
  ROW(OnDisplayMyShopItemResponse, "OnDisplayMyShopItemProcessor")                                            \
  ROW(PassMyShopItemResponse, "PassMyShopItem")                                                               \
  ROW(PlayVidedoDudaResponse, "PlayVidedoDuda _DebugPlayVidedoDuda")                                          \
  ROW(PurchaseACShopItemResponse, "PurchaseACShopItem PurchaseACShopItemAsync")                               \
  ROW(PurchaseChargedItemResponse, "PurchaseChargedItem PurchaseChargedItemAsync")                            \
  ROW(PurchaseMyShopItemResponse, "PurchaseMyShopItem")                                                       \
  ROW(QuestResultResponse, "QuestResult QuestResultAsync")                                                    \
  ROW(ReceivePanelOrderResponse, "ReceivePanelOrder ReceivePanelOrderSync")                                   \
  ROW(ReceiveQuestOrderResponse, "ReceiveQuestOrderAsync ReceiveQuestOrderSync")                              \
  ROW(ReceiveSBattleRankingRewardResponse, "ChangeCharaMySet ReceiveSBattleRankingReward")                    \
  ROW(ReceiveTowerRankingRewardResponse, "ReceiveTowerRankingReward")                                         \
  ROW(ReceiveUrgentQuestOrderResponse, "ReceiveUrgentQuestOrderAsync ReceiveUrgentQuestOrderSync")            \
  ROW(RecoverDarkerBlastResponse, "RecoverDarkerBlast")                                                       \
  ROW(RecoverPetFoodGaugeResponse, "RecoverPetFoodGauge")                                                     \
  ROW(RecycleItemResponse, "RecycleItem RecycleItemAsync _DebugRecycleItem _DebugRecycleItemAsync")           \
  ROW(RegistPlayerIDNameResponse, "RegistPlayerIDName")                                                       \
  ROW(ReleaseFriendResponse, "ReleaseFriend")                                                                 \
  ROW(ReleaseUrgentQuestAreaResponse, "ReleaseUrgentQuestArea")                                               \
  ROW(ReliefRequestResponse, "ReliefRequest")                                                                 \
  ROW(ResetSPGachaCandidateListResponse, "ResetSPGachaCandidateListAsync")                                    \
  ROW(SaleAcceptBoxItemsResponse, "SaleAcceptBoxItems SaleAcceptBoxItemsAsync")                               \
  ROW(SaleItemResponse, "SaleItem SaleItemAsync")                                                             \
  ROW(SaveLinkageExpSettingsResponse, "SaveLinkageExpSettings")                                               \
  ROW(SBattleQuestEventInfoResponse, "SBattleQuestEventInfo")                                                 \
  ROW(SBattleQuestListResponse, "SBattleQuestList")                                                           \
  ROW(SBattleQuestOrderResponse, "SBattleQuestOrder SBattleQuestOrderAsync")                                  \
  ROW(SBattleQuestRankingListResponse, "SBattleQuestRankingList")                                             \
  ROW(SBattleQuestResultResponse, "SBattleQuestResult SBattleQuestResultAsync")                               \
  ROW(SearchMyShopItemResponse, "SearchMyShopItem")                                                           \
  ROW(SearchVessaResponse, "SearchVessa")                                                                     \
  ROW(SendGoodJobResponse, "")                                                                                \
  ROW(SendMailResponse, "SendMail SendMailAsync")                                                             \
  ROW(SendPassPhraseResponse, "SendPassPhrase")                                                               \
  ROW(SetAgeForPurchaseResponse, "SetAgeForPurchase")                                                         \
  ROW(SetGearmaidEventFlagResponse, "SetGearmaidEventFlag")                                                   \
  ROW(SetPassPhraseResponse, "SetPassPhrase")                                                                 \
  ROW(SetPushNotificationEnablesResponse, "SetPushNotificationEnables")                                       \
  ROW(SnsResponse, "SnsSync")                                                                                 \
  ROW(TakeChipDepotResponse, "TakeChipDepot")                                                                 \
  ROW(TakeWarehouseResponse, "TakeWarehouse")                                                                 \
  ROW(ToAcceptBoxItemsResponse, "ToAcceptBoxItems ToAcceptBoxItemsAsync")                                     \
  ROW(TowerQuestResultResponse, "TowerQuestResult TowerQuestResultAsync")                                     \
  ROW(UrgentQuestResultResponse, "UrgentQuestResultAsync UrgentQuestResultSync")                              \
  ROW(UsePremiumSetResponse, "UsePremiumSet")                                                                 \
  ROW(VeltraneLoginResponse, "VeltraneLogin")

#define AND_CLASS(Class, calls) , Class
#define FAMILY(...) KINDS(__VA_ARGS__)
FAMILY(Response RESPONSES(AND_CLASS))

namespace Tarvex::Common::O::Response {

using Records::InfoOf;
using Records::RecordInfo;

// Builds the header of a normal answer. The caller supplies the token and the sync mode; the
// result code, the empty message and the other modes are fixed. The token is taken by value and
// moved into the header, so a caller that passes a temporary or moves its own string in does not
// pay for a second copy of the text. It is not checked: an empty token goes into the header as it
// is.
ResponseHeader ResponseHeader::getNormalResponse(std::string token, TarvSyncMode tarvSyncMode) {
  // Designated initializers must follow the order in which ResponseHeader declares its members,
  // and the type must stay an aggregate; with a constructor of its own this would no longer
  // compile. A member left out here takes its default initializer, or an empty value if it has
  // none. Each mode has an enum type of its own, so Enable has to be written with the right one,
  // and mixing up two modes is a compile error rather than a wrong header.
  return {.ResultCode = "000",
          .Token = std::move(token),
          .Message = "",
          .tarvSyncMode_ = tarvSyncMode,
          .tarvBillingMode_ = TarvBillingMode::Enable,
          .tarvMobileGameServerMode_ = TarvMobileGameServerMode::Normal,
          .tarvMobileiACCombineMode_ = TarvMobileiACCombineMode::Enable,
          .tarvMobileiACDetachMode_ = TarvMobileiACDetachMode::Enable};
}

namespace {

// Makes one table entry from one row of RESPONSES. InfoOf<Class> stands without parentheses, so
// the entry keeps the function and does not call it; record info is asked for only when a call is
// looked up. The Logout row, for example, becomes {InfoOf<LogoutResponse>, "Logout"} and a comma.
// The comma parts the entries, and an initializer list allows it after the last one too.
#define ANSWER(Class, calls) {InfoOf<Class>, calls},
// One entry per row, in the order of RESPONSES, including the classes without calls. The entries
// hold just function pointers and views of string literals, which last as long as the program, so
// the table owns nothing and is not changed after it is set up. A new response class needs its
// header included above and one row in RESPONSES; it then appears here and in the family, with no
// second list to keep in step.
const struct {
  // Returns a reference, so AnswerTo can pass on a pointer to the record info itself instead of a
  // copy.
  const RecordInfo& (*response)();
  // Names are parted by single spaces and matched whole, with case and ending: GetServiceState.php
  // is found only with its .php. Long lists are written as several literals that the compiler
  // joins, so each piece except the last must end in a space. Without the one after
  // ResetRankingTitleNewFlg, that name and the next would become
  // ResetRankingTitleNewFlg_DebugAddAcceptBoxAsync, and neither call would be found. Empty text
  // marks a class that no call leads to.
  std::string_view calls;
} answers[] = {RESPONSES(ANSWER)};

// Hands take each call name together with the function of the class that answers it. AnswerTo and
// Calls both read the table this way, so the rule for splitting the names stands in one place. The
// name belongs to the list that Split returned and is gone once its row is done, so take must copy
// what it wants to keep; the function pointer may be kept as it is.
template <class Take>
void EachCall(Take take) {
  // Rows without calls, such as AddItemResponse and CheckVersionResponse, are skipped before
  // Split, so they cannot bring in an empty name, whatever Split makes of an empty text. A row
  // with several names leads to several calls of take: "QuestResult QuestResultAsync" gives two,
  // both with InfoOf<QuestResultResponse>.
  for (auto& [response, calls] : answers)
    if (!calls.empty())
      for (auto& call : Split(calls, " ")) take(call, response);
}

// Finds the record info of the class that answers a call, or null if no row names it, so callers
// have to test the result before using it. The row decides, not the likeness of names:
// CheckMainUrgencyQuestMail leads to the plain Response, because its row lists that call while the
// row of CheckMainUrgencyQuestMailResponse is empty. The caller does not own what the pointer
// refers to and must not delete it.
const RecordInfo* AnswerTo(std::string_view api) {
  // The lambda runs once, on the first lookup; if several threads arrive together, C++ lets one
  // build the map and makes the others wait. After that the map is const, and a lookup costs one
  // hash search instead of splitting the whole table again. As a static inside the function it is
  // also ready for code that asks for a response while other globals are still being set up.
  static const auto answerOf = [] {
    // The keys are strings of their own, since the names from Split do not outlive their row.
    std::unordered_map<std::string, const RecordInfo& (*)()> answerOf;
    // Assigning through [] means that a name listed in two rows silently goes to the later one,
    // while Calls would return it twice. Keep each call in a single row.
    EachCall([&](auto& call, auto response) { answerOf[call] = response; });
    return answerOf;
  }();
  // The map has std::string keys and the default hash, so the view has to be copied into a string
  // for the search; find does not accept the view itself.
  auto found = answerOf.find(std::string(api));
  // The stored function is called first, and & then takes the address of the record info it
  // returns, not of the map entry. The comparison with end() has to come first, since end() has no
  // entry to read.
  return found == answerOf.end() ? nullptr : &found->second();
}

// A value tells its type in its first byte.
bool IsMap(std::string_view messagePack) {
  // An empty body is treated as 0, which is no map marker, so no byte is read that is not there.
  // The cast matters because char may be signed: 0x83 would then be -125, and -125 >> 4 is -8, not
  // 8, so a good reply would be turned away.
  auto first = messagePack.empty() ? 0 : static_cast<uint8_t>(messagePack[0]);
  // MessagePack marks a small map with one byte from 0x80 to 0x8f, whose low four bits count the
  // pairs, and a larger one with 0xde or 0xdf ahead of the count. So 0x83, a map of three pairs,
  // gives 8 and passes, while 0x93, an array of three, gives 9 and fails. Only the marker is
  // looked at: a body cut short behind it still passes here and is left to the reader in
  // ResponseFromObject.
  return first >> 4 == 0x8 || first == 0xde || first == 0xdf;
}

}  // namespace

// Makes the response object for a call without reading a body, so it holds only what make() puts
// into it. The result is typed as Response, but the row decides the class that is made:
// QuestResult leads to a QuestResultResponse. Null means that no row names the call.
Ref<Response> Response::ReplyTo(std::string_view api) {
  const RecordInfo* info = AnswerTo(api);
  // static_pointer_cast checks nothing at run time, so this relies on a rule for the list: a class
  // in RESPONSES must derive from Response. The cast pointer shares ownership with the one from
  // make(), so the object lives on after that one is gone.
  return info ? std::static_pointer_cast<Response>(info->make()) : nullptr;
}

// Lists the names that ReplyTo and ResponseFromObject can find, unsorted. It walks the table and
// not the map in AnswerTo, because an unordered_map has no order to rely on; this way the names
// follow the rows, starting with those of Response. The list is built anew each time and belongs
// to the caller, so a caller that needs it often should keep it.
std::vector<std::string> Response::Calls() {
  std::vector<std::string> calls;
  // The function of the class is not needed here, so that parameter has no name. Capturing calls
  // by reference works because EachCall runs the lambda before it returns and does not store it.
  EachCall([&](auto& call, auto) { calls.push_back(call); });
  return calls;
}

// Reads the reply to a call into the class that its row names. On success the fault is None;
// otherwise the response is null and the fault tells which step refused it: NoMap, UnknownApi or
// Malformed. The steps run in that order and the first failure ends the work, so a body that is no
// map is reported as NoMap even when the call is unknown as well.
Reply Response::ResponseFromObject(std::string_view api, std::string_view body) {
  // This test needs neither the call nor its class, and it keeps replies of another format apart
  // from damaged ones. A page that starts with < has 0x3c as its first byte, which gives 3, and
  // JSON that starts with { has 0x7b, which gives 7; both end here as NoMap instead of reaching
  // the reader. An empty body ends here too.
  if (!IsMap(body)) return {nullptr, ReplyFault::NoMap, "the reply is no map"};
  const RecordInfo* info = AnswerTo(api);
  // Has to stay ahead of the read, which dereferences info. The view is copied into a string
  // because the text is put together from both parts, and the result then does not depend on the
  // memory behind api. A call named Foo gives "no response answers Foo".
  if (!info) return {nullptr, ReplyFault::UnknownApi, "no response answers " + std::string(api)};
  // The template argument is only the common base; info tells the reader which class the body
  // belongs to. That lets this one line serve all rows of the table, without a switch over the
  // calls.
  auto [response, error] = MessagePack.Read<Response>(body, *info);
  // The fault follows from the pointer alone: null means Malformed, anything else None. The
  // reader's text is passed on in both cases, so callers should decide by the fault or the pointer
  // and not by whether the text is empty.
  return {response, response ? ReplyFault::None : ReplyFault::Malformed, error};
}

}  // namespace Tarvex::Common::O::Response
