#pragma once
#include <array>

#include "definitions/quest.hpp"
#include "engine/text_mesh.hpp"
#include "scenes/quest/word_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/numeric.hpp"
#include "ui/ui_meter.hpp"

// What the player has gathered on the way. For a moment it shows what has come instead.
class FieldPlayerUI : public Component {
 public:
  void ShowGains(float seconds);  // since the last time; from now on they count
  void EndGains();

  void OnFrame() override;

 private:
  Child<TextMesh> exp_{this, "Exp"}, corran_{this, "Corran"}, dropItem_{this, "Items"}, yellowMedal_{this, "Medals"};
  float rest_ = 0;  // seconds
};

// The player's HP and CP, with the reserve that chips add.
class FieldPointsUI : public Component {
 public:
  void Start();
  void OnFrame() override;

 protected:
  bool IsStarted() const { return hp_->IsStarted(); }
  Child<SceneObject> points_{this, "Points"};

 private:
  Child<UIMeter> hp_{points_, "HP"}, cp_{points_, "CP"}, cpLimitBreak_{points_, "CPLimitBreak"};
};

// How strong the player is, and how far the boss.
class FieldStatusUI : public FieldPointsUI {
 public:
  void Start();
  void ShowDistance(std::size_t rows);
  void ShowBurstCaption(bool isCross);

  void OnFrame() override;

 private:
  Child<SceneObject> bonuses_{this, "Bonuses"};
  std::array<Child<AtlasNumber>, 4> pseNum_{
      {{bonuses_, "Attack"}, {bonuses_, "Defence"}, {bonuses_, "CP_Recovery"}, {bonuses_, "Friends"}}};
  Children<AtlasSprite> buffIcon_{this, "BuffIcon", 4, Hidden};
  Child<Numeric> bossDistance_{points_, "BossDistance"};
  Child<TextMesh> burst_{this, "Burst", Hidden};
};

// Tells of the bonus that the player gets with a cell.
class PSEInformationUI : public Component {
 public:
  Task CoShow(Definition::GridPSE pse, int level, float ratio);  // the level from 0 on

 private:
  Child<WordPicture> level_{this, "Level"};
  Child<TextMesh> explain_{this, "Explain"};
};

// The bonuses of the route: how often the player has got one, and what it is worth.
namespace FieldBonus {
constexpr int MostLevels = 3;
int Count(Definition::GridPSE pse);
void Take(Definition::GridPSE pse);
float ApplyRatio(Definition::GridPSE pse, int level);  // in the battles of this quest
void ResetRatios();
int CountBursts();  // bonuses that the player has as often as it matters
}  // namespace FieldBonus
