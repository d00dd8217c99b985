#pragma once
#include <vector>

#include "engine/layers.hpp"
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// Looks along the object's forward axis.
class Camera : public Component {
 public:
  LayerMask cullingMask = Layers::All;
  Rect viewport{0, 0, 1, 1};  // in parts of the screen
  bool isOrthographic = false;
  float orthographicSize = 1;  // half the height that is seen, in world units
  float fieldOfView = 60;      // degrees from top to bottom
  float nearPlane = 0.3f, farPlane = 1000;
  float depth = 0;  // cameras draw in this order

  Rect PixelRect() const;
  float Aspect() const;
  float Aside(float distance) const;      // the same at 16:9 and wider, and as much less as the screen is narrower
  Vec3 ScreenToWorld(Vec3 screen) const;  // pixels; z is the distance from the camera
  Vec3 WorldToScreen(Vec3 world) const;
  Mat4 WorldToCamera() const;  // rows right, up, back
  Mat4 Projection() const;

  // The running cameras of everything loaded, by depth.
  static const std::vector<Camera*>& All();
  void OnActivated() override;
  void OnDeactivated() override;
  void CopyFrom(const Component& other) override;

 private:
  Vec2 HalfView(float distance) const;
};
