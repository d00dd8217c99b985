/*
 * Shows a palette as rows of slots and finds out which slot a press came from. PaletteRows builds
 * the slots once and gives them the names that they send; Show then fills them from a copy of the
 * palette, which ItemOf and CoLookAt use to turn a press back into an item. A second palette, the
 * wanted one, serves to mark what is missing. An item number of 0 stands for an empty slot
 * throughout.
 */
#include "scenes/lobby/palette/palette_slots.hpp"

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/palette_edits.hpp"
#include "ui/details/show_item.hpp"

namespace {
Ref<Parameter::Item::CommonData> ItemOf(int64_t itemNO) { return itemNO > 0 ? Global::item->Item(itemNO) : nullptr; }
}  // namespace

// Without worn there is no comparison. A worn of 0 does compare, with an entry set up from no
// item, so that figures beside an empty slot still appear as a difference.
void EquipSlot::Show(int64_t itemNO, std::optional<int64_t> worn) {
  const auto item = ItemOf(itemNO);
  SetFilled(item != nullptr);
  if (!item) return;
  ItemUIParameter entry, other;
  entry.Setup(itemNO);
  if (worn) other.Setup(ItemOf(*worn));
  card->Setup(entry, worn ? &other : nullptr);
}

std::string SlotNumber(int slot) {
  const std::string number = std::to_string(slot + 1) + ". ";
  return slot == 0 ? RichText::Color(number, RichText::orange) : number;
}

void ChipSlotCard::Show(const PaletteEdits::Palette& palette, int slot, const PaletteEdits::Palette& wanted) {
  using Chip = ChipPaletteParameter::Chip;
  // An empty slot and an item that isn't a chip both give null here and show as empty. A slot out
  // of range throws.
  const auto chip = std::dynamic_pointer_cast<Chip>(ItemOf(palette.Chip.at(static_cast<std::size_t>(slot)).ItemNO));
  ShowMark(*frame, slot == 0 ? "d_0130" : "d_0079");  // the first one is boosted
  SetFilled(chip != nullptr);
  companion->object->SetActive(false);
  if (chip) {
    card->SetUp(chip);
    // Relies on SetUp having just written the name; otherwise the number would be added again at
    // every Show.
    card->ChipName->text = SlotNumber(slot) + card->ChipName->text;
  }
  const int places = chip ? chip->Spec.ChildrenChipNum : 0;
  for (int i = 0; i < std::ssize(children); ++i) {
    auto& picture = *children[static_cast<std::size_t>(i)];
    const auto parent = static_cast<PaletteEdits::ChipSlot>(slot);
    const auto child = ItemOf(PaletteEdits::ChildAt(palette, parent, i));
    // Missing means that a child is wanted and none is there. A different child in its place
    // doesn't count.
    const bool isMissing = !child && PaletteEdits::ChildAt(wanted, parent, i) != 0;
    // A chip with 2 places shows pictures 0 and 1, and never the third. Without a chip, places is
    // 0 and only missing children show.
    picture.object->SetActive(i < places || (isMissing && !chip));  // the chip itself may be missing, too
    if (child) {
      picture.Show(*child);
      continue;
    }
    // The pictures are used again for each palette, so the old one goes before the mark for a
    // missing child is set.
    picture.Clear();
    constexpr const char* unknown = "ui_item_1019999";
    if (isMissing) picture.icon->SetIdentifier(unknown);
  }
}

Task CoBlink(Handle<StateAnimator> companion) {
  if (companion) companion->Play("GearmaidChip_Blink");
  co_await Seconds(companion ? companion->Length() / 2 : 0);  // the rest holds its end
  // Tested again, as the card may have gone during the wait.
  if (companion) companion->Play("Idle");
  // Without a companion the wait above is 0; this still gives up a frame, so that a caller's loop
  // can't hold up the game.
  co_await NextFrame();
}

namespace {
template <class Slot>
Slot* AddSlot(SceneObject* row, const std::string& name) {
  auto* slot = SceneObject::New("Slot", row)->Add<Slot>();
  // Grows with every slot added to the row, so it carries their order.
  slot->object->localPosition.x = static_cast<float>(row->ChildCount());
  slot->SetName(name);
  return slot;
}
}  // namespace

