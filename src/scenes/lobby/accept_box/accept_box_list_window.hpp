#pragma once
#include "scenes/lobby/accept_box/accept_box_entries.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/pager.hpp"
#include "ui/lists/reward_item.hpp"
#include "ui/ui_halvard_item_icon.hpp"
#include "ui/ui_toggle_button.hpp"

struct AcceptBoxListUI : Component {
  static constexpr const char* Name = "Entry";
  static constexpr float Height = 100;

  Child<UIToggleButton> checkButton{this, "CheckButton"};
  Child<RewardItem> item{this, "Item"};
  Child<TextMesh> itemName{this, "Name"}, subjectText{this, "Subject"}, dateText{this, "Date"};
  Child<TextMesh> abilities{this, "Abilities"};  // of equipment, for players who can use them
  Child<TextMesh> allSaleIcon{this, "AllSale", Hidden};
  Child<UIHalvardItemIcon> uiHalvardItemIcon{this, "Halvard"};
  Child<TextMesh> halvardOnlyItemIcon{this, "HalvardOnly", Hidden};  // this game has no use for it

  void SetNumber(int number) { checkButton->object->name += std::to_string(number); }
  void Show(const AcceptBoxEntry& entry, bool isChecked, bool canCheck);
};

// The list of the accept box under its tabs, twenty entries to a page.
class AcceptBoxListWindow : public ListWindow<AcceptBoxListUI> {
 public:
  enum class TabType { Receive, Sale, AllSale, Recycle };
  static constexpr int MAX_VIEW_ITEM = 20;

  Children<UICommonButton> tabs{head, "Tab", 4};
  Child<Badge> allSaleItemNum{tabs[static_cast<std::size_t>(TabType::AllSale)], "Count"};  // that are marked for it
  Child<UICommonButton> sortButton{head, "UISortButton"};
  Child<TextMesh> sortTypeText{sortButton, "Text"}, receiveNumText{head, "Num"};
  Child<TextMesh> noTableText{this, "Nothing", Hidden};
  Child<Pager> pager{this, "Pager"};
  Child<UICommonButton> receiveButton{this, "ReceiveButton"}, pointReceiveButton{this, "PointReceiveButton"};
  Child<UICommonButton> receiveInBulkButton{this, "ReceiveInBulkButton"};
  Child<UICommonButton> allSelectButton{this, "AllSelectButton"}, saleButton{this, "SelectSellButton"};
  Child<UICommonButton> allSaleButton{this, "AllSellButton"};

  AcceptBoxInfoContainer box;

  void Setup(const std::vector<AcceptBoxEntry::AcceptBoxParams>& records);
  void Show();
  void SwitchShow(TabType tab);
  void Remove(const std::vector<int64_t>& ids);
  void Sort();  // in the next order

  TabType Tab() const { return tab_; }
  const AcceptBoxEntries& Selected() const { return selected_; }  // in the order of their choice
  AcceptBoxEntries Page() const;
  void ClearSelected() { selected_.clear(); }
  void SelectPage();
  bool Toggle(std::string_view message);  // the check box that has sent it

  void OnBuilt() override;

 private:
  using SortType = AcceptBoxInfoContainer::SortType;
  void Select();
  void ShowButtons();

  TabType tab_ = TabType::Receive;
  std::array<SortType, 3> sorts_{};  // by tab
  AcceptBoxEntries shown_, selected_;
};
