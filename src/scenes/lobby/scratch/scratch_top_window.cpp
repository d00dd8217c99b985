/*
 * Builds the list of scratches and the offer for the chosen one, with its pages of banners,
 * bonuses and price cards. When the player turns a page, the table sends a scene message that ends
 * in the page's number, and PageOf reads it back. PriceOf asks the visible cards which one was
 * pressed; its answer is an index into the prices of the last offer passed to Show, so it must be
 * used with that same offer.
 */
#include "scenes/lobby/scratch/scratch_top_window.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "framework/scene/scene.hpp"

namespace {
constexpr char PageMessage[] = "ScratchPage";
}

void ScratchListWindow::Show(const std::vector<Entry>& entries, int chosen) {
  // The position is taken before the rows are built anew and put back afterwards, so the list
  // doesn't jump at each refresh. Revealing the chosen row comes last, as restoring the position
  // could move it out of sight again.
  const auto place = list_.viewport->CaptureScrollPos();
  list_.viewport->ScrollRange = {360, 504};
  rows_.Build({.rows = 8, .space = {0, 72}});
  // The entries are captured by copy, so the filling of cells doesn't depend on how long the
  // caller keeps its vector.
  rows_.Show(entries.size(), [entries, chosen](Shortcut& cell, int i) {
    const Entry& entry = entries[static_cast<std::size_t>(i)];
    cell.picture->SetIdentifier(entry.picture);
    cell.picture->object->SetActive(!entry.picture.empty());
    cell.name->text = entry.name;
    cell.mark->text = entry.mark;
    cell.count->text = entry.count;
    cell.button->ShowChosen(i == chosen);
  });
  list_.viewport->ApplyScrollPos(place);
  list_.viewport->Reveal(chosen);
}

void ScratchOfferWindow::OnBuilt() {
  Possession::OnBuilt();
  LabelWith(*left, "<");
  LabelWith(*right, ">");
  pages_.viewport->isFocusScroll = true;
  pages_.table->arrangement = ScrollTable::Arrangement::Horizontal;
  pages_.table->forcusIndexScrollChangeCallBack = [](int page) { Scene::Message(PageMessage + std::to_string(page)); };
}

void ScratchOfferWindow::ShowPages(const std::vector<ScratchListWindow::Entry>& entries,
                                   const std::string& bannerFolder, int chosen) {
  std::vector<std::pair<std::string, std::string>> pages;
  for (auto& entry : entries) pages.emplace_back(entry.title, entry.banner);
  // Pages are built again only if a title or banner has changed, or their order. A new mark or
  // count leaves them and their banners in place.
  if (pages != shownPages_) {
    // One banner is enough to make all pages 130 high; without any they are 64, room for the
    // title.
    const bool hasPictures = std::ranges::any_of(pages, [](auto& page) { return !page.second.empty(); });
    const Vec2 size{560, hasPictures ? 130.0f : 64.0f};
    pages_.viewport->ScrollRange = size;
    pages_.table->RemoveAllChildren();
    for (auto& [title, banner] : pages) {
      Page* page = page_.Instantiate(pages_.table->object);
      page->object->name = page_.name;
      page->words = title;
      page->SetUpBanner(bannerFolder, {banner});
      pages_.table->Add({page->object, size});
    }
    // Moved only now, since the loop above still reads the titles and banners.
    shownPages_ = std::move(pages);
  }
  // Also needed when the pages are unchanged, as the choice may come from the list or an arrow.
  pages_.viewport->ChangeScrollPositionToIndex(chosen);
}

int ScratchOfferWindow::PageOf(std::string_view message) const {
  const auto touch = TouchOf(message, PageMessage);
  return touch ? touch->number : -1;
}

void ScratchOfferWindow::Show(const Offer& offer) {
  text_->text = offer.text;
  for (std::size_t i = 0; i < bonuses.size(); ++i) {
    // The slots are fixed: those without a bonus are hidden, and bonuses beyond the last slot are
    // not shown.
    bonuses[i]->object->SetActive(i < offer.bonuses.size());
    if (i < offer.bonuses.size()) bonuses[i]->Show(*offer.bonuses[i], true);
  }
  for (std::size_t i = 0; i < prices_.size(); ++i) {
    PriceCard& card = *prices_[i];
    card.object->SetActive(i < offer.prices.size());
    if (i >= offer.prices.size()) continue;
    const Price& price = offer.prices[i];
    // Cards are used again for other offers, so the names of their objects change along with the
    // texts.
    card.price->object->name = price.unit;
    card.price->text = Format("{0:N0}", price.price);
    card.mark->text = price.mark;
    card.button->object->name = price.button;
    card.button->Enable(price.isOffered);
    card.count->text = Format("× {0}", price.count);
  }
}

int ScratchOfferWindow::PriceOf(std::string_view message) const {
  if (pages_.table->isHold) return -1;  // another one is about to come
  for (std::size_t i = 0; i < prices_.size(); ++i)
    if (prices_[i]->object->IsActive() && prices_[i]->button->Sent(message)) return static_cast<int>(i);
  return -1;
}

// Null when no visible card was pressed, and also while the pages are held, because PriceOf then
// answers -1.
SceneObject* ScratchOfferWindow::ButtonOf(std::string_view name) const {
  const int place = PriceOf(name);
  return place < 0 ? nullptr : prices_[static_cast<std::size_t>(place)]->button->object;
}

void Label(UICommonButton& button, const std::string& key) {
  LabelWith(button, Contents::Text::Database::GetString_UI(key));
}
void LabelWith(UICommonButton& button, const std::string& text) { Child<TextMesh>(&button, "Text")->text = text; }
