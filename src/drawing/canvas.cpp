/*
 * Paints flat shapes, pictures, letters and triangles into picture_, whose rows are counted from
 * the bottom. The flat ones turn their area and the clip into a range of pixels with Pixels and
 * then blend row by row, so what is painted later lies on top. Triangles go a longer way:
 * Triangles projects the corners, Cut shortens what reaches behind the viewer, Fill finds the
 * pixels of each row, Surface says how depth, colour and texture place change across them, and
 * FillRow hands pieces of the row to PaintRow. Only triangles read or write depth_, which holds
 * until ClearDepth. corners_ and isOneColor_ are set by Triangles for what it calls.
 */
#include "drawing/canvas.hpp"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <utility>

namespace {
// The pixels of the picture whose middle lies in both.
struct Pixels {
  int left, right, bottom, top;
  // The upper ends are exclusive. right is never less than left, as rows are filled from one to
  // the other with std::fill. top may lie below bottom, where the loops over the rows just do not
  // run.
  Pixels(const Texture& picture, Rect area, Rect clip)
      : left(Edge(std::max(area.x, clip.x), picture.width)),
        right(std::max(Edge(std::min(area.XMax(), clip.XMax()), picture.width), left)),
        bottom(Edge(std::max(area.y, clip.y), picture.height)),
        top(Edge(std::min(area.YMax(), clip.YMax()), picture.height)) {}
  // The first pixel whose middle, at i + 0.5, is not before the value. 2.3 and 2.5 give 2, 2.6
  // gives 3. As an exclusive end the same number leaves pixel 2 out for 2.5, so two areas that
  // meet there paint it once.
  static int Edge(float value, int size) {
    const float next = std::max(0.0f, std::min(value, static_cast<float>(size))) + 0.5f;  // 0 for what is no number
    const int whole = static_cast<int>(next);
    return whole - (static_cast<float>(whole) == next);  // one that the edge passes exactly lies behind it
  }
};

// Alpha from 0 to 256.
unsigned Alpha(Color32 color) { return color.a + (color.a >> 7); }

// Two of the four channels at a time. The picture stays opaque.
void Blend(Color32& pixel, Color32 color, unsigned alpha) {
  // Needs an alpha of at most 256, or this would wrap around.
  unsigned rest = 256 - alpha;
  // Red lies in the lower 16 bits and blue in the upper ones. Both weights add up to 256, so red
  // reaches at most 255 * 256 = 65280 and never carries into blue.
  unsigned redBlue = (pixel.r | unsigned{pixel.b} << 16) * rest + (color.r | unsigned{color.b} << 16) * alpha;
  pixel = {static_cast<uint8_t>(redBlue >> 8), static_cast<uint8_t>((pixel.g * rest + color.g * alpha) >> 8),
           static_cast<uint8_t>(redBlue >> 24), 255};
}

// Adds light instead of covering, and stops each channel at 255.
void Brighten(Color32& pixel, Color32 color, unsigned alpha) {
  // The mask drops the fraction of blue, which the shift has moved to just above red.
  const unsigned redBlue = (color.r | unsigned{color.b} << 16) * alpha >> 8 & 0xff00ff;
  unsigned sum = (pixel.r | unsigned{pixel.b} << 16) + redBlue;
  // The ninth bit of each sum, set where it went beyond 255.
  const unsigned over = sum & 0x1000100;
  // Turns each such bit into eight set ones below it: 200 + 100 = 0x12c has the bit 0x100, and
  // 0x100 - 1 = 0xff fills the lower byte.
  sum |= over - (over >> 8);
  pixel = {static_cast<uint8_t>(sum), static_cast<uint8_t>(std::min(pixel.g + (color.g * alpha >> 8), 255u)),
           static_cast<uint8_t>(sum >> 16), 255};
}

// What changes along a row. Colours are in 65536ths, places in the texture in 2^32ths of it, which repeats.
struct Tint {
  int32_t r, g, b, a;

