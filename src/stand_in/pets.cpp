/*
 * Gives an account its first pets, lists them, and lets them eat food from the pack. A feeding
 * finds the pet and the item, works out the meal, and has the call refuse locked or used goods and
 * take one piece. Only then does the pet grow and lose one of its meals, while the same experience
 * also goes to the account's linkage, up to a cap.
 */
#include <algorithm>

#include "definitions/charged_item.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/messages/companion.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/pets/pet_food.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;
using PetFood::Pet;

namespace {
constexpr int Meals = 5;

void AddPet(StandInAccount& account, const char* name, int kind) {
  Pet& pet = account.pets.emplace_back();
  // The size already includes the new pet, so the numbers start at 1.
  pet.iD = static_cast<int32_t>(account.pets.size());
  pet.charaNo = account.character.charano;
  pet.name = name;
  pet.kind = pet.iconId = kind;
  pet.level = 1;
  pet.levelMax = 30;
  pet.hp = pet.strike = pet.firearm = pet.technic = pet.dex = 5;
  pet.dfpStrike = pet.dfpFirearm = pet.dfpTechnic = 5;
  pet.veltraneSynthNum = pet.veltraneGiveFoodMaxNum = Meals;
}

void Grow(Pet& pet, const PetFood::Meal& meal) {
  // Gains are added point by point, so a value stops at its limit and the rest of that gain is
  // lost.
  for (int value = 0; value < PetFood::GrowingValues; ++value)
    for (int gain = 0; gain < meal.gains[value] && !PetFood::IsFull(pet, value); ++gain)
      ++(pet.*PetFood::ValueTable[value].value);
  pet.exp += meal.exp;
  // One meal can raise several levels, each at its own cost. If the first two cost 10 and 20, 35
  // points give two levels and leave 5.
  for (; pet.level < pet.levelMax && pet.exp >= PetFood::ExpOfLevel(pet); ++pet.level)
    pet.exp -= PetFood::ExpOfLevel(pet);
  if (pet.level == pet.levelMax) pet.exp = 0;
}
}  // namespace

void StandInAccount::AddPets() {
  AddPet(*this, "Button", 1);
  AddPet(*this, "Thimble", 2);
}

void AnswerPets(StandIn& server) {
  server.On([](StandInCall& call, GetPetListResponse& reply) {
    reply.petParamList = call.account.pets;
    reply.linkageExp = call.account.linkageExp;
    reply.linkageExpCap = StandInAccount::LinkageExpCap;
  });
  server.On([](StandInCall& call, GiveFoodCharaPetResponse& reply) {
    auto& pets = call.account.pets;
    const auto pet = std::ranges::find(pets, call.Number("PETID"), &Pet::iD);
    const int64_t number = call.Number("ITEMNO");
    const auto* item = call.Find(number);
    if (!item) return;
    const auto food = ItemSerializer::CommonData::CommonDataConverter(*item);
    if (pet == pets.end() || pet->veltraneSynthNum < 1 || !food) {
      call.result = ResultID::FAILED_ITEM_NOT_HAVING;
      return;
    }
    const auto meal = PetFood::MealOf(*food, *pet);
    if (!call.MayGive({{number, 1}}) || !call.Pay(0, {{number, 1}})) return;
    Grow(*pet, meal);
    --pet->veltraneSynthNum;
    ++call.account.counterDay.meals;
    auto& exp = call.account.linkageExp;
    exp = std::min(exp + meal.exp, StandInAccount::LinkageExpCap);
    reply.petParam = New<Pet>(*pet);
    reply.PetFoodItemNo = number;
    reply.linkageExp = reply.linkageExpForHero = exp;
    reply.isLinkageExpCap = exp == StandInAccount::LinkageExpCap;
  });
}
