#pragma once
#include "engine/scene_object.hpp"

// Lights a scene along its object's forward axis, and evenly from everywhere.
class SceneLight : public Component {
 public:
  Color color, ambient;
  float intensity = 1, ambientIntensity = 1;
};
