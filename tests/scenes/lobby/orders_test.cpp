/*
 * Plays the window of daily orders on a hand-built reply and checks what each tab lists. Add fills
 * the reply before Show hands it to the window, so what a test adds after Show would come too
 * late. Show runs the window until it is left and notes in jumps the orders whose button was
 * pressed, for the test to compare at the end.
 */
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "lobby_screen.hpp"
#include "model/item/master_no.hpp"
#include "scenes/lobby/orders/order_window.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::DailyOrder;

struct OrdersTest : LobbyScreen {
  Tarvex::Common::O::Response::GetDailyOrderListResponse response;
  std::vector<std::pair<int, int>> jumps;  // to which kind of order, from which tab

  OrdersTest() {
    Tarvex::Common::O::Item::CharaItemCommon corran;
    corran.masterno = ItemSerializer::MasterNO::MasterNOToLong({.Kind = Definition::Item::KindID::Corran});
    corran.name = "Corran";
    // Reward 1 holds an item and reward 2 holds none; Add refers to them by these numbers.
    response.RewardList = {{1, {corran}}, {2, {}}};
    const DateTime end = DateTime::Now().AddDays(366.5);
    for (int id : {0, 1, 2, 4}) response.TabList.push_back({id, 10 + id, 0, "Tab " + std::to_string(id), end});
  }
  void Add(int tab, const char* note, int kind, int score, int spid = 0, int reward = 1) {
    // The second value ties the order to the group of a tab: tab 4 has group 14. The score counts
    // towards 1000.
    const int index = static_cast<int>(response.InfoList.size());
    response.InfoList.push_back({note, 10 + tab, index, kind, spid, 0, score, 1000, reward});
  }
  void Show() {
    Play([&]() -> Task {
      Interlude<OrderWindow> orders;
      orders.window->Setup(response);
      co_await orders.CoOpen();
      co_await orders.window->CoShowCompleteAnnounce();
      co_await orders.window->CoShowCompleteAnnounce();  // nothing more
      // The window gets each press first, so a change of tab is never taken for a jump.
      while (const auto press = co_await orders.CoNext())
        if (!orders.window->MessageControl(*press))
          if (const auto* order = orders.window->Touched(*press, "JumpButton"))
            jumps.push_back({order->info.OrderKind, orders.window->TabID()});
      co_await orders.CoEnd();
    });
  }
};

TEST_F(OrdersTest, EachTabHasItsOrders) {
  // A score of 1500 is shown as 1,000 of 1,000, and the finished order drops below the open one
  // although it was added first.
  Add(0, "Done", 5, 1500);
  Add(0, "Fight", 5, 999);
  Add(0, "Nothing for it", 5, 0, 0, 2);
  // Kind 300 appears under tab 4 although its group, 11, is that of tab 1.
  Add(1, "Shared", 300, 0, 1);
  Add(1, "Weekly", 7, 0, 1);
  Show();
  driver.Wait(1);
  driver.Expect("999 of 1,000");
  driver.Expect("✓ Done");
  driver.Expect("1,000 of 1,000");
  driver.ExpectGone("Nothing for it");
  driver.ExpectGone("JumpButton1");  // it is done
  driver.Press("JumpButton0");
  driver.Press("Tab 1");
  driver.ExpectGone("Shared");
  driver.Press("JumpButton0");
  driver.Press("Tab 4");
  driver.Expect("Shared");
  driver.ExpectGone("JumpButton0");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
  EXPECT_THAT(jumps, testing::ElementsAre(std::pair(5, 0), std::pair(7, 1)));
}

TEST_F(OrdersTest, GroupsOfOneKindShareATab) {
  constexpr int seasonal = 3;
  // These three groups share tab 3, and the order expected in it belongs to group 7, which ends
  // last.
  for (int group : {5, 6, 7}) {
    response.TabList.push_back({seasonal, 10 + group, 0, "Season", DateTime::Now().AddDays(group)});
    Add(group, group == 7 ? "Last season" : "Other season", 5, 0);
  }
  for (int id : {0, 1, 2, 4}) Add(id, "Usual", 5, 0);
  Show();
  driver.Expect("Last season");
  driver.Press("Tab 4");
  driver.Expect("Usual");
}

TEST_F(OrdersTest, WhatWasDoneIsToldOnce) {
  // Five names of eight are given, which leaves the 3 that the text counts.
  response.Announce = New<DailyOrderAnnounce>(DailyOrderAnnounce{8, {"A", "B", "C", "D", "E"}});
  Show();
  driver.Expect("There are no orders.");
  driver.Expect("And 3 more");
  driver.Wait(0.5f);
  driver.ExpectGone("And 3 more");
  driver.Press("UICloseButton");
  driver.Expect("LobbyScene");
}
