// What begins anew with the day, the week and the month.
#include <gmock/gmock.h>

#include "base/file.hpp"
#include "base/format.hpp"
#include "engine/engine.hpp"
#include "engine/http.hpp"
#include "net/messages/accept_box.hpp"
#include "net/messages/collect_file.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/raid.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"
#include "support/run_until.hpp"
#include "support/temporary_folder.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// The clock of these tests, in UTC. It stands outside the fixture because the source given to
// SetDateTimeSource() captures nothing. Time stands still until a test changes it.
DateTime now;

struct RenewalTest : testing::Test {
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};

  RenewalTest() {
    SetDateTimeSource([] { return now; });
  }
  // The source is global, so later tests in the same process would otherwise go on with this
  // frozen clock.
  ~RenewalTest() override { SetDateTimeSource(nullptr); }

  // Noon by local time: the offset is taken off because the source has to give UTC. Noon keeps a
  // test that adds some minutes within the same day.
  static void SetDate(int month, int day) { now = DateTime::FromCalendar(2026, month, day, 12) - UtcOffset(); }

  // Sends a plain form straight to the server, without the client's login or signature. The cast
  // gives null if the reply is of another type than R, and the callers use the pointer at once, so
  // R has to fit the name of the call.
  template <class R>
  Ref<R> Ask(const StandIn& server, const std::string& api, const std::map<std::string, std::string>& fields) {
    Form form;
    for (auto& [name, value] : fields) form.Add(name, value);
    WebRequest request({.url = server.Url() + api, .form = form});
    EXPECT_TRUE(RunUntil(engine, [&] { return request.IsDone(); }));
    return std::dynamic_pointer_cast<R>(Response::Response::ResponseFromObject(api, request.Body()).response);
  }
};
}  // namespace

TEST_F(RenewalTest, OrdersComeAgainWhenTheirTimeIsOver) {
  StandIn server(folder.path / "account.json");
  StandInAccount& account = server.account;
  // Gives the end of each tab's period and how many entries this request has added to the box,
  // such as "5/1 5/4 5/1 3".
  const auto visit = [&] {  // how many orders are paid
    const auto before = account.acceptBox.size();
    const auto reply = Ask<GetDailyOrderListResponse>(server, "GetDailyOrderListSync", {{"USERNO", "1001"}});
    std::string ends;
    for (auto& tab : reply->TabList) ends += tab.endDateTime.ToText("M/d ");
    return ends + std::to_string(account.acceptBox.size() - before);
  };
  // In 2026, 4/30 is a Thursday and 5/4 and 8/31 are Mondays. So 5/1 begins a day and a month but
  // no week, which gives 2 payments, 5/3 just a day, 5/4 a day and a week, and 8/31 finds all
  // three unpaid.
  const struct {
    int month, day;
    const char *atFirst, *afterPlaying;
  } visits[]{{4, 30, "5/1 5/4 5/1 0", "5/1 5/4 5/1 3"},
             {5, 1, "5/2 5/4 6/1 0", "5/2 5/4 6/1 2"},  // one of the day and one of the season
             {5, 3, "5/4 5/4 6/1 0", "5/4 5/4 6/1 1"},
             {5, 4, "5/5 5/11 6/1 0", "5/5 5/11 6/1 2"},
             {8, 31, "9/1 9/7 9/1 0", "9/1 9/7 9/1 3"}};
  for (auto& [month, day, atFirst, afterPlaying] : visits) {
    SetDate(month, day);
    // The first visit of a date has to pay nothing: what was done in an earlier period must not
    // count for the new one.
    EXPECT_EQ(visit(), atFirst);
    // Together these fulfil one order of each tab. They are set at each date, yet an order already
    // paid in its period isn't paid again.
    account.lastBonus = DateTime::Now();
    account.diceGames = 1;
    account.counterWeek.victories = 5;
    EXPECT_EQ(visit(), afterPlaying);
  }
}

TEST_F(RenewalTest, NewCollectionsComeOnTheDayAfterAllAreFull) {
  StandIn server(folder.path / "account.json");
  // Counts the sheets that are still open. It asks the server and doesn't read the account,
  // because the request is what makes the server renew the sheets.
  const auto look = [&] {
    const auto sheets = Ask<CollectFileListResponse>(server, "CollectFileList", {})->collectSheets;
    return std::ranges::count(sheets, false, &Tarvex::Common::O::CollectFile::CollectSheet::isComplete);
  };
  SetDate(4, 1);
  const auto atFirst = look();
  for (auto& sheet : server.account.collectSheets) sheet.isComplete = true;
  server.account.counterDay.searches = 1;
  // On the same day full sheets stay as they are. New ones come with the first request of the next
  // date.
  EXPECT_EQ(look(), 0);
  SetDate(4, 2);
  EXPECT_EQ(look(), atFirst);
}

