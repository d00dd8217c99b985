/*
 * Reports a touch as it begins, moves and ends. OnTrg stores the starting point, OnHold sends the
 * distance since the last position, and OnRelease compares the whole way with FlickDecision to
 * tell a tap from a flick.
 */
#include "ui/ui_flick.hpp"

#include <algorithm>
#include <cmath>

#include "definitions/calc.hpp"
#include "framework/scene/scene.hpp"

void UIFlick::Send(FlickDirectID what) const { Scene::Message(object->name, what); }

void UIFlick::SendHold(float way) {
  holdName_ = object->name;
  holdName_ += "_Hold";
  // A use count of 1 means that no earlier message still holds this float, so it can be
  // overwritten. If both are held, the plain value is sent.
  const auto answered = std::ranges::find_if(ways_, [](auto& each) { return each.use_count() == 1; });
  if (answered == ways_.end()) return Scene::Message(holdName_, way);
  **answered = way;
  Scene::Message(holdName_, *answered);
}

void UIFlick::OnTrg(bool bHit) {
  UIClick2D::OnTrg(bHit);
  bStart_ = bHit;
  flickStartVector_ = oldHoldPosition = position;
  if (bHit) Send(FlickDirectID::Trg);
}

void UIFlick::OnHold(bool bHit) {
  UIClick2D::OnHold(bHit);
  if (!bHit) return;
  SendHold(Distance(position, oldHoldPosition));
  oldHoldPosition = position;
}

void UIFlick::OnRelease(bool bHit) {
  UIClick2D::OnRelease(bHit);
  Send(bHit ? FlickDirectID::Release : FlickDirectID::Cancel);
  if (!bStart_) return;
  Vec3 way = position - flickStartVector_;
  // A way of exactly 50 pixels is already a flick by default.
  if (Magnitude(way) < FlickDecision)
    OnTap();
  else
    OnFlick(Calc::VectorToAngle(Vec2{way.x, way.y}));
  bStart_ = false;
}

void UIFlick::OnFlick(float flickDir) {
  constexpr struct {
    FlickDirectID id;
    float angle;
  } directions[] = {
      {FlickDirectID::Left, 180}, {FlickDirectID::Right, 0}, {FlickDirectID::Front, 90}, {FlickDirectID::Back, -90}};
  // With 30 degrees of tolerance, a flick at 70 is Front, while one at 45 misses each direction
  // and sends nothing.
  for (auto [id, angle] : directions)
    if (std::abs(Calc::DiffAngle(angle, flickDir)) <= AngleDiff) return Send(id);
}
