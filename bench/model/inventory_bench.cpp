/*
 * Times how an account record becomes an inventory, and how one item is found in it. DeployContent
 * must run first, as it deploys the texts and rules for the items; it collects tables in one File
 * for each group. MakeAccount then builds the record with items numbered from 1 and their states
 * written by ItemSerializer. Conversion is repeated on the same record, while the search uses an
 * inventory built before the loop.
 */
#include <benchmark/benchmark.h>

#include "content/regulation_database.hpp"
#include "content/serializer.hpp"
#include "content/text_database.hpp"
#include "model/item/addon.hpp"
#include "model/item/chip.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"

using namespace Contents;
using namespace Tarvex::Common::O::Item;
using Definition::Item::KindID;

namespace {

// Gathers the tables of one group, which the enumeration ID selects. Add encodes its table at
// once, so later changes to that table have no effect, and Deploy ends the program on failure.
template <class ID>
struct File {
  void Add(ID id, const DependenceRoot::Format& table) {
    const auto& info = Records::ClassOf(table);
    General::Information& entry = file.Information.emplace_back();
    entry.AssignID = static_cast<int>(id);
    // A kind's number in its base counts on from the base's own members and starts at 1: with 2
    // members, the first kind has number 3 and gets type 3 - 2 - 1 = 0.
    entry.TypeID = static_cast<int>(info.numberInBase - info.base->members.size()) - 1;
    entry.Buffers = Serializer::SerializeMemory(table);
  }
  void Deploy() {
    file.Version = "1_0";
    Group& group = General::Database::Of(Lookup::GroupOf(ID()));
    if (!group.CreateGeneralFromMemory(Serializer::SerializeMemory(file)) || !group.Deploy()) std::abort();
  }
  General::Format file;
};

// A table of names with a row for each key.
template <class Key, class Row, class KeyOf>
Text::Table<Row> Names(int count, KeyOf keyOf) {
  Text::Table<Row> table;
  for (int i = 0; i < count; ++i) {
    auto key = New<Key>();
    key->Param = keyOf(i);
    Row& row = table.Information.emplace_back();
    row.Assign = Ref<Text::Base::Assign>(key);
    row.Name = "A name of the usual length " + std::to_string(i);
  }
  return table;
}

// The item index in MakeAccount is i % 1000, written out there, so it must follow a change here.
constexpr int ItemsOfAType = 1000;

// Every weapon, unit, stack and chip has a name, every ability a name and a rule.
void DeployContent() {
  File<TextID> texts;
  for (auto [kind, types] : {std::pair(KindID::Weapon, 18), {KindID::Addon, 4}, {KindID::Stack, 47}})
    for (int type = 1; type <= types; ++type)
      if (TextID table = Text::Database::GetTextID(kind, type); table != TextID{-1})
        texts.Add(table, Names<Text::Assign::Type4Int, Text::Item::Information>(
                             ItemsOfAType, [type, kind = static_cast<int>(kind)](int index) {
                               // Kind, type, zero and index are the four 16-bit parts of a
                               // masterno, from the lowest up.
                               return std::vector{kind, type, 0, index};
                             }));
  for (int type = 1; type <= 12; ++type)
    texts.Add(Text::Database::GetTextID(KindID::Chip, type),
              Names<Text::Assign::TypeInt, Text::Name::Information>(ItemsOfAType, [](int index) { return index; }));
  texts.Add(TextID::Explain_Element_Booster,
            Names<Text::Assign::TypeInt, Text::Explain::Information>(512, [](int id) { return id; }));
  texts.Add(TextID::Name_Chip_ActiveName,
            Names<Text::Assign::TypeInt, Text::Name::Information>(ItemsOfAType, [](int id) { return id; }));
  texts.Deploy();

  File<RegulationID> rules;
  Regulation::Element_Booster::Format boosters;
  for (int id = 0; id < 512; ++id) boosters.Information.emplace_back().ID = id;
  rules.Add(RegulationID::Element_Booster, boosters);
  Regulation::Grind_Magnification::Format grinds;
  for (const char* tag : {"weapon_01", "weapon_04", "weapon_07", "weapon_10", "weapon_11", "weapon_12", "weapon_13",
                          "addon_01", "addon_04", "addon_07", "addon_10", "addon_11", "addon_12"}) {
    auto& row = grinds.Information.emplace_back();
    row.Assign = tag;
    // The count comes first: 35 characters of value 3, not of the digit.
    row.Val = std::string(35, 3);
  }
  rules.Add(RegulationID::Grind_Magnification, grinds);
  Regulation::Chip_AbilityParameter::Format abilities;
  for (int id = 0; id < ItemsOfAType; ++id) {
    auto& row = abilities.Information.emplace_back();
    row.ID = id, row.Type = 1;
    row.LimitWeapons.resize(22, true), row.BonusClasses.resize(14, true);
  }
  rules.Add(RegulationID::Chip_AbilityActiveParameter, abilities);
  Regulation::Chip_AbilityLevelBonusParameter::Format bonus;
  // Here Information is a single record behind a reference, not a list, so it has to be made.
  bonus.Information = New<Regulation::Chip_AbilityLevelBonusParameter::Information>();
  rules.Add(RegulationID::Chip_AbilityLevelBonusParameter, bonus);
  Regulation::Chip_GrowthParameter::Format growth;
  for (int level = 1; level <= 100; ++level) {
    auto& row = growth.Information.emplace_back();
    row.LV = static_cast<uint8_t>(level);
    // Levels 1 to 100 and 20 columns cover the Level and paramuptable that MakeAccount gives to
    // chips.
    row.Attributes = row.HPs = row.CPs = std::vector(20, level);
  }
  rules.Add(RegulationID::Chip_GrowthParameter, growth);
  rules.Deploy();
}

// Two fifths each are weapons and units with all their abilities, the rest are stacks.
Tarvex::Common::O::Character::CharaDetailInfo MakeAccount(int items, int chips) {
  Tarvex::Common::O::Character::CharaDetailInfo detail;
  detail.packMax = 255;
  detail.chipPackMax = 5000;
  for (int i = 0; i < items + chips; ++i) {
    auto add = [&](KindID kind, int types, Ref<CharaItemExParams> extras, auto state) {
      auto& record = detail.itemsInPack.emplace_back();
      record.itemno = i + 1;
      // For i = 20 and 17 types this holds the kind, type 1 + 20 % 17 = 4 and index 20, which
      // matches the name key {kind, 4, 0, 20}.
      record.masterno = static_cast<int64_t>(kind) + (int64_t{1 + i % types} << 16) + (int64_t{i % 1000} << 48);
      record.icon = "1010001";
      record.rarity = static_cast<uint8_t>(1 + i % 13);
      record.exparams = std::move(extras);
      // The low nine bits of the codes run through 0 to 511, the ids of the boosters in
      // DeployContent; with i = 3 the slots would get 516, 517 and so on. States without such
      // codes skip this at compile time.
      if constexpr (requires { state.ElementCodes; })
        for (int slot = 0; uint16_t & code : state.ElementCodes) code = static_cast<uint16_t>(512 + (i + ++slot) % 512);
      ItemSerializer::WriteWords(state, record);
    };
    if (i >= items) {
      auto extras = New<ChipExParams>();
      extras->abilityid = i % ItemsOfAType;
      extras->paramuptable = 1 + i % 20;
      Parameter::Item::Chip::Dynamic chip;
      chip.Level = 1 + i % 100;
      chip.AbilityLevel = 1 + i % 10;
      add(KindID::Chip, 8, extras, chip);
    } else if (i % 5 < 2)
      add(KindID::Weapon, 17, New<WeaponExParams>(), Parameter::Item::Weapon::Dynamic());
    else if (i % 5 < 4)
      add(KindID::Addon, 4, New<AddonExParams>(), Parameter::Item::Addon::Dynamic());
    else
      add(KindID::Stack, 3, New<StackToolExParams>(), Parameter::Item::Stack::Dynamic());
  }
  return detail;
}

void ConvertAccount(benchmark::State& state) {
  DeployContent();
  const auto detail = MakeAccount(5000, 3000);
  for (auto _ : state) benchmark::DoNotOptimize(ItemSerializer::Inventory::SetupParameter(detail));
}

void FindOneItem(benchmark::State& state) {
  DeployContent();
  const auto inventory = ItemSerializer::Inventory::SetupParameter(MakeAccount(5000, 3000));
  // Goes through 2 to 8000 and then 1, so each number searched for is one that MakeAccount gave to
  // its 5000 items and 3000 chips.
  for (int64_t number = 0; auto _ : state) benchmark::DoNotOptimize(inventory->Item.Find(++number % 8000 + 1));
}

}  // namespace

BENCHMARK(ConvertAccount)->Unit(benchmark::kMillisecond);
BENCHMARK(FindOneItem);
