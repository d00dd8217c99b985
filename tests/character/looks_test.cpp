/*
 * Follows a character's looks from the chosen numbers to the configuration that is drawn. Colour
 * places become RGB, table lookups find clothes and weapons, and creation data or worn equipment
 * becomes converter data. The LooksTest cases then turn such data into a FigureConfiguration,
 * mostly to see what replaces a number that can't be used as it is. Tests that register tables put
 * the shared state back at their end, because the colour table and the databases outlive a single
 * test.
 */
#include <gmock/gmock.h>

#include "character/color_picker.hpp"
#include "character/create_information.hpp"
#include "character/figure_configuration.hpp"
#include "character/player_assign_accessor_simple.hpp"
#include "character/player_information_converter.hpp"
#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"
#include "content/records/color_data.hpp"
#include "content/serializer.hpp"
#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "model/item/costume.hpp"
#include "model/item/weapon.hpp"
#include "model/player/player_information.hpp"
#include "support/state_test.hpp"

using Definition::Gender;
using Definition::Race;
using Parameter::Player::ColorIndexer;
using namespace ColorPicker;
using namespace Tarvex::Common::O::Character;

namespace Parameter::Player {
// GoogleTest finds this by argument-dependent lookup, so it has to stay in the namespace of
// ColorIndexer. Failed comparisons then print the three numbers.
void PrintTo(const ColorIndexer& color, std::ostream* out) { *out << color.X << " " << color.Y << " " << color.Z; }
}  // namespace Parameter::Player

namespace {
// Look converts the present state of data and settings on each call, so a test can change either
// one and call it again.
struct LooksTest : StateTest {
  CharacterSettingRoot settings;
  PlayerConverterData data;

  FigureConfiguration Look() { return PlayerInformationConverter::InformationToConfiguration(data, &settings); }
};
}  // namespace

TEST(ColorPicker, MixesTheColoursOfTheField) {
  Engine engine;
  // X runs along the hues, Y along the brightness and Z is the saturation. With Z at 0 the colour
  // falls to its mean, 255 / 3 = 85 for pure red; above 10000 it gains nothing more, so 30000
  // gives the same red as 10000.
  const struct {
    ColorIndexer place;
    eConvertColorType type;
    ColorIndexer color;
  } cases[]{
      {{0, 0, 10000}, ConvertColor_Default, {25, 25, 25}},
      {{0, 30000, 10000}, ConvertColor_Default, {255, 0, 0}},
      {{0, 30000, 0}, ConvertColor_Default, {85, 85, 85}},
      {{5000, 30000, 10000}, ConvertColor_Default, {255, 104, 0}},
      {{65000, 30000, 10000}, ConvertColor_Default, {255, 0, 0}},  // beyond the last hue, which is the first
      {{0, 10000, 10000}, ConvertColor_Eye, {242, 248, 255}},
      {{60000, 70000, 10000}, ConvertColor_Skin, {51, 47, 43}},
      {{0, 30000, 30000}, ConvertColor_Default, {255, 0, 0}},
  };
  for (auto& [place, type, color] : cases) EXPECT_EQ(ConvertPickerToColor(place, type), color);
  EXPECT_EQ(CalcRGB({0, 30000, 10000}, eBody), (Color{1, 0, 0, 1}));
  EXPECT_EQ(CalcRGB({0, 30000, 10000}, eEye2), Color());
}

