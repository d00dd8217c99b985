/*
 * Checks how chips are built from item records and how their values are worked out. The fixture
 * keeps a record, its extra parameters and the rule tables; a test changes these and calls
 * MakeChip, which deploys the tables and runs SetupParameter. Further tests recompute growth and
 * ability costs on a finished chip, build chips lent by friends, and read awakening skills from
 * packed levels. Rules have to be deployed before a record is set up, because the chip takes its
 * ability and growth from them.
 */
#include "model/item/chip.hpp"

#include "model/player/equipment.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/friend_item.hpp"
#include "support/item_test.hpp"

using namespace Contents;
using namespace Contents::Regulation;
using namespace ItemSerializer::Chip::BaseData;
using namespace Tarvex::Common::O::Item;
using Definition::MagicAttribute;
using Definition::WeaponType;
using Parameter::Item::Chip::ChipAwakening;
using testing::ElementsAre;

namespace {

// A chip whose support ability has the number 5.
struct ChipTest : ItemTest {
  // The minimum for a valid chip: an ability with number 5, a name for that number, and extras
  // that point to it. Tests take one of these away or add to them.
  ChipTest() {
    auto& ability = supportAbilities.Information.emplace_back();
    ability.ID = 5;
    ability.Type = 2;
    ability.CostCP = 6;
    ability.CostProb = 30;
    Add<Text::Assign::TypeInt>(chipNames[TextID::Name_Chip_SupportName], 5, "Rage");
    extras.abilityid = 5;
    extras.paramuptable = 1;
  }

  // The chip's level starts at bit 1 of param0 and the ability's level at bit 41. The cast to 64
  // bits is needed for the second shift.
  void SetLevels(int level, int abilityLevel) { record.param0 = int64_t{level} << 1 | int64_t{abilityLevel} << 41; }

  Ref<Parameter::Item::Chip::BaseData> MakeChip() {
    // Make returns a new record, so the levels packed earlier are saved here and put back
    // afterwards.
    const int64_t param0 = record.param0, param4 = record.param4;
    record = Make(KindID::Chip, TypeID::Darker, extras);
    record.param0 = param0;
    record.param4 = param4;
    // Built anew on each call, since the tests change the tables between calls.
    rules = ContentFile<RegulationID>();
    rules.Add(RegulationID::Chip_AbilitySupportParameter, supportAbilities);
    rules.Add(RegulationID::Chip_AbilityLevelBonusParameter, levelBonus);
    rules.Add(RegulationID::Chip_GrowthParameter, growth);
    Deploy();
    return SetupParameter(record);
  }

  Chip_AbilityParameter::Format supportAbilities;
  Chip_AbilityLevelBonusParameter::Format levelBonus;
  Chip_GrowthParameter::Format growth;
  ChipExParams extras;
  Record record;
};

}  // namespace

TEST_F(ChipTest, TakeTheRulesOfTheirAbility) {
  auto& ability = supportAbilities.Information[0];
  ability.AbilityID = 50;
  ability.MaxLV = 10;
  ability.Func = 998;
  ability.FuncParam1 = 1001.5f;
  ability.LimitWeapons.resize(22);
  // Entry 0 stands for fighting unarmed and ends up in a flag of its own; entries 15 and 17
  // account for the two weapon types found below.
  ability.LimitWeapons[0] = ability.LimitWeapons[15] = ability.LimitWeapons[17] = true;
  ability.BonusClasses = {false, true};
  extras.element = 6;
  SetLevels(1, 1);
  auto chip = MakeChip();
  ASSERT_TRUE(chip);
  EXPECT_EQ(chip->Name, "Thing");
  EXPECT_EQ(chip->Static.Function, Definition::FunctionID::PhotonArts);
  EXPECT_EQ(chip->Static.FunctionParam1, 1001.5f);
  const auto& state = chip->Dynamic;
  EXPECT_EQ(state.AbilityName, "Rage");
  // The names shift between table and chip: the row's ID becomes AbilityID, and the row's
  // AbilityID, 50, becomes the group.
  EXPECT_THAT((std::array{state.AbilityID, state.AbilityGroupID, state.AbilityMaxLevel, state.AbilityType}),
              ElementsAre(5, 50, 10, 2));
  std::vector<WeaponType> weapons;
  for (std::size_t type = 0; type < state.LimitWeapon.size(); ++type)
    if (state.LimitWeapon[type]) weapons.push_back(static_cast<WeaponType>(type));
  EXPECT_THAT(weapons, ElementsAre(WeaponType::GunSlash, WeaponType::DualBlade));
  EXPECT_TRUE(state.LimitWeaponUnarmed);
  // The two values given are filled up with false to the full set of classes.
  EXPECT_THAT(state.BonusClass, ElementsAre(false, true, false, false, false, false, false, false));
  EXPECT_EQ(chip->Spec.Element, MagicAttribute::Dark);
  EXPECT_EQ(log, "");
}

