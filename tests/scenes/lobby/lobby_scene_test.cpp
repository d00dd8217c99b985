#include <fstream>
#include <gmock/gmock.h>
#include <limits>

#include "app/application_tables.hpp"
#include "base/log.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "engine/texture.hpp"
#include "framework/scene/scene.hpp"
#include "model/item/inventory.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/lobby.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/purchase.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/quick_menu/entries.hpp"
#include "stand_in/stand_in.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::Response;

namespace {
// A player who has logged in and stands in the lobby.
struct LobbyTest : testing::Test {
  // Members are built from top to bottom and destroyed in reverse. The folder has to come first,
  // because the engine and the server are given paths inside it, and it must outlive both.
  TemporaryFolder folder;
  std::unique_ptr<Engine> engine = std::make_unique<Engine>(EngineOptions{.dataFolder = folder.path});
  std::unique_ptr<StandIn> server = std::make_unique<StandIn>(folder.path / "account.json");
  ScreenDriver driver;

  LobbyTest() {
    SystemError::Clear();
    URL::CurrentServiceAPI = server->Url();
    RegisterScenesAndTemplates();
    Scenes::Load(0);
    driver.waitsForServers = false;
  }
  // Adds to the reply what marks the lessons as done, so that no lesson gets between the test and
  // the lobby. A test with its own handler for this reply calls it first and then adds what it is
  // about.
  static void EndLessons(GetLobbyInfoResponse& reply) {
    reply.passedNewTutorial = true;
    for (auto flag : {"BT5", "SH15"}) reply.tutorialStatus.emplace_back().category = flag;
  }
  // Goes from the first notice over the title to the press that starts the game, and returns
  // without waiting for the lobby. What comes up next, often the card of the login bonus, is for
  // the caller to expect or close.
  void Enter() {
    driver.Frame();
    driver.Expect("NoticeView");
    for (auto button : {"Notice", "UITitleLogoTouchButton", "UIDialogCloseButton", "01_GamePlay"}) driver.Press(button);
  }
  // The screen is printed while engine and server still exist, and only after a failure. The check
  // for a system error applies to every test of this fixture, so a test that leaves one behind
  // fails even if its own expectations held. The server goes before the engine, as it would by the
  // order of the members.
  ~LobbyTest() override {
    if (HasFailure()) puts(driver.Run("show").c_str());
    EXPECT_FALSE(SystemError::IsSystemError());
    SystemError::Clear();
    server = nullptr;
    engine = nullptr;
    URL::CurrentServiceAPI.clear();
  }
};
}  // namespace

// What the server tells is shown once, also when it forgets to take something off its list.
TEST_F(LobbyTest, TellsNewsOneAfterTheOtherAndThenOffersTheMenu) {
  const std::vector<Tarvex::Common::O::Quest::QuestClearRewardInfo> rewards{{1, {{"A sword"}}}};
  server->On([&](StandInCall&, GetLobbyInfoResponse& reply) {
    EndLessons(reply);
    reply.pops = {{1, "News", 1, {{"The first page", "", ""}, {"The second page", "", ""}}}};
    reply.questClearRewardInfos = rewards;
  });
  // The answer to marking the reward as told still lists it, so the client itself has to remember
  // that the sword has been shown.
  server->On([&](StandInCall&, ChangeQuestClearRewardStatusResponse& reply) { reply.questClearRewardInfos = rewards; });
  Enter();
  for (auto text : {"The first page", "The second page", "A sword"}) {
    driver.Expect(text);
    driver.Press("UIDialogCloseButton");
    driver.ExpectGone(text);
  }
  driver.Expect("UIGotoQuestButton");
}

TEST_F(LobbyTest, NewsCanBeReadHoweverLongTheyAre) {
  std::string text = "The first line\n";
  // This makes 200 times 8 characters, 1600 in all, without a single space, so the text can't be
  // broken into lines at spaces alone.
  for (int word = 0; word < 200; ++word) text += "期間限定イベント";
  server->On([&](StandInCall&, GetLobbyInfoResponse& reply) {
    EndLessons(reply);
    reply.pops = {{1, "News", 1, {{text, "", ""}}}};
  });
  Enter();
  driver.Expect("The first line");
  driver.Wait(1);
  std::string faults;
  // Errors are collected only while the picture is drawn. The callback holds a reference to the
  // local string, so it has to be taken off again before the test ends.
  LogErrorsTo([&](std::string_view fault) { faults += fault; });
  driver.Run("picture " + (folder.path / "news.png").string());
  LogErrorsTo(nullptr);
  EXPECT_EQ(faults, "");
  driver.Press("UIDialogCloseButton");
}

