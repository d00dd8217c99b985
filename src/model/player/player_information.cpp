/*
 * Converts character records into what the game shows and counts with: names, looks, points,
 * levels, status and buffs. MakeLooks serves both the avatar and the figure builder; it has a
 * Scale read the whole record first, to tell in which ranges the colours and shapes are given.
 * SetupParameter fills a player from the detail record, class by class and then for the current
 * class. It takes that class from the player's avatar, which therefore has to be set before.
 * Friends and guests get shorter forms of points and levels.
 */
#include "model/player/player_information.hpp"

#include "character/color_picker.hpp"
#include "definitions/system_error.hpp"
#include "model/player/equipment.hpp"
#include "net/messages/appearance_fields.hpp"

using Definition::VessaClass;
using namespace Tarvex::Common::O::Character;

namespace {

using Parameter::Player::ColorIndexer;

// The record of a character that this game has made holds what the player chose: places on the colour picker and shapes
// in ten-thousandths. Others have colours and shapes as they are drawn, up to 255 and 127. Either way the game sees the
// latter.
class Scale {
 public:
  // One large value decides for the whole record: if the hair has a 300, a 40 in the eyes is a
  // place on the picker too. Colours and shapes are judged apart, so a record can be picked in one
  // and drawn in the other. All this has to be known before the first Pick.
  explicit Scale(const CharaBasicInfo& character) {
    const auto look = [this](const CharaColor& color) { isPicked_ |= std::max({color.r, color.g, color.b}) > 255; };
    look(character.color_shell);
    for (auto& [name, member, isSent] : AppearanceFields::colors) look(character.*member);
    for (auto& [name, member, isSent] : AppearanceFields::figures) {
      const CharaFigure& figure = character.*member;
      // Shapes go both ways from 0, hence the absolute value.
      for (int value : {figure.x, figure.y, figure.z}) isWide_ |= std::abs(value) > 127;
    }
  }

  bool IsPicked() const { return isPicked_; }
  // The type chooses the conversion and matters only for picked colours; drawn ones pass through
  // unchanged.
  ColorIndexer Pick(const CharaColor& color,
                    ColorPicker::eConvertColorType type = ColorPicker::ConvertColor_Default) const {
    const ColorIndexer chosen{color.r, color.g, color.b};
    return isPicked_ ? ColorPicker::ConvertPickerToColor(chosen, type) : chosen;
  }
  ColorIndexer Pick(const CharaFigure& figure) const {
    // 10000 becomes 127 and 5000 becomes 63, as the division drops the fraction; -5000 becomes
    // -63.
    const auto scaled = [&](int value) { return isWide_ ? value * 127 / 10000 : value; };
    return {scaled(figure.x), scaled(figure.y), scaled(figure.z)};
  }

