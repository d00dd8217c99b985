#pragma once
#include <vector>

#include "model/item/common_data.hpp"
#include "model/item/element.hpp"
#include "model/item/equip_information.hpp"

// Units: the armour on back, arm and leg.
namespace Parameter::Item::Addon {

struct Dynamic {
  bool IsLock = false;
  uint8_t Grind = 0;
  ItemSerializer::Element::Codes ElementCodes{};
  std::vector<Element> ElementList;  // those of the codes that the content database knows
  uint8_t IsCorvanthEquip = 0;       // worn in the sibling game
  bool IsOwnerShip = false;
  bool IsSkillTrace = false;
  int32_t skillId = 0, skillLevel = 0;

  template <class Words>
  void Layout(Words& words) {
    auto& codes = ElementCodes;
    words.param0(IsLock, 1)(Grind, 7).Skip(8)(codes[0], 12)(codes[1], 12)(codes[2], 12)(codes[3], 12);
    words.param1(codes[4], 12)(codes[5], 12)(codes[6], 12)(codes[7], 12)(IsOwnerShip, 1).Skip(14)(IsSkillTrace, 1);
    words.param4.Skip(32)(skillId, 16)(skillLevel, 8);
  }
};

struct Spec {
  int32_t HP = 0, Defense = 0, Reflexes = 0, Mental = 0;
  float GrindDefense = 1, GrindReflexes = 1, GrindMental = 1;  // what grinding multiplies them by
  float ResistStrike = 0, ResistFireARM = 0, ResistTechnic = 0;
  float ResistFire = 0, ResistIce = 0, ResistThunder = 0, ResistWind = 0, ResistLight = 0, ResistDark = 0;
  std::string ResourceAssign;
  int32_t ExtendLevel = 0;
  bool IsAwakening = false;
};

struct BaseData : CommonData {
  Addon::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Addon::Spec Spec;
};

bool SetupDetails(BaseData& unit, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Addon
