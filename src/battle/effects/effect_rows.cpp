#include "battle/effects/effect_rows.hpp"

const EffectRow* EffectRows::Find(std::string_view name) {
  for (auto& rows : {Hits, Bodies, Arts, Darkers, Natives, Machines, Dragons, Spare})
    for (const EffectRow& row : rows)
      if (row.name == name) return &row;
  return nullptr;
}
