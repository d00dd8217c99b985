/*
 * Checks the figures of a character against the equipment. Helpers create an item and point a slot
 * of the palette at it, then Changes lets GameCalc::PaletteStatus work from the global state and
 * writes the differences from a bare character as one text. Comparing the whole text also catches
 * figures that change when they shouldn't. Equipment stays in place until it is reset, so the loop
 * over the cases clears it, and restores the player's level, each time.
 */
#include "status/palette_status.hpp"

#include "content/records/regulation_companion.hpp"
#include "model/item/addon.hpp"
#include "state/global_friend.hpp"
#include "status/chip_utility.hpp"
#include "support/state_test.hpp"

using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::ChipAwakeningID;
using Definition::FunctionID;
using Definition::FunctionParamTypeID;
using Definition::LinkSkillFunctionID;
using Definition::WPCAbilityReleaseFunctionID;
using enum Definition::FunctionParamTypeID;

namespace {

// A hunter of level 84 with 1000 HP, 100 CP and 205 in everything else.
struct PaletteStatusTest : StateTest {
  using UnitData = Parameter::Item::Addon::BaseData;

  PaletteStatusTest() {
    auto& player = *Global::player;
    player.PointMaximum = {.HP = 1000, .CP = 100};
    player.Status = {205, 205, 205, 205, 205, 205, 205};
    player.Amass.Level = 84;
    player.Avatar.VessaClass = Definition::VessaClass::Hunter;
  }

  Ref<ChipData> Equip(int slot, MagicAttribute element = MagicAttribute::Fire) {
    auto chip = OwnChip();
    chip->Spec.Element = element;
    Palette().Chip[static_cast<std::size_t>(slot)] = Slot(chip);
    return chip;
  }
  Ref<ChipData> Child(int hp = 0, int cp = 0, MagicAttribute element = MagicAttribute::None) {
    auto chip = OwnChip();
    chip->Dynamic.HpAdd = hp;
    chip->Dynamic.CpAdd = cp;
    chip->Spec.Element = element;
    // Linked to the first slot, which is why the cases with a child also equip a chip in slot 0.
    Link(chip, ChipSlot::Slot1);
    return chip;
  }
  void Skill(LinkSkillFunctionID skill, FunctionParamTypeID type, float param1, float param2 = 0) {
    auto child = Child(0, 0, MagicAttribute::Fire);
    child->Dynamic.AbilityLevel = 2;
    auto& effect = child->ChildSkillEffect.emplace();
    effect.SkillID = static_cast<int>(skill);
    effect.FunctionParamType1 = effect.FunctionParamType2 = type;
    effect.FunctionParam1 = param1;
    effect.FunctionParam2 = param2;
  }
  static void Release(ChipData& chip, WPCAbilityReleaseFunctionID function, FunctionParamTypeID type, float param) {
    auto& effect = chip.WPCAbiReleaseEffect.emplace();
    effect.Function = function;
    effect.FunctionParamType1 = type;
    effect.FunctionParam1 = param;
    effect.isRelease = true;
  }
  static void Awake(ChipData& chip, ChipAwakeningID skillId, int base, int perLevel, FunctionParamTypeID type = Dummy) {
    auto& skill = chip.Awakening.Skills.emplace_back();
    skill.SkillId = skillId;
    // A skill is worth base plus step times level: at level 3, values of 10 and 2 give 10 + 2 x 3
    // = 16.
    skill.Level = 3;
    skill.Values = {base, perLevel, 0};
    skill.FunctionType = type;
  }
  static ChipData& ForHunters(const Ref<ChipData>& chip, int hp = 0, int cp = 0, int element = 0) {
    // Index 0 is the hunter's class, which the player has. The bonus adds a fifth: 105 HP become
    // 126, 30 CP become 36, and 7 of an element become 8.4, shown as 8.
    chip->Dynamic.BonusClass[0] = true;
    chip->Dynamic.HpAdd = hp;
    chip->Dynamic.CpAdd = cp;
    chip->Dynamic.ElementAdd = element;
    return *chip;
  }
  WeaponData& Sword(MagicAttribute element = MagicAttribute::None, uint8_t value = 0) {
    auto sword = Own<WeaponData>(KindID::Weapon, TypeID::WeaponSword);
    sword->Static.WeaponType = Definition::WeaponType::Sword;
    sword->Spec.StrikeMin = 90;
    sword->Spec.StrikeMax = 1000;
    sword->Spec.GrindStrikeMax = 1.1f;
    // Not wearable by a hunter, which raises the level it is made for. Grinding makes 1000 x 1.1 =
    // 1100, of which 853 remain at level 84.
    sword->EquipInformation.EquipableClass[0] = false;
    sword->Dynamic.Attribute = element;
    sword->Dynamic.AttributeValue = value;
    Palette().Weapon = Slot(sword);
    return *sword;
  }
  UnitData& Unit(int slot) {
    // Unit types are numbered from 1, so slot 1 gives type 2, the one that the rows for units
    // name.
    auto unit = Own<UnitData>(KindID::Addon, static_cast<TypeID>(slot + 1));
    Palette().Unit[static_cast<std::size_t>(slot)] = Slot(unit);
    return *unit;
  }
  // What has changed of the character's own figures.
  static std::string Changes(bool addsFriendChip = false) {
    // The constructor does the whole calculation, so the equipment must be complete before this.
    const GameCalc::PaletteStatus palette(addsFriendChip);
    std::string text;
    auto add = [&](std::string_view name, float value) {
      // Figures without a change are left out, so a bare character gives an empty text.
      if (value != 0) text += (text.empty() ? "" : " ") + std::string(name) + " " + ToText(value);
    };
    const auto& status = palette.Status;
    for (auto [name, value] : {std::pair("Strike", status.Strike),
                               {"FireArm", status.FireArm},
                               {"Technic", status.Technic},
                               {"Defense", status.Defense},
                               {"Reflexes", status.Reflexes},
                               {"Mental", status.Mental}})
      add(name, static_cast<float>(value - 205));
    add("HP", static_cast<float>(palette.HP - 1000));
    // CP starts at 0, unlike its maximum, and is therefore written whole.
    add("CP", static_cast<float>(palette.CP));
    add("MaxCP", static_cast<float>(palette.MaxCP - 100));
    for (auto element : ChipUtility::elements) add(ToText(element), palette.Attribute[element]);
    for (auto element : ChipUtility::elements) add("Max" + ToText(element), palette.MaxAttribute[element] - 250);
    return text;
  }
};

struct Figures {
  const char* changes;
  std::function<void(PaletteStatusTest&)> equip;
};

}  // namespace

