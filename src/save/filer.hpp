#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// The save files: texts that are encrypted as a whole, in the folder "sd" below the persistent root.
namespace SaveData::Filer {
// The two roots. Set before the first file is touched; the title screen may point them elsewhere.
inline std::filesystem::path applicationPersistentDataPath, applicationTemporaryCachePath;

bool Exists(std::string_view name);
void Delete(std::string_view name);  // every file whose name begins so, which includes what was set aside
// A crash at any moment leaves the old file or the new one. False when it did not work: the old file then stands. A
// file that is there but could not be loaded, as when a disk fails, is not written over until it has been.
bool Save(std::string_view name, std::string_view text);
std::optional<std::string> Load(std::string_view name);  // none when the file is missing or unreadable
void SetAside(std::string_view name);                    // keeps a damaged file under another name
}  // namespace SaveData::Filer
