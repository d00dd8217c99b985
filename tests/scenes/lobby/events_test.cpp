#include "definitions/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/raid.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/events/raid_event_item_window.hpp"
#include "scenes/lobby/events/ranking_pages.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/quests.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_raid_event.hpp"
#include "support/run_until.hpp"

using Fault = StandIn::Fault;
using Tarvex::Common::O::Response::GetRaidEventInfoResponse;
using testing::HasSubstr;

// A block is the part of the ranking that has been loaded, and a page has up to ten of its rows.
// At the edge of a block there is still a next or previous page unless the block is the last or
// the first: 25 rows turned twice show 20 to 25, with a next page if more blocks follow.
TEST(RankingPagesTest, TurnWithinTheirBlock) {
  // Far beyond the rows of each case. Entering there must land on the last page, 90 to 100 of 100
  // rows.
  constexpr int last = 1 << 20;
  struct {
    int rows;
    bool isFirst, isLast;
    int row, turns;
    // The end is one past the last row shown, so 20 and 25 mean five rows, and 0 and 0 an empty
    // page.
    int begin, end;
    bool hasNext, hasBefore;
  } cases[] = {{25, true, true, 0, 0, 0, 10, true, false},        {25, true, true, 0, 2, 20, 25, false, true},
               {25, true, false, 0, 2, 20, 25, true, true},       {30, true, true, 13, 0, 10, 20, true, true},
               {100, false, true, last, 0, 90, 100, false, true}, {100, false, false, 0, 0, 0, 10, true, true},
               {0, true, true, 0, 0, 0, 0, false, false},         {1, true, true, 5, 1, 0, 1, false, false}};
  for (auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.rows << " rows, row " << c.row << ", " << c.turns << " turns");
    RankingPages pages;
    pages.Enter(c.rows, c.isFirst, c.isLast, c.row);
    // A turn past the end has no effect: the single row with one turn stays at 0 to 1.
    for (int i = 0; i < c.turns; ++i) pages.Turn(1);
    EXPECT_EQ(pages.Begin(), c.begin);
    EXPECT_EQ(pages.End(), c.end);
    EXPECT_EQ(pages.HasNext(), c.hasNext);
    EXPECT_EQ(pages.HasBefore(), c.hasBefore);
  }
}

struct EventsTest : LobbyScreen {
  StandInAccount& account = server.account;

  void Press(std::initializer_list<const char*> controls) {
    for (auto* control : controls) driver.Press(control);
  }
  void Settle() {  // until the screen listens again
    // The scene is looked up anew at each check, so this also works while one scene gives way to
    // another. The cast throws if the current one isn't a menu scene.
    EXPECT_TRUE(RunUntil(engine, [] { return dynamic_cast<MenuBaseScene&>(*Scene::scene).presses.IsListening(); }));
  }
  std::string Screen() { return driver.Run("show"); }
  // Compares the money and the number of items, not which items they are.
  void ExpectSameAsServer() {
    EXPECT_EQ(Global::player->Amass.Corran, account.details.corran);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), account.details.itemsInPack.size());
  }
};

