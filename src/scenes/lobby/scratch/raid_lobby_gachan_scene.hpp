#pragma once
#include "scenes/lobby/scratch/scratch_draw.hpp"
#include "scenes/lobby/scratch/scratch_scene.hpp"
#include "ui/ui_progress_bar.hpp"

// Where the player draws from boxes with a fixed stock of prizes, for the points that raids give.
class RaidLobbyGachanScene : public ScratchScene {
 public:
  RaidLobbyGachanScene() : ScratchScene(Kind::Raid) {}

  Child<UICommonButton> help{topButtons, "UIHelpButton"};
  Child<UICommonButton> prizes{offer, "00_ScratchBanner"};  // a page about them
  Child<UIProgressBar> progress{world2D, "Progress", Hidden};

  void CallStart() override { Begin("raid_scratch_guide_00", CoShow()); }

 private:
  Task CoShow();
  Task CoShowBoxes();
  Task CoUse(const Press& press);
};
