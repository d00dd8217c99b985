/*
 * Checks the rules for chips: what a palette costs, which slot may take a chip, which abilities
 * and links work, how chips grow from materials, and what the dictionary keeps. The tests put
 * chips into the palette or build loose ones, then ask the chip global or its static functions.
 * Rules that come from regulation tables are added first and followed by Deploy, before the
 * function that reads them is called. Many tests change one chip step by step, so an expectation
 * often depends on the lines above it.
 */
#include "state/global_chip.hpp"

#include <climits>

#include "content/records/regulation_chip.hpp"
#include "state/global_chip_dictionary.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "support/state_test.hpp"

using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::FunctionID;
using Definition::WeaponType;
using testing::ElementsAre;

namespace {

struct ChipStateTest : StateTest {
  // Puts an owned Fire chip into the current palette and returns the same chip, not a copy. Tests
  // can therefore change its cost, rarity or element afterwards and see the next total follow.
  Ref<ChipData> Equip(int slot, int cost, TypeID type = TypeID::Darker, uint16_t index = 7) {
    auto chip = OwnChip(type, index);
    chip->Spec.Cost = cost;
    chip->Spec.Element = MagicAttribute::Fire;
    Palette().Chip[static_cast<std::size_t>(slot)] = Slot(chip);
    return chip;
  }
  // Builds a loose child chip that no inventory holds. Its skill ID and first parameter are all
  // that the link and cost tests need from the child.
  static ChipData WithSkill(int skillID, float parameter = 0) {
    ChipData chip;
    auto& skill = chip.ChildSkillEffect.emplace();
    skill.SkillID = skillID;
    skill.FunctionParam1 = parameter;
    return chip;
  }

  // Lays out four levels, in which each sum is the previous sum plus the step: 100, then 100 + 150
  // = 250, then 400, then 600. Every row has 0 in its first column and the real numbers in the
  // second. Material experience is multiplied by 1.3.
  void AddGrowth() {
    Chip_ExperienceMagnificationParameter::Format ratios;
    auto& ratio = ratios.Information.emplace_back();
    ratio.LV = 1;
    ratio.Ratio = 1.3f;
    Chip_ExpBonusParameter::Format levels;
    for (auto [level, sum, next] : {std::tuple(2, 100, 100), {3, 250, 150}, {4, 400, 150}, {5, 600, 200}}) {
      auto& row = levels.Information.emplace_back();
      row.LV = static_cast<uint8_t>(level);
      row.SumExps = {0, sum};
      row.NextExps = {0, next};
    }
    rules.Add(RegulationID::Chip_ExperienceMagnificationParameter, ratios);
    rules.Add(RegulationID::Chip_ExpBonusParameter, levels);
    Deploy();
  }
  // LevelUpTable counts from 1, so 2 selects the second column of the rows in AddGrowth. With the
  // first column all thresholds would be 0.
  static Ref<ChipData> Growing(int level, int exp) {
    auto chip = New<ChipData>();
    chip->Spec.MaxLevel = 5;
    chip->Spec.LevelUpTable = 2;
    chip->Spec.ParamUpTable = 1;
    chip->Dynamic.Level = level;
    chip->Dynamic.LevelExp = exp;
    return chip;
  }
  // The default element differs from that of a chip made by Growing, so such a material earns no
  // bonus for a matching element unless a test passes the chip's own.
  static Ref<ChipData> Material(int exp, MagicAttribute element = MagicAttribute::Dark) {
    auto chip = New<ChipData>();
    chip->Dynamic.Level = 1;
    chip->Spec.SynthesisParam = exp;
    chip->Spec.Element = element;
    return chip;
  }
};

}  // namespace

TEST_F(ChipStateTest, RareChipsHalveTheCostOfSomeExtraChips) {
  // The first chip is the one whose cost can be halved, and the second is the one whose rarity can
  // cause it. Without a rare chip the costs simply add up to 7 + 10 = 17.
  auto extra = Equip(0, 7, TypeID::Extra, 1101), other = Equip(1, 10);
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 17);
  other->Rarity = 13;
  // Half of 7 is 3.5 and counts as 3, so the total is 3 + 10 = 13 and the saving is 4.
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 13) << "half of it, without the fraction";
  EXPECT_EQ(extra->DownCost->Rarity13ChipEffect, 4);
  EXPECT_EQ(Global::chip->GetPalletDownCost(0), 4);
  other->Spec.Element = MagicAttribute::Ice;
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 13) << "one that does not evolve";
  // With both a different element and an EvolutionID, the rare chip no longer helps and the full
  // 17 returns. The step before shows that the different element alone does not prevent the
  // saving.
  other->Spec.EvolutionID = 1;
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 17);
  other->Rarity = 1;
  extra->Rarity = 13;
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 17) << "not its own";
}

