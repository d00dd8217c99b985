#pragma once
#include "model/item/common_data.hpp"
#include "net/messages/item.hpp"

namespace ItemSerializer::CommonData {

// The model of a received item, of the class that goes with its kind. A record that is missing or cannot be converted
// gives a placeholder, an item that the content database does not know one that is marked IsPCOnly: neither costs more
// than itself.
Ref<Parameter::Item::CommonData> CommonDataConverter(const Tarvex::Common::O::Item::CharaItemCommon& common);
Ref<Parameter::Item::CommonData> CommonDataConverter(const Ref<Tarvex::Common::O::Item::CharaItemCommon>& common);

}  // namespace ItemSerializer::CommonData
