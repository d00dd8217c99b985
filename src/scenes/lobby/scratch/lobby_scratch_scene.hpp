#pragma once
#include "engine/state_animator.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// Three boxes to open, only to look at: the first holds one prize, the others many. Nothing is drawn or paid.
class LobbyScratchScene : public MenuBaseScene {
 public:
  struct Box : Component {
    Child<UICommonButton> touch{this, "scratch_plumkin_top"};
    Child<StateAnimator> lid{this, "Lid"}, plumkin{this, "Plumkin"}, butt{this, "Butt"};
    Template<StateAnimator> explosion{this, "Explosion"};
  };
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};
  Children<Box> boxes{world2D, "ScratchBox", 3};

  void CallStart() override { Begin("", CoShow()); }

 private:
  Task CoShow();
  static Task CoOpen(Handle<Box> box, bool isSingle);
};
