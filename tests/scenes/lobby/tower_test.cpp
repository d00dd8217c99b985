// The tower, from its order to its result.
#include "net/messages/tower.hpp"

#include <gmock/gmock.h>

#include "enemies/target_collection.hpp"
#include "net/calls/events.hpp"
#include "quest_journey.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_quest_player.hpp"
#include "status/damage_param.hpp"

using Definition::PanelEventTypeID;

namespace {
struct TowerTest : QuestJourney {
  GlobalQuest& quest = *Global::quest;

  // Sets up a climb by hand, without the lobby's screens: it loads the tower's blocks, chooses one
  // by its index and loads the field. The choice must be made before CalcQuestStartType, which
  // derives the kind of quest from it. The test has to wait for the field itself.
  void Depart(int block = 0, bool isUra = false) {
    server.account.lastBonus = DateTime::Now();
    Open("LobbyScene");
    quest.UpdateCurrentTowerQuestInfo(isUra);
    quest.UpdateTowerQuestInfo(isUra, *Await(Api::GetTowerQuestInfo(1, isUra)));
    quest.IsNeedsLobbyTowerQuest = true;
    quest.SelectQuestIdx = block;
    quest.QuestStart(Definition::UrgentType::None, false, quest.CalcQuestStartType());
    Global::friend_->nSelectedPlayerUserNo = -1;
    Global::system->IsReceiveQuestOrder = true;
    Scenes::Load("PanelFieldScene");
  }
  // One press starts the choosing of panels and one the fighting. Both then go on by themselves
  // until the result.
  void ClimbByItself() {
    Depart();
    driver.Expect("UIPauseButton");
    driver.Press("UIAutoSelectStartButton");
    driver.Expect("BattleScene");
    driver.Press("UIAutoAttackStartButton");
    driver.Expect("QuestResultScene");
  }
  // Pads to two digits: 5 gives Panel05 and 12 gives Panel12.
  static std::string Panel(int number) {
    return "UITowerQuestPanel_Panel" + std::string(number < 10 ? "0" : "") + std::to_string(number);
  }
};
}  // namespace

TEST_F(TowerTest, IsClimbedFloorByFloorUpToItsResult) {
  // details stays bound to the live account, while corran and jewels are copies from before the
  // climb to compare with.
  const auto& details = server.account.details;
  const int64_t corran = details.corran, jewels = server.account.eternalJewels;
  Depart();
  driver.Expect("Grace helps you");
  driver.Expect("UIPauseButton");
  driver.Wait(1);
  EXPECT_EQ(quest.TowerQuestLapsedTime, 0);  // before the first choice
  driver.Press(Panel(5));                    // there is no key yet
  driver.Wait(1);
  driver.Expect("A panel starts the clock");
  EXPECT_EQ(quest.TowerQuestLapsedTime, 0);
  driver.Press(Panel(1));
  driver.Expect("Attack ×2");  // one is the friend's
  driver.Press("UIBlockInfoButton");
  driver.Expect("Gold 02:00");
  driver.Press("UIBlockInfoButton");
  const float time = quest.TowerQuestLapsedTime;
  driver.Press(Panel(3));
  Fight();
  EXPECT_TRUE(BattleUtility::m_bIsEnableTowerQuest) << "or no bonus counts";
  driver.Expect("You have found a key!");
  driver.Expect("Way up");
  EXPECT_GT(quest.TowerQuestLapsedTime, time + 1);
  // Hurts the player, so that the healing on the next floor can be seen. It adds half of 575,
  // rounded down to 287: 100 + 287 = 387.
  Global::questPlayer->SetHPLimit(100);
  driver.Press(Panel(5));
  driver.Expect("FLOOR 1 CLEAR");
  driver.Expect("2F");
  driver.Expect("Floors: 1 - 3");
  driver.Expect("Way up");  // needs no key
  driver.Press(Panel(1));
  driver.Expect("Max HP ×1");
  driver.Press(Panel(3));
  EXPECT_EQ(Global::questPlayer->GetCurrentHP(), 100 + 575 / 2);
  driver.Press(Panel(4));
  driver.Expect("Keys: 0/1");
  driver.Press(Panel(4));
  driver.Expect("BattleScene");
  // Looks at the block's rules twice: in the fight itself, where the empty name means that no
  // button comes first, and from the stop menu.
  for (const char* menu : {"", "UIStopButton"}) {
    if (*menu) driver.Press(menu);
    driver.Press("UIBlockInfoButton");
    driver.Expect("Weak to");
    driver.Press("UIDialogCloseButton");
  }
  driver.Press("UIPlayButton");
  EXPECT_TRUE(TargetCollection::Current().GetEnemy(0)->GetResistParameter()->Attribute[1]) << "ice, as the block says";
  Fight();
  driver.Press(Panel(7));
  driver.Expect("BLOCK CLEAR");
  driver.Expect("NEW RECORD");
  driver.Expect("GOLD TIME");
  // The server keeps whole milliseconds and the client a float in seconds, so they may differ by a
  // hundredth of a second.
  EXPECT_NEAR(server.account.tower.times.at(0).milliseconds, 1000 * quest.TowerQuestLapsedTime, 10);
  CloseSummary();
  driver.Expect("BLOCK REWARD");
  driver.Expect("Eternal Jewels: 3");
  driver.Press("UIScreenTouch");
  driver.Press("UIEndButton");
  driver.Expect("You have cleared Mossy Steps!");
  driver.Expect("Eternal Jewels: 10");
  driver.Press("UICloseButton");
  driver.Press("UINextButton");
  driver.Expect("LobbyTowerQuestScene");
  // An order takes one point: 4 are left after this climb, 3 after two orders in the tests below.
  // The 13 jewels are the 3 of the block reward and the 10 of the window after it.
  EXPECT_EQ(details.extraDrive, 4);
  EXPECT_EQ(details.corran, corran + 80);
  EXPECT_EQ(server.account.eternalJewels, jewels + 13);
  ExpectSameAccount();
}