TEST_F(ChipStateTest, AWeaponMakesChipsOfItsElementCheaper) {
  Equip(0, 7);
  Equip(1, 2);
  Equip(2, 5)->Spec.Element = MagicAttribute::Ice;
  Palette().CostDownAbility = {.CostDownNum = 3, .Attribute = MagicAttribute::Fire};
  // The Fire chips go from 7 to 4 and from 2 to 0, not to -1, while the Ice chip keeps its 5.
  EXPECT_EQ(Global::chip->GetPalletTotalCost(0), 4 + 0 + 5) << "no chip costs less than nothing";
  // With nullptr as the first argument the weapon's reduction is left out, so the total is 7 + 2 +
  // 5 = 14.
  EXPECT_EQ(Global::chip->GetPalletTotalCost(nullptr, 0), 14);
}

TEST_F(ChipStateTest, TellsWhyASlotCannotTakeAChip) {
  using enum GlobalChip::BanReason;
  auto equipped = Equip(0, 90);
  auto chip = OwnChip();
  chip->Spec.Cost = 20;
  Global::player->Amass.ChipCostMax = 100;
  auto reason = [&](const Ref<ChipData>& candidate, ChipSlot slot) {
    return Global::chip->IsBanCheckChip(candidate->ItemNO, slot);
  };
  // In the second slot the costs would add up to 90 + 20 = 110, over the limit of 100. In the
  // first slot the 90 goes away and only 20 remains.
  EXPECT_EQ(reason(chip, ChipSlot::Slot2), CostOver);
  EXPECT_EQ(reason(chip, ChipSlot::Slot1), None) << "it takes the place of the expensive one";
  EXPECT_EQ(reason(equipped, ChipSlot::Slot1), AlreadyEquipped);
  // Moving an equipped chip must not count its cost twice, since 90 + 90 would exceed the limit.
  EXPECT_EQ(reason(equipped, ChipSlot::Slot2), None);
  // From here each obstacle is added while the earlier ones stay. The expected reasons thus also
  // fix the order of the checks: material before overflow, and overflow before weapon.
  chip->Dynamic.LimitWeaponUnarmed = false;
  EXPECT_EQ(reason(chip, ChipSlot::Slot1), Weapon);
  chip->IsPackOverFlow = true;
  EXPECT_EQ(reason(chip, ChipSlot::Slot1), PackOverFlow);
  chip->Type = TypeID::LiquidationMaterial;
  EXPECT_EQ(reason(chip, ChipSlot::Slot1), Material);
}

TEST_F(ChipStateTest, SendsTheSlotsThatHaveChanged) {
  auto& palette = Equipment().Palette[2];
  palette.Weapon = {.Enable = true, .ItemNO = 5, .isChanged = true};
  // A changed slot is sent even when it is empty, with ItemNO 0, so that clearing a slot reaches
  // the server too.
  palette.Unit[1] = {.Enable = false, .ItemNO = 0, .isChanged = true};
  palette.Chip[4] = {.Enable = true, .ItemNO = 6, .isChanged = true};
  palette.Chip[3] = {.Enable = true, .ItemNO = 7, .isChanged = false};
  palette.ChildrenChip.resize(2);
  palette.ChildrenChip[1].isChanged = true;
  palette.ChildrenChip[1].ParentSlotNo = 2;
  std::vector<std::tuple<int, int, int64_t>> sent;
  for (auto& slot : GlobalChip::PaletteInfoToComm()) sent.emplace_back(slot.paletteNo, slot.slotNo, slot.ItemNO);
  // All parts of a palette share one row of slot numbers. The unit at index 1 is number 4, the
  // weapon is 6, and chips start at 7, so the chip at index 4 is 11. The unchanged chip at index 3
  // is missing.
  EXPECT_THAT(sent, ElementsAre(std::tuple(2, 4, 0), std::tuple(2, 6, 5), std::tuple(2, 11, 6)));
  auto children = GlobalChip::PaletteChildChipInfoToComm();
  ASSERT_EQ(children.size(), 1u);
  // The parent's slot is translated in the same way: index 2 becomes 7 + 2 = 9.
  EXPECT_EQ(children[0].ParentSlotNo, 9);
}

