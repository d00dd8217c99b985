#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/quest_counter.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct GearmaidQuestSummary {
  int32_t gearmaidID = 0;
  int64_t masterNoBeforeEvolution = 0;
  std::string iconBeforeEvolution;  // number as decimal text
  int32_t friendshipLevel = 0;
  int32_t questReleaseLevel = 0;
  int32_t questReleaseExp = 0;     // gauge value
  int32_t questReleaseMaxExp = 0;  // gauge maximum
  std::vector<Quest::AreaSummary> areaList;
  bool isGearmaidChipAcquired = false;
  int32_t sortId = 0;  // ascending
  int32_t stageNo = 0;
  bool isForceRelease = false;  // released without a side story
  bool isGrindFriendShipMax = false;
  FIELDS(GearmaidQuestSummary, NoBase, gearmaidID, masterNoBeforeEvolution, iconBeforeEvolution, friendshipLevel,
         questReleaseLevel, questReleaseExp, questReleaseMaxExp, areaList, isGearmaidChipAcquired, sortId, stageNo,
         isForceRelease, isGrindFriendShipMax)
};

struct GetGearmaidQuestListResponse : Response {
  std::vector<GearmaidQuestSummary> gearmaidQuestSummaryList;
  bool hasReceivedGearmaidQuest = false;  // an order is still open and gets cancelled first
  std::vector<int32_t> newGearmaidIdList;
  bool isNotCleraQuest = false;  // a side-story quest is not cleared yet
  FIELDS(GetGearmaidQuestListResponse, Response, gearmaidQuestSummaryList, hasReceivedGearmaidQuest, newGearmaidIdList,
         isNotCleraQuest)
};

}  // namespace Tarvex::Common::O::Response
