#include "definitions/global.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/lobby.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/scratch/box_draws.hpp"
#include "scenes/lobby/scratch/offers.hpp"
#include "scenes/lobby/scratch/payments.hpp"
#include "scratch_screen.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "support/run_until.hpp"

using Tarvex::Common::O::Response::DoBoxGachaResponse;
using Tarvex::Common::O::Response::DoGachaResponse;
using Tarvex::Common::O::Response::GetLobbyInfoResponse;
using Fault = StandIn::Fault;

using ScratchTest = ScratchScreen;

// Everything that a draw is paid with: with exactly the price, and with one less.
TEST_F(ScratchTest, TakesThePriceOnceForEveryCurrency) {
  // One row is a way to pay: the shortcut that leads to the scratch (0 is the one shown on entry),
  // the button, the balance it takes from, the price and how many items must arrive.
  struct Way {
    int scratch;
    const char* button;
    // Points into the account, so one loop can fill and check four currencies. Comparing this
    // pointer also picks out the cases where AC or FUN behaves differently.
    uint32_t* purse;
    uint32_t price;
    int draws;
  };
  // The buttons' names don't tell the currency or the count: `PayAC10Button` takes FUN here, and
  // `PayAC11Button` of scratch 3 gives ten for 800 AC. The expectations follow the last columns.
  const Way ways[]{{0, "PayACButton", &account.ac, 50, 1},
                   {0, "PayAC11Button", &account.ac, 500, 11},
                   {0, "PayPlumkinButton", &account.plumkinCoin, 5, 1},
                   {0, "PayPlumkin11Button", &account.plumkinCoin, 50, 11},
                   {0, "PayVeltraneTicketButton", &account.scratchTickets, 1, 1},
                   {0, "PayVeltraneTicket11Button", &account.scratchTickets, 10, 11},
                   {2, "PayFUNButton", &account.fun, 50, 1},
                   {2, "PayAC10Button", &account.fun, 500, 10},
                   {3, "PayAC11Button", &account.ac, 800, 10}};
  // The rows draw 57 items in total and the pack is not emptied between them. Without this room a
  // later row would meet the dialog about a full pack instead of a draw.
  account.details.chipPackMax = 1000;
  account.details.packMax = 200;
  for (auto& [scratch, button, purse, price, draws] : ways) {
    SCOPED_TRACE(testing::Message() << scratch << " " << button);
    // With the other balances at zero, a draw that took the wrong currency couldn't go through
    // unnoticed.
    account.ac = account.fun = account.plumkinCoin = account.scratchTickets = 0;
    *purse = price;
    const auto before = account.details.itemsInPack.size();
    Enter();
    if (scratch > 0) driver.Press("ScratchShortcut" + std::to_string(scratch));
    Draw(button);
    EXPECT_EQ(*purse, 0u);
    EXPECT_EQ(account.details.itemsInPack.size(), before + static_cast<std::size_t>(draws));
    ExpectSameAsServer();

    if (purse == &account.fun && draws > 1) continue;  // that pays for nine
    *purse = price - 1;
    // Counted after the successful draw, so that an equal number below proves that one unit too
    // little sends no request at all. The screen is entered again because the balance was changed
    // behind its back.
    const auto calls = Calls("DoGacha");
    Enter();
    if (scratch > 0) driver.Press("ScratchShortcut" + std::to_string(scratch));
    // A lack of AC is explained in a dialog, so the button stays usable. With the other currencies
    // the press itself must fail: 4 coins for a price of 5, for example, leave a button that can't
    // be pressed.
    if (purse == &account.ac) {
      driver.Press(button);
      driver.Expect("Not enough AC");
      driver.Press("UIDialogNoButton");
    } else if (*purse > 0) {  // without any tickets there are no buttons for them
      EXPECT_ANY_THROW(driver.Press(button));
    }
    EXPECT_EQ(Calls("DoGacha"), calls);
    EXPECT_EQ(*purse, price - 1);
  }
}

