/*
 * Opens the dialogs that ask how something is to be paid, and compares their texts, the callbacks
 * of their buttons and whether those buttons react. The outcome depends on two sides: the amounts
 * set on the dialog and the balances in the global account, together with the global switch for
 * billing. Tests change either side and open the same dialog again, so a dialog has to read them
 * anew each time it opens.
 */
#include "ui/dialog/payment_dialogs.hpp"

#include "definitions/global.hpp"
#include "drawing/picture_choice.hpp"
#include "engine/scenes.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"

namespace {
// Gives each test an account with 5 coins and 1 doll, and billing switched on. The numbers in the
// tests below are chosen around these balances.
struct PaymentDialogTest : DialogScreen {
  PaymentDialogTest() {
    Global::account->Account = New<Parameter::Account::AccountInfo>();
    Global::account->Account->plumkinCoin = 5;
    Global::account->Account->RizazOzev_veltrane = 1;
    Global::system->IsPossibleBilling = true;
  }

  // Opens the dialog and tells whether the buttons react. Those that don't have no name on the screen.
  std::vector<bool> Reacts(const Ref<Pattern>& dialog, const std::vector<std::string>& buttons) {
    // The buttons are looked up in the scene and not through the driver, since one that doesn't
    // react couldn't be found by its name there. The dialog is closed again, so the next call
    // starts from an empty screen.
    Open(dialog);
    std::vector<bool> reacts;
    for (auto& button : buttons) reacts.push_back(Scenes::Find(button)->Get<Control>()->AcceptsTouch());
    Dialogs().Close();
    driver.ExpectGone("A title");
    return reacts;
  }
};
using Reaction = std::vector<bool>;
}  // namespace

