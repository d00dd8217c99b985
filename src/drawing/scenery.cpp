#include "drawing/scenery.hpp"

#include <algorithm>
#include <cmath>
#include <list>
#include <string>
#include <utility>

#include "base/name_hash.hpp"

namespace {
Mat4 Lens(float fieldOfView, float aspect) {
  constexpr float nearest = 0.3f, farthest = 1000;
  const float scale = 1 / std::tan(fieldOfView * DegreesToRadians / 2);
  return {{{scale / aspect, 0, 0, 0},
           {0, scale, 0, 0},
           {0, 0, -(farthest + nearest) / (farthest - nearest), -2 * farthest * nearest / (farthest - nearest)},
           {0, 0, -1, 0}}};
}
}  // namespace

Scenery::Scenery(const Landscape::Look& look, unsigned seed, bool isRoad, bool hasGround)
    : look_(look), sky_(look, seed) {
  if (!hasGround) return;
  things_ = Grow(look, seed, isRoad);
  terrain_.emplace(look, things_.shadows);
}

void Scenery::DrawFar(Canvas& canvas, const Eye& eye, const Air& air) {
  if (terrain_)
    terrain_->Draw(canvas, eye, air);
  else
    canvas.Rectangle(eye.view, air.fog.color, eye.view);
  sky_.Draw(canvas, eye);
}

// The nearest first, which hide others.
void Scenery::DrawThings(SolidPainter& painter, const Eye& eye) const {
  std::vector<std::pair<float, const Mesh*>> seen;
  constexpr float size = 15;  // of half a group
  for (auto& [middle, mesh] : things_.groups)
    if (Dot(middle - eye.place, eye.turn * Forward) > -size) seen.emplace_back(Distance(middle, eye.place), &mesh);
  std::ranges::sort(seen);
  Material material;
  material.renderQueue = Material::Solid;
  for (auto& [distance, mesh] : seen) painter.Draw(*mesh, material, {});
}

const Texture& Scenery::Get(std::string_view name, int width, int height) {
  constexpr std::size_t kept = 4;
  static std::list<Texture> pictures;  // the last one first
  auto found = std::ranges::find_if(pictures, [&](const Texture& picture) {
    return picture.name == name && picture.width == width && picture.height == height;
  });
  if (found != pictures.end()) {
    pictures.splice(pictures.begin(), pictures, found);
    return pictures.front();
  }
  Scenery place(Landscape::LookOf(name), NameHash(name), true);
  const Air air = Air::Daylight(place.Haze());
  const Eye eye{{0, 0, static_cast<float>(width), static_cast<float>(height)},
                {0, 0.95f, -2.8f},
                {},
                Lens(60, static_cast<float>(width) / static_cast<float>(height))};
  Canvas canvas(width, height);
  place.DrawFar(canvas, eye, air);
  SolidPainter painter(canvas, eye, air);
  place.DrawThings(painter, eye);
  const Rect sky{0, canvas.Area().height / 2, canvas.Area().width, canvas.Area().height / 2};
  canvas.Plate(sky, 0, {0, 0, 0.1f, 0.4f}, {0, 0, 0.1f, 0}, sky);  // so that titles can be read
  pictures.emplace_front(std::string(name), width, height).pixels = canvas.Picture().pixels;
  if (pictures.size() > kept) pictures.pop_back();
  return pictures.front();
}

Scenery& Scenery::Around() {
  constexpr int none = -2;
  static std::optional<Scenery> around;
  static std::pair<int, bool> shown;
  const Landscape* map = Landscape::Shown();
  const auto wanted = map ? std::pair(map->map, map->isRoad) : std::pair(none, false);
  if (!around || shown != wanted)
    around.emplace(Landscape::LookOf(wanted.first), static_cast<unsigned>(wanted.first), wanted.second, map);
  shown = wanted;
  return *around;
}
