#pragma once
#include <string_view>

#include "engine/clip_player.hpp"

// Carries a model by its clips: a posture beside the visible one plays the same clip by hand, and what it moves in a
// frame is what the model has to move. Its object has a clip player of its own.
class DifferentialAnimHandler : public Component {
 public:
  void UpdateAnim(std::string_view clip, WrapMode);
  void ResetFrame();
  void Sample(float normalizedTime);
  // Since the last sample. The model's rotation turns the way.
  void Calculate(Vec3& position, Vec3& degrees, Quat rotation) const;

 private:
  struct Pose {
    Vec3 position;
    Quat rotation;
  };
  Pose Begin();

  Handle<ClipState> state_;
  Pose now_;
  Vec3 way_, turn_;
};

namespace Helper {
// The posture of a model and the clip players of both: the visible model's and the posture's. What it lacks is none.
DifferentialAnimHandler* GetShapeAndDifferentialAnimation(ClipPlayer*& shapeAnim, ClipPlayer*& differentialAnim,
                                                          const SceneObject& go);
}  // namespace Helper
