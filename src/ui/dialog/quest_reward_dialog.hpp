#pragma once
#include "net/messages/quest_reward.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// How an urgent quest ended: the player's rank and score, what they have brought, and who took part.
struct DialogManager::Reward : BasePattern {
  std::string questName;
  Ref<GlobalQuest::LobbyUrgentQuestRewardInfo> rewardInfo;
  std::vector<Tarvex::Common::O::Response::UrgentQuestParticipantInfo> urgentQuestParticipantInfos;  // the best first
  bool dropRateUp = false, isDropNumUp = false;  // rare items dropped more often, more items dropped

  int64_t ItemAt(int icon) const override;
};

// A line about what the player gets. It stays for a second, and goes when he touches anything.
struct PlumkinGetDialog : DialogManager::BasePattern {};

void RegisterQuestRewardDialog();
