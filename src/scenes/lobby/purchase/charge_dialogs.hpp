#pragma once
#include <optional>
#include <string>
#include <vector>

#include "net/messages/purchase.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// When the player was born. The forms of a session begin with what was typed last.
struct BirthMonth {
  int year = 1980, month = 1;

  static std::optional<BirthMonth> Read(const std::string& year, const std::string& month);  // none for no such month
};

// Asks for it. The answer is "Age_DecideButton" or "Age_CloseButton".
struct AgeRegisterDialog : DialogManager::BasePattern {
  std::string year, month;
};

// The premium currency that the store sells. The answer is "AC_DecideButton", the button of a product's page, or one
// that leads back.
struct ACChargeListDialog : DialogManager::BasePattern {
  static constexpr const char* InfoButton = "ac_info_button";

  std::vector<Tarvex::Common::O::Response::ChargeContent> products;
  int selected = -1;

  ACChargeListDialog() { isSCCButtonActive = true; }
};

void RegisterChargeDialogs();
