#include <algorithm>

#include "base/number.hpp"
#include "model/item/chip.hpp"
#include "model/item/master_no.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "net/messages/item_messages.hpp"
#include "net/messages/storage.hpp"
#include "net/result_id.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;
using Tarvex::Common::O::Item::CharaItemCommon;

namespace {
using Items = std::vector<CharaItemCommon>;

std::vector<int64_t> ItemNumbers(const StandInCall& call) {
  std::vector<int64_t> numbers;
  for (auto& number : call.List("ITEMNO")) numbers.push_back(TryParse<int64_t>(number).value_or(0));
  return numbers;
}

Items::iterator Find(Items& items, int64_t number) {
  return std::find_if(items.begin(), items.end(), [=](auto& item) { return item.itemno == number; });
}

bool IsChip(const CharaItemCommon& item) {
  return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Chip;
}

// All of them or none.
void MoveChips(StandInCall& call, Items& from, Items& to, int room, std::vector<int64_t>& deleted, Items& added) {
  const std::vector<int64_t> chips = ItemNumbers(call);
  if (std::ssize(chips) > room) call.result = ResultID::FAILED_MYSHOP_CHIPPACK_OVER;
  for (int64_t chip : chips)
    if (Find(from, chip) == from.end()) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  if (call.result != 0) return;
  for (int64_t chip : chips) {
    const auto moved = Find(from, chip);
    if (moved == from.end()) continue;  // it was named twice
    deleted.push_back(chip);
    added.push_back(*moved);
    to.push_back(*moved);
    from.erase(moved);
  }
}

using Stack = Parameter::Item::Stack::Dynamic;
bool IsStack(const CharaItemCommon& item) {
  return ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind == Definition::Item::KindID::Stack;
}
int CountOf(const CharaItemCommon& item) {
  Stack stack;
  if (IsStack(item)) ItemSerializer::ReadWords(item, stack);
  return stack.Count;
}
void SetCount(CharaItemCommon& item, int count) {
  if (!IsStack(item)) return;
  Stack stack;
  ItemSerializer::ReadWords(item, stack);
  stack.Count = static_cast<int16_t>(count);
  ItemSerializer::WriteWords(stack, item);
}

// Part of a stack joins those on the other side that have room, and what is left opens new ones.
template <class Count>
void MoveItems(StandInCall& call, Items& from, Items& to, int stackMax, std::vector<int64_t>& deleted,
               std::vector<Count>& left, Items& added, std::vector<Count>& grown) {
  const std::vector<int64_t> numbers = ItemNumbers(call);
  const std::vector<std::string> counts = call.List("NUM");
  for (std::size_t i = 0; i < std::min(numbers.size(), counts.size()); ++i) {
    const auto source = Find(from, numbers[i]);
    if (source == from.end()) continue;
    CharaItemCommon item = *source;
    int moved = std::clamp(TryParse<int>(counts[i]).value_or(0), 0, CountOf(item));
    const int rest = CountOf(item) - moved;
    if (rest == 0) {
      deleted.push_back(item.itemno);
      from.erase(source);
    } else {
      SetCount(*source, rest);
      left.push_back({item.itemno, rest});
    }
    for (auto& stack : to) {
      const int more = std::min(moved, stackMax - CountOf(stack));
      if (!IsStack(stack) || stack.masterno != item.masterno || more <= 0) continue;
      SetCount(stack, CountOf(stack) + more);
      grown.push_back({stack.itemno, CountOf(stack)});
      moved -= more;
    }
    for (; moved > 0; moved -= CountOf(item)) {
      SetCount(item, std::min(moved, stackMax));
      if (rest > 0 || Find(to, item.itemno) != to.end()) item.itemno = call.account.NewItemNumber();
      to.push_back(item);
      added.push_back(item);
    }
  }
}
}  // namespace

int64_t StandInAccount::NewItemNumber() const {
  int64_t last = 0;
  for (auto* items : {&details.itemsInPack, &chipDepot, &sharedDepot})
    for (auto& item : *items) last = std::max(last, item.itemno);
  return last + 1;
}

