#include "drawing/canvas.hpp"

#include <algorithm>
#include <cmath>

namespace {
struct Span {
  int left, right, bottom, top;
};

// The pixels whose middle lies in both.
Span Pixels(Rect area, Rect clip) {
  auto edge = [](float value) { return static_cast<int>(std::ceil(std::clamp(value, -1.0f, 1e5f) - 0.5f)); };
  return {edge(std::max(area.x, clip.x)), edge(std::min(area.XMax(), clip.XMax())), edge(std::max(area.y, clip.y)),
          edge(std::min(area.YMax(), clip.YMax()))};
}

// Alpha from 0 to 256.
void Blend(Color32& pixel, Color32 color, unsigned alpha) {
  unsigned rest = 256 - alpha;
  pixel.r = static_cast<uint8_t>((pixel.r * rest + color.r * alpha) >> 8);
  pixel.g = static_cast<uint8_t>((pixel.g * rest + color.g * alpha) >> 8);
  pixel.b = static_cast<uint8_t>((pixel.b * rest + color.b * alpha) >> 8);
}

Color32 Sample(const Texture& texture, float u, float v) {
  int x = static_cast<int>((u - std::floor(u)) * static_cast<float>(texture.width));
  int y = static_cast<int>((v - std::floor(v)) * static_cast<float>(texture.height));
  return texture.pixels[std::size_t(std::min(y, texture.height - 1)) * texture.width + std::min(x, texture.width - 1)];
}

Canvas::Vertex Between(const Canvas::Vertex& a, const Canvas::Vertex& b, float t) {
  auto mix = [t](float from, float to) { return Lerp(from, to, t); };
  return {{mix(a.place.x, b.place.x), mix(a.place.y, b.place.y), mix(a.place.z, b.place.z), mix(a.place.w, b.place.w)},
          Lerp(a.uv, b.uv, t),
          Lerp(a.color, b.color, t)};
}
}  // namespace

void Canvas::Clear(Color32 color) { std::fill(picture_.pixels.begin(), picture_.pixels.end(), color); }
void Canvas::ClearDepth() { std::fill(depth_.begin(), depth_.end(), 2.0f); }

void Canvas::Rectangle(Rect area, Color color, Rect clip) {
  auto [left, right, bottom, top] = Pixels(area, clip);
  Color32 paint = Color32::From(color);
  unsigned alpha = paint.a + (paint.a >> 7);
  if (alpha == 0) return;
  for (int y = bottom; y < top; ++y) {
    Color32* row = picture_.pixels.data() + std::size_t(y) * picture_.width;
    if (alpha == 256)
      std::fill(row + left, row + std::max(left, right), paint);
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

// What lies behind the viewer is cut off first.
void Canvas::Triangle(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush) {
  const Vertex* corners[] = {&a, &b, &c};
  Vertex kept[4];
  int count = 0;
  for (int i = 0; i < 3; ++i) {
    const Vertex &from = *corners[i], &to = *corners[(i + 1) % 3];
    float near = from.place.z + from.place.w, far = to.place.z + to.place.w;
    if (near > 0) kept[count++] = from;
    if ((near > 0) != (far > 0)) kept[count++] = Between(from, to, near / (near - far));
  }
  for (int i = 2; i < count; ++i) Fill(kept[0], kept[i - 1], kept[i], brush);
}

void Canvas::Fill(const Vertex& a, const Vertex& b, const Vertex& c, const Brush& brush) {
  // In pixels, with everything that is linear there: depth, 1/w, and the rest by w.
  enum { X, Y, Z, W, U, V, R, G, B, A, Count };
  float corner[3][Count];
  const Vertex* corners[] = {&a, &b, &c};
  for (int i = 0; i < 3; ++i) {
    auto& [place, uv, color] = *corners[i];
    if (place.w <= 0) return;
    float w = 1 / place.w;
    float values[Count]{(place.x * w + 1) / 2 * static_cast<float>(picture_.width),
                        (place.y * w + 1) / 2 * static_cast<float>(picture_.height),
                        place.z * w,
                        w,
                        uv.x * w,
                        uv.y * w,
                        color.r * w,
                        color.g * w,
                        color.b * w,
                        color.a * w};
    std::copy(values, values + Count, corner[i]);
  }
  auto& [p, q, r] = corner;
  float area = (q[X] - p[X]) * (r[Y] - p[Y]) - (r[X] - p[X]) * (q[Y] - p[Y]);
  if (std::abs(area) < 1e-6f) return;
  float perX[Count], perY[Count];
  for (int i = Z; i < Count; ++i) {
    perX[i] = ((q[i] - p[i]) * (r[Y] - p[Y]) - (r[i] - p[i]) * (q[Y] - p[Y])) / area;
    perY[i] = ((r[i] - p[i]) * (q[X] - p[X]) - (q[i] - p[i]) * (r[X] - p[X])) / area;
  }
  bool isFlat = a.color == b.color && b.color == c.color;
  Color32 flat = Color32::From(a.color);
  unsigned flatAlpha = flat.a + (flat.a >> 7);
  if (isFlat && flatAlpha == 0) return;

  Rect box{0, std::min({p[Y], q[Y], r[Y]}), Area().width, 0};
  box.height = std::max({p[Y], q[Y], r[Y]}) - box.y;
  auto [clipLeft, clipRight, bottom, top] = Pixels(box, brush.clip);
  for (int row = bottom; row < top; ++row) {
    float y = static_cast<float>(row) + 0.5f, from = 1e9f, to = -1e9f;
    for (int i = 0; i < 3; ++i) {
      const float *one = corner[i], *other = corner[(i + 1) % 3];
      if ((one[Y] <= y) == (other[Y] <= y)) continue;
      float x = one[X] + (y - one[Y]) / (other[Y] - one[Y]) * (other[X] - one[X]);
      from = std::min(from, x);
      to = std::max(to, x);
    }
    if (from >= to) continue;
    int left = std::max(clipLeft, static_cast<int>(std::ceil(std::max(from, -1.0f) - 0.5f)));
    int right = std::min(clipRight, static_cast<int>(std::ceil(std::min(to, 1e5f) - 0.5f)));
    float now[Count];
    for (int i = Z; i < Count; ++i)
      now[i] = p[i] + perX[i] * (static_cast<float>(left) + 0.5f - p[X]) + perY[i] * (y - p[Y]);
    std::size_t start = std::size_t(row) * picture_.width;
    for (int x = left; x < right; ++x) {
      float& depth = depth_[start + x];
      if (brush.depth == Depth::None || now[Z] < depth) {
        Color32& pixel = picture_.pixels[start + x];
        if (isFlat && !brush.texture) {
          if (flatAlpha == 256)
            pixel = flat;
          else
            Blend(pixel, flat, flatAlpha);
        } else {
          float w = 1 / now[W];
          Color color{now[R] * w, now[G] * w, now[B] * w, now[A] * w};
          if (brush.texture) color = color * Sample(*brush.texture, now[U] * w, now[V] * w).ToColor();
          Color32 paint = Color32::From(color);
          Blend(pixel, paint, paint.a + (paint.a >> 7));
        }
        if (brush.depth == Depth::TestAndWrite) depth = now[Z];
      }
      for (int i = Z; i < Count; ++i) now[i] += perX[i];
    }
  }
}
