/*
 * Unpacks the record of a mag into its identity, its growth and its actions, each by a function
 * that needs nothing from the others. Several fields of the record hold more than one number, so
 * much of the work is taking bits apart. A missing name or a negative energy is reported, and the
 * result is filled in all the same.
 */
#include "model/mag.hpp"

#include "content/text_database.hpp"
#include "definitions/system_error.hpp"

namespace MagSerializer {

using namespace Parameter::Mag;

Personal MagInformation::SetupParameterPersonal(const MagParam& mag) {
  // The upper half is the type, the lower half a signed number: 0x00020005 is type 2, ID 5, and a
  // lower half of 0xFFFF is ID -1.
  const int type = mag.masterNo >> 16, id = static_cast<int16_t>(mag.masterNo);
  auto name = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Actor_MagName, type, id);
  SystemError::IsCheck(name != nullptr, SystemErrorCode::CODE_0474, "magNameInfo is null", true);
  return {.Name = name ? name->Name : "",
          .ItemNo = mag.itemNo,
          .Type = type,
          .ID = id,
          .IsColorFlg = mag.colorFlag != 0,
          .ColorPickerX = mag.colorPickerX,
          .ColorPickerY = mag.colorPickerY,
          .ColorSaturation = mag.colorSaturation,
          .IsEquipment = mag.equipFlag != 0};
}

Amass MagInformation::SetupParameterAmass(const MagParam& mag) {
  SystemError::IsCheck(mag.energy >= 0, SystemErrorCode::CODE_0476, "parm.energy = " + ToText(mag.energy), true);
  // The record keeps skill last, as number 6, so defense, reflexes and mental are 3 to 5 there.
  return {.Energy = std::max(mag.energy, 0),
          .StrikeLv = mag.paramLevel0,
          .FireArmLv = mag.paramLevel1,
          .TechnicLv = mag.paramLevel2,
          .SkillLv = mag.paramLevel6,
          .DefenseLv = mag.paramLevel3,
          .ReflexesLv = mag.paramLevel4,
          .MentalLv = mag.paramLevel5,
          .StrikeExp = mag.paramExp0,
          .FireArmExp = mag.paramExp1,
          .TechnicExp = mag.paramExp2,
          .SkillExp = mag.paramExp6,
          .DefenseExp = mag.paramExp3,
          .ReflexesExp = mag.paramExp4,
          .MentalExp = mag.paramExp5};
}

Action MagInformation::SetupParameterAction(const MagParam& mag) {
  constexpr int none = 255;
  Action action;
  // Without a photon blast both numbers keep their -1; splitting 255 would give 15 and 15.
  if (mag.photonblast != none) {
    action.PhotonBlastType = mag.photonblast >> 4;
    action.PhotonBlastIndex = mag.photonblast & 15;
  }
  // Three bits of category above five of index: 69 is category 2, index 5.
  action.AoutActionCategory = mag.autoAction >> 5;
  action.AoutActionIndex = mag.autoAction & 31;
  action.SuperAoutActionIndex = mag.superAutoActionID;
  const std::array slots{mag.actionSlot0, mag.actionSlot1, mag.actionSlot2, mag.actionSlot3,
                         mag.actionSlot4, mag.actionSlot5, mag.actionSlot6, mag.actionSlot7};
  for (std::size_t i = 0; i < slots.size(); ++i) {
    // From the lowest byte up: action, rule, then level. 0x000A02FF is action -1, rule 2, level
    // 10, as the casts keep the sign of the two bytes.
    action.TriggerAction[i] = static_cast<int8_t>(slots[i]);
    action.TriggerRule[i] = static_cast<int8_t>(slots[i] >> 8);
    action.TriggerLevel[i] = slots[i] >> 16;
  }
  return action;
}

}  // namespace MagSerializer
