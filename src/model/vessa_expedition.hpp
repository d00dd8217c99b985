#pragma once
#include <vector>

#include "base/object.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/expedition.hpp"

namespace Parameter::VessaExpedition {
// Where an expedition can go, and what a run brings and costs.
struct Quest {
  int32_t questNo = 0;
  std::string questName;
  int64_t pickupItemMasterNo = 0;
  std::string pickupItemIcon, pickupItemName;
  uint8_t pickupItemRarity = 0;
  int64_t exp = 0;
  int64_t corran = 0;
  int32_t itemCount = 1;
  int32_t rareBonus = 0;
  int32_t ac = 0, acAll = 0;  // prices of one run and of all that are left
  uint8_t acIcon = 0;
  std::string enableTime = "00:00:00";  // time left
  int32_t questCount = 0;
};

// What one run has brought.
struct LobbyVessaExpRewardInfo {
  Tarvex::Common::O::Quest::ExpeditionResultInfo rewardInfo;
  std::vector<Ref<Parameter::Item::CommonData>> itemCommon;  // the items of rewardInfo, in their order
  bool bSE = false;                                          // its sound has been played
};
}  // namespace Parameter::VessaExpedition
