#include "content/records/regulation_equipment.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/item_extras.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

namespace {
// Abilities of weapons and units. They are known by their family and their place in it.
constexpr struct {
  const char* name;
  int strike;
} Abilities[]{{"Might I", 10}, {"Might II", 20}, {"Might III", 30}};
constexpr int Booster = 1, FamilySize = 512;
}  // namespace

void AddMarket(StandInContent& content) {
  Contents::Text::Explain::Format names;
  Contents::Regulation::Element_Booster::Format rules;
  for (int id = 1; auto& [name, strike] : Abilities) {
    AddRow<Contents::Text::Assign::TypeInt>(names, id, name);
    auto& rule = rules.Information.emplace_back();
    rule.ID = id;
    rule.Level = static_cast<uint8_t>(id);
    rule.Strike = static_cast<int16_t>(strike);
    ++id;
  }
  Contents::Regulation::GWeapon_List::Format gammaWeapons;
  auto& listed = gammaWeapons.Information.emplace_back().MasterNo;
  for (auto& item : MakeFirstItems()) {
    const auto* weapon = dynamic_cast<const Tarvex::Common::O::Item::WeaponExParams*>(item.exparams.get());
    if (weapon && weapon->gammaflag) listed.push_back(static_cast<uint64_t>(item.masterno));
  }
  content.regulation.Add(Contents::RegulationID::GWeapon_List, gammaWeapons);
  content.text.Add(Contents::TextID::Explain_Element_Booster, names);
  content.regulation.Add(Contents::RegulationID::Element_Booster, rules);
}

std::string MarketAbilities() {
  std::string list;
  for (int id = 1; id <= std::ssize(Abilities); ++id) list += std::to_string(Booster * FamilySize + id) + "\n";
  return list;
}

std::string MarketProducts() {
  std::string list;
  for (auto& item : MakeFirstItems())
    if (ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind != Definition::Item::KindID::Chip)
      list += std::to_string(item.masterno) + "\n";
  return list;
}
