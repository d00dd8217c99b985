#pragma once
#include "engine/declared.hpp"
#include "ui/sprite.hpp"

// Both are for screens to come, whose parts stand where code puts them: none of today's needs them.

// Gives a sprite another size. It grows that way, and its other edge stays.
class UISpriteAdjuster : public Component {
 public:
  enum class XAxisDir : int { Right, Left };
  enum class YAxisDir : int { Up, Down };

  Child<Sprite> sprite{this, ""};

  void AdjustSprite(float width, XAxisDir xAxisDir, float height, YAxisDir yAxisDir);
  void AdjustSpriteWidth(float width, XAxisDir xAxisDir);
  void AdjustSpriteHeight(float height, YAxisDir yAxisDir);
};

// Covers the whole screen with its object.
class UIScreenFitting : public Component {
 public:
  void OnFirstFrame() override;
};
