/*
 * Fills the card from another player's data, with names and comment passed through the word
 * filter. Show sets each text anew, so one card can serve several players in turn; ShowTitle fills
 * the banner on its own.
 */
#include "scenes/quest/player_card.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "framework/util/misc_utils.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "state/global_friend.hpp"

using namespace Contents::Text::Database;

namespace {
std::string NameOr(const std::string& name) {
  return name.empty() ? GetString_UI("player_name_non") : SmutFilterUtils::FilterName(name);
}

std::string RaceName(Definition::Race race) {
  constexpr const char* names[]{"human", "riviru", "cast", "duman"};
  // The names follow the order of Race. An unknown race leaves its part of the class line empty.
  const auto number = static_cast<std::size_t>(race);
  return number < std::size(names) ? GetString_UI(names[number]) : "";
}
}  // namespace

void PlayerCard::Show(const Parameter::Quest::RequestFriend& player) {
  playerIDName_->text = NameOr(player.PlayerIDName);
  characterName_->text = NameOr(player.CharaName);
  class_->text = RaceName(player.CharaRace) + "  " + GetName_UI_VessaClass(player.CharaClass) + "  " +
                 GetString_UI("quest_result_lv") + ToText(player.CharaClassLevel);
  comment_->text = MiscUtils::VessaCardCommentFormat(SmutFilterUtils::Filter(player.UserComment));
  chip->object->SetActive(player.Chip != nullptr);
  // Picture and name keep their former contents, which nobody sees while the chip's object is off.
  if (!player.Chip) return;
  picture_->Show(PictureOf(*player.Chip, true));
  chipName_->text = player.Chip->Name;
}

void PlayerCard::ShowTitle(RankingTitleDefinition::RankingQuestType type, int64_t rank) {
  banner_->Setup(type, static_cast<uint32_t>(rank), Global::friend_->RankingTitleJoinRankingNumber);
}
