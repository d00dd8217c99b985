/*
 * Holds the state of the survival event for the lobby and fills it from the server's quest list
 * response in one step.
 */
#pragma once
#include "net/messages/survival.hpp"

namespace Parameter::SurvivalQuest {
// The survival event as the lobby shows it.
struct Area {
  Tarvex::Common::O::Response::SBattleEventStatus eventStatus{};
  bool isRankingEnable = false;
  std::vector<Tarvex::Common::O::SBattle::SBattleQuest> questList;  // easy, normal, hard
  std::vector<Tarvex::Common::O::SBattle::SBattleScore> scoreList;  // by action
  int32_t dropNumUp = 0, dropRateUp = 0;
};
}  // namespace Parameter::SurvivalQuest

namespace SurvivalQuestSerializer::Area {
inline Ref<Parameter::SurvivalQuest::Area> SetupParameter(
    const Tarvex::Common::O::Response::SBattleQuestListResponse& response) {
  // The members are set by position, so their order here must match the struct. The ranking flag
  // arrives as a number, and any value but 1 counts as off. The lists are copied and do not depend
  // on the response afterwards.
  return New<Parameter::SurvivalQuest::Area>(
      Parameter::SurvivalQuest::Area{response.eventStatus, response.isRankingEnable == 1, response.questList,
                                     response.scoreList, response.dropNumUp, response.dropRateUp});
}
}  // namespace SurvivalQuestSerializer::Area
