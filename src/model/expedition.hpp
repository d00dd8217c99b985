#pragma once
#include <vector>

#include "model/item/common_data.hpp"
#include "net/messages/expedition.hpp"

namespace Parameter::VessaExpedition {
// What one run of an expedition has brought.
struct LobbyVessaExpRewardInfo {
  Tarvex::Common::O::Quest::ExpeditionResultInfo rewardInfo;
  std::vector<Ref<Item::CommonData>> itemCommon;  // its items
  bool bSE = false;                               // was shown, with its sound
};
}  // namespace Parameter::VessaExpedition
