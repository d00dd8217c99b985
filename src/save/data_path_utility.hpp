#pragma once
#include <filesystem>

// Where the game keeps its files: on external storage when the device has any. Once asked for, the answer stays, though
// the storage may go away.
namespace DataPathUtility {
std::filesystem::path ApplicationPersistentDataPath();
std::filesystem::path ApplicationTemporaryCachePath();
}  // namespace DataPathUtility
