/*
 * Checks two kinds of companions against a clock that the tests move by assigning now. For mags it
 * covers the energy lost over time, the state kept around a meal and the colour taken from what
 * the owner wears. For pets it covers when a meal falls due. Each test builds its state directly
 * in the fixture's two globals and in the shared player and equipment.
 */
#include "model/item/costume.hpp"
#include "state/global_mag.hpp"
#include "state/global_pet.hpp"
#include "support/state_test.hpp"

using Tarvex::Common::O::Mag::MagParam;

namespace {
struct CompanionsTest : StateTest {
  GlobalMag mag;
  GlobalPet pet;
};
}  // namespace

TEST_F(CompanionsTest, EnergyRunsDownByWholeSeconds) {
  MagParam strong, weak;
  strong.energy = 10;
  weak.energy = 1;
  mag.SetMags({strong, weak});
  mag.startTime = now;
  now = now.AddSeconds(0.6);
  mag.UpdateMagEnergy();
  EXPECT_EQ(mag.Mags[0].Amass.Energy, 10);
  // After two steps of 0.6 the elapsed time is 1.2, so one point goes. The 0.2 left over is not
  // carried on, otherwise the next 0.9 would make 1.1 and cost a second point.
  now = now.AddSeconds(0.6);
  mag.UpdateMagEnergy();
  EXPECT_EQ(mag.Mags[0].Amass.Energy, 9);
  now = now.AddSeconds(0.9);
  mag.UpdateMagEnergy();
  EXPECT_EQ(mag.Mags[0].Amass.Energy, 9) << "the rest was dropped";
  // This is 8.64 billion seconds, more than 32 bits can count, and the weaker mag must still stop
  // at 0.
  now = now.AddDays(100'000);
  mag.UpdateMagEnergy();
  EXPECT_EQ(mag.Mags[1].Amass.Energy, 0);
}

TEST_F(CompanionsTest, RemembersTheMagBeforeItsMeal) {
  MagParam param;
  param.energy = 5;
  mag.SetMags({param});
  param.energy = 9;
  mag.CheckGiveFoodMagResponse(0, param);
  mag.CheckGiveFoodMagResponse(1, param);  // there is no such mag
  EXPECT_EQ(mag.BeforeFood.Amass.Energy, 6);
  EXPECT_EQ(mag.Mags[0].Amass.Energy, 9);
}

TEST_F(CompanionsTest, MagsWearTheColoursOfTheirOwners) {
  mag.SetMags({MagParam()});
  auto& own = mag.Mags[0].Personal;
  own.IsColorFlg = true;
  own.ColorPickerX = -1;
  // The top byte 0x80 is the alpha, 128 of 255, and 0xFF below it is red.
  own.ColorPickerY = static_cast<int32_t>(0x80FF0000);
  EXPECT_EQ(mag.GetMagColor(0), (Color{1, 0, 0, 128 / 255.0f}));

  own.IsColorFlg = false;
  EXPECT_EQ(mag.GetMagColor(0), (Color{0, 0, 0, 1}));
  mag.magSetWearAssign = 100'000;
  mag.magSetWearColor = {255, 0, 0};
  EXPECT_EQ(mag.GetMagColor(0), (Color{1, 0, 0, 1}));
  Global::player->Avatar.MainColor = {0, 51, 0};
  Equipment().PartsBody = Slot(Own<Parameter::Item::Parts::BaseData>(KindID::Parts, TypeID(1)));
  EXPECT_EQ(mag.GetMagColor(0), (Color{0, 51 / 255.0f, 0, 1}));
  auto costume = Own<Parameter::Item::Costume::BaseData>(KindID::Costume, TypeID(1));
  costume->Dynamic.color = {0.1f, 0.2f, 0.3f, 0.4f};
  Equipment().PartsBody = Slot(costume);
  EXPECT_EQ(mag.GetMagColor(0), costume->Dynamic.color);
}

TEST_F(CompanionsTest, PetsAreHungryAgainAtTheirTime) {
  pet.petList.resize(1);
  pet.petList[0].veltraneGiveFoodMaxNum = 3;
  pet.petList[0].veltraneNextResetTime = DateTime::Now().AddSeconds(1);
  pet.petList[0].flag = 8;
  EXPECT_FALSE(pet.IsMealDue(0));
  for (const double seconds : {1.0, 10.0}) {  // as long as the server knows better
    now = now.AddSeconds(seconds);
    EXPECT_TRUE(pet.IsMealDue(0));
    // A true answer is not repeated at the same instant, and index 1 lies past the list.
    EXPECT_FALSE(pet.IsMealDue(0) || pet.IsMealDue(1));
  }
  now = now.AddSeconds(3600);  // a clock that is far ahead
  EXPECT_TRUE(pet.IsMealDue(0));
  now = now.AddSeconds(600);
  EXPECT_FALSE(pet.IsMealDue(0));
  now = now.AddSeconds(3600);
  pet.petList[0].veltraneSynthNum = 3;
  EXPECT_FALSE(pet.IsMealDue(0));
  EXPECT_TRUE(GlobalPet::GetLimitBrake(pet.petList[0]) && !GlobalPet::GetLimitBrake({}));
}
