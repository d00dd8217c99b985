#pragma once
#include "ui/lists/signs.hpp"

// How far an awakening skill has come: a pip for each of its levels, and a larger one for the highest.
class AwakeSkillGauge : public Component {
 public:
  void SetSkillData(int level, int maxLevel, bool isComparison);  // a comparison shows a level yet to be reached

 private:
  Child<Signs> pips_{this, "Pips"};
  Child<TextMesh> levelText_{this, "Level"};
};
