#pragma once
#include <string_view>
#include <vector>

#include "definitions/magic_attribute.hpp"
#include "definitions/weapon_type.hpp"
#include "net/messages/item.hpp"
#include "net/messages/tower.hpp"

// The towers of this world, which are climbed block by block.
struct StandInBlock {
  int number;
  const char* name;
  int level;  // of the enemies on its first floor; they rise by one with each
  int gold;   // seconds; silver takes twice as long
  // A word for each floor, with ten places: bonuses are a attack, d defence, h and c more HP and CP, r CP recovery,
  // g elements, o open gates, + and * healing; e is an enemy, k one with a key, b a boss with a key, t the way up
  // and - nothing.
  std::string_view floors;
  std::vector<uint32_t> enemies;  // in turn; the last one is the boss only
  std::string_view stage = "Forest";
  std::vector<Tarvex::Common::O::Quest::BlockAddCondition> rules = {};  // up to three are shown
  Definition::MagicAttribute resisted = Definition::MagicAttribute::Ice;
  Definition::WeaponType good = Definition::WeaponType::Sword;
};
struct StandInTower {
  int number;
  const char* name;
  std::vector<StandInBlock> blocks;  // each opens when the one before it has been won, and is a grade of its own
};
const std::vector<StandInTower>& StandInTowers();  // the front and the reverse side

// What a block gives for better and better times, and what may be found there.
std::vector<Tarvex::Common::O::Item::CharaItemCommon> MakeBlockRewards(const StandInBlock& block);
