/*
 * Turns the data of a character into the configuration that PlayerFigure shows. CreateImportData
 * gathers avatar and equipment in one flat record, and InformationToConfiguration runs a Fitting
 * over it. That copies the colours, chooses the numbers of what is worn, applies the flags of the
 * settings and then looks up the files, with dummies for many that are missing. Its steps share
 * their members, so a number has to be final before its files are looked up. IsDefault judges the
 * result by missing parts and files that aren't cached.
 */
#include "character/player_information_converter.hpp"

#include <algorithm>
#include <cmath>

#include "base/for_each.hpp"
#include "character/color_picker.hpp"
#include "character/player_figure.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/model_assign_database.hpp"
#include "content/player_textures.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/randomize.hpp"
#include "definitions/system_error.hpp"
#include "model/item/appearance.hpp"
#include "model/item/costume.hpp"
#include "model/item/weapon.hpp"
#include "model/player/avatar.hpp"
#include "model/player/equipment.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using namespace PlayerSerializer::PlayerInformation;
using Contents::ModelAssignID;
using Definition::Gender;
using Definition::Race;
using Definition::Item::TypeID;
using Parameter::Player::ColorIndexer;
using ResourceDatabase::PlayerMotionSkeleton;

namespace {
constexpr int LaterGame = 100'000;  // from here on the parts are those of the later game, which this client can't show

// The female value comes first; swapped numbers would compile without a word.
int ForGender(Gender gender, int female, int male) { return gender == Gender::Female ? female : male; }
// The end is left out: 44999 lies in 40000 to 45000, and 45000 doesn't.
bool IsIn(int number, int min, int end) { return number >= min && number < end; }

// What is worn instead of a part of the later game.
struct Alternate {
  int costume, face, facePaint, hair;
};
Alternate AlternateOf(Race race, Gender gender) {
  constexpr Alternate men[]{{9, 0, 0, 5}, {15, 5001, 15000, 10005}, {40001, 40001, 0, 0}, {530, 20000, 20000, 350}};
  constexpr Alternate women[]{{10015, 10000, 10000, 10005},
                              {10014, 15000, 15000, 10004},
                              {50002, 55001, 50001, 50002},
                              {10770, 30010, 30020, 11260}};
  // The rows go by the number of the race. Clamping keeps a race outside them within the table: 7
  // would take the last row.
  const int number = std::clamp(static_cast<int>(race), 0, 3);
  return gender == Gender::Female ? women[number] : men[number];
}

// The settings of a part.
template <class Flag>
const Flag* Find(const std::vector<Flag>& flags, int assign) {
  // The first row with the number wins. The pointer leads into the list itself, so it lasts as
  // long as the settings do.
  auto found = std::find_if(flags.begin(), flags.end(), [&](const Flag& flag) { return flag.Assign == assign; });
  return found == flags.end() ? nullptr : &*found;
}

// A colour of the settings is a place on the colour picker.
std::optional<ColorIndexer> ColorOf(const std::vector<int32_t>& place) {
  // A list that is too short means that the settings name no colour; callers choose for themselves
  // what stands in for it.
  if (place.size() < 3) return std::nullopt;
  return ColorPicker::ConvertPickerToColor({place[0], place[1], place[2]}, ColorPicker::ConvertColor_Default);
}

// Where the files of a part lie, if they are all there.
using Contents::ModelAssign::Database::CostumeFolders;
using Found = std::optional<CostumeFolders>;
// The content's entry, the model and the diffuse texture all have to be there. If one is missing
// the part counts as not found, so that no model is taken without its texture. The test for the
// model is passed in because each part has its own.
template <class HasModel>
Found FindFolders(int assign, ModelAssignID table, HasModel hasModel,
                  const Contents::AssetBundle::Database::PlTexSetCorvanth& textures) {
  const auto folders = Contents::ModelAssign::Database::GetParameter_Costume_Wear(assign, table);
  return folders && hasModel(static_cast<uint32_t>(folders->model)) && textures.diffuse ? folders : std::nullopt;
}
// Makes free functions such as FindBody(gender, assign). Fitting has a FindBody of its own, which
// is why it calls this one with a leading "::".
#define FIND_PART(Part, Textures)                                                                                   \
  Found Find##Part(Gender gender, int assign) {                                                                     \
    using namespace Contents::AssetBundle::Database;                                                                \
    return FindFolders(                                                                                             \
        assign, gender == Gender::Male ? ModelAssignID::Part##Male : ModelAssignID::Part##Female,                   \
        [&](uint32_t model) { return GetInformation_PlayerModel##Part(gender, model); }, Textures(assign, gender)); \
  }
FIND_PART(Body, GetInfoPlTexBodyNew)
FIND_PART(Arm, GetInfoPlTexArmNew)
FIND_PART(Leg, GetInfoPlTexLegNew)
FIND_PART(Costume, GetInfoPlTexCostumeNew)
FIND_PART(Basewear, GetInfoPlTexBasewear)
FIND_PART(Outerwear, GetInfoPlTexOuterwear)
#undef FIND_PART

// In layered wear the numbers of the files go on from those of the costumes.
Found Layered(Found found, Gender gender) {
  // Model 123 becomes 20123 for a man and 30123 for a woman. What wasn't found stays empty.
  const int first = ForGender(gender, 30000, 20000);
  if (found) {
    found->model += first;
    found->texture += first;
  }
  return found;
}

// Dresses the figure, from the skin out.
class Fitting {
 public:
  // Keeps a reference and a pointer, so both have to outlive the fitting; the settings may be
  // null. The numbers are chosen here already, which lets WearDefault change them before Finish
  // looks anything up.
  Fitting(const PlayerConverterData& data, const CharacterSettingRoot* settings) : data_(data), settings_(settings) {
    Paint();
    Choose();
  }

  void WearDefault();
  FigureConfiguration Finish() {
    ReplaceLaterParts();
    // ApplyCostumeFlag finds its row by this number, so it is set after ReplaceLaterParts has had
    // its say and before the flags are read.
    look_.AssignIdBody = isLayering_ ? basewear_ : body_;
    look_.isFace = true;
    if (settings_) {
      ApplyCostumeFlag();
      AttachAccessory();
      // After the costume, which may have brought other hair; the flags of the face below wait for
      // the same reason.
      ApplyHairFlags();
      if (auto* flag = Find(settings_->FaceFlagList, face_)) look_.isBeast = flag->isBeast;
    }
    FindWeapon();
    FindBody();
    // Known once FindBody has found the costume.
    look_.SuitFlag = isSuit_;
    look_.CosplayFlag = isCosplay_;
    // Needs to know about suit and mask, and comes before ChooseHead, which may still turn the
    // number of the hair into a head.
    FitHairToAccessory();
    ChooseHead();
    FindHead();
    FindAccessory();
    // Last, as it takes off again what FindHead and FindAccessory have put on.
    CoverWithSuit();
    return std::move(look_);
  }

 private:
  void Paint();
  void Choose();
  void ChooseLayers();
  void ReplaceLaterParts();
  void ApplyCostumeFlag();
  void AttachAccessory();
  void ApplyHairFlags();
  void FindWeapon();
  void FindBody();
  void FitHairToAccessory();
  void ChooseHead();
  void FindHead();
  void FindAccessory();
  void CoverWithSuit();

  // Returns true when the part is missing, so that callers can put in a dummy. It also sets
  // IsDefaultWanted, which IsDefault reads later, and reports the code.
  bool IsMissing(bool isFound, SystemErrorCode::UID code, std::string_view text) {
    if (isFound) return false;
    look_.IsDefaultWanted = true;
    SystemError::IsCheck(false, code, text, true);
    return true;
  }
  // What wasn't found gets 0 for model and texture but keeps its number. A dummy has to be set
  // after this call, or its model would be overwritten.
  void Wear(FigureConfiguration::AssignModel& part, bool isExist, int assign, const Found& found) {
    part.IsExist = isExist;
    part.AssignNo = assign;
    part.ID_Model = found ? found->model : 0;
    part.ID_TextureCore = found ? found->texture : 0;
  }

  const PlayerConverterData& data_;
  const CharacterSettingRoot* settings_;
  FigureConfiguration look_;

  // Numbers of what is worn; 0 for no outer or inner wear
  int body_ = 0, basewear_ = 0, outerwear_ = 0, innerwear_ = 0, arm_ = 0, leg_ = 0, hair_ = 0, face_ = 0,
      facePaint_ = 0, weapon_ = 0;
  TypeID costumeType_{};
  bool isLayering_ = false, isCastLooks_ = false, isSuit_ = false;
  bool isCosplay_ = false;  // the costume brings the hair
  bool isArm_ = false, isLeg_ = true, isHair_ = true, isAccessory_ = false;
};

void Fitting::Paint() {
  look_.CharacterType = data_.CharacterType;
  // RealGender stays what the character is, while CoverWithSuit may make Gender male for the sake
  // of the clothes.
  look_.Gender = look_.RealGender = data_.Gender;
  look_.Race = data_.Race;
  look_.WeaponType = data_.WeaponType;
  look_.ColorChangeType = data_.ColorChangeType;
  look_.EyebrowRate = data_.EyebrowRate;
  look_.ColorType_Shell = data_.ShellColor;
  // Filled by place: channels such as look_.Hair are the index later on, so a colour out of turn
  // would end up on another part.
  look_.CostumeColor = {data_.CosColor,   data_.MainColor, data_.SubColor1,    data_.SubColor2,    data_.SubColor3,
                        data_.EyeColor,   data_.HairColor, data_.EyebrowColor, data_.EyelashColor, data_.SkinColor,
                        data_.SkinColor2, data_.CosColor2, data_.ShellColor2,  data_.InnerColor,   data_.InnerColor2,
                        data_.EyeColor2,  data_.HairColor2};
  // Filled by place too. Choose replaces the first three, and the fourth for women, when a cast
  // wears layers.
  look_.Figure = {data_.FigureBody,  data_.FigureArm,       data_.FigureLeg, data_.FigureBreasts,
                  data_.FigureFace,  data_.FigureFaceparts, data_.FigureEye, data_.FigureNose1,
                  data_.FigureNose2, data_.FigureLip,       data_.FigureEar};
}

void Fitting::Choose() {
  look_.BodyAssign.AssignNo = body_ = data_.BodyAssign;
  look_.BasewearAssign.AssignNo = data_.BasewearAssign;
  look_.FaceAssign.AssignNo = face_ = data_.FaceAssign;
  facePaint_ = data_.FacepaintAssign;
  hair_ = data_.HairAssign;
  weapon_ = data_.WeaponAssign;
  costumeType_ = data_.CostumeItemType;
  isLayering_ = data_.IsLayering;
  isAccessory_ = data_.IsEquipAccessory;

  if (look_.FakeRace() == Race::Cast) {
    look_.MotionSkeleton = PlayerMotionSkeleton::CastType;
    // A body listed here is a full set for a cast: its number serves for arms and legs as well,
    // further down. A colour the settings don't name becomes a default ColorIndexer.
    if (auto* flag = settings_ ? Find(settings_->CastLooksFlagList, body_) : nullptr) {
      isCastLooks_ = true;
      look_.CastLooksSubColors = {ColorOf(flag->SubColor1).value_or(ColorIndexer()),
                                  ColorOf(flag->SubColor2).value_or(ColorIndexer()),
                                  ColorOf(flag->SubColor3).value_or(ColorIndexer())};
    }
    // Casts keep separate proportions for layered wear. The fourth, of the breasts, is taken over
    // for women alone.
    if (look_.IsLayered(data_.BasewearAssign)) {
      look_.Figure[0] = data_.FigureCastBody;
      look_.Figure[1] = data_.FigureCastArm;
      look_.Figure[2] = data_.FigureCastLeg;
      if (data_.Gender == Gender::Female) look_.Figure[3] = data_.FigureCastBreasts;
    }
  }
  if (auto* flag = settings_ ? Find(settings_->CostumeFlagList, body_) : nullptr) {
    look_.IsCastStructure = flag->CastStructure == 1;
    look_.IgnoreBodyType = flag->IgnoreBodyType == 1;
  }
  // Without layers the base wear is the costume itself, so ReplaceLaterParts can test basewear_ in
  // both cases.
  if (isLayering_)
    ChooseLayers();
  else
    basewear_ = body_;

  const Race race = look_.FakeRace();
  const Gender gender = look_.FakeGender();
  arm_ = isCastLooks_ ? body_ : GetCastPartsAssign(data_.ArmAssign, race, gender);
  leg_ = isCastLooks_ ? body_ : GetCastPartsAssign(data_.LegAssign, race, gender);
  // Reads outerwear_ and so has to follow ChooseLayers. A human has an arm part just to carry the
  // outer wear.
  isArm_ = !look_.IsHuman() || outerwear_ != 0;
}

void Fitting::ChooseLayers() {
  // With layers the number of the body is that of the outer wear.
  outerwear_ = body_ == 1 ? 0 : body_;  // 1: none
  basewear_ = data_.BasewearAssign;
  innerwear_ = data_.InnerwearAssign;
  if (!settings_) return;
  if (auto* flag = Find(settings_->OuterwearFlagList, outerwear_)) look_.PartsHideFlag = *flag;

  // ApplyCostumeFlag uses these without asking whether they exist. That holds because it needs
  // settings too, and isLayering_ isn't switched on after this.
  auto& colors = look_.LayeringColors.emplace();
  colors[look_.Outerwear] = data_.CosColor;
  auto take = [&](int layer, const std::vector<int32_t>& place) {
    // Without a colour in the settings the place is left as it is.
    if (auto color = ColorOf(place)) colors[static_cast<std::size_t>(layer)] = color;
  };
  // Runs through the whole list, since base, inner and outer wear may have rows of their own or
  // share one. If a number comes twice, the later row wins.
  for (auto& flag : settings_->LayeringFlagList) {
    if (flag.Assign == basewear_) {
      take(look_.Basewear, flag.BaseColor);
      take(look_.Basewear2, flag.BaseColor2nd);
    }
    if (flag.Assign == innerwear_) take(look_.Innerwear, flag.InnerColor);
    if (flag.Assign == outerwear_) take(look_.Outerwear2, flag.OuterColor2nd);
  }
}

// Overrides what Choose has found and so has to run between the constructor and Finish. The
// colours that Paint has copied stay the character's own.
void Fitting::WearDefault() {
  const Gender gender = look_.Gender;
  const auto choose = [&](int female, int male) { return ForGender(gender, female, male); };
  look_.IsCastStructure = isLayering_ = isAccessory_ = false;
  weapon_ = 1;
  costumeType_ = gender == Gender::Female ? TypeID::Costume2 : TypeID::Costume1;
  outerwear_ = innerwear_ = 0;
  look_.MotionSkeleton = PlayerMotionSkeleton::HumanType;
  // Numbers of cast parts for every race; isArm_ stays off for the others, and PlayerFigure leaves
  // out their legs.
  arm_ = leg_ = choose(50002, 40001);
  isArm_ = false;
  switch (look_.Race) {
    case Race::Human:
      body_ = choose(10009, 9);
      hair_ = choose(13, 5);
      break;
    case Race::Riviru:
      body_ = choose(10018, 16);
      hair_ = choose(10090, 10004);
      break;
    case Race::Zodedi:
      // Chance picks the number, so two fittings of the same character can come out in different
      // clothes.
      body_ = choose(10770, 530) + static_cast<int>(Typedefine::randomize::systemrand().Range(0, 5));
      hair_ = choose(11260, 350);
      break;
    case Race::Cast:
      look_.MotionSkeleton = PlayerMotionSkeleton::CastType;
      // One number for the three parts of a cast: 50002 for a woman, 40001 for a man.
      body_ = arm_;
      isArm_ = true;
      hair_ = choose(50002, 0);
      // A man gets a whole head: IsRobotFace holds for 40001, so FindHead leaves out the hair, and
      // there is nothing to paint. A woman keeps her own face and gets hair to go with the parts.
      if (gender != Gender::Female) {
        look_.FaceAssign.AssignNo = face_ = 40001;
        facePaint_ = 0;
      }
      break;
    default: break;
  }
  // basewear_ has to follow, or ReplaceLaterParts would still judge the clothes by the old number.
  look_.BodyAssign.AssignNo = basewear_ = body_;
}

void Fitting::ReplaceLaterParts() {
  // One number of 100,000 or more is enough to change the whole outfit: with legs of 100,001 the
  // body and arms go too, so that the parts still match.
  if (std::max({leg_, basewear_, arm_}) < LaterGame) return;
  const bool isCast = look_.Race == Race::Cast;
  body_ = basewear_ = look_.BodyAssign.AssignNo = AlternateOf(look_.Race, look_.RealGender).costume;
  look_.MotionSkeleton = isCast ? PlayerMotionSkeleton::CastType : PlayerMotionSkeleton::HumanType;
  // The body of a cast lends its number to the limbs. Anybody else has none, so the parts are
  // switched off and their numbers are 0.
  arm_ = leg_ = isCast ? body_ : 0;
  isArm_ = isLeg_ = isCast;
  // FindBody chooses between the men's and the women's costumes by this type, so it has to go with
  // the new costume.
  costumeType_ = look_.RealGender == Gender::Female ? TypeID::Costume2 : TypeID::Costume1;
  innerwear_ = outerwear_ = 0;
  isLayering_ = false;
}

// Like the two steps after it, this counts on Finish to have made sure that there are settings.
void Fitting::ApplyCostumeFlag() {
  const CostumeFlag* flag = Find(settings_->CostumeFlagList, look_.AssignIdBody);
  if (!flag) return;
  // FixHair serves twice: as the hair when no OffsetNode is named, and below as the number of a
  // face when the costume shows a face but no hair. A negative value means none, so 0 is a number
  // like others.
  isCosplay_ = flag->FixHair >= 0 && flag->OffsetNode == 0;
  if (isCosplay_) hair_ = flag->FixHair;
  look_.isFace = flag->Face != 0;
  if (flag->Hair == 0) isHair_ = false;
  if (look_.isFace && flag->Hair == 0 && flag->FixHair >= 0) {
    // Marks the face as part of the costume: FindHead then puts no dummy in its place, and
    // CoverWithSuit leaves it on.
    look_.FaceAssign.IsFixedFace = true;
    look_.FaceAssign.AssignNo = face_ = flag->FixHair;
  }
  // 0 or less leaves the scale as the configuration has it.
  if (flag->RootScale > 0) look_.RootScale = flag->RootScale;
  look_.IsMainColor = flag->MainColorRefer != 0;
  // A costume can forbid the accessory but can't put one on that isn't worn.
  isAccessory_ &= flag->Accessory != 0;
  if (isLayering_ && flag->FixInnerwear >= 0) {
    innerwear_ = flag->FixInnerwear;
    const LayeringFlag* layering = Find(settings_->LayeringFlagList, innerwear_);
    // The colour was chosen for the inner wear that has just been replaced. It is taken anew if
    // there was one and the new wear has a row; a row without a colour empties it.
    auto& color = look_.LayeringColors->at(look_.Innerwear);
    if (color && layering) color = ColorOf(layering->InnerColor);
  }
  if (flag->OffsetNode > 0)
    if (auto* node = Find(settings_->OffsetNodeFlagList, flag->OffsetNode)) look_.OffsetNodeFlag = *node;
}

void Fitting::AttachAccessory() {
  const AccessoryFlag* flag =
      data_.AccessoryAssign != 0 ? Find(settings_->AccessoryFlagList, data_.AccessoryAssign) : nullptr;
  if (!flag) return;
  // The player may move it by up to seven steps.
  const auto steps = [](int value) {
    // 126 gives 7 steps and 60 gives 3.33, rounded to 3. Halves go to the even step in the usual
    // rounding mode, so 45, which gives 2.5, ends at 2. The clamp holds values beyond 126 at the
    // last step.
    return std::clamp(std::nearbyint(static_cast<float>(value) * 7 / 126), -7.0f, 7.0f);
  };
  const float x = -steps(data_.AccessoryOffsetX), y = steps(data_.AccessoryOffsetY), z = -steps(data_.AccessoryOffsetZ);
  const auto offset = [&](float length, int mirrorX, int mirrorY, int mirrorZ) {
    // Y and Z change places here, together with their mirrors. An AccessoryOffsetZ of 126 is -7
    // steps; with a length of 0.1 and a mirror of 1 it gives -0.7 in the second component.
    return Vec3{length * x * static_cast<float>(mirrorX), length * z * static_cast<float>(mirrorZ),
                length * y * static_cast<float>(mirrorY)};
  };
  // Used for the second to fourth place; the first keeps its node just as the settings name it.
  const auto target = [](const std::string& node) { return node == "head" ? "head2" : node; };
  look_.AccessoryPlaces = {{
      {flag->Node, "", offset(flag->Offset1, flag->OfsMirror1X, flag->OfsMirror1Y, flag->OfsMirror1Z)},
      {target(flag->SecondTarget), flag->SecondNode,
       offset(flag->Offset2, flag->OfsMirror2X, flag->OfsMirror2Y, flag->OfsMirror2Z)},
      {target(flag->ThirdTarget), flag->ThirdNode,
       offset(flag->Offset3, flag->OfsMirror3X, flag->OfsMirror3Y, flag->OfsMirror3Z)},
      {target(flag->FourthTarget), flag->FourthNode,
       offset(flag->Offset4, flag->OfsMirror4X, flag->OfsMirror4Y, flag->OfsMirror4Z)},
  }};
  look_.AccessoryEarParam = {flag->EarX, flag->EarY, flag->EarZ};
  look_.AccessoryInheritScale = flag->InheritScale == 1;
  // The player's choice goes before the settings. Both ends are left out, so "none" and numbers
  // out of range fall through to the accessory's own type.
  if (data_.RefColorType > look_.BlendColorType_None && data_.RefColorType < look_.BlendColorType_Num) {
    look_.AccessoryColorRef = static_cast<FigureConfiguration::AccessoryColorType>(data_.RefColorType);
    return;
  }
  // 5 stands for the base wear, which exists in layers alone; otherwise the body's colour takes
  // its place.
  switch (flag->ColorType) {
    case 1: look_.AccessoryColorRef = look_.Old_eSubSkin; break;
    case 2: look_.AccessoryColorRef = look_.Old_eHair; break;
    case 3: look_.AccessoryColorRef = look_.Old_eBody; break;
    case 5: look_.AccessoryColorRef = look_.IsLayering() ? look_.Old_eBasewear : look_.Old_eBody; break;
    default: look_.AccessoryColorRef = look_.Old_eMax;
  }
}

// Reads hair_, so a costume's own hair brings its own flags. There is no break: rows with the same
// number are applied in turn, and the last has the final word on ears and mask.
void Fitting::ApplyHairFlags() {
  for (auto& flag : settings_->HairFlagList) {
    if (flag.Assign != hair_) continue;
    look_.HairEarParam = {flag.EarX, flag.EarY, flag.EarZ};
    look_.HairMaskType = flag.MaskType != 0;
    ColorIndexer& color = look_.CostumeColor[look_.Hair];
    if (std::max({flag.ColorX, flag.ColorY, flag.ColorZ}) > 255) {  // a place on the colour picker
      color =
          ColorPicker::ConvertPickerToColor({flag.ColorX, flag.ColorY, flag.ColorZ}, ColorPicker::ConvertColor_Hair);
    } else {
      // 0 keeps the player's channel: (0, 120, 0) changes Y and leaves X and Z.
      if (flag.ColorX != 0) color.X = flag.ColorX;
      if (flag.ColorY != 0) color.Y = flag.ColorY;
      if (flag.ColorZ != 0) color.Z = flag.ColorZ;
    }
    look_.HairColorType = flag.ColorType;
  }
}

void Fitting::FindWeapon() {
  auto& weapon = look_.WeaponAssign;
  weapon.IsExist = data_.IsEquipWeapon;
  // Leaves before the lookup, or empty hands would be reported as a missing weapon.
  if (!weapon.IsExist) return;
  const auto row = Contents::AssetBundle::Database::GetInformation_PlayerModelWeapon(look_.WeaponType,
                                                                                     static_cast<uint32_t>(weapon_));
  if (!IsMissing(row != nullptr, SystemErrorCode::CODE_0148, "武器のリソースが用意されていません。"))
    weapon.ID_Model = weapon.ID_TextureCore = weapon_;
}

void Fitting::FindBody() {
  const Gender gender = look_.FakeGender();
  const int castPart = ForGender(look_.RealGender, 50002, 40001);
  Found body, arm, leg;
  if (!look_.IsHuman()) {
    // Corrects the members themselves, so the number noted in AssignNo is the one that is looked
    // up.
    for (int* part : {&body_, &arm_, &leg_})
      if (*part >= LaterGame) *part = castPart;
    body = ::FindBody(gender, body_);
    arm = FindArm(gender, arm_);
    leg = FindLeg(gender, leg_);
    Wear(look_.BodyAssign, true, body_, body);
    Wear(look_.ArmAssign, isArm_, arm_, arm);
    Wear(look_.LegAssign, isLeg_, leg_, leg);
    // Each part gets its dummy by itself, and after Wear, which has just set the model to 0. Found
    // arms stay on even if the body is missing.
    if (IsMissing(body.has_value(), SystemErrorCode::CODE_0150, "ボディのリソースが用意されていません。"))
      PlayerInformationConverter::UseDummyBody(look_);
    if (IsMissing(arm.has_value(), SystemErrorCode::CODE_0151, "アームのリソースが用意されていません。"))
      PlayerInformationConverter::UseDummyArm(look_);
    if (IsMissing(leg.has_value(), SystemErrorCode::CODE_0152, "レッグのリソースが用意されていません。"))
      PlayerInformationConverter::UseDummyLeg(look_);
    return;
  }
  if (look_.IsLayering()) {
    body = Layered(FindBasewear(gender, basewear_), gender);
    // Outer and inner wear go on top of the base wear, so without that neither is worn.
    arm = body && outerwear_ != 0 ? Layered(FindOuterwear(gender, outerwear_), gender) : std::nullopt;
    // Inner wear is painted onto the body and has no model, so the texture is what gets checked.
    const auto inner =
        Contents::AssetBundle::Database::GetInfoPlTexInnerwear(innerwear_, gender).diffuse
            ? Contents::ModelAssign::Database::GetParameter_Costume_Wear(
                  innerwear_, gender == Gender::Male ? ModelAssignID::InnerwearMale : ModelAssignID::InnerwearFemale)
            : std::nullopt;
    // Both have to be off before Wear writes them down: otherwise PlayerFigure would ask for the
    // model of outer wear that wasn't found.
    if (!arm) {
      outerwear_ = 0;
      isArm_ = false;
    }
    if (!inner || !body) innerwear_ = 0;
    Wear(look_.BasewearAssign, true, basewear_, body);
    Wear(look_.OuterwearAssign, outerwear_ != 0, outerwear_, arm);
    Wear(look_.InnerwearAssign, innerwear_ != 0, innerwear_, Layered(inner, gender));
    // Replaces the model number that Wear has taken from the folders with the plain number of the
    // wear, 0 if there is none.
    look_.InnerwearAssign.ID_Model = innerwear_;
    // Asks for the default clothes without reporting an error, unlike IsMissing in the other
    // cases.
    if (!body) look_.IsDefaultWanted = true;
  } else {
    // Suits are made for men; everybody else's costume is found by its own gender.
    const bool isForMen = costumeType_ == TypeID::Costume1 || costumeType_ == TypeID::Outer1;
    body = FindCostume(isForMen ? Gender::Male : Gender::Female, body_);
    // Something that wasn't found doesn't count as a suit, so the dummy body keeps its head.
    isSuit_ = body && Contents::ModelAssign::Database::IsSuit_Costume_Wear(body_);
    IsMissing(body.has_value(), SystemErrorCode::CODE_0149, "コスチュームのリソースが用意されていません。");
  }
  // In layers these hold the models of base and outer wear under the numbers of body and arm;
  // PlayerFigure loads its body and arm from here.
  Wear(look_.BodyAssign, true, body_, body);
  Wear(look_.ArmAssign, isArm_, arm_, arm);
  if (!body) PlayerInformationConverter::UseDummyBody(look_);
}

// Some accessories only fit other hair.
void Fitting::FitHairToAccessory() {
  using namespace Contents::Regulation::Database;
  // Nothing to fit without an accessory or without hair; a suit that brings its own hair keeps it.
  if (!isAccessory_ || !isHair_ || (isSuit_ && isCosplay_)) return;
  const bool isTarget = Is_HairConversionTargetAccessory(data_.AccessoryAssign);
  const int exception = GetChangeHairNumber_HairConversionExceptionHair(data_.AccessoryAssign, hair_);
  if (!isTarget && exception == -1) return;
  // Hair with a mask is left as it is, except on casts whose head is a robot's or whose face is
  // hidden.
  if (look_.HairMaskType) {
    if (look_.Race != Race::Cast) return;
    if (look_.RealGender == Gender::Male
            ? PlayerInformationConverter::IsHumanFace4CastMale(face_)
            : !PlayerInformationConverter::IsHiddenFaceForModelID(look_.Race, look_.RealGender, face_))
      return;
  }
  // Hair 190 or 10005 stands in, by the kind of the hair; other kinds keep theirs. An exception
  // for this very pair is applied afterwards and so wins.
  if (isTarget) {
    const int target = GetTarget_HairConversionTargetHair(hair_);
    if (target == 1) hair_ = 190;
    if (target == 2) hair_ = 10005;
  }
  if (exception != -1) hair_ = exception;
}

void Fitting::ChooseHead() {
  const Alternate alternate = AlternateOf(look_.Race, look_.RealGender);
  // Such a number is moved over to the face: hair 40123 becomes face 40123 with hair 0.
  if (IsIn(hair_, 40000, 45000)) {  // the whole head of a cast
    face_ = look_.FaceAssign.AssignNo = std::exchange(hair_, 0);
    return;
  }
  if (face_ >= LaterGame) {
    face_ = look_.FaceAssign.AssignNo = alternate.face;
    // Paint belongs to a face, so it is exchanged along with it.
    facePaint_ = alternate.facePaint;
  }
  if (hair_ >= LaterGame) {
    hair_ = alternate.hair;
    // For a cast man the head comes from the same row as the hair, so that the two belong
    // together.
    if (look_.Race == Race::Cast && look_.RealGender == Gender::Male)
      face_ = look_.FaceAssign.AssignNo = alternate.face;
  }
}

void Fitting::FindHead() {
  using namespace Contents::AssetBundle::Database;
  using namespace Contents::ModelAssign::Database;
  auto& face = look_.FaceAssign;
  const Race race = look_.FakeRaceFace();
  const Gender gender = look_.FakeGenderFace();
  const bool isRobot = PlayerInformationConverter::IsRobotFace(race, gender, face_);
  const bool isHidden = PlayerInformationConverter::IsHiddenFaceForModelID(race, gender, face_);
  // Both corrections come before the lookups, which take the face paint as part of their key.
  if (isRobot) isHair_ = false;
  if (isHidden) facePaint_ = 0;

  const auto folders = GetParameter_Face_Face(face_, facePaint_);
  // A face counts as found with its model and one of two textures, the robot's or the layered one.
  const bool isFace = folders && GetInformation_PlayerModelFace(static_cast<uint32_t>(folders->model1)) &&
                      (GetInformation_PlayerTextureRobotFace(gender, folders->texture1).main ||
                       GetInformation_PlayerTextureLayeringFace(gender, facePaint_).main);
  bool isMissing = IsMissing(isFace, SystemErrorCode::CODE_0153, "顔のリソースが用意されていません。");
  // Robot and hidden faces aren't tested for eyes. The first result may be overwritten, for it was
  // false if the face is there.
  if (isFace && !isRobot && !isHidden) {
    const auto eyes = GetParameter_Face_Eye(face_, facePaint_);
    isMissing = IsMissing(eyes && GetInformation_PlayerTextureEye(gender, race, eyes->texture1, eyes->texture2).main,
                          SystemErrorCode::CODE_0154, "目のリソースが用意されていません。");
  }
  face.IsExist = look_.isFace;
  // Taken over even if a file is missing. The dummy replaces it afterwards, and a costume's fixed
  // face, which gets no dummy, keeps these numbers.
  if (folders) {
    face.ID_Model = folders->model1;
    face.ID_FacePaint_Model = folders->model2;
    face.ID_TextureCore = folders->texture1;
    face.ID_FacePaint_TextureCore = folders->texture2;
  }
  if (isMissing && !face.IsFixedFace) PlayerInformationConverter::UseDummyFace(look_);

  const auto hair = GetParameter_Costume_Hair(hair_);
  const bool isHair = hair && GetInformation_PlayerModelHair(static_cast<uint32_t>(hair->model)) &&
                      GetInformation_PlayerTextureHair(hair->texture).main;
  Wear(look_.HairAssign, isHair_, hair_, hair);
  // isHair_ is asked first, so a bald head isn't reported as missing hair.
  if (isHair_ && IsMissing(isHair, SystemErrorCode::CODE_0155, "髪のリソースが用意されていません。")) {
    // The mask belonged to the hair that wasn't found and doesn't apply to the dummy.
    look_.HairMaskType = false;
    PlayerInformationConverter::UseDummyHair(look_);
  }
}

void Fitting::FindAccessory() {
  using namespace Contents::AssetBundle::Database;
  const auto folders = Contents::ModelAssign::Database::GetParameter_Costume_Accessory(data_.AccessoryAssign);
  const bool isFound = folders && GetInformation_PlayerModelAccessory(static_cast<uint32_t>(folders->model)) &&
                       GetInformation_PlayerTextureAccessory(folders->texture).main;
  // Reports it but doesn't go through IsMissing, so a lost accessory alone doesn't set
  // IsDefaultWanted.
  if (isAccessory_ && !isFound) {  // nothing stands in for it
    isAccessory_ = false;
    SystemError::IsCheck(false, SystemErrorCode::CODE_0156, "アクセサリのリソースが無いので装備解除されました。", true);
  }
  Wear(look_.AccessoryAssign, isAccessory_, data_.AccessoryAssign, folders);
}

void Fitting::CoverWithSuit() {
  // Drops the last digit: 2540 to 2549 count as one model.
  const int model = body_ / 10 * 10;
  const bool isOpen = model == 2540 || model == 2640 || model == 2690;  // the head looks out
  if (isSuit_) {
    // FindBody has looked for the suit among the men's costumes where its type says so; from here
    // on the figure is dressed as a man while RealGender stays.
    look_.Gender = Gender::Male;
    if (!isOpen) {
      look_.HairAssign.IsExist = false;
      // Takes off and never puts on: a face fixed by the costume stays if it was there, and the
      // accessory stays with a costume that brings its hair.
      look_.FaceAssign.IsExist &= look_.FaceAssign.IsFixedFace;
      look_.AccessoryAssign.IsExist &= isCosplay_;
    }
  }
  // Overrules the suit above, since this costume has a head of its own to show.
  if (isCosplay_) look_.FaceAssign.IsExist = look_.HairAssign.IsExist = true;
}
}  // namespace

PlayerConverterData PlayerInformationConverter::CreateImportData(const Parameter::Player::Avatar& avatar,
                                                                 const Parameter::Player::Equipment& equipment,
                                                                 Definition::CharacterType type) {
  using namespace Parameter::Item;
  PlayerConverterData data;
  data.CharacterType = type;
// For members that have the same name on both sides; what differs or depends on something is set
// by hand below.
#define TAKE(Member) data.Member = avatar.Member;
  FOR_EACH(TAKE, Race, Gender, HeightScale, BasewearAssign, InnerwearAssign, PriorityInner, FaceAssign, FacepaintAssign,
           HairAssign, RefColorType, ColorChangeType, EyebrowRate, ShellColor, CosColor, MainColor, SubColor1,
           SubColor2, SubColor3, EyeColor, HairColor, EyebrowColor, EyelashColor, SkinColor, SkinColor2, CosColor2,
           ShellColor2, InnerColor, InnerColor2, EyeColor2, HairColor2, FigureBody, FigureArm, FigureLeg, FigureBreasts,
           FigureFace, FigureFaceparts, FigureEye, FigureNose1, FigureNose2, FigureLip, FigureEar, FigureCastBody,
           FigureCastArm, FigureCastLeg, FigureCastBreasts)
#undef TAKE
  data.IsEquipAccessory = avatar.IsAccessory;
  // Without an accessory, number and offsets keep the defaults of the record.
  if (avatar.IsAccessory) {
    data.AccessoryAssign = avatar.AccessoryAssign;
    data.AccessoryOffsetX = avatar.AccessoryOffsetX;
    data.AccessoryOffsetY = avatar.AccessoryOffsetY;
    data.AccessoryOffsetZ = avatar.AccessoryOffsetZ;
  }

  const auto worn = [&](const Equipment& slot) {
    // A slot that is off gives null, and the casts below pass null on, so an empty slot and an
    // item of the wrong kind end alike. A slot that is on needs an inventory.
    return slot.Enable ? equipment.Inventory->Item.Find(slot.ItemNO) : nullptr;
  };
  data.WeaponType = Definition::WeaponType::Knuckle;  // stands as one does without a weapon
  const auto weapon =
      std::dynamic_pointer_cast<Weapon::BaseData>(worn(equipment.PaletteAt(equipment.PaletteIndex).Weapon));
  if (weapon) {
    data.IsEquipWeapon = true;
    data.WeaponAssign = weapon->Spec.ModelID;
    // Relies on both enums listing the weapons in the same order: the type two after WeaponSword
    // becomes weapon type 2. A number out of range keeps the stance set above.
    const int number = static_cast<int>(weapon->Type) - static_cast<int>(TypeID::WeaponSword);
    if (IsIn(number, 0, static_cast<int>(Definition::WeaponType::Max)))
      data.WeaponType = static_cast<Definition::WeaponType>(number);
  }

  const auto body = worn(equipment.PartsBody);
  data.IsEquipBody = body != nullptr;
  if (auto costume = std::dynamic_pointer_cast<Costume::BaseData>(body)) {
    data.BodyAssign = costume->Spec.ResourceAssign;
    data.CostumeItemType = costume->Type;
    // A costume has a colour of its own, which replaces the avatar's. A cast's part has none, so
    // the avatar's stays.
    data.CosColor = ColorIndexer::ColorToIndexer(costume->Dynamic.color);
  } else if (auto part = std::dynamic_pointer_cast<Parts::BaseData>(body)) {
    data.BodyAssign = part->Spec.ResourceAssign;
  } else {
    // With nothing on the body, 1 means layers without outer wear, and IsLayering becomes true
    // below. A part of the later game is passed on, so that ReplaceLaterParts can exchange it.
    data.BodyAssign = avatar.MainPartsAssign >= LaterGame ? avatar.MainPartsAssign : 1;
  }
  // Anything but a cast's part counts as not worn and gets number 0.
  const auto limb = [&](const Equipment& slot, bool& isWorn, int& assign) {
    const auto part = std::dynamic_pointer_cast<Parts::BaseData>(worn(slot));
    isWorn = part != nullptr;
    assign = part ? part->Spec.ResourceAssign : 0;
  };
  limb(equipment.PartsArm, data.IsEquipArm, data.ArmAssign);
  limb(equipment.PartsLeg, data.IsEquipLeg, data.LegAssign);
  data.IsLayering = data.BodyAssign == 1 || FigureConfiguration::IsLayered(data.BodyAssign);
  return data;
}

FigureConfiguration PlayerInformationConverter::InformationToConfiguration(const PlayerConverterData& data,
                                                                           const CharacterSettingRoot* settings,
                                                                           bool isDefault) {
  Fitting fitting(data, settings);
  // Default clothes are for friends: for another type of character isDefault changes nothing, nor
  // does it while IsEnableTutorialQuest is set.
  if (isDefault && data.CharacterType == Definition::CharacterType::Friend && !Global::quest->IsEnableTutorialQuest)
    fitting.WearDefault();
  return fitting.Finish();
}

bool PlayerInformationConverter::IsDefault(const FigureConfiguration& look) {
  // Decides before anything else: with this set the answer is no, even for a look that wants the
  // default. Otherwise a single file that isn't cached is enough for a yes.
  if (Global::system->SystemData.storage.AlreadyFullDL) return false;
  return look.IsDefaultWanted || !std::ranges::all_of(PlayerFigure::FilesOf(look), ResourceWareHouse::IsCached);
}

bool PlayerInformationConverter::IsHumanFace4CastMale(int face) { return IsIn(face, 45000, 46000) || face == 60; }

// On a cast man a face is a robot's unless it is listed as human: 40001 is one, 45000 isn't.
bool PlayerInformationConverter::IsRobotFace(Race race, Gender gender, int face) {
  return race == Race::Cast && gender == Gender::Male && !IsHumanFace4CastMale(face);
}

bool PlayerInformationConverter::IsHiddenFaceForModelID(Race race, Gender gender, int face) {
  return race == Race::Cast && gender == Gender::Female && (face == 52000 || face == 52011 || face == 52130);
}

// Like the other dummies this changes model and texture alone. The number and IsExist stay, so the
// look still tells what was asked for.
void PlayerInformationConverter::UseDummyBody(FigureConfiguration& look) {
  const Gender gender = look.FakeGender();
  look.BodyAssign.ID_Model = look.IsHuman() ? ForGender(gender, 14, 9) : ForGender(gender, 2, 1);
  look.BodyAssign.ID_TextureCore = 0;
}

void PlayerInformationConverter::UseDummyArm(FigureConfiguration& look) {
  look.ArmAssign.ID_Model = ForGender(look.FakeGender(), 2, 1);
  look.ArmAssign.ID_TextureCore = 0;
}

void PlayerInformationConverter::UseDummyLeg(FigureConfiguration& look) {
  look.LegAssign.ID_Model = ForGender(look.FakeGender(), 2, 1);
  look.LegAssign.ID_TextureCore = 0;
}

void PlayerInformationConverter::UseDummyFace(FigureConfiguration& look) {
  constexpr struct {
    int face, paint;
  } men[]{{0, 0}, {5000, 5000}, {45000, 40000}, {20000, 20000}},
      women[]{{10000, 10000}, {15000, 15000}, {55001, 50001}, {30010, 30020}};
  // Goes by the race and gender of the face, which are asked for separately from those of the
  // body. The clamp keeps the race within the four rows.
  const int race = std::clamp(static_cast<int>(look.FakeRaceFace()), 0, 3);
  const auto [face, paint] = look.FakeGenderFace() == Gender::Female ? women[race] : men[race];
  // The tables have one number each for face and paint, used for the model as well as the texture.
  look.FaceAssign.ID_Model = look.FaceAssign.ID_TextureCore = face;
  look.FaceAssign.ID_FacePaint_Model = look.FaceAssign.ID_FacePaint_TextureCore = paint;
}

void PlayerInformationConverter::UseDummyHair(FigureConfiguration& look) {
  const bool isCastWoman = !look.IsHuman() && look.FakeGender() == Gender::Female;
  look.HairAssign.ID_Model = look.HairAssign.ID_TextureCore = isCastWoman ? 50002 : 190;
}