TEST(ColorPicker, TakesTheFieldsOfTheColourTable) {
  Engine engine;
  ColorDataRoot table;
  table.BodyColor = table.SkinColor = std::vector<ColorData>(42, {.a = 0.5f, .b = 0, .g = 0.25f, .r = 0.5f});
  // Only the body's table gets a different last entry. The skin's table was copied before and
  // stays uniform.
  table.BodyColor.back() = {.a = 1, .b = 1, .g = 0, .r = 0.5f};
  const std::string file = Contents::Serializer::SerializeMemory(table);
  Resources::RegisterText("PROTO/COLOR_TABLE", file);
  // Drops a table that an earlier lookup may have loaded, so that the next one reads the text just
  // registered. It has to come after RegisterText and before CalcRGB.
  ResetColorTable();
  // This place lies in the far corner of the field and so hits the last of the 42 entries.
  EXPECT_EQ(CalcRGB({65000, 55000, 10000}, eBody), (Color{0.5f, 0, 1}));
  // Without saturation the three channels meet at their mean, (0.5 + 0 + 1) / 3 = 0.5.
  EXPECT_EQ(CalcRGB({65000, 55000, 0}, eBody), (Color{0.5f, 0.5f, 0.5f}));
  // The entry is (0.5, 0.25, 0) with a mean of 0.25. Halfway to that mean lies (0.375, 0.25,
  // 0.125), although Z is 0.
  EXPECT_EQ(CalcRGB({0, 0, 0}, eSkin), (Color{0.375f, 0.25f, 0.125f}));  // half as saturated, whatever was chosen
  EXPECT_EQ(CalcRGB({0, 0, 10000}, eHair), Color());                     // that the table lacks
  // Keeps this table from colouring the tests that follow.
  ResetColorTable();
}

TEST(PlayerAssignAccessor, FindsClothesByTheirPlaces) {
  using namespace Contents;
  using namespace PlayerAssignAccessorSimple;
  const auto clothes = [](std::initializer_list<int> numbers) {
    ModelAssign::Costume::Format table;
    for (const int number : numbers) table.Information.emplace_back().Assign = number;
    return table;
  };
  AssetBundle::PlayerModel_Weapon::Format weapons;
  weapons.Weapons.resize(2);
  for (const uint32_t number : {30, 31, 32}) weapons.Weapons[1].Information.emplace_back().Number = number;
  ContentFile<ModelAssignID>()
      .Add(ModelAssignID::CostumeMale, clothes({1, 2}))
      .Add(ModelAssignID::CostumeFemale, clothes({3}))
      .Deploy();
  ContentFile<AssetBundleID>().Add(AssetBundleID::PlayerModel_Weapon, weapons).Deploy();
  // The second argument is a position in the list, not an assign number: position 1 holds assign
  // 2. A position past the end finds nothing, and so does a kind of clothes whose table wasn't
  // deployed.
  EXPECT_EQ(GetCostumeAssign(Gender::Male, 1)->Assign, 2);
  EXPECT_EQ(GetCostumeAssign(Gender::Female, 0)->Assign, 3);
  EXPECT_FALSE(GetCostumeAssign(Gender::Female, 1));
  EXPECT_FALSE(GetHairAssign(0));
  // Weapons wrap round where costumes don't: 7 % 3 = 1, the entry with number 31. The list of type
  // 0 is empty and has nothing to wrap into, so it gives no result.
  EXPECT_EQ(GetWeaponAssign(Definition::WeaponType{1}, 7)->ModelFolderName.at(0), 31);
  EXPECT_FALSE(GetWeaponAssign(Definition::WeaponType{0}, 0));
  // The databases are shared, so the tables deployed here are released before another test looks
  // something up.
  for (ContentsID group : {ContentsID::AssetBundle, ContentsID::ModelAssign}) General::Database::Of(group).Release();
}

// The server sends back what the creation has sent; characters of the other game come as they are drawn.
TEST(PlayerInformation, ReadsBothScalesOfLooks) {
  CharacterCreateInformation made;
  made.ReplaceInformation();
  // The first number is no part of the place; the other three are X, Y and Z. Figures go from
  // 10000 to 127 and lose their fraction, so 5000 becomes 63.
  made.color_costume = {0, 0, 30000, 10000};
  made.figure_body = {-10000, 5000, 10000};
  const auto looks = PlayerBaseInformation::SetupParameterImportDataPlayer(made);
  EXPECT_EQ(looks.CosColor, (ColorIndexer{255, 0, 0}));
  EXPECT_EQ(looks.SkinColor2, (ColorIndexer{255, 68, 21}));
  EXPECT_EQ(looks.FigureBody, (ColorIndexer{-127, 63, 127}));

  CharaBasicInfo drawn;
  // Here the last three numbers are already RGB and the figures already lie within 127, so nothing
  // may be scaled a second time.
  drawn.color_costume = {0, 255, 10, 0};
  drawn.color_skin2 = {0, 1, 2, 3};
  drawn.figure_body = {-127, 63, 127};
  const auto avatar = PlayerSerializer::PlayerInformation::SetupParameterAvatar(drawn);
  EXPECT_EQ(avatar.CosColor, (ColorIndexer{255, 10, 0}));
  EXPECT_EQ(avatar.SkinColor2, (ColorIndexer{1, 2, 3}));
  EXPECT_EQ(avatar.FigureBody, (ColorIndexer{-127, 63, 127}));
}

