#pragma once
#include "engine/text_mesh.hpp"
#include "ui/ui_common_button.hpp"

// Makes a part of a result's screen, which goes with the step that shows it, also when the player skips the step.
//   const Passing<LevelUpPanel> panel{world2D, "LevelUp"};
template <class T>
class Passing : public Handle<T> {
 public:
  Passing(Place owner, std::string name) : Handle<T>(MakePart<T>(SceneObject::New(std::move(name), owner.object))) {}
  Passing(const Passing&) = delete;
  ~Passing() {
    if (!*this) return;
    if constexpr (std::is_same_v<T, SceneObject>)
      (*this)->Destroy();
    else
      (*this)->object->Destroy();
  }
};

// The button that leads on from a window of a result.
struct GoOnButton : UICommonButton {
  Child<TextMesh> title{this, "ButtonTitle"};
  void OnWake() override;
};

// How windows of a result come and go.
namespace QuestResultUtility {
Task CoFadeAnimation(Handle<SceneObject> root, float seconds);  // everything that is seen of it fades out
Task CoWindowSlideAnimation(Handle<SceneObject> window);        // it comes in from the left, faster and faster
}  // namespace QuestResultUtility
