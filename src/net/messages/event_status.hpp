/*
 * Numbers ranking titles and the stages of two kinds of event in single bytes. None is 0, and Max,
 * standing last, equals the count of values before it.
 */
#pragma once
#include <cstdint>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

enum class RankingTitleType : uint8_t { None, Urgent, Eternal, Nightmare, DPS, Survival, SurvivalMaxScore, Max };

enum class TowerEventStatus : uint8_t {
  None,
  OnNormalEvent,
  OnRankingEvent,
  AfterRankingEvent,
  AcceptReward,
  AcceptedRewardAlready,
  Max
};

enum class SBattleEventStatus : uint8_t {
  None,
  OnEvent,
  PreResult,
  ShowResult,
  AcceptReward,
  AcceptedRewardAlready,
  Max
};

}  // namespace Tarvex::Common::O::Response
