/*
 * Keeps a line of points with running distances and moves a character's scene object along it. A
 * path is set first; StartPathMove then puts the walk at its beginning, and Update raises speed_
 * and distance_ until the end is reached. Progress lives in distance_ alone: place and facing are
 * worked out from it anew, so walking and jumping to a rate both end in UpdateTransform.
 */
#include "battle/actor/player_act_field.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "battle/actor/entity_player.hpp"
#include "ui/frame.hpp"
#include "ui/math_func.hpp"

PointPath::PointPath(std::vector<Vec3> points) : points_(std::move(points)) {
  for (std::size_t i = 0; i < points_.size(); ++i)
    distances_.push_back(i == 0 ? 0 : distances_.back() + Distance(points_[i - 1], points_[i]));
}

PointPath::Place PointPath::Find(float rate) const {
  const float distance = std::clamp(rate, 0.0f, 1.0f) * Length();
  // Stopping at the last segment keeps segment + 1 a valid index. With distances 0, 5, 11 and a
  // rate of 0.5, the distance 5.5 falls into segment 1 at part 0.5 / 6, about 0.08.
  std::size_t segment = 0;
  while (segment + 2 < points_.size() && distance > distances_[segment + 1]) ++segment;
  const float length = points_.size() < 2 ? 0 : distances_[segment + 1] - distances_[segment];
  return {segment, length > 0 ? (distance - distances_[segment]) / length : 0};
}

Vec3 PointPath::Between(float rate, bool isCurved) const {
  if (points_.size() < 2) return points_.empty() ? Vec3() : points_[0];
  const auto [segment, part] = Find(rate);
  const auto at = [&](std::size_t point) { return points_[std::min(point, points_.size() - 1)]; };
  if (!isCurved || points_.size() == 2) return Lerp(at(segment), at(segment + 1), part);
  // At the ends of the path the end point stands in for the neighbour it lacks; the min keeps the
  // unsigned index from going below zero.
  return MathFunc::CatmullRom<Vec3>(
      {at(segment - std::min<std::size_t>(segment, 1)), at(segment), at(segment + 1), at(segment + 2)}, part);
}

Vec3 PointPath::Direction(float rate) const {
  if (points_.size() < 2) return {};
  const std::size_t segment = Find(rate).segment;
  const Vec3 way = points_[segment + 1] - points_[segment];
  return Normalize(Vec3{way.x, 0, way.z});
}

void PlayerActField::Initialize(EntityPlayer& entity) { entity_ = HandleTo(&entity); }

void PlayerActField::SetMovePath(std::vector<Vec3> path, Vec3 offset) {
  path_ = PointPath(std::move(path));
  offset_ = offset;
}

void PlayerActField::SetPathMoveDistanceRate(float rate) {
  distance_ = path_.Length() * rate;
  UpdateTransform();
}

void PlayerActField::StartPathMove() {
  distance_ = speed_ = 0;
  SetMoving(true);
}

void PlayerActField::SetMoving(bool isMoving) {
  if (ChangeTo(isMoving_, isMoving) && entity_)
    entity_->Anime.RequestAnimation(isMoving ? PlayerAnim::AnimationID::Move : PlayerAnim::AnimationID::Idle);
}

void PlayerActField::Update() {
  constexpr float Acceleration = 0.01f, FullSpeed = 0.25f;  // a frame
  if (!isMoving_) return;
  // From rest, with one frame per update, full speed is reached after 0.25 / 0.01 = 25 updates.
  speed_ = std::min(speed_ + Acceleration * Frame::deltaFrame(), FullSpeed);
  distance_ = std::min(distance_ + speed_ * Frame::deltaFrame(), path_.Length());
  UpdateTransform();
  if (distance_ >= path_.Length()) SetMoving(false);
}

void PlayerActField::UpdateTransform() {
  if (!entity_ || path_.Length() <= 0) return;
  SceneObject& object = *entity_->object;
  const float rate = GetPathMoveDistanceRate();
  // The rotation has to be set first, because the next line turns the offset by it.
  object.Rotation(Quat::Look(path_.Direction(rate), Up));
  object.Position(path_.Straight(rate) + object.Rotation() * offset_);
}