// A grinder in place of a tonic waits too, as the pack has no room for either.
TEST_F(EventsTest, RewardsComeOnceAndWhatHasNoRoomStays) {
  // Fills the grinders up to what can be carried, so that one more has no room.
  for (auto& item : account.details.itemsInPack)
    if (item.masterno == MasterNoOf(ForgeTool::Grinder)) StandInGoods::SetCount(item, StandInGoods::CarryableOf(item));
  account.raidFights = 3;
  account.raidScore = 1100;
  account.lastRaidFight = DateTime::Now();
  Open("LobbyRaidEventScene");
  driver.Expect("Orders: 3 !");
  driver.Press("01_EmergencyOrder_Button");
  driver.Expect("BundleAcceptButton");
  // Two messages without a wait between them. The count of calls below shows that the second was
  // ignored.
  for (int i = 0; i < 2; ++i) Scene::Message("BundleAcceptButton");
  driver.Expect("There was no room for all of them");
  EXPECT_THAT(Screen(), AllOf(HasSubstr("Corran × 500"), HasSubstr("Bonus points × 50"), HasSubstr("Oak Blade × 1")));
  driver.Press("UIDialogCloseButton");
  driver.Expect("RaidOrderItemButton0");
  // Both names are added up, so it doesn't matter which of them the request goes by, as long as
  // there is one.
  EXPECT_EQ(Calls("GetAchievementRewardAsync") + Calls("GetAchievementReward"), 1);
  ExpectSameAsServer();

  driver.Press("RaidOrderItemButton0");
  driver.Expect("UIDialog");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  EXPECT_EQ(Calls("GetRaidEventInfo"), 2) << "the server knows better now";
  // Takes one stack of the missing reward out of the pack to make room. The loop ends right after
  // Take, because the list it walks through has just been changed.
  for (auto& item : account.details.itemsInPack)
    if (item.masterno == Global::raidEvent->raidEventInfo->dailyAchievementItems[0].daily[0].itemCommon->masterno) {
      account.Take(item.itemno);
      break;
    }
  driver.Press("RaidOrderItemButton0");
  driver.Expect("Grinder × 1");
  Press({"UIDialogCloseButton", "UILobbyReturnButton"});
  driver.Expect("Points: 50");
  EXPECT_THAT(Screen(), Not(HasSubstr("Orders: 3 !")));
  ExpectSameAsServer();

  Open("LobbyRaidEventScene");  // on another day
  driver.Press("01_EmergencyOrder_Button");
  driver.Expect("[UIItemSortButton] Fulfilled");
  // The brackets stand for a button that can be pressed; the bare name could also appear in
  // another place.
  EXPECT_THAT(Screen(), Not(HasSubstr("[BundleAcceptButton]")));
}

TEST_F(EventsTest, WhatWasMissedMeanwhileIsNoLongerOffered) {
  account.lastRaidFight = DateTime::Now();
  Open("LobbyRaidEventScene");
  driver.Press("01_EmergencyOrder_Button");
  driver.Expect("RaidOrderItemButton0");
  // Changed on the server alone. The list on the screen is out of date now and still offers its
  // button, so the press meets a refusal and the list has to be read again.
  account.lastRaidFight = {};  // midnight has passed
  driver.Press("RaidOrderItemButton0");
  driver.Expect("There was nothing to receive");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  EXPECT_THAT(Screen(), Not(HasSubstr("[RaidOrderItemButton0]")));
}

TEST_F(EventsTest, ARewardWhoseAnswerIsLostComesOnce) {
  account.bestDamage = 2000;
  const int64_t corran = account.details.corran;
  server.fault = [isOver = false](const std::string& name) mutable {
    // Matches both forms of the call, with and without Async. The first one is carried out but its
    // answer is lost, so the second try must report the 1000 Corran without paying them again.
    return name.starts_with("GetAchievementReward") && !std::exchange(isOver, true) ? Fault::CutOff : Fault::None;
  };
  Open("LobbyRaidDPSScene");
  Press({"UIGotoAchievementPageButton", "RaidOrderItemButton0", "UIDialogYesButton"});  // try again
  driver.Expect("Corran × 1000");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(account.details.corran, corran + 1000);
  ExpectSameAsServer();
}

