#pragma once
#include "engine/scene_object.hpp"

// A developer's test: a turning group of small objects.
class Spin : public Component {
 public:
  void OnFirstFrame() override;
  void OnFrame() override;
};
