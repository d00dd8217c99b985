/*
 * Moves things between the pack, the chip depot and the shared depot, and locks what lies in any
 * of them. Chips move whole and are all checked before the first one goes. Stacks can be split and
 * joined, and a bad count may turn up when some have already moved; so MoveShared keeps a copy of
 * the account and puts it back after a failure. On the way the moves note for the reply what was
 * deleted, changed and added on each side.
 */
#include <algorithm>
#include <optional>

#include "base/number.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/storage.hpp"
#include "net/result_id.hpp"
#include "stand_in/pack.hpp"
#include "stand_in/stand_in.hpp"

using namespace StandInGoods;
using namespace Tarvex::Common::O::Response;

namespace {
using Items = std::vector<CharaItemCommon>;

// A number that can't be read becomes 0 instead of being left out, so that each one keeps its
// place beside its entry in NUM.
std::vector<int64_t> ItemNumbers(const StandInCall& call) {
  std::vector<int64_t> numbers;
  for (auto& number : call.List("ITEMNO")) numbers.push_back(TryParse<int64_t>(number).value_or(0));
  return numbers;
}

Items::iterator Find(Items& items, int64_t number) {
  return std::find_if(items.begin(), items.end(), [=](auto& item) { return item.itemno == number; });
}

// Whether each item lies there once and is free to go.
bool MayMove(StandInCall& call, const Items& from, const std::vector<int64_t>& items) {
  // An item that is named twice is refused, because after the first move it would no longer be
  // found.
  for (int64_t item : items)
    if (std::ranges::count(items, item) != 1 || std::ranges::count(from, item, &CharaItemCommon::itemno) != 1)
      call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    else if (call.account.IsInUse(item))
      call.result = ResultID::FAILED_ILLEGAL_SEND_ITEMNO1;
  // This is also false when the caller has set a failure before, such as too little room.
  return call.result == 0;
}

// All of them or none.
void MoveChips(StandInCall& call, Items& from, Items& to, int room, std::vector<int64_t>& deleted, Items& added) {
  const std::vector<int64_t> chips = ItemNumbers(call);
  if (std::ssize(chips) > room) call.result = ResultID::FAILED_MYSHOP_CHIPPACK_OVER;
  if (!MayMove(call, from, chips)) return;
  for (int64_t chip : chips) {
    const auto moved = Find(from, chip);
    deleted.push_back(chip);
    added.push_back(*moved);
    to.push_back(*moved);
    // The erase comes last, since the iterator is no longer valid after it. The chip keeps its
    // number on the other side.
    from.erase(moved);
  }
}

// Part of a stack joins those on the other side that have room, and what is left opens new ones.
template <class Count>
void MoveItems(StandInCall& call, Items& from, Items& to, std::optional<int> stackMax, std::vector<int64_t>& deleted,
               std::vector<Count>& left, Items& added, std::vector<Count>& grown) {
  const std::vector<int64_t> numbers = ItemNumbers(call);
  const std::vector<std::string> counts = call.List("NUM");
  if (!MayMove(call, from, numbers)) return;
  for (std::size_t i = 0; i < numbers.size(); ++i) {
    const auto source = Find(from, numbers[i]);
    // A copy, because the source may be erased below while its data is still needed for the new
    // stacks.
    CharaItemCommon item = *source;
    // The depot passes a fixed limit for a stack; without one it is what the player can carry of
    // this kind.
    const int most = stackMax.value_or(CarryableOf(item));
    // A count that is missing or can't be read becomes 0, which is refused below like one that is
    // larger than the stack.
    int moved = i < counts.size() ? TryParse<int>(counts[i]).value_or(0) : 0;
    const int rest = CountOf(item) - moved;
    if (moved < 1 || rest < 0) {
      call.result = ResultID::FAILED_ITEM_NOT_HAVING;
      return;
    }
    if (rest == 0) {
      deleted.push_back(item.itemno);
      from.erase(source);
    } else {
      SetCount(*source, rest);
      left.push_back({item.itemno, rest});
    }
    // With a limit of 999 and a stack of 990 on the other side, 30 pieces are split: 9 fill that
    // stack and 21 remain for a new one. Things that don't stack are passed over.
    for (auto& stack : to) {
      const int more = std::min(moved, most - CountOf(stack));
      if (!IsStack(stack) || stack.masterno != item.masterno || more <= 0) continue;
      SetCount(stack, CountOf(stack) + more);
      // The reply gets the whole count of the stack after the move, not what was added.
      grown.push_back({stack.itemno, CountOf(stack)});
      moved -= more;
    }
    // The step takes off what the body has just put into the new stack, so 1200 pieces with a
    // limit of 999 become stacks of 999 and 201.
    for (; moved > 0; moved -= CountOf(item)) {
      SetCount(item, std::min(moved, most));
      // The old number goes along only if the whole stack leaves, and only with the first new
      // stack. If a part stays behind, or the number is already there, a new one is needed to keep
      // them apart.
      if (rest > 0 || Find(to, item.itemno) != to.end()) item.itemno = call.account.NewItemNumber();
      to.push_back(item);
      added.push_back(item);
    }
  }
}

// This counts entries, not pieces: a stack of 999 takes one place.
constexpr int SharedCapacity = 300;

// All of it or nothing: both sides have to hold it, and the player carries one stack of each kind.
void MoveShared(StandInCall& call, auto move) {
  StandInAccount& account = call.account;
  const StandInAccount before = account;
  const Items& pack = account.details.itemsInPack;
  move(account.details.itemsInPack, account.sharedDepot);
  // Taking more than fits on the carried stack opens a second one of the same kind, and that is
  // how too much is noticed. Chips of one kind may be there several times, as they aren't stacks.
  const bool hasTwice = std::ranges::any_of(pack, [&](auto& item) {
    return IsStack(item) && std::ranges::count(pack, item.masterno, &CharaItemCommon::masterno) > 1;
  });
  const bool hasGrown = pack.size() > before.details.itemsInPack.size();  // a pack that is too full may be relieved
  if (hasTwice || (hasGrown && account.IsPackOver(false)) || std::ssize(account.sharedDepot) > SharedCapacity)
    call.result = ResultID::FAILED_MYSHOP_ITEMPACK_OVER;
  // This also undoes what MoveItems had moved before it met a bad count.
  if (call.result != 0) account = before;
}
}  // namespace

