#pragma once
#include <string>

#include "ui/dialog/scroll_area.hpp"

// Puts another button into an area that shows them in lines. The place counts those that are there.
template <class Button>
Button* AddButton(ScrollArea& area, std::size_t place, const std::string& name) {
  constexpr int buttonsInLine = 5;
  constexpr Vec2 space{180, 50};
  if (place % buttonsInLine == 0)
    area.table->Add({SceneObject::New("Line", area.table->object), {space.x * buttonsInLine, space.y}});
  return SceneObject::New(name, area.table->GetObject().back().TableObject)->template Add<Button>();
}
