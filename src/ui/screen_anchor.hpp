#pragma once
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

// Keeps its object at a corner, an edge or the middle of the screen whenever that changes its size. The 2D UI is laid
// out for 960 x 640 units around the origin, which just fit into the screen.
class ScreenAnchor : public Component {
 public:
  enum class ANCHOR_POINT : int {
    TOP_LEFT,
    TOP_CENTER,
    TOP_RIGHT,
    CENTER_LEFT,
    CENTER_CENTER,
    CENTER_RIGHT,
    BOTTOM_LEFT,
    BOTTOM_CENTER,
    BOTTOM_RIGHT
  };

  ANCHOR_POINT anchorPoint = ANCHOR_POINT::CENTER_CENTER;
  // Never beyond the layout's upper and lower edge, nor beyond 1280 units on wide screens.
  bool isFixedVertical = false;

  void ForceUpdate();  // after a change of the above
  void OnWake() override { Place(); }
  void OnFrame() override;

  // Places something in the layout whose origin is that point instead of the middle.
  static Vec3 GetAnchorOffsetPosition(Vec3 pos, ANCHOR_POINT anchorPoint);

 private:
  void Place() const;

  int oldScreenWidth_ = -1, oldScreenHeight_ = -1;
};
