#include "net/messages/friend_item.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;

RECORDS(FriendItemCommon, FriendChipExParams, FriendWeaponExParams)
KINDS(FriendItemExParams, FriendChipExParams, FriendWeaponExParams)
