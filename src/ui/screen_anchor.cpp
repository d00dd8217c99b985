/*
 * Puts its object at a side of the screen, measured in layout units. OnFrame places it again only
 * when the screen size differs, so changed fields need ForceUpdate.
 */
#include "ui/screen_anchor.hpp"

#include <algorithm>

#include "engine/application.hpp"

namespace {
// -1 for left and bottom, 1 for right and top.
Vec2 Side(ScreenAnchor::ANCHOR_POINT point) {
  // The points form a grid, row by row: BOTTOM_LEFT is 6, which gives 6 % 3 - 1 = -1 and 1 - 6 / 3
  // = -1.
  int index = static_cast<int>(point);
  return {static_cast<float>(index % 3 - 1), static_cast<float>(1 - index / 3)};
}
}  // namespace

void ScreenAnchor::OnFrame() {
  if (Screen::Width() != oldScreenWidth_ || Screen::Height() != oldScreenHeight_) ForceUpdate();
}

void ScreenAnchor::ForceUpdate() {
  oldScreenWidth_ = Screen::Width();
  oldScreenHeight_ = Screen::Height();
  Place();
}

void ScreenAnchor::Place() const {
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  float layout = 640.0f / 960;
  if (isFixedVertical && width >= 2 * height) {
    width = width >= 1280 ? 1280 : 2 * height;
    layout = 0.5f;
  }
  // A screen of 1024 x 768 has 0.9375 units per pixel: its sides are at 480 and its top at 360, or
  // at 320 with isFixedVertical.
  float unitsPerPixel = std::max(height / width, layout) / layout * 640 / height;
  bool isTall = height / width > layout;
  Vec2 side = Side(anchorPoint);
  object->localPosition.x = side.x * width / 2 * unitsPerPixel;
  object->localPosition.y = side.y * (isFixedVertical && isTall ? 320 : height / 2 * unitsPerPixel);
}

Vec3 ScreenAnchor::GetAnchorOffsetPosition(Vec3 pos, ANCHOR_POINT anchorPoint) {
  Vec2 side = Side(anchorPoint);
  return {-480 * side.x, -320 * side.y, pos.z};
}
