/*
 * Checks the score that Evaluate gives a palette. The fixture deploys small rating tables and
 * prepares a bare palette; a case adds chips or a weapon to it and states the whole score. That
 * score is the attack after its factors plus HP, CP and the elements, so the bare palette yields
 * 500 + 1000 + 50 + 6 x 10 = 1610, and the gain over 1610 shows what an ability was worth. Slots
 * are worked through in order, so the place of a chip matters as well as its values.
 */
#include "content/records/regulation_battle.hpp"
#include "status/deck_evaluation/evaluator.hpp"
#include "support/item_test.hpp"

using namespace Contents::Regulation;
using namespace DeckEvaluation;
using Contents::RegulationID;
using Definition::FunctionID;
using Definition::MagicAttribute;
using enum Definition::FunctionParamTypeID;
using Type = Definition::FunctionParamTypeID;

namespace {

struct DeckEvaluationTest : ItemTest {
  DeckEvaluationTest() {
    DeckEvaluation_Rank::Format ranks;
    for (auto [score, rank] : {std::pair(1700, 2), {1600, 3}}) {
      auto& row = ranks.Information.emplace_back();
      row.Score = score;
      row.Rank = rank;
    }
    rules.Add(RegulationID::DeckEvaluation_Rank, ranks);
    DeckEvaluation_AuxiliaryEffect::Format auxiliary;
    for (int id : {6, 7, 24}) {  // A full effect doubles the damage. Less damage taken doesn't count.
      auto& row = auxiliary.Information.emplace_back();
      row.ID = id;
      row.Magnification = 0.1f;
      // Caps the effect and serves as its full measure: a value of 25 is half of 50 and raises the
      // attack from 500 to 750.
      row.Max = 50;
    }
    rules.Add(RegulationID::DeckEvaluation_AuxiliaryEffect, auxiliary);
    DeckEvaluation_PATEEvaluation::Format arts;
    auto& art = arts.Information.emplace_back();
    art.ID1 = static_cast<int>(FunctionID::PhotonArts);
    art.ID2 = 1003;
    art.PATEMagnification = 1.5f;
    rules.Add(RegulationID::DeckEvaluation_PATEEvaluation, arts);
    DeckEvaluation_TimeEvaluation::Format growth;
    auto& row = growth.Information.emplace_back();
    row.ID = static_cast<int>(FunctionID::ConsecutivePowerUp_MotionUp);
    row.Magnification = 1.2f;
    rules.Add(RegulationID::DeckEvaluation_TimeEvaluation, growth);
    Deploy();

    palette.HP = 1000;
    palette.CP = 50;
    palette.MaxCP = 100;
    // Num counts towards the score and Max limits it, so one element can gain at most 90 unless
    // its limit rises.
    palette.elements.fill({.Num = 10, .Max = 100});
    // The first figure counts without a technique, the third with one: 300 + 1000 + 50 + 60 =
    // 1410.
    palette.attack = {500, 400, 300};
  }

  // A chip whose ability is doubled in the first slot.
  static Ref<Chip> Make(FunctionID function, std::array<float, 3> values, Type type1, Type type2) {
    auto chip = New<Chip>();
    auto& rules = chip->Static;
    rules.Function = function;
    rules.FunctionParamType1 = rules.FunctionBoostParamType1 = type1;
    rules.FunctionParamType2 = rules.FunctionBoostParamType2 = type2;
    rules.FunctionParam1 = values[0];
    rules.FunctionParam2 = values[1];
    rules.FunctionParam3 = values[2];
    // Only the first value is doubled, so 20 percent become 40 in slot 0, while the other two
    // values work the same in all slots.
    rules.FunctionBoostParam1 = values[0] * 2;
    rules.FunctionBoostParam2 = values[1];
    rules.FunctionBoostParam3 = values[2];
    chip->Spec.Element = MagicAttribute::Fire;
    return chip;
  }
  Chip& Equip(std::size_t slot, FunctionID function, std::array<float, 3> values, Type type1 = {}, Type type2 = {}) {
    return *(palette.chips[slot] = Make(function, values, type1, type2));
  }
  Chip& Link(std::size_t slot, MagicAttribute element) {
    palette.linkChips[slot].push_back(Make({}, {}, {}, {}));
    palette.linkChips[slot].back()->Spec.Element = element;
    return *palette.linkChips[slot].back();
  }

