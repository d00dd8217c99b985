#include "net/calls/quests.hpp"

#include "net/messages/event_battle.hpp"
#include "net/messages/play_report.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quest_field.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/messages/raid.hpp"
#include "net/messages/response.hpp"

namespace Api {

ApiCall<GetQuestListResponse> GetQuestList(uint32_t charaNO, int32_t areaNO, int32_t questNO, GetQuestType type,
                                           bool isGetCompleteInfo, uint8_t eventType) {
  return {{"", "GetQuestList"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "AREANO", areaNO, "QUESTNO", questNO, "GETQUESTTYPE", type, "GETCOMPLETEINFO",
                           isGetCompleteInfo, "GETEVENTTYPE", eventType);
          }};
}

ApiCall<GetQuestListResponse> GetVessaQuestList(uint32_t charaNO, int32_t areaNO, int32_t questNO,
                                                bool isGetCompleteInfo) {
  return GetQuestList(charaNO, areaNO, questNO, GetQuestType::Vessa, isGetCompleteInfo, 0);
}

ApiCall<GetQuestListResponse> GetStoryQuestList(uint32_t charaNO, int32_t episode, int32_t areaNO, int32_t questNO,
                                                bool isGetCompleteInfo) {
  const auto type = episode == 2   ? GetQuestType::StoryEp2
                    : episode == 3 ? GetQuestType::StoryEp3
                                   : GetQuestType::StoryEp1;
  return GetQuestList(charaNO, areaNO, questNO, type, isGetCompleteInfo, 0);
}

ApiCall<GetQuestListResponse> GetSpecialQuestList(uint32_t charaNO) {
  return GetQuestList(charaNO, 0, 0, GetQuestType::Special, false, 0);
}

ApiCall<GetQuestListResponse> GetUrgnetQuestList(uint32_t charaNO) {
  return GetQuestList(charaNO, 0, 0, GetQuestType::Urgnet, false, 0);
}

ApiCall<GetQuestListResponse> GetDPSQuestList(uint32_t charaNO) {
  return GetQuestList(charaNO, 0, 0, GetQuestType::Urgnet, false, 1);
}

ApiCall<GetQuestListResponse> GetTutorialQuestList(uint32_t charaNO) {
  return GetQuestList(charaNO, 0, 0, GetQuestType::TutorialQuest, false, 0);
}

ApiCall<GetQuestListResponse> GetSeriesQuestList(uint32_t charaNO) {
  return {{"", "GetSeriesQuestList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<ReceiveQuestOrderResponse> ReceiveQuestOrder(uint32_t charaNO, uint32_t questNO,
                                                     std::optional<uint32_t> supportUserNO, bool isRematch) {
  return {{"ReceiveQuestOrderSync", "ReceiveQuestOrderAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "QUESTNO", questNO, "SUPPORTUSERNO", supportUserNO, "REMATCH", Word{isRematch});
          }};
}

ApiCall<CancelQuestOrderResponse> CancelQuestOrder(uint32_t charaNO,
                                                   const std::optional<std::vector<int32_t>>& encountUser) {
  return {{"", "CancelQuestOrder"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ENCOUNTUSERNO_[1]", encountUser);
          }};
}

ApiCall<QuestResultResponse> QuestResult(uint32_t charaNO, uint32_t medalNum, const std::vector<int32_t>& encountUser,
                                         int64_t questOrder, std::optional<uint32_t> supportUserNO,
                                         Ref<Tarvex::Common::O::Quest::PlayReport> playReport) {
  return {{"QuestResult", "QuestResultAsync"},
          charaNO,
          [=](ApiForm& form) {
            form.UserFirst(charaNO, "MEDALNUM", medalNum, "ENCOUNTUSERNO_[1]", encountUser, "HPDRFLAG", questOrder,
                           "SUPPORTUSERNO", supportUserNO, "SUPPORTPR",
                           playReport->toString(static_cast<int32_t>(charaNO)));
          },
          {.countsInMaintenance = true}};
}

ApiCall<ChangeQuestClearRewardStatusResponse> ChangeQuestClearRewardStatus(uint32_t charaNO, int32_t questNo) {
  return {{"", "ChangeQuestClearRewardStatus"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "QUESTNO", questNo);
          }};
}

ApiCall<ReceiveUrgentQuestOrderResponse> ReceiveUrgentQuestOrder(uint32_t charaNO, uint32_t questNO,
                                                                 std::optional<uint32_t> supportUserNO,
                                                                 int32_t encountCharaNo, DateTime encountDateTime,
                                                                 DateTime startDateTime, int32_t triggerUsedNum,
                                                                 bool isRematch, int64_t receiveToHP) {
  return {{"ReceiveUrgentQuestOrderSync", "ReceiveUrgentQuestOrderAsync"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, "QUESTNO", questNO,
                     "SUPPORTUSERNO", supportUserNO, "ENCOUNTCHARANO", encountCharaNo, "ENCOUNTDATETIME",
                     encountDateTime, "STARTDATETIME", startDateTime, "TRIGGERUSEDNUM", triggerUsedNum, "REMATCH",
                     Word{isRematch}, ApiForm::Token, "RECEIVETOBOSSHP", receiveToHP);
          }};
}

