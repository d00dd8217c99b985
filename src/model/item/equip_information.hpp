#pragma once
#include <array>

#include "definitions/character.hpp"
#include "net/messages/friend_item.hpp"
#include "net/messages/item.hpp"

namespace Parameter::Item {
// Who can wear an item. A new one lets everybody.
struct EquipInformation {
  bool IsMale = true, IsFemale = true;
  std::array<bool, 4> EquipableRace{true, true, true, true};                           // by Definition::Race
  std::array<bool, 8> EquipableClass{true, true, true, true, true, true, true, true};  // by Definition::VessaClass
};
}  // namespace Parameter::Item

namespace ItemSerializer::EquipInformation {
Parameter::Item::EquipInformation SetupParameter(const Tarvex::Common::O::Item::CharaItemCommon& common);
// Of a lent item the classes are known, nothing else.
Parameter::Item::EquipInformation SetupParameter(const Tarvex::Common::O::Item::FriendItemCommon& common);
}  // namespace ItemSerializer::EquipInformation
