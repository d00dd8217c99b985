// The survival event in the lobby.
#include <gmock/gmock.h>
#include <utility>

#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "lobby_screen.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// Shared start for the event's screens. Enter passes through the lobby and returns once "Dark
// Pillars" is shown, so it suits only tests in which the event opens normally; the others open the
// scenes themselves. Answers and scores on the server are set beforehand, because the screen asks
// for them when it opens.
struct SurvivalEventTest : LobbyScreen {
  SurvivalEventTest() { server.account.lastBonus = DateTime::Now(); }
  void Enter() {
    Open("LobbyScene");
    Global::system->IsCommunication = true;
    Open("LobbySurvivalQuestScene");
    driver.Expect("Dark Pillars");
  }
};
}  // namespace

TEST_F(SurvivalEventTest, LeadsToItsQuestAndBack) {
  Enter();
  driver.Expect("Not joined");
  driver.Expect("Open");
  // The first press only shows the quest's details. It takes a second press on the same button, as
  // further below, to go on to LobbyQuestScene.
  driver.Press("UISurvivalQuestButton0");
  driver.Expect("Silt Walker");
  driver.Press("UIReward_Button");
  driver.Press("Thumbnail0");
  driver.Press("UICloseButton");
  driver.Press("UIReturnButton");
  driver.Expect("Not joined");
  driver.Press("UISurvivalQuestButton0");
  driver.Press("UISurvivalQuestButton0");
  driver.Expect("LobbyQuestScene");
  driver.Press("UIReturnButton");
  driver.Expect("LobbySurvivalQuestScene");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  // The way back from the quest list led through the event. Once the lobby is reached, the mark
  // must be gone, or later quests would lead there too.
  EXPECT_FALSE(Global::quest->IsNeedsLobbySurvivalQuest);
}

