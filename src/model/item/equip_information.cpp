/*
 * Unpacks who can wear an item from the fields of its record; for a lent item only the classes are
 * read and the rest keeps its defaults.
 */
#include "model/item/equip_information.hpp"

namespace ItemSerializer {
namespace {

// The highest of the 16 bits is the first flag.
template <std::size_t size>
std::array<bool, size> FlagsOf(int32_t bits) {
  // The size must not exceed 16, or the shift would run past bit 0. Of four flags, 0x5000 sets the
  // second and the fourth.
  std::array<bool, size> flags;
  for (std::size_t i = 0; i < size; ++i) flags[i] = bits >> (15 - i) & 1;
  return flags;
}

}  // namespace

Parameter::Item::EquipInformation EquipInformation::SetupParameter(
    const Tarvex::Common::O::Item::CharaItemCommon& common) {
  return {.IsMale = common.enablemale != 0,
          .IsFemale = common.enablefemale != 0,
          .EquipableRace = FlagsOf<4>(common.flagrace),
          .EquipableClass = FlagsOf<8>(common.flagjob)};
}

Parameter::Item::EquipInformation EquipInformation::SetupParameter(
    const Tarvex::Common::O::Item::FriendItemCommon& common) {
  return {.EquipableClass = FlagsOf<8>(common.flagjob)};
}

}  // namespace ItemSerializer
