// The tower's screen in the lobby.
#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "lobby_screen.hpp"
#include "stand_in/content/towers.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Status = Tarvex::Common::O::Response::TowerEventStatus;

namespace {
struct TowerLobbyTest : LobbyScreen {
  StandInAccount::Tower& tower = server.account.tower;

  TowerLobbyTest() { server.account.lastBonus = DateTime::Now(); }
  // Opens the lobby without going on, for tests that change the account after this and then open
  // the tower's scene themselves.
  void EnterLobby() {
    Open("LobbyScene");
    Global::system->IsCommunication = true;
    driver.Wait(3);
  }
  void Enter() {
    EnterLobby();
    driver.Press("UIGotoTowerQuestButton");
    driver.Expect("LobbyTowerQuestScene");
  }
  void ClearAll(int64_t milliseconds) {
    for (auto& each : StandInTowers())
      for (auto& block : each.blocks) tower.times.push_back({block.number, milliseconds});
  }
};
}  // namespace

TEST_F(TowerLobbyTest, LeadsFromABlockToItsField) {
  // 150'000 milliseconds are 2 minutes 30. The player's times are written with a full-width colon,
  // as 2：30.00, but the limits for gold with a plain one, as 02:30.
  tower.times = {{101, 150'000}};
  server.account.orderedBlock = 101;  // the game has been closed
  Enter();
  driver.Expect("Grace has reached floor 5!");
  driver.Expect("Spire of the First Light");
  driver.Expect("Silver 2：30.00");
  driver.Expect("Best floor: 3F");
  EXPECT_EQ(server.account.orderedBlock, 0);
  driver.Press("ListItem_0");  // the highest one
  driver.Expect("Gold 02:30");
  driver.Press("UIReturnButton");
  driver.Expect("Total time: 2：30.00");
  // The list runs from the top down. With 101 won the next block is open too and stands at 0, so
  // 101 has moved to 1.
  driver.Press("ListItem_1");
  driver.Press("BlockRewardButton");
  driver.Expect("To be found");
  driver.Press("ItemIcon_02");  // a chip
  driver.Press("UICloseButton");
  driver.Press("UIDialogCloseButton");
  // 101 is still chosen from the press before the reward window, so a single press leads on. After
  // the return from LobbyQuestScene it takes two again, one to choose and one to go on.
  driver.Press("ListItem_1");
  driver.Expect("LobbyQuestScene");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyTowerQuestScene");
  driver.Press("ListItem_1");
  driver.Press("ListItem_1");
  driver.Press("UIFellowButton0");
  driver.Expect("Resists  50 % damage");
  driver.Press("UIDialogNoButton");
  driver.Expect("Weak to Fire\n");  // as all of its enemies are
  driver.Press("UIGotoQuestFieldButton");
  driver.Expect("PanelFieldScene");
  driver.Expect("Floors: 1 - 3");
}

TEST_F(TowerLobbyTest, RemembersWhichTowerThePlayerHasLeft) {
  Enter();
  driver.Press("UITowerToggleButton");
  driver.Expect("Pit of the Last Light");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_FALSE(Global::quest->IsNeedsLobbyTowerQuest);
  driver.Press("UIGotoTowerQuestButton");
  driver.Expect("Pit of the Last Light");
  driver.Press("UIEpButton");
  driver.Expect("LobbyCorranShopScene");
  driver.Expect("Eternal jewels: ");
}

TEST_F(TowerLobbyTest, ShowsTheRankingWithItsRewards) {
  tower.status = Status::OnRankingEvent;
  ClearAll(112'000);
  Enter();
  driver.Expect("Grade 4  Place 2");
  driver.Press("ListItem_0");
  driver.Expect("Silver");
  driver.Press("UIReturnButton");
  driver.Press("UIRankingButton");
  driver.Expect("★ 2. Ada");
  driver.Press("TowerRank_0");
  driver.Expect("Eternal Jewels: 30");
  driver.Press("UIItemDetailButton0");
  driver.Press("UICloseButton");
  driver.Press("UICloseButton");
  driver.Press("UITowerToggleButton");
  driver.Expect("Pit of the Last Light");
  driver.Press("UIReturnButton");
  driver.Expect("Total time: ");
}

TEST_F(TowerLobbyTest, BeginsAnewWithTheMonthAndGivesTheRewardsOfTheRankingOnce) {
  EnterLobby();
  ClearAll(112'000);
  const std::size_t delivered = server.account.acceptBox.size();
  // Sets the account back into the month before, so the next request finds that the month has
  // turned: the times are dropped and the ranking of each tower is paid out.
  server.account.month = server.account.lastMonth.month;  // it has been so long
  Open("LobbyTowerQuestScene");
  driver.Expect("The Crown: place 2");
  driver.Press("UICloseButton");
  driver.Expect("The Bottom: place 1");
  driver.Press("UICloseButton");
  driver.Expect("★ 2. Ada");
  EXPECT_EQ(server.account.acceptBox.size(), delivered + 4);
  EXPECT_EQ(server.account.titles.size(), 2);
  driver.Press("UIReturnButton");
  driver.Press("UIGotoTowerQuestButton");
  // The old times are gone, so a single block is open again. The count of two calls below, one for
  // each ranking, shows that the second visit asks for no reward.
  driver.Expect("Total time: 0");
  driver.ExpectGone("ListItem_1");
  EXPECT_EQ(Calls("ReceiveTowerRankingReward"), 2);
}

// Whoever goes on without the answer for one tower gets the reward of the other one.
TEST_F(TowerLobbyTest, ARewardWhoseAnswerIsLostDoesNotCostTheOther) {
  EnterLobby();
  ClearAll(112'000);
  const std::size_t delivered = server.account.acceptBox.size();
  server.account.month = server.account.lastMonth.month;
  bool isLost = false;
  server.fault = [&](auto& name) {
    // exchange returns the old value, so this is true just once, and && keeps calls of other names
    // from using it up. Garbage spoils the answer after the server has done its work: all 4
    // deliveries arrive, though one answer is lost.
    const bool isFirst = name == "ReceiveTowerRankingReward" && !std::exchange(isLost, true);
    return isFirst ? StandIn::Fault::Garbage : StandIn::Fault::None;
  };
  Open("LobbyTowerQuestScene");
  driver.Press("UIDialogNoButton");
  driver.Expect("The Bottom: place 1");
  EXPECT_EQ(server.account.acceptBox.size(), delivered + 4);
}

TEST_F(TowerLobbyTest, HidesNoBlockThatWasWonOverTheMonthsTurn) {
  for (const int won : {102, 103}) {
    // One time without those of the blocks below it, as when a climb begins in one month and is
    // won in the next. Whether 102 or 103 is won, all three blocks must be listed.
    tower.times = {{won, 78'000}};
    Enter();
    for (const char* block : {"The Long Gallery", "Hall of Echoes", "Mossy Steps"}) driver.Expect(block);
  }
}

TEST_F(TowerLobbyTest, IsClosedWhenItsTimeIsOver) {
  EnterLobby();
  tower.status = Status::None;
  Open("LobbyTowerQuestScene");
  driver.Expect("The tower is closed");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  tower.status = Status::OnNormalEvent;
  server.account.details.extraDrive = 0;
  Open("LobbyTowerQuestScene");
  driver.Press("ListItem_0");
  driver.Press("ListItem_0");
  driver.Expect("UIDialog");  // offers more points
  EXPECT_EQ(Calls("ReceivePanelOrderSync"), 0);
}

TEST_F(TowerLobbyTest, ABlockThatWasChosenIsForgottenInAnotherEvent) {
  Enter();
  driver.Press("ListItem_0");
  driver.Press("ListItem_0");
  driver.Expect("LobbyQuestScene");
  driver.Expect("UIFellowButton0");
  driver.Wait(1);
  OrderToLeave("LobbySurvivalQuestScene");
  driver.Expect("LobbySurvivalQuestScene");
  driver.Press("UISurvivalQuestButton0");
  driver.Press("UISurvivalQuestButton0");
  driver.Expect("LobbyQuestScene");
  // Were the tower's block still chosen, the start type could be the tower's, and the survival
  // quest would be ordered as a climb.
  EXPECT_EQ(Global::quest->CalcQuestStartType(), GlobalQuest::QuestStartType::Survival);
}
