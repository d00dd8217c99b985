#pragma once
#include <string_view>
#include <vector>

#include "net/messages/item.hpp"

// The towers of this world, which are climbed block by block.
struct StandInBlock {
  int number;
  const char* name;
  int level;         // of its enemies
  int gold, silver;  // seconds
  // A word for each floor, with ten places: bonuses are a attack, d defence, h and c more HP and CP, r CP recovery,
  // g elements, o open gates, + and * healing; e is an enemy, k one with a key, b a boss with a key, t the way up
  // and - nothing.
  std::string_view floors;
  std::vector<uint32_t> enemies;  // in turn; the last one is the boss
};
struct StandInTower {
  int number;
  const char* name;
  std::vector<StandInBlock> blocks;  // each opens when the one before it has been won, and is a grade of its own
};
const std::vector<StandInTower>& StandInTowers();  // the front and the reverse side

// What a block gives for better and better times, and what may be found there.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeBlockRewards(const StandInBlock& block);
