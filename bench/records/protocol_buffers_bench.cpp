/*
 * Compares two decoders of Protocol Buffers on the same three tables, in time and in memory.
 * Tables encodes the rows once and keeps only the bytes. DecodeTables calls the given decoder on
 * each table and reads the memory in use before and after, pausing the clock while the results are
 * freed. OwnTables and StockTables supply the decoders, which throw on unreadable bytes.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <stdexcept>

#include "catalogue.hpp"
#include "catalogue.pb.h"
#include "records/codec.hpp"

namespace {
using namespace Catalogue;

// 50 MB in three tables of about the same size.
const std::vector<std::string>& Tables() {
  static const std::vector<std::string> tables = [] {
    TableOf<Growth> growth;
    for (int i = 0; i < 325'000; ++i) {
      // Runs from 1 to 370.63 and is never zero, so 1 / value below stays finite.
      float value = 1 + i % 1000 * 0.37f;
      Growth row;
      row.id = i;
      row.rarity = 1 + i % 12;
      row.level = i % 100;
      row.attack = row.defence = value;
      row.speed = row.luck = row.range = 1 / value;
      row.isRare = i % 2;
      row.prices = {i % 3, 10 * i, 300};
      growth.rows.push_back(row);
    }
    TableOf<Costume> costumes;
    for (int i = 0; i < 143'000; ++i) {
      std::string name = "character/costume_" + std::to_string(100'000 + i);
      Costume row;
      row.category = i % 78;
      row.number = i;
      row.name = name + ".bundle";
      row.checksum = 2654435761u * i;
      row.hash = "0123456789abcdef0123456789abcdef";
      row.assets = {name + ".prefab"};
      costumes.rows.push_back(row);
    }
    TableOf<Explanation> explanations;
    for (int i = 0; i < 212'000; ++i) {
      Explanation row;
      row.text = "攻撃力が" + std::to_string(i) + "上がり、しばらくの間続く。";
      // Three rows in four have a key of numbers, so the decoder meets both classes in one table.
      if (i % 4) {
        auto key = New<NumbersKey>();
        key->numbers = {1, i % 7, 0, i};
        row.key = key;
      } else {
        auto key = New<NameKey>();
        key->name = "window_text_" + std::to_string(i);
        row.key = key;
      }
      explanations.rows.push_back(row);
    }
    return std::vector{ProtocolBuffers.Write(growth), ProtocolBuffers.Write(costumes),
                       ProtocolBuffers.Write(explanations)};
  }();
  return tables;
}

std::size_t MemoryInUse() {
  struct mallinfo2 info = mallinfo2();
  // Large blocks are mapped outside the heap's arenas, so hblkhd is added to uordblks.
  return info.uordblks + info.hblkhd;
}

// decode(bytes) answers an object that keeps the table.
template <class Decode>
void DecodeTables(benchmark::State& state, Decode decode) {
  std::size_t bytes = 0, memory = 0;
  for (const std::string& table : Tables()) bytes += table.size();
  // Returns what building the tables left free, so that the first pass starts like the later ones.
  malloc_trim(0);
  for (auto _ : state) {
    std::size_t before = MemoryInUse();
    // Keeps all three results alive until the memory has been read.
    std::vector<decltype(decode(Tables()[0]))> tables;
    for (const std::string& table : Tables()) tables.push_back(decode(table));
    state.PauseTiming();
    memory = MemoryInUse() - before;
    tables.clear();
    malloc_trim(0);  // the game decodes into a fresh heap
    state.ResumeTiming();
  }
  state.counters["input MB"] = bytes / 1e6;
  state.counters["memory MB"] = memory / 1e6;
}

void OwnTables(benchmark::State& state) {
  DecodeTables(state, [](const std::string& bytes) {
    // All three are read as the base class; the bytes themselves name the kind of table.
    auto [table, error] = ProtocolBuffers.Read<Table>(bytes);
    if (!table) throw std::runtime_error(error);
    return table;
  });
}

void StockTables(benchmark::State& state) {
  DecodeTables(state, [](const std::string& bytes) {
    auto table = std::make_unique<Stock::Table>();
    if (!table->ParseFromString(bytes)) throw std::runtime_error("unreadable");
    return table;
  });
}

}  // namespace

BENCHMARK(OwnTables)->Unit(benchmark::kMillisecond);
BENCHMARK(StockTables)->Unit(benchmark::kMillisecond);
