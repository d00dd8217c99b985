#pragma once
#include <array>

#include "battle/hud/tower_quest_lapsed_timer.hpp"
#include "definitions/tower.hpp"
#include "scenes/quest/field/field_hud.hpp"
#include "ui/ui_common_button.hpp"

// The player's points, the keys of the floor, and the bonuses that he has found in the block.
class UIPanelFieldBarStatus : public FieldPointsUI {
 public:
  void Start();  // also after each change

 private:
  static constexpr std::array Lasting{
      Definition::BonusPanelTypeID::AttackUp,     Definition::BonusPanelTypeID::DefenseUp,
      Definition::BonusPanelTypeID::HPMaxUp,      Definition::BonusPanelTypeID::CPMaxUp,
      Definition::BonusPanelTypeID::CPRecoveryUP, Definition::BonusPanelTypeID::AllAttributeUp};

  Child<TextMesh> keys_{this, "Keys"};
  Children<WordPicture> bonuses_{this, "Bonus", static_cast<int>(Lasting.size()), Hidden};
};

// Where the player is, how long he has taken, and what the block demands.
class UIBlockInfoButton : public Component {
 private:
  Child<AtlasSprite> base_{this, ""};
  Child<SceneObject> floor_{this, "Floor"};
  Child<AtlasSprite> towerName_{floor_, "TowerName"};
  Child<TextMesh> floorNumber_{floor_, "FloorNumber"};
  Child<TowerQuestLapsedTimer> timer_{this, "Timer"};

 public:
  Child<TextMesh> hint{this, "Hint", [](TextMesh& part) {  // as long as the time waits for the player
                         part.text = "A panel starts the clock";
                         part.object->SetActive(false);
                       }};
  Child<UICommonButton> button{this, "UIBlockInfoButton"};

  void ShowFloor();
  void ShowButton(bool opens);  // the rules, or hides them
};
