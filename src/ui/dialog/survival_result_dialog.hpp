#pragma once
#include "model/quest/quest_result_ui_item.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// What a survival battle has brought.
struct DialogSurvivalItemResult : DialogManager::BasePattern {
  std::vector<QuestResultUiItem> itemList;
  int subjugationNum = 0, score = 0;
  int phaseMultiple = 0;  // by which the rewards for phases were multiplied
  bool isEncountRare = false, isDropRateUp = false;

  // The rewards that were added afterwards: so many for each interval of phases.
  bool isAppend = false;
  int appendDropInterval = 0, appendDropNum = 0;

  int64_t ItemAt(int icon) const override;
};

void RegisterSurvivalResultDialog();
