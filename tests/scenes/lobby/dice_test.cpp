#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"
#include "definitions/global.hpp"
#include "engine/audio.hpp"
#include "engine/bundle.hpp"
#include "engine/platform.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/leisure.hpp"
#include "net/result_id.hpp"
#include "state/global_account.hpp"
#include "ui/quick_menu.hpp"

using namespace Tarvex::Common::O::Leisure;
using namespace Tarvex::Common::O::Response;
using Fault = StandIn::Fault;
using VidedoDuda::ControlSignal, VidedoDuda::ResultTypes;

// A newcomer with 100 coins, three games and a special ticket.
struct DiceTest : LobbyScreen {
  StandInAccount& account = server.account;

  DiceTest() { account.Renew(); }

  void Enter() {
    Open("VidedoDudaScene");
    driver.Wait(1);
  }
  // A round with these dice, three of the challenger and three of the player.
  void Play(std::vector<int32_t> dice) {
    // The dice have to lie ready before the start button leads to the call that uses them.
    account.loadedDice = std::move(dice);
    driver.Press("UIGotoStartBattleButton");
    driver.Press("UIDialogYesButton");
    Throw();
  }
  // Begins when the table waits for a touch and stops before the result is read. Tests call it
  // alone where no new start is due, as after a draw or for a round that has been paid for
  // already.
  void Throw() {
    driver.Expect("Touch the table");
    driver.Press("DiceTouch");
    driver.Press("SkipButton");
  }
  // Makes the server go wrong once it has done what this call asks for.
  void LoseReply(std::string call) {
    // The name is compared first, so other calls don't use up the loss. With "PlayVidedoDuda" the
    // first such call finds isLost false and is cut off; exchange has set it to true by then, and
    // the repeated call gets through.
    server.fault = [call, isLost = false](auto& name) mutable {
      return name != call || std::exchange(isLost, true) ? Fault::None : Fault::CutOff;
    };
  }
  void ExpectSame() {  // here and on the server
    const auto& held = *Global::account->Account;
    EXPECT_EQ(held.LeisureCoin, account.leisure.coin);
    EXPECT_EQ(held.LeisurePoint, account.leisure.point);
    // The ticket count is signed on the server and unsigned here; the cast keeps the comparison
    // between equal types.
    EXPECT_EQ(held.SpecialPlayTicket, static_cast<uint32_t>(account.leisure.spTicket));
    EXPECT_EQ(held.plumkinCoin, account.plumkinCoin);
    // The quick menu keeps a flag of its own, which has to go out when the last game is spent.
    EXPECT_EQ(Global::quickMenu->uiParameter.isLeisure, account.leisure.point > 0);
  }
};

// The challenger's three come first. Victory is 1 + 2 + 4 = 7 against 6 + 3 + 5 = 14, and Defeat
// is the same dice with the sides changed. Neither holds a double, so no bonus gets into the sums.
const std::vector<int32_t> Victory{1, 2, 4, 6, 3, 5}, Defeat{6, 3, 5, 1, 2, 4};

