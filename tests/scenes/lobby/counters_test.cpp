#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "framework/scene/interlude.hpp"
#include "lobby_screen.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/purchase.hpp"
#include "scenes/lobby/runs.hpp"
#include "scenes/lobby/top/boosts.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

using Definition::Scene::Request;
using Fault = StandIn::Fault;
using namespace PURCHASE_CHARGE_ITEM_TYPE;

namespace {
// The clock source reads this at each call, so an assignment takes effect at once. It has
// namespace scope because the lambda that returns it captures nothing. Its value outlives a test,
// and the constructor sets it again for the next one.
DateTime now;
}

struct CountersTest : LobbyScreen {
  CountersTest() {
    // The source has to be installed before UtcOffset() is asked, or the offset would be that of
    // the real day. With an offset of two hours, 12:00 becomes 10:00 UTC, which is noon on the
    // local clock. Several tests count on that noon: twelve hours are left of the day.
    now = DateTime::FromCalendar(2026, 5, 6, 12);
    SetDateTimeSource([] { return now; });
    now = now - UtcOffset();  // of that day, which may have summer time
  }
  // The source is global, so without this the tests that follow would run on a clock that stands
  // still.
  ~CountersTest() override { SetDateTimeSource(nullptr); }

  // The client's money is copied from the server after the scene has opened, so a test may change
  // the server's account first and still start with both sides equal.
  void Enter(const char* scene) {
    Open(scene);
    Global::account->Account->ac = server.account.ac;
    driver.Wait(1);
  }
  // Sets both copies, so the client's own check of the price and the server's check see the same
  // amount.
  void PayWith(uint32_t ac) { Global::account->Account->ac = server.account.ac = ac; }
  // Compares money, Corran and the number of entries in the pack. A stack that has shrunk on one
  // side only isn't noticed, since it still counts as one entry.
  void ExpectSame() {
    const auto& account = server.account;
    EXPECT_EQ(Global::account->Account->ac, account.ac);
    EXPECT_EQ(Global::player->Amass.Corran, account.details.corran);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), account.details.itemsInPack.size());
  }
  // The reply is lost after the server has done what it was asked for. The same call comes once more.
  void LoseReplyTo(const std::string& name) {
    // The lambda keeps isCut between calls, hence mutable. Because || stops early, only a call of
    // the given name reaches the exchange: the first finds false and is cut off, later ones find
    // true and pass. Setting a new fault replaces the one before, so one name can be watched at a
    // time.
    server.fault = [name, isCut = false](auto& call) mutable {
      return call != name || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
    };
  }
};

