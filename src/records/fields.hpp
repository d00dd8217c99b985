#pragma once
#include <string>

#include "base/object.hpp"

// Records are what the server, the content files and the save files hold. Each is a plain struct whose last line lists
// the members that travel, in their order. Every reader and writer works from that line:
//
//   // A bed of the shared garden.
//   struct Plot : Ground {
//     int32_t plotNo = 0;
//     std::string ownerName;
//     std::vector<Plant> plants;
//     FIELDS(Plot, Ground, plotNo, ownerName, plants)
//   };
//
//   FIELDS(Plant, NoBase, name, height)               a record without base
//   FIELDS(Meadow, Ground)                            without members of its own: the line is needed all the same
//   FIELDS(Tool, Row, id, Reserved(), price)          the second place is no longer used
//   FIELDS(Reply, NoBase, WireKey("head"), Header)    travels under "head" in replies, not under the key of its place
//
// Static members and members that do not travel are left out of the line. The order is part of the format: a new member
// goes to the end.
//
// A member is
//   bool, an integer, an enumeration, float, double, std::string, DateTime or Bytes;
//   X                      a record that is always there;
//   Ref<X>                 a record that may be absent;
//   Poly<X>                one that may also be of a class derived from X;
//   std::vector<T>         a list of values or of records;
//   std::optional<T>       a value or a list whose absence means something else than zero or empty.
//
// The .cpp beside a header of records makes their tables. It holds no more than this, outside any namespace:
//
//   #include "records/tables.hpp"
//   using namespace Garden;
//   RECORDS(Plot, Meadow, Plant)
//   KINDS(Ground, Plot, Meadow)
//
// RECORDS names the records of the header. A base whose derived classes the format tells apart stands in a KINDS line
// of its own instead, followed by these classes: what a Poly<Ground> may hold (Ground itself only if it is listed too),
// or the classes of content tables in the order of their numbers, with Reserved in places that are not used. A class
// template has one line for all its classes: template <class Row> RECORDS(Table<Row>).
#define FIELDS(Record, Base, ...)                              \
  using FieldsRecord = Record;                                 \
  using FieldsBase = Base;                                     \
  static const Records::RecordInfo& FieldsInfo();              \
  template <class Visitor>                                     \
  void VisitFields(Visitor visitor) const {                    \
    visitor(#Record, #__VA_ARGS__ __VA_OPT__(, ) __VA_ARGS__); \
  }

namespace Records {
struct RecordInfo;  // what the readers and writers know of a record: see record_info.hpp
}

struct NoBase {};
struct Reserved {};

struct WireKey {
  explicit WireKey(const char* key) : key(key) {}
  const char* key;
};

// A Ref whose object's class travels with it. X has a virtual destructor.
template <class X>
struct Poly : Ref<X> {
  using Ref<X>::Ref;
  Poly(Ref<X> object) : Ref<X>(std::move(object)) {}
};

// A block of bytes; a std::string is a text in UTF-8.
struct Bytes : std::string {
  using std::string::string;
  Bytes(std::string bytes) : std::string(std::move(bytes)) {}
};
