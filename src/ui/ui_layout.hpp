#pragma once
#include "engine/declared.hpp"
#include "ui/motion/possession.hpp"

// A part of a screen that moves in with motion 0 and out with motion 1.
class UILayout : public Component {
 public:
  Child<CMotion::Possession> motions{this, ""};

  Task CoPlayIn() { return motions->CoPlay(0); }
  Task CoPlayOut() { return motions->CoPlay(1); }
  void Flush() { Rest(0); }  // as it is before it moves in
  void Rest(int motion) {    // at the start of the motion
    motions->SelectPlay(motion);
    motions->Flush();
    motions->Pause(motion);
  }
};
