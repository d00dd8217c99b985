/*
 * Fills a scroll area with names, cloning a template row for each and adding it to the table.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/text_mesh.hpp"
#include "ui/dialog/scroll_area.hpp"

// A list of names in a dialog.
struct NameList : ScrollArea {
  using ScrollArea::ScrollArea;
  struct Row : Component {
    Child<TextMesh> text{this, "Text"};
  };
  Template<Row> row{table, "DialogItem"};

  // Rows are only added: a second call puts its names after those of the first.
  void Show(const std::vector<std::string>& names) {
    for (auto& name : names) {
      Row* item = row.Instantiate(table->object);
      item->text->text = name;
      table->Add({item->object, {540, 40}});
    }
  }
};
