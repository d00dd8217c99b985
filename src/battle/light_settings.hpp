#pragma once
#include "engine/light.hpp"

// Beside the light of the map, another one turns with the camera: models are always lit from the viewer's side.
class BattleLightSettings : public SceneLight {
 public:
  void OnBuilt() override { intensity = 0.25f; }
  void OnFrame() override;
};

class FieldLightSettings : public SceneLight {
 public:
  void OnBuilt() override { intensity = 0.25f; }
  void SetCameraTransform(const SceneObject& camera);  // it stays level
};
