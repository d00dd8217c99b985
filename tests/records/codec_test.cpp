/*
 * Tests the codecs with the made-up Garden records in two ways. RoundTrip writes a record and
 * reads it back with the same codec, while the later tests feed hand-made bytes or text to one
 * codec and look for a piece of the answer. Answer turns a read into one string, the record as
 * JSON or else the error, so that good and bad input can stand side by side in a table of Case
 * rows. As results are mostly compared as JSON, a fault in Json.Write would show in the tests of
 * the other codecs too.
 */
#include "records/codec.hpp"

#include <gmock/gmock.h>

#include "records/garden.hpp"

using namespace Garden;
using namespace std::string_literals;

// The parameter is a pointer to a shared codec, so the codecs are used as they stand and not
// copied.
class RoundTrip : public testing::TestWithParam<const Codec*> {};
INSTANTIATE_TEST_SUITE_P(, RoundTrip, testing::Values(&MessagePack, &ProtocolBuffers, &Xml, &Json, &IndentedJson));

TEST_P(RoundTrip, KeepsEveryMember) {
  GetPlots empty;
  // An empty text or list is not the same as a member without a value, and a codec must keep the
  // two apart.
  empty.shed.sign = "";
  empty.shed.repairs.emplace();
  for (const GetPlots& reply : {Example(), empty}) {
    auto [read, error] = GetParam()->Read<GetPlots>(GetParam()->Write(reply));
    ASSERT_TRUE(read) << error;
    // Both sides go through the JSON writer, whichever codec is under test, so a loss that
    // Json.Write does not show goes unnoticed here.
    EXPECT_EQ(Json.Write(*read), Json.Write(reply));
  }
}

namespace {

std::string FromHex(std::string_view text) {
  std::string bytes;
  for (std::size_t i = 0; i < text.size(); i += 2) {
    // One space may stand between two bytes: in "81 a163" the index goes from 0 to 2, skips to 3
    // and then takes 5. Two spaces in a row would be misread, as stoi passes over the second and
    // takes a single digit. A space at the end makes stoi throw.
    if (text[i] == ' ') ++i;
    bytes += static_cast<char>(std::stoi(std::string(text.substr(i, 2)), nullptr, 16));
  }
  return bytes;
}

// The record as JSON, or what is wrong with the input.
template <class R>
std::string Answer(const Codec& codec, const std::string& input) {
  auto [record, error] = codec.Read<R>(input);
  // A read gives either a record or an error text, and not both or neither.
  EXPECT_EQ(!record, !error.empty());
  return record ? Json.Write(*record) : error;
}

struct Case {
  std::string input;
  std::string answer;  // or a part of it
};

template <class R>
void Expect(const Codec& codec, std::initializer_list<Case> cases) {
  // The answer may stand anywhere in the result, so "cost":-1 would accept -10 too. Where the end
  // of a value matters, the case has to include what follows it.
  for (const Case& c : cases) EXPECT_THAT(Answer<R>(codec, c.input), testing::HasSubstr(c.answer)) << c.input;
}
template <class R>
void ExpectHex(const Codec& codec, std::initializer_list<Case> cases) {
  for (const Case& c : cases) EXPECT_THAT(Answer<R>(codec, FromHex(c.input)), testing::HasSubstr(c.answer)) << c.input;
}

}  // namespace

