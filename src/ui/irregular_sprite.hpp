#pragma once
#include "ui/atlas_sprite.hpp"

// Where a sprite's corners are, and which part of its rectangle it shows.
struct SpriteCorners {
  float texLeftU = 0, texTopV = 0, texRightU = 1, texBottomV = 1;  // parts of the rectangle
  Vec2 VertsLeftTop{-0.5f, 0.5f}, VertsRightTop{0.5f, 0.5f};
  Vec2 VertsLeftBottom{-0.5f, -0.5f}, VertsRightBottom{0.5f, -0.5f};
};

// A sprite whose corners can be moved: meters, arrows. Call ResetUV afterwards.
template <class Base>
class CorneredSprite : public Base, public SpriteCorners {
 protected:
  void Shape(Mesh& mesh, const Sprite::Picture& picture) const override {
    auto [left, top, right, bottom, width, height] = picture;
    Base::Shape(mesh, {Lerp(left, right, texLeftU), Lerp(top, bottom, texTopV), Lerp(left, right, texRightU),
                       Lerp(top, bottom, texBottomV), width, height});
    const Vec2 corners[]{VertsLeftBottom, VertsRightBottom, VertsLeftTop, VertsRightTop};
    for (int i = 0; i < 4; ++i) mesh.vertices[i] = {corners[i].x, corners[i].y, 0};
  }
};

class IrregularSprite : public CorneredSprite<Sprite> {};
class IrregularAtlasSprite : public CorneredSprite<AtlasSprite> {};
