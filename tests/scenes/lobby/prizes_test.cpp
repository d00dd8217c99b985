/*
 * Pays for draws in the scratch scenes and checks what the player sees until he is back at the
 * buttons that pay. A test fills the balances of `account`, calls Enter and pays with Pay; then it
 * goes through the show and the list of prizes by pressing buttons with `driver` and reading the
 * screen. The balances afterwards tell what was charged. Faults and special replies are set on
 * `server` before the press that is to meet them.
 */
#include "engine/random.hpp"
#include "net/messages/gacha.hpp"
#include "net/result_id.hpp"
#include "scratch_screen.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "state/global_item.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "ui/quick_menu.hpp"

using Fault = StandIn::Fault;

// What follows a paid draw.
struct PrizesTest : ScratchScreen {
  // Room for plenty of prizes, so that a full pack stops no draw by accident.
  // ChosenChipsNeedRoomToo lowers the limit for itself.
  PrizesTest() {
    account.details.chipPackMax = 1000;
    account.details.packMax = 200;
  }

  // Looks once, at the screen as it is now, and finds the text anywhere in it, also inside a
  // longer name. It suits loops and conditions, where a missing text is no failure.
  bool IsShown(const char* text) { return driver.Run("show").find(text) != std::string::npos; }
  // Returns after the button has gone, so that the next press doesn't fall into the show.
  void Skip() {
    driver.Press("UIButtonSkip");
    driver.ExpectGone("UIButtonSkip");
  }
  void Listen(int pages) {  // to the guide of beginners
    for (int page = 0; page < pages; ++page) {
      driver.Press("UIMiravelBalloonCollision");
      driver.Wait(1);
    }
  }
};

// Taps through a draw of eleven and counts the prizes. A pass of the loop that sees "You have won"
// adds one, and the tap then takes that prize away. A prize that stayed for a second pass would be
// counted twice, and one that was left out would be missing from the 11.
TEST_F(PrizesTest, EachIsShownInTurn) {
  account.ac = 500;
  Enter();
  Pay("PayAC11Button");
  driver.Press("scratch_plumkin_top2");
  driver.ExpectGone("scratch_plumkin_top");
  int touches = 0;
  // The limit lets the test fail with a wrong count instead of hanging when the text of a prize
  // stays.
  while (IsShown("UIButtonSkip") && touches < 50) {
    if (IsShown("You have won")) ++touches;
    if (IsShown("00_CheckTap")) driver.Press("00_CheckTap");
    driver.Frame();
  }
  EXPECT_EQ(touches, 11);
  driver.Expect("[Chip_10]");
  driver.Expect("+100 points");
}

// The skip may fall into any phase of the show, or come when it is already over. The list of
// prizes has to appear in each round and still be there 3 seconds later, when a second ending
// would have shown itself.
TEST_F(PrizesTest, TheShowEndsOnceWheneverItIsSkippedOrByItself) {
  account.ac = 5000;
  Enter();
  Global::quickMenu->SetVisible(true);
  for (const float seconds : {0.0f, 1.5f, 2.5f, 4.0f, 6.0f, 60.0f}) {
    SCOPED_TRACE(seconds);
    // From the second round on, this also proves that the menu, hidden during the show, has come
    // back.
    driver.Expect("UIQuickMenuButton");
    Pay("PayAC11Button");
    driver.ExpectGone("UIQuickMenuButton");
    // With 0 seconds the skip comes at once, before an animal is touched. The other rounds give
    // the animals 1.1 seconds to arrive, and after 60 more the show may have ended without a skip.
    driver.Wait(seconds > 0 ? 1.1f : 0);
    if (seconds > 0) driver.Press("scratch_plumkin_top1");
    driver.Wait(seconds);
    if (IsShown("UIButtonSkip")) driver.Press("UIButtonSkip");
    driver.Expect("[Chip_10]");
    driver.Wait(3);
    driver.Expect("[Chip_10]");
    driver.Press("UIReturnButton");
    driver.Expect("PayAC11Button");
  }
}

