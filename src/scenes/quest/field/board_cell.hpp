#pragma once
#include "scenes/quest/word_picture.hpp"
#include "ui/ui_common_button.hpp"

// A place on the way through a field. A frame pulses around those that the player can choose.
class BoardCell : public Component {
 public:
  Child<Sprite> frame{this, "Frame", Hidden};
  Child<UICommonButton> button{this, "Button"};
  Child<Sprite> face{button, "Face"};
  Child<WordPicture> picture{button, "Picture"};  // what is known of it

  Vec2 size{150, 110};
  Color frameColor;

  void OnBuilt() override;
  void OnFrame() override;
};
