#pragma once
#include "scenes/lobby/events/event_banner.hpp"
#include "scenes/lobby/tower/tower_floor_graph.hpp"
#include "scenes/quest/tower/tower_quest_block_info.hpp"
#include "ui/cross_fade_text.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/marks.hpp"

// A block of the tower in the list.
class TowerQuestBlockSelectListItem : public Component {
 public:
  using Block = Parameter::TowerQuest::BlockSummary;
  static constexpr const char *Name = "Block", *Button = "ListItem_";
  static constexpr float Height = 74;

  void SetNumber(int number) { button_->object->name += std::to_string(number); }
  void Show(const Block& block, bool isSelected);

 private:
  Child<UICommonButton> button_{this, Button};
  Child<TextMesh> rank_{button_, "Rank"}, floor_{button_, "Floor"}, friend_{button_, "Friend"},
      recordTime_{button_, "RecordTime"}, op_{button_, "OP"};
  Child<PulsingText> status_{button_, "Status"};
};

// The blocks of the tower, from the top. A touch selects one, another touch of it departs.
class TowerQuestBlockSelect : public ListWindow<TowerQuestBlockSelectListItem> {
 public:
  using Block = Ref<Parameter::TowerQuest::BlockSummary>;

  TowerQuestBlockSelect() { list.viewport->ScrollRange = {560, 380}; }
  void Setup();
  void Select(const Block& block);  // none: no block any more
  const Block& Selected() const { return selected_; }
  Block Touched(std::string_view message) const;

 private:
  std::vector<Block> blocks_;
  Block selected_;
};

// How the player stands in the tower, and in its ranking while there is one.
struct TowerQuestBlockScore : CMotion::Possession {
  Child<TextMesh> bestFloor{this, "BestFloor"}, totalTime{this, "TotalTime"};
  Child<TextMesh> balloon{this, "Balloon"}, target{this, "Target"};  // what the last climb has brought
  Child<CrossFadeText> news{this, "News"};
  Child<TextMesh> rankingInfo{this, "RankingInfo"};
  Child<TowerQuestFloorGraph> graph{this, "Graph"};
  Child<UICommonButton> ranking{this, "UIRankingButton"};
  Child<EventBanner> banner{this, "RewardBanner"};

  void Setup(bool isPlayAnimetion);
};

// What the selected block demands.
struct TowerQuestBlockDetails : CMotion::Possession {
  Child<UITowerQuestBlockInfo> info{this, "BlockInfo"};
  Child<UICommonButton> rewards{this, "BlockRewardButton", [](UICommonButton& part) { part.Write("Rewards"); }};
};
