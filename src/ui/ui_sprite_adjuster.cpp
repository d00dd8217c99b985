/*
 * Resizes a sprite around a fixed edge, and scales another object to the screen's size in units.
 * Width and height each go through AdjustSprite, which moves the sprite's middle to make up for
 * the growth.
 */
#include "ui/ui_sprite_adjuster.hpp"

#include "definitions/macro.hpp"
#include "engine/application.hpp"

void UISpriteAdjuster::AdjustSprite(float width, XAxisDir xAxisDir, float height, YAxisDir yAxisDir) {
  SceneObject& shown = *sprite->object;
  // Half the growth, taken before the scale is overwritten: from 100 to 140 wide, the middle moves
  // by 20 and the opposite edge stays.
  const float x = (width - shown.localScale.x) / 2, y = (height - shown.localScale.y) / 2;
  shown.localPosition.x += xAxisDir == XAxisDir::Right ? x : -x;
  shown.localPosition.y += yAxisDir == YAxisDir::Up ? y : -y;
  shown.localPosition.z = 0;
  shown.localScale = {width, height, 1};
  sprite->ResetUV();
}

void UISpriteAdjuster::AdjustSpriteWidth(float width, XAxisDir xAxisDir) {
  // The height doesn't change, so its shift is 0 and the direction given for it has no effect.
  AdjustSprite(width, xAxisDir, sprite->object->localScale.y, YAxisDir::Up);
}

void UISpriteAdjuster::AdjustSpriteHeight(float height, YAxisDir yAxisDir) {
  AdjustSprite(sprite->object->localScale.x, XAxisDir::Right, height, yAxisDir);
}

void UIScreenFitting::OnFirstFrame() {
  const float unitsPerPixel = Typedefine::Macro::Ratio2D(960, 640);
  object->localScale.x = unitsPerPixel * static_cast<float>(Screen::Width());
  object->localScale.y = unitsPerPixel * static_cast<float>(Screen::Height());
}
