#pragma once
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/raid.hpp"

// The event that ranks characters by the damage that they deal.
namespace Parameter::DPS {

struct DPSEquipPalette {
  Ref<Item::Weapon::BaseData> equipWeapon;
  std::vector<Ref<Item::Chip::BaseData>> equipChipsList;  // by slot
};

struct RaidDPSInfo {
  int32_t charaNo = 0;
  std::string charaName;
  int64_t maxDamage = 0;
  int64_t dpsRank = 0;
  DPS::DPSEquipPalette dpsEquipPalette;
};

// What the pages of its screen share.
struct Parameter {
  std::string eventName;
  std::optional<RaidDPSInfo> raidDPSInfo;  // the player's own
  std::vector<Tarvex::Common::O::Response::Bunner> raidDPSBanners;
  std::optional<Tarvex::Common::O::Response::Bunner> informationBanner;
  bool hasPreviousInfo = false;
  std::string rewardURL;
  int32_t rankStatus = 0;
  bool isHoldRanking = false;
  int32_t eventState = 0;
  int32_t consumeOP = 0;                          // what a run costs
  std::vector<RaidDPSInfo> rankingCharaInfoList;  // the page on show
  std::vector<RaidDPSInfo> rankingList;
  int32_t page = 0;
  Tarvex::Common::O::Quest::DPSRankMode dpsRankMode = Tarvex::Common::O::Quest::DPSRankMode::SelfRank;
  int32_t returnDestination = -1;
  int32_t showHistory = 0;           // 1 offers the results of the event before
  bool rankingShortageFlag = false;  // there are fewer entries than asked for
  int32_t getRankingExpectCount = 0;
  int32_t getRankingRewardCount = 0;
  int32_t rankingPageIndex = 0;
  bool initHistoryCheck = true;  // has yet to look for these results
};

}  // namespace Parameter::DPS