TEST(MessagePack, ReadsValues) {
  // In 81 a163 ccc8 the map has one entry, key c is the third member, doors, and ccc8 is 200. An
  // integer fits if its bits fit the width of the member, whatever the sign: -1 gives 255 in doors
  // and 200 gives -56 in floor, while 300 and -256 are refused. An enumeration takes up to 32 bits
  // and then cuts them, so 258 leaves 2 in weather. Floats must have the exact width of the
  // member. Nil is an empty text in a list of texts, but an error in a list of integers.
  ExpectHex<Shed>(MessagePack, {
                                   // An integer of any width that the member can hold, with a sign or without.
                                   {"81 a163 ccc8", R"("doors":200)"},
                                   {"81 a163 d300000000000000c8", R"("doors":200)"},
                                   {"81 a163 ff", R"("doors":255)"},
                                   {"81 a163 cd012c", "Shed.doors: too large a number"},
                                   {"81 a162 ccc8", R"("floor":-56)"},
                                   {"81 a162 d1ff00", "Shed.floor: too large a number"},
                                   {"81 a165 ceffffffff", R"("nails":4294967295)"},
                                   {"81 a165 cf0000000100000000", "Shed.nails: too large a number"},
                                   {"81 a166 cfffffffffffffffff", R"("cost":-1)"},
                                   {"81 a163 ca3f800000", "Shed.doors: expected integer"},
                                   // An enumeration keeps the low bits.
                                   {"81 a16c cd0102", R"("weather":"2")"},
                                   {"81 a16c cf0000000100000000", "Shed.weather: too large a number"},
                                   // Everything else is of its own kind.
                                   {"81 a161 c3", R"("isLocked":true)"},
                                   {"81 a161 01", "Shed.isLocked: expected true or false"},
                                   {"81 a168 ca3f800000", R"("width":1)"},
                                   {"81 a168 cb3ff0000000000000", "Shed.width: expected 32-bit float"},
                                   {"81 a169 ca3f800000", "Shed.area: expected 64-bit float"},
                                   {"81 a16a cf2bca2875f4373fff", R"("built":"9999-12-31T23:59:59.9999999")"},
                                   {"81 a16a cf2bca2875f4374000", "Shed.built: expected date"},
                                   {"81 a16a ff", "Shed.built: expected date"},
                                   {"81 a16f 920102", R"("bills":[1,2])"},
                                   {"81 a16f 9201c0", "Shed.bills[1]: expected integer"},
                                   {"81 a170 92a178c0", R"("notes":["x",""])"},
                                   {"81 a170 80", "Shed.notes: expected list"},
                                   // Nil, unknown keys and the class names of records change nothing.
                                   {"84 a161c0 a2617a05 a2633005 a16330", R"("doors":48)"},
                               });
}

TEST(MessagePack, ReadsRecords) {
  // Plot has keys a to c for its own members, and d is size from Ground; the JSON still puts size
  // first. A polymorphic member needs its class under the key with a 0 behind it, and the reader
  // must cope with either one coming first. A missing name is an error, but a name that is not
  // among the kinds leaves the member null, which the JSON shows by going straight from plots to
  // shed. The base Ground is no kind either.
  ExpectHex<GetPlots>(
      MessagePack, {
                       {"81 a468656164 81 a162 05", R"("Header":{"name":"","height":5,)"},
                       // The members of a derived record come first, then those of its base.
                       {"81 a161 91 82 a16107 a16409", R"("plots":[{"size":9,"soil":"Clay","plotNo":7,)"},
                       {"81 a161 91 81 a163 92 80 81 a162a0", "GetPlots.plots[0].plants[1].height: expected integer"},
                       // What is no map counts as an empty one.
                       {"82 a161 920580 a163 05", R"("mine":{"size":0)"},
                       // The class of a record stands beside it, before or behind.
                       {"82 a162 81a16107 a26230 a4506c6f74", R"("best":{"size":0,"soil":"Clay","plotNo":7)"},
                       {"82 a26230 a4506c6f74 a162 81a16107", R"("best":{"size":0,"soil":"Clay","plotNo":7)"},
                       {"82 a162 80 a26230 a454726565", R"({"plots":[],"shed")"},
                       {"82 a162 80 a26230 a647726f756e64", R"({"plots":[],"shed")"},
                       {"81 a162 80", "GetPlots.best: its class is not named"},
                       {"82 a162 80 a26230 05", "GetPlots.best: expected text"},
                   });
}

