#pragma once
#include "ui/sprite.hpp"

// Repeats its picture. Call ResetUV after a change of the numbers. For screens to come: none has one yet.
class TileSprite : public Sprite {
 public:
  int xDivide = 1, yDivide = 1;  // how often, side by side and above each other

 protected:
  void Shape(Mesh& mesh, const Picture& picture) const override;
};