  Configuration palette;
};

struct Case {
  const char* what;
  int64_t score;
  std::function<void(DeckEvaluationTest&)> equip;
};

}  // namespace

// With bare hands and no chip: attack 500, HP 1000, CP 50 and six elements of 10.
TEST_F(DeckEvaluationTest, CountsWhatWorksTogether) {
  using T = DeckEvaluationTest;
  using enum FunctionID;
  const Case cases[] = {
      {"nothing", 1610, [](T&) {}},
      {"20 % more damage", 1710, [](T& t) { t.Equip(1, AtkPowerUp_ReductHp, {20}); }},
      {"stronger in the first slot", 1810, [](T& t) { t.Equip(0, AtkPowerUp_ReductHp, {20}); }},
      {"the same twice is added", 1810,
       [](T& t) {
         // The percentages are added first: 500 x 1.4 = 700.
         t.Equip(1, AtkPowerUp_ReductHp, {20});
         t.Equip(2, AtkPowerUp_ReductHp, {20});
       }},
      {"different factors multiply", 1770,
       [](T& t) {
         // 500 x 1.2 x 1.1 = 660, whereas a sum of 30 percent would give 650.
         t.Equip(1, AtkPowerUp_ReductHp, {20});
         t.Equip(2, AddDamage, {10});
       }},
      {"what strengthens added damage needs some", 1610,
       [](T& t) {
         t.Equip(1, ParamUp_AddDamageUp, {0, 0, 10}, Fire);
       }},
      {"and strengthens that of each chip", 1810,
       [](T& t) {
         // Each AddDamage chip rises from 10 to 20 percent, which makes 40 together.
         t.Equip(1, ParamUp_AddDamageUp, {0, 0, 10}, Fire);
         t.Equip(2, AddDamage, {10});
         t.Equip(3, AddDamage, {10});
       }},
      {"attack counts by 23 %", 1633, [](T& t) { t.Equip(1, ParamUp, {100}, Attack); }},
      {"elements rise to their limit", 1700, [](T& t) { t.Equip(1, ParamUp, {200}, Fire); }},
      {"which can rise too", 1630 + 90,
       [](T& t) {
         // The limit of Fire goes from 100 to 120, so Fire gains 110 instead of 90.
         t.Equip(1, SpPowerUp3_EffectiveRace_MaxAttrUp, {0, 0, 20}, AtkPowerUpCoeff);
         t.Equip(2, ParamUp, {200}, Fire);
       }},
      {"later chips gain from earlier ones", 1610 + 30 + 200,
       [](T& t) {
         // Fire is at 40 when slot 2 is reached; at one percent per point that adds 200 to the
         // attack.
         t.Equip(1, ParamUp, {30}, Fire);
         t.Equip(2, AttrAtkPowerUp, {0, 1, 1}, Fire);
       }},
      {"but not the other way", 1610 + 30 + 50,
       [](T& t) {
         // Slot 2 is filled first to show that slots and not calls set the order: slot 1 still
         // sees Fire at 10, which adds only 50.
         t.Equip(2, ParamUp, {30}, Fire);
         t.Equip(1, AttrAtkPowerUp, {0, 1, 1}, Fire);
       }},
      {"content that divides by nothing", 1610,
       [](T& t) {
         // The third value is a divisor; with 0 the ability yields nothing and the score stays
         // usable.
         t.Equip(1, AttrAtkPowerUp, {0, 1, 0}, Fire);
       }},
      {"half of what saves CP", 1860, [](T& t) { t.Equip(1, ReduceCP, {25}); }},
      {"every percent of it", 1810, [](T& t) { t.Equip(1, ReduceCP, {20}); }},
      {"never more than all of it", 2110, [](T& t) { t.Equip(1, ReduceCP, {80}); }},
      {"of what speeds up only the best", 1860,
       [](T& t) {
         t.Equip(1, ParamUp_MotionUp, {0, 25}, Fire);
         t.Equip(2, ParamUp_MotionUp, {0, 10}, Fire);
       }},
      {"protection doesn't count", 1610, [](T& t) { t.Equip(1, DamageCut, {50}); }},
      {"a photon art of its rarity", 2050,
       [](T& t) {
         // The art replaces the plain attack: 500 x 1.88 = 940, and 940 + 1110 = 2050.
         t.Equip(1, PhotonArts, {1003, 250});
       }},  // 1.88
      {"techniques attack with their own figure", 1410, [](T& t) { t.Equip(1, Technic, {5}); }},
      {"another weapon's ability", 1610, [](T& t) { t.Equip(1, WeaponPowerUp_AutoRecoverHP, {50}, Sword); }},
      {"an ability for the weapon", 1860,
       [](T& t) {
         t.palette.weapon = New<Parameter::Item::Weapon::BaseData>();
         t.palette.weapon->Static.WeaponType = Definition::WeaponType::Sword;
         t.Equip(1, WeaponPowerUp_AutoRecoverHP, {50}, Sword);
       }},
      {"for each chip of an element", 1710,
       [](T& t) {
         // The chip counts itself, and Make gives chips Fire by default: two of them at 10 percent
         // each.
         t.Equip(1, AtkPowerUp_MotionUp, {10}, Fire);
         t.Equip(2, DamageCut, {});
       }},
      {"and of those that awakening adds", 1760,
       [](T& t) {
         auto& skill = t.Equip(1, AtkPowerUp_MotionUp, {10}, Fire).Awakening.Skills.emplace_back();
         // Adds Ice to the Fire that the ability counts, so all three chips match and give 30
         // percent.
         skill.SkillId = Definition::ChipAwakeningID::FunctionParamTypeAdd1;
         skill.FunctionType = Ice;
         t.Equip(2, DamageCut, {});
         t.Equip(3, DamageCut, {}).Spec.Element = MagicAttribute::Ice;
       }},
      {"for the chip on it", 1710,
       [](T& t) {
         // Gains from the Fire chip linked to its own slot; the Ice chip is linked to slot 2 and
         // stays out.
         t.Equip(1, AtkPowerUp_DamageCut_MaximumParamUp, {0, 0, 100}, Fire, Ice);
         t.Link(1, MagicAttribute::Fire);
         t.Link(2, MagicAttribute::Ice);
       }},
      {"what grows from hit to hit", 1610 + 120,  // 10 * 1.2 + 12
       [](T& t) {
         t.Equip(1, ConsecutivePowerUp_MotionUp, {12, 10});
       }},
  };
  // The cases put new chips and weapons into the palette and don't alter shared ones, so assigning
  // this copy back undoes a case fully.
  const Configuration bare = palette;
  for (auto& test : cases) {
    SCOPED_TRACE(test.what);
    palette = bare;
    test.equip(*this);
    EXPECT_EQ(Evaluate(palette).EvaluationScore, test.score);
  }
}

