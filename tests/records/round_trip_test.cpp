/*
 * Writes a filled reply and a default one with four codecs, reads them back and compares the two
 * as JSON. The filled one has values near the limits of their types, so a codec that narrows or
 * drops something is caught.
 */
#include <gmock/gmock.h>

#include "records/codec.hpp"
#include "records/garden.hpp"

using namespace Garden;

namespace {

GetPlots Example() {
  GetPlots reply;
  reply.Header = New<Plant>(Plant{"Header", -1, {}});
  Plot plot;
  plot.size = 300;
  plot.soil = Soil::Peat;
  plot.plotNo = -70000;
  // The text has characters that XML must escape, and an XML parser would turn a bare \r\n into
  // \n, so the carriage return needs escaping as well.
  plot.ownerName = " Ann & Bob <3\r\n";
  plot.plants = {{"Mint", 12, {{"", 1, {}}, {"Sprig", 0, {}}}}, {}};
  reply.plots = {plot, Plot()};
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

}  // namespace

class RoundTrip : public testing::TestWithParam<const Codec*> {};
INSTANTIATE_TEST_SUITE_P(, RoundTrip, testing::Values(&MessagePack, &ProtocolBuffers, &Xml, &Json));

TEST_P(RoundTrip, KeepsEveryMember) {
  // The default reply has null references and empty lists, which must come back without an error.
  for (const GetPlots& reply : {Example(), GetPlots()}) {
    auto [read, error] = GetParam()->Read<GetPlots>(GetParam()->Write(reply));
    ASSERT_TRUE(read) << error;
    EXPECT_EQ(Json.Write(*read), Json.Write(reply));
  }
}
