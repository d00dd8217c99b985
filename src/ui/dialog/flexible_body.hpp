#pragma once
#include <initializer_list>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/sprite.hpp"
#include "ui/ui_common_button.hpp"

// The body of a window that is as high as its message.
struct FlexibleBody : Group {
  using Group::Group;
  Child<Sprite> frame{this, "Window"}, textBase{this, "TextBase"};
  Child<TextMesh> title{this, "DialogTitle"}, message{this, "DialogMessage"};
  Child<UICommonButton> close{this, "UIDialogCloseButton"};

  static int MoreLines(const DialogManager::FlexHeight& pattern, int usualLines = 3);  // below 0: fewer
  // Fits the message into a layout that has room for `usualLines`. The parts below move with its end.
  void Fit(const DialogManager::FlexHeight& pattern, std::initializer_list<SceneObject*> below, int usualLines = 3);
  // Makes the body longer at its lower end, or shorter.
  void Stretch(int lines, std::initializer_list<SceneObject*> below);
};
