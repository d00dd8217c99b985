#pragma once
#include <array>

#include "engine/scene_object.hpp"

// How a doll holds itself. Places are seen from between its feet, with x to its right.
struct DollPose {
  Vec3 hips;                                                  // away from where they are when it stands upright
  Vec3 trunk;                                                 // degrees: ahead, turned and leant to the right
  Vec3 right{0.27f, 0.8f, 0.06f}, left{-0.27f, 0.8f, 0.06f};  // hands
  Vec3 grip{0.1f, -0.2f, 1}, otherGrip{-0.1f, -0.2f, 1};      // where what each hand holds points to
  Vec3 rightFoot{0.12f, 0, 0}, leftFoot{-0.12f, 0, 0};
  float lies = 0, rolls = 0;  // degrees: over its feet, on its back; over its middle

  DollPose Mirrored() const;
  friend DollPose Lerp(const DollPose& a, const DollPose& b, float t);
};

// The skeleton of a character that nobody has drawn. Its limbs reach for where a pose has hands and feet, and the nodes
// that a battle needs go with them.
struct Doll : Component {
  enum Bone { Hips, Chest, UpperArm, Forearm, Hand, Thigh, Shin, Foot, LeftUpperArm, Head = LeftUpperArm + 6, Count };
  struct Place {
    Vec3 at;
    Quat turn;
  };
  struct Build {
    float height = 1, shoulders = 1, hips = 1, limbs = 1;  // against those of a man
  };

  using Bones = std::array<Place, Count>;  // the left limbs follow in the same order

  Build build;
  Bones bones;

  void OnBuilt() override;
  void Take(const DollPose& pose);
  static Bones Standing(const Build& build);

 private:
  enum Node {
    Hip,
    Spine,
    Neck,
    Back,
    LeftForearm,
    LeftHandNode,
    RightHandNode,
    LeftWeapon,
    RightWeapon,
    LeftSole,
    RightSole,
    NodeCount
  };
  using Nodes = std::array<Place, NodeCount>;
  static void Solve(const DollPose& pose, const Build& build, Bones& bones, Nodes& nodes);

  std::array<SceneObject*, NodeCount> nodes_{};
};
