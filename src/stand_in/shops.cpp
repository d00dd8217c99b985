#include "stand_in/shops.hpp"

#include <algorithm>
#include <map>

#include "base/number.hpp"
#include "net/messages/accept_box.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/exchange_shop.hpp"
#include "net/messages/item_messages.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Definition::Item::TypeID;
using Tarvex::Common::O::AcceptBox::AcceptBoxParams;
using Tarvex::Common::O::Item::CharaItemCommon;
using Tarvex::Common::O::Item::ChipExParams;
using Wallet::Charge;

namespace {
constexpr int RareEnemies = 44;  // the client knows this shop by its number
constexpr int Triggers = 20;     // the product that raids offer too
// With Groups in the place of a kind, a price asks for members of a group instead of one certain
// item, and its type says which group. Members() describes the unit and raid groups; companions
// have no entry there and are recognised by PointsFor.
constexpr int Groups = 251, RaidGroup = 98, UnitGroup = 94, CompanionGroup = 95;
const int64_t Forever = DateTime::FromCalendar(2100, 1, 1).ticks;

// The values count on from Barter, so Bonus is 2 and CompanionPoints 5, and they go to the client
// as shop numbers: a new shop in the middle would renumber those after it. AcceptBox, 0, is absent
// from Shops and skipped by ListProducts, since its offer goes out through MakeAcceptBoxProduct.
enum ShopID { AcceptBox, Barter = 1, Bonus, Jewels, DiceCoins, CompanionPoints };
constexpr struct {
  int id;
  const char *name, *explain;
  uint8_t type;
} Shops[]{{Barter, "Barter", "For what you don't need any more", 0},
          {Bonus, "Bonus points", "For bonus points", 8},
          {Jewels, "Eternal jewels", "For jewels from the tower", 1},
          {RareEnemies, "Rare enemies", "Points for the chips of rare enemies", 4},
          {DiceCoins, "Dice coins", "For what you win at dice", 9},
          {CompanionPoints, "Companions", "Points for their chips, and what points bring", 3}};

// What is given and what it takes, as the client's condition names it.
struct ShopOffer {
  int product, shop;
  int64_t goods;
  // Per order, as the price is: two orders of product 6 cost 200 points and bring six tonics.
  int number;
  RecycleShopItemCondition price;
  int limit = -1;  // how often in a week
  int searchType = 8;
  bool isForLoss = false;  // only for those who have none
  int classes = 0xffff;    // for whom it is, from bit 15 down
};

int64_t MasterNo(KindID kind, TypeID type, int index) {
  return ItemSerializer::MasterNO::MasterNOToLong({kind, type, {}, static_cast<uint16_t>(index)});
}
// Splits the packed number into the parts by which a condition names an item, and adds how many of
// it one order takes. IsMember compares such a price by kind and index.
RecycleShopItemCondition Goods(int64_t masterNo, int count) {
  const auto goods = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  return {static_cast<int>(goods.Kind), static_cast<int>(goods.Type), static_cast<int>(goods.Sub), goods.Index, count};
}

std::vector<ShopOffer> CommonOffers() {
  constexpr int whetstone = 12, relay = 7, bread = 8;
  const int64_t smallTonic = MasterNo(KindID::Stack, TypeID::StackRecovery, 1),
                largeTonic = MasterNo(KindID::Stack, TypeID::StackRecovery, 2),
                starDrop = MasterNo(KindID::Stack, TypeID::StackRecovery, 3),
                greyBlade = MasterNo(KindID::Weapon, TypeID::WeaponSword, 2);
  // The accept box's offer has to stay first, because MakeAcceptBoxProduct takes the front of the
  // list. Product numbers must be unique and keep their meaning: Trade finds an offer by its
  // number, and the account counts the week's orders under it. A new offer here needs an unused
  // number below 101, where Offers() begins to number its own.
  return {{1, AcceptBox, starDrop, 1, Goods(MakeChip(whetstone).masterno, 10)},
          {2, Barter, MakeChip("Spark", 1).masterno, 1, Goods(MakeChip(whetstone).masterno, 10), -1, 2},
          {3, Barter, MakeChip(relay).masterno, 1, Goods(smallTonic, 3), 2, 5},
          {4, Barter, greyBlade, 1, {Groups, UnitGroup, 0, 0, 2}, -1, 0},
          {5, Barter, MakeChip(relay).masterno, 1, Goods(MakeChip(bread).masterno, 1), -1, 5},
          // Only mags eat these, and few players have one.
          {18, Barter, MasterNoOf(ForgeTool::Grinder), 5, Goods(largeTonic, 2)},
          {19, Barter, MakeChip("Dawn Dust", 1).masterno, 1, Goods(starDrop, 1), 3, 3},
          {Triggers, Barter, StandInMoney::AbsoluteTriggers, 1, Goods(StandInMoney::SuperTriggers, 3)},
          {6, Bonus, largeTonic, 3, Goods(Charge(9), 100)},
          {7, Bonus, MakeWeapon("Amber Gunslash").masterno, 1, Goods(Charge(9), 300), 1, 0},  // for every class
          {16, Bonus, MasterNoOf(ForgeTool::LambdaGrinder), 10, Goods(Charge(9), 100)},
          {17, Bonus, MasterNoOf(ForgeTool::AwakeningStone), 1, Goods(Charge(9), 100)},
          {27, Bonus, MasterNoOf(ForgeTool::BrightPolish), 1, Goods(Charge(9), 100)},
          {28, Bonus, MasterNoOf(ForgeTool::DeepInk), 1, Goods(Charge(9), 100)},
          {29, Bonus, MasterNoOf(ForgeTool::EmberInk), 1, Goods(Charge(9), 200)},
          {30, Bonus, MasterNoOf(ForgeTool::LimitKey), 1, Goods(Charge(9), 200)},
          {8, Jewels, MakeChip(relay).masterno, 1, Goods(Charge(26), 5), -1, 5},
          // For releases and awakening: there is hardly another way to more of it.
          {11, Jewels, MakeChip("Spark", 1).masterno, 1, Goods(Charge(26), 3), -1, 2},
          {12, Jewels, MakeChip("Dawn Dust", 1).masterno, 1, Goods(Charge(26), 3), -1, 3},
          {13, Jewels, MakeChip("Dusk Dust", 1).masterno, 1, Goods(Charge(26), 3), -1, 3},
          {21, Jewels, MakeWeapon("Hearth Plate").masterno, 1, Goods(Charge(26), 40), -1, 0},
          {22, Jewels, MakeWeapon("River Plate").masterno, 1, Goods(Charge(26), 40), -1, 0},
          {23, Jewels, MakeWeapon("Marsh Plate").masterno, 1, Goods(Charge(26), 40), -1, 0},
          {24, Jewels, MakeWeapon("Old Wall").masterno, 1, Goods(Charge(26), 120), -1, 0},
          {14, DiceCoins, MakeChip(whetstone).masterno, 3, Goods(Charge(24), 300), -1, 2},
          {15, DiceCoins, MasterNoOf(ForgeTool::Grinder), 10, Goods(Charge(24), 300)},
          {25, DiceCoins, MasterNoOf(ForgeTool::SteadyOil), 1, Goods(Charge(24), 500)},
          {26, DiceCoins, MasterNoOf(ForgeTool::SafetyClamp), 1, Goods(Charge(24), 500)},
          {31, DiceCoins, MasterNoOf(ForgeTool::LeapStone), 1, Goods(Charge(24), 500)},
          {9, RareEnemies, Charge(34), 1, {Groups, RaidGroup, 0, 1, 1}},
          {10, RareEnemies, starDrop, 1, Goods(Charge(34), 2)},
          {32, CompanionPoints, Charge(28), 1, {Groups, CompanionGroup, 0, 0, 1}},
          {33, CompanionPoints, MakeChip("Spark", 1).masterno, 1, Goods(Charge(28), 2), -1, 2},
          {34, CompanionPoints, MakeChip("Dusk Dust", 1).masterno, 1, Goods(Charge(28), 3), -1, 3}};
}

// A new character has a weapon of each kind and a chip for each art. Nothing else brings them: whoever has sold or used
// up one finds it here.
const std::vector<ShopOffer>& Offers() {
  // Built on the first call and kept, so iterators into it stay valid. Trade compares what it
  // finds with Offers().end(), which works only while both calls return the same vector.
  static const std::vector<ShopOffer> offers = [] {
    std::vector<ShopOffer> all = CommonOffers();
    // Generated offers get their numbers from 101 on, in the order in which the content functions
    // return the goods. An item put in the middle shifts those after it, and counts already kept
    // in counterWeek.exchanges would then belong to other products.
    int product = 100;
    for (auto& goods : {MakeOtherWeapons(), MakeArtChips(true), MakeArtChips(false)})
      for (auto& item : goods)
        all.push_back(
            {++product, Bonus, item.masterno, 1, Goods(Charge(9), 50), -1, StandInGoods::IsChip(item) ? 6 : 0, true});
    // The weapon's flagjob becomes the offer's class mask, which IsShown tests. A weapon of rarity
    // 9 costs 40 jewels, one of rarity 10 costs 100.
    for (auto& weapon : MakeLaterWeapons())
      all.push_back({++product, Jewels, weapon.masterno, 1, Goods(Charge(26), weapon.rarity < 10 ? 40 : 100), -1, 0,
                     false, weapon.flagjob});
    // The price grows with rarity: a piece of rarity 8 costs 2400 points. It sells once a week,
    // and IsShown hides it while the player has one.
    for (auto& piece : MakeClothes(true))  // raids bring strong players far more points than tools are worth
      all.push_back({++product, Bonus, piece.masterno, 1, Goods(Charge(9), 300 * piece.rarity), 1, 8, true});
    return all;
  }();
  return offers;
}
bool IsShown(const StandInAccount& account, const ShopOffer& offer) {
  // Class 0 is tested at bit 15 and class 3 at bit 12, so a mask of 0x1000 lets class 3 alone
  // pass. The default 0xffff admits classes 0 to 15.
  if ((offer.classes >> (15 - static_cast<int>(account.details.mainClass)) & 1) == 0) return false;
  const auto goods = MakeGoods(offer.goods, 1);
  if (goods && StandInGoods::IsClothes(*goods) && !account.MayWear(*goods)) return false;
  // A chip in the depot isn't lost, so the offer shows up only if neither CountHeld nor the chip
  // depot finds one.
  return !offer.isForLoss || (account.CountHeld(offer.goods) == 0 &&
                              std::ranges::count(account.chipDepot, offer.goods, &CharaItemCommon::masterno) == 0);
}

// Units of the second rarity, and chips of darkers.
std::vector<RecycleConditionGroup> Members() {
  constexpr int night = 3, thorn = 4;
  // This number names no real item: it holds a sub of 1 and the index 2, and IsMember reads the
  // rarity from its top sixteen bits. The raid entries below carry the full number of a chip
  // instead.
  const auto rarity = static_cast<uint64_t>(
      ItemSerializer::MasterNO::MasterNOToLong({{}, {}, static_cast<Definition::Item::SubID>(1), 2}));
  return {{Groups, UnitGroup, 0, 0, rarity},
          {Groups, RaidGroup, 0, 1, static_cast<uint64_t>(MakeChip(night).masterno)},
          {Groups, RaidGroup, 0, 1, static_cast<uint64_t>(MakeChip(thorn).masterno)}};
}

RecycleShopItem MakeProduct(const ShopOffer& offer, const StandInAccount& account) {
  RecycleShopItem product;
  product.productID = product.sortID = offer.product;
  // Takes the item's place where MakeGoods has nothing for the number, so that the product still
  // has a name and an icon.
  CharaItemCommon money;
  money.masterno = offer.goods;
  money.name = LobbyUtility::GetItemName(offer.goods);
  money.icon = "0";
  product.item = New<CharaItemCommon>(MakeGoods(offer.goods, offer.number).value_or(money));
  product.number = offer.number;
  product.conditions.push_back(offer.price);
  // A weekly offer runs until the Monday after the counted week began, when its limit starts
  // afresh.
  product.timeLimit = offer.limit < 0 ? DateTime{Forever} : account.counterWeek.monday.AddDays(7);
  product.shopId = offer.shop;
  product.SearchType = offer.searchType;
  const auto& exchanges = account.counterWeek.exchanges;
  const auto done = std::ranges::find(exchanges, offer.product, &StandInAccount::Exchange::product);
  // Without a limit this stays -1, which Trade reads as unlimited. With a limit of 3 and one order
  // counted this week it is 2, and at 0 Trade refuses.
  product.exchangeableNum = offer.limit - (offer.limit < 0 || done == exchanges.end() ? 0 : done->count);
  return product;
}

template <class Filter>
void ListProducts(const StandInCall& call, GetRecycleShopItemListResponse& reply, Filter isWanted) {
  reply.recycleConditionGroups = Members();
  for (auto& offer : Offers())
    if (offer.shop != AcceptBox && isWanted(offer) && IsShown(call.account, offer))
      reply.recycleShopItem.push_back(MakeProduct(offer, call.account));
}

// The rarer a companion's chip, the more points it brings.
constexpr int FewestStars = 3, MostStars = 13;
// A chip of rarity 3 brings 1 point and one of rarity 13 brings 11. What is no chip, has no
// companion or has one numbered 90,000 or higher brings 0, and IsMember takes that as not
// accepted. Casting an empty exparams gives null, so that case needs no check of its own.
int PointsFor(int64_t masterNo) {
  constexpr int others = 90'000;  // companions of another kind
  const auto goods = MakeGoods(masterNo, 1);
  const auto* chip = goods ? dynamic_cast<const ChipExParams*>(goods->exparams.get()) : nullptr;
  return chip && chip->gearmaidID > 0 && chip->gearmaidID < others ? goods->rarity - FewestStars + 1 : 0;
}

// Tells whether an item can serve as payment. Companions are asked about first, since Members()
// would find nothing for them. A price without a group needs the same kind and index; in the other
// groups units match by kind and rarity, raid chips by their full number.
bool IsMember(const RecycleShopItemCondition& price, int64_t masterNo, int rarity) {
  const auto goods = ItemSerializer::MasterNO::LongToMasterNO(masterNo);
  if (price.kind == Groups && price.type == CompanionGroup) return PointsFor(masterNo) > 0;
  if (price.kind != Groups) return static_cast<int>(goods.Kind) == price.kind && goods.Index == price.index;
  return std::ranges::any_of(Members(), [&](auto& member) {
    if (member.cType != price.type) return false;
    return price.type == UnitGroup ? goods.Kind == KindID::Addon && static_cast<int>(member.masterNO >> 48) == rarity
                                   : member.masterNO == static_cast<uint64_t>(masterNo);
  });
}

// What the player gives, each once.
std::map<int64_t, int> CountsOf(StandInCall& call) {
  // The lists are paired by position, and NUM may be the longer one because counts for the box
  // follow in it. If it is too short, at() throws and StandIn::AnswerCall answers
  // FAILED_PARAMETER_LACK. A repeated item or a count below 1 leaves an error in call.result,
  // though the map is still returned, with the first count for that item.
  const auto items = call.List("ITEMNO"), counts = call.List("NUM");
  std::map<int64_t, int> goods;
  for (std::size_t i = 0; i < items.size(); ++i) {
    const int count = TryParse<int>(counts.at(i)).value_or(0);
    const bool isNew = goods.emplace(TryParse<int64_t>(items[i]).value_or(0), count).second;
    if (!isNew || count < 1) call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  }
  return goods;
}

// Takes the price, all of it or nothing.
bool TakePrice(StandInCall& call, const ShopOffer& offer, int64_t orders, RecycleItemResponse& reply) {
  // Both ways to pay do their checks before they change a balance or the box, so a refusal halfway
  // through the list leaves no part of it spent.
  StandInAccount& account = call.account;
  const int64_t price = orders * offer.price.requestNum;
  if (const int64_t point = call.Optional("POINTMASTERNO")) {
    int64_t* purse = account.PurseOf(point);
    // The client must name the price that the server reckons: two orders at 100 need a NUM of 200
    // and at least 200 in the balance.
    if (!purse || *purse < price || call.Number("NUM") != price) return false;
    *purse -= price;
    reply.tradePoint->masterNo = point;
    reply.tradePoint->number = *purse;
    return true;
  }
  const auto goods = CountsOf(call);
  const auto ids = call.List("ID"), counts = call.List("NUM");
  std::map<int64_t, int64_t> boxed;
  int64_t sum = 0;
  for (auto& [item, count] : goods) {
    const auto* held = call.Find(item);
    if (!held || !IsMember(offer.price, held->masterno, held->rarity)) return false;
    sum += count;
  }
  // NUM holds the counts of the pack's items first and then those of the box entries in ID: after
  // two items, the first ID has its count at position 2. An ID sent twice keeps its last count and
  // so enters the sum once.
  for (std::size_t i = 0; i < ids.size() && goods.size() + i < counts.size(); ++i)
    boxed[TryParse<int64_t>(ids[i]).value_or(0)] = TryParse<int64_t>(counts[goods.size() + i]).value_or(0);
  for (auto& [id, count] : boxed) {
    const auto entry = std::ranges::find(account.acceptBox, id, &AcceptBoxParams::id);
    if (entry == account.acceptBox.end() || count < 1 || entry->num < count ||
        !IsMember(offer.price, entry->masterNo, entry->rarity))
      return false;
    sum += count;
  }
  // Pack and box together must give the exact price. Two orders of product 1 take 20 chips, say 12
  // from the pack and 8 from the box; 21 would be refused.
  if (sum != price || !call.MayGive(goods) || !call.Pay(0, goods)) return false;
  // The loop above has found these ids and made sure that they hold enough, so neither the lookup
  // nor the subtraction needs another check. Entries that reach 0 are removed afterwards.
  for (auto& [id, count] : boxed) std::ranges::find(account.acceptBox, id, &AcceptBoxParams::id)->num -= count;
  std::erase_if(account.acceptBox, [](auto& entry) { return entry.num <= 0; });
  for (auto& left : call.LeftOf(goods)) reply.tradeItems.push_back({left.itemNo, left.updNum});
  return true;
}

// How much of what the player has a balance of.
int64_t GainFrom(StandInCall& call, const ShopOffer& offer, int64_t orders) {
  // Usually an order brings a fixed number. For companions it depends on the chips given: two from
  // the pack with rarity 5 and 13 bring 3 and 11, thus 14 points.
  if (offer.price.kind != Groups || offer.price.type != CompanionGroup) return orders * offer.number;
  int64_t points = 0;
  for (auto& [number, count] : CountsOf(call))
    if (const auto* chip = call.Find(number)) points += PointsFor(chip->masterno);
  return points;
}

void Trade(StandInCall& call, RecycleItemResponse& reply) {
  StandInAccount& account = call.account;
  // Kept whole, because the payment and the pieces already given have to be undone together if a
  // later piece finds no room.
  const StandInAccount before = account;
  const auto offer = std::ranges::find(Offers(), call.Number("PRODUCTID"), &ShopOffer::product);
  const int64_t orders = call.Number("ORDERNUM");
  const int left = offer == Offers().end() ? 0 : MakeProduct(*offer, account).exchangeableNum;
  // Has to come before TakePrice, which gives the chips away: afterwards their rarity could no
  // longer be looked up.
  const int64_t gain = left == 0 ? 0 : GainFrom(call, *offer, orders);
  // The order matters: TakePrice changes the account and so comes last, after the cheap refusals.
  // An unknown product has left at 0, which also keeps the end iterator from being dereferenced.
  if (orders < 1 || left == 0 || (left > 0 && orders > left) || !TakePrice(call, *offer, orders, reply)) {
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    return;
  }
  if (int64_t* purse = account.PurseOf(offer->goods)) {
    reply.updateChargesItem = offer->goods;
    reply.chargesItemNum = *purse += gain;
  }
  const bool isStack = ItemSerializer::MasterNO::LongToMasterNO(offer->goods).Kind == KindID::Stack;
  // Stacks are handed out in one go, so two orders of product 6 make a stack of six. Other goods
  // come order by order, and room is checked before each, since the one before may have taken the
  // last place.
  for (int64_t i = 0; i < (isStack ? 1 : orders); ++i)
    if (const auto goods = MakeGoods(offer->goods, isStack ? orders * offer->number : offer->number)) {
      if (!account.HasRoomFor(*goods)) {
        account = before;
        call.result = ResultID::FAILED_MYSHOP_CHIPITEMPACK_OVER;
        return;
      }
      reply.buyProducts.push_back(*account.Give(*goods));
    }
  // Counted once the goods have found room, in an entry that begins at 0 with the week's first
  // order. MakeProduct runs again after that, so the client learns what is left now.
  auto& exchanges = account.counterWeek.exchanges;
  auto done = std::ranges::find(exchanges, offer->product, &StandInAccount::Exchange::product);
  if (done == exchanges.end()) done = exchanges.insert(done, {offer->product, 0});
  done->count += static_cast<int32_t>(orders);
  const auto product = MakeProduct(*offer, account);
  reply.exchangeInfoList.push_back({product.productID, product.timeLimit, product.exchangeableNum});
}
}  // namespace