// The chip depot, and the one that is shared with the sibling game. What lies there can be locked, as what is in the
// pack.
void AnswerDepots(StandIn& server) {
  server.On([](StandInCall& call, ChangeItemStateResponse&) {
    // It counts as failed until the item is found in one of the three places.
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    for (auto* items : {&call.account.details.itemsInPack, &call.account.chipDepot, &call.account.sharedDepot}) {
      const auto item = Find(*items, call.Number("ITEMNO"));
      if (item == items->end()) continue;
      Lock(*item, call.Number("LOCK") != 0);
      call.result = 0;
    }
  });
  server.On([](StandInCall& call, GetChipDepotListResponse& reply) {
    reply.chipList = call.account.chipDepot;
    reply.maxDepotNum = call.account.details.chipDepotMaxNum;
  });
  server.On([](StandInCall& call, LeaveChipDepotResponse& reply) {
    StandInAccount& account = call.account;
    const int room = account.details.chipDepotMaxNum - static_cast<int>(account.chipDepot.size());
    MoveChips(call, account.details.itemsInPack, account.chipDepot, room, reply.deleteFromPackChipNos,
              reply.addDepotChips);
  });
  server.On([](StandInCall& call, TakeChipDepotResponse& reply) {
    StandInAccount& account = call.account;
    Items& pack = account.details.itemsInPack;
    // Only regular chips take up room in the pack, so others that lie there don't lower it.
    const int room = account.details.chipPackMax - static_cast<int>(std::ranges::count_if(pack, IsRegularChip));
    MoveChips(call, account.chipDepot, pack, room, reply.deleteFromDepotChipNos, reply.addPackChips);
  });

  server.On([](StandInCall& call, GetWarehouseResponse& reply) {
    reply.warehouseItemList = call.account.sharedDepot;
    reply.warehouseCapacity = SharedCapacity;
    reply.operationMax = 10;
  });
  server.On([](StandInCall& call, LeaveWarehouseResponse& reply) {
    constexpr int largest = 999;
    MoveShared(call, [&](Items& pack, Items& depot) {
      MoveItems(call, pack, depot, largest, reply.deleteFromPackItemNos, reply.updatePackItems, reply.addDepotItems,
                reply.updateDepotItems);
    });
  });
  server.On([](StandInCall& call, TakeWarehouseResponse& reply) {
    MoveShared(call, [&](Items& pack, Items& depot) {
      // The empty limit makes MoveItems ask for each item how many the player can carry.
      MoveItems(call, depot, pack, {}, reply.deleteFromDepotItemNos, reply.updateDepotItems, reply.addItemPackItems,
                reply.updatePackItems);
    });
  });
}
