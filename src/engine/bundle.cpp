/*
 * Packs named assets into one run of bytes and unpacks them again, at once or from a file in
 * pieces. After the mark come the number of assets and, for each, its name, the number of its kind
 * and its content. One Content function for each kind serves the Reader and the Writer, so both
 * keep the same order and make the same checks. Bad data throws inside, and FromBytes turns that
 * into no bundle. BundleLoad gathers the file frame by frame, with a running checksum, and hands
 * the whole to FromBytes.
 */
#include "engine/bundle.hpp"

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>
#include <zlib.h>

#include "engine/audio.hpp"
#include "engine/scenes.hpp"
#include "engine/texture.hpp"

namespace {
constexpr std::string_view Mark = "bundle 1\n";

// What a bundle holds of each kind of asset, for reading and writing alike. A new kind needs its Content and a place in
// Kinds below.
void Content(auto& stream, TextAsset& asset) { stream(asset.text); }
void Content(auto& stream, TemplateAsset& asset) { stream(asset.path); }
void Content(auto&, ClipAsset&) {}  // every asset has its name from the bundle
void Content(auto& stream, Texture& texture) {
  stream(texture.width, texture.height, texture.pixels);
  const std::size_t count = texture.pixels.size();
  // Having no pixels is allowed at any size; otherwise 4 by 2 needs exactly 8.
  if (texture.width < 0 || texture.height < 0 || (count && count != std::size_t(texture.width) * texture.height))
    throw std::invalid_argument("a texture's pixels don't fit its size");
}
void Content(auto& stream, AudioClip& clip) {
  // Streams a copy, since a clip's recording is const. When reading, the clip has none yet and the
  // copy starts empty.
  auto recording = clip.recording ? New<Recording>(*clip.recording) : New<Recording>();
  stream(clip.samples, clip.channels, clip.frequency, recording->samples);
  if (clip.samples <= 0 || !Recording::IsPlayable(clip.channels, clip.frequency))
    throw std::invalid_argument("a sound lasts no time, or has other channels or samples a second than sounds have");
  // A silent clip is stored with no samples, and reads back without a recording.
  if (recording->samples.empty()) return;
  // The recording may be shorter than the clip but not longer: 44100 samples in stereo allow up to
  // 88200 values, always whole pairs.
  const auto whole = static_cast<std::size_t>(clip.samples) * static_cast<std::size_t>(clip.channels);
  if (recording->samples.size() > whole || recording->samples.size() % clip.channels != 0)
    throw std::invalid_argument("a sound's samples don't fit its length");
  recording->channels = clip.channels;
  recording->frequency = clip.frequency;
  clip.recording = std::move(recording);
}

// Picks the overloads that copy raw bytes. Strings and vectors don't qualify and get a count in
// front instead. The bytes keep the machine's own layout, so changing a plain type changes the
// format.
template <class T>
concept Plain = std::is_trivially_copyable_v<T>;

class Reader {
 public:
  // Only a view: the bytes must outlive the reader.
  explicit Reader(std::string_view bytes) : rest_(bytes) {}
  // The comma fold runs from left to right, so values are read in the order in which they were
  // written.
  void operator()(auto&... values) { (Read(values), ...); }
  bool IsAtEnd() const { return rest_.empty(); }

 private:
  std::string_view Take(std::size_t size) {
    if (size > rest_.size()) throw std::invalid_argument("the bundle is cut off");
    std::string_view taken = rest_.substr(0, size);
    rest_.remove_prefix(size);
    return taken;
  }
  void Read(Plain auto& value) { std::memcpy(&value, Take(sizeof value).data(), sizeof value); }
  void Read(std::string& text) { text = Take(Size()); }
  template <Plain T>
  void Read(std::vector<T>& values) {
    // Taken before the vector grows, so a false count throws instead of claiming memory for it.
    std::string_view bytes = Take(Size() * sizeof(T));
    values.resize(bytes.size() / sizeof(T));
    std::copy(bytes.begin(), bytes.end(), reinterpret_cast<char*>(values.data()));
  }
  std::size_t Size() {
    uint32_t size;
    Read(size);
    return size;
  }

  std::string_view rest_;
};

class Writer {
 public:
  std::string bytes;
  void operator()(const auto&... values) { (Write(values), ...); }

 private:
  void Write(const Plain auto& value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); }
  void Write(const std::string& text) {
    // The cast sets the width of the count: Reader::Size takes 4 bytes, where a size_t may have 8.
    Write(static_cast<uint32_t>(text.size()));
    bytes += text;
  }
  template <Plain T>
  void Write(const std::vector<T>& values) {
    Write(static_cast<uint32_t>(values.size()));
    bytes.append(reinterpret_cast<const char*>(values.data()), values.size() * sizeof(T));
  }
};

// Kinds are numbered by their place.
template <class... Assets>
struct KindList {
  static std::unique_ptr<EngineObject> Read(Reader& reader, const std::string& name) {
    // The place in Kinds is the number in the file: TextAsset is 0, AudioClip 3. Add new kinds at
    // the end, or bundles made before will be read as the wrong kinds.
    constexpr std::unique_ptr<EngineObject> (*readers[])(Reader&, const std::string&) = {&ReadAs<Assets>...};
    uint32_t kind;
    reader(kind);
    if (kind >= std::size(readers)) throw std::invalid_argument("the bundle holds an unknown kind of asset");
    return readers[kind](reader, name);
  }
  static void Write(Writer& writer, EngineObject& asset) {
    uint32_t kind = 0;
    // Tries the kinds in turn and stops at the first that fits, with kind counting along: a
    // Texture is refused as 0 and 1 and written as 2.
    if (!(WriteAs<Assets>(writer, kind++, asset) || ...))
      throw std::invalid_argument("bundles don't hold a " + TypeName(typeid(asset)));
  }

