/*
 * Builds a square plane of 256 by 256 values once, out of five layers of chance, each with half
 * the cell and half the height of the one before. A lookup then only blends the four values around
 * its place. Indices wrap at the edges, so that the plane can be repeated without a seam.
 */
#include "drawing/noise.hpp"

#include <array>
#include <cmath>
#include <cstdint>

namespace {
constexpr int Size = 256, Spot = 32;

using Plane = std::array<std::array<float, Size>, Size>;

Plane Make() {
  Plane plane{};
  const auto corner = [](int x, int y, int cell) {
    // Wraps before it divides: the corner at x = 256 is that of x = 0, so that opposite edges
    // meet.
    const auto index = static_cast<uint32_t>((y & (Size - 1)) / cell * Size + (x & (Size - 1)) / cell + cell * 7919);
    uint32_t hash = (index ^ index >> 15) * 2246822519u;
    hash = (hash ^ hash >> 13) * 3266489917u;
    return static_cast<float>(hash >> 8) / 0xffffff;
  };
  float height = 0.55f;
  for (int cell = Spot; cell > 1; cell /= 2, height /= 2)
    for (int y = 0; y < Size; ++y)
      for (int x = 0; x < Size; ++x) {
        const auto ease = [cell](int at) {
          const float t = static_cast<float>(at % cell) / static_cast<float>(cell);
          return t * t * (3 - 2 * t);
        };
        const float u = ease(x), v = ease(y);
        const float low = std::lerp(corner(x, y, cell), corner(x + cell, y, cell), u),
                    high = std::lerp(corner(x, y + cell, cell), corner(x + cell, y + cell, cell), u);
        plane[y][x] += height * std::lerp(low, high, v);
      }
  return plane;
}
}  // namespace

float Noise(float x, float y) {
  static const Plane plane = Make();
  x *= Spot;
  y *= Spot;
  const float left = std::floor(x), low = std::floor(y), u = x - left, v = y - low;
  // The mask wraps negative cells too: -1 becomes 255.
  const int column = static_cast<int>(left) & (Size - 1), row = static_cast<int>(low) & (Size - 1);
  const auto &here = plane[row], &above = plane[(row + 1) & (Size - 1)];
  const int next = (column + 1) & (Size - 1);
  return (here[column] * (1 - u) + here[next] * u) * (1 - v) + (above[column] * (1 - u) + above[next] * u) * v;
}
