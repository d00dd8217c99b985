#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "engine/platform.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/words.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/darker_blast/darker_blast_windows.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using Fault = StandIn::Fault;
using Parameter::Item::Chip::Dynamic;

// Each of the two darker blasts takes three chips.
struct DarkerBlastTest : LobbyScreen {
  // Opens the scene anew, which makes the client fetch the list, and goes on to the page where
  // chips are chosen. Tests call it again after each change to the server's record.
  void Enter() {
    Open("LobbyDarkerBlastScene");
    driver.Press("DarkerBlast0");
    driver.Expect("Choose chips to feed");
  }
  auto& Blast() { return server.account.darkerBlasts.at(0); }
  // Replaces the whole shop list by this one offer. A price of 0 stands for an offer that nobody
  // makes.
  void Sell(int price) {
    Global::system->IsCommunication = true;
    Global::acShop->itemList = {{.MasterNo = PURCHASE_CHARGE_ITEM_TYPE::DARKERBLASTMIXRECOVERY, .ACPrice = price}};
  }
  // Goes further than the number of entries: for each chip the count packed in the server's item
  // is unpacked and compared with the client's. This finds a stack that was reduced on one side
  // only. Items that aren't chips are passed over.
  void ExpectSame() {
    EXPECT_EQ(Global::account->Account->ac, server.account.ac);
    EXPECT_EQ(Global::player->Equipment->Inventory->Item.size(), server.account.details.itemsInPack.size());
    for (auto& item : server.account.details.itemsInPack) {
      const auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(Global::item->Item(item.itemno));
      if (!chip) continue;
      Dynamic held;
      ItemSerializer::ReadWords(item, held);
      EXPECT_EQ(chip->Dynamic.Num, held.Num) << chip->Name;
    }
  }
};

