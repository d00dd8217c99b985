#pragma once
#include <cstdint>
#include <string>

#include "definitions/ranking_title.hpp"
#include "net/messages/ranking_title.hpp"

namespace Parameter {
// A title for a place in a ranking.
struct RankingTitleData {
  RankingTitleDefinition::RankingQuestType settingRankingType = RankingTitleDefinition::RankingQuestType::None;
  bool isNotSetting = false;  // the player shows none
  std::string questName;
  int64_t questId = 0;
  uint32_t rank = 0;
};
}  // namespace Parameter

namespace RankingTitleDefinition::Serializer {
RankingQuestType ConvertRankingQuestType(Tarvex::Common::O::Response::RankingTitleType type);
// Towers go by the name that the content gives them, with the highest floor.
std::string GetQuestNameFromQuestID(RankingQuestType type, int64_t questId, const std::string& defaultQuestName,
                                    int maxFloor);
}  // namespace RankingTitleDefinition::Serializer
