/*
 * Fills the regulation tables for raising pets and the names of their eggs, and makes egg items
 * out of the same short list. The Eggs table is all that the two functions share: AddPets takes
 * the names from it, MakeEggs the rarity and the values that are written into each item. As the
 * table is constant, neither function needs the other to have run before.
 */
#include "content/records/regulation_companion.hpp"
#include "content/records/text.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Contents::Regulation;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
// MakeEggs unpacks this struct by position, so a new field has to go into its binding as well, at
// the same place.
constexpr struct {
  const char* name;
  uint8_t rarity;
  int hp, strike, technic;
  bool hasHatched = false;
} Eggs[]{{"Speckled Egg", 3, 2, 1, 0}, {"Moss Egg", 4, 1, 0, 3, true}, {"Amber Egg", 7, 0, 6, 6}};
}  // namespace

// What pets become, and what they eat.
void AddPets(StandInContent& content) {
  Pet_FoodParameter::Format limits;
  for (int kind = 1; kind <= 2; ++kind) {
    auto& row = limits.Information.emplace_back();
    row.ID = kind;
    row.MaxLevel = 30;
    row.MaxHP = row.MaxStrike = row.MaxFireArm = row.MaxTechnic = row.MaxSkill = 50;
  }
  content.regulation.Add(Contents::RegulationID::Pet_FoodParameter, limits);

  Pet_BaseSetting::Format levels;
  // Level 0 has a row too, which makes 31 of them: its ExpMax is 50, that of level 30 is 50 + 25 *
  // 30 = 800.
  for (int level = 0; level <= 30; ++level) {
    auto& row = levels.Information.emplace_back();
    row.Level = level;
    row.ExpMax = 50 + 25 * level;
  }
  content.regulation.Add(Contents::RegulationID::Pet_BaseSetting, levels);

  constexpr int elements = 7, values = 5, rarest = 15;
  Pet_SynthesisChipSetting::Format chips;
  Pet_SynthesisExpParameter::Format exps;
  for (int isLimitBroken : {0, 1})
    for (int rarity = 1; rarity <= rarest; ++rarity) {
      for (int element = 0; element <= elements; ++element) {
        auto& row = chips.Information.emplace_back();
        row.Rarety = rarity;
        row.Element = element;
        row.IsLimitBreak = isLimitBroken;
        // Eight elements share five values, so the count starts again: element 4 gets 4, element 5
        // gets 0 and element 7 gets 2.
        row.StatusType = element % values;
        // Whole numbers only: rarity 3 still adds 1, rarity 4 adds 2 and rarity 15 adds 4.
        row.AddValue = 1 + rarity / 4;
      }
      for (auto kind : {KindID::Chip, KindID::PetEgg}) {
        auto& row = exps.Information.emplace_back();
        row.Kind = static_cast<int>(kind);
        row.Rarety = rarity;
        row.IsLimitBreak = isLimitBroken;
        row.AddExp = (kind == KindID::PetEgg ? 30 : 15) * rarity;
      }
    }
  content.regulation.Add(Contents::RegulationID::Pet_SynthesisChipSetting, chips);
  content.regulation.Add(Contents::RegulationID::Pet_SynthesisExpParameter, exps);

  Contents::Text::Item::Format names;
  // The last part of the key counts from 1, so the Speckled Egg at index 0 is named under 1.
  for (std::size_t i = 0; i < std::size(Eggs); ++i)
    AddRow<Contents::Text::Assign::Type4Int>(
        names, std::vector{static_cast<int>(KindID::PetEgg), static_cast<int>(TypeID::Egg), 0, static_cast<int>(i + 1)},
        Eggs[i].name);
  content.text.Add(Contents::TextID::Item_Pet_Egg, names);
}

std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeEggs() {
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> eggs;
  for (std::size_t i = 0; i < std::size(Eggs); ++i) {
    const auto& [name, rarity, hp, strike, technic, hasHatched] = Eggs[i];
    // This reference holds only until the next emplace_back, which may move the eggs.
    auto& egg = eggs.emplace_back(MakeItem(KindID::PetEgg, TypeID::Egg, i));
    egg.rarity = rarity;
    egg.exparams = Ref<Tarvex::Common::O::Item::CharaItemExParams>(New<Tarvex::Common::O::Item::PetEggParams>());
    ItemSerializer::WriteWords(
        Parameter::Item::PetEgg::Dynamic{
            .IsHatching = hasHatched, .PetLv = 1, .AddHP = hp, .AddStrike = strike, .AddTechnic = technic},
        egg);
  }
  return eggs;
}