TEST(MessagePack, RefusesMalformedInput) {
  std::string deep;
  // Each round opens a plant whose seedlings hold one more plant. The final 80 closes the chain
  // with an empty map, so the input is whole and nothing but its depth can be refused.
  for (int i = 0; i < 200; ++i) deep += "81 a163 91";
  // Unlike a nested record, the outermost one must be a map. Counts are held against the bytes
  // that are left before the places are read. In the case with 94, four bytes remain at the inner
  // list, which needs two while the outer list still waits for three: five in total, so the inner
  // list is refused. A text with an 8-bit length, d9, counts as an unknown type, but db with 32
  // bits is read.
  ExpectHex<Plant>(MessagePack, {
                                    {"", "Plant: unexpected end"},
                                    {"90", "Plant: expected map"},
                                    {"82 a16105", "unexpected end"},
                                    {"81 0505", "expected text"},
                                    {"82 a16205 a16205", "Plant.height: given twice"},
                                    {"81 a161 d90141", "Plant.name: unknown type of value"},
                                    {"81 a161 dbffffffff41", "Plant.name: unexpected end"},
                                    {"81 a163 ddffffffff00", "Plant.seedlings: unexpected end"},
                                    {"81 a163 94 81 a163 92 c0c0c0c0", "Plant.seedlings[0].seedlings: unexpected end"},
                                    {deep + "80", "nested too deeply"},
                                });
}

TEST(MessagePack, EmptyPlacesTakeNoMoreThanTheirShare) {
  // A list of nils: each byte becomes a whole record.
  auto plots = [](uint32_t count) {
    std::string bytes = FromHex("81 a161 dd");
    // The count goes out with its highest byte first: 1000 becomes 00 00 03 e8.
    for (int shift = 24; shift >= 0; shift -= 8) bytes += static_cast<char>(count >> shift);
    return MessagePack.Read<GetPlots>(bytes + std::string(count, '\xc0'));
  };
  // The input has a byte for each place, so the check against the remaining bytes cannot stop it.
  // The bound is 256 MiB of records in memory, which makes the count depend on sizeof(Plot).
  const uint32_t most = (256 << 20) / sizeof(Plot);
  EXPECT_EQ(plots(1000).record->plots.size(), 1000u);
  EXPECT_EQ(plots(most + 1).error, "GetPlots.plots: too large a reply");
}

TEST(ProtocolBuffers, ReadsValues) {
  // A field starts with its number times 8 plus its wire type, so 18 is member 3, doors, as a
  // varint, and ff01 is 127 + 128 = 255. Here the sign counts, unlike in MessagePack: 128 is too
  // large for floor. Floats of either width are taken if the value fits. A list may come singly,
  // packed or mixed, with other fields between: 7801, 7a020203 and 7804 together give 1 to 4.
  ExpectHex<Shed>(ProtocolBuffers,
                  {
                      {"0801", R"("isLocked":true)"},
                      {"0802", "Shed.isLocked: expected true or false"},
                      {"18ff01", R"("doors":255)"},
                      {"188002", "Shed.doors: too large a number"},
                      {"10ffffffffffffffffff01", R"("floor":-1)"},
                      {"108001", "Shed.floor: too large a number"},
                      {"28ffffffff0f", R"("nails":4294967295)"},
                      {"288080808010", "Shed.nails: too large a number"},
                      {"28ffffffffffffffffff01", "Shed.nails: too large a number"},
                      {"35ffffffff", R"("cost":-1)"},
                      {"31feffffffffffffff", R"("cost":-2)"},
                      {"3205", "Shed.cost: expected integer"},
                      {"450000c03f", R"("width":1.5)"},
                      {"41000000000000f83f", R"("width":1.5)"},
                      {"41ffffffffffffef7f", "Shed.width: too large a number"},
                      {"4d0000c03f", R"("area":1.5)"},
                      // The last value holds, but blocks of bytes and lists grow.
                      {"18011802", R"("doors":2)"},
                      {"6a0141 6a0142", R"("plan":"AB")"},
                      {"7801 7a020203 1801 7804", R"("bills":[1,2,3,4])"},
                      {"7801 7a0100 7801 7880808080808001", "Shed.bills[3]: too large a number"},
                      {"7203 000101", R"("seasons":[false,true,true])"},
                      // Unknown fields of every type.
                      {"f8020a f90200000000000000fa fa020141 fd0200000000 fb02fb020801fc02fc02 1801", R"("doors":1)"},
                  });
}

