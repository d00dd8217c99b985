#pragma once
#include <climits>

#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_orders.hpp"
#include "ui/lists/item_ui.hpp"
#include "ui/ui_common_button.hpp"

// Items to look at or to pick, in tabs. A window of this kind consists of its tabs and of what its screen needs
// besides: see item_lists.hpp.
class ItemList : public CMotion::Possession {
 public:
  using Entry = Ref<ItemUIParameter>;
  struct Tab {
    std::string_view button;  // that opens it
    const char* title;
    bool (*holds)(const ItemUIParameter& entry);
    std::vector<Definition::Item::SortType> sorts;  // the sort button goes from one to the next
    ItemKeys (*order)(Definition::Item::SortType type);
  };

  Child<TextMesh> windowTitleText{this, "Title"}, topNumText{this, "Num"};
  Child<SceneObject> tabs{this, "Tabs"};  // hidden when there is only one
  Child<TextMesh> selectNumText{this, "SelectNum"};
  Child<UIButton> sortButton{this, "UIItemSortButton"};
  Child<TextMesh> sortTypeText{sortButton, "Text"};
  ScrollArea list{this, "List"};
  Template<ItemUI> cell{list.table, "Item"};

  std::vector<Entry> all;      // of every tab
  int maxSelectNum = INT_MAX;  // entries that can be picked at once
  bool picksOne = false;       // of which another choice takes the place
  std::function<void(const Entry& entry)> onDetail;
  std::function<void(const Entry& entry)> onChoose;  // a touch chooses the entry instead of picking it
  std::function<void()> onPick;

  void Fill(std::vector<Entry> entries);
  std::vector<Entry> Picked() const;
  Definition::Item::SortType SortOf(std::size_t tab) const;
  void SortOf(std::size_t tab, Definition::Item::SortType type);  // if the tab has it
  void OpenTab(std::size_t tab);
  void Redraw() {
    CountPicked();
    cells_.Refresh();
  }
  bool MessageControl(const std::string& message);  // false: it is for somebody else

  void OnBuilt() override;
  void OnActivated() override { SortInPlace(); }

 protected:
  virtual const std::vector<Tab>& Tabs() const = 0;
  virtual ItemUI::UIViewType View() const { return ItemUI::UIViewType::itemSale; }
  virtual bool IsProhibited(const ItemUIParameter& entry) const { return entry.ProhibitSale(); }
  virtual bool HasDetails(const ItemUIParameter&) const { return true; }  // for a long touch
  virtual void Count(ItemUIParameter& entry, int step) const { step > 0 ? entry.AddSaleNum() : entry.SubSaleNum(); }

 private:
  void Sort();
  void SortInPlace();  // the player finds the tab where he has left it
  void Pick(int cell, int step);
  void CountPicked();
  void Draw(ItemUI& row, int entry);

  CellList<ItemUI> cells_{list, cell};
  std::vector<Entry> shown_;
  std::vector<Handle<UICommonButton>> tabButtons_;
  std::vector<std::size_t> sorts_;  // by tab
  std::size_t tab_ = 0;
  bool isFull_ = false;
};
