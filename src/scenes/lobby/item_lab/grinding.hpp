#pragma once
#include <array>

#include "scenes/lobby/item_lab/forge_items.hpp"

// Weapons and units are ground level by level. The server tells the odds of the next step of each.
namespace ForgeGrinding {
using ForgeItems::Item;
using ForgeItems::Option;
using Odds = Tarvex::Common::O::Grind::GrindProbability;
using OddsList = Tarvex::Common::O::Response::GetGrindPossibleItemListResponse;

inline constexpr int UltraRarity = 13;

Odds* OddsOf(const OddsList& list, int64_t itemNO);  // none: it can't be ground

int LevelOf(const Item& item);
bool IsToBeRegistered(const Item& item);  // to the player, whose it stays from its first grind on
bool HasBeenRegistered(const Item& before, const Item& after);

// What the next step brings if it works, and its odds.
struct Step {
  int level = 0;
  int successProbability = 0;  // percent
  int maxRisk = 0;             // levels that a failure may cost
  int compensation = 0;        // of the item's own figures, in percent
  std::array<int, 3> figures{};
};
Step Now(const Item& item, const Odds& odds);
Step Next(const Item& item, const Odds& odds, const Option& success, const Option& risk);
}  // namespace ForgeGrinding
