/*
 * Runs the seller's side of the market: putting items on sale, taking them back and collecting the
 * money. Each of the three entry points opens a page, loops over its presses and sends to the
 * server what the player asks for. The helpers report how that went, and the loops decide by it
 * whether to go on, draw again or close. FAILED_MYSHOP_SHIP_RETURN_CODE closes the page in all
 * three. Items and money that come with a reply are handed to Market::TakeItem and
 * Market::TakeCorran.
 */
#include "scenes/lobby/market/selling.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/costume.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/item.hpp"
#include "net/messages/player_shop.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/market/fee.hpp"
#include "scenes/lobby/market/goods_window.hpp"
#include "scenes/lobby/market/offers.hpp"
#include "scenes/lobby/market/selling_windows.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/quick_menu.hpp"

using namespace ResultID;
using namespace Tarvex::Common::O::Response;
using Contents::Text::Database::GetString_UI;
using Entry = Ref<ItemUIParameter>;

namespace {
constexpr int MostOffers = 30;

int64_t MasterNoOf(const ItemUIParameter& entry) { return ItemSerializer::MasterNO::MasterNOToLong(*entry.item); }

TaskOf<std::vector<Entry>> CoFetchOffers() {
  const auto reply = co_await Global::comm->CoMust(Api::GetDisplayMyShopItem(Global::player->CharacterNO()));
  std::vector<Entry> offers;
  for (auto& own : reply->onDisplayMyShopParams) {
    auto offer = New<ItemUIParameter>();
    offer->Setup(ItemSerializer::CommonData::CommonDataConverter(own.charaItem));
    // An offer can be taken back up to the number that is on sale.
    offer->maxSaleNum = offer->maxSelectNum = own.num;
    offer->price = own.value;
    offers.push_back(offer);
  }
  co_return offers;
}

// ---- Putting an item on sale

// Full: the server takes no more now, and the player begins anew.
enum class Offering { Back, Done, Full };

constexpr int64_t LowestPrice = 1000;
// Empty when the field doesn't hold a number, which CoOffer refuses like a price that is too low.
std::optional<int64_t> PriceIn(const DealWindow& window) { return TryParse<int64_t>(window.priceField->textField); }

void ShowPrice(DealWindow& window) {
  constexpr int64_t much = 1'000'000, veryMuch = 10'000'000;
  window.priceField->SetNum(window.priceField->textField);
  const auto price = PriceIn(window);
  // Without a number there is nothing to work out, and total and colour stay as they were.
  if (!price) return;
  const Color color = *price >= veryMuch ? Color{1, 0, 0}
                      : *price >= much   ? Color{1, 235 / 255.0f, 4 / 255.0f}
                                         : Color();
  // The player types the price without tax and sees it with tax: 1000 gives 1,050. The colour goes
  // by the price without tax, yellow from 1,000,000 and red from 10,000,000.
  window.total->text = Format("{0:N0}", Market::WithTax(*price));
  window.total->color = window.priceField->Text->color = color;
}

// What the item means to a companion is lost with it.
bool HasStarGems(const ItemUIParameter& entry) {
  // The check for null comes first, so an item that is neither a costume nor a part gives false. A
  // value of 0 counts as having some.
  const auto has = [](const auto* worn) { return worn && worn->Dynamic.IsFondness && worn->Dynamic.FondnessVal >= 0; };
  return has(entry.As<Parameter::Item::Costume::BaseData>()) || has(entry.As<Parameter::Item::Parts::BaseData>());
}

TaskOf<bool> CoConfirm(Entry entry, int count, int64_t price) {
  auto question = New<DialogManager::DisplayItem>();
  question->Title = GetString_UI("myshop_dialog_t_12");
  question->Message = GetString_UI("myshop_dialog_b_12");
  question->ItemInfo = {{entry->name, count, Market::WithTax(price)}};
  if (co_await Ask(question) != "UIDialogYesButton") co_return false;
  // The second question comes just for items with star gems, and then both need a yes.
  co_return !HasStarGems(*entry) || co_await Confirm("myshop_dialog_t_32", "myshop_dialog_b_32");
}

// Nothing is sent until price, right to trade, fee and confirmation are all there. A result of
// Back leaves the price window open for another try.
TaskOf<Offering> CoOffer(Entry entry, int count, std::optional<int64_t> price) {
  // 1000 itself is allowed.
  if (!price || *price < LowestPrice) {
    auto refusal = TextDialog("myshop_dialog_t_15", "myshop_dialog_b_15", DialogManager::ButtonID::Close);
    refusal->Message = GetString_UI("myshop_dialog_b_15", {{"<%CORRAN>", Format("{0:N0}", LowestPrice)}});
    co_await Ask(refusal);
    co_return Offering::Back;
  }
  if (!co_await MarketFee::CoMayTrade(MarketFee::For::Selling)) co_return Offering::Back;
  const auto fee = co_await MarketFee::CoChoose(MarketFee::For::Selling);
  if (!fee || !co_await CoConfirm(entry, count, *price)) co_return Offering::Back;

  // The price goes out as it was typed, without tax.
  const Parameter::MyShop::DisplayMyShopItemParam order{MasterNoOf(*entry), entry->itemID, *price, count, *fee};
  const auto reply = co_await Global::comm->CoCall(Api::DisplayMyShopItem(Global::player->CharacterNO(), order));
  const int result = reply.result.ID;
  // The offer of membership can lead to another scene, which is why CoSetPrice looks for that
  // after this returns.
  if (result == FAILED_ACSHOP_PREMIUM_USER_ONLY) {
    co_await MarketFee::CoOfferPremium(MarketFee::For::Selling);
    co_return Offering::Back;
  }
  if (result != 0) {
    co_await CoFail(reply.result, {.stay = {FAILED_MYSHOP_DISPLAY_OVER, FAILED_MYSHOP_SHIP_RETURN_CODE,
                                            FAILED_MYSHOP_NONE_CONSUMEITEM, FAILED_MYSHOP_BAN_ITEM_DISPLAY,
                                            FAILED_MYSHOP_NO_HAVE_PASS_FOR_RARE_ITEM}});
    // For these two the goods window closes as well. After other failures the price window stays
    // open.
    const bool isFull = result == FAILED_MYSHOP_DISPLAY_OVER || result == FAILED_MYSHOP_SHIP_RETURN_CODE;
    co_return isFull ? Offering::Full : Offering::Back;
  }
  const DisplayMyShopItemResponse& news = *reply.response;
  MarketFee::TakeBalances(news.updateCoin == 1, news.coin, news.updateMyShopTicket == 1, news.MyShopTicket);
  // Tells how many are left and how many went: 3 out of a stack of 10 gives 7 and 3.
  ReplyNews::TakeUsed(
      {{entry->itemID, static_cast<int16_t>(entry->GetStackCount() - count), static_cast<int16_t>(count)}});
  if (news.charaItem) Market::TakeItem(*news.charaItem);  // the rest of a stack
  co_await Tell("myshop_dialog_t_14", "myshop_dialog_b_14");
  co_return Offering::Done;
}

TaskOf<Offering> CoSetPrice(Entry entry) {
  Interlude<DealWindow> page;
  DealWindow& window = *page.window;
  window.Setup(*entry, MarketFee::IsForMembers(MarketFee::For::Selling));
  window.price->object->SetActive(false);
  window.total->object->name = "For one, with tax";
  window.priceField->textField = std::to_string(LowestPrice);
  window.decide->object->name = "UIDisplayButton";
  window.decide->Write(GetString_UI("myshop_dialog_t_12"));
  ShowPrice(window);
  co_await page.CoOpen();
  Offering end = Offering::Back;
  // Back from CoOffer means that nothing was put on sale, so the window stays. Done and Full close
  // it.
  while (end == Offering::Back) {
    const auto press = co_await page.CoNext();
    if (!press) {
      // Going back has to be confirmed, and a no leaves the window open.
      if (co_await Confirm("myshop_dialog_t_13", "myshop_dialog_b_13")) break;
    } else if (window.decide->Sent(*press)) {
      end = co_await CoOffer(entry, window.count->value, PriceIn(window));
      if (Global::quickMenu->sceneParameter.IsOrderSceneName()) break;  // to become a member
    } else if (window.prices->Sent(*press)) {
      Parameter::MyShop::SearchMyShopItemParam same;
      same.SetItemMasterNO(MasterNoOf(*entry));
      co_await Market::CoShowOffers(same, Market::ByPrice, Market::View::Prices);
    } else if (!window.count->MessageControl(*press)) {
      // Gets what neither the buttons nor the count took.
      window.details->MessageControl(press->message);
    }
    // Comes after each press that keeps the window open, so that total and colour follow the price
    // field.
    ShowPrice(window);
  }
  co_await page.CoEnd();
  co_return end;
}
}  // namespace

