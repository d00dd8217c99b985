/*
 * Declares the builders of requests about friends, mail and invitations, each returning an ApiCall
 * typed by its response. The first argument is the character number throughout, and the rest
 * become form fields when the call's lambda runs. SendMail, DeleteMail and GetMailBody take the
 * same arguments as their Async namesakes and fill the same form, differing only in the names the
 * call carries.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "net/api_call.hpp"

namespace Tarvex::Common::O::Response {
// These names are enough to declare the functions below. A caller that looks inside a response
// needs its full definition from net/messages, which community.cpp includes for itself.
struct CancelFriendRequestResponse;
struct CheckInvInfoResponse;
struct DeleteMailResponse;
struct FriendRequestReplyResponse;
struct FriendRequestResponse;
struct GetFriendCharaBasicInfoListResponse;
struct GetFriendInfoResponse;
struct GetFriendRequestListForMeResponse;
struct GetFriendRequestListResponse;
struct GetFriendSummaryListResponse;
struct GetInvInfoResponse;
struct GetInvRewardInfoResponse;
struct GetMailAttachItemAllResponse;
struct GetMailAttachItemResponse;
struct GetMailBodyResponse;
struct GetMailListResponse;
struct GetSupportUserInfoResponse;
struct ReleaseFriendResponse;
struct SearchVessaResponse;
struct SendMailResponse;
}  // namespace Tarvex::Common::O::Response

// Calls about friends, mail and invitations.
enum class FRIEND_LIST_TYPES : int32_t { FRIEND, GUEST };

namespace Api {
using namespace Tarvex::Common::O::Response;

// type is reduced to one yes-or-no field, true for everything but FRIEND.
ApiCall<GetFriendSummaryListResponse> GetFriendSummaryList(uint32_t charaNO, FRIEND_LIST_TYPES type);
ApiCall<GetSupportUserInfoResponse> GetSupportUserInfo(uint32_t charaNO, uint32_t friendNO, int32_t vessaClass);
ApiCall<SearchVessaResponse> SearchVessa(uint32_t charaNO, uint32_t vessaKind, const std::string& text);
// comment is copied into the call, so the caller's string may change or go away once this returns.
ApiCall<FriendRequestResponse> FriendRequest(uint32_t charaNO, uint32_t toUserNO, const std::string& comment);
ApiCall<CancelFriendRequestResponse> CancelFriendRequest(uint32_t charaNO, uint32_t toUserNO);
ApiCall<ReleaseFriendResponse> ReleaseFriend(uint32_t charaNO, uint32_t releaseFriendNO);
ApiCall<FriendRequestReplyResponse> FriendRequestReply(uint32_t charaNO, uint32_t toUserNO, uint32_t acceptFlag);
ApiCall<GetFriendRequestListResponse> GetFriendRequestList(uint32_t charaNO);
ApiCall<GetFriendRequestListForMeResponse> GetFriendRequestListForMe(uint32_t charaNO);
ApiCall<GetFriendCharaBasicInfoListResponse> GetFriendCharaBasicInfoList(uint32_t charaNO,
                                                                         const std::vector<uint32_t>& reqUserNos);

// Pass std::nullopt to give no type; the empty optional is handed on without a default.
ApiCall<GetMailListResponse> GetMailList(uint32_t charaNO, std::optional<int32_t> getType);
ApiCall<SendMailResponse> SendMailAsync(uint32_t charaNO, bool isCorvanth, uint32_t destUserNO,
                                        const std::string& subject, const std::string& body, int64_t itemNO);
// The lists should be built together, entry by entry, since no length check is made before they go
// into the form.
ApiCall<DeleteMailResponse> DeleteMailAsync(uint32_t charaNO, const std::vector<bool>& isCorvanth,
                                            const std::vector<uint32_t>& kind, const std::vector<int64_t>& mailNO);
// The flag and the kind apply to the whole of mailNOs, while DeleteMailAsync takes one of each per
// entry.
ApiCall<GetMailBodyResponse> GetMailBodyAsync(uint32_t charaNO, bool isCorvanth, uint32_t kind,
                                              const std::vector<int64_t>& mailNOs, const std::vector<int64_t>& readNOs);
// mailNO and masterNO are neighbours of the same type, so a swap compiles without a warning; keep
// the order when calling.
ApiCall<GetMailAttachItemResponse> GetMailAttachItem(uint32_t charaNO, bool isCorvanth, int64_t mailNO,
                                                     int64_t masterNO, int32_t idx);
ApiCall<GetMailAttachItemAllResponse> GetMailAttachItemAll(uint32_t charaNO);
ApiCall<GetInvInfoResponse> GetInvInfoAsync(uint32_t charaNO);
ApiCall<CheckInvInfoResponse> CheckInvInfo(uint32_t charaNO, const std::string& code, int64_t termId);
ApiCall<GetInvRewardInfoResponse> GetInvRewardInfo(uint32_t charaNO, uint8_t type, int64_t termId, int64_t id);

// No screen makes these calls: they are for tools that talk to the servers through the client's code.
ApiCall<GetFriendInfoResponse> GetFriendInfo(uint32_t charaNO, uint32_t friendNO, uint8_t getType);
// Must keep the parameter list of SendMailAsync, as the arguments are forwarded to it one for one.
ApiCall<SendMailResponse> SendMail(uint32_t charaNO, bool isCorvanth, uint32_t destUserNO, const std::string& subject,
                                   const std::string& body, int64_t itemNO);
ApiCall<DeleteMailResponse> DeleteMail(uint32_t charaNO, const std::vector<bool>& isCorvanth,
                                       const std::vector<uint32_t>& kind, const std::vector<int64_t>& mailNO);
ApiCall<GetMailBodyResponse> GetMailBody(uint32_t charaNO, bool isCorvanth, uint32_t kind,
                                         const std::vector<int64_t>& mailNOs, const std::vector<int64_t>& readNOs);

}  // namespace Api
