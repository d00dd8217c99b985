/*
 * Builds the requests for friends, mail and invitations. Most functions pair their call names with
 * a lambda that fills an ApiForm through UserFirst or DeviceFirst, while a few list the fields one
 * by one with Add to set their own order. Three mail calls exist in two forms, where the plain one
 * takes the Async one and swaps its names through AtSyncGateway, so the fields are written in one
 * place only. The lambdas hold copies of their arguments, strings and lists included, because they
 * run after the builder has returned.
 */
#include "net/calls/community.hpp"

#include "net/messages/friend.hpp"
#include "net/messages/invitation.hpp"
#include "net/messages/mail.hpp"

namespace Api {

// Takes the call by value and replaces only its pair of names, leaving the character number, the
// form lambda and any options as they were. SendMailAsync's pair {"", "SendMailAsync"} thus
// becomes {"SendMail", ""}: the name moves to the first slot and the second is emptied. The
// callers pass string literals, whose text lives as long as the program, so the view stays valid
// wherever it is kept.
template <class R>
static ApiCall<R> AtSyncGateway(ApiCall<R> call, std::string_view name) {
  call.names = {name, ""};
  return call;
}

ApiCall<GetFriendSummaryListResponse> GetFriendSummaryList(uint32_t charaNO, FRIEND_LIST_TYPES type) {
  return {{"", "GetFriendSummaryList"}, charaNO, [=](ApiForm& form) {
            // Add takes markers such as ApiForm::User on their own and ordinary fields as a key
            // followed by its value, so a dropped argument shifts the pairs after it. The token
            // stands before ONLYGUEST here, unlike in SearchVessa and the mail calls that put it
            // last. ONLYGUEST is false for FRIEND and true for GUEST, or for any value added to
            // the enum later.
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token,
                     "ONLYGUEST", type != FRIEND_LIST_TYPES::FRIEND);
          }};
}

ApiCall<GetFriendInfoResponse> GetFriendInfo(uint32_t charaNO, uint32_t friendNO, uint8_t getType) {
  return {{"", "GetFriendInfo"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "FRIENDNO", friendNO, "GETTYPE", getType);
          }};
}

ApiCall<GetSupportUserInfoResponse> GetSupportUserInfo(uint32_t charaNO, uint32_t friendNO, int32_t vessaClass) {
  return {{"", "GetSupportUserInfo"}, charaNO, [=](ApiForm& form) {
            // friendNO is sent as SUPPORTUSERNO here, whereas GetFriendInfo sends its own friendNO
            // as FRIENDNO.
            form.UserFirst(charaNO, "SUPPORTUSERNO", friendNO, "CLASS", vessaClass);
          }};
}

ApiCall<SearchVessaResponse> SearchVessa(uint32_t charaNO, uint32_t vessaKind, const std::string& text) {
  return {{"", "SearchVessa"}, charaNO, [=](ApiForm& form) {
            // The character number comes straight after the user here, ahead of the device and
            // client version, which is a different order from the other Add calls.
            form.Add(ApiForm::User, "CHARANO", charaNO, ApiForm::Device, ApiForm::ClientVersion, "SEARCHKIND",
                     vessaKind, "TEXT", text, ApiForm::Token);
          }};
}

ApiCall<FriendRequestResponse> FriendRequest(uint32_t charaNO, uint32_t toUserNO, const std::string& comment) {
  return {{"", "FriendRequest"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "TOUSERNO", toUserNO, "COMMENT", comment);
          }};
}

ApiCall<CancelFriendRequestResponse> CancelFriendRequest(uint32_t charaNO, uint32_t toUserNO) {
  return {{"", "CancelFriendRequest"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO, "TOUSERNO", toUserNO); }};
}

ApiCall<ReleaseFriendResponse> ReleaseFriend(uint32_t charaNO, uint32_t releaseFriendNO) {
  return {{"", "ReleaseFriend"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "RELEASEFRIENDNO", releaseFriendNO);
          }};
}

// acceptFlag is passed on as a plain number with no range check, so the caller must supply a value
// the server understands.
ApiCall<FriendRequestReplyResponse> FriendRequestReply(uint32_t charaNO, uint32_t toUserNO, uint32_t acceptFlag) {
  return {{"", "FriendRequestReply"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "TOUSERNO", toUserNO, "ACCEPTFLAG", acceptFlag);
          }};
}

