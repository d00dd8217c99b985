#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// How far an awakening skill has come.
class AwakeSkillGauge : public Component {
 public:
  void SetSkillData(int level, int maxLevel, bool isComparison);  // a comparison shows a level yet to be reached

 private:
  Child<TextMesh> levelText_{this, "Level"};
};
