/*
 * Models a ring as its own grinding state and the rules of its sort. ReadWords unpacks the
 * Dynamic, and SetupDetails then fills the Spec from the extras of the record.
 */
#pragma once
#include "model/item/common_data.hpp"
#include "model/item/equip_information.hpp"

// Rings.
namespace Parameter::Item::Gadget {

struct Dynamic {
  bool IsLock = false;
  int32_t GrindNum = 0;
  int32_t SkillRingID = 0;
  int32_t Strike = 0, FireArm = 0, Technic = 0, Defense = 0, Reflexes = 0, Mental = 0, Skill = 0;
  int32_t BattleLv = 0;
  int32_t MaxGrind = 0;
  // Comes from the record's own field in SetupKind, not from Layout.
  uint8_t IsCorvanthEquip = 0;  // worn in the sibling game
  bool IsOwnerShip = false;
  bool IsSkillTrace = false;

  template <class Words>
  void Layout(Words& words) {
    // These take 1 + 7 + 32 + 3 * 8 = 64 bits. Order and widths are the format of the record, so a
    // field put in between would move those behind it.
    words.param0(IsLock, 1)(GrindNum, 7)(SkillRingID, 32)(Strike, 8)(FireArm, 8)(Technic, 8);
    words.param1(Defense, 8)(Reflexes, 8)(Mental, 8)(Skill, 8)(IsOwnerShip, 1)(MaxGrind, 7)(IsSkillTrace, 1);
    words.param2(BattleLv, 32);
  }
};

struct Spec {
  int32_t SkillRingID = 0;
  int32_t StandardLv = 0;
  bool Grindable = false;
  bool StrikeGrindable = false, FireArmGrindable = false, TechnicGrindable = false;
  bool DefenseGrindable = false, ReflexesGrindable = false, MentalGrindable = false, SkillGrindable = false;
};

struct BaseData : CommonData {
  Gadget::Dynamic Dynamic;
  Item::EquipInformation EquipInformation;
  Gadget::Spec Spec;
};

bool SetupDetails(BaseData& ring, const Tarvex::Common::O::Item::CharaItemCommon& common);

}  // namespace Parameter::Item::Gadget
