#pragma once
#include "ui/dialog/dialog_pattern.hpp"

// A message over the names of items.
struct DialogManager::GetItem : BasePattern {
  std::vector<std::string> ItemNameArray;
};

void RegisterItemDialogs();
