/*
 * Keeps the accept box of an account and answers the calls about it. Deliver puts goods in,
 * joining them to a like pile where it can. The list call divides piles, then sets prices and the
 * mark for automatic sale. Receiving and selling both begin with AreAllThere, sort the named
 * entries into done and failed in the reply, and at the end erase from the box what the reply
 * names as done. The remaining calls read and write the rules for automatic sale and the trade
 * setting.
 */
#include "net/messages/accept_box.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/shops.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Tarvex::Common::O::AcceptBox::AcceptBoxParams;
using Tarvex::Common::O::Item::CharaItemCommon;

namespace {
// The kind by itself serves as the whole item number of this money, so Receive can compare it with
// masterNo directly.
constexpr int64_t Corran = static_cast<int64_t>(KindID::Corran);

// Null if no entry has the number. The pointer leads into the vector itself, so it must not be
// kept across a push_back or an erase.
AcceptBoxParams* Find(StandInAccount& account, int64_t id) {
  const auto found = std::ranges::find(account.acceptBox, id, &AcceptBoxParams::id);
  return found == account.acceptBox.end() ? nullptr : &*found;
}

// Whether the call names what is still there, each once. Otherwise it is refused.
bool AreAllThere(StandInCall& call, std::string_view field) {
  const auto numbers = call.List(field);
  // The count runs over the whole list and meets the number itself once, so 2 means a repeat: a
  // call with 7 and 7 is refused. Text that is no number is looked up as 0.
  for (auto& number : numbers)
    if (!Find(call.account, TryParse<int64_t>(number).value_or(0)) || std::ranges::count(numbers, number) > 1)
      call.result = ResultID::FAILED_ITEM_ALREADY_RECEIVED;
  // Callers leave at once on false, before they touch a purse or the box, so one bad number
  // refuses the whole call.
  return call.result == 0;
}

// Whatever isn't money has a price: a player who has no room for it can't get rid of it otherwise.
int64_t PriceOf(const AcceptBoxParams& entry) {
  // Three stars and two pieces give 50 * 3 * 2 = 300. Without stars the floor of 5 holds, so three
  // pieces bring 15. A price of 0 means that the entry is not for sale, and the sale call goes by
  // that.
  const auto kind = ItemSerializer::MasterNO::LongToMasterNO(entry.masterNo).Kind;
  const bool isMoney = kind == KindID::Corran || kind == KindID::Charges || entry.masterNo == Wallet::AC;
  return isMoney ? 0 : std::max(50 * entry.rarity, 5) * entry.num;
}

// Deliveries are taken whole. If the pack has room for a part of a pile only, that part lies beside it.
void DividePiles(StandInAccount& account) {
  auto& box = account.acceptBox;
  // It goes by index, as push_back may move the entries and would leave iterators hanging. The
  // loop also reaches the parts it has added, but these fit into the pack and so are not divided
  // again.
  for (std::size_t i = 0; i < box.size(); ++i) {
    const int64_t masterNo = box[i].masterNo;
    if (ItemSerializer::MasterNO::LongToMasterNO(masterNo).Kind != KindID::Stack) continue;
    // A single piece is enough to ask whether the pack takes any of this sort at all.
    const auto goods = MakeGoods(masterNo, 1);
    if (!goods || !account.HasRoomFor(*goods)) continue;
    const int room = StandInGoods::CarryableOf(*goods) - account.CountHeld(masterNo);
    // Something that already fits can be taken as it is, be it this pile or a part from an earlier
    // listing. This also keeps repeated listings from cutting the same pile into ever more parts.
    if (std::ranges::any_of(box, [=](auto& entry) { return entry.masterNo == masterNo && entry.num <= room; }))
      continue;
    // If 99 may be carried and 90 are held, there is room for 9: a pile of 20 becomes 11, and a
    // new entry of 9 goes to the end. The part is a copy and not a reference, since push_back may
    // move the box.
    AcceptBoxParams part = box[i];
    // One above the highest number, as calls name entries by id and two with the same one could
    // not be told apart.
    part.id = std::ranges::max(box, {}, &AcceptBoxParams::id).id + 1;
    part.num = room;
    box[i].num -= room;
    box.push_back(part);
  }
}

// Fills what the rules for sale and the client look at. It adds to the lists and the count, so the
// entry must come without abilities, or they would stand there twice.
void TellAbilities(AcceptBoxParams& entry, const CharaItemCommon& goods) {
  const auto kind = StandInGoods::SortOf(goods).Kind;
  if (kind != KindID::Weapon && kind != KindID::Addon) return;
  Parameter::Item::Weapon::Dynamic state;  // that of units begins with the same
  ItemSerializer::ReadWords(goods, state);
  for (const int code : state.ElementCodes) {
    if (code == 0) continue;
    ++entry.elementNum;
    // A code holds the category above its lowest nine bits and the id within them: 1030 is 2 * 512
    // + 6, so category 2 and id 6. Both lists grow together, and the same position in them belongs
    // to the same ability.
    entry.elementCategoryList.push_back(code >> 9);
    entry.elementIdList.push_back(code % (1 << 9));
  }
}

// Companions have stories to tell, and bring points in an exchange: nobody sells them unseen.
bool IsToBeSold(const Tarvex::Common::O::Quest::AutoSellSetting& rules, const AcceptBoxParams& entry) {
  const auto sort = ItemSerializer::MasterNO::LongToMasterNO(entry.masterNo);
  const auto isWithin = [&](int mostStars, int mostAbilities) {
    // Both limits are inclusive, and a 0 in either switches off the sale of that kind, even for
    // entries without stars or abilities.
    return mostStars > 0 && mostAbilities > 0 && entry.rarity <= mostStars && entry.elementNum <= mostAbilities;
  };
  // One ability that isn't chosen saves the weapon. Without abilities all_of is true, and stars
  // alone decide.
  if (sort.Kind == KindID::Weapon)
    return isWithin(rules.weaponMaxRare, rules.weaponElementNum) &&
           std::ranges::all_of(entry.Elements(),
                               [&](auto& each) { return rules.isSellWeaponElement(each.kind, each.id); });
  if (sort.Kind == KindID::Addon)
    return isWithin(rules.unitMaxRare, rules.unitElementNum) && std::ranges::all_of(entry.Elements(), [&](auto& each) {
             return rules.isSellUnitElement(each.kind, each.id);
           });
  // TellAbilities adds no abilities to chips, so the 1 merely satisfies the second limit and the
  // stars decide.
  if (sort.Kind != KindID::Chip || !isWithin(rules.chipMaxRare, 1)) return false;
  const auto chip = MakeGoods(entry.masterNo, 1);
  // What can't be made into goods can't be judged either, and so is kept.
  if (!chip || StandInGoods::IsCompanion(*chip) || StandInGoods::IsMaterialChip(*chip)) return false;
  // Arts and techniques are extra chips to the rules, also those that are filed as something else.
  return rules.isSellChipType(static_cast<int32_t>(HasArt(*chip) ? Definition::Item::TypeID::Extra : sort.Type));
}

bool IsChip(const AcceptBoxParams& entry) {
  return ItemSerializer::MasterNO::LongToMasterNO(entry.masterNo).Kind == KindID::Chip;
}

// Money goes to the purse and everything else into the pack. False: there is no room for it.
bool Receive(StandInAccount& account, const AcceptBoxParams& entry, ToAcceptBoxItemsResponse& reply) {
  auto& points = *reply.pointCommon;
  // Adds the amount to the purse and to the reply, which tells what came in and not the new
  // balance; two entries of the same money add up there. The purses differ in type, hence the cast
  // to whatever each one is.
  const auto isMoney = [&](int64_t sort, auto& purse, uint8_t& isTold, auto& told) {
    if (entry.masterNo != sort) return false;
    purse += static_cast<std::remove_reference_t<decltype(purse)>>(entry.num);
    told += static_cast<std::remove_reference_t<decltype(told)>>(entry.num);
    isTold = 1;
    return true;
  };
  // The chain ends at the first sort that matches, so an entry is paid into one purse at most.
  if (isMoney(Corran, account.details.corran, points.updateCorran, points.corran) ||
      isMoney(StandInMoney::Fun, account.fun, points.updateFUN, points.FUN) ||
      isMoney(StandInMoney::PlumkinCoins, account.plumkinCoin, points.updateCoin, points.coin) ||
      isMoney(Wallet::AC, account.ac, points.updateAC, points.AC) ||
      isMoney(StandInMoney::SmallDrivePasses, account.pointPasses, points.updateOP1RecoveryPoint,
              points.OP1ptRecoveryPoint) ||
      isMoney(StandInMoney::DiceTickets, account.leisure.spTicket, points.updateSpecialPlayTicket,
              points.SpecialPlayTicket) ||
      isMoney(StandInMoney::DrivePasses, account.recoveryPasses, points.updateOPRecoveryPoint,
              points.OPRecoveryPoint) ||
      isMoney(StandInMoney::EternalJewels, account.eternalJewels, points.updateEternalJewel, points.EternalJewel))
    return true;
  if (int64_t* purse = account.PurseOf(entry.masterNo)) {  // replies have no place for these: clients add what came
    *purse += entry.num;
    return true;
  }
  const auto goods = MakeGoods(entry.masterNo, entry.num);
  // Asked for the whole count, before anything is given: an entry comes in entirely or stays in
  // the box untouched. The caller erases it, and tells by the result whether it may.
  if (!goods || !account.HasRoomFor(*goods)) return false;
  const auto given = account.Give(*goods);
  (IsChip(entry) ? reply.chipPackItems : reply.itemPackItems).push_back(*given);
  return true;
}
}  // namespace