TEST(CharacterCreateInformation, TakesTheLooksThatGoWithRaceGenderAndFace) {
  CharacterCreateInformation made;
  made.charaname = "Ada";
  // Race, gender and type have to be set before ReplaceInformation, which picks the preset by
  // them. The name isn't part of a preset and survives.
  made.racetype = RaceType::Cast;
  made.sextype = SexType::Female;
  made.CharaType = CharacterCreateInformation::CharacterType::Type3;
  made.ReplaceInformation();
  EXPECT_EQ(made.selecttype_mainparts, 50004);
  EXPECT_EQ(made.selecttype_leg, 50033);
  EXPECT_EQ(made.selecttype_innerwear, 30004);
  EXPECT_EQ(made.classType, ClassType::Bouncer);
  EXPECT_EQ(made.height, 2020);
  EXPECT_EQ(made.charaname, "Ada");

  made.ReplaceInformationFace(55000, 50020);  // belongs to another face
  EXPECT_EQ(made.selecttype_eyebrow, 10039);
  // This face belongs to the chosen character, so its eyebrows, paint and sliders are taken over,
  // while the body parts stay as they were.
  made.ReplaceInformationFace(55010, 50020);
  EXPECT_EQ(made.selecttype_eyebrow, 10031);
  EXPECT_EQ(made.selecttype_facepaint1, 50020);
  EXPECT_EQ(made.figure_faceparts.x, -8533);
  EXPECT_EQ(made.figure_lip.z, 4800);
  EXPECT_EQ(made.selecttype_mainparts, 50004);
}

TEST_F(LooksTest, ShowWhatIsWorn) {
  auto& worn = Equipment();
  // Both palettes hold a weapon, so the result shows that the index decides: palette 1 has the
  // partizan with model 31.
  worn.PaletteIndex = 1;
  for (const auto& [palette, type, model] : {std::tuple{0, TypeID::WeaponSword, 30}, {1, TypeID::WeaponPartizan, 31}}) {
    auto weapon = Own<WeaponData>(KindID::Weapon, type);
    weapon->Spec.ModelID = model;
    worn.Palette[static_cast<std::size_t>(palette)].Weapon = Slot(weapon);
  }
  // Counts up through body, arm and leg, so a mix-up of the three places would show in the
  // numbers.
  int assign = 40001;
  for (auto* place : {&worn.PartsBody, &worn.PartsArm, &worn.PartsLeg}) {
    auto part = Own<Parameter::Item::Parts::BaseData>(KindID::Parts, {});
    part->Spec.ResourceAssign = assign++;
    *place = Slot(part);
  }
  data = PlayerInformationConverter::CreateImportData(Global::player->Avatar, worn, Definition::CharacterType::Player);
  EXPECT_EQ(data.WeaponAssign, 31);
  EXPECT_EQ(data.WeaponType, Definition::WeaponType::Partizan);
  EXPECT_EQ((std::array{data.BodyAssign, data.ArmAssign, data.LegAssign}), (std::array{40001, 40002, 40003}));
}

// Hair and weapon are both left unset but end differently: hair gets a substitute model, while the
// weapon stays absent.
TEST_F(LooksTest, WhatIsMissingGetsADummyOfTheSameGender) {
  data.Gender = Gender::Female;
  data.BodyAssign = 10015;
  data.FaceAssign = 15000;
  data.Race = Race::Riviru;
  const auto look = Look();
  EXPECT_TRUE(look.IsDefaultWanted);
  EXPECT_EQ(look.BodyAssign.ID_Model, 14);
  EXPECT_EQ(look.FakeGender(), Gender::Female);
  EXPECT_EQ(look.FaceAssign.ID_FacePaint_Model, 15000);
  EXPECT_EQ(look.HairAssign.ID_Model, 190);
  EXPECT_FALSE(look.WeaponAssign.IsExist);
}

