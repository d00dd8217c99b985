/*
 * Decodes two small pictures held as bytes, a PNG and a JPEG, and checks the order of their
 * pixels, the way through EncodePng and back, and the refusal of broken files. A failed decoding
 * gives an empty result, so most tests first assert that there is a texture.
 */
#include "engine/texture.hpp"

#include <gmock/gmock.h>

namespace {
constexpr Color32 Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255}, White;

// Red and green above blue and white.
const std::string Picture(
    "\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\2\0\0\0\2\x08\2\0\0\0\xfd\xd4\x9a\x73\0\0\0\x12IDAT"
    "\x78\xda\x63\xf8\xcf\xc0\xc0\0\xc2\x0c\xff\x81\0\0\x1f\xee\x05\xfb\xf1\xab\xba\x77\0\0\0\0IEND\xae\x42\x60\x82",
    75);

// Almost white above almost black.
const std::string Photograph(
    "\xff\xd8\xff\xdb\x00\x43\x00\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01"
    "\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01"
    "\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\x01\xff\xc0\x00\x0b\x08\x00\x02\x00\x01\x01"
    "\x01\x11\x00\xff\xc4\x00\x14\x00\x01\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x0a\xff\xc4"
    "\x00\x1a\x10\x00\x01\x05\x01\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x00\x08\x00\x09\x19\x59\x98\xd7\xff"
    "\xda\x00\x08\x01\x01\x00\x00\x3f\x00\x27\xf2\x9a\xe7\x56\x34\x78\x6b\xd2\x0b\xa1\x2f\xff\xd9",
    158);
}  // namespace

TEST(Texture, RowsCountFromBelow) {
  auto texture = DecodePicture(Picture);
  ASSERT_TRUE(texture);
  // The file starts with its top row, the texture with its bottom one, so blue and white come
  // first.
  EXPECT_THAT(texture->pixels, testing::ElementsAre(Blue, White, Red, Green));
}

TEST(Texture, KeepsEveryPixelInAFile) {
  Texture texture("", 3, 2);
  // The pixel with alpha 0 must keep its 5, 6, 7 although nobody would see them.
  texture.pixels = {Red, {1, 2, 3, 4}, {5, 6, 7, 0}, Blue, White, {254, 253, 252, 128}};
  auto decoded = DecodePicture(EncodePng(texture));
  ASSERT_TRUE(decoded);
  EXPECT_EQ(decoded->width, 3);
  EXPECT_EQ(decoded->pixels, texture.pixels);
  // A texture whose pixels were never filled in gives an empty file.
  EXPECT_EQ(EncodePng(Texture("", 3, 2)), "");
}

TEST(Texture, MalformedFilesGiveNone) {
  // The closing chunk of a PNG is 12 bytes long. Files cut anywhere before the byte where it
  // starts must fail.
  for (std::size_t size = 0; size < Picture.size() - 12; ++size)
    EXPECT_FALSE(DecodePicture(Picture.substr(0, size))) << size;
  std::string damaged = Picture;
  // The signature and header take 33 bytes, and the next chunk's length and type 8, so this bit
  // lies in the packed pixels.
  damaged[45] ^= 1;
  EXPECT_FALSE(DecodePicture(damaged));
  std::string huge = Picture;  // 100,000 pixels a side
  // From byte 16 on come 13 bytes of sizes and settings and 4 of checksum, replaced together.
  huge.replace(16, 17, "\0\1\x86\xa0\0\1\x86\xa0\x08\2\0\0\0\x27\x30\x9c\x9f", 17);
  EXPECT_FALSE(DecodePicture(huge));
}

TEST(Texture, CanBeAPhotograph) {
  auto texture = DecodePicture(Photograph);
  ASSERT_TRUE(texture);
  ASSERT_EQ(texture->pixels.size(), 2);
  // The compression loses a little, hence the tolerance. The dark pixel is the lower one and comes
  // first.
  EXPECT_NEAR(texture->pixels[0].g, 10, 3);
  EXPECT_NEAR(texture->pixels[1].g, 250, 3);
  EXPECT_EQ(texture->pixels[1].a, 255);
  for (std::size_t size = 0; size < Photograph.size() - 2; ++size)
    EXPECT_FALSE(DecodePicture(Photograph.substr(0, size))) << size;
}

TEST(Texture, ACopyStandsAlone) {
  auto texture = DecodePicture(Picture);
  auto copy = texture->Copy();
  // A copy that shared its pixels would turn green here.
  texture->pixels[0] = Green;
  texture = nullptr;
  EXPECT_EQ(copy->pixels[0], Blue);
  EXPECT_EQ(copy->height, 2);
}
