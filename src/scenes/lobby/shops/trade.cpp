// The exchange of goods for goods.
#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "net/calls/shops.hpp"
#include "net/messages/exchange_shop.hpp"
#include "scenes/lobby/choose_chip.hpp"
#include "scenes/lobby/choose_item.hpp"
#include "scenes/lobby/purchase/premium_end.hpp"
#include "scenes/lobby/shops/exchange_visit.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "scenes/lobby/shops/trade_item_order.hpp"
#include "scenes/lobby/shops/trade_windows.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/details/comm_favorite_item.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::SortFilterScene;
using RecycleShop::ConditionGroupType;
using Chip = Parameter::Item::Chip::BaseData;
using enum RecycleShopFooterBar::Tab;

namespace {
// The rate is widened to 64 bits before it is multiplied, so a high count can't overflow an int.
// Goods without a rate add 0.
int64_t PointsOf(const Trade& trade, const ExchangeVisit& visit) {
  int64_t points = 0;
  for (auto& [item, count] : trade.given.Entries()) points += int64_t{PointsFor(visit, *item)} * count;
  return points;
}

bool IsForPoints(const Trade& trade) {
  return RecycleShop::GetConditionGroupType(trade.product->Price()) == ConditionGroupType::GearmaidPointExChange;
}

// Of an exchange that isn't complete yet, what it will bring.
std::string GainText(const Trade& trade, const ExchangeVisit& visit) {
  // Points are the sum of what is given, so here there is no order to round up.
  if (IsForPoints(trade)) return Format(GetString_UI("recycle_item_num_pt_format"), PointsOf(trade, visit));
  // An order that has been begun counts as a whole one, and at least one is shown. With 5
  // requested and 7 given, 7 % 5 leaves 2, so Orders() is raised by one; if it is 0 with nothing
  // given, the text still names what one order yields.
  const int orders = std::max(trade.Orders() + (trade.given.Sum() % trade.product->Requested() != 0), 1);
  return Format(GetString_UI("recycle_item_num_count_format"), int64_t{orders} * trade.product->number);
}

// Afterwards nothing is chosen any more, unless it has come to nothing.
TaskOf<bool> CoExchange(ExchangeVisit& visit, const Trade& trade) {
  const auto& product = trade.product;
  // Worked out from the same goods that are sent below, so what is checked, what the question
  // names and what is ordered agree.
  const int64_t gain = IsForPoints(trade) ? PointsOf(trade, visit) : int64_t{trade.Orders()} * product->number,
                room = RoomFor(visit, *product, trade.given);
  // A gain that just fills the room goes through. With a gain of 12 and room for 10 the player is
  // told of the 2 too many, and nothing is sent.
  if (gain > room) {
    co_await CoTellNoRoom(product, gain - room);
    co_return false;
  }
  auto question = New<DialogManager::GetItem>();
  question->Title = GetString_UI("rshop_dialog_t_02");
  question->Message = Format(GetString_UI("rshop_dialog_b_02"), product->goods->Name, gain);
  question->ItemNameArray = trade.given.Names(" " + GetString_UI("recycle_item_num_format"));
  // Any answer but Yes returns false, which keeps the caller's loop running with the choice as it
  // was. The second question comes only if star gems are among the goods.
  if (co_await Ask(question) != "UIDialogYesButton") co_return false;
  if (trade.given.HasStarGems() && !co_await Confirm("rshop_dialog_t_06", "rshop_dialog_b_06")) co_return false;
  // Two parallel lists: counts[i] belongs to items[i], so both have to be filled in the same pass.
  std::vector<int64_t> items;
  std::vector<int32_t> counts;
  for (auto& [item, count] : trade.given.Entries()) {
    items.push_back(item->ItemNO);
    counts.push_back(count);
  }
  co_return co_await CoOrder(
      visit, product, Api::RecycleItem(Global::system->CharaNO, product->productID, items, counts, {}, trade.Orders()));
}

// The cast gives null for an item that isn't a Chip, so this is only for the two chip tabs. Its
// callers pass Chips and Material.
std::vector<Ref<Chip>> ChipsOf(const Trade& trade, RecycleShopFooterBar::Tab tab) {
  std::vector<Ref<Chip>> chips;
  for (auto& item : trade.offered)
    if (RecycleShopFooterBar::TabOf(item) == tab) chips.push_back(std::dynamic_pointer_cast<Chip>(item));
  return chips;
}

// What the player's filter hides isn't given.
void DropHidden(Trade& trade, const ChipRecycleShopWindow& list, RecycleShopFooterBar::Tab tab) {
  const auto shown = list.Shown();
  // Walks a copy, because Put changes the entries it would otherwise be walking. Goods of other
  // tabs are left alone: this list doesn't show them, which says nothing about a filter.
  for (auto& [item, count] : std::vector(trade.given.Entries()))
    if (RecycleShopFooterBar::TabOf(item) == tab && std::ranges::count(shown, item) == 0) trade.given.Put(item, 0);
}

// Where most of what the player has is found.
RecycleShopFooterBar::Tab FirstTab(const Trade& trade) {
  const auto count = [&](auto tab) { return std::ranges::count(trade.offered, tab, RecycleShopFooterBar::TabOf); };
  const auto chips = count(Chips), material = count(Material), items = count(Items);
  // On a tie the product decides: 3 chips and 2 materials against 5 items opens Chips for a chip
  // and Items for anything else.
  if (chips + material == items) return trade.product->goods->Kind == KindID::Chip ? Chips : Items;
  if (chips + material < items) return Items;
  // Chips go before material however few they are: 1 chip and 9 materials against 4 items still
  // opens Chips. Material comes first only if there are no chips at all.
  return chips == 0 ? Material : Chips;
}

// Where it doesn't matter which goods are given, the first exchange is chosen for the player.
bool IsChosenForPlayer(const RecycleShop::Condition& price) {
  // A RaidChip price counts only with an index other than 0; with index 0 it must qualify by its
  // kind below.
  const bool isRareEnemy =
      RecycleShop::GetConditionGroupType(price) == ConditionGroupType::RaidChip && price.index != 0;
  return isRareEnemy || price.kind == static_cast<int>(KindID::Stack) || price.kind == static_cast<int>(KindID::Chip);
}
}  // namespace

