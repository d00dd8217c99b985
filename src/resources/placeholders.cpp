#include "resources/placeholders.hpp"

#include <algorithm>
#include <cmath>
#include <map>

#include "base/name_hash.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

namespace {
std::map<AssetKind, Placeholders::Builder>& Builders() {
  static std::map<AssetKind, Placeholders::Builder> builders;
  return builders;
}
}  // namespace

void Placeholders::Register(AssetKind kind, Builder builder) { Builders()[kind] = builder; }

SceneObject* Placeholders::MakeObject(const Asset& asset) {
  SceneObject* object = SceneObject::New(asset.name);
  if (auto builder = Builders().find(asset.kind); builder != Builders().end()) builder->second(*object, asset);
  return object;
}

namespace {
// Somebody whose colours the name tells: hair, face, clothes.
void DrawFigure(Texture& into, uint32_t hash) {
  const auto hue = [hash](int place) { return static_cast<float>((hash >> place) % 360) / 360; };
  const Color hair = Color::FromHsv(hue(0), 0.55f, 0.7f), clothes = Color::FromHsv(hue(9), 0.6f, 0.75f),
              skin{0.98f, 0.83f, 0.72f}, eye = Color::FromHsv(hue(18), 0.8f, 0.45f), light{1, 0.97f, 0.9f};
  const struct {
    float x, y, width, height;  // an egg, in parts of the picture
    Color color;
  } eggs[]{{0.5f, 0.62f, 0.25f, 0.3f, Lerp(hair, {0, 0, 0}, 0.25f)},
           {0.5f, 0.05f, 0.36f, 0.36f, clothes},
           {0.5f, 0.3f, 0.13f, 0.13f, light},
           {0.5f, 0.38f, 0.06f, 0.12f, Lerp(skin, {0, 0, 0}, 0.12f)},
           {0.5f, 0.62f, 0.165f, 0.2f, skin},
           {0.435f, 0.6f, 0.024f, 0.038f, eye},
           {0.565f, 0.6f, 0.024f, 0.038f, eye},
           {0.441f, 0.615f, 0.009f, 0.012f, {}},
           {0.571f, 0.615f, 0.009f, 0.012f, {}},
           {0.5f, 0.505f, 0.022f, 0.008f, {0.8f, 0.4f, 0.4f}},
           {0.42f, 0.765f, 0.13f, 0.085f, hair},
           {0.6f, 0.77f, 0.11f, 0.075f, hair}};
  const auto size = static_cast<float>(into.width);
  for (int i = 0; i < into.width * into.height; ++i) {
    const float x = (static_cast<float>(i % into.width) + 0.5f) / size,
                y = (static_cast<float>(i / into.width) + 0.5f) / size;
    Color color{0, 0, 0, 0};
    for (auto& egg : eggs) {
      const float away = std::hypot((x - egg.x) / egg.width, (y - egg.y) / egg.height);
      const float cover = std::clamp((1 - away) * std::min(egg.width, egg.height) * size, 0.0f, 1.0f);
      if (cover <= 0) continue;
      Color shade = Lerp(egg.color, {0, 0, 0}, 0.18f * away * away);
      shade.a = std::max(cover, color.a);
      color = color.a == 0 ? shade : Lerp(color, shade, cover), color.a = shade.a;
    }
    into.pixels[static_cast<std::size_t>(i)] = Color32::From(color);
  }
}
}  // namespace

// Whoever draws it goes by its name, except where pixels are painted over.
std::unique_ptr<Texture> Placeholders::MakeTexture(const Asset& asset) {
  using enum AssetKind;
  constexpr int Size = 64, FigureSize = 256;
  const uint32_t hash = NameHash(asset.name);
  if (asset.kind == IllustStoryEventCharacter || asset.kind == IllustLobbyGearmaid ||
      asset.kind == IllustCutinGearmaid) {
    auto figure = std::make_unique<Texture>(asset.name, FigureSize, FigureSize);
    figure->pixels.resize(std::size_t{FigureSize} * FigureSize);
    DrawFigure(*figure, hash);
    return figure;
  }
  auto texture = std::make_unique<Texture>(asset.name, Size, Size);
  if (asset.kind != PlayerTextureCommon && asset.kind != PlayerTextureLayeringWear &&
      asset.kind != PlayerTextureLayeringFace)
    return texture;
  const auto part = [hash](int place) { return static_cast<uint8_t>(96 + (hash >> (place * 8)) % 96); };
  texture->pixels.assign(Size * Size, Color32{part(0), part(1), part(2), 255});
  return texture;
}
