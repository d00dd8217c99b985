/*
 * Sells premium currency and what it buys. Credit turns a store receipt into AC; SellService
 * spends AC, coins or passes on something that works at once, and SellItem spends AC on passes or
 * on tickets for the pack, which UseTicket turns into premium time. They share the price list of
 * ShopItems and the purses in the account. Each sale makes its checks first and records a refusal
 * in the call's result, and Pay takes nothing once a result is set, so goods are handed over only
 * after payment.
 */
#include <algorithm>

#include "base/text.hpp"
#include "definitions/charged_item.hpp"
#include "net/messages/account.hpp"
#include "net/messages/darker_blast.hpp"
#include "net/messages/item_extras.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using namespace PURCHASE_CHARGE_ITEM_TYPE;

namespace {
struct StoreProduct {
  const char* id;
  int amount, price;
  int passes = 0;  // that come with it
};
constexpr StoreProduct StoreProducts[]{
    {"ac_100", 100, 120}, {"ac_500", 500, 600, 1}, {"ac_1000", 1000, 1200}, {"ac_5000", 5000, 5400}};

// Accepts a bare product id, or a longer text such as receipt data that has the id in quotes. The
// quotes matter: without them ac_100 would also be found inside ac_1000.
const StoreProduct* FindProduct(const std::string& text) {
  for (auto& product : StoreProducts)
    if (text == product.id || Contains(text, "\"" + std::string(product.id) + "\"")) return &product;
  return nullptr;
}

// Built at the first call and kept for good, so pointers from FindItem stay valid.
const std::vector<ACShopItem>& ShopItems() {
  static const std::vector<ACShopItem> items = [] {
    constexpr struct {
      int64_t masterNo;
      const char* name;
      // With coins at 0 the item is not marked as sold for coins. A size is how many passes come
      // in one purchase.
      int price, coins = 0, size = 0;
    } rows[]{{PREMIUMSET_30DAY, "30-day premium set", 1200},
             {PREMIUMSET_60DAY, "60-day premium set", 2200},
             {PREMIUMSET_90DAY, "90-day premium set", 3000},
             {HEALDRIVE, "Drive recovery", 100, 1},
             {EXTENDCHIPPACK, "Room for 10 chips", 100, 1},
             {OPRECOVERY, "Extra drive recovery", 100},
             {OPRECOVERYPOINT, "5 drive passes", 450, 0, 5},
             {RIZAZOZEVPOINT, "5 scape dolls", 450, 0, 5},
             {MYSHOPTICKET, "3 market tickets", 150, 0, 3},
             {EXTENDCHIPDEPOT, "Room for 50 chips in the depot", 300},
             {RIZAZOZEV, "Scape doll", 100, 1},
             {PETMIXRECOVERY, "Recovery of a pet's meals", 100},
             {DARKERBLASTMIXRECOVERY, "Recovery of Darker Blast meals", 100}};
    // These are hidden in the shop's list but must stay in it, because FindItem gets their prices
    // there.
    constexpr int64_t soldElsewhere[]{EXTENDCHIPDEPOT, RIZAZOZEV, PETMIXRECOVERY, DARKERBLASTMIXRECOVERY};
    std::vector<ACShopItem> made;
    for (auto& [masterNo, name, price, coins, size] : rows)
      made.push_back({.Display = std::ranges::count(soldElsewhere, masterNo) == 0,
                      .ItemName = name,
                      .MasterNo = masterNo,
                      .Icon = "1010001",
                      .ACPrice = price,
                      .PlumkinCoinPurchase = static_cast<uint8_t>(coins > 0),
                      .PlumkinCoinPrice = coins,
                      .Param0 = size});
    return made;
  }();
  return items;
}

const ACShopItem* FindItem(int64_t masterNo) {
  const auto found = std::ranges::find(ShopItems(), masterNo, &ACShopItem::MasterNo);
  return found == ShopItems().end() ? nullptr : &*found;
}

// Takes the price from whichever purse it is given. A result set earlier blocks the payment, so
// callers can note their refusals first and test only this answer.
bool Pay(StandInCall& call, uint32_t& purse, int64_t price, int shortage) {
  if (purse < price) call.result = shortage;
  if (call.result == 0) purse -= static_cast<uint32_t>(price);
  return call.result == 0;
}
bool PayAC(StandInCall& call, int64_t price) {
  return Pay(call, call.account.ac, price, ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE);
}

template <class Reply>
void TellBalances(const StandInAccount& account, Reply& reply) {
  reply.updateEnableACPoint = reply.updateEnablePhotonGem = 1;
  reply.updateACPoint = static_cast<int32_t>(account.ac);
  reply.updatePhotonGem = static_cast<int32_t>(account.plumkinCoin);
  reply.updateEnableChargePoint = 1;
  reply.updateOprationRecoveryPoint = static_cast<int32_t>(account.recoveryPasses);
  reply.updateActionRecoveryPoint = static_cast<int32_t>(account.actionPasses);
  reply.updateRizazOzevPoint = static_cast<int32_t>(account.scapeDolls);
  // Chosen at compile time by the fields of the reply: one without updateMyshopTicket must have
  // updateOP1ptRecoveryPoint instead.
  if constexpr (requires { reply.updateMyshopTicket; })
    reply.updateMyshopTicket = static_cast<int32_t>(account.shopTickets);
  else
    reply.updateOP1ptRecoveryPoint = static_cast<int32_t>(account.pointPasses);
}

// How much an account may spend in a month, by its owner's age.
int MonthlyLimit(const StandInAccount& account) {
  const DateTime now = DateTime::Now();
  // Age in whole months. Someone born in May 2010 has 16 * 12 + 4 - 5 = 191 months in April 2026,
  // below 192, and may spend 5000; in May it is 192, and the limit 20000.
  const int months = (now.Year() - account.birthYear) * 12 + now.Month() - account.birthMonth;
  return months < 16 * 12 ? 5000 : months < 20 * 12 ? 20000 : 1'000'000;
}

// The stored sum counts only in the month it was stored for, so nothing has to reset it when a new
// month begins.
int PaidThisMonth(const StandInAccount& account) {
  return account.paidMonth == DateTime::Now().ToText("yyyyMM") ? account.paidThisMonth : 0;
}

void Credit(StandInCall& call, AddACResponse& reply) {
  StandInAccount& account = call.account;
  const std::string& data = call.fields.at("SIGNEDDATA");
  const StoreProduct* product = FindProduct(data);
  // The whole text of the data serves as the receipt, so the same text is credited once only.
  const bool isKnown = std::ranges::find(account.receipts, data) != account.receipts.end();
  if (call.fields.at("SIGNATURE").empty())
    call.result = ResultID::FAILED_ACCHARGE_SIGN_ERROR;
  else if (!product)
    call.result = ResultID::FAILED_ACCHARGE_INVALID_PRODUCT;
  else if (isKnown)
    call.result = ResultID::FAILED_ACCHARGE_DUPLICATE_STATUS;
  if (call.result != 0) return;
  account.receipts.push_back(data);
  // The sum must be worked out before paidMonth changes on the next line; the other way round,
  // last month's sum would pass for this month's.
  account.paidThisMonth = PaidThisMonth(account) + product->price;
  account.paidMonth = DateTime::Now().ToText("yyyyMM");
  account.ac += static_cast<uint32_t>(product->amount);
  reply.AC = static_cast<int32_t>(account.ac);
  // Only products with passes go on to the delivery; the AC has been credited by then.
  if (product->passes == 0) return;
  account.Deliver(MakeMoney(StandInMoney::DrivePasses, product->passes), product->passes, "With your purchase");
  reply.getBonusCount = 1;
}

// Whoever has as much as there can be needs no more.
int LimitOn(StandInAccount& account, int64_t type, int64_t count) {
  constexpr int64_t largestPack = 1000, largestDepot = 700, mostExtraDrive = 999;
  const auto& details = account.details;
  // Both recoveries run before the comparisons, so that these use the figures they leave behind.
  account.RecoverDrive();
  account.RecoverExtraDrive();
  switch (type) {
    case EXTENDCHIPPACK:
      // The whole order must fit: from 990 places one extension reaches 1000 and is sold, while
      // two would make 1010 and are refused.
      return details.chipPackMax + 10 * count > largestPack ? ResultID::FAILED_CHIPPACKEXTEND_ALREADY_MAX : 0;
    case EXTENDCHIPDEPOT:
      return details.chipDepotMaxNum >= largestDepot ? ResultID::FAILED_CHIPPACKEXTEND_ALREADY_MAX : 0;
    case HEALDRIVE: return details.drive >= details.maxdrive ? ResultID::FAILED_DRIVEHEAL_ALREDY_MAX : 0;
    case OPRECOVERY:
    case OPRECOVERYPOINT:
    case OP1PTRECOVERYPASS:
      // Here count is added as points, so 990 and 9 pass while 990 and 10 do not.
      return details.extraDrive + count > mostExtraDrive ? ResultID::FAILED_ITEM_OP_ALRAEDY_MAX : 0;
    default: return 0;
  }
}

// Passes, coins or premium currency for something that works at once.
void SellService(StandInCall& call, PurchaseChargedItemResponse& reply) {
  StandInAccount& account = call.account;
  const int64_t type = call.Number("ITEM"), count = call.Number("NUM");
  const ACShopItem* item = FindItem(type);
  // A count below 1 is refused before the limits are looked at, and both before any purse is
  // touched.
  call.result = count < 1 ? ResultID::FAILED_ILLEGAL_PARAMETER : LimitOn(account, type, count);
  if (call.result != 0) return;
  constexpr int passes = 1, coins = 2;
  const int64_t way = call.Number("CATEGORY");
  // Passes come before the test for an item because OP1PTRECOVERYPASS is not in ShopItems and so
  // has no price to look up.
  if (way == passes)
    Pay(call,
        type == RIZAZOZEVPOINT      ? account.scapeDolls
        : type == OP1PTRECOVERYPASS ? account.pointPasses
                                    : account.recoveryPasses,
        count, ResultID::FAILED_ITEM_NOT_HAVING);
  else if (!item)
    call.result = ResultID::FAILED_SHOP_ITEM_NOT_SALE;
  else if (way == coins)
    Pay(call, account.plumkinCoin, item->PlumkinCoinPrice * count, ResultID::FAILED_ACSHOP_PLUMKINCOIN_IS_SHORTAGE);
  else
    PayAC(call, item->ACPrice * count);
  // From here on the price is paid, and nothing below may refuse.
  if (call.result != 0) return;
  if (type == EXTENDCHIPPACK) account.details.chipPackMax += static_cast<int32_t>(10 * count);
  if (type == EXTENDCHIPDEPOT) account.details.chipDepotMaxNum += reply.successValue = 50;
  if (type == HEALDRIVE) {
    account.RecoverDrive();
    // A full drive is added to what is left, not filled up to the maximum: 30 with a maximum of
    // 100 becomes 130. The reply gets the new total.
    reply.successValue = account.details.drive += account.details.maxdrive;
  }
  auto& extraDrive = account.details.extraDrive;
  if (type == OPRECOVERY || type == OPRECOVERYPOINT || type == OP1PTRECOVERYPASS) account.RecoverExtraDrive();
  if (type == OPRECOVERY || type == OPRECOVERYPOINT) {
    reply.successValue = extraDrive += account.details.maxExtraDrive;
    // The reply must be set before the rests are ended, and tells whether there were any.
    reply.updateStandByTimerReset = !account.rests.empty();
    for (auto& rest : account.rests) rest.end = DateTime::Now();
  }
  // Each pass is worth one point, so 3 passes raise 20 to 23.
  if (type == OP1PTRECOVERYPASS) extraDrive = static_cast<uint16_t>(extraDrive + count);
  // Comes last, so that the reply shows the purses after payment.
  TellBalances(account, reply);
}

// Counted beside the pack.
struct Pass {
  int64_t item;
  // Points to the counter inside the account, so one piece of code in SellItem can check and fill
  // any of the three.
  uint32_t StandInAccount::*purse;
  // The result when the purchase would bring the counter above its limit.
  int full;
};
constexpr Pass Passes[]{{OPRECOVERYPOINT, &StandInAccount::recoveryPasses, ResultID::FAILED_ITEM_OPRECOVERY_MAX},
                        {RIZAZOZEVPOINT, &StandInAccount::scapeDolls, ResultID::FAILED_ITEM_RIZAZOZEV_MAX},
                        {MYSHOPTICKET, &StandInAccount::shopTickets, ResultID::FAILED_ITEM_MYSHOPTIKECT_MAX}};

Item::CharaItemCommon MakeTicket(const ACShopItem& item) {
  auto extras = New<Item::StackCommonExParams>();
  // CarryableOf reads this, so HasRoomFor and Give keep a stack of tickets to 99.
  extras->carryable = 99;
  Item::CharaItemCommon ticket;
  ticket.masterno = item.MasterNo;
  ticket.icon = item.Icon;
  ticket.commonflag2 = 1;  // shops would give nothing for it
  // In a stack's first word this is a count of one, with the lock's bit clear.
  ticket.param0 = 1;
  ticket.exparams = Poly<Item::CharaItemExParams>(extras);
  return ticket;
}

// Premium currency for something to keep.
void SellItem(StandInCall& call, PurchaseACShopItemResponse& reply) {
  StandInAccount& account = call.account;
  const ACShopItem* item = FindItem(call.Number("ITEM"));
  if (!item) {
    call.result = ResultID::FAILED_SHOP_ITEM_NOT_SALE;
    return;
  }
  constexpr uint32_t most = 999;  // passes of a kind
  const auto size = static_cast<uint32_t>(item->Param0);
  // Decides where the purchase goes: what is listed in Passes raises a counter, and everything
  // else becomes a ticket in the pack.
  const auto pass = std::ranges::find(Passes, item->MasterNo, &Pass::item);
  const bool isPass = pass != std::end(Passes);
  // The number asked for must be exactly what one purchase holds, 5 for drive passes and 1 for
  // goods without a size. The price is for the whole and is not multiplied.
  if (call.Number("NUM") != std::max<int64_t>(size, 1)) call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  // With 994 passes 5 more make 999 and are sold; with 995 they would make 1000 and are refused.
  if (isPass && account.*pass->purse + size > most) call.result = pass->full;
  // Room is checked before payment, and the delivery below depends on it: Give returns nothing for
  // a full stack, and its answer is used there without a test.
  if (!isPass && !account.HasRoomFor(MakeTicket(*item))) call.result = ResultID::FAILED_MYSHOP_ITEMPACK_OVER;
  if (call.result != 0 || !PayAC(call, item->ACPrice)) return;
  if (isPass)
    account.*pass->purse += size;
  else
    reply.updateItem = Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(*account.Give(MakeTicket(*item))));
  TellBalances(account, reply);
}
}  // namespace

