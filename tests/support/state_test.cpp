/*
 * Gives each test new global state objects and a clock that stands still, and fills the player's
 * inventory and chip palette. Items pass through Take, which numbers them; Link then refers to a
 * chip by that number.
 */
#include "support/state_test.hpp"

#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"

namespace {
// Passes the global pointers themselves by reference, so that the constructor can fill them and
// the destructor can empty them with the same list.
template <class Do>
void Each(Do apply) {
  apply(Global::system);
  apply(Global::account);
  apply(Global::player);
  apply(Global::friend_);
  apply(Global::item);
  apply(Global::chip);
  apply(Global::chipDepot);
  apply(Global::quest);
  apply(Global::questPlayer);
  apply(Global::questFriend);
  apply(Global::questGhost);
}
}  // namespace

StateTest::StateTest() {
  now = DateTime::FromCalendar(2024, 5, 1, 12);
  // Reads now at each call, so a test moves the time by assigning to it.
  SetDateTimeSource([] { return now; });
  Each(
      [](auto& state) { state = std::make_unique<typename std::remove_reference_t<decltype(state)>::element_type>(); });
}

StateTest::~StateTest() {
  // Runs before the destructor of ItemTest, so the state objects go while the content tables are
  // still there.
  Each([](auto& state) { state = nullptr; });
  SetDateTimeSource(nullptr);
}

void StateTest::Take(const Ref<Parameter::Item::CommonData>& item, const Parameter::Item::MasterNO& masterNO) {
  // Assigns just the MasterNO part of the item. Both numbers are set before the inventory receives
  // it.
  static_cast<Parameter::Item::MasterNO&>(*item) = masterNO;
  item->ItemID = ItemSerializer::Inventory::CalcItemId(masterNO);
  item->ItemNO = ++lastNumber;
  Items().Set(item);
}

Ref<StateTest::ChipData> StateTest::OwnChip(TypeID type, uint16_t index) {
  auto chip = Own<ChipData>(KindID::Chip, type, index);
  chip->Dynamic.LimitWeaponUnarmed = true;
  return chip;
}

void StateTest::Link(const Ref<ChipData>& child, ChipSlot parent) {
  auto& slot = Palette().ChildrenChip.emplace_back();
  slot.Enable = true;
  // The child must already be owned, since Take is what gives it its number.
  slot.ItemNO = child->ItemNO;
  slot.ParentSlotNo = static_cast<int>(parent);
}