TEST_F(CountersTest, ExpeditionsAreFreeOnceADay) {
  // The first run takes this from 5 to 4, and the three paid for together take it from 4 to 1,
  // which are the two numbers expected below.
  server.account.expeditionsToBonus = 5;
  Enter("LobbyVessaExpeditionScene");
  driver.Press("UIQuestButton1(Clone)_2");  // the first touch only shows what is there
  driver.Expect("Large Tonic");
  EXPECT_EQ(Calls("ExpeditionResult"), 0);
  // Another course was chosen by the touch before, so this one needs two touches as well: one to
  // choose it and one to ask.
  driver.Press("UIQuestButton1(Clone)_0");
  driver.Press("UIQuestButton1(Clone)_0");
  driver.Press("UIDialogYesButton");
  driver.Expect("Expedition 1 of today");
  driver.Press("ItemIcon_01");
  driver.Wait(1);
  driver.Press("UICloseButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("4 more until a bonus");
  driver.Expect("12:00:00");
  ExpectSame();

  Global::account->Account->UpdateRequiredToMaxDrive(3000);
  // With 29 AC the player is one short and is offered more money, which the test declines. With 30
  // the price is met exactly and nothing is left. The same question has to come both times, so the
  // first attempt must leave the page usable.
  for (const uint32_t ac : {29, 30}) {  // all that are left cost 30
    PayWith(ac);
    driver.Press("UIbottom_alltime_0");
    driver.Expect("for 30 AC? Times: 3.");
    driver.Press("UIDialogYesButton");
    if (ac < 30) driver.Press("UIDialogNoButton");  // to buy more
  }
  driver.Expect("Expedition 2 of today");
  for (int page = 0; page < 3; ++page) driver.Press("UIDialogCloseButton");
  driver.Expect("Done for today");
  driver.Expect("1 more until a bonus");
  EXPECT_EQ(Global::player->CurrentDP(), Global::player->PointMaximum.DP);  // as a new level brings
  EXPECT_EQ(server.account.ac, 0u);
  ExpectSame();
  // A touch when nothing is left must send nothing. The count of 2 also shows that the three paid
  // runs went out as a single request.
  driver.Press("UIQuestButton2(Clone)_0");
  EXPECT_EQ(Calls("ExpeditionResult"), 2);
}

TEST_F(CountersTest, ARunMayCostNothing) {
  bool isAgreed = false;
  // The question is played by itself, without a counter around it. The coroutine writes to a local
  // variable by reference, so the test waits for the lobby, which comes after it has ended, before
  // it reads the answer.
  Play([&]() -> Task { isAgreed = co_await CoAgreeToRun("vessaexpedition_use_ac", 0, "3"); });
  driver.Press("UIDialogYesButton");
  driver.Expect("LobbyScene");
  EXPECT_TRUE(isAgreed);
}

TEST_F(CountersTest, WhatDoesNotFitIsDelivered) {
  // One run is missing, so the run below both overfills the pack and earns the bonus expedition.
  server.account.expeditionsToBonus = 1;
  Enter("LobbyVessaExpeditionScene");
  driver.Press("UIQuestButton1(Clone)_1");
  driver.Press("UIQuestButton1(Clone)_1");
  // Taken after the course is chosen but before the player agrees, so that the difference is what
  // this one run delivers.
  const auto deliveries = server.account.acceptBox.size();
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("The rest waits in the delivery box");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(server.account.acceptBox.size(), deliveries + 1);
  // The client's number includes the parcels that were there before, so it has to equal the
  // server's whole box and not just 1.
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, deliveries + 1);
  ExpectSame();
  driver.Expect("Bonus expedition");
  driver.Press("UIQuestButton4(Clone)_1");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("3 more until a bonus");
}

TEST_F(CountersTest, ARunWhoseReplyWasLostIsMadeOnce) {
  const struct {
    const char *scene, *call, *button;
  } runs[]{{"LobbyVessaExpeditionScene", "ExpeditionResult", "UIQuestButton1(Clone)_0"},
           {"LobbyCollectSearchScene", "CollectFileResult", "ButtonItem0"}};
  for (auto& [scene, call, button] : runs) {
    // Each pass installs a new fault with its own isCut, so the first request of either kind loses
    // its reply.
    LoseReplyTo(call);
    Enter(scene);
    // The first course and the first sheet are already chosen on entry, so one touch is enough to
    // ask. The second message is a double touch, which must not lead to a second run.
    Scene::Message(button);
    Scene::Message(button);
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogYesButton");  // try again
    driver.Press("UIDialogCloseButton");
    driver.Wait(1);
    ExpectSame();
  }
  // The server has done the run before the reply is lost, so the repeated request must not be
  // counted as another. A 2 here would mean that the player lost a run of the day.
  EXPECT_EQ(server.account.counterDay.sent, 1);
  EXPECT_EQ(server.account.counterDay.searches, 1);
}

TEST_F(CountersTest, NobodyIsSentWhenTheDayIsOver) {
  for (auto [scene, button] : {std::pair("LobbyVessaExpeditionScene", "UIQuestButton1(Clone)_0"),
                               std::pair("LobbyCollectSearchScene", "ButtonItem0")}) {
    Enter(scene);
    driver.Press(button);
    // Midnight passes while the question is open. Agreeing then must show a notice and lead to the
    // lobby without a request. The clock isn't set back, so the second scene is entered on the
    // next day and left on the one after it.
    now = now.AddDays(1);
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect("LobbyScene");
  }
  EXPECT_EQ(Calls("ExpeditionResult") + Calls("CollectFileResult"), 0);
}

