#pragma once
#include "engine/handle.hpp"
#include "ui/collision_2d.hpp"

// A frame of the 2D UI that another camera fills: the rectangle of the object's place and size.
class AdjustViewport : public Collision2D {};

// Makes the object's camera draw exactly into that frame, for 3D models among the windows.
class AdjustViewportCamera : public Component {
 public:
  Handle<AdjustViewport> adjustViewport;

  void OnLateFrame() override;
};
