#pragma once
#include <algorithm>
#include <vector>

// A stable sort by a comparison that answers below 0, 0 or above 0. Unlike std::sort it bears a comparison that
// contradicts itself.
template <class T, class Compare>
void Sort(std::vector<T>& items, Compare compare) {
  std::vector<T> sorted(items.size());
  for (std::size_t width = 1; width < items.size(); width *= 2, items.swap(sorted)) {
    for (std::size_t start = 0; start < items.size(); start += 2 * width) {
      std::size_t left = start, middle = std::min(start + width, items.size());
      std::size_t right = middle, end = std::min(start + 2 * width, items.size());
      for (std::size_t out = start; out < end; ++out) {
        bool takeLeft = left < middle && (right >= end || compare(items[left], items[right]) <= 0);
        sorted[out] = std::move(takeLeft ? items[left++] : items[right++]);
      }
    }
  }
}

// The comparison of two plain values, as Sort wants it.
template <class T>
int Compare(const T& a, const T& b) {
  return a < b ? -1 : b < a ? 1 : 0;
}