  // From one pixel to the next, towards another one so many pixels away.
  Tint StepTo(const Tint& to, float part) const {
    // Cut towards 0, so that adding the step again and again falls short of the end rather than
    // passing it.
    auto step = [part](int32_t from, int32_t end) {
      return static_cast<int32_t>(static_cast<float>(end - from) * part);
    };
    return {step(r, to.r), step(g, to.g), step(b, to.b), step(a, to.a)};
  }
  void Add(const Tint& step) {
    r += step.r;
    g += step.g;
    b += step.b;
    a += step.a;
  }
  Color32 Get() const {
    // Nothing is masked here: a part below 0 or from 256 * 65536 on would spill into the other
    // channels. Surface::At clamps its colours for this.
    auto byte = [](int32_t part, int place) { return static_cast<uint32_t>(part) >> 16 << 8 * place; };
    return std::bit_cast<Color32>(byte(r, 0) | byte(g, 1) | byte(b, 2) | byte(a, 3));
  }
};

// The lower 32 bits are the place within the texture and the upper ones count its repetitions.
struct TexturePlace {
  int64_t u, v;

  TexturePlace StepTo(const TexturePlace& to, float part) const {
    auto step = [part](int64_t from, int64_t end) {
      return static_cast<int64_t>(static_cast<float>(end - from) * part);
    };
    return {step(u, to.u), step(v, to.v)};
  }
  void Add(const TexturePlace& step) {
    u += step.u;
    v += step.v;
  }
};

// Copied, so that no painted pixel makes it look up its size again.
struct Texels {
  const Color32* pixels;
  uint64_t width, height;

  explicit Texels(const Texture& texture)
      : pixels(texture.pixels.data()),
        width(static_cast<uint64_t>(texture.width)),
        height(static_cast<uint64_t>(texture.height)) {}
  Color32 At(const TexturePlace& place) const {
    // The cast drops the whole repetitions, for negative places too: -0.25 becomes 0.75. In a
    // texture 64 pixels wide 1.25 leads to pixel 16, and the result is always less than the size.
    auto pixel = [](int64_t part, uint64_t size) { return static_cast<uint32_t>(part) * size >> 32; };
    return pixels[pixel(place.v, height) * width + pixel(place.u, width)];
  }
};

// Multiplies channel by channel. 255 in the second colour counts as 256 and leaves the first one
// exactly as it is.
Color32 Mix(Color32 a, Color32 b) {
  auto part = [](unsigned one, unsigned other) { return static_cast<uint8_t>(one * (other + (other >> 7)) >> 8); };
  return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}

struct Depths {
  // Points to the depth of the first pixel to paint, not to the start of the picture's row.
  float* row;  // none without a test
  float z, step;
  bool isWritten;
};

// Paints pixels whose colours come one after the other, where nothing nearer is.
enum class Way { Cover, Blend, Brighten };
// The way is a template argument, so the choice is made once for a piece of a row and not for each
// pixel.
template <Way way, class Next>
void PaintRow(Color32* pixels, int count, Depths depths, Next next) {
  for (int i = 0; i < count; ++i) {
    // Taken before the depth test, because next() also moves on to the following pixel. Skipping
    // it for a hidden one would shift all colours behind it.
    const Color32 color = next();
    if (depths.row) {
      const float z = depths.z;
      depths.z += depths.step;
      // Of two equal depths the one painted first stays. The negation also leaves out a depth that
      // is no number.
      if (!(z < depths.row[i])) continue;
      if (depths.isWritten) depths.row[i] = z;
    }
    if constexpr (way == Way::Cover)
      pixels[i] = color;
    else if constexpr (way == Way::Blend)
      Blend(pixels[i], color, Alpha(color));
    else if (color.a)  // much of a picture of light is dark
      Brighten(pixels[i], color, Alpha(color));
  }
}
}  // namespace

Canvas::Canvas(int width, int height) : picture_("", width, height) {
  picture_.pixels.resize(std::size_t(width) * height);
  depth_.resize(picture_.pixels.size());
  ClearDepth();
}

// Triangles with a depth below 2 pass the first test. The far end of the view lies at 1 after the
// division by w.
void Canvas::ClearDepth() { std::fill(depth_.begin(), depth_.end(), 2.0f); }

void Canvas::Rectangle(Rect area, Color color, Rect clip) {
  auto [left, right, bottom, top] = Pixels(picture_, area, clip);
  Color32 paint = Color32::From(color);
  unsigned alpha = Alpha(paint);
  if (alpha == 0) return;
  for (int y = bottom; y < top; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    if (alpha == 256)
      std::fill(row + left, row + right, paint);
    else
      for (int x = left; x < right; ++x) Blend(row[x], paint, alpha);
  }
}

