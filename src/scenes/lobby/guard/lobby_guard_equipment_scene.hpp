#pragma once
#include <array>

#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/top/lobby_figure.hpp"
#include "ui/ui_common_button.hpp"

// Where the player changes clothes: a costume, or the body, arms and legs of a cast. The character shows them at once,
// the server hears of them when the screen is left.
class LobbyGuardEquipmentScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<LobbyFigure> figure{world3D, "Figure"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("equip_guide_11", CoShow()); }

 private:
  using Worn = std::array<int64_t, 3>;  // numbers of the items: on the body, arms and legs

  static Worn GetWorn();
  Task CoShow();
  Task CoSeeClothes();
  Task CoUse(Press press);
  Task CoSave();

  Worn saved_{};
};