 private:
  bool isPicked_ = false, isWide_ = false;
};

// The skin of a man among the casts is chosen with the sliders of his chest.
CharaColor SkinOf(const CharaBasicInfo& character, const Scale& scale) {
  // Drawn records keep their skin colour for everyone, because the sliders stand for a colour only
  // where colours are picked.
  if (!scale.IsPicked() || character.racetype != RaceType::Cast || character.sextype != SexType::Male)
    return character.color_skin;
  const CharaFigure& chest = character.figure_breasts;
  // Negative sums are cut to 0 before the cast, which would otherwise wrap them round: -5000 would
  // turn into 60536.
  const auto channel = [](int value) { return static_cast<uint16_t>(std::max(value, 0)); };
  // The offsets move the sliders into the range of picker places: a chest of {-10000, 0, 5000}
  // gives 20000, 25000 and 10000.
  return {0, channel(chest.x + 30000), channel(chest.y + 25000), channel(chest.z + 5000)};
}

constexpr ColorIndexer blood{255, 68, 21};  // shines through the skin; it can't be chosen

// The avatar and the figure builder's data name these members alike.
template <class Looks>
Looks MakeLooks(const CharaBasicInfo& character) {
  // Comes first because each Pick below depends on it. A member that is set in this function must
  // exist under the same name in both types of looks.
  const Scale scale(character);
  Looks looks;
  // The cast relies on the server and the game numbering the races alike up to Zodedi. Higher
  // numbers become None, and the gender below is treated in the same way.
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

  looks.ShellColor = scale.Pick(character.color_shell);
  looks.MainColor = scale.Pick(character.color_main);
  looks.CosColor = scale.Pick(character.color_costume);
  looks.SubColor1 = scale.Pick(character.color_sub1);
  looks.SubColor2 = scale.Pick(character.color_sub2);
  looks.SubColor3 = scale.Pick(character.color_sub3);
  looks.EyeColor = scale.Pick(character.color_eye, ColorPicker::ConvertColor_Eye);
  looks.HairColor = scale.Pick(character.color_hair, ColorPicker::ConvertColor_Hair);
  // Brows and lashes use the hair conversion, so that the same place on the picker gives the same
  // colour as in the hair.
  looks.EyebrowColor = scale.Pick(character.color_eyebrow, ColorPicker::ConvertColor_Hair);
  looks.EyelashColor = scale.Pick(character.color_eyelash, ColorPicker::ConvertColor_Hair);
  // Reads looks.Race, which must be set by now: Zodedi have a skin conversion of their own. SkinOf
  // may replace the record's skin colour before it is converted.
  looks.SkinColor =
      scale.Pick(SkinOf(character, scale), looks.Race == Definition::Race::Zodedi ? ColorPicker::ConvertColor_SkinZodedi
                                                                                  : ColorPicker::ConvertColor_Skin);
  // A picked record gets the fixed colour whatever its second skin says; a drawn one brings its
  // own.
  looks.SkinColor2 = scale.IsPicked() ? blood : scale.Pick(character.color_skin2);
  looks.CosColor2 = scale.Pick(character.color_costume2);
  looks.ShellColor2 = scale.Pick(character.color_shell2);
  looks.InnerColor = scale.Pick(character.color_inner);
  looks.InnerColor2 = scale.Pick(character.color_inner2);
  looks.EyeColor2 = scale.Pick(character.color_eye2, ColorPicker::ConvertColor_Eye);
  looks.HairColor2 = scale.Pick(character.color_hair2, ColorPicker::ConvertColor_Hair);

  looks.FigureBody = scale.Pick(character.figure_body);
  looks.FigureArm = scale.Pick(character.figure_arm);
  looks.FigureLeg = scale.Pick(character.figure_leg);
  // For a male cast with picked colours the same three values have already served as the skin.
  // They are still passed on as a shape here.
  looks.FigureBreasts = scale.Pick(character.figure_breasts);
  looks.FigureFace = scale.Pick(character.figure_face);
  looks.FigureFaceparts = scale.Pick(character.figure_faceparts);
  looks.FigureEye = scale.Pick(character.figure_eye);
  looks.FigureNose1 = scale.Pick(character.figure_nose1);
  looks.FigureNose2 = scale.Pick(character.figure_nose2);
  looks.FigureLip = scale.Pick(character.figure_lip);
  looks.FigureEar = scale.Pick(character.figure_ear);
  looks.FigureCastBody = scale.Pick(character.figure_castbody);
  looks.FigureCastArm = scale.Pick(character.figure_castarm);
  looks.FigureCastLeg = scale.Pick(character.figure_castleg);
  looks.FigureCastBreasts = scale.Pick(character.figure_castbreasts);
  return looks;
}

}  // namespace

// Classes up to Bouncer have the same number on both sides, and later ones become None. Summoner
// is the exception and counts as Bouncer, so it has to be tested before the range decides.
VessaClass PlayerBaseInformation::VessaDefinitionServerToClient(ClassType classType) {
  if (classType == ClassType::Summoner) return VessaClass::Bouncer;
  return classType <= ClassType::Bouncer ? static_cast<VessaClass>(classType) : VessaClass::None;
}

// Not an exact way back: a Summoner that became a Bouncer stays one. Whatever lies outside Min to
// Max, Max itself included, becomes Hunter, so the result can always be used as a class number.
ClassType PlayerBaseInformation::VessaDefinitionServerToClient(VessaClass vessaClass) {
  const bool isKnown = vessaClass >= VessaClass::Min && vessaClass < VessaClass::Max;
  return isKnown ? static_cast<ClassType>(vessaClass) : ClassType::Hunter;
}

// Builds on the shared looks and adds what the figure builder needs to know about clothing.
PlayerConverterData PlayerBaseInformation::SetupParameterImportDataPlayer(const CharaBasicInfo& character) {
  auto data = MakeLooks<PlayerConverterData>(character);
  auto wear = [](bool& isWorn, int& assign, int selected) {
    // A selection of 0 or below means not worn, and the number then keeps the default of the
    // converter data.
    isWorn = selected > 0;
    if (isWorn) assign = selected;
  };
  wear(data.IsEquipBody, data.BodyAssign, character.selecttype_mainparts);
  wear(data.IsEquipArm, data.ArmAssign, character.selecttype_arm);
  wear(data.IsEquipLeg, data.LegAssign, character.selecttype_leg);
  wear(data.IsEquipAccessory, data.AccessoryAssign, character.selecttype_acccessory1);
  data.IsLayering = character.IsLayerAssignCostume();
  data.CostumeItemType =
      character.IsFemaleAssignCostume() ? Definition::Item::TypeID::Costume2 : Definition::Item::TypeID::Costume1;
  data.WeaponType = Definition::WeaponType::Knuckle;  // stands as one does without a weapon
  return data;
}

