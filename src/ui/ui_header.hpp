#pragma once
#include "definitions/character.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/clock_and_battery.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lobby_guide.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_layout.hpp"
#include "ui/ui_meter.hpp"

namespace Parameter::Player {
struct Amass;
}

// The top of a menu screen: who the player is, the points for quests with the time until there is another one, and a
// line of help.
class UIHeader : public UILayout {
 public:
  UIHeader();

  Child<LobbyGuide> guide{this, "Guide"};

  void Show(bool isActive);
  void ShowInfoButton(bool isShow, bool isRequireBlinkAnimation);
  void UpdatePlayerInfo();  // after a change of the level or the class
  void ShowClass(Definition::VessaClass type, const Parameter::Player::Amass& amass);  // another than the player's
  void UpdateHeaderGauge();                                                            // the points; in every frame

  void OnWake() override;

 private:
  struct Points : Group {
    using Group::Group;
    Child<TextMesh> points{this, "Point"}, time{this, "Time"};
    Child<SceneObject> timeLabel{this, "TimeLabel"};

    void Show(const std::string& text, int restTime, const std::string& restText);
  };

  Child<ClockAndBattery> battery_{this, "Battery"};
  Child<SceneObject> playerInfo_{this, "Player_Info"};
  Child<TextMesh> level_{playerInfo_, "Level"}, characterName_{playerInfo_, "CharacterName"},
      className_{playerInfo_, "ClassName"};
  Child<AtlasSprite> classIcon_{playerInfo_, "ClassIcon"};
  Child<UIMeter> levelMeter_{playerInfo_, "LevelMeter"};
  Child<UIButton> infoButton_{playerInfo_, "ChDetailed_infoButton", Hidden};
  Child<TextMesh> infoText_{infoButton_, "Text"};  // before the mark, as the button's picture goes by its first text
  Child<PulsingText> infoBlink_{infoButton_, "Sprite_Blink", [](PulsingText& mark) { mark.text = "!"; }};

  Points action_{this, "Action_Info"};
  Child<UIMeter> actionMeter_{&action_, "Meter"};

  Child<UIButton> exActionButton_{this, "EXAction_Info"};  // for more of these points
  Points exAction_{exActionButton_, ""};
  Children<SceneObject> exDrive_{&exAction_, "Drive", 5};

  bool isShown_ = false;
};
