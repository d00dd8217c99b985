#include "model/player/player_information.hpp"

#include "definitions/system_error.hpp"
#include "model/player/equipment.hpp"

using Definition::VessaClass;
using namespace Tarvex::Common::O::Character;

namespace {

using Parameter::Player::ColorIndexer;

ColorIndexer Pick(const CharaColor& color) { return {color.r, color.g, color.b}; }
ColorIndexer Pick(const CharaFigure& figure) { return {figure.x, figure.y, figure.z}; }

// The avatar and the figure builder's data name these members alike.
template <class Looks>
Looks MakeLooks(const CharaBasicInfo& character) {
  Looks looks;
  looks.Race = character.racetype <= RaceType::Zodedi ? static_cast<Definition::Race>(character.racetype)
                                                      : Definition::Race::None;
  looks.Gender = character.sextype <= SexType::Female ? static_cast<Definition::Gender>(character.sextype)
                                                      : Definition::Gender::None;
  looks.HeightScale = 1;
  looks.FaceAssign = character.selecttype_face;
  looks.FacepaintAssign = character.selecttype_facepaint1;
  looks.HairAssign = character.selecttype_hair;
  looks.BasewearAssign = character.selecttype_basewear;
  looks.InnerwearAssign = character.selecttype_innerwear;
  looks.PriorityInner = character.priority_inner;
  looks.RefColorType = character.ref_color_type;

  looks.ShellColor = Pick(character.color_shell);
  looks.MainColor = Pick(character.color_main);
  looks.CosColor = Pick(character.color_costume);
  looks.SubColor1 = Pick(character.color_sub1);
  looks.SubColor2 = Pick(character.color_sub2);
  looks.SubColor3 = Pick(character.color_sub3);
  looks.EyeColor = Pick(character.color_eye);
  looks.HairColor = Pick(character.color_hair);
  looks.EyebrowColor = Pick(character.color_eyebrow);
  looks.EyelashColor = Pick(character.color_eyelash);
  looks.SkinColor = Pick(character.color_skin);
  looks.SkinColor2 = Pick(character.color_skin2);
  looks.CosColor2 = Pick(character.color_costume2);
  looks.ShellColor2 = Pick(character.color_shell2);
  looks.InnerColor = Pick(character.color_inner);
  looks.InnerColor2 = Pick(character.color_inner2);
  looks.EyeColor2 = Pick(character.color_eye2);
  looks.HairColor2 = Pick(character.color_hair2);

  looks.FigureBody = Pick(character.figure_body);
  looks.FigureArm = Pick(character.figure_arm);
  looks.FigureLeg = Pick(character.figure_leg);
  looks.FigureBreasts = Pick(character.figure_breasts);
  looks.FigureFace = Pick(character.figure_face);
  looks.FigureFaceparts = Pick(character.figure_faceparts);
  looks.FigureEye = Pick(character.figure_eye);
  looks.FigureNose1 = Pick(character.figure_nose1);
  looks.FigureNose2 = Pick(character.figure_nose2);
  looks.FigureLip = Pick(character.figure_lip);
  looks.FigureEar = Pick(character.figure_ear);
  looks.FigureCastBody = Pick(character.figure_castbody);
  looks.FigureCastArm = Pick(character.figure_castarm);
  looks.FigureCastLeg = Pick(character.figure_castleg);
  looks.FigureCastBreasts = Pick(character.figure_castbreasts);
  return looks;
}

}  // namespace

VessaClass PlayerBaseInformation::VessaDefinitionServerToClient(ClassType classType) {
  if (classType == ClassType::Summoner) return VessaClass::Bouncer;
  return classType <= ClassType::Bouncer ? static_cast<VessaClass>(classType) : VessaClass::None;
}

ClassType PlayerBaseInformation::VessaDefinitionServerToClient(VessaClass vessaClass) {
  const bool isKnown = vessaClass >= VessaClass::Min && vessaClass < VessaClass::Max;
  return isKnown ? static_cast<ClassType>(vessaClass) : ClassType::Hunter;
}

PlayerConverterData PlayerBaseInformation::SetupParameterImportDataPlayer(const CharaBasicInfo& character) {
  auto data = MakeLooks<PlayerConverterData>(character);
  auto wear = [](bool& isWorn, int& assign, int selected) {
    isWorn = selected > 0;
    if (isWorn) assign = selected;
  };
  wear(data.IsEquipBody, data.BodyAssign, character.selecttype_mainparts);
  wear(data.IsEquipArm, data.ArmAssign, character.selecttype_arm);
  wear(data.IsEquipLeg, data.LegAssign, character.selecttype_leg);
  wear(data.IsEquipAccessory, data.AccessoryAssign, character.selecttype_acccessory1);
  data.IsLayering = character.IsLayerAssignCostume();
  return data;
}

