#pragma once
#include "scenes/lobby/accept_box/accept_box_entries.hpp"
#include "scenes/lobby/shops/products.hpp"
#include "state/room_for_goods.hpp"
#include "ui/lists/list_window.hpp"

struct AcceptBoxTradeRow : TradeItemUI {
  Child<UICommonButton> trade{this, "UITradeButton"};

  void SetNumber(int number) { trade->object->name += std::to_string(number); }
};

// Products for which the player gives entries of the accept box.
class TradeWindow : public ListWindow<AcceptBoxTradeRow> {
 public:
  using Reply = Tarvex::Common::O::Response::AcceptBoxItemsResponse;
  using AutoSellSetting = Tarvex::Common::O::Quest::AutoSellSetting;

  Child<UICommonButton> exclusion{head, "UITradeExclusionButton"};

  void Setup(Ref<Reply> reply);

  // Trades as often as the entries allow. True: the box has changed.
  TaskOf<bool> CoTrade(int product, AcceptBoxEntries box);
  Task CoChooseExclusion();  // what is spared

  void OnBuilt() override;

 private:
  AcceptBoxEntries Candidates(const RecycleShop::Condition& condition, const AcceptBoxEntries& box) const;
  bool IsSpared(const AcceptBoxEntry& entry) const;

  Ref<Reply> reply_;
  std::vector<Ref<RecycleShop::Product>> products_;
  AutoSellSetting setting_;
};
