#pragma once
#include "engine/scene_object.hpp"

// A scene's sounds. Those of fields and battles follow the player's settings.
class AudioSpeaker2D : public Component {
 public:
  virtual void SetVolumeBGM(float) {}
  virtual void SetVolumeSE(float) {}
};