TEST_F(PaletteStatusTest, EveryFigureThatTheLobbyShows) {
  using T = PaletteStatusTest;
  SpecialEquipment_LimitBreakUnit::Format units;
  auto& unit = units.Information.emplace_back();
  unit.Kind = 5;
  unit.Type = 2;
  unit.Index = 7;
  unit.Attribute = 1;
  unit.AttributeValue = 50;
  unit.CPLimitBreak = 10;
  unit.DamageCut = 15;
  rules.Add(RegulationID::SpecialEquipment_LimitBreakUnit, units);
  Gearmaid_Boost::Format boosts;
  auto& boost = boosts.Information.emplace_back();
  // The row needs both halves, a chip with these numbers and a sword of index 8. Without the chip
  // that sword gives no more than an ordinary one.
  boost.Chip_Kind = 51;
  boost.Chip_Type = 2;
  boost.Chip_Index = 7;
  boost.Weapon_Kind = 1;
  boost.Weapon_Type = 1;
  boost.Weapon_Index = 8;
  boost.Strike = 20;
  boost.HP = 15;
  boost.AttributeValue = 30;
  rules.Add(RegulationID::Gearmaid_Boost, boosts);
  SpecialEquipment_AttributeResonance::Format resonances;
  auto& resonance = resonances.Information.emplace_back();
  resonance.Kind = 1;
  resonance.Type = 1;
  resonance.Index = 9;
  resonance.AttributeResonanceRate = 20;
  rules.Add(RegulationID::SpecialEquipment_AttributeResonance, resonances);
  SpecialEquipment_AllAttributeResonance::Format sums;
  auto& sum = sums.Information.emplace_back();
  sum.Kind = 1;
  sum.Type = 1;
  sum.Index = 10;
  sum.AllAttributeResonanceRate = 10;
  // The sum of the elements counts, up to this rate. Fire 40 and Ice 250 make 290, which at 10
  // percent per 100 is 29 percent, just below it.
  sum.AllAttributeResonanceLimitRate = 30;
  rules.Add(RegulationID::SpecialEquipment_AllAttributeResonance, sums);
  Deploy();

  const Figures cases[] = {
      {"", [](T&) {}},
      // Made for level 94: ten levels too high.
      {"Strike 853 Fire 40", [](T& t) { t.Sword(MagicAttribute::Fire, 40); }},
      {"Strike 1100",
       [](T& t) {
         t.Sword();
         Global::player->Amass.Level = 94;
       }},
      // Whoever may wear it handles it better: made for level 67.
      {"Strike 1100", [](T& t) { t.Sword().EquipInformation.EquipableClass[0] = true; }},
      {"Strike 1120 HP 15 Fire 70",
       [](T& t) {
         // Besides the row's 20 strike, 15 HP and 30 Fire, the pair lifts the loss by level: the
         // result is 1100 + 20, not 853 + 20.
         t.Sword(MagicAttribute::Fire, 40).Index = 8;
         t.Equip(4);
       }},
      {"Strike 853 Fire 40", [](T& t) { t.Sword(MagicAttribute::Fire, 40).Index = 8; }},
      // 1100 x 20 % x 250 / 100, the limit of the element.
      {"Strike 1403 Fire 250",
       [](T& t) {
         // The resonance is taken from the full 1100 but added to the weakened strike: 853 + 550 =
         // 1403.
         t.Sword(MagicAttribute::Fire, 40).Index = 9;
         t.Equip(0)->Dynamic.ElementAdd = 300;
       }},
      {"Strike 1172 Fire 40 Ice 250",
       [](T& t) {
         t.Sword(MagicAttribute::Fire, 40).Index = 10;
         // Ice is cut to 250 before the resonance; 260 would have reached 30 percent. So 853 +
         // 1100 x 29 % = 1172.
         t.Equip(0, MagicAttribute::Ice)->Dynamic.ElementAdd = 260;
       }},
      {"Defense 30 Mental 16 MaxCP 10 MaxFire 50",
       [](T& t) {
         auto& spec = t.Unit(1).Spec;
         // Grinding makes 20 x 1.5 = 30 of this and leaves Mental at 16. The CP and the limit of
         // Fire come from the row for this unit.
         spec.Defense = 20;
         spec.Mental = 16;
         spec.GrindDefense = 1.5f;
       }},
      {"HP 126 CP 36 Fire 8", [](T& t) { ForHunters(t.Equip(0), 105, 30, 7); }},
      {"HP 105 CP 100 Fire 250",
       [](T& t) {
         // No class bonus here. CP stops at the maximum of 100 and Fire at its limit of 250, while
         // the 105 HP arrive in full.
         auto& state = t.Equip(0)->Dynamic;
         state.HpAdd = 105;
         state.CpAdd = 130;
         state.ElementAdd = 251;
       }},
      // Child chips pass on a tenth, each without its fraction.
      {"HP 9 CP 3",
       [](T& t) {
         t.Equip(0);
         t.Child(99, 35);
       }},
      {"HP 2",
       [](T& t) {
         t.Equip(0);
         t.Child(15);
         t.Child(15);
       }},
      {"Ice 57 MaxIce 50",
       [](T& t) {
         // With this ability the child passes on far more than a tenth: the class bonus makes 76.8
         // of its 64, and 57 arrive. The limit of Ice rises by 50 as well.
         t.Equip(0)->Static.Function = FunctionID::AllAttrPowerUp_AttrSssistance_MaxAttrUp;
         ForHunters(t.Child(0, 0, MagicAttribute::Ice), 0, 0, 64);
       }},
      {"Strike 40",
       [](T& t) {
         t.Equip(0);
         for (int i = 0; i < 2; ++i) t.Skill(LinkSkillFunctionID::PlayerParamUp1, AttackStrike, 10);
       }},
      {"Defense 61 Reflexes 61 Mental 61",
       [](T& t) {
         t.Equip(0);
         // Defence stands for three figures at once, as Attack does further down for strike,
         // firearm and technic.
         t.Skill(LinkSkillFunctionID::PlayerParamUp2, Defence, 10, 20);
       }},
      {"HP 189 Fire 12",
       [](T& t) {
         // The skills multiply on top of the class bonus: 105 x 1.2 x 1.5 = 189 HP, and 7 x 1.2 x
         // 1.5 = 12.6 Fire, shown as 12.
         ForHunters(t.Equip(0), 105, 0, 7);
         t.Skill(LinkSkillFunctionID::OriginalChipParamUp1, FunctionParamTypeID::HP, 50);
         t.Skill(LinkSkillFunctionID::OriginalChipParamUp1, AllElement, 50);
       }},
      {"MaxFire 20 MaxIce 20 MaxThunder 20 MaxWind 20 MaxLight 20 MaxDark 20",
       [](T& t) {
         t.Equip(0);
         t.Skill(LinkSkillFunctionID::MaximumAttrParamUp1, AllElement, 20.9f);
       }},
      {"Strike 20 FireArm 20 Technic 20",
       [](T& t) {
         t.Equip(0);
         t.Skill(LinkSkillFunctionID::AbilityLvPlayerParamUp1, Attack, 10, 5);
       }},
      // 16 x 1.2; the bonus element gets it before it is rounded.
      {"Fire 19 Dark 19",
       [](T& t) {
         auto& chip = ForHunters(t.Equip(0));
         Awake(chip, ChipAwakeningID::AttributeUp, 10, 2);
         Release(chip, WPCAbilityReleaseFunctionID::AttributeValueAdding, Dark, 0);
       }},
      {"HP 8 MaxCP 7 MaxFire 7",
       [](T& t) {
         // Each skill gives 1 + 2 x 3 = 7. The class bonus lifts HP to 8.4, shown as 8, but
         // doesn't reach the two limits.
         auto& chip = ForHunters(t.Equip(0));
         for (auto skill :
              {ChipAwakeningID::HPAdditionUp, ChipAwakeningID::InitialMaxCPUp, ChipAwakeningID::MaxAttributeUp})
           Awake(chip, skill, 1, 2);
       }},
      // The chip's own element once more for another one. It counts once, however often the chip has it.
      {"Fire 60 Dark 60",
       [](T& t) {
         // 50 x 1.2 = 60 for Fire and the same for Dark; counting both sources would make Dark
         // 120.
         auto& chip = ForHunters(t.Equip(0), 0, 0, 50);
         Awake(chip, ChipAwakeningID::BonusAttribute, 0, 0, Dark);
         Release(chip, WPCAbilityReleaseFunctionID::AttributeValueAdding, Dark, 0);
       }},
      {"CP 30",
       [](T& t) {
         Release(*t.Equip(0), WPCAbilityReleaseFunctionID::ParamUpValueAdding, FunctionParamTypeID::CP, 30.7f);
       }},
      {"Ice 30", [](T& t) { Release(*t.Equip(0), WPCAbilityReleaseFunctionID::ParamUpValueAdding, Ice, 30.7f); }},
      {"",
       [](T& t) {
         auto chip = t.Equip(0);
         Release(*chip, WPCAbilityReleaseFunctionID::ParamUpValueAdding, Ice, 30);
         // An effect that is present but not released adds nothing.
         chip->WPCAbiReleaseEffect->isRelease = false;
       }},
      // From the third slot to the third element after its own.
      {"Fire 31 Wind 31",
       [](T& t) {
         // The chip's own 10 and the awakened 16 are summed before the bonus: 26 x 1.2 = 31.2.
         // Three steps from Wind lead to Fire, as the elements start over after Dark.
         auto& chip = ForHunters(t.Equip(2, MagicAttribute::Wind), 0, 0, 10);
         chip.Static.Function = FunctionID::AttrPowerUp_EquipmentSlotBonusAttr_AvoidDeath;
         Awake(chip, ChipAwakeningID::AttributeUp, 10, 2);
       }},
  };
  for (auto& [changes, equip] : cases) {
    Equipment() = {};
    // One case raises the level to 94, which would spare later ones the loss they expect.
    Global::player->Amass.Level = 84;
    equip(*this);
    EXPECT_EQ(Changes(), changes);
  }
}

