#pragma once
#include <string>
#include <utility>
#include <vector>

#include "content/records/regulation_companion.hpp"
#include "model/item/equipment.hpp"
#include "model/item/weapon.hpp"

namespace GameCalc {
// Some weapons are stronger while the chip of their companion is in the palette.
class GearmaidBoost {
 public:
  using Row = Ref<const Contents::Regulation::Gearmaid_Boost::Information>;

  std::vector<Row> GearmaidBoostInformationList;  // what each companion would add, by the index of its chip

  // Answers whether it is such a weapon.
  bool CalcGearmaidBoost(const Ref<Parameter::Item::Weapon::BaseData>& weapon);
  // None when no chip of the palette boosts the weapon.
  Row GetGearmaidBoostParameter(int palette) const;
  Row GetGearmaidBoostParameter(const Parameter::Item::EquipmentPalette& palette) const;

  // What the row adds, by the ends of the keys of the texts about it: ItemDetail_WPCBoost_AddStrike.
  static std::vector<std::pair<std::string, int>> GainsOf(const Contents::Regulation::Gearmaid_Boost::Information& row);
};
}  // namespace GameCalc
