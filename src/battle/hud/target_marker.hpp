#pragma once
#include "battle/hud/hud_parts.hpp"
#include "engine/render.hpp"
#include "ui/floating.hpp"

// A ring over the enemy that the player's character fights. It turns while the character attacks, and pales while
// nothing can hurt the enemy. It is hidden while the player cannot see or has to answer with keys.
class TargetMarker : public Floating {
 public:
  bool isAsking = false;  // for keys

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  Child<MeshRenderer> inner_{this, "TargetInCircle"}, outer_{this, "TargetOutCircle"};
};
