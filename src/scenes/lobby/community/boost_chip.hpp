#pragma once
#include "engine/text_mesh.hpp"
#include "model/item/chip.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/ui_chip_awakening_rank_icon.hpp"
#include "ui/ui_long_press_button.hpp"

// The chip with which a player helps others. Hidden when there is none.
class BoostChip : public Component {
 public:
  using Chip = Ref<Parameter::Item::Chip::BaseData>;

  void Show(const Chip& chip, bool isLarge = false);
  bool IsLoading() const { return picture_->IsLoading(); }
  Chip Touched(std::string_view message) const {  // none: something else has sent it
    return button_->Sent(message) || UILongPressButton::IsLongTap(message, object->name) ? chip_ : nullptr;
  }

 private:
  Chip chip_;
  Child<UILongPressButton> button_{this, ""};
  Child<ItemPicture> picture_{this, "Icon", [](ItemPicture& part) { part.placeholder = "d_0135"; }};
  Child<UIChipAwakeningRankIcon> awakeRank_{this, "AwakeRank"};
  Child<TextMesh> chipName_{this, "ChipName"}, level_{this, "Level"};
};
Task CoShowBoostChip(Ref<Parameter::Item::Chip::BaseData> chip);  // its details
