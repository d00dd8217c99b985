#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_long_press_button.hpp"

// The master number of a received item, by its place in the list; 0 where there is none.
template <class Items>
int64_t MasterNoAt(const Items& items, int place) {
  return place >= 0 && place < static_cast<int>(items.size()) ? items[static_cast<std::size_t>(place)].masterno : 0;
}

// The number of a received item's icon. None when there is no picture to show.
std::optional<uint64_t> IconOf(const std::string& received);

// The icon of an item in a dialog, with the marks of its rarity. Its object is named "ItemIcon_0" and the item's place
// in the list, from 1: a touch asks the pattern's OnRewardDetailInfoCallback for details.
class RewardIcon : public Component {
 public:
  Child<UILongPressButton> button{this, ""};
  Child<AtlasSprite> chip{this, "Chip", Hidden};
  Child<SceneObject> loading{this, "IconLoading"};
  Child<TextMesh> chipName{this, "ChipName"};  // until the picture has come

  struct Item {
    int64_t masterNo = 0;
    int64_t count = 0;  // of a stack
    std::optional<uint64_t> icon = {};
    int rarity = 0;  // 0 when it is not known
  };
  Task CoShow(Item item);  // waits for the picture

 private:
  void ShowRarity(int rarity, bool hasDigits);

  Child<SceneObject> rareIcon_{this, "rare_icon", Hidden};
  Child<AtlasSprite> rare1_{rareIcon_, "rare_1"}, rare2_{rareIcon_, "rare_2"};
  Child<SceneObject> rarity7To9_{this, "rarity_root/Rarity_7_9", Hidden};
  Child<SceneObject> rarity10Over_{this, "rarity_root/Rarity_10over", Hidden};
};
