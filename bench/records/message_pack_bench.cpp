/*
 * Compares two ways of decoding the same MessagePack reply of 2000 items. Body encodes it once
 * with the own codec and keeps it for both benchmarks. OwnReply reads it into Inventory records
 * with one call, while StockReply unpacks it to a tree of objects and then converts that to the
 * Stock types, whose keys must fit what the own codec writes.
 */
#include <benchmark/benchmark.h>
#include <msgpack.hpp>
#include <stdexcept>

#include "inventory.hpp"
#include "records/codec.hpp"

// The same records as the stock library declares them. It knows no members of varying class: all extras are a chip's.
namespace Stock {

// Inherits all members and adds only the map of short keys by which the library finds them.
struct ChipExtras : Inventory::ChipExtras {
  MSGPACK_DEFINE_MAP(MSGPACK_NVP("a", cost), MSGPACK_NVP("b", level), MSGPACK_NVP("c", maxLevel),
                     MSGPACK_NVP("d", element), MSGPACK_NVP("e", health), MSGPACK_NVP("f", points),
                     MSGPACK_NVP("g", ability), MSGPACK_NVP("h", table), MSGPACK_NVP("i", elementGrowth),
                     MSGPACK_NVP("j", healthGrowth), MSGPACK_NVP("k", pointsGrowth), MSGPACK_NVP("l", synthesis),
                     MSGPACK_NVP("m", material1), MSGPACK_NVP("n", material2), MSGPACK_NVP("o", material3),
                     MSGPACK_NVP("p", evolution), MSGPACK_NVP("q", isOwned))
};

struct Item : Inventory::Item {
  // Takes the place of the inherited extras, which stay empty in the stock reply because no key
  // names them.
  std::shared_ptr<ChipExtras> chip;
  MSGPACK_DEFINE_MAP(MSGPACK_NVP("a", number), MSGPACK_NVP("b", master), MSGPACK_NVP("c", isMobile),
                     MSGPACK_NVP("d", name), MSGPACK_NVP("e", rarity), MSGPACK_NVP("f", order), MSGPACK_NVP("g", icon),
                     MSGPACK_NVP("h", value), MSGPACK_NVP("i", flag0), MSGPACK_NVP("j", flag1), MSGPACK_NVP("k", flag2),
                     MSGPACK_NVP("l", flag3), MSGPACK_NVP("m", flag4), MSGPACK_NVP("n", flag5), MSGPACK_NVP("o", flag6),
                     MSGPACK_NVP("p", flag7), MSGPACK_NVP("q", flag8), MSGPACK_NVP("r", param0),
                     MSGPACK_NVP("s", param1), MSGPACK_NVP("t", param2), MSGPACK_NVP("u", param3),
                     MSGPACK_NVP("v", param4), MSGPACK_NVP("w", statusType), MSGPACK_NVP("x", status),
                     MSGPACK_NVP("y", forMen), MSGPACK_NVP("z", forWomen), MSGPACK_NVP("aa", races),
                     MSGPACK_NVP("ab", jobs), MSGPACK_NVP("ac", isOverflow), MSGPACK_NVP("ad", isEquipped),
                     MSGPACK_NVP("ae", saleValue), MSGPACK_NVP("af", scratchFlag), MSGPACK_NVP("ag", chip))
};

struct Reply {
  std::vector<Item> items;
  MSGPACK_DEFINE_MAP(MSGPACK_NVP("a", items))
};

}  // namespace Stock

namespace {

const std::string& Body() {
  static const std::string body = [] {
    Inventory::Reply reply;
    // The values need integers of several widths: MessagePack can fit cost into one byte, while
    // health takes 16 bits, material1 more than 16 and number more than 32.
    for (int i = 0; i < 2'000; ++i) {
      auto chip = New<Inventory::ChipExtras>();
      chip->cost = i % 40;
      chip->health = 1000 + i;
      chip->healthGrowth = 1.5f;
      chip->material1 = 70'000 + i;
      Inventory::Item item;
      item.number = 9'000'000'000 + i;
      // The shift binds before the or, so 5 begins at bit 48 and i fills the lowest bits.
      item.master = int64_t{5} << 48 | i;
      item.name = "item " + std::to_string(i);
      item.icon = std::to_string(100'000 + i);
      item.rarity = i % 16;
      item.param0 = item.param1 = int64_t{i} << 40;
      item.races = item.jobs = 0xffff;
      item.extras = chip;
      reply.items.push_back(item);
    }
    return MessagePack.Write(reply);
  }();
  return body;
}

void OwnReply(benchmark::State& state) {
  for (auto _ : state) {
    auto [reply, error] = MessagePack.Read<Inventory::Reply>(Body());
    if (!reply) throw std::runtime_error(error);
    benchmark::DoNotOptimize(reply);
  }
}

void StockReply(benchmark::State& state) {
  for (auto _ : state) {
    // The handle owns the memory of the tree, so it has to live until the conversion has copied
    // the values out.
    msgpack::object_handle tree = msgpack::unpack(Body().data(), Body().size());
    auto reply = tree.get().as<Stock::Reply>();
    benchmark::DoNotOptimize(reply);
  }
}

}  // namespace

BENCHMARK(OwnReply)->Unit(benchmark::kMillisecond);
BENCHMARK(StockReply)->Unit(benchmark::kMillisecond);
