#include "scenes/quest/field/field_social.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "framework/util/misc_utils.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/ranking_title_data.hpp"
#include "state/global_friend.hpp"

using namespace Contents::Text::Database;

namespace {
std::string NameOr(const std::string& name) {
  return name.empty() ? GetString_UI("player_name_non") : SmutFilterUtils::FilterName(name);
}

std::string RaceName(Definition::Race race) {
  constexpr const char* names[]{"human", "riviru", "cast", "duman"};
  const auto number = static_cast<std::size_t>(race);
  return number < std::size(names) ? GetString_UI(names[number]) : "";
}
}  // namespace

void FieldSocialControl::Show(const Parameter::Quest::RequestFriend& met) {
  playerIDName_->text = NameOr(met.PlayerIDName);
  characterName_->text = NameOr(met.CharaName);
  class_->text = RaceName(met.CharaRace) + "  " + GetName_UI_VessaClass(met.CharaClass) + "  " +
                 GetString_UI("quest_result_lv") + ToText(met.CharaClassLevel);
  comment_->text = MiscUtils::VessaCardCommentFormat(SmutFilterUtils::Filter(met.UserComment));
  chip->object->SetActive(met.Chip != nullptr);
  if (met.Chip) {
    picture_->Show(PictureOf(*met.Chip, true));
    chipName_->text = met.Chip->Name;
  }
  using Title = Tarvex::Common::O::Response::RankingTitleType;
  banner_->Setup(
      RankingTitleDefinition::Serializer::ConvertRankingQuestType(static_cast<Title>(met.rankingTitleQuestType)),
      static_cast<uint32_t>(met.rankingTitleNumber), Global::friend_->RankingTitleJoinRankingNumber);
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