TEST_F(CountersTest, WhoHasPaidElsewhereMeanwhileLearnsInTheLobbyWhatIsLeft) {
  // Each entry joins the name of a call with the number of a result; these are the refusals that
  // this test brings about.
  refusals = {"ExpeditionResult 282", "CollectFileResult 282"};
  for (auto [scene, free, paid] :
       {std::tuple("LobbyVessaExpeditionScene", "UIQuestButton1(Clone)_0", "UIbottom_alltime_0"),
        {"LobbyCollectSearchScene", "ButtonItem0", "ButtonItem0"}}) {
    Enter(scene);
    // The free run has to be used up first, because only a paid one can fail for lack of money.
    Scene::Message(free);
    Scene::Message(free);
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Wait(1);
    PayWith(100);
    driver.Press(paid);
    // Only the server's copy is emptied, after the question has been shown. The client still
    // believes in 100 AC, so its own check passes and the request goes out to be refused.
    server.account.ac = 0;
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect("LobbyScene");
  }
}

TEST_F(CountersTest, CollectionsFillWithEachSearch) {
  Enter("LobbyCollectSearchScene");
  driver.Press("Icon1", 1);
  driver.Press("UICloseButton");
  driver.Expect("Small Tonic  0.00%");
  driver.Press("ButtonItem0");
  driver.Expect("Search for \"Grey Blade\"?");
  driver.Press("UIDialogYesButton");
  driver.Expect("Small Tonic  0.00% → 30.00%");
  // As with expeditions, one AC too few leads to the offer to buy and the exact price goes
  // through. This search adds 45, from 30.00% to 75.00%.
  for (const uint32_t ac : {9, 10}) {
    PayWith(ac);
    driver.Press("UIDialogCollectSearchtRetryButton");
    driver.Expect("for 10 AC?");
    driver.Press("UIDialogYesButton");
    if (ac < 10) driver.Press("UIDialogNoButton");  // to buy more
  }
  driver.Expect("30.00% → 75.00%");  // as announced
  driver.Press("UIDialogCloseButton");
  // A day has five searches: one free and one paid have been made, so three are left. The counter
  // is set to 5 further down to use up the rest.
  driver.Expect("Searches left today: 3");
  driver.Expect("Small Tonic  75.00%");
  EXPECT_EQ(server.account.ac, 0u);
  ExpectSame();

  // These sheets can still be chosen, but the second touch gives a reason instead of the question.
  // The count of calls at the end shows that neither sent anything.
  const std::pair<const char*, const char*> closed[]{{"ButtonItem2", "found everything"}, {"ButtonItem3", "has ended"}};
  for (auto& [sheet, text] : closed) {
    driver.Press(sheet);
    driver.Press(sheet);
    driver.Expect(text);
    driver.Press("UIDialogCloseButton");
  }
  server.account.counterDay.searches = 5;
  PayWith(100);
  // The counter was changed on the server alone, so the client learns of it only by entering
  // again.
  Enter("LobbyCollectSearchScene");
  driver.Expect("No searches left today");
  driver.Press("ButtonItem0");
  EXPECT_EQ(Calls("CollectFileResult"), 2);
}

TEST_F(CountersTest, AFullCollectionBringsItsReward) {
  Enter("LobbyCollectSearchScene");
  const auto before = server.account.acceptBox.size();
  driver.Press("ButtonItem1");
  driver.Press("ButtonItem1");
  driver.Press("UIDialogYesButton");
  driver.Expect("→ 100.00%");
  driver.Press("UIDialogCloseButton");
  Global::system->IsCommunication = true;
  // The lobby is entered on two days to show that the reward comes once and not with each visit.
  // Three parcels are expected: one for the collection and one for each day's order.
  for (int day = 0; day < 2; ++day) {  // the lobby asks for news on each
    now = now.AddDays(1);
    Enter("LobbyScene");
    driver.Expect("UILoginBonusCloseButton");
  }
  EXPECT_EQ(server.account.acceptBox.size(), before + 3);  // and what the orders to fetch the login bonus pay
  Enter("LobbyCollectSearchScene");
  driver.Press("ButtonItem1");
  driver.Press("ButtonItem1");
  driver.Expect("found everything");
}

