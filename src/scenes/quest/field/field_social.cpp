#include "scenes/quest/field/field_social.hpp"

#include "framework/app/global.hpp"
#include "model/ranking_title_data.hpp"
#include "state/global_friend.hpp"

void FieldSocialControl::Show(const Parameter::Quest::RequestFriend& met) {
  PlayerCard::Show(met);
  using Title = Tarvex::Common::O::Response::RankingTitleType;
  ShowTitle(RankingTitleDefinition::Serializer::ConvertRankingQuestType(static_cast<Title>(met.rankingTitleQuestType)),
            met.rankingTitleNumber);
}

const char* RefusalOfFriendship(const Parameter::Quest::RequestFriend& met) {
  constexpr int mostFriends = 50, mostRequests = 100;
  const GlobalFriend& own = *Global::friend_;
  if (std::ssize(own.Friends) >= mostFriends || own.SentFriendRequestCount >= mostRequests) return "quest_line_14";
  if (met.FriendCount >= mostFriends || met.SentFriendRequestCount >= mostRequests ||
      met.ReceivedFriendRequestCount >= mostRequests)
    return "quest_line_13";
  return nullptr;
}
