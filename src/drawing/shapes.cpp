#include "drawing/shapes.hpp"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/texture.hpp"

namespace {
constexpr Color White, Grey{0.65f, 0.65f, 0.65f}, Gold{1, 0.85f, 0.35f}, Green{0.4f, 1, 0.5f};

// How far a place is inside, where the picture reaches from -1 to 1.
float Ring(Vec2 at) { return 0.04f - std::abs(Magnitude(at) - 0.95f); }
float Dashes(Vec2 at) {
  const float turn = std::atan2(at.y, at.x) / (45 * DegreesToRadians);  // four of them
  return std::min(0.07f - std::abs(Magnitude(at) - 0.92f), 0.25f - std::abs(std::remainder(turn, 2.0f) / 2));
}
float Right(Vec2 at) { return std::min(at.x + 0.6f, (0.8f - at.x) / 2 - std::abs(at.y) * 0.8f); }
float Left(Vec2 at) { return Right({-at.x, at.y}); }
float Ends(Vec2 at) { return std::abs(at.y) - 0.55f - 0.4f * std::abs(at.x); }  // point at what lies between them

constexpr struct {
  std::string_view name;
  float (*inside)(Vec2);
  Color color;
} Table[]{{"ring", Ring, White}, {"grey ring", Ring, Grey},  {"dashes", Dashes, White}, {"grey dashes", Dashes, Grey},
          {"left", Left, White}, {"right", Right, White},    {"lit left", Left, Gold},  {"lit right", Right, Gold},
          {"ends", Ends, Gold},  {"green ends", Ends, Green}};
}  // namespace

bool Shapes::Has(std::string_view shape) {
  return std::ranges::count(Table, shape, [](auto& row) { return row.name; });
}

void Shapes::Draw(std::string_view shape, Texture& into) {
  const auto* row = std::ranges::find(Table, shape, [](auto& each) { return each.name; });
  const float half = static_cast<float>(into.width) / 2;
  for (int i = 0; i < into.width * into.height; ++i) {
    const Vec2 at{(static_cast<float>(i % into.width) + 0.5f) / half - 1,
                  (static_cast<float>(i / into.width) + 0.5f) / half - 1};
    Color color = row->color;
    color.a = std::clamp(row->inside(at) * half + 0.5f, 0.0f, 1.0f);
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(color);
  }
}
