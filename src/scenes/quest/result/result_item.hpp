#pragma once
#include <vector>

#include "model/quest/quest_result_ui_item.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/word_picture.hpp"

// An item on a card, as results show it. A touch of its picture asks for its details.
class ItemResultThumbnail : public Component {
 public:
  static constexpr const char* ButtonName = "UIItemDetailButton";

  Child<UILongPressButton> button{this, ButtonName};
  Child<RewardItem> icon{button, ""};
  Child<TextMesh> itemName{this, "Name"};
  Child<WordPicture> bonus{this, "Bonus", Hidden}, newIcon{this, "New", Hidden};

  void Show(const QuestResultUiItem& item);
  void Show(const Ref<Parameter::Item::CommonData>& item, int64_t count = 0);  // none: an empty place
  void SetNumber(int number);                                                  // after the names of its controls
};

// Whether the details of such an item can be seen.
bool CanOpenDetailWindow(const Parameter::Item::CommonData& item);

// How many of an item a result has brought, and that with its name; None: for whatever reason it was given.
namespace QuestResultItems {
using Items = std::vector<QuestResultUiItem>;
using Tarvex::Common::O::Quest::ResultType;
int64_t GetItemNum(const Items& items, int64_t masterNo, ResultType type = ResultType::None);
std::string GetItemName(const Items& items, int64_t masterNo, ResultType type = ResultType::None);
}  // namespace QuestResultItems