TEST_F(ChipStateTest, TheFirstSlotAndTheFriendBoostAbilities) {
  auto chip = Equip(0, 1);
  chip->Static.FunctionParam1 = 1;
  chip->Static.FunctionBoostParam1 = 2;
  // The same chip sits in both slots, so a difference between their results can come only from the
  // slot.
  Palette().Chip[1] = Palette().Chip[0];
  auto& support = *Global::friend_->Equipment;
  // The friend's equipment has an inventory of its own, and the chip has to be in it as well as in
  // the friend's palette.
  support.Inventory->Item.Set(chip);
  support.Palette[0].Chip[0] = Slot(chip);
  for (auto [slot, parameter] : {std::pair(ChipSlot::Slot1, 2.0f),
                                 {ChipSlot::Slot2, 1.0f},
                                 {ChipSlot::Slot3, 0.0f},
                                 {ChipSlot::None, 0.0f},
                                 {ChipSlot::SlotFriend, 2.0f}})
    EXPECT_EQ(Global::chip->GetPalletAbility(slot).FunctionParam1, parameter) << static_cast<int>(slot);
}

TEST_F(ChipStateTest, SomeEffectsWorkOnlyInSomeQuests) {
  using enum GlobalQuest::QuestStartType;
  auto& effects = Equip(0, 1)->LimitedEffects.emplace();
  effects.functionParams.emplace_back();
  GlobalQuest& quest = *Global::quest;
  quest.Information = New<Parameter::Quest::Information>();
  quest.Information->Summary = New<Parameter::Quest::Summary>();
  quest.Information->Summary->QuestNO = 3050;
  quest.SurvivalInformation = New<Parameter::Quest::Survival>();
  quest.SurvivalInformation->questID = 35001;
  // Story compares the range with the quest number 3050, so a start of 3051 just misses it. With a
  // start of 0 the effect works although the end, 3000, lies below 3050. Survival uses its own
  // questID instead, and UraTower matches 1 even though the story number is still set.
  for (auto [type, start, end, works] : {std::tuple(Story, 3000, 3099, true),
                                         {Story, 3051, 3099, false},
                                         {Story, 0, 3000, true},
                                         {Survival, 3000, 3099, false},
                                         {Survival, 35001, 35001, true},
                                         {UraTower, 1, 1, true},
                                         {UraTower, 3000, 3099, false}}) {
    quest.QuestType = type;
    effects.startQuestNO = start;
    effects.endQuestNO = end;
    EXPECT_EQ(Global::chip->GetLimitedEffectChipFunctionParam(ChipSlot::Slot1).size(), works ? 1u : 0u) << start;
  }
}

TEST_F(ChipStateTest, LinkSkillsWorkWithSomeParents) {
  ChipData parent;
  parent.Dynamic.AbilityType = 2;
  // For this AbilityType skill 6 links and skill 5 does not. The cost test further down uses them
  // accordingly: 5 lowers the CP of type 1, and 6 raises the probability of type 2.
  for (auto [skill, works] :
       {std::pair(0, false), {1, true}, {5, false}, {6, true}, {14, false}, {17, true}, {24, false}})
    EXPECT_EQ(GlobalChip::IsLinkSkill(parent, WithSkill(skill)), works) << skill;
  // The child keeps its default element, so a skill that linked a moment ago is now refused.
  parent.Spec.Element = MagicAttribute::Ice;
  EXPECT_FALSE(GlobalChip::IsLinkSkill(parent, WithSkill(1)));

  // Those of special attacks want the same kind of attack.
  InvalidCombination_LinkSkillSetting::Format invalid;
  // This row forbids skill 1006 to chips with ability 9, the ID that arts gives to every chip it
  // builds. Skill 1005 has no row and serves as the counterpart.
  auto& row = invalid.Information.emplace_back();
  row.ChipAbilityID = 9;
  row.LinkSkillIDs = {1006};
  rules.Add(RegulationID::InvalidCombination_LinkSkillSetting, invalid);
  Deploy();
  auto arts = [](int skill, WeaponType weapon) {
    ChipData chip = WithSkill(skill);
    chip.Static.Function = FunctionID::PhotonArts;
    chip.Dynamic.AbilityID = 9;
    chip.Dynamic.LimitWeapon[static_cast<std::size_t>(weapon)] = true;
    return chip;
  };
  parent = arts(0, WeaponType::Sword);
  // Sword and Katana count as the same kind here, so the weapons need not be equal. Launcher is
  // another kind and fails with the same skill.
  EXPECT_TRUE(GlobalChip::IsLinkSkill(parent, arts(1005, WeaponType::Katana)));
  EXPECT_FALSE(GlobalChip::IsLinkSkill(parent, arts(1006, WeaponType::Katana)));
  EXPECT_FALSE(GlobalChip::IsLinkSkill(parent, arts(1005, WeaponType::Launcher)));
  EXPECT_FALSE(GlobalChip::IsLinkSkill(parent, arts(1018, WeaponType::Katana)));
  EXPECT_FALSE(GlobalChip::IsLinkSkill(parent, arts(1011, WeaponType::Katana))) << "no weapon for both: no ghost";
  // Skill 1011 is stricter than 1005: parent and child must share a weapon, and now both allow
  // Sword.
  EXPECT_TRUE(GlobalChip::IsLinkSkill(parent, arts(1011, WeaponType::Sword)));
}