TEST_F(DarkerBlastTest, EatsChipsAndPiecesOfStacksUntilItIsFull) {
  Enter();
  const auto before = Global::item->GetRegularChipCount();
  driver.Press("UIGrindButton");
  driver.Expect("Choose chips first");
  driver.Press("UIDialogOK2Button");
  driver.Press("ChipPaletteIcon2");
  driver.Expect("Bread: Points 15");
  driver.Press("UISwitchingButton");
  driver.Press("ChipPaletteIcon2");  // Spark
  // Raises the number of pieces from one to two. With the single chip chosen before, this makes
  // three, all that the darker blast can take, although only one regular chip leaves the pack.
  driver.Press("UIDialogStackChipNumUp");
  driver.Press("UIDialogYesButton");
  driver.Expect("Bread: Points 15");
  driver.Press("ChipPaletteIcon0");  // there is no room for more
  driver.Press("UIGrindButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("Total Points");
  EXPECT_EQ(Blast().synthNum, 0);
  EXPECT_EQ(Global::item->GetRegularChipCount(), before - 1);
  ExpectSame();

  // It eats again for exactly the price.
  Sell(100);
  Global::account->Account->ac = server.account.ac = 100;
  // The first press shows the price and the second pays it. With exactly 100 AC the purchase must
  // go through.
  driver.Press("UIDialogPetRecoveryButton");
  driver.Expect("takes 100 AC");
  driver.Press("UIDialogPetRecoveryButton");
  driver.Wait(1);
  driver.Expect("× 3");
  EXPECT_EQ(Blast().synthNum, 3);
  ExpectSame();
  driver.Press("ChipPaletteIcon2");  // the last one
  driver.Press("UIDialogYesButton");
  driver.Press("UIGrindButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogOK2Button");
  // Three meals less the one piece just fed. The stack is now used up, so the pack has to lose
  // that entry on both sides.
  driver.Expect("× 2");
  ExpectSame();
}

TEST_F(DarkerBlastTest, RecoveryIsOfferedForMoneyThatThePlayerHas) {
  Enter();
  // The record is changed after a first visit and the scene entered again, so the client starts
  // with no meals left.
  Blast().synthNum = 0;
  Enter();
  driver.Press("ChipPaletteIcon0");
  Sell(0);
  driver.Press("UIGrindButton");  // nobody sells it
  driver.Press("UIDialogCloseButton");
  Sell(100);
  Global::account->Account->ac = server.account.ac = 99;
  // The shop for AC can open only for a player whose age is known and on a device that allows
  // payments, so both are set before the player comes up one AC short.
  server.account.birthYear = 1980;
  PlatformFeed::Device().canMakePayments = true;
  driver.Press("UIGrindButton");
  driver.Press("UIDialogPetRecoveryButton");
  driver.Press("AC_ReturnButton");
  driver.Press("UIDialogNoButton");  // the question is there again
  // Neither the detour to the shop nor the refusal may lose the chosen chip.
  driver.Expect("Star: Points 130");
  EXPECT_EQ(Calls("RecoverDarkerBlast"), 0);
  driver.Press("UIGrindButton");
  driver.Press("UIDialogPetRecoveryButton");
  driver.Expect("AC_CloseButton");
  // The money arrives while the shop is open. Closing it leads back to the question, which must
  // use the new amount rather than the 99 from before.
  Global::account->Account->ac = server.account.ac = 100;  // bought
  driver.Press("AC_CloseButton");
  driver.Press("UIDialogPetRecoveryButton");
  driver.Wait(1);
  EXPECT_EQ(Calls("RecoverDarkerBlast"), 1);
  EXPECT_EQ(Global::account->Account->ac, 0u);
  ExpectSame();
}

TEST_F(DarkerBlastTest, AMealWhoseReplyWasLostIsEatenOnce) {
  // Only the first meal loses its reply. The server has already fed the darker blast by then, so
  // the repeated request must not take a second meal: 3 - 1 = 2.
  server.fault = [isCut = false](auto& name) mutable {
    return name != "GiveFoodDarkerBlast" || std::exchange(isCut, true) ? Fault::None : Fault::CutOff;
  };
  Enter();
  driver.Press("ChipPaletteIcon0");
  Scene::Message("UIGrindButton");
  Scene::Message("UIGrindButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogYesButton");  // try again
  driver.Press("UIDialogOK2Button");
  EXPECT_EQ(Blast().synthNum, 2);
  ExpectSame();
}

// The list that the client fetches then is without it.
TEST_F(DarkerBlastTest, MayBeGoneAfterItsMeal) {
  using namespace Tarvex::Common::O::Response;
  Enter();
  driver.Press("ChipPaletteIcon0");
  // The reply to the meal is left empty, and the list fetched after it holds only the second
  // darker blast. That one moves up to button 0, so the page must not go on using the old
  // position.
  server.On([](StandInCall&, GiveFoodDarkerBlastResponse&) {});
  server.On([](StandInCall& call, GetDarkerBlastListResponse& reply) {
    reply.darkerBlastList = {call.account.darkerBlasts.at(1)};
  });
  driver.Press("UIGrindButton");
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogOK2Button");
  driver.Expect("DarkerBlast0");
  driver.ExpectGone("DarkerBlast1");
}

TEST_F(DarkerBlastTest, PointsHaveALimit) {
  Enter();
  const struct {
    // One point below the limit the usual question comes. At the limit there is a warning that can
    // still be agreed to, so No is pressed. Above it the meal is refused and the window can only
    // be closed.
    uint32_t points, most;
    const char* text;
  } cases[]{{9'999, 10'000, "Feed these chips?"},
            {10'000, 10'000, "as many points as it can keep"},
            {999'999'999, 10'000, "can't take any more points"}};
  for (auto& [points, most, text] : cases) {
    Blast().point = points;
    Blast().pointMax = most;
    Enter();
    driver.Press("ChipPaletteIcon0");
    driver.Press("UIGrindButton");
    driver.Expect(text);
    driver.Press(points > most ? "UIDialogCloseButton" : "UIDialogNoButton");
  }
}

TEST_F(DarkerBlastTest, AsksTheServerWhenItIsTimeToEatAgain) {
  // Static, so that the lambda can read it without a capture.
  static DateTime now;
  now = DateTime::UtcNow();
  SetDateTimeSource([] { return now; });
  // A shared_ptr runs its deleter even when it holds a null pointer, which a unique_ptr wouldn't
  // do. This puts the real clock back however the test is left.
  const auto restore = std::shared_ptr<void>(nullptr, [](void*) { SetDateTimeSource(nullptr); });
  Enter();
  Blast().synthNum = 1;
  Blast().nextResetTime = DateTime::Now().AddSeconds(30);
  Enter();
  driver.Expect("× 1");
  driver.Expect("00 : 01");
  // The wait ends while the page is open. The client has to ask the server by itself, without a
  // touch, and show the three new meals.
  now = now.AddSeconds(30);
  driver.Expect("× 3");

  // While the player is asked for money, too.
  Blast().synthNum = 0;
  Blast().nextResetTime = DateTime::Now().AddSeconds(30);
  Enter();
  Sell(100);
  Global::account->Account->ac = server.account.ac;
  driver.Press("ChipPaletteIcon0");
  driver.Press("UIGrindButton");
  driver.Expect("UIDialogPetRecoveryButton");
  // For the server the wait is over, for the client it isn't. Agreeing to pay must first bring the
  // server's present state, so that the player gets the meals for nothing.
  Blast().nextResetTime = {};  // the device's clock is late
  driver.Press("UIDialogPetRecoveryButton");
  driver.Expect("× 3");
  EXPECT_EQ(Calls("RecoverDarkerBlast"), 0);

  const struct {
    double seconds;
    // The minutes are rounded down and one is added: 59.5 minutes become 60, shown as 01 : 00, and
    // 26 h 5 min become 26 : 06. Hours run past 24 and aren't turned into days.
    const char* text;
  } times[]{{59 * 60 + 30, "01 : 00"}, {26 * 3600 + 5 * 60, "26 : 06"}};
  for (auto& [seconds, text] : times)
    EXPECT_TRUE(TimeUntil(DateTime::Now().AddSeconds(seconds)).ends_with(text)) << text;
}

TEST_F(DarkerBlastTest, AnOrderToLeaveIsFollowedFromEveryPage) {
  // Each list is the way to one page: the list of darker blasts, the palette, the palette after
  // switching, and its filter.
  const std::vector<const char*> ways[]{
      {}, {"DarkerBlast1"}, {"DarkerBlast1", "UISwitchingButton"}, {"DarkerBlast1", "Filter_Off"}};
  for (auto& way : ways) {
    Open("LobbyDarkerBlastScene");
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyClassScene");
    driver.Expect("LobbyClassScene");
  }
  // An empty reply means that the player has no darker blast. The notice then leads back to the
  // lobby, as there is nothing to choose.
  server.On([](StandInCall&, Tarvex::Common::O::Response::GetDarkerBlastListResponse&) {});
  Open("LobbyDarkerBlastScene");
  driver.Expect("no darker blast yet");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
}
