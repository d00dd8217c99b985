#pragma once

// Operators for an enumeration whose members are bits. One line beside it, in its namespace:
//   enum class Topping { None = 0, Nuts = 1, Cream = 2 };
//   ENUM_BITS(Topping)
// Has(toppings, bits) tells whether all of the bits are set.
#define ENUM_BITS(E)                                                                                    \
  constexpr E operator|(E a, E b) { return static_cast<E>(static_cast<int>(a) | static_cast<int>(b)); } \
  constexpr E operator&(E a, E b) { return static_cast<E>(static_cast<int>(a) & static_cast<int>(b)); } \
  constexpr E operator~(E a) { return static_cast<E>(~static_cast<int>(a)); }                           \
  constexpr E& operator|=(E& a, E b) { return a = a | b; }                                              \
  constexpr E& operator&=(E& a, E b) { return a = a & b; }                                              \
  constexpr bool Has(E set, E bits) { return (set & bits) == bits; }

template <class E>
concept BitSet = requires(E set) {
  Has(set, set);
};
