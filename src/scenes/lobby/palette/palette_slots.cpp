#include "scenes/lobby/palette/palette_slots.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "state/global_item.hpp"
#include "state/palette_edits.hpp"

namespace {
Ref<Parameter::Item::CommonData> ItemOf(int64_t itemNO) { return itemNO > 0 ? Global::item->Item(itemNO) : nullptr; }
}  // namespace

void EquipSlot::Show(int64_t itemNO) {
  const auto item = ItemOf(itemNO);
  SetFilled(item != nullptr);
  if (!item) return;
  ItemUIParameter entry;
  entry.Setup(itemNO);
  card->Setup(entry);
}

void ChipSlotCard::Show(const PaletteEdits::Palette& palette, int slot) {
  using Chip = ChipPaletteParameter::Chip;
  const auto chip = std::dynamic_pointer_cast<Chip>(ItemOf(palette.Chip.at(static_cast<std::size_t>(slot)).ItemNO));
  SetFilled(chip != nullptr);
  if (chip) card->SetUp(chip);
  const int places = chip ? chip->Spec.ChildrenChipNum : 0;
  for (int i = 0; i < std::ssize(children); ++i) {
    auto& picture = *children[static_cast<std::size_t>(i)];
    picture.object->SetActive(i < places);
    const auto child = ItemOf(PaletteEdits::ChildAt(palette, static_cast<PaletteEdits::ChipSlot>(slot), i));
    if (child)
      picture.Show(*child);
    else
      picture.icon->SetIdentifier(picture.placeholder);
  }
}

PaletteCards::PaletteCards() {
  using Contents::Text::Database::GetString_UI;
  constexpr float height = 155;
  area.viewport->ScrollRange = {760, 2 * height};
  for (auto& row : {equipment, chips}) {
    area.table->Add({row->object, {0, height}});
    for (int column = 0; auto& slot : row->object->Children()) slot->localPosition.x = static_cast<float>(column++);
  }
  weapon->SetName("ChipWeapon");
  weapon->emptyText->text = GetString_UI("weapon_select");
  weapon->card->hasName = true;
  constexpr const char* places[]{"equip_palette_rear", "equip_palette_arm", "equip_palette_leg"};
  for (std::size_t i = 0; i < units.size(); ++i) {
    units[i]->SetName("EquipPaletteIcon" + std::to_string(i));
    units[i]->emptyText->text = GetString_UI(places[i]);
    units[i]->card->hasName = true;
  }
  for (std::size_t i = 0; i < chipSlots.size(); ++i) {
    chipSlots[i]->SetName("Palette" + std::to_string(i));
    chipSlots[i]->emptyText->text = std::to_string(i + 1);
  }
}

void PaletteCards::Show(const PaletteEdits::Palette& palette) {
  shown_ = palette;
  weapon->Show(palette.Weapon.ItemNO);
  for (std::size_t i = 0; i < units.size(); ++i) units[i]->Show(palette.Unit[i].ItemNO);
  for (std::size_t i = 0; i < chipSlots.size(); ++i) chipSlots[i]->Show(palette, static_cast<int>(i));
}

int64_t PaletteCards::ItemOf(std::string_view message) const {
  const auto itemIn = [&](const std::vector<Parameter::Item::Equipment>& slots, std::string_view name) {
    const auto touch = TouchOf(message, name);
    const auto place = static_cast<std::size_t>(touch ? touch->number : -1);
    return place < slots.size() ? slots[place].ItemNO : 0;
  };
  if (message.starts_with("ChipWeapon")) return shown_.Weapon.ItemNO;
  return itemIn(shown_.Unit, "EquipPaletteIcon") + itemIn(shown_.Chip, "Palette");
}
