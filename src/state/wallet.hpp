#pragma once
#include <cstdint>
#include <optional>

#include "definitions/item.hpp"

// Whatever the player has a balance of, by the master number under which rewards, prices and goods name it.
namespace Wallet {

inline constexpr int64_t AC = 999'999'999'999;  // premium currency
// Points, tickets and passes by their type.
constexpr int64_t Charge(int64_t type) {
  return static_cast<int64_t>(Definition::Item::KindID::Charges) | type << 16 | int64_t{1} << 48;
}

struct Balance {
  int64_t amount = 0;
  int64_t max = 0;  // screens show no more, and goods that would exceed it are refused
  int64_t Room() const { return amount < max ? max - amount : 0; }
};

std::optional<Balance> Get(int64_t masterNo);  // none for what is no currency
// What the server says the player has now. A negative total is refused: the old one stays.
bool Set(int64_t masterNo, int64_t amount);
// What came or went. A balance never falls below 0.
bool Add(int64_t masterNo, int64_t change);

}  // namespace Wallet