TEST_F(EventsTest, TheListSortsByStateAndKeepsItsTab) {
  account.raidFights = 3;
  Open("LobbyRaidEventScene");
  Press({"01_EmergencyOrder_Button", "TabButton1"});
  // A text that is missing has the largest position, so the result can be true only if the first
  // one is on the screen.
  const auto isBefore = [&](const char* first, const char* second) {
    const std::string screen = Screen();
    return screen.find(first) < screen.find(second);
  };
  EXPECT_TRUE(isBefore("Raids to fight: 3", "Raids to fight: 10"));
  driver.Press("UIItemSortButton");
  // The line end belongs to the search: without it, "fight: 1" would be found in "fight: 10" as
  // well.
  EXPECT_TRUE(isBefore("Raids to fight: 10", "Raids to fight: 1\n"));
  EXPECT_TRUE(isBefore("Raids to fight: 1\n", "Raids to fight: 3"));
  // With the press above these make four, after which 3 stands before 10 again.
  Press({"UIItemSortButton", "UIItemSortButton", "UIItemSortButton"});
  EXPECT_TRUE(isBefore("Raids to fight: 3", "Raids to fight: 10"));
  driver.Press("UILobbyReturnButton");
  driver.Press("01_EmergencyOrder_Button");
  driver.Expect("Raids to fight: 3");
}

TEST_F(EventsTest, TheEventBeforeHasItsOwnRewardsAndAPlaceInItsRanking) {
  Open("LobbyRaidEventScene");
  const auto delivered = Global::account->Account->newAcceptBoxNum;
  driver.Press("UIEndEventButton");
  driver.Expect("The Lost Fleet");
  driver.Expect("Rank 4,372");
  // Stops the test here if there is no title, as the next line reads the first one.
  ASSERT_EQ(server.account.titles.size(), 1u);
  EXPECT_EQ(server.account.titles[0].rank, 4372);
  // The title is announced by one delivery. Coming back to the same event later must not add
  // another.
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, delivered + 1);
  Press({"01_EmergencyOrder_Button"});
  driver.Expect("Missed");
  Press({"BundleAcceptButton", "UIDialogCloseButton", "UILobbyReturnButton", "UIEndEventButton"});
  driver.Expect("The Red Tide");
  driver.Press("UIEndEventButton");
  driver.Expect("The Lost Fleet");
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, delivered + 1) << "announced once";
  ExpectSameAsServer();
}

TEST_F(EventsTest, TheRankingIsReadFromTheOwnPlaceToBothEnds) {
  account.bestDamage = 56'000;  // the 80th of 137
  // Markup and a line break in a name must not reach the ranking as such: the bracket is replaced
  // by a wide one, and the break by a space.
  account.character.charaname = "<color=red>Ada\nLovelace";
  Open("LobbyRaidDPSScene");
  driver.Press("UIGotoRankingPageButton");
  driver.Expect("＜color=red>Ada Lovelace");
  std::string seen;
  const auto turn = [&](const char* button, int pages) {
    for (int i = 0; i < pages; ++i) {
      driver.Press(button);
      // A turn may have to load the next block. Reading the screen before it listens again would
      // give the old page.
      Settle();
      const std::string screen = Screen();
      const auto place = screen.find("Rank ");
      // Cuts out the first rank on the page: 5 is the length of "Rank ", and the number goes up to
      // the end of the line.
      seen += screen.substr(place + 5, screen.find('\n', place) - place - 5) + " ";
    }
  };
  // Place 80 lies on the page from 71 to 80, so the first turn leads to 81. The sixth reaches 131
  // to 137, the last places of 137.
  turn("NextButton", 6);
  EXPECT_EQ(seen, "81 91 101 111 121 131 ");
  EXPECT_THAT(Screen(), Not(HasSubstr("[NextButton]")));
  seen.clear();
  // Thirteen turns back from 131 end at 1, across the edges of the blocks and past the page where
  // it began.
  turn("BeforeButton", 13);
  EXPECT_EQ(seen, "121 111 101 91 81 71 61 51 41 31 21 11 1 ");
  EXPECT_THAT(Screen(), Not(HasSubstr("[BeforeButton]")));
  driver.Press("MyRankButton");
  driver.Expect("Ada");
  const auto calls = Calls("GetRaidDPSInfo");
  Press({"UIItemDetailButton0", "UICloseButton"});
  driver.Expect("Ada");
  // Coming back from the details shows the page that is already there, without asking the server
  // again.
  EXPECT_EQ(Calls("GetRaidDPSInfo"), calls);
  driver.Press("RankTopButton");
  driver.Expect("★ Rank 1");
}

