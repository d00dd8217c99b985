/*
 * Builds the requests for panel and tower quests, SBattle quests, ranking titles, expeditions,
 * gearmaid quests and leisure games. Each function returns an ApiCall holding names, the character
 * number and a lambda that fills the form later. For most calls the fields are plain copies of the
 * arguments, but quest results also turn a play report and form data into text inside the lambda.
 * Three calls add a fourth part, a set of options, and the others leave those at their defaults.
 */
#include "net/calls/events.hpp"

#include "net/messages/character_messages.hpp"
#include "net/messages/expedition.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "net/messages/leisure.hpp"
#include "net/messages/play_report.hpp"
#include "net/messages/ranking_title.hpp"
#include "net/messages/response.hpp"
#include "net/messages/survival.hpp"
#include "net/messages/tower.hpp"

namespace Api {

ApiCall<ReceivePanelOrderResponse> ReceivePanelOrder(uint32_t charaNO, uint32_t blockId,
                                                     std::optional<uint32_t> supportUserNo, bool isRematch) {
  return {{"ReceivePanelOrderSync", "ReceivePanelOrder"}, charaNO, [=](ApiForm& form) {
            // The start date is taken when the lambda runs, so it marks the moment the form is
            // filled, not the moment the call is built. SBattleQuestOrder instead sends a time
            // chosen by its caller.
            form.DeviceFirst(charaNO, "BLOCKID", blockId, "SUPPORTUSERNO", supportUserNo, "STARTDATE", DateTime::Now(),
                             "REMATCH", Word{isRematch});
          }};
}

// playReport must hold an object, because the lambda dereferences it without a test. Its text is
// made only when the form is filled, while formData is copied when the call is built, so later
// edits to the caller's formData do not reach the form.
ApiCall<TowerQuestResultResponse> TowerQuestResult(uint32_t charaNO, int64_t clearTime, int64_t questOrder,
                                                   std::optional<uint32_t> supportUserNO, DateTime clearDate,
                                                   Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                   const Tarvex::Common::O::Quest::FormData& formData) {
  return {{"TowerQuestResult", "TowerQuestResultAsync"},
          charaNO,
          [=](ApiForm& form) {
            // questOrder travels under the key HPDRFLAG. toString takes a signed number, hence the
            // cast, which leaves character numbers up to 2147483647 unchanged.
            form.UserFirst(charaNO, "CLEARTIME", clearTime, "CLEARDATE", clearDate, "HPDRFLAG", questOrder,
                           "SUPPORTUSERNO", supportUserNO, "SUPPORTPR",
                           playReport->toString(static_cast<int32_t>(charaNO)), "FORMDATA", formData.toString());
          },
          {.countsInMaintenance = true}};
}

ApiCall<CancelTowerQuestOrderResponse> CancelTowerQuestOrder(uint32_t charaNO) {
  return {{"", "CancelTowerQuestOrder"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetTowerQuestInfoResponse> GetTowerQuestInfo(uint32_t charaNO, bool isUraTower) {
  return {
      {"", "GetTowerQuestInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "ISURATOWER", isUraTower); }};
}

// The form lists MODE before ISURATOWER, the reverse of the parameters. Both bool and uint8_t
// convert to each other silently, so swapped arguments would still compile.
ApiCall<GetTowerQuestRankingInfoResponse> GetTowerQuestRankingInfo(uint32_t charaNO, bool isUraTower,
                                                                   uint8_t towerRankingMode) {
  return {{"", "GetTowerQuestRankingInfo"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "MODE", towerRankingMode, "ISURATOWER", isUraTower);
          }};
}

ApiCall<ReceiveTowerRankingRewardResponse> ReceiveTowerRankingReward(uint32_t charaNO, bool isUraTower) {
  return {{"", "ReceiveTowerRankingReward"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "ISURATOWER", isUraTower);
          }};
}

ApiCall<SBattleQuestEventInfoResponse> SBattleQuestEventInfo(uint32_t charaNO) {
  return {{"", "SBattleQuestEventInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<SBattleQuestListResponse> SBattleQuestList(uint32_t charaNO) {
  return {{"", "SBattleQuestList"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<SBattleQuestOrderResponse> SBattleQuestOrder(uint32_t charaNO, uint32_t questNo,
                                                     std::optional<uint32_t> supportUserNo, DateTime startDateTime,
                                                     bool isRematch) {
  return {{"SBattleQuestOrder", "SBattleQuestOrderAsync"},
          charaNO,
          [=](ApiForm& form) {
            // The flag is wrapped in Word, as in ReceivePanelOrder, while ISURATOWER goes in as a
            // bare bool. Removing the wrapper would hand the form a different type.
            form.UserFirst(charaNO, "QUESTNO", questNo, "SUPPORTUSERNO", supportUserNo, "STARTDATETIME", startDateTime,
                           "REMATCH", Word{isRematch});
          },
          {.hasWindow = false}};
}

// Follows TowerQuestResult in its report, form data and options, so a change to how one sends them
// probably concerns the other. The same need for a non-empty playReport holds.
ApiCall<SBattleQuestResultResponse> SBattleQuestResult(uint32_t charaNO, int32_t currentPhase, int32_t currentScore,
                                                       int64_t actionPoint, std::optional<uint32_t> supportUserNO,
                                                       DateTime clearDate,
                                                       Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                       const Tarvex::Common::O::Quest::FormData& formData) {
  return {{"SBattleQuestResult", "SBattleQuestResultAsync"},
          charaNO,
          [=](ApiForm& form) {
            // Each value is tied to its key, not to its place in the signature: actionPoint goes
            // before the score here but comes after it in the parameters.
            form.UserFirst(charaNO, "PHASE", currentPhase, "ACTIONPOINT", actionPoint, "SCORE", currentScore,
                           "CLEARDATE", clearDate, "SUPPORTUSERNO", supportUserNO, "SUPPORTPR",
                           playReport->toString(static_cast<int32_t>(charaNO)), "FORMDATA", formData.toString());
          },
          {.countsInMaintenance = true}};
}

ApiCall<SBattleQuestRankingListResponse> SBattleQuestRankingList(uint32_t charaNO, int32_t rankBase,
                                                                 int32_t rankingType) {
  return {{"", "SBattleQuestRankingList"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "RANKBASE", rankBase, "RANKINGTYPE", rankingType);
          }};
}

ApiCall<ReceiveSBattleRankingRewardResponse> ReceiveSBattleRankingReward(uint32_t charaNO) {
  return {{"", "ReceiveSBattleRankingReward"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<GetRankingTitleResponse> GetRankingTitle(uint32_t charaNO, int32_t rankingTitleBase) {
  return {{"", "GetRankingTitle"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "RANKINGKBASE", rankingTitleBase);
          }};
}

// Returns the same response type as GetRankingTitle, so the caller can refresh its titles from the
// update's own answer.
ApiCall<GetRankingTitleResponse> UpdateCharaRankingTitleBySettingRankingTitle(uint32_t charaNO, int64_t dataNo) {
  return {{"", "UpdateCharaRankingTitleBySettingRankingTitle"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "DATANO", dataNo);
          }};
}

// Uses the plain Response type, the only call here without a response type of its own or one
// shared with a sibling call.
ApiCall<Response> ResetRankingTitleNewFlg(uint32_t charaNO) {
  return {{"", "ResetRankingTitleNewFlg"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<ExpeditionListResponse> ExpeditionList(uint32_t charaNO) {
  return {{"", "ExpeditionList"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<ExpeditionResultResponse> ExpeditionResult(uint32_t charaNO, uint8_t type, int32_t questNo) {
  // Only the first name is filled, the same shape AtSyncGateway in community.cpp gives its calls;
  // the other calls here all fill the second.
  return {{"ExpeditionResult", ""}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TYPE", type, "QUESTNO", questNo);
          }};
}

ApiCall<GetGearmaidQuestListResponse> GetGearmaidQuestList(uint32_t charaNO, uint32_t areaNo, uint32_t questNo,
                                                           uint32_t mode) {
  return {{"", "GetGearmaidQuestList"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "AREANO", areaNo, "QUESTNO", questNo, "MODE", mode);
          }};
}

// The list is copied into the call and sent under one key, with no check for an empty list or
// repeated IDs.
ApiCall<SetGearmaidEventFlagResponse> SetGearmaidEventFlag(uint32_t charaNO, const std::vector<int32_t>& gearmaidIDs) {
  return {{"", "SetGearmaidEventFlag"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "GEARMAIDID_[1]", gearmaidIDs);
          }};
}

ApiCall<GetLeisureInfoResponse> GetLeisureInfo(uint32_t charaNO) {
  return {{"", "GetLeisureInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<EnterVidedoDudaResponse> EnterVidedoDuda(uint32_t charaNO) {
  return {{"", "EnterVidedoDuda"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

// ticketType reaches the form as the enum itself, without a cast to a number, so the form has to
// accept that type.
ApiCall<PlayVidedoDudaResponse> PlayVidedoDuda(uint32_t charaNO, Tarvex::Common::O::Leisure::TicketTypes ticketType) {
  return {{"", "PlayVidedoDuda"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "TICKETTYPE", ticketType); }};
}

// isContinue is a uint8_t and is sent as given; a value such as 2 is not reduced to 0 or 1 here.
ApiCall<FinishVidedoDudaResponse> FinishVidedoDuda(uint32_t charaNO, uint8_t isContinue) {
  return {{"", "FinishVidedoDuda"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "CONTINUE", isContinue); }};
}

}  // namespace Api