TEST_F(PaletteStatusTest, AFriendsChipAddsWithoutItsCompanion) {
  auto chip = OwnChip();
  chip->Spec.Element = MagicAttribute::Ice;
  Release(ForHunters(chip, 100, 0, 10), WPCAbilityReleaseFunctionID::ParamUpValueAdding, Ice, 30);
  auto& support = *Global::friend_->Equipment;
  support.Inventory->Item.Set(chip);
  support.Palette[0].Chip[0] = Slot(chip);
  EXPECT_EQ(Changes(), "");
  // The class bonus applies to the friend's chip, 100 x 1.2 and 10 x 1.2, but the released 30 of
  // Ice are left out.
  EXPECT_EQ(Changes(true), "HP 120 Ice 12");
}

TEST_F(PaletteStatusTest, ARateThatLosesNothingEnds) {
  Mastery_Level::Format rates;
  auto& row = rates.Information.emplace_back();
  row.Kind = 5;
  row.Type = 2;
  row.Index = 7;
  // A rate of 1 takes nothing away, so the full 900 arrive. The calculation must still come to an
  // end, or the test would hang.
  row.AttenuationRate = 1;
  rules.Add(RegulationID::Mastery_Level, rates);
  Deploy();
  Unit(1).Spec.Defense = 900;
  EXPECT_EQ(Changes(), "Defense 900");
}