// The account is one of an older version, which didn't tell months apart.
TEST_F(RenewalTest, EventsBeginAnewEachMonthAndTheLastOnesStillPay) {
  WriteFile(
      folder.path / "account.json",
      R"({"userNo": 1001, "character": {"charano": 1}, "details": {"chipDepotMaxNum": 9}, "raidFights": 3, "raidScore": 1500,
      "rankingRewards": [1], "ordersDone": [3, 4],
      "tower": {"status": "1", "times": [{"block": 101, "milliseconds": 9000}]},
      "counterDay": {"date": "2026-05-31T00:00:00.0000000"},
      "eventRewards": [{"achievementNo": 2, "unionNo": 1, "startDate": "2026-05-01T00:00:00.0000000",
                        "endDate": "2026-06-01T00:00:00.0000000"}]})");
  StandIn server(folder.path / "account.json");
  // Puts the event into one line: its end, the score, the achievements received and whether a
  // reward for the place came along. With isOver the form asks for the event before the current
  // one.
  const auto look = [&](bool isOver) {
    const auto event =
        Ask<GetRaidEventInfoResponse>(server, "GetRaidEventInfo", {{"SHOWHISTORY", std::to_string(isOver)}});
    std::string seen = Format("until {0}, score {1}", event->endDate.ToText("M/d"), event->operationScore);
    for (auto& order : event->achievementItems)
      if (order.hasReceived) seen += Format(", received {0}", order.achievementNo);
    return seen + (event->rankingRewardList.empty() ? "" : ", place rewarded");
  };
  SetDate(5, 31);
  // The file has no month for its score, but its last day is 5/31, so the 1500 still count for
  // May.
  EXPECT_EQ(look(false), "until 5/31, score 1500, received 2");
  EXPECT_EQ(server.account.tower.times.size(), 1);
  SetDate(6, 1);
  EXPECT_EQ(look(false), "until 6/30, score 0");
  EXPECT_EQ(look(true), "until 5/31, score 1500, received 2, place rewarded");
  // The start date names May's event, so a reward can still be fetched in June.
  Ask<GetAchievementRewardResponse>(
      server, "GetAchievementReward",
      {{"ACHIEVEMENTNO_[1]", "3"}, {"UNIONNO_[1]", "1"}, {"STARTDATE_[1]", "2026/05/01 00:00:00"}});
  // The reward for the place came with the look before and isn't given twice.
  EXPECT_EQ(look(true), "until 5/31, score 1500, received 2, received 3");
  server.account.orderedBlock = 101;
  // With the clock back in May, that month's score and rewards have to return. Nothing may be lost
  // by the change of month and back.
  SetDate(5, 31);  // by a clock that was ahead
  EXPECT_EQ(look(false), "until 5/31, score 1500, received 2, received 3");
  EXPECT_EQ(server.account.orderedBlock, 101) << "the player is still in the tower";
  SetDate(6, 1);
  EXPECT_EQ(look(false), "until 6/30, score 0");
  server.account.raidScore = server.account.survivalScore = 10;
  server.account.survivalRuns = 1;
  SetDate(7, 1);
  EXPECT_EQ(look(true), "until 6/30, score 10, place rewarded");
  const auto deliveries = server.account.acceptBox.size();
  // The first request tells of one reward, the second of none, so the client announces it once.
  for (const int rewards : {1, 0})  // for the place among survivors
    EXPECT_EQ(Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {})->rankingRewardCount, rewards);
  EXPECT_EQ(server.account.acceptBox.size(), deliveries + 2) << "and for what was achieved and not fetched";
}

TEST_F(RenewalTest, SurvivorsCanTakeAllThatTheyHaveAchieved) {
  StandIn server(folder.path / "account.json");
  SetDate(5, 31);
  // This request ties the account to May. The score set after it then belongs to the month that is
  // over at the next request.
  Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {});
  server.account.survivalScore = 100'000;
  SetDate(6, 1);
  Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {});
  std::map<std::string, std::string> all;
  // The size is read before the entry is added, so the fields are ID_[1], ID_[2] and so on without
  // a gap.
  for (auto& entry : server.account.acceptBox)
    all.emplace(Format("ID_[{0}]", all.size() + 1), std::to_string(entry.id));
  Ask<ToAcceptBoxItemsResponse>(server, "ToAcceptBoxItems", all);
  EXPECT_THAT(server.account.acceptBox, testing::IsEmpty());
  EXPECT_EQ(server.account.raidPoints, 2000);
}

TEST_F(RenewalTest, MagsGetHungryAndTheMarketFillsAgain) {
  SetDate(4, 1);
  StandIn server(folder.path / "account.json");
  auto& energy = server.account.details.mags.at(0).energy;
  auto& offers = server.account.offers;
  energy = 2400;
  const auto goods = offers.size();
  const auto visit = [&] { Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {}); };
  visit();
  offers.resize(2);
  offers.front().shopUserNo = server.account.userNo;
  // A mag loses 60 for each full minute. After 90, 180 and 270 seconds that is 60, 180 and 240 in
  // sum. If each visit dropped its odd 30 seconds, just 180 would be gone.
  for (int i = 0; i < 3; ++i) {  // however often he looks
    now = now.AddSeconds(90);
    visit();
  }
  EXPECT_EQ(energy, 2400 - 240);
  EXPECT_EQ(offers.size(), 2);
  SetDate(4, 2);
  visit();
  // A day would take far more than the 2160 that are left, so the energy stops at 0.
  EXPECT_EQ(energy, 0);
  EXPECT_EQ(offers.size(), goods + 1) << "his own stays";
  energy = 600;
  // The first visit with the earlier time takes nothing and counts anew from there, so one minute
  // later 60 of the 600 are gone.
  SetDate(4, 1);  // the clock is set back
  visit();
  now = now.AddSeconds(60);
  visit();
  EXPECT_EQ(energy, 540);
}

