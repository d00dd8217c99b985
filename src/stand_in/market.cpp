/*
 * Runs a market on which the player buys, offers and takes back goods and collects what his sales
 * brought in. AddOffer puts in offers, both the starting ones and the player's, and Move brings
 * goods from an offer into the pack. Requests that touch several things at once work on a copy of
 * the account and write it back at the end, so a failure halfway changes nothing there. Sales
 * arise when the sales log is asked for, and their money waits in the log until it is collected.
 */
#include <algorithm>

#include "base/number.hpp"
#include "model/item/master_no.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "net/messages/player_shop.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"

using namespace StandInGoods;
using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Tarvex::Common::O::Item::WeaponExParams;
using Offer = Tarvex::Common::O::Shop::SearchMyShopParam;
using Weapon = Parameter::Item::Weapon::Dynamic;

namespace {
// The offer's counter is added to it: offer 7 holds item 60000007. GiveBack finds offers by this
// number.
constexpr int64_t FirstNumber = 60'000'000;  // of items on the market
constexpr int MostOffers = 30;               // of one player

// Anything but a weapon gives a default Weapon, so searches can compare the same fields for all
// goods.
Weapon WeaponOf(const CharaItemCommon& item) {
  Weapon weapon;
  if (SortOf(item).Kind == KindID::Weapon) ItemSerializer::ReadWords(item, weapon);
  return weapon;
}

// As many of it: part of a stack, or the thing itself.
CharaItemCommon PartOf(CharaItemCommon item, int count) {
  SetCount(item, count);
  return item;
}

void AddOffer(StandInAccount& account, CharaItemCommon item, int count, int64_t price, int32_t owner,
              const std::string& name) {
  Offer& offer = account.offers.emplace_back();
  // Counters go up with each offer and aren't taken from the length of the list, so one that is
  // sold or cancelled doesn't free its number.
  offer.counter = ++account.lastOffer;
  offer.shopUserNo = owner;
  offer.shopPlayerIDName = name;
  offer.num = count;
  offer.value = price;
  // Codes of 0 are empty places and don't count.
  offer.elementNum =
      static_cast<int16_t>(std::ranges::count_if(WeaponOf(item).ElementCodes, [](uint16_t code) { return code != 0; }));
  // The stored item holds just what is offered, under a market number instead of its number in the
  // pack.
  item = PartOf(item, count);
  item.itemno = FirstNumber + offer.counter;
  offer.charaItem = New<CharaItemCommon>(item);
}

// Into the player's pack, all of it or nothing. What the pack has of it then.
std::optional<CharaItemCommon> Move(StandInAccount& account, Offer& offer, int count) {
  const CharaItemCommon part = PartOf(*offer.charaItem, count);
  // Nothing has changed yet when there is no room, so an empty result leaves account and offer as
  // they were.
  if (!account.HasRoomFor(part)) return {};
  const int64_t number = account.Give(part)->itemno;
  offer.num -= count;
  // Erases the offer when nothing is left of it. The reference passed in may then be gone or mean
  // another offer, so callers mustn't use it after Move.
  std::erase_if(account.offers, [](auto& each) { return each.num <= 0; });
  // Looked up again to tell the whole stack: if 2 are added to a stack of 3, the result says 5.
  return *std::ranges::find(account.details.itemsInPack, number, &CharaItemCommon::itemno);
}

// Premium players trade for nothing.
bool PayFee(StandInAccount& account, int64_t way) {
  constexpr int64_t nothing = 0, coin = 1, ticket = 2;
  if (way == nothing) return account.IsPremium();
  // Any other way of paying has no purse and is refused, like an empty one. Checking for 0 first
  // also keeps the unsigned count from wrapping around.
  uint32_t* purse = way == coin ? &account.plumkinCoin : way == ticket ? &account.shopTickets : nullptr;
  if (!purse || *purse == 0) return false;
  --*purse;
  return true;
}

template <class Reply>
void TellFee(const StandInAccount& account, Reply& reply) {
  reply.updateCoin = reply.updateMyShopTicket = 1;
  reply.coin = account.plumkinCoin;
  // The replies spell this field in two ways; the right one is picked when the template is
  // compiled.
  if constexpr (requires { reply.myShopTicket; })
    reply.myShopTicket = account.shopTickets;
  else
    reply.MyShopTicket = account.shopTickets;
}

// The number under which the market's search knows the sort of an item. Types are counted from 0 there.
int CategoryOf(const CharaItemCommon& item) {
  constexpr int gammaWeapons = 14;
  switch (SortOf(item).Kind) {
    case KindID::Weapon: {
      // Weapons without extras, or with extras of another class, give null here and count as
      // ordinary weapons.
      const auto* extras = dynamic_cast<const WeaponExParams*>(item.exparams.get());
      return extras && extras->gammaflag ? gammaWeapons : 0;
    }
    case KindID::Addon: return 1;
    case KindID::Costume:
    case KindID::Parts: return 2;
    case KindID::PetEgg: return 10;
    default: return 3;
  }
}
int TypeOf(const CharaItemCommon& item) {
  const auto sort = SortOf(item);
  const int type = static_cast<int>(sort.Type) - 1;
  // Costumes and parts share category 2, where costumes are type 0. Parts follow in pairs: types 1
  // and 2 give 1, types 3 and 4 give 2.
  return sort.Kind == KindID::Costume ? 0 : sort.Kind == KindID::Parts ? type / 2 + 1 : type;
}

bool IsWanted(const StandInCall& call, const Offer& offer) {
  const CharaItemCommon& item = *offer.charaItem;
  const Weapon weapon = WeaponOf(item);
  // Each field has its own value for "no matter", 0 or -1, because 0 is a real category and a real
  // type.
  const auto isAny = [&](const char* field, int64_t any, int64_t value) {
    return call.Number(field) == any || call.Number(field) == value;
  };
  const auto isEnough = [&](const char* field, int64_t value) { return value >= call.Number(field); };
  // All the abilities asked for have to be on the item, in any order. A field of 0 asks for
  // nothing; any other rules out goods that aren't weapons.
  for (const char* field : {"ELEMENTMASTERNO1", "ELEMENTMASTERNO2", "ELEMENTMASTERNO3", "ELEMENTMASTERNO4"})
    if (call.Number(field) != 0 && std::ranges::count(weapon.ElementCodes, call.Number(field)) == 0) return false;
  const int64_t most = call.Number("MAXVALUE");
  const bool isRarityExact = call.Number("RARITYCONDITION") == 1;
  // Players don't find their own offers. The attribute is shifted by one because 0 asks for any,
  // so attribute 2 is searched as 3. Potential is just there or not, 1 or 0. A rarity of 0 counts
  // as 1 for the lower limit, but an exact search compares it as it is. A highest price of 0 means
  // no limit.
  return offer.shopUserNo != call.account.userNo && isAny("ITEMMASTERNO", 0, item.masterno) &&
         (isAny("ITEMKIND", -1, CategoryOf(item)) || call.Number("ITEMKIND2") == CategoryOf(item)) &&
         isAny("ITEMTYPE", -1, TypeOf(item)) && isAny("ATTRIBUTE", 0, static_cast<int8_t>(weapon.Attribute) + 1) &&
         isEnough("ATTRIBUTEVALUE", weapon.AttributeValue) && isEnough("GRINDVALUE", weapon.Grind) &&
         isEnough("ELEMENTNUM", offer.elementNum) && isEnough("POTENTIAL", weapon.PotentialID != 0) &&
         isEnough("RARITY", std::max<int64_t>(item.rarity, 1)) &&
         (!isRarityExact || call.Number("RARITY") == item.rarity) && isEnough("MINVALUE", offer.value) &&
         (most == 0 || offer.value <= most);
}

void Sell(StandInCall& call, PurchaseMyShopItemResponse& reply) {
  // Goods, money and fee all change on this copy, which is dropped unless every check passes.
  StandInAccount after = call.account;
  const auto offer = std::ranges::find(after.offers, call.Number("EXHIBITID"), &Offer::counter);
  const int64_t count = call.Number("NUM");
  // Owner and price have to match what the buyer was shown, and the count has to be from 1 to what
  // is left.
  if (offer == after.offers.end() || offer->shopUserNo != call.Number("OWNERUSERNO") ||
      offer->value != call.Number("PRICE") || count < 1 || count > offer->num) {
    call.result = ResultID::FAILED_MYSHOP_ITEM_SALE;
    return;
  }
  // Has to be worked out before Move, which may erase the offer. The value is for one piece: 5 at
  // 1050 cost 5250.
  const int64_t price = offer->value * count;
  const auto item = Move(after, *offer, static_cast<int>(count));
  // Later checks overwrite the result of earlier ones, so a missing fee is reported rather than
  // missing money, and missing money rather than a full pack.
  if (!item) call.result = ResultID::FAILED_MYSHOP_ITEMPACK_OVER;
  if (after.details.corran < price) call.result = ResultID::FAILED_CORRAN_IS_SHORTAGE;
  if (!PayFee(after, call.Number("CONSITEM"))) call.result = ResultID::FAILED_MYSHOP_NONE_CONSUMEITEM;
  if (call.result != 0) return;
  after.details.corran -= price;
  call.account = after;
  reply.charaItem = New<CharaItemCommon>(*item);
  reply.corran = after.details.corran;
  TellFee(after, reply);
}

void TakeOffer(StandInCall& call, DisplayMyShopItemResponse& reply) {
  StandInAccount after = call.account;
  const int64_t number = call.Number("ITEMNO"), price = call.Number("PRICE");
  // AddOffer still reads this item after Take has changed the copy, so it has to be done before
  // call.account is replaced.
  const auto* item = call.Find(number);
  const int count = static_cast<int>(call.Number("NUM"));
  constexpr int64_t lowest = 1000;
  if (!item || !call.MayGive({{number, count}})) return;
  // The price is for one piece and before tax. The master number has to match, so that the request
  // means the item that really has this number.
  if (price < lowest || IsChip(*item) || item->commonflag8 != 0 || call.Number("MASTERNO") != item->masterno)
    call.result = ResultID::FAILED_MYSHOP_BAN_ITEM_DISPLAY;
  if (std::ranges::count(after.offers, after.userNo, &Offer::shopUserNo) >= MostOffers)
    call.result = ResultID::FAILED_MYSHOP_DISPLAY_OVER;
  if (!after.Take(number, count)) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  if (!PayFee(after, call.Number("CONSITEM"))) call.result = ResultID::FAILED_MYSHOP_NONE_CONSUMEITEM;
  if (call.result != 0) return;
  // Buyers pay 5 percent more than the seller asks. Multiplying first keeps the precision: 1001
  // becomes 105105 / 100, so 1051.
  AddOffer(after, *item, count, price * 105 / 100, after.userNo, after.character.charaname);
  call.account = after;
  auto& pack = call.account.details.itemsInPack;
  const auto rest = std::ranges::find(pack, number, &CharaItemCommon::itemno);
  // Null tells that the whole stack went to the market; otherwise this is what remains in the
  // pack.
  reply.charaItem = rest == pack.end() ? nullptr : New<CharaItemCommon>(*rest);
  TellFee(after, reply);
}

void GiveBack(StandInCall& call, CancelMyShopItemResponse& reply) {
  StandInAccount after = call.account;
  // The lists belong together place by place; if one is longer, its surplus is ignored.
  const auto numbers = call.List("ITEMNO"), counts = call.List("NUM");
  for (std::size_t i = 0; i < std::min(numbers.size(), counts.size()); ++i) {
    const int count = TryParse<int>(counts[i]).value_or(0);
    // Searched anew for each pair, because Move may have erased an offer. Offers of others are
    // never matched, even with the right number.
    const auto offer = std::ranges::find_if(after.offers, [&](auto& each) {
      return each.shopUserNo == after.userNo && std::to_string(each.charaItem->itemno) == numbers[i];
    });
    if (offer == after.offers.end() || count < 1 || count > offer->num) {
      call.result = ResultID::FAILED_MYSHOP_CANCEL_ITEM;
      return;
    }
    const auto item = Move(after, *offer, count);
    if (!item) {
      call.result = ResultID::FAILED_MYSHOP_STACK_ITEM_OVER;
      return;
    }
    reply.charaItem.push_back(*item);
  }
  // Reached when every pair has worked. One that fails returns earlier, and the moves before it
  // are lost with the copy.
  call.account = after;
}

// What somebody pays at most. Shops tell what goods are worth, but don't buy premium sets.
int64_t DearestPriceOf(const CharaItemCommon& item) {
  constexpr int64_t lowest = 1050, premiumSet = 100'000;
  const bool isPremiumSet = IsStack(item) && SortOf(item).Type == Definition::Item::TypeID::StackTicket;
  // Thirty times the sale value of one piece: 50 gives 1500, while 20 would give 600 and is raised
  // to 1050. That is the lowest price TakeOffer accepts, 1000, with its tax, so an offer at that
  // price always finds a buyer.
  return isPremiumSet ? premiumSet : std::max<int64_t>(30 * item.saleValue, lowest);
}

// Whenever the player looks, somebody has bought what he has offered longest, if it isn't too dear.
void BuyFromPlayer(StandInAccount& account) {
  // New offers are added at the end, so the first match is the oldest. One that is too dear
  // doesn't hold up those behind it.
  const auto offer = std::ranges::find_if(account.offers, [&](auto& each) {
    return each.shopUserNo == account.userNo && each.value <= DearestPriceOf(*each.charaItem);
  });
  if (offer == account.offers.end()) return;
  // The newest sale goes to the front of the log.
  auto& sale = *account.sales.emplace(account.sales.begin());
  sale.salesDate = DateTime::UtcNow();
  sale.masterNo = offer->charaItem->masterno;
  sale.num = offer->num;
  // Rounds up to undo the rounding down in TakeOffer: 1051 gives 105204 / 105, so 1001 again. The
  // whole offer is sold at once, hence the factor.
  sale.income = (offer->value * 100 + 104) / 105 * offer->num;  // without the tax
  sale.buyerUserNo = 2001;
  sale.buyerName = "Bea";
  // Has to come last, because the sale is filled in from the offer.
  account.offers.erase(offer);
}

int64_t MoneyWaiting(const StandInAccount& account) {
  int64_t sum = 0;
  for (auto& sale : account.sales) sum += sale.isCollect ? 0 : sale.income;
  return sum;
}
}  // namespace