// The same payment once more, for exactly its price.
TEST_F(PrizesTest, AgainPaysOnceMore) {
  // Three draws at 50: 100 is left after the first and also after the answer No, 50 after the
  // second, 0 after the third.
  account.fun = 150;
  Enter();
  driver.Press("ScratchShortcut2");
  Pay("PayFUNButton");
  Skip();
  driver.Press("UIButtonMorescrach");
  driver.Press("UIDialogNoButton");
  Settle();
  EXPECT_EQ(account.fun, 100u);

  driver.patience = 120;
  // Loses the first DoGacha and lets the later ones pass. The name is compared first, so that
  // other calls don't use up the flag; std::exchange sets it and returns its old value.
  server.fault = [isOver = false](const std::string& name) mutable {
    return name == "DoGacha" && !std::exchange(isOver, true) ? Fault::Lost : Fault::None;
  };
  // Two messages without a frame between them are a double touch. If both counted, 0 would be left
  // instead of 50.
  for (int i = 0; i < 2; ++i) Scene::Message("UIButtonMorescrach");
  driver.Expect("UIDialogYesButton");
  for (int i = 0; i < 2; ++i) Scene::Message("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Expect("UIButtonSkip");
  EXPECT_EQ(account.fun, 50u);
  Skip();
  driver.Press("UIButtonMorescrach");
  driver.Press("UIDialogYesButton");
  driver.Expect("UIButtonSkip");
  Skip();
  driver.Expect("UIReturnButton");
  driver.ExpectGone("UIButtonMorescrach");  // nothing is left to pay with
  EXPECT_EQ(account.fun, 0u);
  ExpectSameAsServer();
  driver.Press("UIReturnButton");
  driver.Expect("Your FUN: 0");
}

TEST_F(PrizesTest, WhoCanPayOneMoreOfManyGetsThat) {
  // Ten draws cost 500 of the 550. The remaining 50 can't pay for ten more but for one, so the
  // same button now leads to a single draw and the balance ends at 0.
  account.fun = 550;
  Enter();
  driver.Press("ScratchShortcut2");
  Pay("PayAC10Button");
  Skip();
  driver.Press("UIButtonMorescrach");
  driver.Press("UIDialogYesButton");
  driver.Expect("UIButtonSkip");
  EXPECT_EQ(account.fun, 0u);
}

TEST_F(PrizesTest, SayWhatIsNewAndWhatIsSpecial) {
  account.ac = 1000;
  Enter();
  LogInWithMaker();
  constexpr int Ember = 1, Blaze = 11;
  // Answers with Ember, Blaze and Ember. Give puts each chip into the account before the reply
  // names it, and Blaze alone is highlighted.
  server.On([](StandInCall& call, Tarvex::Common::O::Response::DoGachaResponse& reply) {
    for (int chip : {Ember, Blaze, Ember})
      reply.gachaItemList.push_back(
          {.gachaItem = New<Tarvex::Common::O::Item::CharaItemCommon>(*call.account.Give(MakeChip(chip))),
           .isHighlight = chip == Blaze});
  });
  Enter();
  driver.Press("VELTRANEButton");
  driver.Wait(1);
  Pay("PayAC11Button");
  driver.Press("scratch_plumkin_top1");
  driver.patience = 10;
  driver.Expect("TOP PRIZE");
  driver.Press("UIButtonSkip");
  driver.Expect("Blaze × 1");
  const std::string list = driver.Run("show");
  // The highlighted prize stands first though it was drawn second, and the two Embers share one
  // entry.
  EXPECT_LT(list.find("Blaze × 1"), list.find("Ember × 2"));
  driver.Press("UIDialogCloseButton");
  driver.Expect("NEW");
  for (auto* button : {"Chip_0", "UICloseButton"}) driver.Press(button);
  driver.Expect("Blaze × 1");  // once more after a chip
}

TEST_F(PrizesTest, AreBroughtByOneAnimalWhenTheyComeAsASurprise) {
  account.ac = 500;
  for (const bool isRandom : {false, true}) {
    Enter();
    // The flags are set between Enter and Pay, so that they hold for the draw that follows.
    auto& scratch = *Global::scrach->ScrachList[0];
    scratch.isRebootDirection = true;
    scratch.isRandomJudge = isRandom;
    Pay("PayACButton");
    driver.Expect("scratch_plumkin_top1");
    // Without isRandomJudge top1 comes alone; with it top0 is there as well.
    EXPECT_EQ(IsShown("scratch_plumkin_top0"), isRandom);
    driver.Wait(1);
    driver.Press("scratch_plumkin_top1");
    driver.patience = 10;
    driver.ExpectGone("UIButtonSkip");
  }
}

struct NextDrawFailsTest : PrizesTest, testing::WithParamInterface<int> {};
TEST_P(NextDrawFailsTest, AndLeadsToTheTitle) {
  account.ac = 200;
  Enter();
  Pay("PayACButton");
  Skip();
  // Set after the first draw, which has to succeed to lead to the button for more. GetParam is
  // static, so the lambda needs no capture.
  server.On([](StandInCall& call, Tarvex::Common::O::Response::DoGachaResponse&) { call.result = GetParam(); });
  driver.Press("UIButtonMorescrach");
  driver.Press("UIDialogYesButton");
  Reach("TitleScene");
}
INSTANTIATE_TEST_SUITE_P(, NextDrawFailsTest,
                         testing::Values(ResultID::FAILED_TOKEN_MISMATCH, ResultID::FAILED_VELTRANE_MAINTENANCE));

TEST_F(PrizesTest, HaveDetails) {
  // Has to pay for the eleven and then for a single draw of clothes.
  account.ac = 580;
  Enter();
  Pay("PayAC11Button");
  Skip();
  driver.Press("Chip_10");
  driver.Expect("ChipImage");
  driver.Press("UICloseButton");
  driver.Expect("[Chip_10]");
  driver.Press("UIReturnButton");
  driver.Press("ScratchShortcut3");  // clothes: a single one is seen in the show only
  Pay("PayACButton");
  driver.Press("UIButtonSkip");
  driver.Expect("You have won");
  driver.Expect("PayAC11Button");
  ExpectSameAsServer();
}

// The ways stop in different states: an open dialog, a running show, the list of prizes, the
// details of a chip, a choice of companions. The order comes while that state is still open, and
// the lobby has to be reached without another press.
TEST_F(PrizesTest, AnOrderToLeaveEndsEverything) {
  using Steps = std::vector<const char*>;  // the first one is the scene
  // One purse for the whole list, since nothing is filled up between the ways. A new way that pays
  // may need more here.
  account.ac = 5000;
  account.pickupTickets = 9;
  account.raidPoints = 300;
  constexpr auto normal = "LobbyGachanScene", raid = "LobbyRaidScratchScene";
  const Steps ways[]{{normal, "PayACButton", "UIDialogYesButton"},
                     {normal, "PayACButton", "UIDialogYesButton", "scratch_plumkin_top1"},
                     {normal, "PayACButton", "UIDialogYesButton", "UIButtonSkip"},
                     {normal, "PayACButton", "UIDialogYesButton", "UIButtonSkip", "UIButtonMorescrach"},
                     {normal, "PayAC11Button", "UIDialogYesButton", "UIButtonSkip"},
                     {normal, "PayAC11Button", "UIDialogYesButton", "UIButtonSkip", "Chip_0"},
                     {normal, "UIBonusDetailButton"},
                     {normal, "UISPPresentButton"},
                     {normal, "ScratchShortcut1", "SPScratchButton"},
                     {normal, "10_ModeFlipButton", "GPScratchButton0"},
                     {raid, "PlayBonus11Button", "UIDialogYesButton", "UIButtonSkip"},
                     {raid, "PlayBonusAllButton", "UIDialogYesButton"}};
  for (auto& steps : ways) {
    SCOPED_TRACE(testing::Message() << steps.front() << " " << steps.back() << " " << steps.size());
    Enter(steps[0]);
    for (std::size_t i = 1; i < steps.size(); ++i) driver.Press(steps[i]);
    OrderToLeave("LobbyScene");
    Reach("LobbyScene");
  }
  ExpectSameAsServer();
}

// One chip is chosen on the ★4 page and one on the ★3 page, and nothing is sent before the last
// Yes. The account keeps the choice, so the second ticket goes straight to the confirmation. A
// confirmed reset empties the choice but takes no ticket.
TEST_F(PrizesTest, ThePlayerChoosesCompanionsOnceAndMayChooseAnew) {
  account.pickupTickets = 2;
  Enter();
  driver.Press("ScratchShortcut1");
  driver.Press("SPScratchButton");
  driver.Expect("★4 chips");
  // Nothing is chosen yet, so the button can't be pressed and the driver throws.
  EXPECT_ANY_THROW(driver.Press("PickupNextButton"));
  driver.Press("ChipPaletteIcon0");
  driver.Press("ChipPaletteIcon1");  // too many
  // With the second argument the press opens the details of the chip instead of choosing it, and
  // the count stays at "0 more".
  driver.Press("ChipPaletteIcon1", 1);
  driver.Expect("ChipImage");
  driver.Press("UICloseButton");
  driver.Expect("0 more");
  driver.Press("PickupNextButton");
  driver.Expect("★3 chips");
  driver.Press("PickupBackButton");
  driver.Expect("0 more");  // it is still chosen
  driver.Press("PickupNextButton");
  driver.Expect("1 more");
  driver.Press("ChipPaletteIcon1");
  driver.Press("PickupNextButton");
  driver.Press("UIDialogPickupNoButton");
  driver.Expect("★3 chips");
  EXPECT_EQ(Calls("DoGacha"), 0);
  driver.Press("PickupNextButton");
  driver.Press("UIDialogPickupYesButton");
  Skip();
  EXPECT_EQ(account.pickupTickets, 1u);
  EXPECT_EQ(account.pickupChoice.chips.size(), 2u);

  driver.Press("UIButtonMorescrach");
  driver.Expect("✓");
  // No to the reset leads back to the confirmation, where Yes draws with the old choice.
  driver.Press("UIDialogPickupGoToResetButton");
  driver.Press("UIDialogNoButton");
  driver.Press("UIDialogPickupYesButton");
  Skip();
  driver.Expect("UIReturnButton");
  driver.ExpectGone("UIButtonMorescrach");
  EXPECT_EQ(account.pickupTickets, 0u);
  ExpectSameAsServer();

  account.pickupTickets = 1;
  Enter();
  driver.Press("ScratchShortcut1");
  driver.Press("SPScratchButton");
  driver.Press("UIDialogPickupGoToResetButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogOK2Button");
  driver.Expect("★4 chips");
  EXPECT_TRUE(account.pickupChoice.chips.empty());
  driver.Press("PickupBackButton");
  driver.Expect("SPScratchButton");
  EXPECT_EQ(account.pickupTickets, 1u);
}

// The chosen ones go along with each try.
TEST_F(PrizesTest, ChosenCompanionsArePaidOnceWhenTheReplyIsLost) {
  // One ticket for two tries of the same draw: the second try must not ask for another.
  account.pickupTickets = 1;
  Enter();
  driver.Press("ScratchShortcut1");
  driver.Press("SPScratchButton");
  for (int page = 0; page < 2; ++page) {
    driver.Press("ChipPaletteIcon0");
    driver.Press("PickupNextButton");
  }
  driver.patience = 120;
  server.fault = [isOver = false](const std::string& name) mutable {
    return name == "DoGacha" && !std::exchange(isOver, true) ? Fault::CutOff : Fault::None;
  };
  driver.Press("UIDialogPickupYesButton");
  driver.Press("UIDialogYesButton");  // try again
  Skip();
  EXPECT_EQ(account.pickupTickets, 0u);
  EXPECT_EQ(account.pickupChoice.chips.size(), 2u);
  ExpectSameAsServer();
}

TEST_F(PrizesTest, ChosenChipsNeedRoomToo) {
  account.pickupTickets = 1;
  account.gachaPoints = 1000;
  Enter();
  // One below the number of chips held, hence "1 too many". Raised by one, the limit equals the
  // number and the choice opens: being full is allowed, being above the limit is not.
  Global::player->Equipment->Inventory->ChipMax = Global::item->GetRegularChipCount() - 1;
  driver.Press("ScratchShortcut1");
  driver.Press("SPScratchButton");
  driver.Expect("Chips: 1 too many");
  driver.Press("UIDialogCloseButton");
  Settle();
  driver.Press("10_ModeFlipButton");
  driver.Press("GPScratchButton0");
  driver.Expect("Chips: 1 too many");
  ++Global::player->Equipment->Inventory->ChipMax;  // exactly full
  driver.Press("UIDialogCloseButton");
  Settle();
  driver.Press("GPScratchButton0");
  driver.Expect("ChipPaletteIcon0");
}

TEST_F(PrizesTest, PointsAreGivenForAChosenChip) {
  // The price is 300. With 299 the refusal comes after the choice but before a call to the server,
  // and the choice survives it. With 300 the same presses draw and leave 0.
  account.gachaPoints = 299;
  Enter();
  const auto choose = [this] {
    driver.Press("10_ModeFlipButton");
    driver.Press("ScratchShortcut2");
    driver.Press("GPScratchButton2");
    driver.Expect("★11 chips");
    driver.Press("ChipPaletteIcon0");
    driver.Press("PickupNextButton");
    driver.Press("UIDialogPickupFixButton");
  };
  choose();
  driver.Expect("You need 300 points and have 299.");
  driver.Press("UIDialogCloseButton");
  driver.Expect("0 more");
  EXPECT_EQ(Calls("DoGacha"), 0);

  account.gachaPoints = 300;
  Enter();
  choose();
  Skip();
  driver.Expect("ChipImage");
  driver.ExpectGone("UIButtonMorescrach");
  EXPECT_EQ(account.gachaPoints, 0u);
  ExpectSameAsServer();
}

TEST_F(PrizesTest, AllPrizesOfABoxStandOnPages) {
  // At 10 points a draw this pays for 24 of the 25 prizes, so one stays in the box and the stage
  // doesn't end.
  account.raidPoints = 240;
  account.isWithMaker = true;  // who also wins eggs of which he has none
  std::erase_if(account.details.itemsInPack,
                [](auto& item) { return StandInGoods::SortOf(item).Kind == Definition::Item::KindID::PetEgg; });
  // Has to come before the draw. Another seed, or more random numbers taken before the draw, can
  // change the kinds of prizes and so the number of pages.
  Random::Seed(4);  // enough kinds of prizes for two pages
  Enter("LobbyRaidScratchScene");
  Pay("PlayBonusAllButton");
  driver.Wait(3);
  driver.Expect("00_CheckTap");  // nobody has to choose
  driver.patience = 10;
  driver.ExpectGone("UIButtonSkip");
  driver.Expect("[Chip_9]");
  // How many pages there are depends on the prize that is left in the box.
  for (auto& [button, page] : {std::pair("ResultLeftButton", "Page: 01/"),
                               {"ResultRightButton", "Page: 02/"},
                               {"ResultFirstButton", "Page: 01/"}}) {
    driver.Press(button);
    driver.Expect(page);
  }
  for (auto* button : {"ResultLastButton", "ResultRightButton"}) driver.Press(button);
  driver.ExpectGone("Page: 01/");  // they don't go round
  driver.Press("UIReturnButton");
  driver.Expect("Your points: 0");
}

TEST_F(PrizesTest, TheLastPrizeOfAStageLeadsToTheNext) {
  // The first draw takes the 25th prize of stage 1 and leaves 10 points, which pay for the first
  // prize of stage 2.
  account.raidPoints = 20;
  account.boxes = {{.number = 1, .stage = 1, .drawn = 24}};
  Enter("LobbyRaidScratchScene");
  Pay("PlayBonusButton");
  driver.Press("UIButtonSkip");
  driver.Expect("STEP UP");
  driver.Expect("[Chip_0]");
  driver.ExpectGone("UIButtonMorescrach");  // the box has other prizes now
  driver.Press("UIReturnButton");
  driver.Expect("Stage 2");
  Pay("PlayBonusButton");
  driver.Expect("STAGE 2");
  Skip();
  driver.Expect("[Chip_0]");
}

// When it begins, and when it is over.
TEST_F(PrizesTest, AllOfTheLastStageCanBeDrawnAtOnce) {
  // With 20 of 25 drawn, the last 5 prizes cost 50 of the 300 points. The 250 that remain are
  // exactly the price of the 25 prizes of the next stage. Stage 2 leads to the last one, and stage
  // 3 begins again at 1.
  for (const auto& [stage, notice, next] : {std::tuple(2, "STEP UP", "STAGE MAX"), {3, "RESTART", "STAGE 1"}}) {
    account.raidPoints = 300;
    account.boxes = {{.number = 1, .stage = stage, .drawn = 20}};
    Enter("LobbyRaidScratchScene");
    Pay("PlayBonusAllButton");
    driver.Press("UIButtonSkip");
    driver.Expect(notice);
    driver.Press("UIButtonMorescrach");
    driver.Expect("250 points");
    driver.Press("UIDialogYesButton");
    driver.Expect(next);
    EXPECT_EQ(account.raidPoints, 0);
  }
}

TEST_F(PrizesTest, AnEmptyBoxIsTold) {
  account.raidPoints = 10;
  // The empty handler leaves the reply without prizes. The player is told so instead of seeing a
  // show, and can pay again afterwards.
  server.On([](StandInCall&, Tarvex::Common::O::Response::DoBoxGachaResponse&) {});
  Enter("LobbyRaidScratchScene");
  driver.Press("PlayBonusButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("There was nothing to win");
  driver.Press("UIDialogCloseButton");
  driver.Expect("PlayBonusButton");
}

TEST_F(PrizesTest, ABeginnerIsLedHomeWithTheFirstChip) {
  // The presses keep to the order of the guide: two pages before the payment, four after the
  // prize.
  account.tutorialFlags = {"BT2"};
  Enter("TutorialLobbyScratchScene");
  Listen(2);
  Pay("PayPlumkinButton");
  driver.Press("scratch_plumkin_top0");
  Skip();
  driver.Expect("What a fine chip!");
  Listen(4);
  driver.Press("UIGotoToLobbyButton");
  driver.Expect("LobbyScene");
  ExpectSameAsServer();
  EXPECT_EQ(account.plumkinCoin, 5u);
  EXPECT_EQ(Global::system->GetTutorialProgress(), 3);
}

// It would lead past the guide.
TEST_F(PrizesTest, ABeginnerWhoReadsAPageGetsNoMenu) {
  account.tutorialFlags = {"BT2"};
  // The refused draw keeps the beginner in this scene, where he can then open a page.
  server.On([](StandInCall& call, Tarvex::Common::O::Response::DoGachaResponse&) {
    call.result = ResultID::FAILED_SCRATCH_TYPE_MISMATCH;
  });
  Enter("TutorialLobbyScratchScene");
  Listen(2);
  driver.Press("PayPlumkinButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  // Gives a page to each scratch, so that DetailButton has one to open whichever is selected.
  for (auto& scratch : Global::scrach->ScrachList) scratch->lineUpUrl = "https://pages.example/chips";
  driver.Press("ScratchShortcut1");
  driver.Press("DetailButton");
  driver.Press("UIDialogCloseButton");
  driver.Wait(1);
  driver.Expect("DetailButton");
  driver.ExpectGone("UIQuickMenuButton");
}

// The bonuses stand at 11, 33 and 66 draws. After the first 11, 33 - 11 = 22 are missing. The
// later payments add 1 + 11 + 11 = 23, which makes 34, and 66 - 34 = 32.
TEST_F(PrizesTest, BonusesForManyDrawsAreListedAndDelivered) {
  account.ac = 500;
  Enter();
  driver.Press("UIBonusDetailButton");
  driver.Expect("After 11 more");
  driver.Press("UIBonusCloseButton");
  const auto deliveries = account.acceptBox.size();
  Pay("PayAC11Button");
  Skip();
  driver.Expect("a bonus!");
  EXPECT_EQ(account.acceptBox.size(), deliveries + 2);  // and what an order pays
  driver.Press("UIReturnButton");
  driver.Press("UIBonusDetailButton");
  driver.Expect("Received");
  driver.Press("UIReturnButton");
  driver.Press("UISPPresentButton");
  driver.Expect("After 22 more");

  account.ac = 1050;
  for (const char* button : {"PayACButton", "PayAC11Button", "PayAC11Button"}) {
    Enter();
    Pay(button);
    Skip();
  }
  driver.Expect("Companion ticket");
  EXPECT_EQ(account.pickupTickets, 2u);
  Enter();
  driver.Press("UISPPresentButton");
  driver.Expect("After 32 more");
}

// Eleven draws are missing before each of the two payments, so each payment reaches exactly the
// bonus that was promised before it, and it is delivered once.
TEST_F(PrizesTest, TheBonusesOfLaterStagesComeWhenTheyArePromised) {
  account.scratches = {{100, 33}};
  account.ac = 1000;
  for (const char* bonus : {"Canopy", "Star"}) {
    Enter();
    driver.Expect("Bonus after 11 more: " + std::string(bonus));
    Draw("PayAC11Button");
    EXPECT_EQ(std::ranges::count(account.acceptBox, bonus, &Tarvex::Common::O::AcceptBox::AcceptBoxParams::itemName),
              1);
  }
}

TEST_F(PrizesTest, EverybodyDrawsClothesThatHeCanWear) {
  // Set before Enter, so that the scene opens for this character.
  account.character.sextype = Tarvex::Common::O::Character::SexType::Male;
  Enter();
  driver.Press("ScratchShortcut3");
  driver.Wait(1);
  driver.Press("ItemRateButton");
  driver.Expect("Gala Coat");
  driver.ExpectGone("Ivory Dress");
}

// The list has to follow the selected scratch: each round names a prize that belongs to it and one
// that must not appear.
TEST_F(PrizesTest, TheChancesAreThoseOfTheScratch) {
  Enter();
  for (auto& [scratch, prize, other] :
       {std::tuple("ScratchShortcut0", "Star", "Dress"), {"ScratchShortcut3", "Ivory Dress", "Star"}}) {
    driver.Press(scratch);
    driver.Wait(1);
    driver.Press("ItemRateButton");
    driver.Expect(prize);
    driver.ExpectGone(other);
    driver.Press("UIDialogCloseButton");
  }
}