TEST_F(DeckEvaluationTest, GradesTheScore) {
  EXPECT_EQ(Evaluate(palette).Rank, RankID::C);
  // The score becomes 1610 + 90 = 1700, which meets the limit exactly, so a limit is inclusive.
  palette.HP = 1090;  // just enough
  EXPECT_EQ(Evaluate(palette).Rank, RankID::B);
}

// Every ability of the table can be rated, with empty content too.
TEST_F(DeckEvaluationTest, RatesEveryAbility) {
  for (int function = 0; function <= static_cast<int>(FunctionID::Technic); ++function)
    for (Type type : {Dummy, Fire, WeakPointElement, AllElement, ElementKind, PTStrengthenCoeff, ChipClass}) {
      palette.chips = {};
      // Each of the three values is 0 in one of the two chips, which tries divisors and limits of
      // nothing. Slot 0 takes the boosted values, slot 3 the ordinary ones.
      Equip(0, static_cast<FunctionID>(function), {10, 0, 0}, type, type);
      Equip(3, static_cast<FunctionID>(function), {0, 10, 20}, type, type).Spec.Element = MagicAttribute::None;
      const auto score = Evaluate(palette).EvaluationScore;
      EXPECT_TRUE(score > 0 && score < 1000000) << function << " " << static_cast<int>(type) << ": " << score;
    }
}
