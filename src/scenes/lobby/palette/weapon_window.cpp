/*
 * Lists the player's items for one kind of slot as cards and turns touches on them into callbacks.
 * Show collects the items in shown_, and Sort orders them and binds the cells to their places in
 * it. MessageControl later goes the same way back, from the touched cell to the entry. The type
 * picks the row of settings, while a lent weapon changes the order, the marking and the long
 * touch. Show has to come first, because the initial type MAX has no row.
 */
#include "scenes/lobby/palette/weapon_window.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/weapon.hpp"
#include "resources/main_audio.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/item_names.hpp"
#include "ui/lists/chip_grid.hpp"
#include "ui/lists/item_orders.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::SortType;
using Definition::Item::TypeID;

namespace {
// What sets one window type apart from the others.
struct List {
  const char* title;
  KindID kind;
  std::vector<TypeID> types;    // none: all of the kind
  std::vector<SortType> sorts;  // the sort button goes from one to the next
};

// The rows are found by the number of the type, so they must stand in the order of WindowType:
// UnitRear is 5 and takes the sixth row. A new type needs its row at the same place. The lists are
// static, so the reference stays valid.
const List& ListOf(WeaponWindow::WindowType type) {
  using enum SortType;
  using T = TypeID;
  static const std::vector<SortType> units{Favorite, StrikeDefense, FireArmDefense, TechnicDefense};
  static const List lists[]{
      {"weapon_select", KindID::Weapon, {}, {Favorite, MainAttack, Strike, FireArm, Technic, AttributeValue}},
      {"costume_select", KindID::Costume, {}, {Favorite}},
      {"parts_body_select", KindID::Parts, {T::PartsBody1, T::PartsBody2}, {Favorite}},
      {"parts_arm_select", KindID::Parts, {T::PartsArm1, T::PartsArm2}, {Favorite}},
      {"parts_leg_select", KindID::Parts, {T::PartsLeg1, T::PartsLeg2}, {Favorite}},
      {"unit_rear_select", KindID::Addon, {T::AddonRear, T::AddonSub}, units},
      {"unit_arm_select", KindID::Addon, {T::AddonArm, T::AddonSub}, units},
      {"unit_leg_select", KindID::Addon, {T::AddonLeg, T::AddonSub}, units}};
  return lists[static_cast<std::size_t>(type)];
}

// The item in the slot that the list is for. Clothes aren't compared.
int64_t WornIn(WeaponWindow::WindowType type) {
  using enum WeaponWindow::WindowType;
  const auto& equipment = *Global::player->Equipment;
  const auto& palette = equipment.PaletteAt(equipment.PaletteIndex);
  if (type == Weapon) return palette.Weapon.ItemNO;
  // The subtraction is unsigned. UnitArm gives 6 - 5 = 1, the second unit, while a costume gives 1
  // - 5, which wraps to a huge number, fails the size test and ends as 0, nothing worn.
  const auto unit = static_cast<std::size_t>(type) - static_cast<std::size_t>(UnitRear);
  return unit < palette.Unit.size() ? palette.Unit[unit].ItemNO : 0;
}

// Clothes have none, nor can they be taken off: others are put on instead.
bool HasFigures(WeaponWindow::WindowType type) { return ListOf(type).sorts.size() > 1; }
}  // namespace

void WeaponWindow::OnBuilt() {
  Possession::OnBuilt();
  cells_.Build({.columns = 6, .space = {145, 180}, .first = release->object});
}

// Both end in the private overload. Whether lent_ holds a number is what tells the two uses apart
// from then on.
void WeaponWindow::Show(WindowType type) { Show(type, std::nullopt); }
void WeaponWindow::ShowToLend(int64_t lentWeapon) { Show(WindowType::Weapon, lentWeapon); }

void WeaponWindow::Show(WindowType type, std::optional<int64_t> lentWeapon) {
  type_ = type;
  lent_ = lentWeapon;
  // Cleared first, since Setup is skipped for an empty slot: the cards would otherwise be compared
  // with the item of the slot shown before.
  worn_ = {};
  if (const int64_t worn = WornIn(type); worn > 0) worn_.Setup(worn);

  const List& kind = ListOf(type);
  shown_.clear();
  for (int64_t itemNO : Global::item->ItemList(kind.kind)) {
    auto entry = New<ItemUIParameter>();
    entry->Setup(itemNO);
    // AddonSub is among the types of all three unit lists, so such a unit can be chosen for the
    // rear, the arm or the leg.
    if (kind.types.empty() || std::ranges::count(kind.types, entry->item->Type) > 0) shown_.push_back(entry);
  }
  windowTitleText->text = GetString_UI(kind.title);
  numText->text = PossessionText(static_cast<int>(shown_.size()), Global::item->ItemMax());
  sortButton->Enable(HasFigures(type));
  release->Enable(HasFigures(type));
  ShowView();
  // Back to the top before Sort fills the cells.
  list.viewport->Reset();
  Sort();
}

