/*
 * Pins down how item numbers and look numbers are read: how kind, type, sub and index pack into
 * one 64-bit integer, which category a stack falls into, whether an item counts as one of the
 * later game, and which item, race or gender a look number leads to. The tests share no state. The
 * larger ones run a table of cases through one or two calls and print the item or look number on
 * failure, which leads back to the row. Many rows sit on both sides of a limit, so a moved limit
 * shows up as a failing pair.
 */
#include "model/item/master_no.hpp"

#include <gmock/gmock.h>

#include "model/item/appearance.hpp"

using namespace Definition;
using namespace Definition::Item;
using namespace ItemSerializer;
using Tarvex::Common::O::Character::SexType;

namespace {
// Takes the type as a plain int so that tests can also pass types without an enumerator, such as
// those in the run from 0 to 200 below. Sub stays zero, and the index matters just where a case
// names one.
Parameter::Item::MasterNO Stack(int type, uint16_t index = 0) {
  return {KindID::Stack, static_cast<TypeID>(type), {}, index};
}
}  // namespace

TEST(MasterNo, TravelsAsOneNumber) {
  // The number holds four fields of 16 bits. The top one is the index, 0x2744 = 10052, and 0x0015
  // = 21 is the type of a pass. Kind and sub are both 3 here, so this number alone would not
  // notice if the two were swapped.
  const auto ticket = MasterNO::LongToMasterNO(0x2744'0003'0015'0003);
  EXPECT_EQ(ticket.Kind, KindID::Stack);
  EXPECT_EQ(ticket.Type, TypeID::StackPass);
  EXPECT_EQ(static_cast<int>(ticket.Sub), 3);
  EXPECT_EQ(ticket.Index, 10052);
  // The negative numbers check that the top field survives the sign bit. -1 fills all four fields
  // with 0xFFFF, and -281474976710655 is 0xFFFF'0000'0000'0001, so a sign carried from one field
  // into the next would change the result.
  for (int64_t number : {int64_t{0}, int64_t{-1}, int64_t{-281474976710655}, int64_t{0x2744'0003'0015'0003}})
    EXPECT_EQ(MasterNO::MasterNOToLong(MasterNO::LongToMasterNO(number)), number);
}

TEST(MasterNo, TellsTheCategoryOfAStack) {
  // By type, from 1.
  const std::map<ItemID, std::vector<int>> types = {
      {ItemID::StackRecovery, {1}},
      {ItemID::StackBoost, {2}},
      {ItemID::StackRoomGoods, {5}},
      {ItemID::StackTool, {7}},
      {ItemID::StackMagPB, {9}},
      {ItemID::StackMagAA, {10}},
      {ItemID::StackMagTA, {11}},
      {ItemID::StackMagHT, {12}},
      {ItemID::StackMagCL, {13}},
      {ItemID::StackMagFD, {14}},
      {ItemID::StackMusicDisc, {19}},
      {ItemID::StackTicket, {20}},
      {ItemID::StackPass, {21}},
      {ItemID::StackAddMagSupport, {24}},
      {ItemID::PetCandy, {38, 39, 40, 41, 42, 43, 44, 45, 46, 47}},
      {ItemID::StackCharaMake, {8,  15, 16, 17, 18, 23, 25, 26, 27, 28, 29, 34, 35, 36,
                                37, 74, 80, 81, 82, 83, 86, 87, 88, 89, 90, 91, 92, 93}}};
  std::map<ItemID, std::vector<int>> found;
  // Sorts every type from 0 to 200 by the category it is given. Types are pushed in rising order,
  // so the lists in the table above must rise too, or the comparison of the maps fails.
  for (int type = 0; type <= 200; ++type) found[Inventory::CalcItemId(Stack(type))].push_back(type);
  // The table names 52 types: 14 with a category to themselves, 10 candies and 28 for character
  // making. The other 149 must all be StackOther. Taking that entry out of the map leaves just
  // what the table lists, so a type in the wrong category fails one check or both.
  EXPECT_EQ(found.extract(ItemID::StackOther).mapped().size(), 201u - 52u);
  EXPECT_EQ(found, types);
}

TEST(MasterNo, TellsItemsOfTheLaterGame) {
  struct Case {
    Parameter::Item::MasterNO item;
    bool isReboot, isAvailable;
  };
  // For a weapon the later game begins at index 10000, yet 65534 is outside it again. Chips and
  // charges with index 20000 do not belong to it at all. An item of the later game may still be
  // available in the classic one, and that depends on its type and sometimes on its index: a pass
  // is available at 10054 and no longer at 10055.
  for (auto& [item, isReboot, isAvailable] :
       std::vector<Case>{{{KindID::Weapon, TypeID::WeaponSword, {}, 9999}, false, true},
                         {{KindID::Weapon, TypeID::WeaponSword, {}, 10000}, true, false},
                         {{KindID::Weapon, TypeID::WeaponSword, {}, 65534}, false, true},
                         {{KindID::Chip, TypeID::Darker, {}, 20000}, false, true},
                         {{KindID::Charges, TypeID::VeltraneBillingFun, {}, 20000}, false, true},
                         {{KindID::Costume, TypeID::Costume2, {}, 20000}, true, true},
                         {{KindID::Costume, TypeID::Outer1, {}, 20000}, true, false},
                         {Stack(21, 10054), true, true},
                         {Stack(21, 10055), true, false},
                         {Stack(84, 20000), true, false},
                         {Stack(85, 20000), true, true},
                         {Stack(12, 20000), true, true},
                         {Stack(24, 20000), true, false}}) {
    EXPECT_EQ(CommonData::IsRebootItem(item), isReboot) << MasterNO::MasterNOToLong(item);
    EXPECT_EQ(CommonData::IsClassicAvailableItem(item), isAvailable) << MasterNO::MasterNOToLong(item);
  }
}

TEST(MasterNo, MarksIconsOfTheLaterGame) {
  struct Case {
    Parameter::Item::MasterNO item;
    int model;
    bool isMarked;
  };
  // Costumes and parts are marked from model 100000 on, a weapon with the same model is not. Among
  // stacks, type 15 follows the model, while types 21 and 23 are marked with model 0, so there the
  // index decides: for type 23 the mark begins at 709.
  for (auto& [item, model, isMarked] : std::vector<Case>{{{KindID::Costume, TypeID::Outer2, {}, 1}, 100000, true},
                                                         {{KindID::Costume, TypeID::Outer2, {}, 1}, 99999, false},
                                                         {{KindID::Parts, TypeID::PartsLeg2, {}, 1}, 100000, true},
                                                         {{KindID::Weapon, TypeID::WeaponSword, {}, 1}, 100000, false},
                                                         {Stack(15), 100000, true},
                                                         {Stack(18), 100000, false},
                                                         {Stack(21, 10000), 0, true},
                                                         {Stack(21, 10068), 0, false},
                                                         {Stack(21, 20000), 0, false},
                                                         {Stack(23, 708), 0, false},
                                                         {Stack(23, 709), 0, true},
                                                         {Stack(23, 19999), 0, true}})
    EXPECT_EQ(CommonData::IsRequireVisibleNIcon(item, model), isMarked) << MasterNO::MasterNOToLong(item);
}

TEST(Appearance, IsWornAsItems) {
  struct Case {
    int assign;
    bool isCast;
    KindID kind;
    TypeID type;  // for a man; a woman has the same unless both are given
    // Default initializers run in the order of the members, so type already has its value here and
    // a row with four values gives both sexes the same type.
    TypeID ofWoman = type;
  };
  using enum TypeID;
  constexpr auto Costume = KindID::Costume, Parts = KindID::Parts;
  // The same number can lead to different items. 45000 is a costume for most bodies but PartsBody1
  // for a cast, and 250000 splits by sex unless the body is a cast. The rows ending in 9999 test
  // the upper end of a range.
  for (auto& [assign, isCast, kind, type, ofWoman] : std::vector<Case>{{5000, false, Costume, Costume1},
                                                                       {5000, true, Costume, Costume1},
                                                                       {15000, false, Costume, Costume2},
                                                                       {25000, false, Costume, Outer1},
                                                                       {119999, false, Costume, Outer1},
                                                                       {35000, false, Costume, Outer2},
                                                                       {219999, true, Costume, Outer2},
                                                                       {45000, false, Costume, Costume1},
                                                                       {45000, true, Parts, PartsBody1},
                                                                       {55000, false, Costume, Costume2},
                                                                       {55000, true, Parts, PartsBody2},
                                                                       {305000, true, Parts, PartsBody1},
                                                                       {409999, true, Parts, PartsBody2},
                                                                       {250000, false, Costume, Costume1, Costume2},
                                                                       {250000, true, Costume, Costume2},
                                                                       {310000, false, Costume, Costume1, Costume2}}) {
    for (auto [sex, expected] : {std::pair(SexType::Male, type), std::pair(SexType::Female, ofWoman)}) {
      const auto body = MasterNO::BodyAssignToMasterNO(assign, isCast, sex);
      EXPECT_EQ(body.Kind, kind) << assign;
      EXPECT_EQ(body.Type, expected) << assign;
      // The look number does not carry over into the index: every row gives 9999.
      EXPECT_EQ(body.Index, 9999);
    }
  }
  EXPECT_EQ(MasterNO::ArmAssignToMasterNO(55555)->Type, PartsArm2);
  EXPECT_EQ(MasterNO::LegAssignToMasterNO(300000)->Type, PartsLeg1);
  // Numbers outside the ranges for arms give an empty result instead of a default item, so callers
  // have to test it before use. 39999 and 60000 lie just outside the range that holds 55555.
  for (int assign : {0, 39999, 60000, 310000}) EXPECT_FALSE(MasterNO::ArmAssignToMasterNO(assign)) << assign;
}

TEST(Appearance, PassesForRaceAndGender) {
  using namespace PlayerSerializer::PlayerInformation;
  EXPECT_EQ(GetFakeGender(20000), Gender::Male);
  EXPECT_EQ(GetFakeGender(30000), Gender::Female);
  EXPECT_EQ(GetFakeGender(150000), Gender::Male);
  EXPECT_EQ(GetFakeGender(250000), Gender::Female);
  EXPECT_EQ(GetFakeRace(45000, Race::Human), Race::Cast);
  EXPECT_EQ(GetFakeRace(499999, Race::Human), Race::Cast);
  // A cast with this body passes for a human, while a Zodedi with the same body stays one: the
  // given race is replaced only where it does not fit.
  EXPECT_EQ(GetFakeRace(150000, Race::Cast), Race::Human);
  EXPECT_EQ(GetFakeRace(150000, Race::Zodedi), Race::Zodedi);
  EXPECT_EQ(GetFakeRaceByFace(25000, Race::Human), Race::Zodedi);
  EXPECT_EQ(GetFakeRaceByFace(45000, Race::Human), Race::Cast);
  EXPECT_EQ(GetFakeRaceByFace(15000, Race::Human), Race::Riviru);
  EXPECT_EQ(GetFakeRaceByFace(10000, Race::Cast), Race::Human);
  // Faces follow a rule of their own. The number 150000 that turns a cast into a human as a body
  // leaves the race alone as a face.
  EXPECT_EQ(GetFakeRaceByFace(150000, Race::Cast), Race::Cast);
  // A cast without a part, number 0, gets a default that depends on gender. Other races keep the
  // 0.
  EXPECT_EQ(GetCastPartsAssign(0, Race::Cast, Gender::Female), 50002);
  EXPECT_EQ(GetCastPartsAssign(0, Race::Cast, Gender::Male), 40001);
  EXPECT_EQ(GetCastPartsAssign(0, Race::Human, Gender::Male), 0);
}
