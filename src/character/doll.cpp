/*
 * Works out from a pose where the bones and scene nodes of a doll go. Solve builds the trunk from
 * the hips up, lets arms and legs reach for their places, and at the end lays over, rolls and
 * scales the whole. Take keeps the bones and writes the nodes into the scene, so OnBuilt has to
 * find those first; Standing needs no scene object. Mirrored and Lerp make new poses from given
 * ones.
 */
#include "character/doll.hpp"

#include <algorithm>
#include <cmath>

namespace {
constexpr Vec3 HipsAt{0, 0.93f, 0}, WaistAt{0, 0.12f, 0}, NeckAt{0, 0.45f, 0}, ShoulderAt{0.19f, 0.34f, 0},
    HipAt{0.1f, -0.02f, 0};
constexpr float UpperArmLength = 0.26f, ForearmLength = 0.27f, ThighLength = 0.42f, ShinLength = 0.42f, AnkleAt = 0.09f;

constexpr Vec3 Aside(Vec3 place, float side) { return {side * place.x, place.y, place.z}; }

// Two bones from a joint to a place, if it is in reach. The joint between them goes that way.
struct Limb {
  Doll::Place upper, lower;
  Vec3 end;
};
// The distance is held between 0.1 and 99.5 % of the limb, so the middle joint stays a little
// bent. A place too far off is approached along the straight line: an arm of 0.26 and 0.27 ends
// about 0.527 from the shoulder. The bend must not run along that line, as just the part across it
// is used.
Limb Reach(Vec3 from, Vec3 to, float upper, float lower, Vec3 bend, bool isKnee) {
  const float far = std::clamp(Distance(from, to), 0.1f, (upper + lower) * 0.995f);
  const Vec3 way = Normalize(to - from), out = Normalize(bend - way * Dot(bend, way));
  // The cosine rule tells how far along the line the middle joint sits. Thigh and shin of 0.42
  // over a distance of 0.8 give 0.4 along and about 0.128 out.
  const float along = (upper * upper - lower * lower + far * far) / (2 * far);
  const Vec3 end = from + way * far,
             middle = from + way * along + out * std::sqrt(std::max(upper * upper - along * along, 0.0f));
  const auto bone = [&](Vec3 start, Vec3 stop) {
    const Vec3 up = Normalize(start - stop), ahead = isKnee ? out : -out;
    return Doll::Place{start, Quat::Look(ahead - up * Dot(ahead, up), up)};
  };
  return {bone(from, middle), bone(middle, end), end};
}
}  // namespace

// Left and right change places as well as signs, so the right hand does what the left one did.
// Bending ahead, lying and rolling are the same on both sides and stay.
DollPose DollPose::Mirrored() const {
  DollPose pose = *this;
  pose.hips.x *= -1;
  pose.trunk.y *= -1;
  pose.trunk.z *= -1;
  pose.right = Aside(left, -1);
  pose.left = Aside(right, -1);
  pose.grip = Aside(otherGrip, -1);
  pose.otherGrip = Aside(grip, -1);
  pose.rightFoot = Aside(leftFoot, -1);
  pose.leftFoot = Aside(rightFoot, -1);
  return pose;
}

DollPose Lerp(const DollPose& a, const DollPose& b, float t) {
  DollPose pose;
  for (auto part : {&DollPose::hips, &DollPose::trunk, &DollPose::right, &DollPose::left, &DollPose::rightFoot,
                    &DollPose::leftFoot})
    pose.*part = Lerp(a.*part, b.*part, t);
  for (auto grip : {&DollPose::grip, &DollPose::otherGrip}) {  // from one side to the other before the body
    // Opposite directions would cancel out half way. The push ahead prevents it: at t 0.5 it is
    // 1.2 for opposite grips, and it is zero at both ends and for equal grips. The length is not
    // kept at 1, as Solve normalizes it.
    const Vec3 from = Normalize(a.*grip), to = Normalize(b.*grip);
    pose.*grip = Lerp(from, to, t) + Forward * (2.4f * t * (1 - t) * (1 - Dot(from, to)));
  }
  for (auto angle : {&DollPose::lies, &DollPose::rolls}) pose.*angle = Lerp(a.*angle, b.*angle, t);
  return pose;
}

void Doll::OnBuilt() {
  constexpr const char* names[]{"hip",    "spine",    "neck",     "backadd", "L_forearm", "L_hand",
                                "R_hand", "L_weapon", "R_weapon", "L_foot",  "R_foot"};
  // The index ties a name to its Node, so both lists must keep the same order.
  for (std::size_t i = 0; i < nodes_.size(); ++i)
    nodes_[i] = object->Demand(std::string("MeshRoot_0/hip_null/") + names[i]);
  nodes_[Neck]->Demand("head");
  Take({});
}

