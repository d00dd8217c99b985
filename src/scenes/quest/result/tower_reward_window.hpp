#pragma once
#include "scenes/quest/result/result_item.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/motion/possession.hpp"

// What the tower gives for more than a single block.
struct TowerReward {
  std::string title, text;
  int64_t eternalJewel = 0;
  std::vector<QuestResultUiItem> items = {};
  std::string caption = {};  // of the items
};

// Shows it: the chips with their pictures, and everything by its name.
class TowerQuestClearUI : public CMotion::Possession {
 public:
  void SetContent(const TowerReward& reward);
  Ref<Parameter::Item::CommonData> Touched(std::string_view press) const;  // of a chip

 private:
  Child<TextMesh> title_{this, "Title"}, text_{this, "Text"}, eternalJewel_{this, "EternalJewels"},
      caption_{this, "Rewards"}, names_{this, "Items"};
  ScrollArea list_{this, "List"};
  Template<ItemResultThumbnail> cell_{list_.table, "Thumbnail_",
                                      [](ItemResultThumbnail& part) { part.icon->isFramed = true; }};
  CellList<ItemResultThumbnail> cells_{list_, cell_};
  std::vector<QuestResultUiItem> chips_;

 public:
  Child<GoOnButton> close{this, "UICloseButton"};  // below the rest
};
