/*
 * Fills and labels the seller's three windows: the goods that may go on sale, the player's own
 * offers to take back, and his sales with the money waiting for him. The two item lists take their
 * tabs from one table and leave what was touched in a field, to be read from outside. OnBuilt has
 * to run before Setup, since it sets the callbacks, and OwnOffersWindow::Setup calls one of them
 * itself.
 */
#include "scenes/lobby/market/selling_windows.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/gadget.hpp"
#include "model/item/inventory.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/weapon.hpp"
#include "model/item/weapon_camouflage.hpp"
#include "resources/main_audio.hpp"
#include "state/give_away.hpp"
#include "state/global_player.hpp"
#include "ui/lists/item_lists.hpp"
#include "ui/player_text.hpp"

using namespace Parameter::Item;
using Contents::Text::Database::GetString_UI;

namespace {
// It stays its owner's, or has become something that another player couldn't have.
bool IsBound(const ItemUIParameter& entry) {
  // As gives a pointer only for an item of that kind, so the first kind that fits decides. What
  // fits none of them gets to the last line with a null ring and counts as not bound.
  if (const auto* weapon = entry.As<Weapon::BaseData>())
    return weapon->Dynamic.IsOwnerShip || weapon->Dynamic.TraceFlag;
  if (const auto* unit = entry.As<Addon::BaseData>()) return unit->Dynamic.IsOwnerShip || unit->Dynamic.IsSkillTrace;
  if (const auto* egg = entry.As<PetEgg::BaseData>()) return egg->Dynamic.IsHatching;
  if (const auto* skin = entry.As<WeaponCamouflage::BaseData>()) return skin->Dynamic.TraceFlag;
  const auto* ring = entry.As<Gadget::BaseData>();
  return ring && ring->Dynamic.IsSkillTrace;
}

// One failed condition keeps an item off the list. The entry must have been set up before, as its
// item is read without asking whether there is one.
bool CanBeSold(const ItemUIParameter& entry) {
  const CommonData& item = *entry.item;
  return item.Kind != Definition::Item::KindID::Chip && !entry.IsEquip() && !entry.IsCorvanthEquip() &&
         !entry.IsLock() && !GiveAway::IsInUse(item.ItemNO) && !item.IsPackOverFlow && !entry.IsSpecial() &&
         !item.IsProhibitDisplay && !item.IsRebootItem() && !item.IsRebootedItem() && !IsBound(entry);
}

// Both are three times 110 high, which makes 330; they differ only in width.
constexpr Vec2 RoomForRows{1150, 3 * 110}, RoomForCounters{1400, 3 * 110};

bool IsAny(const ItemUIParameter&) { return true; }

// Builds a new table at each call, so that OwnOffersWindow can change its copy without touching
// the tabs of GoodsToSellWindow.
std::vector<ItemList::Tab> TabsOfKinds() {
  using namespace ItemTabs;
  return {{"UIWeaponTab", "Weapons", IsWeapon, {MainAttack, Strike, FireArm, Technic, AttributeValue}, OrderOfGoods},
          {"UIUnitTab", "Units", IsUnit, {StrikeDefense, FireArmDefense, TechnicDefense}, OrderOfGoods},
          {"UICostumeTab", "Clothes", IsClothes, {Standard}, OrderOfGoods},
          {"UIOtherTab", "Other", IsOther, {Standard}, OrderOfGoods}};
}
}  // namespace

// The table is built at the first call and then shared by all windows of this class, so the
// reference stays valid.
const std::vector<ItemList::Tab>& GoodsToSellWindow::Tabs() const {
  static const std::vector<Tab> tabs = TabsOfKinds();
  return tabs;
}