 private:
  template <class T>
  static std::unique_ptr<EngineObject> ReadAs(Reader& reader, const std::string& name) {
    auto asset = std::make_unique<T>();
    // Not every kind has a name to fill; TextAsset has none.
    if constexpr (requires { asset->name; }) asset->name = name;
    Content(reader, *asset);
    return asset;
  }
  template <class T>
  static bool WriteAs(Writer& writer, uint32_t kind, EngineObject& asset) {
    // The exact class, not a base: something derived from a kind would lose its own fields, so it
    // is refused.
    if (typeid(asset) != typeid(T)) return false;
    writer(kind);
    Content(writer, static_cast<T&>(asset));
    return true;
  }
};
using Kinds = KindList<TextAsset, TemplateAsset, Texture, AudioClip, ClipAsset>;
}  // namespace

SceneObject* TemplateAsset::Instantiate(SceneObject* parent) const {
  const ObjectTemplate* objectTemplate = Resources::Load(path);
  return objectTemplate ? ::Instantiate(*objectTemplate, parent) : nullptr;
}

// Neither is a text, with which networks answer that want a login, nor are the zeros that a crash has left of a copy.
bool AssetBundle::IsForeign(std::string_view bytes) {
  return !bytes.starts_with(Mark) && !bytes.starts_with('\0') && bytes.find('\0') != bytes.npos;
}

Ref<AssetBundle> AssetBundle::FromBytes(std::string_view bytes) {
  auto bundle = std::make_shared<AssetBundle>();
  if (IsForeign(bytes)) {
    // A bundle with a single blank text rather than null, so that callers can tell it from a
    // damaged one.
    bundle->assets_.emplace_back("", std::make_unique<TextAsset>());
    return bundle;
  }
  if (!bytes.starts_with(Mark)) return nullptr;
  try {
    Reader reader(bytes.substr(Mark.size()));
    uint32_t count;
    for (reader(count); count > 0; --count) {
      std::string name;
      reader(name);
      auto asset = Kinds::Read(reader, name);
      bundle->assets_.emplace_back(std::move(name), std::move(asset));
    }
    // Bytes left over mean that the count or the contents are wrong, so the whole bundle is
    // refused.
    if (!reader.IsAtEnd()) return nullptr;
  } catch (const std::invalid_argument&) {
    return nullptr;
  }
  return bundle;
}

std::vector<std::string> AssetBundle::Names() const {
  std::vector<std::string> names;
  for (auto& [name, asset] : assets_) names.push_back(name);
  return names;
}

EngineObject* AssetBundle::Find(std::string_view name) const {
  // When names repeat, the first one wins.
  for (auto& [assetName, asset] : assets_)
    if (assetName == name) return asset.get();
  return nullptr;
}

void AssetBundle::Unload() { assets_.clear(); }

BundleLoad::BundleLoad(const std::filesystem::path& path, uint32_t crc) : expectedCrc_(crc) {
  std::error_code error;
  // When the size can't be found the file stays closed, so the load is done at once, without a
  // result.
  size_ = std::filesystem::file_size(path, error);
  if (!error) file_.open(path, std::ios::binary);
}

float BundleLoad::Progress() const {
  // The extra 1 keeps this below 1 until the load is done, even with all bytes read, and avoids
  // dividing by 0 for an empty file.
  return IsDone() ? 1 : static_cast<float>(static_cast<double>(bytes_.size()) / static_cast<double>(size_ + 1));
}

void BundleLoad::Step() {
  if (IsDone()) return;
  constexpr std::size_t piece = 1 << 20;  // takes well under a millisecond
  // The last piece is what remains: a file of 2.5 MiB takes three steps, the third with half a
  // piece.
  const std::size_t start = bytes_.size(), count = std::min(piece, size_ - start);
  bytes_.resize(start + count);
  const bool isRead = !file_.read(&bytes_[start], static_cast<std::streamsize>(count)).fail();
  // Carried on from piece to piece, so the last step needn't go over the whole file again.
  crc_ = BundleCrc(std::string_view(bytes_).substr(start), crc_);
  if (isRead && bytes_.size() < size_) return;
  const bool isExpected = expectedCrc_ == 0 || expectedCrc_ == crc_ || AssetBundle::IsForeign(bytes_);
  if (isRead && isExpected) result_ = AssetBundle::FromBytes(bytes_);
  // Closing is what makes IsDone true, also after a failed read, and lets Progress do without the
  // bytes that are released next.
  file_.close();
  bytes_ = {};
}

std::string MakeBundle(const std::vector<std::pair<std::string, EngineObject*>>& assets) {
  Writer writer{std::string(Mark)};
  writer(static_cast<uint32_t>(assets.size()));
  for (auto& [name, asset] : assets) {
    writer(name);
    Kinds::Write(writer, *asset);
  }
  return writer.bytes;
}

uint32_t BundleCrc(std::string_view bytes, uint32_t before) {
  return static_cast<uint32_t>(::crc32_z(before, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}