// The place in the orders is kept for each type, so a window that opens again has the order last
// used there.
void WeaponWindow::Sort() {
  const List& kind = ListOf(type_);
  const SortType sort = kind.sorts[sorts_[static_cast<std::size_t>(type_)]];
  SortBy(shown_,
         lent_ ? OrderToLend(sort, *lent_) : OrderOfPicker(sort, kind.kind, Global::player->Equipment->PaletteIndex));
  // The figure on the cards follows the order, so it has to be set before they are drawn.
  for (auto& entry : shown_) entry->statusType = StatusOf(sort);
  sortTypeText->text = LobbyUtility::getSorttypeText(sort);
  // The cells read shown_ by index whenever they are drawn. After a change to shown_ they must be
  // bound anew, as here.
  cells_.ShowInPlace(shown_.size(), [this](EquipPalette& cell, int entry) { Draw(cell, *shown_[entry]); });
}

void WeaponWindow::ShowView() {
  viewButton->object->SetActive(HasFigures(type_));
  // The object is named after the view that a press leads to, and the text below follows the same
  // rule.
  viewButton->object->name = EquipPalette::IsStatusView() ? "ViewNameButton" : "ViewStatusButton";
  viewText->text = GetString_UI(!EquipPalette::IsStatusView() ? "view_item_status"
                                : type_ == WindowType::Weapon ? "view_weapon_name"
                                                              : "view_unit_name");
}

// While lending, the lent weapon is marked as in use and the other cards are told that they
// aren't.
void WeaponWindow::Draw(EquipPalette& cell, const ItemUIParameter& entry) const {
  cell.Setup(entry, &worn_, !IsWearable(entry));
  if (lent_) cell.icon->ShowUse(entry.itemID == *lent_, entry.itemID == *lent_);
}

// For the player himself the ban check decides alone. For lending, the weapon already lent and the
// type WeaponTact are out, and the rest must be equipable. The cast to a weapon holds because
// ShowToLend lists nothing else.
bool WeaponWindow::IsWearable(const ItemUIParameter& entry) const {
  if (!lent_) return Global::item->IsBanCheck(entry.itemID) == GlobalItem::BanReason::None;
  return entry.itemID != *lent_ && entry.item->Type != TypeID::WeaponTact &&
         Global::item->CheckEquipable(entry.As<Parameter::Item::Weapon::BaseData>()->EquipInformation);
}

bool WeaponWindow::MessageControl(const std::string& message) {
  if (const auto touch = TouchOf(message, card.name)) {
    list.viewport->Stop();
    const int entry = cells_.EntryOf(touch->number);
    // A touch that belongs to no entry is still used up here, so that nobody else acts on it.
    if (entry < 0) return true;
    if (shown_[entry]->IsSpecial()) {
      Global::mainAudio->System_InterfaceError();
      return true;
    }
    // A long touch asks for details, but while lending it selects like a short one. A callback
    // that isn't set is passed over. IsWearable isn't asked here, so the callback also gets items
    // whose cards are drawn as not wearable.
    if (const auto& callback = touch->isLong && !lent_ ? onDetail : onSelect) callback(shown_[entry]->item);
    return true;
  }
  const bool isSort = sortButton->Sent(message), isView = viewButton->Sent(message);
  if (!isSort && !isView && !release->Sent(message)) return false;
  if (isSort) {
    auto& sort = sorts_[static_cast<std::size_t>(type_)];
    // Wraps around: of the six orders for weapons, 5 is followed by 0.
    sort = (sort + 1) % ListOf(type_).sorts.size();
    Sort();
  } else if (isView) {
    EquipPalette::SwitchView();
    ShowView();
    // The view changes what the cards show but not their order, so drawing them again is enough.
    cells_.Refresh();
  } else if (onRelease) {
    onRelease();
  }
  return true;
}
