/*
 * Computes small square pictures pixel by pixel from formulas. Each shape tells how far a place
 * lies inside its outline, and DrawEach turns that distance into opacity, which gives smooth edges
 * at any size. Draw looks a name up first among the signs, whose names have to match wholly, then
 * among the shapes whose name ends in a number. DrawEmblem takes any name and derives colours and
 * facets from its hash, so the same name gives the same gem.
 */
#include "drawing/shapes.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <numbers>

#include "base/name_hash.hpp"
#include "drawing/theme.hpp"
#include "engine/texture.hpp"

namespace {
constexpr float Pi = std::numbers::pi_v<float>;

// The picture reaches from -1 to 1. What is inside by some pixels covers all of one, its edge a part.
void DrawEach(Texture& into, auto colorAt) {
  // Width alone sets the scale of both axes, so the texture has to be square.
  const float half = static_cast<float>(into.width) / 2;
  // The distance becomes pixels: on the outline a pixel is half covered, half a pixel further
  // inside it is full, half a pixel outside it is empty. Shapes therefore have to return distances
  // in units of the picture.
  const auto cover = [half](float inside) { return std::clamp(inside * half + 0.5f, 0.0f, 1.0f); };
  for (int i = 0; i < into.width * into.height; ++i) {
    // Takes the middle of each pixel. With a width of 64 the first one lies at 0.5 / 32 - 1 =
    // -0.984.
    const Vec2 at{(static_cast<float>(i % into.width) + 0.5f) / half - 1,
                  (static_cast<float>(i / into.width) + 0.5f) / half - 1};
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(colorAt(at, cover));
  }
}

Color Faded(Color color, float alpha) { return {color.r, color.g, color.b, alpha}; }

// How far a place is inside.
float InRing(Vec2 at) { return 0.04f - std::abs(Magnitude(at) - 0.95f); }
float InDashes(Vec2 at) {
  // Counts in eighths of a circle. Dashes have their middle at even numbers and reach half an
  // eighth to both sides, so a dash and a gap are 45 degrees each. At 45 degrees the second term
  // is 0.25 - 0.5, which is outside.
  const float turn = std::atan2(at.y, at.x) / (Pi / 4);  // four of them
  return std::min(0.07f - std::abs(Magnitude(at) - 0.92f), 0.25f - std::abs(std::remainder(turn, 2.0f) / 2));
}
// A triangle with its upright side at x = -0.6 and its tip at x = 0.8. The smaller of the two
// distances decides, as a place has to be inside of both borders.
float InRight(Vec2 at) { return std::min(at.x + 0.6f, (0.8f - at.x) / 2 - std::abs(at.y) * 0.8f); }
float InLeft(Vec2 at) { return InRight({-at.x, at.y}); }
float InEnds(Vec2 at) { return std::abs(at.y) - 0.55f - 0.4f * std::abs(at.x); }  // point at what lies between them

constexpr Color Plain, PlainGrey{0.65f, 0.65f, 0.65f}, Lit{1, 0.85f, 0.35f}, LitGreen{0.4f, 1, 0.5f};

// IsSign and Draw both read this table, so a new sign needs only a row here.
constexpr struct {
  std::string_view name;
  float (*inside)(Vec2);
  Color color;
} SignRows[]{{"ring", InRing, Plain},     {"grey ring", InRing, PlainGrey},
             {"dashes", InDashes, Plain}, {"grey dashes", InDashes, PlainGrey},
             {"left", InLeft, Plain},     {"right", InRight, Plain},
             {"lit left", InLeft, Lit},   {"lit right", InRight, Lit},
             {"ends", InEnds, Lit},       {"green ends", InEnds, LitGreen}};
// Gives the end of the table for an unknown name: compare with it before reading the row.
const auto* SignCalled(std::string_view shape) {
  return std::ranges::find(SignRows, shape, [](auto& each) { return each.name; });
}

// Seen from above, with the value on top.
void DrawDie(int value, Texture& into) {
  constexpr float half = 0.84f, round = 0.25f, apart = 0.46f, radius = 0.17f;
  // Opposite places follow each other, so that any beginning of the list is symmetrical. Even
  // values skip the middle: 2 takes entries 1 and 2, 3 takes 0 to 2, and 6 takes 1 to 6.
  constexpr Vec2 pips[]{{0, 0}, {-1, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, 0}, {1, 0}};  // odd values have the first
  constexpr Color ivory{0.97f, 0.95f, 0.88f}, black{0.1f, 0.1f, 0.12f}, red{0.85f, 0.15f, 0.15f};
  DrawEach(into, [&](Vec2 at, auto cover) {
    // Zero along the straight sides, so that only the corners are rounded. At (0.84, 0) it is
    // (0.25, 0), exactly on the edge.
    const Vec2 corner{std::max(std::abs(at.x) - half + round, 0.0f), std::max(std::abs(at.y) - half + round, 0.0f)};
    float pip = 0;
    for (int each = 0; each < value; ++each)
      pip = std::max(pip, cover(radius - Magnitude(at - pips[each + 1 - value % 2] * apart)));
    return Faded(Lerp(ivory, value == 1 ? red : black, pip), cover(round - Magnitude(corner)));
  });
}

void DrawStar(int rarity, Texture& into) {
  constexpr float part = 2 * Pi / 5, tip = 0.95f, notch = 0.42f;  // how far the outline is away
  const Vec2 from{0, tip}, way = Vec2{notch * std::sin(part / 2), notch * std::cos(part / 2)} - from;
  DrawEach(into, [&](Vec2 at, auto cover) {
    at.y += 0.05f;  // its middle is a little lower
    // Folds the ten half points of the star onto one, with the tip at 0 and the notch at 36
    // degrees, so that a single straight line has to be tested.
    const float turn = std::abs(std::remainder(std::atan2(at.x, at.y), part)), away = Magnitude(at);
    // Between a tip and a notch the outline is straight.
    const Vec2 beyond = Vec2{away * std::sin(turn), away * std::cos(turn)} - from;
    // The cross product with the line's direction, divided by its length, is the distance from the
    // line. In the middle it is about -0.36, so inside is negative and the sign is turned for
    // cover.
    const float outside = (beyond.y * way.x - beyond.x * way.y) / Magnitude(way);
    const float shade = std::clamp(0.5f - away / 2 + 0.3f * at.y, 0.0f, 0.6f);
    return Faded(Lerp(Theme::OfRarity(rarity), {}, shade), cover(-outside));
  });
}

// Of an awakened skill: blue, and golden at its highest level.
void DrawFlame(int kind, Texture& into) {
  // Every number other than 1 gives the golden one.
  const Color outer = kind == 1 ? Color{0.15f, 0.45f, 1} : Color{1, 0.55f, 0.1f};
  const auto inFlame = [](Vec2 at) {  // round below, with a tip above
    const float width =
        at.y < 0 ? std::sqrt(std::max(1 - at.y * at.y, 0.0f)) : std::pow(std::max(1 - at.y / 2, 0.0f), 1.5f);
    // Below -1 the width remains 0, and on the axis only the second term still tells outside from
    // the edge.
    return std::min(width - std::abs(at.x), 1 + at.y);
  };
  DrawEach(into, [&](Vec2 at, auto cover) {
    // The outline is defined for a radius of 1. Places are divided by the scale and the distance
    // is multiplied by it again, or the edges would get the wrong softness.
    const float inside = 0.6f * inFlame((at + Vec2{0, 0.35f}) / 0.6f),
                core = 0.3f * inFlame((at + Vec2{0, 0.5f}) / 0.3f);
    return Faded(Lerp(outer, {1, 1, 0.85f}, cover(core)), cover(inside));
  });
}

constexpr struct {
  std::string_view name;  // a number follows
  void (*draw)(int, Texture&);
} Numbered[]{{"die ", DrawDie}, {"star ", DrawStar}, {"flame ", DrawFlame}};
}  // namespace