// A choice is only noted in chosen. Asking for details counts as a choice too, unless no offer is
// free: then there is just the error sound.
void GoodsToSellWindow::OnBuilt() {
  list.viewport->ScrollRange = RoomForRows;
  ItemList::OnBuilt();
  windowTitleText->text = GetString_UI("item_pack_window");
  onChoose = [this](const Entry& entry) { chosen = entry; };
  onDetail = [this](const Entry& entry) {
    IsProhibited(*entry) ? Global::mainAudio->System_InterfaceError() : onChoose(entry);
  };
}

// The count is kept before the list is filled, so that IsProhibited already answers by the new
// one. A negative count, say -2, is shown as 0 and forbids just as 0 does.
void GoodsToSellWindow::Setup(int freeOffers) {
  freeOffers_ = freeOffers;
  topNumText->text = Format(GetString_UI("myshop_display_rest"), std::max(freeOffers, 0));
  std::vector<Entry> entries;
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    auto entry = New<ItemUIParameter>();
    entry->Setup(itemNO);
    if (CanBeSold(*entry)) entries.push_back(entry);
  }
  Fill(std::move(entries));
}

const std::vector<ItemList::Tab>& OwnOffersWindow::Tabs() const {
  static const std::vector<Tab> tabs = [] {
    auto all = TabsOfKinds();
    // Each kind keeps its first sort alone: MainAttack for weapons, StrikeDefense for units. The
    // sort button is hidden to match.
    for (auto& tab : all) tab.sorts.resize(1);
    // Put in front after the loop, which makes it the first tab.
    all.insert(all.begin(), {"UIAllTab", "All", IsAny, {ItemTabs::Standard}, OrderOfGoods});
    return all;
  }();
  return tabs;
}

void OwnOffersWindow::OnBuilt() {
  list.viewport->ScrollRange = RoomForCounters;
  ItemList::OnBuilt();
  sortButton->object->SetActive(false);  // there is one order
  windowTitleText->text = GetString_UI("myshop_withdraw_title");
  decide->Write(GetString_UI("myshop_withdraw_button"));
  onDetail = [this](const Entry& entry) { viewed = entry; };
  onPick = [this] { decide->Enable(!Picked().empty()); };
}

// With 3 offers of at most 10 the heading ends in 3/10. The size is read twice before Fill,
// because the list is moved away there. All offers can be picked at once.
void OwnOffersWindow::Setup(std::vector<Entry> offers, int most) {
  topNumText->text =
      Format("{0} {1}<color=\"#688ca7\">/</color>{2}", GetString_UI("myshop_withdraw_num"), offers.size(), most);
  maxSelectNum = static_cast<int>(offers.size());
  Fill(std::move(offers));
  // Nobody has picked anything yet, so this brings the button in line with the new list.
  onPick();
}

void SaleRow::Show(const Parameter::MyShop::SalesInfo& sale) {
  // The text is emptied when there is no date to show, or a row used again would keep the date of
  // another sale.
  date->text = sale.isViewDate ? sale.salesDate.ToText(GetString_UI("myshop_sales_date")) : "";
  item->text = Format("{0} {1}\n{2}", sale.itemName, Format(GetString_UI("myshop_sales_item_num"), sale.num),
                      PlayerText::Line(sale.buyerName));
  corran->text = Format("{0:N0}", sale.income);
  collected->text = GetString_UI(sale.isCollect ? "myshop_sales_collect_true" : "myshop_sales_collect_false");
}

void SalesWindow::OnBuilt() {
  list.viewport->ScrollRange = {900, 3 * SaleRow::Height};
  ListWindow::OnBuilt();
  decide->Write(GetString_UI("myshop_sales_collect_button"));
}

// Works on sales, which must be filled before. The sum comes from the caller and isn't added up
// here. One sale not yet collected is enough to enable the button; with no sales it stays off.
void SalesWindow::Show(int64_t waiting) {
  rows.Show(sales.size(), [this](SaleRow& row, int i) { row.Show(sales[static_cast<std::size_t>(i)]); });
  sum->text = Format("{0:N0}", waiting);
  decide->Enable(std::ranges::any_of(sales, [](auto& sale) { return !sale.isCollect; }));
}
