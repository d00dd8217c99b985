/*
 * Pins down facts that the game's definitions have to keep: names of enumerators, slot numbers,
 * ranges of attack numbers, and tables that must match their enumerations. Most cases sit on
 * either side of a limit, so a limit that moves by one is noticed.
 */
#include <gmock/gmock.h>

#include "definitions/attack_info.hpp"
#include "definitions/chip_setting.hpp"
#include "definitions/magic_attribute.hpp"
#include "definitions/my_shop.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/survival.hpp"
#include "definitions/utility.hpp"

using namespace Definition;

TEST(Definitions, NamesAppearAsTexts) {
  EXPECT_EQ(ToText(Scene::Name::LobbyDarkerBlastScene), "LobbyDarkerBlastScene");
  EXPECT_EQ(ToText(MagicAttribute::Fire), "Fire");
  // Min and Fire share one value. Reading accepts either name, while writing gives Fire.
  EXPECT_EQ(FromText<MagicAttribute>("Min"), MagicAttribute::Fire);
}

TEST(ChipSetting, KnowsItsSlots) {
  std::string slots;
  // Slots are written from -1 on, so the eight dashes are -1 to 6 and the chips are slots 7 to 11.
  for (int slot = -1; slot <= ChipSetting::MAX_SLOT; ++slot) slots += ChipSetting::isChip(slot) ? 'c' : '-';
  EXPECT_EQ(slots, "--------ccccc-");
}

TEST(AttackInfo, KnowsItsKind) {
  AttackInfo info;
  EXPECT_TRUE(info.IsNormalAttack());
  info.SetPhotonArtsID(SpAttackID::PA_Sword3Ex);
  EXPECT_TRUE(info.IsPhotonArts() && !info.IsNormalAttack());
  // The weapon follows from the number of the photon art and is not set separately.
  EXPECT_EQ(info.WeaponType, WeaponType::Sword);
  info.SetChipFunctionID(FunctionID::PhotonArts);
  EXPECT_FALSE(info.IsPhotonArts()) << "the function alone does not make it one";
}

// The two functions judge a number independently: 5004 has both a weapon and an attribute, 6006
// neither. An attribute, where there is one, is the thousands less one, so 2005 gives 1. The
// leading 9 of 9003006 does not count, which leaves 3006 and gives 2.
TEST(Utility, ConvertsAttackNumbers) {
  struct {
    int id;
    WeaponType weapon;
    int attribute;
  } cases[] = {
      {1005, WeaponType::Sword, 0},       {2004, WeaponType::WiredLance, -1}, {2005, WeaponType::None, 1},
      {9003006, WeaponType::None, 2},     {5007, WeaponType::None, 4},        {6006, WeaponType::None, -1},
      {5004, WeaponType::DoubleSaber, 4}, {6005, WeaponType::Knuckle, -1},    {9014004, WeaponType::DualBlade, -1},
      {11004, WeaponType::Katana, -1},    {15001, WeaponType::None, -1},      {0, WeaponType::None, -1},
      {8001001, WeaponType::None, -1},    {3000, WeaponType::None, -1},
  };
  for (auto& c : cases) {
    auto id = static_cast<SpAttackID>(c.id);
    EXPECT_EQ(AttackInfo::GetWeaponTypeByPhotonArtsID(id), c.weapon) << c.id;
    EXPECT_EQ(static_cast<int>(Utility::GetTechniqueAttribute(id)), c.attribute) << c.id;
  }
}

TEST(Utility, RanksPets) {
  std::vector<int> levels;
  // The rank changes at 30 and again at 100.
  for (int level : {1, 29, 30, 99, 100}) levels.push_back(Utility::GetPetPotentialLevel(level));
  EXPECT_THAT(levels, testing::ElementsAre(1, 1, 2, 4, 5));
}

TEST(MyShopList, MatchesItsEnumerations) {
  using namespace MyShop;
  // A category that is added before Num needs a name as well, or the sizes differ.
  EXPECT_EQ(std::size(MyShopList::nameCategory), static_cast<std::size_t>(SelectCategoryType::Num));
  EXPECT_EQ(MyShopList::MainCategoryMap[static_cast<int>(SelectCategoryType::Item)], 3);
  EXPECT_EQ(MyShopList::SubCategoryCamouflageMap[static_cast<int>(SubCategoryCamouflage::Multiple)], 254);
}

TEST(Survival, ReadsZeroWhileItIsOff) {
  Data::Survival survival;
  auto& damage = survival.PlayerDoT;
  // With 0 as second and third argument there is no damage to deal, so it stays off.
  damage.Enable(10, 0, 0, 10);
  EXPECT_FALSE(damage.Enabled());
  damage.Enable(0, 3, 5, 10);
  EXPECT_TRUE(damage.Enabled());
  EXPECT_EQ(damage.AddDamage(), 3);
  damage.Disable();
  EXPECT_EQ(damage.AddDamage(), 0);
}
