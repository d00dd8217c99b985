#pragma once
#include <cstdint>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/object.hpp"
#include "engine/background.hpp"
#include "engine/handle.hpp"

class SceneObject;

// Assets that only bundles hold. The others, such as Texture, are declared with what they are for.
struct TextAsset : EngineObject {
  std::string text;  // or any other bytes
};
struct TemplateAsset : EngineObject {
  std::string path;                                               // of a template that the application has registered
  SceneObject* Instantiate(SceneObject* parent = nullptr) const;  // none when it hasn't
};
struct ClipAsset : EngineObject {
  std::string name;  // of a clip, which follows from it
};

// Assets that are delivered together. They end with the bundle: hold them by Handle.
class AssetBundle {
 public:
  static Ref<AssetBundle> FromBytes(std::string_view bytes);  // none when they are no whole bundle
  // One that was made for another engine. It is taken for one without anything that can be shown, whatever checksum the
  // catalogue gives for it: those are counted in other ways too.
  static bool IsForeign(std::string_view bytes);

  std::vector<std::string> Names() const;  // in the order of the bundle; it may hold nothing
  // None when there is no asset of that name and class.
  template <class T = EngineObject>
  T* Load(std::string_view name) const {
    return dynamic_cast<T*>(Find(name));
  }
  void Unload();  // for those who share the bundle: it is empty from now on

 private:
  EngineObject* Find(std::string_view name) const;

  std::vector<std::pair<std::string, std::unique_ptr<EngineObject>>> assets_;
};

// Reads a bundle from a file, a piece a frame.
class BundleLoad : public Background {
 public:
  explicit BundleLoad(const std::filesystem::path& path, uint32_t crc = 0);  // 0: whatever it is

  bool IsDone() const { return !file_.is_open(); }
  float Progress() const;  // 0 to 1
  // None while it reads, and when the file is missing, has another checksum or is no whole bundle.
  const Ref<AssetBundle>& Result() const { return result_; }

  void Step() override;

 private:
  std::ifstream file_;
  std::string bytes_;
  std::size_t size_ = 0;
  uint32_t expectedCrc_, crc_ = 0;
  Ref<AssetBundle> result_;
};

// For servers: a bundle's bytes and the checksum that a catalogue gives for them. Throws std::invalid_argument for an
// asset that is none of the kinds that bundles hold.
std::string MakeBundle(const std::vector<std::pair<std::string, EngineObject*>>& assets);
uint32_t BundleCrc(std::string_view bytes, uint32_t before = 0);  // before: of the bytes in front of these
