#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class FrameSetting : public Component {
 public:
  void EnableFrame(bool) UNBUILT
  void EnableSafeAreaFrameIfNeeded(bool) UNBUILT
  void UpdateFmraeByCurrentSceneName() UNBUILT
};
