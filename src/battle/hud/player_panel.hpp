#pragma once
#include <vector>

#include "battle/hud/ailment_plate.hpp"
#include "battle/hud/hud_parts.hpp"
#include "engine/render.hpp"
#include "ui/floating.hpp"
#include "ui/ui_meter.hpp"

// The edges of the screen glow while the player is close to death.
class DyingWindow : public Floating {
 public:
  void Clear() { glow_->Enabled(false); }

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  Child<MeshRenderer> glow_{this, "Glow"};
  Hud::Shown<int> hp_;
};

// The element with which the player strikes the target's weak point, and how much the player has of it. When a chip
// raises an element, it counts up, and tells when it can't rise any further.
class ElementPanel : public Component {
 public:
  void CountUp(Definition::MagicAttribute element, float from, float to);
  void Stop() { raises_.clear(); }  // the battle is over

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  struct Raise {
    Definition::MagicAttribute element;
    float from, to;
    bool isHeard = false;
  };
  static void Sound(Definition::MagicAttribute element);
  void Write(Definition::MagicAttribute element, float value);

  Child<AtlasSprite> icon_{this, "Icon"};
  Child<Floating> effect_{icon_, "Effect", Hidden};  // of a rise
  Child<Sprite> flash_{effect_, "Flash"};
  Child<TextMesh> most_{effect_, "Most"};
  Child<TextMesh> value_{this, "Value"};
  Hud::Shown<std::pair<Definition::MagicAttribute, int>> shown_;
  std::vector<Raise> raises_;  // one after the other
  float timer_ = 0;
};

// The player's HP, with what shields them, and CP, with what chips add.
class PlayerPanel : public Component {
 public:
  Child<ScreenAnchor> corner{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::TOP_LEFT)};
  Child<UIMeter> hp{this, "HP"}, shield{this, "Shield", Hidden};
  Child<Floating> behindCP{this, "BehindCP"};
  Child<Sprite> raisedCP{behindCP, "LimitBreakFrame", Hidden};  // as long as chips raise their maximum
  Child<UIMeter> cp{this, "CP"}, reserve{this, "CPReserve", Hidden};
  Child<AilmentPlate> ailment{this, "Ailment", Hidden};
  Child<ElementPanel> element{this, "Element"};

  // Lets the shield grow within a second or two, as long as the game's time runs. A lower target than that of the
  // shield that grows already changes nothing.
  void ChargeShield(int id, int target);
  void EndCharge(int id);  // of that shield; it stays as high as it is

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  int chargeID_ = -1, chargeTarget_ = 0;
  float chargeStep_ = 0, charged_ = 0;  // for a frame of 1/50 s
};
