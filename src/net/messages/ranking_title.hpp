/*
 * Describes titles earned by rank and the paged list from which one is chosen. A RankingTitle
 * carries the dataNo that stands for it in that choice, and the response gives the title in use
 * next to the list.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/event_status.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct NewRankingTitleData {
  RankingTitleType settingRankingType{};
  std::string questName;
  int64_t questId = 0;
  int64_t rank = 0;
  // The opposite sense of isSetting in RankingTitle, so a value copied between the two has to be
  // negated.
  bool isNotSetting = false;
  int32_t maxTowerFloor = 0;
  FIELDS(NewRankingTitleData, NoBase, settingRankingType, questName, questId, rank, isNotSetting, maxTowerFloor)
};

struct RankingTitle {
  RankingTitleType rankingTitleType{};
  std::string questName;
  int64_t questId = 0;
  int64_t rank = 0;
  bool isSetting = false;
  int64_t dataNo = 0;  // sent to choose this title
  DateTime endDate;
  int32_t maxTowerFloor = 0;
  FIELDS(RankingTitle, NoBase, rankingTitleType, questName, questId, rank, isSetting, dataNo, endDate, maxTowerFloor)
};

struct GetRankingTitleResponse : Response {
  RankingTitleType SettingRankingTitleType{};
  int32_t rankingTitleJoinRank = 0;  // lowest rank that earns a title banner
  std::vector<RankingTitle> rankingTitleList;
  // Kept apart from rankingTitleList; as a Ref it can be null.
  Ref<RankingTitle> SettingRankingTitle;  // the title in use
  // Starts as false, so a page that leaves it unset reads as one with more to follow.
  bool isListTail = false;                // no more pages
  FIELDS(GetRankingTitleResponse, Response, SettingRankingTitleType, rankingTitleJoinRank, rankingTitleList,
         SettingRankingTitle, isListTail)
};

}  // namespace Tarvex::Common::O::Response
