/*
 * Lays a 4 by 4 grid of vertices over the unit square so that the border cells keep their size
 * while the object's scale changes.
 */
#include "ui/stretch_sprite.hpp"

#include <cmath>

template <class Base>
void StretchedSprite<Base>::Shape(Mesh& mesh, const Sprite::Picture& picture) const {
  auto& [left, top, right, bottom, textureWidth, textureHeight] = picture;
  float l = borderLeft, t = borderTop, r = borderRight, b = borderBottom;
  if (!l && !t && !r && !b) {
    l = r = (right - left) / 3;
    t = b = (bottom - top) / 3;
  }
  // The object's scale multiplies the vertices later, so dividing by it here cancels it out: a
  // border of 20 pixels at pixelRatio 2 and scale 400 becomes 0.1 of the width, which is 40 units
  // again. The scale must not be 0.
  float perX = this->pixelRatio / std::abs(this->object->localScale.x);
  float perY = this->pixelRatio / std::abs(this->object->localScale.y);
  const float x[]{-0.5f, l * perX - 0.5f, 0.5f - r * perX, 0.5f}, u[]{left, left + l, right - r, right};
  const float y[]{-0.5f, b * perY - 0.5f, 0.5f - t * perY, 0.5f}, v[]{bottom, bottom - b, top + t, top};
  for (int row = 0; row < 4; ++row)
    for (int column = 0; column < 4; ++column) {
      mesh.vertices[4 * row + column] = {x[column], y[row], 0};
      mesh.uv[4 * row + column] = picture.ToUv(u[column], v[row]);
    }
}

// The body of the template is visible only here, so each base in use needs its instantiation.
template class StretchedSprite<Sprite>;
template class StretchedSprite<AtlasSprite>;
