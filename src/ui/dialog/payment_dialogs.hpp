#pragma once
#include "ui/dialog/dialog_pattern.hpp"

// Two ways to pay and a way back. What the player cannot pay with does not react.
struct DialogManager::UsePlumkinCoinOrAC : BasePattern {
  std::string PlumkinCoinButtonCaption, ACButtonCaption, OtherButtonCaption;
  int PlumkinCoinUseNum = 0;
};
struct DialogManager::UsePlumkinCoinOrRizazOzev : BasePattern {
  std::string PlumkinCoinButtonCaption, RizazOzevButtonCaption, QuestRetireButtonCaption;
  int PlumkinCoinUseNum = 0, RizazOzevUseNum = 0;
};
struct DialogManager::UsePlumkinCoinOrMyShopTicket : BasePattern {
  std::string PlumkinCoinButtonCaption, MyShopTicketButtonCaption, BackButtonCaption;
  int CurrentPlumkinCoinNum = 0, CurrentMyShopTicketNum = 0;
  int PlumkinCoinUseNum = 0, MyShopTicketUseNum = 0;
};

// How to recover the extra drive points: at once, or some of them.
struct DialogManager::ConfirmUseOPRecoveryPass : BasePattern {
  std::string UseFullRecoveryPassButtonCaption, Use1ptRecoveryPassButtonCaption, BackButtonCaption;
  int CurrentOPFullRecoveryPassNum = 0, CurrentOP1ptRecoveryPassNum = 0;
  int ConsumeOPRecoveryPassNum = 0;  // full passes for one recovery
};

// Whether to use a premium ticket, and what has come of it.
struct DialogManager::UsePremium : BasePattern {
  enum class DialogType : int { Confirm, Fail, Success };
  DialogType type = DialogType::Confirm;
};

void RegisterPaymentDialogs();
