/*
 * Checks the sorting and filtering settings for chips. The first tests convert between the older
 * single-value types and the newer ones made of a type with a direction or of bit flags. The
 * others press filter buttons through ChangeStatus and run FilterCheck on a prepared chip, where
 * flags within one property are alternatives and all properties in use must pass. The awakening
 * filter also needs a decision list that tells what can be paid for.
 */
#include "model/item/chip_sort_filter.hpp"

#include <gmock/gmock.h>

#include "model/item/chip.hpp"

using namespace Definition::Item;
using namespace Parameter::Item;
using Main = NewChipFilterMainType;
using testing::ElementsAre;
using testing::ElementsAreArray;

namespace {

// Packs the flags of one property into the plain int that a button carries; several flags joined
// by | make one button.
template <class Flags>
ChipFilterComplementInfo Button(Main type, Flags flags) {
  return {type, static_cast<int>(flags)};
}

// The defaults matter to the tests: rarity 5 and Fire meet the filters below, and a maximum level
// of 10 is what the level cases compare with.
Chip::BaseData MakeChip(TypeID type, int gearmaidID = 0, uint16_t index = 1) {
  Chip::BaseData chip;
  chip.Type = type;
  chip.Index = index;
  chip.Rarity = 5;
  chip.Spec.Element = Definition::MagicAttribute::Fire;
  chip.Spec.GearmaidID = gearmaidID;
  chip.Spec.MaxLevel = 10;
  return chip;
}

}  // namespace

TEST(ChipSort, KeepsItsOlderType) {
  // An older type holds the direction too, so GainOrderAsc splits into GainOrder and true. Types
  // without a direction in their name get a fixed one: ascending for Attribute and ActionType,
  // descending for AttributeValue.
  const std::pair<ChipSortType, std::pair<NewChipSortType, bool>> cases[] = {
      {ChipSortType::GainOrderAsc, {NewChipSortType::GainOrder, true}},
      {ChipSortType::SlotCostDesc, {NewChipSortType::SlotCost, false}},
      {ChipSortType::Attribute, {NewChipSortType::Attribute, true}},
      {ChipSortType::AttributeValue, {NewChipSortType::AttributeValue, false}},
      {ChipSortType::ActionType, {NewChipSortType::ActionType, true}},
  };
  for (auto& [oldType, expected] : cases) {
    auto info = ChipSortInfo().ConvertNewSortType(oldType);
    EXPECT_EQ(std::pair(info.sortType, info.isAcendingOrder), expected);
    EXPECT_EQ(info.GetOldSortType(), oldType);
  }
  // Attribute has a single older type, so the descending direction is lost on the way back.
  ChipSortInfo info{NewChipSortType::Attribute, false, ""};
  EXPECT_EQ(info.GetOldSortType(), ChipSortType::Attribute);
  // Max and None are no sort types and leave the setting as it was.
  info.ConvertNewSortType(ChipSortType::Max).ConvertNewSortType(ChipSortType::None);
  EXPECT_EQ(info.sortType, NewChipSortType::Attribute);
  info.sortType = NewChipSortType::AwakeLevel;
  // A newer type without an older counterpart falls back to GainOrderAsc, even though the
  // direction here is descending.
  EXPECT_EQ(info.GetOldSortType(), ChipSortType::GainOrderAsc);
}

TEST(ChipFilter, KeepsItsOlderTypes) {
  using enum FilterType;
  // The input may come in mixed order and hold Max and None, which are skipped. The way back lists
  // the types grouped by property, not in the order given.
  ChipDefaultFilterInfo filter({Max, Mag, ReleaseBefore, rare5, None, Fire});
  EXPECT_EQ(filter.element, ElementFilterType::Fire);
  EXPECT_EQ(filter.rare, RareFilterType::R5);
  EXPECT_EQ(filter.category, ChipCategoryType::Mag);
  EXPECT_EQ(filter.status, ChipStatusType::ReleaseBefore);
  EXPECT_THAT(filter.GetConvertOldFilterTypeList(), ElementsAre(Fire, rare5, Mag, ReleaseBefore));

  std::vector<FilterType> all;
  for (int type = 0; type < static_cast<int>(Max); ++type) all.push_back(static_cast<FilterType>(type));
  // Each older type must survive the round trip; the grouping changes their order, so it is not
  // compared.
  EXPECT_THAT(ChipDefaultFilterInfo(all).GetConvertOldFilterTypeList(), testing::UnorderedElementsAreArray(all));
}

