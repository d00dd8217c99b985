#include "base/number.hpp"
#include "content/text_database.hpp"
#include "model/item/conversion.hpp"

using Contents::TextID;
using Definition::Item::KindID;
using namespace Contents::Text::Database;
using namespace Tarvex::Common::O::Item;

namespace ItemSerializer {
namespace {

std::string NameOf(const Parameter::Item::MasterNO& item) {
  const auto& [kind, type, sub, index] = item;
  if (index == CommonData::SpecialIndex && (kind == KindID::Weapon || kind == KindID::PetEgg)) {
    auto row = GetInformation_Explain(TextID::Explain_System, kind == KindID::Weapon ? "SP_WEAPON" : "SP_EGG");
    return row ? row->Name : "";
  }
  const TextID names = GetTextID(kind, type, sub);
  if (kind == KindID::Chip) {
    auto row = GetInformation_Name(names, index);
    return row ? row->Name : "";
  }
  auto row = GetInformation_Item(names, kind, type, sub, index);
  return row ? row->Name : "";
}

template <class Record>
bool SetupSharedByRecords(Parameter::Item::CommonData& item, const Record& common) {
  auto icon = TryParse<uint64_t>(common.icon);
  if (!icon) return false;
  static_cast<Parameter::Item::MasterNO&>(item) = MasterNO::LongToMasterNO(common.masterno);
  item.ItemID = Inventory::CalcItemId(item);
  item.ItemNO = common.itemno;
  item.Name = NameOf(item);
  item.IsPCOnly = item.Name.empty();
  item.Rarity = common.rarity;
  item.IconID = *icon;
  return true;
}

}  // namespace

bool CommonData::SetupCommonParameter(Parameter::Item::CommonData& item, const FriendItemCommon& common) {
  return SetupSharedByRecords(item, common);
}

bool CommonData::SetupCommonParameter(Parameter::Item::CommonData& item, const CharaItemCommon& common) {
  SetupFlags(item, common);
  item.SortOrder = common.sortindex;
  item.Price = static_cast<uint64_t>(common.basevalue);
  item.SalePrice = common.saleValue;
  item.IsPaidScratch = common.paidScratchFlag == 1;
  return SetupSharedByRecords(item, common);
}

void CommonData::SetupFlags(Parameter::Item::CommonData& item, const CharaItemCommon& common) {
  item.IsProhibitStock = common.commonflag0 != 0;
  item.IsProhibitBusiness = common.commonflag1 != 0;
  item.IsProhibitSale = common.commonflag2 != 0;
  item.IsProhibitDiscard = common.commonflag3 != 0;
  item.IsProhibitRareTransfer = common.commonflag4 != 0;
  item.IsQuestItem = common.commonflag5 != 0;
  item.IsProhibitDistribution = common.commonflag6 != 0;
  item.IsProhibitTrade = common.commonflag7 != 0;
  item.IsProhibitDisplay = common.commonflag8 != 0;
  item.IsPackOverFlow = common.packOverFlow != 0;
}

}  // namespace ItemSerializer
