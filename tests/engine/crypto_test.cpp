/*
 * Compares digests, key derivation and two block ciphers with fixed expected results, then checks
 * that decryption returns the plain text or nothing. Inputs and results are raw bytes in strings,
 * and ToHex and FromHex translate them to and from readable digits. Unusable input gives an empty
 * optional when decrypting or decoding, whereas encrypting with a key of the wrong length throws.
 */
#include "engine/crypto.hpp"

#include <gmock/gmock.h>

using testing::MatchesRegex;

namespace {
// Reads two digits per byte, so the text needs an even number of them. A pair that does not start
// with a hexadecimal digit makes std::stoi throw.
std::string FromHex(std::string_view text) {
  std::string bytes;
  for (std::size_t i = 0; i < text.size(); i += 2)
    bytes += static_cast<char>(std::stoi(std::string(text.substr(i, 2)), nullptr, 16));
  return bytes;
}
// These are used as 32 characters each, not decoded from hexadecimal. That gives a key and a block
// of 256 bits.
const std::string key = "fedcba9876543210fedcba9876543210", iv = "0123456789abcdef0123456789abcdef";
}  // namespace

TEST(CryptoTest, DigestsMatchPublishedVectors) {
  const std::string fox = "The quick brown fox jumps over the lazy dog";
  EXPECT_EQ(ToHex(Md5("")), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(ToHex(HmacSha1(fox, "key")), "de7c9b85b8b78aa6bc8a7a36f70a90701c9db4d9");
  EXPECT_EQ(ToHex(HmacSha256(fox, "key")), "f7bc83f430538424b13298e6aa6fb143ef4d59a14946175997479dbc2d1a3cd8");
  EXPECT_EQ(ToHex(HmacSha256("", "")), "b613679a0814d9ec772f95d778c35fc5ff1697c493715653c6c712144292c5ad");
  EXPECT_EQ(ToHex(Pbkdf2Sha1("password", "salt", 4096, 20)), "4b26e5f19ecd8cad1b1bff6b7839d8b12183b633");
}

TEST(CryptoTest, RijndaelMatchesKnownVectors) {
  // Without an initialisation vector the first block is the bare cipher.
  EXPECT_EQ(ToHex(EncryptRijndael(FromHex("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8"),
                                  FromHex("2b3f4c92420bce57e3989dce43c2c7c5762e7160f38b4da56a784d9045190cfe"),
                                  std::string(32, '\0')))
                .substr(0, 64),
            "a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a");
  EXPECT_EQ(ToHex(EncryptRijndael("abc", key, iv)), "88e622c493cd2ca184ed2f0f232be0666c1cd205414ca6e097fc401def4b485e");
}

TEST(CryptoTest, AesMatchesAKnownVector) {
  const std::string aesKey = FromHex("2b3f4c92420bce57e3989dce43c2c7c5"),
                    aesIv = FromHex("000102030405060708090a0b0c0d0e0f"),
                    plain = FromHex("6bc1bee22e409f96e93d7e117393172a");
  // The 16 bytes fill a block exactly, so padding adds another one and only the first 32 digits
  // are compared.
  const std::string encrypted = EncryptAes(plain, aesKey, aesIv);
  EXPECT_EQ(ToHex(encrypted).substr(0, 32), "7649abac8119b246cee98e9b12e9197d");
  EXPECT_THAT(DecryptAes(encrypted, aesKey, aesIv), testing::Optional(plain));
  // Empty, 31 bytes long, and a whole block without its padding: the last of these decrypts to a
  // text that ends in 0x2a, which is no valid padding.
  for (auto& bad : {std::string(), encrypted.substr(1), encrypted.substr(0, 16)})
    EXPECT_EQ(DecryptAes(bad, aesKey, aesIv), std::nullopt);
  EXPECT_EQ(DecryptAes(encrypted, aesKey, "short"), std::nullopt);
}

TEST(CryptoTest, RijndaelReadsBackWhatItWroteAndNothingElse) {
  // The sizes lie around the block length of 32, where padding is easiest to get wrong.
  for (std::size_t size : {0, 1, 31, 32, 33, 1000}) {
    const std::string plain = RandomBytes(size), encrypted = EncryptRijndael(plain, key, iv);
    // At least one byte is always added: 31 bytes become 32, but 32 become 64.
    EXPECT_EQ(encrypted.size(), (size / 32 + 1) * 32);
    EXPECT_THAT(DecryptRijndael(encrypted, key, iv), testing::Optional(plain));
    EXPECT_EQ(DecryptRijndael(encrypted.substr(1), key, iv), std::nullopt);
  }
  const std::string encrypted = EncryptRijndael("abc", key, iv);
  EXPECT_EQ(DecryptRijndael("", key, iv), std::nullopt);
  // A wrong key of the right length can be noticed only by the padding it yields. The inputs are
  // fixed, so the outcome is the same in every run.
  EXPECT_EQ(DecryptRijndael(encrypted, iv, iv), std::nullopt);
  EXPECT_EQ(DecryptRijndael(encrypted, "short", iv), std::nullopt);
  EXPECT_THROW(EncryptRijndael("abc", "short", iv), std::invalid_argument);
}

TEST(CryptoTest, BytesAsTexts) {
  // The length is given because the text begins with a zero byte, which would otherwise end it.
  const std::string bytes("\0\x7f\xff>", 4);
  EXPECT_EQ(ToHex(bytes), "007fff3e");
  for (auto& [plain, text] : std::vector<std::pair<std::string, std::string>>{
           {"", ""}, {"M", "TQ=="}, {"Ma", "TWE="}, {"Man", "TWFu"}, {bytes, "AH//Pg=="}}) {
    EXPECT_EQ(ToBase64(plain), text);
    EXPECT_THAT(FromBase64(text), testing::Optional(plain));
  }
  // In turn: padding left out, too much padding, data after padding, a space, and a character from
  // the URL alphabet.
  for (auto* bad : {"TQ", "T===", "TQ==TQ==", " TWE", "TW_u"}) EXPECT_EQ(FromBase64(bad), std::nullopt) << bad;
  // The fixed 4 and the digit from 8 to b mark version and variant of a random UUID.
  EXPECT_THAT(RandomUuid(), MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
}
