/*
 * Turns the rules about to be saved into rows of a scrolling list. Setup uses a kind's number as
 * the index into the pattern's rarities, slots and flags, so these must reach that far. The
 * wording comes from AutoSaleSettingWindow and AllSaleUtility, so it matches the tabs.
 */
#include "scenes/lobby/auto_sale/auto_sale_setting_save_window.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "scenes/lobby/auto_sale/auto_sale_setting_window.hpp"
#include "scenes/lobby/auto_sale/exclusions.hpp"

using Contents::Text::Database::GetString_UI;

void AutoSaleSettingSaveWindow::Setup(const DialogManager::AutoSaleSettingSaveDialog& pattern) {
  for (const auto type : pattern.showSettingTypeList) {
    const auto index = static_cast<std::size_t>(type);
    SaveCheckEquipSetting* shown = setting_.Instantiate(settings_.table->object);
    shown->title->text = AutoSaleSettingWindow::NameOf(type);
    shown->conditions->text = AutoSaleSettingWindow::RarityText(pattern.conditionRarity[index]);
    if (type != Definition::AutoSale::SettingType::Chip)
      shown->conditions->text += "   " + AutoSaleSettingWindow::SlotText(pattern.conditionSlot[index]);
    std::string spared;
    int lines = 0;
    // A false flag means the item is not sold, so it is listed as spared. Two such lines make the
    // row 100 + 30 * 2 = 160 high.
    for (int exclusion : AllSaleUtility::GetExclusions(type))
      if (!pattern.exclusionSetting[index][static_cast<std::size_t>(exclusion)])
        spared += (lines++ > 0 ? "\n" : "") + AllSaleUtility::GetExclusionText(type, exclusion);
    shown->exclusionSetting->text =
        lines == 0 ? GetString_UI("auto_sale_setting_save_dialog_exclusion_not_setting") : spared;
    settings_.table->Add({shown->object, {540, 100 + 30 * static_cast<float>(lines)}});
  }
}
