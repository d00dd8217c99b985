/*
 * Presses the up and down buttons of the dialogs that let a number be chosen, and compares the
 * number in the dialog object with the texts on the screen. Limits come from fields set before
 * opening: a maximum, what can be paid for, or the room left for chips. Beyond a limit the number
 * goes round to the other end. A held button counts on until it is released.
 */
#include "ui/dialog/number_dialogs.hpp"

#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "ui/dialog_screen.hpp"

using NumberDialogsTest = DialogScreen;

TEST_F(NumberDialogsTest, NumbersGoRoundAtTheirEnds) {
  auto chips = Dialog<ConsumptionStackChipPattern>();
  chips->ConsumeChipMaxNum = 2;
  auto burst = Dialog<DialogTriggerBurst>();
  // Up from the maximum of 4 goes to 1, below the minimum of 3; down from 1 or from 3 goes to 4.
  burst->SelectTriggerNum = burst->ConsumeTriggerMinNum = 3;
  burst->ConsumeTriggerMaxNum = 4;
  auto points = Dialog<TradePointItemPattern>();
  points->SelectMaxNum = 2;
  auto poor = Dialog<DialogTradeTriggerPattern>();  // cannot pay a single trade
  poor->TradeTriggerNum = 5;
  auto trades = Dialog<DialogTradeTriggerPattern>();
  // 17 triggers at 5 a trade pay for 3 trades, so the number runs from 1 to 3.
  trades->SuperTriggerNum = 17;
  trades->TradeTriggerNum = 5;
  auto passes = Dialog<DialogManager::ChooseOP1ptRecoveryPass>();
  passes->MaxUseNum = 2;
  auto room = Dialog<DialogChipPackExtendWindow>();
  // A step adds 10 places. Two steps reach 995, which is still allowed; a third would reach 1005,
  // so the number returns to 1.
  Global::player->Equipment->Inventory->ChipMax = 975;

  struct {
    Ref<NumberPattern> dialog;
    // Refers to the field inside the dialog, so it shows the value after each press.
    int& number;
    std::string buttons;
    std::vector<int> up, down;
  } cases[] = {{chips, chips->SelectChipNum, "UIDialogStackChip", {1, 2, 0}, {2, 1, 0}},
               {burst, burst->SelectTriggerNum, "UIDialogTrigger", {4, 1}, {4, 3, 4}},
               {points, points->SelectNum, "UIDialogStackChip", {2, 1}, {2, 1, 2}},
               {poor, poor->selectNum, "UIDialogStackChip", {1}, {0, 0}},
               {trades, trades->selectNum, "UIDialogStackChip", {2, 3, 1}, {3, 2}},
               {passes, passes->UseNum, "UIDialogOP1ptRecoveryUse", {2, 1}, {2, 1}},
               {room, room->extendCnt, "UI", {2, 1}, {2, 1}}};
  for (auto& [dialog, number, buttons, up, down] : cases) {
    SCOPED_TRACE(&dialog - &cases[0].dialog);
    dialog->LabelCaption = "So many";
    Open(dialog);
    // The down presses go on from where the up presses ended: chips are back at 0 and go round to
    // 2 first.
    for (auto& [button, numbers] : {std::pair(buttons + "NumUp", up), {buttons + "NumDown", down}})
      for (int expected : numbers) {
        driver.Press(button);
        EXPECT_EQ(number, expected);
        driver.Expect("So many\n  Chosen: " + std::to_string(expected));
      }
    bool isAnswered = false;
    dialog->OnYesCallback = [&] { isAnswered = true; };
    driver.Press("UIDialogYesButton");
    driver.ExpectGone("So many");
    EXPECT_TRUE(isAnswered);
  }
}

TEST_F(NumberDialogsTest, TheTextsFollowTheNumber) {
  Texts({{"emergency_quest_trade_trigger_dialog_trigger_num_before_after", "{0} to {1}"},
         {"chip_pack_extend_dialog_ac", "Premium"}});

  auto points = Dialog<TradePointItemPattern>();
  points->Message = "{0} for {2} of {1}, leaves {3}";
  points->ProductName = "Sword";
  // More than 32 bits can hold with a sign, as is the price of two, so the sums must be done in 64
  // bits.
  points->HasNum = 3'000'000'000;
  points->RequestNum = 1'500'000'000;
  points->SelectMaxNum = 2;
  Open(points);
  driver.Expect("Sword for 1500000000 of 3000000000, leaves 1500000000");
  driver.Press("UIDialogStackChipNumUp");
  driver.Expect("Sword for 3000000000 of 3000000000, leaves 0");
  Dialogs().Close();
  // Gives the closed dialog time to leave before the next one opens.
  driver.Wait(1);

  auto trades = Dialog<DialogTradeTriggerPattern>();
  trades->SuperTriggerNum = 17;
  trades->AbsoluteTriggerNum = 1;
  trades->TradeTriggerNum = 5;
  trades->AbsoluteTriggetGetNum = 2;
  Open(trades);
  // Two trades cost 2 * 5 of the 17 and leave 7; they add 2 * 2 to the 1 and make 5.
  driver.Press("UIDialogStackChipNumUp");
  driver.Expect("17 to 7");
  driver.Expect("1 to 5");
  Dialogs().Close();
  driver.Wait(1);

  auto chips = Dialog<ConsumptionStackChipPattern>();
  chips->YesButtonCaption = "Sell";
  chips->NoButtonCaption = "Keep";
  Open(chips);
  driver.Expect("[UIDialogYesButton] Sell\n  [UIDialogNoButton] Keep");
}

TEST_F(NumberDialogsTest, ChipPackCountsOnWhileAButtonIsHeld) {
  Texts({{"chip_pack_extend_dialog_ac", "Premium"}});
  Global::player->Equipment->Inventory->ChipMax = 900;
  auto room = Dialog<DialogChipPackExtendWindow>();
  room->isUseAc = true;
  room->price = 100;
  // Enough for 7 steps at 100, which leaves 50. The eighth would cost 800, so the last press goes
  // back to 1.
  room->currentCoin = 750;
  Open(room);
  driver.Expect("Places now: 900\n  Places then: 910\n  Premium\n  You have: 750\n  Left: 650");
  driver.Hold("UINumUp");
  driver.Wait(0.3f + 0.45f);
  driver.Release();
  EXPECT_EQ(room->extendCnt, 5);
  // After the release the count has to stand still; a repeat that went on would move it past 5.
  driver.Wait(0.5f);
  EXPECT_EQ(room->extendCnt, 5);
  for (int i = 0; i < 2; ++i) driver.Press("UINumUp");
  driver.Expect("Places now: 900\n  Places then: 970\n  Premium\n  You have: 750\n  Left: 50");
  driver.Press("UINumUp");
  EXPECT_EQ(room->extendCnt, 1);
}
