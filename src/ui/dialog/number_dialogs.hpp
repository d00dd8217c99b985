#pragma once
#include <cstdint>

#include "ui/dialog/dialog_pattern.hpp"

// Dialogs that ask for a number. Their buttons count it up and down, round at both ends, and the pattern holds what the
// player has chosen:
//   dialog->OnYesCallback = [this, chosen = dialog.get()] { Sell(chosen->SelectChipNum); };
struct NumberPattern : DialogManager::BasePattern {
  std::string LabelCaption, YesButtonCaption, NoButtonCaption;  // Yes and No unless both have one
};

// Of a stack of equal chips, from none on.
struct ConsumptionStackChipPattern : NumberPattern {
  int SelectChipNum = 0, ConsumeChipMaxNum = 0;
};

// Triggers to spend on a raid.
struct DialogTriggerBurst : NumberPattern {
  int SelectTriggerNum = 1, ConsumeTriggerMinNum = 1, ConsumeTriggerMaxNum = 0;
};

// Products to buy for points. The message has places for the product's name, the points held, their price and the rest.
struct TradePointItemPattern : NumberPattern {
  std::string ProductName;
  int64_t HasNum = 0;  // points
  int RequestNum = 0;  // points for one
  int SelectNum = 1, SelectMaxNum = 0;
};

// Trades of super triggers for absolute ones.
struct DialogTradeTriggerPattern : NumberPattern {
  int SuperTriggerNum = 0, AbsoluteTriggerNum = 0;     // held
  int TradeTriggerNum = 0, AbsoluteTriggetGetNum = 0;  // in one trade: paid and received
  int mostTrades = 0;                                  // 0 or less: whatever he can pay
  int selectNum = 1;
};

// Extensions of the chip pack, for the premium currency or for coins.
struct DialogChipPackExtendWindow : NumberPattern {
  bool isUseAc = false;
  int64_t price = 0;  // of one
  uint32_t currentCoin = 0;
  int extendCnt = 1;
};

// Passes to use, each for one point.
struct DialogManager::ChooseOP1ptRecoveryPass : NumberPattern {
  int UseNum = 1, MaxUseNum = 0;
};

void RegisterNumberDialogs();
