/*
 * Declares the conversion of server records into player objects, one overload for each kind of
 * record, and a helper for whole lists.
 */
#pragma once
#include "model/friend.hpp"
#include "net/messages/friend.hpp"

// Other players, from what the server tells of them.
Ref<Parameter::Friend::VessaFriendInfo> FriendInfoSerializer(const Tarvex::Common::O::Friend::FriendSummary& record);
Ref<Parameter::Friend::VessaFriendRequestInfo> FriendInfoSerializer(
    const Tarvex::Common::O::Friend::FriendRequestParam& record);
Ref<Parameter::Friend::VessaSearchInfo> FriendInfoSerializer(
    const Tarvex::Common::O::Friend::SearchVessaListParam& record);

// The record type picks the overload, and the results are held as their common base. Order is
// kept, and an empty list stays empty.
template <class Record>
std::vector<Ref<Parameter::Friend::VessaCommonInfo>> PlayersOf(const std::vector<Record>& records) {
  std::vector<Ref<Parameter::Friend::VessaCommonInfo>> players;
  for (auto& record : records) players.push_back(FriendInfoSerializer(record));
  return players;
}
