#pragma once
#include "engine/text_mesh.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/scroll_area.hpp"

// The rules that are about to be saved, a paragraph for each kind of item.
class AutoSaleSettingSaveWindow : public Component {
 public:
  void Setup(const DialogManager::AutoSaleSettingSaveDialog& pattern);

 private:
  struct SaveCheckEquipSetting : Component {
    Child<TextMesh> title{this, "Title"}, conditions{this, "Conditions"}, exclusionSetting{this, "Kept"};
  };
  ScrollArea settings_{this, "Settings"};
  Template<SaveCheckEquipSetting> setting_{settings_.table, "Setting"};
};
