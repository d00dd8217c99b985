#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "base/enum_bits.hpp"
#include "base/enum_text.hpp"
#include "records/fields.hpp"

// Made-up records that hold members of every type.
namespace Garden {

enum class Soil : uint8_t { Sand, Clay, Loam = 1, Peat };
ENUM_TEXT(Soil, Sand, Clay, Loam, Peat)
enum class Tool : int32_t { None = 0, Spade = 1, Rake = 2 };
ENUM_TEXT(Tool, None, Spade, Rake)
ENUM_BITS(Tool)

struct Plant {
  std::string name;
  int32_t height = 0;
  FIELDS(Plant, NoBase, name, height)
};

struct Ground {
  virtual ~Ground() = default;
  int16_t size = 0;
  Soil soil = Soil::Clay;
  FIELDS(Ground, NoBase, size, Reserved(), soil)
};
struct Meadow : Ground {
  FIELDS(Meadow, Ground)
};
// A bed of the shared garden.
struct Plot : Ground {
  int32_t plotNo = 0;
  std::string ownerName;
  std::vector<Plant> plants;
  FIELDS(Plot, Ground, plotNo, ownerName, plants)
};

struct GetPlots {
  Ref<Plant> Header;
  std::vector<Plot> plots;
  Poly<Ground> best;
  std::optional<std::string> notice;
  std::vector<bool> seasons;
  FIELDS(GetPlots, NoBase, WireKey("head"), Header, plots, best, notice, seasons)
};

template <class Row>
struct Bed : Ground {
  std::vector<Row> rows;
  FIELDS(Bed, Ground, rows)
};

}  // namespace Garden
