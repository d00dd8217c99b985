/*
 * Turns a received record into a model of the class that goes with its kind. The kind is decoded
 * from the masterno and looked up in a table of converter functions; currencies take
 * ConvertBalance, the rest the shared Convert template. If no line matches or a converter gives
 * null, the dummy of Stack stands in, so that one bad record does not stop the caller.
 */
#include "model/item/common_data_converter.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "definitions/item_point.hpp"
#include "definitions/system_error.hpp"
#include "model/item/addon.hpp"
#include "model/item/charges.hpp"
#include "model/item/chip.hpp"
#include "model/item/conversion.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/quest_key.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/weapon_camouflage.hpp"

using Definition::Item::KindID;
using Tarvex::Common::O::Item::CharaItemCommon;
using namespace Parameter::Item;

namespace {

// Gives the instances for different classes one signature, so that their addresses fit the convert
// column of the table.
template <class Item>
Ref<CommonData> Convert(const CharaItemCommon& common) {
  return ItemSerializer::CommonData::Convert<Item>(common);
}

// Currencies bring their name along and have nothing in common with other items.
Ref<CommonData> ConvertBalance(const CharaItemCommon& common) {
  auto balance = New<Charges::BaseData>();
  static_cast<MasterNO&>(*balance) = ItemSerializer::MasterNO::LongToMasterNO(common.masterno);
  // Only the Corran kind gets its own ItemID; the premium points, which come here without a kind,
  // fall to Charges.
  balance->ItemID =
      balance->Kind == KindID::Corran ? Definition::Item::ItemID::Corran : Definition::Item::ItemID::Charges;
  balance->Name = common.name;
  // An unreadable icon gives 0 here, where an ordinary item would be refused. A balance is never
  // null, which is why its lines in the table need no error.
  balance->IconID = TryParse<uint64_t>(common.icon).value_or(0);
  ItemSerializer::ReadWords(common, balance->Dynamic);
  return balance;
}

struct Kind {
  KindID kind;
  Ref<CommonData> (*convert)(const CharaItemCommon& common);
  SystemErrorCode::UID error;  // reported for a record that cannot be converted
};
// A kind needs a line here to be converted; without one its records become placeholders and no
// error is reported. CODE_0613 stands for four kinds, so the code alone does not tell which one
// failed.
constexpr Kind kinds[] = {
    {KindID::Weapon, Convert<Weapon::BaseData>, SystemErrorCode::CODE_0603},
    {KindID::Costume, Convert<Costume::BaseData>, SystemErrorCode::CODE_0605},
    {KindID::Stack, Convert<Stack::BaseData>, SystemErrorCode::CODE_0607},
    {KindID::Addon, Convert<Addon::BaseData>, SystemErrorCode::CODE_0608},
    {KindID::Parts, Convert<Parts::BaseData>, SystemErrorCode::CODE_0610},
    {KindID::CraftItem, Convert<CommonData>, SystemErrorCode::CODE_0574},
    {KindID::Disc, Convert<Disc::BaseData>, SystemErrorCode::CODE_0612},
    {KindID::WeaponCamouflage, Convert<WeaponCamouflage::BaseData>, SystemErrorCode::CODE_0613},
    {KindID::PetEgg, Convert<PetEgg::BaseData>, SystemErrorCode::CODE_0613},
    {KindID::LimitQuestKey, Convert<QuestKey::BaseData>, SystemErrorCode::CODE_0613},
    {KindID::Gadget, Convert<Gadget::BaseData>, SystemErrorCode::CODE_0613},
    {KindID::Chip, Convert<Chip::BaseData>, SystemErrorCode::CODE_0614},
    {KindID::Charges, ConvertBalance, {}},
    {KindID::Corran, ConvertBalance, {}},
};

}  // namespace

namespace ItemSerializer {

Ref<Parameter::Item::CommonData> CommonData::CommonDataConverter(const CharaItemCommon& common) {
  constexpr auto premium = static_cast<int64_t>(Definition::Item::PointMasterNO::PRESENT_AC);  // has no kind
  if (common.masterno == premium) return ConvertBalance(common);
  const KindID id = MasterNO::LongToMasterNO(common.masterno).Kind;
  auto kind = std::find_if(std::begin(kinds), std::end(kinds), [=](auto& kind) { return kind.kind == id; });
  if (kind != std::end(kinds)) {
    // Null is reported and then falls through to the placeholder. An item marked IsPCOnly is not
    // null and is returned as it is.
    if (auto item = kind->convert(common)) return item;
    SystemError::IsCheck(false, kind->error, Format("ItemNO[{0}]:Illegal item.", common.itemno), true);
  }
  return Stack::BaseData::SetupDummyParameter(common);
}

Ref<Parameter::Item::CommonData> CommonData::CommonDataConverter(const Ref<CharaItemCommon>& common) {
  return common ? CommonDataConverter(*common) : Stack::BaseData::SetupDummyParameter();
}

}  // namespace ItemSerializer
