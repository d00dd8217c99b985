#include "scenes/lobby/scratch/scratch_top_window.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"

void ScratchListWindow::Show(std::vector<Entry> entries, int chosen) {
  list_.viewport->ScrollRange = {360, 504};
  rows_.Build({.rows = 8, .space = {0, 72}});
  const auto count = entries.size();
  rows_.Show(count, [entries = std::move(entries), chosen](Shortcut& cell, int i) {
    const Entry& entry = entries[static_cast<std::size_t>(i)];
    cell.name->text = entry.name;
    cell.mark->text = entry.mark;
    cell.count->text = entry.count;
    cell.button->ShowChosen(i == chosen);
  });
  list_.viewport->ChangeScrollPositionToIndex(chosen);
}

void ScratchOfferWindow::OnBuilt() {
  Possession::OnBuilt();
  LabelWith(*left, "<");
  LabelWith(*right, ">");
}

void ScratchOfferWindow::Show(const Offer& offer) {
  title_->text = offer.title;
  text_->text = offer.text;
  banner_->SetUpBanner(offer.bannerFolder, {offer.banner});
  for (std::size_t i = 0; i < prices_.size(); ++i) {
    PriceCard& card = *prices_[i];
    card.object->SetActive(i < offer.prices.size());
    if (i >= offer.prices.size()) continue;
    const Price& price = offer.prices[i];
    card.price->object->name = price.unit;
    card.price->text = Format("{0:N0}", price.price);
    card.mark->text = price.mark;
    card.button->object->name = price.button;
    card.button->Enable(price.isOffered);
    card.count->text = Format("× {0}", price.count);
  }
}

int ScratchOfferWindow::PriceOf(std::string_view message) const {
  for (std::size_t i = 0; i < prices_.size(); ++i)
    if (prices_[i]->object->IsActive() && prices_[i]->button->Sent(message)) return static_cast<int>(i);
  return -1;
}

SceneObject* ScratchOfferWindow::ButtonOf(std::string_view name) const {
  const int place = PriceOf(name);
  return place < 0 ? nullptr : prices_[static_cast<std::size_t>(place)]->button->object;
}

void Label(UICommonButton& button, const std::string& key) {
  LabelWith(button, Contents::Text::Database::GetString_UI(key));
}
void LabelWith(UICommonButton& button, const std::string& text) { Child<TextMesh>(&button, "Text")->text = text; }
