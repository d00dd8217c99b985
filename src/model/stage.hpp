#pragma once

namespace Parameter::Stage {
// Of the map on which a battle takes place.
struct Information {
  float CollisionRadius = 0;
};
}  // namespace Parameter::Stage
