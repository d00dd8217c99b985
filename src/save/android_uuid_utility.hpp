#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace SaveData {
class SystemData;
}

// The device identifier by which the servers know this installation: "A-" and 32 hexadecimal digits. It stands in the
// system save file and, encrypted, in a file on the storage that all applications share, from which a new installation
// on the same device gets it back.
namespace AndroidUuidUtility {
std::string LoadUuid(SaveData::SystemData& system);  // makes and stores it as needed

bool IsValidUuid(std::string_view uuid);
std::string GenerateUuid();
std::optional<std::string> LoadUuidFromExternal();  // none when the file is missing or another device's
void SaveUuidToExternal(std::string_view uuid);
}  // namespace AndroidUuidUtility
