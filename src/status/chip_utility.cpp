/*
 * Sorts chips by function or type, converts between parameter types, elements and slots, applies
 * the class bonus and gathers the equipped chips. The bonus runs from Qualified through Ratio to
 * WithBonus, which the three getters of added values share. It depends on the current player's
 * class, and EquippedChips on the global chip state, so Global::player and Global::chip must be
 * set before these are called.
 */
#include "status/chip_utility.hpp"

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"

using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Parameter::Player::Attribute;

namespace ChipUtility {

bool Checker::IsPATEChip(const Chip& chip) {
  return chip.Static.Function == FunctionID::PhotonArts || chip.Static.Function == FunctionID::Technic;
}
bool Checker::IsPATESPActionChip(const Chip& chip) {
  return IsPATEChip(chip) || chip.Static.Function == FunctionID::SpecialAction;
}
bool Checker::IsBombChip(const Chip& chip) {
  using enum FunctionID;
  constexpr std::array bombs{DamageBom,
                             AttrDamageBom,
                             AbnormalDamageBom,
                             RepeatAbnormalDamageBom,
                             AttrDamageBom_ParamUp,
                             AttrDamageBom_ReductHP,
                             AttrDamageBom_DamageParamUp,
                             SpPowerUp2_DamageBom};
  return std::ranges::count(bombs, chip.Static.Function) > 0;
}
bool Checker::IsEnemyChip(Definition::Item::TypeID type) {
  using enum Definition::Item::TypeID;
  // The range relies on the order of the enumeration: a type inserted between Darker and Chimera
  // would count as an enemy too.
  return (type >= Darker && type <= Chimera) || type == ReconMachine || type == TitanBlack;
}

Attribute Converter::ToAttribute(FunctionParamTypeID type, float value) {
  return type == FunctionParamTypeID::AllElement ? Attribute::All(value) : Attribute::Of(TypeToAttribute(type), value);
}
std::vector<MagicAttribute> Converter::AttributeToMagicAttributes(const Attribute& attribute) {
  std::vector<MagicAttribute> present;
  // The result follows the order of the elements array, not the size of the values.
  std::copy_if(elements.begin(), elements.end(), std::back_inserter(present),
               [&](MagicAttribute element) { return attribute[element] > 0; });
  return present;
}
MagicAttribute Converter::ToEquipSlotAttribute(MagicAttribute element, ChipSlot slot) {
  if (slot < ChipSlot::Min || slot >= ChipSlot::Max) return MagicAttribute::None;
  // The friend's slot moves the element on by one, like the first slot; the others move it by
  // their index plus one.
  const int steps = slot == ChipSlot::SlotFriend ? 1 : static_cast<int>(slot) + 1;
  // The remainder wraps past the last element: with six of them, element 4 in slot 2 moves three
  // steps to 7 and ends at 1.
  return static_cast<MagicAttribute>((static_cast<int>(element) + steps) % static_cast<int>(MagicAttribute::Max));
}

namespace {

// An added value of 25 becomes 30 for a favoured class and stays 25 for others.
int WithBonus(const Chip& chip, int value) {
  return To<int>(Rule::ClassBonus::Ratio(chip) * static_cast<float>(value));
}

}  // namespace

bool Rule::ClassBonus::Qualified(const Chip& chip) {
  const auto vessaClass = static_cast<std::size_t>(Global::player->Avatar.VessaClass);
  // The size is checked before the list is read, so a class that the list doesn't reach gets no
  // bonus. A negative class turns into a huge index and fails the same check.
  return vessaClass < chip.Dynamic.BonusClass.size() && chip.Dynamic.BonusClass[vessaClass];
}
float Rule::ClassBonus::Ratio(const Chip& chip) { return Qualified(chip) ? 1.2f : 1.0f; }
int Rule::ClassBonus::GetElementAdd(const Chip& chip) { return WithBonus(chip, chip.Dynamic.ElementAdd); }
int Rule::ClassBonus::GetHPAdd(const Chip& chip) { return WithBonus(chip, chip.Dynamic.HpAdd); }
int Rule::ClassBonus::GetCPAdd(const Chip& chip) { return WithBonus(chip, chip.Dynamic.CpAdd); }

std::vector<std::pair<ChipSlot, Ref<Chip>>> EquippedChips(bool addsFriendChip) {
  std::vector<std::pair<ChipSlot, Ref<Chip>>> chips;
  // Empty slots are left out, so a position in the result doesn't tell the slot; that is why each
  // chip is paired with its own.
  for (int slot = 0; slot < static_cast<int>(addsFriendChip ? ChipSlot::Max : ChipSlot::PlayerMax); ++slot)
    if (auto chip = Global::chip->GetChipBaseData(static_cast<ChipSlot>(slot)))
      chips.emplace_back(static_cast<ChipSlot>(slot), std::move(chip));
  return chips;
}

}  // namespace ChipUtility
