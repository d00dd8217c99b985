/*
 * Checks the account data shown in the lobby: countdowns until drive points are full, capped
 * balances, the end of premium time, and the conversion of a lobby response. The tests replace the
 * global date source with a variable of the fixture, so time passes only when they change it. A
 * countdown starts when its required seconds are set and is then read against the current time.
 */
#include "model/account_info.hpp"

#include <gmock/gmock.h>

using namespace AccountSerializer::AccountInformation;
using Parameter::Account::AccountInfo;

namespace {

struct AccountInfoTest : testing::Test {
  AccountInfoTest() {
    now = DateTime::FromCalendar(2024, 5, 1, 12);
    SetDateTimeSource([] { return now; });
  }
  // The date source is global, so it has to be put back for the tests that follow.
  ~AccountInfoTest() override { SetDateTimeSource(nullptr); }

  static inline DateTime now;
};

}  // namespace

TEST_F(AccountInfoTest, CountsDownToTheNextDrivePoint) {
  struct {
    uint32_t required;
    int elapsed, rest;
    const char *view, *viewOfExtraDrive;
  } const cases[] = {{600, 0, 600, " 5:00", "10:00"},   {600, 10, 590, " 4:50", " 9:50"},
                     {600, 601, 0, " 0:00", " 0:00"},   {1250, 0, 1250, " 0:50", " 0:50"},
                     {1200, 0, 1200, " 5:00", "20:00"}, {600, -50, 600, " 5:00", "10:00"}};
  const DateTime start = now;
  for (auto& [required, elapsed, rest, view, viewOfExtraDrive] : cases) {
    SCOPED_TRACE(testing::Message() << required << " after " << elapsed);
    now = start;
    AccountInfo account;
    account.UpdateRequiredToMaxDrive(required);
    account.UpdateRequredToMaxExtraDrive(required);
    now = start.AddSeconds(elapsed);
    EXPECT_EQ(account.RestTimeToMaxDrive(), rest);
    EXPECT_EQ(account.RestTimePtRecoverView(), view);
    EXPECT_EQ(account.RestTimePtRecoverViewEx(), viewOfExtraDrive);
  }
}

TEST_F(AccountInfoTest, SummerTimeBringsNoDrivePoints) {
  // Under this rule clocks jump on the last Sunday of March, the 29th in 2026, at 2:00 standard
  // time, which is 1:00 UTC. The 120 seconds must take just 120 off the 6000, not an extra hour.
  setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
  tzset();
  now = DateTime::FromCalendar(2026, 3, 29, 0, 59);
  AccountInfo account;
  account.UpdateRequiredToMaxDrive(6000);
  now = now.AddSeconds(120);
  EXPECT_EQ(account.RestTimeToMaxDrive(), 5880);
  unsetenv("TZ");
  // The C library keeps the zone it has read, so changing the variable takes effect only with
  // tzset.
  tzset();
}

TEST_F(AccountInfoTest, NewsOfOneDriveLeaveTheOtherWhereItIs) {
  AccountInfo account;
  account.UpdateRequiredToMaxDrive(600);
  account.UpdateRequredToMaxExtraDrive(6000);
  now = now.AddSeconds(500);
  account.UpdateRequiredToMaxDrive(900);
  // Each drive counts from its own update: 6000 - 500 here, and 900 - 100 below.
  EXPECT_EQ(account.RestTimeToMaxExtraDrive(), 5500);
  now = now.AddSeconds(100);
  account.UpdateRequredToMaxExtraDrive(6000);
  EXPECT_EQ(account.RestTimeToMaxDrive(), 800);
}

TEST_F(AccountInfoTest, ShowsBalancesWithinLimits) {
  AccountInfo account;
  account.fun = 4'000'000'000;
  account.kingPlumkinMedal = 12345;
  account.ac = 100;
  account.commonAc = 30;
  account.xsAc = 20;
  EXPECT_EQ(account.FunDisp(), "999,999,999");
  EXPECT_EQ(account.KingPlumkinMedalShow(), 9999u);
  // 100 - 30 - 20 leaves 50. With ac at 10 the result would be negative, so it stops at 0 instead
  // of wrapping.
  EXPECT_EQ(account.NonCorvanthACShow(), 50u);
  account.ac = 10;
  EXPECT_EQ(account.NonCorvanthACShow(), 0u);
}

TEST_F(AccountInfoTest, PremiumEnds) {
  AccountInfo account;
  account.premiumTime = static_cast<int32_t>(DateTime::Now().ToUnixTime() + 60);
  EXPECT_FALSE(account.IsPremiumInTime());
  // Premium needs both the flag and an end time that has not passed.
  account.isPremium = 1;
  EXPECT_TRUE(account.IsPremiumInTime());
  now = now.AddSeconds(61);
  EXPECT_FALSE(account.IsPremiumInTime());
}

TEST_F(AccountInfoTest, TakesWhatTheLobbyTells) {
  constexpr int64_t ticketOfRarity12 = 281474978807868;
  Tarvex::Common::O::Response::GetLobbyInfoResponse lobby;
  lobby.bunners = {{"a.png", "", 0, 0}, {"", "without picture", 0, 0}};
  lobby.newMailNum = 3;
  lobby.urgentEventStatus = lobby.dpsEventStatus = 2;
  lobby.dpsOSRankFlag = true;
  lobby.requiredToMaxDrive = 300;
  lobby.tutorialStatus = {{"BT1"}, {"SF2"}};
  // Both tickets have rarity 12, but only the one with the known ID counts, so the result is 4 and
  // not 9 or 13.
  lobby.confirmScratchTicketList = {{ticketOfRarity12, 12, 4}, {ticketOfRarity12 + 1, 12, 9}};

  auto account = SetupParameterAccount(lobby, 5);
  EXPECT_EQ(account->bunners.size(), 1u);
  EXPECT_EQ(account->newMailNum, 0u) << "more were read than there are";
  EXPECT_EQ(SetupParameterAccount(lobby, 1)->newMailNum, 2u);
  EXPECT_TRUE(account->urgentAggregateFlag);
  // Both events have status 2; the rank flag is what keeps this one from being in its aggregate
  // phase.
  EXPECT_FALSE(account->dpsAggregateFlag);
  EXPECT_EQ(account->RestTimeToMaxDrive(), 300);
  EXPECT_THAT(account->tutorialStatus, testing::ElementsAre("BT1", "SF2"));
  EXPECT_EQ(account->confirmScratchTicketRarity12, 4u);
  EXPECT_EQ(account->GetConfirmScratchTicketRarity(ticketOfRarity12), 4u);
  EXPECT_EQ(account->confirmScratchTicketRarity11 + account->confirmScratchTicketRarity13, 0u);
}
