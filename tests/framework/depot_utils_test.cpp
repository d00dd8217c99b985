/*
 * Checks how many of the picked items fit when they move to the depot or the pack. Each call gets
 * the picked entries, what is already there and a number of places. Counts turns the answer into a
 * plain list. Entries that cannot move at all are missing from it, and a closing -1 tells that
 * something stayed behind.
 */
#include "framework/util/depot_utils.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using namespace DepotUtils;
using testing::ElementsAre;

namespace {
using Definition::Item::KindID;

Ref<ItemUIParameter> Entry(KindID kind, uint16_t index, int picked, int held = 0) {
  auto entry = New<ItemUIParameter>();
  entry->item = New<Parameter::Item::CommonData>();
  entry->item->Kind = kind;
  entry->item->Index = index;
  entry->saleNum = picked;
  entry->maxSaleNum = held;
  // The pack holds at most 50 of a kind in one place.
  entry->carryableNum = 50;
  return entry;
}
Ref<ItemUIParameter> Stack(uint16_t index, int picked, int held = 0) {
  return Entry(KindID::Stack, index, picked, held);
}
Ref<ItemUIParameter> Sword() { return Entry(KindID::Weapon, 1, 1, 1); }

// How many of each move, and -1 at the end when something stays.
std::vector<int> Counts(const Retrieved& retrieved) {
  std::vector<int> counts;
  for (auto& entry : retrieved.items) counts.push_back(entry->saleNum);
  if (!retrieved.isComplete) counts.push_back(-1);
  return counts;
}
}  // namespace

TEST(DepotUtilsTest, FillsTheStacksOfTheDepotFirst) {
  // One place holds 999. Two hold 1998, which is just 1500 + 498.
  EXPECT_THAT(Counts(RetrieveItemsToDepot({Stack(1, 1500)}, {}, 1)), ElementsAre(999, -1));
  EXPECT_THAT(Counts(RetrieveItemsToDepot({Stack(1, 1500), Stack(1, 498)}, {}, 2)), ElementsAre(1500, 498));
  const ItemList depot = {Stack(1, 0, 990), Stack(2, 0, 999), Sword()};
  // All 3 places are taken. The first stack has 9 left, which go as 5 and 4, and the full stack
  // and the sword get nothing.
  EXPECT_THAT(Counts(RetrieveItemsToDepot({Stack(1, 5), Stack(2, 5), Stack(1, 5), Sword()}, depot, 3)),
              ElementsAre(5, 4, -1));
  EXPECT_THAT(Counts(RetrieveItemsToDepot({Sword(), Sword()}, depot, 4)), ElementsAre(1, -1));
}

TEST(DepotUtilsTest, KeepsTheStacksOfThePackWithinTheirLimit) {
  Global::item = std::make_unique<GlobalItem>();
  Global::system = std::make_unique<GlobalSystem>();
  Global::player = std::make_unique<GlobalPlayer>();  // whose worn clothes take no room
  const ItemList pack = {Stack(1, 0, 45), Stack(2, 0, 50)};
  EXPECT_THAT(Counts(RetrieveItemsToPack({Stack(1, 3), Stack(2, 1), Stack(1, 3)}, pack, 2)), ElementsAre(3, 2, -1));
  // The one free place takes 30 and then 20, up to the limit of 50.
  EXPECT_THAT(Counts(RetrieveItemsToPack({Stack(3, 30, 99), Stack(3, 30, 99)}, pack, 3)), ElementsAre(30, 20, -1));
  // The first sword takes the last place. The stack after the second one stays too, although its
  // kind has 5 left.
  EXPECT_THAT(Counts(RetrieveItemsToPack({Sword(), Sword(), Stack(1, 1)}, pack, 3)), ElementsAre(1, -1));
}
