/*
 * Maps names to encrypted files in one folder. Load notes in `closed` a file that is there but
 * cannot be read. Save and SetAside then leave it alone, until a later Load reads it or finds it
 * gone, or Delete takes it out of the set.
 */
#include "save/filer.hpp"

#include <set>
#include <vector>

#include "base/date_time.hpp"
#include "base/file.hpp"
#include "base/log.hpp"
#include "engine/crypto.hpp"

namespace SaveData::Filer {
namespace {
constexpr std::string_view key = CLIENT_SAVE_FILE_KEY;
static_assert(key.size() == 32, "the cipher's key and initialisation vector have 32 bytes");

std::set<std::filesystem::path> closed;  // files that could not be read

std::filesystem::path PathOf(std::string_view name) { return applicationPersistentDataPath / "sd" / name; }
}  // namespace

bool Exists(std::string_view name) {
  std::error_code ignored;  // what cannot be looked at counts as there
  return std::filesystem::status(PathOf(name), ignored).type() != std::filesystem::file_type::not_found;
}

void Delete(std::string_view name) {
  std::error_code ignored;
  // Collected first, because it is unspecified what a directory iterator shows of changes made
  // while it runs.
  std::vector<std::filesystem::path> files;
  for (auto& entry : std::filesystem::directory_iterator(PathOf(""), ignored))
    if (entry.path().filename().string().starts_with(name)) files.push_back(entry.path());
  for (auto& file : files) {
    std::filesystem::remove(file, ignored);
    closed.erase(file);
  }
}

bool Save(std::string_view name, std::string_view text) {
  const auto path = PathOf(name);
  if (!closed.contains(path)) return WriteFile(path, EncryptRijndael(text, key, key));
  LogError("the save file " + path.string() + " could not be read and is not written over");
  return false;
}

std::optional<std::string> Load(std::string_view name) {
  const auto path = PathOf(name);
  auto bytes = ReadFile(path);
  // Only a failed read closes the path. Bytes that arrive but do not decrypt leave it open, so
  // SetAside can rename the file and Save can write a new one.
  if (bytes || !Exists(name))
    closed.erase(path);
  else
    closed.insert(path);
  return bytes ? DecryptRijndael(*bytes, key, key) : std::nullopt;
}

void SetAside(std::string_view name) {
  if (!Exists(name) || closed.contains(PathOf(name))) return;
  // The old name stays in front, so Delete still finds the file by its prefix.
  std::string aside = std::string(name) + DateTime::Now().ToText(".yyyyMMddHHmmss");
  std::error_code error;
  std::filesystem::rename(PathOf(name), PathOf(aside), error);
  LogError("the save file " + PathOf(name).string() + " is damaged and " +
           (error ? "stays there: " + error.message() : "was kept as " + aside));
}
}  // namespace SaveData::Filer
