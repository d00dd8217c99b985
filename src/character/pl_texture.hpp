#pragma once
#include <cstdint>
#include <vector>

#include "definitions/color_indexer.hpp"
#include "engine/math.hpp"

// Characters wear textures that are painted from grey maps in the colours of the player's choice. These are functions
// on pixels alone, which run on a worker.
namespace PlTexture {
using Parameter::Player::ColorIndexer;
using Pixels = std::vector<Color32>;  // row by row; a map that is missing is empty, and what it controls is left out

// A colour in the dark, in half light and in the light. The maps say with blue, green and red where which one goes.
struct Shades {
  Vec3 dark, mid, light;
};
Shades ShadesOf(const ColorIndexer& color);
Shades SkinShades(const ColorIndexer& skin, const ColorIndexer& blood);

// A costume in one piece, 256 x 256. The multi map keeps skin in its green.
struct Costume {
  Shades skin, body;
  Pixels fat = {}, diffuse = {}, multi = {}, control1 = {};
};
Pixels Paint(const Costume& maps);

// Wear in layers, 512 x 256: base and inner wear over the skin and, from column 352 on, the outer wear. The maps of
// skin, inner and outer wear are 256 wide.
struct LayeredWear {
  Shades skin, base, base2, inner, outer, outer2;  // control 2 tells in its red where the second colour goes
  Pixels fat = {}, diffuse = {}, multi = {}, control1 = {}, control2 = {};
  Pixels innerDiffuse = {}, innerControl1 = {};
  Pixels outerDiffuse = {}, outerMulti = {}, outerControl1 = {}, outerControl2 = {};
  bool midLmapG = false;  // control 2 has the skin instead of the multi map
};
Pixels Paint(const LayeredWear& maps);

// A part of a cast: three zones of control 1, one of control 2, which has the shades too.
struct CastPart {
  Shades main, second, third, fourth;
  Pixels diffuse = {}, control1 = {}, control2 = {};
};
Pixels Paint(const CastPart& maps);

// A face, 256 x 256, with eyebrows of 128 x 128 and eyelashes of 128 x 64 for both eyes.
struct Face {
  Shades skin, hair;
  Pixels diffuse = {}, control1 = {}, eyebrows = {}, eyelashes = {}, paint = {};
  bool isBeast = false;    // with fur
  int8_t eyebrowRate = 0;  // -100: none, 100: twice as strong
};
Pixels Paint(const Face& maps);

// Colours what the mask covers; a mask's alpha tells how much.
void Tint(Pixels& pixels, const Pixels& diffuse, const Pixels& mask, const ColorIndexer& color);
}  // namespace PlTexture
