/*
 * Times decoding, loading, deployment and lookup of game content. Content has Filler make one
 * table of each kind in five groups, keeps the encoded bytes in memory and saves the groups to
 * disk. DecodeTables reads the kept bytes, LoadAndDeploy the saved groups, and both share one
 * Content through Stored. KeyedLookup deploys a small Regulation group of its own from memory,
 * without saving it.
 */
#include <benchmark/benchmark.h>
#include <cstring>

#include "content/regulation_database.hpp"
#include "content/type_id.hpp"
#include "engine/engine.hpp"
#include "records/codec.hpp"

using namespace Contents;

namespace {

// Fills a record of any class: lists of records get that many rows, texts the length of names.
class Filler {
 public:
  // Follows the chain of base classes, adding each member's offset to the address of the whole
  // record. Records and references met on the way are filled in turn, so a class that contains
  // itself would recurse without end.
  void Fill(const Records::RecordInfo& info, void* record, std::size_t rows) {
    for (auto* level = &info; level; level = level->base)
      for (auto& member : level->members) FillValue(*member.type, static_cast<char*>(record) + member.offset, rows);
  }

 private:
  void FillValue(const Records::Type& type, void* value, std::size_t rows) {
    using Records::Kind;
    const uint32_t number = random_ = random_ * 1664525 + 1013904223;
    switch (type.kind) {
      case Kind::Bool: *static_cast<bool*>(value) = number >> 31; break;
      // The shift also changes the state that the next value is drawn from. It leaves 20 bits, so
      // integers stay below 1048576, and of wider types only the first four bytes are written.
      case Kind::Integer: std::memcpy(value, &(random_ >>= 12), std::min<std::size_t>(type.size, 4)); break;
      // Twelve bits divided by 8 give 0 to 511.875 in steps that a float holds exactly.
      case Kind::Float: *static_cast<float*>(value) = static_cast<float>(number >> 20) / 8; break;
      case Kind::String: *static_cast<std::string*>(value) = std::string(4 + (number >> 27), 'a'); break;
      case Kind::Record: Fill(type.record(), value, 3); break;
      case Kind::List: {
        // Only lists of records directly in the filled record get the full number: with 1000 rows,
        // a list within a row gets 3.
        const std::size_t size = type.element->kind == Kind::Record ? rows : 3;
        if (!type.list->grow) break;
        auto* elements = static_cast<char*>(type.list->grow(value, size));
        for (std::size_t i = 0; i < size; ++i) FillValue(*type.element, elements + i * type.element->size, 3);
        break;
      }
      case Kind::Ref: {
        // Keys of texts have one of several classes.
        const auto& info = type.isPoly ? type.record().kinds.back()() : type.record();
        auto made = info.make();
        Fill(info, made.get(), 3);
        type.ref->set(value, std::move(made));
        break;
      }
      default: break;
    }
  }

  uint32_t random_ = 1;
};

constexpr std::array groups = {ContentsID::AssetBundle, ContentsID::Regulation, ContentsID::ModelAssign,
                               ContentsID::Text, ContentsID::Story};

// A content database of 50 MB with a table of every kind, stored on disk.
struct Content {
  struct Table {
    const Records::RecordInfo& kind;
    std::string bytes;
  };

  Content() {
    Filler filler;
    for (ContentsID group : groups) {
      General::Format file;
      file.Version = "1_0";
      // The group's number is its index in the kinds of the root, and typeID below counts the
      // kinds of that group.
      auto kinds = Records::InfoOf<DependenceRoot::Format>().kinds[static_cast<std::size_t>(group)]().kinds;
      for (std::size_t typeID = 0; typeID < kinds.size(); ++typeID) {
        const auto& kind = kinds[typeID]();
        auto table = std::static_pointer_cast<DependenceRoot::Format>(kind.make());
        filler.Fill(kind, table.get(), 1000);
        tables.push_back({kind, ProtocolBuffers.Write(*table)});
        size += tables.back().bytes.size();
        file.Information.emplace_back();
        file.Information.back().AssignID = file.Information.back().TypeID = static_cast<int>(typeID);
        file.Information.back().Buffers = tables.back().bytes;
      }
      Group& stored = General::Database::Of(group);
      if (!stored.CreateGeneralFromMemory(ProtocolBuffers.Write(file)) || !stored.SaveFromDatabase()) std::abort();
    }
  }

  // Made before the constructor's body uses the databases, and destroyed after the tables.
  Engine engine{{.dataFolder = std::filesystem::temp_directory_path() / "content_bench"}};
  std::vector<Table> tables;
  std::size_t size = 0;
};

Content& Stored() {
  static Content content;
  return content;
}

void DecodeTables(benchmark::State& state) {
  Stored();
  for (auto _ : state) {
    // Holds all tables at once; they are freed at the end of each pass, within the measured time.
    std::vector<Ref<DependenceRoot::Format>> decoded;
    for (auto& [kind, bytes] : Stored().tables)
      decoded.push_back(ProtocolBuffers.Read<DependenceRoot::Format>(bytes, kind).record);
    benchmark::DoNotOptimize(decoded.data());
  }
  state.counters["MB"] = static_cast<double>(Stored().size >> 20);
}
BENCHMARK(DecodeTables)->Unit(benchmark::kMillisecond);

void LoadAndDeploy(benchmark::State& state) {
  Stored();
  for (auto _ : state)
    for (ContentsID group : groups)
      if (!General::Database::Of(group).LoadFromFile() || !General::Database::Of(group).Deploy())
        state.SkipWithError("not deployed");
}
BENCHMARK(LoadAndDeploy)->Unit(benchmark::kMillisecond);

// A row of a table as long as that of the chip abilities.
void KeyedLookup(benchmark::State& state) {
  using namespace Regulation;
  Table<Chip_AbilityParameter::Information> table;
  for (int id = 0; id < 5000; ++id) table.Information.emplace_back().ID = id;
  General::Format file;
  file.Version = "1_0";
  file.Information.resize(1);
  file.Information[0].AssignID = static_cast<int>(RegulationID::Chip_AbilityActiveParameter);
  file.Information[0].TypeID = static_cast<int>(TypeID::Chip_AbilityParameter);
  file.Information[0].Buffers = ProtocolBuffers.Write(table);
  Group& group = General::Database::Of(ContentsID::Regulation);
  if (!group.CreateGeneralFromMemory(ProtocolBuffers.Write(file)) || !group.Deploy()) std::abort();
  int id = 0;
  // 777 and 5000 have no common factor, so all 5000 ids are visited before one repeats: 777, 1554
  // and so on to 4662, then 439.
  for (auto _ : state)
    benchmark::DoNotOptimize(Database::GetInformation_ChipAbilityActiveParameter(id = (id + 777) % 5000));
}
BENCHMARK(KeyedLookup);

}  // namespace