// The quest may have left the game since. The same goes for help that the player has read.
TEST_F(LobbyTest, NobodyIsKeptOutByWhatTheServerDoesNotMarkAsTold) {
  server->On([](StandInCall&, GetLobbyInfoResponse& reply) {
    EndLessons(reply);
    reply.questClearRewardInfos = {{1, {{"A sword"}}}};
  });
  server->On([](StandInCall& call, ChangeQuestClearRewardStatusResponse&) { call.result = ResultID::FAILED_DB_ERROR; });
  Enter();
  // The reward comes first, then the number of the error with which the server refused to mark it.
  // Closing both must lead on to the menu.
  for (auto text : {"A sword", "900"}) {
    driver.Expect(text);
    driver.Press("UIDialogCloseButton");
  }
  driver.Expect("UIGotoQuestButton");

  server->On([](StandInCall& call, ChangeTutorialStatusResponse&) { call.result = ResultID::FAILED_ITEM_CORRAN_MAX; });
  // Now a help flag is set locally as well, and the server refuses to store it. The next entry
  // reports that with 501, before the reward and its own error come once more.
  Global::system->SetFlag("LM5", true, false);
  Global::comm->GotoLobbyTopScene();
  for (auto text : {"501", "A sword", "900"}) {
    driver.Expect(text);
    driver.Press("UIDialogCloseButton");
  }
  driver.Expect("UIGotoQuestButton");
}

TEST_F(LobbyTest, SpecialPeriodsHaveCardsOfTheirOwn) {
  server->On([&](StandInCall&, GetLoginBonusResponse& reply) {
    using namespace Tarvex::Common::O::LoginBonus;
    LimitedLoginBonus bonus;
    bonus.title = "Spring";
    // With step 2 of 10 the first day has its tick and the third has none. Below, step 99 lies
    // past the end of the list, and the tenth day is still found ticked.
    bonus.stepNum = 2;
    bonus.startDate = bonus.endDate = {DateTime::UnsetTicks};
    bonus.loginGetItems = {{"Petal", 3}};
    for (int day = 1; day <= 10; ++day)
      bonus.bonusItemList.push_back({.itemNum = day, .name = "Gift " + std::to_string(day)});
    // The middle bonus has no items at all. It gets no card: after Spring is closed, Summer is the
    // next one expected.
    reply.limitedLoginBonus = {bonus, {.title = "Empty"}, bonus};
    reply.limitedLoginBonus[2].title = "Summer";
    reply.limitedLoginBonus[2].stepNum = 99;
    reply.loginBonus->isLoginBonusAcceptBox = 1;
  });
  // Nothing in the lobby behind them lies over their buttons.
  Texture banner("", 300, 900);
  banner.pixels.resize(300 * 900);
  server->files["news.png"] = EncodePng(banner);
  server->On([](StandInCall&, GetLobbyInfoResponse& reply) {
    EndLessons(reply);
    // The other handlers of this reply leave this flag alone, and their tests go on without a
    // card. Once the cards are through, the account's copy of the flag must be false.
    reply.isLoginBonusable = true;
    reply.bunners = {{.imageUrl = "img/banner/news.png"}};
  });
  Enter();
  driver.Expect("Spring");
  driver.Expect("1 ✓");
  driver.ExpectGone("3 ✓");
  driver.Expect("Petal");
  driver.Press("UICloseButton");
  driver.Expect("Summer");
  driver.Press("UICloseButton");  // it has not told yet
  driver.Expect("10 ✓");
  driver.Expect("Petal");
  driver.Press("UICloseButton");
  driver.Expect("waits in the delivery box");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoQuestButton");
  EXPECT_FALSE(Global::account->Account->isLoginBonusable);
}

TEST_F(LobbyTest, ACardHasAPlaceForAnyNumberOfDays) {
  // The handler reads this variable at each request, and the loop changes it only after a card is
  // closed. So the first turn sees the card for the smallest int32 and the second the card for the
  // largest.
  int32_t days = std::numeric_limits<int32_t>::min();
  server->On([&](StandInCall& call, GetLoginBonusResponse& reply) {
    // Noting the time makes the bonus count as given. Resetting lastBonus in the loop makes it due
    // again for the next load.
    call.account.lastBonus = DateTime::Now();
    reply.loginBonus->loginCorran = 300;
    reply.loginBonus->charaLoginDays = days;
  });
  Enter();
  for (const int32_t next : {std::numeric_limits<int32_t>::max(), 1}) {
    driver.Expect("UILoginBonusCloseButton");
    driver.Wait(2);  // it is stamped meanwhile
    driver.Press("UILoginBonusCloseButton");
    driver.Expect("UIGotoQuestButton");
    days = next;
    server->account.lastBonus = {};
    Scenes::Load("LobbyScene");
  }
}