ApiCall<CancelUrgentQuestOrderResponse> CancelUrgentQuestOrder(uint32_t charaNO) {
  return {{"", "CancelUrgentQuestOrder"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<UrgentQuestResultResponse> UrgentQuestResult(uint32_t charaNO, int64_t damage, int32_t charaHp,
                                                     int64_t questOrder, std::optional<uint32_t> supportUserNO,
                                                     DateTime clearDateTime,
                                                     Ref<Tarvex::Common::O::Quest::PlayReport> playReport,
                                                     const Tarvex::Common::O::Quest::FormData& formData) {
  return {{"UrgentQuestResultSync", "UrgentQuestResultAsync"},
          charaNO,
          [=](ApiForm& form) {
            form.UserFirst(charaNO, "DAMAGE", damage, "CHARAHP", charaHp, "HPDRFLAG", questOrder, "SUPPORTUSERNO",
                           supportUserNO, "CLEARDATETIME", clearDateTime, "SUPPORTPR",
                           playReport->toString(static_cast<int32_t>(charaNO)), "FORMDATA", formData.toString());
          },
          {.countsInMaintenance = true}};
}

ApiCall<ReliefRequestResponse> ReliefRequest(uint32_t charaNO, int32_t questNo,
                                             const std::optional<std::vector<int32_t>>& friendNo) {
  return {{"", "ReliefRequest"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token,
                     "QUESTNO", questNo, "TOFRIENDNOS_[1]", friendNo);
          }};
}

ApiCall<ReleaseUrgentQuestAreaResponse> ReleaseUrgentQuestArea(uint32_t charaNO) {
  return {{"", "ReleaseUrgentQuestArea"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetUrgentQuestBonusResponse> GetUrgentQuestBonus(uint32_t charaNO) {
  return {
      {"GetUrgentQuestBonus", "GetUrgentQuestBonusAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<Response> CheckMainUrgencyQuestMail(uint32_t charaNO) {
  return {{"", "CheckMainUrgencyQuestMail"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetRaidEventInfoResponse> GetRaidEventInfo(uint32_t charaNO, int32_t showHistory) {
  return {
      {"", "GetRaidEventInfo"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO, "SHOWHISTORY", showHistory); }};
}

ApiCall<GetRaidDPSInfoResponse> GetRaidDPSInfo(uint32_t charaNO, Tarvex::Common::O::Quest::DPSRankMode rankMode,
                                               int32_t page, int32_t mode, int32_t showHistroy) {
  return {{"", "GetRaidDPSInfo"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "RANKTYPE", rankMode, "PAGE", page, "MODE", mode, "SHOWHISTORY", showHistroy);
          }};
}

ApiCall<GetEventBattleCharaDetailListResponse> GetEventBattleCharaDetail(
    const std::vector<uint32_t>& eventBattleCharaIDList) {
  return {{"", "GetEventBattleCharaDetailList"}, 0, [=](ApiForm& form) {
            form.Add(ApiForm::Device, ApiForm::ClientVersion, ApiForm::Token, ApiForm::User, "EVENTBATTLECHARAID_[0]",
                     eventBattleCharaIDList);
          }};
}

}  // namespace Api
