#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "base/date_time.hpp"
#include "base/enum_text.hpp"
#include "records/fields.hpp"

// The tables from which the readers and writers work: for each record its members with their places and types.
namespace Records {

template <class R>
const RecordInfo& InfoOf() {
  static_assert(std::is_same_v<R, typename R::FieldsRecord>, "A record needs a FIELDS line of its own");
  return R::FieldsInfo();
}

enum class Kind : uint8_t {
  Reserved,
  WireKey,
  Bool,
  Integer,
  Enum,
  Float,
  Double,
  String,
  Bytes,
  Date,
  Record,
  Ref,
  Optional,
  List
};

struct ListAccess {
  std::size_t (*size)(const void* list);
  void (*clear)(void* list);
  // Not of a list of bool, whose elements have no address.
  void* (*grow)(void* list, std::size_t count) = nullptr;  // answers where the new elements are
  const void* (*data)(const void* list) = nullptr;
};
struct RefAccess {
  void* (*get)(const void* ref);
  void (*set)(void* ref, Ref<void> object);
  const RecordInfo& (*classOf)(const void* object);
};
struct OptionalAccess {
  void* (*get)(const void* optional);
  void* (*make)(void* optional);  // a value is put in when there is none
};

// Of an enumeration with ENUM_TEXT.
struct EnumInfo {
  std::string_view name;
  std::span<const EnumName> (*names)();
  bool isBitSet;
};

// There is one for every C++ type that members have.
struct Type {
  Kind kind;
  bool isSigned = false;  // Integer, Enum
  bool isPoly = false;    // Ref
  uint32_t size = 0;
  uint64_t limit = 0;                       // Bool, Integer: a number below it has the same bytes in every type
  const RecordInfo& (*record)() = nullptr;  // Record, Ref
  const Type* element = nullptr;            // Optional, List
  const RefAccess* ref = nullptr;
  const OptionalAccess* optional = nullptr;
  const ListAccess* list = nullptr;
  const EnumInfo* names = nullptr;  // Enum, if it has names
};

struct Member {
  std::string name;
  const Type* type;
  uint32_t offset;
};

// The derived classes of a KINDS line in their order; none for a place that is not used.
using Kinds = std::span<const RecordInfo& (*const)()>;

struct RecordInfo {
  explicit RecordInfo(void (*describe)(RecordInfo&)) { describe(*this); }
  RecordInfo(const RecordInfo&) = delete;

  std::string_view name;  // of the class, without namespace
  const RecordInfo* base = nullptr;
  std::vector<const RecordInfo*> line;  // of classes, from the root to this one
  Kinds kinds;
  uint32_t numberInBase = 0;    // where the base's KINDS line names this class; its members count before it
  std::vector<Member> members;  // its own
  // The members as they follow each other in replies: its own, then those of the base.
  std::vector<const Member*> places;
  std::vector<std::pair<std::string_view, const Member*>> named;  // those that have a WireKey instead of a place
  const std::type_info* type;
  Ref<void> (*make)();
  Ref<const void> made;  // by it, to tell what a member starts as
};

// The class of that name in the KINDS line of a base; none when there is no such.
const RecordInfo* KindNamed(const RecordInfo& base, std::string_view name);

// The class of an object that is known to be of class `base` or derived from it. Throws std::logic_error when no KINDS
// line names it.
const RecordInfo& ClassOf(const RecordInfo& base, const std::type_info& type);
template <class R>
const RecordInfo& ClassOf(const R& record) {
  if constexpr (std::is_polymorphic_v<R>)
    return ClassOf(InfoOf<R>(), typeid(record));
  else
    return InfoOf<R>();
}

}  // namespace Records
