/*
 * Builds the RecordInfo of a record class at the first call of its FieldsInfo. Describe links it
 * to the table of the base, makes one default object and lets VisitFields hand over the members of
 * that object, whose addresses give the offsets. Their types come from typeOf, constant tables in
 * which function pointers stand in for the C++ type, so that readers and writers can handle lists,
 * references and optionals through void pointers.
 */
#pragma once
#include <array>
#include <limits>
#include <type_traits>

#include "base/enum_bits.hpp"
#include "base/for_each.hpp"
#include "records/record_info.hpp"

// Makes the tables of a family of records; see fields.hpp. Only the .cpp of a family includes this.
// Other files call FieldsInfo of a class template, too: inlined here it would not be there for them.
#define RECORDS(...) FOR_EACH(KINDS, __VA_ARGS__)
// The static is built once, and entering its initialization again from within is undefined
// behaviour. Describe itself calls up just the table of the base and keeps other records as
// function pointers, so two records can refer to each other.
#define KINDS(Record, ...)                                                                       \
  [[gnu::noinline]] const Records::RecordInfo& Record::FieldsInfo() {                            \
    static const Records::RecordInfo info(Records::Describe<Record __VA_OPT__(, ) __VA_ARGS__>); \
    return info;                                                                                 \
  }

namespace Records {

template <class R>
inline constexpr const RecordInfo& (*kind)() = InfoOf<R>;
// A reserved place stays in the array as null, so that the classes behind it keep their numbers.
template <>
inline constexpr const RecordInfo& (*kind<Reserved>)() = nullptr;
template <class... K>
inline constexpr std::array<const RecordInfo& (*)(), sizeof...(K)> kinds = {kind<K>...};

template <class E>
std::span<const EnumName> NamesOf() {
  return EnumNames(E());
}
template <class E>
inline constexpr EnumInfo enumInfo = {EnumTypeName(E()), NamesOf<E>, BitSet<E>};

constexpr Kind KindOf(const Reserved*) { return Kind::Reserved; }
constexpr Kind KindOf(const WireKey*) { return Kind::WireKey; }
constexpr Kind KindOf(const bool*) { return Kind::Bool; }
// bool is integral as well, but the overload that is no template wins, so it stays Kind::Bool.
template <std::integral I>
constexpr Kind KindOf(const I*) {
  return Kind::Integer;
}
constexpr Kind KindOf(const float*) { return Kind::Float; }
constexpr Kind KindOf(const double*) { return Kind::Double; }
constexpr Kind KindOf(const std::string*) { return Kind::String; }
constexpr Kind KindOf(const Bytes*) { return Kind::Bytes; }
constexpr Kind KindOf(const DateTime*) { return Kind::Date; }

template <class T>
struct TypeMaker {
  static constexpr Type Make() {
    if constexpr (std::is_enum_v<T>) {
      // An enumeration is stored like its underlying integer, so size, sign and limit are taken
      // from there; kind and names are then set on top.
      Type type = TypeMaker<std::underlying_type_t<T>>::Make();
      type.kind = Kind::Enum;
      if constexpr (requires(T value) { EnumNames(value); }) type.names = &enumInfo<T>;
      return type;
    } else if constexpr (requires { typename T::FieldsRecord; }) {
      // A derived class without its own FIELDS line inherits FieldsRecord from the base, and would
      // be read and written by the table of the base.
      static_assert(std::is_same_v<T, typename T::FieldsRecord>, "A record needs a FIELDS line of its own");
      return {.kind = Kind::Record, .size = sizeof(T), .record = InfoOf<T>};
    } else {
      Type type = {.kind = KindOf(static_cast<const T*>(nullptr)), .isSigned = std::is_signed_v<T>, .size = sizeof(T)};
      // One past the largest value: 256 for uint8_t, 128 for int8_t. For uint64_t that sum would
      // wrap to 0, so 8-byte types have their largest value itself as limit.
      if constexpr (std::is_integral_v<T>) type.limit = std::numeric_limits<T>::max() + uint64_t{sizeof(T) < 8};
      return type;
    }
  }
};
template <class T>
inline constexpr Type typeOf = TypeMaker<T>::Make();

template <class T>
inline constexpr ListAccess listAccess = {
    .size = [](const void* list) { return static_cast<const std::vector<T>*>(list)->size(); },
    .clear = [](void* list) { static_cast<std::vector<T>*>(list)->clear(); },
    .grow = [](void* list, std::size_t count) -> void* {
      // With 3 items and a count of 2 the list grows to 5 and the answer is data() + 3. resize may
      // move the items, so addresses taken before it no longer hold.
      auto& items = *static_cast<std::vector<T>*>(list);
      items.resize(items.size() + count);
      return items.data() + (items.size() - count);
    },
    .data = [](const void* list) -> const void* { return static_cast<const std::vector<T>*>(list)->data(); },
};
// grow and data stay null here, so code that takes any list must test them before a call.
template <>
inline constexpr ListAccess listAccess<bool> = {
    .size = [](const void* list) { return static_cast<const std::vector<bool>*>(list)->size(); },
    .clear = [](void* list) { static_cast<std::vector<bool>*>(list)->clear(); },
};
template <class T>
struct TypeMaker<std::vector<T>> {
  static constexpr Type Make() {
    static_assert(typeOf<T>.kind != Kind::List, "A list of lists cannot be written in every format");
    return {.kind = Kind::List, .size = sizeof(std::vector<T>), .element = &typeOf<T>, .list = &listAccess<T>};
  }
};

// set casts from void, which cannot adjust an address: the object must be an X or of a class that
// has X at its very start.
template <class R, class X>
inline constexpr RefAccess refAccess = {
    .get = [](const void* ref) -> void* { return static_cast<const R*>(ref)->get(); },
    .set = [](void* ref, Ref<void> object) { *static_cast<R*>(ref) = std::static_pointer_cast<X>(std::move(object)); },
    .classOf = [](const void* object) -> const RecordInfo& { return ClassOf(*static_cast<const X*>(object)); },
};
template <class X>
struct TypeMaker<Ref<X>> {
  static constexpr Type Make() {
    return {.kind = Kind::Ref, .size = sizeof(Ref<X>), .record = InfoOf<X>, .ref = &refAccess<Ref<X>, X>};
  }
};
template <class X>
struct TypeMaker<Poly<X>> {
  static constexpr Type Make() {
    // A virtual destructor makes X polymorphic, so ClassOf goes by the typeid of the object and
    // finds the derived class. Without it the answer would be X for every object.
    static_assert(std::has_virtual_destructor_v<X>, "The record of a Poly needs a virtual destructor");
    return {
        .kind = Kind::Ref, .isPoly = true, .size = sizeof(Poly<X>), .record = InfoOf<X>, .ref = &refAccess<Poly<X>, X>};
  }
};

template <class T>
inline constexpr OptionalAccess optionalAccess = {
    .get = [](const void* optional) -> void* {
      // The answer is not const though the argument is; writing through it is allowed only when
      // the optional itself is not const.
      auto& value = *static_cast<std::optional<T>*>(const_cast<void*>(optional));
      return value ? &*value : nullptr;
    },
    .make = [](void* optional) -> void* {
      auto& value = *static_cast<std::optional<T>*>(optional);
      // A value already there is kept, not reset, and the reader works on it.
      return value ? &*value : &value.emplace();
    },
};
template <class T>
struct TypeMaker<std::optional<T>> {
  static constexpr Type Make() {
    return {.kind = Kind::Optional,
            .size = sizeof(std::optional<T>),
            .element = &typeOf<T>,
            .optional = &optionalAccess<T>};
  }
};

// Where the KINDS line of a base names a class; 0 when it does not.
uint32_t NumberIn(const RecordInfo& base, const RecordInfo& (*kind)());

// A member of a record, to take its place and type from.
struct MemberRef {
  // Points into the object that info.made holds; AddFields subtracts the start of that object to
  // get the offset.
  const void* member;
  const Type* type;
};
// Completes a table with what the FIELDS line of the record tells.
void AddFields(RecordInfo& info, const char* name, std::string_view names, std::initializer_list<MemberRef> members);

// How many members a plain struct has, its base among them: as many as it takes values.
struct AnyValue {
  // Needs no body, since MemberCount names the conversion only inside requires, where nothing is
  // run.
  template <class T>
  operator T() const;
};
struct AnyOptional {
  template <class T>
  operator std::optional<T>() const;
};
// Adds one value at a time until R no longer accepts the list. For a struct of two numbers, one
// and two values compile and three do not, so the answer is 2. AnyOptional is tried where an
// AnyValue does not fit.
template <class R, class... Values>
constexpr std::size_t MemberCount() {
  if constexpr (requires { R{Values()..., AnyValue()}; })
    return MemberCount<R, Values..., AnyValue>();
  else if constexpr (requires { R{Values()..., AnyOptional()}; })
    return MemberCount<R, Values..., AnyOptional>();
  else
    return sizeof...(Values);
}
template <class Member>
inline constexpr bool isMember = !std::is_same_v<Member, Reserved> && !std::is_same_v<Member, WireKey>;
template <class R, class... Members>
void CheckFields() {
  // Classes with virtual functions or constructors of their own are no aggregates, so a member
  // forgotten there goes unnoticed.
  if constexpr (std::is_aggregate_v<R>) {
    constexpr std::size_t untold = [] {
      if constexpr (requires { R::LocalMembers; }) return std::size_t{R::LocalMembers};
      return std::size_t{0};
    }();
    // A derived struct whose FIELDS line has two members and a Reserved may take 1 + 0 + 2 = 3
    // values, the base being one of them. One more member in the struct makes 4 and stops the
    // build.
    static_assert(
        MemberCount<R>() <= !std::is_same_v<typename R::FieldsBase, NoBase> + untold + (0 + ... + isMember<Members>),
        "A member is missing in the FIELDS line");
  }
}

// The control block knows the record only as void, so the cast must name the very class that new
// made.
template <class R>
void Delete(void* record) {
  delete static_cast<R*>(record);
}

template <class R, class... K>
void Describe(RecordInfo& info) {
  using Base = typename R::FieldsBase;
  static_assert(std::is_same_v<R, typename R::FieldsRecord>, "A record needs a FIELDS line of its own");
  if constexpr (!std::is_same_v<Base, NoBase>) {
    static_assert(std::is_base_of_v<Base, R>, "FIELDS names another base than the record has");
    // The base's offsets are applied to the address of the whole object. If only the derived class
    // had virtual functions, its table pointer would come first and shift the base.
    static_assert(std::is_polymorphic_v<Base> == std::is_polymorphic_v<R>,
                  "The virtual destructor belongs to the base");
    // Comes before the fields: NumberIn counts the members of the base, and AddFields copies its
    // lists.
    info.base = &InfoOf<Base>();
    info.numberInBase = NumberIn(*info.base, InfoOf<R>);
  } else {
    // ClassOf finds derived classes through KINDS lines alone, so a polymorphic root without one
    // could not have them told apart.
    static_assert(!std::has_virtual_destructor_v<R> || std::is_base_of_v<Object, R> || sizeof...(K) > 0,
                  "The base of a family that Poly holds stands in a KINDS line");
  }
  info.kinds = kinds<K...>;
  info.type = &typeid(R);
  if constexpr (std::is_base_of_v<Object, R> || requires(R & record) { record.OnNew(); })
    info.make = []() -> Ref<void> { return New<R>(); };
  else  // one control block for all records: much less to compile
    info.make = []() { return Ref<void>(static_cast<void*>(new R()), Delete<R>); };
  // Must exist before VisitFields runs, as the offsets are measured against this object.
  info.made = info.make();
  static_cast<const R*>(info.made.get())->VisitFields([&](const char* name, const char* names, const auto&... members) {
    CheckFields<R, std::remove_cvref_t<decltype(members)>...>();
    AddFields(info, name, names, {{&members, &typeOf<std::remove_cvref_t<decltype(members)>>}...});
  });
}

}  // namespace Records
