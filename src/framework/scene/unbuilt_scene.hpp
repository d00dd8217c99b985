#pragma once
#include "base/log.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// Stands for a screen that nobody has built yet, says so and leads back to the lobby.
class UnbuiltScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<TextMesh> notice{world2D, "Notice"};
  Child<UICommonButton> back{layout.Footer, "UIReturnButton"};

  void CallStart() override {
    LogError("not built yet: " + Scenes::ActiveName());
    notice->text = Scenes::ActiveName() + " is not built yet.";
    SetQuickMenuFooter();
    RunFlow(CoShow());
  }
  std::string StateText() const override { return "not built yet"; }

 private:
  Task CoShow() {
    co_await presses.CoNext();
    co_await CoLeave();
  }
};
