#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/achievement.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

struct DPSEquipPalette {
  Poly<Item::CharaItemCommon> equipWeapon;
  std::vector<Item::CharaItemCommon> equipChips;
  FIELDS(DPSEquipPalette, NoBase, equipWeapon, equipChips)
};

// From which rank on the ranking is asked for: the first, or the player's own.
enum class DPSRankMode : uint8_t { TopRank, SelfRank };

// A character's best damage, and the equipment that dealt it.
struct RaidDPSInfo {
  int32_t charaNo = 0;
  std::string charaName;
  int64_t maxDamage = 0;  // negative: no record
  int64_t dpsRank = 0;    // 0: not taken part
  Ref<DPSEquipPalette> dpsEquipPalette;
  FIELDS(RaidDPSInfo, NoBase, charaNo, charaName, maxDamage, dpsRank, dpsEquipPalette)
};

struct DPSRankingReward {
  int32_t startRank = 0;
  int32_t endRank = 0;
  Poly<Item::CharaItemCommon> itemCommon;
  int32_t itemNum = 0;
  FIELDS(DPSRankingReward, NoBase, startRank, endRank, itemCommon, itemNum)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Response {

struct RankingReward {
  Poly<Item::CharaItemCommon> itemCommon;
  FIELDS(RankingReward, NoBase, itemCommon)
};

struct GetRaidDPSInfoResponse : Response {
  std::string eventName;
  Ref<Quest::RaidDPSInfo> raidDPSInfo;  // the player's own entry
  std::vector<Bunner> raidDPSBanners;
  Ref<Bunner> informationBanner;
  bool hasPreviousInfo = false;
  std::vector<Quest::RaidDPSInfo> rankingCharaInfoList;
  std::string bonusUrl;
  uint8_t eventState = 0;
  std::vector<Quest::DPSRankingReward> rankingRewardList;
  std::vector<AchievementItem> achievementItems;
  std::vector<AchievementItem> achievementTotalScoreItems;
  uint8_t rankStatus = 0;  // 1: show the rank-up mark
  bool isHoldRanking = false;
  uint8_t rankingShortageFlag = 0;    // 1: the last block of the ranking
  uint8_t getRankingExpectCount = 0;  // entries in a full block
  uint8_t consumeOP = 0;              // drive points for one play
  FIELDS(GetRaidDPSInfoResponse, Response, eventName, raidDPSInfo, raidDPSBanners, informationBanner, hasPreviousInfo,
         rankingCharaInfoList, bonusUrl, eventState, rankingRewardList, achievementItems, achievementTotalScoreItems,
         rankStatus, isHoldRanking, rankingShortageFlag, getRankingExpectCount, consumeOP)
};

struct GetRaidEventInfoResponse : Response {
  std::string eventName;
  DateTime endDate;
  uint32_t operationScore = 0;  // 0: not taken part
  int32_t maxExtraDrive = 0;
  uint32_t requiredToMaxExtraDrive = 0;  // seconds until the extra drive is full
  uint32_t bonusPointNum = 0;
  uint32_t kingPlumkinMedalNum = 0;
  uint32_t shortestSubjugationTime = 0;
  uint32_t playNumEasy = 0;
  uint32_t playNumNormal = 0;
  uint32_t playNumHard = 0;
  uint32_t playNumVeryHard = 0;
  uint32_t playNumAbsolute = 0;
  uint32_t playNumTotal = 0;
  std::vector<Bunner> campaignBanners;
  Ref<Bunner> informationBanner;
  Ref<Bunner> scratchBanner;
  std::vector<AchievementItem> achievementItems;
  std::vector<AchievementItem> achievementScoreItems;
  std::vector<DailyAchievementItem> dailyAchievementItems;  // one per day
  bool encountUrgentQuest = false;
  bool encountReliefUrgentQuest = false;
  bool hasPreviousInfo = false;
  uint32_t boxScratchCost = 0;
  uint8_t eventState = 0;  // 2: the ranking is being counted
  int32_t operationScoreCategoryId = 0;
  Poly<Item::CharaItemCommon> raidEnemyChip;
  Ref<Bunner> osRankingBanner;
  int64_t osRank = 0;       // rank by operation score
  bool osRankFlag = false;  // show the rank although it is being counted
  bool openOsRankingFlag = false;
  std::vector<RankingReward> rankingRewardList;
  FIELDS(GetRaidEventInfoResponse, Response, eventName, endDate, operationScore, maxExtraDrive, requiredToMaxExtraDrive,
         bonusPointNum, kingPlumkinMedalNum, shortestSubjugationTime, playNumEasy, playNumNormal, playNumHard,
         playNumVeryHard, playNumAbsolute, playNumTotal, campaignBanners, informationBanner, scratchBanner,
         achievementItems, achievementScoreItems, dailyAchievementItems, encountUrgentQuest, encountReliefUrgentQuest,
         hasPreviousInfo, boxScratchCost, eventState, operationScoreCategoryId, raidEnemyChip, osRankingBanner, osRank,
         osRankFlag, openOsRankingFlag, rankingRewardList)
};

}  // namespace Tarvex::Common::O::Response
