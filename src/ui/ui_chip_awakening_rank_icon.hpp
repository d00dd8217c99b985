#pragma once
#include <vector>

#include "engine/declared.hpp"
#include "model/item/chip_awakening.hpp"
#include "ui/atlas_sprite.hpp"

// The awakening of a chip, laid over its picture: a frame with a flame for each skill that is awake.
class UIChipAwakeningRankIcon : public Component {
 public:
  enum class IconSize : int { Small, Large };  // for pictures of 128 and of 512 units
  enum class FlameType : int { Default, IconID7979 };

  IconSize iconSize = IconSize::Small;

  // Nothing is shown for a chip without skills.
  void Init(const Parameter::Item::Chip::ChipAwakening& awakening, uint64_t iconID, const SceneObject& chipSprite);
  void Exit();
  void Adjustment(const SceneObject& chipSprite);  // after the picture has moved or changed its size

  static FlameType GetFlameTypeByIconID(uint64_t iconID) {
    return iconID == 7979 ? FlameType::IconID7979 : FlameType::Default;
  }

 private:
  Children<AtlasSprite> icons_{this, "icon0", 3, Hidden, 1};
  Child<AtlasSprite> frame_{this, "frame", Hidden};
};
