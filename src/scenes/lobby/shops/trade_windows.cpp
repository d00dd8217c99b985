/*
 * Puts together an exchange of goods for a product. The counts in `given` are the state that all
 * share: Trade works out from them what is covered and what the next exchange lacks, the item list
 * copies them into its rows with ShowGiven and back with Take, and the footer bar shows the
 * result. Changed rows must go through Take before limits are asked again, since these read only
 * `given`.
 */
#include "scenes/lobby/shops/trade_windows.hpp"

#include <algorithm>
#include <climits>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/shops/trade_item_order.hpp"
#include "state/give_away.hpp"
#include "state/global_system.hpp"
#include "ui/lists/list_window.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
constexpr float ListHeight = 300;  // the bar above it needs room too
}

int Trade::Held() const {
  int held = 0;
  for (auto& item : offered) held += GivenGoods::HeldOf(item);
  return held;
}

// Multiplied in 64 bits, as two large ints could overflow. With 5 requested and an exchangeableNum
// of 3 the most is 15; zero or less there means no limit but INT_MAX.
int64_t Trade::Most() const {
  return product->exchangeableNum > 0 ? int64_t{product->Requested()} * product->exchangeableNum : INT_MAX;
}

// Goes below zero when more is given than Most allows, hence the test for zero or less in IsFull.
// 15 allowed and 12 given leave 3.
int Trade::Room() const { return static_cast<int>(std::min<int64_t>(Most() - given.Sum(), INT_MAX)); }

// Until one exchange is covered, any free piece will do; after that the goods must be able to
// finish the next one. With 5 requested, 7 given and 2 free it refuses, as 3 are missing, but with
// 1 given and 2 free it agrees.
bool Trade::CanRecommend(const Goods& goods) const {
  int free = 0;
  for (auto& item : goods) free += GivenGoods::HeldOf(item) - given.CountOf(item);
  return !IsFull() && free > 0 && (free >= Missing() || Orders() == 0);
}

// Takes from the goods in their order, so the caller's sorting decides what goes first. Missing is
// read once, before the counts change. At an exact multiple it is a whole exchange, so a further
// call adds another, as far as Room allows.
void Trade::Recommend(const Goods& goods) {
  int missing = std::min(Missing(), Room());
  for (auto& item : goods) {
    const int chosen = given.CountOf(item), more = std::min(missing, GivenGoods::HeldOf(item) - chosen);
    if (more > 0) given.Put(item, chosen + more);
    missing -= std::max(more, 0);
  }
}

Trade::Goods ChipRecycleShopWindow::Recommended() const {
  Trade::Goods goods;
  for (auto& chip : Shown())
    if (chip->Dynamic.Level == 1 && chip->Dynamic.AbilityLevel == 1) goods.push_back(chip);
  return goods;
}

void ChipRecycleShopWindow::OnBuilt() {
  GivingChipWindow::OnBuilt();
  list.viewport->ScrollRange.y = ListHeight;
}

void ItemRecycleShopWindow::OnBuilt() {
  ItemList::OnBuilt();
  nothing->text = "The filter hides all that you could give.";
  list.viewport->ScrollRange.y = ListHeight;
}

const std::vector<ItemList::Tab>& ItemRecycleShopWindow::Tabs() const {
  static const std::vector<Tab> tabs{{"UIItemTab",
                                      "Items",
                                      [](const ItemUIParameter&) { return true; },
                                      {Definition::Item::SortType::Standard},
                                      [](Definition::Item::SortType) { return ItemKeys(); }}};  // as they come
  return tabs;
}

void ItemRecycleShopWindow::Setup(Ref<Trade> trade) {
  trade_ = std::move(trade);
  sortButton->object->SetActive(false);
  const auto& saved = Global::system->UserData.Chara();
  order->text = TitleOf(saved.tradeItemSortInfo);
  filterOn->object->SetActive(saved.tradeItemFilterInfo != Parameter::Item::TradeItemFilterInfo());
  std::vector<Entry> entries;
  for (auto& item : trade_->offered) {
    // Skipped before the filter, so that what is given of chips stays.
    if (item->Kind == Definition::Item::KindID::Chip) continue;
    auto entry = New<ItemUIParameter>();
    entry->Setup(item->ItemNO);
    if (Passes(saved.tradeItemFilterInfo, *entry))
      entries.push_back(std::move(entry));
    else
      trade_->given.Put(item, 0);
  }
  nothing->object->SetActive(entries.empty());
  list.Root()->SetActive(!entries.empty());
  // The only tab sorts by no keys, so the list keeps the order made here.
  SortBy(entries, OrderOf(saved.tradeItemSortInfo));
  Fill(std::move(entries));
  ShowGiven();
}

