#pragma once
#include <cstdint>

#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/quest_reward.hpp"

namespace Parameter::Quest {
struct SurvivalResult;
}
namespace Parameter::TowerQuest {
struct BlockSummary;
}

class GlobalQuest {
 public:
  // An urgent quest whose end the lobby reports.
  struct LobbyUrgentQuestRewardInfo {
    Tarvex::Common::O::Response::UrgentQuestLobbyInfo rewardInfo;
    std::vector<Ref<Parameter::Item::CommonData>> itemCommon;  // the rewards, in their order
    bool bSE = false;                                          // its sound has been played
  };

  Ref<Parameter::Quest::SurvivalResult> SurvivalResult;  // none before the battle has ended

  void Initialize() UNBUILT
  void SaveAutoRematch(bool /*isReOrder*/, uint32_t /*type*/, uint32_t /*count*/) UNBUILT
  bool IsCurrentTowerQuestIsUraTower() const UNBUILT_RETURN(false);
  Ref<const Parameter::TowerQuest::BlockSummary> GetCurrentTowerQuestBlockSummary() const UNBUILT_RETURN(nullptr)
};
