#pragma once
#include "ui/sprite.hpp"

// Changes the size of a sprite towards one side: the opposite edge stays where it is.
namespace UISpriteAdjuster {
enum class XAxisDir : int { Right, Left };
enum class YAxisDir : int { Up, Down };

inline void AdjustSprite(Sprite& sprite, float Vec3::*axis, float size, bool isForwards) {
  SceneObject& object = *sprite.object;
  float growth = size - object.localScale.*axis;
  object.localPosition.*axis += (isForwards ? growth : -growth) / 2;
  object.localScale.*axis = size;
  sprite.ResetUV();
}
inline void AdjustSpriteWidth(Sprite& sprite, float width, XAxisDir direction) {
  AdjustSprite(sprite, &Vec3::x, width, direction == XAxisDir::Right);
}
inline void AdjustSpriteHeight(Sprite& sprite, float height, YAxisDir direction) {
  AdjustSprite(sprite, &Vec3::y, height, direction == YAxisDir::Up);
}
}  // namespace UISpriteAdjuster