// Runs one exchange from the choice of goods to the order. The outer loop opens a tab; the inner
// one redraws, waits for one touch and applies it to the shared Trade, until another tab is asked
// for or the coroutine returns.
Task CoTradeGoods(ExchangeVisit& visit, Ref<RecycleShop::Shop> shop, Ref<RecycleShop::Product> product) {
  // Held by a Ref because the item window is given the Trade itself, while the code here works on
  // it through a plain reference.
  const auto made = New<Trade>(Trade{product, GoodsFor(visit, *shop, *product), {}});
  Trade& trade = *made;
  // Points at the member but shares ownership of the whole Trade, so the chip windows see the same
  // choice as the item window and keep it alive.
  const Ref<const GivenGoods> given(made, &made->given);
  // Leaves before any window is built, as there would be nothing to put in them.
  if (trade.offered.empty()) co_return co_await CoTellWhatItTakes(shop, product);
  co_await CoWindowHelp({"LM32"});
  LobbyCorranShopScene& screen = visit.screen;
  const Child<RecycleShopFooterBar> bar{screen.world2D, "RecycleShopFooterBar", Hidden};
  const Child<ChipRecycleShopWindow> chips{screen.world2D, "ChipWindow", Hidden};
  const Child<ChipRecycleShopWindow> material{screen.world2D, "ChipMaterialWindow", Hidden};
  const Child<ItemRecycleShopWindow> items{screen.world2D, "ItemWindow", Hidden};
  chips->Setup(ChipGrid::SwitchType::None, SortFilterScene::TradeShop, given);
  material->Setup(ChipGrid::SwitchType::None, SortFilterScene::MaterialChip, given);
  chips->SetupParameters(ChipsOf(trade, Chips));
  material->SetupParameters(ChipsOf(trade, Material));
  items->Setup(made);
  for (auto* list : {&*chips->list.viewport, &*material->list.viewport, &*items->list.viewport}) list->Reset();
  chips->windowTitle->text = material->windowTitle->text = GetString_UI("recycle_shop_chip_pack");
  items->windowTitleText->text = GetString_UI("recycle_shop_item_pack");
  material->detailOff->object->SetActive(false);  // there is nothing more to say about it

  screen.SetGuideMessage("mshop_guide_04");
  // Only if the player holds enough for one whole order; otherwise he starts with nothing chosen.
  bool isFirst = IsChosenForPlayer(product->Price()) && trade.Held() >= product->Requested();
  for (auto tab = FirstTab(trade);;) {
    // For Items this names the chip window, but every use below asks for the tab first.
    const auto& list = tab == Material ? material : chips;
    if (tab == Material) co_await CoTellPremiumEnd();
    tab == Items ? co_await screen.CoOpenWindow(bar, items) : co_await screen.CoOpenWindow(bar, list);
    const auto goods = [&] { return tab == Items ? items->Recommended() : list->Recommended(); };
    // The exchange clears the flag, so only the first tab opened gets a choice made for it. Coming
    // back to a tab doesn't overwrite what the player has chosen.
    if (std::exchange(isFirst, false)) trade.Recommend(goods());

    std::optional<RecycleShopFooterBar::Tab> next;
    while (!next) {
      tab == Items ? items->ShowGiven() : list->ShowGiven(trade.IsFull());
      bar->Show(trade, GainText(trade, visit), tab, goods());
      screen.decide->Enable(trade.IsComplete());
      Press press;
      if (tab == Items) {
        press = co_await CoTouchItem(screen, *items);
        items->Take();
      } else {
        const auto touch = co_await CoTouchChip(screen, *list);
        press = touch.press;
        // Before the count is read, so that a chip the filter has just hidden counts as not given.
        DropHidden(trade, *list, tab);
        const int count = trade.given.CountOf(touch.chosen);
        // Material is given by number. What is already chosen of it is added to the room, since
        // the new number replaces the old: with room for 3 and 2 chosen, up to 5 can be asked for.
        // Any other chip is switched: a count of 0 becomes 1, anything else 0.
        if (touch.chosen && touch.chosen->IsMaterialChip())
          trade.given.Put(touch.chosen, co_await CoAskCount("trade", touch.chosen, count, trade.Room() + count));
        else if (touch.chosen)
          trade.given.Put(touch.chosen, count == 0);
        else if (touch.viewed)
          co_await CoShowChip(touch.viewed);
        // It may have been made a favorite while its details were open, and a favorite must not
        // stay among the given goods.
        if (CommFavoriteItem::IsFavorite(touch.viewed)) trade.given.Put(touch.viewed, 0);
      }
      if (std::erase_if(trade.offered, CommFavoriteItem::IsFavorite) > 0) {  // he has locked it while he looked at it
        // ChipsOf made vectors of its own, so erasing from the offered goods doesn't reach the
        // chip windows until they are filled again.
        chips->SetupParameters(ChipsOf(trade, Chips));
        material->SetupParameters(ChipsOf(trade, Material));
        items->Setup(made);
      }
      if (press.IsLeave()) co_await screen.CoGo();
      // With nothing chosen there is nothing to lose, so the player leaves without being asked.
      if (screen.returnButton->Sent(press) &&
          (trade.given.Sum() == 0 || co_await Confirm("rshop_dialog_t_01", "rshop_dialog_b_01")))
        co_return;
      // False means declined, no room or an order that came to nothing; the player then stays
      // here.
      if (screen.decide->Sent(press) && co_await CoExchange(visit, trade)) co_return;
      if (tab == Items && items->filter->Sent(press)) {
        co_await CoChooseTradeOrder();
        items->Setup(made);
      } else if (tab == Items && items->filterOn->Sent(press)) {
        items->ClearFilter();
      } else if (bar->uiAllSelectButton->Sent(press)) {
        trade.Recommend(goods());
      } else if (bar->Touched(press) != tab) {
        // The inner loop ends only once this holds a tab. The windows and the given goods outlive
        // the change, so one exchange can draw on several tabs.
        next = bar->Touched(press);
      }
    }
    tab = *next;
  }
}
