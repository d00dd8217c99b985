/*
 * Places the camera every frame from a zoom ratio, which ToNear and ToFar set moving, and from the
 * body height, which moves the aimed point only as the ratio leaves 0.
 */
#include "scenes/title/character_create/character_create_camera.hpp"

#include <algorithm>

#include "engine/clock.hpp"

void CharacterCreateCamera::UpdateHeight(int16_t height) {
  // Height 0 gives 0.5, a head at 1.52 before the foot offset.
  heightRatio_ = std::clamp((static_cast<float>(height) + 10000) / 20000, 0.0f, 1.0f);
}

void CharacterCreateCamera::OnFrame() {
  ratio_ = std::clamp(ratio_ + speed_ * Clock::Delta(), 0.0f, 1.0f);
  if (ratio_ == 0 || ratio_ == 1) speed_ = 0;
  Place();
}

void CharacterCreateCamera::Place() const {
  const float head = Lerp(1.22f, 1.82f, heightRatio_) + footOffset_;
  const Vec3 target{0, Lerp(1.05f, head, ratio_), 0};
  const Vec3 away = Quat::AngleAxis(Lerp(0, 5, ratio_), Right) * Vec3{0, 0, Lerp(4, 0.75f, ratio_)};
  object->localPosition = target + away;
  object->localRotation = Quat::Look(Vec3{} - away) * Quat::AngleAxis(19, Up);
}