TEST_F(LobbyTest, WhoeverComesBackFillsACardAndIsThanked) {
  server->account.loginDays = 2;
  Enter();
  driver.Expect("Welcome back");
  driver.Wait(3);
  for (auto button : {"UICloseButton", "UILoginBonusCloseButton"}) driver.Press(button);
  driver.Expect("was the last one to take you along");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoQuestButton");
  EXPECT_EQ(Global::account->Account->fun, server->account.fun);
  // The lobby is entered a second time with the bonus already given; the single stamp at the end
  // shows that the card isn't filled twice.
  Scenes::Load("LobbyScene");
  driver.Wait(3);
  driver.Expect("UIGotoQuestButton");
  EXPECT_EQ(server->account.stamps, 1);
}

// Who has no room for them gets them later. The pack holds nothing that the server doesn't know.
TEST_F(LobbyTest, DailyGiftsInTheDeliveryBoxAreNotInThePack) {
  server->On([&](StandInCall& call, GetLoginBonusResponse& reply) {
    reply.loginBonus->kestromIdLoginBonusAcceptBox = 1;
    // The right side is assigned first: the reply gets 300, and then the account grows by those
    // 300.
    call.account.details.corran += reply.loginBonus->loginCorran = 300;
    // Each item is a copy, so setting its number to 0 leaves the server's pack as it is. Number 0
    // is what the test later looks for in the client's pack, where it must not turn up.
    for (auto item : call.account.details.itemsInPack)
      if (ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Stack) {
        item.itemno = 0;
        reply.loginBonus->kestromIdLoginBonusInfo = {item};
      }
  });
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("waits in the delivery box");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoQuestButton");
  EXPECT_FALSE(Global::player->Equipment->Inventory->Item.contains(0));
  EXPECT_EQ(Global::player->Amass.Corran, server->account.details.corran) << "money comes at once";
}

// It waits at the server until the next login.
TEST_F(LobbyTest, NobodyIsKeptOutByALoginBonusThatFails) {
  // Both the fault and the count at the end use this test, so they speak of the same requests.
  const auto isBonus = [](const std::string& name) { return name.starts_with("GetLoginBonus"); };
  server->fault = [&](auto& name) { return isBonus(name) ? StandIn::Fault::Lost : StandIn::Fault::None; };
  Enter();
  // Yes repeats the request, which is lost again; No gives up and goes on into the lobby.
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogNoButton");
  driver.Expect("UIGotoQuestButton");

  server->fault = nullptr;
  server->On([](StandInCall& call, GetLoginBonusResponse&) { call.result = ResultID::FAILED_DB_ERROR; });
  // The first turn only returns to the lobby and expects no error, because the bonus isn't asked
  // for again within the same login. The second logs in anew, asks, and gets the error 900.
  for (const bool isNext : {false, true}) {
    if (isNext) {
      Global::comm->GotoTitleScene();
      for (auto button : {"UITitleLogoTouchButton", "01_GamePlay"}) driver.Press(button);
      driver.Expect("900");
      driver.Press("UIDialogCloseButton");
    } else {
      Scene::request = Scene::Request::ReturnToTop;
      Scenes::Load("LobbyScene");
    }
    driver.Expect("UIGotoQuestButton");
  }
  // Two requests were lost, the first and its repetition, and one was refused after the new login.
  // The return to the lobby in between added none.
  EXPECT_EQ(std::ranges::count_if(server->served, isBonus), 3);
}

// It is imported with the next login that can.
TEST_F(LobbyTest, NobodyIsKeptOutBySharedExperienceThatCannotBeImported) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  // Account type and flag are set by hand, so that the next entry asks for the import without a
  // login of that kind.
  Global::system->AccountType = GlobalLoginSequence::IDType::TypeKestromID;
  Global::system->IsGetLinkageExp = true;  // as after each login
  server->On([](StandInCall& call, LinkageExpResponse&) { call.result = ResultID::FAILED_DB_ERROR; });
  Global::comm->GotoLobbyTopScene();
  driver.Expect("900");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoQuestButton");
}