// Turns a ticket into premium status.
void UseTicket(StandInCall& call, UsePremiumSetResponse& reply) {
  constexpr int mostDays = 180;
  constexpr std::pair<int64_t, int> days[]{
      {PREMIUMSET_30DAY, 30}, {PREMIUMSET_60DAY, 60}, {PREMIUMSET_90DAY, 90}, {PREMIUMSET_1DAY, 1}};
  StandInAccount& account = call.account;
  const int64_t type = call.Number("TICKETTYPE");
  const auto sort = std::ranges::find(days, type, [](auto& each) { return each.first; });
  const auto ticket = std::ranges::find(account.details.itemsInPack, type, &Item::CharaItemCommon::masterno);
  if (sort == std::end(days) || ticket == account.details.itemsInPack.end()) {
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    return;
  }
  // Time is added to the end of running premium, or to now if that has passed, so nothing already
  // paid for is lost.
  const DateTime now = DateTime::Now(), start = std::max(DateTime::FromUnixTime(account.premiumTime), now);
  const DateTime end = start.AddDays(sort->second);
  // Counts everything still to come, not only this ticket. With 100 days left, 60 more make 160
  // and are granted, while 90 would make 190 and are refused.
  if ((end - now).Days() >= mostDays) {
    call.result = ResultID::FAILED_PREMIUMLIMIT_ALREADY_MAX;
    return;
  }
  // The ticket is copied into the reply before Take, which may erase its entry.
  reply.itemInPack.push_back({0, Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(*ticket))});
  account.Take(ticket->itemno);
  reply.premiumTime = account.premiumTime = static_cast<int32_t>(end.ToUnixTime());
}

