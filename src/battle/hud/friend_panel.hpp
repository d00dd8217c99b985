#pragma once
#include "battle/hud/hud_parts.hpp"
#include "engine/declared.hpp"
#include "ui/ui_battle_button.hpp"
#include "ui/ui_meter.hpp"

// Calls the friend who came along, as soon as the gauge is full; and how far the ghost partner is. Both are hidden in
// battles without them.
class FriendPanel : public Component {
 public:
  static constexpr int Cells = 8;  // by which the gauge fills

  Child<ScreenAnchor> edge{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::CENTER_RIGHT)};
  Child<UIMeter> gauge{this, "Assist"}, ghost{this, "Ghost", Hidden};
  struct FriendButton : Group {
    using Group::Group;
    Child<UIBattleButton> button{this, ""};
    Child<AtlasSprite> weapon{this, "Sprite"};
    Child<TextMesh> text{this, "Text"};
  } friendButton{this, "WeaponPanel"};  // its message, named for the friend's weapon

  bool isVisible = true;

  void OnFirstFrame() override;
  void OnLateFrame() override;

 private:
  enum class State { Charging, Full, Unusable, Called };
  Hud::Shown<State> state_;
  bool isFull_ = false;
};
