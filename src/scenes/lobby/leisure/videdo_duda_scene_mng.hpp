#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/leisure/dice_challenger.hpp"
#include "scenes/lobby/leisure/dice_table.hpp"
#include "scenes/lobby/leisure/videdo_duda.hpp"
#include "ui/line_text_manager.hpp"
#include "ui/ui_common_button.hpp"

class DiceBattle;

// A game of dice against one companion after the other. Whoever wins may take his coins or play for more.
class VidedoDudaSceneMng : public MenuBaseScene {
 public:
  MenuLayout layout{world2D, ""};
  Child<DiceChallenger> challenger{world2D, "Challenger"};
  Child<DiceTable> table{world3D, "DiceTable"};
  Child<LineTextManager> lineText{world2D, "Notice"};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"};

  void CallStart() override { Begin("videdoduda_guid_msg", CoShow()); }
  void CallMessage(const std::string& message, const Any& parameter) override;

 private:
  Task CoShow();
  TaskOf<bool> CoObey();  // what the server wants; false: back to the leisure menu

  TaskOf<Press> CoMeet();  // the next challenger, until the game goes on; otherwise how the player leaves
  TaskOf<bool> CoStart();
  TaskOf<bool> CoPayBack();

  Task CoFight();
  Task CoTellResult();
  TaskOf<bool> CoOfferToContinue();  // after a defeat

  VidedoDuda game_;
  Handle<DiceBattle> battle_;
};