std::optional<CharaItemCommon> StandInAccount::Give(CharaItemCommon item) {
  Items& pack = details.itemsInPack;
  const auto held = std::ranges::find(pack, item.masterno, &CharaItemCommon::masterno);
  Parameter::Item::Chip::Dynamic more, chip;
  if (IsChip(item) && held != pack.end()) ItemSerializer::ReadWords(item, more), ItemSerializer::ReadWords(*held, chip);
  if (more.Num > 0) {  // material chips are counted
    chip.Num += more.Num;
    ItemSerializer::WriteWords(chip, *held);
    item.itemno = held->itemno;
    return item;
  }
  using Tarvex::Common::O::Item::ChipExParams;
  const auto* extras = dynamic_cast<const ChipExParams*>(item.exparams.get());
  if (extras && held != pack.end()) {
    const auto known = ::New<ChipExParams>(*extras);
    known->chipalreadyhave = 1;
    item.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(known);
  }
  if (!IsStack(item) || held == pack.end()) {
    item.itemno = NewItemNumber();
    return pack.emplace_back(item);
  }
  auto stack = dynamic_cast<const Tarvex::Common::O::Item::StackCommonExParams*>(held->exparams.get());
  const int room = (stack ? stack->carryable : 1) - CountOf(*held), count = std::min(CountOf(item), room);
  if (count <= 0) return {};
  SetCount(*held, CountOf(*held) + count);
  SetCount(item, count);
  item.itemno = held->itemno;
  return item;
}

bool StandInAccount::Take(int64_t itemNumber, int count) {
  using Parameter::Item::Chip::Dynamic;
  const auto held = Find(details.itemsInPack, itemNumber);
  if (held == details.itemsInPack.end()) return false;
  Dynamic chip;
  if (IsChip(*held)) ItemSerializer::ReadWords(*held, chip);
  const int left = (chip.Num > 0 ? chip.Num : CountOf(*held)) - count;
  if (left < 0) return false;
  if (left == 0) {
    details.itemsInPack.erase(held);
  } else if (chip.Num > 0) {
    chip.Num = left;
    ItemSerializer::WriteWords(chip, *held);
  } else {
    SetCount(*held, left);
  }
  return true;
}

CharaItemCommon* StandInCall::Find(int64_t item) {
  const auto found = ::Find(account.details.itemsInPack, item);
  if (found != account.details.itemsInPack.end()) return &*found;
  result = ResultID::FAILED_ITEM_NOT_HAVING;
  return nullptr;
}

bool StandInCall::Pay(int64_t price, const std::map<int64_t, int>& items) {
  auto rest = account;
  const bool hasAll = std::ranges::all_of(items, [&](auto& each) { return rest.Take(each.first, each.second); });
  if (!hasAll) result = ResultID::FAILED_ITEM_NOT_HAVING;
  if (account.details.corran < price) result = ResultID::FAILED_CORRAN_IS_SHORTAGE;
  if (result != 0) return false;
  account = rest;
  account.details.corran -= price;
  return true;
}

std::vector<Tarvex::Common::O::Item::RemovedNotice> StandInCall::LeftOf(const std::map<int64_t, int>& used) const {
  std::vector<Tarvex::Common::O::Item::RemovedNotice> notices;
  for (auto& [number, count] : used) {
    auto& notice = notices.emplace_back();
    notice.itemNo = number;
    notice.rmvNum = static_cast<int16_t>(count);
    for (auto& item : account.details.itemsInPack) {
      if (item.itemno != number) continue;
      Parameter::Item::Chip::Dynamic chip;
      if (IsChip(item)) ItemSerializer::ReadWords(item, chip);
      notice.updNum = static_cast<int16_t>(IsChip(item) ? chip.Num : CountOf(item));
    }
  }
  return notices;
}

// The chip depot, and the one that is shared with the sibling game. What lies there can be locked, as what is in the
// pack.
void AnswerDepots(StandIn& server) {
  server.On([](StandInCall& call, ChangeItemStateResponse&) {
    call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    for (auto* items : {&call.account.details.itemsInPack, &call.account.chipDepot, &call.account.sharedDepot}) {
      const auto item = Find(*items, call.Number("ITEMNO"));
      if (item == items->end()) continue;
      item->param0 = (item->param0 & ~int64_t{1}) | (call.Number("LOCK") != 0);  // the first bit of whatever has a lock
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
    const int room = account.details.chipPackMax - static_cast<int>(std::count_if(pack.begin(), pack.end(), IsChip));
    MoveChips(call, account.chipDepot, pack, room, reply.deleteFromDepotChipNos, reply.addPackChips);
  });

  constexpr int depotStack = 999;
  server.On([](StandInCall& call, GetWarehouseResponse& reply) {
    reply.warehouseItemList = call.account.sharedDepot;
    reply.warehouseCapacity = 300;
    reply.operationMax = 10;
  });
  server.On([](StandInCall& call, LeaveWarehouseResponse& reply) {
    MoveItems(call, call.account.details.itemsInPack, call.account.sharedDepot, depotStack, reply.deleteFromPackItemNos,
              reply.updatePackItems, reply.addDepotItems, reply.updateDepotItems);
  });
  server.On([](StandInCall& call, TakeWarehouseResponse& reply) {
    MoveItems(call, call.account.sharedDepot, call.account.details.itemsInPack, depotStack,
              reply.deleteFromDepotItemNos, reply.updateDepotItems, reply.addItemPackItems, reply.updatePackItems);
  });
}
