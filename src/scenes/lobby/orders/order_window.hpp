#pragma once
#include <array>

#include "net/messages/daily_order.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_long_press_button.hpp"

// Something to do in the game, and what it earns.
struct DailyOrder {
  Tarvex::Common::O::DailyOrder::DailyOrderInfo info;
  Ref<Parameter::Item::CommonData> reward;
  DateTime end;  // of its list

  bool IsComplete() const { return info.Score >= info.NeedScore; }
  bool CanJump() const;  // to the screen where it is done
};

struct OrderListItem : Component {
  static constexpr const char* Name = "Order";
  static constexpr float Height = 108;

  Child<TextMesh> text{this, "Text"};  // what is to do, how far it is, what it earns and until when
  Child<UILongPressButton> iconButton{this, "iconButton", AroundReward};
  Child<RewardItem> icon{iconButton, "", Rated};
  Child<UICommonButton> jumpButton{this, "JumpButton"};

  void SetNumber(int number);
  void Show(const DailyOrder& order);
};

// The orders of the day, of the week and others, each kind in a tab.
//   window->Setup(*reply.response);
//   co_await CoOpenWindow(window);
//   Run(window->CoShowCompleteAnnounce());
//   …
//   if (const auto* order = window->Touched(press, "JumpButton")) GoWhere(order->info.OrderKind);
class OrderWindow : public ListWindow<OrderListItem> {
 public:
  std::array<Child<UICommonButton>, 5> tabButtons{{{head, "01_DailyTabButton"},
                                                   {head, "02_WeeklyTabButton"},
                                                   {head, "03_LimitedTabButton"},
                                                   {head, "04_AchievementTabButton"},
                                                   {head, "05_SyncTabButton"}}};  // named for where they usually are

  void Setup(const Tarvex::Common::O::Response::GetDailyOrderListResponse& response);
  bool MessageControl(std::string_view message);  // turns to another tab; false: it is for somebody else
  int TabID() const { return tabs_[static_cast<std::size_t>(tab_)].id; }  // of the open one, as the server has it
  void ChangeTab(int tab);
  void Refresh() { ChangeTab(tab_); }  // when a mark has changed
  const DailyOrder* Touched(std::string_view message, std::string_view control) const;
  Task CoShowCompleteAnnounce();  // what was done since the last time; once

 private:
  struct Tab {
    int id = -1;
    std::string title;
    std::vector<DailyOrder> orders;
  };
  const std::vector<DailyOrder>& Orders() const { return tabs_[static_cast<std::size_t>(tab_)].orders; }

  std::vector<Tab> tabs_{1};  // those that have orders, or one without
  int tab_ = 0;
  Ref<Tarvex::Common::O::DailyOrder::DailyOrderAnnounce> announce_;
};
