#pragma once
#include <cstdint>

#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// Looks at the new character, past which it leaves room for the windows. A close-up of the head is for screens to come:
// today's shows the whole figure.
class CharacterCreateCamera : public Component {
 public:
  void ToNear() { speed_ = 8; }
  void ToFar() { speed_ = -8; }
  void UpdateHeight(int16_t height);  // as the body has it, -10000 to 10000
  void UpdateFootOffset(float offset) { footOffset_ = offset; }

  void OnWake() override { Place(); }
  void OnFrame() override;

 private:
  void Place() const;

  float ratio_ = 0, speed_ = 0;  // 1: the close-up
  float heightRatio_ = 0, footOffset_ = 0;
};
