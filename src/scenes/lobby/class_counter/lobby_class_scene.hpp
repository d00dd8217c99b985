#pragma once
#include "definitions/character.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

struct ClassWindow;

// Where the player changes the class of his character. The first touch of a class shows what it would change, a second
// one asks. The server hears of it when the player leaves.
class LobbyClassScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("classcounter_guide_00", CoShow()); }

 private:
  using VessaClass = Definition::VessaClass;

  Task CoShow();
  Task CoTouch(VessaClass touched);
  Task CoChangeClass();

  Handle<ClassWindow> window_;
  VessaClass chosen_ = VessaClass::None;
  VessaClass touched_ = VessaClass::None;  // the last touch, unless it has asked
};
