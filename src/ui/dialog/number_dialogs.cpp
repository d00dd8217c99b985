/*
 * Lets the player count a number up and down in a dialog. Messages from the buttons reach
 * NumberWindow, which asks GetChoice for the number and its present bounds, steps it, and calls
 * Show to write the texts again. The number lives in the pattern alone, so the caller reads the
 * result there and the windows keep no copy. Each window supplies its GetChoice, and its own Show
 * where prices or remainders depend on the number.
 */
#include "ui/dialog/number_dialogs.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_long_press_button.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// The number is a reference into the pattern, so stepping even a temporary Choice changes the
// pattern itself. afterLargest is where a step up from the largest lands.
struct Choice {
  int& number;
  int smallest, largest;
  int afterLargest = 1;

  // Checks only the end towards which it steps. From 1 to 5, a step up from 5 gives 6 and so 1,
  // and a step down from 1 gives 0 and so 5.
  void Step(int by) {
    number += by;
    if (by > 0 && number > largest) number = afterLargest;
    if (by < 0 && number < smallest) number = largest;
  }
};

// The base depends on the template parameter, so its members are found only through this->.
template <class Pattern>
struct NumberWindow : DialogWindow<Pattern> {
  Child<TextMesh> title{this->window, "DialogTitle"}, message{this->window, "DialogMessage"};
  Child<TextMesh> label{this->window, "Label"}, number{this->window, "SelectNum"};
  Child<DialogButtons> buttons{this->window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};

  // Asked anew for every step and every Show, so bounds that depend on other state are current.
  virtual Choice GetChoice() = 0;
  virtual void Show() { number->text = std::to_string(GetChoice().number); }

  void Fill() override {
    const NumberPattern& pattern = *this->pattern;
    label->text = pattern.LabelCaption;
    // One caption alone is ignored, and both buttons keep their built-in texts.
    if (!pattern.YesButtonCaption.empty() && !pattern.NoButtonCaption.empty())
      buttons->SetUp({pattern.YesButtonCaption, pattern.NoButtonCaption});
    Show();
  }
  // Compares endings, as the buttons' names differ from window to window. "UINumUp_@Hold" does not
  // end with "NumUp", so a hold does not count as a press too.
  void OnMessage(const std::string& message, const Any&) override {
    if (message.ends_with("NumUp")) Step(1);
    if (message.ends_with("NumDown")) Step(-1);
  }
  void Step(int by) {
    GetChoice().Step(by);
    Show();
  }
};

struct StackChipWindow : NumberWindow<ConsumptionStackChipPattern> {
  Child<UICommonButton> down{window, "UIDialogStackChipNumDown"}, up{window, "UIDialogStackChipNumUp"};

  // None is a valid choice here, so counting up past the largest goes on at 0 instead of 1.
  Choice GetChoice() override { return {pattern->SelectChipNum, 0, pattern->ConsumeChipMaxNum, 0}; }
};

struct TriggerBurstWindow : NumberWindow<DialogTriggerBurst> {
  Child<UICommonButton> down{window, "UIDialogTriggerNumDown"}, up{window, "UIDialogTriggerNumUp"};

  Choice GetChoice() override {
    return {pattern->SelectTriggerNum, pattern->ConsumeTriggerMinNum, pattern->ConsumeTriggerMaxNum};
  }
};

struct PointItemWindow : NumberWindow<TradePointItemPattern> {
  Child<UICommonButton> down{window, "UIDialogStackChipNumDown"}, up{window, "UIDialogStackChipNumUp"};

  Choice GetChoice() override { return {pattern->SelectNum, 1, pattern->SelectMaxNum}; }
  void Show() override {
    NumberWindow::Show();
    // Widened before the multiplication, which could overflow an int. With 500 points held, 120
    // for one and 3 chosen, the price is 360 and the rest 140.
    const int64_t price = int64_t{pattern->RequestNum} * pattern->SelectNum;
    message->text = Format(pattern->Message, pattern->ProductName, pattern->HasNum, price, pattern->HasNum - price);
  }
};

struct TradeTriggerWindow : NumberWindow<DialogTradeTriggerPattern> {
  Child<TextMesh> superTriggers{window, "SuperTriggerNum"}, absoluteTriggers{window, "AbsoluteTriggerNum"};
  Child<UICommonButton> down{window, "UIDialogStackChipNumDown"}, up{window, "UIDialogStackChipNumUp"};

