#pragma once
#include <algorithm>
#include <cstdint>
#include <functional>
#include <numeric>
#include <vector>

// How a list is sorted: the first key that tells two entries apart decides, and entries that no key tells apart keep
// their order.
//   const SortKeys<Entry> byAttack{First(IsEquip), Falling(Attack), Rising(SortOrder)};
//   SortBy(entries, byAttack + rest);
template <class Entry>
struct SortKey {
  std::function<int64_t(const Entry&)> value;  // worked out once for each entry
  bool isFalling;                              // the larger first
};
template <class Entry>
using SortKeys = std::vector<SortKey<Entry>>;

template <class Entry, class Value>
SortKey<Entry> Rising(Value (*value)(const Entry&)) {
  return {[value](const Entry& entry) { return static_cast<int64_t>(value(entry)); }, false};
}
template <class Entry, class Value>
SortKey<Entry> Falling(Value (*value)(const Entry&)) {
  return {Rising(value).value, true};
}
template <class Entry>
SortKey<Entry> First(bool (*is)(const Entry&)) {  // those for which it is true
  return Falling(is);
}
template <class Entry>
SortKey<Entry> Last(bool (*is)(const Entry&)) {
  return Rising(is);
}

template <class Entry>
SortKeys<Entry> operator+(SortKeys<Entry> first, const SortKeys<Entry>& rest) {
  first.insert(first.end(), rest.begin(), rest.end());
  return first;
}

template <class Entry>
void SortBy(std::vector<Entry>& entries, const SortKeys<Entry>& keys) {
  const std::size_t width = keys.size();
  std::vector<int64_t> values(entries.size() * width);
  for (std::size_t i = 0; i < entries.size(); ++i)
    for (std::size_t key = 0; key < width; ++key) {
      const int64_t value = keys[key].value(entries[i]);
      values[i * width + key] = keys[key].isFalling ? ~value : value;  // ~ turns the order round
    }
  std::vector<std::size_t> places(entries.size());
  std::iota(places.begin(), places.end(), 0);
  std::stable_sort(places.begin(), places.end(), [&](std::size_t a, std::size_t b) {
    auto first = values.begin() + static_cast<std::ptrdiff_t>(a * width);
    auto second = values.begin() + static_cast<std::ptrdiff_t>(b * width);
    return std::lexicographical_compare(first, first + static_cast<std::ptrdiff_t>(width), second,
                                        second + static_cast<std::ptrdiff_t>(width));
  });
  std::vector<Entry> sorted;
  sorted.reserve(entries.size());
  for (std::size_t place : places) sorted.push_back(std::move(entries[place]));
  entries = std::move(sorted);
}
