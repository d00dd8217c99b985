/*
 * Turns the server's records of friends, friendship requests and search results into the objects
 * that the lists show. MakeInfo copies what the three kinds of record share, and the
 * FriendInfoSerializer overloads add the fields of their own kind.
 */
#include "scenes/lobby/community/friend_info.hpp"

#include "model/ranking_title_data.hpp"

using namespace Parameter::Friend;
using namespace Tarvex::Common::O::Friend;

namespace {
// Info is the type to create; the record is taken as its base, so just the common fields can be
// read here.
template <class Info>
Ref<Info> MakeInfo(const FriendBase& record) {
  auto info = New<Info>();
  info->userNo = record.userno;
  info->playerIDName = record.playeridname;
  info->charaNo = static_cast<int32_t>(record.charano);
  info->charaName = record.charaname;
  // The cast does not check the number, so the server's values have to agree with the enumeration.
  // The same holds for race and gender.
  info->vessaClass = static_cast<Definition::VessaClass>(record.classType);
  info->level = record.level;
  info->race = static_cast<Definition::Race>(record.racetype);
  info->gender = static_cast<Definition::Gender>(record.sextype);
  // Without a boosted chip the field is left unset, and BoostChip then hides itself.
  if (record.boostedChip) info->boostChip = ItemSerializer::Chip::BaseData::FriendSetupParameter(*record.boostedChip);
  info->diffLoginDate = record.difdateminute;
  info->vessaComment = record.vessacomment;
  info->rankingTitleQuestType = RankingTitleDefinition::Serializer::ConvertRankingQuestType(record.rankingTitleType);
  info->rankingTitleRankingNumber = record.rankingTitleRank;
  return info;
}
}  // namespace

Ref<VessaFriendInfo> FriendInfoSerializer(const FriendSummary& record) {
  auto info = MakeInfo<VessaFriendInfo>(record);
  // The friend list sorts by this date, which the common type does not have.
  info->friendAllowDate = record.friendallowdate;
  info->isLocked = record.islocked;
  info->useable = record.useable;
  info->waitTime = record.waittime;
  info->getFun = record.getfun;
  info->todayGoodJobReceivedCount = record.todayGoodJobReceivedCount;
  return info;
}

Ref<VessaFriendRequestInfo> FriendInfoSerializer(const FriendRequestParam& record) {
  auto info = MakeInfo<VessaFriendRequestInfo>(record);
  info->requestDate = record.requestDate;
  return info;
}

Ref<VessaSearchInfo> FriendInfoSerializer(const SearchVessaListParam& record) {
  auto info = MakeInfo<VessaSearchInfo>(record);
  info->friendFlgMain = record.friendflg;
  info->friendFlgMobile = record.mobilefriendflg;
  info->responseFlg = record.responseFlg;
  info->requestFlg = record.requestFlg;
  return info;
}
