/*
 * Writes item numbers into the slots of a palette and empties what no longer goes with them. The
 * items behind the numbers are looked up in the inventory at each step, so one that is gone counts
 * as none. PutWeapon and PutChip end in DropUnfit, which goes through weapon, units, chips, cost
 * and links in that order; PutUnit and PutChild check nothing, so their callers have to mind the
 * limits.
 */
#include "state/palette_edits.hpp"

#include <algorithm>
#include <span>

#include "definitions/global.hpp"
#include "state/child_chip_rules.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/lists/chip_palette_parameter.hpp"

using Definition::WeaponType;
using Slot = Parameter::Item::Equipment;
using ChildSlot = Parameter::Item::ChildrenChip;
using Chip = Parameter::Item::Chip::BaseData;
using Weapon = Parameter::Item::Weapon::BaseData;

namespace {
using namespace PaletteEdits;

template <class T = Parameter::Item::CommonData>
Ref<T> Owned(int64_t itemNO) {
  // An item of another kind gives null as well, through the cast, so a weapon's number in a chip
  // slot counts as no chip.
  return itemNO > 0 ? std::dynamic_pointer_cast<T>(Global::player->Equipment->Inventory->Item.Find(itemNO)) : nullptr;
}

template <class P>
auto ChipsOf(P& palette) {  // without the friend's
  return std::span(palette.Chip).first(std::min<std::size_t>(palette.Chip.size(), ChipSlots));
}
std::array<Ref<Chip>, ChipSlots> ParentsIn(const Palette& palette) {
  std::array<Ref<Chip>, ChipSlots> parents;
  std::ranges::transform(ChipsOf(palette), parents.begin(), [](auto& slot) { return Owned<Chip>(slot.ItemNO); });
  return parents;
}
Ref<Chip> ParentOf(const ChildSlot& child, const Palette& palette) {
  const auto chips = ChipsOf(palette);
  const auto slot = static_cast<std::size_t>(child.ParentSlotNo);
  return slot < chips.size() ? Owned<Chip>(chips[slot].ItemNO) : nullptr;
}

bool IsAttachable(const ChildSlot& slot, const Palette& palette) {
  const auto child = Owned<Chip>(slot.ItemNO), parent = ParentOf(slot, palette);
  return child && LobbyUtility::IsChildChipAttachable(parent, *child) &&
         slot.ChildSlotNo < parent->Spec.ChildrenChipNum;  // the last parent may have had more places
}

// The player's own palettes have numbers, which their child chips repeat.
int NumberOf(const Palette& palette) {
  // Found by address, not by contents: a copy of a palette, even an equal one, gets 0.
  const auto& own = Global::player->Equipment->Palette;
  const auto found = std::ranges::find(own, &palette, [](auto& each) { return &each; });
  return found == own.end() ? 0 : static_cast<int>(found - own.begin());
}

// Added if it isn't there.
ChildSlot& ChildIn(Palette& palette, ChipSlot parent, int child) {
  const int parentNo = static_cast<int>(parent);
  for (auto& slot : palette.ChildrenChip)
    if (slot.ParentSlotNo == parentNo && slot.ChildSlotNo == child) return slot;
  // Adding may move the list, so a reference from an earlier call must not be used after this.
  ChildSlot& added = palette.ChildrenChip.emplace_back();
  added.paletteNo = NumberOf(palette);
  added.ParentSlotNo = parentNo;
  added.ChildSlotNo = child;
  return added;
}
}  // namespace

PaletteEdits::Palette& PaletteEdits::InUse() {
  auto& worn = *Global::player->Equipment;
  return worn.Palette.at(static_cast<std::size_t>(worn.PaletteIndex));
}

void PaletteEdits::Put(Slot& slot, int64_t itemNO) {
  slot.ItemNO = itemNO;
  slot.Enable = itemNO > 0;
}

void PaletteEdits::PutWeapon(Palette& palette, int64_t itemNO) {
  Put(palette.Weapon, itemNO);
  DropUnfit(palette);
}

void PaletteEdits::PutUnit(Palette& palette, UnitSlot slot, int64_t itemNO) {
  Slot& unit = palette.Unit.at(static_cast<std::size_t>(slot));
  Put(unit, itemNO);
  // Set even if the number is the same, as PaletteChanges::Mark keeps this mark whatever its
  // comparison says.
  unit.isChanged = true;
}

