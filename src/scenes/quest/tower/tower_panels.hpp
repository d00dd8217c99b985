#pragma once
#include <vector>

#include "definitions/tower.hpp"
#include "engine/task.hpp"
#include "model/quest/tower.hpp"
#include "scenes/quest/field/board_cell.hpp"

// What a bonus of the tower is called, and its pictures on panels and beside the player's points.
struct BonusPanelLook {
  const char *panel, *icon, *words;
  Color color;
};
const BonusPanelLook& LookOf(Definition::BonusPanelTypeID bonus);

// The ten places of a floor. Those of the floor that the player has reached shine.
class UIBasePanelLayout : public Component {
 public:
  enum LayoutTypeID { PreviousFloor, CurrentFloor, NextFloor, FinalFloor, Max };
  static constexpr int Places = static_cast<int>(Definition::PanelID::Max);

  void SetLayoutType(int type);
  void OnBuilt() override;

 private:
  Children<AtlasSprite> panels_{this, "UITowerQuestBasePanel_", Places};
};

// The floor that the player has reached: some of its places have a panel. It lies behind a gate until the player opens
// it. The panels are those of the quest under way, which remembers what became of them.
//   Panel* chosen = board->Find(press);
class UIFloorPanelLayout : public Component {
 public:
  using Panel = Parameter::TowerQuest::Panel;
  using PanelID = Definition::PanelID;

  void Show();                      // with all its panels as they are now
  void Select(const Panel* panel);  // blinks until another one does; none: no more
  void PointToWayUp(bool isOpen);
  void ShineAtWayUp(bool isUnlocked);
  void TakeWayUp();    // nothing else can be chosen any more
  Task CoAppear();     // the panels come up one after the other, but for the one that friends give
  Task CoClimbDown();  // makes room for the next floor
  void EnableChoice(bool isEnabled);

  // None when there is no panel.
  Panel* At(PanelID place) const;
  Panel* Find(std::string_view control) const;  // by the name of its button
  Panel* Teleport() const;                      // the way up
  static std::string NameOf(const Panel& panel);
  static bool IsTeleport(const Panel& panel);

  void OnBuilt() override;

 private:
  static constexpr int Places = UIBasePanelLayout::Places;
  void Draw(BoardCell& cell, const Panel& panel) const;
  void PutAtWayUp(Sprite& sign, Vec3 place, bool isShown) const;

  Child<SceneObject> floors_{this, "Floors"};
  Children<UIBasePanelLayout> basePanels_{floors_, "Floor", UIBasePanelLayout::Max};
  Child<Sprite> unlockEffect_{this, "TeleportUnlockEffect", Hidden}, guideCursor_{this, "PanelTapGuideCursor", Hidden};
  Children<BoardCell> cells_{this, "Panel", Places};
  const Panel* selected_ = nullptr;
};
