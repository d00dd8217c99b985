#include "net/messages/quest_counter.hpp"

#include "framework/app/global.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Definition::Scene::Name;
using Definition::Scene::Request;
using namespace Tarvex::Common::O::Response;

struct QuestCounterTest : LobbyScreen {
  void Enter(Request request = Request::OrderVessa) {
    if (!isThere_) Open("LobbyScene");
    isThere_ = true;
    Global::system->IsCommunication = true;
    Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
    Scene::request = request;
    Open("LobbyQuestScene");
  }
  void Press(std::initializer_list<const char*> controls) {
    for (auto* control : controls) driver.Press(control);
  }

 private:
  bool isThere_ = false;
};

TEST_F(QuestCounterTest, LeadsFromTheAreaToTheField) {
  for (const char* friend_ : {"UIFellowButton0", "UIFellowButton1"}) {  // and a second time
    Enter();
    driver.Expect("Whispering Woods");
    Press({"UIQuestButton_0", "UIQuestButton_0", friend_});
    driver.Expect("FinalPreparation");
    Press({"UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
    driver.Expect("FieldScene");
    EXPECT_TRUE(Global::system->IsReceiveQuestOrder);
    EXPECT_EQ(Global::quest->GetCurrentQuestNo(), 1001001u);
    EXPECT_EQ(Global::quest->QuestType, GlobalQuest::QuestStartType::Story);
    EXPECT_EQ(Global::friend_->nSelectedPlayerUserNo, Global::quest->friendSummary->userno);
    EXPECT_NE(server.account.details.palettes.at(0).weapon, 0);  // it has heard of the weapon
  }
  EXPECT_EQ(Global::quest->friendSummary->charaname, "Charles");
  EXPECT_EQ(Calls("GetFriendSummaryList"), 4);  // whoever has come along rests
}

TEST_F(QuestCounterTest, TheQuickMenuLeadsAwayFromEveryPage) {
  const std::vector<std::vector<const char*>> ways{
      {}, {"UIQuestButton_0"}, {"UIQuestButton_0"}, {"UIFellowButton0"}, {"UILinkSkillButton"}};
  for (std::size_t pages = 1; pages <= ways.size(); ++pages) {
    Enter();
    driver.Expect("Whispering Woods");
    for (std::size_t i = 0; i < pages; ++i)
      for (auto* control : ways[i]) driver.Press(control);
    driver.Wait(1);
    OrderToLeave(Name::LobbyChipDepotScene);
    driver.Expect("LobbyChipDepotScene");
  }
}

TEST_F(QuestCounterTest, TheWayBackLeadsThroughTheSamePages) {
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIFellowButton0", "PagingButtonR", "UIReturnButton"});
  driver.Expect("LobbyQuestScene: Friend");
  EXPECT_EQ(server.account.details.selectPaletteNo, 1);  // stays chosen
  driver.Press("UIReturnButton");
  driver.Expect("QuestSelect2");
  driver.Press("UIReturnButton");
  driver.Expect("AreaSelect");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(QuestCounterTest, TheDriveHasToSuffice) {
  constexpr int cost = 5;
  struct {
    int drive, most;
    const char* expected;
  } cases[]{{cost, 100, "Grace"}, {cost - 1, cost, "UIDialog"}, {cost - 1, cost - 1, "Too much drive"}};
  for (auto& [drive, most, expected] : cases) {
    Enter();
    Global::player->PointCurrent.DP = 0, Global::player->PointMaximum.DP = most;
    Global::account->Account->UpdateRequiredToMaxDrive((most - drive) * Definition::GameSetting::DriveRecoverySec);
    Press({"UIQuestButton_0", "UIQuestButton_0"});
    driver.Expect(expected);
  }
}

TEST_F(QuestCounterTest, AFailedListLeadsToTheTitleAndAnEmptyOneToTheLobby) {
  Enter(Request::OrderTutorialQuest);
  driver.Expect("No areas");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  server.On([](StandInCall& call, GetQuestListResponse&) { call.result = 999; });
  Enter();
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(QuestCounterTest, WhoeverFindsNobodyGoesAlone) {
  server.account.friends.clear();
  server.account.guests.clear();
  server.account.details.palettes.at(0).weapon = 0;
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIGoAloneButton", "UIGotoQuestFieldButton"});
  driver.Expect("Unarmed");
  driver.Press("UIDialogYesButton");
  driver.Expect("FieldScene");
  EXPECT_EQ(Global::friend_->nSelectedPlayerUserNo, -1);
}

TEST_F(QuestCounterTest, WhoeverRestsStaysAtHome) {
  server.account.friends.resize(2);
  server.account.friends[0].useable = 0, server.account.friends[0].waittime = 60;
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Back in 1:1");
  driver.Press("UIFellowButton0");
  driver.Expect("Friend: Charles");

  server.account.friends.resize(1);
  Global::comm->ForceResetCalledTime();
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Katherine");  // a guest
  driver.Press("TabButton0");
  driver.Expect("Back in 1:1");
}
