#pragma once
#include <vector>

#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

// Looks for weapons.
namespace Parameter::Item::WeaponCamouflage {

struct Dynamic {
  bool IsLock = false;
  uint8_t IsCorvanthEquip = 0;  // worn in the sibling game
  bool IsColorSetting = false;  // has a colour of its own
  uint8_t ColorX = 0, ColorY = 0, ColorZ = 0;
  bool TraceFlag = false;
  bool IsRebooted = false;

  template <class Words>
  void Layout(Words& words) {
    words.param0(IsLock, 1)(IsColorSetting, 1)(ColorX, 8)(ColorY, 8)(ColorZ, 8)(TraceFlag, 1)(IsRebooted, 1);
  }
};

struct Spec {
  std::vector<int32_t> ModelID;                       // by weapon type, from 0; not above 0: none
  std::vector<Definition::Item::TypeID> bWeaponType;  // the weapon types that have a model
};

struct BaseData : CommonData {
  WeaponCamouflage::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  WeaponCamouflage::Spec Spec;
  bool IsRebootedItem() const override { return Dynamic.IsRebooted; }
};

bool SetupDetails(BaseData& camouflage, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::WeaponCamouflage
