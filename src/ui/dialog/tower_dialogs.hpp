#pragma once
#include "net/messages/tower.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// What the chosen block of the tower demands.
struct DialogManager::TowerQuestBlockDetailInfoDialog : BasePattern {
  Handle<SceneObject> parent;  // where the window belongs
  TowerQuestBlockDetailInfoDialog() { FadeAlfa = 0.7f; }
};

struct TowerQuestBlockInfoPattern : DialogManager::BasePattern {};  // the same in short

// What a block of the tower gives.
struct DialogManager::TowerQuestBlockRewardDialog : BasePattern {
  using BlockResultRank = Tarvex::Common::O::Response::BlockResultRank;

  std::vector<Tarvex::Common::O::Quest::QuestResultItem> rewardInfo;  // up to 4, for better and better ranks
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> pickupInfo;
  BlockResultRank clearRankInfo = BlockResultRank::NotClear;  // the player's best one

  int64_t ItemAt(int icon) const override;
};

void RegisterTowerDialogs();