ApiCall<GetFriendRequestListResponse> GetFriendRequestList(uint32_t charaNO) {
  return {{"", "GetFriendRequestList"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

// Sends the same single field as GetFriendRequestList; only the call name and the response type
// tell the two apart.
ApiCall<GetFriendRequestListForMeResponse> GetFriendRequestListForMe(uint32_t charaNO) {
  return {{"", "GetFriendRequestListForMe"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetFriendCharaBasicInfoListResponse> GetFriendCharaBasicInfoList(uint32_t charaNO,
                                                                         const std::vector<uint32_t>& reqUserNos) {
  return {{"", "GetFriendCharaBasicInfoList"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "REQUSERNO_[1]", reqUserNos);
          }};
}

ApiCall<GetMailListResponse> GetMailList(uint32_t charaNO, std::optional<int32_t> getType) {
  return {{"", "GetMailListAsync"}, charaNO, [=](ApiForm& form) {
            // getType goes in as the optional itself. No default is put in its place here, so an
            // empty one reaches the form as empty.
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "CHARANO", charaNO, ApiForm::Token,
                     "GETTYPE", getType);
          }};
}

ApiCall<SendMailResponse> SendMailAsync(uint32_t charaNO, bool isCorvanth, uint32_t destUserNO,
                                        const std::string& subject, const std::string& body, int64_t itemNO) {
  return {{"", "SendMailAsync"}, charaNO, [=](ApiForm& form) {
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "ISCORVANTH", isCorvanth, "CHARANO",
                     charaNO, "DESTUSERNO", destUserNO, "SUBJECT", subject, "BODY", body, "ITEMNO", itemNO,
                     ApiForm::Token);
          }};
}

ApiCall<DeleteMailResponse> DeleteMailAsync(uint32_t charaNO, const std::vector<bool>& isCorvanth,
                                            const std::vector<uint32_t>& kind, const std::vector<int64_t>& mailNO) {
  return {{"", "DeleteMailAsync"}, charaNO, [=](ApiForm& form) {
            // The three lists are sent separately, and nothing here compares their lengths or
            // matches up their entries. The form order is flag, number, kind, while the parameters
            // run flag, kind, number, so take care when editing either.
            form.UserFirst(charaNO, "ISCORVANTH_[1]", isCorvanth, "MAILNO_[1]", mailNO, "KIND_[1]", kind);
          }};
}

ApiCall<GetMailBodyResponse> GetMailBodyAsync(uint32_t charaNO, bool isCorvanth, uint32_t kind,
                                              const std::vector<int64_t>& mailNOs,
                                              const std::vector<int64_t>& readNOs) {
  return {{"", "GetMailBodyAsync"}, charaNO, [=](ApiForm& form) {
            // One ISCORVANTH flag and one KIND cover every number in mailNOs, so mails that differ
            // in either need separate calls. readNOs travels as a second list of its own, with no
            // check for numbers found in both.
            form.Add(ApiForm::User, ApiForm::Device, ApiForm::ClientVersion, "ISCORVANTH", isCorvanth, "CHARANO",
                     charaNO, "KIND", kind, "MAILNO_[1]", mailNOs, "READEDNO_[1]", readNOs, ApiForm::Token);
          }};
}

// Any change to the fields belongs in SendMailAsync, since this call reuses its lambda and differs
// in names alone.
ApiCall<SendMailResponse> SendMail(uint32_t charaNO, bool isCorvanth, uint32_t destUserNO, const std::string& subject,
                                   const std::string& body, int64_t itemNO) {
  return AtSyncGateway(SendMailAsync(charaNO, isCorvanth, destUserNO, subject, body, itemNO), "SendMail");
}

ApiCall<DeleteMailResponse> DeleteMail(uint32_t charaNO, const std::vector<bool>& isCorvanth,
                                       const std::vector<uint32_t>& kind, const std::vector<int64_t>& mailNO) {
  return AtSyncGateway(DeleteMailAsync(charaNO, isCorvanth, kind, mailNO), "DeleteMail");
}

ApiCall<GetMailBodyResponse> GetMailBody(uint32_t charaNO, bool isCorvanth, uint32_t kind,
                                         const std::vector<int64_t>& mailNOs, const std::vector<int64_t>& readNOs) {
  return AtSyncGateway(GetMailBodyAsync(charaNO, isCorvanth, kind, mailNOs, readNOs), "GetMailBody");
}

ApiCall<GetMailAttachItemResponse> GetMailAttachItem(uint32_t charaNO, bool isCorvanth, int64_t mailNO,
                                                     int64_t masterNO, int32_t idx) {
  return {{"GetMailAttachItem", "GetMailAttachItemAsync"}, charaNO, [=](ApiForm& form) {
            form.UserFirst(charaNO, "ISCORVANTH", isCorvanth, "MAILNO", mailNO, "MASTERNO", masterNO, "IDX", idx);
          }};
}

// The form names no mail and no item, only the character, unlike GetMailAttachItem, which picks
// one attachment by mail, master number and index.
ApiCall<GetMailAttachItemAllResponse> GetMailAttachItemAll(uint32_t charaNO) {
  return {
      {"GetMailAttachItemAll", "GetMailAttachItemAllAsync"}, charaNO, [=](ApiForm& form) { form.UserFirst(charaNO); }};
}

ApiCall<GetInvInfoResponse> GetInvInfoAsync(uint32_t charaNO) {
  return {{"", "GetInvInfoAsync"}, charaNO, [=](ApiForm& form) { form.DeviceFirst(charaNO); }};
}

ApiCall<CheckInvInfoResponse> CheckInvInfo(uint32_t charaNO, const std::string& code, int64_t termId) {
  return {{"CheckInvInfo", "CheckInvInfoAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "CODE", code, "TERMID", termId);
          }};
}

// The last parameter, id, is sent as REWARDID; termId and id are both int64_t, so the compiler
// will not notice if they are swapped.
ApiCall<GetInvRewardInfoResponse> GetInvRewardInfo(uint32_t charaNO, uint8_t type, int64_t termId, int64_t id) {
  return {{"GetInvRewardInfo", "GetInvRewardInfoAsync"}, charaNO, [=](ApiForm& form) {
            form.DeviceFirst(charaNO, "TYPE", type, "TERMID", termId, "REWARDID", id);
          }};
}

}  // namespace Api
