/*
 * Fills the part of an item's model that does not depend on its kind, from the record of an owned
 * or a lent item. Both overloads of SetupCommonParameter end in SetupSharedByRecords, which checks
 * the record, copies the number and asks NameOf for the name. The result steers Convert: false
 * drops the item, while IsPCOnly keeps it but leaves out what its kind would add.
 */
#include "base/number.hpp"
#include "content/text_database.hpp"
#include "model/item/conversion.hpp"

using Contents::TextID;
using Definition::Item::KindID;
using namespace Contents::Text::Database;
using namespace Tarvex::Common::O::Item;

namespace ItemSerializer {
namespace {

// The type 0 belongs to those kinds that have no types.
bool HasType(KindID kind, int type) {
  // The ranges can have gaps: a Disc of type 3 or 5 passes, one of type 4 does not. Kinds without
  // a case pass with any type, so a new kind with types needs its own line.
  switch (kind) {
    case KindID::Weapon:
    case KindID::WeaponCamouflage: return type >= 1 && type <= 18;
    case KindID::Costume:
    case KindID::Addon: return type >= 1 && type <= 4;
    case KindID::Parts: return type >= 1 && type <= 6;
    case KindID::Gadget: return type >= 1 && type <= 5;
    case KindID::Disc: return type >= 1 && type <= 5 && type != 4;
    case KindID::Stack: return type < static_cast<int>(Definition::Item::TypeID::StackMax);
    case KindID::Chip: return type >= 1 && type <= 19 && type != static_cast<int>(Definition::Item::TypeID::Blunk);
    default: return true;
  }
}

// None when the content database has no row for the item.
std::optional<std::string> NameOf(const Parameter::Item::MasterNO& item) {
  auto nameIn = [](const auto& row) { return row ? std::optional(row->Name) : std::nullopt; };
  const auto& [kind, type, sub, index] = item;
  if (index == CommonData::SpecialIndex && (kind == KindID::Weapon || kind == KindID::PetEgg)) {
    return nameIn(GetInformation_Explain(TextID::Explain_System, kind == KindID::Weapon ? "SP_WEAPON" : "SP_EGG"));
  }
  const TextID names = GetTextID(kind, type, sub);
  // A Chip is found by its index alone within the chosen table; the other kinds need the whole
  // number.
  if (kind == KindID::Chip) return nameIn(GetInformation_Name(names, index));
  return nameIn(GetInformation_Item(names, kind, type, sub, index));
}

template <class Record>
bool SetupSharedByRecords(Parameter::Item::CommonData& item, const Record& common) {
  auto icon = TryParse<uint64_t>(common.icon);
  const auto masterNo = MasterNO::LongToMasterNO(common.masterno);
  if (!icon || !HasType(masterNo.Kind, static_cast<int>(masterNo.Type))) return false;
  // Assigns the MasterNO base alone. CalcItemId and NameOf read the number from the item, so this
  // has to come first.
  static_cast<Parameter::Item::MasterNO&>(item) = masterNo;
  item.ItemID = Inventory::CalcItemId(item);
  item.ItemNO = common.itemno;
  const auto name = NameOf(item);
  item.Name = name.value_or("");
  // A Chip whose row has an empty name still counts as known, while a Weapon with such a row is
  // marked.
  item.IsPCOnly = item.Kind == KindID::Chip ? !name : item.Name.empty();  // some chips have no name
  item.Rarity = common.rarity;
  item.IconID = *icon;
  return true;
}

}  // namespace

bool CommonData::SetupCommonParameter(Parameter::Item::CommonData& item, const FriendItemCommon& common) {
  return SetupSharedByRecords(item, common);
}

bool CommonData::SetupCommonParameter(Parameter::Item::CommonData& item, const CharaItemCommon& common) {
  // These fields are set even if the shared part then answers false, so a caller must drop the
  // item in that case.
  SetupFlags(item, common);
  item.SortOrder = common.sortindex;
  item.Price = static_cast<uint64_t>(common.basevalue);
  item.SalePrice = common.saleValue;
  item.IsPaidScratch = common.paidScratchFlag == 1;
  return SetupSharedByRecords(item, common);
}

void CommonData::SetupFlags(Parameter::Item::CommonData& item, const CharaItemCommon& common) {
  item.IsProhibitSale = common.commonflag2 != 0;
  item.IsProhibitDiscard = common.commonflag3 != 0;
  item.IsProhibitDisplay = common.commonflag8 != 0;
  item.IsPackOverFlow = common.packOverFlow != 0;
}

}  // namespace ItemSerializer
