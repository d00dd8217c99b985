/*
 * Declares the seller's three windows. The two item lists steer the common list by overriding its
 * view, tabs and prohibition, while SalesWindow has rows of its own kind.
 */
#pragma once
#include "model/my_shop.hpp"
#include "ui/lists/item_list.hpp"
#include "ui/lists/list_window.hpp"

// What the player may put on sale.
class GoodsToSellWindow : public ItemList {
 public:
  // Setup doesn't clear it, so the last choice stays until the next one.
  Entry chosen;

  void Setup(int freeOffers);
  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::myshopDisplay; }
  const std::vector<Tab>& Tabs() const override;
  // The answer is the same for all items. Until Setup has run the count is 0, and everything is
  // prohibited.
  bool IsProhibited(const ItemUIParameter&) const override { return freeOffers_ <= 0; }

  int freeOffers_ = 0;
};

// What he has on sale, to take some of it back.
class OwnOffersWindow : public ItemList {
 public:
  Child<UICommonButton> decide{this, "UIDecideButton"};
  Entry viewed;

  void Setup(std::vector<Entry> offers, int most);
  void OnBuilt() override;

 private:
  ItemUI::UIViewType View() const override { return ItemUI::UIViewType::myshopWithdraw; }
  const std::vector<Tab>& Tabs() const override;
  // Taking back needs no free offer.
  bool IsProhibited(const ItemUIParameter&) const override { return false; }
};

struct SaleRow : Component {
  static constexpr const char* Name = "Sale";
  // SalesWindow makes its scroll range three of these high, 375.
  static constexpr float Height = 125;

  Child<TextMesh> date{this, "Date"}, item{this, "Item"}, corran{this, "Corran"}, collected{this, "Collected"};

  void Show(const Parameter::MyShop::SalesInfo& sale);
};

// What others have bought.
class SalesWindow : public ListWindow<SaleRow> {
 public:
  Child<TextMesh> sum{this, "Sum"};
  Child<UICommonButton> decide{this, "UIDecideButton"};

  // To be filled before Show, which takes only the money as an argument.
  std::vector<Parameter::MyShop::SalesInfo> sales;

  void Show(int64_t waiting);  // money
  void OnBuilt() override;
};