void Canvas::Outline(Rect area, float width, Color color, Rect clip) {
  auto [x, y, w, h] = area;
  // The lower and upper strips take the corners and the sides stand between them, so that a
  // translucent colour is not blended twice there.
  Rectangle({x, y, w, width}, color, clip);
  Rectangle({x, area.YMax() - width, w, width}, color, clip);
  Rectangle({x, y + width, width, h - 2 * width}, color, clip);
  Rectangle({area.XMax() - width, y + width, width, h - 2 * width}, color, clip);
}

// A rectangle with round corners and a colour that runs from its lower to its upper edge. Each row
// has one colour, taken at its middle.
void Canvas::Plate(Rect area, float round, Color top, Color bottom, Rect clip) {
  // Larger corners than half of a side would overlap.
  round = std::min({round, area.width / 2, area.height / 2});
  auto [left, right, low, high] = Pixels(picture_, area, clip);
  for (int y = low; y < high; ++y) {
    const float at = static_cast<float>(y) + 0.5f;
    const Color32 paint = Color32::From(Lerp(bottom, top, (at - area.y) / area.height));
    const unsigned alpha = Alpha(paint);
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    // How far the corner has cut into this row.
    const float into = std::max({0.0f, area.y + round - at, at - area.YMax() + round});
    // Where a circle begins in this row: with a radius of 10 and a row 6 below its middle, 10 -
    // sqrt(100 - 36) = 2 pixels are cut off.
    const float cut = into > 0 ? round - std::sqrt(std::max(0.0f, round * round - into * into)) : 0;
    // Only pixels that are covered completely. What is left at both ends goes to soften.
    const int from = std::max(left, static_cast<int>(std::ceil(area.x + cut))),
              to = std::min(right, static_cast<int>(std::floor(area.XMax() - cut)));
    // Blends a pixel by the part of it that is covered. Where the clip has moved from or to, that
    // part may be above 1, but then x lies outside of left and right and is dropped.
    auto soften = [&, left = left, right = right](int x, float part) {
      if (x >= left && x < right) Blend(row[x], paint, static_cast<unsigned>(static_cast<float>(alpha) * part));
    };
    if (cut > 0 && from < to) {
      soften(from - 1, static_cast<float>(from) - area.x - cut);
      soften(to, area.XMax() - cut - static_cast<float>(to));
    }
    if (alpha == 256)
      std::fill(row + from, row + std::max(from, to), paint);
    else
      for (int x = from; x < to; ++x) Blend(row[x], paint, alpha);
  }
}

// Has to be painted before its plate: in the rows of the round corners it also darkens what the
// plate covers.
void Canvas::Shadow(Rect area, float round, float depth, Rect clip) {
  // The shadow is moved down by 0.6 of its depth, so it reaches 1.6 depths below the plate and 0.4
  // above it.
  const Rect outside{area.x - depth, area.y - 1.6f * depth, area.width + 2 * depth, area.height + 2 * depth};
  auto [left, right, low, high] = Pixels(picture_, outside, clip);
  // The distance to this smaller rectangle, less the radius, is the distance to a plate with round
  // corners.
  const Rect core{area.x + round, area.y + round - 0.6f * depth, area.width - 2 * round, area.height - 2 * round};
  const float start = std::ceil(area.x), end = std::floor(area.XMax());  // of the pixels that the plate fills
  for (int y = low; y < high; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    const float at = static_cast<float>(y) + 0.5f, up = std::max({0.0f, core.y - at, at - core.YMax()});
    const bool isBeside = at > area.y + round && at < area.YMax() - round;  // the plate hides what is below it
    for (int x = left; x < right; ++x) {
      const float across = static_cast<float>(x) + 0.5f;
      if (isBeside && across > start && across < end) {
        // Jumps to the last covered pixel, and the loop goes on behind it.
        x = static_cast<int>(end) - 1;
        continue;
      }
      const float beside = std::max({0.0f, core.x - across, across - core.XMax()});
      const float away = (std::sqrt(beside * beside + up * up) - round) / depth;
      // Fades with the square: 110 of 256 up to the shadow's edge, 27 half a depth away, nothing
      // from a whole depth on.
      if (away < 1)
        Blend(row[x], {0, 0, 0, 255}, static_cast<unsigned>(110 * std::min(1.0f, 1 - away) * std::min(1.0f, 1 - away)));
    }
  }
}

