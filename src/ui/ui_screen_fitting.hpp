#pragma once
#include "engine/scene_object.hpp"

// Makes its object as large as the screen.
class UIScreenFitting : public Component {
 public:
  void OnFirstFrame() override;
};
