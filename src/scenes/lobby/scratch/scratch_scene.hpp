#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

// The screens where players draw prizes, see scratch_scenes.hpp. They have in common what follows a paid draw.
class ScratchScene : public MenuBaseScene {
 public:
  enum class Kind { Normal, Raid, Tutorial };

  explicit ScratchScene(Kind kind) : kind(kind) {}
  const Kind kind;

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallUpdate() override { UpdateHeader(); }
};