TEST_F(LobbyTest, SharedExperienceRaisesAllClasses) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  Global::system->AccountType = GlobalLoginSequence::IDType::TypeKestromID;
  const int64_t money = Global::player->Amass.Corran;
  // Each import raises every class by one level, from 1 to 2 and then to 3, and only the second
  // one reports a level-up. The new maximum of 77 is written to the account and not to this reply,
  // so the check at the end also covers how the client gets it.
  server->On([](StandInCall& call, LinkageExpResponse& reply) {
    auto& details = call.account.details;
    for (auto& figures : details.charaParameter) ++figures.level;
    details.maxdrive = 77;
    reply.mainExpImported = true;
    reply.levelupByMainExpImported = details.charaParameter[0].level == 3;
    reply.charaParameter = details.charaParameter;
  });
  for (const int level : {2, 3}) {
    // All three are set before each load, so that the second turn starts under the same conditions
    // as the first.
    Global::system->IsGetCharaInfo = false;
    Global::system->IsGetLinkageExp = true;
    Scene::request = Scene::Request::None;
    Scenes::Load("LobbyScene");
    driver.Expect("Lv." + std::to_string(level));
    for (auto& other : Global::player->AmassForClass) EXPECT_EQ(other.Level, level);
    // The reply to the import sets no money, and what the player had must not be overwritten
    // because of that.
    EXPECT_EQ(Global::player->Amass.Corran, money);
  }
  EXPECT_EQ(Global::player->PointMaximum.DP, 77);  // a new level raises that too
}

// The server has begun with them all the same, and refuses whatever comes after until the next login.
TEST_F(LobbyTest, NobodyIsKeptOutByCallsThatAreNeverAnswered) {
  server->isStrict = true;
  server->On([](StandInCall&, GetLoginBonusResponse&) {});  // so that it stays due
  Enter();
  for (const std::string call : {"GetLoginBonus", "LinkageExp"}) {
    // The fault stays on during both logins, so the second can't get through by a good answer to
    // the same request.
    server->fault = [&](auto& name) { return name.starts_with(call) ? StandIn::Fault::Garbage : StandIn::Fault::None; };
    // The first login meets the broken answer, gives up, and is thrown back to the title by the
    // refusal that follows. The second leaves the loop early and has to reach the lobby.
    for (const bool isAgain : {false, true}) {
      Global::comm->GotoTitleScene();
      for (auto button : {"UITitleLogoTouchButton", "02_CharacterChange", "02_VeltraneSync", "UIShipButton_0"})
        driver.Press(button);
      driver.Type("KestromID", "countess");
      driver.Type("Password", "analytical");
      for (auto button : {"UILoginButton", "UICharaSelectButton_0"}) driver.Press(button);
      if (isAgain) break;
      driver.Press("UIDialogNoButton");
      // After a login bonus is given up the lobby opens, and it takes one more request, here for
      // the orders, to meet the refusal. After the import the entry itself goes on asking, so no
      // press is needed.
      if (call == "GetLoginBonus") driver.Press("UIGotoOrderButton");
      driver.Expect("The connection was lost");
      driver.Press("UIDialogCloseButton");
      driver.Expect("UITitleLogoTouchButton");
    }
    driver.Expect("UIGotoQuestButton");
  }
}

// The server has given it, though its answer was lost. The next one is due the day after, without a new login.
TEST_F(LobbyTest, ALostLoginBonusDoesNotCostTheNextOne) {
  server->isStrict = true;
  bool isLost = true;
  server->fault = [&](auto& name) {
    return isLost && name.starts_with("GetLoginBonus") ? StandIn::Fault::Garbage : StandIn::Fault::None;
  };
  Enter();
  driver.Press("UIDialogNoButton");
  // Giving up leads into the lobby; opening the orders sends the request that the strict server
  // refuses.
  driver.Press("UIGotoOrderButton");
  driver.Expect("The connection was lost");
  isLost = false;
  for (auto button : {"UIDialogCloseButton", "UITitleLogoTouchButton", "01_GamePlay"}) driver.Press(button);
  driver.Expect("UIGotoQuestButton");

  server->account.lastBonus = {};
  // Without this the lost requests from the start would satisfy the last check, even if nothing
  // were asked on the new day.
  server->served.clear();
  Global::comm->GotoLobbyTopScene();
  driver.Wait(10);
  EXPECT_THAT(server->served, testing::Contains(testing::StartsWith("GetLoginBonus")));
}