TEST(ProtocolBuffers, ReadsRecords) {
  // In 1206 0809 3202 0807 field 2 is a plot of six bytes: size 9, then field 6 with the members
  // of Plot, where plotNo is 7. Numbers 1 to 3 are the members of Ground, with one reserved; 4 is
  // Meadow and 5 is reserved. An element of plots has to contain field 6, whereas best takes the
  // class from the number it finds. If best comes twice, the second is merged into the first, so
  // plotNo 7 survives and size becomes 5. A length inside must end with its own message, even if
  // more bytes follow outside.
  ExpectHex<GetPlots>(
      ProtocolBuffers,
      {
          // The members of the base stand around the message of the derived class: Plot has the number 6.
          {"1206 0809 3202 0807", R"("plots":[{"size":9,"soil":"Clay","plotNo":7,)"},
          {"1206 3202 0807 0809", R"("plots":[{"size":9,"soil":"Clay","plotNo":7,)"},
          {"120432020807 f80201 120432020808", R"("plotNo":8)"},
          {"1202 3200 1202 2200", "GetPlots.plots[1]: holds a record of another class"},
          {"1202 3200 1200", "GetPlots.plots[1]: holds no record of its class"},
          {"1202 3200 1202 2a00", "GetPlots.plots[1]: holds no record of its class"},
          {"1206 3204 1a02 1005", R"("plants":[{"name":"","height":5,)"},
          {"1206 3204 1a02 1205", "GetPlots.plots[0].plants[0].height: expected integer"},
          {"1a02 2200", R"("best":{"size":0,"soil":"Clay","$type":"Meadow"})"},
          {"1a04 32020807 1a06 320212013a 0805", "GetPlots.best.ownerName: unexpected end"},
          {"1a04 32020807 1a06 3202 1200 0805", R"("best":{"size":5,"soil":"Clay","plotNo":7)"},
          // The same record as a group.
          {"13 33 0807 34 14", R"("plotNo":7)"},
      });
  auto [ground, error] = ProtocolBuffers.Read<Ground>(FromHex("2200"));
  // The class is chosen at the outermost level as well: field 4 makes a Meadow out of a read for
  // Ground.
  EXPECT_TRUE(dynamic_cast<Meadow*>(ground.get()));
  EXPECT_EQ(Answer<Plot>(ProtocolBuffers, FromHex("2200")), "Plot: holds a record of another class");
}

TEST(ProtocolBuffers, RefusesMalformedInput) {
  std::string deep;
  for (int i = 0; i < 200; ++i) {
    // The chain grows from the inside out, so each length is known when it is written. It is
    // forced into two bytes of seven bits, low part first: the last round has 597 bytes inside and
    // writes d5 04. Below 128 the second byte is zero, which is why the string is made with an
    // explicit size.
    char length[2] = {static_cast<char>(0x80 | (deep.size() & 0x7f)), static_cast<char>(deep.size() >> 7)};
    deep = "\x1a" + std::string(length, 2) + deep;
  }
  // The path in front of the message names the nested members, so just the end is compared.
  EXPECT_THAT(Answer<Plant>(ProtocolBuffers, deep), testing::EndsWith("nested too deeply"));
  // A varint of more than ten bytes, the field number 0 and the wire type 6 are malformed. A group
  // must be closed by its own number: 24 closes field 4 without an opening, and 23 2c opens 4 but
  // closes 5.
  ExpectHex<Plant>(ProtocolBuffers, {
                                        {"0a", "unexpected end"},
                                        {"0a0541", "Plant.name: unexpected end"},
                                        {"0affffffffffffffffff01", "Plant.name: unexpected end"},
                                        {"10ffffffffffffffffffff01", "Plant.height: malformed number"},
                                        {"0001", "malformed field"},
                                        {"3e", "malformed field"},
                                        {"24", "malformed field"},
                                        {"23 2c", "malformed group"},
                                        {"0801", "Plant.name: expected text or bytes"},
                                    });
}

