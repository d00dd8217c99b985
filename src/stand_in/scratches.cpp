/*
 * Sells draws with random prizes, in two ways that share little but the lists of prizes. For
 * scratches, MakeScratches builds the whole offer anew from the account at each call, FindScratch
 * looks up the number that the client sends, PurseOf tells from it what pays, and Draw charges
 * through Pay and then gives prizes and bonuses. Boxes are paid with points from raids and have a
 * limited stock, which DrawFromBox counts down through three stages. Balances, the number of draws
 * so far, the chosen companions and the state of the boxes lie in StandInAccount, so that an offer
 * that was built earlier doesn't show later changes.
 */
#include <algorithm>
#include <functional>
#include <optional>

#include "base/format.hpp"
#include "definitions/item_point.hpp"
#include "engine/random.hpp"
#include "model/item/chip.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/master_no.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/gacha.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using Definition::Item::KindID;
using Item::CharaItemCommon;
using Parameter::Item::Stack::Dynamic;

namespace {
using enum eGachaType;
using enum eGachaFlag;
using enum eTicketType;

// The messages carry these enums as plain numbers, so they are converted before they are stored or
// compared.
template <class Enum>
int32_t Value(Enum value) {
  return static_cast<int32_t>(value);
}

// What there is to win: no material, which is found elsewhere.
std::vector<CharaItemCommon> Prizes() {
  auto prizes = MakeFirstItems();
  std::erase_if(prizes, [](auto& item) {
    const auto master = ItemSerializer::MasterNO::LongToMasterNO(item.masterno);
    // Built just to ask whether this type is a material; no other field is filled.
    Parameter::Item::Chip::BaseData chip;
    chip.Type = master.Type;
    return master.Kind == KindID::Chip && chip.IsMaterialChip();
  });
  std::ranges::move(MakeRareChips(), std::back_inserter(prizes));
  std::ranges::move(MakeMagDevices(), std::back_inserter(prizes));
  return prizes;
}
// Narrows the full list to one kind. A rarity of 0 leaves all of that kind in.
std::vector<CharaItemCommon> Prizes(KindID kind, int rarity = 0) {  // at least as rare
  auto prizes = Prizes();
  std::erase_if(prizes, [=](auto& item) {
    return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind != kind || item.rarity < rarity;
  });
  return prizes;
}

// After so many draws there is a ticket for companions, and so on.
constexpr int DrawsToPickup = 33;
// Bonuses come twice in a stage. The second stage is played again and again; it is as long as the first, by which the
// client counts too.
void Promise(GachaCategory& scratch, int drawsOfStage, const std::vector<CharaItemCommon>& gifts) {
  // With 22 draws the bonuses lie at 11 and 22 in both stages, and with 4 at 2 and 4. The gifts
  // are taken from indexes 0 to 3 in turn, and start over if there are fewer, so the list must not
  // be empty. The last entry must be the end of a stage, as Draw reads the stage's length from it.
  for (const int stage : {1, 2})
    for (const int half : {1, 2})
      scratch.bonusParam.push_back({.gachaCount = drawsOfStage / 2 * half,
                                    .itemParam = Ref<CharaItemCommon>(New<CharaItemCommon>(
                                        gifts[static_cast<std::size_t>(2 * stage + half - 3) % gifts.size()])),
                                    .stage = stage});
}
// This is what the client is shown. The tickets themselves are a number in the account,
// pickupTickets, which Draw raises and PurseOf charges.
Ref<CharaItemCommon> PickupTicket() {
  auto ticket = New<CharaItemCommon>();
  ticket->masterno = ItemSerializer::MasterNO::MasterNOToLong({KindID::Charges, Definition::Item::TypeID{22}, {}, 1});
  ticket->name = "Companion ticket";
  ticket->icon = "0";
  return ticket;
}

// Some give clothes, as those for accounts of the maker do. All others give chips.
bool GivesChips(const GachaCategory& scratch) {
  return scratch.gachaType != Value(GACHA_TYPE_COSTUME) && scratch.gachaType != Value(GACHA_TYPE_MAIN_AC);
}
// Chips at least as rare, or clothes that the player can wear.
std::vector<CharaItemCommon> PrizesOf(const GachaCategory& scratch, const StandInAccount& account, int rarity = 0) {
  // Rarity matters for chips alone; clothes are sorted out by whether the character may wear them.
  if (GivesChips(scratch)) return Prizes(KindID::Chip, rarity);
  auto clothes = MakeClothes(true);
  std::erase_if(clothes, [&](auto& piece) { return !account.MayWear(piece); });
  return clothes;
}
// Boxes are drawn by the dozen. The last piece of each is one of the best chips. All others are stacks, which take no
// further places, and eggs of which the player has none. Pets and mags belong to accounts of the maker.
std::vector<CharaItemCommon> PrizesOfBoxes(const StandInAccount& account, bool isLast) {
  constexpr int best = 10;
  auto prizes = Prizes();
  std::erase_if(prizes, [&](auto& prize) {
    using enum Definition::Item::TypeID;
    const auto sort = StandInGoods::SortOf(prize);
    const bool isEgg = sort.Kind == KindID::PetEgg, isStack = sort.Kind == KindID::Stack,
               isForMags = isStack && (sort.Type == StackMagFD || sort.Type == StackMagDD);
    // For the last piece everything is thrown out here, which leads to the best chips at the end
    // of the function. A list without any stack or egg that still fits ends there too.
    if (isLast || !(isEgg || isStack) || ((isEgg || isForMags) && !account.isWithMaker)) return true;
    // What the player holds as many of as he can carry isn't offered, so that the prize which is
    // drawn has room.
    return account.CountHeld(prize.masterno) >= StandInGoods::CarryableOf(prize);
  });
  constexpr int part = 10;  // of the stock that a new character has: shops take a hundred points for a single tool
  // A stack of 50 becomes one of 5, and those below 20 become a single piece, as a prize can't
  // have a count of 0.
  for (auto& prize : prizes) StandInGoods::SetCount(prize, std::max(StandInGoods::CountOf(prize) / part, 1));
  return prizes.empty() ? Prizes(KindID::Chip, best) : prizes;
}

std::vector<CharaItemCommon> Companions() {
  auto chips = Prizes(KindID::Chip);
  std::erase_if(chips, [](auto& chip) { return !StandInGoods::IsCompanion(chip); });
  return chips;
}

// Each has numbers of its own, so that a number tells how it is paid.
std::vector<GachaCategory> MakeScratches(const StandInAccount& account) {
  std::vector<GachaCategory> scratches;
  // The reference that this returns leads into the vector, and the next add may move its contents.
  // Each scratch must therefore be filled in before another is added.
  const auto add = [&](eGachaType type, eGachaFlag flag, eTicketType ticket, int price, int price11) -> GachaCategory& {
    // The first scratch has 100 to 107, the second 200 to 207, and so on. The first number is also
    // linkGachaNo, under which the account keeps its draws, so a scratch put in between others
    // would shift those after it onto the wrong counts. Those for accounts of the maker come last
    // and leave the other numbers as they are.
    const int first = 100 * static_cast<int>(scratches.size() + 1);
    return scratches.emplace_back(GachaCategory{.gachaNo = first,
                                                .gacha11No = first + 1,
                                                .acNo = first + 2,
                                                .ac11No = first + 3,
                                                .plumkinNo = first + 4,
                                                .plumkin11No = first + 5,
                                                .veltraneTicketNo = first + 6,
                                                .veltraneTicket11No = first + 7,
                                                .gachaType = Value(type),
                                                .gachaPrice = price,
                                                .gacha11Price = price11,
                                                .ticketType = Value(ticket),
                                                .gachaFlag = static_cast<uint8_t>(flag),
                                                .linkGachaNo = first});
  };
  auto& chips = add(GACHA_TYPE_NORMAL, GACHA_FLAG_VELTRANE, TICKET_TYPE_PLUMKINMEDAL, 50, 500);
  chips.gachaName = "Chips";
  chips.needPlumkinMedalNum = 5;
  chips.needPlumkinMedal11Num = 50;
  chips.needVeltraneTicketNum = 1;
  chips.needVeltraneTicket11Num = 10;
  chips.haveVeltraneTicketNum = static_cast<int32_t>(account.scratchTickets);
  // Shown to the client here, while Draw gives the ticket. That this list isn't empty is also how
  // Draw knows a scratch that earns them.
  chips.spGachaParam.push_back({DrawsToPickup, DrawsToPickup, Ref<CharaItemCommon>(PickupTicket())});
  add(GACHA_TYPE_FUN, GACHA_FLAG_VELTRANE, TICKET_TYPE_NONE, 50, 0).gachaName = "FUN";
  add(GACHA_TYPE_COSTUME, GACHA_FLAG_VELTRANE, TICKET_TYPE_NONE, 80, 800).gachaName = "Clothes";
  auto& pickup = add(GACHA_TYPE_PICKUPFIX, GACHA_FLAG_SP, TICKET_TYPE_SPGACHA, 0, 0);
  pickup.gachaName = "Companions";
  pickup.needPlumkinMedalNum = 1;
  pickup.haveSpTicketNum = static_cast<int32_t>(account.pickupTickets);
  constexpr struct {
    ePointGachaGrade grade;
    int price;
  } Grades[]{{ePointGachaGrade::Grade13, 1000}, {ePointGachaGrade::Grade12, 500}, {ePointGachaGrade::Grade11, 300}};
  for (auto& [grade, price] : Grades) {
    auto& scratch = add(GACHA_TYPE_GACHA_POINT, GACHA_FLAG_GP, TICKET_TYPE_GPGACHA, price, 0);
    // Replaces the number from add by the grade, while linkGachaNo keeps the one in hundreds.
    // FindScratch accepts both.
    scratch.gachaNo = Value(grade);
    scratch.gachaName = "Points";
  }
  for (auto ticket : {TICKET_TYPE_NORMAL, TICKET_TYPE_GOLD}) {  // for accounts of the maker
    if (!account.isWithMaker) break;
    auto& premium = add(GACHA_TYPE_MAIN_AC, GACHA_FLAG_MAIN, ticket, 100, 1000);
    premium.gachaName = ticket == TICKET_TYPE_GOLD ? "Gold" : "Premium";
    premium.needMainTicketNum = 1;
    premium.needMainTicket11Num = 10;
  }
  for (auto& scratch : scratches) {
    // Scratches for points have no bonuses. The others end a stage at a multiple of what they sell
    // at once: 4 single draws for companions, twice 11 for chips and twice 10 for the rest. FUN
    // promises chips from rarity 4 on, others that give chips from 7 on.
    if (scratch.gachaType == Value(GACHA_TYPE_PICKUPFIX))
      Promise(scratch, 4, Companions());
    else if (scratch.gachaType != Value(GACHA_TYPE_GACHA_POINT))
      Promise(scratch, scratch.gachaType == Value(GACHA_TYPE_NORMAL) ? 22 : 20,
              PrizesOf(scratch, account, scratch.gachaType == Value(GACHA_TYPE_FUN) ? 4 : 7));
    // Counted from today at each call, so the end stays a week ahead, at 14:59.
    scratch.endDate = DateTime::Now().Date().AddDays(7) + TimeSpan::FromSeconds(15 * 3600 - 60);
    // A scratch that was not drawn from yet has no entry, and its count stays as it was made.
    const auto drawn = std::ranges::find(account.scratches, scratch.linkGachaNo, &StandInAccount::Drawn::gachaNo);
    if (drawn != account.scratches.end()) scratch.gachaCount = drawn->count;
  }
  return scratches;
}

// Any number in a scratch's hundred leads to it, so 104 finds the first; PurseOf then looks at
// which one it was. The iterator belongs to the list passed in, which must live as long as it is
// used.
std::vector<GachaCategory>::const_iterator FindScratch(const std::vector<GachaCategory>& scratches, int64_t number) {
  return std::ranges::find_if(scratches, [=](const GachaCategory& each) {
    return number == each.gachaNo || (number >= each.linkGachaNo && number < each.linkGachaNo + 100);
  });
}

// Where a price is taken from. Tickets lie in the pack.
struct Purse {
  // Null means that the price is paid with tickets from the pack, and then the index below counts.
  // Otherwise it points at a number in the account, which Draw later compares to see what was
  // spent.
  uint32_t* balance = nullptr;
  int ticket = 0;  // index of the stack
  int64_t price = 0;
};

// Returns the first stack with this index, or null. The pointer is lost as soon as something is
// put into the pack or taken out.
CharaItemCommon* FindTickets(StandInAccount& account, int index) {
  for (auto& item : account.details.itemsInPack) {
    const auto master = ItemSerializer::MasterNO::LongToMasterNO(item.masterno);
    if (master.Kind == KindID::Stack && master.Type == Definition::Item::TypeID::StackPass && master.Index == index)
      return &item;
  }
  return nullptr;
}

// How the call wants to pay for this scratch. None: it isn't sold so.
std::optional<Purse> PurseOf(StandInCall& call, const GachaCategory& scratch, int64_t count) {
  StandInAccount& account = call.account;
  const int64_t number = call.Number("GACHANO");
  const bool isTicket = call.Number("ISTICKET") == 1, isMany = count > 1;
  const auto pay = [&](uint32_t& balance, int64_t one, int64_t many) {
    return Purse{.balance = &balance, .price = isMany ? many : one};
  };
  // The number has to fit the amount too: several draws need the one for many, and a single draw
  // the one for one.
  const auto is = [&](int64_t one, int64_t many) { return number == (isMany ? many : one); };
  // A ticket for a rarity comes before all other ways to pay. It buys one draw, under the number
  // that otherwise stands for AC.
  if (const int64_t rarity = call.Number("CONFIRM_RARITY_TICKET_MASTERNO")) {
    const auto& list = Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST;
    const auto ticket = std::ranges::find(list, Definition::Item::PointMasterNO{rarity});
    if (ticket == std::end(list) || isMany || number != scratch.acNo) return {};
    // Tickets are counted by their place in the list, so the vector must be as long as the list
    // before it is indexed. New places start at 0.
    account.rarityTickets.resize(std::size(list));
    return pay(account.rarityTickets[static_cast<std::size_t>(ticket - list)], 1, 1);
  }
  switch (eGachaType{scratch.gachaType}) {
    case GACHA_TYPE_FUN:
      // Each draw has its full price here, without a reduced one for many: 3 draws cost 150.
      return number == scratch.gachaNo ? std::optional(pay(account.fun, scratch.gachaPrice, scratch.gachaPrice * count))
                                       : std::nullopt;
    case GACHA_TYPE_PICKUPFIX: return pay(account.pickupTickets, 1, count);
    case GACHA_TYPE_GACHA_POINT: return pay(account.gachaPoints, scratch.gachaPrice, scratch.gachaPrice * count);
    case GACHA_TYPE_MAIN_AC:
      // The same number serves for tickets and for AC, and ISTICKET tells which is meant. Tickets
      // of this kind are a stack in the pack, so the purse has no balance.
      if (isTicket && number == scratch.gachaNo)
        return Purse{.ticket = scratch.ticketType == Value(TICKET_TYPE_GOLD) ? 7 : 6, .price = isMany ? 10 : 1};
      if (is(scratch.gachaNo, scratch.gacha11No)) return pay(account.ac, scratch.gachaPrice, scratch.gacha11Price);
      return {};
    default: break;
  }
  // From here on it is chips and clothes, which can be paid in several ways. The number tells
  // which, and one that fits none is refused by the empty result.
  if (is(scratch.veltraneTicketNo, scratch.veltraneTicket11No))
    return pay(account.scratchTickets, scratch.needVeltraneTicketNum, scratch.needVeltraneTicket11Num);
  if (is(scratch.plumkinNo, scratch.plumkin11No) || (isTicket && number == scratch.gachaNo))
    return pay(account.plumkinCoin, scratch.needPlumkinMedalNum, scratch.needPlumkinMedal11Num);
  if (!isTicket && is(scratch.acNo, scratch.ac11No)) return pay(account.ac, scratch.gachaPrice, scratch.gacha11Price);
  return {};
}

// One draw, or as many as the scratch sells at once.
bool IsSold(const GachaCategory& scratch, int64_t count) {
  // Draw asks this before PurseOf, which trusts the count when it multiplies prices. Zero and
  // negative counts are refused by every case.
  switch (eGachaType{scratch.gachaType}) {
    case GACHA_TYPE_NORMAL: return count == 1 || count == 11;
    case GACHA_TYPE_COSTUME:
    case GACHA_TYPE_MAIN_AC: return count == 1 || count == 10;
    case GACHA_TYPE_FUN: return count >= 1 && count <= 10;
    default: return count == 1;
  }
}

bool Pay(StandInCall& call, const Purse& purse) {
  if (purse.balance) {
    if (*purse.balance < purse.price) call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
    // Earlier refusals count as well, so nothing is taken once the result is set. The test above
    // keeps the unsigned balance from wrapping around.
    if (call.result == 0) *purse.balance -= static_cast<uint32_t>(purse.price);
    return call.result == 0;
  }
  CharaItemCommon* tickets = FindTickets(call.account, purse.ticket);
  // Without a stack the count stays 0 and is short of any price from 1 on, so tickets isn't null
  // where it is written to below.
  Dynamic stack{.Count = 0};
  if (tickets) ItemSerializer::ReadWords(*tickets, stack);
  if (stack.Count < purse.price) call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  if (call.result != 0) return false;
  stack.Count = static_cast<int16_t>(stack.Count - purse.price);
  ItemSerializer::WriteWords(stack, *tickets);
  // An emptied stack leaves the pack, which is why Draw looks for it again and doesn't keep the
  // pointer.
  if (stack.Count == 0) std::erase_if(call.account.details.itemsInPack, [=](auto& item) { return &item == tickets; });
  return true;
}

void TellBalances(StandInAccount& account, DoGachaResponse& reply) {
  reply.UpdateEnableACPoint = reply.UpdateEnableFUNPoint = 1;
  reply.UpdateACPoint = static_cast<int32_t>(account.ac);
  reply.UpdateFUNPoint = static_cast<int32_t>(account.fun);
  reply.UpdateSpGachaTicket = reply.UpdateGachaPoint = true;
  reply.spGachaTicket = static_cast<int32_t>(account.pickupTickets);
  reply.gachaPoint = static_cast<int32_t>(account.gachaPoints);
}

// The player chooses one chip of each of these rarities, once. They come before any other.
constexpr int PickupRarities[]{3, 4};

std::vector<CharaItemCommon> Candidates() {
  auto chips = Prizes(KindID::Chip);
  std::erase_if(chips,
                [](auto& chip) { return std::ranges::find(PickupRarities, chip.rarity) == std::end(PickupRarities); });
  return chips;
}

bool ChoosePickups(StandInCall& call) {
  // Two lists of the same length: the chips, and how often each was drawn. Once there is a choice,
  // what the call brings is ignored until it is reset.
  auto& [pickups, counts] = call.account.pickupChoice;
  if (!pickups.empty()) return true;
  for (std::size_t i = 0; i < std::size(PickupRarities); ++i)
    if (const int64_t chip = call.Optional(Format("MASTERNO_[{0}]", i))) pickups.push_back(chip);
  // A choice counts as a whole. With one chip of two it is dropped, and Draw refuses the call.
  if (pickups.size() != std::size(PickupRarities)) pickups.clear();
  counts.assign(pickups.size(), 0);
  return !pickups.empty();
}

int64_t DrawPickup(StandInAccount& account) {
  auto& [pickups, counts] = account.pickupChoice;
  // The one drawn least is next, and the first of them if they are equal, so two chips take turns:
  // first, second, first. There must be a choice, which ChoosePickups makes sure of.
  const auto next = std::ranges::min_element(counts) - counts.begin();
  ++counts[static_cast<std::size_t>(next)];
  return pickups[static_cast<std::size_t>(next)];
}

template <class Reply>
void TellPickups(const StandInAccount& account, Reply& reply) {
  reply.rareList.assign(std::begin(PickupRarities), std::end(PickupRarities));
  reply.rareSelectList.assign(std::size(PickupRarities), 1);
  reply.candidateList = Candidates();
  const auto& pickups = account.pickupChoice.chips;
  // Before the choice the client gets every candidate, and afterwards just the chosen ones.
  if (!pickups.empty())
    std::erase_if(reply.candidateList,
                  [&](auto& chip) { return std::ranges::find(pickups, chip.masterno) == pickups.end(); });
}

int DrawsTo(const MainGachaBonusParam& bonus, int drawsOfStage, int drawn) {
  // How many draws are still missing. After 5 draws the bonus at 11 is 6 away; once it is reached,
  // the result is 0 or less and it doesn't come again.
  if (bonus.stage == 1) return bonus.gachaCount - drawn;
  // The second stage starts when the first is full, and 0 stands for not yet. Then it repeats:
  // with stages of 22, after 30 draws the bonus at 11 is 11 - 8 = 3 away.
  return drawn < drawsOfStage ? 0 : bonus.gachaCount - drawn % drawsOfStage;
}

void Draw(StandInCall& call, DoGachaResponse& reply) {
  StandInAccount& account = call.account;
  const int64_t count = call.Number("DRAWCOUNT");
  const auto scratches = MakeScratches(account);
  const auto scratch = FindScratch(scratches, call.Number("GACHANO"));
  const auto purse =
      scratch != scratches.end() && IsSold(*scratch, count) ? PurseOf(call, *scratch, count) : std::nullopt;
  // The choice is looked at only when the scratch, the count and the way to pay fit, as
  // ChoosePickups stores it in the account.
  const bool isChosen = purse && (scratch->gachaType != Value(GACHA_TYPE_PICKUPFIX) || ChoosePickups(call));
  if (!isChosen) call.result = ResultID::FAILED_SCRATCH_TYPE_MISMATCH;
  if (isChosen && account.IsPackOver(GivesChips(*scratch))) call.result = ResultID::FAILED_MYSHOP_CHIPITEMPACK_OVER;
  // Payment is the last step that can refuse the call. From here on the price is taken and prizes
  // are given.
  if (call.result != 0 || !Pay(call, *purse)) return;
  // Has to be read before Pass, which is told that this step is done.
  const bool isLesson = account.Progress() == 2;
  account.Pass(2);

  // Companions are settled by turns and not by chance. For other scratches the client may name a
  // prize, and 0 means a random one.
  const int64_t choice =
      scratch->gachaType == Value(GACHA_TYPE_PICKUPFIX) ? DrawPickup(account) : call.Number("CHOICE_MASTERNO");
  const auto& tickets = Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST;  // from 11 stars on
  const Definition::Item::PointMasterNO ticket{call.Number("CONFIRM_RARITY_TICKET_MASTERNO")};
  const auto found = std::ranges::find(tickets, ticket);
  // The place in the list gives the rarity: the first ticket stands for 11, the second for 12.
  // Without a ticket the limit is 0, which keeps every chip.
  auto prizes = PrizesOf(*scratch, account, found == std::end(tickets) ? 0 : 11 + static_cast<int>(found - tickets));
  if (isLesson) std::erase_if(prizes, std::not_fn(IsForNewcomers));
  // Leaves just the named prize, so the random pick below can't take another.
  if (choice != 0) std::erase_if(prizes, [=](auto& prize) { return prize.masterno != choice; });
  for (int64_t i = 0; i < count && !prizes.empty(); ++i) {
    // The list isn't shortened after a draw, so the same prize can come more than once.
    const auto& prize = prizes[static_cast<std::size_t>(Random::Range(0, static_cast<int>(prizes.size())))];
    const auto given = account.Give(prize);
    if (given)
      reply.gachaItemList.push_back({.gachaItem = Ref<CharaItemCommon>(New<CharaItemCommon>(*given)),
                                     .isPopular = given->rarity >= 7,
                                     .isHighlight = given->rarity >= 10});
  }

  auto drawn = std::ranges::find(account.scratches, scratch->linkGachaNo, &StandInAccount::Drawn::gachaNo);
  // The first draw makes the entry, with a count of 0, so that bonuses below start from there.
  if (drawn == account.scratches.end()) drawn = account.scratches.insert(drawn, {scratch->linkGachaNo, 0});
  for (auto& bonus : scratch->bonusParam) {
    // Measured from the count before this call, so it must come before the count is raised.
    const int left = DrawsTo(bonus, scratch->bonusParam.back().gachaCount, drawn->count);
    // Due if the bonus lies within the draws just made: after 5 draws, another 11 reach the one at
    // 11, which is 6 away, but not the one at 22, which is 17 away.
    if (left < 1 || left > count) continue;
    account.Deliver(*bonus.itemParam, 1, "For your draws");
    reply.bonusItem.push_back(*bonus.itemParam);
    ++reply.sendBonusItemAcceptBoxNum;
  }
  reply.gachaCount = drawn->count += static_cast<int32_t>(count);
  account.counterWeek.draws += static_cast<int32_t>(count);
  reply.linkGachaNo = scratch->linkGachaNo;
  // Paying with AC earns points, 10 for a single draw. From 10 draws on it is 100, so 11 draws
  // earn as much as 10.
  if (purse->balance == &account.ac) account.gachaPoints += static_cast<uint32_t>(count < 10 ? 10 * count : 100);
  // The remainder is smaller than the number of draws just when they reached a multiple of 33:
  // from 30 to 41 it is 8, which is below 11, so a ticket is due.
  if (!scratch->spGachaParam.empty() && drawn->count % DrawsToPickup < count) {
    ++account.pickupTickets;
    reply.spBonusItem.push_back(*PickupTicket());
  }
  // The balances below are filled in each time, but the flag is set just for the one that was
  // spent.
  if (purse->balance == &account.plumkinCoin) reply.UpdateEnablePhotonGem = 1;
  reply.UpdatePhotonGem = static_cast<int32_t>(account.plumkinCoin);
  if (purse->balance == &account.scratchTickets) reply.UpdateEnableVeltraneTicket = 1;
  reply.UpdateVeltraneTicket = static_cast<int32_t>(account.scratchTickets);
  if (purse->ticket > 0) {
    Dynamic left{.Count = 0};
    // Looked up again after the payment and the prizes; if the stack was used up, 0 is reported.
    if (const CharaItemCommon* tickets = FindTickets(account, purse->ticket)) ItemSerializer::ReadWords(*tickets, left);
    (purse->ticket == 6 ? reply.UpdateEnableNormalTicket : reply.UpdateEnableGoldTicket) = 1;
    (purse->ticket == 6 ? reply.UpdateNormalTicket : reply.UpdateGoldTicket) = left.Count;
  }
  // Comes last, as points and tickets for companions may have grown above.
  TellBalances(account, reply);
}

// Boxes for points from raids: that of this raid, and that of the last one. Each has three stages.
constexpr int Stages = 3, Stock = 25, BoxPrice = 10;

// A box that the player hasn't opened yet is entered on first use. That may move the others, so a
// reference from an earlier call must not be kept.
StandInAccount::Box& BoxOf(StandInAccount& account, int32_t number) {
  auto box = std::ranges::find(account.boxes, number, &StandInAccount::Box::number);
  return box != account.boxes.end() ? *box : account.boxes.emplace_back(StandInAccount::Box{.number = number});
}

int64_t& PointsFor(StandInAccount& account, StandInAccount::Box& box) {
  constexpr int thisRaid = 1;
  // The box of the current raid spends the points that the account gathers now, and the other one
  // has points of its own.
  return box.number == thisRaid ? account.raidPoints : box.points;
}

void TellBoxes(StandInAccount& account, GetBoxGachaCategoryResponse& reply) {
  constexpr const char* Raids[]{"The Dark Pillar", "The Lost Fleet"};
  for (int32_t number = 1; number <= std::ssize(Raids); ++number) {
    auto& box = BoxOf(account, number);
    // Boxes and events are numbered in opposite order: box 1 belongs to event 2, and box 2 to
    // event 1.
    reply.boxGachaCategory.push_back({.boxGachaNo = number,
                                      .eventID = std::ssize(Raids) + 1 - number,
                                      .ticketNum = BoxPrice,
                                      .maxStageNum = Stages,
                                      .stepCount = box.stage,
                                      .stockNum = Stock - box.drawn,
                                      .eventName = Raids[number - 1],
                                      .myTicketNum = PointsFor(account, box),
                                      .fullStockNum = Stock});
  }
}

void DrawFromBox(StandInCall& call, DoBoxGachaResponse& reply) {
  StandInAccount& account = call.account;
  auto& box = BoxOf(account, static_cast<int32_t>(call.Number("BOXGACHANO")));
  const auto count = static_cast<int32_t>(call.Number("DRAWCOUNT"));
  // A call can't reach beyond the end of a box, so drawn meets the stock exactly and the
  // comparison for a step up works. With 22 drawn, 3 more are allowed and 4 are not.
  if (count < 1 || count > 10 || count > Stock - box.drawn) call.result = ResultID::FAILED_SCRATCH_TYPE_MISMATCH;
  int64_t& points = PointsFor(account, box);
  if (points < BoxPrice * count) call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  if (call.result != 0) return;
  points -= BoxPrice * count;
  for (int32_t i = 1; i <= count; ++i) {
    // Listed anew for each piece, as the one before may have filled a stack or brought an egg.
    // After 22 draws the third piece is the last, since 22 + 3 is 25.
    const auto prizes = PrizesOfBoxes(account, box.drawn + i == Stock);
    const auto prize = static_cast<std::size_t>(Random::Range(0, static_cast<int>(prizes.size())));
    reply.boxGachaItemList.push_back(*account.Give(prizes[prize]));
  }
  reply.UpdateEnableBonusPoint = 1;
  reply.UpdateBonusPoint = points;
  // Raised after the loop, which adds its own index to the old count.
  box.drawn += count;
  reply.IsStepUp = box.drawn == Stock;
  if (reply.IsStepUp) {
    box.drawn = 0;
    // Goes from 1 to 2 to 3 and back to 1, as 3 % 3 + 1 is 1. The next box starts full.
    box.stage = box.stage % Stages + 1;
  }
}
}  // namespace

