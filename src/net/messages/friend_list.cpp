#include "net/messages/friend_list.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Friend;

RECORDS(FriendListParam, FriendListParams, MainFriendListParam, MainFriendListParams, SnapShotChipParam)