void StandInAccount::Deliver(const CharaItemCommon& goods, int64_t count, const std::string& reason) {
  const auto isSame = [&](auto& entry) {
    // A pile grows just as far as the pack could take it in one go. With a limit of 99, 95 and 3
    // more become 98, while 5 more begin a second entry. Another reason also begins one, as an
    // entry has a single text.
    return entry.masterNo == goods.masterno && entry.body == reason &&
           entry.num + count <= StandInGoods::CarryableOf(goods);
  };
  // Goods that don't stack get an entry of their own, as the search is left out for them.
  const auto known = StandInGoods::IsStack(goods) ? std::ranges::find_if(acceptBox, isSame) : acceptBox.end();
  if (known != acceptBox.end()) {  // friends and expeditions bring the same again and again
    known->num += count;
    return;
  }
  auto& entry = acceptBox.emplace_back();
  // The new entry is already in the box and comes last in this loop, which raises its number once
  // more. Starting from 0 beside 3 and 5 it becomes 4, 6 and then 7. Gaps do no harm, as the
  // numbers merely have to differ.
  for (auto& other : acceptBox) entry.id = std::max(entry.id, other.id + 1);
  entry.masterNo = goods.masterno;
  const std::string name = LobbyUtility::GetItemName(goods.masterno);
  entry.itemName = name.empty() ? goods.name : name;
  entry.icon = "0";
  entry.rarity = goods.rarity;
  // The number comes from the argument; a count within the goods is not looked at.
  entry.num = count;
  entry.body = reason;
  entry.sendDate = DateTime::Now();
  entry.endDate = entry.expirationDate = DateTime{DateTime::UnsetTicks};
  TellAbilities(entry, goods);
}

