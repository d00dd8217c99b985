/*
 * Maps the exclusions of a kind of item to mask bits, texts and buttons. Show stores the bits of
 * the kind in exclusions_, and Toggle uses that list to find which bit a pressed button stands
 * for, so Show has to come first. A set bit means sold, while a lit and locked button means
 * spared, so the two are opposites.
 */
#include "scenes/lobby/auto_sale/exclusions.hpp"

#include "content/text_database.hpp"
#include "engine/text_mesh.hpp"

using enum Definition::AutoSale::SettingType;

// The order is that of the buttons, not of the bits. No list may be longer than the buttons in
// ExclusionSettingItems, now 6.
std::vector<int> AllSaleUtility::GetExclusions(SettingType type) {
  switch (type) {
    case Weapon: return {5, 4, 0, 1, 2, 3};
    case Unit: return {5, 4, 0, 2, 3};
    case Chip: return {0, 1};
    default: return {};
  }
}

std::string AllSaleUtility::GetExclusionText(SettingType type, int exclusion) {
  constexpr const char* abilities[]{"soul_receptor",   "gift_receptor",    "elegant_receptor",
                                    "factor_receptor", "reverie_receptor", "glare_receptor"};
  constexpr const char* chips[]{"chip_pate", "chip_mag"};
  return Contents::Text::Database::GetString_UI(std::string("auto_sale_setting_exclusion_dialog_") +
                                                (type == Chip ? chips[exclusion] : abilities[exclusion]));
}

Tarvex::Common::O::Quest::SellMask& AllSaleUtility::MaskOf(AutoSellSetting& setting, SettingType type) {
  return type == Weapon ? setting.weapon : type == Unit ? setting.unit : setting.chip;
}

void ExclusionSettingItems::Show(AllSaleUtility::SettingType type, Tarvex::Common::O::Quest::SellMask mask,
                                 bool isEnabled) {
  constexpr const char* names[]{"Weapon", "Unit", "Chip"};
  exclusions_ = AllSaleUtility::GetExclusions(type);
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    auto& button = *buttons_[i];
    button.object->SetActive(i < exclusions_.size());
    if (i >= exclusions_.size()) continue;
    // The name carries the bit, not the position: the second button for units is
    // UnitExclusionSettingItem_4.
    button.object->name =
        names[static_cast<int>(type)] + std::string("ExclusionSettingItem_") + std::to_string(exclusions_[i]);
    button.Write(AllSaleUtility::GetExclusionText(type, exclusions_[i]));
    const bool isSpared = !mask.isSell(exclusions_[i]);
    button.lockSprite->SetIdentifier(isSpared ? "collectivesale_lock" : "collectivesale_unlock");
    button.ShowChosen(isSpared);
    button.Enable(isEnabled);
  }
}

// Changes the mask but not the button, so the caller has to call Show again. Before the first Show
// the list is empty and the result is false.
bool ExclusionSettingItems::Toggle(std::string_view message, Tarvex::Common::O::Quest::SellMask& mask) const {
  for (std::size_t i = 0; i < exclusions_.size(); ++i)
    if (buttons_[i]->Sent(message)) {
      mask.setSell(exclusions_[i], !mask.isSell(exclusions_[i]));
      return true;
    }
  return false;
}