TEST(ChipFilter, FollowsItsButtons) {
  ChipDefaultFilterInfo filter;
  EXPECT_FALSE(filter.IsSetFlg());
  const auto fire = Button(Main::Element, ElementFilterType::Fire);
  const auto both = Button(Main::Element, ElementFilterType::Fire | ElementFilterType::Ice);
  filter.ChangeStatus(fire);
  EXPECT_TRUE(filter.IsSetFlg() && filter.IsHitFlg(fire));
  // A button is lit only if all of its flags are set: with Fire alone, the button for Fire and Ice
  // stays dark.
  EXPECT_FALSE(filter.IsHitFlg(both) || filter.IsHitFlg(Button(Main::Rarity, RareFilterType::R1)));
  // A button that is only partly set gets completed. Flipping the bits one by one would switch
  // Fire off and leave Ice alone.
  filter.ChangeStatus(both);
  EXPECT_TRUE(filter.IsHitFlg(both));
  filter.ChangeStatus(both);
  EXPECT_FALSE(filter.IsSetFlg());
}

TEST(ChipFilter, ChecksEveryProperty) {
  Chip::BaseData chip = MakeChip(TypeID::SpecialVessa, 3);
  ChipDefaultFilterInfo filter;
  // A property with no flags set does not restrict anything, so an empty filter lets the chip
  // pass.
  EXPECT_TRUE(filter.FilterCheck(chip));
  filter.ChangeStatus(Button(Main::Rarity, RareFilterType::R3 | RareFilterType::R5));
  filter.ChangeStatus(Button(Main::Element, ElementFilterType::Fire));
  EXPECT_TRUE(filter.FilterCheck(chip));
  // Rarity 4 is neither 3 nor 5, and the matching element cannot make up for it.
  chip.Rarity = 4;
  EXPECT_FALSE(filter.FilterCheck(chip));

  // These values give the chip a definite answer for each of the buttons below.
  chip.Dynamic.Level = 10;
  chip.Dynamic.AbilityType = 2;
  chip.Dynamic.AbilityMaxLevel = 2;
  chip.WPCAbiReleaseEffect.emplace().isRelease = true;
  const ChipFilterComplementInfo its[] = {
      Button(Main::Function, ChipFunctionType::Support),      Button(Main::Status, ChipStatusType::ReleaseAfter),
      Button(Main::LinkSkill, ChipLinkSkillType::NotHave),    Button(Main::Gearmaid, GearmaidStatusType::ReleaseAfter),
      Button(Main::UserFunc, UserFunctionType::NonFavorite),  Button(Main::Level, ChipLevelType::IsLevelMax),
      Button(Main::Ability, ChipAbilityLevelType::IsLevelUp),
  };
  for (auto& button : its) {
    ChipDefaultFilterInfo one, other;
    one.ChangeStatus(button);
    EXPECT_TRUE(one.FilterCheck(chip)) << static_cast<int>(button.mainType);
    // These properties have two flags, 1 and 2, so 3 minus one gives the other. The same chip must
    // fail the opposite choice.
    other.ChangeStatus({button.mainType, 3 - button.subType});
    EXPECT_FALSE(other.FilterCheck(chip)) << static_cast<int>(button.mainType);
  }
}

