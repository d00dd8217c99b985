/*
 * Fills in a weapon look from the content database: its models, and from them the weapon types it
 * fits.
 */
#include "model/item/weapon_camouflage.hpp"

#include "content/regulation_database.hpp"

bool Parameter::Item::WeaponCamouflage::SetupDetails(BaseData& camouflage,
                                                     const Tarvex::Common::O::Item::CharaItemCommon& common) {
  auto& spec = camouflage.Spec;
  spec.ModelID = Contents::Regulation::Database::GetWeaponAvatarModelByMasterNo(common.masterno)->ModelID;
  for (int type = 1; int32_t model : spec.ModelID) {
    // The first entry belongs to type 1, so models {0, 7, 9} give types 2 and 3.
    if (model > 0) spec.bWeaponType.push_back(static_cast<Definition::Item::TypeID>(type));
    ++type;
  }
  return true;
}
