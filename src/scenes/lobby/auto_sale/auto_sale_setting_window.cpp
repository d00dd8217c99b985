/*
 * Edits the sale rules of the three kinds of item in place, on the caller's AutoSellSetting.
 * MessageControl turns a press into a change of a rule or of the tab, then calls Show, which
 * redraws the window from the setting. Only the shown kind, type_, is kept here, so Show must have
 * run for the right kind before messages are handled. The static functions hide which fields
 * belong to a kind and are shared with the scene and the save dialog.
 */
#include "scenes/lobby/auto_sale/auto_sale_setting_window.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "ui/dialog/builtin_text.hpp"

using Contents::Text::Database::GetString_UI;
using SettingType = AutoSaleSettingWindow::SettingType;
using enum Definition::AutoSale::SettingType;

namespace {
constexpr int SALE_EQUIP_MAX_RARITY = 12, SALE_CHIP_MAX_RARITY = 9, SALE_MAX_SLOT = 8;
// Both arrays are indexed by the number of a SettingType, so their order has to follow the enum.
constexpr const char *TabNames[]{"WeaponTabButton", "UnitTabButton", "ChipTabButton"},
    *Kinds[]{"weapon", "unit", "chip"};

// Round at both ends.
void Step(uint8_t& value, int by, int most) { value = static_cast<uint8_t>((value + by + most + 1) % (most + 1)); }
}  // namespace

uint8_t& AutoSaleSettingWindow::RarityOf(AutoSellSetting& setting, SettingType type) {
  return type == Weapon ? setting.weaponMaxRare : type == Unit ? setting.unitMaxRare : setting.chipMaxRare;
}
// Null for chips, so callers must test the pointer before they read through it.
uint8_t* AutoSaleSettingWindow::SlotsOf(AutoSellSetting& setting, SettingType type) {
  return type == Weapon ? &setting.weaponElementNum : type == Unit ? &setting.unitElementNum : nullptr;
}

// Takes a copy because RarityOf and SlotsOf want something they may change. A rarity of 5 with 0
// slots still counts as off for weapons and units.
bool AutoSaleSettingWindow::IsSettingOn(AutoSellSetting setting, SettingType type) {
  const uint8_t* slots = SlotsOf(setting, type);
  return RarityOf(setting, type) > 0 && (!slots || *slots > 0);
}

// A change in the mask, the rarity or the slots is needed, and rarity and slots must be both zero
// or both set. Going from 0 and 0 to rarity 5 and 0 slots can't be saved yet; with 2 slots it can.
bool AutoSaleSettingWindow::IsEnabledSaveButton(AutoSellSetting before, AutoSellSetting now, SettingType type) {
  const uint8_t *old = SlotsOf(before, type), *slots = SlotsOf(now, type);
  const bool hasChanged = AllSaleUtility::MaskOf(before, type).mask != AllSaleUtility::MaskOf(now, type).mask ||
                          RarityOf(before, type) != RarityOf(now, type) || (slots && *slots != *old);
  return hasChanged && (!slots || (RarityOf(now, type) == 0) == (*slots == 0));  // one without the other says nothing
}

std::string AutoSaleSettingWindow::NameOf(SettingType type) {
  return GetString_UI(type == Chip ? "チップ"
                                   : std::string("auto_sale_setting_save_dialog_") + Kinds[static_cast<int>(type)]);
}
std::string AutoSaleSettingWindow::RarityText(int rarity) {
  return rarity == 0 ? GetString_UI("auto_sale_setting_tab_off") : "★" + std::to_string(rarity);
}
std::string AutoSaleSettingWindow::SlotText(int slots) {
  return slots == 0 ? GetString_UI("auto_sale_setting_slot_off")
                    : Format(GetString_UI("auto_sale_setting_slot_on"), slots);
}

void AutoSaleSettingWindow::OnBuilt() {
  Possession::OnBuilt();
  for (std::size_t i = 0; i < Types; ++i) tabs[i]->object->name = TabNames[i];
  rarity->name->text = BuiltinText::GetTextString("highest_rarity");
  slots->name->text = BuiltinText::GetTextString("most_abilities");
  // The scene plays its click sound for messages that end in "Arrow", so these names have to keep
  // that ending.
  for (auto& [stepper, name] : {std::pair(rarity, "Rarity"), std::pair(slots, "Slot")}) {
    stepper->left->object->name = std::string(name) + "LeftArrow";
    stepper->right->object->name = std::string(name) + "RightArrow";
    stepper->left->Write("<");
    stepper->right->Write(">");
  }
}

void AutoSaleSettingWindow::Show(SettingType type, AutoSellSetting& setting) {
  type_ = type;
  for (std::size_t i = 0; i < Types; ++i) {
    const auto tab = static_cast<SettingType>(i);
    MarkTab(*tabs[i], tab == type);
    tabs[i]->Write(NameOf(tab) + ": " +
                   GetString_UI(IsSettingOn(setting, tab) ? "auto_sale_setting_tab_on" : "auto_sale_setting_tab_off"));
  }
  const bool isChip = type == Chip, isOn = IsSettingOn(setting, type);
  message->text = GetString_UI(isChip ? "auto_sale_setting_disc_chip" : "auto_sale_setting_disc");
  rarity->value->text = RarityText(RarityOf(setting, type));
  slots->object->SetActive(!isChip);
  if (!isChip) slots->value->text = SlotText(*SlotsOf(setting, type));
  info->object->SetActive(isChip && !setting.chipWebViewURL.empty());

  exclusionTitle->text =
      GetString_UI(std::string("auto_sale_setting_exclusion_dialog_title_") + Kinds[static_cast<int>(type)]);
  exclusionMessage->text = GetString_UI(std::string("auto_sale_setting_exclusion_dialog_disc_") +
                                        (isChip ? "chip_" : "") + (isOn ? "on" : "off"));
  // While the rule is off its exclusions are still listed, but their buttons are disabled.
  exclusions->Show(type, AllSaleUtility::MaskOf(setting, type), isOn);
}

// A press on a tab changes only what is shown next; the steppers and exclusions still work on
// type_, the tab that was open when the message came.
bool AutoSaleSettingWindow::MessageControl(std::string_view message, AutoSellSetting& setting) {
  SettingType shown = type_;
  bool isMine = false;
  for (std::size_t i = 0; i < Types; ++i)
    if (tabs[i]->Sent(message)) {
      shown = static_cast<SettingType>(i);
      isMine = true;
    }
  // The tuples hold pointers into the setting, so a step writes straight to the caller's data. For
  // chips the slot pointer is null and that stepper is passed over.
  for (auto& [stepper, value, most] :
       {std::tuple(rarity, &RarityOf(setting, type_), type_ == Chip ? SALE_CHIP_MAX_RARITY : SALE_EQUIP_MAX_RARITY),
        std::tuple(slots, SlotsOf(setting, type_), SALE_MAX_SLOT)}) {
    const int by = stepper->right->Sent(message) ? 1 : stepper->left->Sent(message) ? -1 : 0;
    if (by != 0 && value) {
      // With a most of 12, a step down from 0 gives (0 - 1 + 13) % 13 = 12, and a step up from 12
      // gives (12 + 1 + 13) % 13 = 0.
      Step(*value, by, most);
      isMine = true;
    }
  }
  isMine |= exclusions->Toggle(message, AllSaleUtility::MaskOf(setting, type_));
  if (isMine) Show(shown, setting);
  return isMine;
}
