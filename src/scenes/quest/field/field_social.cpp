/*
 * Fills the card of a player met in the field and tells whether something stands in the way of a
 * friendship with him. Both take the same RequestFriend and compare or complete it with the
 * player's own data in Global::friend_.
 */
#include "scenes/quest/field/field_social.hpp"

#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/ranking_title_data.hpp"
#include "state/global_friend.hpp"

void FieldSocialControl::Show(const Parameter::Quest::RequestFriend& met) {
  using Title = Tarvex::Common::O::Response::RankingTitleType;
  Parameter::Friend::VessaCommonInfo player;
  player.playerIDName = met.PlayerIDName;
  player.charaName = met.CharaName;
  player.vessaClass = met.CharaClass;
  player.level = static_cast<int16_t>(met.CharaClassLevel);
  player.race = met.CharaRace;
  player.boostChip = met.Chip;
  // Free text written by another player, so it passes the filter before it is shown.
  player.vessaComment = SmutFilterUtils::Filter(met.UserComment);
  player.rankingTitleQuestType =
      RankingTitleDefinition::Serializer::ConvertRankingQuestType(static_cast<Title>(met.rankingTitleQuestType));
  player.rankingTitleRankingNumber = met.rankingTitleNumber;
  PlayerCard::Show(player, Global::friend_->RankingTitleJoinRankingNumber);
}

const char* RefusalOfFriendship(const Parameter::Quest::RequestFriend& met) {
  constexpr int mostFriends = Definition::GameSetting::MaxFriendNum, mostRequests = 100;
  const GlobalFriend& own = *Global::friend_;
  // The player's own limits are tested first and have their own line, so it is the one given when
  // both sides are full. Reaching a limit is enough: with 100 requests sent, no other is possible.
  if (std::ssize(own.Friends) >= mostFriends || own.SentFriendRequestCount >= mostRequests) return "quest_line_14";
  if (met.FriendCount >= mostFriends || met.SentFriendRequestCount >= mostRequests ||
      met.ReceivedFriendRequestCount >= mostRequests)
    return "quest_line_13";
  // Null means that nothing stands in the way.
  return nullptr;
}
