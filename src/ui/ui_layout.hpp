#pragma once
#include "engine/declared.hpp"
#include "ui/motion/possession.hpp"

// A part of a screen that moves in with motion 0 and out with motion 1.
class UILayout : public Component {
 public:
  Child<CMotion::Possession> motions{this, ""};

  Task CoPlayIn() { return motions->CoPlay(0); }
  Task CoPlayOut() { return motions->CoPlay(1); }
};
