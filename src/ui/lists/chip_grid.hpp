#pragma once
#include "ui/lists/cell_list.hpp"
#include "ui/lists/chip_card.hpp"
#include "ui/lists/chip_sort_panel.hpp"

// Chips to choose from: the base of all windows that list chips. Each says how many stand side by side, what it marks
// and what a touch does.
//   class ScratchChipWindow : public ChipGrid {};  // a touch tells onSelect, a long one onDetail
class ChipGrid : public CMotion::Possession {
 public:
  using Chip = Parameter::Item::Chip::BaseData;
  using Cells = CellList<ChipPalette>;
  using Entries = NewChipSortWindow::Entries;
  using Callback = std::function<void(const Ref<Chip>&)>;
  enum class SwitchType { None, Material, Regular };

  Child<CMotion::Possession> front{this, "ChipListParent"};  // changes places with the panel
  Child<TextMesh> windowTitle{front, "Title"}, numText{front, "Num"}, sortTypeText{front, "SortType"};
  // While a filter is on, one button leads to the panel and another takes it away.
  Child<UIButton> filterOff{front, "Filter_Off"}, sorting{front, "Filter", Hidden},
      filterOn{front, "Filter_On", Hidden};
  Child<UIButton> detailOn{front, "UIDetailOnButton", Hidden}, detailOff{front, "UIDetailOffButton"};
  Child<UICommonButton> switching{front, "UISwitchingButton", Hidden};  // between regular chips and material
  Child<TextMesh> switchingText{switching, "Text"};
  ScrollArea list{front, "List"};
  Template<ChipPalette> card{list.table, "ChipPaletteIcon"};

  Callback onSelect, onDetail;
  std::function<void()> onRelease, onReleaseAll;    // the button in the first place
  std::function<void(SwitchType wanted)> onSwitch;  // the other list
  std::function<void(bool isOpen)> onPanel;         // the screen hides what would lie over the panel

  // Which panel sorts the list, and under which scene its choice is kept. Without one it stays as it comes.
  template <class Panel = NewChipSortWindow>
  Panel* SetupChipSortFilterInfo(Definition::Item::SortFilterScene scene) {
    Panel* panel = dynamic_cast<Panel*>(panel_.Get());
    if (!panel) panel = SceneObject::New("SortFilter", object)->Add<Panel>();
    UsePanel(*panel, scene);
    return panel;
  }
  virtual void SetupParameters(const std::vector<Ref<Chip>>& chips);
  void Sort();    // again, and from the top
  void Redraw();  // what can be seen
  void UseSwitchButton(SwitchType shown);
  void ClosePanel();  // at once, when the player leaves the list with the panel open; what he hasn't confirmed is lost
  bool MessageControl(const std::string& message);  // false: it is for somebody else

  void OnBuilt() override;
  void OnActivated() override { SortInPlace(); }

 protected:
  virtual Cells::Shape GetShape() const { return {.columns = 5}; }
  virtual void Mark(ChipPaletteParameter&) const {}  // what the list says about a chip, whenever it is drawn
  virtual void Draw(ChipPalette& card, ChipPaletteParameter& entry);
  virtual void OnTouch(ChipPaletteParameter& entry);
  virtual void OnLongTouch(ChipPaletteParameter& entry);

  Entries all_, shown_;
  ChipPalette::Limits limits_ = ChipPalette::Limits::None;

 private:
  void UsePanel(NewChipSortWindow& panel, Definition::Item::SortFilterScene scene);
  void SortInPlace();  // the player finds the list where he has left it
  void OpenPanel(bool isOpen);
  Task CoOpenPanel(bool isOpen);

  Cells cells_{list, card};
  Handle<NewChipSortWindow> panel_;
  Ticket change_;
  SwitchType switchType_ = SwitchType::None;
  bool isPanelOpen_ = false, isDispSimpleDetail_ = false;
};

// "possession 53/50", the first number red when it is above the second.
std::string PossessionText(int count, int capacity, const std::string& key = "possess_num");
