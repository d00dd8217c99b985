/*
 * Shows goods in pages and a single item with its price. GoodsWindow keeps the whole list and
 * draws just the rows of the current page; the pager's first place plus the row leads back to the
 * entry.
 */
#include "scenes/lobby/market/goods_window.hpp"

#include <algorithm>

#include "content/text_database.hpp"

using Contents::Text::Database::GetString_UI;

void GoodsWindow::OnBuilt() {
  list.viewport->ScrollRange = {1150, 3.5f * GoodsRow::Height};
  ListWindow::OnBuilt();
  notFound->text = GetString_UI("myshop_notfound");
}

void GoodsWindow::Show(Goods goods, int perPage, ItemUI::UIViewType view) {
  goods_ = std::move(goods);
  perPage_ = perPage;
  view_ = view;
  notFound->object->SetActive(goods_.empty());
  list.Root()->SetActive(!goods_.empty());
  pager->TurnTo(0);
  ShowPage();
}

// The pager isn't set up again, so the list must have as many goods as before.
void GoodsWindow::ShowSorted(Goods goods) {
  goods_ = std::move(goods);
  rows.Refresh();
}

void GoodsWindow::ShowPage() {
  pager->Setup(goods_.size(), perPage_);
  // With 20 as the first place of the page, row 3 shows the goods at 23.
  rows.Show(static_cast<std::size_t>(std::max(pager->Count(), 0)), [this](GoodsRow& row, int i) {
    row.uiType = view_;
    Draw(row, *goods_[static_cast<std::size_t>(pager->First() + i)]);
  });
}

std::optional<std::size_t> GoodsWindow::Touched(std::string_view message) {
  if (pager->MessageControl(message)) {
    ShowPage();
    return {};
  }
  // A row that wasn't hit is below zero, so the larger number is the hit, if there is one.
  const int row = std::max(rows.Touched(message, "ButtonItem"), rows.Touched(message, "Icon"));
  if (row < 0) return {};
  return static_cast<std::size_t>(pager->First() + row);
}

void DealWindow::OnBuilt() {
  constexpr int longest = 12;  // a price and its tax can be worked out whatever is typed
  Possession::OnBuilt();
  for (auto& button : {count->less, count->more}) button->object->name += "0";
  count->min = 1;
  count->caption = "× ";
  priceField->letterMax = longest;
  priceField->keyboard.kind = KeyboardKind::Number;
  premium->text = GetString_UI("myshop_dialog_t_10");
}

void DealWindow::Setup(const ItemUIParameter& entry, bool isMembersOnly) {
  details->Show(entry.item, {.count = entry.maxSaleNum});
  premium->object->SetActive(isMembersOnly);
  count->value = 1;
  // At least 1, even if the entry says 0; the field for the count is then hidden.
  count->max = std::max(entry.maxSaleNum, 1);
  count->object->SetActive(count->max > 1);
  count->Show();
}
