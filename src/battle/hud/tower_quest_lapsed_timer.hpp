#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// How long the player has taken for the block of the tower: yellow while the time runs, grey while it stands still.
class TowerQuestLapsedTimer : public Component {
 public:
  Child<TextMesh> floors{this, "Floors"}, time{this, "Time"};

  void OnFrame() override;

 private:
  int lastFloor_ = 0;  // of the block
  float oldTime_ = -1;
};
