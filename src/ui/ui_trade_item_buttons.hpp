#pragma once
#include "model/item/trade_item_sort_filter.hpp"
#include "ui/ui_common_button.hpp"

// Buttons of the trading screens' sort and filter window, which reads what they stand for.
class UITradeItemFilterButton : public UICommonButton {
 public:
  Definition::Item::MainFilterType mainType = Definition::Item::MainFilterType::None;  // the criterion that counts
  Parameter::Item::TradeItemFilterInfo criteria;
};

class UITradeItemSortButton : public UICommonButton {
 public:
  Parameter::Item::TradeItemSortInfo info;
};