TEST_F(CountersTest, NobodyWaitsForAClockThatWasAhead) {
  StandInAccount& account = server.account;
  // Now() reads the fixture's clock, so this is 400 days after the test's present. Such a time
  // remains when an account was saved while the clock ran ahead; if it were taken at its word, the
  // counts of 0 would stay for all those days.
  const DateTime ahead = DateTime::Now().AddDays(400);
  account.leisure.point = 0;
  account.leisureRefill = ahead;
  Enter("LobbyDarkerBlastScene");
  account.pets[0].veltraneSynthNum = 0;
  account.pets[0].veltraneNextResetTime = ahead;
  account.darkerBlasts[0].synthNum = 0;
  account.darkerBlasts[0].nextResetTime = ahead;
  // The scenes are entered again because the times of the pet and the darker blast were changed
  // after the first visit. The reference to the server's account then shows what has been
  // refilled.
  Enter("LobbySummonerScene");
  Enter("LobbyDarkerBlastScene");
  EXPECT_GT(account.leisure.point, 0);
  EXPECT_GT(account.pets[0].veltraneSynthNum, 0);
  EXPECT_GT(account.darkerBlasts[0].synthNum, 0u);
}

TEST_F(CountersTest, CollectionsBeginAnewWhenAllAreOver) {
  Enter("LobbyCollectSearchScene");
  // After 31 days none of the sheets is open any more. Instead of a page of closed sheets, the
  // first one can be searched again, and a single touch asks, as on a first visit.
  now = now.AddDays(31);
  Enter("LobbyCollectSearchScene");
  driver.Press("ButtonItem0");
  driver.Expect("Search for \"Grey Blade\"?");
}

TEST_F(CountersTest, PassesAreGivenAtTheirTime) {
  Enter("LobbyReceiveCounterScene");
  driver.Press("UIExtreamPassButton");
  driver.Expect("Only characters who exist in the sibling game");
  driver.Press("UIDialogCloseButton");
  // The client looks for its character in this set before it asks for the pass, so the notice
  // above appears without a request.
  Global::comm->corvanthCharacters.insert(1);
  const struct {
    const char *button, *text;
    double hours = 0;  // that pass before
    int calls = 0;
  } visits[]{{"UIExtreamPassButton", "You have received Extreme pass.", 0, 1},
             {"UIExtreamPassButton", "ready in 12 h 0 min", 0, 2},
             {"UIExtreamPassButton", "ready in 0 h 30 min", 11.5, 2},
             {"UIMainLoginBonusButton", "You have received Coin pass.", 0, 2},
             {"UIMainLoginBonusButton", "already", 0, 2},
             {"UIExtreamPassButton", "You have received Extreme pass.", 1, 3},
             {"UIMainLoginBonusButton", "You have received Coin pass.", 0, 3}};
  for (auto& [button, text, hours, calls] : visits) {
    now = now.AddSeconds(3600 * hours);
    driver.Press(button);
    driver.Expect(text);
    EXPECT_EQ(Calls("GetExtremePass"), calls) << text;
    driver.Press("UIDialogCloseButton");
  }

  server.On([](StandInCall&, Tarvex::Common::O::Response::GetExtremePassResponse& reply) { reply.giveResult = 4; });
  now = now.AddSeconds(3600 * 24);
  for (int calls : {4, 5}) {  // the player may have made room
    driver.Press("UIExtreamPassButton");
    driver.Wait(1);
    driver.Press("UIDialogCloseButton");
    EXPECT_EQ(Calls("GetExtremePass"), calls);
  }
}