// Paints the picture in its own size, pixel for pixel. Only the corner of the area counts, not its
// width and height.
void Canvas::Copy(Rect area, const Texture& picture, float alpha, Rect clip) {
  const int x0 = static_cast<int>(std::lround(area.x)), y0 = static_cast<int>(std::lround(area.y));
  const Rect place{static_cast<float>(x0), static_cast<float>(y0), static_cast<float>(picture.width),
                   static_cast<float>(picture.height)};
  auto [left, right, low, high] = Pixels(picture_, place, clip);
  const auto part = static_cast<unsigned>(std::clamp(alpha, 0.0f, 1.0f) * 256);
  for (int y = low; y < high; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    // Moved back by x0, so that from[x] belongs to row[x].
    const Color32* from = picture.pixels.data() + std::ptrdiff_t(y - y0) * picture.width - x0;
    // The bits that all visible pixels of the row share. Their alpha is 255 only if each pixel's
    // is. Starting from 0 keeps a picture that is itself translucent away from the quick way.
    uint32_t common = part == 256 ? 0xffffffff : 0;
    for (int x = left; x < right; ++x) common &= std::bit_cast<uint32_t>(from[x]);
    if (std::bit_cast<Color32>(common).a == 255) {  // opaque, like backgrounds: much quicker
      std::copy(from + left, from + right, row + left);
      continue;
    }
    for (int x = left; x < right; ++x)
      if (from[x].a) Blend(row[x], from[x], Alpha(from[x]) * part >> 8);
  }
}

void Canvas::Stamp(int left, int top, int width, int height, const uint8_t* coverage, Color color, Rect clip) {
  Rect area{static_cast<float>(left), static_cast<float>(top - height), static_cast<float>(width),
            static_cast<float>(height)};
  auto [from, to, bottom, end] = Pixels(picture_, area, clip);
  Color32 paint = Color32::From(color);
  for (int y = bottom; y < end; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    // The coverage begins with its uppermost row: with a top of 20 row 19 reads its first one.
    // Moved back by left, so that x can be used for both.
    const uint8_t* letter = coverage + std::size_t(top - 1 - y) * width - left;
    for (int x = from; x < to; ++x)
      if (letter[x]) Blend(row[x], paint, letter[x] * (paint.a + 1u) >> 8);
  }
}

// From the view, where x and y go from -w to w, to pixels. The w of a corner is 1 / w of its
// vertex, so it is larger for what is nearer. Callers take a w above 0 as the sign that a corner
// can be used.
Canvas::Corner Canvas::Project(const Vertex& vertex) const {
  auto& [place, uv, color] = vertex;
  if (place.z + place.w <= 0 || place.w <= 0) return {};
  float w = 1 / place.w;
  auto bright = [](float part) { return std::clamp(part, 0.0f, 1.0f); };
  return {(place.x * w + 1) / 2 * static_cast<float>(picture_.width),
          (place.y * w + 1) / 2 * static_cast<float>(picture_.height),
          place.z * w,
          w,
          {bright(color.r), bright(color.g), bright(color.b), bright(color.a), uv.x, uv.y}};
}

void Canvas::Triangles(std::span<const Vertex> vertices, std::span<const int> corners, const Brush& brush) {
  corners_.clear();
  const auto* pixels = brush.texture ? &brush.texture->pixels : nullptr;
  // Comparing the pixels with themselves one further on finds out whether each equals the next. A
  // single pixel compares no bytes and counts as one colour; the test for an empty texture comes
  // first, as size() - 1 would wrap.
  isOneColor_ = pixels && !pixels->empty() &&
                std::memcmp(pixels->data(), pixels->data() + 1, (pixels->size() - 1) * sizeof(Color32)) == 0;
  // Each vertex is projected once, however many triangles share it. The indices in corners then
  // hold for both vertices and corners_.
  for (auto& vertex : vertices) corners_.push_back(Project(vertex));
  for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
    int a = corners[i], b = corners[i + 1], c = corners[i + 2];
    if (corners_[a].w > 0 && corners_[b].w > 0 && corners_[c].w > 0)
      Fill(corners_[a], corners_[b], corners_[c], brush);
    else if (corners_[a].w > 0 || corners_[b].w > 0 || corners_[c].w > 0)
      Cut(vertices[a], vertices[b], vertices[c], brush);
  }
}

