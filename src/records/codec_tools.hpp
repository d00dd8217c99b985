#pragma once
#include <cstring>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

#include "records/record_info.hpp"

// What the readers and writers of all formats share.
namespace Records {

// Thrown where the input is wrong. Every level that it passes on its way out adds its part of the place.
class ReadError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;

  void AddIndex(std::size_t index) { place_.insert(0, "[" + std::to_string(index) + "]"); }
  void AddMember(std::string_view name) { place_.insert(0, "." + std::string(name)); }
  const std::string& Place() const { return place_; }

 private:
  std::string place_;
};

// Stands in every function that reads a record, lest malicious input exhaust the stack.
class Nesting {
 public:
  explicit Nesting(int& depth) : depth_(depth) {
    if (++depth > 100) throw ReadError("nested too deeply");
  }
  ~Nesting() { --depth_; }

 private:
  int& depth_;
};

inline char* At(void* record, const Member& member) { return static_cast<char*>(record) + member.offset; }
inline const char* At(const void* record, const Member& member) {
  return static_cast<const char*>(record) + member.offset;
}

// The value of an integer or enumeration. A smaller one is extended to 64 bits as its sign asks.
inline int64_t LoadInteger(const Type& type, const void* value) {
  int64_t result = 0;
  std::memcpy(&result, value, type.size);
  const unsigned unused = 64 - 8 * type.size;
  return type.isSigned ? static_cast<int64_t>(static_cast<uint64_t>(result) << unused) >> unused : result;
}
// Keeps the low bits of the value.
inline void StoreInteger(const Type& type, void* target, int64_t value) {
  switch (type.size) {
    case 1: std::memcpy(target, &value, 1); break;
    case 2: std::memcpy(target, &value, 2); break;
    case 4: std::memcpy(target, &value, 4); break;
    default: std::memcpy(target, &value, 8); break;
  }
}

inline void StoreDate(void* target, int64_t ticks) {
  if (ticks < 0 || ticks > DateTime::MaxTicks) throw ReadError("expected date");
  static_cast<DateTime*>(target)->ticks = ticks;
}

// True for an empty Ref or std::optional and where no member is.
inline bool IsAbsent(const Type& type, const void* value) {
  return type.kind == Kind::Reserved || (type.kind == Kind::Ref && !type.ref->get(value)) ||
         (type.kind == Kind::Optional && !type.optional->get(value));
}

// Makes the list longer and fills the new elements by read(element).
template <class Read>
void AddElements(const Type& type, void* list, std::size_t count, Read read) {
  const std::size_t start = type.list->size(list);
  const bool isBool = type.element->kind == Kind::Bool;  // such a list has no elements to fill in place
  const std::unique_ptr<bool[]> flags(isBool ? new bool[count]() : nullptr);
  char* element = static_cast<char*>(isBool ? flags.get() : type.list->grow(list, count));
  for (std::size_t i = 0; i < count; ++i, element += type.element->size) {
    try {
      read(element);
    } catch (ReadError& error) {
      error.AddIndex(start + i);
      throw;
    }
  }
  if (!isBool) return;
  auto& bits = *static_cast<std::vector<bool>*>(list);
  bits.insert(bits.end(), flags.get(), flags.get() + count);
}

// Calls write(element) for each.
template <class Write>
void EachElement(const Type& type, const void* list, Write write) {
  if (type.element->kind == Kind::Bool) {
    for (bool flag : *static_cast<const std::vector<bool>*>(list)) write(&flag);
  } else {
    const char* element = static_cast<const char*>(type.list->data(list));
    for (std::size_t i = type.list->size(list); i > 0; --i, element += type.element->size) write(element);
  }
}

}  // namespace Records
