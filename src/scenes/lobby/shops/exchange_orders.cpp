// What an exchange costs, how much of it fits, and its order.
#include <algorithm>
#include <limits>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/reward_item_util.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "net/calls/items.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/accept_box.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/offer_room.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "scenes/lobby/shops/exchange_visit.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "state/give_away.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/number_dialogs.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using RecycleShop::Product;
using Limit = RoomForGoods::Limit;
using Chip = Parameter::Item::Chip::BaseData;
using Stack = Parameter::Item::Stack::BaseData;
using Button = DialogManager::ButtonID;

namespace {
// Finds the ticket count of a gacha in the visit's news and adds an entry if there is none. The
// pointer leads into the vector, so use it at once: adding another entry may move the counts.
uint32_t* TicketsFor(ExchangeVisit& visit, int32_t gachaNo) {
  auto& tickets = visit.news->scratchTicketList;
  const auto found = std::ranges::find(tickets, gachaNo, &Tarvex::Common::O::Item::ScratchTicketParam::linkGachaNo);
  return found == tickets.end() ? &tickets.emplace_back(Tarvex::Common::O::Item::ScratchTicketParam{gachaNo}).num
                                : &found->num;
}

const Chip* ChipOf(const Ref<Parameter::Item::CommonData>& goods) { return dynamic_cast<const Chip*>(goods.get()); }

// Of chips, or of anything else, that don't take a place any more.
int PlacesFreed(const GivenGoods& given, bool isChips) {
  // An entry frees its place only if all that is held of it is given: 4 out of a stack of 10 free
  // nothing. Material chips are counted in neither group.
  return static_cast<int>(std::ranges::count_if(given.Entries(), [=](auto& entry) {
    const Chip* chip = ChipOf(entry.item);
    return (chip != nullptr) == isChips && !(chip && chip->IsMaterialChip()) &&
           entry.count >= GivenGoods::HeldOf(entry.item);
  }));
}
}  // namespace

// How many pieces of the product the player can still take. Scratch tickets are held against 999,
// so 990 of them leave room for 9; for other goods, the places that the given ones free are added
// first.
int64_t RoomFor(ExchangeVisit& visit, const Product& product, const GivenGoods& given) {
  constexpr int64_t mostTickets = 999;
  if (product.LinkGachaNo() != 0) return mostTickets - *TicketsFor(visit, product.LinkGachaNo());
  RoomForGoods room;
  room.Free(PlacesFreed(given, false), PlacesFreed(given, true));
  return room.For(*product.goods).pieces;
}

// Works out again which limit stands in the way, without counting goods to be given. Points and
// items get a plain notice, the other limits an offer to make room. tooMany appears only in the
// text for chips that aren't material.
Task CoTellNoRoom(Ref<Product> product, int64_t tooMany) {
  const Limit limit = RoomForGoods().For(*product->goods).limit;
  if (limit == Limit::Points) co_return co_await Tell("non_recyclable_title", "point_over_num_recycle");
  if (limit == Limit::Items) co_return co_await Tell("non_recyclable_title", "non_recyclable_body");
  co_await CoOfferRoom(limit, limit == Limit::MaterialChips
                                  ? GetString_UI("acceptbox_materialchip_over_message")
                                  : GetString_UI("chip_over_num_recycle", {{"<%chip_over>", tooMany}}));
}

// Sends the order and carries the reply into the local state. On failure it returns false before
// any of that is touched, so callers can simply stop.
TaskOf<bool> CoOrder(ExchangeVisit& visit, Ref<Product> product, ApiCall<Api::RecycleItemResponse> call) {
  const auto [result, reply] = co_await Global::comm->CoCall(std::move(call));
  if (result.ID != 0) {
    co_await CoFail(result, {.stay = {ResultID::FAILED_ITEM_OPRECOVERY_1PT_MAX}});
    co_return false;
  }
  // A notice holds its number in 16 bits, so what is left is kept within 0 to 32767; 40000 would
  // become 32767.
  constexpr int most = std::numeric_limits<int16_t>::max();
  std::vector<Tarvex::Common::O::Item::RemovedNotice> used;
  for (auto& left : reply->tradeItems)
    used.push_back({left.itemNo, static_cast<int16_t>(std::clamp(left.number, 0, most))});
  // Used goods are taken over only when no points were paid. With points, the new balance is set
  // further down instead.
  if (!reply->tradePoint || reply->tradePoint->masterNo == 0) ReplyNews::TakeUsed(used);
  ReplyNews::Expect(!reply->buyProducts.empty() || reply->updateChargesItem != 0 || reply->chargesItemNum != 0);
  RewardItemUtil::TakeItems(reply->buyProducts);
  // For tickets chargesItemNum is the number gained, so it is added and a negative one counts as
  // 0. Otherwise it is the new balance and replaces the old one.
  if (const int32_t gachaNo = product->LinkGachaNo())
    *TicketsFor(visit, gachaNo) += static_cast<uint32_t>(std::max<int64_t>(reply->chargesItemNum, 0));
  else
    Wallet::Set(reply->updateChargesItem, reply->chargesItemNum);
  if (reply->tradePoint) Wallet::Set(reply->tradePoint->masterNo, reply->tradePoint->number);
  ReplyNews::TakeSideStory(reply->isGearmaidNewStory);
  ReplyNews::TakeOrders(reply->dailyOrderState);

  // The same product can stand in several shops of the visit, and a search result isn't among
  // visit.shops. All copies need the new numbers, or a list would go on showing the old ones.
  std::vector<Ref<Product>> copies{product};  // a search makes others
  for (auto& [id, shop] : visit.shops) copies.insert(copies.end(), shop->products.begin(), shop->products.end());
  for (auto& info : reply->exchangeInfoList)
    for (auto& copy : copies)
      if (copy->productID == info.productID) {
        copy->exchangeableNum = info.exchangeableNum;
        copy->timeLimit = info.timeLimit;
      }

  Global::mainAudio->System_InterfaceShopRegister();
  co_await Tell("rshop_dialog_t_03", "rshop_dialog_b_03");
  if (reply->dailyOrderState) visit.screen.lineText->OrderProgressLineText(*reply->dailyOrderState);
  co_return true;
}