TEST_F(CountersTest, OrdersLeadToWhereTheyAreDone) {
  Enter("LobbyDailyOrderScene");
  Global::quickMenu->uiParameter.isWeeklyOrder = true;
  driver.Press("03_LimitedTabButton");  // the third tab has those of the week
  driver.Wait(1);
  driver.Press("01_DailyTabButton");
  driver.Press("03_LimitedTabButton");
  // The tab was opened twice, but the server is told only the first time that its orders have been
  // seen.
  EXPECT_EQ(Calls("ChangeCharaAttentionInfo"), 1);
  EXPECT_TRUE(server.account.counterWeek.hasSeenOrders);
  driver.Press("JumpButton1");
  driver.Expect("LobbyGachanScene");
  server.account.lastBonus = DateTime::Now();
  server.account.diceGames = 1;
  Global::system->IsCommunication = Global::account->Account->passedNewTutorial = true;
  Global::system->SetTutorialProgress(5, false);
  const auto deliveries = server.account.acceptBox.size();
  // The second visit must not pay again: two orders are done and two parcels arrive. Clearing only
  // the day's counter afterwards lets one of them be paid once more, which makes three.
  for (int visit = 0; visit < 2; ++visit) Enter("LobbyDailyOrderScene");
  driver.Wait(1);
  EXPECT_EQ(server.account.acceptBox.size(), deliveries + 2);
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, deliveries + 2);
  server.account.counterDay = {};  // the next day only that day's orders are paid again
  Enter("LobbyDailyOrderScene");
  driver.Wait(1);
  EXPECT_EQ(server.account.acceptBox.size(), deliveries + 3);
}

