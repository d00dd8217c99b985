#pragma once
#include <vector>

#include "base/object.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/expedition.hpp"

namespace Parameter::VessaExpedition {
// What one run has brought.
struct LobbyVessaExpRewardInfo {
  Tarvex::Common::O::Quest::ExpeditionResultInfo rewardInfo;
  std::vector<Ref<Parameter::Item::CommonData>> itemCommon;  // the items of rewardInfo, in their order
  bool bSE = false;                                          // its sound has been played
};
}  // namespace Parameter::VessaExpedition