TEST_F(ScratchTest, ManyDrawsForFunAreAsManyAsThePlayerCanPay) {
  // One draw costs 50, so 449 pays for 8 with 49 left over. 99 pays for just one, yet the label
  // stays at two and the button is locked, because one draw has its own button.
  const std::tuple<uint32_t, const char*, bool> purses[]{{99, "× 2", false}, {100, "× 2", true}, {449, "× 8", true}};
  for (auto& [fun, draws, isOffered] : purses) {
    // The assignment inside the macro is what fills the purse; the trace shows the same value if a
    // check fails.
    SCOPED_TRACE(account.fun = fun);
    Enter();
    driver.Press("ScratchShortcut2");
    driver.Expect(draws);
    if (!isOffered) {
      EXPECT_ANY_THROW(driver.Press("PayAC10Button"));
      continue;
    }
    driver.Press("PayAC10Button");
    driver.Press("UIDialogNoButton");
  }
}

TEST_F(ScratchTest, DrawsOnceHoweverOftenItIsPressed) {
  // Enough for four draws, so a draw made twice by mistake would succeed and show up in the
  // balance, not be refused for lack of AC.
  account.ac = 200;
  Enter();
  // Both messages are sent with nothing in between, so the second arrives before the screen has
  // had a turn to open its dialog. The same is done to the confirmation below.
  for (int i = 0; i < 2; ++i) Scene::Message("PayACButton");
  driver.Expect("UIDialogYesButton");
  for (int i = 0; i < 2; ++i) Scene::Message("UIDialogYesButton");
  driver.Expect("UIButtonSkip");
  ReturnToTop();
  driver.ExpectGone("UIDialogYesButton");
  EXPECT_EQ(Calls("DoGacha"), 1);
  EXPECT_EQ(account.ac, 150u);
  // Whatever blocks repeated presses has to be lifted again, both after a finished draw and after
  // a refusal in the dialog. Otherwise the next `Draw` would hang.
  driver.Press("PayACButton");  // the second time
  driver.Press("UIDialogNoButton");
  Draw("PayACButton");
  EXPECT_EQ(account.ac, 100u);
  ExpectSameAsServer();
}

// Whether the server has booked the draw or not.
TEST_F(ScratchTest, IsPaidOnceUnderEveryFault) {
  account.ac = 150;
  Enter();
  // A request without an answer is given up only after a while, so the driver has to wait longer
  // than usual.
  driver.patience = 120;
  for (const Fault fault : {Fault::Lost, Fault::Silent, Fault::CutOff}) {
    SCOPED_TRACE(static_cast<int>(fault));
    // `std::exchange` returns false once, so the first `DoGacha` of a round gets the fault and the
    // repeated one goes through. The name is tested first; otherwise another call could use up the
    // fault. A new lambda in each round starts with `isOver` false again.
    server.fault = [=, isOver = false](const std::string& name) mutable {
      return name == "DoGacha" && !std::exchange(isOver, true) ? fault : Fault::None;
    };
    const uint32_t before = account.ac;
    driver.Press("PayACButton");
    driver.Press("UIDialogYesButton");
    driver.Press("UIDialogYesButton");  // try again
    driver.Expect("UIButtonSkip");
    ReturnToTop();
    // 150 AC last for exactly three rounds: 100, 50 and 0 are left. A repeated request that was
    // booked as a second draw would take 100 in one round.
    EXPECT_EQ(account.ac, before - 50);
    ExpectSameAsServer();
  }
}

// Makes draws fail with a chosen result, to check where the screen leads the player afterwards.
struct ScratchFailureTest : ScratchTest {
  int result = 0;

  ScratchFailureTest() {
    // The handler reads `result` when the call comes, not when it is registered, so a test can
    // change the failure between draws without registering again.
    server.On([this](StandInCall& call, DoGachaResponse&) { call.result = result; });
  }
  // Goes as far as sending the draw and leaves the reaction to the caller, since some failures
  // open a dialog and others change the scene.
  void Fail(int failure) {
    SCOPED_TRACE(result = failure);
    Enter();
    driver.Press("PayACButton");
    driver.Press("UIDialogYesButton");
  }
};