TEST_F(CountersTest, TicketsLengthenPremiumStatus) {
  // The clock stands still during this test, so ends computed before and after a request agree to
  // the second.
  const auto end = [](int days) { return static_cast<int32_t>(DateTime::Now().AddDays(days).ToUnixTime()); };
  Open("LobbyScene");
  Global::system->IsCommunication = true;
  Global::acShop->itemList.at(0).Display = true;  // as for accounts of the maker
  Enter("LobbyACShopScene");
  driver.Press("Icon0", 1);
  driver.Expect("trades on the market take no tickets");
  driver.Press("UICloseButton");
  driver.Wait(1);
  PayWith(2400);
  for (int ticket = 0; ticket < 2; ++ticket) {
    driver.Press("ButtonItem0");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
  }
  ExpectSame();

  // The request has to be set before the scene is entered, since it decides which page the shop
  // opens with.
  Scene::request = Request::DirectGotoUsePremiumSet;
  Enter("LobbyACShopScene");
  driver.Expect("30-day premium set × 2");
  driver.Expect("never used");
  Global::account->Account->premiumTime = server.account.premiumTime = end(10);
  // The repeated request must take one ticket, not two, and add its days once: 2 tickets become 1,
  // and 10 + 30 gives 40 days.
  LoseReplyTo("UsePremiumSet");
  driver.Press("UI01_Premium30DayButton");
  driver.Press("UIDialogPremiumYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("Days added: 30");
  driver.Press("UIDialogCloseButton");
  driver.Expect("30-day premium set × 1");
  EXPECT_EQ(server.account.premiumTime, end(40));
  EXPECT_EQ(Global::account->Account->premiumTime, end(40));

  // Time that is over doesn't count, and there is a limit.
  Global::account->Account->premiumTime = server.account.premiumTime = end(150);
  // 150 + 30 would be 180 days, which is too many, so the ticket is refused and kept. With -5 the
  // 30 days count from now, not from the old end, which would give 25. That use takes the last
  // ticket.
  driver.Press("UI01_Premium30DayButton");
  driver.Expect("cannot last longer");
  driver.Press("UIDialogCloseButton");
  Global::account->Account->premiumTime = server.account.premiumTime = end(-5);
  driver.Press("UI01_Premium30DayButton");
  driver.Press("UIDialogPremiumYesButton");
  driver.Press("UIDialogCloseButton");
  EXPECT_EQ(Global::account->Account->premiumTime, end(30));
  driver.Expect("30-day premium set × 0");
  ExpectSame();
}

TEST_F(CountersTest, ATicketForADayHasToBeInThePack) {
  Tarvex::Common::O::Item::CharaItemCommon ticket = *MakeGoods(MakeFirstItems()[10].masterno, 1);
  // An existing item serves as a pattern and only its number is changed. It is given before the
  // scene opens, so the client receives it with the rest of the pack.
  ticket.masterno = PREMIUMSET_1DAY;
  server.account.Give(ticket);
  Scene::request = Request::DirectGotoUsePremiumSet;
  Enter("LobbyACShopScene");
  auto& inventory = *Global::player->Equipment->Inventory;
  // The overflow is set by hand on the client, with tickets as the only items outside the pack.
  // The refusal must come before any request. Afterwards only the pack's flag is cleared; the mark
  // on the ticket stays and no longer matters.
  inventory.IsItemOverFlow = true;
  for (auto& [itemNO, item] : inventory.Item)
    item->IsPackOverFlow = item->ItemID == Definition::Item::ItemID::StackTicket;
  driver.Press("UI04_Premium1DayButton");
  driver.Expect("You carry too much");
  driver.Press("UIDialogCloseButton");
  inventory.IsItemOverFlow = false;
  driver.Press("UI04_Premium1DayButton");
  driver.Press("UIDialogPremiumYesButton");
  driver.Expect("Days added: 1");
  EXPECT_EQ(Calls("UsePremiumSet"), 1);
}

TEST_F(CountersTest, CampaignsAreThereUntilThePlayerComesBack) {
  struct Stage : CMotion::Possession {
    Child<LobbyBoosts> boosts{this, "Boosts"};
  };
  Open("LobbyScene");
  Global::account->Account->passedNewTutorial = true;
  Global::system->SetTutorialProgress(5, false);
  const DateTime start = DateTime::Now();
  enum { None, Limited, Beginner, ComeBack };
  // Each entry is a rate, a kind and an end. Two of the four must not show: the one that ends at
  // the start of the test and the one of kind None.
  Global::boostCampaignInfoContainer = {{2, ComeBack, start.AddSeconds(1800)},
                                        {1.5f, Limited, start.AddDays(2)},
                                        {3, Beginner, start},  // it is over
                                        {4, None, start.AddDays(2)}};
  Play([]() -> Task {
    Interlude<Stage> stage;
    co_await stage.CoOpen();
    co_await stage.CoNext();
    co_await stage.CoEnd();
  });
  driver.Expect("Experience × 1.5  Time left: 2 d");
  // The minute that has begun is counted in full and one is added even to whole minutes: 1800
  // seconds are 30 minutes and show as 31.
  driver.Expect("Experience × 2  Time left: 31 min");
  driver.ExpectGone("× 3");
  driver.ExpectGone("× 4");
  // A campaign that ends while it is on view stays there with no time left. It isn't taken away,
  // unlike one that was over before the page opened.
  now = now.AddSeconds(1800);
  driver.Expect("Experience × 2  Time left: none");
}

TEST_F(CountersTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  const std::pair<const char*, const char*> ways[]{{"LobbyVessaExpeditionScene", "UIQuestButton1(Clone)_1"},
                                                   {"LobbyCollectSearchScene", "ButtonItem1"},
                                                   {"LobbyReceiveCounterScene", nullptr},
                                                   {"LobbyDailyOrderScene", "02_WeeklyTabButton"},
                                                   {"LobbyACShopScene", nullptr},
                                                   {"LobbyChipDictionary", "MiravelTalk"}};
  // An order has to be obeyed on the page that a scene opens with (nullptr) and on those behind a
  // button, where a question or another tab may be waiting.
  for (auto& [scene, button] : ways) {
    Enter(scene);
    if (button) Scene::Message(button);
    OrderToLeave("LobbyClassScene");
    if (std::string_view(scene) == "LobbyChipDictionary") driver.Press("MiravelTalk");  // who says goodbye first
    driver.Expect("LobbyClassScene");
  }
}
