#pragma once
#include <array>

#include "definitions/function_param_type_id.hpp"
#include "definitions/game_setting.hpp"
#include "model/attribute.hpp"
#include "model/item/chip.hpp"

// Rules of chips that hold inside and outside of battles.
namespace ChipUtility {
using Chip = Parameter::Item::Chip::BaseData;
using Definition::FunctionParamTypeID;
using Definition::MagicAttribute;

inline constexpr std::array elements{MagicAttribute::Fire, MagicAttribute::Ice,   MagicAttribute::Thunder,
                                     MagicAttribute::Wind, MagicAttribute::Light, MagicAttribute::Dark};

namespace Checker {
// By the companion on the chip.
constexpr bool IsCharacter(int gearmaidID) {
  return gearmaidID == 0 || gearmaidID > Definition::GameSetting::MaxGearmaidID;
}
constexpr bool IsGearmaid(int gearmaidID) { return !IsCharacter(gearmaidID); }

constexpr bool IsActiveChip(int abilityType) { return abilityType == 1; }
constexpr bool IsSupportChip(int abilityType) { return abilityType == 2; }
bool IsPATEChip(const Chip& chip);          // a photon art or technique
bool IsPATESPActionChip(const Chip& chip);  // a photon art, technique or special action
bool IsBombChip(const Chip& chip);
bool IsEnemyChip(Definition::Item::TypeID type);

constexpr bool IsPoint(FunctionParamTypeID type) {
  return type == FunctionParamTypeID::HP || type == FunctionParamTypeID::CP;
}
constexpr bool IsAttribute(FunctionParamTypeID type) {
  return type >= FunctionParamTypeID::Fire && type <= FunctionParamTypeID::Dark;
}
}  // namespace Checker

namespace Converter {
// None for what is no single element.
constexpr MagicAttribute TypeToAttribute(FunctionParamTypeID type) {
  return Checker::IsAttribute(type) ? static_cast<MagicAttribute>(static_cast<int>(type) - 1) : MagicAttribute::None;
}
// The value for the element that the type names, or for all of them.
Parameter::Player::Attribute ToAttribute(FunctionParamTypeID type, float value);
std::vector<MagicAttribute> AttributeToMagicAttributes(const Parameter::Player::Attribute& attribute);  // above 0
// The element that a slot makes of a chip's own.
MagicAttribute ToEquipSlotAttribute(MagicAttribute element, Definition::Item::ChipSlot slot);
}  // namespace Converter

namespace Rule::ClassBonus {
// What a chip adds counts more for the classes that it is made for.
bool Qualified(const Chip& chip);
float Ratio(const Chip& chip);
int GetElementAdd(const Chip& chip);
int GetHPAdd(const Chip& chip);
int GetCPAdd(const Chip& chip);
}  // namespace Rule::ClassBonus

// The player's chips in the palette in use, and the chip of the friend who comes along.
std::vector<std::pair<Definition::Item::ChipSlot, Ref<Chip>>> EquippedChips(bool addsFriendChip);

}  // namespace ChipUtility