bool Shapes::IsSign(std::string_view shape) { return SignCalled(shape) != std::end(SignRows); }

bool Shapes::Draw(std::string_view shape, Texture& into) {
  if (const auto* sign = SignCalled(shape); sign != std::end(SignRows)) {
    DrawEach(into, [sign](Vec2 at, auto cover) { return Faded(sign->color, cover(sign->inside(at))); });
    return true;
  }
  for (const auto& [name, draw] : Numbered) {
    int number = 0;
    if (!shape.starts_with(name)) continue;
    // Reads the digits after the name, "die 5" gives 5. If there are none, the number stays 0 and
    // the shape is drawn with that.
    std::from_chars(shape.data() + name.size(), shape.data() + shape.size(), number);
    draw(number, into);
    return true;
  }
  return false;
}

// Lit from above on the left.
void Shapes::DrawEmblem(std::string_view name, Texture& into) {
  const uint32_t hash = NameHash(name);
  const auto tone = [hash](float turn, float saturation, float value) {
    const float hue = static_cast<float>(hash % 360) / 360 + turn;
    // Wraps a hue that left the range: -0.03 becomes 0.97.
    return Color::FromHsv(hue - std::floor(hue), saturation, value);
  };
  const Color light = tone(-0.04f, 0.4f, 1), dark = tone(0.06f, 0.75f, 0.42f);  // its depths have another hue
  // Uses another part of the hash than the hue does. A hash of 1000 gives a hue of 280 degrees
  // and, with 1000 / 360 = 2, a gem of 6 facets.
  const int facets = 4 + static_cast<int>(hash / 360 % 4);
  const float half = static_cast<float>(into.width) / 2, part = 2 * Pi / static_cast<float>(facets);
  constexpr float edge = 0.86f, table = 0.48f, line = 0.035f;
  const auto near = [half](float distance) {
    // Half a pixel is added to the width, so that lines don't vanish in small pictures.
    return std::clamp(1 - std::abs(distance) / (line + 0.5f / half), 0.0f, 1.0f);
  };
  DrawEach(into, [&](Vec2 at, auto cover) {
    const float turn = std::atan2(at.x, at.y), inside = std::remainder(turn, part);
    // Measures in polygons instead of circles: all places on one outline get the distance of its
    // corners. With 6 facets the edge of 0.86 is only 0.745 away at the middle of a side.
    const float away = Magnitude(at) * std::cos(inside) / std::cos(part / 2);
    // Without the part inside the facet the angle is that of its middle, so each facet has one
    // even tone. The brightest direction is 0.7 radians to the left of the top.
    const float side = std::cos(turn - inside + 0.7f);  // how much a facet faces the light
    const float gloss = std::clamp(1.1f - 1.6f * Magnitude(at - Vec2{-0.2f, 0.28f}), 0.0f, 1.0f);
    float shade =
        away < table ? 0.55f + 0.45f * gloss + 0.15f * (at.y - at.x) : 0.42f + 0.36f * side + 0.5f * (edge - away);
    const float rib = Magnitude(at) * std::sin(part / 2 - std::abs(inside));  // between two facets
    shade += 0.3f * std::max(near(away - table), away < table ? 0 : 0.7f * near(rib)) - 0.25f * near(away - edge);
    return Faded(Lerp(dark, light, std::clamp(shade, 0.0f, 1.0f)), cover(edge - away));
  });
}
