// Finding and buying what other players offer.
#include <algorithm>

#include "base/format.hpp"
#include "base/sort_keys.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/player_shop.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/market/fee.hpp"
#include "scenes/lobby/market/goods_window.hpp"
#include "scenes/lobby/market/offers.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "state/room_for_goods.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using namespace ResultID;
using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using Definition::Item::SortType;
using Offer = Ref<MarketOffer>;
using Offers = std::vector<Offer>;
using Param = Parameter::MyShop::SearchMyShopItemParam;

void Market::TakeItem(const Tarvex::Common::O::Item::CharaItemCommon& item) {
  using namespace ItemSerializer::Inventory;
  // The item goes in before the overflow is worked out, or the result would be that of the old
  // pack.
  AddParameter(*Global::player->Equipment->Inventory, item, Counts::Total);
  Global::item->UpdateItemPackOverFlow();
}

// Takes the new balance as the server tells it, not the difference, so nothing must be subtracted
// beforehand.
void Market::TakeCorran(int64_t corran) { Wallet::Set(static_cast<int64_t>(KindID::Corran), corran); }

namespace {
// Turns the server's finds into offers that the list and the purchase can share. The order asked
// for here matters to the server's search; what the player sees is sorted again by Sort.
TaskOf<Offers> CoFind(Param wanted, Market::SortType order) {
  const auto reply = co_await Global::comm->CoMust(Api::SearchMyShopItem(Global::system->CharaNO, wanted, order));
  Offers offers;
  for (auto& found : reply->searchMyShopParams) {
    auto offer = New<MarketOffer>();
    offer->Setup(ItemSerializer::CommonData::CommonDataConverter(found.charaItem));
    // Both limits start at the number for sale. CoShowOffers later lowers maxSaleNum by what was
    // bought.
    offer->maxSaleNum = offer->maxSelectNum = found.num;
    // The price of one piece; CoBuy and ShowPrice multiply it by the count.
    offer->price = found.value;
    // Counter and owner go back to the server in CoBuy to tell which offer is meant. Counter also
    // settles ties in Sort.
    offer->counter = found.counter;
    offer->owner = found.shopUserNo;
    offers.push_back(offer);
  }
  co_return offers;
}

int KindRank(const Offer& offer) {
  switch (offer->item->Kind) {
    case KindID::Weapon: return 0;
    case KindID::Costume: return 1;
    case KindID::Parts: return 2;
    // Moved up by 3 to stay behind the three kinds ranked above: a kind of value 0 gets rank 3.
    default: return static_cast<int>(offer->item->Kind) + 3;
  }
}
int64_t Price(const Offer& offer) { return offer->price; }
int Rarity(const Offer& offer) { return offer->item->Rarity; }
int Type(const Offer& offer) { return static_cast<int>(offer->item->Type); }
int Sub(const Offer& offer) { return static_cast<int>(offer->item->Sub); }
int SortOrder(const Offer& offer) { return offer->item->SortOrder; }
int64_t Counter(const Offer& offer) { return offer->counter; }

// The chosen key comes first and the fixed ones settle ties. By price, two offers at 500 are still
// ordered by kind, type, sub, sort order and counter, so the list doesn't shuffle between
// showings. Any other type than price or rarity uses the fixed keys alone.
void Sort(Offers& offers, SortType type) {
  static const SortKeys<Offer> rest{Rising(KindRank), Rising(Type), Rising(Sub), Rising(SortOrder), Rising(Counter)};
  const SortKeys<Offer> first = type == SortType::Price    ? SortKeys<Offer>{Rising(Price)}
                                : type == SortType::Rarity ? SortKeys<Offer>{Falling(Rarity)}
                                                           : SortKeys<Offer>();
  SortBy(offers, first + rest);
}

// It stays its buyer's from then on.
bool IsForGood(const MarketOffer& offer) { return offer.item->Kind == KindID::Weapon && offer.item->Rarity > 12; }

// Brings the player's state in line with a successful purchase. The reply carries balances and
// counts as they now stand, so they are written over the old ones.
void TakePurchase(const Tarvex::Common::O::Response::PurchaseMyShopItemResponse& reply) {
  Market::TakeCorran(reply.corran);
  MarketFee::TakeBalances(reply.updateCoin == 1, reply.coin, reply.updateMyShopTicket == 1, reply.myShopTicket);
  ReplyNews::Expect(reply.charaItem != nullptr);
  // The reply may come without an item; balances and tickets are still taken.
  if (reply.charaItem) {
    Market::TakeItem(*reply.charaItem);
    Global::player->NewItemNO.insert(reply.charaItem->itemno);
  }
  // Zero means that no star ticket is concerned.
  if (reply.updateStarTicketMasterNo == 0) return;
  const auto ticket = std::dynamic_pointer_cast<Parameter::Item::Stack::BaseData>(
      Global::item->GetItemByMasterNo(ItemSerializer::MasterNO::LongToMasterNO(reply.updateStarTicketMasterNo)));
  // Without such a stack in the pack there is no count to correct.
  if (!ticket) return;
  ticket->Dynamic.Count = static_cast<int16_t>(reply.starTicket);
  // A stack that is used up leaves the pack instead of staying with a count of 0.
  if (reply.starTicket == 0) Global::player->RemoveItem(ticket->ItemNO);
}

// Refused means that nothing was bought but the offer may still stand, so its window stays open.
// Done and Gone both close it, and Gone lets the list search again.
enum class Purchase { Done, Refused, Gone };

// Asks and checks in turn, and sends the order only when everything has been agreed to. Each way
// out before the call to the server returns Refused and leaves the player's goods as they were.
TaskOf<Purchase> CoBuy(Offer offer, int count) {
  const int64_t price = offer->price * count;
  if (!co_await MarketFee::CoMayTrade(MarketFee::For::Buying)) co_return Purchase::Refused;
  const std::string question = GetString_UI("myshop_dialog_b_09", {{"<%CORRAN>", Format("{0:N0}", price)}});
  if (!co_await ConfirmText("myshop_dialog_t_09", question)) co_return Purchase::Refused;
  const bool hasRoom = RoomForGoods().Take(*offer->item, count) == RoomForGoods::Limit::None;
  // Money is checked before room, so a player short of both hears about the money. An empty string
  // means no objection.
  const std::string refusal = Global::player->Amass.Corran < price ? "04" : hasRoom ? "" : "03";
  if (!refusal.empty()) {
    co_await Tell("myshop_dialog_t_" + refusal, "myshop_dialog_b_" + refusal);
    co_return Purchase::Refused;
  }
  // Asked after the checks, so that nobody confirms a purchase that would then be turned down.
  if (IsForGood(*offer) && !co_await Confirm("myshop_dialog_t_30", "myshop_dialog_b_30")) co_return Purchase::Refused;
  const auto fee = co_await MarketFee::CoChoose(MarketFee::For::Buying);
  // No fee chosen ends the purchase; this differs from a fee whose value is zero.
  if (!fee) co_return Purchase::Refused;

  Parameter::MyShop::PurchaseMyShopItemParam order;
  order.masterNo = ItemSerializer::MasterNO::MasterNOToLong(*offer->item);
  order.itemNo = offer->item->ItemNO;
  // The price of one piece goes out with the count beside it, not the total computed above.
  order.price = offer->price;
  order.num = count;
  order.consumeItem = *fee;
  order.ownerUserNo = offer->owner;
  order.exhibitId = offer->counter;
  const auto reply = co_await Global::comm->CoCall(Api::PurchaseMyShopItem(Global::system->CharaNO, order));
  // Handled apart from the other failures because the player gets an offer here instead of an
  // error, and can try again from the same window.
  if (reply.result.ID == FAILED_ACSHOP_PREMIUM_USER_ONLY) {
    co_await MarketFee::CoOfferPremium(MarketFee::For::Buying);
    co_return Purchase::Refused;
  }
  if (const int result = reply.result.ID; result != 0) {
    co_await CoFail(reply.result,
                    {.stay = {FAILED_MYSHOP_ITEM_SALE, FAILED_MYSHOP_CANCEL_ITEM, FAILED_ITEM_IS_NOT_IN_DISPLAY,
                              FAILED_MYSHOP_NONE_CONSUMEITEM, FAILED_MYSHOP_BAN_ITEM_PURCHASE}});
    // These two results concern the buyer, not the offer, so the window may stay. After any other
    // failure that returns here the offer counts as gone.
    const bool isThere = result == FAILED_MYSHOP_NONE_CONSUMEITEM || result == FAILED_MYSHOP_BAN_ITEM_PURCHASE;
    co_return isThere ? Purchase::Refused : Purchase::Gone;
  }
  // State is updated before the notice, so that it is right while the dialog waits for the player.
  TakePurchase(*reply.response);
  Global::mainAudio->System_InterfaceShopRegister();
  const std::string notice = IsForGood(*offer) ? "31" : "02";
  co_await Tell("myshop_dialog_t_" + notice, "myshop_dialog_b_" + notice);
  co_return Purchase::Done;
}

void ShowPrice(DealWindow& window, const MarketOffer& offer) {
  const int64_t total = offer.price * window.count->value;
  const std::string text = Format("{0:N0}", total);
  window.price->text = Format("{0:N0}", offer.price);
  window.total->text = Global::player->Amass.Corran < total ? "<color=red>" + text + "</color>" : text;
  // For a single piece the total equals the price, so it is hidden, unless the player can't pay
  // it: a price of 500 with 300 in hand shows 500 in red.
  window.total->object->SetActive(window.count->max > 1 || Global::player->Amass.Corran < total);
}

// Starts as Refused, which is what lets the loop in CoShowOffer begin. The count is of use only
// when the end is Done.
struct Deal {
  Purchase end = Purchase::Refused;
  int count = 0;
};

// An offer with its details.
TaskOf<Deal> CoShowOffer(Offer offer) {
  Interlude<DealWindow> page;
  DealWindow& window = *page.window;
  InterludeBase::Screen()->SetGuideMessage("myshop_guide_03");
  window.Setup(*offer, MarketFee::IsForMembers(MarketFee::For::Buying));
  window.priceField->object->SetActive(false);
  window.prices->object->SetActive(false);
  window.decide->Write(GetString_UI("myshop_dialog_t_09"));
  // Filled in before the window opens, so that it doesn't open with empty prices.
  ShowPrice(window, *offer);
  co_await page.CoOpen();
  Deal deal;
  // A refusal brings the player back to the same window, where he may change the count and try
  // again.
  while (deal.end == Purchase::Refused) {
    const auto press = co_await page.CoNext();
    // Leaving without a purchase returns Refused, on which the list does nothing.
    if (!press) break;
    if (window.decide->Sent(*press)) {
      deal.count = window.count->value;
      deal.end = co_await CoBuy(offer, deal.count);
    } else if (!window.count->MessageControl(*press)) {
      // Gets just the presses that neither the button nor the counter has taken.
      window.details->MessageControl(press->message);
    }
    // The press may have changed the count or the money, and both show in the total.
    ShowPrice(window, *offer);
  }
  co_await page.CoEnd();
  co_return deal;
}
}  // namespace

