/*
 * Shows the orders of an event in tabs and handles the player's presses on them. Show takes the
 * orders and opens a tab, OpenTab collects pointers to that tab's orders, Sort arranges the
 * pointers, and Refresh redraws buttons and rows. CoNext feeds each press to CoUse, which handles
 * it or hands it back. Since shown_ points into orders_, new orders have to go through Show, which
 * rebuilds it.
 */
#include "scenes/lobby/events/raid_order_list.hpp"

#include <algorithm>

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "ui/details/show_item.hpp"

using Contents::Text::Database::GetString_UI;
using State = EventOrders::State;

namespace {
std::string NameOf(State state) {
  // Indexed by the state's value, so the sequence here has to follow the enum.
  constexpr const char* keys[]{"Completed", "PreComplete", "HasReceived", "Ended"};
  return GetString_UI("RaidEvent_Achievement_Sort_" + std::string(keys[static_cast<std::size_t>(state)]));
}

// An end at midnight belongs to the day before.
std::string EndOf(const EventOrders::Order& order) {
  constexpr int longest = 366;  // days; what ends later is there for good
  // With exactly 366 days left the date is still shown, with 367 it isn't.
  if (order.endDate.ticks == DateTime::UnixEpochTicks || (order.endDate - DateTime::Now()).Days() > longest) return "";
  return (order.endDate - TimeSpan{1}).ToText("yyyy/MM/dd");
}
}  // namespace

void RaidOrderItem::SetNumber(int number) {
  for (SceneObject* control : {iconButton_->object, accept_->object}) control->name += ToText(number);
}

void RaidOrderItem::Show(const EventOrders::Order& order) {
  const State state = EventOrders::StateOf(order);
  const auto reward = EventOrders::RewardOf(order);
  const std::string progress =
      Format(GetString_UI("RaidEvent_Achievement_LevelText"),
             FormatValue(std::min(order.currentValue, order.targetValue), "N0"), FormatValue(order.targetValue, "N0"));
  const std::string end = EndOf(order);
  text_->text = Format("{0}\n{1}  {2}\n{3}", EventOrders::TextOf(order), progress,
                       Format(GetString_UI("RaidEvent_Achievement_RewardText"), reward->Name),
                       state == State::Ended ? RichText::Color(end, RichText::red) : end);
  icon_->Show(*reward, IsCounted(reward->Kind) ? order.itemNum : 0);
  iconButton_->Enable(CanOpenDetailWindow(*reward));
  accept_->Enable(state == State::Completed);
  // A button that can't be pressed tells the state instead.
  accept_->Write(state == State::Completed ? "Receive" : NameOf(state));
}

void RaidOrderList::Show(Ref<EventOrders> orders) {
  // As long as no orders with tabs have been shown, the tab comes from openTab. Later calls keep
  // tab_, so a fetch after a claim doesn't move the player to another tab.
  if (orders_->tabs.empty()) tab_ = orders->openTab;  // the player comes back
  orders_ = std::move(orders);
  for (std::size_t i = 0; i < tabButtons_.size(); ++i) {
    const bool isThere = i < orders_->tabs.size();
    tabButtons_[i]->object->SetActive(isThere);
    if (isThere && !orders_->tabs[i].button.empty()) tabButtons_[i]->object->name = orders_->tabs[i].button;
  }
  OpenTab(tab_ < orders_->tabs.size() ? tab_ : 0);
}

void RaidOrderList::OpenTab(std::size_t tab) {
  tab_ = orders_->openTab = tab;
  shown_.clear();
  if (tab_ < orders_->tabs.size())
    for (auto& order : orders_->tabs[tab_].orders) shown_.push_back(&order);
  Sort();
  // The row function looks into shown_ on each draw, so after a Sort a Refresh is enough to show
  // the new sequence.
  rows.Show(shown_.size(), [this](RaidOrderItem& row, int i) { row.Show(*shown_[static_cast<std::size_t>(i)]); });
  Refresh();
}

void RaidOrderList::Sort() {
  std::ranges::sort(shown_, {}, [this](const Order* order) {
    const State state = EventOrders::StateOf(*order);
    // False sorts before true, so the chosen state leads and the others follow by value: with 2
    // chosen, the sequence is 2, 0, 1, 3. The address comes last and keeps orders of one state as
    // they stand in the tab, which this sort doesn't promise by itself.
    return std::tuple(state != first_, state, order);
  });
}

// After something has changed. The list stays where the player has moved it.
void RaidOrderList::Refresh() {
  for (std::size_t i = 0; i < orders_->tabs.size() && i < tabButtons_.size(); ++i) {
    const auto& tab = orders_->tabs[i];
    const bool isClaimable = std::ranges::count(tab.orders, State::Completed, EventOrders::StateOf) > 0;
    MarkTab(*tabButtons_[i], i == tab_);
    tabButtons_[i]->Write(tab.title + (isClaimable ? " !" : ""));
  }
  sortButton_->Write(NameOf(first_));
  bundleAcceptButton_->Write("Receive all");
  bundleAcceptButton_->Enable(orders_->Count(State::Completed) > 0);
  remainItemNumText_->text = Format(GetString_UI("RaidEvent_Achievement_Remain"), orders_->Count(State::PreComplete));
  rows.Refresh();
}

const EventOrders::Order* RaidOrderList::Touched(std::string_view message, std::string_view control) const {
  const int entry = rows.Touched(message, control);
  return entry < 0 ? nullptr : shown_[static_cast<std::size_t>(entry)];
}

TaskOf<Press> RaidOrderList::CoNext(Presses& presses, Fetch fetch) {
  for (;;) {
    Press press = co_await presses.CoNext();
    if (!co_await CoUse(press, fetch)) co_return press;
  }
}

TaskOf<bool> RaidOrderList::CoGoBack(Presses& presses, Handle<UICommonButton> back, Fetch fetch) {
  for (;;) {
    const Press press = co_await CoNext(presses, fetch);
    // Presses of other controls are dropped here.
    if (press.IsLeave() || back->Sent(press)) co_return !press.IsLeave();
  }
}

// False: the press is for somebody else.
TaskOf<bool> RaidOrderList::CoUse(Press press, Fetch fetch) {
  if (const Order* touched = Touched(press, "RaidOrderIcon")) {
    co_await CoShowItem(EventOrders::RewardOf(*touched));
    co_return true;
  }
  // Null when the bundle button was pressed; CoClaim then gets no single order.
  const Order* claimed = Touched(press, "RaidOrderItemButton");
  const auto tab = std::ranges::find_if(tabButtons_, [&](auto& button) { return button->Sent(press); });
  const bool isSort = sortButton_->Sent(press);
  if (!claimed && !isSort && tab == tabButtons_.end() && !bundleAcceptButton_->Sent(press)) co_return false;
  if (isSort) {
    // Goes round: after 3 comes 0.
    first_ = static_cast<State>((static_cast<int>(first_) + 1) % States);
  } else if (tab != tabButtons_.end()) {
    OpenTab(static_cast<std::size_t>(tab - tabButtons_.begin()));
  } else if (!co_await CoClaim(orders_, claimed)) {
    // When CoClaim returns false, the orders are fetched anew. claimed belongs to the old ones and
    // mustn't be used after this.
    Show(co_await fetch());
  }
  // A claim can change states, on which the sequence depends.
  Sort();
  Refresh();
  co_return true;
}