void StandInAccount::OpenMarket() {
  using enum Definition::Item::TypeID;
  const struct {
    KindID kind;
    Definition::Item::TypeID type;
    uint16_t index;
    int count;
    int64_t price;
    const char* owner;
    std::vector<int> abilities = {};
  } goods[]{{KindID::Weapon, WeaponSword, 2, 1, 5250, "Cyril", {1, 2}},
            {KindID::Weapon, WeaponSword, 2, 1, 3150, "Dora"},
            {KindID::Weapon, WeaponAssaultRifle, 3, 1, 2100, "Dora", {1}},
            {KindID::Weapon, WeaponWand, 15, 1, 8400, "Emil"},
            {KindID::Addon, AddonSub, 8, 1, 1575, "Emil"},
            {KindID::Costume, Costume2, 10, 1, 9450, "Cyril"},
            {KindID::Stack, StackRecovery, 2, 5, 1050, "Flora"}};
  for (auto& [kind, type, index, count, price, owner, abilities] : goods) {
    // The result is used without a check, so each row has to name goods that MakeGoods can make.
    auto item = *MakeGoods(ItemSerializer::MasterNO::MasterNOToLong({kind, type, {}, index}), count);
    if (kind == KindID::Weapon) AddAbilities(item, abilities);
    // The owner's number comes from the first letter of the name, so Cyril is 2067 in both of his
    // offers. Another name with a C would share it. The price is what buyers see; no tax is added
    // here.
    AddOffer(*this, item, count, price, 2000 + owner[0], owner);
  }
}

