/*
 * Hashes, encrypts and encodes byte strings. OpenSSL does the work except for Rijndael with
 * 32-byte blocks, which is built here: tables for both directions are computed at compile time, a
 * key is spread into 15 round keys, and one routine runs the rounds either way, depending on the
 * tables and keys it gets. The two functions around it add the chaining and padding. A hash or
 * random source that fails throws, while input that can't be decrypted or decoded gives none.
 */
#include "engine/crypto.hpp"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <memory>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <stdexcept>
#include <utility>

namespace {
const unsigned char* Data(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
unsigned char* Data(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

std::string Hmac(const EVP_MD* hash, std::string_view bytes, std::string_view key) {
  std::string digest(EVP_MD_get_size(hash), '\0');
  if (!HMAC(hash, key.data(), static_cast<int>(key.size()), Data(bytes), bytes.size(), Data(digest), nullptr))
    throw std::runtime_error("HMAC failed");
  return digest;
}

// Rijndael with blocks of 32 bytes; AES, which libraries have, is the same cipher with blocks of 16. A block is eight
// columns of four bytes, each column one number.
static_assert(std::endian::native == std::endian::little);
using Block = std::array<uint32_t, 8>;
// Rijndael takes six rounds more than the columns of its key or block, whichever has more: 8 + 6.
constexpr int Rounds = 14;

// Multiplies in the cipher's field of 256 elements: adding is XOR, and a bit pushed out at the top
// comes back as 0x1b, so Times(0x80, 2) is 0x1b.
constexpr uint8_t Times(uint8_t a, uint8_t b) {
  uint8_t product = 0;
  for (; b; b >>= 1, a = static_cast<uint8_t>(a << 1 ^ (a & 0x80 ? 0x1b : 0)))
    if (b & 1) product ^= a;
  return product;
}

// One direction of the cipher. A round replaces every byte, turns each row by a distance and mixes the bytes of each
// column; the last round doesn't mix.
struct Direction {
  std::array<int, 4> distances;
  std::array<uint8_t, 4> factors;            // by which a column's first byte goes into the mixed column
  std::array<uint8_t, 256> replacement{};    // of a byte
  std::array<uint32_t, 256> contribution{};  // of a first byte to the mixed column, after its replacement

  // Call it once for each byte: the contribution is put together with |= and relies on starting
  // from 0.
  constexpr void Replace(uint8_t byte, uint8_t by) {
    replacement[byte] = by;
    for (int row = 0; row < 4; ++row) contribution[byte] |= uint32_t{Times(by, factors[row])} << 8 * row;
  }
  // One table serves all four rows, because the factors of the next row are the same ones turned
  // by a byte: {2, 1, 1, 3} becomes {3, 2, 1, 1} for b.
  uint32_t Mixed(uint8_t a, uint8_t b, uint8_t c, uint8_t d) const {
    return contribution[a] ^ std::rotl(contribution[b], 8) ^ std::rotl(contribution[c], 16) ^
           std::rotl(contribution[d], 24);
  }
  uint32_t Replaced(uint8_t a, uint8_t b, uint8_t c, uint8_t d) const {
    return replacement[a] | replacement[b] << 8 | replacement[c] << 16 | uint32_t{replacement[d]} << 24;
  }
};

struct Directions {
  // Decrypting turns the rows the rest of the way round, 8 - 1 = 7, 8 - 3 = 5 and 8 - 4 = 4, and
  // its factors undo the mixing.
  Direction encrypt{{0, 1, 3, 4}, {2, 1, 1, 3}}, decrypt{{0, 7, 5, 4}, {14, 9, 13, 11}};

  constexpr Directions() {
    // x runs through the powers of 3 while inverse is multiplied by 0xf6, the inverse of 3, so
    // their product stays 1. A replacement is 0x63 combined with five rotations of the inverse:
    // for 1 that is 0x1f ^ 0x63 = 0x7c.
    uint8_t x = 1, inverse = 1;
    do {
      uint8_t by = 0x63;
      for (int turn = 0; turn < 5; ++turn) by ^= std::rotl(inverse, turn);
      Replace(x, by);
      x = Times(x, 3);  // which reaches every number but 0
      inverse = Times(inverse, 0xf6);
    } while (x != 1);
    Replace(0, 0x63);
  }
  constexpr void Replace(uint8_t plain, uint8_t by) {
    encrypt.Replace(plain, by);
    decrypt.Replace(by, plain);
  }
};
constexpr Directions Rijndael;

using Keys = std::array<Block, Rounds + 1>;

// Reads 32 bytes of the key without a check; the callers compare its size first.
Keys EncryptionKeys(std::string_view key) {
  std::array<uint32_t, 8 * (Rounds + 1)> words;
  std::memcpy(words.data(), key.data(), sizeof(Block));
  uint8_t constant = 1;
  for (std::size_t i = 8; i < words.size(); ++i) {
    uint32_t word = words[i - 1];
    if (i % 8 == 0) word = std::rotr(word, 8);
    if (i % 4 == 0) word = Rijndael.encrypt.Replaced(word, word >> 8, word >> 16, word >> 24);
    // Doubles in the field, not as a plain number: after 0x80 at word 64 comes 0x1b at word 72.
    if (i % 8 == 0) word ^= std::exchange(constant, Times(constant, 2));
    words[i] = words[i - 8] ^ word;
  }
  return std::bit_cast<Keys>(words);
}

Keys DecryptionKeys(std::string_view key) {
  Keys keys = EncryptionKeys(key);
  std::reverse(keys.begin(), keys.end());
  const auto& replacement = Rijndael.encrypt.replacement;
  // Transform mixes before it adds the key, so the keys between the first and the last must be
  // mixed too. Mixed also undoes a replacement; replacing the bytes beforehand cancels that.
  for (int round = 1; round < Rounds; ++round)
    for (uint32_t& word : keys[round])
      word = Rijndael.decrypt.Mixed(replacement[word & 255], replacement[word >> 8 & 255],
                                    replacement[word >> 16 & 255], replacement[word >> 24]);
  return keys;
}

void Transform(Block& block, const Direction& direction, const Keys& keys) {
  for (int i = 0; i < 8; ++i) block[i] ^= keys[0][i];
  for (int round = 1; round <= Rounds; ++round) {
    Block next;
    for (int i = 0; i < 8; ++i) {
      // Turning the rows means reading from another column: encrypting, column 6 takes row 2 from
      // (6 + 3) % 8 = 1. That needs the old block whole, hence the separate next.
      auto byte = [&](int row) { return static_cast<uint8_t>(block[(i + direction.distances[row]) % 8] >> 8 * row); };
      next[i] = keys[round][i] ^ (round < Rounds ? direction.Mixed(byte(0), byte(1), byte(2), byte(3))
                                                 : direction.Replaced(byte(0), byte(1), byte(2), byte(3)));
    }
    block = next;
  }
}

Block BlockAt(std::string_view bytes, std::size_t place) {
  Block block;
  std::memcpy(block.data(), bytes.data() + place, sizeof block);
  return block;
}
void Combine(Block& block, const Block& with) {
  for (int i = 0; i < 8; ++i) block[i] ^= with[i];
}

std::optional<std::string> Aes(std::string_view bytes, std::string_view key, std::string_view iv, bool isEncrypting) {
  if (key.size() != 16 || iv.size() != 16) return std::nullopt;
  std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  // Padding adds up to a whole block: 16 bytes become 32.
  std::string result(bytes.size() + 16, '\0');
  int size = 0, rest = 0;
  if (!EVP_CipherInit(cipher.get(), EVP_aes_128_cbc(), Data(key), Data(iv), isEncrypting) ||
      !EVP_CipherUpdate(cipher.get(), Data(result), &size, Data(bytes), static_cast<int>(bytes.size())) ||
      !EVP_CipherFinal(cipher.get(), Data(result) + size, &rest))
    return std::nullopt;
  result.resize(size + rest);
  return result;
}
}  // namespace

std::string Md5(std::string_view bytes) {
  std::string digest(16, '\0');
  if (!EVP_Digest(bytes.data(), bytes.size(), Data(digest), nullptr, EVP_md5(), nullptr))
    throw std::runtime_error("MD5 failed");
  return digest;
}

std::string HmacSha1(std::string_view bytes, std::string_view key) { return Hmac(EVP_sha1(), bytes, key); }
std::string HmacSha256(std::string_view bytes, std::string_view key) { return Hmac(EVP_sha256(), bytes, key); }

std::string Pbkdf2Sha1(std::string_view password, std::string_view salt, int iterations, std::size_t size) {
  std::string key(size, '\0');
  if (!PKCS5_PBKDF2_HMAC_SHA1(password.data(), static_cast<int>(password.size()), Data(salt),
                              static_cast<int>(salt.size()), iterations, static_cast<int>(size), Data(key)))
    throw std::runtime_error("PBKDF2 failed");
  return key;
}

std::string EncryptRijndael(std::string_view plain, std::string_view key, std::string_view iv) {
  constexpr std::size_t size = sizeof(Block);
  if (key.size() != size || iv.size() != size) throw std::invalid_argument("Rijndael needs a key and IV of 32 bytes");
  const Keys keys = EncryptionKeys(key);
  std::string bytes(plain);
  // From 1 to 32, never 0, so that decrypting can read the number off the last byte: 40 bytes get
  // 24 more, 64 get 32.
  std::size_t padding = size - bytes.size() % size;
  bytes.append(padding, static_cast<char>(padding));
  Block block = BlockAt(iv, 0);
  for (std::size_t place = 0; place < bytes.size(); place += size) {
    // Here block still holds the previous encrypted block, or the IV at the start, which CBC adds
    // to the next plain one.
    Combine(block, BlockAt(bytes, place));
    Transform(block, Rijndael.encrypt, keys);
    std::memcpy(&bytes[place], block.data(), size);
  }
  return bytes;
}

std::optional<std::string> DecryptRijndael(std::string_view encrypted, std::string_view key, std::string_view iv) {
  constexpr std::size_t size = sizeof(Block);
  if (key.size() != size || iv.size() != size || encrypted.empty() || encrypted.size() % size) return std::nullopt;
  const Keys keys = DecryptionKeys(key);
  std::string bytes(encrypted.size(), '\0');
  Block before = BlockAt(iv, 0);
  for (std::size_t place = 0; place < bytes.size(); place += size) {
    Block block = BlockAt(encrypted, place);
    Transform(block, Rijndael.decrypt, keys);
    Combine(block, before);
    std::memcpy(&bytes[place], block.data(), size);
    // Taken from the input, since block now holds plain bytes.
    before = BlockAt(encrypted, place);
  }
  std::size_t padding = static_cast<uint8_t>(bytes.back());
  // Has to come before the next check, which subtracts padding from the size; with at least one
  // block there, that can't wrap.
  if (padding == 0 || padding > size) return std::nullopt;
  if (bytes.find_first_not_of(bytes.back(), bytes.size() - padding) != bytes.npos) return std::nullopt;
  bytes.erase(bytes.size() - padding);
  return bytes;
}

std::string EncryptAes(std::string_view plain, std::string_view key, std::string_view iv) {
  if (auto encrypted = Aes(plain, key, iv, true)) return *std::move(encrypted);
  throw std::invalid_argument("AES needs a key and IV of 16 bytes");
}
std::optional<std::string> DecryptAes(std::string_view encrypted, std::string_view key, std::string_view iv) {
  return Aes(encrypted, key, iv, false);
}

std::string RandomBytes(std::size_t size) {
  std::string bytes(size, '\0');
  // Failure can also be -1, which would pass as true.
  if (RAND_bytes(Data(bytes), static_cast<int>(size)) != 1) throw std::runtime_error("there are no random bytes");
  return bytes;
}

std::string RandomUuid() {
  std::string bytes = RandomBytes(16);
  bytes[6] = (bytes[6] & 0x0f) | 0x40;  // its version: random
  // The variant: the first digit of the fourth group becomes 8, 9, a or b.
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  std::string text = ToHex(bytes);
  // From the back, so that a dash doesn't shift the places still to come.
  for (int place : {20, 16, 12, 8}) text.insert(place, 1, '-');
  return text;
}

std::string ToHex(std::string_view bytes) {
  std::string text;
  text.reserve(bytes.size() * 2);
  // Unsigned, as a negative char would give a negative index.
  for (uint8_t byte : bytes)
    for (int digit : {byte >> 4, byte & 15}) text += "0123456789abcdef"[digit];
  return text;
}

std::string ToBase64(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library adds an end mark
  text.resize(EVP_EncodeBlock(Data(text), Data(bytes), static_cast<int>(bytes.size())));
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  std::size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
  constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  if (text.size() % 4 || text.substr(0, text.size() - padding).find_first_not_of(digits) != text.npos)
    return std::nullopt;
  std::string bytes(text.size() / 4 * 3, '\0');
  // Decodes = as zero bits, so "TQ==" gives three bytes, of which the last two are cut off.
  EVP_DecodeBlock(Data(bytes), Data(text), static_cast<int>(text.size()));
  bytes.erase(bytes.size() - padding);
  return bytes;
}
