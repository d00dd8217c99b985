#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <unordered_map>

// Keeps the downloaded bundles. A copy counts as long as the catalogue lists its file with the same checksum and hash
// code. Files are named by their path on the asset server.
class CacheSystem {
 public:
  CacheSystem();

  void Load();
  void Save();   // when something has changed
  void Clear();  // deletes everything

  bool IsCache(const std::string& path, std::string_view hashCode, uint32_t crc) const;
  bool Add(const std::string& path, std::string_view hashCode, uint32_t crc, std::string_view bytes);
  void Remove(const std::string& path);
  std::filesystem::path GetCachePath(std::string_view path) const { return folder_ / path; }

 private:
  struct Copy {
    std::string hashCode;
    uint32_t crc = 0;
  };

  const std::filesystem::path folder_;
  std::unordered_map<std::string, Copy> copies_;
  bool isNeedSave_ = false;
};
