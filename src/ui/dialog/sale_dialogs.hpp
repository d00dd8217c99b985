#pragma once
#include <array>
#include <cstdint>

#include "definitions/auto_sale.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// Which chips of rare enemies to change into points: those in the pack, those in the accept box or both.
struct DialogManager::ChoiceEnemyChipDialog : BasePattern {};

struct DialogManager::AllSaleRareEnemyChipConfirmDialog : BasePattern {
  std::vector<std::string> itemNameList;
  int64_t pointValue = 0;  // what they yield
};

// What is about to be sold from the accept box, or could not be sold.
struct SaleAcceptBoxInfo : DialogManager::BasePattern {
  struct Item {
    std::string name, corran;  // the price may be missing
  };
  std::vector<Item> items;
  std::string CorranTitle, CorranValue;
};

struct DialogManager::AcceptBoxAllSaleConfirmDialog : BasePattern {
  std::vector<std::string> itemNameList;
  int64_t corranValue = 0;  // what they yield
};

struct DialogManager::AutoSaleSettingSaveDialog : BasePattern {
  std::vector<Definition::AutoSale::SettingType> showSettingTypeList;
  // By setting type.
  std::array<int, 3> conditionRarity{}, conditionSlot{};  // 0 for none
  std::vector<std::vector<bool>> exclusionSetting;        // what is sold; the rest is excluded
};

void RegisterSaleDialogs();