TEST_F(SurvivalEventTest, NobodyHasToLogInAgainWhenItEnds) {
  server.On(
      [](StandInCall& call, SBattleQuestListResponse&) { call.result = ResultID::FAILED_SURVIVAL_EVENT_DISENABLE; });
  // Enter isn't used here, since it would wait for a text that doesn't come when the quest list is
  // refused.
  Open("LobbyScene");
  Open("LobbySurvivalQuestScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}

TEST_F(SurvivalEventTest, CostsExtraDrive) {
  Enter();
  Global::player->PointCurrent.EXDP = 0;
  Global::account->Account->UpdateRequredToMaxExtraDrive(100'000);
  driver.Press("UISurvivalQuestButton0");
  driver.Press("UISurvivalQuestButton0");
  // These two presses lead to the quest list when there is enough drive. Here no change of scene
  // can be awaited, so the test gives a wrong one a second to happen.
  driver.Wait(1);
  EXPECT_EQ(Scenes::ActiveName(), "LobbySurvivalQuestScene") << "the player may buy some first";
}

TEST_F(SurvivalEventTest, RewardsWhatWasAchievedOnce) {
  server.account.survivalRuns = 1;
  server.account.survivalScore = 999;
  // Taken once before both visits. The second visit compares with the same sum, so a reward paid
  // twice would show as 1000 more instead of 500.
  const auto corran = server.account.details.corran;
  for (int visit = 0; visit < 2; ++visit) {
    Enter();
    driver.Press("01_Mission_Button");
    driver.Expect("Survival quests to finish: 1");
    if (visit == 0) {
      driver.Press("BundleAcceptButton");
      driver.Expect("Corran × 500");
      driver.Press("UIDialogCloseButton");
    }
    EXPECT_EQ(Global::player->Amass.Corran, corran + 500);
    driver.Press("UIReturnButton");
    driver.Expect("Until");
  }
  ExpectSame();
}

TEST_F(SurvivalEventTest, TurnsTheRankingsFromEndToEnd) {
  // Makes 25,001 points, which puts 50 players behind this one: rank 191 instead of 241. The best
  // score of 1 beats nobody and gives rank 241 in the other ranking.
  server.account.survivalScore = 50 * 500 + 1;  // before the fiftieth from the end
  server.account.bestSurvivalScore = 1;
  Enter();
  driver.Expect("Rank 191");
  driver.Press("ChangeButton");
  driver.Expect("Rank 241");
  // Back to the first ranking, so that the detailed view turns the pages of the one in which the
  // player is 191st.
  driver.Press("ChangeButton");
  driver.Press("DetailViewButton");
  driver.Expect("Grace 1");
  // Starts on page 1, so 24 presses reach page 25, where the last place, 241, is found. The loop
  // after it takes the same 24 steps back.
  for (int page = 2; page <= 25; ++page) driver.Press("NextButton");
  driver.Expect("Rank 241");
  for (int page = 24; page >= 1; --page) driver.Press("BeforeButton");
  driver.Expect("Grace 1");
  driver.Press("MyRankButton");
  driver.Expect("Rank 191");
  driver.Expect("25,001");
  driver.Press("RankTopButton");
  driver.Expect("Grace 1");
  OrderToLeave("LobbyScene");
  driver.Expect("LobbyScene");
}

TEST_F(SurvivalEventTest, TellsItsResultAndRewardsThePlaceOnce) {
  bool isRewarded = false;
  server.On("ReceiveSBattleRankingReward", [&](StandInCall&, ReceiveSBattleRankingRewardResponse& reply) {
    // The exchange returns the old value: false on the first call, which adds one reward, and true
    // from then on, which leaves the list empty.
    if (!std::exchange(isRewarded, true)) reply.rankingRewardList.emplace_back();
  });
  Open("LobbyScene");
  auto& account = *Global::account->Account;
  for (int visit = 0; visit < 2; ++visit) {
    // Set again for each visit, because the visit before has moved it on to AcceptedRewardAlready.
    // Without this the second round wouldn't ask for rewards at all.
    account.survivalEventFlag = static_cast<uint8_t>(SBattleEventStatus::AcceptReward);
    const auto waiting = account.newAcceptBoxNum;
    Open("LobbySurvivalQuestScene");
    driver.Wait(1);
    driver.Expect("Dark Pillars");
    // The comparison counts as 1 on the first visit and 0 on the second, so just the first may
    // raise the number of waiting deliveries.
    EXPECT_EQ(account.newAcceptBoxNum, waiting + (visit == 0));
    EXPECT_EQ(account.survivalEventFlag, static_cast<uint8_t>(SBattleEventStatus::AcceptedRewardAlready));
  }
}

// Whether they have come or not: the lobby asks for the deliveries, and the next visit for the rewards.
TEST_F(SurvivalEventTest, RewardsThatAreLostOnTheWayLeadNobodyToTheTitle) {
  server.On("ReceiveSBattleRankingReward", [](StandInCall& call, ReceiveSBattleRankingRewardResponse&) {
    call.account.Deliver(MakeMoney(StandInMoney::Fun, 10), 10, "Your place in the ranking");
  });
  Open("LobbyScene");
  Global::system->IsCommunication = true;
  constexpr auto waits = static_cast<uint8_t>(SBattleEventStatus::AcceptReward);
  for (const auto fault : {StandIn::Fault::Lost, StandIn::Fault::Garbage}) {
    Global::account->Account->survivalEventFlag = waits;
    // Only the request for the reward fails. The ranking and the way back to the lobby need their
    // answers.
    server.fault = [fault](auto& name) { return name == "ReceiveSBattleRankingReward" ? fault : StandIn::Fault::None; };
    Open("LobbySurvivalQuestScene");
    driver.Press("UIDialogNoButton");
    server.fault = nullptr;
    driver.Press("DetailViewButton");
    driver.Expect("Grace 1");
    // The client couldn't read an answer, so the flag must still say that a reward waits;
    // otherwise the next visit wouldn't ask again.
    EXPECT_EQ(Global::account->Account->survivalEventFlag, waits);
    driver.Press("UIReturnButton");
    driver.Press("UIReturnButton");
    driver.Expect("LobbyScene: Top");
    // Compared with the server's box and not with a fixed number, as the client has to learn of
    // deliveries even when the reply announcing them was lost.
    EXPECT_EQ(Global::account->Account->newAcceptBoxNum, server.account.acceptBox.size());
  }
}

TEST_F(SurvivalEventTest, WhoIsRefusedHisRewardsIsToldAndStays) {
  // Here a readable reply arrives that carries an error, unlike the lost and garbled ones above.
  // Closing the dialog must leave the player on the event's screen.
  server.On("ReceiveSBattleRankingReward",
            [](StandInCall& call, ReceiveSBattleRankingRewardResponse&) { call.result = ResultID::FAILED_DB_ERROR; });
  Open("LobbyScene");
  Global::account->Account->survivalEventFlag = static_cast<uint8_t>(SBattleEventStatus::AcceptReward);
  Open("LobbySurvivalQuestScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Dark Pillars");
}

TEST_F(SurvivalEventTest, LeadsToTheLobbyWhenItIsOver) {
  // Leaves the reply as it is, without quests and without an error result. The client has to
  // conclude from the empty list that the event is over.
  server.On([](StandInCall&, SBattleQuestListResponse&) {});
  Open("LobbyScene");
  Open("LobbySurvivalQuestScene");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}
