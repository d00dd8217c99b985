#pragma once
#include <string>

#include "ui/lists/cell_list.hpp"

// Puts another button into an area that shows them in lines. The place counts those that are there.
template <class Button>
Button* AddButton(ScrollArea& area, std::size_t place, const std::string& name) {
  constexpr int buttonsInLine = 5;
  constexpr float height = 50;
  if (place % buttonsInLine == 0) {
    SceneObject* line = SceneObject::New("Line", area.table->object);
    line->Add<CellRow>();
    for (int column = 0; column < buttonsInLine; ++column)
      SceneObject::New("Place", line)->localPosition.x = static_cast<float>(column);
    area.table->Add({line, {0, height}});
  }
  const auto& places = area.table->GetObject().back().TableObject->Children();
  return SceneObject::New(name, places[place % buttonsInLine].get())->template Add<Button>();
}
