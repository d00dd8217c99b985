#pragma once
#include "definitions/ranking_title.hpp"
#include "model/item/chip.hpp"
#include "model/item/weapon.hpp"

// Other players.
namespace Parameter::Friend {

struct VessaCommonInfo {
  virtual ~VessaCommonInfo() = default;

  int32_t userNo = 0;
  std::string playerIDName;
  int32_t charaNo = 0;
  std::string charaName;
  Definition::VessaClass vessaClass{};
  int16_t level = 0;
  Definition::Race race{};
  Definition::Gender gender{};
  Ref<Item::Chip::BaseData> boostChip;  // what the character lends
  Ref<Item::Weapon::BaseData> equipWeapon;
  uint32_t diffLoginDate = 0;  // minutes since the last login
  std::string vessaComment;    // on the player card
  RankingTitleDefinition::RankingQuestType rankingTitleQuestType = RankingTitleDefinition::RankingQuestType::None;
  int64_t rankingTitleRankingNumber = 0;
};

struct VessaFriendInfo : VessaCommonInfo {
  DateTime friendAllowDate;  // since when
  int32_t isLocked = 0;
  uint8_t useable = 0;
  int32_t waitTime = 0;
  int32_t getFun = 0;
  int32_t todayGoodJobReceivedCount = 0;
};

struct VessaFriendRequestInfo : VessaCommonInfo {
  DateTime requestDate;
};

// A search hit.
struct VessaSearchInfo : VessaCommonInfo {
  int32_t friendFlgMain = 0, friendFlgMobile = 0;  // a friend, in the sibling game and here
  int32_t responseFlg = 0;
  int32_t requestFlg = 0;  // was asked already
};

}  // namespace Parameter::Friend
