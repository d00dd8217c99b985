#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class GearmaidVoiceManager : public Component {
 public:
  void ChangeVolume(float) UNBUILT
};