Task Market::CoSell(GoodsOrders& orders) {
  if (!co_await MarketFee::CoMayTrade(MarketFee::For::Selling)) co_return;
  // Fetched once and then counted down: with 12 on sale 18 are free, and each success takes one
  // off without asking the server again.
  int freeOffers = MostOffers - static_cast<int>((co_await CoFetchOffers()).size());
  InterludeBase::Screen()->SetGuideMessage("myshop_guide_06");
  Interlude<GoodsToSellWindow> page;
  // The orders belong to the caller. They are put into the tabs here and read back after each
  // press, so they outlast the page.
  for (std::size_t tab = 0; tab < orders.size(); ++tab) page.window->SortOf(tab, orders[tab]);
  page.window->Setup(freeOffers);
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext()) {
    page.window->MessageControl(press->message);
    for (std::size_t tab = 0; tab < orders.size(); ++tab) orders[tab] = page.window->SortOf(tab);
    if (!page.window->chosen) continue;
    // exchange empties chosen, or the next press would open the price window for the same item
    // again.
    const Offering end = co_await CoSetPrice(std::exchange(page.window->chosen, nullptr));
    if (end == Offering::Full) break;
    if (end == Offering::Done) page.window->Setup(--freeOffers);
  }
  co_await page.CoEnd();
}

