#pragma once
#include "model/item/chip_sort_filter.hpp"
#include "ui/ui_common_button.hpp"

// What the window of a chip list does with its buttons.
class IUIChipFilterButtonHandler {
 public:
  virtual ~IUIChipFilterButtonHandler() = default;
  virtual void FilterButtonOnClick(const Parameter::Item::ChipFilterComplementInfo& info) = 0;
};
class IUIChipSortButtonHandler {
 public:
  virtual ~IUIChipSortButtonHandler() = default;
  virtual void SortButtonOnClick(const Parameter::Item::ChipSortInfo& info) = 0;
};

// After their click, these buttons hand what they stand for to the handlers on another object.
template <class Info, class Handler, void (Handler::*Receive)(const Info&)>
class ListButton : public UICommonButton {
 public:
  Info info;
  Handle<SceneObject> listenerObj;

  void OnClick() override {
    if (!bEnable) return;
    UICommonButton::OnClick();
    if (!listenerObj) return;
    for (Handler* handler : listenerObj->GetAll<Handler>()) (handler->*Receive)(info);
  }
};
class UIChipFilterButton : public ListButton<Parameter::Item::ChipFilterComplementInfo, IUIChipFilterButtonHandler,
                                             &IUIChipFilterButtonHandler::FilterButtonOnClick> {};
class UIChipSortButton : public ListButton<Parameter::Item::ChipSortInfo, IUIChipSortButtonHandler,
                                           &IUIChipSortButtonHandler::SortButtonOnClick> {};
