#pragma once
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"
#include "model/item/words.hpp"

// The way from a record to the model of an item, the same for every kind. A kind adds
//   its class, with the Layout of its Dynamic;
//   SetupDetails(item, record) beside the class, if the record's extras or the content database tell more: it answers
//   false for a record that makes no sense;
//   its line in the table of CommonDataConverter.
namespace ItemSerializer::CommonData {

// Fills what all items share. False when the record cannot be used. An item that the content database has no name for
// is marked IsPCOnly.
bool SetupCommonParameter(Parameter::Item::CommonData& item, const Tarvex::Common::O::Item::CharaItemCommon& common);
bool SetupCommonParameter(Parameter::Item::CommonData& item, const Tarvex::Common::O::Item::FriendItemCommon& common);
void SetupFlags(Parameter::Item::CommonData& item, const Tarvex::Common::O::Item::CharaItemCommon& common);

// Fills what the kind has. False when the record makes no sense.
template <class Item, class Record>
bool SetupKind(Item& item, const Record& common) {
  if constexpr (requires { item.Dynamic; }) ReadWords(common, item.Dynamic);
  if constexpr (requires { item.Dynamic.IsCorvanthEquip = common.corvanthEquipment; })
    item.Dynamic.IsCorvanthEquip = common.corvanthEquipment;
  if constexpr (requires { item.EquipInformation; }) item.EquipInformation = EquipInformation::SetupParameter(common);
  if constexpr (requires { SetupDetails(item, common); }) return SetupDetails(item, common);
  return true;
}

// None when the record cannot be converted. An item marked IsPCOnly has no more than what all items share.
template <class Item, class Record>
Ref<Item> Convert(const Record& common) {
  auto item = New<Item>();
  const bool isConverted = SetupCommonParameter(*item, common) && (item->IsPCOnly || SetupKind(*item, common));
  return isConverted ? item : nullptr;
}

// The extras of a record, none when it has those of another kind.
template <class Extras, class Record>
const Extras* ExtrasOf(const Record& common) {
  return dynamic_cast<const Extras*>(common.exparams.get());
}

}  // namespace ItemSerializer::CommonData
