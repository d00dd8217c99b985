#pragma once
#include <filesystem>
#include <memory>
#include <string>

#include "base/object.hpp"
#include "resources/asset.hpp"

class SceneObject;
class Texture;
struct Recording;

// Stand in for files that the catalogue doesn't have or that cannot be fetched: the game goes on without them.
namespace Placeholders {
// Completes a new, empty object of the file's name: Placeholders::Register(AssetKind::Enemy, BuildEnemy). The asset's
// keys tell which one is meant. The builder serves also where the file names a template that nobody has built.
using Builder = void (*)(SceneObject& object, const Asset& asset);
void Register(AssetKind kind, Builder builder);
// Paints a square picture.
using Artist = void (*)(Texture& picture, const Asset& asset);
void Register(AssetKind kind, Artist artist);

SceneObject* MakeObject(const Asset& asset);  // without a builder it stays empty
std::unique_ptr<Texture> MakeTexture(const Asset& asset);

// What somebody has recorded, or else what the words in the name tell.
Ref<const Recording> MakeSound(const std::string& name, float seconds = 1);
std::filesystem::path& Recordings();  // the folder of WAV files with the names of sounds; "/" is a "_" there
}  // namespace Placeholders
