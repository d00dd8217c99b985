/*
 * Looks for the old content file in either of its two places, or removes it.
 */
#include "save/contents_cache_data.hpp"

#include "save/filer.hpp"

namespace {
std::filesystem::path PathOf(bool utf8Save) {
  auto& root = SaveData::Filer::applicationTemporaryCachePath;
  return (utf8Save ? root / "sd" : root) / "FileCo.dat";
}
}  // namespace

bool SaveData::ContentsCacheData::Exists(bool utf8Save) {
  // With an error code nothing is thrown; a failed look-up counts as absent.
  std::error_code ignored;
  return std::filesystem::exists(PathOf(utf8Save), ignored);
}

void SaveData::ContentsCacheData::Delete(bool utf8Save) {
  std::error_code ignored;
  std::filesystem::remove(PathOf(utf8Save), ignored);
}
