#pragma once
#include <initializer_list>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_common_button.hpp"

// The body of a window that is as high as its message.
struct FlexibleBody : Group {
  using Group::Group;
  Child<Sprite> frame{this, "Window"}, textBase{this, "TextBase"};
  Child<TextMesh> title{this, "DialogTitle"}, message{this, "DialogMessage"};
  Child<UICommonButton> close{this, "UIDialogCloseButton"};

  // Makes room for so many lines more than the layout has, or takes it away. The parts below move with the end of the
  // message.
  void Grow(int lines, std::initializer_list<SceneObject*> below);
};
