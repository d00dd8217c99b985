#pragma once
#include "ui/sprite.hpp"

// Changes the size of a sprite towards one side: the opposite edge stays where it is.
namespace UISpriteAdjuster {
enum class XAxisDir : int { Right, Left };
enum class YAxisDir : int { Up, Down };

inline void AdjustSpriteWidth(Sprite& sprite, float width, XAxisDir direction) {
  SceneObject& object = *sprite.object;
  float growth = width - object.localScale.x;
  object.localPosition.x += (direction == XAxisDir::Right ? growth : -growth) / 2;
  object.localScale.x = width;
  sprite.ResetUV();
}
inline void AdjustSpriteHeight(Sprite& sprite, float height, YAxisDir direction) {
  SceneObject& object = *sprite.object;
  float growth = height - object.localScale.y;
  object.localPosition.y += (direction == YAxisDir::Up ? growth : -growth) / 2;
  object.localScale.y = height;
  sprite.ResetUV();
}
}  // namespace UISpriteAdjuster