// Leaves out what lies behind the viewer.
void Canvas::Cut(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush) {
  const Vertex* corners[] = {&a, &b, &c};
  // One corner before the viewer leaves three, two leave four: the two themselves and two on the
  // cut edges.
  Corner kept[4];
  int count = 0;
  for (int i = 0; i < 3; ++i) {
    const Vertex &from = *corners[i], &to = *corners[(i + 1) % 3];
    // Above 0 before the viewer, the same test as in Project.
    float here = from.place.z + from.place.w, there = to.place.z + to.place.w;
    if (here > 0) kept[count++] = Project(from);
    if ((here > 0) == (there > 0)) continue;
    // Where the sum becomes 0, moved to the visible side, as Project refuses 0 itself. From 3 to
    // -1 this is 0.75 - 0.0001.
    float t = here / (here - there) + (here > 0 ? -1e-4f : 1e-4f);  // a little before the viewer
    auto mix = [t](float one, float other) { return Lerp(one, other, t); };
    kept[count++] = Project({{mix(from.place.x, to.place.x), mix(from.place.y, to.place.y),
                              mix(from.place.z, to.place.z), mix(from.place.w, to.place.w)},
                             Lerp(from.uv, to.uv, t),
                             Lerp(from.color, to.color, t)});
  }
  // A fan around the first corner. The order of the corners stays, so brush.isClosed means the
  // same as for a whole triangle.
  for (int i = 2; i < count; ++i)
    if (kept[0].w > 0 && kept[i - 1].w > 0 && kept[i].w > 0) Fill(kept[0], kept[i - 1], kept[i], brush);
}

struct Paint {
  Tint tint;
  TexturePlace place;
};

// What changes across a triangle, around its first corner.
class Canvas::Surface {
 public:
  bool isEven;    // w hardly changes: nothing has to be divided by it
  bool isSteady;  // the step from pixel to pixel is the same everywhere, and not so large that rounding counts
  bool isPlain;   // in one colour
  bool isTinted;  // a texture in one colour
  bool isOpaque;
  Paint step{};  // of a steady one
  Color32 plain;

  // The corners must not lie on one line, since part_ divides by their Turn. All places given to
  // the methods are counted from a.
  Surface(const Corner& a, const Corner& b, const Corner& c, bool hasTexture)
      : values_(hasTexture ? Corner::Count : Corner::U),
        sides_{b.x - a.x, b.y - a.y, c.x - a.x, c.y - a.y},
        part_(1 / Turn(a, b, c)) {
    auto [farthest, nearest] = std::minmax({a.w, b.w, c.w});
    // Below 5 percent of difference the values are taken as linear in pixels.
    isEven = isSteady = nearest < farthest * 1.05f;
    isPlain = true;
    isOpaque = !hasTexture && std::min({a.values[Corner::A], b.values[Corner::A], c.values[Corner::A]}) == 1;
    Spread(Z, a.z, b.z, c.z);
    Spread(W, a.w, b.w, c.w);
    for (int i = 0; i < values_; ++i) {
      const float one = a.values[i], other = b.values[i], third = c.values[i];
      if (i < Corner::U) isPlain &= std::abs(other - one) < 1e-3f && std::abs(third - one) < 1e-3f;
      if (isEven)
        Spread(i, one, other, third);
      else
        Spread(i, one * a.w, other * b.w, third * c.w);
      // A colour that changes by a fifth or more per pixel gets its step from both ends of the row
      // instead.
      if (i < Corner::U) isSteady &= std::abs(perX_[i]) < 0.2f;
    }
    if (isSteady) step = Scaled(perX_, 0);
    // Before first_ is set below, after which At leaves the colours at 0.
    if (isPlain) plain = At(0, 0).tint.Get();
    isTinted = isPlain && hasTexture;
    isPlain &= !hasTexture;
    if (isTinted) first_ = Corner::U;
  }

