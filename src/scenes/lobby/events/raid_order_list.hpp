#pragma once
#include <functional>

#include "framework/scene/presses.hpp"
#include "scenes/lobby/events/event_orders.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"

// Something to achieve in an event, how far it is, and what it earns.
class RaidOrderItem : public Component {
 public:
  static constexpr const char* Name = "RaidOrderItem";
  static constexpr float Height = 108;

  void SetNumber(int number);
  void Show(const EventOrders::Order& order);

 private:
  Child<TextMesh> text_{this, "Text"};
  Child<UILongPressButton> iconButton_{this, "RaidOrderIcon", AroundReward};
  Child<RewardItem> icon_{iconButton_, "", Rated};
  Child<UICommonButton> accept_{this, "RaidOrderItemButton"};
};

// The orders of an event in tabs. Those of one state come first, which the player chooses.
//   list->Show(orders);
//   co_await CoOpenWindow(list);
//   const bool isStaying = co_await list->CoGoBack(presses, returnButton, [this] { return CoFetch(); });
class RaidOrderList : public ListWindow<RaidOrderItem> {
 public:
  using Fetch = std::function<TaskOf<Ref<EventOrders>>()>;  // the orders as they are now

  void Show(Ref<EventOrders> orders);
  // Lets the player look, sort and claim, until he presses something that isn't the list's.
  TaskOf<Press> CoNext(Presses& presses, Fetch fetch);
  // The same until he goes back. False: he leaves the screen.
  TaskOf<bool> CoGoBack(Presses& presses, Handle<UICommonButton> back, Fetch fetch);

 private:
  using State = EventOrders::State;
  using Order = EventOrders::Order;
  static constexpr int States = 4;

  void OpenTab(std::size_t tab);
  void Sort();
  void Refresh();
  const Order* Touched(std::string_view message, std::string_view control) const;
  TaskOf<bool> CoUse(Press press, Fetch fetch);

  Children<UICommonButton> tabButtons_{head, "TabButton", 3};
  Child<UICommonButton> sortButton_{head, "UIItemSortButton"}, bundleAcceptButton_{head, "BundleAcceptButton"};
  Child<TextMesh> remainItemNumText_{head, "Remain"};

  Ref<EventOrders> orders_ = New<EventOrders>();
  std::vector<const Order*> shown_;  // of the open tab
  std::size_t tab_ = 0;
  State first_ = State::Completed;
};
