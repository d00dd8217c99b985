#pragma once
#include <string>
#include <vector>

#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"

// The master number of a received item, by its place in the list; 0 where there is none.
template <class Items>
int64_t MasterNoAt(const Items& items, int place) {
  return place >= 0 && place < static_cast<int>(items.size()) ? items[static_cast<std::size_t>(place)].masterno : 0;
}

// Something that a dialog reports as received. A touch asks the pattern's OnRewardDetailInfoCallback for details, by
// the name of the object.
class RewardIcon : public Component {
 public:
  Child<UILongPressButton> button{this, "", AroundReward};
  Child<RewardItem> reward{this, ""};
  Child<TextMesh> itemName{this, "ItemName"};

  // `known` may lack the item.
  void Show(int place, int64_t masterNo, const Parameter::Item::CommonData* known, const std::string& name);
};
