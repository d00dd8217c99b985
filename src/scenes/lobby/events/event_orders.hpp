#pragma once
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/achievement.hpp"

// What there is to achieve in an event, and the rewards for it. Screens show it in tabs:
//   auto orders = New<EventOrders>();
//   orders->Add("RaidEvent_Achievement_AchievementItems", reply.achievementItems);
struct EventOrders {
  using Order = Tarvex::Common::O::Response::AchievementItem;
  enum class State { Completed, PreComplete, HasReceived, Ended };  // to be claimed, under way, claimed, missed

  struct Tab {
    std::string title;
    std::vector<Order> orders;
    std::string button;          // has this name; none: one by the tab's place
    bool isClaimedLast = false;  // of all
  };
  std::vector<Tab> tabs;      // each has orders
  std::size_t openTab = 0;    // that the player has seen last
  bool countsClaims = false;  // a claim of all that is for a single order is told like one of that order

  void Add(const std::string& titleKey, std::vector<Order> orders, std::string button = {});
  // Those of each day, those of the event, and those for its score, whatever it counts.
  template <class Info>
  static Ref<EventOrders> Of(const Info& info, const char* scoreTitle = "RaidEvent_Achievement_AchievementUnionItems") {
    std::vector<Order> daily;
    for (auto& day : info.dailyAchievementItems) daily.insert(daily.end(), day.daily.begin(), day.daily.end());
    auto orders = New<EventOrders>();
    orders->Add("RaidEvent_Achievement_DailyAchievementItems", std::move(daily));
    for (auto& tab : orders->tabs) tab.isClaimedLast = true;
    orders->Add("RaidEvent_Achievement_AchievementItems", info.achievementItems);
    orders->Add(scoreTitle, info.achievementScoreItems);
    return orders;
  }
  int Count(State state) const;  // in all tabs

  static State StateOf(const Order& order);
  static std::string TextOf(const Order& order);  // what is to be achieved
  static Ref<Parameter::Item::CommonData> RewardOf(const Order& order);
};

// Claims the reward of one of these orders, or of all that are completed. The player gets what the server grants, and
// is told. False: the server has granted nothing and knows better what can be claimed, as after midnight, so that the
// orders have to be fetched anew.
TaskOf<bool> CoClaim(Ref<EventOrders> orders, const EventOrders::Order* one = nullptr);
