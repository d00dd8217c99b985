/*
 * Defines two concrete item windows by the tables that ItemList works from. Each tab names a test
 * that decides which entries it holds, its sorts and a function that makes their order. The tables
 * are static and built on the first call of Tabs, so windows of one class share them.
 */
#pragma once
#include <algorithm>
#include <array>

#include "ui/lists/item_list.hpp"

namespace ItemTabs {
using Definition::Item::ItemID;
using enum Definition::Item::SortType;

inline bool IsWeapon(const ItemUIParameter& entry) { return entry.item->ItemID == ItemID::Weapon; }
inline bool IsUnit(const ItemUIParameter& entry) { return entry.item->ItemID == ItemID::Addon; }
inline bool IsClothes(const ItemUIParameter& entry) {
  return entry.item->ItemID == ItemID::Costume || entry.item->ItemID == ItemID::Parts;
}
// Defined as what the other three refuse, so that an item lands in exactly one tab and no new kind
// can vanish from the list.
inline bool IsOther(const ItemUIParameter& entry) { return !IsWeapon(entry) && !IsUnit(entry) && !IsClothes(entry); }

// Tab::order is a plain function pointer that receives only the sort type, so the kind has to be
// fixed at compile time.
template <Definition::Item::KindID kind>
ItemKeys Picker(Definition::Item::SortType type) {
  return OrderOfPicker(type, kind);
}
}  // namespace ItemTabs

// Items to move between the pack and the shared depot.
class DepotListWindow : public ItemList {
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::depot; }
  bool IsProhibited(const ItemUIParameter& entry) const override {
    // An item that this game can't use stays in the depot once it is there; the second condition
    // doesn't stop it on the way in.
    return entry.ProhibitDepot() || (entry.isDepotItem && !entry.item->IsClassicAvailable());
  }
  bool HasDetails(const ItemUIParameter& entry) const override {
    using enum Definition::Item::KindID;
    constexpr std::array kinds{Weapon, Costume, Addon, Parts, PetEgg, Gadget};
    // Other kinds, special entries and unusable items answer a long touch with the error sound.
    return std::ranges::count(kinds, entry.item->Kind) > 0 && !entry.IsSpecial() && entry.item->IsClassicAvailable();
  }
  const std::vector<Tab>& Tabs() const override {
    using namespace ItemTabs;
    static const std::vector<Tab> tabs{
        {"UIWeaponTab",
         "Weapons",
         IsWeapon,
         {Favorite, MainAttack, Strike, FireArm, Technic, AttributeValue},
         OrderBySortType},
        {"UIUnitTab", "Units", IsUnit, {Favorite, StrikeDefense, FireArmDefense, TechnicDefense}, OrderBySortType},
        {"UICostumeTab", "Clothes", IsClothes, {Standard}, OrderBySortType},
        {"UIOtherTab", "Other", IsOther, {Standard}, OrderBySortType}};
    return tabs;
  }
};

// Items to sell, up to 30 at once.
class ItemPackWindow : public ItemList {
 public:
  ItemPackWindow() { maxSelectNum = 30; }

 private:
  const std::vector<Tab>& Tabs() const override {
    using namespace ItemTabs;
    using enum Definition::Item::KindID;
    // Unlike the depot, three tabs use the picker's order. Costume covers the parts in the same
    // tab, and Stack stands for all other kinds, which share the default branch of OrderOfPicker.
    static const std::vector<Tab> tabs{
        {"UIWeaponTab",
         "Weapons",
         IsWeapon,
         {Favorite, MainAttack, Strike, FireArm, Technic, AttributeValue},
         OrderBySortType},
        {"UIUnitTab", "Units", IsUnit, {Favorite, StrikeDefense, FireArmDefense, TechnicDefense}, Picker<Addon>},
        {"UICostumeTab", "Clothes", IsClothes, {Favorite}, Picker<Costume>},
        {"UIOtherTab", "Other", IsOther, {Standard}, Picker<Stack>}};
    return tabs;
  }
};
