/*
 * Shows entries in tabs and lets the player pick from them. Fill stores the entries, OpenTab
 * filters them into shown_, and Sort orders these and hands them to the cells, which call Draw for
 * their rows. MessageControl turns touches into a new order, another tab or a call of Pick. Both
 * lists refer to the same entries, so a count made in one tab is still there in the next.
 */
#include "ui/lists/item_list.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "state/item_names.hpp"
#include "ui/lists/list_window.hpp"

using Definition::Item::SortType;

void ItemList::OnBuilt() {
  Possession::OnBuilt();
  for (auto& tab : Tabs()) {
    tabButtons_.push_back(tabs->Demand<UICommonButton>(tab.button));
    tabButtons_.back()->Write(tab.title);
  }
  tabs->SetActive(Tabs().size() > 1);
  // Each tab starts with the first of its sorts. SortOf indexes this, so it needs OnBuilt to have
  // run.
  sorts_.resize(Tabs().size());
  cells_.Build({.rows = 6, .space = {0, 110}});
}

void ItemList::Fill(std::vector<Entry> entries) {
  all = std::move(entries);
  // While the list isn't running, OnActivated does the sorting later.
  if (IsRunning()) SortInPlace();
}

void ItemList::SortInPlace() {
  // Has to be read before OpenTab, which shows the cells anew.
  const auto place = list.viewport->CaptureScrollPos();
  OpenTab(tab_);
  list.viewport->ApplyScrollPos(place);
}

std::vector<ItemList::Entry> ItemList::Picked() const {
  std::vector<Entry> picked;
  for (auto& entry : all)
    if (entry->saleNum > 0) picked.push_back(entry);
  return picked;
}

SortType ItemList::SortOf(std::size_t tab) const { return Tabs()[tab].sorts[sorts_[tab]]; }

void ItemList::SortOf(std::size_t tab, SortType type) {
  const auto& sorts = Tabs()[tab].sorts;
  const auto place = std::ranges::find(sorts, type);
  // Only remembers the choice; the list is not sorted again here.
  if (place != sorts.end()) sorts_[tab] = static_cast<std::size_t>(place - sorts.begin());
}

void ItemList::OpenTab(std::size_t tab) {
  tab_ = tab;
  for (std::size_t i = 0; i < tabButtons_.size(); ++i) MarkTab(*tabButtons_[i], i == tab);
  shown_.clear();
  for (auto& entry : all)
    if (Tabs()[tab].holds(*entry)) shown_.push_back(entry);
  Sort();
}

void ItemList::Sort() {
  const Tab& tab = Tabs()[tab_];
  const SortType type = SortOf(tab_);
  SortBy(shown_, tab.order(type));
  // Tells the rows which figure to show, so that it is the one they are sorted by.
  for (auto& entry : shown_) entry->statusType = StatusOf(type);
  sortTypeText->text = LobbyUtility::getSorttypeText(type);
  sortButton->Enable(tab.sorts.size() > 1);
  // Must come before the cells are shown, because Draw reads isFull_.
  CountPicked();
  cells_.Show(shown_.size(), [this](ItemUI& row, int entry) { Draw(row, entry); });
}

void ItemList::Draw(ItemUI& row, int entry) {
  ItemUIParameter& shown = *shown_[entry];
  // A full selection blocks only what isn't picked yet; the counts of picked entries can still be
  // changed.
  shown.prohibitTap = IsProhibited(shown) || (isFull_ && shown.saleNum == 0);
  row.uiType = View();
  row.Setup(shown);
}

void ItemList::CountPicked() {
  int picked = static_cast<int>(Picked().size());
  // Counts entries, not pieces: one entry with a saleNum of 5 takes one place.
  isFull_ = picked >= maxSelectNum;
  selectNumText->object->SetActive(!picksOne && maxSelectNum != INT_MAX);
  if (!onChoose) selectNumText->text = Format("{0}<color=\"#688ca7\">/</color>{1}", picked, maxSelectNum);
}

bool ItemList::MessageControl(const std::string& message) {
  if (message == sortButton->object->name) {
    // With four sorts, 3 is followed by 0.
    sorts_[tab_] = (sorts_[tab_] + 1) % Tabs()[tab_].sorts.size();
    SortInPlace();
    return true;
  }
  for (std::size_t tab = 0; tab < Tabs().size(); ++tab) {
    if (message != Tabs()[tab].button) continue;
    for (auto& entry : all)
      if (picksOne && tab != tab_) entry->saleNum = 0;  // the player would not see it any more
    OpenTab(tab);
    return true;
  }
  if (auto touch = TouchOf(message, "ButtonLeft")) {
    Pick(touch->number, -1);
    return true;
  }
  if (auto touch = TouchOf(message, "ButtonRight")) {
    Pick(touch->number, 1);
    return true;
  }
  if (auto touch = TouchOf(message, "ButtonItem")) {
    Pick(touch->number, 1);
    return true;
  }
  if (auto touch = TouchOf(message, "Icon")) {
    if (!touch->isLong) {
      Pick(touch->number, 1);
      return true;
    }
    int entry = cells_.EntryOf(touch->number);
    // An empty cell still uses up the message.
    if (entry < 0) return true;
    if (!HasDetails(*shown_[entry])) {
      Global::mainAudio->System_InterfaceError();
      return true;
    }
    if (onDetail) onDetail(shown_[entry]);
    return true;
  }
  return false;
}

// The count goes round: from the highest to 0 and back.
void ItemList::Pick(int cell, int step) {
  int index = cells_.EntryOf(cell);
  if (index < 0) return;
  ItemUIParameter& entry = *shown_[index];
  if (IsProhibited(entry) || (isFull_ && entry.saleNum == 0)) return Global::mainAudio->System_InterfaceError();
  // Leaves before any saleNum is touched, so choosing never counts as picking.
  if (onChoose) return onChoose(shown_[index]);
  for (auto& other : all)
    if (picksOne && other.get() != &entry) other->saleNum = 0;
  Count(entry, step);
  // Before Refresh, so that the redrawn rows know whether the limit is now reached.
  CountPicked();
  cells_.Refresh();
  if (onPick) onPick();
}
