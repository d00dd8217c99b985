#pragma once
#include <array>
#include <string>

#include "model/item/equipment.hpp"
#include "model/item/inventory.hpp"
#include "model/item/weapon.hpp"
#include "net/messages/character_detail.hpp"

namespace Parameter::Player {
// What a character owns and wears. A new one is empty. An enabled slot names an item of the inventory; only child chips
// may be missing there.
struct Equipment {
  Equipment() {
    for (auto& palette : Palette) {
      palette.Chip.resize(6);
      palette.Unit.resize(3);
    }
  }

  using Palettes = std::array<Item::EquipmentPalette, 6>;

  int32_t PaletteIndex = 0;                       // the palette in use
  int32_t AssistNo = 0;                           // the palette that helps other players, from 1; 0 for none
  Palettes Palette;                               // chips by ChipSlot, units by UnitSlot
  Item::Equipment PartsBody, PartsArm, PartsLeg;  // on the body a costume or a cast part
  Ref<Item::Inventory> Inventory = New<Item::Inventory>();
  int64_t AssistChipItemNo = 0, AssistChildChipItemNo = 0, AssistWeaponItemNo = 0;
  std::vector<Item::EquipmentPalette> mySetPalettes;  // favourites
  std::vector<std::string> mySetNames;                // of those, as the server knows them

  // The palette with that number; an empty one, without slots, when there is none.
  const Item::EquipmentPalette& PaletteAt(int index) const {
    static const Item::EquipmentPalette none;
    return index >= 0 && index < std::ssize(Palette) ? Palette[static_cast<std::size_t>(index)] : none;
  }
};
}  // namespace Parameter::Player

namespace PlayerSerializer::PlayerInformation {
// None when the record has no inventory that makes sense, which raises the system error.
Ref<Parameter::Player::Equipment> SetupParameterEquipment(const Tarvex::Common::O::Character::CharaDetailInfo& detail);
// Palettes that are not in the list are empty, and so are slots whose item the inventory does not hold.
Parameter::Player::Equipment::Palettes SetupParameterPalettes(
    const std::vector<Tarvex::Common::O::Character::Palette>& palettes, const Parameter::Item::Inventory& inventory);
// What the weapon of a palette takes off the cost of its chips; nothing without a weapon.
Parameter::Item::CostDownAbility SetupCostDownAbility(const Parameter::Item::Weapon::BaseData* weapon);
}  // namespace PlayerSerializer::PlayerInformation

namespace PlayerSerializer::PlayerEventBattleInformation {
// Of the character that an event battle lends. It has one palette.
Ref<Parameter::Player::Equipment> SetupParameterEquipment(const Parameter::Quest::EventBattleCharaInfo& character);
}  // namespace PlayerSerializer::PlayerEventBattleInformation

namespace FriendGuestSerializer::FriendGuestInformation {
// Of a friend or guest, from the looks and from what is lent; weapon and chip may be absent. There is one palette. What
// is lent gets its number in the inventory, in the record too.
Ref<Parameter::Player::Equipment> SetupParameterEquipment(
    Tarvex::Common::O::Character::CharaBasicInfo& character,
    const Ref<Tarvex::Common::O::Item::FriendItemCommon>& weapon,
    const Ref<Tarvex::Common::O::Item::FriendItemCommon>& chip,
    std::vector<Tarvex::Common::O::Item::FriendItemCommon>& childChips);
}  // namespace FriendGuestSerializer::FriendGuestInformation
