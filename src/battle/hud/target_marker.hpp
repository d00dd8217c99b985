#pragma once
#include "battle/hud/hud_parts.hpp"
#include "ui/floating.hpp"
#include "ui/ui_battle_button.hpp"

// A ring over the enemy that the player's character fights. It turns while the character attacks, and pales while
// nothing can hurt the enemy. It is hidden while the player cannot see or has to answer with keys.
class TargetMarker : public Floating {
 public:
  bool isAsking = false;  // for keys

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  Child<AtlasSprite> inner_{this, "TargetInCircle", Hidden}, outer_{this, "TargetOutCircle", Hidden};
};

// Leads to another target. While there is none it fades, and a touch there is an attack.
class TargetArrow : public UIBattleButton {
 public:
  enum class Way { Left, Right, Back };

  void Init(Way way);
  void Press() { Run(CoPress()); }  // it shows it for a moment

  void OnLateFrame() override;

 private:
  Task CoPress();

  Child<AtlasSprite> arrow_{this, "Arrow"};
  Child<TextMesh> text_{this, "Text"};
  Way way_{};
  Hud::Shown<bool> isFaded_;
};
