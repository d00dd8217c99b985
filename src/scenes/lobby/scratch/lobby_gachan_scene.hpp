#pragma once
#include <string_view>
#include <vector>

#include "scenes/lobby/bar_money_ui.hpp"
#include "scenes/lobby/scratch/scratch_draw.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"

struct ScratchPayment;

// Where the player draws chips and clothes, and pays for it. Beginners are led through a first draw here.
class LobbyGachanScene : public ScratchScene {
 public:
  explicit LobbyGachanScene(Kind kind = Kind::Normal) : ScratchScene(kind) {}

  Child<UICommonButton> points{topButtons, "10_ModeFlipButton"}, sister{topButtons, "VELTRANEButton"};
  Child<UICommonButton> charge{topButtons, "UIDecisionButton_ac"}, help{topButtons, "SystemHelp"};

  Child<ScratchMoneyUI> money{list, "Balances"};

  Child<SceneObject> buttons{offer, "Buttons"};
  Child<UICommonButton> bonus{buttons, "UIBonusDetailButton"}, presents{buttons, "UISPPresentButton"};
  Child<UICommonButton> ticket{buttons, "TicketButton"}, rates{buttons, "ItemRateButton"};
  Child<UICommonButton> detail{buttons, "DetailButton"};

  void CallStart() override { Begin("scratch_guide_00", CoShow()); }

 private:
  using Scratch = ScratchDraw::Scratch;
  enum class ScrachMode { Veltrane, Corvanth, PointScratch };  // the game's own, those of the sibling game, for points

  Task CoShow();
  Task CoShowTop();
  Task CoUse(const Press& press);
  TaskOf<bool> CoDrawFor(ScratchPayment payment);  // whether it was paid
  Task CoUseTickets();
  Task CoShowRates();
  Task CoTurnTo(ScrachMode mode);

  static std::vector<Ref<Scratch>> ListOf(ScrachMode mode);
  int Preferred() const;  // the place in the list that the player looks for
  int Place() const;      // of the chosen one
  void Choose(int place);
  std::vector<ScratchPayment> Payments() const;  // for the chosen one
  bool CanDrawFirst() const;
  void Show();

  ScrachMode mode_ = ScrachMode::Veltrane;
  std::vector<Ref<Scratch>> list_;  // of the mode
  Ref<Scratch> chosen_;             // none: there are none
};

struct TutorialLobbyGachanScene : LobbyGachanScene {
  TutorialLobbyGachanScene() : LobbyGachanScene(Kind::Tutorial) {}
};
