#pragma once
#include "scenes/lobby/market/step_field.hpp"
#include "ui/details/item_detail.hpp"
#include "ui/lists/item_ui.hpp"
#include "ui/lists/list_window.hpp"
#include "ui/lists/pager.hpp"
#include "ui/ui_text_field.hpp"

struct GoodsRow : ItemUI {
  static constexpr const char* Name = "Item";
  static constexpr float Height = 110;
};

// Goods of the market in pages, of which the player touches one.
class GoodsWindow : public ListWindow<GoodsRow> {
 public:
  using Goods = std::vector<Ref<ItemUIParameter>>;

  Child<UICommonButton> sortButton{head, "UIItemSortButton"};
  Child<TextMesh> notFound{this, "NotFound", Hidden};
  Child<Pager> pager{this, "Pager"};

  void Show(Goods goods, int perPage, ItemUI::UIViewType view);  // from the first page
  void ShowSorted(Goods goods);                                  // in another order; the page stays
  // The place of the goods that were touched; it turns pages too.
  std::optional<std::size_t> Touched(std::string_view message);
  void OnBuilt() override;

 protected:
  virtual void Draw(GoodsRow& row, const ItemUIParameter& entry) { row.Setup(entry); }

 private:
  void ShowPage();

  Goods goods_;
  int perPage_ = 1;
  ItemUI::UIViewType view_{};
};

// One item with its price, to buy or to sell.
struct DealWindow : CMotion::Possession {
  Child<ItemDetail> details{this, "ItemDetail"};
  Child<SceneObject> deal{this, "Deal"};
  Child<TextMesh> price{deal, "Price"};
  Child<UITextField> priceField{deal, "PriceTextField"};
  Child<StepField> count{deal, "Count"};
  Child<TextMesh> total{deal, "Total"};
  Child<TextMesh> premium{deal, "Premium", Hidden};
  Child<UICommonButton> prices{this, "UIMarketPriceButton"}, decide{this, "UIPurchaseButton"};

  void OnBuilt() override;
  void Setup(const ItemUIParameter& entry, bool isMembersOnly);
};
