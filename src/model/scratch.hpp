#pragma once
#include <map>

#include "definitions/scratch.hpp"
#include "model/item/chip.hpp"
#include "net/messages/gacha.hpp"

// The scratches: draws from lists of prizes.
namespace Parameter::Scrach {

// What is given at a number of draws.
struct BonusParam {
  int32_t gachaCount = 0;  // draws at which it is given
  int32_t loopCount = 0;   // then every so many draws, 0 never again
  int32_t remainCount = 0;
  int32_t stage = 0;  // from 1, 0 for a pickup bonus; the second begins when the first is complete
  std::vector<Ref<Item::CommonData>> itemParam;

  // For the later stages.
  void ConvertStageRemainCount(int totalScratchCount, int stageLength);
};

struct SPBonusParam {
  std::vector<BonusParam> bonusList;
};

// A scratch on offer, as it was received, with what the client adds.
struct ScrachList : Tarvex::Common::O::Response::GachaCategory {
  Definition::Scratch::VeltraneType veltraneType{};  // how it is displayed
  std::vector<BonusParam> bonusList;                 // for gachaCount
  SPBonusParam spBonus;                              // for ac11GachaCount: only a pickup scratch has it
  int32_t ac11GachaCount = 0;

  // New numbers of draws.
  void UpdateBonusCount(int count);
  void UpdateSPBonusCount(int count);

 private:
  void UpdateBonusRemainCount(std::vector<BonusParam>& bonuses, int count) const;
};

// The chips that a pickup scratch is to give more often.
struct PickupParameter {
  int32_t selectFlag = 0;  // 1: the player has chosen
  std::vector<int32_t> rareList, rareSelectList;
  std::vector<Ref<Item::Chip::BaseData>> candidateList;
  std::vector<Ref<Item::Chip::BaseData>> selectChipList;
  std::vector<int32_t> getNumList;  // how many of each candidate the player has got
};

// What can be had for points.
struct PointGachaParameter {
  std::map<Tarvex::Common::O::Response::ePointGachaGrade, std::vector<Ref<Item::Chip::BaseData>>> lineUpDic;
  std::vector<Ref<Item::Chip::BaseData>> selectChipList;
};

}  // namespace Parameter::Scrach

namespace Parameter::RaidScratch {
// A box of prizes.
struct RaidScratchList : Tarvex::Common::O::Response::BoxGachaCategory {
  int64_t bonusPoint = 0;  // the player's points for it
};
}  // namespace Parameter::RaidScratch

namespace ItemSerializer::ScratchSerializer::Scratch {
// The scratches that this account can use, in the order of display, and a banner for each. Only one pickup scratch is
// among them, in the second place.
std::vector<Ref<Parameter::Scrach::ScrachList>> GetScrachListResponse(
    const std::vector<Tarvex::Common::O::Response::GachaCategory>& response, bool isAppleReview, bool isKestromID,
    std::vector<Tarvex::Common::O::Response::Bunner>& bannerList, bool isTutorial);

int CalcBonusCount(int totalCount, int targetCount, int loopCount);  // draws left until the bonus
}  // namespace ItemSerializer::ScratchSerializer::Scratch

namespace ItemSerializer::RaidScratchSerializer {
std::vector<Ref<Parameter::RaidScratch::RaidScratchList>> GetScrachListResponse(
    const std::vector<Tarvex::Common::O::Response::BoxGachaCategory>& response);
}  // namespace ItemSerializer::RaidScratchSerializer
