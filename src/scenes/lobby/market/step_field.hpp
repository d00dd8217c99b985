#pragma once
#include "engine/text_mesh.hpp"
#include "state/item_names.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_common_button.hpp"

// A number that the player counts up and down, round at both ends.
class StepField : public Component {
 public:
  Child<UICommonButton> less{this, "ButtonL"};
  Child<AtlasSprite> rarityStar{this, "Star", Hidden};
  Child<TextMesh> text{this, "Text"};
  Child<UICommonButton> more{this, "ButtonR"};
  std::string caption;
  int value = 0, min = 0, max = 0;
  bool isRarity = false;  // with a star in the colour of the value

  void Show() {
    ShowMark(*rarityStar, isRarity ? LobbyUtility::GetRarityStarAssign(value) : "");
    text->text = caption + std::to_string(value);
    for (auto& button : {less, more}) button->Enable(max > min);
  }
  bool MessageControl(std::string_view message) {  // false: it is for somebody else
    const int step = more->Sent(message) ? 1 : less->Sent(message) ? -1 : 0;
    if (step == 0) return false;
    value = value + step > max ? min : value + step < min ? max : value + step;
    Show();
    return true;
  }

  void OnBuilt() override {
    less->Write("-");
    more->Write("+");
  }
};
