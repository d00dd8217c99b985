#include "save/filer.hpp"

#include <vector>

#include "base/date_time.hpp"
#include "base/file.hpp"
#include "base/log.hpp"
#include "engine/crypto.hpp"

namespace SaveData::Filer {
namespace {
constexpr std::string_view key = CLIENT_SAVE_FILE_KEY;
static_assert(key.size() == 32, "the cipher's key and initialisation vector have 32 bytes");

std::filesystem::path PathOf(std::string_view name) { return applicationPersistentDataPath / "sd" / name; }
}  // namespace

bool Exists(std::string_view name) {
  std::error_code ignored;
  return std::filesystem::exists(PathOf(name), ignored);
}

void Delete(std::string_view name) {
  std::error_code ignored;
  std::vector<std::filesystem::path> files;
  for (auto& entry : std::filesystem::directory_iterator(PathOf(""), ignored))
    if (entry.path().filename().string().starts_with(name)) files.push_back(entry.path());
  for (auto& file : files) std::filesystem::remove(file, ignored);
}

bool Save(std::string_view name, std::string_view text) {
  bool isWritten = WriteFile(PathOf(name), EncryptRijndael(text, key, key));
  if (!isWritten) LogError("the save file " + std::string(name) + " could not be written");
  return isWritten;
}

std::optional<std::string> Load(std::string_view name) {
  auto bytes = ReadFile(PathOf(name));
  return bytes ? DecryptRijndael(*bytes, key, key) : std::nullopt;
}

void SetAside(std::string_view name) {
  if (!Exists(name)) return;
  std::string aside = std::string(name) + DateTime::Now().ToText(".yyyyMMddHHmmss");
  std::error_code error;
  std::filesystem::rename(PathOf(name), PathOf(aside), error);
  LogError("the save file " + std::string(name) + " is unreadable" + (error ? "" : " and was kept as " + aside));
}
}  // namespace SaveData::Filer
