#include "model/item/chip.hpp"

#include "base/unbuilt.hpp"

namespace Parameter::Item::Chip {

bool BaseData::IsMaterialChip() const {
  using enum Definition::Item::TypeID;
  switch (Type) {
    case StrengthMaterial:
    case LiquidationMaterial:
    case EvolutionMaterial:
    case AwakeningMaterial:
    case AwakeningSkillMaterial:
    case TradeMaterial: return true;
    default: return false;
  }
}

bool SetupDetails(BaseData&, const Tarvex::Common::O::Item::CharaItemCommon&)
    UNBUILT_RETURN(true) bool SetupDetails(BaseData&, const Tarvex::Common::O::Item::FriendItemCommon&)
        UNBUILT_RETURN(true)

}  // namespace Parameter::Item::Chip