void PaletteEdits::PutChip(Palette& palette, ChipSlot slot, int64_t itemNO) {
  const auto chips = ChipsOf(palette);
  Slot& target = palette.Chip.at(static_cast<std::size_t>(slot));
  const auto other = itemNO > 0 ? std::ranges::find(chips, itemNO, &Slot::ItemNO) : chips.end();
  const auto costsTooMuch = [&palette] { return TotalLinkCost(palette).GetTotalCost() > LinkCostMax; };
  if (other != chips.end()) {
    // For the moment both slots hold the chip that gives way. That is why isBelowIt, which goes by
    // the parent's number, finds the child chips of both, and why the cost is the one below that
    // chip. The target must be written after this.
    Put(*other, target.ItemNO);
    // Both slots lose their links when these cost too much below the chip that gives way.
    const auto isBelowIt = [&](auto& child) {
      const auto parent = ParentOf(child, palette);
      return parent && parent->ItemNO == target.ItemNO;
    };
    if (costsTooMuch())
      for (auto& child : palette.ChildrenChip)
        if (isBelowIt(child)) Put(child, 0);
  }
  Put(target, itemNO);
  // The cost is added up anew for each child, so those of this slot go one by one, from the front
  // of the list, until the rest fits.
  for (auto& child : palette.ChildrenChip)  // a less rare parent makes them dearer
    if (!IsAttachable(child, palette) || (child.ParentSlotNo == static_cast<int>(slot) && costsTooMuch()))
      Put(child, 0);
  DropUnfit(palette);
}

// The server names only those that were used. Fights go by their order, so that those before it are added too.
void PaletteEdits::PutChild(Palette& palette, ChipSlot parent, int child, int64_t itemNO) {
  for (int place = 0; place < child; ++place) ChildIn(palette, parent, place);
  Put(ChildIn(palette, parent, child), itemNO);
}

void PaletteEdits::TakeOutChips(Palette& palette) {
  for (auto& slot : ChipsOf(palette)) Put(slot, 0);
  for (auto& slot : palette.ChildrenChip) Put(slot, 0);
}

void PaletteEdits::DropUnfit(Palette& palette) {
  const auto weapon = Owned<Weapon>(palette.Weapon.ItemNO);
  if (!weapon) Put(palette.Weapon, 0);
  // Has to be set before the costs are added up, as TotalCost reads it.
  palette.CostDownAbility = PlayerSerializer::PlayerInformation::SetupCostDownAbility(weapon.get());
  for (auto& slot : palette.Unit)
    if (!Owned(slot.ItemNO)) Put(slot, 0);

  const WeaponType type = weapon ? weapon->Static.WeaponType : WeaponType::None;
  const auto chips = ChipsOf(palette);
  for (auto& slot : chips) {
    const auto chip = Owned<Chip>(slot.ItemNO);
    if (!chip || !GlobalItem::CheckEquipableChip(type, *chip)) Put(slot, 0);
  }
  // The last slot goes first, and the total is taken anew each time because reductions are worked
  // out from all chips together. Without reductions, costs of 10, 8 and 6 under a limit of 20 make
  // 24, so the 6 goes and 18 stays.
  for (std::size_t i = chips.size(); i-- > 0 && TotalCost(palette) > Global::player->Amass.ChipCostMax;)
    Put(chips[i], 0);

  // Comes after the chips, since one taken out leaves its child chips without a parent. Those in
  // front have precedence, yet a cheaper one may follow one that is too dear: under a limit of 10,
  // costs of 6, 5 and 4 keep the 6 and the 4.
  int linkCost = 0;
  for (auto& slot : palette.ChildrenChip) {
    const auto child = Owned<Chip>(slot.ItemNO), parent = ParentOf(slot, palette);
    const bool isLinked = IsAttachable(slot, palette);
    const int cost = isLinked ? GlobalChip::GetChildChipLinkCost(*child, parent->Rarity).GetTotalCost() : 0;
    if (!isLinked || linkCost + cost > LinkCostMax)
      Put(slot, 0);
    else
      linkCost += cost;
  }
}

int64_t PaletteEdits::ChildAt(const Palette& palette, ChipSlot parent, int child) {
  for (auto& slot : palette.ChildrenChip)
    if (slot.ParentSlotNo == static_cast<int>(parent) && slot.ChildSlotNo == child) return slot.ItemNO;
  return 0;
}

// A reduction greater than the cost doesn't help the other chips: 3 less 5 counts as 0, not as -2.
int PaletteEdits::TotalCost(const Palette& palette) {
  const auto chips = ParentsIn(palette);
  int cost = 0;
  for (auto& chip : chips)
    if (chip)
      cost += std::max(chip->Spec.Cost - DownCostOf(*chip, palette.CostDownAbility, chips).TotalDownCostCalc(), 0);
  return cost;
}

GlobalChip::LinkCost PaletteEdits::TotalLinkCost(const Palette& palette) {
  GlobalChip::LinkCost total;
  for (auto& slot : palette.ChildrenChip) {
    const auto child = Owned<Chip>(slot.ItemNO), parent = ParentOf(slot, palette);
    if (!child || !parent || !child->ChildSkillEffect) continue;
    const auto cost = GlobalChip::GetChildChipLinkCost(*child, parent->Rarity);
    total.cost += cost.cost;
    total.extraCost += cost.extraCost;
  }
  return total;
}