TEST_F(LooksTest, PartsOfTheLaterGameAreReplaced) {
  const struct {
    Race race;
    Gender gender;
    int body;
  } cases[]{{Race::Human, Gender::Female, 10015}, {Race::Zodedi, Gender::Male, 530}, {Race::Cast, Gender::Male, 40001}};
  for (auto& [race, gender, body] : cases) {
    data.Race = race;
    data.Gender = gender;
    // The replacement depends on race and gender. Everyone but a Cast counts as human here, Zodedi
    // included, and only a Cast gets an arm part.
    data.BodyAssign = 100'500;
    const auto look = Look();
    EXPECT_EQ(look.BodyAssign.AssignNo, body);
    EXPECT_EQ(look.IsHuman(), race != Race::Cast);
    EXPECT_EQ(look.ArmAssign.IsExist, race == Race::Cast);
  }
}

TEST_F(LooksTest, CastsWearTheirHeadsAsFaces) {
  data.Race = Race::Cast;
  data.BodyAssign = 40001;
  data.FaceAssign = 45100;
  // 45000 is the border. A hair number below it is taken as the head and replaces the face, which
  // leaves no hair; from 45000 on, face and hair are kept apart.
  data.HairAssign = 44999;
  auto look = Look();
  EXPECT_EQ(look.FaceAssign.AssignNo, 44999);
  EXPECT_FALSE(look.HairAssign.IsExist);
  data.HairAssign = 45000;
  look = Look();
  EXPECT_EQ(look.FaceAssign.AssignNo, 45100);
  EXPECT_TRUE(look.HairAssign.IsExist);
}

TEST_F(LooksTest, ACostumeMayBringHairAndFace) {
  data.BodyAssign = 9;
  data.HairAssign = 5;
  // The reference stays valid because nothing is added to the list afterwards. Changes made
  // through it reach the next Look, as settings are passed by pointer.
  auto& flag = settings.CostumeFlagList.emplace_back();
  flag.Assign = 9;
  flag.Face = 1;
  // This number replaces both the face and the chosen hair 5.
  flag.FixHair = 30;
  auto look = Look();
  EXPECT_TRUE(look.FaceAssign.IsFixedFace && look.CosplayFlag && look.HairAssign.IsExist);
  EXPECT_EQ(look.FaceAssign.AssignNo, 30);
  EXPECT_EQ(look.HairAssign.AssignNo, 30);
  // With an offset node the face stays fixed, but the hair is hidden and keeps its own number 5.
  flag.OffsetNode = 5;
  look = Look();
  EXPECT_TRUE(look.FaceAssign.IsFixedFace);
  EXPECT_FALSE(look.CosplayFlag || look.HairAssign.IsExist);
  EXPECT_EQ(look.HairAssign.AssignNo, 5);
}

TEST_F(LooksTest, AccessoriesMoveInSteps) {
  auto& flag = settings.AccessoryFlagList.emplace_back();
  flag.Assign = 7;
  flag.Offset1 = 0.5f;
  flag.OfsMirror1X = -1;
  flag.SecondTarget = "head";
  // The pairs fit steps of 18 with halves going to the even number: 9 / 18 = 0.5 gives 0 and 27 /
  // 18 = 1.5 gives 2. Beyond 7 steps the offset stops, so 200 also gives 7.
  for (auto [offset, steps] : {std::pair(9, 0), {27, 2}, {200, 7}, {-126, -7}}) {
    data.AccessoryAssign = 7;
    data.AccessoryOffsetX = offset;
    // Whole multiples of 0.5 are exact in a float, so comparing with EXPECT_EQ holds.
    EXPECT_EQ(Look().AccessoryPlaces[0].Offset.x, 0.5f * static_cast<float>(steps)) << offset;
  }
  // The second place takes its node from SecondTarget with a 2 appended.
  EXPECT_EQ(Look().AccessoryPlaces[1].AttachNodeName, "head2");
}