namespace PlayerSerializer {

using namespace Parameter::Player;

Personal PlayerInformation::InitializeParameterPersonal() {
  return {.CharacterName = "プレイヤー", .Nickname = "ニックネーム", .UserNO = 1, .CharacterNO = 1};
}

PlayerStatusValue PlayerInformation::InitializeParameter() {
  PlayerStatusValue player;
  player.PointCurrent = player.PointMaximum = {.HP = 200, .CP = 100, .DP = 100};
  player.Amass = {.Level = 1, .Corran = 1'000'000, .ChipCostMax = 100};
  player.Status = {
      .Strike = 1000, .FireArm = 100, .Technic = 100, .Skill = 100, .Defense = 10, .Reflexes = 100, .Mental = 100};
  player.AmassForClass.fill(player.Amass);
  player.PointForClass.fill(player.PointMaximum);
  player.StatusForClass.fill(player.Status);
  player.Avatar.HeightScale = 1;
  player.Avatar.SubColor2 = {0, 24751, 10000};
  return player;
}

Personal PlayerInformation::SetupParameterPersonal(int userNO, std::string nickname, const CharaBasicInfo& character) {
  return {.CharacterName = character.charaname,
          .Nickname = std::move(nickname),
          .UserNO = userNO,
          .CharacterNO = static_cast<int32_t>(character.charano),
          .Sended = character.sended == Sended::Sended};
}

Avatar PlayerInformation::SetupParameterAvatar(const CharaBasicInfo& character) {
  auto avatar = MakeLooks<Avatar>(character);
  avatar.VessaClass = PlayerBaseInformation::VessaDefinitionServerToClient(character.classType);
  avatar.MainPartsAssign = character.selecttype_mainparts;
  avatar.ColorChangeType = character.color_change_type;
  avatar.EyebrowRate = static_cast<int8_t>(character.eyebrow_rate);
  const int accessory = character.selecttype_acccessory1;
  if (accessory >= 1 && accessory <= 99999) {
    avatar.IsAccessory = true;
    avatar.AccessoryAssign = accessory;
    avatar.AccessoryOffsetX = character.figure_accessory_offset.x;
    avatar.AccessoryOffsetY = character.figure_accessory_offset.y;
    avatar.AccessoryOffsetZ = character.figure_accessory_offset.z;
  }
  return avatar;
}

Point PlayerInformation::SetupParameterPoint(const CharaParameter& parameter, int drive, int extraDrive) {
  SystemError::IsCheck(parameter.hp != 0, SystemErrorCode::CODE_0588, "Irregular HP.", true);
  return {.HP = parameter.hp, .CP = parameter.pp, .DP = drive, .EXDP = extraDrive};
}

Amass PlayerInformation::SetupParameterAmass(const CharaParameter& parameter, int64_t corran, int chipCostMax) {
  return {.EXP = parameter.exp,
          .Level = parameter.level,
          .Corran = corran,
          .ChipCostMax = chipCostMax,
          .RequiredExp = parameter.requiredexp,
          .StartExp = parameter.startexp,
          .Addable2corvanthexpValue = parameter.addable2corvanthexpValue,
          .Addable2corvanthexpMaxValue = parameter.addable2corvanthexpMaxValue};
}

Status PlayerInformation::SetupParameterStatus(const CharaParameter& parameter) {
  return {.Strike = parameter.strike,
          .FireArm = parameter.firearm,
          .Technic = parameter.technic,
          .Skill = parameter.skill,
          .Defense = parameter.defence,
          .Reflexes = parameter.reflexes,
          .Mental = parameter.mental};
}

std::vector<Parameter::Player::BuffParameter> PlayerInformation::SetupParameterActiveBuffList(
    const std::vector<Tarvex::Common::O::Character::BuffParameter>& buffs) {
  using Definition::BuffID;
  std::vector<Parameter::Player::BuffParameter> list;
  for (auto& buff : buffs) {
    const auto id = static_cast<BuffID>(buff.buffId);
    list.push_back({.masterno = buff.masterno,
                    .buffId = id > BuffID::None && id < BuffID::Max ? id : BuffID::None,
                    .buffParam = buff.buffParam,
                    .buffFinishDate = buff.buffFinishDate,
                    .buffTime = buff.buffTime,
                    .buffLatestFlag = buff.buffLatestFlag});
  }
  return list;
}

void PlayerInformation::SetupParameter(PlayerStatusValue& player, const CharaDetailInfo& detail) {
  auto parameterOf = [&](VessaClass vessaClass) {
    const auto number = static_cast<std::size_t>(PlayerBaseInformation::VessaDefinitionServerToClient(vessaClass));
    return number < detail.charaParameter.size() ? detail.charaParameter[number] : CharaParameter();
  };
  for (std::size_t i = 0; i < player.AmassForClass.size(); ++i) {
    const CharaParameter parameter = parameterOf(static_cast<VessaClass>(i));
    player.AmassForClass[i] = SetupParameterAmass(parameter, detail.corran, detail.chipCost);
    player.PointForClass[i] = SetupParameterPoint(parameter, detail.maxdrive, detail.maxExtraDrive);
    player.StatusForClass[i] = SetupParameterStatus(parameter);
  }
  const CharaParameter parameter = parameterOf(player.Avatar.VessaClass);
  player.PointCurrent = SetupParameterPoint(parameter, detail.drive, detail.extraDrive);
  player.PointMaximum = SetupParameterPoint(parameter, detail.maxdrive, detail.maxExtraDrive);
  player.Amass = SetupParameterAmass(parameter, detail.corran, detail.chipCost);
  player.Status = SetupParameterStatus(parameter);
  player.BuffList = SetupParameterActiveBuffList(detail.updateBuff);
  if (auto equipment = SetupParameterEquipment(detail)) player.Equipment = std::move(equipment);
}

}  // namespace PlayerSerializer
