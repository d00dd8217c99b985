/*
 * Holds an egg in two halves: Dynamic, the state that travels packed into four parameter words,
 * and Spec, the ranges and base values that SetupDetails takes from the extras. BaseData joins
 * both to the common item data. Attribute and AttributeValue exist in each half and are filled
 * separately.
 */
#pragma once
#include <array>

#include "base/text.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/item/common_data.hpp"
#include "net/messages/item.hpp"

namespace Parameter::Item::PetEgg {

struct Dynamic {
  bool IsLock = false;
  bool IsOwnerShip = false;
  bool IsHatching = false;
  int32_t PetLv = 0;
  int32_t AddHP = 0, AddStrike = 0, AddFireArm = 0, AddTechnic = 0, AddSkill = 0;
  Definition::MagicAttribute Attribute = Definition::MagicAttribute::None;
  int32_t AttributeValue = 0;
  int32_t PotentialID = 0;
  int32_t Exp = 0;
  bool IsLimitBreak = false;
  std::array<char16_t, 8> NameUnits{};  // filled up with zeros

  std::string PetName() const {
    const std::u16string_view name(NameUnits.data(), NameUnits.size());
    // A name of eight units has no zero; find then gives npos, and substr keeps all eight.
    return FromUtf16(name.substr(0, name.find(u'\0')));
  }

  // Order and widths are the packed format, so a changed width shifts the fields after it. The
  // skipped bits hold the later fields in place: with them, param1 comes to 64 bits.
  template <class Words>
  void Layout(Words& words) {
    auto& name = NameUnits;
    words.param0(IsLock, 1)(AttributeValue, 7)(PetLv, 8)(AddStrike, 8)(AddFireArm, 8)(AddTechnic, 8)(AddSkill, 8);
    words.param0(AddHP, 8);
    words.param1(PotentialID, 32)(Attribute, 3)(IsOwnerShip, 1).Skip(4)(IsHatching, 1)(IsLimitBreak, 1).Skip(6);
    words.param1(Exp, 16);
    words.param2(name[0], 16)(name[1], 16)(name[2], 16)(name[3], 16);
    words.param3(name[4], 16)(name[5], 16)(name[6], 16)(name[7], 16);
  }
};

struct Spec {
  int32_t HPMin = 0, HPMax = 0, StrikeMin = 0, StrikeMax = 0, FireArmMin = 0, FireArmMax = 0;
  int32_t TechnicMin = 0, TechnicMax = 0, SkillMin = 0, SkillMax = 0;
  Definition::MagicAttribute Attribute = Definition::MagicAttribute::None;
  int32_t AttributeValue = 0;
  int32_t PetID = 0;
  int32_t StandardLv = 0;
};

struct BaseData : CommonData {
  PetEgg::Dynamic Dynamic;
  PetEgg::Spec Spec;
};

bool SetupDetails(BaseData& egg, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::PetEgg
