/*
 * Searches the groups of rows in a fixed order by exact name, so a name listed twice gives the
 * first row, and tells the player's effects from the others.
 */
#include "battle/effects/effect_rows.hpp"

#include <algorithm>

const EffectRow* EffectRows::Find(std::string_view name) {
  for (auto& rows : {Hits, Bodies, Arts, Darkers, Natives, Machines, Dragons, Spare})
    for (const EffectRow& row : rows)
      if (row.name == name) return &row;
  return nullptr;
}

bool EffectRows::IsOfPlayer(std::string_view name) {
  const auto lists = [&](const EffectRow& row) { return row.name == name; };
  if (name == "CommonSlash" || name == "DarkerSlash") return false;  // of enemies
  return name.starts_with("Launcher") || std::ranges::any_of(Hits, lists) || std::ranges::any_of(Arts, lists);
}
