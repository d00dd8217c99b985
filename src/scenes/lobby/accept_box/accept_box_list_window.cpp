/*
 * Runs the list of the accept box with its tabs, sort button, pages, check marks and action
 * buttons. Show is the central step: it has the box filter and sort for the current tab, sets up
 * the pager from the result, fills the rows from the current page and then sets the buttons. Setup
 * and Remove change the data without drawing, so Show has to follow them. Rows and entries are
 * matched by their place on the page, and the selection holds references to the entries
 * themselves. The recycle tab shares the window but has no list in it.
 */
#include "scenes/lobby/accept_box/accept_box_list_window.hpp"

#include "base/change.hpp"
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/accept_box.hpp"
#include "definitions/global.hpp"
#include "state/global_system.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;
using TabType = AcceptBoxListWindow::TabType;

namespace {
using SortType = AcceptBoxInfoContainer::SortType;
using enum AcceptBoxInfoContainer::SortType;

// What the sort button offers, by tab.
const std::vector<SortType> Orders[]{{GainOrder, Expiration, Chip, Item, Point, AllSale, RareAscending, RareDescending},
                                     {GainOrder, RareDescending, RareAscending, Chip, Item, Point, Expiration},
                                     {GainOrder, Chip, Item, RareDescending, RareAscending}};

// One row for each TabType, in its order. Recycle has a row here but none in the sort orders
// above, and no text for an empty list.
constexpr struct {
  const char *tab, *title, *nothing;
} Texts[]{{"UIAcceptButton", "acceptbox_list_title", "acceptbox_no_item"},
          {"UISaletButton", "acceptbox_sale_window_title", "acceptbox_no_sale_item"},
          {"UIAllSaleButton", "acceptbox_all_sale_window_title", "acceptbox_no_all_sale_item"},
          {"UIRecycleButton", "accept_box_item_trade_window_title", ""}};

std::string DateOf(DateTime date, const char* key) {
  constexpr const char* format = "yyyy/MM/dd HH:mm";
  const DateTime none{DateTime::UnsetTicks};
  // Compares the formatted texts, so a date counts as unset when it matches the unset one to the
  // minute. The label is then left out as well.
  const std::string text = date.ToText(format);
  return text == none.ToText(format) ? "" : "   " + GetString_UI(key) + " " + text;
}
}  // namespace

void AcceptBoxListUI::Show(const AcceptBoxEntry& entry, bool isChecked, bool canCheck) {
  const auto& record = entry.record;
  checkButton->object->SetActive(canCheck);
  checkButton->Reset(isChecked);
  const auto shown = entry.ToItem();
  item->Show(shown, record.num > 1 ? record.num : 0);  // a single piece goes without a number
  entry.IsCounted() ? item->rarity->Hide() : item->rarity->Show(record.rarity);
  if (entry.HasOwnPicture()) item->picture->Show(PictureOf(shown));
  const bool hasAbilities = entry.Is(KindID::Weapon) || entry.Is(KindID::Addon);
  // Written even when empty, so that a row shown again for another entry drops the old count.
  abilities->text = hasAbilities && Global::system->IsAccountKestromID()
                        ? Format(GetString_UI("recycle_item_num_format"), record.elementNum)
                        : "";
  itemName->text = entry.itemName;
  subjectText->text = record.body;
  dateText->text = record.sendDate.ToText("yyyy/MM/dd HH:mm") + DateOf(record.endDate, "acceptbox_recieve_end") +
                   DateOf(record.expirationDate, "acceptbox_recieve_expiration");
  allSaleIcon->object->SetActive(entry.IsAllSale());
  allSaleIcon->text = GetString_UI("acceptbox_sort_all_sale");
  uiHalvardItemIcon->Setup(ItemSerializer::CommonData::IsRequireVisibleNIcon(entry.masterNO, entry.modelID),
                           entry.IsVisibleHalvardTradableIcon());
  halvardOnlyItemIcon->object->SetActive(!ItemSerializer::CommonData::IsClassicAvailableItem(entry.masterNO));
  halvardOnlyItemIcon->text = GetString_UI("corvanthreboot_item_dummy");
}

