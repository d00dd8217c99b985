// A shop's list, from the first look to the decision.
#include <algorithm>

#include "base/change.hpp"
#include "base/format.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/shops/exchange_visit.hpp"
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"

using RecycleShop::ConditionGroupType;
using RecycleShop::Product;
using RecycleShop::Shop;

namespace {
// The products of a shop. The player may have chosen one.
class TradeShopWindow : public CMotion::Possession {
 public:
  Child<TextMesh> windowTitleText{this, "Title"}, pointText{this, "Points"};
  Child<UICommonButton> viewChange{this, "UIViewChangeButton"};

  // The choice is stored before anything is drawn, because the cells compare their product with
  // it. Only another shop than last time builds the list anew; otherwise the cells are refreshed
  // where they are.
  void Show(const Ref<Shop>& shop, const Ref<Product>& selected) {
    windowTitleText->text = shop->info.shopName;
    pointText->text = RecycleShop::BalanceText(shop->info);
    selected_ = selected;
    const bool isNew = ChangeTo(shop_, shop);
    isNew ? List() : Redraw();
  }
  // Without a product nothing in the list was touched, and isLong is false then.
  struct Touch {
    Ref<Product> product;
    bool isLong = false;
  };
  virtual Touch Touched(std::string_view message) const = 0;

 protected:
  virtual void List() = 0;  // from the top
  virtual void Redraw() = 0;

  Ref<Shop> shop_;
  Ref<Product> selected_;
};

template <class Cell>
class ProductCells : public TradeShopWindow {
 public:
  // A message carries the number of a cell, not of a product. EntryOf translates it, and a
  // negative entry means that the cell stands for no product, so the search goes on.
  Touch Touched(std::string_view message) const override {
    for (const char* control : Cell::Controls)
      if (const auto touch = TouchOf(message, control))
        if (const int entry = cells_.EntryOf(touch->number); entry >= 0)
          return {shop_->products[static_cast<std::size_t>(entry)], touch->isLong};
    return {};
  }
  void OnBuilt() override {
    Possession::OnBuilt();
    cells_.Build(Cell::Shape);
  }

 protected:
  void List() override {
    // The callback reads shop_ and selected_ when a cell is drawn, so Refresh shows a new choice
    // without listing again.
    cells_.Show(shop_->products.size(), [this](Cell& cell, int i) {
      const auto& product = shop_->products[static_cast<std::size_t>(i)];
      cell.Show(*product, product == selected_);
    });
  }
  void Redraw() override { cells_.Refresh(); }

 private:
  ScrollArea list_{this, "List"};
  Template<Cell> cell_{list_.table, Cell::Name};
  CellList<Cell> cells_{list_, cell_};
};

struct TradeItemRow : TradeItemUI {
  static constexpr const char* Controls[]{"ButtonItem", "Icon"};
  static constexpr CellList<TradeItemRow>::Shape Shape{.rows = 5, .space = {900, Height}};

  Child<UICommonButton> itemButton{this, "ButtonItem"};

  // Each row gets its own control names, such as ButtonItem3 for number 3, which start with the
  // names in Controls. The number is appended, so a second call would give ButtonItem33.
  void SetNumber(int number) {
    for (UIButton* button : {static_cast<UIButton*>(&*itemButton), static_cast<UIButton*>(&*iconButton)})
      button->object->name += std::to_string(number);
  }
  void Show(const Product& product, bool isSelected) {
    Setup(product);
    itemButton->ShowChosen(isSelected);
    itemButton->Write(isSelected ? "✓" : "Choose");
  }
};
class TradeShopDetailViewWindow : public ProductCells<TradeItemRow> {};

struct TradeItemIcon : Component {
  static constexpr const char* Name = "TradeItemIcon";
  static constexpr const char* Controls[]{Name};
  static constexpr CellList<TradeItemIcon>::Shape Shape{.columns = 5};

  Child<UILongPressButton> button{this, ""};
  Child<ItemIcon> icon{this, ""};
  Child<TextMesh> itemName{this, "Name"}, stackNum{this, "Number"};