TEST(Xml, ReadsMembersByName) {
  // Unknown elements are skipped and do not count as places, so the second Plant behind a Tree is
  // plants[1]. The s suffix keeps the zero bytes behind the root, which are allowed. Loam has the
  // same value as Clay and is therefore written as Clay.
  Expect<Plot>(Xml, {
                        {"<Plot><plotNo> 7 </plotNo><colour>red</colour><size>9</size></Plot>\n\0\0"s,
                         R"({"size":9,"soil":"Clay","plotNo":7,"ownerName":"","plants":[]})"},
                        {"<?xml version='1.0'?><Plot><soil>Loam</soil></Plot>", R"("soil":"Clay")"},
                        {"<Plot><soil>Mud</soil></Plot>", "Plot.soil: unknown name 'Mud'"},
                        {"<Plot><plants><Plant/><Tree/><Plant><height>x</height></Plant></plants></Plot>",
                         "Plot.plants[1].height: expected integer"},
                        {"<Plot><size>40000</size></Plot>", "Plot.size: too large a number"},
                        {"<Plot><size/></Plot>", "Plot.size: expected integer"},
                        {"<Meadow/>", "Plot: expected <Plot>"},
                        {"<Plot><size>", "Plot: "},
                        {"", "Plot: "},
                    });
  // Flags are split at spaces, and an empty element means none. The offset of a date is dropped
  // without moving the clock: 05:06:07+09:00 stays 05:06:07. Text keeps its outer blanks, while a
  // number such as plotNo above may have them around it.
  Expect<Shed>(Xml, {
                        {"<Shed><tools>Rake Hoe</tools></Shed>", R"("tools":"Rake Hoe")"},
                        {"<Shed><tools/></Shed>", R"("tools":"")"},
                        {"<Shed><isLocked>1</isLocked></Shed>", R"("isLocked":true)"},
                        {"<Shed><isLocked>yes</isLocked></Shed>", "Shed.isLocked: expected true or false"},
                        {"<Shed><width>1.5E+3</width></Shed>", R"("width":1500)"},
                        {"<Shed><built>2021-03-04T05:06:07+09:00</built></Shed>", "2021-03-04T05:06:07.0000000"},
                        {"<Shed><built>2021-02-29T00:00:00</built></Shed>", "Shed.built: expected date"},
                        {"<Shed><sign>&lt; \n</sign></Shed>", R"("sign":"< \n")"},
                    });
  // A best without a type is left null, where MessagePack reports an error.
  Expect<GetPlots>(
      Xml, {
               {"<GetPlots xmlns:i='x'><best i:type='Plot'><plotNo>7</plotNo></best></GetPlots>", R"("plotNo":7)"},
               // Older files do not name the class.
               {"<GetPlots><best><plotNo>7</plotNo></best></GetPlots>", R"({"plots":[],"shed")"},
               {"<GetPlots xmlns:i='x'><mine i:nil='true'/></GetPlots>", R"({"plots":[],"shed")"},
           });
}

TEST(Json, ReadsMembersByName) {
  // JSON does not convert: 7 in quotes is no number, and 7.5 is refused for an integer instead of
  // being rounded. Null leaves the member at its default. An element that is no object is an
  // error, where MessagePack takes an empty record.
  Expect<Plant>(Json, {
                          {R"({"height":7,"colour":"red","name":null})", R"({"name":"","height":7,"seedlings":[]})"},
                          {R"({"height":"7"})", "Plant.height: expected number"},
                          {R"({"height":7.5})", "Plant.height: expected integer"},
                          {R"({"name":7})", "Plant.name: expected text"},
                          {R"({"seedlings":[{},[]]})", "Plant.seedlings[1]: expected object"},
                          {R"({"seedlings":{}})", "Plant.seedlings: expected list"},
                          {"[]", "Plant: expected object"},
                          {"{", "Plant: malformed JSON"},
                      });
}