TEST_F(TowerTest, IsClimbedByItselfAndAgain) {
  ClimbByItself();
  driver.Press("UIStateSkipButton");
  driver.Press("UICloseButton");
  driver.Press("UIRematchButton");
  driver.Expect("QuestResultScene");
  driver.Press("UIStateSkipButton");
  driver.Press("UINextButton");  // the grade is complete already
  driver.Expect("LobbyTowerQuestScene");
  EXPECT_EQ(server.account.details.extraDrive, 3);
  // The second climb of the same block may change its entry but adds none.
  EXPECT_EQ(server.account.tower.times.size(), 1u);
}

TEST_F(TowerTest, ARewardWithoutRoomIsShownAndWaitsInTheDeliveryBox) {
  using Tarvex::Common::O::AcceptBox::AcceptBoxParams;
  const int64_t grinder = MasterNoOf(ForgeTool::LambdaGrinder);
  // Given before LogIn, so that the client takes over the full stock with the account.
  server.account.Give(*MakeGoods(grinder, 999));  // as many as anybody can carry
  LogIn();
  ClimbByItself();
  CloseSummary();
  driver.Expect("Lambda");
  driver.Press("UIEndButton");
  driver.Expect("waits in the delivery box");
  EXPECT_EQ(std::ranges::count(server.account.acceptBox, grinder, &AcceptBoxParams::masterNo), 1);
  ExpectSame();
}

TEST_F(TowerTest, CanBeGivenUpAndBegunAgain) {
  Depart();
  driver.Expect("A panel starts the clock");
  driver.Press("UIPauseButton");
  driver.Press("UIBlockInfoButton");
  driver.Press("UICloseMenuButton");
  driver.Expect("Hide rules");  // those that were beside the menu stay
  driver.Press("UIPauseButton");
  driver.Expect("Gold 02:00");
  driver.Press("UIBlockInfoButton");
  driver.Press("UIPlayButton");
  driver.Expect("A panel starts the clock");
  driver.Press("UIPauseButton");
  driver.Press("UIQuestRetireButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("QUEST FAILED");
  driver.Expect("Not cleared: No time counts");
  CloseSummary();
  driver.Expect("LobbyTowerQuestScene");
  // Giving up closes the order on the server too. The point isn't given back: after the second
  // Depart 3 are left, as after two finished climbs.
  EXPECT_EQ(server.account.orderedBlock, 0);
  Depart();
  driver.Expect("UIPauseButton");
  EXPECT_EQ(server.account.details.extraDrive, 3);
}

TEST_F(TowerTest, ARefusedOrderLeadsBack) {
  refusals = {"ReceivePanelOrder 361", "ReceivePanelOrder 301"};
  Depart();
  // Closed after Depart, which has fetched the blocks by then. The order itself goes out in the
  // frames that the next press waits through, and is refused there. The second refusal comes from
  // the lack of points.
  server.account.tower.status = Tarvex::Common::O::Response::TowerEventStatus::None;
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  server.account.tower.status = Tarvex::Common::O::Response::TowerEventStatus::OnNormalEvent;
  server.account.details.extraDrive = 0;
  Depart();
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}

// Below, nothing is hidden. A floor that nothing leads away from is passed over.
TEST_F(TowerTest, TheReverseSideHasNoGatesAndNoFloorIsADeadEnd) {
  Depart(0, true);
  driver.Expect("Attack ×1");  // the friend's
  driver.Wait(2);
  auto& floors = quest.TowerQuestInformation->FloorList;
  // Enemies marked as met no longer have to be fought, and without a place on the board nothing on
  // the second floor can be chosen. One press must therefore lead to the end of the block instead
  // of leaving the player on a floor without a way out.
  for (auto& panel : floors[0].PanelList)
    if (panel.PanelEventTypeID == PanelEventTypeID::EncountEnemyPanel) panel.IsAlreadySelected = true;
  for (auto& panel : floors[1].PanelList) panel.PanelID = Definition::PanelID::Max;  // beyond the board
  driver.Press(Panel(1));
  driver.Expect("BLOCK CLEAR");
  driver.Expect("QuestResultScene");
}
