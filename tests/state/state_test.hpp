/*
 * Gives each test a fresh set of global state objects and a clock that stands still until the test
 * moves it. The constructor sets the clock and builds the states, and the destructor clears both.
 * Items made with Own go into the player's inventory, and palette slots refer to them by number,
 * so an item has to be owned before it is worn.
 */
#pragma once
#include "framework/app/global.hpp"
#include "model/item_test.hpp"
#include "state/global_account.hpp"
#include "state/global_chip.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_friend.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"

// The state objects as they are when the application has started, at noon.
struct StateTest : ItemTest {
  using ChipData = Parameter::Item::Chip::BaseData;
  using WeaponData = Parameter::Item::Weapon::BaseData;
  using ChipSlot = Definition::Item::ChipSlot;
  using MagicAttribute = Definition::MagicAttribute;

  StateTest() {
    now = DateTime::FromCalendar(2024, 5, 1, 12);
    SetDateTimeSource([] { return now; });
    Each([](auto& state) {
      // The type of each pointer tells what to build, so a further state needs only its place in
      // Each.
      state = std::make_unique<typename std::remove_reference_t<decltype(state)>::element_type>();
    });
  }
  ~StateTest() override {
    // The states go first, while the clock still answers.
    Each([](auto& state) { state = nullptr; });
    SetDateTimeSource(nullptr);
  }

  // An item that the player has from now on. Its number counts up from 1.
  template <class T>
  Ref<T> Own(KindID kind, TypeID type, uint16_t index = 7) {
    auto item = New<T>();
    item->Kind = kind, item->Type = type, item->Index = index;
    // Calculated from the item, so kind, type and index have to be set before.
    item->ItemID = ItemSerializer::Inventory::CalcItemId(*item);
    // Counted up before use, so no item gets 0, the number of an empty slot.
    item->ItemNO = ++lastNumber;
    // The inventory shares the item with the caller, and tests go on changing it afterwards.
    Items().Set(item);
    return item;
  }
  Ref<ChipData> OwnChip(TypeID type = TypeID::Darker, uint16_t index = 7) {
    auto chip = Own<ChipData>(KindID::Chip, type, index);
    // Palettes start without a weapon, and many tests never put one in.
    chip->Dynamic.LimitWeaponUnarmed = true;
    return chip;
  }

  static Parameter::Player::Equipment& Equipment() { return *Global::player->Equipment; }
  static Parameter::Item::ItemMap& Items() { return Equipment().Inventory->Item; }
  static Parameter::Item::EquipmentPalette& Palette() { return Equipment().Palette.front(); }
  static Parameter::Item::Equipment Slot(const Ref<Parameter::Item::CommonData>& item) {
    return {.Enable = true, .ItemNO = item->ItemNO};
  }
  static void Link(const Ref<ChipData>& child, ChipSlot parent) {
    // Appends without any check of cost or place, so a test can build a state that the edits
    // wouldn't allow.
    auto& slot = Palette().ChildrenChip.emplace_back();
    slot.Enable = true;
    slot.ItemNO = child->ItemNO;
    slot.ParentSlotNo = static_cast<int>(parent);
  }

  // Static, because the clock's function captures nothing. It outlives the test, so the
  // constructor sets it anew.
  static inline DateTime now;
  int64_t lastNumber = 0;

 private:
  template <class Do>
  static void Each(Do apply) {
    apply(Global::system), apply(Global::account), apply(Global::player), apply(Global::friend_), apply(Global::item);
    apply(Global::chip), apply(Global::chipDepot), apply(Global::quest);
    apply(Global::questPlayer), apply(Global::questFriend), apply(Global::questGhost);
  }
};
