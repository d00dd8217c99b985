/*
 * Stores files below one folder and remembers the hash code and checksum of each in copies_. Load
 * fills that map from the list on disk, IsCache answers from the map alone, and Add and Remove
 * change the file and the map together. Such changes reach the list on disk only with the next
 * Save, which does nothing unless isNeedSave_ is set.
 */
#include "resources/cache_system.hpp"

#include <map>
#include <system_error>
#include <unordered_set>

#include "base/file.hpp"
#include "base/text.hpp"
#include "content/records/cache.hpp"
#include "content/serializer.hpp"
#include "save/data_path_utility.hpp"

namespace {
constexpr char DatabaseName[] = "CacheDatabase.bin";

// The list is stored in blocks. In which one a file stands follows from its path; the list's other readers look there.
int FilenameToHashID(std::string_view path) {
  // Even and odd places feed separate sums, which wrap at 32 bits; the low byte of their mix is
  // the block, 0 to 255. For "a" the low bytes are 196 and 5, and 196 + 5 * 101 gives block 189.
  uint32_t sums[] = {5381, 5381};
  std::size_t place = 0;
  for (char16_t unit : ToUtf16(path)) {
    uint32_t& sum = sums[place++ % 2];
    sum = sum * 33 ^ unit;
  }
  return (sums[0] + sums[1] * 1566083941) & 0xff;
}

// Paths come from the catalogue: none may lead out of the cache.
bool IsSafePath(std::string_view path) {
  for (auto& part : Split(path, "/"))
    if (!IsPlainFileName(part)) return false;
  // A bundle of this name would overwrite the list itself.
  return path != DatabaseName;
}
}  // namespace

CacheSystem::CacheSystem() : folder_(DataPathUtility::ApplicationTemporaryCachePath() / "Cache") {}

void CacheSystem::Load() {
  copies_.clear();
  const auto bytes = ReadFile(folder_ / DatabaseName);
  const auto database = bytes ? Contents::Serializer::DeserializeMemory<Cache::Database>(*bytes) : nullptr;
  // Without a readable list no copy counts, and the next Save writes a new one.
  isNeedSave_ = !database;
  if (!database) return;
  // One look at the folder is faster than one at each file.
  std::unordered_set<std::string> files;
  // Skips the folder and the separator, which leaves paths as the list has them.
  const std::size_t start = folder_.native().size() + 1;
  std::error_code ignored;
  for (auto& file : std::filesystem::recursive_directory_iterator(folder_, ignored))
    files.insert(file.path().native().substr(start));
  for (auto& block : database->Blocks)
    for (auto& manifest : block.Manifests)
      if (files.contains(manifest.Filename)) copies_[manifest.Filename] = {manifest.HashCode, manifest.CRC};
}

void CacheSystem::Save() {
  if (!isNeedSave_) return;
  std::map<int, Cache::Block> blocks;
  for (auto& [path, copy] : copies_)
    blocks[FilenameToHashID(path)].Manifests.push_back({path, copy.crc, copy.hashCode});
  Cache::Database database;
  for (auto& [number, block] : blocks) {
    block.HashID = number;
    database.Blocks.push_back(std::move(block));
  }
  // After a failed write the flag stays set, so the next Save tries again.
  isNeedSave_ = !WriteFile(folder_ / DatabaseName, Contents::Serializer::SerializeMemory(database));
}

void CacheSystem::Clear() {
  std::error_code ignored;
  std::filesystem::remove_all(folder_, ignored);
  // With the list gone, Load empties the map and sets isNeedSave_, so Save writes an empty list.
  Load();
  Save();
}

bool CacheSystem::IsCache(const std::string& path, std::string_view hashCode, uint32_t crc) const {
  auto found = copies_.find(path);
  return found != copies_.end() && found->second.hashCode == hashCode && found->second.crc == crc;
}

bool CacheSystem::Add(const std::string& path, std::string_view hashCode, uint32_t crc, std::string_view bytes) {
  // The file comes first: a copy is recorded only once its bytes are written.
  if (!IsSafePath(path) || !WriteFile(GetCachePath(path), bytes)) return false;
  copies_[path] = {std::string(hashCode), crc};
  isNeedSave_ = true;
  return true;
}

void CacheSystem::Remove(const std::string& path) {
  if (!IsSafePath(path)) return;
  std::error_code ignored;
  std::filesystem::remove(GetCachePath(path), ignored);
  if (copies_.erase(path)) isNeedSave_ = true;
}
