/*
 * Looks up which chips boost a weapon and picks the row whose chip is in a palette.
 * CalcGearmaidBoost has to run first, since it fills the list that GetGearmaidBoostParameter
 * searches; before that, or for a null weapon, the search finds nothing. GainsOf needs no such
 * preparation and turns a single row into named amounts.
 */
#include "status/gearmaid_boost.hpp"

#include "base/sort.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

namespace GameCalc {

bool GearmaidBoost::CalcGearmaidBoost(const Ref<Parameter::Item::Weapon::BaseData>& weapon) {
  GearmaidBoostInformationList.clear();
  if (!weapon) return false;
  GearmaidBoostInformationList = Contents::Regulation::Database::GetInformationListByWeaponIndex_GearmaidBoost(
      weapon->Kind, weapon->Type, weapon->Sub, weapon->Index);
  Sort(GearmaidBoostInformationList, [](auto& a, auto& b) { return Compare(a->Chip_Index, b->Chip_Index); });
  return !GearmaidBoostInformationList.empty();
}

// Slots are the outer loop, so with several matching chips the first slot of the palette decides,
// not the order of the list. Disabled slots and chips of index 0 are passed over.
GearmaidBoost::Row GearmaidBoost::GetGearmaidBoostParameter(const Parameter::Item::EquipmentPalette& palette) const {
  for (auto& slot : palette.Chip) {
    auto chip = slot.Enable ? Global::item->Item(slot.ItemNO) : nullptr;
    if (!chip || chip->Index == 0) continue;
    for (auto& row : GearmaidBoostInformationList)
      if (row->Chip_Kind == static_cast<int>(chip->Kind) && row->Chip_Type == static_cast<int>(chip->Type) &&
          row->Chip_Sub == static_cast<int>(chip->Sub) && row->Chip_Index == chip->Index)
        return row;
  }
  return nullptr;
}
GearmaidBoost::Row GearmaidBoost::GetGearmaidBoostParameter(int palette) const {
  return GetGearmaidBoostParameter(Global::player->Equipment->PaletteAt(palette));
}

// Starts with the fixed mastery entry and appends only positive figures: a row with Strike 30 and
// the rest 0 gives Mastary 100 and AddStrike 30.
std::vector<std::pair<std::string, int>> GearmaidBoost::GainsOf(
    const Contents::Regulation::Gearmaid_Boost::Information& row) {
  constexpr int fullMastery = 100;
  std::vector<std::pair<std::string, int>> gains{{"Mastary", fullMastery}};
  // At least one entry must spell out std::pair, because the element type of the list is deduced
  // from it.
  for (auto& [name, value] : {std::pair{"Strike", row.Strike},
                              {"FireArm", row.FireArm},
                              {"Technic", row.Technic},
                              {"Skill", row.Skill},
                              {"Defense", row.Defense},
                              {"Reflexes", row.Reflexes},
                              {"Mental", row.Mental},
                              {"HP", row.HP},
                              {"CP", row.CP},
                              {"AttValue", row.AttributeValue}})
    if (value > 0) gains.emplace_back(std::string("Add") + name, value);
  return gains;
}

}  // namespace GameCalc
