#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_meter.hpp"

// How far the player has come against a crowd. The meter fills as the enemies of the phase fall.
class SurvivalPanel : public Component {
 public:
  void Show(int phase, int defeated, int left, int points);
  void OnFirstFrame() override;

 private:
  Child<TextMesh> phaseText_{this, "Phase"}, leftText_{this, "Left"};
  Child<UIMeter> progress_{this, "Progress"};
  Child<TextMesh> defeatedText_{this, "Defeated"}, pointText_{this, "SupportPoints"};
  int phase_ = 0;
};