TEST_F(PaymentDialogTest, EveryKindShowsItsTextsAndAnswersItsButtons) {
  // The coin button and the way back are the same in several kinds of dialogs, so their answers
  // are shared.
  const Answer coin{"UIDialogPlumkinCoinButton", &Pattern::OnUsePlumkinCoinCallback};
  const Answer back{"UIDialogBackButton", &Pattern::OnCloseCallback};

  auto premium = Dialog<DialogManager::UsePlumkinCoinOrAC>();
  premium->PlumkinCoinButtonCaption = "Coins";
  premium->ACButtonCaption = "Premium";
  premium->OtherButtonCaption = "Back";
  // Needed for the extra entry "[SCCButton_UseAC]" in the expected texts.
  premium->isSCCButtonActive = true;
  Play(premium,
       {"A title", "A message", "[UIDialogPlumkinCoinButton] Coins\n  [UIDialogACButton] Premium",
        "[UIDialogBackButton] Back", "[SCCButton_UseAC]"},
       {coin, back, {"UIDialogACButton", &Pattern::OnUseACCallback}});

  auto revival = Dialog<DialogManager::UsePlumkinCoinOrRizazOzev>();
  revival->RizazOzevButtonCaption = "Doll";
  // The caption for retiring lands on the ordinary back button, which is why that button still
  // answers with OnCloseCallback.
  revival->QuestRetireButtonCaption = "Retire";
  Play(revival, {"A title", "A message", "[UIDialogRizazOzevButton] Doll\n  [UIDialogBackButton] Retire"},
       {coin, back, {"UIDialogRizazOzevButton", &Pattern::OnUseRizazOzevCallback}});

  auto fee = Dialog<DialogManager::UsePlumkinCoinOrMyShopTicket>();
  fee->MyShopTicketButtonCaption = "Ticket";
  Play(fee, {"A title", "A message", "[UIDialogMyShopTicketButton] Ticket"},
       {coin, back, {"UIDialogMyShopTicketButton", &Pattern::OnUseMyShopTicketCallback}});

  auto recovery = Dialog<DialogManager::ConfirmUseOPRecoveryPass>();
  recovery->UseFullRecoveryPassButtonCaption = "All";
  recovery->Use1ptRecoveryPassButtonCaption = "Some";
  // One pass in hand keeps the second button reacting. In the next test the number isn't set, and
  // there the same button doesn't react.
  recovery->CurrentOP1ptRecoveryPassNum = 1;
  Play(recovery, {"A title", "A message", "[UIDialogUseFullRecoveryiAC] All\n  [UIDialogUse1ptRecoveryPass] Some"},
       {back,
        {"UIDialogUseFullRecoveryiAC", &Pattern::OnUseOPFullRecoverPassCallback},
        {"UIDialogUse1ptRecoveryPass", &Pattern::OnUseOP1ptRecoverPassCallback}});
  // With a recovery point on the account the first button has another name,
  // UIDialogUseFullRecoveryPass instead of UIDialogUseFullRecoveryiAC, but it keeps its caption
  // and its callback.
  Global::account->Account->OPRecoveryPoint = 1;
  Play(recovery, {"[UIDialogUseFullRecoveryPass] All\n  [UIDialogUse1ptRecoveryPass] Some"},
       {{"UIDialogUseFullRecoveryPass", &Pattern::OnUseOPFullRecoverPassCallback}});

  auto question = Dialog<DialogManager::UsePremium>();
  Play(question, TitleAndMessage,
       {{"UIDialogPremiumYesButton", &Pattern::OnUsePremiumYesCallback},
        {"UIDialogPremiumNoButton", &Pattern::OnUsePremiumNoCallback}});
  // The same dialog with another type: the yes and no buttons give way to a single one that closes
  // it.
  question->type = DialogManager::UsePremium::DialogType::Success;
  Play(question, TitleAndMessage, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}

TEST_F(PaymentDialogTest, WhatCannotBePaidDoesNotReact) {
  auto premium = Dialog<DialogManager::UsePlumkinCoinOrAC>();
  auto revival = Dialog<DialogManager::UsePlumkinCoinOrRizazOzev>();
  auto recovery = Dialog<DialogManager::ConfirmUseOPRecoveryPass>();
  const std::vector<std::string> premiumWays{"UIDialogPlumkinCoinButton", "UIDialogACButton"};
  const std::vector<std::string> revivalWays{"UIDialogPlumkinCoinButton", "UIDialogRizazOzevButton"};
  const std::vector<std::string> recoveryWays{"UIDialogUseFullRecoveryPass", "UIDialogUse1ptRecoveryPass"};
  Global::account->Account->OPRecoveryPoint = 1;

  // Exactly the 5 coins the account holds, so the limit itself still counts as payable.
  premium->PlumkinCoinUseNum = 5;
  EXPECT_EQ(Reacts(premium, premiumWays), (Reaction{true, true}));
  revival->PlumkinCoinUseNum = -1;
  // Two dolls are needed and one is held. The button reacts all the same while billing is
  // possible, but no longer once it is switched off below.
  revival->RizazOzevUseNum = 2;
  EXPECT_EQ(Reacts(revival, revivalWays), (Reaction{true, true}));
  recovery->ConsumeOPRecoveryPassNum = 1;
  EXPECT_EQ(Reacts(recovery, recoveryWays), (Reaction{true, false}));

  Global::system->IsPossibleBilling = false;
  // One coin more than the account holds. Without billing neither way of paying is left.
  premium->PlumkinCoinUseNum = 6;
  EXPECT_EQ(Reacts(premium, premiumWays), (Reaction{false, false}));
  EXPECT_EQ(Reacts(revival, revivalWays), (Reaction{true, false}));
  // One doll needed and one held: payable without any billing.
  revival->RizazOzevUseNum = 1;
  EXPECT_EQ(Reacts(revival, revivalWays), (Reaction{true, true}));
  EXPECT_EQ(Reacts(recovery, recoveryWays), (Reaction{false, false}));
}

TEST_F(PaymentDialogTest, OnlyWhatCostsPremiumCurrencyHasItsSign) {
  auto revival = Dialog<DialogManager::UsePlumkinCoinOrRizazOzev>();
  revival->RizazOzevButtonCaption = "Scape doll";
  revival->RizazOzevUseNum = 1;
  // One doll is needed. With none held the button carries the icon of the premium currency and no
  // picture for its caption; with one held it is the other way round.
  for (const uint32_t dolls : {0, 1}) {
    Global::account->Account->RizazOzev_veltrane = dolls;
    Open(revival);
    // Looked up again after each opening, because the dialog of the round before has been closed.
    const SceneObject& button = *Scenes::Find("UIDialogRizazOzevButton");
    EXPECT_EQ(button.Find("ACicon")->IsActive(), dolls == 0);
    EXPECT_EQ(PictureChoice::OfControl(button), dolls == 0 ? "" : "Scape doll");
    Dialogs().Close();
    driver.ExpectGone("A title");
  }
}
