/*
 * Runs the separate calculations for the palette in use once, in the constructor, and lets the
 * getters add up their results. The weapon's boost has to be known first, because it decides
 * whether the equipment is calculated with full figures. Most sums read only stored results, so a
 * change of equipment needs a new object; MaxAttribute also looks at the units again at each call.
 */
#include "status/palette_effects.hpp"

#include <numeric>

#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/gearmaid_boost.hpp"

using Elements = Parameter::Player::Attribute;

namespace GameCalc {

namespace {

int Palette() { return Global::player->Equipment->PaletteIndex; }

// The sum starts from Number(), so the same code adds up integers and whole Attribute values.
template <class Number>
Number SumOfParents(const LinkSkillEffect& skills, Number LinkSkillEffect::ParentChipBoost::*figure) {
  return std::accumulate(skills.ParentChipBoostParams.begin(), skills.ParentChipBoostParams.end(), Number(),
                         [=](const Number& sum, auto& parent) { return sum + parent.*figure; });
}

}  // namespace

WeaponBoost::WeaponBoost(const Ref<Parameter::Item::Weapon::BaseData>& weapon,
                         const Parameter::Item::EquipmentPalette* palette) {
  GearmaidBoost calculation;
  calculation.CalcGearmaidBoost(weapon);
  auto row =
      calculation.GetGearmaidBoostParameter(palette ? *palette : Global::player->Equipment->PaletteAt(Palette()));
  // A null weapon also leaves here, since its list stays empty and no row is found. That is why
  // the weapon can be used below without a test.
  if (!row) return;
  isActive = true;
  // Negative figures in the row count as 0, so a boost never lowers anything.
  auto gain = [](int value) { return std::max(value, 0); };
  Point = {.HP = gain(row->HP), .CP = gain(row->CP)};
  Status = {gain(row->Strike),  gain(row->FireArm),  gain(row->Technic), gain(row->Skill),
            gain(row->Defense), gain(row->Reflexes), gain(row->Mental)};
  // A weapon whose attribute value is 0 gets no attribute from the boost either.
  if (weapon->Dynamic.AttributeValue != 0)
    Attribute[weapon->Dynamic.Attribute] = static_cast<float>(gain(row->AttributeValue));
}

PaletteEffects::PaletteEffects(bool addsFriendChip) : PaletteEffects(Global::item->Weapon(Palette()), addsFriendChip) {}
PaletteEffects::PaletteEffects(const Ref<Parameter::Item::Weapon::BaseData>& weapon, bool addsFriendChip)
    : boost(weapon) {
  // The boost member is initialized before this body runs, so isActive is already settled here.
  equipment.CalcEquipment(weapon, addsFriendChip, boost.isActive);
  companions.CalcAllSlot();
  childChips.CalcAllSlot(addsFriendChip);
  linkSkills.CalcAllSlotPlayer(addsFriendChip);
  awakening.CalcAllChip(addsFriendChip);
  abilities.CalcAllChip(addsFriendChip);
}

int PaletteEffects::HP() const {
  return equipment.Point.HP + boost.Point.HP + companions.AddPoint.HP + childChips.additionHP +
         linkSkills.PlayerPoint.HP + SumOfParents(linkSkills, &LinkSkillEffect::ParentChipBoost::AddMaxHP) +
         awakening.HPAdditionUp;
}
int PaletteEffects::CP() const {
  return equipment.Point.CP + childChips.additionCP + linkSkills.PlayerPoint.CP +
         SumOfParents(linkSkills, &LinkSkillEffect::ParentChipBoost::AddBaseCP);
}
Elements PaletteEffects::Attribute() const {
  return equipment.Attribute + boost.Attribute + companions.AddElement + childChips.additionAttribute +
         childChips.chipEffectAttribute + LinkAttribute() + awakening.AttributeUp + BonusAttribute() +
         abilities.BonusAttribute;
}
// Joins what link skills add to the parent chips, summed over the slots, with what they add to the
// player directly.
Elements PaletteEffects::LinkAttribute() const {
  return SumOfParents(linkSkills, &LinkSkillEffect::ParentChipBoost::AddAttribute) + linkSkills.Attribute;
}
Elements PaletteEffects::MaxAttribute() const {
  // Worked out on the spot from the units of the palette in use, while the other two parts date
  // from the constructor.
  AttributeMaxValue units;
  units.CalcAttributeMaxValue();
  return units.Values() + linkSkills.MaxAttribute + awakening.MaxAttributeUp;
}
Elements PaletteEffects::BonusAttribute() const {
  // Within a slot the larger of the two bonuses counts for each element, and then the slots are
  // added: 10 against 15 in one slot and 20 against 0 in another give 35. Both arrays have to
  // follow the same slot order, and the companions' must be at least as long.
  Elements sum;
  for (std::size_t slot = 0; slot < awakening.Outputs.size(); ++slot)
    sum += Elements::Max(awakening.Outputs[slot].BonusAttribute, companions.Outputs[slot].BonusElement);
  return sum;
}

}  // namespace GameCalc