PaletteRows::PaletteRows(ScrollArea& list, float cardHeight, const Names& names, Kind kind)
    : names_(names), kind_(kind) {
  const auto addRow = [&](const char* name, float height) {
    SceneObject* row = SceneObject::New(name + names.side, list.table->object);
    list.table->Add({row, {0, height}});
    return row;
  };
  // Without a name for the left button, pages stays unset and mustn't be used.
  if (!names.left.empty()) {
    constexpr float lineHeight = 50;
    pages = addRow("Pages", lineHeight)->Add<PalettePages>();
    pages->left->object->name = names.left;
    pages->right->object->name = names.right;
    if (!names.side.empty()) pages->text->object->name = names.side;  // so it says what it counts
    pages->previous->text = "<";
    pages->next->text = ">";
  }
  SceneObject* equipment = addRow("Equipment", cardHeight);
  equipment->Add<CellRow>();
  // The side goes between name and number: with side "A" the weapon sends "ChipWeaponA" and the
  // third unit "EquipPaletteIconA2". ItemOf puts the names together the same way, so change both
  // at once.
  weapon = AddSlot<EquipSlot>(equipment, names.weapon + names.side);
  for (int i = 0; i < PaletteEdits::UnitSlots; ++i)
    units.push_back(AddSlot<EquipSlot>(equipment, "EquipPaletteIcon" + names.side + std::to_string(i)));
  SceneObject* row = addRow("Chips", cardHeight);
  row->Add<CellRow>();
  for (int i = 0; i < PaletteEdits::ChipSlots; ++i)
    chips.push_back(AddSlot<ChipSlotCard>(row, "Palette" + names.side + std::to_string(i)));
  // The card keeps a pointer to this member, so the rows must stay where they are in memory.
  weapon->card->palette = &shown_;
  CardSigns& ofWeapon = weapon->card->icon->signs;
  ofWeapon.isWorn = IsProposal();  // it may be worn already, here or elsewhere
  ofWeapon.isLocked = kind != Kind::Favorite;
  ofWeapon.isChanged = kind == Kind::Palette;
  for (auto& unit : units) {
    unit->card->icon->signs.isLocked = false;
    unit->card->icon->signs.isMastered = !IsProposal();
  }
}

bool PaletteRows::Show(const Palette& palette, const Palette& wanted) {
  using Contents::Text::Database::GetString_UI;
  constexpr const char* places[]{"equip_palette_rear", "equip_palette_arm", "equip_palette_leg"};
  // Copied before any card is filled, since the weapon's card looks at it through its pointer.
  shown_ = palette;
  bool isAll = true;
  // Compares by item number. The "?" is only seen in an empty slot, as a filled one hides this
  // text behind its card.
  const auto label = [&](auto& slot, int64_t there, int64_t missing, const std::string& text) {
    isAll &= there == missing;
    slot->emptyText->text = there == missing ? text : "?";
  };
  const auto& inUse = PaletteEdits::InUse();
  // For a proposal even a 0 is passed on, so that it is compared with an empty slot; the other
  // kinds compare nothing.
  const auto worn = [this](auto& slot) { return IsProposal() ? std::optional(slot.ItemNO) : std::nullopt; };
  weapon->Show(palette.Weapon.ItemNO, worn(inUse.Weapon));
  label(weapon, palette.Weapon.ItemNO, wanted.Weapon.ItemNO, GetString_UI("weapon_select"));
  // Each unit takes its label from places, so another unit slot would need another entry there.
  for (std::size_t i = 0; i < units.size(); ++i) {
    units[i]->Show(palette.Unit[i].ItemNO, worn(inUse.Unit[i]));
    label(units[i], palette.Unit[i].ItemNO, wanted.Unit[i].ItemNO, GetString_UI(places[i]));
  }
  for (std::size_t i = 0; i < chips.size(); ++i) {
    chips[i]->card->limits = limits;
    chips[i]->Show(palette, static_cast<int>(i), wanted);
    label(chips[i], palette.Chip[i].ItemNO, wanted.Chip[i].ItemNO, "Chip " + std::to_string(i + 1));
  }
  // Unlike the slots above, a child chip only has to be present, not to be the same item. Entries
  // of 0 want nothing and pass.
  return isAll && std::ranges::all_of(wanted.ChildrenChip, [&](auto& child) {
           const auto parent = static_cast<PaletteEdits::ChipSlot>(child.ParentSlotNo);
           return child.ItemNO == 0 || PaletteEdits::ChildAt(palette, parent, child.ChildSlotNo) != 0;
         });
}

int64_t PaletteRows::ItemOf(std::string_view message) const {
  const auto itemIn = [&](const auto& slots, const std::string& name) {
    const auto touch = TouchOf(message, name + names_.side);
    // No touch gives -1, which becomes the largest size_t and fails the range check like any
    // number that is too high.
    const auto place = static_cast<std::size_t>(touch ? touch->number : -1);
    return place < slots.size() ? slots[place].ItemNO : 0;
  };
  const std::string name = names_.weapon + names_.side;
  if (message == name || UILongPressButton::IsLongTap(message, name)) return shown_.Weapon.ItemNO;
  // A message names one slot at most, so the sum is that slot's item: "Palette3" gives 0 plus the
  // item of the fourth chip.
  return itemIn(shown_.Unit, "EquipPaletteIcon") + itemIn(shown_.Chip, "Palette");
}

Task CoLookAt(const PaletteRows& rows, std::string message, bool isForQuest) {
  // In the player's own palettes a short touch ends here, as does an empty slot.
  const int64_t itemNO = rows.IsProposal() || message.ends_with("_@Long") ? rows.ItemOf(message) : 0;
  if (itemNO == 0) co_return;
  const auto item = Global::item->Item(itemNO);
  const auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(item);
  if (!chip) co_return co_await CoShowItem(item, {.hasLock = !rows.IsProposal()});
  const auto& palette = rows.Shown();
  // The number was read from this same palette, so the chip is found, and its distance from the
  // beginning is its slot.
  const auto slot = std::ranges::find(palette.Chip, itemNO, &Parameter::Item::Equipment::ItemNO);
  co_await CoShowChip(chip, {.slot = static_cast<PaletteEdits::ChipSlot>(slot - palette.Chip.begin()),
                             .set = palette,
                             .isForQuest = isForQuest,
                             .hasLock = !rows.IsProposal()});
}