// Shows the finds until the player leaves. A null sort disables the button and orders by price;
// otherwise the choice is written through the pointer, so the caller has it afterwards. Two types
// are called SortType here: the market's own goes to the search, the item's orders the list.
Task Market::CoShowOffers(Param wanted, SortType order, View view, Definition::Item::SortType* sort) {
  using ItemSort = Definition::Item::SortType;
  constexpr int PerPage = 20;
  constexpr double SecondsBetweenSearches = 30;
  Offers offers = co_await CoFind(wanted, order);
  DateTime searched = DateTime::Now();

  Interlude<GoodsWindow> page;
  GoodsWindow& window = *page.window;
  window.windowTitle->text = GetString_UI("myshop_search_result_title");
  window.sortButton->Enable(sort);
  const auto guide = [&] {
    if (view != View::Prices) InterludeBase::Screen()->SetGuideMessage("myshop_guide_02");
  };
  // Sorts offers itself, not a copy, because a touched row is used as an index into it. After any
  // change to offers the window must be given the goods again, or rows and offers no longer match.
  const auto sorted = [&] {
    const ItemSort by = sort ? *sort : ItemSort::Price;
    Sort(offers, by);
    window.sortButton->Write(LobbyUtility::getSorttypeText(by));
    return GoodsWindow::Goods(offers.begin(), offers.end());
  };
  const auto show = [&] { window.Show(sorted(), PerPage, ItemUI::UIViewType::myshopSearch); };
  guide();
  show();
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext()) {
    if (sort && window.sortButton->Sent(*press)) {
      *sort = *sort == ItemSort::Price    ? ItemSort::Rarity
              : *sort == ItemSort::Rarity ? ItemSort::Standard
                                          : ItemSort::Price;
      window.ShowSorted(sorted());
    }
    const auto touched = window.Touched(*press);
    if (!touched) continue;
    // Copied, so that the offer lives on while the list is sorted, trimmed or replaced.
    const Offer offer = offers[*touched];
    // In this view the goods can be looked at but not bought.
    if (view == View::Prices) {
      co_await CoShowItem(offer->item, ItemDetailView{.count = offer->maxSaleNum});
      continue;
    }
    const Deal deal = co_await CoShowOffer(offer);
    // CoShowOffer has put up its own guide message, so this page's is restored.
    guide();
    if (deal.end == Purchase::Done) {
      // Buying 2 of 5 leaves the offer with 3; buying all 5 leaves 0, and the next line drops it.
      offer->maxSaleNum -= deal.count;
      std::erase_if(offers, [](auto& each) { return each->maxSaleNum <= 0; });
      show();
    } else if (deal.end == Purchase::Gone && (DateTime::Now() - searched).TotalSeconds() >= SecondsBetweenSearches) {
      // Searched again at most once in 30 seconds. If an offer proves gone 12 seconds after the
      // last search, the list stays as it is, with that offer still in it.
      offers = co_await CoFind(wanted, order);
      // Restarts the wait, and only after the reply has come.
      searched = DateTime::Now();
      show();
    }
  }
  co_await page.CoEnd();
}
