/*
 * Fills a player's card from one record. The names go through PlayerText, and the comment also
 * through the filter, before they are shown.
 */
#include "scenes/lobby/community/player_card.hpp"

#include <algorithm>
#include <array>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "ui/player_text.hpp"

using namespace Contents::Text::Database;
using Parameter::Friend::VessaCommonInfo;

namespace {
// The keys stand in the order of Definition::Race; a value outside gives an empty name instead of
// reading past the array.
std::string RaceName(Definition::Race race) {
  constexpr std::array keys{"human", "riviru", "cast", "duman"};
  const auto index = static_cast<std::size_t>(race);
  return index < keys.size() ? GetString_UI(keys[index]) : "";
}

// Filters first, so that the breaks from wrapping can't split a word that the filter looks for.
// Ten wrapped lines are cut to eight, while three stay three, as resize gets the smaller number.
std::string CommentText(const std::string& comment) {
  constexpr std::size_t mostLines = 8;
  constexpr int lineLetters = 15;
  auto lines = Split(PlayerText::Wrap(SmutFilterUtils::Filter(comment), lineLetters), "\n");
  lines.resize(std::min(lines.size(), mostLines));
  return Join(lines, "\n");
}
}  // namespace

void PlayerCard::Show(const VessaCommonInfo& player, uint32_t joinRankingNumber) {
  boostChip->Show(player.boostChip, true);
  uiRankingTitleBanner->Setup(player.rankingTitleQuestType, static_cast<uint32_t>(player.rankingTitleRankingNumber),
                              joinRankingNumber);
  characterNameText->text = PlayerText::Line(player.charaName);
  playerNameText->text =
      player.playerIDName.empty() ? GetString_UI("player_name_non") : PlayerText::Line(player.playerIDName);
  classIcon->SetIdentifier(GetIdentifer_UI_VessaIcon(player.vessaClass));
  classText->text = Format("{0}  {1}  {2}{3}", RaceName(player.race), GetName_UI_VessaClass(player.vessaClass),
                           GetString_UI("quest_result_lv"), player.level);
  commentText->text = CommentText(player.vessaComment);
}