void AcceptBoxListWindow::OnBuilt() {
  // Four rows of height 100 give a view 400 high.
  list.viewport->ScrollRange = {1000, 4 * AcceptBoxListUI::Height};
  ListWindow::OnBuilt();
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    tabs[i]->object->name = Texts[i].tab;
    SceneObject::New("Text", tabs[i]->object)->Add<TextMesh>()->text = GetString_UI(Texts[i].title);
  }
}

void AcceptBoxListWindow::Setup(const std::vector<AcceptBoxEntry::AcceptBoxParams>& records) {
  box.Setup(records);
  // The entries have just been made anew, so references to the old ones would match nothing in the
  // box. Tab and orders stay as they were.
  selected_.clear();
  pager->TurnTo(0);
}

void AcceptBoxListWindow::Select() {
  // There is neither a filter nor an order for this tab; going on would read past the end of
  // sorts_. The box keeps its last list.
  if (tab_ == TabType::Recycle) return;
  const auto tab = static_cast<std::size_t>(tab_);
  // The cast relies on both enums having the same order: Receive is ALL, Sale is Saleable and
  // AllSale is AllSale.
  box.SelectList(static_cast<AcceptBoxInfoContainer::FilterType>(tab), sorts_[tab]);
  sortTypeText->text = AcceptBoxInfoContainer::TitleOf(sorts_[tab]);
}

void AcceptBoxListWindow::Sort() {
  // Needs a tab with a list, since Recycle has no order. The button is hidden there.
  auto& sort = sorts_[static_cast<std::size_t>(tab_)];
  const auto& order = Orders[static_cast<std::size_t>(tab_)];
  // The current order must be among those of its tab, or this would step past the end. That holds
  // because each tab starts with GainOrder and SwitchShow hands over only orders that the other
  // tab offers. After the last one it starts again: marked entries go from RareAscending back to
  // GainOrder.
  const auto next = std::ranges::find(order, sort) + 1;
  sort = next == order.end() ? order.front() : *next;
  selected_.clear();
  Show();
}

// The lists to receive and to sell keep the same order and page as far as both have them. A list without that page
// opens at its first.
void AcceptBoxListWindow::SwitchShow(TabType tab) {
  const TabType before = std::exchange(tab_, tab);
  const auto from = static_cast<std::size_t>(before), to = static_cast<std::size_t>(tab);
  // With from as 0 or 1, 1 - from is the other of the two. Expiration is handed over from Receive
  // to Sale, but AllSale isn't, as Sale doesn't offer it, and Sale then keeps its own order.
  if (from < 2 && std::ranges::count(Orders[1 - from], sorts_[from]) > 0) sorts_[1 - from] = sorts_[from];
  selected_.clear();
  // Has to come before the page check, which needs the length of the new list.
  Select();
  // If the page starts at entry 20 and the new list has 15, it goes back to the first page.
  if (from > 1 || to > 1 || pager->First() >= std::ssize(box.Shown())) pager->TurnTo(0);
  Show();
}

AcceptBoxEntries AcceptBoxListWindow::Page() const {
  // The pager must have been set up for the list now shown, or the range could run past its end. A
  // negative count gives an empty page.
  const auto first = box.Shown().begin() + pager->First();
  return {first, first + std::max(pager->Count(), 0)};
}

void AcceptBoxListWindow::Remove(const std::vector<int64_t>& ids) {
  box.RemoveList(ids);
  // Drops the whole selection, including entries that stay in the box.
  selected_.clear();
}

void AcceptBoxListWindow::SelectPage() {
  for (auto& entry : Page())
    if (std::ranges::count(selected_, entry) == 0) selected_.push_back(entry);
  rows.Refresh();
  ShowButtons();
}

bool AcceptBoxListWindow::Toggle(std::string_view message) {
  // A negative result means that the message came from no check button, and the caller may try
  // something else.
  const int touched = rows.Touched(message, "CheckButton");
  if (touched < 0) return false;
  const auto entry = Page()[static_cast<std::size_t>(touched)];
  // Nothing erased means that it wasn't chosen yet, so it is added at the end.
  if (std::erase(selected_, entry) == 0) selected_.push_back(entry);
  rows.Refresh();
  ShowButtons();
  return true;
}