  void Show(const Product& product, bool isSelected) {
    product.ShowOn(*icon);
    constexpr int most = 999;
    // Only stacks of more than one piece get a number, and 1500 pieces are shown as ×999.
    const bool isStack = product.goods->Kind == Definition::Item::KindID::Stack && product.number > 1;
    stackNum->text = isStack ? Format("×{0}", std::min<int>(product.number, most)) : "";
    itemName->text = LobbyUtility::GetMultiLineName(product.goods->Name, 10);
    // The plain colour has to be set as well, since a cell that was chosen before is drawn again.
    button->Paint(isSelected ? UICommonButton::ChosenColor : Color());
  }
};
class TradeShopIconViewWindow : public ProductCells<TradeItemIcon> {
 public:
  Child<TradeItemUI> selected{this, "Selected"};  // or the first one

 private:
  void Redraw() override {
    ProductCells::Redraw();
    selected->object->SetActive(!shop_->products.empty());
    // With nothing chosen the panel describes the first product; an empty shop has none, so
    // front() must not be reached.
    if (!shop_->products.empty()) selected->Setup(selected_ ? *selected_ : *shop_->products.front());
  }
  // The base class fills the cells but knows nothing of the panel, which Redraw sets up.
  void List() override {
    ProductCells::List();
    Redraw();
  }
};

Task CoDecide(ExchangeVisit& visit, Ref<Shop> shop, Ref<Product> product) {
  constexpr int rareEnemyPoint = 44;  // the shop that takes all chips of rare enemies at once
  const auto type = RecycleShop::GetConditionGroupType(product->Price());
  // Being sold out comes first, whatever the price is. A negative number isn't caught here, as it
  // stands for no limit.
  if (product->exchangeableNum == 0)
    co_await Tell("rshop_dialog_t_05", "rshop_dialog_b_05");
  else if (type == ConditionGroupType::Point)
    co_await CoTradePoints(visit, product);
  else if (type == ConditionGroupType::RaidChip && product->shopId == rareEnemyPoint)
    co_await CoTradeRareEnemies(visit, shop, product);
  else
    co_await CoTradeGoods(visit, shop, product);
}

bool HasDetails(const Parameter::Item::CommonData& goods) {
  using enum Definition::Item::KindID;
  for (auto kind : {Weapon, Costume, Addon, Parts, PetEgg, Gadget, Chip})
    if (goods.Kind == kind) return true;
  return false;
}
}  // namespace

// Each round shows the window for the current view, waits for one press and acts on it. Both
// windows live as long as the visit to this shop, so each keeps its list when the player switches,
// and the choice is shared by them.
Task CoBrowse(ExchangeVisit& visit, Ref<Shop> shop) {
  LobbyCorranShopScene& screen = visit.screen;
  const Child<TradeShopDetailViewWindow> details{screen.world2D, "TradeShopDetailViewWindow", Hidden};
  const Child<TradeShopIconViewWindow> icons{screen.world2D, "TradeShopIconViewWindow", Hidden};
  // A reference into the saved user data: changing it changes the setting itself. Zero means the
  // detailed rows, anything else the icons.
  int32_t& hidesDetails = Global::system->UserData.storage.recycleShopViewType;
  Ref<Product> selected;
  for (;;) {
    const Handle<TradeShopWindow> window =
        hidesDetails == 0 ? Handle<TradeShopWindow>(details) : Handle<TradeShopWindow>(icons);
    screen.SetGuideMessage("mshop_guide_03");
    screen.decide->object->SetActive(true);
    screen.decide->Enable(selected != nullptr);
    // Done in every round, so that the balance and the cells are up to date after a trade.
    window->Show(shop, selected);
    co_await screen.CoOpenWindow(window);
    const Press press = co_await screen.presses.CoNext();
    // CoGo never returns, so the press isn't looked at any further.
    if (press.IsLeave()) co_await screen.CoGo();
    if (screen.returnButton->Sent(press)) break;
    const auto [touched, isLong] = window->Touched(press);
    // A long touch always comes with a product, so the goods can be read here. Kinds without a
    // details page only make the error sound.
    if (isLong && !HasDetails(*touched->goods)) {
      Global::mainAudio->System_InterfaceError();
      continue;
    }
    if (window->viewChange->Sent(press)) {
      hidesDetails = hidesDetails == 0;
      Global::system->UserData.Save();
    } else if (isLong) {
      const auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(touched->goods);
      chip ? co_await CoShowChip(chip, {.isImpossibleLock = true})
           : co_await CoShowItem(touched->goods, {.count = touched->number});
    } else if (selected && (screen.decide->Sent(press) || touched == selected)) {
      co_await CoDecide(visit, shop, selected);
    } else if (touched) {
      selected = touched;
    }
  }
}
