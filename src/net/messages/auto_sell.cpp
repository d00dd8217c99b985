/*
 * Answers whether an item's ability or chip type may be sold, by joining an entry list with a bit
 * mask. The three public checks all go through MaySell, which finds the wanted value's position in
 * the list and tests the same position in the mask. Rarity and element slot limits play no part in
 * these checks.
 */
#include "net/messages/auto_sell.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(SellMask, AutoSellSetting, GetAutoSellSettingResponse, ChangeAutoSellSettingResponse)

namespace Tarvex::Common::O::Quest {

const std::array<SellElement, 6> AutoSellSetting::weaponSellElementArray{
    {{1, 112}, {1, 126}, {1, 229}, {1, 281}, {1, 382}, {1, 378}}};
// Units share the weapon entries and their order, so a bit position stands for the same ability in
// both masks.
const std::array<SellElement, 6> AutoSellSetting::unitSellElementArray = AutoSellSetting::weaponSellElementArray;

namespace {
// What no entry names may always be sold.
template <class Entries>
bool MaySell(const Entries& entries, const SellMask& mask, const typename Entries::value_type& wanted) {
  // The index doubles as the bit number: {1, 229} is entry 2, so a mask of 4 lets it be sold and a
  // mask of 3 does not.
  for (std::size_t i = 0; i < entries.size(); ++i)
    if (entries[i] == wanted && !mask.isSell(static_cast<int32_t>(i))) return false;
  return true;
}
}  // namespace

bool AutoSellSetting::isSellWeaponElement(int32_t kind, int32_t id) const {
  return MaySell(weaponSellElementArray, weapon, SellElement{kind, id});
}
bool AutoSellSetting::isSellUnitElement(int32_t kind, int32_t id) const {
  return MaySell(unitSellElementArray, unit, SellElement{kind, id});
}
bool AutoSellSetting::isSellChipType(int32_t type) const { return MaySell(chipSellTypeArray, chip, type); }

bool AutoSellSetting::Equals(const AutoSellSetting& other) const {
  auto choices = [](const AutoSellSetting& s) {
    // A choice missing from this tuple is ignored by the comparison, so a new setting has to be
    // added here too.
    return std::tuple(s.weapon.mask, s.unit.mask, s.chip.mask, s.weaponMaxRare, s.weaponElementNum, s.unitMaxRare,
                      s.unitElementNum, s.chipMaxRare);
  };
  return choices(*this) == choices(other);
}

}  // namespace Tarvex::Common::O::Quest
