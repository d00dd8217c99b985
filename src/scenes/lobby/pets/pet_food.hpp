#pragma once
#include <cstdint>

#include "model/item/common_data.hpp"
#include "net/messages/companion.hpp"

// What pets gain by eating, and up to where.
namespace PetFood {
using Pet = Tarvex::Common::O::Pet::PetParam;

struct Value {
  const char* name;  // key of its text
  uint8_t Pet::*value;
};
inline constexpr int Values = 8, GrowingValues = 5;  // food raises the first ones
extern const Value ValueTable[Values];

bool IsFull(const Pet& pet, int value);  // can't become higher
bool IsGrown(const Pet& pet);            // can't become better in any way
int ExpOfLevel(const Pet& pet);          // that leads to the next

struct Meal {
  int gains[GrowingValues]{};
  int exp = 0;
};
Meal MealOf(const Parameter::Item::CommonData& food, const Pet& pet);  // an egg or a chip
bool IsWasted(const Meal& meal, const Pet& pet);                       // part of it, on values that are full
}  // namespace PetFood