void AcceptBoxListWindow::Show() {
  Select();
  const auto& texts = Texts[static_cast<std::size_t>(tab_)];
  windowTitle->text = GetString_UI(texts.title);
  for (std::size_t i = 0; i < tabs.size(); ++i) MarkTab(*tabs[i], i == static_cast<std::size_t>(tab_));
  // Counts the whole box, whatever the tab shows.
  const auto marked = std::ranges::count_if(box.All(), [](auto& entry) { return entry->IsAllSale(); });
  allSaleItemNum->object->SetActive(marked > 0);
  // 999 still appears as a number, 1000 as the text for too many.
  allSaleItemNum->text = marked < 1000 ? ToText(marked) : GetString_UI("acceptbox_show_num_max_over");
  const bool isList = tab_ != TabType::Recycle;
  const bool isEmpty = isList && box.Shown().empty();
  // Comes after Select and before Page, which reads its range from the pager.
  pager->Setup(box.Shown().size(), MAX_VIEW_ITEM);
  list.Root()->SetActive(isList && !isEmpty);
  pager->object->SetActive(isList);
  sortButton->object->SetActive(isList);
  noTableText->object->SetActive(isEmpty);
  noTableText->text = isEmpty ? GetString_UI(texts.nothing) : "";
  // Rows are laid out anew only when the page has other entries. On the recycle tab the check
  // stops at isList and shown_ stays as it is.
  if (isList && ChangeTo(shown_, Page()))
    rows.Show(shown_.size(), [this](AcceptBoxListUI& row, int i) {
      const auto& entry = shown_[static_cast<std::size_t>(i)];
      // No check boxes for marked entries, as they are sold together.
      row.Show(*entry, std::ranges::count(selected_, entry) > 0, tab_ != TabType::AllSale);
    });
  else
    rows.Refresh();  // where the player has left it
  ShowButtons();
}

void AcceptBoxListWindow::ShowButtons() {
  // A button shows only on its own tab.
  const auto show = [this](UICommonButton& button, TabType tab, bool isEnabled) {
    button.object->SetActive(tab_ == tab);
    button.Enable(isEnabled);
  };
  const auto& shown = box.Shown();
  show(*receiveButton, TabType::Receive, !selected_.empty());
  // Looks at the whole list, since points are received from all pages at once.
  show(*pointReceiveButton, TabType::Receive,
       std::ranges::any_of(shown, [](auto& entry) { return entry->IsPoints(); }));
  // Looks only at the page and passes over marked entries, the same choice that receiving a page
  // makes.
  show(*receiveInBulkButton, TabType::Receive,
       std::ranges::any_of(Page(), [](auto& entry) { return !entry->IsAllSale(); }));
  show(*allSelectButton, TabType::Sale, !shown.empty());
  show(*saleButton, TabType::Sale, !selected_.empty());
  show(*allSaleButton, TabType::AllSale, !shown.empty());

  constexpr int Capacity = Definition::AcceptBox::AcceptBoxSettings::ReceiveMax, MostShown = 9999;
  const int count = std::min(static_cast<int>(shown.size()), MostShown);
  const int all = std::min(static_cast<int>(box.All().size()), MostShown);
  // For Sale this is the number of chosen entries, otherwise the length of the list.
  const int chosen = tab_ == TabType::Sale ? static_cast<int>(selected_.size()) : count;
  receiveNumText->object->SetActive(tab_ != TabType::Recycle);
  // Exactly at the capacity the number keeps its colour; it turns red from one more.
  receiveNumText->text = tab_ == TabType::Receive
                             ? GetString_UI("acceptbox_recieve_num") +
                                   Format(count > Capacity ? "<color=#ff0000>{0}</color><color=\"#688ca7\">/</color>{1}"
                                                           : "{0}<color=\"#688ca7\">/</color>{1}",
                                          count, Capacity)
                             : GetString_UI("acceptbox_sale_selected_count", {{"<%num>", chosen}, {"<%max>", all}});
}