// ---- Taking it back

namespace {
using Entries = std::vector<Entry>;

// The server's result; none when nothing has changed.
TaskOf<std::optional<int>> CoTakeBackPicked(Entries picked) {
  auto question = New<DialogManager::GetItem>();
  question->Title = GetString_UI("myshop_dialog_t_21");
  question->Message = GetString_UI("myshop_dialog_b_21");
  // These lists run in step with counts: the same place in each tells of the same offer. Counts
  // are sent for single items too, though the question shows them for stacks alone.
  std::vector<int64_t> items, sorts;
  std::vector<uint32_t> counts;
  for (auto& entry : picked) {
    const bool isStack = entry->item->Kind == Definition::Item::KindID::Stack;
    const std::string count = isStack ? " " + Format(GetString_UI("recycle_item_num_format"), entry->saleNum) : "";
    question->ItemNameArray.push_back(entry->name + count);
    items.push_back(entry->item->ItemNO);
    sorts.push_back(MasterNoOf(*entry));
    counts.push_back(static_cast<uint32_t>(entry->saleNum));
  }
  // Nothing has been sent yet, so there is no result.
  if (co_await Ask(question) != "UIDialogYesButton") co_return std::nullopt;
  const auto reply =
      co_await Global::comm->CoCall(Api::CancelMyShopItem(Global::player->CharacterNO(), items, counts, sorts));
  const int result = reply.result.ID;
  // Without room for the items this counts as no change, so the caller doesn't fetch the offers
  // again.
  if (result == FAILED_MYSHOP_STACK_ITEM_OVER || result == FAILED_MYSHOP_ITEMPACK_OVER) {
    co_await Tell("myshop_dialog_t_17", "myshop_dialog_b_17");
    co_return std::nullopt;
  }
  if (result != 0) {
    co_await CoFail(reply.result, {.stay = {FAILED_MYSHOP_CANCEL_ITEM, FAILED_MYSHOP_SHIP_RETURN_CODE}});
  } else {
    ReplyNews::Expect(!reply.response->charaItem.empty());
    for (auto& item : reply.response->charaItem) Market::TakeItem(item);
    co_await Tell("myshop_dialog_t_16", "myshop_dialog_b_16");
  }
  // 0 on success. Other failures are passed on as well, and the caller then fetches the offers
  // anew or closes.
  co_return result;
}
}  // namespace

