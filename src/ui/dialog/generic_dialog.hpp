#pragma once
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/floating.hpp"
#include "ui/ui_common_button.hpp"

// A window with a title, a message and up to three buttons in a row, for screens that have a dialog of their own: it
// stays with them, and its buttons send their names to them. All others ask by `Ask`.
class GenericDialog : public Floating {
 public:
  enum class WindowSize { Small, Medium, Large, Scratch, Default };
  struct Button {
    std::string name, title;
    bool isEnabled = true;
  };

  Child<Sprite> objWindow{this, "Window"}, objMessageBase{this, "MessageBase"}, objBorder{this, "Border"};
  Child<TextMesh> textTitle{this, "Title"}, textMessage{this, "Message"};
  Child<UICommonButton> objCancelButton{this, "UICancelButton", Hidden};

  void OpenDialog(const std::vector<Button>& shown, WindowSize size);
  static void SetVisibleFade(bool isVisible);  // the screen behind it gets darker

  void OnBuilt() override;

 private:
  struct Face : UICommonButton {
    Child<Sprite> frame{this, "Frame"};
    Face() {
      ButtonSprite = {frame};
      collisionArray = {frame};
    }
  };
  Children<Face> buttons_{this, "Button", 3, Hidden};
};
