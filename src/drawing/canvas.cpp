#include "drawing/canvas.hpp"

#include <algorithm>
#include <cmath>

namespace {
// The pixels whose middle lies in both.
struct Pixels {
  int left, right, bottom, top;
  Pixels(Rect area, Rect clip)
      : left(Edge(std::max(area.x, clip.x))),
        right(std::max(Edge(std::min(area.XMax(), clip.XMax())), left)),
        bottom(Edge(std::max(area.y, clip.y))),
        top(Edge(std::min(area.YMax(), clip.YMax()))) {}
  static int Edge(float value) { return static_cast<int>(std::ceil(std::clamp(value, -1.0f, 1e5f) - 0.5f)); }
};

// Alpha from 0 to 256.
unsigned Alpha(Color32 color) { return color.a + (color.a >> 7); }

// Two of the four channels at a time. The picture stays opaque.
void Blend(Color32& pixel, Color32 color, unsigned alpha) {
  unsigned rest = 256 - alpha;
  unsigned redBlue = (pixel.r | unsigned{pixel.b} << 16) * rest + (color.r | unsigned{color.b} << 16) * alpha;
  pixel = {static_cast<uint8_t>(redBlue >> 8), static_cast<uint8_t>((pixel.g * rest + color.g * alpha) >> 8),
           static_cast<uint8_t>(redBlue >> 24), 255};
}

// What changes along a row. Colours are in 65536ths, places in the texture in 2^32ths of it, which repeats.
struct Paint {
  int32_t r, g, b, a;
  int64_t u, v;

  // From one pixel to the next, towards another one so many pixels away.
  Paint StepTo(const Paint& to, int pixels) const {
    const float part = 1 / static_cast<float>(pixels);
    auto step = [part](auto from, auto end) {
      return static_cast<decltype(from)>(static_cast<float>(end - from) * part);
    };
    return {step(r, to.r), step(g, to.g), step(b, to.b), step(a, to.a), step(u, to.u), step(v, to.v)};
  }
  void Add(const Paint& step) {
    r += step.r;
    g += step.g;
    b += step.b;
    a += step.a;
    u += step.u;
    v += step.v;
  }
  Color32 Plain() const {
    return {static_cast<uint8_t>(r >> 16), static_cast<uint8_t>(g >> 16), static_cast<uint8_t>(b >> 16),
            static_cast<uint8_t>(a >> 16)};
  }
  Color32 On(const Texture& texture) const {
    auto place = [](int64_t part, int size) { return std::size_t{static_cast<uint32_t>(part) * uint64_t(size) >> 32}; };
    Color32 pixel = texture.pixels[place(v, texture.height) * texture.width + place(u, texture.width)];
    auto tint = [](int32_t color, uint8_t of) { return static_cast<uint8_t>((color >> 8) * (of + (of >> 7)) >> 16); };
    return {tint(r, pixel.r), tint(g, pixel.g), tint(b, pixel.b), tint(a, pixel.a)};
  }
};
}  // namespace

Canvas::Canvas(int width, int height) : picture_("", width, height) {
  picture_.pixels.resize(std::size_t(width) * height);
  depth_.resize(picture_.pixels.size());
}

void Canvas::Clear(Color32 color) { std::fill(picture_.pixels.begin(), picture_.pixels.end(), color); }
void Canvas::ClearDepth() { std::fill(depth_.begin(), depth_.end(), 2.0f); }

void Canvas::Rectangle(Rect area, Color color, Rect clip) {
  auto [left, right, bottom, top] = Pixels(area, clip);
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
  Rectangle({x, y, w, width}, color, clip);
  Rectangle({x, area.YMax() - width, w, width}, color, clip);
  Rectangle({x, y + width, width, h - 2 * width}, color, clip);
  Rectangle({area.XMax() - width, y + width, width, h - 2 * width}, color, clip);
}

void Canvas::Stamp(int left, int top, int width, int height, const uint8_t* coverage, Color color, Rect clip) {
  Rect area{static_cast<float>(left), static_cast<float>(top - height), static_cast<float>(width),
            static_cast<float>(height)};
  auto [from, to, bottom, end] = Pixels(area, clip);
  Color32 paint = Color32::From(color);
  for (int y = bottom; y < end; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    const uint8_t* letter = coverage + std::size_t(top - 1 - y) * width - left;
    for (int x = from; x < to; ++x)
      if (letter[x]) Blend(row[x], paint, letter[x] * (paint.a + 1u) >> 8);
  }
}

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
  Corner kept[4];
  int count = 0;
  for (int i = 0; i < 3; ++i) {
    const Vertex &from = *corners[i], &to = *corners[(i + 1) % 3];
    float here = from.place.z + from.place.w, there = to.place.z + to.place.w;
    if (here > 0) kept[count++] = Project(from);
    if ((here > 0) == (there > 0)) continue;
    float t = here / (here - there) + (here > 0 ? -1e-4f : 1e-4f);  // a little before the viewer
    auto mix = [t](float one, float other) { return Lerp(one, other, t); };
    kept[count++] = Project({{mix(from.place.x, to.place.x), mix(from.place.y, to.place.y),
                              mix(from.place.z, to.place.z), mix(from.place.w, to.place.w)},
                             Lerp(from.uv, to.uv, t),
                             Lerp(from.color, to.color, t)});
  }
  for (int i = 2; i < count; ++i)
    if (kept[0].w > 0 && kept[i - 1].w > 0 && kept[i].w > 0) Fill(kept[0], kept[i - 1], kept[i], brush);
}

