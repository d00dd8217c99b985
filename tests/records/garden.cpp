/*
 * Defines the tables of the Garden records and the sample reply that the codec tests write and
 * read. The kinds are listed in a fixed order with a reserved place, which the ProtocolBuffers
 * numbers depend on.
 */
#include "records/garden.hpp"

#include "records/tables.hpp"

using namespace Garden;

RECORDS(Plant, Meadow, Plot, Shed, GetPlots)
template <class Row>
RECORDS(Bed<Row>)
KINDS(Ground, Meadow, Reserved, Plot, Bed<Plant>)

GetPlots Garden::Example() {
  GetPlots reply;
  reply.Header = New<Plant>(Plant{"Header", -1, {}});
  Plot plot;
  plot.size = 300;
  plot.soil = Soil::Peat;
  plot.plotNo = -70000;
  plot.ownerName = " Ann & Bob <3\r\n";
  // The second plant is entirely default, so an empty record inside a list has to survive too.
  plot.plants = {{"Mint", 12, {{"", 1, {}}, {"Sprig", 0, {}}}}, {}};
  Plot sandy;
  // Sand is 0 but a new Ground holds Clay, so a codec that left out zeros would bring back the
  // wrong soil.
  sandy.soil = Soil::Sand;
  reply.plots = {plot, sandy};
  reply.mine = New<Plot>(plot);
  auto bed = New<Bed<Plant>>();
  bed->rows = plot.plants;
  reply.best = bed;
  reply.shed = {.isLocked = true,
                .floor = -1,
                .doors = 200,
                .shelves = 65535,
                .nails = 4000000000,
                .cost = -5000000000,
                .key = UINT64_MAX,
                .width = 2.6f,
                .area = 1e-7,
                .built = {DateTime::MaxTicks},
                .tools = Tool::Spade | Tool::Hoe,
                .weather = Weather::Wet,
                .plan = "\x01\x7f",
                .seasons = {true, false, true},
                .bills = {0, -1, 200},
                .notes = {"", "a note of more than thirty-two letters"},
                .heights = {0, 1.5f},
                .sign = "Keep out",
                .repairs = {{5}}};
  return reply;
}