TEST_F(ScratchFailureTest, LeadsToWhereTheGameGoesOn) {
  Fail(ResultID::FAILED_SCRATCH_NOT_SCRATCH_LIST);
  Reach("LobbyScene");
  Fail(ResultID::FAILED_SCRATCH_TYPE_MISMATCH);
  driver.Press("UIDialogCloseButton");
  Settle();
  // Two entries by `Fail` make two calls; closing the dialog about the mismatch makes the third.
  EXPECT_EQ(Calls("GetGachaCategorySync"), 3);  // it looks what is there now
  Fail(ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE);
  // Changed while the dialog is open, so 70 can appear only if the screen asks the server for the
  // balance on closing it.
  account.ac = 70;
  driver.Press("UIDialogCloseButton");
  driver.Expect("Your AC: 70");
  Fail(ResultID::FAILED_TOKEN_MISMATCH);
  Reach("TitleScene");
}
// The server tells it only once, also to whoever asks for the balances.
TEST_F(ScratchFailureTest, KeepsNewsForTheLobby) {
  result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  Enter();
  driver.Press("PayACButton");
  // Registered after `Enter`, so that the news comes with the balances fetched after the shortage.
  // As the server won't repeat it, the screen has to store these fields even though it needs just
  // the AC.
  server.On([](StandInCall&, GetLobbyInfoResponse& reply) {
    reply.supportNum = 2;
    reply.receiveFunTotal = 30;
    reply.lastSupportedCharaName = "Grace";
    reply.urgentQuestAcceptBox = 1;
  });
  for (auto* button : {"UIDialogYesButton", "UIDialogCloseButton"}) driver.Press(button);
  EXPECT_EQ(Global::system->UserData.storage.lastSupportedCharaName, "Grace");
  EXPECT_TRUE(Global::quest->urgentQuestAcceptBox);
}
TEST_F(ScratchFailureTest, MaintenanceLeadsToTheTitle) {
  Fail(ResultID::FAILED_VELTRANE_MAINTENANCE);
  Reach("TitleScene");
}

