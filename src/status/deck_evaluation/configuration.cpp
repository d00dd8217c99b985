/*
 * Collects in one Configuration what the assessment needs to know about the palette in use.
 * MakeConfiguration fills it from the global player, chip and item state and from a status that
 * has already been calculated. The weapon queries and ResonanceBonus then answer from that data,
 * the latter with rates from the regulation database, and they accept bare hands. Ability picks
 * one of a chip's two rule sets by its slot.
 */
#include "status/deck_evaluation/configuration.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/mastery_level.hpp"
#include "status/palette_status.hpp"

using Definition::MagicAttribute;
using Type = Definition::FunctionParamTypeID;
using namespace Contents::Regulation::Database;

namespace DeckEvaluation {

namespace {

// By the categories of the chip dictionary.
constexpr std::array discoveries{Type::DiscoverCharaChip,  Type::DiscoverPAChip,      Type::DiscoverTECChip,
                                 Type::DiscoverGekikaChip, Type::DiscoverEnemyChip,   Type::DiscoverItemChip,
                                 Type::DiscoverIllustChip, Type::DiscoverCollaboChip, Type::DiscoverGearmaidChip};

}  // namespace

Configuration MakeConfiguration(const GameCalc::PaletteStatus& status) {
  const auto& player = *Global::player;
  Configuration result;
  for (int slot = 0; slot < Configuration::slots; ++slot) {
    const auto place = static_cast<std::size_t>(slot);
    const auto at = static_cast<Definition::Item::ChipSlot>(slot);
    result.chips[place] = Global::chip->GetChipBaseData(at);
    // Link chips are asked for only where a chip is set, so an empty slot keeps a null chip and an
    // empty list.
    if (result.chips[place]) result.linkChips[place] = Global::chip->GetChildChipList(at);
  }
  result.HP = status.HP;
  result.CP = status.CP;
  result.MaxCP = status.MaxCP;
  for (std::size_t i = 0; i < result.elements.size(); ++i) {
    const auto element = static_cast<MagicAttribute>(i);
    result.elements[i] = {.Num = status.DeckAttribute[element], .Max = status.MaxAttribute[element]};
  }
  // The order must match the values of StatusType, because the evaluator indexes this array with
  // them.
  result.attack = {status.Status.Strike, status.Status.FireArm, status.Status.Technic};
  result.weapon = Global::item->Weapon(player.Equipment->PaletteIndex);
  result.vessaClass = player.Avatar.VessaClass;
  result.ClassLevel = player.Amass.Level;
  for (std::size_t i = 0; i < discoveries.size(); ++i) {
    // The category number is the position in discoveries plus one, so the order of that array
    // matters: DiscoverTECChip at index 2 reads category 3. A category without an entry counts as
    // 0.
    const auto found = std::ranges::find(player.chipDiscovers, static_cast<int>(i) + 1,
                                         [](auto& category) { return static_cast<int>(category.categoryId); });
    result.ChipDiscovers[discoveries[i]] =
        found == player.chipDiscovers.end() ? 0 : static_cast<int>(found->discoverNum);
  }
  result.ChipDiscovers[Type::DiscoverAllChip] = static_cast<int>(player.chipDiscoverNum);
  return result;
}

Definition::WeaponType Configuration::WeaponType() const {
  return weapon ? weapon->Static.WeaponType : Definition::WeaponType::None;
}
MagicAttribute Configuration::WeaponElement() const {
  return weapon ? weapon->Dynamic.Attribute : MagicAttribute::None;
}

double Configuration::ResonanceBonus(Definition::StatusType attackType, const Elements& values) const {
  // Without a weapon WeaponElement gives None, so this return also guards the dereferences of
  // weapon below.
  if (WeaponElement() == MagicAttribute::None || WeaponType() == Definition::WeaponType::None) return 0;
  const auto i = static_cast<std::size_t>(attackType);
  const GameCalc::WeaponFigures figures(weapon->Spec);
  const double power = static_cast<double>(figures.Max[i]) * static_cast<double>(figures.GrindMax[i]);
  double bonus = 0;
  // The element's current value, capped at its limit, sets a share of the power: a value of 50
  // with a stored rate of 200 gives 50 * 2 / 100 = 1, the whole power. This bonus and the next are
  // floored separately before they are added.
  if (auto rate = GetRate_SpecialEquipmentAttributeResonance(weapon->Kind, weapon->Type, weapon->Sub, weapon->Index))
    bonus += std::floor(values[static_cast<std::size_t>(WeaponElement())].Current() * static_cast<double>(*rate / 100) /
                        100 * power);
  if (auto all =
          GetRate_SpecialEquipmentAllAttributeResonance(weapon->Kind, weapon->Type, weapon->Sub, weapon->Index)) {
    double sum = 0;
    for (auto& element : values) sum += element.Current();
    // The limit rate is used as a percentage as it stands, while the resonance rate is divided by
    // 100 first. A sum of 300 with a rate of 100 gives 300, and a limit of 40 then leaves 40
    // percent of the power.
    const double gain = Typedefine::Macro::MINMAX<double>(
        sum * static_cast<double>(all->AllAttributeResonanceRate / 100), 0, all->AllAttributeResonanceLimitRate);
    bonus += std::floor(gain / 100 * power);
  }
  return bonus;
}

// Types and parameters switch together, so that a parameter is not read under a type of the other
// set. Function is the same in each slot.
Ability::Ability(const Chip& chip, int slot) : Function(chip.Static.Function) {
  const auto& rules = chip.Static;
  const bool isBoosted = slot == 0;
  Type1 = isBoosted ? rules.FunctionBoostParamType1 : rules.FunctionParamType1;
  Type2 = isBoosted ? rules.FunctionBoostParamType2 : rules.FunctionParamType2;
  Param1 = isBoosted ? rules.FunctionBoostParam1 : rules.FunctionParam1;
  Param2 = isBoosted ? rules.FunctionBoostParam2 : rules.FunctionParam2;
  Param3 = isBoosted ? rules.FunctionBoostParam3 : rules.FunctionParam3;
}

}  // namespace DeckEvaluation