  // Positive when b lies to the right of the way from a to c, 0 for a mere line, which has no surface.
  static float Turn(const Corner& a, const Corner& b, const Corner& c) {
    return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  }
  float Depth(float x, float y) const { return start_[Z] + perX_[Z] * x + perY_[Z] * y; }
  float DepthStep() const { return perX_[Z]; }
  // How many pixels of a row may lie between two places, so that what is straight in between is right to a part of one.
  int PartLength(float x, float y, int count) const {
    if (isEven) return count;
    const float w = start_[W] + perX_[W] * x + perY_[W] * y, change = std::abs(perX_[W]),
                least = std::min(w, w + perX_[W] * static_cast<float>(count));
    // The error of a straight piece grows with the square of its length, so length * length *
    // change may not exceed the least w. With 0.01 and a change of 0.00001 that is 31 pixels.
    // Shorter pieces than 8 would cost more divisions.
    return least >= change * static_cast<float>(count) * static_cast<float>(count)
               ? count
               : std::max(static_cast<int>(std::sqrt(std::max(least, 0.0f) / change)), 8);
  }
  Paint At(float x, float y) const {
    float at[Corner::Count] = {};
    const float w = isEven ? 1 : 1 / (start_[W] + perX_[W] * x + perY_[W] * y);
    for (int i = first_; i < values_; ++i) {
      at[i] = (start_[i] + perX_[i] * x + perY_[i] * y) * w;
      // Rounding may lead a little beyond the corners' colours, which Tint::Get could not take.
      if (i < Corner::U) at[i] = std::clamp(at[i], 0.0f, 1.0f);
    }
    // Just less than half a step of a byte: it rounds, leaves room for drift both ways and keeps
    // 255 from becoming 256.
    return Scaled(at, 32767);
  }

 private:
  // Depth and 1/w stand behind the values of a corner in the same arrays.
  enum { Z = Corner::Count, W, Count };

  // In pixels the depth and 1/w are linear, and of the rest what is divided by w.
  void Spread(int index, float a, float b, float c) {
    start_[index] = a;
    // The slope of the plane through three values. With corners at (0, 0), (10, 0), (0, 5) and
    // values 0, 1, 0 it is (1 * 5 - 0) / 50 = 0.1 per pixel.
    perX_[index] = ((b - a) * sides_[3] - (c - a) * sides_[1]) * part_;
    perY_[index] = ((c - a) * sides_[0] - (b - a) * sides_[2]) * part_;
  }
  static Paint Scaled(const float* values, int32_t rounding) {
    auto color = [&](int i) { return static_cast<int32_t>(values[i] * (255 * 65536)) + rounding; };
    auto place = [&](int i) { return static_cast<int64_t>(values[i] * 4294967296.0f); };
    return {{color(Corner::R), color(Corner::G), color(Corner::B), color(Corner::A)},
            {place(Corner::U), place(Corner::V)}};
  }

  const int values_;
  int first_ = 0;  // of those that change
  const float sides_[4], part_;
  float start_[Count] = {}, perX_[Count] = {}, perY_[Count] = {};
};

void Canvas::Fill(const Corner& a, const Corner& b, const Corner& c, const Brush& brush) {
  // Has to come before the sorting, which changes the direction in which the corners go round.
  if (brush.isClosed && Surface::Turn(a, b, c) >= 0) return;
  const Corner* sorted[] = {&a, &b, &c};  // from the lowest one; neighbours then agree on the edge that they share
  auto sort = [&](int one, int other) {
    const Corner &a = *sorted[one], &b = *sorted[other];
    if (b.y < a.y || (b.y == a.y && b.x < a.x)) std::swap(sorted[one], sorted[other]);
  };
  sort(0, 1);
  sort(1, 2);
  sort(0, 1);
  auto& [low, middle, high] = sorted;
  auto [least, most] = std::minmax({a.x, b.x, c.x});
  const Pixels box(picture_, {least, low->y, most - least, high->y - low->y}, brush.clip);
  if (box.left >= box.right || box.bottom >= box.top) return;
  const float turn = Surface::Turn(*low, *middle, *high);
  // Too thin to divide by in Surface.
  if (std::abs(turn) < 1e-6f) return;
  // A texture in one colour counts as none, which spares looking up its places.
  Surface surface(*low, *middle, *high, brush.texture && !isOneColor_);
  if (isOneColor_) {
    const Color32 color = brush.texture->pixels[0];
    // If the corners differ in colour, FillRow still reads the texture, but u and v stay 0 and
    // lead to its first pixel, as good as any other.
    if (surface.isPlain) surface.plain = Mix(color, surface.plain);
    surface.isOpaque &= color.a == 255;
  }
  // Shows nothing, and leaves the depth as it is.
  if (surface.isPlain && low->values[Corner::A] == 0) return;

  auto slope = [](const Corner& from, const Corner& to) {
    // A level edge has no slope; 0 avoids dividing by its height.
    return to.y > from.y ? (to.x - from.x) / (to.y - from.y) : 0;
  };
  const float longSlope = slope(*low, *high), lowSlope = slope(*low, *middle), highSlope = slope(*middle, *high);
  for (int row = box.bottom; row < box.top; ++row) {
    const float y = static_cast<float>(row) + 0.5f;
    float from = low->x + (y - low->y) * longSlope;
    float to = y < middle->y ? low->x + (y - low->y) * lowSlope : middle->x + (y - middle->y) * highSlope;
    // The long edge is the left one only if the middle corner lies to its right.
    if (turn < 0) std::swap(from, to);
    const int left = std::max(box.left, Pixels::Edge(from, picture_.width)),
              right = std::min(box.right, Pixels::Edge(to, picture_.width));
    // The middle of the first pixel, counted from the lowest corner, with which the surface was
    // made.
    const float x = static_cast<float>(left) + 0.5f - low->x;
    if (left < right) FillRow(row * picture_.width + left, right - left, surface, {x, y - low->y}, brush);
  }
}

