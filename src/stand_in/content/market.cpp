/*
 * Supplies the market with abilities, the list of gamma weapons and the numbers of what can be
 * traded. An ability has an id, its place in Abilities plus one, and a code that also holds its
 * family. The tables use the id, while weapons and the list of MarketAbilities use the code.
 */
#include "content/records/regulation_equipment.hpp"
#include "model/item/master_no.hpp"
#include "model/item/weapon.hpp"
#include "model/item/words.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

namespace {
// Abilities of weapons. They are known by their family and their place in it.
constexpr struct {
  const char* name;
  int strength;
} Abilities[]{{"Might I", 10}, {"Might II", 20}, {"Might III", 30}};
// The code is family * 512 + id, so Might II is 512 + 2 = 514.
constexpr int Booster = 1, FamilySize = 512;
}  // namespace

void AddMarket(StandInContent& content) {
  Contents::Text::Explain::Format names;
  Contents::Regulation::Element_Booster::Format rules;
  // Ids begin with 1; AddAbilities takes the one off again to find the row.
  for (int id = 1; auto& [name, strength] : Abilities) {
    AddRow<Contents::Text::Assign::TypeInt>(names, id, name);
    auto& rule = rules.Information.emplace_back();
    rule.ID = id;
    rule.Level = static_cast<uint8_t>(id);
    rule.Strike = rule.FireArm = rule.Technic = static_cast<int16_t>(strength);
    ++id;
  }
  Contents::Regulation::GWeapon_List::Format gammaWeapons;
  auto& listed = gammaWeapons.Information.emplace_back().MasterNo;
  for (auto& item : MakeFirstItems()) {
    // The cast gives null for whatever is no weapon, and such items are passed over.
    const auto* weapon = dynamic_cast<const Tarvex::Common::O::Item::WeaponExParams*>(item.exparams.get());
    if (weapon && weapon->gammaflag) listed.push_back(static_cast<uint64_t>(item.masterno));
  }
  content.regulation.Add(Contents::RegulationID::GWeapon_List, gammaWeapons);
  content.text.Add(Contents::TextID::Explain_Element_Booster, names);
  content.regulation.Add(Contents::RegulationID::Element_Booster, rules);
}

// Clients only list abilities: what they do has to be among the weapon's figures.
void AddAbilities(Tarvex::Common::O::Item::CharaItemCommon& weapon, const std::vector<int>& abilities) {
  using namespace Tarvex::Common::O::Item;
  Parameter::Item::Weapon::Dynamic state;
  ItemSerializer::ReadWords(weapon, state);
  // Changes are made to a copy, as others may hold the same extras. The cast throws if the item is
  // no weapon.
  auto extras = New<WeaponExParams>(dynamic_cast<const WeaponExParams&>(*weapon.exparams));
  for (std::size_t i = 0; i < abilities.size(); ++i) {
    // Fills the places from the first on, over what was there; at() throws if there are more
    // abilities than places.
    state.ElementCodes.at(i) = static_cast<uint16_t>(Booster * FamilySize + abilities[i]);
    // Raises both ends of each figure the weapon has: Oak Blade with Might II goes from 30-60 to
    // 50-80, and its zeros stay zero.
    const int strength = Abilities[abilities[i] - 1].strength;
    for (auto [least, most] : {std::pair{&extras->minstrike, &extras->maxstrike},
                               {&extras->minfirearm, &extras->maxfirearm},
                               {&extras->mintechnic, &extras->maxtechnic}})
      if (*most > 0) {
        *least += strength;
        *most += strength;
      }
  }
  ItemSerializer::WriteWords(state, weapon);
  weapon.exparams = Ref<CharaItemExParams>(extras);
}

std::string MarketAbilities() {
  std::string list;
  // Gives 513, 514 and 515, each with a line break after it.
  for (int id = 1; id <= std::ssize(Abilities); ++id) list += std::to_string(Booster * FamilySize + id) + "\n";
  return list;
}

std::string MarketProducts() {
  std::string list;
  // Chips are left out; all other first items are listed by master number.
  for (auto& item : MakeFirstItems())
    if (ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind != Definition::Item::KindID::Chip)
      list += std::to_string(item.masterno) + "\n";
  return list;
}
