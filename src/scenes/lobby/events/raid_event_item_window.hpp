#pragma once
#include "scenes/lobby/events/event_orders.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/word_picture.hpp"

// For events with rewards in a single list or in groups; those of today show theirs in tabs: see raid_order_list.hpp.

// A reward of an event with its condition, and a button to get it once the condition is met.
class RaidItemList : public Component {
 public:
  static constexpr const char* Name = "RaidItemList";
  static constexpr float Height = 110;

  void Show(const EventOrders::Order& order);
  void SetNumber(int number);

 protected:
  std::string texts_ = "RaidEvent";  // under which the conditions stand

 private:
  Child<TextMesh> text_{this, "Text"};
  Child<UILongPressButton> iconButton_{this, "ItemIcon"};
  Child<RewardItem> icon_{iconButton_, ""};
  Child<UICommonButton> getButton_{this, "ItemGetButton"};
  Child<WordPicture> getIcon_{this, "GetIcon", Hidden};
};
class RaidDPSAchievementList : public RaidItemList {  // of the damage ranking
 public:
  RaidDPSAchievementList() { texts_ = "DPSEvent"; }
};

// Rewards in a single list. The screen does what its buttons ask for:
//   if (const auto* order = window->Touched(press, "ItemGetButton")) co_await CoClaim(orders, order);
class RaidEventItemWindow : public ListWindow<RaidItemList> {
 public:
  Child<TextMesh> textAchievementCount{head, "AchievementCount"}, textSortName{head, "SortName"};

  void Show(std::vector<EventOrders::Order> orders);
  const EventOrders::Order* Touched(std::string_view message, std::string_view control) const;

 private:
  std::vector<EventOrders::Order> orders_;
};

// The head of a group of rewards, from which one or all of them can be had.
class RaidItemCategoryList : public Component {
 public:
  enum class Rest { None, Some, Complete };  // whether there is something to get, or was everything got
  struct RaidItemCategoryParm {
    std::string categoryTypeName;
    Rest restItemType = Rest::None;
    // What the buttons say, and what they send.
    std::string getItemButtonName, msgItemButton;
    std::string getAllButtonName, msgAllItemButton;
  };

  Child<TextMesh> categoryTypeName{this, "Name"};
  Child<UICommonButton> getItemButton{this, "GetButton"}, getAllButton{this, "GetAllButton"};
  Child<WordPicture> completeIcon{this, "Complete", Hidden};

  void SetUpUI(const RaidItemCategoryParm& parm);
};
