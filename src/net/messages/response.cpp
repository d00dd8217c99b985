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

RECORDS(ResponseHeader, Result)
KINDS(Response, Response, AcceptBoxItemsResponse, AcceptBoxRecycleItemsResponse, AddACResponse, AddCharaMagResponse,
      AddChipResponse, AddCostumeDownloadLogResponse, AddiACResponse, AddItemResponse, AddMobileCharaResponse,
      AddVeltraneCharaResponse, AssistChipResponse, AuthenticateOneTimePassResponse, CancelFriendRequestResponse,
      CancelMyShopItemResponse, CancelQuestOrderResponse, CancelTowerQuestOrderResponse, CancelUrgentQuestOrderResponse,
      ChangeAcceptboxItemTradeSettingResponse, ChangeAutoSellSettingResponse, ChangeCharaAttentionInfoResponse,
      ChangeCharaJobResponse, ChangeChipViewStateResponse, ChangeDeviceResponse, ChangeEquipResponse,
      ChangeEventFlagResponse, ChangeItemStateResponse, ChangeMagResponse, ChangeMobilePaletteResponse,
      ChangeQuestClearRewardStatusResponse, ChangeTutorialStatusResponse, CheckInvInfoResponse,
      CheckMainUrgencyQuestMailResponse, CheckNewChipInfoResponse, CheckPurchasedACByMonthResponse,
      CheckVersionResponse, ChipAwakeningReleaseResponse, ChipAwakeningSetResponse, ChipAwakeningSkillUpResponse,
      CollectFileListResponse, CollectFileResultResponse, CollectionMyShopItemResponse, CreateVeltraneIDResponse,
      DeleteMailResponse, DeviceDiscermentResponse, DisplayMyShopItemResponse, DoBoxGachaResponse, DoGachaResponse,
      EditUserProfileResponse, EnterChipDictionaryResponse, EnterVidedoDudaResponse, EvolutionChipInfoResponse,
      EvolutionChipResponse, ExpeditionListResponse, ExpeditionResultResponse, FinishVidedoDudaResponse,
      ForwardCharaInfoResponse, ForwardVeltraneDataResponse, FreeCommandResponse, FriendRequestReplyResponse,
      FriendRequestResponse, GammaGrindItemResponse, GammaPotentialAwakeResponse, GammaPotentialInfoResponse,
      GetAbilityIDListResponse, GetAbsoluteAttributeQuestResponse, GetAchievementRewardResponse,
      GetACShopItemListResponse, GetAggregateCategoryResponse, GetAutoSellSettingResponse, GetBoxGachaCategoryResponse,
      GetCharaInfoLoginResponse, GetCharaInfoResponse, GetCharaListLoginResponse, GetCharaListResponse,
      GetChargeContentListResponse, GetChipDepotListResponse, GetChipDictionaryPresentResponse,
      GetChipDictionaryResponse, GetClientErrorResponse, GetDailyOrderListResponse, GetDarkerBlastListResponse,
      GetEventBattleCharaDetailListResponse, GetExtremePassResponse, GetFriendCharaBasicInfoListResponse,
      GetFriendGuestListResponse, GetFriendInfoResponse, GetFriendRequestListForMeResponse,
      GetFriendRequestListResponse, GetFriendSummaryListResponse, GetGachaCategoryResponse, GetGachaItemRateResponse,
      GetGearmaidQuestListResponse, GetGrindPossibleItemListResponse, GetHelpInfoResponse, GetInvInfoResponse,
      GetInvRewardInfoResponse, GetLeisureInfoResponse, GetLinkageExpSettingsResponse, GetLobbyInfoResponse,
      GetLobbyLookBackResponse, GetLoginBonusResponse, GetMailAttachItemAllResponse, GetMailAttachItemResponse,
      GetMailBodyResponse, GetMailListResponse, GetMainLoginBonusResponse, GetMobileCharaInfoResponse,
      GetNewChipMasterNOsResponse, GetPassPhraseResponse, GetPetListResponse, GetPointGachaCandidateListResponse,
      GetPopInfoResponse, GetQuestListResponse, GetQuickMenuInfoResponse, GetRaidDPSInfoResponse,
      GetRaidEventInfoResponse, GetRankingTitleResponse, GetRecycleShopInfoResponse, GetRecycleShopItemListResponse,
      GetRecycleShopItemUrgentTriggerResponse, GetServiceStateResponse, GetShipListResponse, GetSnsStateResponse,
      GetSPGachaCandidateListResponse, GetSupportUserInfoResponse, GetTowerQuestInfoResponse,
      GetTowerQuestRankingInfoResponse, GetTutorialPaletteResponse, GetUrgentQuestBonusResponse, GetUserProfileResponse,
      GetUserShopSalesLogResponse, GetUUIDResponse, GetVeltraneCharaInfoResponse, GetWarehouseResponse,
      GetWebPageURLResponse, GiveFoodCharaMagResponse, GiveFoodCharaPetResponse, GiveFoodDarkerBlastResponse,
      GiveMagDeviceResponse, GrindChipResponse, GrindItemAttrbuteResponse, GrindItemResponse, InputItemCodeResponse,
      LeaveChipDepotResponse, LeaveWarehouseResponse, LinkageExpResponse, LoginResponse, LogoutResponse,
      MainCharaInitSetResponse, MSPipeCommandResponse, OnDisplayMyShopItemResponse, PassMyShopItemResponse,
      PlayVidedoDudaResponse, PurchaseACShopItemResponse, PurchaseChargedItemResponse, PurchaseMyShopItemResponse,
      QuestResultResponse, ReceivePanelOrderResponse, ReceiveQuestOrderResponse, ReceiveSBattleRankingRewardResponse,
      ReceiveTowerRankingRewardResponse, ReceiveUrgentQuestOrderResponse, RecoverDarkerBlastResponse,
      RecoverPetFoodGaugeResponse, RecycleItemResponse, RegistPlayerIDNameResponse, ReleaseFriendResponse,
      ReleaseUrgentQuestAreaResponse, ReliefRequestResponse, ResetSPGachaCandidateListResponse,
      SaleAcceptBoxItemsResponse, SaleItemResponse, SaveLinkageExpSettingsResponse, SBattleQuestEventInfoResponse,
      SBattleQuestListResponse, SBattleQuestOrderResponse, SBattleQuestRankingListResponse, SBattleQuestResultResponse,
      SearchMyShopItemResponse, SearchVessaResponse, SendGoodJobResponse, SendMailResponse, SendPassPhraseResponse,
      SetAgeForPurchaseResponse, SetGearmaidEventFlagResponse, SetPassPhraseResponse,
      SetPushNotificationEnablesResponse, SnsResponse, TakeChipDepotResponse, TakeWarehouseResponse,
      ToAcceptBoxItemsResponse, TowerQuestResultResponse, UrgentQuestResultResponse, UsePremiumSetResponse,
      VeltraneLoginResponse)

