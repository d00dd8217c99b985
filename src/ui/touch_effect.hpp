/*
 * Declares the parts of the touch effect below one node, which OnFrame switches on at a touch, and
 * the motions that it plays on them.
 */
#pragma once
#include <optional>

#include "engine/declared.hpp"
#include "engine/input.hpp"
#include "ui/motion/possession.hpp"
#include "ui/sprite.hpp"

// A ring and a light under the player's finger, on every screen.
class TouchEffect : public Component {
 public:
  Child<SceneObject> Offset{this, "Offset", Hidden};
  Child<Sprite> circle{this, "Offset/Circle"}, light{this, "Offset/Light"};
  // OnFrame selects these by their index, so the order matters: 0 is CircleIn, 1 is CircleOut.
  Child<CMotion::Possession> CircleMotion{
      this, "Offset/Circle",
      CMotion::Ghosts({{CMotion::GhostID::TouchEffect, CMotion::GhostTouchEffect::CircleIn},
                       {CMotion::GhostID::TouchEffect, CMotion::GhostTouchEffect::CircleOut}})};
  // Also selected by index. OnFrame starts 2 along with 0, and at the end replaces only 0 with 1.
  Child<CMotion::Possession> LightMotion{
      this, "Offset/Light",
      CMotion::Ghosts({{CMotion::GhostID::TouchEffect, CMotion::GhostTouchEffect::LightIn},
                       {CMotion::GhostID::TouchEffect, CMotion::GhostTouchEffect::LightOut},
                       {CMotion::GhostID::TouchEffect, CMotion::GhostTouchEffect::LightRotation}})};

  void OnWake() override;
  void OnFrame() override;

 private:
  const Touch* FollowedTouch();

  // Empty while no finger is followed; kept between frames so that a second finger can't take the
  // effect over.
  std::optional<int> currentFingerID_;
  bool isEnable_ = false;  // its end is still to be shown
};
