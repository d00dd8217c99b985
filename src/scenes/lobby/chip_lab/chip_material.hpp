#pragma once
#include "engine/task.hpp"
#include "model/item/chip.hpp"

// Chips that are used up to make another one stronger. A stack is listed once for each piece that is taken.
namespace ChipMaterial {
using Chip = Parameter::Item::Chip::BaseData;
using Chips = std::vector<Ref<Chip>>;
inline constexpr std::size_t Most = 5;
inline constexpr int Rare = 7;  // from this rarity on the player is asked before a chip is used up

int64_t GrindCost(const Chip& chip, std::size_t pieces);  // in Corran
int AbilityAfter(const Chip& chip, const Chips& material);
bool IsFullyGround(const Chip& chip);

// What the game chooses: chips that raise the ability, or as many as it takes to the highest level.
Chips ForAbility(const Ref<Chip>& chip);
Chips ForHighestLevel(const Ref<Chip>& chip);

std::string ValuableNames(const Chips& chips);  // of rare and strengthened ones, a line for each
TaskOf<bool> CoMayUse(Chips chips);             // asks about those, if there are any
}  // namespace ChipMaterial
