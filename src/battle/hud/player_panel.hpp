#pragma once
#include <vector>

#include "battle/hud/ailment_plate.hpp"
#include "battle/hud/hud_parts.hpp"
#include "ui/ui_meter.hpp"

// The element with which the player strikes the target's weak point, and how much the player has of it. When a chip
// raises an element, it counts up.
class ElementPanel : public Component {
 public:
  void CountUp(Definition::MagicAttribute element, float from, float to);
  void Stop() { raises_.clear(); }  // the battle is over
  void OnLateFrame() override;

 private:
  struct Raise {
    Definition::MagicAttribute element;
    float from, to;
    bool isHeard = false;
  };
  static void Sound(Definition::MagicAttribute element);
  void Write(Definition::MagicAttribute element, int value, Color color);

  Child<TextMesh> text_{this, ""};
  Hud::Shown<std::tuple<Definition::MagicAttribute, int, int>> shown_;  // and the most that it can be
  std::vector<Raise> raises_;                                           // one after the other
  float timer_ = 0;
};

// The player's HP, with what shields them, and CP, with what chips add.
class PlayerPanel : public Component {
 public:
  Child<ScreenAnchor> corner{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::TOP_LEFT)};
  Child<UIMeter> hp{this, "HP"}, shield{this, "Shield", Hidden}, cp{this, "CP"}, reserve{this, "CPReserve", Hidden};
  Child<TextMesh> dying{this, "Danger", Hidden};
  Child<AilmentPlate> ailment{this, "Ailment", Hidden};
  Child<ElementPanel> element{this, "Element"};

  // Lets the shield grow within a second, as long as the game's time runs. A lower target than that of the shield that
  // grows already changes nothing.
  void ChargeShield(int id, int target);
  void EndCharge(int id);  // of that shield; it stays as high as it is

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  int chargeID_ = -1, chargeTarget_ = 0;
  float chargeStep_ = 0, charged_ = 0;  // for a frame of 1/50 s
};
