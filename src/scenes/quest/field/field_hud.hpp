#pragma once
#include <array>

#include "definitions/quest.hpp"
#include "engine/text_mesh.hpp"
#include "scenes/quest/announcement.hpp"
#include "ui/lists/marks.hpp"
#include "ui/motion/possession.hpp"
#include "ui/numeric.hpp"
#include "ui/ui_meter.hpp"
#include "ui/word_picture.hpp"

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

 private:
  Child<SceneObject> points_{this, "Points"};
  Child<UIMeter> hp_{points_, "HP"}, cp_{points_, "CP"}, cpLimitBreak_{points_, "CPLimitBreak"};
};

// Above the rows of the route: the bonuses that they have brought, those that the player has bought, and the boss.
class RouteStatusUI : public Component {
 public:
  static constexpr Vec2 Counters[]{{44, 250}, {170, 250}, {294, 250}, {417, 250}};  // of the bonuses

  void Start();
  void ShowDistance(std::size_t rows);
  void WarnOfBoss(bool isNext);
  void ShowBurstCaption(bool isCross);

  void OnBuilt() override;
  void OnFrame() override;

 private:
  Child<AtlasSprite> windowRouteBarStatus_{this, "BarStatus"};
  std::array<Child<AtlasNumber>, 4> pseNum_{
      {{this, "Number0/Attack"}, {this, "Number1/Defence"}, {this, "Number2/CP"}, {this, "Number3/Friends"}}};
  std::array<Child<AtlasSprite>, 4> buffIcon_{
      {{this, "AttackBuff"}, {this, "DefenceBuff"}, {this, "CPBuff"}, {this, "FriendBuff"}}};
  Child<Numeric> bossDistance_{this, "Distance/BossDistance"};
  Child<AtlasSprite> bossGuidance_{this, "BossGuidance"}, bossWarning_{this, "BossWarning"};
  Child<PulsingText> burst_{this, "Burst", Hidden};
};

// That a boss comes out of turn, across the whole screen.
class IncidentBossLineText : public Component {
 public:
  Task CoShow();
  void OnBuilt() override;

 private:
  Child<Announcement> centerLine_{this, "CenterLine"};
  Child<CMotion::Possession> motion_{centerLine_, ""};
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
