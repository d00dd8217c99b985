#pragma once
#include "engine/scene_object.hpp"

// Turns an accessory to whoever looks at it.
class AccessoryBillboard : public Component {
 public:
  Vec3 adjustAngle;  // degrees, about its own axes

  void OnLateFrame() override;
};
