/*
 * Declares made-up records that cover plain values, lists, optional members, nested records and a
 * small class hierarchy. The FIELDS line of a class gives its members their order, from which the
 * codecs take MessagePack keys and ProtocolBuffers numbers, so moving a name there changes the
 * format.
 */
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "base/enum_bits.hpp"
#include "base/enum_text.hpp"
#include "records/fields.hpp"

// Made-up records with members of every type.
namespace Garden {

// Loam repeats the value of Clay, so the two cannot be told apart once read; Peat goes on with 2.
enum class Soil : uint8_t { Sand, Clay, Loam = 1, Peat };
ENUM_TEXT(Soil, Sand, Clay, Loam, Peat)
enum class Tool : int32_t { None = 0, Spade = 1, Rake = 2, Hoe = 4 };
ENUM_TEXT(Tool, None, Spade, Rake, Hoe)
ENUM_BITS(Tool)
enum class Weather : uint8_t { Dry, Wet };

struct Plant {
  std::string name;
  int32_t height = 0;
  std::vector<Plant> seedlings;
  FIELDS(Plant, NoBase, name, height, seedlings)
};

struct Ground {
  virtual ~Ground() = default;
  int16_t size = 0;
  Soil soil = Soil::Clay;
  // Reserved takes number 2, which leaves soil at 3 and the first derived class at 4.
  FIELDS(Ground, NoBase, size, Reserved(), soil)
};
struct Meadow : Ground {
  FIELDS(Meadow, Ground)
};
struct Plot : Ground {
  int32_t plotNo = 0;
  std::string ownerName;
  std::vector<Plant> plants;
  FIELDS(Plot, Ground, plotNo, ownerName, plants)
};
template <class Row>
struct Bed : Ground {
  std::vector<Row> rows;
  FIELDS(Bed, Ground, rows)
};

struct Shed {
  bool isLocked = false;
  int8_t floor = 0;
  uint8_t doors = 0;
  uint16_t shelves = 0;
  uint32_t nails = 0;
  int64_t cost = 0;
  uint64_t key = 0;
  float width = 0;
  double area = 0;
  DateTime built;
  Tool tools = Tool::None;
  Weather weather = Weather::Dry;
  Bytes plan;
  std::vector<bool> seasons;
  std::vector<int32_t> bills;
  std::vector<std::string> notes;
  std::vector<float> heights;
  std::optional<std::string> sign;
  std::optional<std::vector<int32_t>> repairs;
  FIELDS(Shed, NoBase, isLocked, floor, doors, shelves, nails, cost, key, width, area, built, tools, weather, plan,
         seasons, bills, notes, heights, sign, repairs)
};

struct GetPlots {
  Ref<Plant> Header;
  std::vector<Plot> plots;
  Poly<Ground> best;
  Ref<Plot> mine;
  Shed shed;
  // A member with its own wire key uses up no letter: Header travels as head, and plots still gets
  // a.
  FIELDS(GetPlots, NoBase, WireKey("head"), Header, plots, best, mine, shed)
};

GetPlots Example();  // with a value in every member

}  // namespace Garden
