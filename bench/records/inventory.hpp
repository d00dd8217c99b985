/*
 * Declares a reply that holds its items by value, while each item reaches its extras through a
 * Poly, so that a registered class derived from Extras can stand there. FIELDS hands a class, its
 * base and its members to the records library.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// A reply with as many members in each item as those of the game have.
namespace Inventory {

struct Extras {
  virtual ~Extras() = default;
  FIELDS(Extras, NoBase)
};
struct ChipExtras : Extras {
  int32_t cost = 0, level = 0, maxLevel = 0, element = 0, health = 0, points = 0, ability = 0, table = 0;
  float elementGrowth = 0, healthGrowth = 0, pointsGrowth = 0;
  int32_t synthesis = 0, material1 = 0, material2 = 0, material3 = 0, evolution = 0;
  uint8_t isOwned = 0;
  // Members stand in the order of the keys a to q in Stock::ChipExtras, which reads the same
  // bytes.
  FIELDS(ChipExtras, Extras, cost, level, maxLevel, element, health, points, ability, table, elementGrowth,
         healthGrowth, pointsGrowth, synthesis, material1, material2, material3, evolution, isOwned)
};

struct Item {
  int64_t number = 0, master = 0;
  uint8_t isMobile = 0;
  std::string name;
  uint8_t rarity = 0;
  int32_t order = 0;
  std::string icon;
  int64_t value = 0;
  uint8_t flag0 = 0, flag1 = 0, flag2 = 0, flag3 = 0, flag4 = 0, flag5 = 0, flag6 = 0, flag7 = 0, flag8 = 0;
  int64_t param0 = 0, param1 = 0, param2 = 0, param3 = 0, param4 = 0;
  uint8_t statusType = 0;
  int32_t status = 0;
  uint8_t forMen = 0, forWomen = 0;
  int32_t races = 0, jobs = 0;
  uint8_t isOverflow = 0, isEquipped = 0;
  int64_t saleValue = 0;
  int32_t scratchFlag = 0;
  Poly<Extras> extras;
  // The order matches the keys a to ag of Stock::Item, so a member added, removed or moved here
  // needs the same change there.
  FIELDS(Item, NoBase, number, master, isMobile, name, rarity, order, icon, value, flag0, flag1, flag2, flag3, flag4,
         flag5, flag6, flag7, flag8, param0, param1, param2, param3, param4, statusType, status, forMen, forWomen,
         races, jobs, isOverflow, isEquipped, saleValue, scratchFlag, extras)
};

struct Reply {
  std::vector<Item> items;
  FIELDS(Reply, NoBase, items)
};

}  // namespace Inventory
