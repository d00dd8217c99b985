/*
 * Paints tiny or uniform maps and compares single pixels, one test for each kind of wear or body
 * part. The channels of the control maps choose a zone and one of its three shades, and the
 * diffuse map shows through where none is chosen. Each zone has its own pure colour, so a painted
 * pixel tells both which zone won and which shade was used.
 */
#include "character/pl_texture.hpp"

#include <gmock/gmock.h>

using namespace PlTexture;

namespace {
constexpr Shades red{{10, 0, 0}, {100, 0, 0}, {200, 0, 0}}, green{{0, 10, 0}, {0, 100, 0}, {0, 200, 0}},
    blue{{0, 0, 10}, {0, 0, 100}, {0, 0, 200}};
// none has all colour channels at zero and so selects nothing; that differs from an empty map,
// which stands for one that didn't come.
constexpr Color32 grey{80, 80, 80, 90}, none{0, 0, 0, 255}, inRed{255, 0, 0, 255}, inGreen{0, 255, 0, 255},
    inBlue{0, 0, 255, 255};

Pixels Map(Color32 color, std::size_t size = 512 * 256) { return Pixels(size, color); }
}  // namespace

TEST(PlTexture, MakesShadesOfAColour) {
  const Shades shades = ShadesOf({200, 100, 0});
  EXPECT_EQ(shades.mid, (Vec3{200, 100, 0}));
  EXPECT_EQ(shades.dark, (Vec3{20, 10, 0}));
  EXPECT_GT(shades.light.z, 100);  // half as colourful
  EXPECT_GT(SkinShades({100, 80, 70}, {255, 68, 21}).mid.x, 200);
}

TEST(PlTexture, ACostumeLeavesSkinWhereTheMapSaysSo) {
  Costume maps{.skin = red, .body = green, .fat = {none, inGreen, none, none}};
  maps.diffuse = Map(grey, 4);
  // Green in multi bares the skin. There fat chooses the shade: dark (10) without green, mid (100)
  // with it.
  maps.multi = {inGreen, inGreen, none, none};
  maps.control1 = {none, none, none, inBlue};
  EXPECT_THAT(Paint(maps),
              testing::ElementsAre(Color32{10, 0, 0, 90}, Color32{100, 0, 0, 90}, grey, Color32{0, 10, 0, 90}));
  maps.fat = maps.multi = maps.control1 = {};  // a map that didn't come bares nobody
  EXPECT_THAT(Paint(maps), testing::Each(grey));
}

TEST(PlTexture, LayeredWearHasTheOuterWearOnTheRight) {
  LayeredWear maps{.skin = red, .base = green, .base2 = blue, .inner = blue, .outer = blue, .outer2 = green};
  maps.diffuse = Map(grey);
  maps.multi = Map(none);
  maps.multi[0] = inGreen;
  maps.control1 = Map(inRed);
  maps.control2 = Map(none);
  maps.control2[351] = inRed;
  // With no fat map, bare skin gets the mid shade, so pixel 0 becomes 100 and not 10.
  maps.fat = maps.innerDiffuse = Map({}, 0);
  maps.outerDiffuse = Map({1, 2, 3, 4}, 256 * 256);
  maps.outerMulti = Map(none, 256 * 256);
  maps.outerControl1 = Map(none, 256 * 256);
  // The outer map is 256 wide and covers the picture from column 352, with its columns shifted by
  // 256: its column 96 in row 1 lands on 512 + 352.
  maps.outerControl1[256 + 96] = inGreen;
  auto painted = Paint(maps);
  EXPECT_EQ(painted[0], (Color32{100, 0, 0, 90}));
  EXPECT_EQ(painted[1], (Color32{0, 200, 0, 90}));
  EXPECT_EQ(painted[351], (Color32{0, 0, 200, 90}));
  EXPECT_EQ(painted[352], (Color32{1, 2, 3, 4}));
  EXPECT_EQ(painted[512 + 352], (Color32{0, 0, 100, 4}));
  maps.outerDiffuse = {};  // the base wear all over
  painted = Paint(maps);
  EXPECT_EQ(painted[352], (Color32{0, 200, 0, 90}));
}

TEST(PlTexture, ACastHasFourZones) {
  CastPart maps{.main = red, .second = green, .third = blue, .fourth = red};
  maps.diffuse = Map(grey, 5);
  // control1 names the first three zones and blue in control2 the fourth. Red in control2 means
  // light and green mid; with neither the shade is dark.
  maps.control1 = {inRed, inGreen, inBlue, none, none};
  maps.control2 = {inRed, none, inGreen, inBlue, none};
  EXPECT_THAT(Paint(maps), testing::ElementsAre(Color32{200, 0, 0, 90}, Color32{0, 10, 0, 90}, Color32{0, 0, 100, 90},
                                                Color32{10, 0, 0, 90}, grey));
}

TEST(PlTexture, AFaceGetsItsEyebrowsAndEyelashes) {
  Face maps{.skin = red, .hair = green};
  maps.diffuse = Map({0, 0, 0, 0}, 256 * 256);
  maps.control1 = Map(inGreen, 256 * 256);
  maps.eyebrows = Map({0, 0, 200, 255}, 128 * 128);
  maps.eyelashes = Map({1, 1, 1, 1}, 128 * 64);
  maps.eyelashes[128 * 32] = {2, 2, 2, 2};
  // Row 82, column 64 is the left edge of the eyebrows, so the pixel before it still shows plain
  // skin.
  const std::size_t brow = 82 * 256 + 64;
  for (auto [rate, blueness] : {std::pair(-100, 0), {0, 100}, {100, 150}}) {
    maps.eyebrowRate = static_cast<int8_t>(rate);
    EXPECT_EQ(Paint(maps)[brow].b, blueness);
  }
  const auto painted = Paint(maps);
  EXPECT_EQ(painted[brow - 1], (Color32{100, 0, 0, 255}));
  // The two halves of the eyelash map lie side by side from row 224 on: the lower half goes to the
  // left, the upper half to column 128.
  EXPECT_EQ(painted[224 * 256], (Color32{2, 2, 2, 2}));
  EXPECT_EQ(painted[224 * 256 + 128], (Color32{1, 1, 1, 1}));
  maps.isBeast = true;
  maps.control1 = Map(inBlue, 256 * 256);
  // A beast's face takes the shades of the hair instead of the skin.
  EXPECT_EQ(Paint(maps)[0], (Color32{0, 10, 0, 255}));
}

TEST(PlTexture, TintsWhatTheMaskCovers) {
  const Pixels diffuse{grey, grey, grey};
  Pixels pixels = diffuse;
  // Mask alpha below about a tenth is ignored: 25 / 255 changes nothing. At 26 / 255 green and
  // blue fall from 80 to 71.8, cut to 71.
  Tint(pixels, diffuse, {{0, 0, 0, 25}, {0, 0, 0, 26}, {0, 0, 0, 255}}, {255, 0, 0});
  EXPECT_THAT(pixels, testing::ElementsAre(grey, Color32{80, 71, 71, 90}, Color32{80, 0, 0, 90}));
}
