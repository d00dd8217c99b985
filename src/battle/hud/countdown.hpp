#pragma once
#include "battle/hud/hud_parts.hpp"
#include "battle/hud/survival_panel.hpp"
#include "battle/hud/tower_quest_lapsed_timer.hpp"
#include "engine/declared.hpp"

// What is left of the time, or in the tower what the block has taken.
class Countdown : public Component {
 public:
  Child<ScreenAnchor> corner{this, "", Hud::At(ScreenAnchor::ANCHOR_POINT::TOP_RIGHT)};
  Child<TextMesh> time{this, "Time", Hidden};
  Child<TextMesh> bonus{this, "ExtraTime", Hidden};
  Child<TowerQuestLapsedTimer> tower{this, "Tower", Hidden};
  Child<SurvivalPanel> survival{this, "Survival", Hidden};

  void Start(int seconds);  // chips may add some
  int Left() const { return left_; }

  void OnFrame() override;

 private:
  bool isRunning_ = false;
  int begin_ = 0, left_ = 0;
  float bonusSeconds_ = 0;  // for which the bonus is still to be seen
  Hud::Shown<int> shown_;
};
