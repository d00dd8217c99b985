#include "resources/placeholders.hpp"

#include <functional>
#include <map>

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
// Head and shoulders of somebody, in a square of 64 pixels.
bool IsInFigure(int x, int y) {
  const int away = (x - 32) * (x - 32);
  return away + (y - 51) * (y - 51) < 11 * 11 || (y < 40 && 4 * away + (y - 10) * (y - 10) < 30 * 30);
}
}  // namespace

std::unique_ptr<Texture> Placeholders::MakeTexture(const Asset& asset) {
  constexpr int Size = 64;
  auto texture = std::make_unique<Texture>(asset.name, Size, Size);
  // A soft colour of its own, so that pictures can be told apart.
  const auto hash = std::hash<std::string>()(asset.name);
  const auto part = [hash](int place) { return static_cast<uint8_t>(96 + (hash >> (place * 8)) % 96); };
  texture->pixels.assign(Size * Size, Color32{part(0), part(1), part(2), 255});
  if (asset.kind == AssetKind::IllustStoryEventCharacter || asset.kind == AssetKind::IllustLobbyGearmaid)
    for (int i = 0; i < Size * Size; ++i)
      if (!IsInFigure(i % Size, i / Size)) texture->pixels[static_cast<std::size_t>(i)].a = 0;
  return texture;
}