// Points into the account, so callers change the balance in place, and gives null for a number
// without a balance. TakePrice refuses on null, while Trade goes on to hand out items. A new kind
// of points needs a line here before it can be paid with or bought.
int64_t* StandInAccount::PurseOf(int64_t masterNo) {
  return masterNo == Charge(9)                        ? &raidPoints
         : masterNo == Charge(24)                     ? &leisure.coin
         : masterNo == Charge(26)                     ? &eternalJewels
         : masterNo == Charge(28)                     ? &companionPoints
         : masterNo == Charge(34)                     ? &rareEnemyPoints
         : masterNo == StandInMoney::SuperTriggers    ? &triggers.at(0)
         : masterNo == StandInMoney::AbsoluteTriggers ? &triggers.at(1)
                                                      : nullptr;
}

RecycleShopItem MakeAcceptBoxProduct(const StandInAccount& account) { return MakeProduct(Offers().front(), account); }

void AnswerShops(StandIn& server) {
  server.On([](StandInCall& call, SaleItemResponse& reply) {
    const auto goods = CountsOf(call);
    // Summed up before Pay, while the items can still be looked up. The corran in the reply is the
    // current balance, after a refusal too.
    int64_t proceeds = 0;
    for (auto& [number, count] : goods)
      if (const auto* item = call.Find(number)) {
        if (item->commonflag2 != 0) call.result = ResultID::FAILED_ILLEGAL_SEND_ITEMNO1;
        proceeds += item->saleValue * count;
      }
    if (call.MayGive(goods) && call.Pay(0, goods)) call.account.details.corran += proceeds;
    reply.corran = static_cast<int64_t>(call.account.details.corran);
  });
  server.On([](StandInCall& call, GetRecycleShopInfoResponse& reply) {
    const StandInAccount& account = call.account;
    for (auto& [id, name, explain, type] : Shops)
      reply.recycleShops.push_back({id, name, explain, id, DateTime{Forever}, type});
    reply.eternalJewelNum = account.eternalJewels;
    reply.gearmaidPoint = account.companionPoints;
    // Must follow the same formula as PointsFor, from 1 point at 3 stars to 11 at 13, or the
    // client shows other rates than a trade pays.
    for (int stars = FewestStars; stars <= MostStars; ++stars)
      reply.gearmaidPointRate.push_back({.rarity = stars, .Point = stars - FewestStars + 1});
    reply.rareEnemyPoint = account.rareEnemyPoints;
    reply.bonusPoint = account.raidPoints;
    reply.specialTrigger = static_cast<int32_t>(account.triggers.at(0));
    reply.absoluteTrigger = static_cast<int32_t>(account.triggers.at(1));
  });
  server.On([](StandInCall& call, GetRecycleShopItemUrgentTriggerResponse& reply) {
    // Product 20 has to stay in CommonOffers(), as the iterator is used just as it is found.
    const auto offer = std::ranges::find(Offers(), Triggers, &ShopOffer::product);
    reply.triggerShopItem = New<RecycleShopItem>(MakeProduct(*offer, call.account));
  });
  // Two calls share this reply type, so each is registered under its own name. StandIn::AnswerCall
  // looks for the call's name first and for the reply's class after that.
  server.On("GetRecycleShopItemList", [](StandInCall& call, GetRecycleShopItemListResponse& reply) {
    ListProducts(call, reply, [shop = call.Number("SHOPID")](auto& offer) { return offer.shop == shop; });
  });
  server.On("RecycleShopItemSearchAsync", [](StandInCall& call, GetRecycleShopItemListResponse& reply) {
    ListProducts(call, reply, [wanted = call.List("SEARCHFLG")](auto& offer) {
      // The flags are ordered by search type: an offer of type 5 is listed if the sixth flag is
      // "True". With too few flags at() throws, and the call ends in FAILED_PARAMETER_LACK.
      return wanted.at(static_cast<std::size_t>(offer.searchType)) == "True";
    });
  });
  server.On([](StandInCall& call, AcceptBoxRecycleItemsResponse& reply) {
    std::ranges::copy_if(call.account.acceptBox, std::back_inserter(reply.acceptBoxList), [](auto& entry) {
      // Box entries are picked by their full number, the way IsMember accepts raid chips.
      return std::ranges::count(Members(), static_cast<uint64_t>(entry.masterNo), &RecycleConditionGroup::masterNO) > 0;
    });
  });
  server.On([](StandInCall& call, RecycleItemResponse& reply) { Trade(call, reply); });
}