TEST_F(RenewalTest, DriveComesBackHoweverOftenThePlayerLooks) {
  SetDate(4, 1);
  StandIn server(folder.path / "account.json");
  server.account.details.drive = 10;
  // One point comes back in 300 seconds. After 450 seconds that is 1 with a half left over, after
  // 900 it is 3. Without the kept half it would be 12 in the end, not 13.
  for (const int drive : {10, 11, 13}) {
    Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {});
    EXPECT_EQ(server.account.details.drive, drive);
    now = now.AddSeconds(450);  // one and a half
  }
}

TEST_F(RenewalTest, JourneysTakeNoHoursFromDriveAndMags) {
  // The sign in TZ is reversed: EAST-9 is nine hours ahead of UTC and WEST+5 five hours behind.
  // tzset() makes the C library read the change.
  const auto travel = [](const char* zone) {
    zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
    tzset();
  };
  // A shared_ptr with a null pointer still calls its deleter, so the zone is taken back however
  // the test ends.
  const auto restore = std::shared_ptr<void>(nullptr, [&](void*) { travel(nullptr); });
  travel("EAST-9");
  SetDate(4, 1);
  StandIn server(folder.path / "account.json");
  auto& details = server.account.details;
  details.drive = 10;
  details.mags.at(0).energy = 50'000;
  // The requests come at 0, 3000 and 6000 seconds, so 20 points are added and 6000 of energy go.
  // Local time jumps by 14 hours in between, which would count as 168 points.
  for (const char* zone : {"EAST-9", "WEST+5", "EAST-9"}) {
    travel(zone);
    Ask<GetLobbyInfoResponse>(server, "GetLobbyInfo", {});
    now = now.AddSeconds(3000);
  }
  EXPECT_EQ(details.drive, 30);
  EXPECT_EQ(details.mags.at(0).energy, 44'000);
}

TEST_F(RenewalTest, FriendsRestForAWhile) {
  SetDate(5, 1);
  StandIn server(folder.path / "account.json");
  const DateTime start = now;
  server.account.rests = {{server.account.friends[1].userno, DateTime::Now().AddSeconds(90)}};
  const auto wait = [&](double seconds) {
    now = start.AddSeconds(seconds);
    const auto reply = Ask<GetFriendSummaryListResponse>(server, "GetFriendSummaryList", {{"ONLYGUEST", "0"}});
    const auto& friend_ = reply->friends.at(1);
    return Format("{0}, {1} min", friend_.useable, friend_.waittime);
  };
  // Minutes are rounded down: 90 seconds are told as 1, and the last second as 0 while the friend
  // still can't be used. So the client has to go by useable and not by waittime.
  EXPECT_EQ(wait(0), "0, 1 min");
  EXPECT_EQ(wait(89), "0, 0 min");
  EXPECT_EQ(wait(90), "1, 0 min");
}

TEST_F(RenewalTest, ThereAreNewCoinsEachDayAndExchangesEachWeek) {
  SetDate(4, 4);
  StandIn server(folder.path / "account.json");
  StandInAccount& account = server.account;
  const auto exchangesLeft = [&] {  // of a weapon that can be had once a week
    std::string left;
    const auto shop = Ask<GetRecycleShopItemListResponse>(server, "GetRecycleShopItemList", {{"SHOPID", "2"}});
    for (auto& product : shop->recycleShopItem)
      if (product.productID == 7)
        left += Format("{0} until {1}", product.exchangeableNum, product.timeLimit.ToText("M/d"));
    return left;
  };
  const uint32_t coins = account.plumkinCoin;
  // Enough for two exchanges at 300, so it is the limit of the week and not the price that leaves
  // 0.
  account.raidPoints = 600;
  Ask<RecycleItemResponse>(
      server, "RecycleItem",
      {{"PRODUCTID", "7"}, {"ORDERNUM", "1"}, {"NUM", "300"}, {"POINTMASTERNO", std::to_string(Wallet::Charge(9))}});
  EXPECT_EQ(exchangesLeft(), "0 until 4/6");
  // The second bonus on the same day brings no coins.
  for (int visit = 0; visit < 2; ++visit) Ask<GetLoginBonusResponse>(server, "GetLoginBonus", {});
  EXPECT_EQ(account.plumkinCoin, coins + 3);
  // 4/4 is a Saturday and 4/6 the Monday on which the exchanges of the week begin anew.
  SetDate(4, 6);
  EXPECT_EQ(exchangesLeft(), "1 until 4/13");
  Ask<GetLoginBonusResponse>(server, "GetLoginBonus", {});
  EXPECT_EQ(account.plumkinCoin, coins + 6);
}