// Asks the same rules about goods that never were in the box. The entry made for it has just what
// they examine: number, stars and abilities.
bool StandInAccount::IsToBeSold(const CharaItemCommon& goods) const {
  AcceptBoxParams entry{.masterNo = goods.masterno, .rarity = goods.rarity};
  TellAbilities(entry, goods);
  // The leading colons are needed: without them the name would mean this method, which hides the
  // function above.
  return ::IsToBeSold(autoSell, entry);
}

void StandInAccount::DeliverFirst() {
  // The first is a position in the list of MakeFirstItems, which therefore needs at least 14 items
  // and must keep their order; the second is what MakeChip is asked for.
  constexpr int blade = 13, whetstone = 12;
  Deliver(MakeMoney(Corran, 2000), 2000, "Welcome to the lobby");
  Deliver(MakeMoney(StandInMoney::Fun, 100), 100, "Welcome to the lobby");
  Deliver(MakeFirstItems()[blade], 1, "A blade to try");
  Deliver(MakeChip(whetstone), 3, "For your chips");
}

void AnswerAcceptBox(StandIn& server) {
  server.On([](StandInCall& call, AcceptBoxItemsResponse& reply) {
    // Comes before the prices, so that both parts of a divided pile get one for their own number.
    DividePiles(call.account);
    for (auto& entry : call.account.acceptBox) {
      entry.salePrice = PriceOf(entry);
      entry.isAutoSell = IsToBeSold(call.account.autoSell, entry);  // by the rules of today
    }
    reply.acceptBoxList = call.account.acceptBox;
    reply.eternalJewelNum = call.account.eternalJewels;
    reply.rareEnemyPoint = call.account.rareEnemyPoints;
    reply.itemTradeSetting = New<Tarvex::Common::O::Quest::AutoSellSetting>(call.account.tradeSetting);
    reply.recycleShopItemList = {MakeAcceptBoxProduct(call.account)};
  });
  server.On([](StandInCall& call, ToAcceptBoxItemsResponse& reply) {
    StandInAccount& account = call.account;
    reply.pointCommon = New<InputItemCodeResParamsModel>();
    if (!AreAllThere(call, "ID")) return;
    for (auto& number : call.List("ID")) {
      const int64_t id = TryParse<int64_t>(number).value_or(0);
      // Looked up anew for each number. Entries leave the box after the loop, so those taken
      // earlier don't get in the way.
      const AcceptBoxParams* entry = Find(account, id);
      if (!entry)
        reply.failedIds.push_back(id);
      else if (!Receive(account, *entry, reply))
        (IsChip(*entry) ? reply.overChipPackIds : reply.overItemPackIds).push_back(id);
      else
        reply.acceptBoxIds.push_back(id);
    }
    std::erase_if(account.acceptBox, [&](auto& entry) { return std::ranges::count(reply.acceptBoxIds, entry.id) > 0; });
  });
  server.On([](StandInCall& call, SaleAcceptBoxItemsResponse& reply) {
    reply.pointCommon = New<InputItemCodeResParamsModel>();
    reply.pointCommon->updateCorran = 1;
    if (!AreAllThere(call, "ACCEPTBOXID")) return;
    for (auto& number : call.List("ACCEPTBOXID")) {
      const int64_t id = TryParse<int64_t>(number).value_or(0);
      const AcceptBoxParams* entry = Find(call.account, id);
      const int64_t price = entry ? PriceOf(*entry) : 0;  // there may be more of it than when it was listed
      // Money has the price 0 and ends up among the failed, so it can't be sold by mistake.
      const bool isSold = price > 0;
      (isSold ? reply.acceptBoxIds : reply.failedAcceptBoxIds).push_back(id);
      if (isSold) reply.pointCommon->corran += price;
    }
    // Paid in one sum, the same that the reply tells, so that purse and reply agree.
    call.account.details.corran += reply.pointCommon->corran;
    std::erase_if(call.account.acceptBox,
                  [&](auto& entry) { return std::ranges::count(reply.acceptBoxIds, entry.id) > 0; });
  });
  server.On([](StandInCall& call, ChangeAcceptboxItemTradeSettingResponse& reply) {
    auto& setting = call.account.tradeSetting;
    setting.weapon.mask = static_cast<uint32_t>(call.Number("WEAPONMASK"));
    setting.unit.mask = static_cast<uint32_t>(call.Number("UNITMASK"));
    setting.chip.mask = static_cast<uint32_t>(call.Number("CHIPMASK"));
    reply.setting = New<Tarvex::Common::O::Quest::AutoSellSetting>(setting);
  });
  server.On([](StandInCall& call, GetAutoSellSettingResponse& reply) {
    reply.autoSellSetting = New<Tarvex::Common::O::Quest::AutoSellSetting>(call.account.autoSell);
  });
  server.On([](StandInCall& call, ChangeAutoSellSettingResponse&) {
    // Takes effect with the next listing, which works out the marks of all entries afresh, and at
    // once for whoever asks StandInAccount::IsToBeSold.
    auto& setting = call.account.autoSell;
    const auto read = [&](const char* field) { return static_cast<uint8_t>(call.Number(field)); };
    setting.weapon.mask = static_cast<uint32_t>(call.Number("WEAPON"));
    setting.unit.mask = static_cast<uint32_t>(call.Number("UNIT"));
    setting.chip.mask = static_cast<uint32_t>(call.Number("CHIP"));
    setting.weaponMaxRare = read("W_RARE");
    setting.weaponElementNum = read("W_ELE");
    setting.unitMaxRare = read("U_RARE");
    setting.unitElementNum = read("U_ELE");
    setting.chipMaxRare = read("C_RARE");
  });
}
