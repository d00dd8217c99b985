/*
 * Tells how many more pieces of some goods fit, and which limit stops them. Of compares the
 * player's holdings with the limit for that kind of goods and subtracts what was accepted before.
 * For only asks, while Take also adds what fits to the tallies, so the answers depend on the order
 * of the calls on one object.
 */
#include "state/room_for_goods.hpp"

#include <algorithm>
#include <limits>

#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "state/global_item.hpp"
#include "state/wallet.hpp"

using Definition::Item::KindID;
using Parameter::Item::MasterNO;
using Stack = Parameter::Item::Stack::BaseData;

namespace {
// The chip is only a carrier for the master number, so that IsMaterialChip can be asked about
// goods the player may not hold.
bool IsMaterialChip(const MasterNO& goods) {
  Parameter::Item::Chip::BaseData chip;
  static_cast<MasterNO&>(chip) = goods;
  return goods.Kind == KindID::Chip && chip.IsMaterialChip();
}
}  // namespace

RoomForGoods::Room RoomForGoods::Of(const MasterNO& goods) const {
  constexpr int64_t unlimited = std::numeric_limits<int32_t>::max();
  const GlobalItem& items = *Global::item;
  const int64_t number = ItemSerializer::MasterNO::MasterNOToLong(goods);
  const auto found = counted_.find(number);
  const int64_t counted = found == counted_.end() ? 0 : found->second;
  if (const auto balance = Wallet::Get(number)) return {Limit::Points, balance->Room() - counted};
  if (goods.Kind == KindID::Charges) return {Limit::Points, unlimited};
  // Has to come before the test for chips, since material chips are of that kind too but have a
  // maximum for each stack.
  if (IsMaterialChip(goods))
    return {Limit::MaterialChips,
            items.GetMaterialChipStackMax() - items.GetMaterialChipItemCount(goods.Index) - counted};
  if (goods.Kind == KindID::Chip) return {Limit::Chips, items.ChipMax() - items.GetRegularChipCount() - chips_};
  // A held stack needs no new place. With 999 carryable, 990 held and 5 counted, 4 more fit.
  if (const auto held = std::dynamic_pointer_cast<Stack>(items.GetItemByMasterNo(goods)))
    return {Limit::Items, held->Spec.Carryable - held->Dynamic.Count - counted};
  const int64_t places = items.ItemMax() - items.GetItemCount() - items_;
  if (goods.Kind != KindID::Stack) return {Limit::Items, places};
  return {Limit::Items, counted > 0 || places > 0 ? unlimited : 0};  // all of them share a place
}

RoomForGoods::Room RoomForGoods::For(const Parameter::Item::CommonData& goods) const {
  Room room = Of(goods);
  // A new stack has no bound of its own in Of, so what it can carry is applied here.
  if (const auto* stack = dynamic_cast<const Stack*>(&goods))
    room.pieces = std::min<int64_t>(room.pieces, stack->Spec.Carryable);
  return room;
}

RoomForGoods::Limit RoomForGoods::Take(const MasterNO& goods, int64_t count) {
  const auto [limit, pieces] = Of(goods);
  // What only the sibling game can use doesn't come into the pack.
  if (limit != Limit::Points && !ItemSerializer::CommonData::IsClassicAvailableItem(goods)) return Limit::None;
  count = std::max<int64_t>(count, 1);  // a weapon may come without one
  // Refused goods leave the tallies as they were, so smaller ones later in a list may still fit.
  if (count > pieces) return limit;
  int64_t& counted = counted_[ItemSerializer::MasterNO::MasterNOToLong(goods)];
  if (limit == Limit::Chips) chips_ += count;
  if (limit == Limit::Items && goods.Kind != KindID::Stack) items_ += count;
  // Only the first piece of a stack that isn't held takes a place, so counted must still be the
  // old value here.
  if (limit == Limit::Items && goods.Kind == KindID::Stack && counted == 0 && !Global::item->GetItemByMasterNo(goods))
    ++items_;
  counted += count;
  return Limit::None;
}
