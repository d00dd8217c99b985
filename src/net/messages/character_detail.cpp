#include "net/messages/character_detail.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Character;

RECORDS(CharaParameter, Equip, ChildChipSlot, Palette, MySetPalette, BuffParameter, CharaDetailInfo)

namespace Tarvex::Common::O::Character {

std::vector<int64_t> CharaDetailInfo::FindItemNos(int64_t masterNo) const {
  std::vector<int64_t> itemNos;
  for (auto& item : itemsInPack)
    if (item.masterno == masterNo && item.packOverFlow == 0) itemNos.push_back(item.itemno);
  return itemNos;
}

}  // namespace Tarvex::Common::O::Character
