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

  enum class QuestStartType {
    Default,
    Urgency,
    EternalTower,
    UraTower,
    Story,
    Gearmaid,
    Series,
    Special,
    Tutorial,
    Survival
  };
  QuestStartType QuestType = QuestStartType::Default;
  Ref<Parameter::Quest::SurvivalResult> SurvivalResult;  // none before the battle has ended

  void Initialize() UNBUILT
  void InitializeAreaList() UNBUILT  // another character: no areas are known and none is selected
  uint32_t GetCurrentQuestNo() const UNBUILT_RETURN(0);
  void SaveAutoRematch(bool /*isReOrder*/, uint32_t /*type*/, uint32_t /*count*/) UNBUILT
  bool IsCurrentTowerQuestIsUraTower() const UNBUILT_RETURN(false);
  Ref<const Parameter::TowerQuest::BlockSummary> GetCurrentTowerQuestBlockSummary() const UNBUILT_RETURN(nullptr)
};
