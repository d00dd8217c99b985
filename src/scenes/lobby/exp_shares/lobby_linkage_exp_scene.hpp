#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/exp_shares/exp_shares.hpp"
#include "ui/ui_common_button.hpp"

struct LinkageExpWindow;

// Where a player whose account is linked with the sibling game splits the experience that goes from one game to the
// other. Each direction has its own shares.
class LobbyLinkageExpScene : public MenuBaseScene {
 public:
  using Direction = Tarvex::Common::O::LinkageExp::LinkageExpType;

  MenuLayout layout{world2D, ""};
  Child<UICommonButton> returnButton{layout.Footer, "UIReturnButton"}, saveButton{layout.Footer, "UIDecisionButton"};

  void CallStart() override { Begin("linkage_exp_guide_00", CoShow()); }

 private:
  struct Side {
    ExpShares shares;
    bool isDefault = false;  // the player has been asked to choose, and hasn't
  };
  enum class Answer { Stay, Go, GoAfterSaving };

  Task CoShow();
  Task CoLoad();
  Task CoTurnTo(Direction direction);
  TaskOf<Answer> CoMayGo();  // from the shares that are shown
  TaskOf<bool> CoBalance();  // saves them with a sum of 100; false when the player doesn't want to
  TaskOf<bool> CoMayLeave();
  Task CoSave(Direction direction);
  void Edit(const Press& press);
  Task CoRepeat(std::size_t entry, int step);
  void Refresh();
  Side& Shown() { return shown_ == Direction::ToMAIN ? toMain_ : toVeltrane_; }

  Handle<LinkageExpWindow> window_;
  Side toVeltrane_, toMain_;
  Direction shown_ = Direction::ToMAIN;
  Ticket holding_;
};
