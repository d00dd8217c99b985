#include <algorithm>
#include <map>

#include "content/records/regulation_chip.hpp"
#include "content/records/text.hpp"
#include "content/text_database.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "model/item/words.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Contents::Text;
using Definition::Item::KindID;
using Definition::Item::TypeID;

namespace {
constexpr int AbilityID = 1;  // all chips have it

// What there is in this world. Its index is its place here, from 1.
constexpr struct {
  TypeID type;
  const char* name;
  int rarity, element, cost;
} Chips[]{{TypeID::SpecialVessa, "Ember", 3, 1, 6}, {TypeID::SpecialVessa, "Frost", 3, 2, 6},
          {TypeID::Darker, "Night", 5, 6, 9},       {TypeID::Darker, "Thorn", 2, 6, 4},
          {TypeID::Native, "Grove", 4, 4, 7},       {TypeID::Dragon, "Scale", 7, 1, 12},
          {TypeID::Mecha, "Relay", 4, 3, 8},        {TypeID::Item, "Bread", 1, 0, 2},
          {TypeID::Extra, "Tower", 10, 5, 15},      {TypeID::Legend, "Star", 13, 5, 20}};
constexpr struct {
  const char* name;
  int carryable, count;
} Medicine[]{{"Small Tonic", 10, 10}, {"Large Tonic", 10, 4}, {"Star Drop", 5, 2}};

CharaItemCommon MakeItem(KindID kind, TypeID type, std::size_t place) {
  CharaItemCommon item;
  const auto index = static_cast<uint16_t>(place + 1);
  item.masterno = ItemSerializer::MasterNO::MasterNOToLong({kind, type, {}, index});
  item.sortindex = index;
  item.icon = "0";
  return item;
}
}  // namespace

void AddItems(StandInContent& content) {
  std::map<Contents::TextID, Name::Format> chips;
  for (std::size_t i = 0; i < std::size(Chips); ++i) {
    const auto table = Database::GetTextID(KindID::Chip, Chips[i].type, 0);
    AddRow<Assign::TypeInt>(chips[table], static_cast<int>(i + 1), Chips[i].name);
  }
  AddRow<Assign::TypeInt>(chips[Contents::TextID::Name_Chip_ActiveName], AbilityID, "Steady Hand");
  for (auto& [id, table] : chips) content.text.Add(id, table);

  Contents::Regulation::Chip_AbilityParameter::Format abilities;
  auto& ability = abilities.Information.emplace_back();
  ability.ID = ability.AbilityID = AbilityID;
  ability.MaxLV = 5, ability.Type = 1;
  ability.LimitWeapons.assign(18, true);
  content.regulation.Add(Contents::RegulationID::Chip_AbilityActiveParameter, abilities);

  Item::Format medicine;
  for (std::size_t i = 0; i < std::size(Medicine); ++i)
    AddRow<Assign::Type4Int>(medicine,
                             std::vector{static_cast<int>(KindID::Stack), static_cast<int>(TypeID::StackRecovery), 0,
                                         static_cast<int>(i + 1)},
                             Medicine[i].name);
  content.text.Add(Contents::TextID::Item_Stack_Heal, medicine);
}

std::vector<CharaItemCommon> MakeFirstItems() {
  constexpr int64_t firstNumber = 20000001;
  std::vector<CharaItemCommon> items;
  for (std::size_t i = 0; i < std::size(Chips); ++i) {
    const auto& chip = Chips[i];
    auto& item = items.emplace_back(MakeItem(KindID::Chip, chip.type, i));
    item.rarity = static_cast<uint8_t>(chip.rarity);
    ItemSerializer::WriteWords(Parameter::Item::Chip::Dynamic{.Level = 1, .AbilityLevel = 1}, item);
    auto extras = New<ChipExParams>();
    extras->cost = chip.cost;
    extras->element = chip.element;
    extras->maxlevel = 30;
    extras->abilityid = AbilityID;
    extras->leveluptable = extras->paramuptable = 1;
    extras->elementbase = 10 + chip.rarity, extras->hpbase = 5 * chip.rarity, extras->cpbase = chip.rarity;
    item.exparams = Ref<CharaItemExParams>(extras);
  }
  for (std::size_t i = 0; i < std::size(Medicine); ++i) {
    auto& item = items.emplace_back(MakeItem(KindID::Stack, TypeID::StackRecovery, i));
    ItemSerializer::WriteWords(Parameter::Item::Stack::Dynamic{.Count = static_cast<int16_t>(Medicine[i].count)}, item);
    auto extras = New<StackHealExParams>();
    extras->carryable = Medicine[i].carryable;
    item.exparams = Ref<CharaItemExParams>(extras);
  }
  for (std::size_t i = 0; i < items.size(); ++i) items[i].itemno = firstNumber + static_cast<int64_t>(i);
  return items;
}