TEST_F(ChipStateTest, RareChildChipsCostMore) {
  Equip(1, 1)->Rarity = 11;
  auto child = OwnChip();
  child->Rarity = 12;
  child->ChildSkillEffect.emplace().SkillCost = 2;
  Link(child, ChipSlot::Slot2);
  Link(OwnChip(), ChipSlot::Slot2);  // without a skill
  // The child's SkillCost of 2 becomes 3 at rarity 12, and stays 2 at rarity 11. The child without
  // a skill adds nothing.
  EXPECT_EQ(GlobalChip::GetChildChipTotalLinkCost().GetTotalCost(), 3);
  child->Rarity = 11;
  EXPECT_EQ(GlobalChip::GetChildChipTotalLinkCost().GetTotalCost(), 2);
}

TEST_F(ChipStateTest, ChildChipsChangeWhatAnAbilityConsumes) {
  ChipData chip;
  auto costWith = [&](std::initializer_list<float> reductions) {
    std::vector<Ref<ChipData>> children;
    for (float reduction : reductions) children.push_back(New<ChipData>(WithSkill(5, reduction)));
    return GlobalChip::CalcChipAbilityCostCpAndProbability(chip, children).costCP;
  };
  chip.Dynamic.AbilityType = 1;
  chip.Static.CostCP = 20;
  // The percentages are added before they are applied: 30 percent off 20 leaves 14, whereas one
  // after the other would leave 14.4.
  EXPECT_EQ(costWith({10, 20}), 14);
  // Together they take off 120 percent, but the cost does not fall below 1.
  EXPECT_EQ(costWith({60, 60}), 1);
  chip.Static.CostCP = 75;
  // Multiplying 75 by 16 before dividing by 100 would give exactly 63. The expected value is the
  // nearest float below it, so the order of the operations matters.
  EXPECT_EQ(costWith({16}), 62.9999962f) << "the percentage comes first";

  chip.Dynamic.AbilityType = 2;
  chip.Static.CostProbability = 80;
  // The sum of 80 and 30 is cut off at 100.
  EXPECT_EQ(GlobalChip::CalcChipAbilityCostCpAndProbability(chip, {New<ChipData>(WithSkill(6, 30))}).probability, 100);
}