namespace {
// The currencies of the shops, by their type, and the numbers of their texts.
struct Currency {
  int type;
  const char *title, *text;
};
// Type 34 asks under title "rshop_dialog_t_10" with text "rshop_dialog_b_13"; it shares only the
// title with type 9. A type that isn't listed can't be traded in CoTradePoints.
constexpr Currency Currencies[]{{9, "10", "10"},  {19, "11", "11"}, {21, "12", "12"}, {24, "07", "07"},
                                {26, "08", "08"}, {28, "09", "09"}, {34, "10", "13"}};
}  // namespace

// Trades points for a product: it checks the balance, finds the most orders possible, lets the
// player choose a number and sends the order with the whole price.
Task CoTradePoints(ExchangeVisit& visit, Ref<Product> product) {
  const auto& price = product->Price();
  const int64_t point = ItemSerializer::MasterNO::MasterNOToLong(
      {KindID::Charges, static_cast<Definition::Item::TypeID>(price.type),
       static_cast<Definition::Item::SubID>(price.sub), static_cast<uint16_t>(price.index)});
  const auto currency = std::ranges::find(Currencies, price.type, &Currency::type);
  const auto balance = Wallet::Get(point);
  // Past this check the price is at least 1, which the division further down needs.
  if (currency == std::end(Currencies) || !balance || price.requestNum < 1 || product->number < 1)
    co_return co_await Tell("rshop_dialog_t_00", "rshop_dialog_b_00");
  const std::string title = std::string("rshop_dialog_t_") + currency->title,
                    text = std::string("rshop_dialog_b_") + currency->text;
  const int64_t held = balance->amount, request = price.requestNum;
  if (held < request) {
    auto notice = TextDialog(title, text + "_1", Button::Close);
    // Shows what is held, what is asked and the gap: 30 held at a price of 50 leaves 20 missing.
    notice->Message = Format(notice->Message, held, request, request - held);
    co_await Ask(notice);
    co_return;
  }
  // The division gives whole exchanges, so 250 points at 100 each pay for 2. It is at least 1
  // here, and a result of 0 from Orders is told as lack of room.
  const int most = product->Orders(held / request, RoomFor(visit, *product));
  if (most == 0) co_return co_await CoTellNoRoom(product, 1);

  auto question = New<TradePointItemPattern>();
  question->Title = GetString_UI(title);
  question->Message = GetString_UI(text);
  question->LabelCaption = GetString_UI("stack_chip_window_label");
  question->ProductName = product->goods->Name;
  question->HasNum = held;
  question->RequestNum = price.requestNum;
  question->SelectMaxNum = most;
  if (co_await Ask(question) != "UIDialogYesButton") co_return;
  const int orders = question->SelectNum;
  // The server gets the price of all orders together: 2 orders at 100 send 200 points and the
  // number 2.
  co_await CoOrder(
      visit, product,
      Api::RecycleItemByPoint(Global::system->CharaNO, product->productID, point, request * orders, orders));
}

