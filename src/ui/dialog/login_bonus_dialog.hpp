#pragma once
#include "ui/dialog/dialog_pattern.hpp"

// The card that gets a stamp at the first login of each day, and what that gives. The gifts are those of the account.
struct DialogManager::LoginBonus : BasePattern {
  int stumpDay = 1;  // today's place on the card, 1 to 5
  int page = 1;      // the number of the card
  bool premium = false;
};

void RegisterLoginBonusDialog();
