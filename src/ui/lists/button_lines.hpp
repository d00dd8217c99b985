#pragma once
#include <string>

#include "ui/lists/cell_list.hpp"

// Puts another button into an area that shows them in lines. The place counts those that are there.
template <class Button>
Button* AddButton(ScrollArea& area, std::size_t place, const std::string& name) {
  constexpr int buttonsInLine = 5;
  constexpr float height = 50;
  const std::size_t column = place % buttonsInLine;
  if (column == 0) {
    SceneObject* line = SceneObject::New("Line", area.table->object);
    line->Add<CellRow>();
    area.table->Add({line, {0, height}});
  }
  SceneObject* object = SceneObject::New(name, area.table->GetObject().back().TableObject);
  object->localPosition.x = static_cast<float>(column);
  return object->template Add<Button>();
}