// Trades chips from the pack, the accept box or both for points. It gathers the candidates, cuts
// them to whole exchanges, lists them by name for a last question and then orders.
Task CoTradeRareEnemies(ExchangeVisit& visit, Ref<RecycleShop::Shop> shop, Ref<Product> product) {
  using Tarvex::Common::O::AcceptBox::AcceptBoxParams;
  auto own = GoodsFor(visit, *shop, *product);
  std::erase_if(own, [](auto& item) {
    const Chip* chip = ChipOf(item);
    return !chip || chip->IsMaterialChip();
  });
  const auto reply = co_await Global::comm->CoMust(
      Api::AcceptBoxRecycleItems(Global::player->Personal.CharacterNO, static_cast<uint32_t>(product->shopId)));
  std::vector<AcceptBoxParams> boxed = reply->acceptBoxList;
  std::erase_if(boxed, [](auto& entry) {
    // This chip exists only to ask whether the boxed one is a material chip. Entries of other
    // kinds stay in the list.
    Chip chip;
    static_cast<Parameter::Item::MasterNO&>(chip) = ItemSerializer::MasterNO::LongToMasterNO(entry.masterNo);
    return chip.Kind == KindID::Chip && chip.IsMaterialChip();
  });

  auto source = New<DialogManager::ChoiceEnemyChipDialog>();
  source->ButtonID = Button::TripleCustom;
  source->Message = GetString_UI("rshop_dialog_rare_enemy_point_select_target",
                                 {{"<%packnum>", own.size()}, {"<%boxnum>", boxed.size()}});
  const std::string answer = co_await Ask(source);
  if (answer != "UIDialogFirstButton" && answer != "UIDialogSecondButton" && answer != "UIDialogThirdButton") co_return;
  // The first button gives only from the pack, the second only from the box and the third from
  // both. Any other answer has already ended the trade.
  if (answer == "UIDialogFirstButton") boxed.clear();
  if (answer == "UIDialogSecondButton") own.clear();

  // Whole exchanges: what is left over stays with the player, strengthened chips first.
  std::ranges::stable_sort(own, {}, [](auto& item) {
    const auto& state = ChipOf(item)->Dynamic;
    // False sorts before true and low levels before high ones, so strengthened chips with the
    // highest levels stand last and are the first that the resize below cuts off.
    return std::pair(GiveAway::IsStrengthened(*item), state.Level + state.AbilityLevel);
  });
  // Rounds down to whole exchanges: 7 chips in the pack and 16 in the box at 5 each make 23 / 5 =
  // 4.
  const auto paid = static_cast<int>(own.size() + boxed.size()) / product->Requested();
  if (paid == 0) co_return co_await CoTellWhatItTakes(shop, product);
  const int orders = product->Orders(paid, RoomFor(visit, *product));
  if (orders == 0) co_return co_await CoTellNoRoom(product, 0);
  const auto given = static_cast<std::size_t>(orders * product->Requested());
  // The pack's chips go first and the box fills up the rest. With 7 and 16 chips and 4 orders of
  // 5, all 7 are given and 13 of the box; with one order, 5 of the pack and none of the box.
  own.resize(std::min(own.size(), given));
  boxed.resize(given - own.size());
  const int64_t points = int64_t{orders} * product->number;

  std::vector<std::pair<std::string, int>> counts;
  // Adds one to the name's count or starts it at 1. A vector keeps the names in the order in which
  // they first come up, which the question then shows.
  const auto count = [&](const std::string& name) {
    const auto found = std::ranges::find(counts, name, &std::pair<std::string, int>::first);
    found == counts.end() ? void(counts.emplace_back(name, 1)) : void(++found->second);
  };
  std::vector<int64_t> items, ids;
  ChipMaterial::Chips strengthened;  // the player has chosen none of the chips himself
  for (auto& item : own) {
    count(GiveAway::NameOf(*item));
    items.push_back(item->ItemNO);
    if (GiveAway::IsStrengthened(*item)) strengthened.push_back(std::dynamic_pointer_cast<Chip>(item));
  }
  for (auto& entry : boxed) {
    count(entry.itemName);
    ids.push_back(entry.id);
  }
  auto question = New<DialogManager::AllSaleRareEnemyChipConfirmDialog>();
  question->Title = GetString_UI("rshop_dialog_t_04");
  question->pointValue = points;
  for (auto& [name, number] : counts) question->itemNameList.push_back(Format("{0} × {1}", name, number));
  // The question about strengthened chips comes only after a yes to the trade itself, and both
  // must pass before anything is sent.
  if (co_await Ask(question) != "UIDialogYesButton" || !co_await ChipMaterial::CoMayUse(strengthened)) co_return;
  const std::vector<int32_t> ones(given, 1);
  if (!co_await CoOrder(visit, product,
                        Api::RecycleItem(Global::system->CharaNO, product->productID, items, ones, ids, orders)))
    co_return;
  auto& waiting = Global::account->Account->newAcceptBoxNum;
  // The count is unsigned, so no more is taken off than there is: 2 waiting less 5 given leaves 0
  // and not a huge number.
  waiting -= std::min(waiting, static_cast<uint32_t>(ids.size()));
  Global::quickMenu->uiParameter.isAcceptBox = waiting != 0;
}
