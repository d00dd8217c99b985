#pragma once
#include <optional>
#include <string>

#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// On a screen that has a word of its own for the way back to it.
struct WayBack : Component {
  std::string text;
};

// A window that takes the place of a menu screen's own ones for a while, with a button that closes it:
//   Interlude<PotionWindow> potion;
//   potion.window->Show(red);
//   co_await potion.CoOpen();
//   while (const auto press = co_await potion.CoNext())
//     if (potion.window->drink->Sent(*press)) co_await CoDrink(red);
//   co_await potion.CoEnd();
class InterludeBase {
 public:
  static MenuBaseScene* Screen();  // none: another kind of screen is there

  InterludeBase(const InterludeBase&) = delete;
  InterludeBase& operator=(const InterludeBase&) = delete;

  Task CoOpen();
  TaskOf<std::optional<Press>> CoNext();  // none: the player has closed it or leaves the screen
  Task CoEnd(bool isBack = true);         // the screen's windows come back, or stay away

 protected:
  explicit InterludeBase(SceneObject* window);
  ~InterludeBase();
  static SceneObject* NewWindow(const std::type_info& type);  // named after it

 private:
  void ShowFooter(bool isShown) const;

  Handle<MenuBaseScene> screen_;
  Handle<CMotion::Possession> window_;
  Child<UICommonButton> close_;
  MenuBaseScene::Windows before_;
  bool hasFooter_ = false;
};

template <class Window>
class Interlude : public InterludeBase {
 public:
  Interlude() : Interlude(NewWindow(typeid(Window))) {}
  Child<Window> window;

 private:
  explicit Interlude(SceneObject* object) : InterludeBase(MakePart<Window>(object)->object), window(object, "") {}
};
