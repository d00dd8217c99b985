#pragma once
#include "definitions/global.hpp"
#include "state/global_player.hpp"
#include "support/item_test.hpp"

// The state objects as they are when the application has started, at noon.
struct StateTest : ItemTest {
  using ChipData = Parameter::Item::Chip::BaseData;
  using WeaponData = Parameter::Item::Weapon::BaseData;
  using ChipSlot = Definition::Item::ChipSlot;
  using MagicAttribute = Definition::MagicAttribute;

  StateTest();
  ~StateTest() override;

  // An item that the player has from now on. Its number counts up from 1.
  template <class T>
  Ref<T> Own(KindID kind, TypeID type, uint16_t index = 7) {
    auto item = New<T>();
    Take(item, {.Kind = kind, .Type = type, .Index = index});
    return item;
  }
  Ref<ChipData> OwnChip(TypeID type = TypeID::Darker, uint16_t index = 7);

  static Parameter::Player::Equipment& Equipment() { return *Global::player->Equipment; }
  static Parameter::Item::ItemMap& Items() { return Equipment().Inventory->Item; }
  static Parameter::Item::EquipmentPalette& Palette() { return Equipment().Palette.front(); }
  static Parameter::Item::Equipment Slot(const Ref<Parameter::Item::CommonData>& item) {
    return {.Enable = true, .ItemNO = item->ItemNO};
  }
  static void Link(const Ref<ChipData>& child, ChipSlot parent);

  static inline DateTime now;
  int64_t lastNumber = 0;

 private:
  void Take(const Ref<Parameter::Item::CommonData>& item, const Parameter::Item::MasterNO& masterNO);
};
