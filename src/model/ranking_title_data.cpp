/*
 * Translates the server's ranking title types into the client's and builds the names of tower
 * quests from the text database, without keeping any state.
 */
#include "model/ranking_title_data.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"

using namespace Contents::Text::Database;

namespace RankingTitleDefinition {

RankingQuestType Serializer::ConvertRankingQuestType(Tarvex::Common::O::Response::RankingTitleType type) {
  using enum Tarvex::Common::O::Response::RankingTitleType;
  // Inside the range the client's number is one lower, so a received 3 becomes 2. Both
  // enumerations must therefore keep the same order.
  return type >= Urgent && type <= SurvivalMaxScore ? static_cast<RankingQuestType>(static_cast<int>(type) - 1)
                                                    : RankingQuestType::None;
}

std::string Serializer::GetQuestNameFromQuestID(RankingQuestType type, int64_t questId,
                                                const std::string& defaultQuestName, int maxFloor) {
  const bool isTower = type == RankingQuestType::EternalTower || type == RankingQuestType::NightmareTower;
  auto tower = isTower ? GetInformation_TowerName(static_cast<int>(questId)) : nullptr;
  // Quests other than towers, and towers without an entry in the content, keep the name passed in.
  // Only the nightmare tower puts maxFloor into its text.
  if (!tower) return defaultQuestName;
  return type == RankingQuestType::EternalTower
             ? tower->Text + GetString_UI("setting_ranking_towerquest_max")
             : tower->Text + Format(GetString_UI("setting_ranking_ura_towerquest_max"), maxFloor);
}

}  // namespace RankingTitleDefinition
