#pragma once
#include <array>
#include <string>

#include "net/messages/companion.hpp"

// A mag floats beside its owner. It is fed, grows and acts on its own.
namespace Parameter::Mag {

struct Personal {
  std::string Name;
  int64_t ItemNo = 0;
  int32_t Type = 0, ID = 0;  // which sort of mag it is
  bool IsColorFlg = false;   // has a colour of its own:
  int32_t ColorPickerX = 0, ColorPickerY = 0, ColorSaturation = 0;
  bool IsEquipment = false;
};

struct Amass {
  int32_t Energy = 0;
  int32_t StrikeLv = 0, FireArmLv = 0, TechnicLv = 0, SkillLv = 0, DefenseLv = 0, ReflexesLv = 0, MentalLv = 0;
  int32_t StrikeExp = 0, FireArmExp = 0, TechnicExp = 0, SkillExp = 0, DefenseExp = 0, ReflexesExp = 0, MentalExp = 0;

  int Level() const { return StrikeLv + FireArmLv + TechnicLv + SkillLv + DefenseLv + ReflexesLv + MentalLv; }
};

struct Action {
  int32_t PhotonBlastType = -1, PhotonBlastIndex = -1;  // -1 for none
  int32_t AoutActionCategory = 0, AoutActionIndex = 0;
  int32_t SuperAoutActionIndex = 0;
  // What each slot does, at which level and under which rule.
  std::array<int32_t, 8> TriggerAction{}, TriggerLevel{}, TriggerRule{};
};

}  // namespace Parameter::Mag

namespace MagSerializer::MagInformation {
using Tarvex::Common::O::Mag::MagParam;

// A mag that the content database has no name for is there without one.
Parameter::Mag::Personal SetupParameterPersonal(const MagParam& mag);
Parameter::Mag::Amass SetupParameterAmass(const MagParam& mag);
Parameter::Mag::Action SetupParameterAction(const MagParam& mag);
}  // namespace MagSerializer::MagInformation