TEST(ChipFilter, KnowsCategories) {
  using enum ChipCategoryType;
  // The pairs of close numbers mark the limits: a GearmaidID of 89999 is still a Gearmaid, while 0
  // and 90000 are Characters. For Extra chips, indices 1101 to 4700 are PA_TEC and those outside
  // are Intensification.
  const std::pair<Chip::BaseData, ChipCategoryType> cases[] = {
      {MakeChip(TypeID::SpecialVessa), Character},
      {MakeChip(TypeID::SpecialVessa, 89999), Gearmaid},
      {MakeChip(TypeID::SpecialVessa, 90000), Character},
      {MakeChip(TypeID::Extra, 0, 1100), Intensification},
      {MakeChip(TypeID::Extra, 0, 1101), PA_TEC},
      {MakeChip(TypeID::Extra, 0, 4700), PA_TEC},
      {MakeChip(TypeID::Extra, 0, 4701), Intensification},
      {MakeChip(TypeID::AwakeningMaterial), Item},
      {MakeChip(TypeID::StrengthMaterial), Dimension},
      {MakeChip(TypeID::TitanBlack), Enemy},
      {MakeChip(TypeID::Mag), Mag},
      {MakeChip(TypeID::TradeMaterial), None},
  };
  for (auto& [chip, expected] : cases)
    for (int flag = 1; flag <= 128; flag *= 2) {
      ChipDefaultFilterInfo filter;
      filter.category = static_cast<ChipCategoryType>(flag);
      EXPECT_EQ(filter.FilterCheck(chip), filter.category == expected) << static_cast<int>(chip.Type) << ' ' << flag;
    }
}

TEST(ChipFilter, KnowsWhatCanBeAwakened) {
  using enum ChipStatusType;
  Chip::BaseData chip = MakeChip(TypeID::Darker);
  chip.Awakening.AllSkills.resize(3);
  auto awaken = [&](std::vector<int> levels) {
    chip.Awakening.Skills.clear();
    for (int level : levels) {
      auto& skill = chip.Awakening.Skills.emplace_back();
      skill.Level = static_cast<uint8_t>(level);
      skill.MaxLevel = 3;
    }
  };
  ChipAwakeFilterInfo filter;
  // Tries one status at a time. It refers to the filter and chip themselves, so it sees changes
  // made between calls.
  auto passing = [&] {
    std::vector<ChipStatusType> passing;
    for (auto status : {CanAwake, CanAwakeSkillUp, NotEnoughAwake, NotEnoughSkillUp}) {
      filter.status = status;
      if (filter.FilterCheck(chip)) passing.push_back(status);
    }
    return passing;
  };
  EXPECT_THAT(passing(), ElementsAre()) << "nothing is known of this chip";

  // There is enough for the second slot, and to raise the first from level 2.
  filter.decisionList = {{{}, {true}, {}}, {chip, {false, true, false}, {{false, true}, {false}}}};
  struct {
    std::vector<int> skills;
    int level;
    // With {1} the next slot is the second, which is allowed, but raising from level 1 is not. At
    // chip level 9 of 10 no slot can be opened, so neither awakening status applies. In {3, 2, 3}
    // all slots are taken, two skills are at their maximum, and the second has no entry for level
    // 2, so nothing passes.
    std::vector<ChipStatusType> expected;
  } cases[] = {
      {{}, 10, {NotEnoughAwake}},
      {{1}, 10, {CanAwake, NotEnoughSkillUp}},
      {{2}, 10, {CanAwake, CanAwakeSkillUp}},
      {{2}, 9, {CanAwakeSkillUp}},
      {{2, 1}, 10, {CanAwakeSkillUp, NotEnoughAwake, NotEnoughSkillUp}},
      {{3, 2, 3}, 10, {}},
  };
  for (auto& test : cases) {
    awaken(test.skills);
    chip.Dynamic.Level = test.level;
    EXPECT_THAT(passing(), ElementsAreArray(test.expected)) << testing::PrintToString(test.skills);
  }

  awaken({2});
  chip.Spec.EvolutionID = 1;
  filter.status = CanAwake | CanAwakeSkillUp;
  EXPECT_FALSE(filter.FilterCheck(chip)) << "has to be released first";
  // Status flags are alternatives, so the unreleased chip passes through ReleaseBefore although it
  // still cannot be awakened.
  filter.status |= ReleaseBefore;
  EXPECT_TRUE(filter.FilterCheck(chip));
  filter.element = ElementFilterType::Ice;
  EXPECT_FALSE(filter.FilterCheck(chip));
  filter.FlagReset();
  // Resetting clears the choices only; the decision list is data about the chips and has to
  // remain.
  EXPECT_EQ(filter.decisionList.size(), 2u);
}