TEST_F(LobbyTest, TheLoginBonusIsThereAfterAServerHasStartedAnewMeanwhile) {
  server->isStrict = true;
  bool isRunning = true;
  // This strikes once: the first request for the bonus is lost, and the client's token is spoiled
  // along with it. To the server that looks like a session it doesn't know, just as after a
  // restart. The repetition is then refused with 111, and only a new login gets the bonus.
  server->fault = [&](auto& name) {
    if (!isRunning || !name.starts_with("GetLoginBonus")) return StandIn::Fault::None;
    isRunning = false;
    Global::comm->login.token = "forgotten";
    return StandIn::Fault::Lost;
  };
  Enter();
  driver.Press("UIDialogYesButton");
  driver.Expect("111");
  for (auto button : {"UIDialogCloseButton", "UITitleLogoTouchButton", "01_GamePlay", "UILoginBonusCloseButton"})
    driver.Press(button);
  EXPECT_EQ(Global::account->Account->fun, server->account.fun);
  EXPECT_EQ(Global::account->Account->plumkinCoin, server->account.plumkinCoin);
}

// The question comes above the tip that covers the screen meanwhile.
TEST_F(LobbyTest, ARequestOfTheEntryThatIsLostCanBeRepeated) {
  int lost = 0;
  server->fault = [&](const std::string& name) {
    // The counter rises only for requests with this name, since the left side is checked first.
    // The first is lost and the second passes, so 2 at the end means exactly one repetition.
    return name.find("GetLobbyInfo") != name.npos && lost++ == 0 ? StandIn::Fault::Lost : StandIn::Fault::None;
  };
  Enter();
  driver.Press("UIDialogYesButton");
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  EXPECT_EQ(lost, 2);
}

TEST_F(LobbyTest, TheQuickMenuMarksWhatIsNewAndAnnouncesAnUrgentQuestOnce) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  QuickMenu& menu = *Global::quickMenu;
  Parameter::QuickMenu::UIParameter news;
  news.isEmergency = news.isEmergencyPopup = true;
  news.mailCount = 3;
  // The same news is handed over twice. The popup may survive only the first time, while the mark
  // for the urgent quest stays.
  for (const bool isAnnounced : {true, false}) {
    menu.UpdateQuickMenuParameter(news);
    EXPECT_EQ(menu.uiParameter.isEmergencyPopup, isAnnounced);
  }
  EXPECT_TRUE(Global::system->UserData.Chara().isEmergencyNewMark);
  driver.Press("UIGotoQuestButton");
  driver.Expect("UIGotoEmergencyButton");
  driver.Press("UIGotoOtherButton");
  driver.Press("UIGotoCommunityButton");
  driver.Expect("3");
  driver.Press("UICloseListButton");
  driver.Press("UIGotoOrderButton");
  driver.Expect("LobbyDailyOrderScene");
}

// The server tells each result once. Whoever only passes through the lobby hears of it when he stays.
TEST_F(LobbyTest, ResultsOfRaidsWaitUntilThePlayerStays) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  // The three results are put straight into the global quest state, as if a server had told them.
  // Each of them has its own notice at the end of the test.
  Global::quest->lobbyRewardInfo.emplace_back().rewardInfo.encountCharaName = "Somebody";
  Global::quest->raidAreaBonusPlumkinMedal = 3;
  Global::quest->urgentQuestAcceptBox = true;
  // Both loads only pass through to the tower quests. Passing twice shows that neither of them
  // uses up the results.
  for (int i = 0; i < 2; ++i) {
    Global::player->isTowerQuestResultToTowerQuestTop = true;
    Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::Tower;
    Scenes::Load("LobbyScene");
    driver.Expect("LobbyTowerQuestScene");
    driver.Expect("UIQuickMenuButton");
  }
  driver.Press("UIQuickMenuButton");
  driver.Press("UIGotoToLobbyButton");
  Scenes::Load("LobbyScene");
  driver.Press("UIMiravelBalloonCollision");
  constexpr std::pair<const char*, const char*> notices[]{{"Somebody", "UIDialogCloseButton"},
                                                          {"3 Plumkin coins", "UIGetCollision"},
                                                          {"waits in the delivery box", "UIDialogCloseButton"}};
  for (auto& [text, control] : notices) {
    driver.Expect(text);
    driver.Press(control);
  }
}

