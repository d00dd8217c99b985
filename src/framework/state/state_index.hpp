#pragma once
#include <type_traits>

namespace Typedefine {
// Names a state of a machine: a member of its owner's enumeration, which counts the states in the order in which they
// were added, or -1 for none.
class StateIndex {
 public:
  constexpr StateIndex(int index) : index_(index) {}
  template <class Id>
  requires std::is_enum_v<Id>
  constexpr StateIndex(Id id) : index_(static_cast<int>(id)) {}

  constexpr operator int() const { return index_; }
  template <class Id>
  requires std::is_enum_v<Id>
  constexpr explicit operator Id() const { return static_cast<Id>(index_); }
  template <class Id>
  requires std::is_enum_v<Id>
  friend constexpr bool operator==(StateIndex index, Id id) { return index.index_ == static_cast<int>(id); }

 private:
  int index_;
};
}  // namespace Typedefine
