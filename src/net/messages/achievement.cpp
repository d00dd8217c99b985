/*
 * Names the achievement records and the reward response for RECORDS.
 */
#include "net/messages/achievement.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(AchievementItem, DailyAchievementItem, RewardRequestParam, GetAchievementRewardResponse)