TEST_F(ScratchTest, TakesRoomInThePackAndInTheBoxForDeliveries) {
  // A function and not a number, because the count is compared again after the draw.
  const auto chips = [] { return Global::item->GetRegularChipCount(); };
  account.ac = 1000;
  Enter();
  // The limit is lowered to what the player holds. A pack that is exactly full still allows a draw
  // and ends one over; only then is the next draw held back.
  Global::player->Equipment->Inventory->ChipMax = chips();  // exactly full
  Draw("PayACButton");
  EXPECT_EQ(Calls("DoGacha"), 1);
  EXPECT_EQ(chips(), Global::item->ChipMax() + 1);
  driver.Press("PayACButton");
  driver.Expect("Chips: 1 too many");
  // Leads through the whole purchase of more room. The second `DoGacha` must come from the `Draw`
  // after it, not from a dialog that resumes the draw by itself.
  driver.Press("UIDialogExpandButton");
  driver.Press("UIDialogACButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  Draw("PayACButton");
  EXPECT_EQ(Calls("DoGacha"), 2);

  // The box follows the same rule as the pack: at 300 the confirmation still opens, at 301 the
  // warning names the excess of 1 and offers the way to the box.
  Global::account->Account->newAcceptBoxNum = 300;  // exactly full
  driver.Press("PayACButton");
  driver.Press("UIDialogNoButton");
  Global::account->Account->newAcceptBoxNum = 301;
  driver.Press("PayACButton");
  driver.Expect("over its limit by 1");
  driver.Press("UIDialogYesButton");
  driver.Expect("LobbyAcceptBoxScene");
}

// The quick menu leads away from every state, also when its order comes while the screen is busy.
TEST_F(ScratchTest, GoesToTheLobbyFromEveryState) {
  // `TicketButton` is there only while some rarity ticket is left, so one is needed to reach that
  // state.
  account.rarityTickets = {1, 0, 0};
  // The empty name stands for the screen as it is after entering, with nothing pressed.
  for (const char* button : {"", "PayACButton", "TicketButton", "ItemRateButton", "10_ModeFlipButton"}) {
    SCOPED_TRACE(button);
    Enter();
    if (*button) driver.Press(button);
    OrderToLeave("LobbyScene");
    Reach("LobbyScene");
  }
}

TEST_F(ScratchTest, ATicketForARarityIsUsedUpAndOffersTheNextOne) {
  // The first place counts tickets for ★11 and the third those for ★13. Using the latter has to
  // leave {1, 0, 0}.
  account.rarityTickets = {1, 0, 1};
  Enter();
  driver.Press("TicketButton");
  driver.Press("Button_CONFIRM_SCRATCH_TICKET_RARITY13");
  driver.Expect("★13 ticket");
  driver.Press("UIDialogYesButton");
  driver.Press("UIButtonSkip");
  driver.Press("UIReturnButton");
  Settle();
  EXPECT_THAT(account.rarityTickets, testing::ElementsAre(1, 0, 0));
  driver.ExpectGone("★13 ticket");
  driver.Press("UICloseButton");
  // An ordinary draw after one with a ticket must not carry the ticket along: it takes 50 AC and
  // leaves the ★11 ticket alone.
  Draw("PayACButton");  // the ticket that is left has nothing to do with it
  EXPECT_THAT(account.rarityTickets, testing::ElementsAre(1, 0, 0));
  EXPECT_EQ(account.ac, 50u);
}

TEST_F(ScratchTest, TicketsThatHaveRunOutAreOfferedNoMore) {
  // Names the call and the result of the refusal that this test brings about on purpose.
  refusals = {"DoGacha 282"};
  account.rarityTickets = {1, 0, 0};
  Enter();
  driver.Press("TicketButton");
  driver.Press("Button_CONFIRM_SCRATCH_TICKET_RARITY11");
  driver.Expect("★11 ticket");
  // The confirmation is already open, so the screen still counts on the ticket. The server refuses
  // it, and after the dialog the screen has to look again and drop the button.
  account.rarityTickets = {0, 0, 0};
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  Settle();
  driver.ExpectGone("TicketButton");
}

TEST_F(ScratchTest, PremiumScratchesAreForLinkedAccountsAndTakeTickets) {
  auto tickets = Tarvex::Common::O::Item::CharaItemCommon();
  tickets.masterno = ItemSerializer::MasterNO::MasterNOToLong(
      {Definition::Item::KindID::Stack, Definition::Item::TypeID::StackPass, {}, 6});
  // The size of the stack: ten pay for the eleven draws, which leaves 1, and that one pays for the
  // single draw. After that no stack may be found.
  tickets.param0 = 11;
  tickets.icon = "0";
  account.Give(tickets);
  Enter();
  driver.Press("VELTRANEButton");
  driver.Expect("linked");
  driver.Press("UIDialogCloseButton");
  // The first attempt has to come before this, while the account is still unlinked; the screen is
  // entered again to take notice of the change.
  LogInWithMaker();
  Enter();
  driver.Press("VELTRANEButton");
  driver.Wait(1);
  Draw("PayTicket11Button");
  EXPECT_EQ(CountTickets(ScratchTicket::Normal), 1);
  Draw("PayTicketButton");
  EXPECT_EQ(FindTickets(ScratchTicket::Normal), nullptr);
  ExpectSameAsServer();
}

TEST_F(ScratchTest, PremiumScratchesThatGiveMedalsCanBeDrawnFromAgain) {
  account.ac = 1000;
  server.On([](StandInCall& call, DoGachaResponse& reply) {
    // The chip is given to the account and named in the reply, so that both sides agree about the
    // pack after the draw.
    reply.gachaItemList.push_back(
        {.gachaItem = New<Tarvex::Common::O::Item::CharaItemCommon>(*call.account.Give(MakeChip(1)))});
    // Integer division rounds down to the hundred, so a draw from 203 would link to 200. The
    // second round of the loop then has to find its button again.
    reply.linkGachaNo = static_cast<int32_t>(call.Number("GACHANO")) / 100 * 100;
    reply.UpdateEnablePhotonGem = 1;
    reply.UpdatePhotonGem = 5;
  });
  Enter();
  LogInWithMaker();
  Enter();
  driver.Press("VELTRANEButton");
  driver.Wait(1);
  for (int i = 0; i < 2; ++i) Draw("PayACButton");
}

TEST_F(ScratchTest, TheFirstDrawHasItsOwnPriceOnceEvenIfItBringsNothing) {
  bool isFirst = true;
  // Marks the first draw as made although the reply brings no item. The offer handler below reads
  // the same variable, so the next list has the usual price of 50 and no mark for a first draw.
  server.On([&](StandInCall&, DoGachaResponse&) { isFirst = false; });
  server.On([&](StandInCall&, Tarvex::Common::O::Response::GetGachaCategoryResponse& reply) {
    Tarvex::Common::O::Response::GachaCategory offer;
    offer.gachaNo = 100;
    offer.gachaPrice = isFirst ? 10 : 50;
    offer.isInitGacha = isFirst;
    reply.gachaCategory.push_back(offer);
  });
  Enter();
  driver.Expect("Once only");
  for (auto* button : {"PayFUNButton", "UIDialogYesButton", "UIDialogCloseButton"}) driver.Press(button);
  driver.Expect("FUN: 50");
  driver.ExpectGone("Once only");
}

// What beginners draw from may stand among the others.
TEST_F(ScratchTest, SendsTheNumberThatGoesWithTheScreen) {
  Enter();
  const auto scratch = New<ScratchDraw::Scratch>();
  // Six different numbers, so that a payment which picks the wrong field can't pass by chance.
  scratch->gachaType = static_cast<int>(Tarvex::Common::O::Response::eGachaType::GACHA_TYPE_PLUMKINMEDAL);
  scratch->gachaNo = 1;
  scratch->gacha11No = 2;
  scratch->acNo = 3;
  scratch->ac11No = 4;
  scratch->plumkinNo = 5;
  scratch->plumkin11No = 6;
  scratch->gachaPrice = scratch->gacha11Price = scratch->needPlumkinMedalNum = scratch->needPlumkinMedal11Num = 1;
  const auto numbers = [&](bool isFirstDraw) {
    // The keys are views that are used after the payments are gone, so `Button()` has to return
    // text that outlives them, such as a literal.
    std::map<std::string_view, int> found;
    for (auto& payment : PaymentsFor(scratch, isFirstDraw)) found[payment.Button()] = payment.Number();
    return found;
  };
  // On a first draw the AC buttons take `gachaNo` and `gacha11No`, while both coin buttons take
  // `gachaNo`. Otherwise each button has its own number. A missing button gives 0 from the map and
  // fails too.
  for (auto [button, usual, first] : {std::tuple("PayACButton", 3, 1),
                                      {"PayAC11Button", 4, 2},
                                      {"PayPlumkinButton", 5, 1},
                                      {"PayPlumkin11Button", 6, 1}}) {
    EXPECT_EQ(numbers(false)[button], usual) << button;
    EXPECT_EQ(numbers(true)[button], first) << button;
  }
}

TEST_F(ScratchTest, ElevenDrawsHaveACampaignOfTheirOwn) {
  Enter();
  const auto scratch = New<ScratchDraw::Scratch>();
  scratch->gachaFlag = 5;
  // Only the flag for eleven is set. The payment for one stands first and must not inherit it.
  scratch->gachaPrice = scratch->gacha11Price = scratch->campaign11Flag = 1;
  const auto payments = PaymentsFor(scratch, false);
  EXPECT_FALSE(payments.at(0).IsCampaign());
  EXPECT_TRUE(payments.at(1).IsCampaign());
}

TEST_F(ScratchTest, ASinglePremiumDrawHasItsPriceInEitherPlace) {
  Enter();
  // Member pointers fill one field per round, while the other keeps its default. The price of 2
  // must be found in both cases.
  for (auto price : {&ScratchDraw::Scratch::needMainTicketNum, &ScratchDraw::Scratch::needPlumkinMedalNum}) {
    const auto scratch = New<ScratchDraw::Scratch>();
    scratch->gachaFlag = 1;
    (*scratch).*price = 2;
    EXPECT_EQ(PaymentsFor(scratch, false).back().Price(), 2);
  }
}

TEST_F(ScratchTest, ClothesAreSoldByTheTenInEitherGame) {
  Enter();
  for (int flag : {0, 5}) {
    const auto scratch = New<ScratchDraw::Scratch>();
    scratch->gachaFlag = static_cast<uint8_t>(flag);
    scratch->gachaType = static_cast<int>(Tarvex::Common::O::Response::eGachaType::GACHA_TYPE_COSTUME);
    scratch->ticketType = static_cast<int>(Tarvex::Common::O::Response::eTicketType::TICKET_TYPE_NONE);
    scratch->gachaPrice = 80;
    scratch->gacha11Price = 800;
    // The price for many is ten times 80, and the count must be 10 although the fields are named
    // for eleven.
    EXPECT_EQ(PaymentsFor(scratch, false).at(1).Count(), 10) << flag;
  }
}

TEST_F(ScratchTest, TellsHowFarTheyBringOrdersWhichArePaidOnce) {
  account.fun = 5000;
  Enter();
  // Set on the server to two short of the goal, so the first draw shows 9/10 and the second
  // completes the order.
  account.counterWeek.draws = 8;
  const auto before = account.acceptBox.size();
  driver.Press("ScratchShortcut2");
  for (auto* text : {"Draw ten chips (9/10)", "Draw ten chips (10/10)"}) {
    // `Pay` stops before the results are skipped, which leaves time to read the order's progress
    // before going back to the top.
    Pay("PayFUNButton");
    driver.Press("UIButtonSkip");
    driver.Expect(text);
    ReturnToTop();
  }
  EXPECT_EQ(account.acceptBox.size(), before + 1);
  // The screen's own count of deliveries must rise together with the server's, or the check for
  // room in the box would work with an old number.
  EXPECT_EQ(Global::account->Account->newAcceptBoxNum, before + 1);
  // One more draw and a visit to the orders must not bring the reward a second time.
  Draw("PayFUNButton");
  Open("LobbyDailyOrderScene");
  driver.Expect("Draw ten chips");  // what has been done since the last visit
  driver.Wait(1);
  EXPECT_EQ(account.acceptBox.size(), before + 1);
}

TEST_F(ScratchTest, ManyDrawsLeaveNothingBehind) {
  account.fun = 5000;
  account.details.chipPackMax = 1000;
  Enter();
  driver.Press("ScratchShortcut2");
  std::size_t objects = 0;
  for (int draw = 0; draw < 50; ++draw) {
    Draw("PayFUNButton");
    // Counts the components in the whole 2D tree, so leftovers are found wherever they hang.
    const std::size_t now = Scene::scene->world2D->GetAllBelow<Component>().size();
    constexpr int needed = 10;  // for an order, of which they tell
    // The baseline is taken after the eleventh draw, when the order for ten has been told. Later
    // draws may stay below it but not exceed it. The assertion stops at the first excess, as the
    // following rounds would fail as well.
    if (draw == needed) objects = now;
    if (draw > needed) ASSERT_LE(now, objects) << draw;  // fewer when bonuses have been received
  }
  EXPECT_EQ(account.fun, 2500u);
  ExpectSameAsServer();
}

TEST_F(ScratchTest, IsClosedWithoutAnythingToDrawFrom) {
  int result = ResultID::FAILED_SCRATCH_NOT_SCRATCH_LIST;
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::GetGachaCategoryResponse&) { call.result = result; });
  // A refusal and a successful answer to which this handler adds no offers must end alike. The
  // handler holds `result` by reference and so sees each new value.
  for (int answer : {result, 0}) {
    result = answer;
    Open("LobbyGachanScene");
    driver.Expect("The draws are being repaired.");
    Reach("LobbyScene");
  }
}

