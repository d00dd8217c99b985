#include "net/messages/friend.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Friend;
using namespace Tarvex::Common::O::Response;

RECORDS(FriendBase, FriendSummary, FriendRequestParam, SearchVessaListParam, FriendGuest, SupportUser,
        GetFriendSummaryListResponse, GetSupportUserInfoResponse, GetFriendInfoResponse, GetFriendGuestListResponse,
        GetFriendRequestListForMeResponse, GetFriendRequestListResponse, SearchVessaResponse,
        GetFriendCharaBasicInfoListResponse, FriendRequestResponse, FriendRequestReplyResponse,
        CancelFriendRequestResponse, ReleaseFriendResponse, SendGoodJobResponse)
