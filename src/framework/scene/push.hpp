#pragma once
#include "engine/declared.hpp"
#include "engine/render.hpp"
#include "engine/rigid_body.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_slider.hpp"

// A developer's test: the space key throws a ball, as hard as the slider says, and shift brings it back. A line shows
// where it will fly. It sticks to whatever is called "Goal…".
class Push : public Component {
 public:
  Child<RigidBody> ball{this, "Ball"};
  Child<MeshRenderer> trajectory{this, "Trajectory"};
  Child<UISlider> power{Scene::scene->world2D, "Power"};

  void OnWake() override;
  void OnFrame() override;

 private:
  void Throw();
  void TakeBack();
  void ShowTrajectory();

  int shownPower_ = -1;
  bool isThrown_ = false;
};
