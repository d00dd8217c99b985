#pragma once
#include "ui/sprite.hpp"

// Repeats its picture in columns and rows.
class TileSprite : public Sprite {
 public:
  int xDivide = 1, yDivide = 1;

 protected:
  void Shape(Mesh& mesh, const Picture& picture) const override;
};