// A companion eats again at once.
template <class Reply>
bool SellMeals(StandInCall& call, Reply& reply, int64_t masterNo, bool isFull) {
  // A refusal here needs no return of its own, as PayAC takes nothing once a result is set.
  if (isFull) call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  // The item is used without a test, so masterNo must be in ShopItems, as both callers' are.
  if (!PayAC(call, FindItem(masterNo)->ACPrice)) return false;
  reply.UpdateEnableACPoint = 1;
  reply.UpdateACPoint = static_cast<int32_t>(call.account.ac);
  return true;
}

void AnswerPurchases(StandIn& server) {
  server.On([](StandInCall& call, RecoverDarkerBlastResponse& reply) {
    // A blast can be refilled as soon as a single meal is missing.
    for (auto& blast : call.account.darkerBlasts)
      if (blast.type == call.Number("TYPE") &&
          SellMeals(call, reply, DARKERBLASTMIXRECOVERY, blast.synthNum >= blast.synthMaxNum))
        blast.synthNum = blast.synthMaxNum;
  });
  server.On([](StandInCall& call, RecoverPetFoodGaugeResponse& reply) {
    // A pet, unlike a blast, must have no meals left at all before a refill is sold.
    for (auto& pet : call.account.pets)
      if (pet.iD == call.Number("PETID") && SellMeals(call, reply, PETMIXRECOVERY, pet.veltraneSynthNum > 0))
        pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum;
  });
  server.On([](StandInCall& call, GetChargeContentListResponse& reply) {
    for (auto& [id, amount, price, passes] : StoreProducts) {
      auto& product = reply.chargeContent.emplace_back();
      product.ProductID = id;
      product.ProductName = std::to_string(amount) + "AC";
      product.AC = price;
      product.purchaseType = 1;
      if (passes > 0) {
        product.contentsLimitedLabel = "With a present";
        product.bonusList = {{"Drive pass", passes}};
      }
    }
    // A birth year of 0 stands for an age not yet given.
    reply.isRegisterAge = call.account.birthYear != 0;
  });
  server.On([](StandInCall& call, SetAgeForPurchaseResponse&) {
    call.account.birthYear = static_cast<int32_t>(call.Number("BIRTHYEAR"));
    call.account.birthMonth = static_cast<int32_t>(call.Number("BIRTHMONTH"));
  });
  server.On([](StandInCall& call, CheckPurchasedACByMonthResponse& reply) {
    const StoreProduct* product = FindProduct(call.fields.at("PRODUCTID"));
    // An unknown product costs 0, so the answer then depends on this month's payments alone.
    reply.price = product ? product->price : 0;
    reply.payThisMonth = PaidThisMonth(call.account);
    reply.maxThisMonth = MonthlyLimit(call.account);
    // Reaching the limit exactly is allowed: 4400 paid and 600 more make 5000 of 5000, which is
    // not over.
    reply.isOver = reply.payThisMonth + reply.price > reply.maxThisMonth;
  });
  server.On([](StandInCall& call, AddACResponse& reply) { Credit(call, reply); });
  server.On([](StandInCall& call, GetACShopItemListResponse& reply) {
    // The reply has its own list, so hiding items below affects this player's answer and not the
    // shared prices.
    reply.acShopItem = ShopItems();
    constexpr int64_t forTheMakersAccounts[]{PREMIUMSET_30DAY, PREMIUMSET_60DAY, PREMIUMSET_90DAY, MYSHOPTICKET};
    if (!call.account.isWithMaker)  // nobody else gets to where they are used
      for (auto& item : reply.acShopItem)
        if (std::ranges::count(forTheMakersAccounts, item.MasterNo) > 0) item.Display = false;
    reply.isMyShopTicket = reply.isMyShopDisplay = reply.isMyShopPurchase = true;  // not only for premium players
  });
  server.On([](StandInCall& call, PurchaseChargedItemResponse& reply) { SellService(call, reply); });
  server.On([](StandInCall& call, PurchaseACShopItemResponse& reply) { SellItem(call, reply); });
  server.On([](StandInCall& call, UsePremiumSetResponse& reply) { UseTicket(call, reply); });
}
