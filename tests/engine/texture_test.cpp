#include "engine/texture.hpp"

#include <gmock/gmock.h>

namespace {
constexpr Color32 Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255}, White;

// Red and green above blue and white.
const std::string Picture(
    "\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\2\0\0\0\2\x08\2\0\0\0\xfd\xd4\x9a\x73\0\0\0\x12IDAT"
    "\x78\xda\x63\xf8\xcf\xc0\xc0\0\xc2\x0c\xff\x81\0\0\x1f\xee\x05\xfb\xf1\xab\xba\x77\0\0\0\0IEND\xae\x42\x60\x82",
    75);
}  // namespace

TEST(Texture, RowsCountFromBelow) {
  auto texture = DecodePng(Picture);
  ASSERT_TRUE(texture);
  EXPECT_THAT(texture->pixels, testing::ElementsAre(Blue, White, Red, Green));
}

TEST(Texture, KeepsEveryPixelInAFile) {
  Texture texture("", 3, 2);
  texture.pixels = {Red, {1, 2, 3, 4}, {5, 6, 7, 0}, Blue, White, {254, 253, 252, 128}};
  auto decoded = DecodePng(EncodePng(texture));
  ASSERT_TRUE(decoded);
  EXPECT_EQ(decoded->width, 3);
  EXPECT_EQ(decoded->pixels, texture.pixels);
  EXPECT_EQ(EncodePng(Texture("", 3, 2)), "");
}

TEST(Texture, MalformedFilesGiveNone) {
  for (std::size_t size = 0; size < Picture.size() - 12; ++size)
    EXPECT_FALSE(DecodePng(Picture.substr(0, size))) << size;
  std::string damaged = Picture;
  damaged[45] ^= 1;
  EXPECT_FALSE(DecodePng(damaged));
  std::string huge = Picture;  // 100,000 pixels a side
  huge.replace(16, 17, "\0\1\x86\xa0\0\1\x86\xa0\x08\2\0\0\0\x27\x30\x9c\x9f", 17);
  EXPECT_FALSE(DecodePng(huge));
}

TEST(Texture, ACopyStandsAlone) {
  auto texture = DecodePng(Picture);
  auto copy = texture->Copy();
  texture->pixels[0] = Green;
  texture = nullptr;
  EXPECT_EQ(copy->pixels[0], Blue);
  EXPECT_EQ(copy->height, 2);
}
