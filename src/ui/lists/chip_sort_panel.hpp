#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/text_mesh.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/lists/chip_orders.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_chip_list_buttons.hpp"

// What the player sorts and filters a chip list with. Each list has its scene, under which the choice is kept for the
// character. A change holds when the player confirms it, and is dropped when he returns.
class NewChipSortWindow : public CMotion::Possession,
                          public IUIChipSortButtonHandler,
                          public IUIChipFilterButtonHandler {
 public:
  using Entries = std::vector<Ref<ChipPaletteParameter>>;

  Child<TextMesh> sortTitle{this, "SortTitle", [](TextMesh& part) { part.text = "Sort by"; }};
  ScrollArea sorts{this, "Sorts"};
  Child<TextMesh> filterTitle{this, "FilterTitle", [](TextMesh& part) { part.text = "Show only"; }};
  ScrollArea filters{this, "Filters"};
  Child<UIButton> filterOff{this, "Filter_Off"}, filterOn{this, "Filter_On"};
  Child<UICommonButton> returnButton{this, "UISortReturnButton"}, decideButton{this, "UISortDecisionButton"};

  std::function<void(bool doSort)> CloseWindowCallback;

  void Initialize(Definition::Item::SortFilterScene scene);
  Entries Apply(const Entries& all) const;  // what passes the filter, in order
  virtual std::string GetSortTitle() const;
  Definition::Item::NewChipSortType SortType() const { return sortInfo.sortType; }
  virtual bool IsFilterOn() const { return filterInfo.IsSetFlg(); }

  void MessageControl(const std::string& message);
  void ClearFilter();  // for good
  void Restore();      // the choice that is kept
  void SortButtonOnClick(const Parameter::Item::ChipSortInfo& info) override;
  void FilterButtonOnClick(const Parameter::Item::ChipFilterComplementInfo& info) override;

  void OnBuilt() override;

 protected:
  virtual void Load();
  virtual void Save();
  virtual bool Passes(const Parameter::Item::Chip::BaseData& chip) const { return filterInfo.FilterCheck(chip); }
  virtual ChipKeys Order() const { return OrderOf(sortInfo); }
  virtual void Toggle(const Parameter::Item::ChipFilterComplementInfo& info) { filterInfo.ChangeStatus(info); }
  virtual bool IsChosen(const Parameter::Item::ChipFilterComplementInfo& info) const {
    return filterInfo.IsHitFlg(info);
  }
  virtual void ResetFilter() { filterInfo.FlagReset(); }
  void AddSort(const std::string& name, const Parameter::Item::ChipSortInfo& info);
  void AddFilter(const std::string& name, const Parameter::Item::ChipFilterComplementInfo& info);

  Parameter::Item::ChipSortInfo sortInfo;

 private:
  void Refresh();
  void Close(bool doSort);

  Definition::Item::SortFilterScene scene_ = Definition::Item::SortFilterScene::None;
  Parameter::Item::ChipDefaultFilterInfo filterInfo;
  std::vector<Handle<UIChipSortButton>> sortButtons_;
  std::vector<Handle<UIChipFilterButton>> filterButtons_;
};

// That of the older lists, which break ties differently.
class ChipSortFilter : public NewChipSortWindow {
 public:
  // Of the chips that can be children of this one, only its element.
  void SetElementFilter(const Parameter::Item::Chip::BaseData& parent);
  Definition::Item::ChipSortType Chosen() const { return sortInfo.GetOldSortType(); }
  void Choose(Definition::Item::ChipSortType type);  // as if the player had confirmed it

 protected:
  ChipKeys Order() const override { return OrderOf(sortInfo.GetOldSortType()); }
};

// That of the chips to awaken, which can also be filtered by what the materials allow. The character has one choice for
// all lists.
class ChipAwakeSortFilterWindow : public NewChipSortWindow {
 public:
  void SetDecisionList(std::vector<Parameter::Item::ChipAwakeFilterDecisionMethod> decisions) {
    filter_.decisionList = std::move(decisions);
  }
  std::string GetSortTitle() const override;
  bool IsFilterOn() const override { return filter_.IsSetFlg(); }

  void OnBuilt() override;

 protected:
  void Load() override;
  void Save() override;
  bool Passes(const Parameter::Item::Chip::BaseData& chip) const override { return filter_.FilterCheck(chip); }
  ChipKeys Order() const override { return AwakeOrderOf(sortInfo); }
  void Toggle(const Parameter::Item::ChipFilterComplementInfo& info) override { filter_.ChangeStatus(info); }
  bool IsChosen(const Parameter::Item::ChipFilterComplementInfo& info) const override { return filter_.IsHitFlg(info); }
  void ResetFilter() override { filter_.FlagReset(); }

 private:
  Parameter::Item::ChipAwakeFilterInfo filter_;
};
