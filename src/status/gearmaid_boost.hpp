#pragma once
#include "base/unbuilt.hpp"
#include "content/records/regulation_companion.hpp"
#include "model/item/weapon.hpp"

namespace GameCalc {
// Some weapons are stronger while the chip of their companion is in the palette.
class GearmaidBoost {
 public:
  void CalcGearmaidBoost(const Ref<Parameter::Item::Weapon::BaseData>& /*weapon*/) UNBUILT
  // None when no chip of the palette boosts the weapon.
  Ref<const Contents::Regulation::Gearmaid_Boost::Information> GetGearmaidBoostParameter(int /*palette*/) const
      UNBUILT_RETURN(nullptr)
};
}  // namespace GameCalc
