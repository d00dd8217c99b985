/*
 * Declares the list of collection sheets, the window with the details of one sheet, their row
 * types and the tests for a sheet's state. The scene fills both windows from the same server
 * response and passes the index of the chosen sheet to the list.
 */
#pragma once
#include "net/messages/collect_file.hpp"
#include "scenes/lobby/collecting/collect_sheet_required_items_ui.hpp"
#include "scenes/lobby/runs.hpp"
#include "ui/lists/item_figures.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_long_press_button.hpp"

using Tarvex::Common::O::CollectFile::CollectSheet;
using Tarvex::Common::O::Response::CollectFileListResponse;

bool IsExpired(const CollectSheet& sheet);
bool IsFull(const CollectSheet& sheet);                   // there is nothing left to search for
bool IsFirstFree(const CollectFileListResponse& search);  // the day's first search, which costs nothing

// A row has two separate controls: the icon, through which the scene shows the reward, and the
// wider button, which selects the sheet or asks for a search and carries the state text.
struct CollectSheetItemUI : Component {
  static constexpr const char* Name = "CollectSheet";
  static constexpr float Height = 110;

  Child<TextMesh> itemName{this, "ItemName"};
  Child<UILongPressButton> iconButton{this, "Icon"};
  Child<ItemPicture> icon{iconButton, "Item"};
  Child<GradeFrame> grade{icon, ""};
  Child<ChipRarityEffect> rarityEffect{iconButton, "RarityEffect"};
  Child<UICommonButton> buttonItem{this, "ButtonItem"};
  Child<TextMesh> state{buttonItem, "Text"};
  Child<AtlasSprite> typeIcon{this, "TypeIcon"};
  Child<ItemFigures> figures{this, "Figures"};  // while it can still be won

  void SetNumber(int number);
};

// What can be collected.
class CollectSheetWindow : public ListWindow<CollectSheetItemUI> {
 public:
  CollectSheetWindow() { list.viewport->ScrollRange = {640, 450}; }
  void Show(const CollectFileListResponse& search);
  void Select(int sheet);
  // Valid after Show, for an index from 0 up to the number of sheets. An index outside that range
  // makes at() throw, a negative one included, since the cast turns it into a huge number.
  Ref<Parameter::Item::CommonData> RewardOf(int sheet) const { return rewards_.at(static_cast<std::size_t>(sheet)); }

 private:
  std::vector<Ref<Parameter::Item::CommonData>> rewards_;  // by sheet
  // -1 matches no row, so nothing is highlighted before the first Select.
  int selected_ = -1;
};

// Adds a name and a height for the list; the drawing and the pulse are inherited.
struct RequiredItemRow : CollectSheetRequiredItemsUI {
  static constexpr const char* Name = "RequiredItem";
  static constexpr float Height = 100;
};

// What a collection takes, and what a search for it is likely to bring.
class CollectSheetInfoWindow : public ListWindow<RequiredItemRow> {
 public:
  CollectSheetInfoWindow() { list.viewport->ScrollRange = {560, 300}; }
  void Show(const CollectFileListResponse& search, const CollectSheet& sheet, CounterDay day);
  void OnFrame() override;

 private:
  Child<TextMesh> time_{head, "TimeLeft"}, rate_{head, "Rate"}, exp_{head, "Exp"}, corran_{head, "Corran"};
  // Kept from the last Show, because OnFrame recomputes the time left from it.
  CounterDay day_;
};
