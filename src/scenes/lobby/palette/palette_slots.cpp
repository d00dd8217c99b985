#include "scenes/lobby/palette/palette_slots.hpp"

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
