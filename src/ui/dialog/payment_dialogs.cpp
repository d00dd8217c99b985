/*
 * Offers ways to pay or to recover, and switches off those that the player cannot use. Fill sets
 * the captions from the pattern, then compares what is held with what is needed; some windows read
 * the holdings from the account, others from the pattern. Something that is missing but can be
 * bought keeps its button, with a mark for premium currency. Nothing is paid here: the windows
 * only show the choice.
 */
#include "ui/dialog/payment_dialogs.hpp"

#include "definitions/global.hpp"
#include "definitions/premium_currency.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_common_button.hpp"

namespace {
// On the button for something of which none may be left: then it costs premium currency.
void ShowPrice(AtlasSprite& icon, bool isHeld) { ShowMark(icon, isHeld ? "" : ACiACCombineUtil::ACIconAssign); }

// What is missing can be bought, as long as the store sells.
bool IsHeldOrSold(int64_t held, int needed) { return held >= needed || Global::system->IsPossibleBilling; }

struct CoinOrACWindow : DialogWindow<DialogManager::UsePlumkinCoinOrAC> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  // The texts are empty because the captions come from the pattern in Fill.
  Child<DialogButtons> buttons{
      window, "Buttons/Triple",
      ButtonRow({{"UIDialogPlumkinCoinButton", ""}, {"UIDialogACButton", ""}, {"UIDialogBackButton", ""}})};
  Child<UICommonButton> legalNotice{window, "SCCButtonOffset/SCCButton_UseAC"};

  void Fill() override {
    const int64_t coins = Global::account->Account->plumkinCoin;
    // Captions go to the buttons by position, so their order must be that of the ButtonRow above.
    buttons->SetUp({pattern->PlumkinCoinButtonCaption, pattern->ACButtonCaption, pattern->OtherButtonCaption});
    buttons->Enable("UIDialogPlumkinCoinButton", coins >= pattern->PlumkinCoinUseNum);
    // No balance is compared here: this way is open as long as the store sells.
    buttons->Enable("UIDialogACButton", Global::system->IsPossibleBilling);
  }
};

struct CoinOrDollWindow : DialogWindow<DialogManager::UsePlumkinCoinOrRizazOzev> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<DialogButtons> buttons{
      window, "Buttons/Triple",
      ButtonRow({{"UIDialogPlumkinCoinButton", ""}, {"UIDialogRizazOzevButton", ""}, {"UIDialogBackButton", ""}})};
  // Beneath buttons, which must therefore be declared first. It starts hidden, and ShowPrice
  // decides in Fill whether a mark appears.
  Child<AtlasSprite> icon{buttons, "UIDialogRizazOzevButton/ACicon", Hidden};
  Child<UICommonButton> legalNotice{window, "SCCButtonOffset/SCCButton_UseAC"};

  void Fill() override {
    const auto& account = *Global::account->Account;
    buttons->SetUp(
        {pattern->PlumkinCoinButtonCaption, pattern->RizazOzevButtonCaption, pattern->QuestRetireButtonCaption});
    buttons->Enable("UIDialogPlumkinCoinButton", int64_t{account.plumkinCoin} >= pattern->PlumkinCoinUseNum);
    // If 1 is needed and none is held, the button works only while the store sells, and it bears
    // the premium mark. With 1 held it works either way and has no mark.
    buttons->Enable("UIDialogRizazOzevButton", IsHeldOrSold(account.RizazOzev_veltrane, pattern->RizazOzevUseNum));
    ShowPrice(*icon, int64_t{account.RizazOzev_veltrane} >= pattern->RizazOzevUseNum);
  }
};

struct CoinOrTicketWindow : DialogWindow<DialogManager::UsePlumkinCoinOrMyShopTicket> {
  Child<TextMesh> title{window, "Body/Offset/DialogTitle"}, message{window, "Body/Offset/DialogMessage"};
  Child<DialogButtons> buttons{
      window, "Body/Offset/Buttons/Triple",
      ButtonRow({{"UIDialogPlumkinCoinButton", ""}, {"UIDialogMyShopTicketButton", ""}, {"UIDialogBackButton", ""}})};
  Child<AtlasSprite> icon{buttons, "UIDialogMyShopTicketButton/ACicon", Hidden};

