/*
 * Finds the identifier of this device or makes a new one. LoadUuid takes the one in the system
 * save first, then the one in the external file, and generates one last; the result ends up in
 * both places as far as the external storage can be used. The external file is tied to the Android
 * ID, without which it is neither read nor written.
 */
#include "save/android_uuid_utility.hpp"

#include <algorithm>

#include "base/file.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/crypto.hpp"
#include "engine/platform.hpp"
#include "save/system_data.hpp"

namespace {
// Identifiers that many devices have in common: nothing, and the digest of nothing.
constexpr std::string_view DuplicatedUuid[] = {"00000000000000000000000000000000", "d41d8cd98f00b204e9800998ecf8427e"};

// The salt's length is stored in a single byte, so saltSize can't exceed 255. With these sizes the
// encrypted text begins after 1 + 16 + 16 = 33 bytes.
constexpr std::size_t blockSize = 16, saltSize = 16;

std::filesystem::path UuidFilePath() {
  auto storage = PlatformPlugin::GetExternalStoragePath();
  return storage.empty() ? storage : storage / "kestrom/veltrane/veltrane.dat";
}

// Only the device that wrote the file can read it: its Android ID is the password.
std::string Key(std::string_view password, std::string_view salt) { return Pbkdf2Sha1(password, salt, 1000, 16); }

// The salt with its length before it, the initialisation vector, the encrypted text.
std::string Encrypt(std::string_view text, std::string_view password) {
  std::string salt = RandomBytes(saltSize), iv = RandomBytes(blockSize);
  return static_cast<char>(saltSize) + salt + iv + EncryptAes(text, Key(password, salt), iv);
}

std::optional<std::string> Decrypt(std::string_view bytes, std::string_view password) {
  std::size_t size = bytes.empty() ? 0 : static_cast<unsigned char>(bytes[0]);
  // Must precede substr, which throws when it starts beyond the end. An empty file has size 0 and
  // stops here, as 0 < 17.
  if (bytes.size() < 1 + size + blockSize) return std::nullopt;
  std::string_view salt = bytes.substr(1, size), iv = bytes.substr(1 + size, blockSize);
  return DecryptAes(bytes.substr(1 + size + blockSize), Key(password, salt), iv);
}
}  // namespace

std::string AndroidUuidUtility::LoadUuid(SaveData::SystemData& system) {
  std::string& stored = system.storage.AndroidDeviceId;
  if (IsValidUuid(stored)) {
    // Written at every load, so a file that has been deleted comes back.
    SaveUuidToExternal(stored);
    return stored;
  }
  std::string uuid = LoadUuidFromExternal().value_or("");
  if (!IsValidUuid(uuid)) {
    uuid = GenerateUuid();
    SaveUuidToExternal(uuid);
  }
  // This is a reference into the storage of system, so it has to be set before Save.
  stored = uuid;
  system.Save();
  return uuid;
}

bool AndroidUuidUtility::IsValidUuid(std::string_view uuid) {
  return !uuid.empty() &&
         std::find(std::begin(DuplicatedUuid), std::end(DuplicatedUuid), uuid) == std::end(DuplicatedUuid);
}

std::string AndroidUuidUtility::GenerateUuid() { return "A-" + Replace(RandomUuid(), "-", ""); }

std::optional<std::string> AndroidUuidUtility::LoadUuidFromExternal() {
  std::string androidId = PlatformPlugin::GetAndroidId();
  auto bytes = ReadFile(UuidFilePath());
  auto text = bytes && !androidId.empty() ? Decrypt(*bytes, androidId) : std::nullopt;
  if (!text) return std::nullopt;
  // Version, Android ID, identifier.
  std::vector<std::string> parts = Split(*text, "\t");
  // The count is tested first because the other tests need the parts to exist. A version other
  // than 1 is treated like a missing file.
  if (parts.size() != 3 || TryParse<int>(parts[0]) != 1 || parts[1] != androidId) return std::nullopt;
  return parts[2];
}

void AndroidUuidUtility::SaveUuidToExternal(std::string_view uuid) {
  std::string androidId = PlatformPlugin::GetAndroidId();
  auto path = UuidFilePath();
  if (androidId.empty() || path.empty()) return;
  WriteFile(path, Encrypt("1\t" + androidId + "\t" + std::string(uuid), androidId));
}
