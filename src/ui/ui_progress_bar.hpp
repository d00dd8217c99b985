#pragma once
#include <string>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_meter.hpp"

// How far a download has come: a bar, a line of text with a moving picture beside it, and a second line.
class UIProgressBar : public Component {
 public:
  Child<UIMeter> gauge{this, "Gauge"};
  Child<TextMesh> progressText{this, "ProgressText"}, progressText2{this, "ProgressText2"};
  Child<SceneObject> progressAnimation{this, "ProgressAnimation"};

  void SetText(const std::string& text);
  // Sends the scene "UIDialogGaugeFull" with every position at the end and "UIDialogGaugeEmpty" when it is back at 0.
  void SetPos(int newPos, int max);
  int GetPos() const { return currentPosition_; }
  void SetPos2(int newPos, int max);               // in the second line: 00042 / 01000
  void SetProgressCountText(int newPos, int max);  // in the second line: 42 / 1000

 private:
  int currentPosition_ = 0;
};
