/*
 * Makes substitute objects and textures for assets. Code elsewhere registers one function per
 * AssetKind in two maps, and MakeObject and MakeTexture look the asset's kind up there. A kind
 * without a function still gets a valid result.
 */
#include "resources/placeholders.hpp"

#include <map>

#include "base/name_hash.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

namespace {
// The map is built on first call, so Register works even during static initialisation.
std::map<AssetKind, Placeholders::Builder>& Builders() {
  static std::map<AssetKind, Placeholders::Builder> builders;
  return builders;
}
std::map<AssetKind, Placeholders::Artist>& Artists() {
  static std::map<AssetKind, Placeholders::Artist> artists;
  return artists;
}
}  // namespace

void Placeholders::Register(AssetKind kind, Builder builder) { Builders()[kind] = builder; }
void Placeholders::Register(AssetKind kind, Artist artist) { Artists()[kind] = artist; }

SceneObject* Placeholders::MakeObject(const Asset& asset) {
  SceneObject* object = SceneObject::New(asset.name);
  // find, unlike [], adds no null builder for an unknown kind.
  if (auto builder = Builders().find(asset.kind); builder != Builders().end()) builder->second(*object, asset);
  return object;
}

// Whoever draws it goes by its name, except where pixels are painted over.
std::unique_ptr<Texture> Placeholders::MakeTexture(const Asset& asset) {
  using enum AssetKind;
  constexpr int Size = 64, PaintedSize = 512;
  if (auto artist = Artists().find(asset.kind); artist != Artists().end()) {
    auto picture = std::make_unique<Texture>(asset.name, PaintedSize, PaintedSize);
    artist->second(*picture, asset);
    return picture;
  }
  auto texture = std::make_unique<Texture>(asset.name, Size, Size);
  if (asset.kind != PlayerTextureCommon && asset.kind != PlayerTextureLayeringWear &&
      asset.kind != PlayerTextureLayeringFace)
    return texture;
  const uint32_t hash = NameHash(asset.name);
  // Each channel stays within 96 to 191, a middling brightness: hash 256 gives 160, 97 and 96. The
  // same name keeps its colour.
  const auto part = [hash](int place) { return static_cast<uint8_t>(96 + (hash >> (place * 8)) % 96); };
  texture->pixels.assign(Size * Size, Color32{part(0), part(1), part(2), 255});
  return texture;
}