std::vector<ConfirmScratchTicketParam> StandInAccount::TellRarityTickets() const {
  std::vector<ConfirmScratchTicketParam> told;
  // Places match the list of tickets, as in PurseOf, and 11 + i is the same rarity that Draw works
  // out. An account that has no places yet tells nothing.
  for (std::size_t i = 0; i < rarityTickets.size(); ++i)
    told.push_back(
        {.masterNo = static_cast<int64_t>(Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST[i]),
         .rarity = static_cast<int32_t>(11 + i),
         .num = static_cast<int32_t>(rarityTickets[i])});
  return told;
}

void AnswerScratches(StandIn& server) {
  server.On([](StandInCall& call, GetGachaCategoryResponse& reply) {
    reply.gachaCategory = MakeScratches(call.account);
    reply.confirmScratchTicketList = call.account.TellRarityTickets();
  });
  server.On([](StandInCall& call, DoGachaResponse& reply) { Draw(call, reply); });
  server.On([](StandInCall& call, GetBoxGachaCategoryResponse& reply) { TellBoxes(call.account, reply); });
  server.On([](StandInCall& call, DoBoxGachaResponse& reply) { DrawFromBox(call, reply); });
  server.On([](StandInCall& call, GetGachaItemRateResponse& reply) {
    const auto scratches = MakeScratches(call.account);
    const auto scratch = FindScratch(scratches, call.Number("GACHANO"));
    if (scratch == scratches.end()) call.result = ResultID::FAILED_SCRATCH_TYPE_MISMATCH;
    if (call.result != 0) return;
    const bool isPickup = scratch->gachaType == Value(GACHA_TYPE_PICKUPFIX);
    const bool isChosen = scratch->gachaType == Value(GACHA_TYPE_GACHA_POINT);  // one of those of its grade
    auto prizes = isPickup ? Candidates() : PrizesOf(*scratch, call.account);
    const auto& pickups = call.account.pickupChoice.chips;
    std::erase_if(prizes, [&](auto& prize) {
      // A scratch for points shows a single rarity, which falls as its number rises: 16 - 4 leaves
      // chips of rarity 12.
      if (isChosen) return prize.rarity != 16 - scratch->gachaNo;
      return isPickup && !pickups.empty() && std::ranges::count(pickups, prize.masterno) == 0;
    });
    // Prizes are equally likely, so each of 40 is shown with 2.5 percent.
    for (auto& prize : prizes)
      reply.gachaItemInfoList.push_back(
          {ItemSerializer::CommonData::CommonDataConverter(prize)->Name, 100.0f / static_cast<float>(prizes.size())});
  });
  server.On([](StandInCall& call, GetSPGachaCandidateListResponse& reply) {
    TellPickups(call.account, reply);
    const auto& [pickups, counts] = call.account.pickupChoice;
    reply.selectFlag = !pickups.empty();
    // Counts are sent in the order of the candidates, which can differ from the order of the
    // choice, so each is looked up by its number.
    for (auto& chip : reply.candidateList)
      for (std::size_t i = 0; i < pickups.size(); ++i)
        if (pickups[i] == chip.masterno) reply.getNumList.push_back(counts[i]);
  });
  server.On([](StandInCall& call, ResetSPGachaCandidateListResponse& reply) {
    // Must come before TellPickups, which then finds no choice and offers all candidates again.
    // The counts go with the chips.
    call.account.pickupChoice = {};
    TellPickups(call.account, reply);
  });
  server.On([](StandInCall&, GetPointGachaCandidateListResponse& reply) {
    // The assignment fills the reply's list first, and the loop then runs over that same list, so
    // both lists have the same chips in the same order.
    for (auto& chip : reply.candidateList = Prizes(KindID::Chip, 11))
      reply.pointGachaItemList.push_back({.masterNo = chip.masterno, .rarity = chip.rarity, .choiceType = 1});
  });
}
