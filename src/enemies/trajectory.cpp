/*
 * Moves shells along their paths: straight, homing, or up and down onto a point. Begin places the
 * shell and stores its course. The Step methods then move it through Fly and return true when it
 * lands or has left the map, whereas Drop works out its place from its age alone.
 */
#include "enemies/trajectory.hpp"

#include <algorithm>
#include <cmath>

#include "definitions/calc.hpp"
#include "enemies/shell.hpp"

namespace Trajectory {
namespace {
void Face(SceneObject& shell, Vec3 way) {
  if (way != Vec3()) shell.Rotation(Quat::Look(way));
}
// As far as the ground, at most.
bool Fly(SceneObject& shell, Vec3 step, bool passesGround) {
  const Vec3 here = shell.Position();
  // The step is cut where it meets the ground: from height 1 with 4 down, a quarter of it is
  // taken.
  const bool lands = !passesGround && here.y + step.y <= 0;
  shell.Position(here + (lands && step.y != 0 ? step * std::abs(here.y / step.y) : step));
  Face(shell, step);
  return lands || Magnitude(here) > MapLimit;
}
}  // namespace

void Straight::Begin(SceneObject& shell, Vec3 from, Vec3 to) {
  way = Normalize(to - from);
  shell.Position(from);
  Face(shell, way);
}
bool Straight::Step(SceneObject& shell, float seconds) const { return Fly(shell, way * speed * seconds, false); }

void Homing::Begin(SceneObject& shell, Vec3 from, Vec3 way) {
  aim_ = lastAim_ = way_ = way;
  age_ = sinceLook_ = 0;
  shell.Position(from);
  Face(shell, way);
}

bool Homing::Step(SceneObject& shell, Vec3 target, float passed) {
  const auto straight = [&] { return Normalize(target + Up * height - shell.Position()); };
  // Begin may be given a zero way; the first step then aims at the target.
  if (way_ == Vec3()) way_ = aim_ = lastAim_ = straight();  // its muzzle has told none
  const float interval = 1 / looksPerSecond;
  age_ += passed;
  sinceLook_ += passed;
  if (sinceLook_ >= interval && age_ <= seconds) {
    sinceLook_ = 0;
    // The old aim becomes the start of the next blend, so the wanted way slides between looks
    // without a jump, one look behind the target.
    lastAim_ = std::exchange(aim_, straight());
  }
  const Vec3 wanted = Slerp(lastAim_, aim_, std::min(sinceLook_ / interval, 1.0f));
  // turnPerFrame is meant for a frame of 0.02 seconds, as 0.02 times 50 is 1.
  if (age_ <= seconds || !thenStraight) way_ = Normalize(RotateToward(way_, wanted, turnPerFrame * passed * 50));
  return Fly(shell, way_ * speed * passed, passesGround);
}

void Drop::Begin(SceneObject& shell, Vec3 muzzle, Vec3 forward) {
  // Only the muzzle's place on the ground counts; its height is replaced.
  from_ = {muzzle.x, beginHeight, muzzle.z};
  to_ = Ground::Flat(muzzle) + Normalize(Ground::Turned(Ground::Flat(forward), -degrees)) * distance;
  Place(shell, 0);
}
void Drop::Place(SceneObject& shell, float age) const {
  const float rise = Calc::RatioLimit(age, topTime),
              fall = Calc::RatioLimit(std::max(age - topTime, 0.0f), endTime - topTime);
  // Rises to its top at topTime, then blends down to the ground. With beginHeight 1 and
  // upperHeight 3 it is at 4 there and at 0 at endTime.
  const float top = beginHeight + upperHeight * std::sin((rise + fall) * 90 * DegreesToRadians);
  const Vec3 place = Lerp(from_, to_, Calc::RatioLimit(age, endTime));
  shell.Position({place.x, Lerp(top, place.y, fall), place.z});
}

Vec3 GroundPoint(Vec3 muzzle, Vec3 way) {
  const Vec3 flat = Ground::Flat(way);
  // Follows the way down to height 0: from 2 high, with 3 ahead for 1 down, it lands 6 ahead. A
  // level or rising way never gets there, so the point under the muzzle is taken.
  return way.y >= 0 ? Ground::Flat(muzzle) : Ground::Flat(muzzle) + flat * (muzzle.y / -way.y);
}

}  // namespace Trajectory
