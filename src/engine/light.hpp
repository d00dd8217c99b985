#pragma once
#include <vector>

#include "engine/scene_object.hpp"

// Lights what is solid along its object's forward axis, and evenly from everywhere. Several add up. Where there is
// none, what is seen stands in common daylight.
class SceneLight : public Component {
 public:
  // Those that are on.
  static const std::vector<SceneLight*>& All();

  Color color, ambient;
  float intensity = 1, ambientIntensity = 0;

  void OnActivated() override;
  void OnDeactivated() override;
};