void Canvas::FillRow(int start, int count, const Surface& surface, Vec2 place, const Brush& brush) {
  if (brush.depth != Depth::None) {  // much is hidden: no more has to be known about it
    float z = surface.Depth(place.x, place.y);
    int hidden = 0;
    // The negated test is that of PaintRow, so it skips just what would not be painted.
    for (; hidden < count && !(z < depth_[start + hidden]); ++hidden) z += surface.DepthStep();
    if (hidden == count) return;
    start += hidden;
    count -= hidden;
    place.x += static_cast<float>(hidden);
  }
  Color32* pixels = picture_.pixels.data() + start;
  auto paint = [&](int from, int to, auto colors) {
    Depths depths{brush.depth == Depth::None ? nullptr : depth_.data() + start + from,
                  surface.Depth(place.x + static_cast<float>(from), place.y), surface.DepthStep(),
                  brush.depth == Depth::TestAndWrite};
    // Light comes first, since an opaque surface of light must add to the picture and not replace
    // it.
    if (brush.isLight)
      PaintRow<Way::Brighten>(pixels + from, to - from, depths, colors);
    else if (surface.isOpaque)
      PaintRow<Way::Cover>(pixels + from, to - from, depths, colors);
    else
      PaintRow<Way::Blend>(pixels + from, to - from, depths, colors);
  };
  if (surface.isPlain) return paint(0, count, [plain = surface.plain] { return plain; });

  // Straight from one point to the next: along the whole row, or in short parts where w changes.
  const int partLength = surface.PartLength(place.x, place.y, count);
  // Without a texture the picture only stands in to fill the variable; nothing is read from it.
  const Texels texels(brush.texture ? *brush.texture : picture_);
  Paint now = surface.At(place.x, place.y);
  for (int from = 0; from < count;) {
    const int to = std::min(count, from + partLength);
    // With 20 pixels in parts of 8 the ends are 8, 16 and 19, so the last step is a third of the
    // way from 16 to 19.
    const int seen = std::min(to, count - 1);  // beyond the last pixel there may be no place
    Paint next = now, step = surface.step;
    if (!surface.isSteady) {
      next = surface.At(place.x + static_cast<float>(seen), place.y);
      // At least 1, for a last part of a single pixel begins and ends at the same place.
      const float part = 1 / static_cast<float>(std::max(seen - from, 1));
      step = {now.tint.StepTo(next.tint, part), now.place.StepTo(next.place, part)};
    }
    auto tints = [tint = now.tint, step = step.tint]() mutable {
      const Color32 color = tint.Get();
      tint.Add(step);
      return color;
    };
    if (!brush.texture)
      paint(from, to, tints);
    else if (surface.isTinted)
      paint(from, to, [texels, tint = surface.plain, at = now.place, step = step.place]() mutable {
        const Color32 color = texels.At(at);
        at.Add(step);
        return color.a ? Mix(color, tint) : color;
      });
    else
      paint(from, to, [texels, tints, at = now.place, step = step.place]() mutable {
        const Color32 color = Mix(texels.At(at), tints());
        at.Add(step);
        return color;
      });
    // The next part starts from the exact point, so the rounding of the steps does not add up
    // along the row. A steady surface has only one part.
    now = next;
    from = to;
  }
}
