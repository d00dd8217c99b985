#pragma once
#include "ui/motion/possession.hpp"

namespace CMotion {
// Shakes its object a little, as a companion's picture when it is touched.
class Quake : public Possession {
 public:
  Quake() { registGhost.clear(); }
  void Start();

  void OnFrame() override;
  void OnDeactivated() override;

 private:
  void Shift(float way);

  float left_ = 0;  // seconds
  float way_ = 0;   // from where the object belongs
};
}  // namespace CMotion
