/*
 * Finds the script of an ability by searching three tables in turn, and falls back on one that
 * refuses to start, so the result is never null.
 */
#include "battle/chips/scripts/words.hpp"

namespace {
// Chips with the other abilities do nothing.
constexpr ChipScript idle{.mayStart = [](const BattleChip&) { return false; }};
}  // namespace

const ChipScript* FindChipScript(Definition::FunctionID function) {
  using namespace ChipWords;
  // The first table that has the ability wins, so their order matters if two of them hold it.
  for (const ChipScripts* scripts : {&figureScripts, &attackScripts, &namedScripts})
    if (const auto found = scripts->find(function); found != scripts->end()) return &found->second;
  return &idle;
}
