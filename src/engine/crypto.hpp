#pragma once
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

// Bytes travel as std::string.

std::string Md5(std::string_view bytes);
std::string HmacSha1(std::string_view bytes, std::string_view key);
std::string HmacSha256(std::string_view bytes, std::string_view key);
std::string Pbkdf2Sha1(std::string_view password, std::string_view salt, int iterations, std::size_t size);

// Both ciphers chain their blocks (CBC) and pad the last one (PKCS7). Encrypting throws std::invalid_argument for a key
// or initialisation vector of the wrong length; decrypting gives none for whatever doesn't fit, which a wrong key
// nearly always shows.
std::string EncryptRijndael(std::string_view plain, std::string_view key, std::string_view iv);  // 32 bytes each
std::optional<std::string> DecryptRijndael(std::string_view encrypted, std::string_view key, std::string_view iv);
std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view iv);  // 16 bytes each
std::optional<std::string> DecryptAes(std::string_view encrypted, std::string_view key, std::string_view iv);

std::string RandomBytes(std::size_t size);  // fit for keys
std::string RandomUuid();                   // "0f8fad5b-d9cb-469f-a165-70867728950e"

std::string ToHex(std::string_view bytes);  // lower case
std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);