namespace Tarvex::Common::O::Response {

using Records::InfoOf;
using Records::RecordInfo;

ResponseHeader ResponseHeader::getNormalResponse(std::string token, TarvSyncMode tarvSyncMode) {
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

// The API calls that each response answers.
const struct {
  const RecordInfo& (*response)();
  std::string_view calls;
} answers[] = {
    {InfoOf<Response>,
     "CheckMainUrgencyQuestMail DeleteCharaDeviceAttachAsync ResetRankingTitleNewFlg "
     "_DebugAddAcceptBoxAsync _DebugAddDrivePoint _DebugAddExp _DebugAddExpAsync "
     "_DebugAddFriendShip _DebugAddItem _DebugAddItemAsync _DebugAddSPGachaTicket _DebugBuffReset "
     "_DebugChangeBattleTutorialSkip _DebugChangeDateAcceptBoxAsync _DebugChangeGuest "
     "_DebugChangePassedNewTutorialFlag _DebugChangeTutorialStatus "
     "_DebugChangeTutorialStatusAsync _DebugCharaEditLevel _DebugCharaVidedoDudaResultModify "
     "_DebugCollectFile _DebugDailyOrderScoreReset _DebugDeleteACPurchaseData "
     "_DebugDeleteAcceptBoxAsync _DebugDeleteCharaBoxGacha _DebugDeleteSideStory "
     "_DebugDeleteVessaExpeditionTimes _DebugForceFriendRequest _DebugOneTimeQuestClearDataReset "
     "_DebugQuestRelease _DebugReleaseGearmaidAbility _DebugResetAutoSellSetting "
     "_DebugResetGuests _DebugResetMagEnergy _DebugResetUser _DebugSBattleAggregateUpdateAsync "
     "_DebugSPGachaAllReset _DebugSetRaidAnotherType _DebugSpecialOrder "
     "_DebugUpdateBonusACSpecialFlag _DebugUpdateCharaAbsoluteTrigger _DebugUpdateCharaBonusPoint "
     "_DebugUpdateCharaHyperTrigger _DebugUpdateCharaLoginBonus _DebugUpdateCharaLoginResetDate "
     "_DebugUpdateCharaOperationScore _DebugUpdateCharaRankingTitle "
     "_DebugUpdateCharaScratchTicket _DebugUpdateCharaTrigger _DebugUpdateChargePoint "
     "_DebugUpdateChipPack _DebugUpdateGetChipDictionary _DebugUpdateGetChipHistoryState "
     "_DebugUpdateLimitedLoginBonus _DebugUpdateMagParam _DebugUpdatePoint _DebugUpdatePointAsync "
     "_DebugUpdateRaidBossHP _DebugUpdateRefleshFriend _DebugUpdateSubjugationPoint "
     "_DebugUpdateTowerQuestBlockState _DebugUpdateUrgentQuestResultRank "
     "_DebugUpdateUserLoginBonus _DebugUploadBinaryImage"},
    {InfoOf<AcceptBoxItemsResponse>, "AcceptBoxItems"},
    {InfoOf<AcceptBoxRecycleItemsResponse>, "AcceptBoxRecycleItems"},
    {InfoOf<AddACResponse>, "AddAC AddACAsync _DebugAddAC _DebugAddACAsync"},
    {InfoOf<AddCharaMagResponse>, "AddCharaMag"},
    {InfoOf<AddChipResponse>, "_DebugAddChip"},
    {InfoOf<AddCostumeDownloadLogResponse>, "AddCostumeDownloadErrorLogAsync"},
    {InfoOf<AddiACResponse>, "AddiAC AddiACSync _DebugAddiAC _DebugAddiACAsync"},
    {InfoOf<AddMobileCharaResponse>, "AddMobileChara"},
    {InfoOf<AddVeltraneCharaResponse>, "AddVeltraneChara"},
    {InfoOf<AssistChipResponse>, "GetCharaAssistChipAsync UpdateCharaAssistChipAsync"},
    {InfoOf<AuthenticateOneTimePassResponse>, "AuthenticateOneTimePass"},
    {InfoOf<CancelFriendRequestResponse>, "CancelFriendRequest"},
    {InfoOf<CancelMyShopItemResponse>, "CancelMyShopItem"},
    {InfoOf<CancelQuestOrderResponse>, "CancelQuestOrder"},
    {InfoOf<CancelTowerQuestOrderResponse>, "CancelTowerQuestOrder"},
    {InfoOf<CancelUrgentQuestOrderResponse>, "CancelUrgentQuestOrder"},
    {InfoOf<ChangeAcceptboxItemTradeSettingResponse>, "ChangeAcceptBoxItemTradeSettingAsync"},
    {InfoOf<ChangeAutoSellSettingResponse>, "ChangeAutoSellSetting"},
    {InfoOf<ChangeCharaAttentionInfoResponse>, "ChangeCharaAttentionInfo"},
    {InfoOf<ChangeCharaJobResponse>, "ChangeCharaJob"},
    {InfoOf<ChangeChipViewStateResponse>, "ChangeChipViewState"},
    {InfoOf<ChangeDeviceResponse>, "ChangeDevice"},
    {InfoOf<ChangeEquipResponse>, "ChangeEquip ChangeEquipAsync"},
    {InfoOf<ChangeEventFlagResponse>, "ChangeEventFlag"},
    {InfoOf<ChangeItemStateResponse>, "ChangeItemState ChangeItemStateAsync"},
    {InfoOf<ChangeMagResponse>, "ChangeMag ChangeMagAsync"},
    {InfoOf<ChangeMobilePaletteResponse>, "ChangeMobilePalette"},
    {InfoOf<ChangeQuestClearRewardStatusResponse>, "ChangeQuestClearRewardStatus"},
    {InfoOf<ChangeTutorialStatusResponse>, "ChangeTutorialStatus"},
    {InfoOf<CheckInvInfoResponse>, "CheckInvInfo CheckInvInfoAsync"},
    {InfoOf<CheckNewChipInfoResponse>, "CheckNewChipInfo"},
    {InfoOf<CheckPurchasedACByMonthResponse>, "CheckPurchasedACByMonth"},
    {InfoOf<ChipAwakeningReleaseResponse>, "ChipAwakeningRelease ChipAwakeningReleaseAsync"},
    {InfoOf<ChipAwakeningSetResponse>, "ChipAwakeningSet"},
    {InfoOf<ChipAwakeningSkillUpResponse>, "ChipAwakeningSkillUp ChipAwakeningSkillUpAsync"},
    {InfoOf<CollectFileListResponse>, "CollectFileList"},
    {InfoOf<CollectFileResultResponse>, "CollectFileResult"},
    {InfoOf<CollectionMyShopItemResponse>, "CollectionMyShopItem"},
    {InfoOf<CreateVeltraneIDResponse>, "CreateVeltraneID"},
    {InfoOf<DeleteMailResponse>, "DeleteMail DeleteMailAsync"},
    {InfoOf<DeviceDiscermentResponse>, "DeviceDiscerment"},
    {InfoOf<DisplayMyShopItemResponse>, "DisplayMyShopItem"},
    {InfoOf<DoBoxGachaResponse>, "DoBoxGacha"},
    {InfoOf<DoGachaResponse>, "DoGacha DoGachaAsync"},
    {InfoOf<EditUserProfileResponse>, "EditUserProfile"},
    {InfoOf<EnterChipDictionaryResponse>, "EnterChipDictionary"},
    {InfoOf<EnterVidedoDudaResponse>, "EnterVidedoDuda"},
    {InfoOf<EvolutionChipInfoResponse>, "GetEvolutionChipInfoAsync"},
    {InfoOf<EvolutionChipResponse>, "EvolutionChip EvolutionChipAsync"},
    {InfoOf<ExpeditionListResponse>, "ExpeditionList"},
    {InfoOf<ExpeditionResultResponse>, "ExpeditionResult"},
    {InfoOf<FinishVidedoDudaResponse>, "FinishVidedoDuda"},
    {InfoOf<ForwardCharaInfoResponse>, "ForwardCharaInfo"},
    {InfoOf<ForwardVeltraneDataResponse>, "ForwardVeltraneData"},
    {InfoOf<FreeCommandResponse>, "_DebugFreeCommand"},
    {InfoOf<FriendRequestReplyResponse>, "FriendRequestReply"},
    {InfoOf<FriendRequestResponse>, "FriendRequest"},
    {InfoOf<GammaGrindItemResponse>, "GammaGrindItem GammaGrindItemAsync"},
    {InfoOf<GammaPotentialAwakeResponse>, "GammaPotentialAwake GammaPotentialAwakeAsync"},
    {InfoOf<GammaPotentialInfoResponse>, "GammaPotentialInfoAsync"},
    {InfoOf<GetAbilityIDListResponse>, "_DebugGetAbilityIDList"},
    {InfoOf<GetAbsoluteAttributeQuestResponse>, "_DebugSetRaidAbsoluteAttributeType"},
    {InfoOf<GetAchievementRewardResponse>, "GetAchievementReward GetAchievementRewardAsync"},
    {InfoOf<GetACShopItemListResponse>, "GetACShopItemList"},
    {InfoOf<GetAggregateCategoryResponse>, "_DebugAchievement"},
    {InfoOf<GetAutoSellSettingResponse>, "GetAutoSellSetting"},
    {InfoOf<GetBoxGachaCategoryResponse>, "GetBoxGachaCategory"},
    {InfoOf<GetCharaInfoLoginResponse>, "GetCharaInfoLogin"},
    {InfoOf<GetCharaInfoResponse>, "GetCharaInfo"},
    {InfoOf<GetCharaListLoginResponse>, "GetCharaListLogin"},
    {InfoOf<GetCharaListResponse>, "GetCharaList"},
    {InfoOf<GetChargeContentListResponse>, "GetChargeContentList"},
    {InfoOf<GetChipDepotListResponse>, "GetChipDepotList"},
    {InfoOf<GetChipDictionaryPresentResponse>, "GetChipDictionaryPresent"},
    {InfoOf<GetChipDictionaryResponse>, "GetChipDictionary _DebugGetChipDictionary"},
    {InfoOf<GetClientErrorResponse>, "GetClientError"},
    {InfoOf<GetDailyOrderListResponse>, "GetDailyOrderListAsync GetDailyOrderListSync"},
    {InfoOf<GetDarkerBlastListResponse>, "GetDarkerBlastList"},
    {InfoOf<GetEventBattleCharaDetailListResponse>, "GetEventBattleCharaDetailList"},
    {InfoOf<GetExtremePassResponse>, "GetExtremePass"},
    {InfoOf<GetFriendCharaBasicInfoListResponse>, "GetFriendCharaBasicInfoList"},
    {InfoOf<GetFriendInfoResponse>, "GetFriendInfo"},
    {InfoOf<GetFriendRequestListForMeResponse>, "GetFriendRequestListForMe"},
    {InfoOf<GetFriendRequestListResponse>, "GetFriendRequestList"},
    {InfoOf<GetFriendSummaryListResponse>, "GetFriendSummaryList"},
    {InfoOf<GetGachaCategoryResponse>, "GetGachaCategorySync"},
    {InfoOf<GetGachaItemRateResponse>, "GetGachaItemRateSync"},
    {InfoOf<GetGearmaidQuestListResponse>, "GetGearmaidQuestList"},
    {InfoOf<GetGrindPossibleItemListResponse>, "GetGrindPossibleItemList"},
    {InfoOf<GetHelpInfoResponse>, "GetHelpInfo"},
    {InfoOf<GetInvInfoResponse>, "GetInvInfoAsync"},
    {InfoOf<GetInvRewardInfoResponse>, "GetInvRewardInfo GetInvRewardInfoAsync"},
    {InfoOf<GetLeisureInfoResponse>, "GetLeisureInfo"},
    {InfoOf<GetLinkageExpSettingsResponse>, "GetLinkageExpSettings"},
    {InfoOf<GetLobbyInfoResponse>, "GetLobbyInfo GetLobbyInfoAsync"},
    {InfoOf<GetLobbyLookBackResponse>, "GetLobbyLookBack"},
    {InfoOf<GetLoginBonusResponse>, "GetLoginBonus GetLoginBonusAsync"},
    {InfoOf<GetMailAttachItemAllResponse>, "GetMailAttachItemAll GetMailAttachItemAllAsync"},
    {InfoOf<GetMailAttachItemResponse>, "GetMailAttachItem GetMailAttachItemAsync"},
    {InfoOf<GetMailBodyResponse>, "GetMailBody GetMailBodyAsync"},
    {InfoOf<GetMailListResponse>, "GetMailList GetMailListAsync"},
    {InfoOf<GetMainLoginBonusResponse>, "GetMainLoginBonus"},
    {InfoOf<GetMobileCharaInfoResponse>, "GetMobileCharaInfo"},
    {InfoOf<GetPassPhraseResponse>, "GetPassPhrase"},
    {InfoOf<GetPetListResponse>, "GetPetList"},
    {InfoOf<GetPointGachaCandidateListResponse>, "GetPointGachaCandidateList"},
    {InfoOf<GetPopInfoResponse>, "GetPopByUserNo GetPopByUserNoAsync"},
    {InfoOf<GetQuestListResponse>, "GetQuestList GetSeriesQuestList"},
    {InfoOf<GetQuickMenuInfoResponse>, "GetQuickMenuInfo"},
    {InfoOf<GetRaidDPSInfoResponse>, "GetRaidDPSInfo"},
    {InfoOf<GetRaidEventInfoResponse>, "GetRaidEventInfo"},
    {InfoOf<GetRankingTitleResponse>, "GetRankingTitle UpdateCharaRankingTitleBySettingRankingTitle"},
    {InfoOf<GetRecycleShopInfoResponse>, "GetRecycleShopInfo _DebugGetRecycleShopInfo"},
    {InfoOf<GetRecycleShopItemListResponse>,
     "GetRecycleShopItemList RecycleShopItemSearchAsync _DebugGetRecycleShopItemList _DebugRecycleShopItemSearchAsync"},
    {InfoOf<GetRecycleShopItemUrgentTriggerResponse>, "GetRecycleShopItemUrgentTriggerAsync"},
    {InfoOf<GetServiceStateResponse>, "GetServiceState.php"},
    {InfoOf<GetShipListResponse>, "GetShipList"},
    {InfoOf<GetSnsStateResponse>, "GetSnsState"},
    {InfoOf<GetSPGachaCandidateListResponse>, "GetSPGachaCandidateList"},
    {InfoOf<GetSupportUserInfoResponse>, "GetSupportUserInfo"},
    {InfoOf<GetTowerQuestInfoResponse>, "GetTowerQuestInfo"},
    {InfoOf<GetTowerQuestRankingInfoResponse>, "GetTowerQuestRankingInfo"},
    {InfoOf<GetTutorialPaletteResponse>, "GetTutorialPalette"},
    {InfoOf<GetUrgentQuestBonusResponse>, "GetUrgentQuestBonus GetUrgentQuestBonusAsync"},
    {InfoOf<GetUserProfileResponse>, "GetUserProfile"},
    {InfoOf<GetUserShopSalesLogResponse>, "GetUserShopSalesLog"},
    {InfoOf<GetUUIDResponse>, "_DebugGetUUIDSync"},
    {InfoOf<GetVeltraneCharaInfoResponse>, "GetVeltraneCharaInfo"},
    {InfoOf<GetWarehouseResponse>, "GetWarehouse"},
    {InfoOf<GetWebPageURLResponse>, "GetWebPageURL"},
    {InfoOf<GiveFoodCharaMagResponse>, "GiveFoodCharaMag GiveFoodCharaMagAsync"},
    {InfoOf<GiveFoodCharaPetResponse>, "GiveFoodCharaPet"},
    {InfoOf<GiveFoodDarkerBlastResponse>, "GiveFoodDarkerBlast"},
    {InfoOf<GiveMagDeviceResponse>, "GiveMagDevice GiveMagDeviceAsync"},
    {InfoOf<GrindChipResponse>, "GrindChip GrindChipAsync GrindChipLevelMax GrindChipLevelMaxAsync"},
    {InfoOf<GrindItemResponse>, "GrindItem GrindItemAsync"},
    {InfoOf<InputItemCodeResponse>, "InputItemCode"},
    {InfoOf<LeaveChipDepotResponse>, "LeaveChipDepot"},
    {InfoOf<LeaveWarehouseResponse>, "LeaveWarehouse"},
    {InfoOf<LinkageExpResponse>, "LinkageExp"},
    {InfoOf<LoginResponse>, "Login LoginForVeltraneData"},
    {InfoOf<LogoutResponse>, "Logout"},
    {InfoOf<MainCharaInitSetResponse>, "MainCharaInitSet"},
    {InfoOf<OnDisplayMyShopItemResponse>, "OnDisplayMyShopItemProcessor"},
    {InfoOf<PassMyShopItemResponse>, "PassMyShopItem"},
    {InfoOf<PlayVidedoDudaResponse>, "PlayVidedoDuda _DebugPlayVidedoDuda"},
    {InfoOf<PurchaseACShopItemResponse>, "PurchaseACShopItem PurchaseACShopItemAsync"},
    {InfoOf<PurchaseChargedItemResponse>, "PurchaseChargedItem PurchaseChargedItemAsync"},
    {InfoOf<PurchaseMyShopItemResponse>, "PurchaseMyShopItem"},
    {InfoOf<QuestResultResponse>, "QuestResult QuestResultAsync"},
    {InfoOf<ReceivePanelOrderResponse>, "ReceivePanelOrder ReceivePanelOrderSync"},
    {InfoOf<ReceiveQuestOrderResponse>, "ReceiveQuestOrderAsync ReceiveQuestOrderSync"},
    {InfoOf<ReceiveSBattleRankingRewardResponse>, "ChangeCharaMySet ReceiveSBattleRankingReward"},
    {InfoOf<ReceiveTowerRankingRewardResponse>, "ReceiveTowerRankingReward"},
    {InfoOf<ReceiveUrgentQuestOrderResponse>, "ReceiveUrgentQuestOrderAsync ReceiveUrgentQuestOrderSync"},
    {InfoOf<RecoverDarkerBlastResponse>, "RecoverDarkerBlast"},
    {InfoOf<RecoverPetFoodGaugeResponse>, "RecoverPetFoodGauge"},
    {InfoOf<RecycleItemResponse>, "RecycleItem RecycleItemAsync _DebugRecycleItem _DebugRecycleItemAsync"},
    {InfoOf<RegistPlayerIDNameResponse>, "RegistPlayerIDName"},
    {InfoOf<ReleaseFriendResponse>, "ReleaseFriend"},
    {InfoOf<ReleaseUrgentQuestAreaResponse>, "ReleaseUrgentQuestArea"},
    {InfoOf<ReliefRequestResponse>, "ReliefRequest"},
    {InfoOf<ResetSPGachaCandidateListResponse>, "ResetSPGachaCandidateListAsync"},
    {InfoOf<SaleAcceptBoxItemsResponse>, "SaleAcceptBoxItems SaleAcceptBoxItemsAsync"},
    {InfoOf<SaleItemResponse>, "SaleItem SaleItemAsync"},
    {InfoOf<SaveLinkageExpSettingsResponse>, "SaveLinkageExpSettings"},
    {InfoOf<SBattleQuestEventInfoResponse>, "SBattleQuestEventInfo"},
    {InfoOf<SBattleQuestListResponse>, "SBattleQuestList"},
    {InfoOf<SBattleQuestOrderResponse>, "SBattleQuestOrder SBattleQuestOrderAsync"},
    {InfoOf<SBattleQuestRankingListResponse>, "SBattleQuestRankingList"},
    {InfoOf<SBattleQuestResultResponse>, "SBattleQuestResult SBattleQuestResultAsync"},
    {InfoOf<SearchMyShopItemResponse>, "SearchMyShopItem"},
    {InfoOf<SearchVessaResponse>, "SearchVessa"},
    {InfoOf<SendMailResponse>, "SendMail SendMailAsync"},
    {InfoOf<SendPassPhraseResponse>, "SendPassPhrase"},
    {InfoOf<SetAgeForPurchaseResponse>, "SetAgeForPurchase"},
    {InfoOf<SetGearmaidEventFlagResponse>, "SetGearmaidEventFlag"},
    {InfoOf<SetPassPhraseResponse>, "SetPassPhrase"},
    {InfoOf<SetPushNotificationEnablesResponse>, "SetPushNotificationEnables"},
    {InfoOf<SnsResponse>, "SnsSync"},
    {InfoOf<TakeChipDepotResponse>, "TakeChipDepot"},
    {InfoOf<TakeWarehouseResponse>, "TakeWarehouse"},
    {InfoOf<ToAcceptBoxItemsResponse>, "ToAcceptBoxItems ToAcceptBoxItemsAsync"},
    {InfoOf<TowerQuestResultResponse>, "TowerQuestResult TowerQuestResultAsync"},
    {InfoOf<UrgentQuestResultResponse>, "UrgentQuestResultAsync UrgentQuestResultSync"},
    {InfoOf<UsePremiumSetResponse>, "UsePremiumSet"},
    {InfoOf<VeltraneLoginResponse>, "VeltraneLogin"},
};

const RecordInfo* AnswerTo(std::string_view api) {
  static const auto answerOf = [] {
    std::unordered_map<std::string, const RecordInfo& (*)()> answerOf;
    for (auto& answer : answers)
      for (auto& call : Split(answer.calls, " ")) answerOf[call] = answer.response;
    return answerOf;
  }();
  auto found = answerOf.find(std::string(api));
  return found == answerOf.end() ? nullptr : &found->second();
}

// A value tells its type in its first byte.
bool IsMap(std::string_view messagePack) {
  auto first = messagePack.empty() ? 0 : static_cast<uint8_t>(messagePack[0]);
  return first >> 4 == 0x8 || first == 0xde || first == 0xdf;
}

}  // namespace

Ref<Response> Response::ReplyTo(std::string_view api) {
  const RecordInfo* info = AnswerTo(api);
  return info ? std::static_pointer_cast<Response>(info->make()) : nullptr;
}

std::vector<std::string> Response::Calls() {
  std::vector<std::string> calls;
  for (auto& answer : answers)
    for (auto& call : Split(answer.calls, " ")) calls.push_back(call);
  return calls;
}

Reply Response::ResponseFromObject(std::string_view api, std::string_view body) {
  if (!IsMap(body)) return {nullptr, ReplyFault::NoMap, "the reply is no map"};
  const RecordInfo* info = AnswerTo(api);
  if (!info) return {nullptr, ReplyFault::UnknownApi, "no response answers " + std::string(api)};
  auto [response, error] = MessagePack.Read<Response>(body, *info);
  return {response, response ? ReplyFault::None : ReplyFault::Malformed, error};
}

}  // namespace Tarvex::Common::O::Response
