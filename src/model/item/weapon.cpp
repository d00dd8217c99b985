/*
 * Completes a weapon from its extras, for the player's own items and for those of friends. Both
 * overloads of SetupDetails check the extras and pass them to the shared Setup, which derives the
 * weapon type, elements, potential text, Spec and grind rates. Type, Rarity and Dynamic must be
 * filled before that, because Setup reads them. Gamma weapons get their grind from experience,
 * others from the received grind level.
 */
#include "model/item/weapon.hpp"

#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "model/item/conversion.hpp"
#include "net/messages/item_extras.hpp"

using Definition::MagicAttribute;
using Definition::WeaponType;
using ItemSerializer::CommonData::ExtrasOf;
using namespace Contents::Regulation::Database;
using namespace Tarvex::Common::O::Item;

namespace {

// Minimum and maximum get the same factor, for all three kinds of attack.
void SetGrindRates(Parameter::Item::Weapon::Spec& spec, float rate) {
  spec.GrindStrikeMin = spec.GrindStrikeMax = rate;
  spec.GrindFireArmMin = spec.GrindFireArmMax = rate;
  spec.GrindTechnicMin = spec.GrindTechnicMax = rate;
}

// A template because the player's and the friend's extras are separate classes with the same field
// names. ExtendLevel is left to the callers, who find it in different places.
template <class Extras>
Parameter::Item::Weapon::Spec MakeSpec(const Extras& extras) {
  // Checked before the cast: a number below 0 or from Max up becomes None.
  const bool hasAttribute = extras.attribute >= 0 && extras.attribute < static_cast<int>(MagicAttribute::Max);
  Parameter::Item::Weapon::Spec spec;
  spec.StrikeMin = extras.minstrike;
  spec.StrikeMax = extras.maxstrike;
  spec.FireArmMin = extras.minfirearm;
  spec.FireArmMax = extras.maxfirearm;
  spec.TechnicMin = extras.mintechnic;
  spec.TechnicMax = extras.maxtechnic;
  spec.PowerMagnification = static_cast<float>(extras.powmagnification);
  spec.PowerMagnificationFix = static_cast<float>(extras.fixpowmgnf);
  spec.Attribute = hasAttribute ? static_cast<MagicAttribute>(extras.attribute) : MagicAttribute::None;
  spec.AttributeRatio = static_cast<float>(extras.attrratio);
  spec.AttributeRatioFix = static_cast<float>(extras.fixattrratio);
  spec.FixedElement = extras.fixedelement;
  spec.EffectID = extras.effectid;
  spec.ModelID = extras.modelid;
  spec.SEID = extras.seid;
  spec.IsGammaWeapon = extras.gammaflag > 0;
  spec.IsAwakening = extras.awakeningflag > 0;
  return spec;
}

template <class Extras>
void Setup(Parameter::Item::Weapon::BaseData& weapon, const Extras& extras) {
  auto& state = weapon.Dynamic;
  // Item types count from 1 and WeaponType from 0, so type 1 becomes value 0. Results from Max up
  // become None.
  const auto type = static_cast<WeaponType>(static_cast<int>(weapon.Type) - 1);
  weapon.Static.WeaponType = type < WeaponType::Max ? type : WeaponType::None;
  state.ElementList = ItemSerializer::Element::GetElementList(state.ElementCodes);
  // A potential of 0 means none, and no text is looked up.
  if (state.PotentialID != 0)
    state.Potential = Contents::Text::Database::GetInformation_Explain(Contents::TextID::Explain_Potential,
                                                                       ToText(state.PotentialID));
  // Replaces the whole Spec, so it must come before the grind rates are set below.
  weapon.Spec = MakeSpec(extras);
  if (weapon.Spec.IsGammaWeapon) {
    // The total experience decides here: level, progress and rate all come from it, and the
    // received Grind is overwritten.
    const auto point = GetPoint_GammaWeapon(weapon.Rarity, state.GammaFullExp);
    state.Grind = point.level;
    state.GammaExp = point.current;
    state.GammaNextExp = point.next;
    state.GammaMagnification = point.grindRate;
    ItemSerializer::Weapon::Spec::GammaWeaponRecalcGrindRate(weapon.Spec, point.grindRate);
  } else {
    const int percent = GetValue_GrindMagnification(GrindMagnificationType::Weapon, weapon.Rarity, state.Grind);
    // The table gives a bonus in percent: 50 becomes a factor of 1.5. The cast comes before the
    // division, which would otherwise drop the fraction.
    SetGrindRates(weapon.Spec, static_cast<float>(percent) / 100 + 1);
  }
}

}  // namespace

bool Parameter::Item::Weapon::SetupDetails(BaseData& weapon, const CharaItemCommon& common) {
  auto* extras = ExtrasOf<WeaponExParams>(common);
  if (!extras) return false;
  Setup(weapon, *extras);
  weapon.Spec.ExtendLevel = extras->extendlevel;
  return true;
}

bool Parameter::Item::Weapon::SetupDetails(BaseData& weapon, const FriendItemCommon& common) {
  auto* extras = ExtrasOf<FriendWeaponExParams>(common);
  // Refuses a friend's WeaponTact even when its extras are present, before anything is changed.
  if (!extras || weapon.Type == Definition::Item::TypeID::WeaponTact) return false;
  Setup(weapon, *extras);
  // For friends the level stands in the record itself, not in the extras.
  weapon.Spec.ExtendLevel = common.extendlevel;
  return true;
}

// Touches the grind rates alone, so it can be repeated on a finished Spec with another
// magnification; 50 gives 1.5, as for other weapons.
void ItemSerializer::Weapon::Spec::GammaWeaponRecalcGrindRate(Parameter::Item::Weapon::Spec& spec,
                                                              float magnification) {
  SetGrindRates(spec, (magnification + 100) / 100);
}