TEST_F(DiceTest, APlayerTakesHomeWhatHeHasWon) {
  Open("LeisureScene");
  driver.Expect("3 left today");
  driver.Expect("New games at 5:00");
  driver.Wait(1);
  driver.Press("UIGotoVidedoDudaButton");
  driver.Expect("Round 1");
  driver.Wait(1);
  // Two throws of six dice: 3 + 5 + 3 = 11 against 1 + 6 + 4 = 11, then 1 + 2 + 4 = 7 against 6 +
  // 6 + 3 = 15.
  account.loadedDice = {3, 5, 3, 1, 6, 4, 1, 2, 4, 6, 6, 3};  // a draw first
  driver.Press("UIGotoStartBattleButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("3 + 5 + 3");
  driver.Expect("=11");
  Throw();
  // The draw is thrown again within the same round, without another start. That is why one game is
  // gone at the end (3 - 1 = 2) and not two.
  Throw();
  driver.Expect("+25");  // for the double
  driver.Expect("225 coins");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Round 2");
  driver.Wait(1);
  // Takes the winnings instead of playing round 2. The coins are compared after this, when the
  // game is back at round 1.
  driver.Press("UILCPay_Button");
  driver.Press("UIDialogYesButton");
  driver.Expect("Round 1");
  EXPECT_EQ(account.leisure.coin, 100 + 225);
  EXPECT_EQ(account.leisure.point, 2);
  ExpectSame();
  driver.Wait(1);
  driver.Press("UIReturnButton");
  driver.Expect("325");
  driver.Wait(1);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(DiceTest, WhoeverBeatsEverybodyIsChampion) {
  Enter();
  for (const char* next : {"Round 2", "The last round", "Champion"}) {
    Play(Victory);
    driver.Expect("You have won!");
    driver.Press("UIDialogCloseButton");
    driver.Expect(next);
    driver.Wait(3);  // the last one breaks in
  }
  // Copied while the last dialog is still open, since closing it ends this game and leads to round
  // 1 of the next.
  const int won = account.diceRound.rewardCoin;
  driver.Press("UIDialogCloseButton");
  driver.Expect("Round 1");
  EXPECT_EQ(account.leisure.coin, 100 + won);
  ExpectSame();
}

// The cases take away one means after the other, which shows the order: a game, then a special
// ticket, then a Plumkin coin. The last one also shows that the dialog stops at 9,999 when he has
// 12,345.
TEST_F(DiceTest, ALoserPaysWithTheFirstThatHeHas) {
  const struct {
    int games, tickets;
    uint32_t coins;
    const char* price;
  } cases[]{{1, 1, 10, "It costs a game. You have 1."},
            {0, 1, 10, "It costs a special ticket. You have 1."},
            {0, 0, 12'345, "It costs a Plumkin coin. You have 9,999."}};
  for (auto& [games, tickets, coins, price] : cases) {
    SCOPED_TRACE(price);
    account.leisure.point = games;
    account.leisure.spTicket = tickets;
    Open("LobbyScene");
    // Both copies get the same number, or ExpectSame would fail for a reason that has nothing to
    // do with the payment.
    Global::account->Account->plumkinCoin = account.plumkinCoin = coins;
    // A lost round is put straight into the server, so entering the scene leads to the offer to
    // play on without a throw.
    account.diceRound = {.round = 1, .challengerId = 1, .betCoin = 100, .result = ResultTypes::Lose};
    Enter();  // he has left before he heard of it
    driver.Expect(price);
    account.loadedDice = Victory;
    driver.Press("UIDialogYesButton");
    Throw();
    driver.Press("UIDialogCloseButton");
    driver.Expect("Round 2");
    // Whichever of the three has paid, the sum falls by exactly one: 1 + 1 + 10 becomes 11, and
    // 12,345 becomes 12,344.
    EXPECT_EQ(account.leisure.point + account.leisure.spTicket + static_cast<int>(account.plumkinCoin),
              games + tickets + static_cast<int>(coins) - 1);
    ExpectSame();
  }
}

TEST_F(DiceTest, WhoeverStopsAfterADefeatStartsAnew) {
  Enter();
  Play(Defeat);
  ExpectSeenFirst("Play on from here?", "UIDialogYesButton");
  driver.Press("UIDialogNoButton");
  driver.Expect("UIGotoStartBattleButton");
  // 100 coins from the start and 10 that a loser still gets.
  EXPECT_EQ(account.leisure.coin, 110);
  ExpectSame();
  // One game is left and nothing else. The next round uses it up, so after that defeat there is
  // nothing to play on with, and the dialog has a close button instead of a question.
  account.leisure.spTicket = 0;
  account.leisure.point = 1;
  Global::account->Account->plumkinCoin = account.plumkinCoin = 0;
  Enter();
  Play(Defeat);
  driver.Expect("You still get 10 coins");
  driver.Press("UIDialogCloseButton");
  driver.Expect("UIGotoStartBattleButton");
  driver.Wait(1);
  driver.Press("UIGotoStartBattleButton");
  driver.Expect("Come back at 5:00");
  driver.Press("UIDialogCloseButton");
  // With a ticket the start button asks again instead of sending him away. He declines, and the
  // ticket must still be there on both sides.
  account.leisure.spTicket = 1;
  Enter();
  driver.Press("UIGotoStartBattleButton");
  driver.Expect("special ticket?");
  driver.Press("UIDialogNoButton");
  driver.Press("UIReturnButton");
  driver.Expect("LeisureScene");
  ExpectSame();
}

TEST_F(DiceTest, WhatTheServerHasBookedIsPaidOnce) {
  Enter();
  LoseReply("PlayVidedoDuda");
  account.loadedDice = Defeat;
  // Sent straight to the scene, twice in a row, as by a double touch. The second must not book
  // another round.
  Scene::Message("UIGotoStartBattleButton");
  Scene::Message("UIGotoStartBattleButton");
  driver.Press("UIDialogYesButton");
  ExpectSeenFirst("The connection was lost", "UIDialogNoButton");
  driver.Press("UIDialogYesButton");  // try again
  // The server gets the call twice, as the first answer was lost, but takes one game: 3 - 1 = 2.
  EXPECT_EQ(account.leisure.point, 2);
  Throw();
  LoseReply("FinishVidedoDuda");
  account.loadedDice = Victory;
  // The first yes is to playing on after the defeat, the second to trying again after the lost
  // reply. Together they cost one more game.
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");
  EXPECT_EQ(account.leisure.point, 1);
  Throw();
  driver.Press("UIDialogCloseButton");
  driver.Expect("Round 2");
  ExpectSame();
}

// It was paid for when the connection broke off.
TEST_F(DiceTest, AThrowThatIsDueComesAtOnce) {
  // No result is set here, unlike in the test of the loser, so the round still waits for its
  // throw. The scene must go to the table without the start button, and the three games stay
  // untouched.
  account.diceRound = {.round = 2, .challengerId = 2, .betCoin = 200};
  account.loadedDice = Victory;
  Open("VidedoDudaScene");
  Throw();
  driver.Expect("Round 2 won");
  EXPECT_EQ(account.leisure.point, 3);
}

// DiceTop makes the screen ask once more, but a second DiceTop stops it, so the two can't go round
// for ever. LeisureTop ends the game at either call. An answer with neither a challenger nor a
// signal stops it at once.
TEST_F(DiceTest, FollowsTheServersSignals) {
  const struct {
    std::vector<ControlSignal> signals;
    const char* text;
  } cases[]{{{ControlSignal::LeisureTop}, "The game is over"},
            {{ControlSignal::DiceTop, ControlSignal::DiceTop}, "had to be stopped"},
            {{ControlSignal::DiceTop, ControlSignal::LeisureTop}, "The game is over"},
            {{}, "had to be stopped"},
            {{ControlSignal::DiceTop, ControlSignal::Lobby}, "Round 1"}};
  for (auto& [signals, text] : cases) {
    SCOPED_TRACE(text);
    std::size_t calls = 0;
    // The handler refers to the counter and the signals of this pass, so each pass registers a new
    // one.
    server.On([&, &signals = signals](StandInCall&, EnterVidedoDudaResponse& reply) {
      reply.result = nullptr;
      reply.nextChallenger = nullptr;
      if (!signals.empty()) reply.nextChallenger = New<VidedoDudaChallenger>(VidedoDudaChallenger{1, 1, false, 3});
      // Calls beyond the list get no signal but are still counted, so one request too many shows
      // up in the comparison below.
      if (calls < signals.size()) reply.controlSignal = signals[calls];
      ++calls;
    });
    Open("VidedoDudaScene");
    driver.Expect(text);
    EXPECT_EQ(calls, std::max<std::size_t>(signals.size(), 1));
    // The last case stays in the game and has no dialog to close. Comparing with a std::string
    // compares the characters and not the addresses.
    if (text == std::string("Round 1")) continue;
    driver.Press("UIDialogCloseButton");
    driver.Expect("LeisureScene");
  }
}

TEST_F(DiceTest, TheServerCanEndTheGameAfterAThrow) {
  Enter();
  server.On("PlayVidedoDuda",
            [](StandInCall&, PlayVidedoDudaResponse& reply) { reply.controlSignal = ControlSignal::LeisureTop; });
  driver.Press("UIGotoStartBattleButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("The game is over");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LeisureScene");
  driver.Press("UIQuickMenuButton");
  driver.Press("UIGotoToLobbyButton");
  driver.Expect("LobbyScene");
}

TEST_F(DiceTest, LeavesAfterAFailure) {
  const struct {
    const char* call;
    int result;
    const char* scene;
  } cases[]{{"PlayVidedoDuda", ResultID::FAILED_VIDEDODUDA_UNNECESSARY_SPTICKET, "LobbyScene"},
            {"PlayVidedoDuda", 468, "TitleScene"}};
  for (auto& [call, result, scene] : cases) {
    Enter();
    // The result is copied into the handler. Inside it, call means the request and no longer the
    // name from the table.
    server.On(call, [result = result](StandInCall& call, PlayVidedoDudaResponse&) { call.result = result; });
    driver.Press("UIGotoStartBattleButton");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogCloseButton");
    driver.Expect(scene);
  }
}

TEST_F(DiceTest, GoesOnOnceTheServerAnswers) {
  server.fault = [isOver = false](auto& name) mutable {
    // The first request for this information gets no answer at all, and the next one does. Other
    // calls leave isOver alone.
    return name == "GetLeisureInfo" && !std::exchange(isOver, true) ? Fault::Silent : Fault::None;
  };
  // The question comes after the client has given up waiting, so the driver has to wait longer
  // than the client does.
  driver.patience = 120;
  Open("LeisureScene");
  driver.Expect("Do you want to try again?");
  driver.Press("UIDialogYesButton");
  driver.Expect("3 left today");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

// The quick menu leads away from every page, also when its order comes while the screen is busy.
TEST_F(DiceTest, AnOrderToLeaveIsFollowed) {
  const struct {
    const char *scene, *button;
  } pages[]{{"LeisureScene", ""},
            {"LeisureScene", "UIGotoWebView"},
            {"VidedoDudaScene", ""},
            {"VidedoDudaScene", "UIGotoStartBattleButton"}};
  for (auto& [scene, button] : pages) {
    SCOPED_TRACE(std::string(scene) + " " + button);
    Open(scene);
    driver.Wait(1);
    // An empty name means that the page is left idle. Otherwise a window is open when the order
    // comes, and it has to be closed before the order can be followed.
    if (*button) driver.Press(button);
    OrderToLeave("LobbyClassScene");
    if (*button) driver.Press(std::string(button) == "UIGotoWebView" ? "UIDialogCloseButton" : "UIDialogNoButton");
    driver.Expect("LobbyClassScene");
  }
}

TEST_F(DiceTest, APageThatClosesItselfTakesItsWindowAlong) {
  Open("LeisureScene");
  driver.Press("UIGotoWebView");
  driver.Expect("(web page)");
  driver.Wait(1);
  PlatformFeed::Send(PlatformMessage::CallFromJS, "close");
  // No dialog is closed by the test here. The press can succeed because the window went away
  // together with its page.
  driver.Press("UIGotoVidedoDudaButton");
  driver.Expect("VidedoDudaScene");
}

TEST_F(DiceTest, ATouchCutsAThrowShort) {
  Enter();
  // The challenger has three fives, shown as ☆5 instead of a sum. The player has 2 + 2 + 4 = 8
  // with a double and loses all the same.
  account.loadedDice = {5, 5, 5, 2, 2, 4};
  driver.Press("UIGotoStartBattleButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("DiceTouch");
  // Lowered after the table has appeared. From here on the results can be seen in time if the
  // touch has really shortened the throw.
  driver.patience = 0.5f;  // a throw takes longer
  driver.Press("DiceTouch");
  driver.Expect("=☆5");
  driver.Expect("FEVER");
  driver.Wait(0.5f);
  driver.Press("SkipButton");
  driver.Expect("Touch the table");
  driver.Press("DiceTouch");
  driver.Expect("DOUBLE");
  driver.Press("DiceTouch");
  driver.Expect("=8");
  driver.patience = 2;
  driver.Expect("You lose");
}

TEST_F(DiceTest, TellsHowFarOrdersHaveCome) {
  account.diceRound = {.round = 1, .challengerId = 1, .betCoin = 100, .result = ResultTypes::Win, .rewardCoin = 200};
  server.On([](StandInCall&, FinishVidedoDudaResponse& reply) {
    reply.result = nullptr;
    reply.nextChallenger = New<VidedoDudaChallenger>(VidedoDudaChallenger{1, 1, false, 3});
    reply.updPlumkinCoin = -1;  // as before
    reply.dailyOrderState = New<Tarvex::Common::O::DailyOrder::DailyOrderState>();
    reply.dailyOrderState->getCount = 3;
    reply.dailyOrderState->dailyOrderProgressList.emplace_back().message = "Win at dice (1/5)";
  });
  Enter();
  const auto& held = *Global::account->Account;
  // Copied, because held refers to the live account and would show the new values later on.
  const uint32_t coins = held.plumkinCoin, deliveries = held.newAcceptBoxNum;
  driver.Press("UIDialogCloseButton");
  driver.Press("UILCPay_Button");
  driver.Press("UIDialogYesButton");
  driver.Expect("Win at dice (1/5)");
  // The -1 must not be stored as a number; in an unsigned field it would become more than four
  // billion coins.
  EXPECT_EQ(held.plumkinCoin, coins);
  EXPECT_EQ(held.newAcceptBoxNum, deliveries + 3);
}

TEST_F(DiceTest, AVoiceIsHeardToItsEnd) {
  // The same name links the row, the clip and the bundle file; if one differs, the voice isn't
  // found.
  constexpr const char* name = "dice_1_1";
  Contents::AssetBundle::Voice_System::Format voices;
  voices.RootPath = "voice";
  auto& row = voices.Information.emplace_back();
  row.Filename = name;
  row.Path = "dice/";
  ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Voice_System, voices).Deploy();
  AudioClip clip(name, 6);
  server.files[std::string(name) + ".andab"] = MakeBundle({{name, &clip}});
  Enter();
  // Enter has waited 1 already. After 4 more, at 5, the clip of 6 is still running and its text is
  // there; after another 2, at 7, both are over.
  driver.Wait(4);
  driver.Expect("Ada");
  driver.Wait(2);
  driver.ExpectGone("Ada");
  // The database is reached through a static call and doesn't belong to the fixture, so the test
  // releases it itself.
  Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
}
