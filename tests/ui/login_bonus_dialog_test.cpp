/*
 * Fills an account with gifts for several days, opens the login bonus dialog and turns its pages
 * by touching the card. The pages go from today, over a full card if there is one, to tomorrow; a
 * touch on the last page closes the dialog and calls the close callback.
 */
#include "ui/dialog/login_bonus_dialog.hpp"

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "ui/dialog_screen.hpp"

namespace {
struct LoginBonusTest : DialogScreen {
  LoginBonusTest() {
    Texts({{"loginbonus_begin", "Day <%day>"},
           {"loginbonus_begin_next", "Tomorrow"},
           {"loginbonus_begin_comp", "Full card"},
           {"loginbonus_corran", "Corran <%corran>"},
           {"loginbonus_plumkincoin", "Medals <%plumkin>"},
           {"loginbonus_account_begin", "Account"},
           {"loginbonus_expticket", "<%ticketname> x<%ticketnum>"},
           {"loginbonus_sgticket", "<%ticketname> x<%ticketnum>"},
           {"loginbonus_fun", "Fun <%fun>"},
           {"loginbonus_pudding", "Puddings <%puding>"}});
    Global::account->Account = New<Parameter::Account::AccountInfo>();
    auto& account = *Global::account->Account;
    // The lists go by day, with day 1 at index 0, so day 2 gives 12345 and day 5 gives 100.
    // Amounts of 0 or -1 are not shown, and a list may be shorter than the others: later days then
    // have no such gift.
    account.loginBonusListCorran = {0, 12345, 0, 0, 100, 200};
    account.loginBonusListPlumkinMedal = {0, 3, 0, 0, 0, -1};
    account.loginBonusListFun = {10, 0, 5};
    account.kestromIdLoginBonusGenePudding = {2};
    account.loginBonusListTicketName = "Pass";
    account.loginBonusListExpTicket = {0, 0, 0, 1, 1, 1};
    account.loginFunPoint = 20;
    account.loginBonusCompletePlumkinMedal = 30;
    dialog->Title = "A title";
    dialog->OnDialogCloseCallback = [this] { isClosed = true; };
  }
  // Touches the card when the panel stands still.
  void Touch() {
    // A touch has to wait until the panel has stopped moving.
    driver.Wait(0.5f);
    driver.Press("UILoginBonusCollision");
  }

  Ref<DialogManager::LoginBonus> dialog = New<DialogManager::LoginBonus>();
  bool isClosed = false;
};
}  // namespace

TEST_F(LoginBonusTest, ShowsTheGiftsOfTodayAndTomorrow) {
  dialog->page = 107;
  Open(dialog);
  driver.Expect("107");
  // Day 1 shows the 20 of loginFunPoint, not the 10 in the list.
  driver.Expect("Account\n  Fun 20\n  Puddings 2");
  Touch();
  driver.Expect("Tomorrow\n  Corran 12,345\n  Medals 3\n");
  driver.ExpectGone("Fun 20");
  Touch();
  driver.ExpectGone("A title");
  EXPECT_TRUE(isClosed);
}

TEST_F(LoginBonusTest, AFullCardGivesMore) {
  // Day 5 fills the card, which puts a page with the 30 medals between today and tomorrow. The
  // blank line separates the gifts of the account.
  dialog->stumpDay = 5;
  Open(dialog);
  driver.Expect("Day 5\n  Corran 100\n  \n  Account\n  Pass x1");
  Touch();
  driver.Expect("Full card\n  Medals 30");
  Touch();
  driver.Expect("Tomorrow\n  Corran 200\n  \n  Account\n  Pass x1");
  Touch();
  driver.ExpectGone("A title");
  EXPECT_TRUE(isClosed);
}

TEST_F(LoginBonusTest, CanBeClosedAtAnyTime) {
  dialog->stumpDay = 2;
  // The same dialog object is opened twice and starts over each time. The first round closes it as
  // soon as the title is there, the second once today's gifts are shown.
  for (const char* shown : {"A title", "Day 2\n  Corran 12,345\n  Medals 3\n"}) {
    isClosed = false;
    Open(dialog);
    driver.Expect(shown);
    driver.Press("UILoginBonusCloseButton");
    driver.ExpectGone("A title");
    EXPECT_TRUE(isClosed);
  }
}
