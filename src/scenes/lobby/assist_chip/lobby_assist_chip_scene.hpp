#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/ui_common_button.hpp"

struct ChipDetailView;

// Where the player chooses what friends get when they take his character along: a chip, another one that is linked to
// it, and a weapon. The server hears of it when the screen is left.
class LobbyAssistChipScene : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("assist_chip_guide_message", CoShow()); }

 private:
  // Numbers of items, 0 for none.
  struct Lent {
    int64_t chip = 0, childChip = 0, weapon = 0;
    bool operator==(const Lent&) const = default;
  };

  Task CoShow();
  void DropLost();  // what the player doesn't have any more
  void DropUnfit();
  Task CoUse(Press press);
  Task CoChoose(int64_t Lent::*slot);
  ChipDetailView ViewOf(int64_t Lent::*slot) const;
  TaskOf<bool> CoLend(int64_t Lent::*slot, int64_t itemNO);
  TaskOf<bool> CoSave();  // false: the server refuses, and friends get what they got before

  Lent lent_, saved_;
};
