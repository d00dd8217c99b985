#include "state/room_for_goods.hpp"

#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "state/global_item.hpp"
#include "state/wallet.hpp"

using Definition::Item::KindID;
using Parameter::Item::MasterNO;

namespace {
bool IsMaterialChip(const MasterNO& goods) {
  Parameter::Item::Chip::BaseData chip;
  static_cast<MasterNO&>(chip) = goods;
  return goods.Kind == KindID::Chip && chip.IsMaterialChip();
}
}  // namespace

RoomForGoods::Limit RoomForGoods::Take(const MasterNO& goods, int64_t count) {
  const GlobalItem& items = *Global::item;
  const int64_t number = ItemSerializer::MasterNO::MasterNOToLong(goods);
  const auto add = [](auto& sum, int64_t more, int64_t most, Limit limit) {
    if (sum + more > most) return limit;
    sum += static_cast<std::remove_reference_t<decltype(sum)>>(more);
    return Limit::None;
  };
  if (const auto balance = Wallet::Get(number)) return add(counted_[number], count, balance->Room(), Limit::Points);
  if (goods.Kind == KindID::Charges || !ItemSerializer::CommonData::IsClassicAvailableItem(goods)) return Limit::None;
  if (IsMaterialChip(goods))
    return add(counted_[number], count, items.GetMaterialChipStackMax() - items.GetMaterialChipItemCount(goods.Index),
               Limit::MaterialChips);
  if (goods.Kind == KindID::Chip) return add(chips_, 1, items.ChipMax() - items.GetRegularChipCount(), Limit::Chips);
  const auto stack = std::dynamic_pointer_cast<Parameter::Item::Stack::BaseData>(items.GetItemByMasterNo(goods));
  if (stack) return add(counted_[number], count, stack->Spec.Carryable - stack->Dynamic.Count, Limit::Items);
  return add(items_, 1, items.ItemMax() - items.GetItemCount(), Limit::Items);
}
