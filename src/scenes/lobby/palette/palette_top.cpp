#include "scenes/lobby/palette/palette_top.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/palette_edits.hpp"

using namespace Contents::Text::Database;

void WindowTop::OnBuilt() {
  Possession::OnBuilt();
  equipment.weapon->SetName("ChipWeapon");
  equipment.weapon->emptyText->text = GetString_UI("weapon_select");
  constexpr const char* unitTypes[]{"equip_palette_rear", "equip_palette_arm", "equip_palette_leg"};
  for (std::size_t i = 0; i < equipment.units.size(); ++i) {
    equipment.units[i]->SetName("EquipPaletteIcon" + std::to_string(i));
    equipment.units[i]->emptyText->text = GetString_UI(unitTypes[i]);
  }
  for (std::size_t i = 0; i < chips.slots.size(); ++i) {
    chips.slots[i]->SetName("Palette" + std::to_string(i));
    chips.slots[i]->number->text = std::to_string(i + 1);
  }
  buttons.assistTitle->text = GetString_UI("palette_equip_assist_chip_button");
}

void WindowTop::Show() {
  const auto& worn = *Global::player->Equipment;
  const auto& palette = PaletteEdits::InUse();
  page.text->text = Format("{0} <color=\"#688ca7\">/</color> {1}", worn.PaletteIndex + 1, worn.Palette.size());
  equipment.weapon->Show(palette.Weapon.ItemNO);
  for (std::size_t i = 0; i < equipment.units.size(); ++i) equipment.units[i]->Show(palette.Unit[i].ItemNO);
  for (std::size_t i = 0; i < chips.slots.size(); ++i) chips.slots[i]->Show(palette, static_cast<int>(i));

  const auto boost = Global::item->Chip(worn.PaletteIndex, Definition::Item::ChipSlot::Slot1);
  const auto explain = boost ? GetInformation_Name(Contents::TextID::Name_Chip_AbilityEffectExplain,
                                                   static_cast<int>(boost->Static.Function))
                             : nullptr;
  AbilityExplainText->text = explain ? explain->Name : "";
  status->Show();
  GuardWindowStatus->SetViewStatus();
}