TEST_F(EventsTest, WhoHasNoPlaceSeesTheFirstOnes) {
  Open("LobbyRaidDPSScene");
  driver.Expect("Not joined");
  driver.Press("UIGotoRankingPageButton");
  driver.Expect("★ Rank 1");
  driver.Press("UIReturnButton");
  driver.Press("UIGotoPastButton");
  driver.Expect("Rewards for your place in the ranking");
  driver.Press("UIDialogCloseButton");
  driver.Expect("The Stone Giant");
}

// The open menu has a button of the same name.
TEST_F(EventsTest, TheDamageQuestIsReachedBesideTheOpenMenu) {
  Open("LobbyScene");
  Global::account->Account->encountDPSQuestEnable = true;
  Open("LobbyRaidDPSScene");
  // The path picks the button under Ways; the bare name would fit the one in the menu too.
  Press({"UIQuickMenuButton", "Ways/UIGotoQuestButton"});
  driver.Expect("LobbyQuestScene");
}

TEST_F(EventsTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  const struct {
    const char* scene;
    std::vector<const char*> way;
  } pages[]{{"LobbyRaidEventScene", {"UIEndEventButton"}},
            {"LobbyRaidEventScene", {"01_EmergencyOrder_Button"}},
            {"LobbyRaidEventScene", {"01_EmergencyOrder_Button", "TabButton1"}},
            {"LobbyRaidDPSScene", {"UIGotoPastButton"}},
            {"LobbyRaidDPSScene", {"UIGotoRankingPageButton"}},
            {"LobbyRaidDPSScene", {"UIGotoRankingPageButton", "NextButton"}},
            {"LobbyRaidDPSScene", {"UIGotoRankingPageButton", "UIItemDetailButton0"}}};
  account.rankingRewards = {1, 2};
  for (auto& [scene, way] : pages) {
    // The last press names the page in a failure, so a way needs at least one.
    SCOPED_TRACE(testing::Message() << scene << " " << way.back());
    Open(scene);
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
}

TEST_F(EventsTest, EveryButtonLeadsWhereItSays) {
  StandInRaids::Find(account);
  const struct {
    const char *scene, *button, *target;
  } ways[]{{"LobbyRaidEventScene", "02_ExchangeShop_Button", "LobbyCorranShopScene"},
           {"LobbyRaidEventScene", "03_BonusScratch_Button", "LobbyRaidScratchScene"},
           {"LobbyRaidEventScene", "UIEmergencyButton", "LobbyQuestScene"},
           {"LobbyRaidEventScene", "UILobbyReturnButton", "LobbyScene"},
           {"LobbyRaidDPSScene", "Banner0", "LobbyGachanScene"},
           {"LobbyRaidDPSScene", "UIGotoQuestButton", "LobbyQuestScene"},
           {"LobbyRaidDPSScene", "UIReturnButton", "LobbyScene"}};
  Open("LobbyScene");
  Global::account->Account->encountDPSQuestEnable = true;
  for (auto& [scene, button, target] : ways) {
    SCOPED_TRACE(testing::Message() << scene << " " << button);
    // Opened anew in each pass, because the press before has led to another scene.
    Open(scene);
    driver.Press(button);
    driver.Expect(target);
  }
}

TEST_F(EventsTest, WithoutAnEventTheLobbyComesBack) {
  // No name is given here; the reply type in the signature tells which call is meant.
  server.On([](StandInCall& call, GetRaidEventInfoResponse&) { call.result = ResultID::FAILED_RAIDEVENT_NOT_INFO; });
  Open("LobbyRaidEventScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}

TEST_F(EventsTest, RaidsWantRoomInThePack) {
  StandInRaids::Find(account);
  // With room for one item the pack counts as full. The first refusal is closed, and the second is
  // used to go to the shop.
  account.details.packMax = 1;
  Open("LobbyRaidEventScene");
  Press({"UIEmergencyButton", "UIDialogCloseButton", "UIEmergencyButton", "UIDialogShopButton"});
  driver.Expect("LobbyCorranShopScene");
}

TEST_F(EventsTest, DailyOrdersLeadStraightToTheOrdersOfTheEvent) {
  Open("LobbyScene");
  // Set between the two openings, so that the event finds it and begins with its orders. Going
  // back must then lead to the front page of the event and not to the lobby.
  Scene::request = Scene::Request::OrderEmergencyOrder;
  Open("LobbyRaidEventScene");
  driver.Expect("UIItemSortButton");
  driver.Press("UILobbyReturnButton");
  driver.Expect("The Red Tide");
}

TEST_F(EventsTest, ASingleListShowsWhatCanBeGot) {
  using Order = EventOrders::Order;
  // With a target of 10, the three orders below are one short of it, just reached, and received
  // already. The middle one alone may have a button.
  const auto order = [](int64_t value, bool hasReceived) {
    Order made{.targetValue = 10, .currentValue = value};
    made.itemCommon = Ref<Tarvex::Common::O::Item::CharaItemCommon>(
        New<Tarvex::Common::O::Item::CharaItemCommon>(MakeFirstItems()[13]));
    made.itemNum = 1;
    made.hasReceived = hasReceived;
    return made;
  };
  Open("LobbyRaidEventScene");
  // The window is put into a running scene, which has to be idle before it can open one more.
  Settle();
  auto& screen = dynamic_cast<MenuBaseScene&>(*Scene::scene);
  const Child<RaidEventItemWindow> window{screen.world2D, "RaidEventItemWindow"};
  window->Show({order(9, false), order(10, false), order(10, true)});
  screen.Run(screen.CoOpenWindow(window));
  driver.Expect("[ItemGetButton1]");
  EXPECT_THAT(Screen(),
              AllOf(Not(HasSubstr("[ItemGetButton0]")), Not(HasSubstr("[ItemGetButton2]")), HasSubstr("GET")));
  // Has to hold before the next line reads through the result. The 10 there shows that the number
  // at the end of the name leads to the right order.
  ASSERT_TRUE(window->Touched("ItemGetButton1", "ItemGetButton"));
  EXPECT_EQ(window->Touched("ItemGetButton1", "ItemGetButton")->currentValue, 10);
}

TEST_F(EventsTest, AGroupOfRewardsOffersWhatIsLeft) {
  using Rest = RaidItemCategoryList::Rest;
  Open("LobbyRaidEventScene");
  Settle();
  auto& screen = dynamic_cast<MenuBaseScene&>(*Scene::scene);
  struct Groups : CMotion::Possession {
    Children<RaidItemCategoryList> groups{this, "Group", 3};
  };
  const Child<Groups> window{screen.world2D, "Groups", Hidden};
  for (int i = 0; i < 3; ++i) {
    const std::string number = std::to_string(i);
    // The three groups differ in their state, which is the number itself. State 1 alone offers to
    // get everything.
    window->groups[static_cast<std::size_t>(i)]->SetUpUI(
        {"Group " + number, static_cast<Rest>(i), "Get", "Get" + number, "Get all", "GetAll" + number});
  }
  screen.Run(screen.CoOpenWindow(window));
  driver.Expect("[GetAll1]");
  driver.Run("picture " + (folder.path / "groups.png").string());
  // Group 0 is checked with brackets, so its name may still appear as long as it is no button,
  // while that of group 2 mustn't appear at all.
  EXPECT_THAT(Screen(), AllOf(Not(HasSubstr("[GetAll0]")), Not(HasSubstr("GetAll2")), HasSubstr("COMPLETE")));
}