void Canvas::Fill(const Corner& a, const Corner& b, const Corner& c, const Brush& brush) {
  const Corner* sorted[] = {&a, &b, &c};  // from the lowest one; neighbours then agree on the edge that they share
  auto isLower = [](const Corner* one, const Corner* other) {
    return one->y != other->y ? one->y < other->y : one->x < other->x;
  };
  if (isLower(sorted[1], sorted[0])) std::swap(sorted[0], sorted[1]);
  if (isLower(sorted[2], sorted[1])) std::swap(sorted[1], sorted[2]);
  if (isLower(sorted[1], sorted[0])) std::swap(sorted[0], sorted[1]);
  auto& [low, middle, high] = sorted;

  auto [least, most] = std::minmax({a.x, b.x, c.x});
  Pixels box({least, low->y, most - least, high->y - low->y}, brush.clip);
  if (box.left >= box.right || box.bottom >= box.top) return;
  float toMiddleX = middle->x - low->x, toMiddleY = middle->y - low->y;
  float toHighX = high->x - low->x, toHighY = high->y - low->y;
  float turn = toMiddleX * toHighY - toHighX * toMiddleY;  // positive: the middle one lies to the right
  if (std::abs(turn) < 1e-6f) return;

  // In pixels the depth and 1/w are linear, and of the rest what is divided by w. Where that hardly changes, nothing
  // has to be divided.
  auto [farthest, nearest] = std::minmax({a.w, b.w, c.w});
  const bool isEven = nearest < farthest * 1.05f;
  constexpr int Z = Corner::Count, W = Z + 1, Count = W + 1;
  float start[Count], perX[Count], perY[Count];
  const float inverse = 1 / turn;
  auto spread = [&](int index, float one, float other, float third) {
    start[index] = one;
    perX[index] = ((other - one) * toHighY - (third - one) * toMiddleY) * inverse;
    perY[index] = ((third - one) * toMiddleX - (other - one) * toHighX) * inverse;
  };
  const int values = brush.texture ? Corner::Count : Corner::U;
  bool isPlain = !brush.texture;
  for (int i = 0; i < values; ++i) {
    const float one = low->values[i], other = middle->values[i], third = high->values[i];
    isPlain &= std::abs(other - one) < 1e-3f && std::abs(third - one) < 1e-3f;
    if (isEven)
      spread(i, one, other, third);
    else
      spread(i, one * low->w, other * middle->w, third * high->w);
  }
  spread(Z, low->z, middle->z, high->z);
  spread(W, low->w, middle->w, high->w);

  auto paintAt = [&](float x, float y) {
    float at[Corner::Count] = {};
    const float w = isEven ? 1 : 1 / (start[W] + perX[W] * x + perY[W] * y);
    for (int i = 0; i < values; ++i) at[i] = (start[i] + perX[i] * x + perY[i] * y) * w;
    auto color = [&](int i) { return static_cast<int32_t>(std::clamp(at[i], 0.0f, 1.0f) * (255 * 65536) + 32767); };
    auto place = [&](int i) { return static_cast<int64_t>(at[i] * 4294967296.0f); };
    return Paint{color(Corner::R), color(Corner::G), color(Corner::B),
                 color(Corner::A), place(Corner::U), place(Corner::V)};
  };
  const Color32 plain = isPlain ? paintAt(0, 0).Plain() : Color32();
  if (isPlain && plain.a == 0) return;

  auto slope = [](const Corner& from, const Corner& to) {
    return to.y > from.y ? (to.x - from.x) / (to.y - from.y) : 0;
  };
  const float longSlope = slope(*low, *high), lowSlope = slope(*low, *middle), highSlope = slope(*middle, *high);
  for (int row = box.bottom; row < box.top; ++row) {
    const float y = static_cast<float>(row) + 0.5f;
    const Corner& corner = y < middle->y ? *low : *middle;
    float from = low->x + (y - low->y) * longSlope;
    float to = corner.x + (y - corner.y) * (y < middle->y ? lowSlope : highSlope);
    if (turn < 0) std::swap(from, to);
    const int left = std::max(box.left, Pixels::Edge(from)), right = std::min(box.right, Pixels::Edge(to));
    if (left >= right) continue;

    Color32* pixels = picture_.pixels.data() + std::size_t(row) * picture_.width;
    float* depths = depth_.data() + std::size_t(row) * picture_.width;
    const float x = static_cast<float>(left) + 0.5f - low->x, up = y - low->y;
    float z = start[Z] + perX[Z] * x + perY[Z] * up;
    auto isSeen = [&](int at) {
      if (brush.depth == Depth::None) return true;
      const bool isNearer = z < depths[at];
      if (isNearer && brush.depth == Depth::TestAndWrite) depths[at] = z;
      z += perX[Z];
      return isNearer;
    };
    if (isPlain) {
      const unsigned alpha = Alpha(plain);
      for (int at = left; at < right; ++at)
        if (isSeen(at)) alpha == 256 ? void(pixels[at] = plain) : Blend(pixels[at], plain, alpha);
      continue;
    }
    // Straight from one point to the next: along the whole row, or in short parts where w changes.
    constexpr int PartLength = 16;
    Paint paint = paintAt(x, up);
    for (int at = left; at < right;) {
      const int end = isEven ? right : std::min(right, at + PartLength);
      const int seen = std::min(end, right - 1);  // beyond the last pixel there may be no place
      const Paint next = paintAt(x + static_cast<float>(seen - left), up);
      const Paint step = paint.StepTo(next, std::max(seen - at, 1));
      for (; at < end; ++at, paint.Add(step)) {
        if (!isSeen(at)) continue;
        const Color32 color = brush.texture ? paint.On(*brush.texture) : paint.Plain();
        const unsigned alpha = Alpha(color);
        alpha == 256 ? void(pixels[at] = color) : Blend(pixels[at], color, alpha);
      }
      paint = next;
    }
  }
}