// Other screens lead to a scratch of one kind.
TEST_F(ScratchTest, ShowsWhatThePlayerHasComeFor) {
  using Request = Scene::Request;
  // The request decides which scratch is shown first; without one it is the scratch for Plumkin
  // coins.
  for (auto& [request, offer] : {std::pair(Request::GoToScratchForFUN, "Your FUN"),
                                 {Request::GoToScratchForCosutume, "× 10"},
                                 {Request::None, "Your Plumkin coins"}}) {
    Enter();
    Scene::scene->ChangeScene("LobbyGachanScene", {.request = request});
    driver.Expect(offer);
  }
}

TEST_F(ScratchTest, TheBoxesToLookAtOpen) {
  Enter("LobbyScratchScene");
  driver.Press("scratch_plumkin_top2");
  driver.Wait(3);
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(Calls("DoGacha"), 0);
}

// ---- Boxes for points from raids

TEST_F(ScratchTest, DrawsAllFromABoxInPartsAndGoesOnAfterABadConnection) {
  account.raidPoints = 235;
  int answers = 0;
  // The fault hits the second part, after the first ten have been booked.
  server.fault = [&](const std::string& name) {
    return name == "DoBoxGacha" && ++answers == 2 ? Fault::Silent : Fault::None;
  };
  Enter("LobbyRaidScratchScene");
  driver.patience = 120;
  driver.Press("PlayBonusAllButton");
  driver.Expect("230 points");
  driver.Press("UIDialogYesButton");
  driver.Expect("There was no answer");
  driver.Press("UIDialogYesButton");
  driver.Expect("UIButtonSkip");
  ReturnToTop();
  EXPECT_EQ(account.raidPoints, 5);
  // 235 points at 10 each pay for 23 prizes and leave 5. The repeated part must not be booked
  // twice, which would show here as more than 23; of the box's 25 prizes 2 remain.
  EXPECT_EQ(account.boxes.at(0).drawn, 23);
  EXPECT_EQ(Calls("DoBoxGacha"), 4);  // ten, ten and ten again, three
  ExpectSameAsServer();
  driver.Expect("Your points: 5");
  driver.Expect("2 prizes to the next stage");
}

