#pragma once
#include <cstdint>

#include "scenes/lobby/shops/giving_windows.hpp"
#include "scenes/lobby/shops/products.hpp"
#include "ui/lists/item_list.hpp"

// An exchange as the player puts it together from several lists. A product is given for a number of goods; who gives
// more gets it more often.
struct Trade {
  using Goods = std::vector<Ref<GivenGoods::Item>>;

  Ref<RecycleShop::Product> product;
  Goods offered;  // what the player has that it takes
  GivenGoods given;

  int Held() const;  // pieces of what is offered
  int Orders() const { return given.Sum() / product->Requested(); }
  bool IsComplete() const { return given.Sum() > 0 && given.Sum() % product->Requested() == 0; }
  int Missing() const { return product->Requested() - given.Sum() % product->Requested(); }  // to the next exchange
  int64_t Most() const;                                                                      // that can be given
  int Room() const;
  bool IsFull() const { return Room() <= 0; }

  // Completes an exchange with what a list shows.
  bool CanRecommend(const Goods& goods) const;
  void Recommend(const Goods& goods);
};

// Chips to trade, beside the tabs for the other lists.
class ChipRecycleShopWindow : public GivingChipWindow {
 public:
  Trade::Goods Recommended() const;  // that nobody has ground yet
  void OnBuilt() override;

 protected:
  Cells::Shape GetShape() const override { return {.columns = 4}; }
};

// Items to trade.
class ItemRecycleShopWindow : public ItemList {
 public:
  Child<UICommonButton> filter{this, "Filter"}, filterOn{this, "Filter_On", Hidden};  // the second takes it away
  Child<TextMesh> order{this, "Order"}, nothing{this, "Nothing", Hidden};

  void Setup(Ref<Trade> trade);  // as the player sorts and filters them; what he doesn't see any more isn't given
  void ClearFilter();            // nothing of the list is given then
  void ShowGiven();
  void Take();                       // what he has picked
  Trade::Goods Recommended() const;  // in order, but what the player has ground comes last
  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::recycleMyItem; }
  const std::vector<Tab>& Tabs() const override;
  bool IsProhibited(const ItemUIParameter& entry) const override;
  void Count(ItemUIParameter& entry, int step) const override;

  Ref<Trade> trade_;
};

// What the player gets and for what, and the way to all lists.
class RecycleShopFooterBar : public CMotion::Possession {
 public:
  enum Tab { Chips, Material, Items };

  Child<TextMesh> productTradeInfoText{this, "Product"}, haveNumText{this, "YouHave"}, restNumText{this, "Rest"};
  Children<UICommonButton> tabs{this, "Tab", 3};
  Child<UICommonButton> uiAllSelectButton{this, "UIAllSelectButton"};

  static Tab TabOf(const Ref<GivenGoods::Item>& item);
  void Show(const Trade& trade, const std::string& gain, Tab tab, const Trade::Goods& shown);
  std::optional<Tab> Touched(std::string_view message) const;

  void OnBuilt() override;
};