// Whoever comes back from a quest goes on to where he chose it, unless the lobby tells him something. On the way to the
// quest counter the guide doesn't keep him.
TEST_F(LobbyTest, LeadsBackToTheQuestsUnlessThereIsSomethingToTell) {
  using enum GlobalPlayer::QuestResultPartern;
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UICharaChangeButton");
  const auto nothing = [] {};
  const auto fillPack = [] { Global::player->Equipment->Inventory->ChipMax = 0; };
  // The flag is taken back on both sides, in the server's account and in the local settings, so
  // that the guide has something to say again.
  const auto callGuide = [&] {
    std::erase(server->account.tutorialFlags, "SH1");
    Global::system->SetFlag("SH1", false, false);
  };
  const std::vector<const char*> talk(4, "UIMiravelBalloonCollision");
  struct Case {
    GlobalPlayer::QuestResultPartern from;
    std::function<void()> prepare;
    std::vector<const char*> touches;
    const char* end;
  };
  // The rows share one session and have to keep their order. The second row with a full pack
  // expects no dialog because the first has already told it, and the pack stays full for the rows
  // with the guide.
  const Case cases[]{
      {Quest, nothing, {}, "LobbyQuestScene"},
      {Tower, nothing, {}, "LobbyTowerQuestScene"},
      {Quest, fillPack, {"UIDialogCloseButton"}, "UICharaChangeButton"},
      {Quest, fillPack, {}, "LobbyQuestScene"},  // he knows it
      {Quest, callGuide, talk, "LobbyQuestScene"},
      {Tower, callGuide, talk, "UICharaChangeButton"},
  };
  for (auto& [from, prepare, touches, end] : cases) {
    SCOPED_TRACE(end);
    prepare();
    Global::player->isQuestResultToQuestTop = from;
    // This is set in every row, also for ordinary quests, so it is the value of from that has to
    // decide between the two screens.
    Global::player->isTowerQuestResultToTowerQuestTop = true;
    Scenes::Load("LobbyScene");
    for (auto* touch : touches) {
      driver.Press(touch);
      driver.Wait(0.7f);  // the next page comes
    }
    driver.Expect(end);
  }
}

TEST_F(LobbyTest, WhoeverHasStayedAfterAQuestHearsThemAtHisNextVisit) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoQuestButton");
  Global::quest->lobbyRewardInfo.emplace_back().rewardInfo.encountCharaName = "Somebody";
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::Quest;
  Scenes::Load("LobbyScene");
  driver.Wait(5);
  driver.Expect("UIGotoQuestButton");
  Scenes::Load("LobbyScene");
  driver.Press("UIMiravelBalloonCollision");
  driver.Expect("Somebody");
}

TEST_F(LobbyTest, ACompanionStandsThereUntilHerChipHasGone) {
  // The number of the companion on show: 2 after Frost is chosen, 0 once the player stands alone
  // or the chip has gone.
  const auto shown = [] { return Global::system->UserData.Chara().viewGearmaidID; };
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Press("UICharaChangeButton");
  driver.ExpectGone("Night");  // no companion
  driver.Press("Frost");
  driver.Press("UIGotoShopButton");  // the menu lies over her
  driver.Press("UICloseListButton");
  driver.Press("Chara_Gearmaid");
  EXPECT_EQ(shown(), 2);
  driver.Press("UIQuickMenuButton");
  driver.Press("UICharaChangeButton");
  // Closing the choice without choosing must leave the companion where she is.
  driver.Press("UICharactorChangeCloseButton");
  driver.Expect("Chara_Gearmaid");
  driver.Press("UICharaChangeButton");
  driver.Press("UIPlayerButton");
  driver.Expect("UICharaChangeButton");
  EXPECT_EQ(shown(), 0);
  driver.ExpectGone("Chara_Gearmaid");

  driver.Press("UICharaChangeButton");
  driver.Press("Ember");
  driver.Expect("Chara_Gearmaid");

  // Cards of special periods lie over her, and can be closed.
  server->On([](StandInCall& call, GetLoginBonusResponse& reply) {
    // The bonus counts as given from here on; otherwise its card would come up again at the later
    // loads in this test.
    call.account.lastBonus = DateTime::Now();
    auto& bonus = reply.limitedLoginBonus.emplace_back();
    bonus.title = "Spring";
    bonus.bonusItemList.resize(3);
  });
  server->account.lastBonus = {};
  Scenes::Load("LobbyScene");
  driver.Expect("Spring");
  driver.Wait(3);
  driver.Press("UICloseButton");
  driver.ExpectGone("Spring");
  driver.Expect("Chara_Gearmaid");

  // So can the details of a reward.
  auto& result = Global::quest->lobbyRewardInfo.emplace_back();
  result.rewardInfo.resultRank = 1;
  // The reward borrows an item that exists on both sides, once as the server's record and once as
  // the client's, so that its icon has details to open.
  result.rewardInfo.urgentQuestRewards = {server->account.details.itemsInPack.front()};
  result.itemCommon = {Global::player->Equipment->Inventory->Item.begin()->second};
  Scenes::Load("LobbyScene");
  driver.Press("UIMiravelBalloonCollision");
  driver.Wait(3);
  driver.Press("ItemIcon_01");
  driver.Wait(3);
  driver.Press("UICloseButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Chara_Gearmaid");

  auto& pack = server->account.details.itemsInPack;
  // The chip has to go from the client and from the server's pack. Its number is read before the
  // erase, which makes the reference to the front element invalid.
  Global::player->RemoveItem(pack.front().itemno);
  pack.erase(pack.begin());
  Scenes::Load("LobbyScene");
  driver.Frame();
  driver.Expect("UICharaChangeButton");
  driver.ExpectGone("Chara_Gearmaid");
  EXPECT_EQ(shown(), 0);
}