namespace PlayerSerializer {

using namespace Parameter::Player;

Personal PlayerInformation::InitializeParameterPersonal() {
  return {.CharacterName = "プレイヤー", .Nickname = "ニックネーム", .UserNO = 1, .CharacterNO = 1};
}

PlayerStatusValue PlayerInformation::InitializeParameter() {
  PlayerStatusValue player;
  // Current and maximum start out equal, so the player begins with full points.
  player.PointCurrent = player.PointMaximum = {.HP = 200, .CP = 100, .DP = 100};
  player.Amass = {.Level = 1, .Corran = 1'000'000, .ChipCostMax = 100};
  player.Status = {
      .Strike = 1000, .FireArm = 100, .Technic = 100, .Skill = 100, .Defense = 10, .Reflexes = 100, .Mental = 100};
  // The lists per class get copies, so the totals above have to be complete before this.
  player.AmassForClass.fill(player.Amass);
  player.PointForClass.fill(player.PointMaximum);
  player.StatusForClass.fill(player.Status);
  // An avatar starts with a scale of 0, and no record passes through MakeLooks here to set it.
  player.Avatar.HeightScale = 1;
  player.Avatar.SubColor2 = {255, 90, 90};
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
  // Sets what the avatar shares with the figure builder; the lines after it add what MakeLooks
  // leaves out, among them the class.
  auto avatar = MakeLooks<Avatar>(character);
  avatar.VessaClass = PlayerBaseInformation::VessaDefinitionServerToClient(character.classType);
  avatar.MainPartsAssign = character.selecttype_mainparts;
  avatar.ColorChangeType = character.color_change_type;
  avatar.EyebrowRate = static_cast<int8_t>(character.eyebrow_rate);
  const int accessory = character.selecttype_acccessory1;
  // Numbers outside 1 to 99999 mean no accessory, and the offsets then stay 0 whatever the record
  // says. The figure builder's data has no such upper limit: there 100000 still counts as worn.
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
  // An HP of 0 is reported, but the points are returned with it nonetheless.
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

// Needs player.Avatar to be set already, as its class selects the current values; the avatar
// itself is not touched here.
void PlayerInformation::SetupParameter(PlayerStatusValue& player, const CharaDetailInfo& detail) {
  auto parameterOf = [&](VessaClass vessaClass) {
    // The record lists its parameters by the server's class number, so the game's class is
    // translated first. A class that the server doesn't know reads the Hunter entry, and a list
    // that is too short yields default parameters.
    const auto number = static_cast<std::size_t>(PlayerBaseInformation::VessaDefinitionServerToClient(vessaClass));
    return number < detail.charaParameter.size() ? detail.charaParameter[number] : CharaParameter();
  };
  // The index is the class in the game's own numbering. The points per class are maxima, hence the
  // drive limits instead of the present drive.
  for (std::size_t i = 0; i < player.AmassForClass.size(); ++i) {
    const CharaParameter parameter = parameterOf(static_cast<VessaClass>(i));
    player.AmassForClass[i] = SetupParameterAmass(parameter, detail.corran, detail.chipCost);
    player.PointForClass[i] = SetupParameterPoint(parameter, detail.maxdrive, detail.maxExtraDrive);
    player.StatusForClass[i] = SetupParameterStatus(parameter);
  }
  const CharaParameter parameter = parameterOf(player.Avatar.VessaClass);
  // The record has one HP and one CP per class, so both are full at first. Current and maximum
  // differ only in the drive values.
  player.PointCurrent = SetupParameterPoint(parameter, detail.drive, detail.extraDrive);
  player.PointMaximum = SetupParameterPoint(parameter, detail.maxdrive, detail.maxExtraDrive);
  player.Amass = SetupParameterAmass(parameter, detail.corran, detail.chipCost);
  player.Status = SetupParameterStatus(parameter);
  player.BuffList = SetupParameterActiveBuffList(detail.updateBuff);
  // If the inventory makes no sense, the result is null and the player keeps the equipment from
  // before.
  if (auto equipment = SetupParameterEquipment(detail)) player.Equipment = std::move(equipment);
}

}  // namespace PlayerSerializer

namespace FriendGuestSerializer {

// Unlike the player's own points, an HP of 0 is accepted here without a report.
Parameter::Player::Point FriendGuestInformation::SetupParameterPoint(const CharaParameter& parameter, int drive,
                                                                     int extraDrive) {
  return {.HP = parameter.hp, .CP = parameter.pp, .DP = drive, .EXDP = extraDrive};
}

Parameter::Player::Amass FriendGuestInformation::SetupParameterAmass(const CharaParameter& parameter, int64_t corran) {
  // Required and starting experience and the chip cost limit are left at their defaults.
  return {.EXP = parameter.exp, .Level = parameter.level, .Corran = corran};
}

}  // namespace FriendGuestSerializer
