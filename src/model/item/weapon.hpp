#pragma once
#include <vector>

#include "content/records/text.hpp"
#include "definitions/magic_attribute.hpp"
#include "definitions/weapon_type.hpp"
#include "model/item/common_data.hpp"
#include "model/item/element.hpp"
#include "model/item/equip_information.hpp"

namespace Parameter::Item::Weapon {

struct Static {
  Definition::WeaponType WeaponType = Definition::WeaponType::None;
};

struct Dynamic {
  bool IsLock = false;
  Definition::MagicAttribute Attribute = Definition::MagicAttribute::None;
  uint8_t AttributeValue = 0;
  uint8_t Grind = 0;
  uint8_t Magnification = 0;
  ItemSerializer::Element::Codes ElementCodes{};
  std::vector<Element> ElementList;  // those of the codes that the content database knows
  uint32_t PotentialID = 0;
  Ref<const Contents::Text::Explain::Information> Potential;  // its name and explanation
  uint8_t IsCorvanthEquip = 0;                                // worn in the sibling game
  bool IsOwnerShip = false;
  uint16_t GammaFullExp = 0;               // gamma weapons grow by experience instead of grinding
  int32_t GammaExp = 0, GammaNextExp = 0;  // since the level was reached, and up to the next one
  float GammaMagnification = 0;            // percent
  bool TraceFlag = false;
  bool ModelChangeFlag = false;  // looks like another item, which the next three name
  int32_t ModelKind = 0, ModelType = 0, ModelIndex = 0;

  template <class Words>
  void Layout(Words& words) {
    auto& codes = ElementCodes;
    words.param0(IsLock, 1)(Attribute, 4)(AttributeValue, 7)(Grind, 7)(Magnification, 8);
    words.param0(codes[0], 12)(codes[1], 12)(codes[2], 12)(IsOwnerShip, 1);
    words.param1(codes[3], 12)(codes[4], 12)(codes[5], 12)(codes[6], 12)(codes[7], 12);
    words.param2(PotentialID, 32);
    words.param3.Skip(24)(GammaFullExp, 16);
    words.param4(TraceFlag, 1)(ModelChangeFlag, 1)(ModelKind, 8)(ModelType, 8)(ModelIndex, 16);
  }
};

struct Spec {
  int32_t StrikeMin = 0, StrikeMax = 0;
  int32_t FireArmMin = 0, FireArmMax = 0;
  int32_t TechnicMin = 0, TechnicMax = 0;
  // What grinding multiplies them by.
  float GrindStrikeMin = 1, GrindStrikeMax = 1;
  float GrindFireArmMin = 1, GrindFireArmMax = 1;
  float GrindTechnicMin = 1, GrindTechnicMax = 1;
  float PowerMagnification = 0, PowerMagnificationFix = 0;
  Definition::MagicAttribute Attribute = Definition::MagicAttribute::None;
  float AttributeRatio = 0, AttributeRatioFix = 0;
  int32_t FixedElement = 0, EffectID = 0, ModelID = 0, SEID = 0;
  int32_t ExtendLevel = 0;
  bool IsGammaWeapon = false;
  bool IsAwakening = false;
};

struct BaseData : CommonData {
  Weapon::Static Static;
  Weapon::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Weapon::Spec Spec;
};

bool SetupDetails(BaseData& weapon, const Tarvex::Common::O::Item::CharaItemCommon& common);
bool SetupDetails(BaseData& weapon, const Tarvex::Common::O::Item::FriendItemCommon& common);  // lent by a friend

}  // namespace Parameter::Item::Weapon

namespace ItemSerializer::Weapon::Spec {
// Sets the rates of a gamma weapon, which are given in percent.
void GammaWeaponRecalcGrindRate(Parameter::Item::Weapon::Spec& spec, float magnification);
}  // namespace ItemSerializer::Weapon::Spec
