/*
 * Turns prizes and rewards from server replies into items to show, and books the received ones
 * into the inventory. Take does this for a single record: balances are merely converted, other
 * items go through AddParameter, and their numbers enter the set of new items. The two draws then
 * append the overstacked prizes, which are converted without touching the inventory. Callers
 * choose whether a record's count is an addition or the new total.
 */
#include "model/item/scratch.hpp"

#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/messages/gacha.hpp"

using Definition::Item::KindID;
using ItemSerializer::CommonData::CommonDataConverter;
using ItemSerializer::Inventory::Counts;
using Tarvex::Common::O::Item::CharaItemCommon;
using Items = std::vector<Ref<Parameter::Item::CommonData>>;

namespace {

// For a quest, among the prizes of a raid's box. Other balances have no rarity.
bool IsTrigger(const Parameter::Item::MasterNO& item) {
  return item.Kind == KindID::Charges && item.Type == Definition::Item::TypeID::VeltraneBillingVeltraneTrigger &&
         item.Index == 1;
}

// Gives the item to show, or null when it cannot be taken in, which the callers skip.
Ref<Parameter::Item::CommonData> Take(const CharaItemCommon& prize, Counts counts,
                                      Parameter::Item::Inventory& inventory, std::unordered_set<int64_t>& newItems) {
  const KindID kind = ItemSerializer::MasterNO::LongToMasterNO(prize.masterno).Kind;
  // Balances return before the inventory and the set of new items are touched.
  if (kind == KindID::Charges || kind == KindID::Corran) {
    auto balance = CommonDataConverter(prize);
    if (IsTrigger(*balance)) balance->Rarity = prize.rarity;
    return balance;
  }
  // Must be asked before AddParameter, since afterwards the number is there in either case.
  const bool isHeld = inventory.Item.contains(prize.itemno);
  Ref<Parameter::Item::CommonData> stack;
  // When this conversion fails, stack stays null and the raw record goes through the general
  // AddParameter instead.
  if (kind == KindID::Stack) stack = ItemSerializer::Stack::BaseData::ScratchSetUpParameter(prize);
  auto item = stack ? ItemSerializer::Inventory::AddParameter(inventory, stack, counts)
                    : ItemSerializer::Inventory::AddParameter(inventory, prize, counts);
  // A chip counts as new even when its number was held already. The set keeps one entry however
  // often a number is drawn.
  if (item && (!isHeld || kind == KindID::Chip)) newItems.insert(prize.itemno);
  return item;
}

// The cast tells stacks from other items, so no kind has to be checked.
int DrawnCount(const Parameter::Item::CommonData& item) {
  auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(&item);
  return stack ? stack->Dynamic.DropCount : 0;
}

}  // namespace

namespace ItemSerializer {

std::vector<ScratchSerializer::Scratch::GachaItemData> ScratchSerializer::Scratch::DoGachaSerializer(
    const Tarvex::Common::O::Response::DoGachaResponse& response, Parameter::Item::Inventory& inventory,
    std::unordered_set<int64_t>& newItemList) {
  std::vector<GachaItemData> prizes;
  // Entries without an item are skipped. The records of this draw carry totals, while GetItem
  // treats counts as additions.
  for (auto& prize : response.gachaItemList)
    if (auto item = prize.gachaItem ? Take(*prize.gachaItem, Counts::Total, inventory, newItemList) : nullptr)
      prizes.push_back({std::move(item), prize.isPopular, prize.isHighlight});
  for (auto& prize : response.gachaItemOverStackList)
    prizes.push_back({CommonDataConverter(prize.gachaItem), prize.isPopular, prize.isHighlight});
  return prizes;
}

Items RaidScratchSerializer::DoGachaSerializer(const Tarvex::Common::O::Response::DoBoxGachaResponse& response,
                                               Parameter::Item::Inventory& inventory,
                                               std::vector<int32_t>& stackCountList,
                                               std::unordered_set<int64_t>& newItemList) {
  // Received prizes come first and overstacked ones after them; the counts below follow the same
  // order.
  Items prizes = RaidInfoSerializer::GetItem(response.boxGachaItemList, inventory, newItemList);
  for (auto& prize : response.boxGachaItemOverStackList) prizes.push_back(CommonDataConverter(prize));
  // Appends without clearing, so the counts line up with the prizes only if the list comes in
  // empty.
  for (auto& prize : prizes) stackCountList.push_back(DrawnCount(*prize));
  return prizes;
}

Items RaidInfoSerializer::GetItem(const std::vector<CharaItemCommon>& rewards, Parameter::Item::Inventory& inventory,
                                  std::unordered_set<int64_t>& newItemList) {
  Items items;
  for (auto& reward : rewards)
    if (auto item = Take(reward, Counts::Added, inventory, newItemList)) items.push_back(std::move(item));
  return items;
}

}  // namespace ItemSerializer
