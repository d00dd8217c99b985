#pragma once
#include "ui/atlas_sprite.hpp"

// Window frames and the like: the borders of the picture keep their size whatever the object's, only what lies between
// them is stretched. Call ResetUV after a change of the size.
template <class Base>
class StretchedSprite : public Base {
 public:
  StretchedSprite() { this->renderer->mesh = Mesh::Grid(4, 4); }

  float borderLeft = 0, borderTop = 0, borderRight = 0, borderBottom = 0;  // pixels; all 0: a third of the picture

 protected:
  void Shape(Mesh& mesh, const Sprite::Picture& picture) const override;
};

class StretchSprite : public StretchedSprite<Sprite> {};
class StretchAtlasSprite : public StretchedSprite<AtlasSprite> {};