  // Reads both holdings from the pattern, not from the account, so the caller has to fill them in.
  // Left at 0 with prices above 0, the coin button is off and the ticket button depends on the
  // store.
  void Fill() override {
    buttons->SetUp({pattern->PlumkinCoinButtonCaption, pattern->MyShopTicketButtonCaption, pattern->BackButtonCaption});
    buttons->Enable("UIDialogPlumkinCoinButton", pattern->CurrentPlumkinCoinNum >= pattern->PlumkinCoinUseNum);
    buttons->Enable("UIDialogMyShopTicketButton",
                    IsHeldOrSold(pattern->CurrentMyShopTicketNum, pattern->MyShopTicketUseNum));
    // The same comparison as in IsHeldOrSold but without the store, since the mark tells whether
    // buying is needed, not whether it is possible.
    ShowPrice(*icon, pattern->CurrentMyShopTicketNum >= pattern->MyShopTicketUseNum);
  }
};

struct ConfirmRecoveryPassWindow : DialogWindow<DialogManager::ConfirmUseOPRecoveryPass> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  // Four buttons for three choices: the first two both stand for the full recovery, and Fill
  // leaves one of them active.
  Child<DialogButtons> buttons{window, "Buttons/Triple",
                               ButtonRow({{"UIDialogUseFullRecoveryPass", ""},
                                          {"UIDialogUseFullRecoveryiAC", ""},
                                          {"UIDialogUse1ptRecoveryPass", ""},
                                          {"UIDialogBackButton", ""}})};
  Child<AtlasSprite> icon{buttons, "UIDialogUseFullRecoveryiAC/ACicon", Hidden};
  Child<UICommonButton> legalNotice{window, "SCCButtonOffset/SCCButton_UseAC"};

  void Fill() override {
    object->localPosition.z = -600;  // above the shop
    // The first caption is given twice on purpose, once for each of the two buttons for a full
    // recovery. Dropping one would move the later captions to the wrong buttons.
    buttons->SetUp({pattern->UseFullRecoveryPassButtonCaption, pattern->UseFullRecoveryPassButtonCaption,
                    pattern->Use1ptRecoveryPassButtonCaption, pattern->BackButtonCaption});
    buttons->Enable("UIDialogUseFullRecoveryPass",
                    IsHeldOrSold(pattern->CurrentOPFullRecoveryPassNum, pattern->ConsumeOPRecoveryPassNum));
    // Taken from the account, and it decides which of the two full recovery buttons is seen.
    // Exactly one is active, and the mark for premium currency appears only without a pass.
    const bool hasPass = Global::account->Account->OPRecoveryPoint > 0;
    buttons->Find("UIDialogUseFullRecoveryPass")->object->SetActive(hasPass);
    buttons->Find("UIDialogUseFullRecoveryiAC")->object->SetActive(!hasPass);
    ShowPrice(*icon, hasPass);
    // One of these has to be held. Unlike with the full pass, an open store does not help.
    buttons->Enable("UIDialogUse1ptRecoveryPass", pattern->CurrentOP1ptRecoveryPassNum > 0);
  }
};

struct UsePremiumWindow : DialogWindow<DialogManager::UsePremium> {
  Child<TextMesh> title{window, "DialogTitle"}, message{window, "DialogMessage"};
  Child<DialogButtons> close{window, "Buttons/Single", ButtonRow({{"UIDialogCloseButton", "button_close"}})};
  Child<DialogButtons> confirm{
      window, "Buttons/Double",
      ButtonRow({{"UIDialogPremiumYesButton", "button_yes"}, {"UIDialogPremiumNoButton", "button_no"}})};

  // Only Confirm asks, with Yes and No. Fail and Success both merely report and share the single
  // close button, so a type added later would get that one too.
  void Fill() override {
    const bool isQuestion = pattern->type == DialogManager::UsePremium::DialogType::Confirm;
    confirm->object->SetActive(isQuestion);
    close->object->SetActive(!isQuestion);
  }
};
}  // namespace

// A new payment window needs its line here, with a prefab that has the parts its paths name.
void RegisterPaymentDialogs() {
  RegisterDialog<CoinOrACWindow>("Prefabs/DialogUsePlumkinCoinOrAC");
  RegisterDialog<CoinOrDollWindow>("Prefabs/DialogUsePlumkinCoinOrRizazOzev");
  RegisterDialog<CoinOrTicketWindow>("Prefabs/DialogUsePlumkinCoinOrMyShopTicket");
  RegisterDialog<ConfirmRecoveryPassWindow>("Prefabs/DialogConfirmUseOPRecoveryPass");
  RegisterDialog<UsePremiumWindow>("Prefabs/DialogUsePremium");
}