void ItemRecycleShopWindow::ClearFilter() {
  Global::system->UserData.Chara().tradeItemFilterInfo.FlagReset();
  Global::system->UserData.Save();
  // Setup has already set the hidden items to zero; with the visible ones cleared too, nothing is
  // given when all come back.
  for (auto& entry : all) trade_->given.Put(entry->item, 0);
  Setup(trade_);
}

void ItemRecycleShopWindow::ShowGiven() {
  for (auto& entry : all) entry->saleNum = trade_->given.CountOf(entry->item);
  Redraw();
}

void ItemRecycleShopWindow::Take() {
  for (auto& entry : all) trade_->given.Put(entry->item, entry->saleNum);
}

Trade::Goods ItemRecycleShopWindow::Recommended() const {
  Trade::Goods goods;
  for (auto& entry : all)
    if (!entry->IsLock()) goods.push_back(entry->item);
  std::ranges::stable_sort(goods, {}, [](auto& item) { return GiveAway::GrindOf(*item); });
  return goods;
}

// At the limit, rows with a count stay open so that it can be lowered again. trade_ is null until
// Setup.
bool ItemRecycleShopWindow::IsProhibited(const ItemUIParameter& entry) const {
  return entry.IsLock() || (trade_ && trade_->IsFull() && entry.saleNum == 0);
}

// The ceiling follows the sum once that is above 999: with 1,200 picked it is 1,200.
void ItemRecycleShopWindow::Count(ItemUIParameter& entry, int step) const {
  constexpr int most = 999;  // that can be counted
  const int picked = trade_->given.Sum(), limit = static_cast<int>(std::min<int64_t>(trade_->Most(), INT_MAX));
  step > 0 ? entry.AddTradeNum(std::max(most, picked), picked, limit)
           : entry.SubTradeNum(std::max(most, picked), picked, limit);
}

void RecycleShopFooterBar::OnBuilt() {
  Possession::OnBuilt();
  constexpr std::pair<const char*, const char*> names[]{{"UIChipPackButton", "recycle_shop_chip_pack"},
                                                        {"UIMarterialButton", "chip_window_tab_name_material"},
                                                        {"UIItemPackButton", "recycle_shop_item_pack"}};
  // The names stand in the order of enum Tab, which Touched and Show use as the index.
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    tabs[i]->object->name = names[i].first;
    tabs[i]->Write(GetString_UI(names[i].second));
  }
}

RecycleShopFooterBar::Tab RecycleShopFooterBar::TabOf(const Ref<GivenGoods::Item>& item) {
  const auto* chip = dynamic_cast<const ChipGrid::Chip*>(item.get());
  return !chip ? Items : chip->IsMaterialChip() ? Material : Chips;
}

// Lists without anything have no tab.
void RecycleShopFooterBar::Show(const Trade& trade, const std::string& gain, Tab tab, const Trade::Goods& shown) {
  constexpr int most = 999;
  for (auto& button : tabs) button->object->SetActive(false);
  for (auto& item : trade.offered) tabs[TabOf(item)]->object->SetActive(true);
  productTradeInfoText->text =
      GetString_UI("recycle_shop_trade_target") + ": " + trade.product->goods->Name + " " + gain;
  haveNumText->text = ToText(std::min(trade.Held(), most));
  restNumText->text = trade.IsComplete() ? "OK" : Format(GetString_UI("recycle_shop_rest_count"), trade.Missing());
  for (std::size_t i = 0; i < tabs.size(); ++i) MarkTab(*tabs[i], i == static_cast<std::size_t>(tab));
  uiAllSelectButton->Enable(trade.CanRecommend(shown));
}

std::optional<RecycleShopFooterBar::Tab> RecycleShopFooterBar::Touched(std::string_view message) const {
  for (std::size_t i = 0; i < tabs.size(); ++i)
    if (tabs[i]->Sent(message)) return static_cast<Tab>(i);
  return {};
}
