#pragma once
#include "model/item/chip.hpp"

// Chips that are used up to make another one stronger. A stack is listed once for each piece that is taken.
namespace ChipMaterial {
using Chip = Parameter::Item::Chip::BaseData;
using Chips = std::vector<Ref<Chip>>;
inline constexpr std::size_t Most = 5;
// Before such chips are used up, the player is asked.
inline constexpr int Rare = 7;          // from this rarity on
inline constexpr int Strengthened = 6;  // from this level on, which chips reach by being ground

int64_t GrindCost(const Chip& chip, std::size_t pieces);  // in Corran
int AbilityAfter(const Chip& chip, const Chips& material);
bool IsFullyGround(const Chip& chip);

// What the game chooses: chips that raise the ability, or as many as it takes to the highest level.
Chips ForAbility(const Ref<Chip>& chip);
Chips ForHighestLevel(const Ref<Chip>& chip);

std::string ValuableNames(const Chips& chips);  // a line for each; empty: the player needn't be asked
}  // namespace ChipMaterial
