#pragma once
#include "model/collect_search.hpp"
#include "model/vessa_expedition.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// What an expedition has brought.
struct DialogManager::VessaExpeditionReward : BasePattern {
  Ref<Parameter::VessaExpedition::LobbyVessaExpRewardInfo> rewardInfo;
  int roundMax = 0;

  int64_t ItemAt(int icon) const override;
};

// What a search for the items of a collection has brought.
struct DialogManager::CollectSearchReward : BasePattern {
  Ref<Parameter::CollectSearch::Reward> reward;
};

void RegisterSearchDialogs();