TEST_F(ChipTest, AreRefusedWithoutAnAbility) {
  extras.abilityid = 6;
  EXPECT_FALSE(MakeChip());
  // Made valid again, so that the missing ability name is the only reason for the next refusal.
  extras.abilityid = 5;
  chipNames[TextID::Name_Chip_SupportName] = {};
  EXPECT_FALSE(MakeChip());
  EXPECT_FALSE(SetupParameter(Make(KindID::Weapon, TypeID::WeaponSword, extras)));
  // A refused record yields null and must not raise a system error.
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(ChipTest, MayHaveNoNames) {
  // Called for its effects: it fills the record and deploys the rules that the calls below reuse.
  MakeChip();
  for (auto& [table, names] : chipNames)
    for (auto& row : names.Information) row.Name = "";
  Deploy();
  auto chip = SetupParameter(record);
  ASSERT_TRUE(chip);
  // A row with an empty name still counts as a name. Only once the names are cleared is the chip
  // marked as PC only.
  EXPECT_FALSE(chip->IsPCOnly);
  EXPECT_EQ(chip->Static.CostCP, 6);
  chipNames.clear();
  Deploy();
  EXPECT_TRUE(SetupParameter(record)->IsPCOnly);
}

TEST_F(ChipTest, PayForTheLevelOfTheirAbility) {
  struct {
    int cost, costBonus;
    float chance, chanceBonus;
    int level, expectedCost;
    float expectedChance;
  } cases[] = {
      {6, -2, 30, 2.5f, 1, 6, 30},
      {6, -2, 30, 2.5f, 5, 1, 40},
      {6, 1, 95, 2.5f, 4, 9, 100},
      {6, 0, 30, 0.1f, 10, 6, 30.9000034f},  // the bonuses are added one by one
  };
  for (auto& test : cases) {
    SCOPED_TRACE(test.level);
    supportAbilities.Information[0].CostCP = test.cost;
    supportAbilities.Information[0].CostProb = test.chance;
    auto bonus = New<Chip_AbilityLevelBonusParameter::Information>();
    bonus->CostCPBonus = test.costBonus;
    bonus->CostProbabilityBonus = test.chanceBonus;
    levelBonus.Information = bonus;
    SetLevels(1, test.level);
    auto chip = MakeChip();
    ASSERT_TRUE(chip);
    // Setting up the chip has already applied the bonus, so this call must start again from the
    // table's values. Adding to the current cost would turn 9 into 12.
    UpdateAbilityInfo(*chip);
    EXPECT_EQ(chip->Static.CostCP, test.expectedCost);
    EXPECT_EQ(chip->Static.CostProbability, test.expectedChance);
  }
}

TEST_F(ChipTest, GrowWithTheirLevel) {
  for (int level = 1; level <= 4; ++level) {
    auto& row = growth.Information.emplace_back();
    row.LV = static_cast<uint8_t>(level);
    // Column 1 holds 0, 4, 6 and 8 for levels 1 to 4 and is the one chosen by paramuptable = 2,
    // which counts from 1. The 100 in column 0 would show at once if the wrong column were read.
    row.Attributes = {100, level == 1 ? 0 : 2 + 2 * (level - 1), 1};
    row.HPs = {0, 55 * (level == 3)};
    row.CPs = {0, -level};
  }
  extras.paramuptable = 2;
  extras.elementbase = 10;
  extras.hpbase = 7;
  extras.hpgrowth = 1;
  extras.tpgrowth = 1;
  struct {
    int level;
    float growth;
    int expected;
  } cases[] = {
      {3, 1.5f, 25},                 // (0 + 4 + 6) x 1.5 + 10
      {3, 1.25f, 22},                // 22.5 is cut
      {3, 1.296f, 23},               // 22.96 is rounded to tenths first
      {2, 1, 14},      {90, 1, 28},  // the table ends at 4
  };
  for (auto& test : cases) {
    SCOPED_TRACE(test.growth);
    SetLevels(test.level, 1);
    extras.elementgrowth = test.growth;
    auto chip = MakeChip();
    ASSERT_TRUE(chip);
    EXPECT_EQ(chip->Dynamic.ElementAdd, test.expected);
  }
  auto chip = MakeChip();
  // 55 x 1.09 + 7 is 66.95, right on the edge when rounding to tenths, so the type used for the
  // sum decides between 66 and 67. Changing it from float changes the result.
  chip->Spec.HpGrowth = 1.09f;
  UpdateParam(*chip);
  EXPECT_EQ(chip->Dynamic.HpAdd, 66) << "67 in double precision";
  EXPECT_EQ(chip->Dynamic.CpAdd, -10);

  // Levels gained by awakening grow by another column and without a factor, which counts for all levels.
  chip->Dynamic.Level = 3;
  chip->Spec.ElementGrowth = 2;
  chip->Awakening.Skills.resize(1);
  chip->Awakening.BaseMaxLevel = 2;
  chip->Awakening.ParamUpTable = 3;
  UpdateParam(*chip);
  // Levels 1 and 2 give 0 + 4 from the usual column, times 2, plus the base of 10. The awakening
  // column then adds 1 for each of levels 1 to 3, which makes 21.
  EXPECT_EQ(chip->Dynamic.ElementAdd, 4 * 2 + 10 + 3);

  // Table 0 means no growth table: the value already there is kept, although the level has
  // changed.
  chip->Spec.ParamUpTable = 0;
  chip->Dynamic.Level = 1;
  UpdateParam(*chip);
  EXPECT_EQ(chip->Dynamic.ElementAdd, 21) << "stays";
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(ChipTest, HaveEffectsOfTheirOwn) {
  extras.gearmaidAbility = New<GearmaidAbility>();
  extras.gearmaidAbility->effectID = 4;
  extras.gearmaidAbility->effectValueA = 3;
  extras.boostSkill = New<ChipBoostSkill>();
  extras.limitEffect = New<ChipLimitEffect>();
  // The second effect keeps its default ID, which is not known, and that is enough to drop the
  // whole set.
  extras.limitEffect->effects.resize(2);
  extras.limitEffect->effects[0].effectID = 12;
  auto chip = MakeChip();
  ASSERT_TRUE(chip);
  EXPECT_FALSE(chip->WPCAbiReleaseEffect) << "no companion";
  EXPECT_FALSE(chip->ChildSkillEffect) << "no ability";
  EXPECT_FALSE(chip->LimitedEffects) << "one is unknown";

  // Each of these supplies what was lacking above: the companion, the boost skill's ability and a
  // known second effect.
  extras.gearmaidID = 1;
  extras.boostSkill->abilityid = 9;
  extras.limitEffect->effects[1].effectID = 1;
  chip = MakeChip();
  ASSERT_TRUE(chip->WPCAbiReleaseEffect && chip->ChildSkillEffect && chip->LimitedEffects);
  EXPECT_EQ(chip->LimitedEffects->functionParams.size(), 2u);
  // The effect exists but is not released yet, so it lowers no cost. Once released it counts with
  // its value of 3, though only in the shown total.
  EXPECT_EQ(chip->DownCost->GearmaidEffect, 0);

  extras.gearmaidAbility->isRelease = true;
  chip = MakeChip();
  EXPECT_EQ(chip->DownCost->TotalDownCostShow(), 3);
  EXPECT_EQ(chip->DownCost->TotalDownCostCalc(), 0);

  auto copy = New<Parameter::Item::Chip::BaseData>(*chip);
  // Copies share DownCost, so the 2 set here also shows in the original as 3 + 2. Dynamic is a
  // separate copy, and the original keeps its level of 0.
  copy->DownCost->AttributeResonance = 2;
  copy->Dynamic.Level = 9;
  EXPECT_EQ(chip->DownCost->TotalDownCostShow(), 5);
  EXPECT_EQ(chip->Dynamic.Level, 0);
}

TEST_F(ChipTest, OfFriendsCostWhatTheirAbilityCosts) {
  auto bonus = New<Chip_AbilityLevelBonusParameter::Information>();
  bonus->CostCPBonus = 1;
  levelBonus.Information = bonus;
  SetLevels(1, 3);
  // 6 plus a bonus of 1 for each of the two levels above the first.
  EXPECT_EQ(MakeChip()->Static.CostCP, 8);

  FriendItemCommon lent;
  lent.itemno = 1001;
  lent.masterno = record.masterno;
  lent.icon = "1";
  lent.param0 = record.param0;
  // Awakens the first of the two skills at level 1, which is why one skill is present out of a
  // maximum of two.
  lent.param4 = 1;
  auto lentExtras = New<FriendChipExParams>();
  lentExtras->abilityid = 5;
  lentExtras->chipAwakening = New<ChipExAwakening>();
  lentExtras->chipAwakening->isAwakening = true;
  lentExtras->chipAwakening->skills.resize(2);
  lent.exparams = lentExtras;
  // A player's own chip is refused without an ability name, but a friend's chip is still built,
  // with the name left empty.
  chipNames[TextID::Name_Chip_SupportName] = {};
  Deploy();
  auto chip = FriendSetupParameter(lent);
  ASSERT_TRUE(chip);
  // The same ability level as above, yet the bonus is left out here; only the equipment built
  // below includes it.
  EXPECT_EQ(chip->Static.CostCP, 6);
  EXPECT_EQ(chip->Dynamic.AbilityName, "");
  EXPECT_THAT(chip->EquipInformation.EquipableClass, testing::Each(true));
  EXPECT_EQ(chip->Awakening.MaxAwakeningNum, 2);
  EXPECT_EQ(chip->Awakening.Skills.size(), 1u);

  Tarvex::Common::O::Character::CharaBasicInfo looks;
  std::vector<FriendItemCommon> none;
  const auto equipment = FriendGuestSerializer::FriendGuestInformation::SetupParameterEquipment(
      looks, nullptr, New<FriendItemCommon>(lent), none);
  // The palette holds just an item number, and the chip itself is found in the inventory through
  // it.
  const auto worn = equipment->Inventory->Item.Find(equipment->Palette[0].Chip[0].ItemNO);
  ASSERT_TRUE(worn);
  EXPECT_EQ(std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(worn)->Static.CostCP, 8)
      << "in the quest it counts how far it has been raised";
}

TEST(ChipAwakeningTest, AcquiresSkills) {
  using Definition::ChipAwakeningID;
  auto received = New<ChipExAwakening>();
  auto awaken = [&](int64_t levels) { return ChipAwakening::NewChipAwakening(9, 3, 2, received, levels); };
  for (int skillId : {1, 2, 6}) {
    auto& skill = received->skills.emplace_back();
    skill.skillId = skillId;
    skill.maxLevel = 3;
    skill.values = {5, 2};
  }
  // Both are needed: the flag in the received data and at least one skill above level 0.
  EXPECT_FALSE(awaken(1).IsAwakeninged());
  received->isAwakening = true;
  EXPECT_FALSE(awaken(0).IsAwakeninged());

  // Seven bits per skill, lowest first: the levels are 1, 0 and 3. A skill gives 5 + 2 x level, so
  // the first adds 7 to the attribute and the third 11 to the probability. The second, at level 0,
  // gives nothing, not even its 5.
  ChipAwakening some = awaken(1 | 0 << 7 | 3 << 14);
  EXPECT_TRUE(some.IsAwakeninged() && some.CanAwakening() && some.CanSkillsLevelup());
  EXPECT_EQ(some.GetTotalAttribute(), 7);
  EXPECT_EQ(some.GetTotalHP(), 0);
  EXPECT_EQ(some.GetTotalProbability(), 11);
  std::vector<int> slots;
  for (auto& skill : some.GetMargeSkills()) slots.push_back(skill.SlotNo);
  // Acquired skills come first and the one still at level 0 goes last, whatever its slot.
  EXPECT_THAT(slots, ElementsAre(0, 2, 1));
  EXPECT_EQ(some.Skills[0].MakeAwakeningSkillPreview().Level, 2);

  // One skill below its maximum of 3 is enough; with all three at 3 nothing is left to raise.
  EXPECT_TRUE(awaken(1 | 3 << 7 | 3 << 14).CanSkillsLevelup());
  EXPECT_FALSE(awaken(3 | 3 << 7 | 3 << 14).CanSkillsLevelup());
}