  Choice GetChoice() override {
    const int price = pattern->TradeTriggerNum;
    // A price of 0 gives no trades instead of a division by zero. With 17 triggers held and a
    // price of 5 there are 3 trades; a mostTrades of 2 cuts that to 2, while 0 leaves it at 3.
    const int paid = price ? pattern->SuperTriggerNum / price : 0;
    return {pattern->selectNum, 1, pattern->mostTrades > 0 ? std::min(paid, pattern->mostTrades) : paid};
  }
  void Show() override {
    NumberWindow::Show();
    auto show = [](TextMesh& text, int64_t masterNo, int held, int64_t change) {
      text.text =
          LobbyUtility::GetItemName(masterNo) + ": " +
          Format(GetString_UI("emergency_quest_trade_trigger_dialog_trigger_num_before_after"), held, held + change);
    };
    // In 64 bits, so that the products below are too. Two trades at 5 turn 17 super triggers into
    // 7.
    const int64_t trades = pattern->selectNum;
    show(*superTriggers, Wallet::Charge(19), pattern->SuperTriggerNum, -trades * pattern->TradeTriggerNum);
    show(*absoluteTriggers, Wallet::Charge(21), pattern->AbsoluteTriggerNum, trades * pattern->AbsoluteTriggetGetNum);
  }
};

struct RecoveryPassWindow : NumberWindow<DialogManager::ChooseOP1ptRecoveryPass> {
  Child<UICommonButton> down{window, "UIDialogOP1ptRecoveryUseNumDown"}, up{window, "UIDialogOP1ptRecoveryUseNumUp"};

  Choice GetChoice() override { return {pattern->UseNum, 1, pattern->MaxUseNum}; }
  void Fill() override {
    NumberWindow::Fill();
    object->localPosition.z = -600;  // above the shop
    // Without a pass to use there is nothing to confirm, so Yes does not react.
    buttons->Enable("UIDialogYesButton", pattern->MaxUseNum > 0);
  }
};

struct ChipPackWindow : NumberWindow<DialogChipPackExtendWindow> {
  static constexpr int ChipsPerExtension = 10, LargestPack = 1000;

  Child<TextMesh> beforeChipPack{window, "BeforeChipPack"}, afterChipPack{window, "AfterChipPack"};
  Child<TextMesh> useCoin{window, "UseCoin"}, beforeCoin{window, "BeforeCoin"}, afterCoin{window, "AfterCoin"};
  Child<UILongPressHoldButton> down{window, "UINumDown"}, up{window, "UINumUp"};
  Ticket counting;

  Choice GetChoice() override {
    // Whole extensions that still fit, and never below 0 if the pack is already larger. With 955
    // chips 45 are left, which makes 4; with 250 coins at a price of 100 it is 2. A price of 0
    // leaves the coins out and avoids dividing by zero.
    int64_t largest = std::max(LargestPack - Global::item->ChipMax(), 0) / ChipsPerExtension;
    if (pattern->price > 0) largest = std::min(largest, pattern->currentCoin / pattern->price);
    return {pattern->extendCnt, 1, static_cast<int>(largest)};
  }
  void Show() override {
    NumberWindow::Show();
    const int chips = Global::item->ChipMax();
    useCoin->text =
        GetString_UI(pattern->isUseAc ? "chip_pack_extend_dialog_ac" : "chip_pack_extend_dialog_plumkin_coin");
    beforeChipPack->text = std::to_string(chips);
    afterChipPack->text = std::to_string(chips + pattern->extendCnt * ChipsPerExtension);
    beforeCoin->text = std::to_string(pattern->currentCoin);
    // The 64-bit price makes this subtraction signed. In the 32 unsigned bits of currentCoin, a
    // result below zero would wrap round to a huge number.
    afterCoin->text = std::to_string(pattern->currentCoin - pattern->extendCnt * pattern->price);
  }

  // Single presses go to the base. A hold stops the count that may still run before it starts
  // another, or two would step at once and only the later could be stopped.
  void OnMessage(const std::string& message, const Any& parameter) override {
    NumberWindow::OnMessage(message, parameter);
    if (message.ends_with("_@Hold")) {
      counting.Stop();
      counting = Run(CoCount(message == "UINumUp_@Hold" ? 1 : -1));
    }
    if (message.ends_with("_@Release")) counting.Stop();
  }
  // Waits before the first step, so a release within a tenth of a second adds nothing. It has no
  // end of its own: it goes round at the bounds until counting is stopped.
  Task CoCount(int by) {
    while (true) {
      co_await Seconds(0.1f);
      Step(by);
    }
  }
};
}  // namespace

void RegisterNumberDialogs() {
  RegisterDialog<StackChipWindow>("Prefabs/DialogConsumptionStackChip");
  RegisterDialog<TriggerBurstWindow>("Prefabs/DialogTriggerBurst");
  RegisterDialog<PointItemWindow>("Prefabs/DialogTradePointItem");
  RegisterDialog<TradeTriggerWindow>("Prefabs/DialogTradeTrigger");
  RegisterDialog<RecoveryPassWindow>("Prefabs/DialogChooseOP1ptRecoveryPass");
  RegisterDialog<ChipPackWindow>("Prefabs/DialogChipPackExtend");
}
