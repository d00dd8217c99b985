/*
 * Fills one row of an item list from its entry and finds the small icon that stands for a kind and
 * type of item. Setup is the way in: it writes the picture, name, buttons and masks itself and
 * leaves the belts to ShowBelt and the counter, price and stack number to ShowNumbers. They choose
 * by uiType, so it has to be set before Setup. Rows are filled again with other entries, which is
 * why parts that don't apply are hidden or emptied rather than skipped.
 */
#include "ui/lists/item_ui.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/disc.hpp"
#include "model/item/stack.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using namespace Parameter::Item;
using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
std::string TwoDigits(int number) { return Format("{0:00}", number); }

// Both ends of a range belong to it, and types in the gaps, such as 4, 22 or 75, give an empty
// name.
std::string StackIconOf(int type) {
  static constexpr struct {
    int first, last;
    const char* icon;
  } icons[]{{0, 0, "question"},   {1, 1, "item_01"},    {2, 2, "item_02"},   {3, 3, "a3"},        {5, 6, "myroom"},
            {7, 7, "a2"},         {8, 8, "item_04"},    {9, 14, "a5"},       {15, 18, "item_04"}, {19, 19, "music"},
            {20, 20, "item_04"},  {21, 21, "item_05"},  {23, 30, "item_04"}, {31, 31, "a3"},      {32, 33, "a5"},
            {34, 35, "armor_11"}, {36, 37, "armor_10"}, {38, 47, "item_06"}, {50, 73, "a3"},      {74, 74, "item_04"},
            {76, 76, "item_05"},  {80, 106, "item_04"}};
  for (auto& [first, last, icon] : icons)
    if (type >= first && type <= last) return icon;
  return "";
}

}  // namespace

// An empty name tells ShowMark to hide the icon. The ranges are checked before a name is put
// together, so that an unexpected type doesn't ask for a part such as "weapon_19".
std::string ConstItem::MiniIconOf(const Parameter::Item::MasterNO& item) {
  const int type = static_cast<int>(item.Type);
  switch (item.Kind) {
    case KindID::Weapon: return type >= 1 && type <= 18 ? "weapon_" + TwoDigits(type) : "";
    case KindID::Addon: return type >= 1 && type <= 4 ? "unit_" + TwoDigits(type) : "";
    case KindID::Costume: return type >= 1 && type <= 4 ? (type <= 2 ? "armor_01" : "armor_12") : "";
    // Two types in a row share a picture: 1 and 2 give "armor_04", 3 and 4 "armor_05", 5 and 6
    // "armor_06". The division drops the remainder.
    case KindID::Parts: return type >= 1 && type <= 6 ? "armor_" + TwoDigits((type + 1) / 2 + 3) : "";
    case KindID::Stack: return StackIconOf(type);
    case KindID::Disc: return "item_03";
    case KindID::WeaponCamouflage: return "a_meisai";
    case KindID::CraftItem:
    case KindID::LimitQuestKey: return "a3";
    case KindID::PetEgg: return "item_07";
    case KindID::Gadget: return "ring_icon";
    case KindID::Chip: return ChipMiniIconAtlasID;
    default: return "";
  }
}

// To be called once for a row, as the number is added to the names the buttons already have: a
// second call with 3 would turn "ButtonLeft3" into "ButtonLeft33".
void ItemUI::SetNumber(int number) {
  // The cast gives the long-press button the same pointer type as the others, without which the
  // list in braces has no common type.
  for (UIButton* button : {static_cast<UIButton*>(&*iconButton), &*leftButton, &*rightButton, &*itemButton})
    button->object->name += std::to_string(number);
}

void ItemUI::Setup(const ItemUIParameter& entry) {
  auto& item = *entry.item;
  icon->Show(entry);
  ShowBelt(entry);
  figures->showsLargest = uiType == UIViewType::grind;
  figures->Show(entry);
  ShowNumbers(entry);

  itemName->text = entry.name;
  itemName->color = entry.prohibitTap ? Color{0.5f, 0.5f, 0.5f, 1} : Color{1, 1, 1, 1};
  if (entry.IsSpecial()) itemName->text = "<color=aqua>" + itemName->text + "</color>";
  ShowMark(*itemTypeIcon, ConstItem::MiniIconOf(item));

  // The button of the icon isn't among them: a prohibited entry loses its counter and its choice,
  // but its icon is left as it was.
  for (UIButton* button : {&*leftButton, &*rightButton, &*itemButton}) button->Enable(!entry.prohibitTap);
  // An entry counts as picked by a number or by the flag, since views with a counter raise saleNum
  // instead of selecting.
  const bool isPicked = entry.saleNum > 0 || entry.isSelected;
  picked->text = isPicked ? "✓" : "Choose";
  baseSprite->SetIdentifier(isPicked ? "d_0062_2" : "d_0062_4");
  itemMask->SetActive(entry.prohibitTap || (uiType == UIViewType::grind && entry.IsVeltraneUnSupportedRare()));
  SelectMask->SetActive(uiType == UIViewType::ntMaterialItem && isPicked);
}

