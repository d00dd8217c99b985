#pragma once
#include "ui/dialog/dialog_pattern.hpp"

// Which sorts of products to look for in all exchange shops.
struct DialogTradeItemSearchWindow : DialogManager::BasePattern {
  std::vector<bool> searchList = std::vector<bool>(9);  // by SearchType
};

void RegisterTradeItemSearch();
