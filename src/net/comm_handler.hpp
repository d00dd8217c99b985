#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class CommHandler : public Component {
 public:
  void GotoTitleScene() UNBUILT
};