Task Market::CoTakeBack() {
  InterludeBase::Screen()->SetGuideMessage("myshop_guide_08");
  Interlude<OwnOffersWindow> page;
  OwnOffersWindow& window = *page.window;
  window.Setup(co_await CoFetchOffers(), MostOffers);
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext()) {
    if (window.decide->Sent(*press)) {
      const auto result = co_await CoTakeBackPicked(window.Picked());
      // An empty result equals no code, so this is false when nothing has changed.
      if (result == FAILED_MYSHOP_SHIP_RETURN_CODE) break;
      // Asks whether there is a result, not whether it differs from 0: success has to bring the
      // new list too.
      if (result) window.Setup(co_await CoFetchOffers(), MostOffers);
    } else if (window.MessageControl(press->message) && window.viewed) {
      // Taken out of the window, so that a later press doesn't show the same offer again.
      const Entry viewed = std::exchange(window.viewed, nullptr);
      co_await CoShowItem(viewed->item, ItemDetailView{.count = viewed->maxSaleNum});
    }
  }
  co_await page.CoEnd();
}

// ---- The money

namespace {
std::vector<Parameter::MyShop::SalesInfo> SalesOf(const GetUserShopSalesLogResponse& log) {
  std::vector<Parameter::MyShop::SalesInfo> sales;
  DateTime day;
  for (auto& sale : log.salesLogs) {
    // The offset is added before the day is taken, so days break at local midnight: with an offset
    // of nine hours, a sale at 20:00 UTC falls on the next day.
    const DateTime date = sale.salesDate + UtcOffset();
    // exchange stores this day and gives back the one before, so a sale is marked when its day
    // differs from that of the sale ahead of it. The first is compared with an empty date. Sales
    // of one day have to stand together for this.
    const bool isNewDay = date.Date() != std::exchange(day, date.Date());
    sales.push_back({date, LobbyUtility::GetItemName(sale.masterNo), sale.num, sale.income, sale.buyerName,
                     sale.isCollect, isNewDay});
  }
  return sales;
}

TaskOf<int> CoCollect() {
  const auto reply = co_await Global::comm->CoCall(Api::CollectionMyShopItem(Global::player->CharacterNO()));
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {FAILED_ITEM_CORRAN_MAX, FAILED_MYSHOP_SHIP_RETURN_CODE}});
  } else {
    Market::TakeCorran(reply.response->corran);
    co_await Tell("myshop_dialog_t_22", "myshop_dialog_b_22");
  }
  // The caller needs the code itself: 0 updates the page, one failure closes it, and others leave
  // it as it is.
  co_return reply.result.ID;
}

TaskOf<Ref<GetUserShopSalesLogResponse>> CoFetchSales() {
  co_return co_await Global::comm->CoMust(Api::GetUserShopSalesLog(Global::player->CharacterNO()));
}
}  // namespace

Task Market::CoShowSales() {
  InterludeBase::Screen()->SetGuideMessage("myshop_guide_04");
  const auto log = co_await CoFetchSales();
  Interlude<SalesWindow> page;
  SalesWindow& window = *page.window;
  window.sales = SalesOf(*log);
  window.Show(log->totalCorran);
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext()) {
    if (!window.decide->Sent(*press)) continue;
    const int result = co_await CoCollect();
    if (result == FAILED_MYSHOP_SHIP_RETURN_CODE) break;
    if (result != 0) continue;
    // The page is brought up to date without fetching the log again: the sales on it count as
    // collected, and 0 is left to collect.
    for (auto& sale : window.sales) sale.isCollect = true;
    window.Show(0);
  }
  co_await page.CoEnd();
}
