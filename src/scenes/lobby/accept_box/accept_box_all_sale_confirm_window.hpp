#pragma once
#include "engine/text_mesh.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/scroll_area.hpp"

// Everything that is to be sold at once, and what it brings.
class AcceptBoxAllSaleConfirmWindow : public Component {
 public:
  void Setup(const DialogManager::AcceptBoxAllSaleConfirmDialog& pattern);

 private:
  struct Line : Component {
    Child<TextMesh> text{this, "Text"};
  };
  Child<TextMesh> message_{this, "Message"}, corranValue_{this, "Corran"};
  ScrollArea items_{this, "Items"};
  Template<Line> line_{items_.table, "Line"};
};
