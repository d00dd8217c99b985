#pragma once
#include <string>

#include "engine/text_mesh.hpp"
#include "net/messages/collect_file.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/ui_meter.hpp"

// An item that a collection wants, and how near the player is to it.
class CollectSheetRequiredItemsUI : public Component {
 public:
  using Item = Tarvex::Common::O::CollectFile::RequiredItem;

  void Setup(const Item& item);
  void ShowGain(const Item& item, int before);  // since a search; the bar pulses

  void OnFrame() override;

 private:
  Child<AtlasSprite> itemTypeIcon_{this, "TypeIcon"};
  Child<TextMesh> text_{this, "Text"};
  Child<UIMeter> uiMeter_{this, "Found"};
  bool isPulsing_ = false;
};
