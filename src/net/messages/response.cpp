#include "net/messages/response.hpp"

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

}  // namespace Tarvex::Common::O::Response
