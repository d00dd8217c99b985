#pragma once
#include <optional>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"

class EntityPlayer;

// A way from point to point. Places on it are told as parts of its length.
class PointPath {
 public:
  PointPath() = default;
  explicit PointPath(std::vector<Vec3> points);

  float Length() const { return distances_.empty() ? 0 : distances_.back(); }
  Vec3 Straight(float rate) const { return Between(rate, false); }
  Vec3 Curved(float rate) const { return Between(rate, true); }  // a smooth line through all points
  Vec3 Direction(float rate) const;                              // along the ground

 private:
  struct Place {
    std::size_t segment = 0;
    float part = 0;
  };
  Place Find(float rate) const;
  Vec3 Between(float rate, bool isCurved) const;

  std::vector<Vec3> points_;
  std::vector<float> distances_;  // from the start to each point
};

// Walks a character along a path through the field, faster and faster up to its usual speed.
class PlayerActField {
 public:
  void Initialize(EntityPlayer& entity);

  // The offset is seen from the walker: companions keep their distance.
  void SetMovePath(std::vector<Vec3> path, Vec3 offset = {});
  void SetPathMoveDistanceRate(float rate);
  float GetPathMoveDistanceRate() const { return path_.Length() > 0 ? distance_ / path_.Length() : 0; }

  void StartPathMove();  // from the beginning of the path
  void SuspendPathMove() { SetMoving(false); }

  void Update();

 private:
  void SetMoving(bool isMoving);
  void UpdateTransform();

  Handle<EntityPlayer> entity_;
  PointPath path_;
  Vec3 offset_;
  float distance_ = 0, speed_ = 0;
  bool isMoving_ = false;
};