// Whoever carries too much stays in the lobby, as often as he tries.
TEST_F(LobbyTest, AFullPackKeepsThePlayerFromTheQuestsUntilThereIsRoom) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Expect("UIGotoStoryQuestButton");
  // With room for no chips at all, whatever the player carries is too much.
  Global::player->Equipment->Inventory->ChipMax = 0;
  Scenes::Load("LobbyScene");
  driver.Press("UIDialogCloseButton");  // it is told on arrival, and no more
  // The second arrival must bring no dialog, yet each try to reach the quests below brings one
  // again.
  Scenes::Load("LobbyScene");
  driver.Expect("UICharaChangeButton");
  for (int i = 0; i < 2; ++i) {
    driver.Press("UIGotoStoryQuestButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect("LobbyScene");
  }
  driver.Press("UIGotoStoryQuestButton");
  driver.Press("UIDialogExpandButton");  // without leaving
  driver.Expect("More room for chips");
  driver.Press("UIDialogBackButton");
  driver.Expect("UIGotoStoryQuestButton");
}

// Who leaves the game open for days pays what it shows.
TEST_F(LobbyTest, ANewDayBringsNewPrices) {
  // A static variable can be read by a lambda without a capture, and the test moves the clock
  // simply by assigning to it.
  static DateTime now;
  now = DateTime::FromCalendar(2026, 12, 24, 12);
  SetDateTimeSource([] { return now; });
  // A shared_ptr calls its deleter even when it holds null, so this puts the real clock back
  // whenever the test body is left, also by an exception.
  const auto restore = std::shared_ptr<void>(nullptr, [](void*) { SetDateTimeSource(nullptr); });
  Enter();
  driver.Press("UILoginBonusCloseButton");
  driver.Press("UIGotoLeisureButton");
  // From now on the shop has a single item. Finding exactly one in the global list later proves
  // that it was loaded anew after the change of day.
  server->On([](StandInCall&, GetACShopItemListResponse& reply) { reply.acShopItem.resize(1); });
  now = now.AddDays(1);
  driver.Press("UIReturnButton");
  driver.Press("UILoginBonusCloseButton");
  EXPECT_EQ(Global::acShop->itemList.size(), 1u);
  EXPECT_FALSE(Global::system->IsGetCharaInfo);
}

TEST_F(LobbyTest, ThePremiumShopAsksForWhatThingsCostNow) {
  static DateTime now;
  now = DateTime::FromCalendar(2026, 12, 24, 23, 50);
  SetDateTimeSource([] { return now; });
  const auto restore = std::shared_ptr<void>(nullptr, [](void*) { SetDateTimeSource(nullptr); });
  Enter();
  driver.Press("UILoginBonusCloseButton");
  // The handler holds this by reference, so each later assignment changes what the server asks for
  // from the next request on.
  int64_t price = 70;
  server->On([&](StandInCall&, GetACShopItemListResponse& reply) {
    reply.acShopItem = {{.Display = 1, .MasterNo = PURCHASE_CHARGE_ITEM_TYPE::PREMIUMSET_30DAY, .ACPrice = price}};
  });
  // The clock goes from 23:50 to 00:10, so the shop is opened on another day than the one on which
  // the player entered.
  now = now.AddSeconds(20 * 60);
  driver.Press("UIGotoShopButton");
  driver.Press("UIGotoACShopButton");
  driver.Expect("AC: 70");
  price = 80;
  now = now.AddSeconds(3600);
  // Only the list of prices is lost. When the player won't try again, the purchase has to fail
  // rather than go on with the old price of 70.
  server->fault = [](auto& name) { return name == "GetACShopItemList" ? StandIn::Fault::Lost : StandIn::Fault::None; };
  driver.Press("ButtonItem0");
  driver.Press("UIDialogNoButton");  // to another try
  driver.Expect("The purchase has failed.");
  driver.Press("UIDialogCloseButton");
  server->fault = nullptr;
  for (int i = 0; i < 2; ++i) {  // the list behind still shows the old one
    driver.Press("ButtonItem0");
    driver.Expect("for 80 AC");
    driver.Press("UIDialogNoButton");
  }
  price = 0;
  now = now.AddSeconds(3600);
  // A price of 0 leads to a notice instead of the question, and the second try must end in the
  // same way.
  for (int i = 0; i < 2; ++i) {
    driver.Press("ButtonItem0");
    driver.Press("UIDialogCloseButton");  // it isn't sold any more
  }
}

