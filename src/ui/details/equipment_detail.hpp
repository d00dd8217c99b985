#pragma once
#include <array>
#include <optional>

#include "definitions/item.hpp"
#include "model/item/addon.hpp"
#include "model/item/weapon.hpp"
#include "ui/details/detail_column.hpp"

// What the details of weapons and units say below their summary, and rings in part.
namespace EquipmentDetail {
// Both answer whether the player gets all that the item can give, if they tell how much he gets.
bool Show(DetailColumn& column, const Ref<Parameter::Item::Weapon::BaseData>& weapon, bool isCompare);
bool Show(DetailColumn& column, const Parameter::Item::Addon::BaseData& unit,
          std::optional<Definition::Item::UnitSlot> slot);

// What an item adds: to strikes, fire arms, techniques, skill and the three defences, to HP and PP, to the resistance
// against the three attacks and the six elements.
using Corrections = std::array<int, 18>;
void ShowCorrections(DetailColumn& column, const Corrections& corrections);
void ShowSkill(DetailColumn& column, int id, int level);  // of a ring, which units may carry too
}  // namespace EquipmentDetail