// The belts lie on the same picture, so at most one is shown: Corvanth goes before "Over", and
// "Over" before "New". A new item that the pack has no room for therefore tells only "Over".
// Material lists show none.
void ItemUI::ShowBelt(const ItemUIParameter& entry) {
  const bool hasBelt = uiType != UIViewType::ntMaterialItem;
  const bool isInCorvanth = hasBelt && entry.IsCorvanthEquip(), isOver = hasBelt && entry.item->IsPackOverFlow;
  itemCorvanth->object->SetActive(isInCorvanth);
  itemOver->object->SetActive(isOver && !isInCorvanth);
  itemNew->object->SetActive(hasBelt && !isOver && !isInCorvanth && Global::item->IsNewItem(entry.itemID));
}

// Decides about the buttons and also whether saleNum is taken off the stack in ShowNumbers, so
// both follow from one answer. In the depot view the player's own items have a counter; those
// already in the depot need IsClassicAvailable.
bool ItemUI::HasCounter(const ItemUIParameter& entry) const {
  switch (uiType) {
    using enum UIViewType;
    case itemSale:
    case recycleMyItem:
    case myshopWithdraw: return true;
    case depot: return !entry.isDepotItem || entry.item->IsClassicAvailable();
    default: return false;
  }
}

void ItemUI::ShowNumbers(const ItemUIParameter& entry) {
  using enum UIViewType;
  auto& item = *entry.item;
  const bool hasCounter = HasCounter(entry);
  leftButton->object->SetActive(hasCounter);
  rightButton->object->SetActive(hasCounter);
  saleNumText->text = hasCounter ? std::to_string(entry.saleNum) : "";

  auto* weapon = entry.As<Weapon::BaseData>();
  // While grinding, gamma weapons are left without a price. Views that aren't named here get an
  // empty text, which also clears what the row showed before.
  const bool hasPrice = uiType == itemSale || uiType == myshopSearch || uiType == myshopWithdraw ||
                        (uiType == grind && !(weapon && weapon->Spec.IsGammaWeapon));
  std::string price;
  // Only itemSale goes by the item's own SalePrice, or says that it can't be sold. The other views
  // take the price that came with the entry.
  if (hasPrice && (uiType != itemSale))
    price = Format("{0:N0}", entry.price);
  else if (hasPrice)
    price = item.IsProhibitSale || item.IsRebootItem() || item.IsRebootedItem() ? GetString_UI("prohibit_sale")
                                                                                : Format("{0:N0}", item.SalePrice);
  saleCorranNumText->text = price;

  auto* disc = entry.As<Disc::BaseData>();
  constexpr float GoodScore = 75;
  // The best of the three scores decides, and 75 itself is enough: 40, 75 and 10 earn the badge.
  GoodItemIcon->object->SetActive(
      disc && (uiType == myshopSearch || uiType == myshopDisplay || uiType == myshopWithdraw) &&
      (disc->Type == TypeID::DiskCustom || disc->Type == TypeID::DiskPACustom) &&
      std::max({disc->Dynamic.MeritScore, disc->Dynamic.DemeritScore, disc->Dynamic.ElementScore}) >= GoodScore);

  // What is left of a stack, in another colour when no more may be carried.
  auto* stack = entry.As<Stack::BaseData>();
  // This stands last because it leaves the method: whatever is added below it won't run for items
  // that aren't stacks.
  if (!stack || uiType == recycleProduct) return stackNum->Hide();
  // With 10 in the stack and 3 picked the row shows 7, and it changes colour if carryableNum is 7
  // too. Without a counter saleNum is left out, and the whole stack is shown.
  const int rest = entry.maxSaleNum - (hasCounter ? entry.saleNum : 0);
  const bool countsLimit = uiType == itemSale || uiType == recycleMyItem || uiType == myshopDisplay ||
                           uiType == ntMaterialItem || (uiType == depot && !entry.isDepotItem);
  stackNum->Show(rest);
  stackNum->color = countsLimit && rest == entry.carryableNum ? Color{1, 105 / 255.0f, 0} : Color();
}