TEST_F(ChipStateTest, MaterialsMakeChipsGrow) {
  AddGrowth();
  const auto chip = Growing(1, 0);
  // In single precision this is 370.499969, so 370 and not 371.
  EXPECT_EQ(GlobalChip::AddExp(chip, {Material(190, chip->Spec.Element)})->Dynamic.LevelExp, 370);

  // The empty entry is skipped. The others make 119.6, which counts as 120: past the 100 for level
  // 2 and 130 short of the 250 for level 3. AddExp works on a copy, so the original stays at level
  // 1.
  auto grown = GlobalChip::AddExp(chip, {Material(50), nullptr, Material(42)});  // 65 and 54.6
  EXPECT_EQ(chip->Dynamic.Level, 1);
  EXPECT_THAT((std::array{grown->Dynamic.Level, grown->Dynamic.LevelExp, grown->Dynamic.LevelNext}),
              ElementsAre(2, 120, 130));
  EXPECT_EQ(GlobalChip::GetLevelNext(*grown), 130);

  // Experience beyond the last level is discarded: the sum stops at 600 and nothing remains to the
  // next level.
  auto full = GlobalChip::AddExp(grown, {Material(5000)});
  EXPECT_THAT((std::array{full->Dynamic.Level, full->Dynamic.LevelExp, full->Dynamic.LevelNext}),
              ElementsAre(5, 600, 0));
  // A chip at its maximum comes back as the same object, not as a copy.
  EXPECT_EQ(GlobalChip::AddExp(full, {Material(1)}), full);
  const auto endless = Growing(1, 0);
  // With no useful maximum, growth has to end where the rows end, and without raising a system
  // error.
  endless->Spec.MaxLevel = INT_MAX;
  EXPECT_LT(GlobalChip::AddExp(endless, {Material(5000)})->Dynamic.Level, 100) << "no further than the tables";
  EXPECT_EQ(GlobalChip::GetLevelNext(*Growing(1, 100)), 0) << "the server gives it more than the level has";
  EXPECT_FALSE(SystemError::IsSystemError());
}

TEST_F(ChipStateTest, AbilitiesRiseWithTheSameOnesAndSomeMaterials) {
  Chip_AbilityLevelParameter::Format levels;
  auto& row = levels.Information.emplace_back();
  row.Element = 2;
  row.Rarity = 11;
  // The row names the group of the material, 8, and not that of the chip, 7. Element 2 and rarity
  // 11 match the Ice chip below.
  row.AbilityGroup = 8;
  row.IsLevelUp = true;
  rules.Add(RegulationID::Chip_AbilityLevelParameter, levels);
  Deploy();
  ChipData chip, material;
  chip.Spec.Element = MagicAttribute::Ice;
  chip.Rarity = 11;
  chip.Dynamic.AbilityMaxLevel = 5;
  chip.Dynamic.AbilityGroupID = 7;
  material.Dynamic.AbilityGroupID = 8;
  // The group is listed in the row, but an ordinary chip of another group does not count. Only the
  // change of type makes the row apply.
  EXPECT_FALSE(GlobalChip::IsAbilityUp(chip, material));
  material.Type = TypeID::LiquidationMaterial;
  EXPECT_TRUE(GlobalChip::IsAbilityUp(chip, material));
  // With equal groups the ability can rise, until its level reaches the maximum of 5.
  material.Dynamic.AbilityGroupID = 7;
  EXPECT_TRUE(GlobalChip::IsAbilityUp(chip, material));
  chip.Dynamic.AbilityLevel = 5;
  EXPECT_FALSE(GlobalChip::IsAbilityUp(chip, material));
}

TEST_F(ChipStateTest, TheDictionaryHoldsWhatWasReceived) {
  Tarvex::Common::O::Item::ChipExParams extras;
  extras.paramuptable = 1;
  Record record = Make(KindID::Chip, TypeID::Darker, extras);
  record.param0 = 2;  // level 1
  Deploy();
  GlobalChipDictionary dictionary;
  Tarvex::Common::O::Item::ChipDictionaryParam param;
  // The parameter has no baseData yet, so nothing may be stored, not even under number 0.
  dictionary.UpdateChipData(GlobalChipDictionary::ChipDictionaryParamSerializer(param));
  EXPECT_FALSE(dictionary.GetChipData(0)) << "there was no chip";
  param.baseData = New<Record>(record);
  param.categoryBit = 2;
  dictionary.UpdateChipData(GlobalChipDictionary::ChipDictionaryParamSerializer(param));
  ASSERT_TRUE(dictionary.GetChipData(record.masterno));
  EXPECT_EQ(dictionary.GetChipData(record.masterno)->baseData->Name, "Thing");
  // The bit value 2 is bit 1, hence category 1. Category numbers wrap at 32, so 33 finds the same
  // chip, while category 2 would need the bit value 4.
  EXPECT_EQ(dictionary.GetChipDataByCategoryId(33).size(), 1u) << "the same as 1";
  EXPECT_TRUE(dictionary.GetChipDataByCategoryId(2).empty());
}
