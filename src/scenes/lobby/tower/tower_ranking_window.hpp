#pragma once
#include "net/messages/tower.hpp"
#include "scenes/quest/result/tower_reward_window.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/signs.hpp"

TowerReward RewardOf(const std::vector<Tarvex::Common::O::Response::TowerRankingReward>& rewards);
// What that place in the ranking earns.
TowerReward RewardFor(const std::vector<Tarvex::Common::O::Response::TowerRankingReward>& rewards, int rank);

inline constexpr auto Jewel = [](Signs& part) { part.Show({"jewel"}); };  // an eternal one

// A chip that a place in the ranking earns. A touch leads to all that it earns.
struct TowerRankingChip : Component {
  static constexpr int Most = 3;
  Child<UIButton> button{this, "", AroundReward};
  Child<RewardItem> item{this, "Item", [](RewardItem& part) { part.isFramed = true; }};
};

// Somebody's place in the ranking of the tower.
class TowerQuestRankingTopInfoItem : public Component {
 public:
  static constexpr const char *Name = "Place", *Button = "TowerRank_";
  static constexpr float Height = 72;

  void SetNumber(int number);
  void Show(const Tarvex::Common::O::Response::TowerRankingCharaInfo& info, const TowerReward& reward, bool isOwn);

 private:
  Child<UICommonButton> button_{this, Button};  // shows the rewards
  Child<Signs> medal_{button_, "RankIcon"};
  Child<TextMesh> rank_{button_, "Rank"}, name_{button_, "CharaName"};
  Child<AtlasSprite> classIcon_{button_, "JobIcon"};
  Child<TextMesh> job_{button_, "Job"}, time_{button_, "TotalClearTime"};
  Child<Signs> jewel_{button_, "Jewel", Jewel};
  Child<TextMesh> jewels_{button_, "EternalJewels"};
  Children<TowerRankingChip> chips_{this, "ItemIcon_0{}", TowerRankingChip::Most, Hidden, 1};
};

// The ranking, with the player's own place.
class TowerQuestRankingInfo : public ListWindow<TowerQuestRankingTopInfoItem> {
  Child<TextMesh> own_{head, "Own"};

 public:
  using Ranking = Tarvex::Common::O::Response::GetTowerQuestRankingInfoResponse;

  Child<UICommonButton> ownRewards{head, "UIOwnRewardButton"}, page{head, "TowerRewardButton"};

  TowerQuestRankingInfo() { list.viewport->ScrollRange = {740, 400}; }
  void Setup(Ref<Ranking> ranking, bool isOver);
  int Touched(std::string_view message) const;  // a place whose rewards the player wants to see; 0: none

 private:
  Child<Signs> ownJewel_{ownRewards, "Jewel", Jewel};
  Children<TowerRankingChip> ownChips_{head, "OwnItemIcon_0{}", TowerRankingChip::Most, Hidden, 1};
  Ref<Ranking> ranking_;
};
