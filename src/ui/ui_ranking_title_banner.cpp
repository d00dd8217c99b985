/*
 * Chooses picture and words of a ranking banner from tables indexed by the quest type, so both
 * tables must follow the order of RankingQuestType.
 */
#include "ui/ui_ranking_title_banner.hpp"

#include <algorithm>
#include <array>

#include "content/text_database.hpp"

using RankingTitleDefinition::RankingQuestType;

std::string UIRankingTitleBanner::NameOf(RankingQuestType type) {
  constexpr std::array names{"quest_counter_header_emergency", "tower_name",          "ura_tower_name",
                             "quest_counter_header_dps",       "survival_quest_name", "survival_quest_max_score_name"};
  const auto index = static_cast<std::size_t>(type);  // None is far beyond the end
  return index < names.size() ? Contents::Text::Database::GetString_UI(names[index]) : "";
}

void UIRankingTitleBanner::Setup(RankingQuestType type, uint32_t rankingNumber, uint32_t joinRankingNumber) {
  constexpr std::array pictures{"emergency", "eternaltower", "nightmare", "challenge", "survival", "survival"};
  constexpr std::array places{"05_join", "01_top", "02_2nd", "03_3rd", "04_rank"};
  const auto index = static_cast<std::size_t>(type);
  // A type beyond the table or a rank of 0 hides both parts.
  const bool isShown = index < pictures.size() && rankingNumber > 0;
  bannerSprite_->object->SetActive(isShown);
  words_->object->SetActive(isShown);
  if (!isShown) return;
  // The join picture stands at 0 in places, and rank 4 and up share the last one. With
  // joinRankingNumber 100, rank 2 takes 02_2nd, rank 50 takes 04_rank and rank 150 takes 05_join.
  const uint32_t place = rankingNumber > joinRankingNumber ? 0 : std::min(rankingNumber, 4u);
  bannerSprite_->SetIdentifier(std::string(places[place]) + "_" + pictures[index] + "_banner");
  words_->text = NameOf(type) + (place == 0 ? ": taken part" : ": rank " + std::to_string(rankingNumber));
}