TEST_F(ScratchTest, WhoGoesOnWithoutAnAnswerReadsWhyHeHasToLogInAgain) {
  refusals = {"GetBoxGachaCategory 111"};
  account.raidPoints = 100;
  // Each attempt stays unanswered, so the player can only give up. Whether the prizes were booked
  // is unknown then, which is what the message has to say.
  server.fault = [](const std::string& name) { return name == "DoBoxGacha" ? Fault::Silent : Fault::None; };
  Enter("LobbyRaidScratchScene");
  driver.patience = 120;
  for (auto* button : {"PlayBonusAllButton", "UIDialogYesButton", "UIDialogNoButton"}) driver.Press(button);
  driver.Expect("may have been carried out");
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(ScratchTest, KeepsWhatWasDrawnWhenAPartOfAllIsRefused) {
  refusals = {"DoBoxGacha 282", "DoBoxGacha 282"};
  account.raidPoints = 235;
  // The hook causes no fault but sets the points before the request is handled: 100 for odd calls,
  // 0 for even ones. Calls 1 and 3 bring ten prizes each, calls 2 and 4 are refused, so 20 have
  // been drawn when the player stops trying.
  server.fault = [&, answers = 0](const std::string& name) mutable {
    if (name == "DoBoxGacha") account.raidPoints = ++answers % 2 == 0 ? 0 : 100;
    return Fault::None;
  };
  Enter("LobbyRaidScratchScene");
  driver.patience = 120;
  driver.Press("PlayBonusAllButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Press("UIDialogNoButton");
  driver.Expect("UIButtonSkip");
  ReturnToTop();
  EXPECT_EQ(account.boxes.at(0).drawn, 20);
  ExpectSameAsServer();
}

TEST_F(ScratchTest, TheLobbyFetchesWhatAPartOfAllHasLeftOut) {
  account.raidPoints = 200;
  int parts = 0;
  // Both parts put a chip into the account, but only the first reply names it. The screen can't
  // know about the second chip, so the lobby has to fetch the player's items.
  server.On([&](StandInCall& call, DoBoxGachaResponse& reply) {
    const auto prize = call.account.Give(MakeChip(1));
    if (++parts == 1) reply.boxGachaItemList.push_back(*prize);
  });
  Enter("LobbyRaidScratchScene");
  // Cleared after entering, so that it can be true at the end only because of the draw.
  Global::system->IsGetCharaInfo = false;
  Pay("PlayBonusAllButton");
  EXPECT_EQ(parts, 2);
  EXPECT_TRUE(Global::system->IsGetCharaInfo);
}

TEST_F(ScratchTest, ABoxThatHoldsFewerPrizesThanShownIsLookedAtAnew) {
  refusals = {"DoBoxGacha 280"};
  account.raidPoints = 100;
  Enter("LobbyRaidScratchScene");
  // The server's box has 5 of its 25 prizes left while the screen still offers ten. The refusal
  // must lead to a new look at the box.
  account.boxes = {{.number = 1, .stage = 1, .drawn = 20}};  // on another device
  driver.Press("PlayBonus11Button");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("5 prizes to the next stage");
}

TEST_F(ScratchTest, AnEmptyBoxBringsTheNextStage) {
  account.raidPoints = 100;
  // 10 prizes are left and 100 points pay for exactly those, so this draw empties the box and the
  // next stage starts with a full 25.
  account.boxes = {{.number = 1, .stage = 1, .drawn = 15}};
  Enter("LobbyRaidScratchScene");
  Draw("PlayBonus11Button");
  driver.Expect("Stage 2");
  driver.Expect("25 prizes");
  EXPECT_EQ(account.raidPoints, 0);
  driver.Press("ScratchShortcut1");
  driver.Expect("The Lost Fleet");
}

TEST(BoxPrizesTest, AreSortedByWhatTheyAre) {
  using namespace Definition::Item;
  const auto prize = [](KindID kind, int type, int index, int order) {
    auto item = New<Parameter::Item::CommonData>();
    item->Kind = kind;
    item->Type = TypeID{type};
    item->Index = static_cast<uint16_t>(index);
    item->SortOrder = order;
    return ScratchDraw::Prize{item};
  };
  // The expected order. Kind alone doesn't decide: some chip types stand before weapons and others
  // after addons, and type 10 is split by its index. Within type 16 the higher `SortOrder` comes
  // first, and within weapon type 3 the higher index.
  const std::vector sorted{
      prize(KindID::Charges, 19, 1, 0), prize(KindID::Chip, 16, 1, 9),    prize(KindID::Chip, 16, 1, 5),
      prize(KindID::Chip, 10, 6507, 1), prize(KindID::Chip, 10, 6508, 2), prize(KindID::Chip, 9, 1, 0),
      prize(KindID::Weapon, 1, 2, 0),   prize(KindID::Weapon, 3, 9, 0),   prize(KindID::Weapon, 3, 4, 0),
      prize(KindID::Addon, 1, 1, 0),    prize(KindID::Chip, 2, 1, 1),     prize(KindID::Chip, 11, 1, 99),
      prize(KindID::Chip, 10, 7, 50),   prize(KindID::Stack, 1, 1, 0)};
  auto prizes = sorted;
  // Fourteen entries turned round leave none in its place, so an idle sort can't pass.
  std::ranges::reverse(prizes);
  SortBoxPrizes(prizes);
  for (std::size_t i = 0; i < sorted.size(); ++i) EXPECT_EQ(prizes[i].commonData, sorted[i].commonData) << i;
}

TEST(ScratchBonusTest, TheNextOneIsOfTheStageThatIsPlayed) {
  const auto next = [](int draws) {
    ScratchDraw::Scratch scratch;
    scratch.gachaCount = draws;
    // Stage 1 lasts 10 draws. Stage 2 has bonuses at 5 and 10 and starts anew when it is through.
    scratch.bonusList = {{.gachaCount = 10, .stage = 1}, {.gachaCount = 5, .stage = 2}, {.gachaCount = 10, .stage = 2}};
    // The counts have to be brought up to date before `NextBonus` is asked, since it reports the
    // remaining draws from them.
    scratch.UpdateBonusCount(draws);
    CountDownBonuses(scratch);
    const auto* bonus = NextBonus(scratch);
    return bonus ? std::pair(bonus->stage, bonus->remainCount) : std::pair(0, 0);
  };
  EXPECT_EQ(next(0), std::pair(1, 10));
  EXPECT_EQ(next(9), std::pair(1, 1));
  EXPECT_EQ(next(10), std::pair(2, 5));
  // 23 draws are 10 of stage 1, a full round of 10 and 3 more, so the bonus at 5 is 2 away. At 26
  // the round stands at 6, and the one at 10 is 4 away.
  EXPECT_EQ(next(23), std::pair(2, 2));
  EXPECT_EQ(next(26), std::pair(2, 4));
}

TEST(ScratchBonusTest, OneThatComesBackIsCountedAnew) {
  ScratchDraw::Scratch scratch;
  scratch.bonusList = {{.gachaCount = 11, .loopCount = 11}};
  // Exactly at the bonus: it has just been received, so the count must be a full 11 again and not
  // 0.
  scratch.UpdateBonusCount(11);
  CountDownBonuses(scratch);
  ASSERT_TRUE(NextBonus(scratch)) << "not all were received";
  EXPECT_EQ(NextBonus(scratch)->remainCount, 11);
}
