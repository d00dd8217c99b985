/*
 * Works out what an egg or a chip gives to a pet and whether the pet can still take it. The values
 * share one numbering, that of ValueTable, and the first GrowingValues of them are those that food
 * can raise. MealOf fills its gains by these numbers, IsFull compares a value with the limit for
 * the pet's kind, and IsWasted brings the two together.
 */
#include "scenes/lobby/pets/pet_food.hpp"

#include <algorithm>

#include "content/regulation_database.hpp"
#include "model/item/chip.hpp"
#include "model/item/pet_egg.hpp"
#include "state/global_pet.hpp"

using namespace Contents::Regulation::Database;
using namespace Parameter::Item;
using PetFood::Pet;

// The order matters to the limits and the gains below: 1 is strike here, MaxStrike in IsFull and
// AddStrike in MealOf.
const PetFood::Value PetFood::ValueTable[]{{"HP", &Pet::hp},
                                           {"mag_skill_strike", &Pet::strike},
                                           {"mag_skill_firearm", &Pet::firearm},
                                           {"mag_skill_technic", &Pet::technic},
                                           {"mag_skill_skill", &Pet::dex},
                                           {"mag_skill_defense", &Pet::dfpStrike},
                                           {"mag_skill_refllexes", &Pet::dfpFirearm},
                                           {"mag_skill_mental", &Pet::dfpTechnic}};

bool PetFood::IsFull(const Pet& pet, int value) {
  using Limits = Contents::Regulation::Pet_FoodParameter::Information;
  static constexpr int32_t Limits::*most[GrowingValues]{&Limits::MaxHP, &Limits::MaxStrike, &Limits::MaxFireArm,
                                                        &Limits::MaxTechnic, &Limits::MaxSkill};
  const auto limits = GetInformation_PetFoodParameter(pet.kind);
  // The number is tested first, as the limits end at GrowingValues. A value beyond it, or a kind
  // without limits, counts as not full.
  return value < GrowingValues && limits && pet.*ValueTable[value].value >= (*limits).*most[value];
}

// The top level alone isn't enough: one growing value below its limit leaves room for food.
bool PetFood::IsGrown(const Pet& pet) {
  bool isGrown = pet.level >= pet.levelMax;
  for (int value = 0; value < GrowingValues; ++value) isGrown = isGrown && IsFull(pet, value);
  return isGrown;
}

// A level without a row gives 0, which callers must not divide by.
int PetFood::ExpOfLevel(const Pet& pet) {
  const auto row = GetInformation_PetBaseSetting(pet.level);
  return row ? row->ExpMax : 0;
}

PetFood::Meal PetFood::MealOf(const CommonData& food, const Pet& pet) {
  Meal meal;
  const int isLimitBroken = GlobalPet::GetLimitBrake(pet);
  if (auto* egg = dynamic_cast<const PetEgg::BaseData*>(&food)) {
    const auto& gains = egg->Dynamic;
    meal = {.gains = {gains.AddHP, gains.AddStrike, gains.AddFireArm, gains.AddTechnic, gains.AddSkill}};
  } else if (auto* chip = dynamic_cast<const Chip::BaseData*>(&food)) {
    // The rows count elements from 1, so element 0 is looked up as 1.
    const auto row =
        GetInformation_PetSynthesisChipSetting(chip->Rarity, static_cast<int>(chip->Spec.Element) + 1, isLimitBroken);
    // A chip raises a single value: StatusType 2 with AddValue 3 gives 3 to firearm. A type
    // outside the growing values adds nothing.
    if (row && row->StatusType >= 0 && row->StatusType < GrowingValues) meal.gains[row->StatusType] = row->AddValue;
  }
  // Experience depends on the kind and rarity of the food, for eggs and chips alike.
  const auto row = GetInformation_PetSynthesisExpParameter(static_cast<int>(food.Kind), food.Rarity, isLimitBroken);
  if (row) meal.exp = row->AddExp;
  return meal;
}

// One full value that would be raised is enough: gains of 0, 2, 0, 0, 1 count as wasted when
// strike is full, even if the last could still grow. Experience plays no part.
bool PetFood::IsWasted(const Meal& meal, const Pet& pet) {
  bool isWasted = false;
  for (int value = 0; value < GrowingValues; ++value)
    isWasted = isWasted || (meal.gains[value] > 0 && IsFull(pet, value));
  return isWasted;
}
