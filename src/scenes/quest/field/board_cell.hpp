#pragma once
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/word_picture.hpp"

// A place on the way through a field. A frame pulses around those that the player can choose, and a door opens before
// what waits there.
class BoardCell : public Component {
 public:
  Child<Sprite> frame{this, "Frame", Hidden};
  Child<UICommonButton> button{this, "Button"};
  Child<Sprite> face{button, "Face"};
  Child<WordPicture> picture{button, "Picture"};  // what is known of it

  Child<Sprite> mask{this, "Mask", Hidden};  // over what has been used
  Child<CMotion::Possession> appearance{this, ""};

  Color frameColor;
  bool isClosed = false;  // as it was shown last

  void Build(const std::string& board, Vec2 size);  // its parts are named, and look, as those of that board
  void Blink(bool isBlinking);
  void Appear();  // springs up
  void OpenDoor();
  void RemoveDoor() { door_->SetActive(false); }

  void OnBuilt() override;
  void OnFrame() override;

 private:
  Child<SceneObject> door_{this, "Door", Hidden};
  Child<Sprite> left_{door_, "DoorLeft"}, right_{door_, "DoorRight"};
  Child<CMotion::Possession> leftMotion_{left_, ""}, rightMotion_{right_, ""};
  Vec2 size_;
  float time_ = 0;  // that the frame has been pulsing
};