TEST_F(LobbyTest, MarksWhatWaitsInTheEventsAndHasRoomForFourOfThem) {
  using Mark = Tarvex::Common::O::QuickMenu::QuickMenuInfo::eAttentionKind;
  // The handler reads this at each request, so the assignment further down changes several parts
  // of the next reply at once.
  auto tower = TowerEventStatus::AcceptReward;
  server->On([&](StandInCall&, GetLobbyInfoResponse& reply) {
    EndLessons(reply);
    const bool isBusy = tower != TowerEventStatus::None;  // then there are four others under way
    reply.quickMenuInfo->Setup({{Mark::SBattleNow, isBusy}}, 0, 0, 0, {});
    reply.encountDPSQuest = isBusy;
    for (auto help : {"LM11", "LM16", "LM23"}) reply.tutorialStatus.emplace_back().category = help;
    reply.storyReleaseChapterNo = 1;
    reply.isEventEnable = reply.encountReliefUrgentQuest = true;
    reply.urgentQuestReliefNum = 7;
    reply.dpsEventStatus = 2;  // being counted
    reply.isOpenedPlumkinQuest = 1;
    reply.towerEventStatus = tower;
  });
  Enter();
  driver.Expect("Raid Quest 7");
  driver.Expect("Tower Quest !");
  // This quest is open in both replies, but gives way while the others take up the room. With the
  // tower gone it is expected to appear.
  driver.ExpectGone("UIGotoPlumkinQuestButton");

  tower = TowerEventStatus::None;
  Scenes::Load("LobbyScene");
  driver.Expect("Damage ranking ...");
  driver.Expect("UIGotoPlumkinQuestButton");
}

TEST_F(LobbyTest, TellsTwiceThatTheOtherGameHasRaisedTheLevel) {
  Enter();
  driver.Press("UILoginBonusCloseButton");
  Global::account->Account->levelupByMainExpImported = true;
  driver.Press("UIGotoOtherButton");
  driver.Press("UIGotoCharacterButton");
  driver.Press("UIReturnButton");
  driver.Expect("The sibling game has raised");
  // The text is looked for at once, after 25 seconds and after 50; only the last look must find
  // nothing.
  driver.Wait(25);
  driver.Expect("The sibling game has raised");
  driver.Wait(25);
  driver.ExpectGone("The sibling game has raised");
}

// Needs neither engine nor server, so it does without the fixture. The request counts as well as
// the scene: LobbyClassScene stands under UIGotoQuestButton when reached from the quest counter,
// and under UIGotoFormationButton otherwise.
TEST(QuickMenuEntriesTest, FindsTheButtonUnderWhichAScreenStands) {
  using Request = Scene::Request;
  const struct {
    const char* scene;
    Request request;
    const char* button;
  } cases[]{{"LobbyScene", Request::None, "UIGotoToLobbyButton"},
            {"LobbyScene", Request::DirectGotoACCharge, "UIGotoShopButton"},
            {"LobbyScene", Request::DirectGotoPhoneChange, "UIGotoOtherButton"},
            {"LobbyScene", Request::FromOverDialog, ""},
            {"LobbyClassScene", Request::FromQuestCounter, "UIGotoQuestButton"},
            {"LobbyClassScene", Request::None, "UIGotoFormationButton"},
            {"LobbyAutoSaleSettingScene", Request::None, "UIGotoShopButton"},
            {"LobbyDailyOrderScene", Request::None, ""}};
  for (auto& [scene, request, button] : cases) EXPECT_EQ(QuickMenuEntries::ButtonOf(scene, request), button) << scene;
}

// The same walk as with the client itself.
TEST_F(LobbyTest, APlayerOpensTheMenusComesBackAndLeaves) {
  // The path is relative, so the test has to be started from the folder that contains tests.
  std::ifstream steps("tests/play/lobby.txt");
  ASSERT_TRUE(steps);
  driver.Frame();
  for (std::string step; std::getline(steps, step);) {
    SCOPED_TRACE(step);
    // Each step starts from the screen that the one before has left, so the walk ends at the first
    // that throws, and the trace names it.
    ASSERT_NO_THROW(driver.Run(step));
  }
}