void Doll::Take(const DollPose& pose) {
  Nodes nodes;
  Solve(pose, build, bones, nodes);
  for (std::size_t i = 0; i < nodes.size(); ++i) {
    nodes_[i]->localPosition = nodes[i].at;
    nodes_[i]->localRotation = nodes[i].turn;
  }
}

Doll::Bones Doll::Standing(const Build& build) {
  Bones bones;
  Nodes nodes;
  Solve({}, build, bones, nodes);
  return bones;
}

void Doll::Solve(const DollPose& pose, const Build& build, Bones& bones, Nodes& nodes) {
  const auto& [ahead, turned, tilted] = pose.trunk;
  const Quat hips = Quat::Euler({ahead * 0.3f, turned * 0.4f, -tilted * 0.3f}),
             chest = Quat::Euler({ahead, turned, -tilted}), head = Quat::Euler({ahead * 0.3f, turned * 0.25f, 0});
  const Vec3 middle = HipsAt + pose.hips, waist = middle + hips * WaistAt, neck = waist + chest * NeckAt;
  bones[Hips] = {middle, hips};
  bones[Chest] = {waist, chest};
  for (const float side : {1.0f, -1.0f}) {
    // The six bones of a side are written through this pointer, so Bone must keep them together
    // and in this order for both sides.
    Place* limb = &bones[side > 0 ? UpperArm : LeftUpperArm];
    const bool isLeft = side < 0;
    const Vec3 shoulder = Aside(ShoulderAt, side * build.shoulders), hip = Aside(HipAt, side * build.hips);
    const Limb arm = Reach(waist + chest * shoulder, isLeft ? pose.left : pose.right, UpperArmLength, ForearmLength,
                           chest * Vec3{0.5f * side, -0.6f, -0.7f}, false);
    const Vec3 foot = isLeft ? pose.leftFoot : pose.rightFoot, ankle = foot + Up * AnkleAt;
    const Limb leg = Reach(middle + hips * hip, ankle, ThighLength, ShinLength, hips * Vec3{0.25f * side, 0, 1}, true);
    // A raised foot tips forward, by 40 degrees at a height of 0.25 and by no more than 70, and
    // the toes point 12 degrees outwards.
    const Quat sole = Quat::Euler({std::min(foot.y * 160, 70.0f), turned * 0.4f + 12 * side, 0});
    limb[0] = arm.upper;
    limb[1] = arm.lower;
    limb[2] = {arm.end, arm.lower.turn};
    limb[3] = leg.upper;
    limb[4] = leg.lower;
    limb[5] = {leg.end, sole};

    // Weapons lie along -z of a hand.
    const Vec3 grip = Normalize(isLeft ? pose.otherGrip : pose.grip);
    nodes[isLeft ? LeftWeapon : RightWeapon] = {arm.end, Quat::FromTo(Forward, grip) * Quat::AngleAxis(180, Up)};
    nodes[isLeft ? LeftHandNode : RightHandNode] = limb[2];
    if (isLeft) nodes[LeftForearm] = arm.lower;
    nodes[isLeft ? LeftSole : RightSole] = {leg.end - Up * 0.04f, sole * Quat::AngleAxis(90, Forward)};  // x up
  }
  nodes[Hip] = bones[Hips];
  nodes[Neck] = bones[Head] = {neck, head};
  nodes[Spine] = {waist + chest * Vec3{0, 0.1f, 0}, chest * Quat::Look({-1, 0, 0}, Forward)};  // x down, y ahead
  nodes[Back] = {waist + chest * Vec3{0, 0.25f, 0}, nodes[Spine].turn};

  const Quat over = Quat::AngleAxis(-pose.lies, Right), roll = Quat::AngleAxis(pose.rolls, Right);
  const Vec3 centre = middle * 0.8f, lifted = Up * (0.15f * std::sin(pose.lies * DegreesToRadians));
  // The order matters: first the roll about the body's middle, then the fall about the point
  // between the feet, then the lift, which is greatest at 90 degrees. Height scales places but not
  // turns.
  const auto settle = [&](Place& place) {
    place.at = (over * (centre + roll * (place.at - centre)) + lifted) * build.height;
    place.turn = over * roll * place.turn;
  };
  for (Place& bone : bones) settle(bone);
  for (Place& node : nodes) settle(node);
}
