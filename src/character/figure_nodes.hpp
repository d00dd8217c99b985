#pragma once
#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/handle.hpp"
#include "engine/math.hpp"
#include "engine/scene_object.hpp"

struct FigureConfiguration;
struct FigureRoot;

// Fits the separately made parts of a figure together: the body's stance goes to the skeleton, the face sits on its
// neck, the hair on the face's head, the accessory on nodes of the face.
class FigureNodes {
 public:
  // As soon as a part has been loaded.
  void TakeSkeleton(SceneObject& skeleton);
  void TakeBody(SceneObject& body);
  void TakeLeg(SceneObject& leg);
  void TakeFace(SceneObject& face);
  void TakeHair(SceneObject& hair) { hair_ = &hair; }
  void TakeAccessory(SceneObject& accessory) { accessory_ = &accessory; }

  // When all parts are there. The shape of the face may be missing.
  void Fit(const FigureConfiguration& look, const FigureRoot* faceShape);
  void Attach() const;  // in every frame, after the animation

  // How high the feet stand and where the jet boots sit; both follow from the heels.
  float FootOffsetY = 0, JetBootsAttachOffsetY = 0, JetBootsAttachOffsetZ = 0;

 private:
  // The place of everything below an object, to go back to.
  class Pose {
   public:
    Pose() = default;
    explicit Pose(SceneObject& root) { Store(root); }
    void Restore(SceneObject& root) const;  // does nothing when other objects are there

   private:
    struct Node {
      std::string name;
      Vec3 position;
      Quat rotation;
      Vec3 scale;
    };
    void Store(SceneObject& root);
    std::vector<Node> nodes_;
  };
  struct Bone {
    Vec3 position;
    Quat rotation;
  };
  struct Attachment {
    Handle<SceneObject> piece, target;
    Vec3 offset;
  };

  void FitBody(const FigureConfiguration& look);
  void FitFace(const FigureConfiguration& look, const FigureRoot* shape);
  void FitHair();
  void FitAccessory(const FigureConfiguration& look);
  void FitFeet(const FigureConfiguration& look);

  Handle<SceneObject> skeleton_, face_, hair_, accessory_, neck_, head_;
  Pose skeletonPose_, facePose_;
  std::map<std::string, Bone> bodyBones_;
  float bodyHeel_ = 0, legHeel_ = 0;  // casts stand on their legs
  std::array<Attachment, 4> attachments_;
  bool isScaleInherited_ = false;
};
