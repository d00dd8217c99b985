/*
 * Fills in what a unit has beyond the common item data: its elements, its stats and resistances
 * from the extra parameters, and its grind multipliers from the content database. The unit's
 * Rarity and Dynamic must be filled before, since the elements come from the codes there and the
 * multipliers from the grind level.
 */
#include "model/item/addon.hpp"

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

bool Parameter::Item::Addon::SetupDetails(BaseData& unit, const Tarvex::Common::O::Item::CharaItemCommon& common) {
  using namespace Contents::Regulation::Database;
  auto* extras = ItemSerializer::CommonData::ExtrasOf<Tarvex::Common::O::Item::AddonExParams>(common);
  // Nothing has been written yet, so the unit stays as it was.
  if (!extras) return false;
  unit.Dynamic.ElementList = ItemSerializer::Element::GetElementList(unit.Dynamic.ElementCodes);

  auto& spec = unit.Spec;
  spec.HP = extras->hp;
  spec.Defense = extras->defence;
  spec.Reflexes = extras->reflexes;
  spec.Mental = extras->mental;
  spec.ResistStrike = static_cast<float>(extras->resiststrike);
  spec.ResistFireARM = static_cast<float>(extras->resistfirearm);
  spec.ResistTechnic = static_cast<float>(extras->resisttechnic);
  spec.ResistFire = static_cast<float>(extras->resistfire);
  spec.ResistIce = static_cast<float>(extras->resistice);
  spec.ResistThunder = static_cast<float>(extras->resistthunder);
  spec.ResistWind = static_cast<float>(extras->resistwind);
  spec.ResistLight = static_cast<float>(extras->resistlight);
  spec.ResistDark = static_cast<float>(extras->resistdark);
  spec.ResourceAssign = ToText(extras->resourceid);
  spec.ExtendLevel = extras->extendlevel;
  spec.IsAwakening = extras->awakeningflag == 1;

  // The table gives a percentage on top of the base, and all three stats share it: 20 becomes a
  // multiplier of 1.2, and 0 leaves them at 1.
  const int percent = GetValue_GrindMagnification(GrindMagnificationType::AddOn, unit.Rarity, unit.Dynamic.Grind);
  spec.GrindDefense = spec.GrindReflexes = spec.GrindMental = static_cast<float>(percent) / 100 + 1;
  return true;
}
