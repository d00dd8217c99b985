#pragma once
#include "net/messages/tower.hpp"
#include "scenes/quest/result/tower_reward_window.hpp"
#include "ui/lists/list_window.hpp"

TowerReward RewardOf(const std::vector<Tarvex::Common::O::Response::TowerRankingReward>& rewards);
// What that place in the ranking earns.
TowerReward RewardFor(const std::vector<Tarvex::Common::O::Response::TowerRankingReward>& rewards, int rank);

// Somebody's place in the ranking of the tower.
class TowerQuestRankingTopInfoItem : public Component {
 public:
  static constexpr const char *Name = "Place", *Button = "TowerRank_";
  static constexpr float Height = 72;

  void SetNumber(int number) { button_->object->name += std::to_string(number); }
  void Show(const Tarvex::Common::O::Response::TowerRankingCharaInfo& info, int64_t eternalJewel, bool isOwn);

 private:
  Child<UICommonButton> button_{this, Button};  // shows the rewards
  Child<TextMesh> name_{button_, "CharaName"}, job_{button_, "Job"}, time_{button_, "TotalClearTime"},
      jewels_{button_, "EternalJewels"};
};

// The ranking, with the player's own place.
class TowerQuestRankingInfo : public ListWindow<TowerQuestRankingTopInfoItem> {
 public:
  using Ranking = Tarvex::Common::O::Response::GetTowerQuestRankingInfoResponse;

  Child<UICommonButton> ownRewards{head, "UIOwnRewardButton"}, page{head, "TowerRewardButton"};

  void Setup(Ref<Ranking> ranking, bool isOver);
  int Touched(std::string_view message) const;  // a place whose rewards the player wants to see; 0: none

 private:
  Child<TextMesh> own_{head, "Own"};
  Ref<Ranking> ranking_;
};
