#pragma once
#include "engine/text_mesh.hpp"
#include "model/item/chip.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// The chip with which a player helps others. Hidden when there is none.
class BoostChip : public Component {
 public:
  void Show(const Ref<Parameter::Item::Chip::BaseData>& chip, bool isLarge = false);
  bool Touched(std::string_view message) const {
    return button_->Sent(message) || UILongPressButton::IsLongTap(message, object->name);
  }

 private:
  Child<UILongPressButton> button_{this, ""};
  Child<ItemPicture> picture_{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<UIChipAwakeningRankIcon> awakeRank_{this, "AwakeRank"};
  Child<TextMesh> chipName_{this, "ChipName"}, level_{this, "Level"};
};
Task CoShowBoostChip(Ref<Parameter::Item::Chip::BaseData> chip);  // its details