// The market on which players sell to each other.
void AnswerMarket(StandIn& server) {
  server.On([](StandInCall& call, PassMyShopItemResponse&) {
    constexpr int mostMisses = 5;
    int32_t& misses = call.account.counterDay.marketMisses;
    const bool isRight = call.fields.at("PASS") == call.account.marketPassword;
    // Checked before the password, so after five misses even the right one is refused. Success
    // before that sets the count back to 0.
    if (misses >= mostMisses)
      call.result = ResultID::FAILED_2NDPASS_INPUT_LOCK;
    else if (!isRight)
      call.result = ResultID::FAILED_2NDPASS_INPUT_MISS;
    misses = call.result == 0 ? 0 : misses + 1;
  });
  server.On([](StandInCall& call, SearchMyShopItemResponse& reply) {
    constexpr int64_t byPrice = 2;
    for (auto& offer : call.account.offers)
      if (IsWanted(call, offer)) reply.searchMyShopParams.push_back(offer);
    auto& found = reply.searchMyShopParams;
    // Cheapest first, with equal prices in the order in which they were offered. Otherwise the
    // newest offers come first.
    if (call.Number("SORTTYPE") == byPrice)
      std::ranges::stable_sort(found, {}, &Offer::value);
    else
      std::ranges::reverse(found);
  });
  server.On([](StandInCall& call, PurchaseMyShopItemResponse& reply) { Sell(call, reply); });
  server.On([](StandInCall& call, DisplayMyShopItemResponse& reply) { TakeOffer(call, reply); });
  server.On([](StandInCall& call, CancelMyShopItemResponse& reply) { GiveBack(call, reply); });
  server.On([](StandInCall& call, OnDisplayMyShopItemResponse& reply) {
    reply.limitNum = MostOffers;
    for (auto& offer : call.account.offers)
      if (offer.shopUserNo == call.account.userNo)
        reply.onDisplayMyShopParams.push_back({offer.num, offer.value, offer.counter, offer.charaItem});
    reply.totalNum = static_cast<int32_t>(reply.onDisplayMyShopParams.size());
  });
  server.On([](StandInCall& call, GetUserShopSalesLogResponse& reply) {
    // Has to run before the log is copied, so that a new sale and its money are in this same
    // reply.
    BuyFromPlayer(call.account);
    reply.salesLogs = call.account.sales;
    reply.salesLogNum = static_cast<int32_t>(reply.salesLogs.size());
    reply.totalCorran = MoneyWaiting(call.account);
  });
  server.On([](StandInCall& call, CollectionMyShopItemResponse& reply) {
    constexpr int64_t most = 999'999'999'999;
    StandInAccount& account = call.account;
    const int64_t waiting = MoneyWaiting(account);
    // Money that would pass the limit isn't cut off. The request fails and all of it goes on
    // waiting.
    if (account.details.corran + waiting > most) call.result = ResultID::FAILED_ITEM_CORRAN_MAX;
    if (call.result != 0) return;
    account.details.corran += waiting;
    // Collected sales stay in the log, but MoneyWaiting counts them as 0, so they can't be paid
    // again.
    for (auto& sale : account.sales) sale.isCollect = true;
    reply.corran = account.details.corran;
  });
}
